#pragma once
#include <charconv>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

/// The text without white space at both ends.
inline std::string_view Trim(std::string_view text) {
    constexpr std::string_view kSpace = " \t\r\n\f\v";
    const auto first = text.find_first_not_of(kSpace);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(kSpace) - first + 1);
}

/// A whole number or a float, independent of the locale: white space around it and a leading '+' are
/// allowed, anything else, an empty text or a value out of range gives none.
template <typename T>
requires(std::is_arithmetic_v<T> &&
         !std::same_as<T, bool>) std::optional<T> ParseNumber(std::string_view text) {
    const auto parse = [](std::string_view number) -> std::optional<T> {
        T value{};
        const auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), value);
        if (error != std::errc{} || end != number.data() + number.size()) return std::nullopt;
        return value;
    };
    if (const std::optional<T> value = parse(text)) return value;  // nearly always
    text = Trim(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    return parse(text);
}

/// "true" or "false" in any letter case.
inline std::optional<bool> ParseBool(std::string_view text) {
    text = Trim(text);
    const auto is = [text](std::string_view word) {
        if (text.size() != word.size()) return false;
        for (std::size_t i = 0; i < word.size(); ++i)
            if ((text[i] | 0x20) != word[i]) return false;
        return true;
    };
    if (is("true")) return true;
    if (is("false")) return false;
    return std::nullopt;
}

/// The shortest text that reads back as the same number, with '.' as decimal point.
template <typename T>
requires(std::is_arithmetic_v<T> && !std::same_as<T, bool>) std::string NumberText(T value) {
    char buffer[64];
    const auto result = std::to_chars(buffer, buffer + sizeof buffer, value);
    return std::string(buffer, result.ptr);
}

/// Cuts a float towards zero; out of range gives the nearest value, not-a-number gives 0.
template <std::integral To, std::floating_point From>
To CutTo(From value) {
    if (std::isnan(value)) return 0;
    if (value <= static_cast<From>(std::numeric_limits<To>::min())) return std::numeric_limits<To>::min();
    if (value >= static_cast<From>(std::numeric_limits<To>::max())) return std::numeric_limits<To>::max();
    return static_cast<To>(value);
}
