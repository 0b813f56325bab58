/*
 * Turns each operation into one call by class name, method name and argument list through the
 * delegate Call. Most go through CallSdk, which drops them silently while Call is empty; payments
 * pass CallPayment first, which also looks at the platform. Advert setup on the second class and
 * the questions that need an answer test Call themselves. Nothing is queued or repeated here, so
 * Call has to be set before the first operation that matters, above all before RegisterCallBack.
 */
#include "Brisol/shop/RuvoSDKBridge.h"

#include "Brisol/shop/RuvoSdk.h"
#include "Utilites/DebugCustom.h"
#include "platform/Device.h"

using enum RuvoSDKBridge::JavaObject;

namespace {

// These names and the method names below are looked up as text on the phone's side. The compiler
// can't check them, so a rename has to be made on both sides.
constexpr std::string_view kSdk = "com.ruvo.ruvosdk.RuvoSDK", kAdverts = "com.ruvo.ruvosdk.RuvoCallBack";

// Drops the text that Call returns. A method whose answer counts has to use Call directly, as
// GetAndroidId does. The list is matched by position, so its order is part of each method's
// signature.
void CallSdk(std::string_view method, const RuvoSDKBridge::Arguments& arguments) {
    if (RuvoSDKBridge::Call) RuvoSDKBridge::Call(kSdk, method, arguments);
}
// Asks for the same two things as RuvoSdk::CanPay, the platform here and Call in CallSdk. The
// caller isn't told when a payment is dropped, so CanPay is the way to find out beforehand.
void CallPayment(std::string_view method, const RuvoSDKBridge::Arguments& arguments) {
    if (RuvoSdk::g_platform == PLATFORM::ePlatform_WX_ALI_Pay) CallSdk(method, arguments);
}
// Packs four settings into one text: "17", "Game", 1 and 0 give "17&Game&1&0". The parts can be
// told apart only while neither the id nor the name holds an "&".
std::string Joined(const std::string& appid, const std::string& appName, int first, int second) {
    return appid + "&" + appName + "&" + std::to_string(first) + "&" + std::to_string(second);
}

}  // namespace

// Listener is only a marker of the enum; the phone's side puts its own object in its place.
// Without Call the method ends after a log line, and setting Call later registers nothing until
// this runs again.
void RuvoSDKBridge::RegisterCallBack() {
    DebugCustom::Log("RegisterCallBack 1");
    DebugCustom::Log("RuvoCallBackListener ini");
    DebugCustom::Log("RegisterCallBack 2");
    if (!Call) return DebugCustom::Log("not found SDK Class");  // as on every desktop
    DebugCustom::Log("RegisterCallBack 3");
    CallSdk("SetListenerCB", {Listener});
}

void RuvoSDKBridge::Login() {
    CallPayment("StartRuvoSDK", {Activity});
}
void RuvoSDKBridge::RegisterALiApp(const std::string& appId) {
    CallPayment("RegisterApp", {ApplicationContext, appId});
}
// The order comes first and the activity second, the reverse of most calls here. StartWXPay keeps
// to the same order.
void RuvoSDKBridge::StartAliPay(const std::string& orderInfo) {
    CallPayment("StartAliPayWithOrder", {orderInfo, Activity});
}
void RuvoSDKBridge::StartWXPay(const std::string& orderInfo) {
    CallPayment("StartWXPay", {orderInfo, Activity});
}

