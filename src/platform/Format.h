#pragma once
#include <array>
#include <concepts>
#include <span>
#include <string>
#include <string_view>

/// What a placeholder of FormatText shows: a text or a number.
class FormatValue {
public:
    template <typename T>
    requires std::convertible_to<const T&, std::string_view> FormatValue(const T& text)
        : m_text(std::string_view(text)) {}
    template <typename T>
    requires(std::is_integral_v<T> && !std::same_as<T, bool>) FormatValue(T number)
        : m_text(std::to_string(number)), m_number(true) {}
    FormatValue(float number) : FormatValue(number, 7) {}
    FormatValue(double number) : FormatValue(number, 15) {}

    /// `form` is what stands behind the colon of a placeholder.
    std::string Text(std::string_view form) const;

private:
    /// With at most so many digits that count: what a calculation adds behind them is no part of the result.
    FormatValue(double number, int digits);

    std::string m_text;
    bool m_number = false;
};

/// Fills the placeholders of a text: "{0}" shows the first value. A number can have a form:
/// "{0:d2}" at least two digits, "{0:F2}" two decimals, "{0:n0}" with thousands separators, "{0:P0}" and
/// "{0:##.#%}" per cent, "{0:0.##}" by digits that must ('0') or may ('#') stand. Two or three such forms
/// with
/// ';' between them are for positive numbers, negative ones and zero.
/// Halves round away from zero. A value that isn't given shows nothing, "{{" shows a brace, and a placeholder
/// that can't be read stays as it is: texts come from content files.
std::string FormatText(std::string_view format, std::span<const FormatValue> values);

template <typename... T>
std::string FormatText(std::string_view format, const T&... values) {
    const std::array<FormatValue, sizeof...(T)> all{FormatValue(values)...};
    return FormatText(format, std::span<const FormatValue>(all));
}
