/*
 * Keeps the monsters and the zones of maps in two tables that share one key, made of a map number
 * and a second number. LoadXML takes the key from the file's path, while GetMapID builds it from a
 * map and the present instance, so a lookup finds data only where the two agree. A list that is
 * stored once is not replaced.
 */
#include "Brisol/config/SceneMonsterCfg.h"

#include "Brisol/config/CMap_Config.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/IdPair.h"

namespace {
template <typename Record>
const std::vector<Record>* FindList(const std::map<std::uint32_t, std::vector<Record>>& lists,
                                    std::uint32_t id) {
    const auto found = lists.find(id);
    return found == lists.end() ? nullptr : &found->second;
}

CClientZoneInfo ReadZone(const SettingsElement& row) {
    const auto side = [&row](std::string_view name) {
        return static_cast<float>(row.Get<std::int32_t>(name));
    };
    CClientZoneInfo zone;
    zone.m_ZoneID = row.Get<std::int32_t>("Name");
    // The settings give edges and the rectangle takes sizes: Left 10 and Right 50 become a width
    // of 40.
    zone.m_rect = {side("Left"), side("Top"), side("Right") - side("Left"), side("Bottom") - side("Top")};
    // Only the exact text "True" allows it; "true" or "1" counts as no.
    zone.CanPK = row.Text("CanPK") == "True";
    zone.MapGuildCanPK = row.Text("MapGuildCanPK") == "True";
    return zone;
}
}  // namespace

const Attributes<CClientAIMonsterInfo> CClientAIMonsterInfo::kAttributes = {
    {"Index", &CClientAIMonsterInfo::nMonsterID},
    {"X", &CClientAIMonsterInfo::fX},
    {"Y", &CClientAIMonsterInfo::fY},
    {"Dir", &CClientAIMonsterInfo::fAngle},
};

SceneMonsterCfg* SceneMonsterCfg::GetInstrance() {
    static auto* const s_instance = new SceneMonsterCfg;
    return s_instance;
}

// The pointer leads into the table itself. Entries are neither replaced nor removed here, so it
// stays good while other maps are added.
const std::vector<CClientAIMonsterInfo>* SceneMonsterCfg::GetElement(std::uint32_t nMapID) const {
    return FindList(m_mapDataInfo, nMapID);
}
const std::vector<CClientZoneInfo>* SceneMonsterCfg::GetElementZoneInfo(std::uint32_t nMapID) const {
    return FindList(m_mapZoneInfo, nMapID);
}
bool SceneMonsterCfg::AddElement(std::uint32_t nMapID, std::vector<CClientAIMonsterInfo> monsters) {
    return !monsters.empty() && m_mapDataInfo.try_emplace(nMapID, std::move(monsters)).second;
}
bool SceneMonsterCfg::AddElementZoneInfo(std::uint32_t nMapID, std::vector<CClientZoneInfo> zones) {
    return !zones.empty() && m_mapZoneInfo.try_emplace(nMapID, std::move(zones)).second;
}

void SceneMonsterCfg::LoadXML(std::string_view strContent, std::string_view strPath) {
    if (strPath.empty()) return;
    const std::uint32_t id = GetMapID_ParsePath(strPath);
    const auto [prefix, suffix] = IdPair::Parse(id);
    // A prefix of 0 is what a name without a readable map number gives. Only the monster list is
    // looked up, so a file with nothing but zones is read again, and AddElementZoneInfo then keeps
    // the first zones.
    if (prefix < 1 || prefix > 254 || suffix > 254 || GetElement(id)) return;
    std::vector<CClientAIMonsterInfo> monsters;
    std::vector<CClientZoneInfo> zones;
    ReadSettings(strContent, strPath, [&](std::string_view path, const SettingsElement& element) {
        if (MatchesPath("Monster/MonsterGroup/*", path))
            monsters.push_back(element.Get<CClientAIMonsterInfo>());
        else if (MatchesPath("Zone/ZoneInfo", path))
            zones.push_back(ReadZone(element));
    });
    AddElement(id, std::move(monsters));
    AddElementZoneInfo(id, std::move(zones));
}

std::uint32_t SceneMonsterCfg::GetMapID_ParsePath(std::string_view strPath) {
    std::string name(strPath.substr(strPath.rfind('/') + 1));
    // The ending must go before the search for ".m" below, which would otherwise stop at
    // ".monstercfg". "Scene-12.M3.monstercfg.xml" becomes "12.M3", which gives 12 and 3, and so 12
    // * 65536 + 3 = 786435.
    for (std::string_view part : {".monstercfg.xml", "Scene-", "scene-"}) ReplaceAll(name, part, "");
    if (name.empty()) {
        DebugCustom::LogError("当前怪物配置文件加载失败!Path =" + std::string(strPath));
        return 0;
    }
    // Without ".m" the whole name is the map number and the second part is 0, the same that
    // GetMapID uses for script maps.
    const std::size_t dot = LowerCase(name).rfind(".m");
    const auto prefix = ParseNumber<std::uint16_t>(std::string_view(name).substr(0, dot));
    if (!prefix) DebugCustom::LogError("PathPrefix Error!");
    const std::string_view rest = dot == std::string::npos ? "" : std::string_view(name).substr(dot + 2);
    return IdPair{prefix.value_or(0), ParseNumber<std::uint16_t>(rest).value_or(0)}.Union();
}

std::uint32_t SceneMonsterCfg::GetMapID(std::int32_t nMapID) {
    const int layer =
        CMap_Config::Instance()->IsMapScriptFile(nMapID) ? 0 : GlobleConfig::FBLayerAndDfficulty;
    return IdPair{static_cast<std::uint16_t>(nMapID), static_cast<std::uint16_t>(layer)}.Union();
}
