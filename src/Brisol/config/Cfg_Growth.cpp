/*
 * Reads the settings for the growth of heroes and answers questions about manual slots. Most
 * sections fill a member or a keyed table directly; the profile items are sorted into two lists by
 * kind. The slot methods all walk the same table of proficiency steps, in one direction or the
 * other, so its order matters to them.
 */
#include "Brisol/config/Cfg_Growth.h"

using Cfg = Cfg_Growth;

// Tovu_Breach_UseItemList is listed twice to fill two tables from the same rows, both keyed by
// item id: one for each kind of client text.
const Sections<Cfg_Growth> Cfg_Growth::kSections = {
    {"Tovu_Blueprint_Equip", {}, SetRows("", "value", &Cfg::m_dictUnlock_Blueprint_Equip, "unlock_level")},
    {"Tovu_Blueprint_Elixir", {}, SetRows("", "value", &Cfg::m_dictUnlock_Blueprint_Elixir, "unlock_level")},
    {"Tovu_Profile_UseItemList",
     {},
     [](Cfg& cfg, const SettingsElement& items) {
         // The rows below are appended, so without clearing a second read would leave the items in
         // the lists twice.
         cfg.m_lstProfile_UseItem_Exp.clear();
         cfg.m_lstProfile_UseItem_Health.clear();
         items.EachRow("", [&](const SettingsElement& item) {
             const auto kind = item.Get<std::int32_t>("value");
             const auto id = item.Get<std::uint16_t>("id");
             // Kind 1 goes to the experience items and kind 2 to the health items; a row of
             // another kind is left out without an error.
             if (kind == 1) cfg.m_lstProfile_UseItem_Exp.push_back(id);
             if (kind == 2) cfg.m_lstProfile_UseItem_Health.push_back(id);
         });
     }},
    {"Tovu_Practice_UseItemList", {}, NewRows("", &Cfg::m_lstPractice_UseItem, "id")},
    {"Tovu_Breach_UseItemList",
     {{"itemtid", &Cfg::m_nBreachTisItemID}},
     NewRows("", "id", &Cfg::m_mapBreach_UseItemList, "String_client_ID")},
    {"Tovu_Breach_UseItemList", {}, NewRows("", "id", &Cfg::m_mapUseItemTips_StrIDList, "UseItemTips_StrID")},
    {"Tovu_Practice_Cfg",
     {
         {"Time", &Cfg::m_nPractice_Time},
         {"MaxNum", &Cfg::m_nPractice_MaxNum},
         {"ExpFactor", &Cfg::m_nPractice_ExpFactor},
         {"CostItemNum", &Cfg::m_nPractice_CostItemNum},
     }},
    {"Tovu_Practice_Beginner_Cfg",
     {
         {"Time", &Cfg::m_nPractice_Beginner_Time},
         {"TaskID", &Cfg::m_nPractice_Beginner_TaskID},
         {"TaskState", &Cfg::m_nPractice_Beginner_TaskState},
     }},
    {"Tovu_Hero_Level_Limit",
     {
         {"main_hero_use_elixir_exp", &Cfg::HeroLevel_MainHeroUseElixirExp},
         {"main_hero_use_practice", &Cfg::HeroLevel_MainHeroUsepractice},
         {"difference_value", &Cfg::HeroLevel_Difference_Value},
     }},
    {"Tovu_Wuxue/forgetFee",
     {
         {"itemid", &Cfg::m_ustTovu_Wuxue_ForgetFee_Itemid},
         {"value", &Cfg::m_unTovu_Wuxue_ForgetFee_Value},
     }},
    {"Tovu_Wuxue/unlockSlots",
     {},
     SetRows("", "min_xiuwei_value", &Cfg::m_mapTovu_Wuxue_UnlockSlots, "slots")},
    {"Tovu_Wuxue/mijiUnlockShare",
     {},
     [](Cfg& cfg, const SettingsElement& share) {
         // The value is required here, and only the exact text 1 turns sharing on. Any other text,
         // even "true", turns it off.
         const std::string value = share.Text("value");
         if (value.empty()) share.FailAt("value");
         cfg.Tovu_Wuxue_MijiUnlockShare = value == "1";
     }},
    {"MijiJingYan_Effect", {}, NewRows("item", "level", &Cfg::m_dcMijiJingYanLevelEffect, "resname")},
    {"Tovu_XiuWeiCfg", {}, NewRows("element", "index", &Cfg::m_dcWuxue_XiuweiAddArrt, "var")},
};

// Takes the last step that the proficiency reaches. Stopping at the first higher step is right
// only because the keys rise. With steps 100 for 3 slots and 500 for 5, a proficiency of 300 gives
// 3, 500 gives 5, and 50 gives 0.
std::uint16_t Cfg_Growth::GetTovuWuxueUnlockSlots(std::uint16_t ustXiuWei) const {
    std::uint16_t slots = 0;
    for (const auto& [proficiency, unlocked] : m_mapTovu_Wuxue_UnlockSlots) {
        if (proficiency > ustXiuWei) break;
        slots = unlocked;
    }
    return slots;
}
// If several steps give the same number of slots, the lowest proficiency wins, as the keys rise.
// With steps for 3 and 5 slots, asking for 4 finds no match. Callers can't tell the fallback from
// a real step at 1500.
std::uint16_t Cfg_Growth::GetTovuWuxueUnlockSlotsNeedXiuWei(std::uint16_t ustSlot) const {
    for (const auto& [proficiency, slots] : m_mapTovu_Wuxue_UnlockSlots)
        if (slots == ustSlot) return proficiency;
    return 1500;
}
std::uint16_t Cfg_Growth::MaxCanUnlockSlots() const {
    // 9 is the least result: a table that ends at 5 slots, or an empty one, still gives 9, while
    // one that reaches 12 gives 12.
    std::uint16_t max = 9;
    for (const auto& [proficiency, slots] : m_mapTovu_Wuxue_UnlockSlots) max = std::max(max, slots);
    return max;
}
