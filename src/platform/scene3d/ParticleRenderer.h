#pragma once
#include <vector>

#include "platform/scene3d/Stage.h"

/// A picture between four corners: place - x - y to place + x + y.
struct ParticleItem {
    Vec3 place, x, y;
    Color color;
    int shape;  // of Particles::Shape
    bool glows;
    float chance;  // 0 to 1, by which equal shapes differ
};

/// Draws particles over the models of a stage. Only SceneRenderer uses it.
class ParticleRenderer {
public:
    ParticleRenderer() = default;
    ~ParticleRenderer();

    void Add(const ParticleItem& item) { m_items.push_back(item); }
    /// Gives back what was added.
    std::vector<ParticleItem> Take() { return std::exchange(m_items, {}); }
    /// Draws all and forgets them; those behind models are hidden if `depth` was drawn.
    void Draw(const StageView& view, bool depth);

private:
    void Prepare();

    struct Corner {
        Vec3 position;
        Vec2 at;  // -1 to 1
        Color color;
        Vec3 kind;  // shape, glows, chance
    };
    std::vector<ParticleItem> m_items;
    std::vector<Corner> m_corners;
    unsigned m_program = 0, m_array = 0, m_buffer = 0;
    int m_toClip = -1;
};
