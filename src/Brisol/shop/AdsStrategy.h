#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "platform/Delegate.h"

struct MsgHeader;
struct Msg_S_C_ACK_GameAdsReward;
struct Msg_S_C_Ack_AdsUserInfo;
struct Msg_S_C_Ack_OnAdsPlayEnd;
struct Msg_S_C_Ack_OnServerShowRedPoint;
struct Msg_S_C_Ads_ParameterEx;
struct Msg_S_C_Ads_Play;
struct Msg_S_C_Ads_Play1;
struct Msg_S_C_Adv_Init;

/// The networks that play adverts.
enum class ADSType : std::int32_t { ADSType_Engine, ADSType_ByteDance, ADSType_UNKNOWN };
enum class eFuncAdsType : std::int32_t;
enum class eAdsShowType { eAdsShowType_LoadNow, eAdsShowType_PlayNow, eAdsShowTypeMax };

/// What the server has counted of the player's adverts.
struct AdsUserInfo {
    std::int64_t MainLastPlayTime = 0;          // server time in seconds
    std::int32_t MainRedPointTimeInterval = 1;  // minutes
    std::int32_t MainAverageCntAllDays = 0, MainTotalAdsCnt = 0, MainTodayAdsCnt = 0;
    std::int32_t PayLevel = 0, TotalLoginDays = 0;
};

/// How the server wants adverts to be offered; the last ones are for the platform's networks.
struct AdsStrategyConfig {
    std::int32_t AutoLoadAds = 1;
    std::int32_t CoolingTimeMin = 10, CoolingTimeMax = 30;  // seconds between two adverts
    std::int32_t MainRedPointTimeMin = 10, MainRedPointTimeMax = 30;
    // The player is invited below these counts, below this pay level, from so many days on.
    std::int32_t MainRedPointCntCompare = 3, MainAverageCntCompare = 5, RedPointPayLevelCompare = 5;
    std::int32_t ExploreMapRedpointCDTime = 2;
    std::int32_t MainRedPointLoginDaysRequire = 5;
    std::int32_t Server_MainRedPoint_ReqECPMTimeInterval = 2, Server_MainRedPoint_ECPMCompare = 2;
    std::int32_t Server_MainRedPoint_SendStartIndex = 2, Server_MainRedPoint_SendInterval = 2;
    std::int32_t Server_MainRedPoint_SendPercent = 20;
    std::int32_t ReqLoadAds_CDTime = 10;
    std::int32_t ReLoadWhenFail = 1, ReLoadIntervalWhenFail = 15;
    std::int32_t UsePlatformCache = 0, MannualReqAdsInterval = 10;
};

/// What has changed of the offer.
enum class eAdsState {
    eAdsState_CD,
    eAdsState_MainRedPoint,
    eAdsState_ExploreMapRedPoint,
    eAdsState_ExtraEarn,
    eAdsState_Max,
};

/// What the button of the home tab shows.
struct AdsStrategyData {
    bool Enable = false;                    // the last advert is long enough ago
    std::string Infos;                      // why it is off, or what it gives more; for the advert layer
    std::optional<double> LastPlayAdsTime;  // seconds since the application has started
    std::int32_t CoolingTime = 0;           // seconds
    bool ShowMainRedTipsPoint = false, ServerShowMainRedTipsPoint = false;
    bool ShowProbRedPoint = false, ExtraEarn = false;

    /// An advert has been played.
    void Reset(const AdsStrategyConfig& config, double now);
};

/// Adverts that the player watches for a reward. The server decides on each advert and each reward; this
/// chooses the network and says when the home tab offers one. The platform's advert layer sets the hooks;
/// without it there are no adverts.
class AdsStrategy {
public:
    static AdsStrategy* Instance();
    static void RegisterMessages();

    struct Hooks {
        // They answer whether the network has taken the request.
        Delegate<bool()> ShowAds;
        Delegate<bool(const std::string& codeName, eAdsShowType type)> ShowByteDanceAds;
        Delegate<void(const std::string& data, const std::string& dataEx, const std::string& cfg)>
            ParsedAdsData;
        Delegate<void(const AdsUserInfo& info)> AdsUserInfoCallback;
    };
    Hooks hooks;

    /// For a server that takes adverts as watched, as that of ./play does.
    static void LeaveToServer();

    // For the windows.

