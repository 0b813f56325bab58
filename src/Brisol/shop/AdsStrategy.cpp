/*
 * Plays adverts for rewards and decides when the button for them is on or marked. ReqAdsPlay asks
 * the server, Play picks a network from the answer and calls its hook, OnPlayEnd records the end
 * and starts the cooling, and CallBackView reports to the server and asks for the reward. Which
 * reward is meant travels in m_EnFuncAdsType, which Play overwrites with the server's answer.
 * Update sets the clock m_now that the other methods measure by, and moves the cooling and the red
 * point on. The limits come from the server as texts that two parsers read.
 */
#include "Brisol/shop/AdsStrategy.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/UmengApp.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Numbers.h"
#include "platform/Random.h"
#include "platform/Text.h"
#include "platform/Utf8.h"

using enum ADSType;
using enum eFuncAdsType;
using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_Loading{1550}, kText_NotReady{1551}, kText_Double{1552},
    kText_Rests{1613};

constexpr int kNetworkSettings = 1201, kOfferSettings = 1204;  // control texts

// Needs a player; both callers test for one first.
std::int32_t RewardsTaken() {
    return GameMain::m_GameMainPlayer->GetCharVar(Cfg_Data::Instance()->m_nAdsTaskID);
}
bool CanTell() {
    return GameMain::m_GameMainPlayer && CServerTime::Instance()->IsInitedTime();
}
// The tag "Main" is also the one that OnAdsPlayEnd lets through. Types outside these three send an
// empty tag.
const char* TagOf(eFuncAdsType type) {
    return type == FAT_Normal              ? "Main"
           : type == FAT_AdsBabel_ExitItem ? "AdsBabel_ExitItem"
           : type == FAT_AdsBabel_Retain   ? "AdsBabel_Retain"
                                           : "";
}
const char* NameOf(ADSType type) {
    return type == ADSType_Engine      ? "ADSType_Engine"
           : type == ADSType_ByteDance ? "ADSType_ByteDance"
                                       : "ADSType_UNKNOWN";
}

}  // namespace

AdsStrategy* AdsStrategy::Instance() {
    static AdsStrategy* m_Inst = new AdsStrategy;
    return m_Inst;
}

void AdsStrategy::RegisterMessages() {
    CTaskCount::OnReplaced = {Instance(), &AdsStrategy::CheckAdsTaskCount};
    OnAnswer<&AdsStrategy::OnAckAdsPlay>();
    OnAnswer<&AdsStrategy::OnAckAdsPlay1>();
    OnMessage<&AdsStrategy::OnAckAdvInit>();
    OnAnswer<Msg_S_C_Adv_Reward>();
    OnAnswer<&AdsStrategy::OnAckGameAdsReward>();
    OnMessage<&AdsStrategy::ParsedAdsDataCallBack>();
    OnMessage<&AdsStrategy::OnAdsUserInfo>();
    OnMessage<&AdsStrategy::OnAdsPlayEnd>();
    OnMessage<&AdsStrategy::OnServerShowRedPoint>();
    LoginNet::Instance()->OnControl(kNetworkSettings,
                                    {Instance(), &AdsStrategy::ParseVersionByServerContorl});
    LoginNet::Instance()->OnControl(kOfferSettings, {Instance(), &AdsStrategy::ParseAdsStrategyConfig});
}

// Installs hooks for both networks that show no advert and go straight to a successful end and the
// request for the reward.
void AdsStrategy::LeaveToServer() {
    const auto show = [](ADSType type) {
        AdsStrategy& adverts = *Instance();
        // The answer true here means that the call is dealt with; false could make Play call the
        // other network's hook, and the tip would come twice.
        if (adverts.m_EnFuncAdsType == FAT_Normal && adverts.RewardsLeft() < 1) {
            constexpr int kNoMoreToday = 1;
            CallBackViewEx(kNoMoreToday);
            return true;
        }
        adverts.OnPlayEnd(true, type);
        adverts.CallBackView(true, type);
        return true;
    };
    Instance()->hooks.ShowAds = [show] { return show(ADSType_Engine); };
    Instance()->hooks.ShowByteDanceAds = [show](const std::string&, eAdsShowType) {
        return show(ADSType_ByteDance);
    };
}

