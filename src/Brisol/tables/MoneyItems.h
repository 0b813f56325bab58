#pragma once
#include <cstdint>

/// What isn't kept in the bag, as things: prices and rewards name coins, yuanbao and points like items.
inline constexpr std::uint16_t kMoneyItem = 1, kSilverItem = 2, kExpItem = 3, kPotentialItem = 4,
                               kEnergyItem = 5, kJusticeItem = 6, kLotteryTicketItem = 20,
                               kWuShiPointItem = 107, kShengWangPointItem = 108;
