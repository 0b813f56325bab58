/*
 * Runs an escort window with two sides: one sends out, upgrades and claims the player's own cart,
 * the other lists the carts of others to rob. Clicks check the limits and send requests; the carts
 * themselves change when the server answers. The answer handlers store their results in the shared
 * data or in members and ask for a redraw, and Refresh draws the side that m_isRobbing selects.
 * Used counts come from CTaskCount, their limits from SystemCommon. A cart of another player is
 * remembered by its place in the list, which links row, choice and request.
 */
#include "Brisol/fights/WQ_YaBiaoLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/BiWuDaHuiData.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/PanelButton.h"
#include "Brisol/fights/SquadFaces.h"
#include "Brisol/fights/Tovu_YaBiaoDataMgr.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/EscortMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/CYaBiao_wqTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/worldmap/WQ_GameMain_FightElixirs.h"
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;
using Self = WQ_YaBiaoLogic;

namespace {

// Qualities run from 1 to kQualities. kMostRobbed caps the robberies that are shown and taken off
// the reward.
constexpr int kQualities = 5, kMostRobbed = 2;
// Numbers of texts.
constexpr std::int32_t kOnWay = 1401, kArrived = 1402, kTimeLeft = 1403, kGotFame = 1404, kGotFruit = 1405,
                       kHours = 1406, kNoGoodCart = 1502;

template <typename... T>
std::string TextOf(std::int32_t id, const T&... values) {
    return FormatText(CString_clientTable::GetString(id), values...);
}

const SystemCommon& Rules() {
    return *SystemCommon::Instance();
}
// A reference, so callers write straight into the shared data.
Tovu_YaBiaoDataMgr& Data() {
    return *Tovu_YaBiaoDataMgr::Instance();
}
int Today(std::int32_t task) {
    return CTaskCount::Instance()->GetTaskCount(task);
}
const CYaBiao_wqPair* CartOf(std::int32_t quality) {
    return CYaBiao_wqTable::Instance()->GetYaBiao_wqPair(quality);
}
/// Null where none stands.
const TOVU_YaBiao* CartAt(std::size_t place) {
    // A place past the end gives null too, so callers may ask for any row. The pointer leads into
    // the vector and dies when OnOthers refills it: keep the place, not the pointer.
    const std::vector<TOVU_YaBiao>& others = Data().OtherBiaoChe;
    return place < others.size() && !others[place].IsNull() ? &others[place] : nullptr;
}
// The colour code opens in front of the name and "[-]" ends it, so text that follows keeps its own
// colour.
std::string NameOf(const CYaBiao_wqPair& cart) {
    return UICommon::QualityColorString(cart.m_nQuality) + cart.m_strName + "[-]";
}

// Rows are numbered from 1, while places in the list of carts start at 0.
Item_JieBiaoInfoCtrl* RowOf(const WQ_YaBiaoUI& ui, int number) {
    SceneObject* row = ui.GetItem_JieBiao_BiaoCheObject(number);
    return row ? row->Get<Item_JieBiaoInfoCtrl>() : nullptr;
}

bool IsOpen() {
    using Clock = ConvertDataTimeHelper;
    // Compares seconds since midnight, both ends included: with 36000 and 79200 it is open from
    // 10:00:00 to 22:00:00. The start must not lie after the end, or no time of day passes both
    // tests.
    const std::int64_t now = CServerTime::Instance()->GetNowTime(),
                       inDay = now - Clock::Midnight(Clock::DayOf(now));
    return inDay >= Rules().m_nStartTime_yb && inDay <= Rules().m_nEndTime_yb;
}

}  // namespace

