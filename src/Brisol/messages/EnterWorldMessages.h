/*
 * Lays out the server's answers for one character slot and for entry into the world, and pins the
 * packed size of each at compile time.
 */
#pragma once
#include "Brisol/messages/CharacterRecord.h"
#include "Utilites/net/Message.h"

struct MsgAckChar2 {
    static constexpr MsgInfo kMsg{2021};
    std::int16_t stWhichSlot = 0;
    bool bIsDel = false;
    SCharBaseInfo baseinfo{};
    SCharVisual visual{};
    std::uint32_t dwCharacterID = 0;  // which MsgEnterWorld asks for
};
static_assert(wire_size<MsgAckChar2> == 3474);

struct MsgAckEnterWorld2 {
    static constexpr MsgInfo kMsg{2022};
    std::int8_t bSuccess = 0;
    std::int8_t cMoveSerial = 0;
    SCharInfoClient2 charinfo{};
    std::uint32_t dwCurrentTime = 0;
    std::uint32_t dwStartTime = 0;
    std::uint32_t dwPlayerCharacterID = 0;
    // Starts at -1, so an unfilled reply differs from map id 0.
    std::int32_t nGameMapID = -1;
};
static_assert(wire_size<MsgAckEnterWorld2> == 33961);
