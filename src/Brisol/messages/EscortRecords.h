#pragma once
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

/// A cart on its way, with the squad that guards it.
struct TOVU_YaBiao {
    std::int64_t n64CharacterID = 0;  // the owner
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szCharName{};
    std::uint16_t nCharLevel = 0;
    std::int64_t n64CreateTime = 0;  // server time in seconds
    std::int64_t n64EndTime = 0;
    std::uint8_t nEscortQuality = 0;  // cart quality
    std::uint8_t nRobbingEscort = 0;  // how often it was robbed
    std::uint8_t nServerID = 0;
    bool bMirror = false;
    TOVU_HeroData_PVP stHeroInfo{};

    bool IsNull() const { return n64CharacterID == 0 || nCharLevel == 0 || n64CreateTime == 0; }
};
static_assert(wire_size<TOVU_YaBiao> == 8323);

struct Tovu_OtherYaBiao {
    std::array<TOVU_YaBiao, 7> stYaBiao{};
};
static_assert(wire_size<Tovu_OtherYaBiao> == 58261);

struct TOVU_QiangJieLog {
    std::int64_t n64Time = 0;                                // server time in seconds
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szCharName{};  // the robber
    bool bWin = false;                                       // the robber won
    std::uint8_t bEscortQuality = 0;

    bool IsNull() const { return n64Time == 0; }
};
static_assert(wire_size<TOVU_QiangJieLog> == 43);

/// The cart of the player.
struct SMyYaBiaoLog {
    std::uint16_t ustEscortQuality = 0;
    std::int64_t n64StartTime = 0;  // server time in seconds; 0 when no cart is out
};
static_assert(wire_size<SMyYaBiaoLog> == 10);
