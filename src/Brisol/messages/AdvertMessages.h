/*
 * Lets client and server settle whether an advert plays, report how it went and claim its reward.
 * The answer to a play request brings nRandKey, which goes back in the reward request and has a
 * place in the reply to that. Three messages come in a short and a long form; the long one starts
 * with the fields of the short one and adds texts after them. Texts have fixed lengths and travel
 * whole, so the size checks are plain sums of the fields.
 */
#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// Whether an advert may play, and which.

struct Msg_C_S_Ads_ReqPlay {
    static constexpr MsgInfo kMsg{1747};
    Text<MESSAGELEN_DEFINE::Length64> szGame{};
    std::int64_t n64ServerID = 0;
    std::int32_t nPlayCount = 0;
    std::int32_t n1 = 0;
    std::int32_t n2 = 0;
    std::int32_t nAdsRewardType = 0;
    std::int32_t n4 = 0;
};
// 64 for the text, 8 for the id and five numbers of 4 make 92; the longer form adds 32 + 32 + 64
// and comes to 220.
static_assert(wire_size<Msg_C_S_Ads_ReqPlay> == 92);

struct Msg_C_S_Ads_ReqPlay1 {
    static constexpr MsgInfo kMsg{1748};
    Text<MESSAGELEN_DEFINE::Length64> szGame{};
    std::int64_t n64ServerID = 0;
    std::int32_t nPlayCount = 0;
    std::int32_t n1 = 0;
    std::int32_t n2 = 0;
    std::int32_t nAdsRewardType = 0;
    std::int32_t n4 = 0;
    Text<MESSAGELEN_DEFINE::Length32> szType{};
    Text<MESSAGELEN_DEFINE::Length32> szData1{};
    Text<MESSAGELEN_DEFINE::Length64> szData2{};
};
static_assert(wire_size<Msg_C_S_Ads_ReqPlay1> == 220);

struct Msg_S_C_Ads_Play {
    static constexpr MsgInfo kMsg{2811};
    std::int32_t nAdsType = 0;  // the advert network
    // The flags here are 32-bit numbers, not bools, so the six fields give 24 bytes. Making one of
    // them a bool would shrink the message to 21.
    std::int32_t bForceAdsType = 0;
    std::int32_t nBuyMoney = 0;
    std::int32_t bSkipAds = 0;
    std::int32_t nAdsRewardType = 0;
    std::int32_t nRandKey = 0;  // for Msg_C_S_Req_Tovu_GameAdsReward_BabelTower
};
static_assert(wire_size<Msg_S_C_Ads_Play> == 24);

struct Msg_S_C_Ads_Play1 {
    static constexpr MsgInfo kMsg{2812};
    std::int32_t nAdsType = 0;  // the advert network
    std::int32_t bForceAdsType = 0;
    std::int32_t nBuyMoney = 0;
    std::int32_t bSkipAds = 0;
    std::int32_t nAdsRewardType = 0;
    std::int32_t nRandKey = 0;  // for Msg_C_S_Req_Tovu_GameAdsReward_BabelTower
    Text<MESSAGELEN_DEFINE::Length32> szType{};
    Text<MESSAGELEN_DEFINE::Length32> szData1{};
    Text<MESSAGELEN_DEFINE::Length64> szData2{};
};
// The 24 bytes of Msg_S_C_Ads_Play and three texts: 24 + 32 + 32 + 64 = 152.
static_assert(wire_size<Msg_S_C_Ads_Play1> == 152);

struct Msg_S_C_Adv_Init {
    static constexpr MsgInfo kMsg{2805};
    std::int32_t nAdvType = 0;
    std::int32_t bNetAdv = 0;
    std::int32_t nErrorData = 0;
    Text<MESSAGELEN_DEFINE::Length64> szRand{};
};
static_assert(wire_size<Msg_S_C_Adv_Init> == 76);

// Has the fields of Msg_S_C_Adv_Init behind an 8-byte id, so each lies 8 bytes further on: 76 + 8
// = 84.
struct Msg_S_C_Adv_Reward {
    static constexpr MsgInfo kMsg{2806};
    std::int64_t n64ServerID = 0;
    std::int32_t nAdvType = 0;
    std::int32_t bNetAdv = 0;
    std::int32_t nErrorData = 0;
    Text<MESSAGELEN_DEFINE::Length64> szRand{};
};
static_assert(wire_size<Msg_S_C_Adv_Reward> == 84);

// How it went.

struct Msg_C_S_Adv_Log {
    static constexpr MsgInfo kMsg{1745};
    std::int64_t n64ServerID = 0;  // the player's database id
    std::int32_t nAdvType = 0;
    std::int32_t bNetAdv = 0;                    // from Msg_S_C_Adv_Init
    Text<MESSAGELEN_DEFINE::Length64> szGame{};  // the application identifier
    std::int32_t nErrorData = 0;
    Text<MESSAGELEN_DEFINE::Length64> szRand{};
};
static_assert(wire_size<Msg_C_S_Adv_Log> == 148);

