/*
 * Connects the lottery, recruit and random shop settings with the members of Cfg_Offers. Prices
 * and guarantees become tables by number of lots and by rank, while both shop offers read their
 * own element. The alert switches are nested sections with entries of their own, stored beside the
 * offers.
 */
#include "Brisol/config/Cfg_Offers.h"

using Cfg = Cfg_Offers;

namespace {
// Item types run from 0 to 21; a higher one in the alert list is ignored.
constexpr std::uint16_t kItemTypes = 22;
}

const Attributes<LotteryPrice> LotteryPrice::kAttributes = {
    {"price", &LotteryPrice::uiPrice},
    {"repeat_price", &LotteryPrice::uiRepeatPrice},
    {"ticket", &LotteryPrice::uiTicket},
    {"repeat_ticket", &LotteryPrice::uiRepeatTicket},
};

const Sections<Cfg_Offers> Cfg_Offers::kSections = {
    {"Tovu_LotteryItemCfg/reset",
     {{"price", &Cfg::m_uiLotteryResetItemsPrice}, {"span_time", &Cfg::m_uiLotteryResetSpanTime}}},
    {"Tovu_LotteryItemCfg/prices", {}, NewRows("price", "num", &Cfg::m_dictLotteryItemPrice)},
    {"Tovu_LotteryItemCfg/guarantees",
     {},
     NewRows("guarantee", "rank", &Cfg::m_mapLotteryGuarantee, "value")},
    {"Tovu_RecruitHeroCfg",
     {},
     [](Cfg& cfg, const SettingsElement& offer) { cfg.m_RecruitHeroOffer.Read(offer); }},
    {"Tovu_RecruitHeroCfg/alert_switch",
     {
         {"alert_hero_quality_reset", &Cfg::m_ustRecruitHeroAlertHeroQuality_Reset},
         {"show_price_reset", &Cfg::m_bRecruitHeroShowPrice_Reset},
     }},
    {"Tovu_RandomShopCfg",
     {},
     [](Cfg& cfg, const SettingsElement& offer) { cfg.m_RandomShopOffer.Read(offer); }},
    {"Tovu_RandomShopCfg/alert_switch",
     {
         {"alert_item_quality_reset", &Cfg::m_ustRandomShopAlertItemQuality_Reset},
         {"show_price_reset", &Cfg::m_bRandomShopShowPrice_Reset},
     },
     [](Cfg& cfg, const SettingsElement& alert) {
         std::vector<std::uint16_t>& types = cfg.m_listRanRandomShopAlertItemType_Reset;
         // The list is rebuilt at each reading, or types from the last one would linger.
         types.clear();
         // Keeps the order of the settings and the first of equal types: 3, 3, 40 and 5 leave 3
         // and 5.
         for (std::uint16_t type : alert.GetList<std::uint16_t>("alert_item_type_reset"))
             if (type < kItemTypes && std::find(types.begin(), types.end(), type) == types.end())
                 types.push_back(type);
     }},
};
