/*
 * Fills the many unrelated map and feature settings from their sections, and answers the lookups
 * that need more than a dictionary. Single values are bound to members directly; functions and
 * lambdas take over where a row needs lists, keys or bounds checked. A repeated key in the star,
 * wings or quality dictionaries fails the row before it is added. The lookups defined here read
 * only what loading has filled, and give zeros, false or 255 when nothing matches.
 */
#include "Brisol/config/CMap_Config.h"

using Cfg = CMap_Config;

namespace {
// An old id that stands for no part; GetNewParts answers 255 for it even if the table holds it.
constexpr std::int32_t kNoOldPart = 24;

void AddStarLevel(Cfg& cfg, const SettingsElement& row) {
    S_ProStarData star;
    star.nStarLevel = row.Get<std::int32_t>("starlevel");
    const auto argb = row.GetList<std::int32_t>("color", ',');
    if (argb.size() < 4) row.FailAt("color");
    // Each part is cut to its low eight bits and scaled to 0 to 1, and the first one goes last.
    // The color "255,51,102,0" gives {0.2, 0.4, 0, 1}.
    const auto part = [&argb](std::size_t i) { return static_cast<float>(argb[i] & 255) / 255; };
    star.dwColorInfo = {part(1), part(2), part(3), part(0)};
    star.wstrText = row.Text("text");
    if (cfg.m_mapProStarLevel.ContainsKey(star.nStarLevel)) row.Fail("repeats a star level");
    cfg.m_mapProStarLevel.Add(star.nStarLevel, star);
}

void ReadParts(Cfg& cfg, const SettingsElement& element) {
    const auto ids = element.GetList<std::uint8_t>("value", ',');
    // The array has eight places, so more ids would be copied past its end; fewer leave the
    // remaining places as they were.
    if (ids.size() > cfg.m_bEquipParts.size()) element.FailAt("value");
    std::copy(ids.begin(), ids.end(), cfg.m_bEquipParts.begin());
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
         // Within an entry the order is value, item, task, and the rewards are added in the order
         // in which they come.
         ListEach<std::int16_t, std::uint16_t, std::int32_t>(
             liveness.Text("reward"), [&cfg](std::int16_t value, std::uint16_t item, std::int32_t task) {
                 cfg.m_vecLivenessReward.push_back({value, item, task});
             });
     }},
    {"WingsProperty",
     {{"OpenLevel", &Cfg::m_nWingsOpenLevel}, {"OpenTrainLevel", &Cfg::m_nWingsTrainOpenLevel}},
     [](Cfg& cfg, const SettingsElement& wings) {
         cfg.m_nWingsStartID = wings.GetBits<std::uint16_t>("startID");
     }},
    {"WingsProperty/WingsUpgrade",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         const auto index = row.Get<std::int32_t>("index");
         if (cfg.m_mapWingsInfo.ContainsKey(index)) row.Fail("repeats an index");
         cfg.m_mapWingsInfo.Add(
             index, {row.GetBits<std::uint16_t>("dromeid1"), row.GetBits<std::uint16_t>("dromeid2"),
                     row.GetBits<std::uint16_t>("dromeid3")});
     }},
    {"Sort", {{"shownum", &Cfg::m_nSortShowNum}, {"OpenLevel", &Cfg::m_nSortOpenLevel}}},
    {"Register", {{"quest", &Cfg::m_nRegisterQuestID}, {"OpenLevel", &Cfg::m_nRegisterOpenLevel}}},
    {"Pandorica", {{"OpenLevel", &Cfg::m_nPandoricaOpenLevel}}},
    {"QualityEff/eff",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         const std::uint16_t level = row.GetBits<std::uint16_t>("lev");
         if (cfg.m_mapQualityEff.ContainsKey(level)) row.Fail("repeats a level");
         cfg.m_mapQualityEff.Add(level, {level, row.Text("text")});
     }},
    {"common",
     {},
     [](Cfg& cfg, const SettingsElement& common) {
         // The table fills the free entries, the counters and the price; buymax gives the entries
         // that can be bought at each VIP level. GetCanEnterCount sums both: 2 free ones and 3 for
         // the level make 5.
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
    return std::count(m_mapMapScriptFile.begin(), m_mapMapScriptFile.end(), nMapID) > 0;
}
bool CMap_Config::IsMapScriptFileMonsterID(std::int32_t nMonsterID) const {
    return std::count(m_mapMapScriptFileMonsterID.begin(), m_mapMapScriptFileMonsterID.end(), nMonsterID) > 0;
}

S_WingsDate CMap_Config::GetWingsIdData(std::uint16_t id) const {
    // The search goes through indexes 0 to count - 1, so it relies on the settings numbering the
    // wings from 0 without gaps. If several wings have the id, the lowest index wins.
    const auto count = static_cast<std::int32_t>(m_mapWingsInfo.Count());
    for (std::int32_t index = 0; index < count; ++index)
        if (const S_WingsDate wings = m_mapWingsInfo.Get(index);
            wings.usWingsID1 == id || wings.usWingsID2 == id || wings.usWingsID3 == id)
            return wings;
    return {};
}

// The place in m_bEquipParts is the new part: with the ids 7,3,9 in the settings, the old id 3
// gives 1. The answer 255 can't be mistaken for a part, as the array has eight places.
std::uint8_t CMap_Config::GetNewParts(std::int32_t oldID) const {
    const auto found = std::find(m_bEquipParts.begin(), m_bEquipParts.end(), oldID);
    if (oldID == kNoOldPart || found == m_bEquipParts.end()) return 255;
    return static_cast<std::uint8_t>(found - m_bEquipParts.begin());
}
