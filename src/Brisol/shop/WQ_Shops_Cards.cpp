/*
 * Fills the page of the two monthly cards and handles its clicks: buying a card, taking a card's
 * gift of the day, and taking the extra reward for holding cards. One table, kCards, ties a card's
 * id to its widgets, so binding, refreshing and clicks all loop over it. What was taken is read
 * from the player's state; a click sends a request, and the answer to the extra reward asks for a
 * UI update, after which the page can be drawn anew.
 */
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;
using UI = WQ_ShopsUI;

namespace {

// Holds pointers to the getters of WQ_ShopsUI rather than widgets, so the table can be constexpr
// and is applied to the window with (GetUI()->*card.button)().
struct Card {
    std::int32_t id;  // the card, and its row among the products
    eString_client_EnumType need;
    Button* (UI::*button)() const;
    Label* (UI::*word)() const, *(UI::*timeLeft)() const, *(UI::*name)() const, *(UI::*desc)() const;
};
// CanAskReward names cards 1 and 2 itself and kAll in the click handler counts two rewards, so
// another row here wouldn't extend the extra reward.
constexpr Card kCards[] = {
    {1, eEnumType_WQ_MonthlyCard_1_ActivaNeed, &UI::GetButton_MonthlyCard_1Object,
     &UI::GetLabel_MonthlyCard_1Object, &UI::GetLabel_Content_Card_1TimeLeftObject,
     &UI::GetLabel_CardName1Object, &UI::GetLabel_CardDesc1Object},
    {2, eEnumType_WQ_MonthlyCard_2_ActivaNeed, &UI::GetButton_MonthlyCard_2Object,
     &UI::GetLabel_MonthlyCard_2Object, &UI::GetLabel_Content_Card2_TimeLeftObject,
     &UI::GetLabel_CardName2Object, &UI::GetLabel_CardDesc2Object},
};

// kOnButton tints text for what can still be bought or taken, kOnPaper for what can't be taken
// now.
constexpr Color kOnButton{1, 0.98f, 0.93f, 1}, kOnPaper{0.45f, 0.4f, 0.35f, 1};

const CDiamondPair* ProductOf(const Card& card) {
    return CDiamondTable::Instance()->GetDiamondPair(card.id);
}

// The reward for having cards: once with one of them, and once more with both.

std::int32_t RewardsTaken() {
    // A counter, not a flag: 0, 1 or 2 rewards taken. The player must exist, so callers that may
    // run without one test that first.
    return GameMain::m_GameMainPlayer->GetCharVar(SystemCommon::Instance()->nYueKaRewardTask);
}
/// Whether one may ask for it. Who has no card hears from the server that it takes one.
bool CanAskReward() {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    // With one reward taken and only card 1 active this is false; once card 2 is active too it
    // turns true, and after the second reward it is false again.
    return RewardsTaken() < 1 ||
           (RewardsTaken() == 1 && player.QZ_IsMonthlyCard(1) && player.QZ_IsMonthlyCard(2));
}

}  // namespace

void WQ_ShopsLogic::InitCards() {
    for (const Card& card : kCards) BindClick((GetUI()->*card.button)(), &WQ_ShopsLogic::OnCard);
    BindClick(GetUI()->GetButton_VipRewardObject(), &WQ_ShopsLogic::Button_VipRewardOnButtonClick);
}

bool WQ_ShopsLogic::MonthlyCardTishi() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // The test of the player has to come first, since CanAskReward dereferences it.
    return player &&
           (CanAskReward() || std::any_of(std::begin(kCards), std::end(kCards), [player](const Card& card) {
                return player->QZ_IsMonthlyCard(card.id) && !player->QZ_ReceivedGiveBySameDay(card.id);
            }));
}

