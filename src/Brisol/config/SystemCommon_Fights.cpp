/*
 * Reads the weights for fighting power, the squad sizes and the points that speed up battles, and
 * answers questions about them. The tables in kSections fill the dictionaries, and the getters
 * only look things up there. They don't fail on an unknown key: they log it or fall back to a
 * plain value. GetMaxFightHero and GetFightLevelByIndex read the same squad table in opposite
 * directions.
 */
#include "Brisol/config/SystemCommon_Fights.h"

#include "Utilites/DebugCustom.h"

using Cfg = SystemCommon_Fights;

const Attributes<SFightingLV2Cfg> SFightingLV2Cfg::kAttributes = {
    {"Attack", &SFightingLV2Cfg::nTovu_Coefficient_Attack},
    {"Def", &SFightingLV2Cfg::nTovu_Coefficient_Def},
    {"HPMax", &SFightingLV2Cfg::nTovu_Coefficient_HPMax},
    {"DamCut", &SFightingLV2Cfg::nTovu_Coefficient_DamCut},
    {"Hit", &SFightingLV2Cfg::nTovu_Coefficient_Hit},
    {"Dodge", &SFightingLV2Cfg::nTovu_Coefficient_Dodge},
    {"Speed", &SFightingLV2Cfg::nTovu_Coefficient_Speed},
    {"Ward", &SFightingLV2Cfg::nTovu_Coefficient_Ward},
};
// The size is both a field here and the attribute that the squad section names for its key, so
// renaming "value" touches both places.
const Attributes<SMaxFightHero> SMaxFightHero::kAttributes = {
    {"level", &SMaxFightHero::nLevel},
    {"value", &SMaxFightHero::nValue},
};

const Sections<SystemCommon_Fights> SystemCommon_Fights::kSections = {
    {"FightingPer",
     {
         {"Att", &Cfg::m_nFightPer_Attack},
         {"Def", &Cfg::m_nFightPer_Def},
         {"HP", &Cfg::m_nFightPer_HPMax},
         {"Dam", &Cfg::m_nFightPer_DamCut},
         {"Hit", &Cfg::m_nFightPer_Hit},
         {"Dodge", &Cfg::m_nFightPer_Dodge},
         {"Speed", &Cfg::m_nFightPer_Speed},
         {"Ward", &Cfg::m_nFightPer_Ward},
         {"RestoreHPPer", &Cfg::m_nFightPer_RestoreHPPer},
         {"IgnoreDefPer", &Cfg::m_nFightPer_IgnoreDefPer},
         {"DamDeepenPer", &Cfg::m_nFightPer_DamDeepenPer},
         {"DamCutPer", &Cfg::m_nFightPer_DamCutPer},
         {"WardCutPer", &Cfg::m_nFightPer_WardCutPer},
         {"ToxicCutPer", &Cfg::m_nFightPer_ToxicCutPer},
         {"ToxicDeepenPer", &Cfg::m_nFightPer_ToxicDeepenPer},
         {"Ts_DaoMian", &Cfg::m_nFightPer_Ts_DaoMian},
         {"Ts_JianMian", &Cfg::m_nFightPer_Ts_JianMian},
         {"Ts_GunMian", &Cfg::m_nFightPer_Ts_GunMian},
         {"Ts_QuanMian", &Cfg::m_nFightPer_Ts_QuanMian},
         {"Ts_DaoShang", &Cfg::m_nFightPer_Ts_DaoShang},
         {"Ts_JianShang", &Cfg::m_nFightPer_Ts_JianShang},
         {"Ts_GunShang", &Cfg::m_nFightPer_Ts_GunShang},
         {"Ts_QuanShang", &Cfg::m_nFightPer_Ts_QuanShang},
         {"BaseAtt_BiLi", &Cfg::m_nFightPre_BaseAtt_BiLi},
         {"BaseAtt_ShenFa", &Cfg::m_nFightPre_BaseAtt_ShenFa},
         {"BaseAtt_GenGu", &Cfg::m_nFightPre_BaseAtt_GenGu},
         {"BaseAtt_NeLi", &Cfg::m_nFightPre_BaseAtt_NeiLi},
     }},
    {"FightingLV2", {}, AddRows("FightingLV2_Coefficient", "Quality", &Cfg::m_mapTovu_FightingLV2Cfg)},
    {"Tovu_MaxFightHero", {}, AddRows("Element", "value", &Cfg::m_dicMaxFightHero)},
    {"Tovu_AutoBattle", {{"ShowLevel", &Cfg::m_AutoIntoBattle_ShowLevel}}},
    {"MainBattle",
     {{"OpenLevel", &Cfg::m_SpeedUpFight_OpenLevel}, {"ShowLevel", &Cfg::m_SpeedUpFight_ShowLevel}}},
    {"MainBattle/SpeedUp_VIP_MonthlyCard",
     {
         {"FightTimeX1", &Cfg::m_nFightTimeX1},
         {"FightTimeX2", &Cfg::m_nFightTimeX2},
         {"FightTimeX3", &Cfg::m_nFightTimeX3},
     }},
    {"MainBattle/SpeedUp_Miji",
     {},
     [](Cfg& cfg, const SettingsElement& manual) {
         std::array<std::int32_t, 10> points;
         // Marks all ten levels as having no points, so that a level left out can be told from one
         // that is worth 0.
         points.fill(-1);
         manual.EachRow("Jingyan", [&](const SettingsElement& row) {
             // A negative level turns into a huge number in this cast, so the single comparison
             // below drops it along with levels from 10 up. Such rows are skipped without an
             // error.
             const auto level = static_cast<std::size_t>(row.Get<std::int32_t>("Level"));
             const auto value = row.Get<std::int32_t>("Value");
             if (level < points.size()) points[level] = value;
         });
         // Stored even if no row was usable; the manual is then known, with -1 at every level.
         cfg.m_dictSpeedUpFightByMiji.Set(manual.Get<std::int32_t>("id"), points);
     }},
};