void WQ_YaBiaoLogic::InitData() {
    const WQ_YaBiaoUI& ui = *GetUI();
    // Both tabs share one handler, which tells them apart by the object clicked.
    for (Button* tab : {ui.GetButton_GoTo_BiaoCheObject(), ui.GetButton_GoTo_JieBiaoObject()})
        BindClick(tab, &Self::OnTab);
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_Start_BiaoCheObject(), &Self::Button_StartOnButtonClick);
    BindClick(ui.GetButton_Reward_ClaimObject(), &Self::Button_ClaimOnButtonClick);
    BindClick(ui.GetButton_UpgradeBiaoCheQualityObject(), &Self::Button_UpgradeOnButtonClick);
    BindClick(ui.GetButton_Refresh_BiaoCheObject(), &Self::Button_RefreshOnButtonClick);
    BindClick(ui.GetButton_JieQuInfoObject(), &Self::Button_JieQuInfoOnButtonClick);
    BindClick(ui.GetButton_Protect_ReportObject(), &Self::Button_ProtectReportOnButtonClick);
    BindClick(ui.GetButton_AddJieBiaoCountObject(), &Self::Button_AddJieBiaoCountOnButtonClick);
    BindClick(ui.GetButton_OKObject(), &Self::Button_OKOnButtonClick);
    // These buttons just show or hide a panel and need no handler here; the last argument says
    // which of the two.
    BindPanelButton(ui.GetButton_EscapeObject(), ui.GetEnemyInfoObject(), false);
    BindPanelButton(ui.GetButton_CloseProtect_ReportObject(), ui.GetPanel_Protect_ReportObject(), false);
    BindPanelButton(ui.GetButton_YaBiaoRuleObject(), ui.GetPanel_HelpBoxObject(), true);
    BindPanelButton(ui.GetButton_CloseHelpBoxObject(), ui.GetPanel_HelpBoxObject(), false);
    // The rows share one handler too; it finds its row through the button's parent.
    for (int i = 1; i <= kCarts; ++i)
        if (auto* row = RowOf(ui, i)) BindClick(row->GetButton_JieBiaoObject(), &Self::JieBiaoCtrlClick);

    // The handlers work on this object's members, so they are registered with it here and not in a
    // static function.
    OnAnswer<&Self::OnStarted>(this);
    OnAnswer<&Self::OnClaimed>(this);
    OnAnswer<&Self::OnUpgraded>(this);
    OnAnswer<&Self::OnOthers>(this);
    OnAnswer<&Self::OnRobbed>(this);
    OnAnswer<&Self::OnNames>(this);
    OnAnswer<&Self::OnReport>(this);
}

// Nothing of the old character may stay: his cart, names and report would show up for the next
// one. The choice goes too, since it is a place in the list that is emptied here.
void WQ_YaBiaoLogic::OnCharacterChanged() {
    Data() = {};
    m_isRobbing = false;
    m_lstNames.clear();
    m_lstReport.clear();
    m_chosen.reset();
    m_nRobbed = 0;
}

void WQ_YaBiaoLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    ShowWidget(GetUI()->GetEnemyInfoObject(), false);
    ShowWidget(GetUI()->GetPanel_Protect_ReportObject(), false);
    // Hidden before RefreshNames, which looks at whether the list is open to decide on the short
    // line.
    ShowWidget(GetUI()->GetLabel_BiaoCheHighQualityNameObject(), false);
    RefreshNames();
    SetText(GetUI()->GetLabel_HelpInfoDescObject(), UICommon::GetString(eEnumType_WQ_YaBiao_Err22));
}

// On the way, the quality is that of the cart sent out; otherwise it comes from the player's
// variable, where 0 counts as quality 1. The result is null if the table has no such quality. The
// player must exist.
const CYaBiao_wqPair* WQ_YaBiaoLogic::Cart() const {
    return CartOf(Data().IsYaYun()
                      ? Data().MyYaYun().ustEscortQuality
                      : std::max<int>(GameMain::m_GameMainPlayer->GetCharVar(Rules().m_nTask_bcpz), 1));
}

