/*
 * Decides whether a feature of the game may be opened, and opens it. One table ties each feature
 * to its window and to the system limits it needs. Opening asks first whether the feature is
 * switched off by the module configuration, then whether the player has unlocked it, and only then
 * shows the window and turns to the right page. Adverts are the exception: they have no window and
 * go to AdsStrategy.
 */
#include "Brisol/shop/Features.h"

#include "Brisol/player/LogicCommon.h"
#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum Features::Feature;

namespace {

using Open = eSystemLimit_wq_OpenType;

struct Entry {
    Features::Feature feature;
    eAllUIs window;
    std::vector<Open> needs;   // all must be open
    bool opensAnyway = false;  // its button only looks locked
};
const Entry& EntryOf(Features::Feature feature) {
    // Built on the first call and kept from then on, so the references handed out stay valid.
    static const Entry kEntries[] = {
        {Practise, eUI_WQ_Home_Practice, {Open::eOpenType_Practice}},
        {Alchemy, eUI_WQ_Home_Alchemy, {Open::eOpenType_Alchemy}},
        {Smith, eUI_WQ_Home_Smith, {Open::eOpenType_Smith}},
        {Smelt, eUI_WQ_Home_Smelt, {Open::eOpenType_Smelt}},
        {BookStore, eUI_WQ_Home_BookStore, {Open::eOpenType_BookStore}},
        {Mail, eUI_WQ_Home_Mail, {Open::eOpenType_Mail}},
        {RecruitHeroFast,
         eUI_WQ_Home_RecruitHero,
         {Open::eOpenType_RecruitHeroFast_Level, Open::eOpenType_RecruitHeroFast_Task}},
        {RandomShop, eUI_WQ_Home_RandomShop, {Open::eOpenType_RandomShop}},
        {Shop, eUI_WQ_Shops, {Open::eOpenType_Shop}},
        {VipCard, eUI_WQ_Shops, {Open::eOpenType_VipCard}},
        {Welfare, eUI_WQ_Fuli, {Open::eOpenType_Welfare}},
        {JiJin, eUI_WQ_Fuli, {Open::eOpenType_JiJin}},
        {Discount, eUI_WQ_Discount, {Open::eOpenType_Discount}},
        {FirstChe, eUI_WQ_FirstCharge, {Open::eOpenType_FirstCharge}, true},
        {YaBiao, eUI_WQ_YaBiao, {Open::eOpenType_YaBiao}},
        {LotteryItem, eUI_WQ_Home_Lottery, {Open::eOpenType_LotteryItem}},
        {XunBao, eUI_WQ_Fuli, {Open::eOpenType_XunBao}},
        {ADReward, eUI_None, {Open::eOpenType_ADReward}},
        {BabelTower,
         eUI_WQ_Fight_BabelTower,
         {Open::eOpenType_BabelTower_Level, Open::eOpenType_BabelTower_Task}},
        {PaTa, eUI_WQ_Fight_PaTa, {Open::eOpenType_PaTa}},
        {BiWu, eUI_WQ_Fight_BiWuDaHui, {Open::eOpenType_BiWu}},
    };
    // The result is used without a test for the end, so a new feature needs its row above before
    // anything asks for it.
    return *std::find_if(std::begin(kEntries), std::end(kEntries),
                         [feature](const Entry& one) { return one.feature == feature; });
}

bool WatchAdvert() {
    AdsStrategy& adverts = *AdsStrategy::Instance();
    // Until the server time is known a press does nothing, not even show a tip.
    if (!CServerTime::Instance()->IsInitedTime()) return false;
    if (!adverts.UnlockAds()) {
        MessageTipsLogic::Tip(adverts.WhyNone());
        return false;
    }
    adverts.ReqAdsPlay(eFuncAdsType::FAT_Normal);
    // True means that an advert was asked for, not that one has played.
    return true;
}

}  // namespace

eAllUIs Features::WindowOf(Feature feature) {
    return EntryOf(feature).window;
}

bool Features::IsUnlocked(Feature feature, bool bShowTips) {
    const std::vector<Open>& needs = EntryOf(feature).needs;
    // The check stops at the first need that is still locked, so later ones can't add tips of
    // their own. RecruitHeroFast, for one, needs both its level and its task.
    return std::all_of(needs.begin(), needs.end(), [bShowTips](Open need) {
        return LogicCommon::CheckSystemUnlocked(static_cast<std::int32_t>(need), 0, bShowTips);
    });
}

bool Features::IsForceClosed(Feature feature) {
    const TovuModuleCfgMgr& modules = GameLogicManager::GetInstance()->ModuleCfg();
    // A feature that isn't named here can't be switched off this way. BabelTower goes by the
    // switch called TianTianTa.
    return (feature == BabelTower && modules.TianTianTa_ForceClose()) ||
           (feature == RandomShop && modules.RandomShop_ForceClose()) ||
           (feature == LotteryItem && modules.LotteryItem_ForceClose()) ||
           (feature == Discount && modules.Discount_ForceClose()) ||
           (feature == Welfare && modules.Welfare_ForceClose()) ||
           (feature == YaBiao && modules.YaBiao_ForceClose());
}

bool Features::CanOpen(Feature feature) {
    // Asked before the unlock check, so a feature that is switched off gives this one tip and none
    // about levels or tasks.
    if (IsForceClosed(feature)) {
        MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_TemporarilyNotOpened);
        return false;
    }
    // FirstChe passes without its needs being checked, hence without a tip, while IsUnlocked still
    // reports it as locked for the look of its button.
    return EntryOf(feature).opensAnyway || IsUnlocked(feature, true);
}

bool Features::OpenFeature(Feature feature) {
    if (!CanOpen(feature)) return false;
    // This has to come before the window is shown, since the entry of ADReward holds eUI_None.
    if (feature == ADReward) return WatchAdvert();
    GameLogicManager::GetInstance()->SetUIVisable(WindowOf(feature), true);
    // These features share a window with others: VipCard with Shop, XunBao and JiJin with Welfare.
    // The window alone wouldn't tell them apart, so the page is chosen once it has been made
    // visible.
    if (feature == VipCard) WQ_ShopsLogic::GetInstance()->ShowShops(WQ_ShopsLogic::emShopPage::emCard);
    if (feature == XunBao) WQ_FuliLogic::GetInstance()->ShowPage(WQ_FuliLogic::emFuliPage::emXunBao);
    if (feature == JiJin) WQ_FuliLogic::GetInstance()->ShowPage(WQ_FuliLogic::emFuliPage::emChengZhangJiJin);
    return true;
}
