#pragma once
#include <cstdint>

#include "platform/Delegate.h"
#include "platform/Math.h"

/// Leads the player to whom or what a quest asks for.
struct QuestWay {
    /// By the quest's present step: to a person or a place of this map, to the map where it goes on, or into
    /// the window that the step is done in.
    static void Follow(std::int32_t nTaskID);
    /// Talks with somebody of this map, by the number in the content table.
    static void TalkTo(std::int32_t nNpcID);

    /// Whether somebody lives on this map.
    static bool IsHere(std::int32_t nNpcID);

    /// Walks the player's body to a place and, if there is somebody, then talks to him as TalkTo does without
    /// a body. False when there is no body that could.
    static inline Delegate<bool(Vec3 place, std::int32_t nNpcID)> WalkTo;
};