void WQ_YaBiaoLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    const WQ_YaBiaoUI& ui = *GetUI();
    const auto mark = [](Button* tab, bool isCurrent) {
        if (auto* row = tab ? tab->Owner()->Get<WQ_YaBiao_Tab>() : nullptr)
            ShowWidget(row->GetSprite_CurBgObject(), isCurrent);
    };
    mark(ui.GetButton_GoTo_BiaoCheObject(), !m_isRobbing);
    mark(ui.GetButton_GoTo_JieBiaoObject(), m_isRobbing);
    ShowWidget(ui.GetBiaoChePanelObject(), !m_isRobbing);
    ShowWidget(ui.GetJieBiaoPanelObject(), m_isRobbing);
    // Done for both sides, since the labels filled there belong partly to one and partly to the
    // other.
    RefreshCounts();
    if (m_isRobbing) {
        RefreshOtherBiaoChe();
        RefreshNames();
    } else {
        RefreshBiaoChe();
        RefBeiJieLog();
        RefreshTime();
    }
}

void WQ_YaBiaoLogic::RefreshCounts() {
    const WQ_YaBiaoUI& ui = *GetUI();
    const SystemCommon& settings = Rules();
    // Shows what is left out of the most: 1 used of 3 gives 2 and 3. A count above the limit, such
    // as 4 of 3, gives 0 and not -1.
    const auto showLeft = [](Label* label, eString_client_EnumType text, std::int32_t task, int most) {
        SetText(label, UICommon::GetString(text, std::max(most - Today(task), 0), most));
    };
    const std::uint32_t power = GameHeroMgr::GetInstance()->GetBattleFightPower();
    showLeft(ui.GetLabel_LaveBiaoCheCountObject(), eEnumType_WQ_YaBiao_Err14, settings.m_nTaskid_yb,
             settings.m_nCount_yb);
    showLeft(ui.GetLabel_RefectCountObject(), eEnumType_WQ_YaBiao_Err19, settings.m_nTaskid_jbsx,
             settings.m_nCount_jbsx);
    showLeft(ui.GetLabel_JieBiaoCountObject(), eEnumType_WQ_YaBiao_Err15, settings.m_nTaskid_jb,
             settings.m_nCount_jb);
    SetText(ui.GetLabel_Protect_Report_CountObject(),
            UICommon::GetString(eEnumType_WQ_YaBiao_Err16, m_nRobbed, kMostRobbed));
    UICommon::ShowReady(ui.GetButton_Refresh_BiaoCheObject(),
                        Today(settings.m_nTaskid_jbsx) < settings.m_nCount_jbsx);
    // Turns seconds of the day into hours and minutes: 37800 gives 10 and 630 % 60 = 30, so
    // "10:30". Minutes get two digits, hours do not.
    const auto clock = [](std::int64_t seconds) {
        return FormatText("{0}:{1:d2}", seconds / 3600, seconds / 60 % 60);
    };
    SetText(ui.GetLabel_HoursObject(),
            TextOf(kHours, clock(settings.m_nStartTime_yb), clock(settings.m_nEndTime_yb)));
    SetText(ui.GetLabel_Reward_FightPowerObject(), std::to_string(power));
    SetText(ui.GetLabel_JieBiao_FightPowerObject(), UICommon::GetString(eEnumType_WQ_YaBiao_Err18, power));
}

