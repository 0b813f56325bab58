#include "Brisol/worldmap/WQ_GameMain_HomeLogic.h"

#include "Brisol/login/ControlSwitch.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/shop/WQ_VipLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/worldmap/PlayerAssets.h"

namespace {

using Home = WQ_GameMain_HomeLogic;
using UI = WQ_GameMain_HomeUI;
using Open = eSystemLimit_wq_OpenType;
using enum Home::Feature;

struct Entry {
    Home::Feature feature;
    eAllUIs window;
    std::vector<Open> needs;  // all must be open
    Button* (UI::*button)() const = nullptr;
};
const std::vector<Entry>& Entries() {
    static const std::vector<Entry> kEntries = {
        {Practise, eUI_WQ_Home_Practice, {Open::eOpenType_Practice}, &UI::GetButton_PractiseObject},
        {Alchemy, eUI_WQ_Home_Alchemy, {Open::eOpenType_Alchemy}, &UI::GetButton_AlchemyObject},
        {Smith, eUI_WQ_Home_Smith, {Open::eOpenType_Smith}, &UI::GetButton_SmithObject},
        {Smelt, eUI_WQ_Home_Smelt, {Open::eOpenType_Smelt}},
        {BookStore, eUI_WQ_Home_BookStore, {Open::eOpenType_BookStore}, &UI::GetButton_BookStoreObject},
        {Mail, eUI_WQ_Home_Mail, {Open::eOpenType_Mail}, &UI::GetButton_MailObject},
        {RecruitHeroFast,
         eUI_WQ_Home_RecruitHero,
         {Open::eOpenType_RecruitHeroFast_Level, Open::eOpenType_RecruitHeroFast_Task},
         &UI::GetButton_RecruitHeroFastObject},
        {RandomShop, eUI_WQ_Home_RandomShop, {Open::eOpenType_RandomShop}, &UI::GetButton_RandomShopObject},
        {Shop, eUI_WQ_Shops, {Open::eOpenType_Shop}, &UI::GetButton_ShopObject},
        {VipCard, eUI_WQ_Shops, {Open::eOpenType_VipCard}, &UI::GetButton_VipCardObject},
        {Welfare, eUI_WQ_Fuli, {Open::eOpenType_Welfare}, &UI::GetButton_WelfareObject},
        {JiJin, eUI_WQ_Fuli, {Open::eOpenType_JiJin}, &UI::GetButton_JiJinObject},
        {Discount, eUI_WQ_Discount, {Open::eOpenType_Discount}, &UI::GetButton_DiscountObject},
        {FirstChe, eUI_WQ_FirstCharge, {}, &UI::GetButton_FirstCheObject},
        {YaBiao, eUI_WQ_YaBiao, {Open::eOpenType_YaBiao}, &UI::GetButton_YaBiaoObject},
        // Other windows lead to these.
        {LotteryItem, eUI_WQ_Home_Lottery, {Open::eOpenType_LotteryItem}},
        {XunBao, eUI_WQ_Fuli, {Open::eOpenType_XunBao}},
        {ADReward, eUI_None, {Open::eOpenType_ADReward}},
        {BabelTower,
         eUI_WQ_Fight_BabelTower,
         {Open::eOpenType_BabelTower_Level, Open::eOpenType_BabelTower_Task}},
        {PaTa, eUI_WQ_Fight_PaTa, {Open::eOpenType_PaTa}},
        {BiWu, eUI_WQ_Fight_BiWuDaHui, {Open::eOpenType_BiWu}},
    };
    return kEntries;
}

bool IsUnlocked(const Entry& entry, bool tips) {
    return std::all_of(entry.needs.begin(), entry.needs.end(), [tips](Open need) {
        return LogicCommon::CheckSystemUnlocked(static_cast<std::int32_t>(need), 0, tips);
    });
}

bool WatchAdvert() {
    const AdsStrategy& adverts = *AdsStrategy::Instance();
    if (!adverts.UnlockAds() || !CServerTime::Instance()->IsInitedTime()) return false;
    adverts.ReqAdsPlay(eFuncAdsType::FAT_Normal);
    return true;
}

const Entry& EntryOf(Home::Feature feature) {
    return *std::find_if(Entries().begin(), Entries().end(),
                         [feature](const Entry& one) { return one.feature == feature; });
}

}  // namespace

