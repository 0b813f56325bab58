/*
 * Ties the elements for shops, escorts, ranked fights and the monthly card to their fields. Plain
 * numbers are listed as pairs of attribute and member; times of day, shop offers and card rewards
 * need functions of their own. Both point shops go through ReadPointShop, which sets a default
 * time and leaves the rest to ShopOfferCfg::Read.
 */
#include "Brisol/config/SystemCommon_Activities.h"

using Cfg = SystemCommon_Activities;

namespace {
std::int32_t ReadTimeOfDay(const SettingsElement& element, std::string_view attribute) {
    const std::optional<std::int32_t> time = ParseTimeOfDay(element.Text(attribute));
    // FailAt must not return, because the next line uses the value without another test.
    if (!time) element.FailAt(attribute);
    return *time;
}

/// These change at ten in the evening unless they say otherwise.
void ReadPointShop(const SettingsElement& offer, ShopOfferCfg& shop) {
    // Has to come before Read, which carries this one field over its reset. An offer without a
    // time of its own keeps 79200; set afterwards, it would overwrite the time from the settings.
    shop.m_hrResetDaily = 22 * 3600;
    shop.Read(offer);
}
}  // namespace

// Attribute names often differ from the fields they fill, as "needvar" does from
// m_nShengHuoLingExchage, so look for both when changing one. Fields whose attributes need
// converting are left out of the pairs and set in the function after them.
const Sections<SystemCommon_Activities> SystemCommon_Activities::kSections = {
    {"Arena", {{"NeedEnergy", &Cfg::m_unArenaNeedEnergy}}},
    {"TreasureHouse",
     {{"RefNeedSilver", &Cfg::m_unRefNeedSilver}, {"BuyNeedSilver", &Cfg::m_unBuyNeedSilver}}},
    {"ShengHuoLing",
     {
         {"itemid", &Cfg::m_nShengHuoLingItemID},
         {"needvar", &Cfg::m_nShengHuoLingExchage},
         {"needSilver", &Cfg::m_nShengHuoLingRef},
         {"WeiWangShopCount", &Cfg::m_nWeiWangShopCount},
     }},
    {"Tovu_WuShiShopCfg",
     {},
     [](Cfg& cfg, const SettingsElement& offer) { ReadPointShop(offer, cfg.m_WuShiShopOffer); }},
    {"Tovu_ShengWangShopCfg",
     {},
     [](Cfg& cfg, const SettingsElement& offer) { ReadPointShop(offer, cfg.m_ShengWangShopOffer); }},
    {"Tovu_YaBiao",
     {
         {"Task_bcpz", &Cfg::m_nTask_bcpz},
         {"Taskid_yb", &Cfg::m_nTaskid_yb},
         {"Count_yb", &Cfg::m_nCount_yb},
         {"Taskid_jb", &Cfg::m_nTaskid_jb},
         {"Count_jb", &Cfg::m_nCount_jb},
         {"Taskid_jbsx", &Cfg::m_nTaskid_jbsx},
         {"Count_jbsx", &Cfg::m_nCount_jbsx},
         {"Taskid_jbsxxh", &Cfg::m_nTaskid_jbsxxh},
         {"ShengPinZhi", &Cfg::m_nShengPinZhi_yb},
         {"rand1", &Cfg::m_nShengPinZhijilv1_yb},
         {"beijiebiaochejiangli", &Cfg::m_nHuBiaoShiBaiKouChu},
         {"hubiaokouchujiangli", &Cfg::m_nQiangJieHuoDe},
         {"OpenYBVar", &Cfg::m_nOpenYBVar},
     },
     [](Cfg& cfg, const SettingsElement& escorts) {
         // The settings hold these as text and the fields as seconds: "10:30" becomes 37800. A
         // time that can't be read fails the element instead of leaving the 0 in place.
         cfg.m_nStartTime_yb = ReadTimeOfDay(escorts, "StartTime");
         cfg.m_nEndTime_yb = ReadTimeOfDay(escorts, "EndTime");
     }},
    {"BiWuZhiLu",
     {
         {"UnLockLv", &Cfg::nBiWuZhiLu_UnLockLv},
         {"Period", &Cfg::nBiWuZhiLu_Period},
         {"buyVip", &Cfg::nBiWuZhiLu_VipID},
         {"addIntegral", &Cfg::nBiWuZhiLu_VipAddIntegral},
     }},
    {"BiWuDaHui",
     {
         {"UnLockLv", &Cfg::nBiWuDaHui_UnLockLv},
         {"InitScore", &Cfg::nBiWuDaHui_InitScore},
         {"QuestID", &Cfg::nBiWuDaHui_QuestID},
         {"TaskID", &Cfg::nBiWuDaHui_TaskID},
         {"EnemyTaskID", &Cfg::nBiWuDaHui_EnemyTaskID},
         {"EnemyTaskMax", &Cfg::nBiWuDaHui_EnemyTaskMax},
         {"ClaimRewardTaskID", &Cfg::nBiWuDaHui_ClaimRewardTaskIDTaskID},
         {"BffseasonStartDay", &Cfg::nBffseasonStartDay},
         {"BffseasonStartHour", &Cfg::nBffseasonStartHour},
         {"BffseasonEndHour", &Cfg::nBffseasonEndHour},
     }},
    {"YueKaCfg",
     {{"TaskID", &Cfg::nYueKaRewardTask}},
     [](Cfg& cfg, const SettingsElement& cards) {
         cards.EachRow("item", [&](const SettingsElement& item) {
             // Only a VipCount of exactly 1 goes to the single card; any other number, 0 included,
             // goes to the table for both.
             auto& rewards = item.Get<std::int32_t>("VipCount") == 1 ? cfg.mapYueKaReward_Single
                                                                     : cfg.mapYueKaReward_Double;
             const auto id = item.Get<std::int32_t>("RewardItemID");
             const auto count = item.Get<std::int32_t>("RewardItemCount");
             // The test looks at the chosen table alone. The same item may appear once for one
             // card and once for both, but twice with VipCount 1 is an error.
             if (rewards.ContainsKey(id)) item.Fail("repeats an item");
             rewards.Add(id, count);
         });
     }},
};
