/*
 * Describes the escort game on the wire: sending a cart out, changing its quality, collecting the
 * reward, robbing others and reading the robbery log. A request carries a choice or an id, or
 * nothing beyond its message number, and the replies bring result codes, records from
 * EscortRecords.h or names. Enumerators travel as 32-bit numbers, so inserting or reordering one
 * changes what the other side reads. The static_asserts hold the packed sizes, which count no
 * padding.
 */
#pragma once
#include "Brisol/messages/EscortRecords.h"
#include "Utilites/net/Message.h"

// The cart of the player.

struct Msg_C_S_Req_Tovu_ChongZhiBiaoChe {
    static constexpr MsgInfo kMsg{1909};
};

struct Msg_S_C_ACK_TOVU_ChongZhiBiaoChe {
    static constexpr MsgInfo kMsg{2979};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_MoneyNotEnough,
        emRE_QualityMax,
        emRE_Other
    };
    // Success is 0, so starting from emRE_Other keeps an unfilled reply from reading as a success.
    emResult emResualt = emRE_Other;
    std::int32_t nQuality = 0;  // the new quality
};
static_assert(wire_size<Msg_S_C_ACK_TOVU_ChongZhiBiaoChe> == 8);

struct Msg_C_S_Req_Tovu_YunBiao {
    static constexpr MsgInfo kMsg{1908};
    bool bYaYun = true;  // send the cart out; false takes the reward
};
static_assert(wire_size<Msg_C_S_Req_Tovu_YunBiao> == 1);

struct Msg_S_C_ACK_TOVU_YunBiao {
    static constexpr MsgInfo kMsg{2977};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_NotTime,
        emRE_NotQuality,
        emRE_NotCount,
        emRE_InProgress,
        emRE_Other
    };
    emResult emResualt = emRE_Other;
    TOVU_YaBiao stYB{};
};
static_assert(wire_size<Msg_S_C_ACK_TOVU_YunBiao> == 8327);

struct Msg_S_C_ACK_TOVU_WanChengYaBiao {
    static constexpr MsgInfo kMsg{2978};
    // The same names carry other numbers in Msg_S_C_ACK_TOVU_YunBiao: emRE_NotTime is 3 here and 2
    // there, emRE_NotQuality 2 here and 3 there, so a raw value must be read with the enum of its
    // own message.
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_NotQuality, emRE_NotTime, emRE_Other };
    emResult emResualt = emRE_Other;
    std::int32_t nNewBc = 0;
};
static_assert(wire_size<Msg_S_C_ACK_TOVU_WanChengYaBiao> == 8);

// Carts to rob.

struct Msg_C_S_Req_Tovu_ChongZhiQiangJieBiaoChe {
    static constexpr MsgInfo kMsg{1911};
};

struct Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe {
    static constexpr MsgInfo kMsg{2981};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_NotCount, emRE_Other };
    emResult emResualt = emRE_Other;
    Tovu_OtherYaBiao stOtherBiaoChe{};
};
// 4 bytes for the result plus seven carts of 8323 each: 4 + 58261.
static_assert(wire_size<Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe> == 58265);

struct Msg_C_S_Req_Tovu_QiangJie {
    static constexpr MsgInfo kMsg{1910};
    std::int64_t n64CharacterID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_QiangJie> == 8);

struct Msg_S_C_ACK_TOVU_QiangJie {
    static constexpr MsgInfo kMsg{2980};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_NotBiaoChe,
        emRE_NotCount,
        emRE_BiaoCheCount,
        emRE_Other
    };
    emResult emResualt = emRE_Other;
};
static_assert(wire_size<Msg_S_C_ACK_TOVU_QiangJie> == 4);

// Who has a good cart, and who robbed ours.

struct Msg_C_S_Req_Tovu_BiaoChePlayerName {
    static constexpr MsgInfo kMsg{1917};
};

struct Msg_S_C_ACK_TOVU_BiaoChePlayerName {
    static constexpr MsgInfo kMsg{2987};
    std::array<Text<33>, 10> szInfo{};  // a number, a full stop and the name
};
static_assert(wire_size<Msg_S_C_ACK_TOVU_BiaoChePlayerName> == 330);

struct Msg_C_S_Req_Tovu_BiaoCheBeiJieLog {
    static constexpr MsgInfo kMsg{1918};
};

struct Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog {
    static constexpr MsgInfo kMsg{2988};
    std::uint8_t nRobbingEscort = 0;  // times the own cart was robbed
    // One log entry is 43 bytes, so the message is 1 + 10 * 43 = 431; an entry with n64Time 0
    // counts as empty by its IsNull.
    std::array<TOVU_QiangJieLog, 10> log{};
};
static_assert(wire_size<Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog> == 431);

// No message carries these.

struct TOVU_JieBiao {
    std::int64_t n64CharacterID = 0;
    std::int64_t n64Time = 0;
};
static_assert(wire_size<TOVU_JieBiao> == 16);

struct TOVU_JieBiaoLog {
    std::int64_t n64CharacterID = 0;
    std::array<TOVU_QiangJieLog, 10> log{};
};
static_assert(wire_size<TOVU_JieBiaoLog> == 438);
