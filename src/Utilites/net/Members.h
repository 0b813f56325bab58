/*
 * Counts the members of a plain struct at compile time and binds them all to references for a
 * callable. VisitMembers takes the number from CountMembers, which tries brace initialisation with
 * one more AnyMember at a time, and picks the MemberWalk of that number. The macros generate the
 * walks for 1 to 64 members; a larger struct meets the undefined primary template and does not
 * compile.
 */
#pragma once
#include <cstddef>
#include <utility>

// Hands the members of a plain struct to a function, so that a message lists its fields only once.
// The struct has no base class and nothing private, and at most 64 members.

namespace detail {

// Stands in for an initialiser of whatever type a member wants. The conversion needs no body
// because it is named only inside a requires expression, which is never evaluated.
struct AnyMember {
    template <typename T>
    operator T() const;
};

template <typename T, std::size_t... I>
constexpr bool HoldsMembers(std::index_sequence<I...>) {
    // The comma drops each index and leaves one AnyMember for it, so indices 0, 1 and 2 test T
    // with three initialisers.
    return requires {
        T{(static_cast<void>(I), AnyMember{})...};
    };
}

template <typename T, std::size_t Count = 0>
constexpr std::size_t CountMembers() {
    // An aggregate accepts fewer initialisers than it has members but not more, so the first
    // refusal ends the count: a struct of three ints takes 1, 2 and 3, refuses 4 and gives 3.
    if constexpr (HoldsMembers<T>(std::make_index_sequence<Count + 1>{}))
        return CountMembers<T, Count + 1>();
    else
        return Count;
}

template <std::size_t Count>
struct MemberWalk;

// A structured binding needs at least one name, so the empty struct has a walk of its own.
template <>
struct MemberWalk<0> {
    template <typename T, typename F>
    static constexpr auto Visit(T&, F&& visit) {
        return visit();
    }
};

// clang-format off
#define MEMBER_WALK(COUNT, ...)                               \
    template <>                                               \
    struct MemberWalk<COUNT> {                                \
        template <typename T, typename F>                     \
        static constexpr auto Visit(T& value, F&& visit) {    \
            auto& [__VA_ARGS__] = value;                      \
            return visit(__VA_ARGS__);                        \
        }                                                     \
    };
// Each list extends the one before: NAMES_3(a) becomes a1, a2, a3.
#define NAMES_1(P) P##1
#define NAMES_2(P) NAMES_1(P), P##2
#define NAMES_3(P) NAMES_2(P), P##3
#define NAMES_4(P) NAMES_3(P), P##4
#define NAMES_5(P) NAMES_4(P), P##5
#define NAMES_6(P) NAMES_5(P), P##6
#define NAMES_7(P) NAMES_6(P), P##7
#define NAMES_8(P) NAMES_7(P), P##8
// Makes eight walks, for BEFORE + 1 to BEFORE + 8 members. The names of the earlier blocks come in
// front through the variable arguments, whose empty last one supplies the comma: with 8 and b, the
// first walk binds a1 to a8 and b1, nine names.
#define MEMBER_WALKS(BEFORE, P, ...)                          \
    MEMBER_WALK(BEFORE + 1, __VA_ARGS__ NAMES_1(P))           \
    MEMBER_WALK(BEFORE + 2, __VA_ARGS__ NAMES_2(P))           \
    MEMBER_WALK(BEFORE + 3, __VA_ARGS__ NAMES_3(P))           \
    MEMBER_WALK(BEFORE + 4, __VA_ARGS__ NAMES_4(P))           \
    MEMBER_WALK(BEFORE + 5, __VA_ARGS__ NAMES_5(P))           \
    MEMBER_WALK(BEFORE + 6, __VA_ARGS__ NAMES_6(P))           \
    MEMBER_WALK(BEFORE + 7, __VA_ARGS__ NAMES_7(P))           \
    MEMBER_WALK(BEFORE + 8, __VA_ARGS__ NAMES_8(P))
MEMBER_WALKS(0, a)
MEMBER_WALKS(8, b, NAMES_8(a), )
MEMBER_WALKS(16, c, NAMES_8(a), NAMES_8(b), )
MEMBER_WALKS(24, d, NAMES_8(a), NAMES_8(b), NAMES_8(c), )
MEMBER_WALKS(32, e, NAMES_8(a), NAMES_8(b), NAMES_8(c), NAMES_8(d), )
MEMBER_WALKS(40, f, NAMES_8(a), NAMES_8(b), NAMES_8(c), NAMES_8(d), NAMES_8(e), )
MEMBER_WALKS(48, g, NAMES_8(a), NAMES_8(b), NAMES_8(c), NAMES_8(d), NAMES_8(e), NAMES_8(f), )
MEMBER_WALKS(56, h, NAMES_8(a), NAMES_8(b), NAMES_8(c), NAMES_8(d), NAMES_8(e), NAMES_8(f), NAMES_8(g), )
#undef MEMBER_WALKS
#undef MEMBER_WALK
#undef NAMES_1
#undef NAMES_2
#undef NAMES_3
#undef NAMES_4
#undef NAMES_5
#undef NAMES_6
#undef NAMES_7
#undef NAMES_8
// clang-format on

}  // namespace detail

/// Calls visit(member, member, ...) with all members in the order of their declaration.
template <typename T, typename F>
constexpr auto VisitMembers(T& value, F&& visit) {
    // A const struct is counted as its plain type but passed on as const, so visit can't change
    // its members.
    return detail::MemberWalk<detail::CountMembers<std::remove_const_t<T>>()>::Visit(value, visit);
}
