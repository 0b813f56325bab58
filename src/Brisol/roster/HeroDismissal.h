#pragma once
#include <cstdint>

class CHero;
class Component;
enum class eString_client_EnumType : std::int32_t;

/// Dismissing heroes: they leave the roster for good, and the server gives something back for them.
class HeroDismissal {
public:
    /// Asks the player, and then the server. The button is off until the answer.
    static void Ask(std::int64_t heroOnlyId, Component* button);
    /// Why the hero has to stay, or eEnumType_None.
    static eString_client_EnumType WhyNot(std::int64_t heroOnlyId);
    /// Whether the hero can be dismissed at all: neither the main one, nor who comes along with a quest.
    static bool IsPossible(const CHero& hero);
};
