#pragma once
#include <cstdint>

/// What everybody may know of the player's battle. MainBattleData keeps it, and has the rest.
struct BattleState {
    /// From the request until the player is back where he was.
    static inline bool IsUnderWay = false;
    /// From the moment when the opponents are known until the result is closed.
    static inline bool IsFight = false;
    /// It is fought on a floor of the climb tower.
    static inline bool IsTower = false;
    /// The speed that the player has chosen and what the server adds to it: rows of the table of fight
    /// speeds.
    static inline std::int32_t nHeroSpeed = 1, nBuffSpeed = 0;
};