// Start and upgrade are offered while no cart is out, report and claim while one is. The cart's
// name, picture and rewards are drawn in both cases.
void WQ_YaBiaoLogic::RefreshBiaoChe() {
    const WQ_YaBiaoUI& ui = *GetUI();
    const CYaBiao_wqPair* cart = Cart();
    const bool isOut = Data().IsYaYun();
    ShowWidget(ui.GetButton_Start_BiaoCheObject(), !isOut);
    ShowWidget(ui.GetButton_UpgradeBiaoCheQualityObject(), !isOut);
    ShowWidget(ui.GetButton_Protect_ReportObject(), isOut);
    ShowWidget(ui.GetButton_Reward_ClaimObject(), isOut);
    ShowWidget(ui.GetSprite_BiaoCheIconObject(), !isOut);
    ShowWidget(ui.GetYunBiaoPanelObject(), isOut);
    ShowWidget(ui.GetLabel_BiaoCheStatusObject(), false);
    SetText(ui.GetLabel_Reward_StatusObject(), "");
    for (int quality = 1; quality <= kQualities; ++quality) {
        Label* label = ui.GetLabel_BCQualityObject(quality);
        const CYaBiao_wqPair* row = CartOf(quality);
        // Comes before the test below, so that a label whose quality has no table row is hidden
        // instead of keeping its old look.
        ShowWidget(label, row && !isOut);
        if (!label || !row) continue;
        UICommon::SetQualityText(label, row->m_strName, quality);
        // Marks the quality that the cart has now.
        if (auto* parts = label->Owner()->Get<WQ_YaBiao_Quality>())
            ShowWidget(parts->GetSpriteObject(), cart && cart->m_nQuality == quality);
    }
    SetText(ui.GetLabel_UpgradeBiaoCheQuality_NeedDiamondObject(), std::to_string(Rules().m_nShengPinZhi_yb));
    // With an unknown quality there is no name, picture or reward to draw.
    if (!cart) return;
    UICommon::SetQualityText(ui.GetLabel_BiaoCheNameObject(), cart->m_strName, cart->m_nQuality);
    for (Sprite* picture : {ui.GetSprite_BiaoCheIconObject(), ui.GetYunBiaoBgObject()})
        if (picture) picture->SetSpriteName(cart->m_strIcon);
    if (SceneObject* effect = ui.GetBiaoChe_Texture_EffectObject())
        effect->GetOrAdd<UIEffectCtrl>()->Show(cart->m_strEffect);
    // Each robbery takes a fixed percentage: with 2 robberies at 20 each, lost is 40 and the
    // rewards are shown at 60 percent. A cart not yet sent is shown at 100, whatever m_nRobbed
    // still holds.
    const std::int32_t lost = isOut ? m_nRobbed * Rules().m_nHuBiaoShiBaiKouChu : 0;
    FillRewards<Item_RewardItemCtrl>(ui.GetGridRewardObject(), ui.GetItem_RewardItemObject(),
                                     cart->RewardShare(100 - lost), &Item_RewardItemCtrl::Getbase_cntObject);
}

// Tests the player and the side itself, so it does not rely on Refresh for these. The UI must
// exist.
void WQ_YaBiaoLogic::RefreshTime() {
    if (!GameMain::m_GameMainPlayer || m_isRobbing) return;
    const CYaBiao_wqPair* cart = Cart();
    Label* time = GetUI()->GetLabel_BiaoChNeedTimeObject();
    // Without a table row the duration is unknown, so a cart on its way gets a text without a
    // time.
    if (!cart) return SetText(time, Data().IsYaYun() ? TextOf(kOnWay) : "");
    UICommon::ShowReady(GetUI()->GetButton_Start_BiaoCheObject(),
                        IsOpen() && Today(Rules().m_nTaskid_yb) < Rules().m_nCount_yb);
    // Before the start the full duration is shown, in minutes and seconds: 1830 gives 30 and 30.
    if (!Data().IsYaYun())
        return SetText(
            time, FormatText("[36240E]{0}", UICommon::GetString(eEnumType_WQ_Time_Minute,
                                                                cart->m_nYbTime / 60, cart->m_nYbTime % 60)));
    // With a duration of 1800 and a start 600 seconds ago, left is 1200, shown as 20 and 0. If the
    // start lies ahead of the clock, gone counts as 0, so no more than the full duration is shown.
    const std::int64_t gone = CServerTime::Instance()->GetNowTime() - Data().MyYaYun().n64StartTime;
    const std::int64_t left = cart->m_nYbTime - std::max<std::int64_t>(gone, 0);  // the clock may be behind
    SetText(time, left < 1 ? TextOf(kArrived) : TextOf(kTimeLeft, left / 60, left % 60));
    // Uses the same limit as the text above: the claim opens at the second when the cart counts as
    // arrived.
    if (Button* claim = GetUI()->GetButton_Reward_ClaimObject()) claim->SetEnabled(left < 1);
}

