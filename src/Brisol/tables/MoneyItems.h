#pragma once
#include <cstdint>

/// Money as things: prices and rewards name coins and yuanbao like items.
inline constexpr std::uint16_t kMoneyItem = 1, kSilverItem = 2;
