#pragma once
#include <cstdint>

/// Uses items: the player's own from the bag, and pills on heroes.
class UseItemCom {
public:
    static void RegisterMessages();

    /// Puts on, mounts or uses what lies at a place of the bag, by what it is. False when that can't be; some
    /// refusals are told by a tip. The answer takes it out of the bag.
    static bool UseItem(std::int32_t place, std::uint16_t count = 0);

    /// Whether the player's present state lets him use things. The world answers; without one he can.
    static inline bool (*IsCanUseItem)() = nullptr;

    /// False, with a tip, when the player has fewer.
    static bool UseOnHero(std::uint16_t itemId, std::uint16_t count, std::int64_t heroOnlyId);
};