void WQ_YaBiaoLogic::RefreshOtherBiaoChe() {
    for (int i = 1; i <= kCarts; ++i) {
        Item_JieBiaoInfoCtrl* row = RowOf(*GetUI(), i);
        if (!row) continue;
        // JieBiaoCtrlClick reads this to learn which cart a row stands for.
        row->Place = static_cast<std::size_t>(i - 1);
        const TOVU_YaBiao* cart = CartAt(row->Place);
        const CYaBiao_wqPair* kind = cart ? CartOf(cart->nEscortQuality) : nullptr;
        // A row is hidden if its place is empty or the cart's quality is not in the table.
        row->Owner()->SetActive(kind != nullptr);
        if (!kind) continue;
        if (Sprite* icon = row->GetIconObject()) icon->SetSpriteName(kind->m_strIcon);
        SetText(row->GetLabel_NameStatusObject(), BiWuDaHuiData::GetCharName(cart->szCharName));
        UICommon::SetQualityText(row->GetLabel_NameQualityObject(), kind->m_strName, kind->m_nQuality);
    }
}

// Fills the full list of names and the short line that stands in for it while it is closed.
void WQ_YaBiaoLogic::RefreshNames() {
    Label* list = GetUI()->GetLabel_BiaoCheHighQualityNameObject();
    std::string all;  // in few lines: there are carts above
    for (const std::string& name : m_lstNames) all += (all.empty() ? "" : "、") + name;
    SetText(list, all.empty() ? TextOf(kNoGoodCart) : UICommon::GetString(eEnumType_WQ_YaBiao_Err23, all));
    SceneObject* sheet = list ? list->Owner()->Child("Back") : nullptr;
    // The height is read after the text is set, as it depends on the text: a label 40 high gets a
    // back of 58.
    if (Widget* back = sheet ? sheet->Get<Widget>() : nullptr)
        back->SetSize(back->Width(), list->Height() + 18);
    // The first one can be read without the list.
    const bool isListed = list && list->Owner()->ActiveSelf();
    // Empty while the list is open, where the name can be read already, and when there are no
    // names.
    SetText(GetUI()->GetLabel_JieQuInfoObject(),
            m_lstNames.empty() || isListed
                ? ""
                : UICommon::GetString(eEnumType_WQ_YaBiao_Err23, m_lstNames.front()));
}

void WQ_YaBiaoLogic::RefBeiJieLog() {
    FillList<Item_YaBiao_Protect_ReportCtrl>(
        GetUI()->GetGrid_Protect_ReportObject(), GetUI()->GetItem_YaBiao_Protect_ReportObject(),
        m_lstReport.size(), [](Item_YaBiao_Protect_ReportCtrl&) {},
        [this](Item_YaBiao_Protect_ReportCtrl& row, std::size_t i) {
            const TOVU_QiangJieLog& log = m_lstReport[i];
            // The row exists: OnReport keeps only entries whose quality is in the table.
            const CYaBiao_wqPair& cart = *CartOf(log.bEscortQuality);
            const DateTime time = ConvertDataTimeHelper::ConvertLongDateTime(log.n64Time);
            SetText(row.GetLabel_StatusObject(),
                    UICommon::GetString(log.bWin ? eEnumType_WQ_YaBiao_Err26 : eEnumType_WQ_YaBiao_Err27));
            // Parts after the year are padded to two digits, so that month 3 reads 03 and the
            // lines stay even.
            SetText(row.GetLabel_TimeObject(),
                    FormatText("{0}-{1:d2}-{2:d2} {3:d2}:{4:d2}:{5:d2}", time.year, time.month, time.day,
                               time.hour, time.minute, time.second));
            SetText(row.GetLabel_DescObject(),
                    UICommon::GetString(log.bWin ? eEnumType_WQ_YaBiao_Err25 : eEnumType_WQ_YaBiao_Err24,
                                        UICommon::QualityColorString(cart.m_nQuality), cart.m_strName,
                                        BiWuDaHuiData::GetCharName(log.szCharName)));
        });
}

// The own cart.

