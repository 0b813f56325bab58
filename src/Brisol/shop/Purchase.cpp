/*
 * Carries a purchase from the click to the server's word on it, and ties in the payment SDK, the
 * store's receipts and the advert and statistics reports. BuyVIPItem sends an order, OnOrder
 * starts the payment with the answer, and OnOrderResult acknowledges the outcome. Receipts come
 * the other way: CallByName hands them to TakeReceipt, which stores them before they are sent for
 * checking, and they stay in m_receipts until OnOrderResult removes them. One component, found
 * through Instance, holds this state.
 */
#include "Brisol/shop/Purchase.h"

#include "Brisol/config/Config.h"
#include "Brisol/config/DataAnalyst.h"
#include "Brisol/login/CreateLogic.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/UserAgreementBoxLogic.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/RuvoSdk.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/TouTiaoAds.h"
#include "Brisol/shop/UmengApp.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Device.h"
#include "platform/Format.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/World.h"
#include "platform/io/Preferences.h"

using enum eString_client_EnumType;

namespace {

// The account that has begun the last purchase on this device.
constexpr std::string_view kBuyer = "PurchaseAccount";

/// As in the address of a web page, so that no value is taken for another one.
std::string Escaped(const std::string& value) {
    // "a&b=5%" becomes "a%26b%3D5%25". The percent sign must be replaced too, or a value that
    // already holds "%26" would read as "&". One pass over the value keeps the new percent signs
    // from being replaced again. Other characters pass unchanged.
    std::string text;
    for (const char c : value)
        if (c == '&')
            text += "%26";
        else if (c == '=')
            text += "%3D";
        else if (c == '%')
            text += "%25";
        else
            text += c;
    return text;
}

/// Empty when the text is too long for its message.
std::string OrderText(const CDiamondPair& product) {
    const std::pair<std::string_view, std::string> values[] = {
        {"APPId", LogicCommon::m_strIDFA},
        {"UserID", GameFrame::GetInstance()->GetUseName()},
        {"UItemID", "0"},
        {"ItemName", product.m_strSendString},
        {"Money", "0.01"},  // the server knows the price
        {"Subject", product.m_strNameES},
        {"PayType", "1"},
        {"CustomData", LogicCommon::m_strBundleID},
        {"ForSDK", "0"},
    };
    std::string text;
    for (const auto& [name, value] : values)
        text.append(text.empty() ? "" : "&").append(name).append("=").append(Escaped(value));
    constexpr std::size_t kLongest = 1024;
    // The limit counts bytes after escaping, so a name with many replaced characters reaches it
    // sooner. A text of exactly 1024 still goes.
    if (text.size() <= kLongest) return text;
    DebugCustom::LogError("message length > 1024 ");
    return {};
}

/// What the order is paid with, as the server knows it.
std::string PlatformTag() {
    return RuvoSdk::g_platform == PLATFORM::ePlatform_WX_ALI_Pay ? "tap" : "";
}

UmengApp::Attributes WhoBuys(const std::string& item) {
    UmengApp::Attributes who{{"useID", GameFrame::GetInstance()->GetUseName()}, {"item", item}};
    // Without a main hero the level is left out of the report.
    if (const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero())
        who["level"] = std::to_string(hero->GetLevel());
    return who;
}

}  // namespace

// An object named "Purchase" that is already in the world is used before a new one is made, and
// GetOrAdd keeps it from getting the component twice.
Purchase* Purchase::Instance() {
    static Ref<Purchase> s_instance;
    if (s_instance) return s_instance.Get();
    SceneObject* object = World::Get().Find("Purchase");
    if (!object) object = SceneObject::Create("Purchase");
    s_instance = object->GetOrAdd<Purchase>();
    return s_instance.Get();
}

void Purchase::OnAwake() {
    UserAgreementBoxLogic::OnAccepted = {this, &Purchase::DoAllInitCallBack};
    CreateLogic::OnRegister = &Purchase::ReportRegistration;
    // Called for its effect alone; the result isn't needed here.
    RuvoSdk::GetInstance();
    // The callback is set before the direct call below, so settings are read whether they come
    // early or late. ReadPurchaseInfo must therefore bear being run more than once.
    Config::GetInstance()->loaded = {this, &Purchase::ReadPurchaseInfo};
    ReadPurchaseInfo();  // the settings may be there already
}

// Replaces the bridge with a function that does nothing and answers with an empty text, so calls
// to the SDK end here. The platform set here makes PlatformTag return "tap".
void Purchase::LeaveToServer() {
    RuvoSdk::g_platform = PLATFORM::ePlatform_WX_ALI_Pay;
    RuvoSDKBridge::Call = [](std::string_view, std::string_view, const RuvoSDKBridge::Arguments&) {
        return std::string();
    };
}

