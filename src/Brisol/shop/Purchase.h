#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "Brisol/shop/PendingReceipts.h"
#include "platform/Component.h"

struct CDiamondPair;
struct MsgAckAliOrder;
struct MsgHeader;
struct Msg_P_C_Order;
struct Msg_S_C_ShowReviews;

/// Purchases for real money: the game server makes an order, the payment service of the phone takes it, and
/// the server, which hears from the service by itself, tells the result. The client credits nothing. It lies
/// on the scene object "Purchase" of the root scene, where the phone's side finds it.
class Purchase : public Component {
public:
    /// Makes the object where the scene has none.
    static Purchase* Instance();
    static void RegisterMessages();

    void OnAwake() override;

    /// For a server that pays the orders by itself, as that of ./play does.
    static void LeaveToServer();

    // Who wants to hear of purchases and the start.

    using PayCallBack = Delegate<void(const std::string& strOrderID, const std::string& strProduct,
                                      std::int32_t iPayChannel)>;
    using PaySucceedCallBack =
        Delegate<void(const std::string& strOrderID, std::int32_t nItem, std::int32_t iPayChannel)>;
    static void SetAppPayCallBack(PayCallBack callBack) { m_AppPayCallBack = std::move(callBack); }
    static void SetAppPaySucceedCallBack(PaySucceedCallBack callBack) {
        m_AppPaySucceedCallBack = std::move(callBack);
    }
    /// The player has accepted the agreement: what reports to others may begin. Called once.
    static void SetInitByteDanceAdsCallBack(Delegate<void()> callBack) {
        m_InitByteDanceAdsCallBack = std::move(callBack);
    }
    /// A reward advert can be loaded ahead, four seconds after the player has entered the world.
    static void SetByteDanceAdsLoadRewardAdCallBack(Delegate<void()> callBack) {
        m_ByteDanceAdsLoadRewardCallBack = std::move(callBack);
    }
    /// The server has found a good moment to ask for a review in the phone's store.
    static inline Delegate<void()> ShowReview;

    /// What an advert network knows of how this player came to the game; the server books it.
    static void AtrData(const std::string& strData);

    void DoAllInitCallBack();
    void ReadyToLoadByteDanceAds();

    /// Buys a product of the recharge table, named by its m_strSendString. The button is off until the result
    /// is there. `pack` tells the server which discount pack the money is for, 0 that it is for none.
    void BuyVIPItem(const std::string& strSendString, Component* button,
                    std::optional<std::uint16_t> pack = {});
    /// While money is on its way the server must hear of no other pack: it delivers the last one that it has
    /// heard of. The player is told.
    static bool IsPaying();

    /// What the phone's side calls by its name, with one text: ProvideContent, RestoreContent, GetIDFA and
    /// the others below. False for an operation that doesn't exist. On the main thread only.
    bool CallByName(std::string_view operation, const std::string& text);

    // The phone tells the player's advertising id, empty from who keeps it to himself, and the application's.

    static void GetIDFA(const std::string& strIDFA);
    static void GetBundleID(const std::string& strBundleID);

    // Stores that confirm a purchase themselves hand their receipts in, at any time: the order's number,
    // "Seperator", the receipt.

    void ProvideContent(const std::string& strReceipt);
    /// An earlier purchase, which the player has asked back.
    void RestoreContent(const std::string& strReceipt);
    /// A store has begun a purchase: "order&product".
    void AddBuyRequestRecord(const std::string& strRecord);
    /// The store sells that product.
    void ShowProductList(const std::string& strProduct) { AddProduct(strProduct); }
    /// The table of products names each of its own, too.
    static void AddProduct(const std::string& strProduct);
    static bool IsProductKnown(std::string_view strProduct);

    /// The player has entered the world: the server gets the receipts of this account that it has not
    /// confirmed.
    void VerifyAllReceiptInfo();
    /// Asks the server to look at an order once more.
    static void SendCheckRestoreContentMsg(const std::string& strOrder);
    /// False, with an error line, for a longer text.
    static bool CheckLength(std::string_view text, std::size_t limit);
    /// The server has booked the purchase of a product.
    static void OnBooked(std::int32_t productId);

private:
    void ReadPurchaseInfo() { m_receipts.Load(); }
    /// The phone's payment page has gone, whatever the player did there: he may soon buy again.
    void OnPaymentClosed();
    static void ReportRegistration();
    void TakeReceipt(const std::string& text, bool restored);
    static void SendReceiptVerifyMsg(const PendingReceipts::Receipt& receipt);
    static void OnOrder(const MsgHeader& header, const MsgAckAliOrder& message);
    static void OnShowReviews(const MsgHeader& header, const Msg_S_C_ShowReviews& message);
    static void OnOrderResult(const MsgHeader& header, const Msg_P_C_Order& message);

    static inline PayCallBack m_AppPayCallBack;
    static inline PaySucceedCallBack m_AppPaySucceedCallBack;
    static inline Delegate<void()> m_InitByteDanceAdsCallBack, m_ByteDanceAdsLoadRewardCallBack;
    static inline std::vector<std::string> productInfo;

    bool bInited = false;
    std::uint32_t m_order = 0;  // the last one of this start
    PendingReceipts m_receipts;
};
