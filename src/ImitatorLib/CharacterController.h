#pragma once
#include <vector>

#include "platform/Math.h"
#include "platform/Object.h"

/// What the movement actions move: a character of the game, over whatever ground it stands on. Ways and
/// places are x and z of the world, in metres.
class CharacterController : public Object {
public:
    virtual Vec2 Place() const = 0;
    /// Degrees, 0 looks along z.
    virtual float Heading() const = 0;
    /// As far as it can. False when something is in the way.
    virtual bool Move(Vec2 way) = 0;
    /// Others near it that can be shoved. They live as long as their characters.
    virtual std::vector<CharacterController*> Around(float radius) = 0;
};
