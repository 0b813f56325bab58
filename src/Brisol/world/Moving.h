#pragma once
#include <cstdint>
#include <optional>

#include "platform/Math.h"

class CBiology;

// How one moves beside others. Angles are degrees, 0 looks along z and 90 along x.

/// Where somebody goes to, as seen by himself.
enum class enumPlayerMoving : std::int32_t {
    eNotMoving,
    eMovingForward,
    eMovingForwardLeft,
    eMovingForwardRight,
    eMovingLeft,
    eMovingRight,
    eMovingCountermarchLeft,
    eMovingCountermarchRight,
    eMovingCountermarch,
    eMovingTypeMax,
};
enumPlayerMoving GetMovingType(float fHeading, float fMovingHeading);

/// Where somebody goes to strike an enemy from so far away; none for who is near enough. If one can't stand
/// there, it is so far on the way.
std::optional<Vec2> TryBattle(Vec2 place, Vec2 enemy, float fAttackDis);
/// Goes there, or else to the enemy himself. False when there is no way at all.
bool CloseIn(CBiology& striker, const CBiology& enemy, float fAttackDis);

/// How steep the line from one place to the other is; 0 for one that only goes up or down.
float GetSlope(Vec2 from, Vec2 to);