void WQ_YaBiaoLogic::OnTab(SceneObject* tab) {
    const Button* robbing = GetUI()->GetButton_GoTo_JieBiaoObject();
    // Any object other than the robbing tab's leads to the own cart.
    m_isRobbing = robbing && robbing->Owner() == tab;
    // The name list closes on a change of side. This precedes Refresh, which then writes the short
    // line again.
    ShowWidget(GetUI()->GetLabel_BiaoCheHighQualityNameObject(), false);
    Refresh();
}

// The checks here spare a request that is bound to fail and tell the reason at once. OnStarted
// still has to handle refusals.
void WQ_YaBiaoLogic::Button_StartOnButtonClick(SceneObject* button) {
    if (!IsOpen()) return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err1);
    if (Today(Rules().m_nTaskid_yb) >= Rules().m_nCount_yb)
        return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err3);
    AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_YunBiao{.bYaYun = true});
}

void WQ_YaBiaoLogic::Button_ClaimOnButtonClick(SceneObject* button) {
    // Emptied before the request: what these two hold when OnClaimed runs is told as the gain of
    // this claim, so a leftover would be counted in.
    GameMain::m_GameMainPlayer->YBShengWang = GameMain::m_GameMainPlayer->YBQiYiGuo = 0;
    // Start and claim use the same message; the flag tells them apart.
    AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_YunBiao{.bYaYun = false});
}

void WQ_YaBiaoLogic::Button_UpgradeOnButtonClick(SceneObject* button) {
    constexpr int kMostUpgrades = 5;
    if (!IsOpen()) return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err1);
    // The price compared here is the one that RefreshBiaoChe writes on the label.
    if (GameMain::m_GameMainPlayer->GetAllSliver() < Rules().m_nShengPinZhi_yb)
        return MessageTipsLogic::Tip(eEnumType_WQ_WuShiShop_Reset_Condition_Err3);
    if (Today(Rules().m_nTask_bcpz) >= kMostUpgrades) return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err3);
    AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_ChongZhiBiaoChe{});
}

void WQ_YaBiaoLogic::Button_ProtectReportOnButtonClick(SceneObject* button) {
    // The panel opens at once with the report received last; OnReport replaces it when the answer
    // comes.
    ShowWidget(GetUI()->GetPanel_Protect_ReportObject(), true);
    AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_BiaoCheBeiJieLog{});
}

// Those of others.

void WQ_YaBiaoLogic::Button_RefreshOnButtonClick(SceneObject* button) {
    // The same test decides in RefreshCounts whether the button looks ready.
    if (Today(Rules().m_nTaskid_jbsx) >= Rules().m_nCount_jbsx)
        return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err13);
    AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_ChongZhiQiangJieBiaoChe{});
}

void WQ_YaBiaoLogic::Button_JieQuInfoOnButtonClick(SceneObject* button) {
    Label* names = GetUI()->GetLabel_BiaoCheHighQualityNameObject();
    // A second click closes the list again. RefreshNames must follow, since the short line depends
    // on whether the list is open.
    ShowWidget(names, names && !names->Owner()->ActiveSelf());
    RefreshNames();
    // Until OnNames has the answer, the names from the last one stay on show.
    AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_BiaoChePlayerName{});
}

void WQ_YaBiaoLogic::Button_AddJieBiaoCountOnButtonClick(SceneObject*) {
    // More robberies can be had only after at least one has been used.
    if (Today(Rules().m_nTaskid_jb) < 1) return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err20);
    if (auto* map = WQ_GameMain_FightLogic::GetInstance())
        map->Elixirs().ShowElixirSelector(emDanYaoShowType::eTypeDanYao_YaBiao);
}

void WQ_YaBiaoLogic::JieBiaoCtrlClick(SceneObject* button) {
    // The row's control must sit on the button's direct parent. The place is kept instead of a
    // pointer, because the list may be refilled while the panel is open.
    m_chosen = button->Parent()->Get<Item_JieBiaoInfoCtrl>()->Place;
    ShowChosen();
}

