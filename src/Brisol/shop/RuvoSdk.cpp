/*
 * Sets up the channel's SDK once and writes its reports to the log. The first GetInstance runs
 * Init, which registers the listener through RuvoSDKBridge and gives the login and register
 * reports a callback that logs their code. The reports then come in through the static methods of
 * RuvoCallBackListener, which share those two callbacks.
 */
#include "Brisol/shop/RuvoSdk.h"

#include "Brisol/state/GameMain.h"
#include "Utilites/DebugCustom.h"

RuvoSdk* RuvoSdk::GetInstance() {
    // The language runs this initialiser once, even with several threads calling. Init must not
    // call GetInstance itself, as it would enter the unfinished initialisation again. The object
    // is never deleted.
    static RuvoSdk* g_Instance = [] {
        auto* made = new RuvoSdk;
        made->Init();
        return made;
    }();
    return g_Instance;
}

void RuvoSdk::Init() {
    const auto log = [](std::int32_t code) { DebugCustom::Log(std::to_string(code)); };
    DebugCustom::Log("SDK Init 1");
    RuvoSDKBridge::RegisterCallBack();
    DebugCustom::Log("SDK Init 2");
    // Each setter holds a single callback, so a later call replaces this one instead of adding to
    // it.
    RuvoCallBackListener::SetLoginCallBack(log);
    DebugCustom::Log("SDK Init 3");
    RuvoCallBackListener::SetRegisterCallBack(log);
    DebugCustom::Log("SDK Init 4");
}

void RuvoSdk::StartWXPay(const std::string& orderInfo) {
    DebugCustom::Log("StartWXPay");  // who reads the order could pay with it
    RuvoSDKBridge::StartWXPay(orderInfo);
}

void RuvoCallBackListener::onReceiveAd() {
    DebugCustom::Log("onReceiveAd");
}
void RuvoCallBackListener::onFailedToReceiveAd(std::int32_t) {
    DebugCustom::Log("onFailedToReceiveAd");
}
void RuvoCallBackListener::onLogin(std::int32_t iReturnCode) {
    DebugCustom::Log("onLogin");
    m_LoginCallback(iReturnCode);
}
void RuvoCallBackListener::onRegister(std::int32_t iReturnCode) {
    m_RegisterCallback(iReturnCode);
}
void RuvoCallBackListener::OnSyncCharge(const std::string&, std::int32_t iPayType, bool bSuccees) {
    // The information on the charge is the player's own and stays out of the log.
    DebugCustom::Log("OnSyncCharge iPayType " + std::to_string(iPayType) + " bSuccees " +
                     (bSuccees ? "True" : "False"));
    if (bSuccees && GameMain::m_GameMainPlayer && iPayType != 0) DebugCustom::Log("ReSetOrderWaitState");
}
// Each text goes out at error level whatever it says, so such a line alone doesn't prove a
// failure.
void RuvoCallBackListener::OnMessage(const std::string& strMsg) {
    DebugCustom::LogError("ruvosdk " + strMsg);
}
void RuvoCallBackListener::OnConsume(std::int32_t, std::int32_t) {
    DebugCustom::Log("OnConsume");
}
