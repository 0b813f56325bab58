#pragma once
#include <cstdint>

#include "platform/FrameTime.h"
#include "platform/Math.h"

class CBiology;

/// Leads the player to whom or what a quest asks for.
struct QuestWay {
    /// Answers what the world asks of the player's way. Once at start-up.
    static void Register();

    /// By the quest's present step: to a person or a place, through other maps if need be, or into the window
    /// that the step is done in.
    static void Follow(std::int32_t nTaskID);
    /// The player has beaten or gathered that. If a quest has led there and asks for more, it leads on.
    static void GoOnFrom(std::int64_t creature);
    /// The quest that the player follows, or has followed last; 0 for none.
    static std::int32_t Followed();
    /// Talks with somebody of this map, by the number in the content table: walks there if the player has a
    /// body.
    static void TalkTo(std::int32_t nNpcID);
    /// The same, wherever he lives.
    static void Visit(std::int32_t nNpcID);
    /// The player has come near somebody: they talk.
    static void Meet(std::int32_t nNpcID);
    /// To a monster that the player has chosen, and after it if it strolls on. False when there is no way.
    static bool GoTo(const CBiology& monster);
    /// Whether the player is on the way to somebody or somewhere else, and shall not be held up by this one.
    static bool PassesBy(const CBiology& creature);
    /// Whether somebody lives on this map.
    static bool IsHere(std::int32_t nNpcID);
    /// Asked by the gate to a map: true, once, for a player who comes to pass it.
    static bool LeadsThrough(std::int32_t nMapID);
    /// Each frame: the player may have come to whom or where he wanted, or have beaten who stood there.
    static void Update(const FrameTime& time);
};