    bool HasNetwork() const { return hooks.ShowAds || hooks.ShowByteDanceAds; }
    /// The last advert is long enough ago.
    bool UnlockAds() const { return m_data.Enable; }
    /// Else: how long the player still waits, if there is another one today.
    std::string WhyNone() const;
    /// The player is invited to watch one.
    bool ShowAdsAlert() const { return m_data.ShowMainRedTipsPoint; }
    /// False while a reward is claimed.
    bool IsBtnEnable() const { return m_now >= m_btnOffUntil; }
    /// How many rewards are left.
    std::int32_t RewardsLeft() const;
    void ReqAdsPlay(eFuncAdsType type);
    /// Each frame, with the time since the application has started.
    void Update(double now);

    // For the advert layer.

    /// An advert has ended.
    void OnPlayEnd(bool bSucceed, ADSType type);
    /// After that, at once or when its network has confirmed it: claims what the server has promised for a
    /// whole one.
    void CallBackView(bool bSucceed, ADSType type);
    /// 1: no more adverts today; 2: not now.
    static void CallBackViewEx(int nType);
    void SendAdsError(ADSType type, std::int32_t nErrorCode, const std::string& strErr) const;
    const AdsStrategyConfig& Config() const { return m_config; }
    const AdsStrategyData& Data() const { return m_data; }
    /// The player can see the button for adverts: see WQ_GameMain_HomeLogic.cpp.
    static bool IsViewShow();
    /// There is no place where adverts may not be shown.
    static bool CanShowView() { return true; }
    /// How many rewards there are in all.
    std::int32_t GetTotalCount() const { return m_TotalRewardCount; }
    /// The next reward is a double one.
    void UpdateAdsExtraMoney(bool bExtraEarn);
    /// Off it is for five seconds at most.
    void SetBtnEnable(bool bEnable);

    /// The server has named all counters anew.
    void CheckAdsTaskCount();

private:
    static void OnAckAdsPlay(const MsgHeader& header, const Msg_S_C_Ads_Play& message);
    static void OnAckAdsPlay1(const MsgHeader& header, const Msg_S_C_Ads_Play1& message);
    static void OnAckGameAdsReward(const MsgHeader& header, const Msg_S_C_ACK_GameAdsReward& message);
    static void OnAckAdvInit(const MsgHeader& header, const Msg_S_C_Adv_Init& message);
    static void ParsedAdsDataCallBack(const MsgHeader& header, const Msg_S_C_Ads_ParameterEx& message);
    static void OnAdsUserInfo(const MsgHeader& header, const Msg_S_C_Ack_AdsUserInfo& message);
    static void OnAdsPlayEnd(const MsgHeader& header, const Msg_S_C_Ack_OnAdsPlayEnd& message);
    static void OnServerShowRedPoint(const MsgHeader& header,
                                     const Msg_S_C_Ack_OnServerShowRedPoint& message);
    void ParseVersionByServerContorl(const std::string& text);
    void ParseAdsStrategyConfig(const std::string& text);

    void Play(const auto& message, const std::string& codeName);
    bool Show(ADSType type, const std::string& codeName) const;
    ADSType GetAdsPlayType(ADSType wanted, bool bForce);
    bool MayInvite() const;
    void UpdateCooling(double now);
    void DoAdsUpdate(eAdsState state) const;

    // Between the networks
    bool m_UseAdsStragies = true, m_AutoFailChanger = false;
    std::int32_t m_TotalRewardCount = 50;
    std::int32_t m_TotalByteDanceAdsCounts = 49, m_CurByteDancePlayedCount = 0;
    std::int32_t m_TimeInterval = 60;  // seconds after an advert in which they take turns
    std::int32_t m_ChangeTypeCountLimit = 5, m_ContinuePlayedCount = 0;
    ADSType m_LastPlayedAdsType = ADSType::ADSType_UNKNOWN;
    double m_LastPlayedAdsTime = 0;

    // What the button shows
    AdsStrategyConfig m_config;
    AdsUserInfo m_user;
    AdsStrategyData m_data;
    double m_btnOffUntil = 0;

    // The advert that the server has granted
    eFuncAdsType m_EnFuncAdsType{7};  // FAT_max
    std::int32_t m_AdsRandKey = 0;
    std::int32_t m_bNetAdv = 0;
    double m_now = 0;
};