// The road of one advert: request, answer, network, end, reward.

void AdsStrategy::ReqAdsPlay(eFuncAdsType type) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return MessageTipsLogic::Tip(kText_NotReady);
    // Holds until the answer comes; Play then takes the type that the server names.
    m_EnFuncAdsType = type;
    Send(Msg_C_S_Ads_ReqPlay1{.szGame = LogicCommon::m_strBundleID,
                              .n64ServerID = player->GetDBid(),
                              .nPlayCount = RewardsTaken(),
                              .nAdsRewardType = static_cast<std::int32_t>(type),
                              .szType = TagOf(type)});
}

void AdsStrategy::OnAckAdsPlay(const MsgHeader&, const Msg_S_C_Ads_Play& message) {
    Instance()->Play(message, "");
}
void AdsStrategy::OnAckAdsPlay1(const MsgHeader&, const Msg_S_C_Ads_Play1& message) {
    Instance()->Play(message, message.szType);
}

void AdsStrategy::Play(const auto& message, const std::string& codeName) {
    // A type out of range becomes FAT_max, for which CallBackView sends nothing, so no reward is
    // asked for.
    const bool known =
        message.nAdsRewardType >= 0 && message.nAdsRewardType < static_cast<std::int32_t>(FAT_max);
    m_EnFuncAdsType = known ? static_cast<eFuncAdsType>(message.nAdsRewardType) : FAT_max;
    m_AdsRandKey = message.nRandKey;
    ADSType type = message.nAdsType == 0   ? ADSType_Engine
                   : message.nAdsType == 1 ? ADSType_ByteDance
                                           : ADSType_UNKNOWN;
    // GetAdsPlayType counts as it chooses, so it must run once per advert.
    if (m_UseAdsStragies)
        type = GetAdsPlayType(type, message.bForceAdsType == 1);
    else
        DebugCustom::Log("UseAdsStragies == false");
    DebugCustom::Log(std::string("curAdsType:") + NameOf(type));
    // A network that refuses says itself why, through CallBackViewEx.
    if (Show(type, codeName) || !m_AutoFailChanger) return;
    // One try with the other network; its failure is not followed by a further one.
    Show(type == ADSType_Engine ? ADSType_ByteDance : ADSType_Engine, codeName);
    DebugCustom::Log("切换到其他广告");
}

bool AdsStrategy::Show(ADSType type, const std::string& codeName) const {
    return type == ADSType_Engine ? hooks.ShowAds()
                                  : hooks.ShowByteDanceAds(codeName, eAdsShowType::eAdsShowType_LoadNow);
}

// Takes turns between the networks while adverts follow each other within m_TimeInterval seconds;
// a forced or later advert keeps the wanted type, up to the test of the total at the end. With a
// limit of 5 and a count of 0, Engine is followed by ByteDance; the next four choices raise the
// count to 4 and stay with ByteDance, and the fifth reaches 5, returns to Engine and sets the
// count to 0.
ADSType AdsStrategy::GetAdsPlayType(ADSType wanted, bool bForce) {
    ADSType type = wanted;
    if (!bForce && m_now - m_LastPlayedAdsTime < m_TimeInterval) {
        if (m_LastPlayedAdsType == ADSType_Engine) type = ADSType_ByteDance;
        if (m_LastPlayedAdsType == ADSType_ByteDance) {
            const bool changes = ++m_ContinuePlayedCount >= m_ChangeTypeCountLimit;
            if (changes) DebugCustom::Log("ChangeTypeCountLimit:" + std::to_string(m_ContinuePlayedCount));
            if (changes) m_ContinuePlayedCount = 0;
            type = changes ? ADSType_Engine : ADSType_ByteDance;
        }
    }
    // Stands outside the branch above, so a count past the total leads to Engine even when the
    // server forces ByteDance.
    if (m_CurByteDancePlayedCount <= m_TotalByteDanceAdsCounts) return type;
    DebugCustom::Log("TotalByteDanceAdsCounts:" + std::to_string(m_CurByteDancePlayedCount));
    m_ContinuePlayedCount = 0;
    return ADSType_Engine;
}

