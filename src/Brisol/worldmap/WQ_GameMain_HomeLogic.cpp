/*
 * Drives the home tab. One table ties features to their buttons and serves clicks, visibility,
 * locks and marks alike. InitData binds the buttons and two server switches; Refresh draws the
 * player's details and then runs CheckAlert, which settles how each button looks. The marks of the
 * features and of the advert button pass through ShowState, which gathers them in m_anyAlert, the
 * value HasAlert reports for the tab. The switch handlers only store flags, so the buttons follow
 * them with the next Refresh or CheckAlert.
 */
#include "Brisol/worldmap/WQ_GameMain_HomeLogic.h"

#include "Brisol/login/ControlSwitch.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/shop/Features.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/shop/WQ_VipLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/worldmap/PlayerAssets.h"

namespace {

using Home = WQ_GameMain_HomeLogic;
using UI = WQ_GameMain_HomeUI;
using enum Features::Feature;

// Holds a pointer to the getter, not a button, so the table can be constexpr and each use asks the
// current UI for the widget.
struct FeatureButton {
    Features::Feature feature;
    Button* (UI::*button)() const;
};
constexpr auto kFirstCharge = static_cast<std::int32_t>(eSystemLimit_wq_OpenType::eOpenType_FirstCharge);
// InitData, OnFeature and CheckAlert all walk this table, so a new row gets its click, lock and
// mark from them. Without a special case in CheckAlert it shows unless it is force closed, and
// takes its mark from its window.
constexpr FeatureButton kFeatures[] = {
    {Practise, &UI::GetButton_PractiseObject},
    {Alchemy, &UI::GetButton_AlchemyObject},
    {Smith, &UI::GetButton_SmithObject},
    {BookStore, &UI::GetButton_BookStoreObject},
    {Mail, &UI::GetButton_MailObject},
    {RecruitHeroFast, &UI::GetButton_RecruitHeroFastObject},
    {RandomShop, &UI::GetButton_RandomShopObject},
    {Shop, &UI::GetButton_ShopObject},
    {VipCard, &UI::GetButton_VipCardObject},
    {Welfare, &UI::GetButton_WelfareObject},
    {JiJin, &UI::GetButton_JiJinObject},
    {Discount, &UI::GetButton_DiscountObject},
    {FirstChe, &UI::GetButton_FirstCheObject},
    {YaBiao, &UI::GetButton_YaBiaoObject},
};

}  // namespace

void WQ_GameMain_HomeLogic::InitData() {
    // These buttons share one handler, which works out the feature from the object that was
    // clicked.
    for (const FeatureButton& one : kFeatures) BindClick((GetUI()->*one.button)(), &Home::OnFeature);
    BindClick(GetUI()->GetButton_LotteryItemObject(), &Home::OnVip);
    BindClick(GetUI()->GetButton_RecheObject(), &Home::OnReche);
    BindClick(GetUI()->GetButton_ADRewardObject(), &Home::Button_ADRewardOnButtonClick);
    BindClick(GetUI()->GetButton_RoleInfoObject(), &Home::OnRoleInfo);
    BindClick(GetUI()->GetButton_QQTipsObject(), &Home::OnQQTips);
    LoginNet::Instance()->OnControl(eControl_Recharge, {this, &Home::ParseRecConfig});
    LoginNet::Instance()->OnControl(eControl_ContactGroup, {this, &Home::ParseQQTipConfig});
}

// Compares the clicked object with the owner of each button in the table. A button that the layout
// lacks is passed over.
void WQ_GameMain_HomeLogic::OnFeature(SceneObject* button) {
    for (const FeatureButton& one : kFeatures)
        if (const Button* own = (GetUI()->*one.button)(); own && own->Owner() == button)
            Features::OpenFeature(one.feature);
}
void WQ_GameMain_HomeLogic::OnVip(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_Vip, true);
}
void WQ_GameMain_HomeLogic::OnReche(SceneObject*) {
    // The switch is asked at the click, because this class does not hide the recharge button
    // itself when recharging is closed.
    if (LogicCommon::m_bOpenRc) GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, true);
}
void WQ_GameMain_HomeLogic::OnRoleInfo(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_SelectHeadIcon, true);
}
void WQ_GameMain_HomeLogic::OnQQTips(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_OfficialQQ, true);
}