void WQ_GameMain_HomeLogic::InitData() {
    for (const Entry& entry : Entries())
        if (entry.button) BindClick((GetUI()->*entry.button)(), &Home::OnFeature);
    BindClick(GetUI()->GetButton_LotteryItemObject(), &Home::OnVip);
    BindClick(GetUI()->GetButton_RecheObject(), &Home::OnReche);
    BindClick(GetUI()->GetButton_ADRewardObject(), &Home::Button_ADRewardOnButtonClick);
    BindClick(GetUI()->GetButton_RoleInfoObject(), &Home::OnRoleInfo);
    BindClick(GetUI()->GetButton_QQTipsObject(), &Home::OnQQTips);
    LoginNet::Instance()->OnControl(1315, {this, &Home::ParseRecConfig});
    LoginNet::Instance()->OnControl(1318, {this, &Home::ParseQQTipConfig});
}

bool WQ_GameMain_HomeLogic::IsUnlocked(Feature feature, bool bShowTips) {
    return ::IsUnlocked(EntryOf(feature), bShowTips);
}

bool WQ_GameMain_HomeLogic::IsForceClosed(Feature feature) {
    const TovuModuleCfgMgr& modules = GameLogicManager::GetInstance()->ModuleCfg();
    return (feature == BabelTower && modules.TianTianTa_ForceClose()) ||
           (feature == RandomShop && modules.RandomShop_ForceClose()) ||
           (feature == LotteryItem && modules.LotteryItem_ForceClose()) ||
           (feature == Discount && modules.Discount_ForceClose()) ||
           (feature == Welfare && modules.Welfare_ForceClose()) ||
           (feature == YaBiao && modules.YaBiao_ForceClose());
}

bool WQ_GameMain_HomeLogic::OpenFeature(Feature feature) {
    const Entry& entry = EntryOf(feature);
    if (IsForceClosed(feature)) {
        MessageTipsLogic::Tip(UICommon::GetString(eString_client_EnumType::eEnumType_TemporarilyNotOpened));
        return false;
    }
    if (!::IsUnlocked(entry, true)) return false;
    if (feature == ADReward) return WatchAdvert();
    GameLogicManager::GetInstance()->SetUIVisable(entry.window, true);
    if (feature == VipCard) WQ_ShopsLogic::GetInstance()->ShowShops(WQ_ShopsLogic::emShopPage::emCard);
    if (feature == XunBao) WQ_FuliLogic::GetInstance()->ShowPage(WQ_FuliLogic::emFuliPage::emXunBao);
    if (feature == JiJin) WQ_FuliLogic::GetInstance()->ShowPage(WQ_FuliLogic::emFuliPage::emChengZhangJiJin);
    return true;
}

void WQ_GameMain_HomeLogic::OnFeature(SceneObject* button) {
    for (const Entry& entry : Entries()) {
        const Button* own = entry.button ? (GetUI()->*entry.button)() : nullptr;
        if (own && own->Owner() == button) OpenFeature(entry.feature);
    }
}
void WQ_GameMain_HomeLogic::OnVip(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_Vip, true);
}
void WQ_GameMain_HomeLogic::OnReche(SceneObject*) {
    if (LogicCommon::m_bOpenRc) GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, true);
}
void WQ_GameMain_HomeLogic::OnRoleInfo(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_SelectHeadIcon, true);
}
void WQ_GameMain_HomeLogic::OnQQTips(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_OfficialQQ, true);
}

void WQ_GameMain_HomeLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow) return;
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_GameMain, true);
    Refresh();
}

void WQ_GameMain_HomeLogic::Refresh() {
    if (!GameMain::m_GameMainPlayer) return;
    RefreshRoleInfo();
    ShowPlayerAssets(GetUI()->GetLabel_PotentialObject(), GetUI()->GetLabel_MoneyObject(),
                     GetUI()->GetLabel_SilverObject());
    CheckAlert();
    const auto show = [](Component* widget, bool shows) {
        if (widget) widget->Owner()->SetActive(shows);
    };
    show(GetUI()->GetButton_QQTipsObject(), !m_Control_QQTipsForceClose);
    show(GetUI()->GetTable_TopBtn_Main_VerticalObject(), LogicCommon::m_bOpenRc);
    show(GetUI()->GetTable_TopBtn_Main_HorizontalObject(), LogicCommon::m_bOpenRc);
    if (SceneObject* table = LogicCommon::m_bOpenRc && GetUI()->GetTable_TopBtn_Main_HorizontalObject()
                                 ? GetUI()->GetTable_TopBtn_Main_HorizontalObject()->Owner()
                                 : nullptr)
        RepositionList(*table);
}

