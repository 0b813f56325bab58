#pragma once
#include <cstdint>
#include <optional>
#include <string_view>

#include "platform/Numbers.h"
#include "platform/Text.h"

/// What a control text of the server switches: the second part of "0|1". None for other texts.
inline std::optional<bool> ControlSwitch(std::string_view text) {
    const std::vector<std::string_view> parts = Split(text, '|');
    const auto value = parts.size() > 1 ? ParseNumber<std::int32_t>(parts[1]) : std::nullopt;
    return value ? std::optional(*value != 0) : std::nullopt;
}
