/*
 * Connects the buttons of the fight tab to the features and windows they open, and decides which
 * of them are shown, locked or marked. Two tables pair a feature or window with the getter of its
 * button, so that one handler serves each table; the remaining buttons have handlers of their own.
 * Refresh sets what depends on the map mode and on unlocked features, and CheckAlert completes it
 * with locks, alerts and the layout of the button rows. CheckDiscount, called by Refresh and by
 * the window's timer, keeps the offer up to date.
 */
#include "Brisol/worldmap/WQ_GameMain_FightFeatures.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_NewFeatureNoticeLogic.h"
#include "Brisol/player/ClockText.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/quests/WQ_GameMain_TaskLogic.h"
#include "Brisol/shop/Features.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/worldmap/WQ_GameMain_FightData.h"

namespace {

using enum Features::Feature;
using Mode = WQ_GameMain_FightLogic::Mode;

// Holds a pointer to the getter rather than a button, because the table is constexpr and the
// widgets exist only with a window. A feature added to kFeatures gets its click binding in Init
// and its lock in CheckAlert, but its visibility has to be set separately.
struct FeatureButton {
    Features::Feature feature;
    Button* (WQ_GameMain_FightUI::*button)() const;
};
constexpr FeatureButton kFeatures[] = {
    {RandomShop, &WQ_GameMain_FightUI::GetButton_RandomShopObject},
    {RecruitHeroFast, &WQ_GameMain_FightUI::GetButton_RecruitHeroFastObject},
    {BabelTower, &WQ_GameMain_FightUI::GetButton_BabelTowerObject},
    {PaTa, &WQ_GameMain_FightUI::GetButton_PaTaObject},
    {BiWu, &WQ_GameMain_FightUI::GetButton_BiWuObject},
    {YaBiao, &WQ_GameMain_FightUI::GetButton_YaBiaoObject},
};

struct WindowButton {
    eAllUIs window;
    Button* (WQ_GameMain_FightUI::*button)() const;
};
constexpr WindowButton kWindows[] = {
    {eUI_WQ_QuickBattle, &WQ_GameMain_FightUI::GetButton_QuickFinshObject},
    {eUI_WQ_HeroBattle, &WQ_GameMain_FightUI::GetButton_TeamObject},
    {eUI_WQ_HangRewar, &WQ_GameMain_FightUI::GetButton_TrophyObject},
    {eUI_WQ_Fight_HeroHealth, &WQ_GameMain_FightUI::GetButton_HeroFightInfoObject},
    {eUI_WQ_NewFeatureNotice, &WQ_GameMain_FightUI::GetButton_FeatureNoticeObject},
};

/// Seconds until the pack for the main hero's level is gone; 0 when there is none.
std::int64_t LevelPackLeft() {
    if (!WQ_DiscountLogic::IsListNull()) return 0;
    const auto packs = WQ_DiscountLogic::GetPacks(WQ_DiscountLogic::EShowType::eType_Level);
    // Falls below zero once the end time has passed; CheckDiscount hides the offer for that as for
    // 0.
    return WQ_DiscountLogic::GetEndTime(*packs.front()) - CServerTime::Instance()->GetNowTime();
}

}  // namespace

void WQ_GameMain_FightFeatures::Init() {
    for (const FeatureButton& one : kFeatures)
        BindClick((UI().*one.button)(), &WQ_GameMain_FightFeatures::OnFeature);
    for (const WindowButton& one : kWindows)
        BindClick((UI().*one.button)(), &WQ_GameMain_FightFeatures::OnWindow);
    BindClick(UI().GetButton_ShopObject(), &WQ_GameMain_FightFeatures::Button_ShopOnButtonClick);
    BindClick(UI().GetButton_FightObject(), &WQ_GameMain_FightFeatures::Button_FightOnButtonClick);
    BindClick(UI().GetButton_TaskObject(), &WQ_GameMain_FightFeatures::Button_TaskOnButtonClick);
    BindClick(UI().GetButton_LiBaoObject(), &WQ_GameMain_FightFeatures::Button_LiBaoOnButtonClick);
    for (Button* recharge : {UI().GetButton_RechargeObject(), UI().GetButton_RechargeProbeObject()})
        BindClick(recharge, &WQ_GameMain_FightFeatures::Button_RechargeOnButtonClick);
}

void WQ_GameMain_FightFeatures::OnFeature(SceneObject* button) {
    // The pressed object is matched against the owner of each button; a getter that returns null
    // is passed over.
    for (const FeatureButton& one : kFeatures)
        if (const Button* own = (UI().*one.button)(); own && own->Owner() == button)
            Features::OpenFeature(one.feature);
}
void WQ_GameMain_FightFeatures::OnWindow(SceneObject* button) {
    for (const WindowButton& one : kWindows)
        if (const Button* own = (UI().*one.button)(); own && own->Owner() == button)
            GameLogicManager::GetInstance()->SetUIVisable(one.window, true);
}
/// To the city where the squad stays.
void WQ_GameMain_FightFeatures::Button_FightOnButtonClick(SceneObject*) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Nothing is requested without a city to fly to, nor while the squad is on its way or waiting
    // for the server, since the city may be about to change.
    if (player && player->GetHangMapID() > 0 && !WQ_GameMain_FightData::GetInstance()->IsMoving())
        MapChange::ReqFlyToMap(player->GetHangMapID(), true);
}
void WQ_GameMain_FightFeatures::Button_ShopOnButtonClick(SceneObject*) {
    auto* tabs = WQ_GameMainLogic::GetInstance();
    // The order matters: a locked shop leaves the current tab alone, and the shop window opens
    // only if ClickTab returns true.
    if (Features::IsUnlocked(Shop, true) && tabs && tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Home))
        WQ_ShopsLogic::GetInstance()->ShowShops(WQ_ShopsLogic::emShopPage::emShop, true);
}
void WQ_GameMain_FightFeatures::Button_TaskOnButtonClick(SceneObject*) {
    if (auto* quests = WQ_GameMain_TaskLogic::GetInstance()) quests->ShowTask();
}
void WQ_GameMain_FightFeatures::Button_LiBaoOnButtonClick(SceneObject*) {
    if (auto* packs = WQ_DiscountLogic::GetInstance())
        packs->ShowDiscount(WQ_DiscountLogic::EShowType::eType_Level);
}
void WQ_GameMain_FightFeatures::Button_RechargeOnButtonClick(SceneObject*) {
    // The same flag hides both recharge buttons in Refresh and the shop button in CheckAlert, and
    // turns the offer off.
    if (LogicCommon::m_bOpenRc) GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, true);
}

