#pragma once
#include <cstdint>

#include "platform/Delegate.h"

class CBiology;

/// Whom or what the player is on the way to. The world asks, and QuestWay answers.
struct PlayerWay {
    /// Whether he wants to come to somebody or somewhere else, and shall not be held up by this one.
    static inline Delegate<bool(const CBiology& creature)> PassesBy;
    /// He has chosen a monster: false when there is no way to it.
    static inline Delegate<bool(const CBiology& monster)> GoTo;
    /// He has chosen somebody, by the number in the content table, or has come near him.
    static inline Delegate<void(std::int32_t nNpcID)> TalkTo, Meet;
};
