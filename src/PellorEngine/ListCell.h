#pragma once
#include <algorithm>
#include <array>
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
//     const auto add = [&row](std::uint16_t item, std::int32_t count) {
//         row.m_lstReward.push_back({item, count});
//     };
//     if (!ListEach<std::uint16_t, std::int32_t>(row.m_strReward, add)) LogBadCell(row.m_strReward);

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

/// The numbers of a list, each once. Parts that are no number of this type are left out.
template <typename T>
std::vector<T> DistinctNumbers(std::string_view cell) {
    std::vector<T> numbers;
    for (std::string_view part : ListParts(cell)) {
        const std::optional<T> number = ParseNumber<T>(part);
        if (number && std::find(numbers.begin(), numbers.end(), *number) == numbers.end())
            numbers.push_back(*number);
    }
    return numbers;
}

/// Hands over the values of each part. An empty part is passed over, one that has other values is left out
/// and gives false.
template <typename... Values, typename Take>
bool ListEach(std::string_view cell, Take take, char separator = '*') {
    bool good = true;
    for (std::string_view part : ListParts(cell)) {
        if (part.empty()) continue;
        const auto values = ListValues<Values...>(part, separator);
        if (values) std::apply(take, *values);
        good = good && values;
    }
    return good;
}

/// Fills a fixed number of slots, each from the values of the part at its place. A part that has other values
/// leaves its slot as it is and gives false; parts without a slot are ignored.
template <typename... Values, typename Slot, std::size_t N>
bool ListSlots(std::string_view cell, std::array<Slot, N>& slots) {
    const std::vector<std::string_view> parts = ListParts(cell);
    bool good = true;
    for (std::size_t i = 0; i < std::min(N, parts.size()); ++i) {
        const auto values = ListValues<Values...>(parts[i]);
        if (values) std::apply([&](const Values&... value) { slots[i] = Slot{value...}; }, *values);
        good = good && values;
    }
    return good;
}

/// The number at a place of a split text; 0 where there is none.
template <typename T>
T NumberAt(const std::vector<std::string_view>& pieces, std::size_t index) {
    return index < pieces.size() ? ParseNumber<T>(pieces[index]).value_or(T{}) : T{};
}