void WQ_GameMain_FightFeatures::Refresh() {
    const Mode mode = m_tab.GetMode();
    // Tower mode hides the entrances to BabelTower, PaTa and BiWu; RandomShop ignores the mode.
    const bool onWorldMap = mode == Mode::WorldMap, inTower = mode == Mode::Tower;
    ShowWidget(UI().GetButton_QuickFinshObject(), onWorldMap);
    ShowWidget(UI().GetButton_TrophyObject(), onWorldMap);
    ShowWidget(UI().GetButton_FeatureNoticeObject(), onWorldMap && !WQ_NewFeatureNoticeLogic::HasUnlockAll());
    ShowWidget(UI().GetButton_BabelTowerObject(),
               !inTower && !Features::IsForceClosed(BabelTower) && Features::IsUnlocked(BabelTower, false));
    ShowWidget(UI().GetButton_PaTaObject(), !inTower && Features::IsUnlocked(PaTa, false));
    ShowWidget(UI().GetButton_RandomShopObject(), !Features::IsForceClosed(RandomShop));
    // This button is closed by a switch that WQ_GameMain_FightData receives, not by
    // Features::IsForceClosed as for BabelTower.
    ShowWidget(UI().GetButton_BiWuObject(),
               !inTower && !WQ_GameMain_FightData::GetInstance()->Control_BiWuDaHuiForceClose() &&
                   Features::IsUnlocked(BiWu, false));
    ShowWidget(UI().GetButton_RechargeObject(), LogicCommon::m_bOpenRc);
    ShowWidget(UI().GetButton_RechargeProbeObject(), LogicCommon::m_bOpenRc);
    // The effect lasts up to and including the configured level: with a limit of 30 it shows at 30
    // and is gone at 31.
    if (const Button* tower = UI().GetButton_BabelTowerObject())
        ShowWidget(tower->Owner()->Child("Texture_Effect"),
                   GameHeroMgr::GetInstance()->GetMainHeroLevel() <=
                       Cfg_Data::Instance()->m_ustBabelTower_MaxUIEffectLevel);
    CheckDiscount();
}

void WQ_GameMain_FightFeatures::CheckAlert() {
    const auto hasAlert = [](eAllUIs type) {
        const Logic* window = FindLogic(type);
        return window && window->HasAlert();
    };
    if (Button* shop = UI().GetButton_ShopObject()) {
        const bool unlocked = Features::IsUnlocked(Shop, false);
        UICommon::ShowBtnLock(shop->Owner(), !unlocked);
        UICommon::ShowBtnColor(shop, unlocked ? Color{} : Color{0.5f, 0.5f, 0.5f, 1});
        UICommon::ShowAlert(shop->Owner(), unlocked && hasAlert(eUI_WQ_Shops));
        ShowWidget(shop, LogicCommon::m_bOpenRc);
    }
    // Nothing here hides RandomShop or RecruitHeroFast for being locked, so the lock is what tells
    // the player; the other four are hidden while locked.
    for (const auto& [feature, widget] : kFeatures)
        if (const Button* button = (UI().*widget)())
            UICommon::ShowBtnLock(button->Owner(), !Features::IsUnlocked(feature, false));
    ShowWidget(UI().GetButton_YaBiaoObject(),
               Features::IsUnlocked(YaBiao, false) && !Features::IsForceClosed(YaBiao));
    if (Button* escorts = UI().GetButton_YaBiaoObject())
        UICommon::ShowAlert(escorts->Owner(), hasAlert(eUI_WQ_YaBiao));
    if (Button* arena = UI().GetButton_BiWuObject())
        UICommon::ShowAlert(arena->Owner(), hasAlert(eUI_WQ_Fight_BiWuDaHui));
    // Comes after the last change of visibility, so that the layout reflects it. Refresh relies on
    // this as well, because it switches buttons on and off without laying out the rows itself,
    // except when the offer appears or goes.
    for (UITable* table :
         {UI().GetTable_TopBtn_Main_HorizontalObject(), UI().GetTable_TopBtn_Main_VerticalObject()})
        if (table) RepositionList(*table->Owner());
}

void WQ_GameMain_FightFeatures::CheckDiscount() {
    const bool sells = LogicCommon::m_bOpenRc && !Features::IsForceClosed(Discount);
    const std::int64_t left = sells ? LevelPackLeft() : 0;
    Button* pack = UI().GetButton_LiBaoObject();
    if (!pack) return;
    SetText(UI().GetLabel_LBTimeObject(), ClockText(left));
    // Two flags are compared: with 5 seconds left and the button shown both are true, and only the
    // text has changed; at 0 they differ, so the button goes and the row is laid out again. This
    // spares a new layout every second.
    if (pack->Owner()->ActiveSelf() == (left > 0)) return;
    pack->Owner()->SetActive(left > 0);
    if (UITable* table = UI().GetTable_TopBtn_Main_HorizontalObject()) RepositionList(*table->Owner());
}
