#pragma once
#include <cstdint>
#include <limits>

/// The sum, or the nearest number that there is: what a server tells may be any number.
constexpr std::int64_t CappedSum(std::int64_t a, std::int64_t b) {
    std::int64_t sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    return a > 0 ? std::numeric_limits<std::int64_t>::max() : std::numeric_limits<std::int64_t>::min();
}
