/*
 * Cuts the names of types and enumerators out of __PRETTY_FUNCTION__, where GCC and Clang write
 * the template arguments. EnumName only looks up a table that is built at compile time for each
 * pair of enumeration and Count.
 */
#pragma once
#include <array>
#include <string_view>
#include <utility>

/// The name of a type as it stands in the source, for log lines.
template <typename T>
constexpr std::string_view TypeName() {
    std::string_view name = __PRETTY_FUNCTION__;
    name.remove_prefix(name.find("T = ") + 4);
    // GCC puts a semicolon between arguments, Clang closes with a bracket; the name ends at
    // whichever comes first.
    return name.substr(0, name.find_first_of(";]"));
}

namespace detail {
template <auto Value>
constexpr std::string_view EnumeratorName() {
    std::string_view name = __PRETTY_FUNCTION__;
    name.remove_prefix(name.find("Value = ") + 8);
    name = name.substr(0, name.find_first_of(";]"));
    // A value without an enumerator is printed as a cast or a number, so it gets an empty name.
    if (name.empty() || name[0] == '(' || name[0] == '-' || (name[0] >= '0' && name[0] <= '9')) return {};
    return name.substr(name.rfind(':') == std::string_view::npos ? 0 : name.rfind(':') + 1);
}
template <typename E, int... I>
constexpr auto EnumeratorNames(std::integer_sequence<int, I...>) {
    return std::array<std::string_view, sizeof...(I)>{EnumeratorName<static_cast<E>(I)>()...};
}
template <typename E, int Count>
inline constexpr auto kEnumeratorNames = EnumeratorNames<E>(std::make_integer_sequence<int, Count>{});
}  // namespace detail

/// The enumerator's name for values 0 to Count - 1, else empty.
template <int Count = 64, typename E>
constexpr std::string_view EnumName(E value) {
    // Signed and wide, so that a value of -1 fails the range test instead of becoming a huge
    // index.
    const auto index = static_cast<long long>(value);
    return index >= 0 && index < Count ? detail::kEnumeratorNames<E, Count>[static_cast<std::size_t>(index)]
                                       : std::string_view{};
}