void AdsStrategy::OnPlayEnd(bool bSucceed, ADSType type) {
    // Noted for failures too, so a network that failed counts as the last one when the next turn
    // is chosen.
    m_LastPlayedAdsType = type;
    m_LastPlayedAdsTime = m_now;
    using enum UmengApp::EEvent;
    if (const UmengApp* reports = UmengApp::Instance()) reports->Event(bSucceed ? eAdsSuccess : eAdsFail, "");
    if (!bSucceed) return;
    // The count goes up inside the log text; without that line GetAdsPlayType would have no fresh
    // number to compare with the total.
    if (type == ADSType_ByteDance)
        DebugCustom::Log("Succeed Play Byte Count:" + std::to_string(++m_CurByteDancePlayedCount));
    m_data.Reset(m_config, m_now);
    DoAdsUpdate(eAdsState::eAdsState_CD);
    DoAdsUpdate(eAdsState::eAdsState_MainRedPoint);
    m_user.MainLastPlayTime = CServerTime::Instance()->GetNowTime();
}

void AdsStrategy::CallBackView(bool bSucceed, ADSType type) {
    if (!bSucceed || !CanTell()) return;
    if (m_EnFuncAdsType == FAT_AdsBabel_ExitItem || m_EnFuncAdsType == FAT_AdsBabel_Retain)
        Send(Msg_C_S_Req_Tovu_GameAdsReward_BabelTower{static_cast<std::int32_t>(m_EnFuncAdsType),
                                                       m_AdsRandKey});
    if (m_EnFuncAdsType != FAT_Normal) return;
    Send(Msg_C_S_Adv_Log{.n64ServerID = GameMain::m_GameMainPlayer->GetDBid(),
                         .nAdvType = static_cast<std::int32_t>(type),
                         .bNetAdv = m_bNetAdv,
                         .szGame = LogicCommon::m_strBundleID});
    if (RewardsLeft() < 1) return;
    // Keeps the button off while the request is on its way; the answer or the time limit in
    // SetBtnEnable ends that.
    SetBtnEnable(false);
    Send(Msg_C_S_REQ_GameAdsReward{});
}

// Without a player there is nothing left. If the server lowers the total to 10 after 12 were
// taken, the result is 0, not -2.
std::int32_t AdsStrategy::RewardsLeft() const {
    return GameMain::m_GameMainPlayer ? std::max(m_TotalRewardCount - RewardsTaken(), 0) : 0;
}

void AdsStrategy::CallBackViewEx(int nType) {
    if (!CanTell()) return;
    if (nType == 1) MessageTipsLogic::Tip(eEnumType_ShowAds1);
    if (nType == 2) MessageTipsLogic::Tip(eEnumType_ShowAds2);
}

void AdsStrategy::SendAdsError(ADSType type, std::int32_t nErrorCode, const std::string& strErr) const {
    if (!CanTell()) return;
    constexpr std::size_t kLongest = 254;  // characters
    // The text is first made valid UTF-8 and then cut by characters; a cut by bytes could split a
    // character in two. An error of 300 characters goes out with its first 254.
    Send(Msg_C_S_Adv_ErrLog{.n64ServerID = GameMain::m_GameMainPlayer->GetDBid(),
                            .nAdvType = static_cast<std::int32_t>(type),
                            .bNetAdv = m_bNetAdv,
                            .szGame = LogicCommon::m_strBundleID,
                            .nErrorCode = nErrorCode,
                            .szError = FromCharacters(ToCharacters(ValidUtf8(strErr)).substr(0, kLongest))});
}

void AdsStrategy::OnAckGameAdsReward(const MsgHeader&, const Msg_S_C_ACK_GameAdsReward&) {
    Instance()->SetBtnEnable(true);
}