// Showing the tab also shows the eUI_WQ_GameMain window and then runs its visibility callback.
// Hiding the tab leaves that window alone.
void WQ_GameMain_HomeLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow) return;
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_GameMain, true);
    WQ_GameMainLogic::UIVisibleCallback();
}

void WQ_GameMain_HomeLogic::Refresh() {
    // RefreshRoleInfo uses the player without a check of its own, so this test has to come before
    // it.
    if (!GameMain::m_GameMainPlayer) return;
    RefreshRoleInfo();
    ShowPlayerAssets(GetUI()->GetLabel_PotentialObject(), GetUI()->GetLabel_MoneyObject(),
                     GetUI()->GetLabel_SilverObject());
    CheckAlert();
    const auto show = [](Component* widget, bool shows) {
        if (widget) WQ_GameMainLogic::VersionByServerControlCallback(*widget->Owner(), shows);
    };
    // Two conditions must hold: the server has not closed the group, and there is a group number
    // to show.
    show(GetUI()->GetButton_QQTipsObject(),
         !m_Control_QQTipsForceClose && !GameLogicManager::GetInstance()->GroupNubmer.empty());
    // Both button tables follow the recharge switch as a whole, so it also governs buttons inside
    // them whose own conditions do not ask it, such as the VIP button.
    show(GetUI()->GetTable_TopBtn_Main_VerticalObject(), LogicCommon::m_bOpenRc);
    show(GetUI()->GetTable_TopBtn_Main_HorizontalObject(), LogicCommon::m_bOpenRc);
    // Laid out only after CheckAlert has decided which buttons in it are shown.
    if (UITable* table = GetUI()->GetTable_TopBtn_Main_HorizontalObject()) RepositionList(*table->Owner());
}

// Needs a player; Refresh makes sure of one.
void WQ_GameMain_HomeLogic::RefreshRoleInfo() {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    SetText(GetUI()->GetLabel_RoleNameObject(), player.GetPlayersName());
    SetText(GetUI()->GetLabel_RolePowerObject(),
            LogicCommon::FormatCommonNumString(heroes.GetBattleFightPower()));
    SetText(GetUI()->GetLabel_RoleJusticeObject(),
            std::to_string(player.Record().baseinfo.liveinfo.ustTransfer));
    const std::uint8_t chosen = player.Record().baseinfo.aptotic.ucHeadPic;
    // A stored 0 is drawn as head 1, while any other number stands for itself: 0 gives 1, and 7
    // gives 7.
    const std::uint16_t head = chosen != 0 ? chosen : 1;
    // The chosen head need not belong to a hero the player owns. Without such a hero the icon is
    // drawn with level 0 and quality 0.
    const CHero* owned = heroes.FindHeroByCsvID(head);
    UICommon::SetHeroBaseIcon(GetUI()->GetHeroHeadIconObject(), head, owned ? owned->GetLevel() : 0,
                              {.nQuality = owned ? owned->GetQuality() : 0});
}

// Defined here because the answer depends on this tab's button. It is false while the tab, its UI
// or the button does not exist.
bool AdsStrategy::IsViewShow() {
    const WQ_GameMain_HomeLogic* home = WQ_GameMain_HomeLogic::GetInstance();
    const Button* button = home && home->GetUI() ? home->GetUI()->GetButton_ADRewardObject() : nullptr;
    return button && button->Owner()->ActiveInHierarchy();
}

void WQ_GameMain_HomeLogic::RefreshADReward() {
    Button* button = GetUI()->GetButton_ADRewardObject();
    if (!button) return;
    const AdsStrategy& adverts = *AdsStrategy::Instance();
    // Has to come before ShowState, which reads the active flag: without a network the button is
    // off and its mark is dropped too.
    button->Owner()->SetActive(adverts.HasNetwork());
    ShowState(button, Features::IsUnlocked(ADReward, false) && adverts.UnlockAds(), adverts.ShowAdsAlert());
    SetText(GetUI()->GetLabel_CntObject(), std::to_string(adverts.RewardsLeft()));
    button->SetEnabled(adverts.IsBtnEnable());
}
// The button is turned off for the request only if OpenFeature returns true, so a refused click
// leaves it as it was.
void WQ_GameMain_HomeLogic::Button_ADRewardOnButtonClick(SceneObject*) {
    if (Features::OpenFeature(ADReward))
        TurnOffUntilAnswer<Msg_C_S_Ads_ReqPlay1>(GetUI()->GetButton_ADRewardObject());
}

