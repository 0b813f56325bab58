/*
 * Turns numbers into text by working on their decimal digits as strings. FormatText copies a text
 * and, at a placeholder, hands what stands behind the colon to FormatValue::Text. That one takes
 * the sign off the stored digits, picks a letter form or a mask, and puts the minus back at the
 * end. The helpers rely on this: they expect digits with at most one point and no sign.
 */
#include "platform/Format.h"

#include <charconv>
#include <cmath>

#include "platform/Numbers.h"
#include "platform/Text.h"

namespace {

bool IsZero(std::string_view digits) {
    return digits.find_first_of("123456789") == std::string_view::npos;
}

/// A decimal number without sign with exactly so many decimals.
std::string Round(std::string digits, std::size_t decimals) {
    // Cuts the text behind the wanted decimals and carries by hand if the first digit cut off is 5
    // or more. "9.99" with one decimal becomes "9.9", the carry turns both nines into zeros, and
    // the 1 put in front gives "10.0".
    std::size_t point = digits.find('.');
    if (point == std::string::npos) {
        point = digits.size();
        digits += '.';
    }
    const std::size_t size = point + 1 + decimals;
    bool carry = digits.size() > size && digits[size] >= '5';
    digits.resize(size, '0');
    for (std::size_t i = size; carry && i-- > 0;) {
        if (digits[i] == '.') continue;
        carry = digits[i] == '9';
        digits[i] = carry ? '0' : static_cast<char>(digits[i] + 1);
    }
    if (carry) digits.insert(0, 1, '1');
    if (decimals == 0) digits.pop_back();
    return digits;
}

/// A hundred times the number.
std::string Percent(std::string digits) {
    // Moves the point and calculates nothing: "0.001" becomes "0001", then "000.1", and loses
    // leading zeros until one is left before the point: "0.1".
    const std::size_t point = std::min(digits.find('.'), digits.size());
    if (point < digits.size()) digits.erase(point, 1);
    if (digits.size() < point + 2) digits.resize(point + 2, '0');
    digits.insert(point + 2, 1, '.');
    digits.erase(0, std::min(digits.find_first_not_of('0'), digits.find('.') - 1));
    return digits;
}

std::string WithSeparators(std::string digits) {
    // Counts from the point to the left: "1234567.8" becomes "1234,567.8" and then "1,234,567.8".
    // A sign would count as a digit here.
    for (std::size_t at = std::min(digits.find('.'), digits.size()); at > 3;) digits.insert(at -= 3, 1, ',');
    return digits;
}

/// A form of '0' and '#', with other characters before and after them.
std::string ByMask(std::string digits, std::string_view mask) {
    std::string before, after;
    std::size_t whole = 0, decimals = 0, optional = 0;
    bool started = false, point = false;
    for (std::size_t i = 0; i < mask.size(); ++i) {
        const char c = mask[i];
        if (c == '0' || c == '#') {
            started = true;
            // The first '0' starts the digits that must stand, and a '#' behind it counts too:
            // "##00" asks for two, and so does "0#".
            whole += !point && (c == '0' || whole > 0);
            decimals += point;
            optional = point && c == '#' ? optional + 1 : 0;
        } else if (c == '.' && started && !point) {
            point = true;
        } else if (c == '\'' || c == '"') {
            const std::size_t end = std::min(mask.find(c, i + 1), mask.size());
            (started ? after : before) += mask.substr(i + 1, end - i - 1);
            i = end;
        } else {
            if (c == '%') digits = Percent(std::move(digits));
            (started ? after : before) += c;
        }
    }
    if (!started) return before;
    // Rounds after the whole mask is read, since a '%' may stand at its end and changes the digits
    // first.
    digits = Round(std::move(digits), decimals);
    for (; optional > 0 && digits.back() == '0'; --optional) digits.pop_back();
    if (digits.back() == '.') digits.pop_back();
    // A lone zero before the point goes, and the mask's own zeros bring it back: 0.5 is ".5" by
    // "#.#" and "0.5" by "0.#".
    if (digits == "0" || digits.starts_with("0.")) digits.erase(0, 1);
    const std::size_t written = std::min(digits.find('.'), digits.size());
    if (written < whole) digits.insert(0, whole - written, '0');
    return before + digits + after;
}

}  // namespace

