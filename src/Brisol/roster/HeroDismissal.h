#pragma once
#include <cstdint>

enum class eString_client_EnumType : std::int32_t;

/// Dismissing heroes: they leave the roster for good, and the server gives something back for them.
class HeroDismissal {
public:
    /// Asks the player, and then the server.
    static void Ask(std::int64_t heroOnlyId);
    /// Why the hero has to stay, or eEnumType_None.
    static eString_client_EnumType WhyNot(std::int64_t heroOnlyId);
    /// Whether the hero is of a kind that can be dismissed at all.
    static bool IsPossible(const class CHero& hero);
};
