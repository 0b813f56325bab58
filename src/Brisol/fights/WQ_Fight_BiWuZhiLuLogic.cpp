/*
 * Shows a road of levels with a free reward and pass rewards on each, and lets the player draw
 * them or buy the pass. All of it is painted from the player's sBiWuZhiLu record, which OnRoad
 * replaces whole whenever the server answers. The handlers here never change that record
 * themselves; they send a request or start a purchase. Closing the window leads back to the arena.
 */
#include "Brisol/fights/WQ_Fight_BiWuZhiLuLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/ClockText.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ArenaTables.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;
using Self = WQ_Fight_BiWuZhiLuLogic;

namespace {

constexpr eString_client_EnumType kText_Buy{1537}, kText_Max{1591};

// Each line has one cell more than this: cell 1 holds the free reward, cells 2 to 4 those of the
// pass.
constexpr int kPassRewards = 3;

const SBiWuZhiLuData& Road() {
    return GameMain::m_GameMainPlayer->Features().sBiWuZhiLu;
}
// May be null if the table has no entry for the configured id, so callers test it.
const CDiamondPair* Pass() {
    return CDiamondTable::Instance()->GetDiamondPair(SystemCommon::Instance()->nBiWuZhiLu_VipID);
}
// Also shows a tip when the answer is yes, so it suits a click but not a repaint.
bool HasPass() {
    const CDiamondPair* pass = Pass();
    // It is paid a moment before the road knows.
    const bool isPaid = pass && GameMain::m_GameMainPlayer->GetCharVar(pass->m_nBuyTaskID) > 0;
    if (Road().bVip || isPaid) MessageTipsLogic::Tip(eEnumType_BiWuZhiLu_Vip_Tips);
    return Road().bVip || isPaid;
}

// Changes only x and keeps the other coordinates.
void MoveTo(Component* widget, float x) {
    if (!widget) return;
    Vec3 position = widget->Owner()->Position();
    position.x = x;
    widget->Owner()->SetPosition(position);
}

void ShowCell(Button* cell, const SRefundMaterial& reward, bool isLocked, bool isDrawn) {
    // A reward without an item id hides its cell, and the rest is skipped.
    ShowWidget(cell, reward.ustItemId > 0);
    if (!cell || reward.ustItemId < 1) return;
    // The id is left on the cell for OnItem, which gets only the clicked object.
    cell->Owner()->GetOrAdd<RewardCell>()->ItemID = reward.ustItemId;
    UICommon::SetItemBaseIcon(cell->Owner(), reward.ustItemId,
                              {.nCount = reward.nItemCount,
                               .eCount = IconLook::Count::Number,
                               .bLocked = isLocked,
                               .bActive = isDrawn});
}

void Fill(Entry_BwRewardItemCtrl& line, const CBiWuZhiLuPair& row) {
    const SBiWuZhiLuData& road = Road();
    const bool isReached = road.byLevel >= row.m_nLevel, isDrawn = road.byDrawLevel >= row.m_nLevel;
    SetText(line.GetLabel_LevelObject(), std::to_string(row.m_nLevel));
    ShowCell(line.GetItemObject(1), row.m_sFreeReward, !isReached, isDrawn);
    // Pass cells need the pass on top of the level, so without it they stay locked and unmarked
    // even on lines whose free reward has been drawn.
    for (int i = 0; i < kPassRewards; ++i)
        ShowCell(line.GetItemObject(i + 2), row.GetBaoDianVipReward(i), !road.bVip || !isReached,
                 road.bVip && isDrawn);
}

}  // namespace

void WQ_Fight_BiWuZhiLuLogic::RegisterMessages() {
    OnAnswer<&Self::OnRoad>();
}

void WQ_Fight_BiWuZhiLuLogic::InitData() {
    const WQ_Fight_BiWuZhiLuUI& ui = *GetUI();
    BindClick(ui.GetButton_BgMarkObject(), &Self::Button_BgMarkOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_ReceiveObject(), &Self::Button_ReceiveOnButtonClick);
    BindClick(ui.GetButton_BuyVipObject(), &Self::Button_BuyVipOnButtonClick);
    BindClick(ui.GetButton_BuyMemberObject(), &Self::Button_BuyMemberOnButtonClick);
    BindClick(ui.GetButton_CloseBuyVipInfoObject(), &Self::Button_CloseBuyVipInfoOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

// The purchase panel is closed on each opening, so it does not reappear from the last visit. The
// list is scrolled only here and not in Refresh, so an update does not pull it from under the
// player's finger.
void WQ_Fight_BiWuZhiLuLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    ShowWidget(GetUI()->GetPanel_BuyVipInfoObject(), false);
    RefreshTime();
    if (GameMain::m_GameMainPlayer) Refresh_RewardItemListPos();
}

void WQ_Fight_BiWuZhiLuLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    Refresh_Info();
    GridReward();
    FillRewards<Entry_NeedIemCtrl>(
        GetUI()->GetGrid_VipGetItemListObject(), GetUI()->GetEntry_VipNeedIemObject(),
        CBiWuZhiLuTable::Instance()->GetBiWuZhiLuVipRewardCfg(), &Entry_NeedIemCtrl::Getbase_cntObject);
}

