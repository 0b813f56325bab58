#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

struct SbwdhHeroCfg {
    std::int32_t nCsvID = 0;  // hero table id
    std::int32_t nQuality = 0;
    std::uint8_t byTianShuLevel = 0;  // heavenly-book level
};
static_assert(wire_size<SbwdhHeroCfg> == 9);

struct SBiWuDaHuiClientData {
    std::int64_t n64CharacterID = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> charName{};
    std::int32_t nPoints = 0;
    std::int32_t nRank = 0;
    std::int64_t n64Fight = 0;  // fighting power
    std::array<SbwdhHeroCfg, 5> sHeroInfo{};
};
static_assert(wire_size<SBiWuDaHuiClientData> == 102);

struct SBwdhEnemyCfg {
    std::int64_t n64CharacterID = 0;
    std::int32_t nPoints = 0;     // the opponent's points
    std::int32_t nWinPoints = 0;  // points the player gains by beating it
};
static_assert(wire_size<SBwdhEnemyCfg> == 16);

struct SBwdhEnemyData {
    std::array<SBwdhEnemyCfg, 3> sEnemy{};
};
static_assert(wire_size<SBwdhEnemyData> == 48);

/// How far the player is on the road of rewards.
struct SBiWuZhiLuData {
    std::uint8_t byLevel = 0;       // current level
    std::uint8_t byDrawLevel = 0;   // level up to which rewards were taken
    bool bVip = false;              // pays for better rewards
    std::uint16_t ustIntegral = 0;  // points
    std::int64_t n64LastTime = 0;   // server time in seconds
};
static_assert(wire_size<SBiWuZhiLuData> == 13);
