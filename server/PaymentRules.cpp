/*
 * Sells products for real money. Order and CheckReceipt both find the product by its name in the
 * diamond table and pass it to Book, which has Deliver hand over the goods, adds to the total and
 * tells the client. The account that they share holds the last order, the total and the receipts
 * already used. On entering, players get their total and the sale of tokens, and a check each
 * second ends cards that have run out.
 */
#include <algorithm>

#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "platform/Format.h"
#include "platform/Text.h"
#include "server/Game.h"
#include "server/Shops.h"

namespace {

constexpr int kFund = 9, kHasPaid = 1100;
constexpr int kFundBought = 4;  // a time
// Times are in seconds, so a day is 86400.
constexpr std::int64_t kDay = 86400, kCardDays = 30;

/// A card's first day is the one on which it is bought.
std::int64_t StartOfDay(std::int64_t now) {
    return ConvertDataTimeHelper::Midnight(ConvertDataTimeHelper::DayOf(now));
}

struct Account {
    std::int64_t lastOrder = 0;
    std::int32_t paid = 0;  // yuan
    // By order number; true once the receipt has been booked.
    KeptMap<std::int64_t, bool> receipts{};
};
Account& AccountOf(Player& player) {
    return player.Kept<Account>("payments");
}

// The two levels also serve as places in kCardEnd.
bool IsCard(const CDiamondPair& product) {
    return product.m_nVipLevel == 1 || product.m_nVipLevel == 2;
}
// The pack that the player has chosen, if this product is what pays for it; null for another
// choice.
const CDiscount_wqPair* PackOf(Player& player, const CDiamondPair& product) {
    const CDiscount_wqPair* pack = player.game.Table<CDiscount_wqTable>().Find(ChosenPack(player));
    return pack && pack->m_nDiamondID == product.m_nID ? pack : nullptr;
}
// Asks about the packs of the whole table, whatever the player chose. MayBuy needs this to tell an
// ordinary product from a pack's product without the right choice, as PackOf gives null for both.
bool IsForPack(Player& player, const CDiamondPair& product) {
    return !player.game.Table<CDiscount_wqTable>()
                .FindAll([&product](const auto& pack) { return pack.m_nDiamondID == product.m_nID; })
                .empty();
}

/// What can be had once is not sold twice.
bool MayBuy(Player& player, const CDiamondPair& product) {
    if (IsForPack(player, product)) {
        const CDiscount_wqPair* pack = PackOf(player, product);
        return pack && CanHavePack(player, *pack);
    }
    // Cards can be bought again at any time, which prolongs them, and a count of 0 sets no limit.
    // With a count of 1, 0 < 1 allows the first purchase and 1 < 1 refuses the next.
    return IsCard(product) || product.m_nCanBuyCount == 0 ||
           player.Variable(product.m_nBuyTaskID) < product.m_nCanBuyCount;
}

void Deliver(Player& player, const CDiamondPair& product) {
    // Must be read before the variable is set below, or no purchase would count as the first.
    const bool first = player.Variable(product.m_nBuyTaskID) == 0;
    const int silver = product.m_nGetDiamond;
    if (const CDiscount_wqPair* pack = PackOf(player, product)) {
        GivePack(player, *pack, true);
    } else {
        // An amount of silver is doubled the first time, and brings a little more later.
        const int more = !product.m_bIsShow ? 0 : first ? silver : product.m_nGive;
        // With m_bIsShow set, 60 silver bring 120 the first time, and later 65 if m_nGive is 5.
        if (silver > 0) player.Give(kSilverItem, silver + more);
        player.SetVariable(product.m_nBuyTaskID, 1);
    }
    if (IsCard(product)) {
        const int card = kCardEnd[product.m_nVipLevel];
        // A card that still runs is prolonged from its end, any other from today's midnight.
        // Bought on day 10, it lasts to the start of day 40; if it still ran to day 15, to that of
        // day 45.
        SetTime(player, card,
                std::max(TimeOf(player, card), StartOfDay(player.game.Now())) + kCardDays * kDay);
    }
    // ClaimFund gives nothing until this time is set.
    if (product.m_nID == kFund) SetTime(player, kFundBought, player.game.Now());
}

void ShowTotal(Player& player) {
    player.Send(MSG_S_C_ACK_TOVU_Play{AccountOf(player).paid, 0});
}

void Book(Player& player, const CDiamondPair& product, std::int64_t order, bool isPurchase) {
    Deliver(player, product);
    // The cast drops any fraction of a yuan.
    AccountOf(player).paid += static_cast<std::int32_t>(product.m_fRMB);
    player.SetVariable(kHasPaid, 1);
    ShowTotal(player);
    player.Send(Msg_S_C_Ack_Tovu_Shops_Buy{static_cast<std::uint16_t>(product.m_nID), 0,
                                           Msg_S_C_Ack_Tovu_Shops_Buy::e_Buy_Succeed});
    player.Send(Msg_P_C_Order{order, true, 0, product.m_nID, 1, isPurchase});
}

const CDiamondPair* ProductOf(Player& player, const std::string& orderInfo) {
    constexpr std::string_view kName = "ItemName=";
    // Splitting comes before decoding, so that an encoded & inside the name doesn't cut it short.
    for (const std::string_view part : Split(orderInfo, '&')) {
        if (!part.starts_with(kName)) continue;
        std::string name(part.substr(kName.size()));
        // The percent sign is decoded last: %2526 becomes %26 and stays so, while the other order
        // would turn it into &.
        for (const auto& [code, sign] : {std::pair("%26", "&"), {"%3D", "="}, {"%25", "%"}})
            for (std::size_t at = 0; (at = name.find(code, at)) != std::string::npos; ++at)
                name.replace(at, 3, sign);
        return player.game.Table<CDiamondTable>().GetDiamondPairBySendString(name);
    }
    return nullptr;
}

void Order(Player& player, const MsgReqAliOrder& request) {
    const CDiamondPair* product = ProductOf(player, request.m_szOrderInfo);
    if (!product || !MayBuy(player, *product)) return player.Send(MsgAckAliOrder{});
    // The player's id keeps the numbers of different players apart: the third order of player 42
    // is 42000003. The 64-bit factor keeps the product from overflowing 32 bits.
    const std::int64_t order = ++AccountOf(player).lastOrder + player.id * std::int64_t{1'000'000};
    player.Send(MsgAckAliOrder{1, std::to_string(order), "order=" + std::to_string(order)});
    // Under any setting but Refuses and Pays, the order is acknowledged and nothing more happens
    // here.
    if (g_payments == Payments::Refuses) player.Send(Msg_P_C_Order{order, false, 0, product->m_nID, 0, true});
    if (g_payments == Payments::Pays) Book(player, *product, order, true);
}

/// The receipts of this store name the product, and each counts once.
void CheckReceipt(Player& player, const MsgC_PM_QuarnPay& receipt) {
    const CDiamondPair* product =
        player.game.Table<CDiamondTable>().GetDiamondPairBySendString(receipt.m_szQuarnPay);
    bool& used = AccountOf(player).receipts[receipt.m_n64Order];
    // The exchange marks the receipt and tells whether it was marked before. It is skipped for an
    // unknown product, whose receipt stays unmarked.
    if (!product || std::exchange(used, true))
        return player.Send(Msg_P_C_Order{receipt.m_n64Order, false, 0, 0, 0, receipt.m_bBuy});
    Book(player, *product, receipt.m_n64Order, receipt.m_bBuy);
}

// Nothing waits for this message, since Book does the delivery and the totals.
void OrderEnded(Player&, const Msg_P_C_OrderEnd&) {}

/// The tokens are on sale for a month from each login on.
void OpenSale(Player& player) {
    constexpr int kTokenSale = 1311;
    // Going back a day puts the start in the past: a login on 10 March gives 9 March, 00:00:00.
    const DateTime start = ConvertDataTimeHelper::ConvertLongDateTime(player.game.Now() - kDay);
    Msg_S_C_Control_ModelEX sale{.m_nIndex = kTokenSale};
    sale.m_strText = FormatText("{0}-{1:d2}-{2:d2} 00:00:00|30|1", start.year, start.month, start.day);
    player.Send(sale);
}

void EndCards(Player& player) {
    for (const int card : {1, 2}) {
        const CDiamondPair* product = player.game.Table<CDiamondTable>().Find(card);
        // Clearing the variable makes this act once for each card that ends. ClaimToken then
        // refuses its gift, and Deliver takes the next purchase for a first one.
        if (player.Variable(product->m_nBuyTaskID) > 0 && TimeOf(player, kCardEnd[card]) < player.game.Now())
            player.SetVariable(product->m_nBuyTaskID, 0);
    }
}

const Rules kPayments("Payments", [](Game& game) {
    game.OnRequest(Order);
    game.OnRequest(CheckReceipt);
    game.OnRequest(OrderEnded);
    game.OnEnter(ShowTotal);
    game.OnEnter(OpenSale);
    game.OnSecond(EndCards);
});

}  // namespace

int PaidBy(Player& player) {
    return AccountOf(player).paid;
}
