/*
 * Runs two shops that sell a changing choice of goods for points. WuShi and ShengWang supply the
 * table, messages, settings and log of one shop each, and the templates below are written once for
 * both. Talking opens a shop through Open, which draws new goods if they are due; the client's
 * requests then go to Reset and Buy. Goods, purchase counts and the time of the last change lie in
 * the player's own record, so players have separate shelves.
 */
#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/ShopTables.h"
#include "platform/DrawByWeight.h"
#include "server/Game.h"
#include "server/Pets.h"

namespace {

// The names through which the templates reach a shop. ShengWang has the same set, so a name newly
// used by a template must be added to both.
struct WuShi {
    using Table = CWuShiShop_wqTable;
    using ReqReset = Msg_C_S_Req_Tovu_WuShiShop_Reset;
    using ReqBuy = Msg_C_S_Req_Tovu_WuShiShop_Buy;
    using AckReset = Msg_S_C_Ack_Tovu_WuShiShop_Reset;
    using AckBuy = Msg_S_C_Ack_Tovu_WuShiShop_Buy;
    using AckLog = Msg_S_C_Ack_Tovu_WuShiShop_Log;
    static constexpr int kPoints = kWuShiPointItem;
    static const ShopOfferCfg& Settings() { return SystemCommon::Instance()->m_WuShiShopOffer; }
    static auto& Log(Player& player) { return player.record.otherdataclient_9.m_sWuShiShopLog; }
    static auto& Places(Player& player) { return Log(player).stWuShiShopItems; }
    // Returns a reference, because Change writes the good's id through it; the overload for
    // requests only reads.
    static auto& GoodOf(WuShiShopItem& place) { return place.ustWuShiShopID; }
    static int GoodOf(const ReqBuy& request) { return request.ustWuShiShopId; }
};
struct ShengWang {
    using Table = CShengWangShop_wqTable;
    using ReqReset = Msg_C_S_Req_Tovu_ShengWangShop_Reset;
    using ReqBuy = Msg_C_S_Req_Tovu_ShengWangShopBy;
    using AckReset = Msg_S_C_Ack_Tovu_ShengWangShop_Reset;
    using AckBuy = Msg_S_C_Ack_Tovu_ShengWangShop_By;
    using AckLog = Msg_S_C_Ack_Tovu_ShengWangShop_Log;
    static constexpr int kPoints = kShengWangPointItem;
    static const ShopOfferCfg& Settings() { return SystemCommon::Instance()->m_ShengWangShopOffer; }
    static auto& Log(Player& player) { return player.record.otherdataclient_9.m_sShengWangShopLog; }
    static auto& Places(Player& player) { return Log(player).stShengWangShopItems; }
    static auto& GoodOf(ShengWangShopItem& place) { return place.ustShengWangShopID; }
    static int GoodOf(const ReqBuy& request) { return request.ustShengWangShopId; }
};

/// Other goods are due some time after the last ones, or at a time of the week if that comes first.
template <typename Shop>
bool IsDue(Player& player) {
    constexpr int kWeek = 7, kFirstWeekday = 4;  // of 1970
    const ShopOfferCfg& settings = Shop::Settings();
    const std::int64_t last = Shop::Log(player).nLastResetTime, now = player.game.Now();
    // Numbers the weeks so that a new one begins on weekday m_nResetWeekly, with the daily reset
    // time subtracted first. If that weekday is 1, day 3 of 1970, a Sunday, gives (3 + 4 - 1) / 7
    // = 0, and day 4, the Monday, gives 1.
    const auto weeks = [&settings](std::int64_t time) {
        const std::int64_t day = ConvertDataTimeHelper::DayOf(time - settings.m_hrResetDaily);
        return (day + kFirstWeekday - settings.m_nResetWeekly) / kWeek;
    };
    return now >= last + settings.m_ResetCoolDown.Get(1) || weeks(now) != weeks(last);
}

/// Nobody has two pets of a kind.
bool IsSecondPet(Player& player, const CPointShopPair& good) {
    const ItemRow* item = player.game.Items().Find(good.m_nItemID);
    return item && item->kind == "pet" && HasPetOf(player, *item);
}
bool IsForSale(Player& player, const CPointShopPair& good) {
    // Both level limits are inclusive. They count when goods are drawn, so a good already on the
    // shelf can still be bought after the level has changed.
    return player.Level() >= good.m_nMinLevel && player.Level() <= good.m_nMaxLevel &&
           !IsSecondPet(player, good);
}

/// Each kind of shelf in turn gives one good, drawn by weight, until all places are taken.
template <typename Shop>
void Change(Player& player) {
    std::vector<const CPointShopPair*> goods = player.game.Table<typename Shop::Table>().FindAll(
        [&player](const CPointShopPair& good) { return IsForSale(player, good); });
    auto& places = Shop::Places(player);
    // Clears the goods together with their purchase counts, but not the rest of the log, where the
    // player's points are kept too.
    places = {};
    std::size_t next = 0;
    while (next < places.size() && !goods.empty())
        for (const auto& [kind, count] : Shop::Settings().m_mapTypeItemCount) {
            // The places may run out in the middle of a round; without this the next draw would
            // write past the end.
            if (next == places.size()) break;
            // Goods of other kinds weigh 0, so the draw stays within one kind. When that kind has
            // nothing left its turn is skipped.
            const auto good = DrawByWeight(player.game.random, goods, [kind = kind](const auto* one) {
                return one->m_nShelfKind == kind ? one->m_nWeight : 0;
            });
            if (good == goods.end()) continue;
            Shop::GoodOf(places[next++]) = static_cast<std::uint16_t>((*good)->m_nID);
            // Removes it from this local list only, so that one change can't offer the same good
            // twice.
            goods.erase(good);
        }
    Shop::Log(player).nLastResetTime = player.game.Now();
}

template <typename Shop>
void Reset(Player& player, const typename Shop::ReqReset&) {
    // Too early asks who hasn't heard of the last change.
    if (!IsDue<Shop>(player)) return player.Send(typename Shop::AckLog{Shop::Log(player)});
    Change<Shop>(player);
    // Both shops use this message's success value, so either AckReset must accept it.
    player.Send(typename Shop::AckReset{Msg_S_C_Ack_Tovu_ShengWangShop_Reset::e_Succeed, Shop::Log(player)});
}

// All checks come before the first change, so a refusal leaves points, bag and shelf alone.
template <typename Shop>
typename Shop::AckBuy::emResult BuyFrom(Player& player, const typename Shop::ReqBuy& request) {
    using Ack = typename Shop::AckBuy;
    constexpr int kMost = 99, kNotEnough = 6, kWrongNumber = 12;
    auto& places = Shop::Places(player);
    const CPointShopPair* good = player.game.Table<typename Shop::Table>().Find(Shop::GoodOf(request));
    if (!good) return Ack::e_CfgNotFound;
    if (request.ustIndex >= places.size()) return Ack::e_IndexIncorrect;
    auto& place = places[request.ustIndex];
    const int count = request.ustQuantity;
    // The place must still hold the good the client names, as the shelf may have changed since the
    // client last saw it.
    if (Shop::GoodOf(place) != good->m_nID || IsSecondPet(player, *good)) return Ack::e_ItemNoInSale;
    if (count < 1 || count > kMost) return static_cast<typename Ack::emResult>(kWrongNumber);
    // The limit covers all purchases since the last change of goods. With a limit of 10 and 8
    // bought, 2 more are granted, 3 are refused as too many, and at 10 the good is sold out.
    if (place.ustPurchaseCount >= good->m_nMaxItemNum) return Ack::e_ItemSellOut;
    if (place.ustPurchaseCount + count > good->m_nMaxItemNum) return Ack::e_ItemNotEnough;
    // Multiplied in 64 bits, so that a high price times 99 doesn't overflow.
    const std::int64_t price = std::int64_t{good->m_nPrice} * count;
    if (player.Count(Shop::kPoints) < price) return static_cast<typename Ack::emResult>(kNotEnough);
    // Giving comes first because it can still fail for lack of room, and then nothing has been
    // paid. The points were counted just above.
    if (!player.Give(good->m_nItemID, count)) return Ack::e_ItemBagFull;
    player.Take(Shop::kPoints, price);
    place.ustPurchaseCount = static_cast<std::uint16_t>(place.ustPurchaseCount + count);
    return Ack::e_Success;
}
template <typename Shop>
void Buy(Player& player, const typename Shop::ReqBuy& request) {
    // Must run before the answer is built, so that the log sent along shows the new purchase count
    // and the points left. A refusal is answered with the log as well.
    const auto result = BuyFrom<Shop>(player, request);
    player.Send(typename Shop::AckBuy{result, request.ustIndex,
                                      static_cast<std::uint16_t>(Shop::GoodOf(request)), request.ustQuantity,
                                      Shop::Log(player)});
}

template <typename Shop>
void Open(Player& player, Tovu_OpenClientUI window) {
    if (IsDue<Shop>(player)) Change<Shop>(player);
    // The log goes out ahead of the window, so the client has the current goods when it opens.
    player.Send(typename Shop::AckLog{Shop::Log(player)});
    player.Send(MsgOpenUI{window, 0});
}

template <typename Shop>
void AddShop(Game& game) {
    // Requests are registered apart from the talk entries and don't depend on an open window, so
    // Reset and BuyFrom check everything themselves.
    game.OnRequest(Reset<Shop>);
    game.OnRequest(Buy<Shop>);
}

const Rules kPointShops("PointShops", [](Game& game) {
    AddShop<WuShi>(game);
    AddShop<ShengWang>(game);
    game.OnTalk("MartialShop",
                [](Player& player, int) { Open<WuShi>(player, Tovu_OpenClientUI::emWQOpenUI_WuShiShop); });
    game.OnTalk("PrestigeShop", [](Player& player, int) {
        Open<ShengWang>(player, Tovu_OpenClientUI::emWQOpenUI_ShengWangShop);
    });
});

}  // namespace
