/*
 * Shows what a reward has brought: time covered, money, potential and items. Rewards come from the
 * server's answer handled here or from the quick battle window, and both go through
 * UpdateOutTimeReward, which builds the item list and queues the window. When its turn comes,
 * ShowReward stores the data and shows the window, and Refresh draws from the stored members.
 */
#include "Brisol/fights/WQ_OutLineRewardLogic.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/WindowTurns.h"
#include "Utilites/net/NetworkUtility.h"

void WQ_OutLineRewardLogic::RegisterMessages() {
    OnAnswer<&WQ_OutLineRewardLogic::AckOutTimeReward>();
}

void WQ_OutLineRewardLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_OutLineRewardLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_OutLineRewardLogic::UpdateOutTimeReward(const Reward& reward,
                                                std::span<const CCharItemOverview> lstRewardItem) {
    Items items;
    if (reward.lAddExp > 0) items.emplace_back(kExpItem, reward.lAddExp);  // it has no line of its own
    // Entries without a count, or with an id that the item table does not know, are dropped here,
    // so they get no row.
    for (const CCharItemOverview& item : lstRewardItem)
        if (item.m_ustItemCount > 0 && CItemDetail::GetTheItemDetail()->GetItemByID(item.m_ustItemID))
            items.emplace_back(item.m_ustItemID, item.m_ustItemCount);
    // Reward and items are captured by value: the message they came from may be gone when the turn
    // comes. The members stay untouched until then, as another reward may still be on show.
    WindowTurns::Open(*this, [this, reward, items] { ShowReward(reward, items); });
}

void WQ_OutLineRewardLogic::ShowReward(const Reward& reward, Items items) {
    // Stored before the window is shown, since Refresh reads these members.
    m_reward = reward;
    m_lstDropItem = std::move(items);
    SetVisible(true);
    // A list left scrolled down by the last reward goes back to its start.
    if (const Grid* list = GetUI() ? GetUI()->GetGrid_OutTimeRewarObject() : nullptr)
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_OutLineRewardLogic::Refresh() {
    const WQ_OutLineRewardUI& ui = *GetUI();
    ShowWidget(ui.GetLabel_Title_OutLineObject(), !m_reward.bQuickBattle);
    ShowWidget(ui.GetLabel_Title_QuickBattleObject(), m_reward.bQuickBattle);
    SetText(ui.GetLabel_OutTimeObject(),
            LogicCommon::GetTimeString(static_cast<std::int32_t>(m_reward.lTime)));
    SetText(ui.GetLabel_RewardMoneyObject(), LogicCommon::FormatMoneyString(m_reward.lAddMoney, true));
    SetText(ui.GetLabel_RewardPotentialObject(), std::to_string(m_reward.lAddPotential));
    // Experience counts as an entry, so a reward of experience alone does not show this label.
    ShowWidget(ui.GetLabel_NoItemsObject(), m_lstDropItem.empty());
    FillList<HangRewarItemCtrl>(
        ui.GetGrid_OutTimeRewarObject(), ui.GetHangRewarItemObject(), m_lstDropItem.size(),
        [this](HangRewarItemCtrl& row) { BindClick(&row, &WQ_OutLineRewardLogic::OnItem); },
        [this](HangRewarItemCtrl& row, std::size_t i) {
            row.InitData(m_lstDropItem[i].first, static_cast<std::int32_t>(m_lstDropItem[i].second));
        });
}

// The id is read from the clicked row itself, so no index into the list is needed.
void WQ_OutLineRewardLogic::OnItem(SceneObject* item) {
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->Get<HangRewarItemCtrl>()->ItemID);
}

void WQ_OutLineRewardLogic::AckOutTimeReward(const MsgHeader&,
                                             const Msg_S_C_TBowl_AckOutTimeReward& message) {
    if (WQ_OutLineRewardLogic* window = GetInstance())
        window->UpdateOutTimeReward(
            {message.n64OutTime, message.n64AddMoney, message.n64AddPotential, false, message.n64AddExp},
            message.sRewardItem);
}