// The button must not be null and must already have its visibility set, since a mark on an
// inactive one is discarded. An alert of true on a hidden button therefore neither draws a mark
// nor reaches m_anyAlert.
void WQ_GameMain_HomeLogic::ShowState(Button* button, bool unlocked, bool alert) {
    alert = alert && button->Owner()->ActiveSelf();  // the tab's dot leads to one that can be seen
    UICommon::ShowBtnLock(button->Owner(), !unlocked);
    UICommon::ShowBtnColor(button, unlocked ? Color{} : Color{0.5f, 0.5f, 0.5f, 1});
    UICommon::ShowAlert(button->Owner(), alert);
    // Only ever adds: one marked button is enough, and an unmarked one after it does not clear the
    // flag. CheckAlert resets it before each round.
    m_anyAlert |= alert;
}

bool WQ_GameMain_HomeLogic::IsShowJiJin() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Covers two cases at once: without a player the answer is false, and a player who has not
    // bought the fund gets true.
    if (!player || !player->QZ_IsChengZhangJiJinVip()) return player != nullptr;
    const auto& rows = CChengZhangJiJin_wqTable::Instance()->Rows();
    // A step counts as open while its variable is below 1. Values 1, 1, 0 give true; 1, 1, 1 or an
    // empty table give false.
    return std::any_of(rows.begin(), rows.end(),
                       [player](const auto& row) { return player->GetCharVar(row.m_nCharVarID) < 1; });
}

void WQ_GameMain_HomeLogic::CheckAlert() {
    // Tests the player itself, since it can be called without Refresh. On this early return
    // m_anyAlert keeps its last value.
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const bool recharge = LogicCommon::m_bOpenRc;
    // Must precede the loop and RefreshADReward, because both add to it through ShowState.
    m_anyAlert = false;
    for (const auto& [feature, widget] : kFeatures) {
        Button* button = (GetUI()->*widget)();
        if (!button) continue;
        const Logic* window = FindLogic(Features::WindowOf(feature));
        // The first recharge opens at any time; only its mark waits for the feature.
        const bool unlocked =
            Features::IsUnlocked(feature, false) &&
            (feature != FirstChe || LogicCommon::CheckSystemUnlocked(kFirstCharge, 0, false));
        // Discount and YaBiao are never shown. The fund and the first recharge need the recharge
        // switch as well as something left to buy or claim; the rest show unless they are force
        // closed.
        const bool shown = feature == Discount || feature == YaBiao ? false
                           : feature == JiJin                       ? recharge && IsShowJiJin()
                           : feature == FirstChe ? recharge && !player.QZ_HaveClaimFirstChargeGiveBag()
                                                 : !Features::IsForceClosed(feature);
        // The fund and the monthly card have their own tests. For the others the window answers,
        // and a feature without a window has nothing due.
        const bool due = feature == JiJin     ? WQ_FuliLogic::NeedRedPoint_JiJin()
                         : feature == VipCard ? WQ_ShopsLogic::MonthlyCardTishi()
                                              : window && window->HasAlert();
        const bool alert = shown && unlocked && due;
        // Visibility goes first, as ShowState looks at whether the button is active.
        WQ_GameMainLogic::VersionByServerControlCallback(*button->Owner(), shown);
        ShowState(button, unlocked, alert);
    }
    RefreshADReward();
    const WQ_VipLogic* vip = WQ_VipLogic::GetInstance();
    // This mark is drawn directly, not through ShowState, so it does not count towards m_anyAlert.
    if (Button* button = GetUI()->GetButton_LotteryItemObject(); button && vip) {
        button->Owner()->SetActive(vip->IsShowGameMainButtonVip());
        UICommon::ShowAlert(button->Owner(), vip->HasAlert());
    }
    // Comes last, when the visibility of the buttons is settled, so that hidden ones leave no
    // gaps.
    if (UITable* table = GetUI()->GetTable_TopBtn_Main_VerticalObject()) RepositionList(*table->Owner());
}

void WQ_GameMain_HomeLogic::ParseRecConfig(const std::string& text) {
    // A text that gives no switch value leaves the flag as it was.
    if (const auto open = ControlSwitch(text)) LogicCommon::m_bOpenRc = *open;
}
void WQ_GameMain_HomeLogic::ParseQQTipConfig(const std::string& text) {
    // The sense is the reverse of the recharge switch: true closes the group, and Refresh then
    // hides its button.
    if (const auto closed = ControlSwitch(text)) m_Control_QQTipsForceClose = *closed;
}