void Purchase::AtrData(const std::string& strData) {
    Send(Msg_C_S_Send_AdsDataInfo{.szGameName = {LogicCommon::m_strBundleID}, .szInfo = {strData}});
}

void Purchase::DoAllInitCallBack() {
    // The exchange sets the flag and returns its old value in one step, so everything below runs
    // once, however often the agreement is reported as accepted.
    if (std::exchange(bInited, true)) return;
    if (TouTiaoAds* adverts = TouTiaoAds::Instance()) adverts->Init();
    m_InitByteDanceAdsCallBack();
    LogicCommon::m_strIDFA = DeviceId();  // stays out of the log: the accounts of guests are made of it
}

void Purchase::ReadyToLoadByteDanceAds() {
    constexpr double kPause = 4;
    CallLater(kPause, [] { m_ByteDanceAdsLoadRewardCallBack(); });
}

void Purchase::ReportRegistration() {
    TouTiaoAds* adverts = TouTiaoAds::Instance();
    if (!adverts) return;
    // The account number as text serves both as the role and as the user id of the advert report.
    const std::string account = std::to_string(LoginSession::GetInstance()->AccountID());
    adverts->Init();
    adverts->TTADS_CreateGameRole(account);
    adverts->TTADS_SetUserID(account);
    adverts->TTADS_Register();
}

// The names are the contract with the caller outside, so they must stay even when a method here is
// renamed. An unknown name gives false. The two operations with empty bodies still give true, as
// known names. The results of both payment services lead to OnPaymentClosed without their text.
bool Purchase::CallByName(std::string_view operation, const std::string& text) {
    static constexpr std::pair<std::string_view, void (*)(Purchase&, const std::string&)> kOperations[] = {
        {"ProvideContent", [](Purchase& p, const std::string& t) { p.ProvideContent(t); }},
        {"RestoreContent", [](Purchase& p, const std::string& t) { p.RestoreContent(t); }},
        {"AddBuyRequestRecord", [](Purchase& p, const std::string& t) { p.AddBuyRequestRecord(t); }},
        {"GetIDFA", [](Purchase&, const std::string& t) { GetIDFA(t); }},
        {"GetBundleID", [](Purchase&, const std::string& t) { GetBundleID(t); }},
        {"ShowProductList", [](Purchase& p, const std::string& t) { p.ShowProductList(t); }},
        {"OnAliPayResultSync", [](Purchase& p, const std::string&) { p.OnPaymentClosed(); }},
        {"OnWXPayResultSync",
         [](Purchase& p, const std::string&) {
             DebugCustom::Log("OnWXPayResultSync");
             p.OnPaymentClosed();
         }},
        {"TestPayItem", [](Purchase&, const std::string&) {}},
        {"CheckRestoreContent", [](Purchase&, const std::string&) {}},
    };
    for (const auto& [name, call] : kOperations) {
        if (name != operation) continue;
        call(*this, text);
        return true;
    }
    return false;
}

void Purchase::OnPaymentClosed() {
    // The server tells what has been paid, and of who has changed his mind it says nothing.
    constexpr double kLongestWay = 20;
    // Keeps the number that the purchase has now. If the player starts another one before the time
    // is up, m_order goes from 3 to 4, say, the numbers differ, and the new request isn't ended by
    // the old timer.
    CallLater(kLongestWay, [this, order = m_order] {
        if (order == m_order) AskedServer::End(MsgReqAliOrder::kMsg.type);
    });
}

// Stores what it is given, in spite of its name, and so does GetBundleID. OrderText later writes
// both values into each order.
void Purchase::GetIDFA(const std::string& strIDFA) {
    LogicCommon::m_strIDFA = strIDFA;
    if (strIDFA.empty()) DataAnalyst::GAProfileSignIn(strIDFA, "ioschannel");
}
void Purchase::GetBundleID(const std::string& strBundleID) {
    LogicCommon::m_strBundleID = strBundleID;
}

// Expects exactly two parts, as in "a&b"; a text with more or fewer is dropped without a message.
void Purchase::AddBuyRequestRecord(const std::string& strRecord) {
    const auto parts = Split(strRecord, '&');
    if (parts.size() == 2) m_AppPayCallBack(std::string(parts[0]), std::string(parts[1]), 0);
}

void Purchase::AddProduct(const std::string& strProduct) {
    if (!IsProductKnown(strProduct)) productInfo.push_back(strProduct);
}
bool Purchase::IsProductKnown(std::string_view strProduct) {
    return std::ranges::find(productInfo, strProduct) != productInfo.end();
}