void WQ_ShopsLogic::RefreshCards() {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    for (const Card& card : kCards) {
        const CDiamondPair* product = ProductOf(card);
        // A gift counts as taken only while the card is active, so a lapsed card shows its price
        // again even if today's gift was received.
        const bool active = player.QZ_IsMonthlyCard(card.id),
                   taken = active && player.QZ_ReceivedGiveBySameDay(card.id);
        SetText((GetUI()->*card.name)(), product ? product->m_strNameES : "");
        SetText((GetUI()->*card.desc)(), product ? product->m_strDesc : "");
        const std::string price = product ? product->m_strRMB : "";
        // Three captions: the price without the card, "get reward" while today's gift waits,
        // "already got" afterwards.
        SetText((GetUI()->*card.word)(),
                active ? UICommon::GetString(taken ? eEnumType_AlreadyGet : eEnumType_GetReward) : price);
        SetText((GetUI()->*card.timeLeft)(),
                active ? UICommon::GetString(eEnumType_WQ_MonthlyCard_LastDays,
                                             player.QZ_GetMonthlyCardRemainingDays(card.id))
                       : UICommon::GetString(card.need));
        if (const Button* button = (GetUI()->*card.button)())
            ShowWidget(button->Owner()->Child("Sprite_BtnBg"), !taken);
        if (Label* word = (GetUI()->*card.word)()) word->SetTint(taken ? kOnPaper : kOnButton);
    }
    const bool due = CanAskReward();
    if (Sprite* box = GetUI()->GetSprite_VipRewardbgObject())
        box->SetSpriteName(due ? "VIP_Box1" : "VIP_Box2");
    // The label goes after the first reward, even when the second is due; the box sprite and the
    // tints keep showing whether something can be asked for.
    ShowWidget(GetUI()->GetLabel_VipRewardObject(), RewardsTaken() == 0);
    if (Label* none = GetUI()->GetLabel_VipRewardObject()) none->SetTint(due ? kOnButton : kOnPaper);
    const Button* reward = GetUI()->GetButton_VipRewardObject();
    if (const SceneObject* title = reward ? reward->Owner()->Child("Label_Title") : nullptr)
        title->Get<Label>()->SetTint(due ? kOnButton : kOnPaper);
}

void WQ_ShopsLogic::OnCard(SceneObject* object) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    for (const Card& card : kCards) {
        Button* button = (GetUI()->*card.button)();
        // Both card buttons share this handler, so the card is found by comparing the button's
        // owner with the clicked object.
        if (!player || !button || button->Owner() != object) continue;
        if (!player->QZ_IsMonthlyCard(card.id)) {
            const CDiamondPair* product = ProductOf(card);
            return Purchase::Instance()->BuyVIPItem(product ? product->m_strSendString : "", button);
        }
        if (player->QZ_ReceivedGiveBySameDay(card.id)) return MessageTipsLogic::Tip(eEnumType_AlreadyReward);
        AskServer(button, Msg_C_S_Req_Tovu_Shops_MonthlyCard_Day_Receive{static_cast<std::uint8_t>(card.id)});
    }
}

void WQ_ShopsLogic::Button_VipRewardOnButtonClick(SceneObject*) {
    if (!GameMain::m_GameMainPlayer) return;
    constexpr std::int32_t kAll = 2;
    // Tested before CanAskReward, which is false here too and would wrongly tell a player with
    // both rewards that a card is needed.
    if (RewardsTaken() >= kAll) return MessageTipsLogic::Tip(eEnumType_YueKaRewar_Claimed);
    // Reached with one reward taken and not both cards active. With none taken the request goes
    // out even without a card, and the server's emRE_NotVip brings the same tip.
    if (!CanAskReward()) return MessageTipsLogic::Tip(eEnumType_YueKaRewar_NoVip);
    AskServer(GetUI()->GetButton_VipRewardObject(), Msg_C_S_Req_YueKa_Reward{});
}

void WQ_ShopsLogic::Ack_YueKaReward(const MsgHeader&, const Msg_S_C_Ack_YueKa_Reward& message) {
    if (message.byResult == Msg_S_C_Ack_YueKa_Reward::emRE_NotVip)
        MessageTipsLogic::Tip(eEnumType_YueKaRewar_NoVip);
    if (message.byResult == Msg_S_C_Ack_YueKa_Reward::emRE_Claimed)
        MessageTipsLogic::Tip(eEnumType_YueKaRewar_Claimed);
    // Runs after a refusal as well as after a success.
    UIUpdate::NeedUpdateUI();
}
