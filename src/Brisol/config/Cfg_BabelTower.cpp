/*
 * Maps the sections under Tovu_BabelTowerCfg to the tower's settings. Plain values are bound to
 * members by attribute name, while entry prices and cooldowns go through functions because they
 * fill stepped values. The tab pages become a list that GetBabelTowerCfg searches.
 */
#include "Brisol/config/Cfg_BabelTower.h"

using Cfg = Cfg_BabelTower;

const Attributes<BabelTowerPageCfg> BabelTowerPageCfg::kAttributes = {
    {"page_num", &BabelTowerPageCfg::PageNum},
    {"begin_id", &BabelTowerPageCfg::Begin_Id},
    {"end_id", &BabelTowerPageCfg::End_Id},
};

const Sections<Cfg_BabelTower> Cfg_BabelTower::kSections = {
    {"Tovu_BabelTowerCfg/UICommon", {{"ui_effect_level_max", &Cfg::m_ustBabelTower_MaxUIEffectLevel}}},
    {"Tovu_BabelTowerCfg/Common",
     {
         {"max_floor", &Cfg::m_ustBabelTower_MaxFloor},
         {"level_min", &Cfg::m_ustBabelTower_MinLevel},
         {"retain_reward_price", &Cfg::m_uiBabelTower_RetainRewardPrice},
         {"retain_first_skip_ads_var", &Cfg::m_stRetainReward_Ads_FirstSkipAds_CharVarID},
     }},
    {"Tovu_BabelTowerCfg/Escape",
     {
         {"probability", &Cfg::m_uiBabelTower_Escape_Item_Prob},
         {"need_item_id", &Cfg::m_ustBabelTower_Escape_Need_ItemId},
         {"need_item_num", &Cfg::m_ustBabelTower_Escape_Need_ItemNum},
         {"silver_price", &Cfg::m_uiBabelTower_Escape_Item_SilverPrice},
     }},
    {"Tovu_BabelTowerCfg/Entry_Prices",
     {},
     [](Cfg& cfg, const SettingsElement& prices) {
         // The old steps go first, so that none of them can stay beside the newly read prices.
         cfg.m_BabelTowerEntryPrice.m_mapValue.Clear();
         cfg.m_BabelTowerEntryPrice.ReadPrices(prices);
     }},
    {"Tovu_BabelTowerCfg/cool_down",
     {},
     [](Cfg& cfg, const SettingsElement& ranks) {
         // The daily time is optional: without it the member keeps its value. A text that can't be
         // parsed must not get past FailAt, because the line after it dereferences the result.
         if (const std::string daily = ranks.Text("reset_daily"); !daily.empty()) {
             const auto time = ParseTimeOfDay(daily);
             if (!time) ranks.FailAt("reset_daily");
             cfg.m_hrBabelTowerResetCoolDownDaily = *time;
         }
         cfg.m_BabelTowerResetCoolDown.ReadTimes(ranks);
     }},
    {"Tovu_BabelTowerCfg/TabPage", {}, NewRows("page", &Cfg::m_lstBabelTowerCfgs)},
};

// Compares page numbers, not positions, so the pages may stand in any order. The pointer leads
// into the list and is lost when the list changes.
const BabelTowerPageCfg* Cfg_BabelTower::GetBabelTowerCfg(std::int32_t nPageNum) const {
    for (const BabelTowerPageCfg& page : m_lstBabelTowerCfgs)
        if (page.PageNum == nPageNum) return &page;
    return nullptr;
}
