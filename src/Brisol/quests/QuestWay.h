#pragma once
#include <cstdint>

#include "platform/FrameTime.h"
#include "platform/Math.h"

/// Leads the player to whom or what a quest asks for.
struct QuestWay {
    /// By the quest's present step: to a person or a place, through other maps if need be, or into the window
    /// that the step is done in.
    static void Follow(std::int32_t nTaskID);
    /// Talks with somebody of this map, by the number in the content table: walks there if the player has a
    /// body.
    static void TalkTo(std::int32_t nNpcID);
    /// The player has come near somebody: they talk.
    static void Meet(std::int32_t nNpcID);
    /// Whether the player is on the way to another place than this, and shall not be held up here.
    static bool PassesBy(Vec2 place);
    /// Whether somebody lives on this map.
    static bool IsHere(std::int32_t nNpcID);
    /// Asked by the gate to a map: true, once, for a player who comes to pass it.
    static bool LeadsThrough(std::int32_t nMapID);
    /// Each frame: the player may have come to whom or where he wanted.
    static void Update(const FrameTime& time);
};