void RuvoSDKBridge::TTADS_Init(const std::string&, const std::string&, const std::string& enableLog,
                               const std::string&) {
    CallSdk("TTADS_Init", {Activity, ApplicationContext, enableLog});
}
void RuvoSDKBridge::TTADS_Register(const std::string& registerPlatform) {
    CallSdk("TTADS_Register", {Activity, registerPlatform});
}
void RuvoSDKBridge::TTADS_Purchase(const std::string& type, const std::string& name, const std::string& id,
                                   const std::string& count, const std::string& payWay,
                                   const std::string& money) {
    CallSdk("TTADS_Purchase", {Activity, type, name, id, count, payWay, money});
}
void RuvoSDKBridge::TTADS_CustomMsg(const std::string& infos) {
    CallSdk("TTADS_CustomMsg", {Activity, infos});
}
void RuvoSDKBridge::KuaiShou_Init(const std::string& appid, const std::string& appName,
                                  const std::string& channel, const std::string& enableLog) {
    CallSdk("KuaiShou_Init", {Activity, appid, appName, channel, enableLog});
}
void RuvoSDKBridge::KuaiShou_CreateGameRole(const std::string& name) {
    CallSdk("KuaiShou_CreateGameRole", {Activity, name});
}
void RuvoSDKBridge::KuaiShou_Register() {
    CallSdk("KuaiShou_Register", {Activity});
}
void RuvoSDKBridge::KuaiShou_Purchase(const std::string& money) {
    CallSdk("KuaiShou_Purchase", {Activity, money});
}
void RuvoSDKBridge::KuaiShou_UpdateLevel(const std::string& level) {
    CallSdk("KuaiShou_UpdateLevel", {Activity, level});
}
void RuvoSDKBridge::KuaiShou_PageResume() {
    CallSdk("KuaiShou_PageResume", {Activity});
}
void RuvoSDKBridge::KuaiShou_PagePause() {
    CallSdk("KuaiShou_PagePause", {Activity});
}
void RuvoSDKBridge::BaiDu_Init(const std::string& appid, const std::string& secretKey,
                               const std::string& enableLog) {
    CallSdk("Baidu_Init", {Activity, appid, secretKey, enableLog});
}
// The argument list is built before CallSdk looks at Call, so DeviceId() is asked even where
// nothing is sent.
void RuvoSDKBridge::BaiDu_Register() {
    CallSdk("BaiDu_Register", {Activity, DeviceId()});
}
void RuvoSDKBridge::BaiDu_Purchase(const std::string& itemName, const std::string& money) {
    CallSdk("BaiDu_Purchase", {Activity, itemName, money});
}
void RuvoSDKBridge::GrowthDispatcher(const std::string& appName, const std::string& uniqueId,
                                     const std::string& imei, const std::string& oaid,
                                     const std::string& androidID, const std::string& adPlatform) {
    DebugCustom::Log("ruvosdk GrowthDispatcher");
    CallSdk("GrowthDispatcher", {Activity, appName, uniqueId, imei, oaid, androidID, adPlatform});
}
void RuvoSDKBridge::UMengInit(const std::string& appKey, const std::string& pushSecret,
                              const std::string& channel) {
    CallSdk("UMengInit", {Activity, appKey, pushSecret, channel});
}

// Unlike most operations this one passes the application's context, after the joined settings. The
// second log line appears only with Call set, so its absence in a log shows that nothing was sent.
void RuvoSDKBridge::InitByteDanceAds(const std::string& appid, const std::string& appName, int bShowNotify,
                                     int bDebug) {
    DebugCustom::Log("ruvosdk InitByteDanceAds");
    const std::string settings = Joined(appid, appName, bShowNotify, bDebug);
    if (Call) DebugCustom::Log("ruvosdk InitByteDanceAds2 " + settings);
    CallSdk("InitByteDanceAds", {settings, ApplicationContext});
}
// Returns early because the method belongs to kAdverts, which CallSdk can't address. Without that
// test an empty Call would be invoked below.
void RuvoSDKBridge::InitGrowMoreAds(const std::string& appid, const std::string& appName, int bOpenTest,
                                    int bDebug) {
    DebugCustom::Log("ruvosdk InitGrowMoreAds");
    if (!Call) return;
    const std::string settings = Joined(appid, appName, bOpenTest, bDebug);
    DebugCustom::Log("ruvosdk InitGrowMoreAds2 " + settings);
    Call(kAdverts, "InitGrowMoreAds", {settings, ApplicationContext});
}
// The method on the phone's side has another name, checkPermission, and belongs to the advert
// class.
void RuvoSDKBridge::requestPermissionIfNecessary() {
    DebugCustom::Log("ruvosdk requestPermissionIfNecessary");
    if (Call) Call(kAdverts, "checkPermission", {Activity});
}

std::string RuvoSDKBridge::GetAndroidId() {
    return Call ? Call(kSdk, "GetAndroidId", {Activity}) : std::string();
}
std::string RuvoSDKBridge::GetUniqueID() {
    return Call ? Call(kSdk, "GetUniqueID", {Activity}) : std::string();
}
// Only the exact text "true" counts as yes. An empty answer or another spelling such as "True"
// means no, and so does a missing Call.
bool RuvoSDKBridge::GetActiveInfo() {
    return Call && Call(kSdk, "GetActiveInfo", {}) == "true";
}
// Nothing is returned here, since the answer is delivered to the named object and method. Both
// names have to match the receiver exactly.
void RuvoSDKBridge::GetOAID(const std::string& gameObjectName, const std::string& cbFuncName,
                            const std::string& cert) {
    CallSdk("GetOAID", {Activity, gameObjectName, cbFuncName, cert});
}
