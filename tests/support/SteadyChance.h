#pragma once
#include <map>

#include "server/Game.h"

/// From now on each rule draws by itself: one more draw in one of them changes nothing for the others.
inline void DrawApart(Game& game, std::uint32_t seed = 1) {
    game.random = Random(seed);
    game.beforeRule = [&game, seed, heard = std::map<int, std::uint32_t>()](int request) mutable {
        const auto draws = request != 0 ? heard[request]++ : static_cast<std::uint32_t>(game.Now());
        game.random = Random(seed + 100'000 * static_cast<std::uint32_t>(request) + draws);
    };
}
