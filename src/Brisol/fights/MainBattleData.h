#pragma once
#include <cstdint>

/// The state of the battle that is being replayed.
struct MainBattleData {
    static inline bool IsFight = false;
    /// The speed that the player has chosen and what a card adds to it: rows of the table of fight speeds.
    static inline std::int32_t nHeroSpeed = 0, nBuffSpeed = 0;
};
