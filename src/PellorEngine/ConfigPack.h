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

// The same from the files in the content folder that the packs are made of. A file that isn't there is passed
// over.

/// Makes the item database of the list that people write, content/config/items.csv. Whoever plays loose files
/// sets it.
inline Bytes (*s_makeItemDatabase)(const std::string& file) = nullptr;

void ReadLooseTables(const std::string& content);
void ReadLooseIni(const std::string& content);
void ReadLooseXml(const std::string& content);
void ReadLooseQuests(const std::string& content);
void ReadLooseScripts(const std::string& content);
void ReadLooseULua(const std::string& content);

/// The monsters of a map at one of its levels, or at all of them (0), as a file without a name. Only where
/// everything comes from loose files, else false.
bool LoadResourceWhenEnterScene(const std::string& content, std::uint32_t mapID, std::uint32_t level);
