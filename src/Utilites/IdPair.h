#pragma once
#include <cstdint>

/// Two 16-bit ids in one 32-bit id, as the points of the maps have them.
struct IdPair {
    std::uint16_t high = 0;
    std::uint16_t low = 0;

    static constexpr IdPair Parse(std::uint32_t id) {
        return {static_cast<std::uint16_t>(id >> 16), static_cast<std::uint16_t>(id)};
    }
    constexpr std::uint32_t Union() const { return std::uint32_t{high} << 16 | low; }
};