void WQ_GameMain_HomeLogic::RefreshRoleInfo() {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    SetText(GetUI()->GetLabel_RoleNameObject(), player.GetPlayersName());
    SetText(GetUI()->GetLabel_RolePowerObject(),
            LogicCommon::FormatCommonNumString(heroes.GetBattleFightPower()));
    SetText(GetUI()->GetLabel_RoleJusticeObject(),
            std::to_string(player.Record().baseinfo.liveinfo.ustTransfer));
    const std::uint8_t chosen = player.Record().baseinfo.aptotic.ucHeadPic;
    const std::uint16_t head = chosen != 0 ? chosen : 1;
    const CHero* owned = heroes.FindHeroByCsvID(head);
    UICommon::SetHeroBaseIcon(GetUI()->GetHeroHeadIconObject(), head, owned ? owned->GetLevel() : 0,
                              {.nQuality = owned ? owned->GetQuality() : 0});
}

void WQ_GameMain_HomeLogic::RefreshADReward() {
    Button* button = GetUI()->GetButton_ADRewardObject();
    if (!button) return;
    const AdsStrategy& adverts = *AdsStrategy::Instance();
    button->Owner()->SetActive(adverts.HasNetwork());
    ShowState(button, IsUnlocked(ADReward, false) && adverts.UnlockAds(), adverts.ShowAdsAlert());
    SetText(GetUI()->GetLabel_CntObject(), std::to_string(adverts.RewardsLeft()));
}
void WQ_GameMain_HomeLogic::Button_ADRewardOnButtonClick(SceneObject*) {
    if (OpenFeature(ADReward)) TurnOffUntilAnswer(GetUI()->GetButton_ADRewardObject());
}

void WQ_GameMain_HomeLogic::UpdateUI(const FrameTime& time) {
    AdsStrategy::Instance()->Update(time.realNow);
}

void WQ_GameMain_HomeLogic::ShowState(Button* button, bool unlocked, bool alert) {
    alert = alert && button->Owner()->ActiveSelf();
    UICommon::ShowBtnLock(button->Owner(), !unlocked);
    UICommon::ShowBtnColor(button, unlocked ? Color{} : Color{0.5f, 0.5f, 0.5f, 1});
    UICommon::ShowAlert(button->Owner(), alert);
    m_anyAlert |= alert;
}

bool WQ_GameMain_HomeLogic::IsShowJiJin() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !player->QZ_IsChengZhangJiJinVip()) return player != nullptr;
    const auto& rows = CChengZhangJiJin_wqTable::Instance()->Rows();
    return std::any_of(rows.begin(), rows.end(),
                       [player](const auto& row) { return player->GetCharVar(row.m_nCharVarID) < 1; });
}

void WQ_GameMain_HomeLogic::CheckAlert() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const bool recharge = LogicCommon::m_bOpenRc;
    m_anyAlert = false;
    for (const Entry& entry : Entries()) {
        Button* button = entry.button ? (GetUI()->*entry.button)() : nullptr;
        if (!button) continue;
        const Logic* window = FindLogic(entry.window);
        const bool unlocked = ::IsUnlocked(entry, false);
        const bool shown = entry.feature == Discount || entry.feature == YaBiao ? false
                           : entry.feature == JiJin                             ? recharge && IsShowJiJin()
                           : entry.feature == FirstChe ? recharge && !player.QZ_HaveClaimFirstChargeGiveBag()
                                                       : !IsForceClosed(entry.feature);
        const bool due = entry.feature == JiJin     ? WQ_FuliLogic::NeedRedPoint_JiJin()
                         : entry.feature == VipCard ? WQ_ShopsLogic::MonthlyCardTishi()
                                                    : window && window->HasAlert();
        const bool alert = shown && unlocked && due;
        button->Owner()->SetActive(shown);
        ShowState(button, unlocked, alert);
    }
    RefreshADReward();
    const WQ_VipLogic* vip = WQ_VipLogic::GetInstance();
    if (Button* button = GetUI()->GetButton_LotteryItemObject(); button && vip) {
        button->Owner()->SetActive(vip->IsShowGameMainButtonVip());
        UICommon::ShowAlert(button->Owner(), vip->HasAlert());
    }
    if (UITable* table = GetUI()->GetTable_TopBtn_Main_VerticalObject()) RepositionList(*table->Owner());
}

void WQ_GameMain_HomeLogic::ParseRecConfig(const std::string& text) {
    if (const auto open = ControlSwitch(text)) LogicCommon::m_bOpenRc = *open;
}
void WQ_GameMain_HomeLogic::ParseQQTipConfig(const std::string& text) {
    if (const auto closed = ControlSwitch(text)) m_Control_QQTipsForceClose = *closed;
}
