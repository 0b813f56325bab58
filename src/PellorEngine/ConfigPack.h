#pragma once
#include <string>

#include "platform/Reader.h"

// The configuration packs: each carries the files of one kind and hands them to whoever is registered for
// them (CsvManager, IniManager, XMLManager, QuestManager, LuaManager). Their names and texts are enciphered
// with the file key.
//
// False means that the load failed, with an error line: no bytes, or a pack that is cut off or can't be
// deciphered. What was handed on before stays.

bool ReadTablesPack(ByteView pack);
bool ReadIniPack(ByteView pack);
bool ReadXmlPack(ByteView pack);
bool ReadQuestPack(ByteView pack);
bool ReadScriptPack(ByteView pack);
bool ReadULuaPack(ByteView pack);

// The same from the loose files that the packs are made of. A file that isn't there is passed over.

void ReadLooseTables(const std::string& folder);
void ReadLooseIni(const std::string& folder);
void ReadLooseXml(const std::string& folder);
void ReadLooseQuests(const std::string& folder);
void ReadLooseScripts(const std::string& folder);