void Purchase::RegisterMessages() {
    OnMessage<&Purchase::OnOrder>();
    OnAnswer<&Purchase::OnOrderResult>();
    OnAnswer<&Purchase::OnShowReviews>();
    CDiamondTable::OnProduct = &Purchase::AddProduct;
    // Creates the component if there is none yet.
    Instance();
}

// An order counts as being paid for as long as AskedServer would refuse a second request of its
// kind. The calls of AskedServer::End in OnOrder and OnPaymentClosed are what let the player buy
// again.
bool Purchase::IsPaying() {
    return AskedServer::Refuses(MsgReqAliOrder::kMsg.type, nullptr);
}

void Purchase::BuyVIPItem(const std::string& strSendString, Component* button,
                          std::optional<std::uint16_t> pack) {
    if (strSendString.empty()) return MessageTipsLogic::Tip(eEnumType_Fail);
    // Both reports come before the check whether payment is possible, so they count clicks and not
    // orders.
    DataAnalyst::GAOnGameEventAttribute(
        std::string(DataAnalyst::GetEventName(DataAnalyst::eEvent::e_ClickedPay)),
        {{"ItemID", strSendString}});
    if (const UmengApp* reports = UmengApp::Instance()) {
        constexpr std::int32_t kNoValue = -10000;
        reports->Event(UmengApp::EEvent::ePrePurchase, WhoBuys(strSendString), kNoValue);
    }
    if (!RuvoSdk::CanPay()) return MessageTipsLogic::Tip(eEnumType_TemporarilyNotOpened);
    const CDiamondPair* product = CDiamondTable::Instance()->GetDiamondPairBySendString(strSendString);
    if (!product) return MessageTipsLogic::Tip(eEnumType_Fail);
    const std::string order = OrderText(*product);
    if (order.empty()) {
        DebugCustom::LogError("no order can be written for " + strSendString);
        return MessageTipsLogic::Tip(eEnumType_Fail);
    }
    // Stands before the buyer is written, so a second click can't change what is stored for the
    // purchase under way.
    if (IsPaying()) return;
    DebugCustom::Log("request string " + strSendString);  // the rest of it tells who buys
    // TakeReceipt reads this when the store hands in a receipt, perhaps only after the next start.
    Preferences::Get().SetText(kBuyer, std::to_string(LoginSession::GetInstance()->AccountID()));
    Preferences::Get().Save();  // while the payment shows, the phone may end the game
    if (pack) Send(Msg_C_S_Req_Tovu_Discount{*pack});
    // Makes the timers of earlier purchases in OnPaymentClosed void.
    ++m_order;
    AskServer(button, MsgReqAliOrder{.m_szOrderInfo = order, .m_szPlatform = PlatformTag()});
}

void Purchase::OnOrder(const MsgHeader&, const MsgAckAliOrder& message) {
    // An empty order number means that no order was made. The request is ended here, since no
    // payment window will open whose closing could do it.
    if (message.m_szOrderID.empty() || !RuvoSdk::CanPay()) {
        AskedServer::End(MsgReqAliOrder::kMsg.type);
        return MessageTipsLogic::Tip(eEnumType_Fail);
    }
    // Type 0 is paid with Alipay, any other value with WeChat.
    message.m_nPayType == 0 ? RuvoSdk::StartAliPay(message.m_szOrderInfo)
                            : RuvoSdk::StartWXPay(message.m_szOrderInfo);
}

void Purchase::OnShowReviews(const MsgHeader&, const Msg_S_C_ShowReviews&) {
    ShowReview();
}

void Purchase::OnOrderResult(const MsgHeader&, const Msg_P_C_Order& message) {
    const std::string order = std::to_string(message.m_n64OrderID);
    // Sent for failed orders as well as for paid ones.
    Send(Msg_P_C_OrderEnd{message.m_n64OrderID});
    // From here on VerifyAllReceiptInfo doesn't send this receipt again. The order number written
    // as decimal text is the key.
    Instance()->m_receipts.Remove(order);
    if (!message.m_bSuee) MessageTipsLogic::Tip(eEnumType_Fail);
    // An order that is no new purchase, as with a restored receipt, isn't reported as a payment.
    if (message.m_bSuee && message.m_bBuy) {
        m_AppPaySucceedCallBack(order, message.m_nItemID, 0);
        if (const CDiamondPair* product = CDiamondTable::Instance()->GetDiamondPair(message.m_nItemID))
            DebugCustom::Log(FormatText("ReYunTrack UpdateReceiptInfo  {0}  {1}", order, product->m_fRMB));
    }
    UIUpdate::NeedUpdateUI();
}