// m_chosen must be set. If the place has become empty or the quality is unknown, the panel closes
// instead of showing an old cart.
void WQ_YaBiaoLogic::ShowChosen() {
    const TOVU_YaBiao* cart = CartAt(*m_chosen);
    const CYaBiao_wqPair* kind = cart ? CartOf(cart->nEscortQuality) : nullptr;
    ShowWidget(GetUI()->GetEnemyInfoObject(), kind != nullptr);
    if (!kind) return;
    std::array<SquadMember, 5> squad;
    std::int64_t power = 0;
    // Slots without a hero, with an id of 0 or less, still go into the squad so that positions
    // hold, but add nothing to the power.
    for (std::size_t i = 0; i < squad.size(); ++i) {
        const CHero hero(cart->stHeroInfo.HeroInfo[i]);
        squad[i] = {hero.HeroID(), hero.GetQuality(), hero.m_HeroInfo.sTianShu.byLevel};
        if (hero.HeroID() > 0) power += hero.GetFighting();
    }
    const WQ_YaBiaoUI& ui = *GetUI();
    ShowSquad(ui, squad);
    if (Sprite* icon = ui.GetSprite_BJ_BiaoCheIconObject()) icon->SetSpriteName(kind->m_strIcon);
    SetText(ui.GetLabel_NameObject(), BiWuDaHuiData::GetCharName(cart->szCharName));
    SetText(ui.GetLabel_BJ_BiaoCheNameObject(), NameOf(*kind));
    SetText(ui.GetLabel_BJ_BiaoCheInfoObject(), kind->m_strQualityDesc);
    SetText(ui.GetLabel_BattleNumObject(), std::to_string(power));
    ShowStrength(ui.GetLabel_BattleNumObject(), power);
}

void WQ_YaBiaoLogic::Button_OKOnButtonClick(SceneObject* button) {
    if (Today(Rules().m_nTaskid_jb) >= Rules().m_nCount_jb)
        return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err10);
    if (!m_chosen) return;
    const TOVU_YaBiao* cart = CartAt(*m_chosen);
    // The choice may be older than the list: after a refill its place can be empty.
    if (!cart) return MessageTipsLogic::Tip(eEnumType_WQ_YaBiao_Err2);
    // The panel closes before the test below, so it goes away even when the cooldown stops the
    // request.
    ShowWidget(GetUI()->GetEnemyInfoObject(), false);
    if (CMainRolePlayer::IsFightCD()) return;
    // Set before the request goes out, because OnRobbed does not set a name when the fight is
    // granted.
    MainBattleData::RivalName = BiWuDaHuiData::GetCharName(cart->szCharName);
    // The owner's id is sent and not the place, which means something only in this list.
    AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_QiangJie{cart->n64CharacterID});
}

// Answers.

void WQ_YaBiaoLogic::OnStarted(const MsgHeader&, const Msg_S_C_ACK_TOVU_YunBiao& message) {
    if (!GameMain::m_GameMainPlayer) return;
    UIUpdate::NeedUpdateUI();
    if (message.emResualt != Msg_S_C_ACK_TOVU_YunBiao::emRE_Success)
        return TellRefusal(message.emResualt,
                           {eEnumType_Fail, eEnumType_WQ_YaBiao_Err1, eEnumType_WQ_YaBiao_Err2,
                            eEnumType_WQ_YaBiao_Err3, eEnumType_WQ_YaBiao_Err4});
    Data().MyYaYun() = {message.stYB.nEscortQuality, message.stYB.n64CreateTime};
    // The new cart has not been robbed yet. With the old count left in, RefreshBiaoChe would cut
    // its reward for robberies of the last one.
    m_nRobbed = 0;
}

void WQ_YaBiaoLogic::OnClaimed(const MsgHeader&, const Msg_S_C_ACK_TOVU_WanChengYaBiao& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    UIUpdate::NeedUpdateUI();
    if (message.emResualt != Msg_S_C_ACK_TOVU_WanChengYaBiao::emRE_Success)
        return TellRefusal(message.emResualt,
                           {eEnumType_Fail, eEnumType_WQ_YaBiao_Err5, eEnumType_WQ_YaBiao_Err4});
    // Emptied on success alone, so a refused claim leaves the cart as it was.
    Data().MyYaYun() = {};
    const auto tell = [](std::int32_t text, std::int64_t gain) {
        if (gain > 0) MessageTipsLogic::Tip(TextOf(text, gain));
    };
    // Reading and clearing are one step, so a gain is not told twice. A gain of 0 gives no
    // message.
    tell(kGotFame, std::exchange(player->YBShengWang, 0));
    tell(kGotFruit, std::exchange(player->YBQiYiGuo, 0));
}

