#include "Brisol/shop/Purchase.h"

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/login/CreateLogic.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/UserAgreementBoxLogic.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Device.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/Preferences.h"

using enum eString_client_EnumType;

namespace {

// The account that has begun the last purchase on this device.
constexpr std::string_view kBuyer = "PurchaseAccount";

/// Empty when a value would be taken for another one, or when the text is too long for its message.
std::string OrderText(const CDiamondPair& product) {
    const std::string device = LogicCommon::m_strIDFA.empty() ? DeviceId() : LogicCommon::m_strIDFA;
    const std::pair<std::string_view, std::string> values[] = {
        {"APPId", device},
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
    for (const auto& [name, value] : values) {
        if (value.find_first_of("&=") != std::string::npos) return {};
        text.append(text.empty() ? "" : "&").append(name).append("=").append(value);
    }
    constexpr std::size_t kLongest = 1024;
    return text.size() <= kLongest ? text : std::string();
}

}  // namespace

Purchase::Purchase() {
    UserAgreementBoxLogic::OnAccepted = {this, &Purchase::DoAllInitCallBack};
    CreateLogic::OnRegister = [this] { hooks.OnRegister(); };
}

Purchase* Purchase::Instance() {
    static Purchase* s_instance = new Purchase;
    return s_instance;
}

void Purchase::AtrData(const std::string& strData) {
    Send(Msg_C_S_Send_AdsDataInfo{.szGameName = {LogicCommon::m_strBundleID}, .szInfo = {strData}});
}

void Purchase::GetIDFA(const std::string& strIDFA) {
    LogicCommon::m_strIDFA = strIDFA;
    if (strIDFA.empty()) DataAnalyst::GAProfileSignIn(strIDFA, "ioschannel");
}
void Purchase::GetBundleID(const std::string& strBundleID) {
    LogicCommon::m_strBundleID = strBundleID;
}

void Purchase::RegisterMessages() {
    OnMessage<&Purchase::OnOrder>();
    OnAnswer<&Purchase::OnOrderResult>();
    OnMessage<&Purchase::OnShowReviews>();
    Instance()->m_receipts.Load();
}

void Purchase::BuyVIPItem(const std::string& strSendString, Component* button) {
    const CDiamondPair* product = CDiamondTable::Instance()->GetDiamondPairBySendString(strSendString);
    if (!product || strSendString.empty()) return Tip(eEnumType_Fail);
    if (!CanPay()) return Tip(eEnumType_TemporarilyNotOpened);
    DataAnalyst::GAOnGameEventAttribute(
        std::string(DataAnalyst::GetEventName(DataAnalyst::eEvent::e_ClickedPay)),
        {{"ItemID", strSendString}});
    const std::string order = OrderText(*product);
    if (order.empty()) {
        DebugCustom::LogError("no order can be written for " + strSendString);
        return Tip(eEnumType_Fail);
    }
    Preferences::Get().SetText(kBuyer, std::to_string(LoginSession::GetInstance()->AccountID()));
    AskServer(button, MsgReqAliOrder{.m_szOrderInfo = order, .m_szPlatform = "tap"});
}

void Purchase::OnOrder(const MsgHeader&, const MsgAckAliOrder& message) {
    const Hooks& service = Instance()->hooks;
    const auto& start = message.m_nPayType == 0 ? service.StartAliPay : service.StartWXPay;
    if (!message.m_szOrderID.empty() && start) return start(message.m_szOrderInfo);
    UIUpdate::ShowWait(false);
    Tip(eEnumType_Fail);
}

void Purchase::OnShowReviews(const MsgHeader&, const Msg_S_C_ShowReviews&) {
    Instance()->hooks.ShowReview();
}

void Purchase::OnOrderResult(const MsgHeader&, const Msg_P_C_Order& message) {
    Send(Msg_P_C_OrderEnd{message.m_n64OrderID});
    Instance()->m_receipts.Remove(message.m_n64OrderID);
    if (!message.m_bSuee) Tip(eEnumType_Fail);
    UIUpdate::NeedUpdateUI();
}

void Purchase::OnBooked(std::int32_t productId) const {
    if (const CDiamondPair* product = CDiamondTable::Instance()->GetDiamondPair(productId))
        hooks.OnPurchase(*product);
}

void Purchase::ProvideContent(const std::string& strReceipt) {
    TakeReceipt(strReceipt, false);
}
void Purchase::RestoreContent(const std::string& strReceipt) {
    TakeReceipt(strReceipt, true);
}

void Purchase::TakeReceipt(const std::string& text, bool restored) {
    constexpr std::string_view kSeparator = "Seperator";
    constexpr std::size_t kLongest = 8192;
    const std::size_t end = text.find(kSeparator);
    const auto order = ParseNumber<std::int64_t>(std::string_view(text).substr(0, end));
    if (end == std::string::npos || !order || text.size() - end - kSeparator.size() > kLongest)
        return DebugCustom::LogError("a receipt of the store can't be read");
    // A store also hands in what was bought before the last end of the game, when somebody else may play.
    const std::uint32_t present = LoginSession::GetInstance()->AccountID();
    const auto buyer = ParseNumber<std::uint32_t>(Preferences::Get().GetText(kBuyer));
    m_receipts.Add(*order, {text.substr(end + kSeparator.size()),
                            restored ? present : buyer.value_or(present), restored});
    const PendingReceipts::Receipt& receipt = m_receipts.All().at(*order);
    if (GameMain::m_GameMainPlayer && receipt.accountId == present) SendReceipt(*order, receipt);
}

void Purchase::VerifyAllReceiptInfo() {
    for (const auto& [order, receipt] : m_receipts.All())
        if (receipt.accountId == LoginSession::GetInstance()->AccountID()) SendReceipt(order, receipt);
}

void Purchase::SendReceipt(std::int64_t order, const PendingReceipts::Receipt& receipt) {
    Send(MsgC_PM_QuarnPay{.m_szQuarnPay = receipt.detail,
                          .m_dwAccountID = receipt.accountId,
                          .m_szOnlyID = GameFrame::GetInstance()->GetUseName(),
                          .m_szOriginalTransactionID = std::to_string(order),
                          .m_n64Order = order,
                          .m_bBuy = !receipt.restored});
}