struct Msg_C_S_Adv_ErrLog {
    static constexpr MsgInfo kMsg{1746};
    std::int64_t n64ServerID = 0;
    std::int32_t nAdvType = 0;
    std::int32_t bNetAdv = 0;
    Text<MESSAGELEN_DEFINE::Length64> szGame{};
    std::int32_t nErrorCode = 0;
    Text<256> szError{};
    std::int32_t nRand = 0;
    // Four times the 64 bytes szRand has in Msg_C_S_Adv_Log, so a text that fits here may not fit
    // there.
    Text<256> szRand{};
};
static_assert(wire_size<Msg_C_S_Adv_ErrLog> == 600);

struct Msg_S_C_Ack_AdsUserInfo {
    static constexpr MsgInfo kMsg{2962};
    // The only 8-byte value; the nine 32-bit ones after it bring the total to 8 + 9 * 4 = 44.
    std::int64_t lLastPlayTime = 0;
    std::int32_t nRedPointTimeInterval = 0;
    std::int32_t nMainAverageCntAllDays = 0;
    std::int32_t nMainTotalAdsCnt = 0;
    std::int32_t nMainTodayAdsCnt = 0;
    std::int32_t nTotalAdsCnt = 0;
    std::int32_t nTodayAdsCnt = 0;
    std::int32_t nPayLevel = 0;
    std::int32_t nTotalLoginDays = 0;
    std::int32_t nExploreMapRedpointCDTime = 0;
};
static_assert(wire_size<Msg_S_C_Ack_AdsUserInfo> == 44);

struct Msg_S_C_Ack_OnAdsPlayEnd {
    static constexpr MsgInfo kMsg{2963};
    Text<MESSAGELEN_DEFINE::Length64> szAdsType{};
    std::int64_t lNowTime = 0;
    std::int32_t nMainTodayAdsCnt = 0;
    std::int32_t nBuffTodayAdsCnt = 0;
    std::int32_t nRedPointTimeInterval = 0;
};
static_assert(wire_size<Msg_S_C_Ack_OnAdsPlayEnd> == 84);

// Its reward.

struct Msg_C_S_REQ_GameAdsReward {
    static constexpr MsgInfo kMsg{1618};
};

struct Msg_S_C_ACK_GameAdsReward {
    static constexpr MsgInfo kMsg{2680};
};

struct Msg_C_S_Req_Tovu_GameAdsReward_BabelTower {
    static constexpr MsgInfo kMsg{1905};
    std::int32_t nAdsRewardType = 0;  // eFuncAdsType
    std::int32_t nRandKey = 0;        // from Msg_S_C_Ads_Play1
};
static_assert(wire_size<Msg_C_S_Req_Tovu_GameAdsReward_BabelTower> == 8);

struct Msg_S_C_Ack_Tovu_GameAdsReward_BabelTower {
    static constexpr MsgInfo kMsg{2970};
    enum emResult : std::uint16_t {
        emRE_Success,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_CfgNotFound,
        emRE_StateIncorrect,
        emRE_Other
    };
    // Starts as a failure, since 0 is emRE_Success and would make an unfilled answer look like a
    // reward given.
    emResult ustResult = emRE_Fail;
    std::int32_t nAdsRewardType = 0;
    std::int32_t nRandKey = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_GameAdsReward_BabelTower> == 10);

// Settings and where the player came from.

struct Msg_S_C_Ads_Parameter {
    static constexpr MsgInfo kMsg{2710};
    Text<256> szData{};
    std::int32_t nRand1 = 0;
    std::int32_t nRand2 = 0;
    Text<256> szDataEx{};
};
static_assert(wire_size<Msg_S_C_Ads_Parameter> == 520);

struct Msg_S_C_Ads_ParameterEx {
    static constexpr MsgInfo kMsg{2715};
    Text<256> szData{};
    std::int32_t nRand1 = 0;
    std::int32_t nRand2 = 0;
    Text<256> szDataEx{};
    // The further texts go after the fields shared with Msg_S_C_Ads_Parameter, which keep their
    // places: 520 + 3 * 256 = 1288.
    Text<256> szDataEx1{};
    Text<256> szDataEx2{};
    Text<256> szDataEx3{};
};
static_assert(wire_size<Msg_S_C_Ads_ParameterEx> == 1288);

// No fields: the number alone is the message. The data itself goes the other way, in
// Msg_C_S_Send_AdsDataInfo.
struct Msg_S_C_Send_AdsDataInfo {
    static constexpr MsgInfo kMsg{2990};
};

struct Msg_C_S_Send_AdsDataInfo {
    static constexpr MsgInfo kMsg{1990};
    Text<MESSAGELEN_DEFINE::Length64> szGameName{};  // the application identifier
    // Takes its full 2048 bytes however short the data is; with the 64 of the name that makes
    // 2112.
    Text<2048> szInfo{};                             // the attribution data
};
static_assert(wire_size<Msg_C_S_Send_AdsDataInfo> == 2112);
