/*
 * Reads the prices of treasure digs, the monthly sign-in and the gifts for a first charge, and
 * finds the price of a given dig. The two gift tables by camp share AddGifts, which differs only
 * in the attribute it takes the id from. Too many gift items end the reading with an exception.
 */
#include "Brisol/config/Cfg_Welfare.h"

#include "Utilites/DebugCustom.h"

using Cfg = Cfg_Welfare;

namespace {
/// What a camp is given. A repeated camp is only logged.
void AddGifts(const SettingsElement& gifts, std::string_view attribute,
              DictionaryView<std::int32_t, std::uint16_t>& map) {
    gifts.EachRow("", [&](const SettingsElement& gift) {
        const auto camp = gift.Get<std::int32_t>("profession");
        const auto id = gift.Get<std::uint16_t>(attribute);
        // Must come before Add, since afterwards the camp would be found for every row.
        if (map.ContainsKey(camp))
            DebugCustom::LogError("readin common.xml error! Tovu_FirstChargeGiftBag->" +
                                  std::string(gifts.Name()) + "->profession " + NumberText(camp) +
                                  " Repeat!!!");
        map.Add(camp, id);
    });
}
}  // namespace

const Attributes<CXunbao_DigCfg> CXunbao_DigCfg::kAttributes = {
    {"yuanBao", &CXunbao_DigCfg::ustYuanBao},
    {"yinLiang", &CXunbao_DigCfg::ustYinLiang},
};

const Sections<Cfg_Welfare> Cfg_Welfare::kSections = {
    {"Tovu_XunBao/reset", {{"yuanBao", &Cfg::m_ustTovu_XunBao_ResetYuanBao}}},
    {"Tovu_XunBao/digCfg", {}, SetRows("", "digCount", &Cfg::m_mapTovu_XunBao_DigCfg)},
    {"Tovu_MonthlyCalendarSign",
     {},
     [](Cfg& cfg, const SettingsElement& sign) {
         // A text that isn't a number gives 100 here and 2000 below, not the 0 that the members
         // start with.
         cfg.m_unTovu_MonthlyCalendarSign =
             ParseNumber<std::uint32_t>(sign.Text("buQianYuanBao")).value_or(100);
         cfg.m_usTovu_MonthlyCalendarSign_IsClaimCharVar =
             ParseNumber<std::uint16_t>(sign.Text("ClaimCharVarID")).value_or(2000);
     }},
    {"Tovu_FirstChargeGiftBag/item",
     {},
     [](Cfg& cfg, const SettingsElement& item) {
         // Checked before the item is added, so ten fit and the eleventh throws. Since the list
         // grows by one at a time, == is enough.
         if (cfg.m_lstFirstCharge_Item.size() == kMaxFirstChargeItems)
             throw SettingsError("readin common.xml error! Tovu_FirstChargeGiftBag->item Count > " +
                                 NumberText(kMaxFirstChargeItems));
         cfg.m_lstFirstCharge_Item.push_back(
             {item.Get<std::uint16_t>("itemid"), item.Get<std::uint16_t>("count")});
     }},
    {"Tovu_FirstChargeGiftBag/miji",
     {},
     [](Cfg& cfg, const SettingsElement& manuals) {
         AddGifts(manuals, "itemid", cfg.m_mapFirstCharge_Miji);
     }},
    {"Tovu_FirstChargeGiftBag/hero",
     {},
     [](Cfg& cfg, const SettingsElement& heroes) {
         AddGifts(heroes, "heroid", cfg.m_mapFirstCharge_GiveHero);
     }},
};

// Relies on rows in rising order of their first dig. With rows from 1, 5 and 10, dig 7 takes the
// row of 5, dig 12 that of 10, and 0 runs through to the last. A dig before the first row, or an
// empty table, gives null. The price belongs to the table, so callers must not delete it.
const CXunbao_DigCfg* Cfg_Welfare::GetTovuXunBaoDigCfg(std::uint16_t ustDigCount) const {
    const CXunbao_DigCfg* price = nullptr;
    for (const auto& [first, each] : m_mapTovu_XunBao_DigCfg) {
        if (ustDigCount != 0 && first > ustDigCount) break;
        price = &each;
    }
    return price;
}