// Success stores nothing here: while no cart is out, Cart() reads the quality from the player's
// variable at each redraw.
void WQ_YaBiaoLogic::OnUpgraded(const MsgHeader&, const Msg_S_C_ACK_TOVU_ChongZhiBiaoChe& message) {
    UIUpdate::NeedUpdateUI();
    if (message.emResualt != Msg_S_C_ACK_TOVU_ChongZhiBiaoChe::emRE_Success)
        TellRefusal(message.emResualt,
                    {eEnumType_WQ_YaBiao_Err6, eEnumType_WQ_YaBiao_Err7, eEnumType_WQ_YaBiao_Err8});
}

void WQ_YaBiaoLogic::OnOthers(const MsgHeader&, const Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe& message) {
    UIUpdate::NeedUpdateUI();
    if (message.emResualt != Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe::emRE_Success)
        return TellRefusal(message.emResualt, {eEnumType_WQ_YaBiao_Err12, eEnumType_WQ_YaBiao_Err13});
    // Replaces the whole list, so pointers taken from CartAt earlier no longer hold, and a place
    // may now mean another cart.
    Data().OtherBiaoChe.assign(message.stOtherBiaoChe.stYaBiao.begin(),
                               message.stOtherBiaoChe.stYaBiao.end());
    if (!IsShow()) return;
    // What the player looks at is what he would rob now.
    const SceneObject* shown = GetUI()->GetEnemyInfoObject();
    // The open panel is drawn anew from the chosen place, or closed by ShowChosen if no cart
    // stands there now.
    if (m_chosen && shown && shown->ActiveSelf()) ShowChosen();
}

void WQ_YaBiaoLogic::OnRobbed(const MsgHeader&, const Msg_S_C_ACK_TOVU_QiangJie& message) {
    UIUpdate::NeedUpdateUI();
    // The other results leave the window open, so the player can choose another cart.
    if (message.emResualt == Msg_S_C_ACK_TOVU_QiangJie::emRE_Success)
        return SetVisible(false);  // it comes to blows
    TellRefusal(message.emResualt, {eEnumType_WQ_YaBiao_Err9, eEnumType_WQ_YaBiao_Err2,
                                    eEnumType_WQ_YaBiao_Err10, eEnumType_WQ_YaBiao_Err11});
}

void WQ_YaBiaoLogic::OnNames(const MsgHeader&, const Msg_S_C_ACK_TOVU_BiaoChePlayerName& message) {
    m_lstNames.clear();
    // Read from the back, so the last name in the message comes first and is the one that
    // RefreshNames puts on the short line. Empty slots are skipped.
    for (auto name = message.szInfo.rbegin(); name != message.szInfo.rend(); ++name)
        if (!name->empty()) m_lstNames.push_back(BiWuDaHuiData::GetCharName(*name));
    UIUpdate::NeedUpdateUI();
}

void WQ_YaBiaoLogic::OnReport(const MsgHeader&, const Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog& message) {
    // Capped because RefreshBiaoChe multiplies it by the loss for each robbery: a count of 3 is
    // taken as 2.
    m_nRobbed = std::min<int>(message.nRobbingEscort, kMostRobbed);
    m_lstReport.clear();
    // Also turned round, the last entry first. Entries of an unknown quality must stay out,
    // because RefBeiJieLog uses their table row without testing it.
    for (auto log = message.log.rbegin(); log != message.log.rend(); ++log)
        if (!log->IsNull() && CartOf(log->bEscortQuality)) m_lstReport.push_back(*log);
    UIUpdate::NeedUpdateUI();
}
