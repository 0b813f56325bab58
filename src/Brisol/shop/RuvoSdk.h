#pragma once
#include <string>

#include "Brisol/shop/RuvoSDKBridge.h"

/// The distribution channel: which one the build is for, and what the game asks of it.
class RuvoSdk {
public:
    // The root scene's component sets them at the start.

    static inline PLATFORM g_platform = PLATFORM::ePlatform_WX_ALI_Pay;
    static inline AdvertisePlatform AdvtisePlatform = AdvertisePlatform::eTouTiao;

    /// The first call tells the SDK who hears its answers.
    static RuvoSdk* GetInstance();

    /// Whether somebody takes money for orders.
    static bool CanPay() { return g_platform == PLATFORM::ePlatform_WX_ALI_Pay && RuvoSDKBridge::Call; }
    static void Login() { RuvoSDKBridge::Login(); }
    static void RegisterALiApp(const std::string& appId) { RuvoSDKBridge::RegisterALiApp(appId); }
    static void StartAliPay(const std::string& orderInfo) { RuvoSDKBridge::StartAliPay(orderInfo); }
    static void StartWXPay(const std::string& orderInfo);
    static void InitByteDanceAds(const std::string& appid, const std::string& appName, int bShowNotify,
                                 int bDebug) {
        RuvoSDKBridge::InitByteDanceAds(appid, appName, bShowNotify, bDebug);
    }
    static void InitGrowMoreAds(const std::string& appid, const std::string& appName, int bOpenTest,
                                int bDebug) {
        RuvoSDKBridge::InitGrowMoreAds(appid, appName, bOpenTest, bDebug);
    }
    static void requestPermissionIfNecessary() { RuvoSDKBridge::requestPermissionIfNecessary(); }
    static void GrowthDispatcher(const std::string& appName, const std::string& uniqueId,
                                 const std::string& imei, const std::string& oaid,
                                 const std::string& androidID, const std::string& adPlatform) {
        RuvoSDKBridge::GrowthDispatcher(appName, uniqueId, imei, oaid, androidID, adPlatform);
    }
    static bool GetActiveInfo() { return RuvoSDKBridge::GetActiveInfo(); }
    static void GetOAID(const std::string& gameObjectName, const std::string& cbFuncName,
                        const std::string& cert) {
        RuvoSDKBridge::GetOAID(gameObjectName, cbFuncName, cert);
    }

private:
    void Init();
};

/// Hears what the SDK reports. It changes nothing in the game: what was paid is said by the server alone.
class RuvoCallBackListener {
public:
    using CallBack = Delegate<void(std::int32_t iReturnValue)>;
    static void SetLoginCallBack(CallBack callBack) { m_LoginCallback = std::move(callBack); }
    static void SetRegisterCallBack(CallBack callBack) { m_RegisterCallback = std::move(callBack); }

    // By their names on the phone's side; on any thread.

    static void onReceiveAd();
    static void onFailedToReceiveAd(std::int32_t errorcode);
    static void onLogin(std::int32_t iReturnCode);
    static void onRegister(std::int32_t iReturnCode);
    static void OnSyncCharge(const std::string& strChargeInfo, std::int32_t iPayType, bool bSuccees);
    static void OnMessage(const std::string& strMsg);
    static void OnConsume(std::int32_t iChargeNum, std::int32_t iReturnCode);

private:
    static inline CallBack m_LoginCallback, m_RegisterCallback;
};