void WQ_Fight_BiWuZhiLuLogic::Refresh_Info() {
    const WQ_Fight_BiWuZhiLuUI& ui = *GetUI();
    const CBiWuZhiLuTable& table = *CBiWuZhiLuTable::Instance();
    const SBiWuZhiLuData& road = Road();
    const CBiWuZhiLuPair *own = table.GetBiWuZhiLuPair(road.byLevel),
                         *next = table.GetBiWuZhiLuPair(road.byLevel + 1);
    // Points are counted from the start of the road, while the bar covers one level. If this level
    // needs 300, the next 500 and the player has 380, the label shows 80/200 and the bar stands at
    // 0.4. Without a row for the present level the count starts from 0.
    const std::int32_t from = own ? own->m_nNeedExp : 0;
    const std::int32_t done = road.ustIntegral - from, need = next ? next->m_nNeedExp - from : 0;
    SetText(ui.GetLabel_LevelObject(), std::to_string(road.byLevel));
    SetText(ui.GetLabel_ExpObject(),
            next ? FormatText("{0}/{1}", done, need) : UICommon::GetString(kText_Max));
    // On the last level there is no next row and need is 0; the bar is then full, and the division
    // is avoided.
    if (Slider* bar = ui.GetProgress_ExpObject())
        bar->SetValue(need > 0 ? static_cast<float>(done) / static_cast<float>(need) : 1);

    // Levels reached but not drawn. The label shows thirty for each, so 2 give "X60", and only
    // from the last shown level on.
    const int waiting = road.byLevel - road.byDrawLevel;
    ShowWidget(ui.GetLabel_RewardSilverObject(), road.byLevel >= table.GetShowLevelMax() && waiting > 0);
    SetText(ui.GetLabel_RewardSilverObject(), FormatText("X{0}", waiting * 30));
    // Without the pass the receive button moves aside for the buy button, and with it goes back to
    // x 0. Both cases set the position, since the pass can arrive while the window is open.
    MoveTo(ui.GetLabel_RewardSilverObject(), road.bVip ? 110 : -40);
    MoveTo(ui.GetButton_ReceiveObject(), road.bVip ? 0 : -150);
    if (road.bVip) ShowWidget(ui.GetPanel_BuyVipInfoObject(), false);
    ShowWidget(ui.GetButton_BuyVipObject(), !road.bVip && LogicCommon::m_bOpenRc);
    UICommon::ShowReady(ui.GetButton_ReceiveObject(), waiting > 0);
}

// Only table rows with m_nShowReward above 0 become lines, so a line's index need not be its
// level. The filler refers to the local list and must not be kept after this call.
void WQ_Fight_BiWuZhiLuLogic::GridReward() {
    std::vector<const CBiWuZhiLuPair*> rows;
    for (const CBiWuZhiLuPair& row : CBiWuZhiLuTable::Instance()->Rows())
        if (row.m_nShowReward > 0) rows.push_back(&row);
    FillList<Entry_BwRewardItemCtrl>(
        GetUI()->GetGrid_ItemListObject(), GetUI()->GetEntry_BwRewardItemObject(), rows.size(),
        [this](Entry_BwRewardItemCtrl& line) {
            for (int i = 1; i <= kPassRewards + 1; ++i) BindClick(line.GetItemObject(i), &Self::OnItem);
        },
        [&rows](Entry_BwRewardItemCtrl& line, std::size_t i) { Fill(line, *rows[i]); });
}

// Brings the last drawn level to the top. With 10 drawn of 30 shown levels the list moves up by 9
// lines; with 29 drawn it stops at 26, so that the last four fill the view. The inner max keeps
// the upper bound from falling below 0, which std::clamp does not allow.
void WQ_Fight_BiWuZhiLuLogic::Refresh_RewardItemListPos() {
    constexpr int kVisible = 4;
    const Grid* list = GetUI()->GetGrid_ItemListObject();
    if (!list) return;
    const int line = std::clamp(Road().byDrawLevel - 1, 0,
                                std::max(CBiWuZhiLuTable::Instance()->GetShowLevelMax() - kVisible, 0));
    UICommon::SetScrollViewPos(list->Owner(), 0, -static_cast<std::int32_t>(list->cell.y) * line);
}

