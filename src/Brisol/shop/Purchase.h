#pragma once
#include <string>

#include "Brisol/shop/PendingReceipts.h"
#include "platform/Delegate.h"

class Component;
struct CDiamondPair;
struct MsgAckAliOrder;
struct MsgHeader;
struct Msg_P_C_Order;
struct Msg_S_C_ShowReviews;

/// Purchases for real money: the game server makes an order, the payment service of the phone takes it, and
/// the server, which hears from the service by itself, tells the result. The client credits nothing.
class Purchase {
public:
    static Purchase* Instance();
    static void RegisterMessages();

    /// What a phone build fills. Without a payment service nothing is sold for real money, which every button
    /// then says.
    struct Hooks {
        /// They open the payment of an order.
        Delegate<void(const std::string&order)> StartWXPay, StartAliPay;
        /// The player has accepted the agreement: what reports to others may begin. Called once. In the game
        /// it is VantrelException.
        Delegate<void()> Begin;
        // For the networks whose adverts bring players: somebody has made a character; a purchase is booked.
        Delegate<void()> OnRegister;
        Delegate<void(const CDiamondPair& product)> OnPurchase;
        /// The server has found a good moment to ask for a review in the phone's store.
        Delegate<void()> ShowReview;
    };
    Hooks hooks;
    /// For a server that pays the orders by itself, as that of ./play does.
    void LeaveToServer() {
        hooks.StartWXPay = hooks.StartAliPay = [](const std::string&) {};
    }
    bool CanPay() const { return hooks.StartWXPay || hooks.StartAliPay; }

    /// What an advert network knows of how this player came to the game; the server books it.
    static void AtrData(const std::string& strData);

    void DoAllInitCallBack() { std::exchange(hooks.Begin, {})(); }

    /// Buys a product of the recharge table, named by its m_strSendString. The button is off until the result
    /// is there.
    void BuyVIPItem(const std::string& strSendString, Component* button);

    // The phone tells the player's advertising id, empty from who keeps it to himself, and the application's.

    static void GetIDFA(const std::string& strIDFA);
    static void GetBundleID(const std::string& strBundleID);

    // Stores that confirm a purchase themselves hand their receipts in, at any time: the order's number,
    // "Seperator", the receipt.

    void ProvideContent(const std::string& strReceipt);
    /// An earlier purchase, which the player has asked back.
    void RestoreContent(const std::string& strReceipt);

    /// The player has entered the world: the server gets the receipts of this account that it has not
    /// confirmed.
    void VerifyAllReceiptInfo();
    /// The server has booked the purchase of a product.
    void OnBooked(std::int32_t productId) const;

private:
    Purchase();
    void TakeReceipt(const std::string& text, bool restored);
    static void SendReceipt(std::int64_t order, const PendingReceipts::Receipt& receipt);
    static void OnOrder(const MsgHeader& header, const MsgAckAliOrder& message);
    static void OnShowReviews(const MsgHeader& header, const Msg_S_C_ShowReviews& message);
    static void OnOrderResult(const MsgHeader& header, const Msg_P_C_Order& message);

    PendingReceipts m_receipts;
};
