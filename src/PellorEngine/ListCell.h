#pragma once
#include <algorithm>
#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <vector>

#include "PellorEngine/SplitSymbol.h"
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
inline std::vector<std::string_view> ListParts(std::string_view cell,
                                               char separator = SplitSymbol::SplitSymbol_Part) {
    return cell.empty() ? std::vector<std::string_view>() : Split(cell, separator);
}

/// The values of one part, numbers or texts. None unless there are exactly as many and each number is one.
template <typename... Values>
std::optional<std::tuple<Values...>> ListValues(std::string_view part,
                                                char separator = SplitSymbol::SplitSymbol_VarLink) {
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

/// Fills these from a cell that is one part. A blank cell leaves them as they are; so does one that has other
/// values, which gives false.
template <typename... Values>
bool ReadPart(std::string_view cell, Values&... values) {
    if (Trim(cell).empty()) return true;
    const auto read = ListValues<Values...>(cell);
    if (read) std::tie(values...) = *read;
    return read.has_value();
}

/// The numbers of one part by their places; none when one of them is no number of this type.
template <typename T>
std::optional<std::vector<T>> PartNumbers(std::string_view part,
                                          char separator = SplitSymbol::SplitSymbol_VarLink) {
    std::vector<T> numbers;
    for (std::string_view piece : Split(part, separator)) {
        const std::optional<T> number = ParseNumber<T>(piece);
        if (!number) return std::nullopt;
        numbers.push_back(*number);
    }
    return numbers;
}

/// Hands over each part of a list but the blank ones, as a '|' too many leaves them. Where `read` gives false
/// the part is bad: the others are read all the same, and the answer is false in the end.
template <typename Read>
bool ForEachPart(std::string_view cell, Read read, char separator = SplitSymbol::SplitSymbol_Part) {
    bool good = true;
    for (std::string_view part : ListParts(cell, separator))
        if (!Trim(part).empty() && !read(part)) good = false;
    return good;
}

/// Appends the numbers of a list. A bad part is left out and gives false.
template <typename T>
bool ListNumbers(std::string_view cell, std::vector<T>& numbers,
                 char separator = SplitSymbol::SplitSymbol_Part) {
    const auto read = [&numbers](std::string_view part) {
        const std::optional<T> number = ParseNumber<T>(part);
        if (number) numbers.push_back(*number);
        return number.has_value();
    };
    return ForEachPart(cell, read, separator);
}

/// The same, but each number only once.
template <typename T>
bool ListDistinct(std::string_view cell, std::vector<T>& numbers) {
    std::vector<T> all;
    const bool good = ListNumbers(cell, all);
    for (T number : all)
        if (std::find(numbers.begin(), numbers.end(), number) == numbers.end()) numbers.push_back(number);
    return good;
}

/// Hands over the values of each part. A part that has other values is left out and gives false.
template <typename... Values, typename Take>
bool ListEach(std::string_view cell, Take take, char separator = SplitSymbol::SplitSymbol_VarLink) {
    return ForEachPart(cell, [&take, separator](std::string_view part) {
        const auto values = ListValues<Values...>(part, separator);
        if (values) std::apply(take, *values);
        return values.has_value();
    });
}

/// Fills slots (an array or a list of that size), each from the values of the part at its place. A blank part
/// leaves its slot as it is, so does one that has other values, which gives false; parts without a slot are
/// ignored.
template <typename... Values, typename Slots>
bool ListSlots(std::string_view cell, Slots& slots) {
    auto slot = std::begin(slots);
    bool good = true;
    for (std::string_view part : ListParts(cell)) {
        if (slot == std::end(slots)) break;
        auto& filled = *slot++;
        if (Trim(part).empty()) continue;
        const auto values = ListValues<Values...>(part);
        if (values)
            std::apply([&](const Values&... value) { filled = std::decay_t<decltype(filled)>{value...}; },
                       *values);
        good = good && values;
    }
    return good;
}

/// The number at a place of a split text; 0 where there is none.
template <typename T>
T NumberAt(const std::vector<std::string_view>& pieces, std::size_t index) {
    return index < pieces.size() ? ParseNumber<T>(pieces[index]).value_or(T{}) : T{};
}
