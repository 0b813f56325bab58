#pragma once
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "Brisol/tables/SharedEnums.h"
#include "platform/Delegate.h"

/// What the distribution channel's SDK on the phone does for the game: payment, advert networks, device ids,
/// permissions. Each operation is a static method of one of its classes.
class RuvoSDKBridge {
public:
    /// Objects that only the phone's side has.
    enum class JavaObject { Activity, ApplicationContext, Listener };
    using Argument = std::variant<std::string, JavaObject>;
    using Arguments = std::vector<Argument>;
    /// A phone build sets it to what calls the method; it answers with the method's result as text, "true" or
    /// "false" for a yes or no. Without one, nothing below does anything.
    static inline Delegate<std::string(std::string_view javaClass, std::string_view method,
                                       const Arguments& arguments)>
        Call;

    /// What the SDK reports goes to a RuvoCallBackListener from now on.
    static void RegisterCallBack();
    static void InitRuvoSDK() { RegisterCallBack(); }

    // Only where the channel takes payments.

    static void Login();
    static void RegisterALiApp(const std::string& appId);
    static void StartAliPay(const std::string& orderInfo);
    static void StartWXPay(const std::string& orderInfo);

    // The networks whose adverts bring players.

    static void TTADS_Init(const std::string& appid, const std::string& channelID,
                           const std::string& enableLog, const std::string& enableSession);
    static void TTADS_Register(const std::string& registerPlatform);
    static void TTADS_Purchase(const std::string& type, const std::string& name, const std::string& id,
                               const std::string& count, const std::string& payWay, const std::string& money);
    static void TTADS_CustomMsg(const std::string& infos);
    static void KuaiShou_Init(const std::string& appid, const std::string& appName,
                              const std::string& channel, const std::string& enableLog);
    static void KuaiShou_CreateGameRole(const std::string& name);
    static void KuaiShou_Register();
    static void KuaiShou_Purchase(const std::string& money);
    static void KuaiShou_UpdateLevel(const std::string& level);
    static void KuaiShou_PageResume();
    static void KuaiShou_PagePause();
    static void BaiDu_Init(const std::string& appid, const std::string& secretKey,
                           const std::string& enableLog);
    static void BaiDu_Register();
    static void BaiDu_Purchase(const std::string& itemName, const std::string& money);
    static void GrowthDispatcher(const std::string& appName, const std::string& uniqueId,
                                 const std::string& imei, const std::string& oaid,
                                 const std::string& androidID, const std::string& adPlatform);
    static void UMengInit(const std::string& appKey, const std::string& pushSecret,
                          const std::string& channel);

    // Adverts that players watch.

    static void InitByteDanceAds(const std::string& appid, const std::string& appName, int bShowNotify,
                                 int bDebug);
    static void InitGrowMoreAds(const std::string& appid, const std::string& appName, int bOpenTest,
                                int bDebug);
    static void requestPermissionIfNecessary();

    // The device; empty text or false without a phone.

    static std::string GetAndroidId();
    static std::string GetUniqueID();
    static bool GetActiveInfo();
    /// The answer goes to that method of that scene object.
    static void GetOAID(const std::string& gameObjectName, const std::string& cbFuncName,
                        const std::string& cert);
};
