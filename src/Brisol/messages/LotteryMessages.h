#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/LotteryRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// The turnplate.

struct Msg_C_S_Req_Tovu_Lottery_Reset {
    static constexpr MsgInfo kMsg{1868};
    bool bTimeEnd = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Lottery_Reset> == 1);

struct Msg_S_C_Ack_Tovu_Lottery_Reset {
    static constexpr MsgInfo kMsg{2931};
    enum emResult : std::uint16_t { e_Succeed, e_Faid, e_Colddown, e_NoSilver, e_Other };
    emResult ustResult{};
    Lottery_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Lottery_Reset> == 50);

struct Msg_C_S_Req_Tovu_Lottery_Item {
    static constexpr MsgInfo kMsg{1869};
    std::uint16_t ustLotteryNum = 0;  // how many draws
    bool bRepeat = false;
    bool bUseTicket = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Lottery_Item> == 4);

struct Msg_S_C_Ack_Tovu_Lottery_Item {
    static constexpr MsgInfo kMsg{2932};
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_NumTooMuch,
        e_NoNumCfg,
        e_NoSilver,
        e_BagFull,
        e_NoTicket,
        e_Other
    };
    emResult ustResult = e_Faid;
    std::uint16_t ustLotteryNum = 0;
    bool bRepeat = false;
    Lottery_Log stLog{};
    ListCount<std::uint8_t> ucItemCnt{};
    std::array<std::uint8_t, 10> ucLotteryIndex{};  // the cells that were hit
    CountedList<SCharItem, 10> stItems{};
};

struct Msg_S_C_Ack_Tovu_Lottery_Log {
    static constexpr MsgInfo kMsg{2933};
    Lottery_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Lottery_Log> == 48);

// The random shop.

struct Msg_C_S_Req_Tovu_RandomShop_Reset {
    static constexpr MsgInfo kMsg{1881};
    bool bTimeEnd = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_RandomShop_Reset> == 1);

struct Msg_S_C_Ack_Tovu_RandomShop_Reset {
    static constexpr MsgInfo kMsg{2948};
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_LogNotFound,
        e_Colddown,
        e_SilverNotEnough,
        e_Other
    };
    emResult ustResult = e_Faid;
    RandomShop_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RandomShop_Reset> == 367);

struct Msg_C_S_Req_Tovu_RandomShop_Buy {
    static constexpr MsgInfo kMsg{1882};
    std::uint16_t ustIndex = 0;
    std::uint16_t ustRandomShopId = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_RandomShop_Buy> == 4);

struct Msg_S_C_Ack_Tovu_RandomShop_Buy {
    static constexpr MsgInfo kMsg{2949};
    enum emResult : std::uint16_t {
        e_Success,
        e_Fail,
        e_LogNotFound,
        e_CfgNotFound,
        e_IndexIncorrect,
        e_ItemNoInSale,
        e_SilverNotEnough,
        e_MoneyNotEnough,
        e_ItemNotFound,
        e_ItemBagFull,
        e_FailAddItem,
        e_Other
    };
    emResult ustResult = e_Fail;
    std::uint16_t ustIndex = 0;
    std::uint16_t ustRandomShopId = 0;
    RandomShop_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RandomShop_Buy> == 371);

struct Msg_S_C_Ack_Tovu_RandomShop_Log {
    static constexpr MsgInfo kMsg{2950};
    RandomShop_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RandomShop_Log> == 365);

// Heroes to recruit.

struct Msg_C_S_Req_Tovu_RecruitHero_Reset {
    static constexpr MsgInfo kMsg{1875};
    bool bTimeEnd = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_RecruitHero_Reset> == 1);

struct Msg_S_C_Ack_Tovu_RecruitHero_Reset {
    static constexpr MsgInfo kMsg{2940};
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_CfgNotFound,
        e_Colddown,
        e_SilverNotEnough,
        e_Other
    };
    emResult ustResult = e_Faid;
    RecruitHeroShop_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RecruitHero_Reset> == 22);

struct Msg_C_S_Req_Tovu_RecruitHero_Buy {
    static constexpr MsgInfo kMsg{1876};
    std::uint16_t ustIndex = 0;
    std::uint16_t ustRecruitId = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_RecruitHero_Buy> == 4);

struct Msg_S_C_Ack_Tovu_RecruitHero_Buy {
    static constexpr MsgInfo kMsg{2941};
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_IndexIncorrect,
        e_CfgNotFound,
        e_ItemTypeIncorrect,
        e_ItemNoInSale,
        e_SilverNotEnough,
        e_MoneyNotEnough,
        e_NotHeroCfg,
        e_HasSameHero,
        e_TooManyHero,
        e_FailAddHero,
        e_ItemNotFound,
        e_ItemBagFull,
        e_FailAddItem,
        e_Other
    };
    emResult ustResult = e_Faid;
    std::uint16_t ustIndex = 0;
    std::uint16_t ustRecruitId = 0;
    RecruitHeroShop_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RecruitHero_Buy> == 26);

struct Msg_S_C_Ack_Tovu_RecruitHero_Log {
    static constexpr MsgInfo kMsg{2942};
    RecruitHeroShop_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RecruitHero_Log> == 20);

// The reward of a sparring match.

struct Msg_C_S_Req_Tovu_LotteryQieCuoItem {
    static constexpr MsgInfo kMsg{1840};
    std::int32_t nNpcQieCuoId = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_LotteryQieCuoItem> == 4);

struct Msg_S_C_Ack_Tovu_LotteryQieCuoItem {
    static constexpr MsgInfo kMsg{2903};
    enum emResult : std::uint16_t {
        e_Lottery_Succeed,
        e_Lottery_Faid,
        e_Lottery_NoReward,
        e_Lottery_NoNpcData,
        e_Lottery_NoNpcInfo,
        e_Lottery_NoSceneData,
        e_Lottery_TooFar,
        e_Lottery_NoQieCuoInfo
    };
    emResult ustResult{};
    std::array<CCharItemOverview, 15> sGetItem{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_LotteryQieCuoItem> == 62);

// No message carries these.

struct SLotteryItem {
    std::uint16_t m_ustItemID = 65535;
    std::uint16_t m_ustCount = 0;
    std::uint16_t m_ustQuality = 0;
    std::uint16_t m_ustIntensify = 0;
    bool m_bSoulBound = false;
};

struct SLotteryBox {
    std::array<bool, MESSAGELEN_DEFINE::MAX_LOTTERYITEM> m_bHasPeeped{};
    std::array<SLotteryItem, MESSAGELEN_DEFINE::MAX_LOTTERYITEM> m_stLotteryItems{};
};
