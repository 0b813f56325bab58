#include "PellorEngine/scenes/Ground.h"

Ground::Ground(AStar ways, Vec2 corner, MapGrid<float> heights)
    : m_ways(std::move(ways)), m_corner(corner), m_heights(std::move(heights)) {}

float Ground::HeightAt(Vec2 place) const {
    if (m_heights.rows < 2 || m_heights.columns < 2) return 0;
    // In this order, what is no number counts as 0.
    const Vec2 at =
        glm::min(glm::max(Vec2(0), place - m_corner), Vec2(m_heights.rows - 1, m_heights.columns - 1));
    const glm::ivec2 cell = glm::min(glm::ivec2(at), glm::ivec2(m_heights.rows - 2, m_heights.columns - 2));
    // Two triangles, as the ground is drawn: their common side leads from the lower corner to the upper one.
    const Vec2 part = at - Vec2(cell);
    const float low = m_heights(cell.x, cell.y), high = m_heights(cell.x + 1, cell.y + 1);
    const float side = part.x > part.y ? m_heights(cell.x + 1, cell.y) : m_heights(cell.x, cell.y + 1);
    const float far = std::max(part.x, part.y), near = std::min(part.x, part.y);
    return low + far * (side - low) + near * (high - side);
}

std::vector<Vec2> Ground::Steer(Vec2 from, Vec2 direction) const {
    const float length = glm::length(direction);
    if (length < 1e-6f) return {};
    return m_ways.TryLineTest(from, from + direction * (AStar::kCell / length)).points;
}
