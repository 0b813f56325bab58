#pragma once

/// The state of the battle that is being replayed.
struct MainBattleData {
    static inline bool IsFight = false;
};
