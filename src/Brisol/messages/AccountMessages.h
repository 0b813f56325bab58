/*
 * Holds the account messages between client and server: binding a name and password to a guest
 * account, the identity check, deleting an account and reporting the device id. Each struct pairs
 * a message number, which is static and takes no room, with fields sent at fixed width. The size
 * checks count fields without padding, so changing a text limit or a type breaks the build here.
 */
#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// A guest account gets a name and a password of its own.

struct MsgBindAccountID {
    static constexpr MsgInfo kMsg{1587};
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szBindUserName{};
    Text<MESSAGELEN_DEFINE::dr_MaxPassword> szBindPassword{};
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szUserName{};
    std::uint32_t dwAccountID = 0;
};
// The three texts take 33 bytes each and the id 4: 3 * 33 + 4 = 103.
static_assert(wire_size<MsgBindAccountID> == 103);

struct MsgAckBindAccountID {
    static constexpr MsgInfo kMsg{2638};
    std::int32_t nRes = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szBindUserName{};
};
static_assert(wire_size<MsgAckBindAccountID> == 37);

// The identity check, and the end of an account.

struct Msg_C_S_Req_IDCard_Check {
    static constexpr MsgInfo kMsg{1902};
    Text<MESSAGELEN_DEFINE::Length32> szRealName{};
    Text<MESSAGELEN_DEFINE::Length32> szIDCard{};
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szAccount{};
};
static_assert(wire_size<Msg_C_S_Req_IDCard_Check> == 97);

struct Msg_S_C_Tell_IDCard_Status {
    static constexpr MsgInfo kMsg{2966};
    std::uint8_t byIDCardStatus = 2;  // eIDCardStatus
    bool bLogin = false;
};
static_assert(wire_size<Msg_S_C_Tell_IDCard_Status> == 2);

struct Msg_C_S_Req_Delete_Account {
    static constexpr MsgInfo kMsg{1903};
    Text<MESSAGELEN_DEFINE::Length64> szConfirmDelKey{};
};
static_assert(wire_size<Msg_C_S_Req_Delete_Account> == 64);

struct Msg_S_C_Ack_Delete_Account {
    static constexpr MsgInfo kMsg{2967};
    std::uint8_t byCode = 0;  // 0: the account goes
};
static_assert(wire_size<Msg_S_C_Ack_Delete_Account> == 1);

// The id of the device.

struct MsgSendIDFA {
    static constexpr MsgInfo kMsg{1628};
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szUserName{};
    Text<MESSAGELEN_DEFINE::dr_Idfa> szIDFA{};
};
// 33 for the name and 64 for the device id; the longer message below adds 64 and 4, which makes
// 165.
static_assert(wire_size<MsgSendIDFA> == 97);

struct MsgSendIDFAEx {
    static constexpr MsgInfo kMsg{1863};
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szUserName{};
    Text<MESSAGELEN_DEFINE::dr_Idfa> szIDFA{};
    Text<MESSAGELEN_DEFINE::Length64> szGameName{};
    std::int32_t nVersion = 0;
};
static_assert(wire_size<MsgSendIDFAEx> == 165);
