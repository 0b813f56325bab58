/*
 * Stores settings texts under names normalised by ConvFileName, for storing and looking up alike,
 * until InitAllXml passes them to the loaders and empties the map.
 */
#include "Brisol/start/GameXMLMgr.h"

#include "Brisol/config/AllSettings.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StringHelper.h"

GameXMLMgr* GameXMLMgr::Instance() {
    static GameXMLMgr* s_instance = new GameXMLMgr;
    return s_instance;
}

void GameXMLMgr::AddFile(std::string_view name, std::string text) {
    if (!name.empty()) m_files.try_emplace(StringHelper::ConvFileName(name), std::move(text));
}

const std::string& GameXMLMgr::GetFileEx(std::string_view name) const {
    // Static because a reference to it is returned.
    static const std::string kNone;
    const auto found = m_files.find(StringHelper::ConvFileName(name));
    if (found != m_files.end()) return found->second;
    DebugCustom::LogError("not find file " + std::string(name));
    return kNone;
}

void GameXMLMgr::InitAllXml() {
    for (const SettingsFile& file : AllSettings()) file.load(GetFileEx(file.name));
    // Ends the life of the references that GetFileEx gave out.
    Clear();
}
