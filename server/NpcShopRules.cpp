/*
 * Sells goods for money in two ways: by the piece from a shop's list, or as whole lots from an
 * offer drawn for each player daily. Opening a shop keeps its id with the player, and BuyPieces
 * later reads that id, so what can be bought depends on the shop opened last. Buy finds the good,
 * compares the item and chooses the way; both ways check, hand over the goods and only then take
 * the money.
 */
#include <algorithm>

#include "Brisol/messages/ShopMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/NpcShopTables.h"
#include "platform/DrawByWeight.h"
#include "server/Game.h"
#include "server/Shops.h"

namespace {

constexpr int kProfiteer = 0, kMostPieces = 99;
using Answer = Msg_S_C_Ack_Tovu_BuyNpcShopItem;

// Refers to the player's record itself, so writing here changes what is stored. A place with 0 has
// been sold or was never filled.
auto& Offers(Player& player) {
    return player.record.otherdataclient_9.cShopNpcSellItem;
}

void Open(Player& player, int npcId) {
    const bool sells =
        npcId == kProfiteer || !player.game.Table<CNpcShopListTable>().GetNpcShopItems(npcId).empty();
    using Shown = Msg_S_C_Ack_Tovu_ShowNpcShopItem;
    // Kept even when the shop sells nothing; BuyPieces then finds an empty list and refuses.
    player.Kept<std::int32_t>("npc shop") = npcId;
    player.Send(Shown{static_cast<std::uint16_t>(npcId), sells ? Shown::e_Buy_Succeed : Shown::e_Buy_Faid});
}
void Show(Player& player, const Msg_C_S_Req_Tovu_ShowNpcShopItem& request) {
    Open(player, request.ustNpcID);
}

/// A profiteer's lot goes as a whole and once, from its place in the offer.
Answer::emResult BuyLot(Player& player, const Msg_C_S_Req_Tovu_BuyNpcShopItem& request,
                        const CNpcShopItemPair& good) {
    auto& offers = Offers(player);
    // The index comes from the client, so the size is tested before the place is read. Comparing
    // ids refuses a place that was sold, or that holds another lot since the day changed.
    if (request.ustIndex >= offers.size() || offers[request.ustIndex] != good.m_nID)
        return Answer::e_Buy_IncorrectIndex;
    if (player.Count(kMoneyItem) < good.m_nSilverPrice) return Answer::e_Buy_NotMoney;
    // Giving can fail on a full bag, so it comes before payment. A number of 0 in the table still
    // gives one piece.
    if (!player.Give(good.m_nItemId, std::max(good.m_nNumber, 1))) return Answer::e_Buy_BagFull;
    player.Take(kMoneyItem, good.m_nSilverPrice);
    offers[request.ustIndex] = 0;
    player.Send(Msg_S_C_Tell_Tovu_Profiteer_ShopIds{offers});
    return Answer::e_Buy_Succeed;
}

Answer::emResult BuyPieces(Player& player, const Msg_C_S_Req_Tovu_BuyNpcShopItem& request,
                           const CNpcShopItemPair& good) {
    const auto goods =
        player.game.Table<CNpcShopListTable>().GetNpcShopItems(player.Kept<std::int32_t>("npc shop"));
    const auto listed = std::find_if(goods.begin(), goods.end(), [&good](const CNpcShopListPair* row) {
        return row->m_nNpcShopID == good.m_nID;
    });
    // It isn't enough that the good exists: the shop opened last must list it.
    if (listed == goods.end()) return Answer::e_Buy_NoSuchItem;
    if (request.ustCount < 1 || request.ustCount > kMostPieces) return Answer::e_Buy_IncorrectNum;
    const int task = (*listed)->m_nTaskID, limit = (*listed)->m_nTaskCount;
    // A limit of 0 means none. An order that goes over is refused whole: with a limit of 5 and 3
    // bought, asking for 3 more fails though 2 would pass.
    if (limit > 0 && player.TaskCount(task) + request.ustCount > limit) return Answer::e_Buy_NotEnough;
    // Widened before multiplying: 99 pieces at 30,000,000 make 2,970,000,000, too much for 32
    // bits.
    const std::int64_t price = std::int64_t{good.m_nSilverPrice} * request.ustCount;
    if (player.Count(kMoneyItem) < price) return Answer::e_Buy_NotMoney;
    if (!player.Give(good.m_nItemId, request.ustCount)) return Answer::e_Buy_BagFull;
    player.Take(kMoneyItem, price);
    if (task > 0) player.SetTaskCount(task, player.TaskCount(task) + request.ustCount);
    return Answer::e_Buy_Succeed;
}

void Buy(Player& player, const Msg_C_S_Req_Tovu_BuyNpcShopItem& request) {
    // The result starts as a configuration error, which stands if no row has the requested id.
    Answer answer{request.ustIndex, request.ustID, request.ustItemID, request.ustCount,
                  Answer::e_Buy_IncorrectCfg};
    if (const CNpcShopItemPair* good = player.game.Table<CNpcShopItemTable>().Find(request.ustID))
        answer.ustResult = good->m_nItemId != request.ustItemID ? Answer::e_Buy_IncorrectItemId
                           : good->IsProfiteerShop()            ? BuyLot(player, request, *good)
                                                                : BuyPieces(player, request, *good);
    player.Send(answer);
}

/// Each day the profiteer has other lots, drawn by their weights.
void ChangeOffers(Player& player) {
    constexpr int kNextOffers = 18;  // a time
    auto& day = player.Kept<std::int64_t>("profiteer day");
    // Stores today and compares the day stored before, so calls later on the same day end here.
    if (std::exchange(day, player.game.Today()) == player.game.Today()) return;
    std::vector<const CNpcShopItemPair*> goods = player.game.Table<CNpcShopItemTable>().FindAll(
        [](const CNpcShopItemPair& good) { return good.IsProfiteerShop(); });
    // Emptied first, so that places stay 0 if the goods run out before the places do.
    Offers(player) = {};
    for (std::uint16_t& offer : Offers(player)) {
        const auto good = DrawByWeight(player.game.random, goods, &CNpcShopItemPair::m_nWeight);
        if (good == goods.end()) break;
        offer = static_cast<std::uint16_t>((*good)->m_nID);
        // Removed from the candidates, so no lot is offered twice on a day.
        goods.erase(good);
    }
    player.Send(Msg_S_C_Tell_Tovu_Profiteer_ShopIds{Offers(player)});
    SetTime(player, kNextOffers, ConvertDataTimeHelper::Midnight(player.game.Today() + 1));
}

const Rules kNpcShop("NpcShop", [](Game& game) {
    game.OnTalk("Shop", Open);
    game.OnTalk("Profiteer", [](Player& player, int) { Open(player, kProfiteer); });
    game.OnRequest(Show);
    game.OnRequest(Buy);
    game.OnEnter(ChangeOffers);
    // Entering catches a day that changed while the player was away; this catches midnight passing
    // during play.
    game.OnSecond(ChangeOffers);
});

}  // namespace
