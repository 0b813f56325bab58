/*
 * Ties the game's data files to the receivers that read them, and turns file names into type
 * numbers. RegisteAllFiles gives the managers their receivers; the type lookups need no
 * registration and answer 0 for an unknown name.
 */
#include "Brisol/tables/AllFileDefines.h"

#include <algorithm>

#include "PellorEngine/IniManager.h"
#include "PellorEngine/LuaManager.h"
#include "PellorEngine/QuestManager.h"
#include "PellorEngine/XMLManager.h"
#include "platform/Numbers.h"
#include "platform/Text.h"

namespace {
constexpr std::uint32_t kFirstQuest = 3000, kLastQuest = 5999;

// By eAllIni and by eAllXML, in lower case.
constexpr std::string_view kIniNames[] = {"", "server_list", "item", "loginconfig"};
// The place in the list is the type, so a new name must stand where its enum value says.
constexpr std::string_view kXmlNames[] = {
    "",        "important",           "map",       "color",     "systemconfig", "xiangqian",   "baijiaxing",
    "qianghu", "intensifyinfoconfig", "unduechar", "undueword", "ectype",       "rechargegift"};

template <std::size_t Size>
std::uint32_t TypeOf(const std::string_view (&names)[Size], std::string_view name) {
    // Only the name asked for is lowered, so an entry with a capital would never be found. "Item"
    // gives 2; an empty name meets the first entry and gives 0, like an unknown one.
    const auto found = std::find(std::begin(names), std::end(names), LowerCase(name));
    return found == std::end(names) ? 0 : static_cast<std::uint32_t>(found - std::begin(names));
}
}  // namespace

void AllFileDefines::RegisteAllFiles(const FileReceivers& receivers) {
    IniManager::GetInstance()->Add(eIni_ItemPak, receivers.itemDatabase, "ini/item");
    IniManager::GetInstance()->Add(eIni_LoginConfig, receivers.loginConfig, "ini/LoginConfig");
    // Both ends are included, which makes 3000 files, quest/quest3000 to quest/quest5999.
    for (std::uint32_t id = kFirstQuest; id <= kLastQuest; ++id)
        QuestManager::GetInstance()->Add(id, receivers.quests, "quest/quest" + std::to_string(id));
    XMLManager::GetInstance()->Set(receivers.xml);
    LuaManager::GetInstance()->Set(receivers.scripts);
    uLuaManager::GetInstance()->Set(receivers.scriptBytes);
}

std::uint32_t AllFileDefines::GetIniType(std::string_view strType) {
    return TypeOf(kIniNames, strType);
}
std::uint32_t AllFileDefines::GetXMLType(std::string_view strType) {
    return TypeOf(kXmlNames, strType);
}
std::uint32_t AllFileDefines::GetQuestType(std::string_view strType) {
    constexpr std::size_t kPrefix = 5;
    // Drops the first five characters, whatever they are, and reads the rest: "quest3001" gives
    // 3001, "quest" alone 0.
    return strType.size() > kPrefix ? ParseNumber<std::uint32_t>(strType.substr(kPrefix)).value_or(0) : 0;
}