void AdsStrategy::SetBtnEnable(bool bEnable) {
    constexpr double kLongestWait = 5;
    // Turned off at m_now = 100, the button waits until 105, so a lost answer cannot block it for
    // good.
    m_btnOffUntil = bEnable ? 0 : m_now + kLongestWait;
    UIUpdate::NeedUpdateUI();
}

void AdsStrategy::CheckAdsTaskCount() {
    m_CurByteDancePlayedCount = CTaskCount::Instance()->GetTaskCount(Cfg_Data::Instance()->GetAdsTaskID(1));
}

// When the button offers one.

bool AdsStrategy::MayInvite() const {
    return m_user.TotalLoginDays >= m_config.MainRedPointLoginDaysRequire &&
           m_user.PayLevel < m_config.RedPointPayLevelCompare;
}

void AdsStrategyData::Reset(const AdsStrategyConfig& config, double now) {
    // The upper limit is at least one above the lower, so limits of 30 and 30 become 30 and 31 and
    // the range is not empty.
    CoolingTime = Random::Shared().Int(config.CoolingTimeMin,
                                       std::max(config.CoolingTimeMax, config.CoolingTimeMin + 1));
    // ExtraEarn and a red point that the server asked for are left as they are.
    Enable = ShowMainRedTipsPoint = false;
    Infos = UICommon::GetString(kText_Loading);
    LastPlayAdsTime = now;
}

void AdsStrategy::DoAdsUpdate(eAdsState state) const {
    if (state == eAdsState::eAdsState_CD || state == eAdsState::eAdsState_MainRedPoint ||
        state == eAdsState::eAdsState_ExtraEarn)
        UIUpdate::NeedUpdateUI();
}

void AdsStrategy::UpdateCooling(double now) {
    // With no time noted there is nothing to measure from, and the cooling is not over. With a
    // start at 100 and 30 seconds to cool, it is over past 130, not at 130 itself.
    const bool isOver = m_data.LastPlayAdsTime && now - *m_data.LastPlayAdsTime > m_data.CoolingTime;
    // Work is needed when the state changes, and also while cooling with an empty text, which then
    // gets the loading text.
    if (isOver == m_data.Enable && !(m_data.Infos.empty() && !isOver)) return;
    m_data.Enable = isOver;
    m_data.Infos = isOver ? "" : UICommon::GetString(kText_Loading);
    DoAdsUpdate(eAdsState::eAdsState_CD);
}

std::string AdsStrategy::WhyNone() const {
    if (RewardsLeft() < 1) return UICommon::GetString(eEnumType_ShowAds1);
    if (!m_data.LastPlayAdsTime) return UICommon::GetString(kText_Loading);
    // The fraction is cut off and 1 added: 19.6 seconds left read as 20, and the last 0.4 as 1
    // instead of 0.
    const double left = *m_data.LastPlayAdsTime + m_data.CoolingTime - m_now;
    return UICommon::GetString(kText_Rests, static_cast<std::int32_t>(left) + 1);
}

void AdsStrategy::UpdateAdsExtraMoney(bool bExtraEarn) {
    m_data.ExtraEarn = bExtraEarn;
    if (!m_data.Enable) return;
    m_data.Infos = bExtraEarn ? UICommon::GetString(kText_Double) : "";
    DoAdsUpdate(eAdsState::eAdsState_ExtraEarn);
}

