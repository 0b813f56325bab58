/*
 * Keeps a shop of random goods for each player and sells from it. A paid change empties the
 * player's places and draws goods for each shelf that suit the player's level; a purchase hands
 * over the very item made at that draw. Both work on the same log in the player's record and
 * answer with it, so the log has to be up to date before the answer is built.
 */
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/tables/ShopTables.h"
#include "server/Equipment.h"
#include "server/Offers.h"

namespace {

RandomShop_Log& LogOf(Player& player) {
    return player.record.otherdataclient_9.m_sRandomShopLog;
}

SCharItem MakeGoods(Player& player, const CRandomShop_wqPair& goods) {
    const ItemRow* row = player.game.Items().Find(goods.m_nItemID);
    SCharItem item;
    // Armour is rolled once, when the shop is stocked, and its configured count plays no part; a
    // roll of 6 is cut to 5. An item without a row is made the plain way.
    if (row && row->kind == "armour")
        item = MakeEquipment(player.game, goods.m_nItemID, std::min(player.game.random.Int(0, 6), 5));
    else
        item.itembaseinfo = {.ustItemID = static_cast<std::uint16_t>(goods.m_nItemID),
                             .ustItemCount = static_cast<std::uint16_t>(goods.m_nItemNum)};
    item.itembaseinfo.nOnlyInt = player.game.NewId();
    return item;
}

void Fill(Player& player) {
    RandomShop_Log& log = LogOf(player);
    log.stRandomShopItem = {};
    // One counter runs over all shelves: if two shelves yield 4 and 3 goods, they take places 0 to
    // 6. Goods beyond the last place are dropped, and places left over stay empty with id 0.
    std::size_t place = 0;
    const int level = player.Level();
    for (const auto& [shelf, count] : Cfg_Data::Instance()->m_RandomShopOffer.m_mapTypeItemCount)
        for (const CRandomShop_wqPair* goods : DrawRows(
                 player.game, player.game.Table<CRandomShop_wqTable>().Rows(),
                 static_cast<std::size_t>(count), [level, shelf = shelf](const CRandomShop_wqPair& row) {
                     return row.m_nShelfKind == shelf && level >= row.m_nMinLevel && level <= row.m_nMaxLevel;
                 }))
            if (place < log.stRandomShopItem.size())
                log.stRandomShopItem[place++] = {static_cast<std::uint16_t>(goods->m_nID),
                                                 MakeGoods(player, *goods)};
}

void Reset(Player& player, const Msg_C_S_Req_Tovu_RandomShop_Reset& request) {
    using Answer = Msg_S_C_Ack_Tovu_RandomShop_Reset;
    const Change change =
        PayChange(player, LogOf(player), Cfg_Data::Instance()->m_RandomShopOffer, request.bTimeEnd);
    if (change == Change::Done) Fill(player);
    player.Send(
        Answer{change == Change::TooPoor ? Answer::e_SilverNotEnough : Answer::e_Succeed, LogOf(player)});
}

Msg_S_C_Ack_Tovu_RandomShop_Buy::emResult BuyGoods(Player& player, int index, int id) {
    using Answer = Msg_S_C_Ack_Tovu_RandomShop_Buy;
    const CRandomShop_wqPair* goods = player.game.Table<CRandomShop_wqTable>().Find(id);
    if (!goods) return Answer::e_CfgNotFound;
    auto& places = LogOf(player).stRandomShopItem;
    if (index >= std::ssize(places)) return Answer::e_IndexIncorrect;
    RandomShopItem& place = places[static_cast<std::size_t>(index)];
    // A sold place is emptied below, so a second request for the same goods there ends here.
    if (place.ustRandomShopID != id) return Answer::e_ItemNoInSale;
    // A silver price wins over a money price: goods at 30 silver and 500 money cost 30 of coin 2.
    const bool silver = goods->m_nSilverPrice > 0;
    const int coin = silver ? 2 : 1, price = silver ? goods->m_nSilverPrice : goods->m_nMoneyPrice;
    if (player.Count(coin) < price) return silver ? Answer::e_SilverNotEnough : Answer::e_MoneyNotEnough;
    // Giving comes before taking, so a full bag costs nothing and leaves the goods on sale.
    if (!player.Give(place.stItem)) return Answer::e_ItemBagFull;
    player.Take(coin, price);
    place = {};
    return Answer::e_Success;
}
void Buy(Player& player, const Msg_C_S_Req_Tovu_RandomShop_Buy& request) {
    const auto result = BuyGoods(player, request.ustIndex, request.ustRandomShopId);
    player.Send(
        Msg_S_C_Ack_Tovu_RandomShop_Buy{result, request.ustIndex, request.ustRandomShopId, LogOf(player)});
}

const Rules kRandomShop("RandomShop", [](Game& game) {
    game.OnRequest(Reset);
    game.OnRequest(Buy);
});

}  // namespace
