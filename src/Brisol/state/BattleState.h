#pragma once
#include <cstdint>

/// What everybody may know of the player's battle. MainBattleData keeps it, and has the rest.
struct BattleState {
    /// From the request until the player is back where he was.
    static inline bool IsUnderWay = false;
    /// From the moment when the opponents are known until the result is closed.
    static inline bool IsFight = false;
    /// The unique id of the monster before which the player stands: from the meeting until he has gone away
    /// from it or fought it. 0 for none.
    static inline std::int64_t MetMonster = 0;
    /// It is fought on a floor of the climb tower.
    static inline bool IsTower = false;
    /// The speed that the player has chosen and what the server adds to it: rows of the table of fight
    /// speeds.
    static inline std::int32_t nHeroSpeed = 1, nBuffSpeed = 0;
};
