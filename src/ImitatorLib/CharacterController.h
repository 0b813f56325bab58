#pragma once
#include <cstdint>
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
    /// It has lost its feet: whatever comes carries it off.
    virtual bool IsLoose() const = 0;
    /// As far as it can. False when something is in the way.
    virtual bool Move(Vec2 way) = 0;
    /// Leaves the ground and comes back to it within so many seconds, unless it flies already.
    virtual void Rise(float height, double seconds) = 0;
    /// Others near it that are on one of these layers, a bit for each, and that can be shoved. They live as
    /// long as their characters.
    virtual std::vector<CharacterController*> Around(float radius, std::uint32_t layers) = 0;

    /// Nobody shoves it as long as somebody passes through it.
    bool CanBeShoved() const { return m_passing == 0; }
    void LetPass(bool passes) { m_passing += passes ? 1 : -1; }

private:
    int m_passing = 0;
};
