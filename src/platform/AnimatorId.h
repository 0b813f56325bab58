#pragma once
#include <cstdint>
#include <string_view>

/// The number by which animators know a parameter ("iState") or, by its path, a state ("Base Layer.stand").
constexpr std::int32_t AnimatorId(std::string_view name) {
    std::uint32_t hash = 2166136261u;
    for (const char c : name) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
    return static_cast<std::int32_t>(hash);
}
