#pragma once
#include "platform/Math.h"

class FieldVisitor;
class GroundMesh;

/// Low things that grow or lie in patches on the ground of a made map. One walks through them.
struct Undergrowth {
    enum class Kind { Grass, Fern, Reed, Bamboo, Stones, Crystals };
    Kind kind = Kind::Grass;
    Color color{0.5f, 0.6f, 0.35f, 1};
    float size = 0.4f;    // metres high
    float amount = 0.5f;  // on a square metre, in the middle of a patch; a few grow everywhere

    void Fields(FieldVisitor& v);
    /// Fills a square of the ground. `seed` tells this kind's patches from those of others.
    void Fill(GroundMesh& ground, Vec2 low, Vec2 high, float height, int seed) const;

private:
    void Grow(GroundMesh& ground, Vec3 at, float size, int chance) const;
};
