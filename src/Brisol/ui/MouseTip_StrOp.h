#pragma once
#include <cstdint>
#include <string>

/// How tips write what something changes.
struct MouseTip_StrOp {
    static constexpr const char *COLOUR_WHITE = "ffffff", *COLOUR_BRICKRED = "B22222",
                                *COLOUR_GREEN = "00FF00";

    /// "label: +5" as markup, in one colour for more and another for less; empty for no change.
    static std::string GET_SHOW_INT_SYMBOL(std::int32_t x, const std::string& label,
                                           const std::string& plus = COLOUR_GREEN,
                                           const std::string& minus = COLOUR_BRICKRED) {
        if (x == 0) return {};
        return "[" + (x > 0 ? plus : minus) + "]" + label + (x > 0 ? ": +" : ": ") + std::to_string(x) +
               "[-]";
    }
};
