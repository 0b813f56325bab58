/*
 * Fills the page of rewards given back for money paid, and handles taking them. The server sends
 * the player's total through AckPlay, which stores it in the window; CanTake compares it with a
 * rebate's threshold and decides the alert, the button and whether a click is sent on. Whether a
 * reward was taken isn't kept here but read from the player's variable named by the rebate.
 * AckRebates turns the server's answer into a UI update or a tip.
 */
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CRebates_wqTable.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {
bool IsTaken(const CRebates_wqPair& rebate) {
    // Any value but 0 counts as taken. The player must exist.
    return GameMain::m_GameMainPlayer->GetCharVar(rebate.m_nTaskID) != 0;
}
std::pair<std::uint16_t, std::int64_t> RewardOf(const CRebates_wqPair& rebate, std::size_t place) {
    const auto& rewards = rebate.m_lstReward;
    // A place past the end gives item 0 and count 0: with a single reward, place 1 yields {0, 0}.
    // This lets a row fill both cells without knowing the length of the list.
    return place < rewards.size() ? *std::next(rewards.begin(), static_cast<std::ptrdiff_t>(place))
                                  : std::pair<std::uint16_t, std::int64_t>();
}
}  // namespace

bool WQ_ShopsLogic::CanTake(const CRebates_wqPair& rebate) const {
    // Reaching the threshold exactly is enough. The player is looked at only after that, as &&
    // stops early.
    return m_nCurTotalPlay >= rebate.m_nRmb && !IsTaken(rebate);
}

bool WQ_ShopsLogic::RebatesTishi() const {
    const CRebates_wqTable* table = CRebates_wqTable::Instance();
    // The player is tested first because CanTake may read the player's variables.
    return GameMain::m_GameMainPlayer &&
           std::any_of(table->Rows().begin(), table->Rows().end(),
                       [this](const CRebates_wqPair& rebate) { return CanTake(rebate); });
}

void WQ_ShopsLogic::RefreshRebates() {
    const CRebates_wqTable* table = CRebates_wqTable::Instance();
    FillList<Entry_RebatesItemCtrl>(
        GetUI()->GetGrid_RebatesItemObject(), GetUI()->GetEntry_RebatesItemObject(), table->Rows().size(),
        [this](Entry_RebatesItemCtrl& row) {
            BindClick(row.GetItem1Object(), &WQ_ShopsLogic::OnRebateItem);
            BindClick(row.GetItem2Object(), &WQ_ShopsLogic::OnRebateItem);
            BindClick(row.GetButton_BuyObject(), &WQ_ShopsLogic::OnRebateTake);
        },
        [this, table](Entry_RebatesItemCtrl& row, std::size_t i) { FillRebate(row, table->Rows()[i]); });
}

void WQ_ShopsLogic::FillRebate(Entry_RebatesItemCtrl& row, const CRebates_wqPair& rebate) {
    row.RebatesCsvID = rebate.m_nID;
    Button* const cells[] = {row.GetItem1Object(), row.GetItem2Object()};
    for (std::size_t i = 0; i < std::size(cells); ++i) {
        const auto [item, count] = RewardOf(rebate, i);
        ShowReward(cells[i], item, count);
    }
    // With a threshold of 100 and 30 paid, 70 is missing and the row shows "30/100" with the bar
    // at 0.3. With 120 paid the difference of -20 becomes 0, so the threshold counts as reached.
    const std::int32_t missing = std::max(rebate.m_nRmb - m_nCurTotalPlay, 0);
    // The row has three states: short of the threshold shows text and bar, reached shows the
    // button, reached and taken shows the mark. Button and mark never appear together.
    ShowWidget(row.GetButton_BuyObject(), CanTake(rebate));
    ShowWidget(row.GetSprite_HasGetObject(), missing == 0 && IsTaken(rebate));
    ShowWidget(row.GetLabel_ItemDescriptsObject(), missing > 0);
    ShowWidget(row.GetSlider_RebatesObject(), missing > 0);
    ShowWidget(row.GetLabel_RebatesVarObject(), missing > 0);
    // The rest is hidden now and needs no text. Past this line the threshold is above the total
    // paid, so with a total of 0 or more the division below can't be by zero.
    if (missing == 0) return;
    SetText(row.GetLabel_ItemDescriptsObject(), UICommon::GetString(eEnumType_WQ_RebatesItem_Tips, missing));
    SetText(row.GetLabel_RebatesVarObject(), FormatText("{0}/{1}", m_nCurTotalPlay, rebate.m_nRmb));
    if (Slider* bar = row.GetSlider_RebatesObject())
        bar->SetValue(static_cast<float>(m_nCurTotalPlay) / static_cast<float>(rebate.m_nRmb));
}

void WQ_ShopsLogic::OnRebateItem(SceneObject* cell) {
    const auto* row = cell->GetAbove<Entry_RebatesItemCtrl>();
    const CRebates_wqPair* rebate = CRebates_wqTable::Instance()->GetRebates_wqPair(row->RebatesCsvID);
    // Both cells share this handler; one that isn't Item1 is taken for the second reward.
    const bool first = row->GetItem1Object() && row->GetItem1Object()->Owner() == cell;
    if (rebate) WQ_GeneralItemTipsBoxLogic::ShowItemInfo(RewardOf(*rebate, first ? 0 : 1).first);
}

void WQ_ShopsLogic::OnRebateTake(SceneObject* button) {
    const std::int32_t id = button->GetAbove<Entry_RebatesItemCtrl>()->RebatesCsvID;
    const CRebates_wqPair* rebate = CRebates_wqTable::Instance()->GetRebates_wqPair(id);
    // The order matters: the row and the player must exist before CanTake uses them, and the bag
    // is asked last, once the reward is really due.
    if (rebate && GameMain::m_GameMainPlayer && CanTake(*rebate) && BagHasRoom(rebate->m_lstReward))
        AskServer(button->Get<Button>(), Msg_C_S_Req_Tovu_Rebates{static_cast<std::uint16_t>(id)});
}

void WQ_ShopsLogic::AckRebates(const MsgHeader&, const MSG_S_C_ACK_TOVU_Rebates& message) {
    using Ack = MSG_S_C_ACK_TOVU_Rebates;
    if (message.ustResult == Ack::emRE_Success) return UIUpdate::NeedUpdateUI();
    // Results without a case of their own fall to Err1.
    MessageTipsLogic::Tip(message.ustResult == Ack::emRE_NoRmb            ? eEnumType_WQ_RebatesItem_Err2
                          : message.ustResult == Ack::emRE_AlreadyReceive ? eEnumType_WQ_RebatesItem_Err3
                                                                          : eEnumType_WQ_RebatesItem_Err1);
}

void WQ_ShopsLogic::AckPlay(const MsgHeader&, const MSG_S_C_ACK_TOVU_Play& message) {
    // The totals live in the window object, so they can be stored only if it exists; the UI update
    // is asked for either way.
    if (WQ_ShopsLogic* window = GetInstance()) {
        window->m_nCurTotalPlay = message.nTotalPlay;
        window->m_nPlayCount = message.nPlayCount;
    }
    UIUpdate::NeedUpdateUI();
}
