/*
 * Hands out gifts that depend on an earlier payment, each by its own request. The handlers read
 * marks that the payment rules leave on the player, give the goods, and then set a mark of their
 * own so that the same gift isn't given twice. Where the goods must fit into the bag, the mark is
 * set only after they did, so a player with a full bag can ask again.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "server/Shops.h"

// What players get who have paid: the steps of the growth fund, the first gift, and that of each token.

namespace {

// Book in the payment rules sets this variable and Deliver the time kFundBought, so the numbers
// must be the same in both places.
constexpr int kHasPaid = 1100;
constexpr int kFundBought = 4, kFirstGift = 5;  // times

void ClaimFund(Player& player, const Msg_C_S_Req_Tovu_ChengZhang_JiJin_Claim& request) {
    const auto* step = player.game.Table<CChengZhangJiJin_wqTable>().Find(request.ustCZID);
    // Each step has a variable of its own, which is 0 until the step is claimed.
    const bool good = step && TimeOf(player, kFundBought) > 0 && player.Level() >= step->m_nMainLevel &&
                      player.Variable(step->m_nCharVarID) == 0;
    if (good) {
        player.Give(kSilverItem, step->m_nGiveYuanBao);
        player.SetVariable(step->m_nCharVarID, 1);
    }
    // The last field tells of failure, hence the negation.
    player.Send(Msg_S_C_Ack_Tovu_ChengZhang_JiJin_Claim{request.ustCZID, !good});
}

void ClaimFirst(Player& player, const Msg_C_S_Req_Tovu_FirstCharge_ClaimGift&) {
    const Cfg_Data& settings = *Cfg_Data::Instance();
    const int sect = player.MainHero().ustCamp;
    ItemCounts items;
    // Adding up keeps both amounts when the settings name an item twice.
    for (const SReward& reward : settings.m_lstFirstCharge_Item)
        items[static_cast<std::uint16_t>(reward.nItemID)] += reward.nItemCnt;
    if (const std::uint16_t manual = settings.m_mapFirstCharge_Miji.Get(sect)) items[manual] += 1;
    // Who has the hero already gets keepsakes of the same worth.
    constexpr int kFirstKeepsake = 500, kWorthAHero = 25;
    const int hero = settings.m_mapFirstCharge_GiveHero.Get(sect);
    const bool known = std::any_of(player.heroes.begin(), player.heroes.end(),
                                   [hero](const TOVUHeroInfo& own) { return own.ustHeroCsvID == hero; });
    // The keepsake's item number follows from the hero's: hero 7 has item 507.
    const auto keepsake = static_cast<std::uint16_t>(kFirstKeepsake + hero);
    if (known) items[keepsake] += kWorthAHero;
    const bool due = player.Variable(kHasPaid) > 0 && TimeOf(player, kFirstGift) == 0;
    // GiveGift is reached only when the gift is due, so a refused claim gives nothing.
    if (!due || !player.GiveGift(items)) {
        player.Tell(due ? "背包放不下这些礼物。" : "还不能领取。");
        return SetTime(player, kFirstGift, TimeOf(player, kFirstGift));  // the client waits for it
    }
    // The rest of the gift is already handed over here, so a hero who can't join is made good with
    // keepsakes instead of a refusal.
    if (hero != 0 && !known && !AddHero(player, hero, LevelOfRecruits(player)))
        GiveOrPost(player, {{keepsake, kWorthAHero}});
    SetTime(player, kFirstGift, player.game.Now());
}

void ClaimToken(Player& player, const Msg_C_S_REQ_VIPReward& request) {
    using Answer = MSG_S_C_ACK_VIPRewardResult;
    const auto answer = [&player, &request](Answer::E_VIPRewardResultType result) {
        player.Send(Answer{result, request.stVipLevel});
    };
    const CDiamondPair* token = player.game.Table<CDiamondTable>().GetDiamondByVIPLevel(request.stVipLevel);
    // The payment rules set m_nBuyTaskID to 1 on purchase and back to 0 when a card runs out,
    // after which its gift is refused.
    if (!token || token->m_nTaskID == 0 || player.Variable(token->m_nBuyTaskID) == 0)
        return answer(Answer::e_NoVIP);
    if (player.Variable(token->m_nTaskID) > 0) return answer(Answer::e_HaveReward);
    const ItemCounts gift{{static_cast<std::uint16_t>(token->m_nGetItem), token->m_nGetItemNum}};
    if (!player.GiveGift(gift)) return answer(Answer::e_Max);
    player.SetVariable(token->m_nTaskID, 1);
    answer(Answer::e_Succeed);
}

const Rules kPaidGifts("PaidGifts", [](Game& game) {
    game.OnRequest(ClaimFund);
    game.OnRequest(ClaimFirst);
    game.OnRequest(ClaimToken);
});

}  // namespace
