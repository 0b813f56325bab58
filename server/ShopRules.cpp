/*
 * Sells goods for silver, pays out what monthly cards and rebates bring, and gives other rules the
 * times and bonuses of the cards. Purchases check the request and the silver, hand over the goods
 * and take the silver last. Card gifts are guarded by saved times, card rewards and rebates by
 * player variables that record what has been taken. The card rewards start anew each day, which is
 * noticed on entering and every second after.
 */
#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/CRebates_wqTable.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/ShopTables.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "server/Shops.h"

// The checked access throws for a number outside the saved times instead of reading past them.
std::int64_t TimeOf(const Player& player, int number) {
    return player.record.otherdataclient_6.sLast_SaveTime.nLastTime.at(static_cast<std::size_t>(number));
}
// The client is told with every change, so its copy of the times keeps up; write them through
// here.
void SetTime(Player& player, int number, std::int64_t time) {
    player.record.otherdataclient_6.sLast_SaveTime.nLastTime.at(static_cast<std::size_t>(number)) = time;
    player.Send(Msg_S_C_Ack_UpdateLastSaveTime{static_cast<std::uint16_t>(number), time});
}

bool HasCard(const Player& player, int card) {
    // The card still counts in the very second in which it ends.
    return TimeOf(player, kCardEnd[card]) >= player.game.Now();
}
// The column picks which bonus is added up. A card counts while its variable is above 0, not by
// its end time as in HasCard, and the bonuses of several cards add up.
int SumOfCards(Player& player, std::int32_t CDiamondPair::*column) {
    int sum = 0;
    for (const CDiamondPair& card : player.game.Table<CDiamondTable>().Rows())
        if (card.IsMonthlyCard() && player.Variable(card.m_nBuyTaskID) > 0) sum += card.*column;
    return sum;
}
std::int64_t WithCards(Player& player, std::int64_t gain) {
    // Whole numbers, with the fraction cut off: a gain of 50 with cards of 10 and 15 percent adds
    // 12 and makes 62.
    return gain + gain * SumOfCards(player, &CDiamondPair::m_nAddExp) / 100;
}
std::int64_t StartWithTokens(Player& player, std::int64_t seconds) {
    // Moves the start into the past instead of shortening the wait: for 600 seconds and 20 percent
    // it lies 120 seconds back, so 480 remain.
    return player.game.Now() - seconds * SumOfCards(player, &CDiamondPair::m_nDecTime) / 100;
}

