#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <vector>

#include "platform/Numbers.h"
#include "platform/Text.h"

// Cells of content tables and attributes of settings hold lists: '|' stands between the parts, '*' or '#'
// between the values of one part.
//
//     for (std::string_view part : ListParts(row.m_strReward)) {
//         const auto reward = ListValues<std::uint16_t, std::int32_t>(part);
//         if (!reward) return LogBadCell(row.m_strReward);
//         const auto [itemId, count] = *reward;
//         row.m_lstReward.push_back({itemId, count});
//     }

/// The parts of a list; none for an empty cell.
inline std::vector<std::string_view> ListParts(std::string_view cell, char separator = '|') {
    return cell.empty() ? std::vector<std::string_view>() : Split(cell, separator);
}

/// The values of one part, numbers or texts. None unless there are exactly as many and each number is one.
template <typename... Values>
std::optional<std::tuple<Values...>> ListValues(std::string_view part, char separator = '*') {
    const std::vector<std::string_view> pieces = Split(part, separator);
    if (pieces.size() != sizeof...(Values)) return std::nullopt;
    std::size_t index = 0;
    bool good = true;
    const auto read = [&]<typename T>(T& value) {
        const std::string_view piece = pieces[index++];
        if constexpr (std::is_arithmetic_v<T>) {
            const std::optional<T> number = ParseNumber<T>(piece);
            good = good && number;
            value = number.value_or(T{});
        } else {
            value = T(piece);
        }
    };
    std::tuple<Values...> values;
    std::apply([&](Values&... each) { (read(each), ...); }, values);
    return good ? std::optional(std::move(values)) : std::nullopt;
}

/// Appends the numbers of a list. A part that is no number of this type is left out and gives false.
template <typename T>
bool ListNumbers(std::string_view cell, std::vector<T>& numbers, char separator = '|') {
    bool good = true;
    for (std::string_view part : ListParts(cell, separator)) {
        const std::optional<T> number = ParseNumber<T>(part);
        if (number) numbers.push_back(*number);
        good = good && number;
    }
    return good;
}
