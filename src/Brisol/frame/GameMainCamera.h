#pragma once

/// The camera that follows the player.
struct GameMainCamera {
    static inline float shake = 0;     // seconds that it still shakes
    static inline float shakeDis = 0;  // how strongly, 0 to 1
};