// Under a day the rest is shown as a clock, otherwise as days and hours: 90000 seconds give 1 day
// and 1 hour. A moment already past counts as 0, and without an end time the label is left alone.
void WQ_Fight_BiWuZhiLuLogic::RefreshTime() {
    if (!GameMain::m_GameMainPlayer || Road().n64LastTime < 1) return;
    const std::int64_t left =
        std::max<std::int64_t>(Road().n64LastTime - CServerTime::Instance()->GetNowTime(), 0);
    SetText(GetUI()->GetLabel_RefreshTimeObject(),
            left < 86400 ? ClockText(left)
                         : UICommon::GetString(eEnumType_Time_Day, left / 86400, left / 3600 % 24));
}

void WQ_Fight_BiWuZhiLuLogic::ShowPass() {
    const CBiWuZhiLuTable* table = CBiWuZhiLuTable::Instance();
    const WQ_Fight_BiWuZhiLuUI& ui = *GetUI();
    // Works out how far the points that come with the pass would carry the player, then lists the
    // rewards from the drawn level up to there. The level used is one below the result of
    // GetAddExpAfterLevel.
    const std::int32_t level =
        table->GetAddExpAfterLevel(Road().byLevel, Road().ustIntegral,
                                   SystemCommon::Instance()->nBiWuZhiLu_VipAddIntegral) -
        1;
    ShowWidget(ui.GetPanel_BuyVipInfoObject(), true);
    const auto fill = [](Grid* list, Button* model, const ItemCounts& rewards) {
        FillRewards<Entry_BuyVipGetAllIemCtrl>(list, model, rewards,
                                               &Entry_BuyVipGetAllIemCtrl::Getbase_cntObject);
        if (list) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
    };
    fill(ui.GetGrid_AllItemListObject(), ui.GetEntry_BuyVipGetAllIemObject(),
         table->GetBuyVipGetReward(level, Road().byDrawLevel));
    fill(ui.GetGrid_GetItemListObject(), ui.GetEntry_NeedIemObject(), table->GetBiWuZhiLuVipRewardCfg());
    Button* buy = ui.GetButton_BuyMemberObject();
    // The title is no declared widget but is looked up by name, so either it or the pass may be
    // missing; the price is then not written.
    SceneObject* title = buy ? buy->Owner()->Child("Label_Title") : nullptr;
    if (const CDiamondPair* pass = Pass(); pass && title)
        SetText(title->Get<Label>(), UICommon::GetString(kText_Buy, pass->m_strRMB));
}

void WQ_Fight_BiWuZhiLuLogic::Button_BgMarkOnButtonClick(SceneObject*) {
    SetVisible(false);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_Fight_BiWuDaHui, true);
}
void WQ_Fight_BiWuZhiLuLogic::Button_ReceiveOnButtonClick(SceneObject* button) {
    AskServer(button->Get<Button>(), Msg_C_S_Req_BiWuZhiLu{});
}
void WQ_Fight_BiWuZhiLuLogic::Button_BuyVipOnButtonClick(SceneObject*) {
    if (!HasPass()) ShowPass();
}
// Asks HasPass again because the payment may have come through while the panel stood open; this
// keeps the pass from being bought twice.
void WQ_Fight_BiWuZhiLuLogic::Button_BuyMemberOnButtonClick(SceneObject* button) {
    const CDiamondPair* pass = HasPass() ? nullptr : Pass();
    if (!pass) return;
    Purchase::Instance()->BuyVIPItem(pass->m_strSendString, button->Get<Button>());
    ShowWidget(GetUI()->GetPanel_BuyVipInfoObject(), false);
}
void WQ_Fight_BiWuZhiLuLogic::Button_CloseBuyVipInfoOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_BuyVipInfoObject(), false);
}
void WQ_Fight_BiWuZhiLuLogic::OnItem(SceneObject* cell) {
    if (const RewardCell* shown = cell->Get<RewardCell>())
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(shown->ItemID);
}

// Takes in the server's answer. The record is stored even when the request failed, so the window
// returns to the server's state.
void WQ_Fight_BiWuZhiLuLogic::OnRoad(const MsgHeader&, const Msg_S_C_Ack_BiWuZhiLuData& message) {
    UIUpdate::NeedUpdateUI();
    // Judged by the levels in the message, not the stored ones. A failure with level 5 and 5 drawn
    // means nothing was due and gets the condition text; with 5 and 3 it gets the general one.
    const bool isDue = message.sData.byLevel > message.sData.byDrawLevel;
    if (message.byResult > Msg_S_C_Ack_BiWuZhiLuData::emRE_Success)
        MessageTipsLogic::Tip(isDue ? eEnumType_Fail : eEnumType_WQ_ResultReward_Condition_Err2);
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().sBiWuZhiLu = message.sData;
}
