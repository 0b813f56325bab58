#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "platform/Component.h"
#include "platform/Math.h"

class SeenPlaces;
class Texture;

/// Mist over all that the player hasn't seen yet of a made map; it stands on the scene's root and goes with
/// the scene. Where the player comes it clears up, and stays so.
class AdjusFogOfWar : public Component {
public:
    /// Lies over the square that begins at that corner. What has been seen before is clear at once.
    void Adjust(const SeenPlaces& seen, Vec2 low, float side);
    /// Something new has been seen: the mist there withdraws within a second.
    void Reveal(const SeenPlaces& seen);
    void LateUpdate(const FrameTime& time) override;

private:
    void Show();

    Vec2 m_low{0};
    float m_side = 1;                           // metres
    int m_cells = 1;                            // along each side
    std::vector<std::uint8_t> m_clear, m_goal;  // of each cell, 0 to 255
    std::shared_ptr<Texture> m_mask;
};
