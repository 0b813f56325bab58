#pragma once
#include <cstdint>

/// The effects that the game itself shows, by their resources. They are there from the start on; 0 for one
/// that the table of necessary resources doesn't name.
struct ShowId {
    static inline std::uint32_t Player_Replace_Effect = 0;  // in a player's place until the model has come
    // Below who is meant.
    static inline std::uint32_t Mouse_Show_Target_Effect = 0, Mouse_Show_Target_EffectEnemy = 0,
                                Mouse_Show_Target_Task = 0;
    // Over who gives quests: a new one, one that is done, one under way.
    static inline std::uint32_t TaskAccept_Effect = 0, TaskComplete_Effect = 0, TaskReceive_Effect = 0;
};