void AdsStrategy::Update(double now) {
    // Read before m_now moves, because a button waiting in SetBtnEnable can come back through the
    // clock alone, and that change needs a redraw.
    const bool wasOn = IsBtnEnable();
    m_now = now;
    // Without a network the clock still runs, but cooling and red point stand still.
    if (!HasNetwork()) return;
    if (IsBtnEnable() && !wasOn) UIUpdate::NeedUpdateUI();
    const bool redPoint = m_data.ShowMainRedTipsPoint;
    // The server's wish stays pending until the player meets the limits, then it is used up.
    if (m_data.ServerShowMainRedTipsPoint && MayInvite()) {
        m_data.ServerShowMainRedTipsPoint = false;
        // UpdateCooling asks for more than the cooling time, so with 0 to cool a start 1 second
        // ago is over in this same call; a start at now would not be.
        m_data.LastPlayAdsTime = now - 1;  // at once
        m_data.CoolingTime = 0;
        m_data.ShowMainRedTipsPoint = true;
    }
    UpdateCooling(now);
    // Whole minutes: 359 seconds count as 5. An interval of 5 must be exceeded, so the point can
    // come from 360 seconds on.
    const std::int64_t minutes = (CServerTime::Instance()->GetNowTime() - m_user.MainLastPlayTime) / 60;
    // Or-ing keeps a point that is already shown until Reset clears it, even if the conditions
    // lapse.
    m_data.ShowMainRedTipsPoint |=
        m_data.Enable && MayInvite() && m_user.MainAverageCntAllDays < m_config.MainAverageCntCompare &&
        m_user.MainTodayAdsCnt < m_config.MainRedPointCntCompare && minutes > m_user.MainRedPointTimeInterval;
    if (redPoint != m_data.ShowMainRedTipsPoint) DoAdsUpdate(eAdsState::eAdsState_MainRedPoint);
}

// What the server says.

void AdsStrategy::OnAckAdvInit(const MsgHeader&, const Msg_S_C_Adv_Init& message) {
    if (message.nAdvType < 0 || message.nAdvType > 1) DebugCustom::Log("ADSType Error");
    Instance()->m_bNetAdv = message.bNetAdv;
}

void AdsStrategy::ParsedAdsDataCallBack(const MsgHeader&, const Msg_S_C_Ads_ParameterEx& message) {
    Instance()->hooks.ParsedAdsData(message.szData, message.szDataEx, message.szDataEx1);
}

void AdsStrategy::OnAdsUserInfo(const MsgHeader&, const Msg_S_C_Ack_AdsUserInfo& message) {
    AdsUserInfo& user = Instance()->m_user;
    // A last time of 0 is taken as now; counted from 0 the minutes in Update would be past the
    // interval at once.
    user = {.MainLastPlayTime =
                message.lLastPlayTime != 0 ? message.lLastPlayTime : CServerTime::Instance()->GetNowTime(),
            .MainRedPointTimeInterval = message.nRedPointTimeInterval,
            .MainAverageCntAllDays = message.nMainAverageCntAllDays,
            .MainTotalAdsCnt = message.nTodayAdsCnt,
            .MainTodayAdsCnt = message.nMainTodayAdsCnt,
            .PayLevel = message.nPayLevel,
            .TotalLoginDays = message.nTotalLoginDays};
    Instance()->hooks.AdsUserInfoCallback(user);
}

void AdsStrategy::OnAdsPlayEnd(const MsgHeader&, const Msg_S_C_Ack_OnAdsPlayEnd& message) {
    if (message.szAdsType != "Main") return;
    AdsUserInfo& user = Instance()->m_user;
    user.MainLastPlayTime = CServerTime::Instance()->GetNowTime();
    user.MainRedPointTimeInterval = message.nRedPointTimeInterval;
    user.MainTodayAdsCnt = message.nMainTodayAdsCnt;
}

void AdsStrategy::OnServerShowRedPoint(const MsgHeader&, const Msg_S_C_Ack_OnServerShowRedPoint&) {
    // Just a wish; Update acts on it once there is a network and MayInvite agrees.
    Instance()->m_data.ServerShowMainRedTipsPoint = true;
}