FormatValue::FormatValue(double number, int digits) : m_number(true) {
    // How many digits stand before the point, so that the decimals get what is left of `digits`:
    // 1234.5 has 4, which leaves 3 of a float's 7. For 0.05 it is -1, and the 8 decimals still
    // hold 7 digits that count.
    const int whole = number == 0 || !std::isfinite(number)
                          ? 1
                          : static_cast<int>(std::floor(std::log10(std::abs(number)))) + 1;
    char text[700];  // the smallest double, written out
    const auto end =
        std::to_chars(text, std::end(text), number, std::chars_format::fixed, std::max(0, digits - whole));
    m_text.assign(text, end.ptr);
    // Without a point the zeros at the end belong to the number, as in "100".
    if (m_text.find('.') == std::string::npos) return;
    m_text.erase(m_text.find_last_not_of('0') + 1);
    if (m_text.back() == '.') m_text.pop_back();
}

std::string FormatValue::Text(std::string_view form) const {
    // Infinity and not-a-number are written with letters, which the digit helpers can't handle.
    if (!m_number || form.empty() || m_text.find_first_of("nf") != std::string::npos) return m_text;
    bool negative = m_text[0] == '-';
    std::string digits = m_text.substr(negative);
    const char kind = static_cast<char>(form[0] | 0x20);
    const auto size = ParseNumber<std::uint8_t>(form.substr(1));
    if ((size || form.size() == 1) && std::string_view("dfnp").find(kind) != std::string_view::npos) {
        if (kind == 'd') {
            digits = Round(digits, 0);
            if (digits.size() < size.value_or(0)) digits.insert(0, *size - digits.size(), '0');
        } else {
            if (kind == 'p') digits = Percent(digits);
            digits = Round(digits, size.value_or(2));
            if (kind == 'n') digits = WithSeparators(digits);
            if (kind == 'p') digits += '%';
        }
    } else {
        const std::vector<std::string_view> masks = Split(form, ';');
        std::string_view mask = masks[0];
        if (masks.size() > 2 && IsZero(digits)) {
            mask = masks[2];
        } else if (masks.size() > 1 && negative && !masks[1].empty()) {
            mask = masks[1];
            // The negative mask writes its own sign if it wants one.
            negative = false;
        }
        digits = ByMask(digits, mask);
    }
    // -0.001 with "F2" is "0.00" and not "-0.00".
    return negative && !IsZero(digits) ? "-" + digits : digits;
}

std::string FormatText(std::string_view format, std::span<const FormatValue> values) {
    std::string text;
    while (!format.empty()) {
        const std::size_t brace = std::min(format.find_first_of("{}"), format.size());
        text += format.substr(0, brace);
        format.remove_prefix(brace);
        if (format.empty()) break;
        if (format.size() > 1 && format[1] == format[0]) {
            text += format[0];
            format.remove_prefix(2);
            continue;
        }
        const std::size_t end = format[0] == '{' ? format.find('}') : std::string_view::npos;
        const std::string_view inside = end == std::string_view::npos ? "" : format.substr(1, end - 1);
        const std::size_t colon = std::min(inside.find(':'), inside.size());
        const auto index = ParseNumber<std::size_t>(inside.substr(0, colon));
        if (!index) {
            // Copies just the brace and goes on behind it, so "{x}" comes out unchanged.
            text += format[0];
            format.remove_prefix(1);
            continue;
        }
        if (*index < values.size())
            text += values[*index].Text(inside.substr(std::min(colon + 1, inside.size())));
        format.remove_prefix(end + 1);
    }
    return text;
}