void Purchase::OnBooked(std::int32_t productId) {
    const CDiamondPair* product = CDiamondTable::Instance()->GetDiamondPair(productId);
    if (!product) return;
    // The cast drops the fraction, so a price of 6.5 is reported as 6.
    const auto yuan = static_cast<std::int32_t>(product->m_fRMB);
    if (TouTiaoAds* adverts = TouTiaoAds::Instance())
        adverts->TTADS_Purchase("iap", product->m_strName, std::to_string(product->m_nID), 1, "wx", yuan,
                                product->m_nGetDiamond);
    const UmengApp* reports = UmengApp::Instance();
    if (!reports) return;
    UmengApp::Attributes attributes = WhoBuys(product->m_strName);
    attributes["rmb"] = std::to_string(yuan);
    attributes["silver"] = std::to_string(product->m_nGetDiamond);
    constexpr std::int32_t kNoValue = -10000;
    reports->Event(UmengApp::EEvent::eFinishPurchase, attributes, kNoValue);
    reports->Pay(yuan, GA::PaySource::Source9, product->m_nGetDiamond);
}

// An empty order or one longer than 512 bytes is logged and not sent.
void Purchase::SendCheckRestoreContentMsg(const std::string& strOrder) {
    if (strOrder.empty()) return DebugCustom::LogError("Order is null ");
    if (!CheckLength(strOrder, 512)) return;
    DebugCustom::Log("RestoreCheck:Restore Msg " + strOrder);
    Send(Msg_C_S_QuarnOrder{.m_szItemCard = strOrder});
    DebugCustom::Log("checkrestorecontent finished ");
}

// A text of exactly the limit still passes; a longer one is logged here, so callers just return.
bool Purchase::CheckLength(std::string_view text, std::size_t limit) {
    if (text.size() <= limit) return true;
    DebugCustom::LogError("length > " + std::to_string(limit));
    return false;
}

void Purchase::ProvideContent(const std::string& strReceipt) {
    TakeReceipt(strReceipt, false);
}
void Purchase::RestoreContent(const std::string& strReceipt) {
    TakeReceipt(strReceipt, true);
}

void Purchase::TakeReceipt(const std::string& text, bool restored) {
    // Spelled as the sender writes it. "42SeperatorABC" gives the order 42 and the detail ABC.
    constexpr std::string_view kSeparator = "Seperator";
    const std::size_t end = text.find(kSeparator);
    if (end == std::string::npos) return DebugCustom::LogError("Error :a receipt names no order");
    // A store also hands in what was bought before the last end of the game, when somebody else may play.
    const std::uint32_t present = LoginSession::GetInstance()->AccountID();
    const auto buyer = ParseNumber<std::uint32_t>(Preferences::Get().GetText(kBuyer));
    // A restored purchase belongs to whoever asks for it now. Any other goes to the account stored
    // by BuyVIPItem, or to the present one if nothing readable is stored.
    PendingReceipts::Receipt receipt{.order = text.substr(0, end),
                                     .detail = text.substr(end + kSeparator.size()),
                                     .accountId = restored ? present : buyer.value_or(present),
                                     .restored = restored};
    // What the store says now is looked at, also of an order that waits already.
    receipt.accountId = m_receipts.Add(receipt).accountId;
    // Without a player, or with another account playing, the receipt just waits in the file until
    // VerifyAllReceiptInfo finds the right account.
    if (GameMain::m_GameMainPlayer && receipt.accountId == present) SendReceiptVerifyMsg(receipt);
}

// Receipts without a known buyer go out for whoever plays; those of other accounts are passed over
// and stay. Sending removes nothing from the list, so a receipt without an answer goes out again
// at the next call.
void Purchase::VerifyAllReceiptInfo() {
    const std::uint32_t present = LoginSession::GetInstance()->AccountID();
    for (const PendingReceipts::Receipt& receipt : m_receipts.All())
        if (receipt.accountId == 0 || receipt.accountId == present) SendReceiptVerifyMsg(receipt);
}

// The message names the present account and not the one in the receipt, so callers must first
// check that they match or that the buyer is unknown. An order that is no number or a detail above
// 8192 bytes is only logged, and the receipt stays in the list.
void Purchase::SendReceiptVerifyMsg(const PendingReceipts::Receipt& receipt) {
    constexpr std::size_t kLongest = 8192;
    const auto order = ParseNumber<std::int64_t>(receipt.order);
    if (!order) return DebugCustom::LogError(" Error OrderID " + receipt.order);
    if (!CheckLength(receipt.detail, kLongest)) return;
    Send(MsgC_PM_QuarnPay{.m_szQuarnPay = receipt.detail,
                          .m_dwAccountID = LoginSession::GetInstance()->AccountID(),
                          .m_szOnlyID = GameFrame::GetInstance()->GetUseName(),
                          .m_szOriginalTransactionID = receipt.order,
                          .m_n64Order = *order,
                          .m_bBuy = !receipt.restored},
         {.server = receipt.serverId});
}
