#include "Brisol/config/CMap_Config.h"

using Cfg = CMap_Config;

namespace {
constexpr std::int32_t kNoOldPart = 24;

/// The low bits of a larger number: -1 stands for 65535.
std::uint16_t Get16(const SettingsElement& element, std::string_view attribute) {
    return static_cast<std::uint16_t>(element.Get<std::int32_t>(attribute));
}

void AddStarLevel(Cfg& cfg, const SettingsElement& row) {
    S_ProStarData star;
    star.nStarLevel = row.Get<std::int32_t>("starlevel");
    const auto argb = row.GetList<std::uint8_t>("color", ',');
    if (argb.size() < 4) row.FailAt("color");
    const auto part = [&argb](std::size_t i) { return static_cast<float>(argb[i]) / 255; };
    star.dwColorInfo = {part(1), part(2), part(3), part(0)};
    star.wstrText = row.Text("text");
    if (cfg.m_mapProStarLevel.ContainsKey(star.nStarLevel)) row.Fail("repeats a star level");
    cfg.m_mapProStarLevel.Add(star.nStarLevel, star);
}

void ReadParts(Cfg& cfg, const SettingsElement& element) {
    const auto ids = element.GetList<std::uint8_t>("value", ',');
    if (ids.size() > cfg.m_bEquipParts.size()) element.FailAt("value");
    std::copy(ids.begin(), ids.end(), cfg.m_bEquipParts.begin());
}

bool Contains(const std::vector<std::int32_t>& list, std::int32_t id) {
    return std::find(list.begin(), list.end(), id) != list.end();
}
}  // namespace

const Attributes<TeamEctypeEnterInfo> TeamEctypeEnterInfo::kAttributes = {
    {"entercnt", &TeamEctypeEnterInfo::m_nFreeCount},
    {"entercountid", &TeamEctypeEnterInfo::m_nFreeCountTaskID},
    {"buycountid", &TeamEctypeEnterInfo::m_nVIPCountTaskID},
    {"buygold", &TeamEctypeEnterInfo::m_ustBuyGold},
};

const Sections<CMap_Config> CMap_Config::kSections = {
    {"UseOneObject", {{"value", &Cfg::m_bUseOneObject}, {"CanDelChar", &Cfg::m_bCanDelChar}}},
    {"recasting", {{"lockmuch", &Cfg::m_bRecastingLockMuch}}},
    {"recasting/pro", {}, &AddStarLevel},
    {"PartsEquipInfo", {}, &ReadParts},
    {"liveness",
     {},
     [](Cfg& cfg, const SettingsElement& liveness) {
         ListEach<std::int16_t, std::uint16_t, std::int32_t>(
             liveness.Text("reward"), [&cfg](std::int16_t value, std::uint16_t item, std::int32_t task) {
                 cfg.m_vecLivenessReward.push_back({value, item, task});
             });
     }},
    {"WingsProperty",
     {{"OpenLevel", &Cfg::m_nWingsOpenLevel}, {"OpenTrainLevel", &Cfg::m_nWingsTrainOpenLevel}},
     [](Cfg& cfg, const SettingsElement& wings) { cfg.m_nWingsStartID = Get16(wings, "startID"); }},
    {"WingsProperty/WingsUpgrade",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         const auto index = row.Get<std::int32_t>("index");
         if (cfg.m_mapWingsInfo.ContainsKey(index)) row.Fail("repeats an index");
         cfg.m_mapWingsInfo.Add(index,
                                {Get16(row, "dromeid1"), Get16(row, "dromeid2"), Get16(row, "dromeid3")});
     }},
    {"Sort", {{"shownum", &Cfg::m_nSortShowNum}, {"OpenLevel", &Cfg::m_nSortOpenLevel}}},
    {"Register", {{"quest", &Cfg::m_nRegisterQuestID}, {"OpenLevel", &Cfg::m_nRegisterOpenLevel}}},
    {"Pandorica", {{"OpenLevel", &Cfg::m_nPandoricaOpenLevel}}},
    {"QualityEff/eff",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         const std::uint16_t level = Get16(row, "lev");
         if (cfg.m_mapQualityEff.ContainsKey(level)) row.Fail("repeats a level");
         cfg.m_mapQualityEff.Add(level, {level, row.Text("text")});
     }},
    {"common",
     {},
     [](Cfg& cfg, const SettingsElement& common) {
         common.Fill(cfg.m_TeamEctypeEnterInfo);
         cfg.m_TeamEctypeEnterInfo.m_mapVIPEnterCount =
             common.GetPairs<std::uint16_t, std::uint16_t>("buymax");
     }},
    {"Battle", {{"MapID", &Cfg::m_nBattleMapID}}},
    {"MapScriptFile",
     {},
     [](Cfg& cfg, const SettingsElement& maps) {
         cfg.m_mapMapScriptFile = maps.GetList<std::int32_t>("MapID", ',');
     }},
    {"MapScriptFileMonsterID",
     {},
     [](Cfg& cfg, const SettingsElement& monsters) {
         cfg.m_mapMapScriptFileMonsterID = monsters.GetList<std::int32_t>("MonsterID", ',');
     }},
    {"YaDianNa", {{"MapID", &Cfg::m_nYaDianNaMapID}}},
    {"Actype", {{"OpenLevel", &Cfg::m_nActypeOpenLevel}}},
    {"Arena", {{"OpenLevel", &Cfg::m_nArenaOpenLevel}}},
    {"Description", {}, AppendRows("Info", &Cfg::m_lstDescription, "value")},
    {"Notice", {}, AppendRows("Info", &Cfg::m_lstNotice, "value")},
};

bool CMap_Config::IsMapScriptFile(std::int32_t nMapID) const {
    return Contains(m_mapMapScriptFile, nMapID);
}
bool CMap_Config::IsMapScriptFileMonsterID(std::int32_t nMonsterID) const {
    return Contains(m_mapMapScriptFileMonsterID, nMonsterID);
}

S_WingsDate CMap_Config::GetWingsIdData(std::uint16_t id) const {
    for (const auto& [index, wings] : m_mapWingsInfo)
        if (wings.usWingsID1 == id || wings.usWingsID2 == id || wings.usWingsID3 == id) return wings;
    return {};
}

std::uint8_t CMap_Config::GetNewParts(std::int32_t oldID) const {
    const auto found = std::find(m_bEquipParts.begin(), m_bEquipParts.end(), oldID);
    if (oldID == kNoOldPart || found == m_bEquipParts.end()) return 255;
    return static_cast<std::uint8_t>(found - m_bEquipParts.begin());
}
