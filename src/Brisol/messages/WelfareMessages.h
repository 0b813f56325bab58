/*
 * Defines the messages for the monthly calendar, the daily tasks, the treasure dig and the rewards
 * for payments. For the calendar, the tasks and the dig there is one message with the whole state
 * and smaller ones for single steps. Requests name at most a row, a cell, a chest or a card, and
 * never the player. Claims are answered with a result, mostly next to the id that was sent, so the
 * receiver can match it to the right entry.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/ShopRecords.h"
#include "Utilites/net/Message.h"

// The monthly calendar.

struct Msg_C_S_Req_Tovu_Monthly_Calendar_Get {
    static constexpr MsgInfo kMsg{1855};
};

struct Msg_S_C_Tell_Tovu_Monthly_Calendar_Get {
    static constexpr MsgInfo kMsg{2918};
    // The whole calendar in 31 bytes. The answers to signing carry far less, so they can't take
    // the place of this message.
    STovu_MonthlyCalendar sMonthlyCalendar{};
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Monthly_Calendar_Get> == 31);

struct Msg_C_S_Req_Tovu_Monthly_Calendar_Sign {
    static constexpr MsgInfo kMsg{1856};
};

struct Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign {
    static constexpr MsgInfo kMsg{2919};
    // Signing in and signing later both answer with a bare byte instead of an enum, so the
    // compiler can't check the codes.
    std::uint8_t byResult = 0;  // 0 is success
    std::uint16_t ustDateDay = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign> == 3);

struct Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign {
    static constexpr MsgInfo kMsg{1857};
};

struct Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign {
    static constexpr MsgInfo kMsg{2920};
    // Unlike the answer to the normal sign-in, this one names no day.
    std::uint8_t byResult = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign> == 1);

// Daily tasks.

struct Msg_C_S_Req_Tovu_Daily_Tasks_Get {
    static constexpr MsgInfo kMsg{1858};
};

struct Msg_S_C_Tell_Tovu_Daily_Tasks_Get {
    static constexpr MsgInfo kMsg{2921};
    // The complete set of tasks takes 4100 bytes and is sent at that size even when few tasks
    // exist. Msg_S_C_Tell_Tovu_Daily_Tasks_Single covers a change with 36.
    SAchievement sDailyTasks{};
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Daily_Tasks_Get> == 4100);

struct Msg_C_S_Req_Tovu_Daily_Tasks_Claim {
    static constexpr MsgInfo kMsg{1859};
    std::uint16_t ustDTID = 0;  // daily task id
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Daily_Tasks_Claim> == 2);

struct Msg_S_C_Ack_Tovu_Daily_Tasks_Claim {
    static constexpr MsgInfo kMsg{2922};
    // Repeats the id from the request; the answer would otherwise not say which task it is about.
    std::uint16_t ustDTID = 0;
    std::uint8_t byResult = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Daily_Tasks_Claim> == 3);

struct Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang {
    static constexpr MsgInfo kMsg{1860};
    std::uint16_t ustBaoXiangIdx = 0;  // chest index
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang> == 2);

struct Msg_S_C_Ack_Tovu_Daily_Tasks_ClaimBaoXiang {
    static constexpr MsgInfo kMsg{2923};
    // An index of a chest and not a task id, although both are 16 bits wide and the two answers
    // have the same 3-byte layout.
    std::uint16_t ustBaoXiangIdx = 0;
    std::uint8_t byResult = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Daily_Tasks_ClaimBaoXiang> == 3);

struct Msg_S_C_Tell_Tovu_Daily_Tasks_Single {
    static constexpr MsgInfo kMsg{2924};
    std::int32_t iCurGameScore = 0;
    // Two elements of the same type follow the 4-byte score, so each takes (36 - 4) / 2 = 16
    // bytes. Their order is all that tells them apart on the wire.
    SAchElement sGlobal{};
    SAchElement sTask{};
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Daily_Tasks_Single> == 36);

// The treasure dig.

struct Msg_C_S_Req_Tovu_XunBao_Get {
    static constexpr MsgInfo kMsg{1853};
};

struct Msg_S_C_Tell_Tovu_XunBao_Info {
    static constexpr MsgInfo kMsg{2914};
    // The whole board and its counters, 291 bytes. Msg_S_C_Ack_Tovu_XunBao_Push then reports one
    // dig in 6.
    STovu_XunBao sXunBao{};
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_XunBao_Info> == 291);

struct Msg_C_S_Req_Tovu_XunBao_Push {
    static constexpr MsgInfo kMsg{1850};
    // A byte is wide enough for the 90 cells, but it also admits 90 to 255, which are no cells.
    std::uint8_t byGridIdx = 0;  // the cell, 0 to 89
};
static_assert(wire_size<Msg_C_S_Req_Tovu_XunBao_Push> == 1);

struct Msg_S_C_Ack_Tovu_XunBao_Push {
    static constexpr MsgInfo kMsg{2913};
    std::uint8_t byGridIdx = 0;        // the cell dug
    std::uint16_t ustKuID = 0;         // what it gave
    // Counts the board and can't pass its 90 cells, so a byte will do. The count for the day is
    // separate and has 16 bits.
    std::uint8_t byXBCount = 0;        // cells dug on the board
    std::uint16_t usTodayXBCount = 0;  // digs today
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_XunBao_Push> == 6);

// Carries no fields, so the request can't say anything about the board it is meant for.
struct Msg_C_S_Req_Tovu_XunBao_Refresh {
    static constexpr MsgInfo kMsg{1851};
};

struct Msg_C_S_Req_Tovu_XunBao_BaoXiang_Get {
    static constexpr MsgInfo kMsg{1852};
    // Names one of the three chests; the number of digs behind it isn't sent.
    std::uint8_t byBaoXiangIdx = 0;  // 30, 60 or 90 digs
};
static_assert(wire_size<Msg_C_S_Req_Tovu_XunBao_BaoXiang_Get> == 1);

struct Msg_S_C_Tell_Tovu_XunBao_BaoXiang_Get {
    static constexpr MsgInfo kMsg{2915};
    std::uint8_t byResult = 0;
    std::uint8_t byBaoXiangIdx = 0;  // 30, 60 or 90 digs
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_XunBao_BaoXiang_Get> == 2);

// Rewards for money paid.

struct Msg_C_S_Req_Tovu_Shops_MonthlyCard_Day_Receive {
    static constexpr MsgInfo kMsg{1849};
    // Sent as a plain byte, so a value of emQZ_MonthlyCardType has to be converted to fit.
    std::uint8_t byMCard = 0;  // emQZ_MonthlyCardType
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Shops_MonthlyCard_Day_Receive> == 1);

struct Msg_C_S_Req_YueKa_Reward {
    static constexpr MsgInfo kMsg{2};
};

struct Msg_S_C_Ack_YueKa_Reward {
    static constexpr MsgInfo kMsg{3015};
    enum emResult : std::uint8_t { emRE_Success, emRE_NotVip, emRE_Claimed };
    // Starts as emRE_Success because the braces give 0; a refusal has to be set explicitly.
    emResult byResult{};
    std::array<SRewardItemsData, 5> sReward{};
};
// 1 + 5 * 8 = 41; all five reward places are sent, used or not.
static_assert(wire_size<Msg_S_C_Ack_YueKa_Reward> == 41);

struct Msg_C_S_Req_Tovu_ChengZhang_JiJin_Claim {
    static constexpr MsgInfo kMsg{1854};
    std::uint16_t ustCZID = 0;  // growth-fund row id
};
static_assert(wire_size<Msg_C_S_Req_Tovu_ChengZhang_JiJin_Claim> == 2);

struct Msg_S_C_Ack_Tovu_ChengZhang_JiJin_Claim {
    static constexpr MsgInfo kMsg{2917};
    // Repeats the row from the request, so that the answer can be matched when several rows can be
    // claimed.
    std::uint16_t ustCZID = 0;
    std::uint8_t byResult = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_ChengZhang_JiJin_Claim> == 3);

struct Msg_C_S_Req_Tovu_FirstCharge_ClaimGift {
    static constexpr MsgInfo kMsg{1861};
};

// Nobody uses this any more.

struct Msg_S_C_UpdateSignIn {
    static constexpr MsgInfo kMsg{2399};
    SSignIn data{};
    bool bRetLastSignInFlag = false;
    bool bOnlySignIn_MakeUp = false;
};
// The two flags take a byte each, which leaves 66 for SSignIn.
static_assert(wire_size<Msg_S_C_UpdateSignIn> == 68);