SFightingLV2Cfg SystemCommon_Fights::GetFightingLV2CfgByQuality(std::int32_t nQuality) const {
    // An empty table is passed over in silence; only a quality missing from a filled one is
    // logged. The message doesn't change the result, as Get is asked either way.
    if (m_mapTovu_FightingLV2Cfg.Count() > 0 && !m_mapTovu_FightingLV2Cfg.ContainsKey(nQuality))
        DebugCustom::Log("GetFightingLV2CfgByQuality  No nQuality");
    return m_mapTovu_FightingLV2Cfg.Get(nQuality);
}

// Levels outside 0 to 9 give 0, as an unknown manual does. If a manual has points for levels 1 and
// 2 only, level 3 gives -1 but level 10 gives 0, so a caller that adds up scores must watch for
// the -1.
std::int32_t SystemCommon_Fights::GetFightSpeedUpScore(std::int32_t nMijiId, std::int32_t nJingYanLv) const {
    const auto* points = m_dictSpeedUpFightByMiji.Find(nMijiId);
    const auto level = static_cast<std::size_t>(nJingYanLv);
    return points && level < points->size() ? (*points)[level] : 0;
}
// Lists the manuals that have an entry, including those without points at any level.
std::vector<std::int32_t> SystemCommon_Fights::GetFightSpeedUpMijiID() const {
    std::vector<std::int32_t> ids;
    for (const auto& [id, points] : m_dictSpeedUpFightByMiji) ids.push_back(id);
    return ids;
}

// Takes the last size before the first one whose level is too high, so the rows must come with
// sizes and levels both rising. With levels 1, 5 and 20 for the sizes 1, 2 and 3, a player of
// level 10 gets 2. An empty table, or a level below the first row's, gives 1.
std::int32_t SystemCommon_Fights::GetMaxFightHero(std::int32_t nLevel) const {
    std::int32_t size = 1;
    for (const auto& [each, squad] : m_dicMaxFightHero) {
        if (squad.nLevel > nLevel) break;
        size = each;
    }
    return size;
}
// With the same rows, size 3 gives level 20. An empty table gives 1, so squads aren't held back
// before there are settings; a size missing from a filled table is logged and then still looked
// up.
std::int32_t SystemCommon_Fights::GetFightLevelByIndex(std::int32_t nIndex) const {
    if (m_dicMaxFightHero.Count() == 0) return 1;
    if (!m_dicMaxFightHero.ContainsKey(nIndex)) DebugCustom::Log("GetFightLevelByIndex  No nIndex");
    return m_dicMaxFightHero.Get(nIndex).nLevel;
}
