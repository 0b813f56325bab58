#pragma once
#include <cstdint>
#include <string>

#include "platform/Math.h"

/// What fingers draw on the world: a stroke uses the skill that bears its name, and a double tap rolls there.
/// Only where blows are struck in the world. Each answers false where nothing comes of it.
class CFingerMgr {
public:
    /// "up", "down", "left" or "right". The last skill of that name that the player has learned is used.
    static bool Call_Custom(const std::string& strCustomName);
    /// Towards a place of the map.
    static bool FingerGestureRoll(Vec2 place);
    // Scripts tap on a place of the map, once or twice.

    static bool OnSingleTap_Lua(float x, float z);
    static bool OnDoubleTap_Lua(float x, float z) { return FingerGestureRoll({x, z}); }
    /// The name of a stroke on the screen.
    static std::string NameOf(Vec2 stroke);
};
