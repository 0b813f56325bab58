/*
 * Lays out the messages about movement: those of the player, then those that tell how others move,
 * and last the retired ones. A record holds only data. The fields are the body, while kMsg gives
 * the type number and, being static, isn't part of what wire_size counts. The static_asserts pin
 * the sizes of the bodies, so a changed field that alters the size stops the build.
 */
#pragma once
#include "Utilites/net/Message.h"

// How the player moves.

struct Msg_C_S_CheckMovePos {
    static constexpr MsgInfo kMsg{3};
    std::array<float, 3> vStartPos{};
    std::array<float, 3> vEndPos{};
    std::int64_t lServerTime = 0;
    std::int64_t lClientTime = 0;
    bool bMove = false;
    std::int32_t nSpeed = 0;  // thousandths
};
// 12 + 12 + 8 + 8 + 1 + 4 = 45, so no padding is counted. Swapping two fields keeps the sum, so
// this check can't notice a changed order.
static_assert(wire_size<Msg_C_S_CheckMovePos> == 45);

struct MsgPlayerMovingPosToServer {
    static constexpr MsgInfo kMsg{1115};
    std::uint32_t dwSendTime = 0;
    std::array<float, 3> vPos{};
    bool bMustSyncToView = true;
};
static_assert(wire_size<MsgPlayerMovingPosToServer> == 17);

struct MsgPlayerMovingPosAndDirToServer {
    static constexpr MsgInfo kMsg{1116};
    std::uint32_t dwSendTime = 0;
    std::array<float, 3> vDir{};
    std::array<float, 3> vPos{};
    bool bMustSyncToView = true;
};
static_assert(wire_size<MsgPlayerMovingPosAndDirToServer> == 29);

// Has the same fields as type 1115, so only the type number tells the two apart.
struct MsgPlayerPosToServer {
    static constexpr MsgInfo kMsg{1117};
    std::uint32_t dwSendTime = 0;
    std::array<float, 3> vPos{};
    bool bMustSyncToView = true;
};
static_assert(wire_size<MsgPlayerPosToServer> == 17);

// Carries the position too, and has the same layout as types 1116 and 1119: 4 + 12 + 12 + 1 = 29
// bytes.
struct MsgPlayerDirToServer {
    static constexpr MsgInfo kMsg{1118};
    std::uint32_t dwSendTime = 0;
    std::array<float, 3> vDir{};
    std::array<float, 3> vPos{};
    bool bMustSyncToView = true;
};
static_assert(wire_size<MsgPlayerDirToServer> == 29);

struct MsgPlayerPosAndDirToServer {
    static constexpr MsgInfo kMsg{1119};
    std::uint32_t dwSendTime = 0;
    std::array<float, 3> vDir{};
    std::array<float, 3> vPos{};
    bool bMustSyncToView = true;
};
static_assert(wire_size<MsgPlayerPosAndDirToServer> == 29);

struct MsgMovePathEx {
    static constexpr MsgInfo kMsg{1579};
    std::int64_t uid = 0;
    std::int32_t x = 0;
    std::int32_t y = 0;
    std::uint32_t dwSendTime = 0;
};
static_assert(wire_size<MsgMovePathEx> == 20);

// How the others move.

/// Where many objects are and go.
struct MsgPosChange {
    static constexpr MsgInfo kMsg{2127};
    std::uint8_t nIsCompress = 0;
    std::uint8_t nCharNum = 0;
    TailBytes<8000> szBuff{};  // see CPosChangePackage
};

struct MsgHitchMoveTargetPos {
    static constexpr MsgInfo kMsg{2156};
    // The height is at index 2, not at index 1.
    std::array<std::int32_t, 3> vTargetPos{};  // x, z, height in world units
};
static_assert(wire_size<MsgHitchMoveTargetPos> == 12);

struct MsgVerifyPlayerMovingPos {
    static constexpr MsgInfo kMsg{2393};
    std::array<std::int32_t, 3> vPos{};  // x, z, height in world units
};
static_assert(wire_size<MsgVerifyPlayerMovingPos> == 12);

struct MsgUpdateMoveSpeed {
    static constexpr MsgInfo kMsg{2059};
    float fMoveSpeed = 0;  // of the player, whatever the header says
};
static_assert(wire_size<MsgUpdateMoveSpeed> == 4);

// Nobody uses these any more.

struct MsgMovedToPos {
    static constexpr MsgInfo kMsg{1065};
    float DirX = 0;
    float DirY = 0;
    float X = 0;
    float Y = 0;
};
static_assert(wire_size<MsgMovedToPos> == 16);

struct MsgPlayerMoving {
    static constexpr MsgInfo kMsg{1326};
    std::array<float, 3> vDir{};
    std::array<float, 3> vPos{};
    std::int16_t shMovingType = 0;  // enumPlayerMoving
};
// 12 + 12 + 2: the moving type takes two bytes.
static_assert(wire_size<MsgPlayerMoving> == 26);

// Without fields, the type number says everything. 1580, like 1409 further down, has no entry in
// kMessageTypes, so InsertMsg refuses it.
struct MsgMoveStop {
    static constexpr MsgInfo kMsg{1580};
};

// 2036 is Dropped in kMessageTypes, as are 2246 and 2157 below, so InsertMsg queues none of the
// three.
struct MsgMoveAStep {
    static constexpr MsgInfo kMsg{2036};
    std::int16_t sNpcID = 0;
    std::uint8_t byDir = 0;
};
static_assert(wire_size<MsgMoveAStep> == 3);

struct MsgS_C_SaveMapPos {
    static constexpr MsgInfo kMsg{2246};
    std::int32_t iEnergy = 0;
};
static_assert(wire_size<MsgS_C_SaveMapPos> == 4);

struct Msg_C_S_ChancelState {
    static constexpr MsgInfo kMsg{1409};
};

struct MsgCanControlMoving {
    static constexpr MsgInfo kMsg{2157};
};
