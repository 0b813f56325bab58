#pragma once
#include "platform/Random.h"

/// Chance for what the game draws to vary itself: the next music of a map, places around somebody.
struct GameSet {
    static inline int seed = 6;
    static inline Random random{6};

    /// Goes on with the next of a hundred sequences.
    static void Reseed() {
        seed = (seed + 1) % 100;
        random = Random(static_cast<std::uint32_t>(seed));
    }
};