namespace {

constexpr int kMostGroups = 99;
// The index is the card's number, 1 or 2; the entry at 0 only fills the gap.
constexpr int kCardGift[] = {0, 1, 3};  // times

using Bought = Msg_S_C_Ack_Tovu_Shops_Buy;

Bought::emResult BuyGood(Player& player, const CShops_wqPair& good, int groups) {
    // Widened before multiplying, so a high price can't overflow an int.
    const std::int64_t price = std::int64_t{good.m_nGroupPrice} * groups;
    if (groups < 1 || groups > kMostGroups) return Bought::e_Buy_Faid;
    if (player.Count(kSilverItem) < price) return Bought::e_Buy_NotSilver;
    if (good.m_nGoodsShelf == static_cast<int>(emTOVU_Shops_GoodsShelf::eShopsGoodsShelf_Hero)) {
        // A hero can be owned only once, so more than one group makes no sense here.
        if (groups != 1) return Bought::e_Buy_Faid;
        if (!AddHero(player, good.m_nGoodsID, LevelOfRecruits(player))) return Bought::e_Buy_HeroRepeat;
    } else if (!player.Give(good.m_nGoodsID, std::int64_t{std::max(good.m_nGroupCount, 1)} * groups)) {
        // A group count below 1 is treated as 1; three groups of 5 give 15 pieces.
        return Bought::e_Buy_Faid;
    }
    player.Take(kSilverItem, price);
    return Bought::e_Buy_Succeed;
}

void Buy(Player& player, const Msg_C_S_Req_Tovu_Shops_Buy& request) {
    const CShops_wqPair* good = player.game.Table<CShops_wqTable>().Find(request.ustIdx);
    player.Send(Bought{request.ustIdx, request.ustBuyGroup,
                       good ? BuyGood(player, *good, request.ustBuyGroup) : Bought::e_Buy_Faid});
}

/// What can be bought wherever it is missing.
void BuyMissing(Player& player, const Msg_C_S_Req_Tovu_JumpToShop_Buy& request) {
    using Answer = Msg_S_C_Ack_Tovu_JumpToShop_Buy;
    const CJumpToShop_wqPair* offer = player.game.Table<CJumpToShop_wqTable>().Find(request.ustIdx);
    const int count = request.ustBuyCount;
    // An unknown offer gets price 0 just to have a value; the chain below turns it down before
    // looking at the price.
    const std::int64_t price = offer ? std::int64_t{offer->m_nSilverPrice} * count : 0;
    Answer::emResult result = Answer::e_Buy_Succeed;
    if (!offer)
        result = Answer::e_Buy_CfgNotFound;
    else if (count < 1 || count > offer->m_nOnceMax)
        result = Answer::e_Buy_BuyCountErr;
    else if (player.Count(kSilverItem) < price)
        result = Answer::e_Buy_SilverNotEnough;
    else if (!player.Give(offer->m_nItemID, count))
        result = Answer::e_Buy_ItemBagFull;
    else
        player.Take(kSilverItem, price);
    player.Send(Answer{request.ustIdx, request.ustBuyCount, result});
}

/// A card brings silver each day.
void TakeDaily(Player& player, const Msg_C_S_Req_Tovu_Shops_MonthlyCard_Day_Receive& request) {
    const int card = request.byMCard;
    if (card < 1 || card > 2) return;
    const std::int64_t last = TimeOf(player, kCardGift[card]);
    // No card, or a gift already taken today: the old time is sent back unchanged, so nothing is
    // won or lost by asking again.
    if (!HasCard(player, card) || ConvertDataTimeHelper::DayOf(last) == player.game.Today())
        return SetTime(player, kCardGift[card], last);  // the client waits for it
    player.Give(kSilverItem, player.game.Table<CDiamondTable>().Find(card)->m_nOnceDayGetDiamond);
    // Marks today as used; the next request on the same day ends in the branch above.
    SetTime(player, kCardGift[card], player.game.Now());
}

void TakeCardReward(Player& player, const Msg_C_S_Req_YueKa_Reward&) {
    using Answer = Msg_S_C_Ack_YueKa_Reward;
    const SystemCommon& settings = *SystemCommon::Instance();
    // Counts the rewards taken today, from 0 to 2, and not the cards they came from.
    const int taken = player.Variable(settings.nYueKaRewardTask);
    const int cards = HasCard(player, 1) + HasCard(player, 2);
    if (taken >= 2) return player.Send(Answer{Answer::emRE_Claimed});
    if (taken >= cards) return player.Send(Answer{Answer::emRE_NotVip});
    // Who has both cards at once gets both rewards at once.
    ItemCounts rewards;
    // Goes on from what was taken: with one reward taken and a second card bought later the same
    // day, only the second reward is given. With none taken and two cards, equal items of both are
    // added up.
    for (int reward = taken; reward < cards; ++reward)
        for (const auto& [item, count] :
             reward == 0 ? settings.mapYueKaReward_Single : settings.mapYueKaReward_Double)
            rewards[static_cast<std::uint16_t>(item)] += count;
    GiveOrPost(player, rewards);
    player.SetVariable(settings.nYueKaRewardTask, cards);
    player.Send(Answer{Answer::emRE_Success});
}

/// What cards are rewarded with comes each day.
void BeginDay(Player& player) {
    auto& day = player.Kept<std::int64_t>("card reward day");
    // The exchange stores today and yields the day before it, so only the first call of a day gets
    // past this line.
    if (std::exchange(day, player.game.Today()) == player.game.Today()) return;
    // This is the number of the variable, not its value.
    const int taken = SystemCommon::Instance()->nYueKaRewardTask;
    if (player.Variable(taken) != 0) player.SetVariable(taken, 0);
}

void TakeRebate(Player& player, const Msg_C_S_Req_Tovu_Rebates& request) {
    using Answer = MSG_S_C_ACK_TOVU_Rebates;
    const auto answer = [&player, &request](Answer::emResult result) {
        player.Send(Answer{result, request.ustIndex});
    };
    const CRebates_wqPair* rebate = player.game.Table<CRebates_wqTable>().Find(request.ustIndex);
    if (!rebate) return answer(Answer::emRE_Fail);
    // The sum paid is only compared, never used up, so one payment can open several rebates.
    if (PaidBy(player) < rebate->m_nRmb) return answer(Answer::emRE_NoRmb);
    if (player.Variable(rebate->m_nTaskID) != 0) return answer(Answer::emRE_AlreadyReceive);
    if (!player.GiveGift(rebate->m_lstReward)) return answer(Answer::emRE_Fail);
    // Set only once the gift has been given; after a failure the rebate can still be claimed.
    player.SetVariable(rebate->m_nTaskID, 1);
    answer(Answer::emRE_Success);
}

const Rules kShop("Shop", [](Game& game) {
    game.OnRequest(Buy);
    game.OnRequest(BuyMissing);
    game.OnRequest(TakeDaily);
    game.OnRequest(TakeCardReward);
    game.OnRequest(TakeRebate);
    game.OnEnter(BeginDay);
    // Entering covers days spent away; the check each second catches midnight for those who stay
    // online.
    game.OnSecond(BeginDay);
});

}  // namespace
