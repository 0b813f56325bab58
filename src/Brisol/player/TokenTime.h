#pragma once
#include "Brisol/player/LocalPlayer.h"

/// How long a practice or a breakthrough of so many seconds takes: the player's tokens shorten it.
inline std::int64_t WithTokens(const LocalPlayer& player, std::int64_t seconds) {
    return seconds - seconds * player.GetVipDecTime() / 100;
}