/// "1|0|50|5*60|1*49": by turns or not, the other network after a failure, rewards; a change after so many
/// adverts within so many seconds; the most adverts of a network.
void AdsStrategy::ParseVersionByServerContorl(const std::string& text) {
    const std::vector<std::string_view> parts = Split(text, '|');
    if (parts.size() < 4) return;
    const auto pairOf = [](std::string_view part) -> std::optional<std::pair<std::int32_t, std::int32_t>> {
        const std::vector<std::string_view> both = Split(part, '*');
        const auto first = ParseNumber<std::int32_t>(both[0]);
        const auto second = both.size() == 2 ? ParseNumber<std::int32_t>(both[1]) : std::nullopt;
        return first && second ? std::optional(std::pair(*first, *second)) : std::nullopt;
    };
    // Starting from the present values, a bad number leaves its own and later settings as they
    // were. "1|x|50|5*60" turns the alternation on, keeps the other two, logs an error and stops
    // before the pair.
    std::int32_t byTurns = m_UseAdsStragies, changes = m_AutoFailChanger;
    std::int32_t* const values[] = {&byTurns, &changes, &m_TotalRewardCount};
    bool good = true;  // the first bad number ends the reading
    for (std::size_t i = 0; good && i < std::size(values); ++i) {
        const auto value = ParseNumber<std::int32_t>(parts[i]);
        good = value.has_value();
        if (good) *values[i] = *value;
    }
    m_UseAdsStragies = byTurns != 0;
    m_AutoFailChanger = changes != 0;
    if (!good) return DebugCustom::LogError("ads cfg err! " + text);
    const auto turns = pairOf(parts[3]);
    if (!turns) return DebugCustom::LogError("ads cfg err! " + std::string(parts[3]));
    std::tie(m_ChangeTypeCountLimit, m_TimeInterval) = *turns;
    // Pairs for networks other than 1, the number for ByteDance, are passed over, and so are
    // malformed ones; of two for it the last counts.
    for (std::size_t i = 4; i < parts.size(); ++i)
        if (const auto most = pairOf(parts[i]); most && most->first == 1)
            m_TotalByteDanceAdsCounts = most->second;
    UIUpdate::NeedUpdateUI();
}

void AdsStrategy::ParseAdsStrategyConfig(const std::string& text) {
    using Cfg = AdsStrategyConfig;
    // The order is that of the numbers in the text, so moving an entry would put numbers into the
    // wrong settings. A new entry goes at the end, and kGroupEnds needs its new end.
    static constexpr std::int32_t Cfg::*kValues[] = {&Cfg::AutoLoadAds,
                                                     &Cfg::CoolingTimeMin,
                                                     &Cfg::CoolingTimeMax,
                                                     &Cfg::MainRedPointTimeMin,
                                                     &Cfg::MainRedPointTimeMax,
                                                     &Cfg::MainRedPointCntCompare,
                                                     &Cfg::MainAverageCntCompare,
                                                     &Cfg::RedPointPayLevelCompare,
                                                     &Cfg::ExploreMapRedpointCDTime,
                                                     &Cfg::MainRedPointLoginDaysRequire,
                                                     &Cfg::Server_MainRedPoint_ReqECPMTimeInterval,
                                                     &Cfg::Server_MainRedPoint_ECPMCompare,
                                                     &Cfg::Server_MainRedPoint_SendStartIndex,
                                                     &Cfg::Server_MainRedPoint_SendInterval,
                                                     &Cfg::Server_MainRedPoint_SendPercent,
                                                     &Cfg::ReqLoadAds_CDTime,
                                                     &Cfg::ReLoadWhenFail,
                                                     &Cfg::ReLoadIntervalWhenFail,
                                                     &Cfg::UsePlatformCache,
                                                     &Cfg::MannualReqAdsInterval};
    // Newer servers send more; what belongs together is there as a whole or not at all.
    constexpr std::size_t kGroupEnds[] = {9, 10, 15, 16, 20};
    const std::vector<std::string_view> parts = Split(text, '*');
    // Takes the largest group end that fits: 12 numbers give 10 and the last two are ignored,
    // fewer than 9 give 0 and change nothing.
    std::size_t count = 0;
    for (const std::size_t end : kGroupEnds)
        if (parts.size() >= end) count = end;
    for (std::size_t i = 0; i < count; ++i) {
        const auto value = ParseNumber<std::int32_t>(parts[i]);
        // Stops at the first bad number; the settings before it have already changed.
        if (!value) return;
        m_config.*kValues[i] = *value;
    }
}
