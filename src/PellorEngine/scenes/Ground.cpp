#include "PellorEngine/scenes/Ground.h"

#include "PellorEngine/MathEx.h"

Ground::Ground(AStar ways, Vec2 corner, MapGrid<float> heights)
    : m_ways(std::move(ways)), m_corner(corner), m_heights(std::move(heights)) {}

float Ground::HeightAt(Vec2 place) const {
    if (m_heights.rows < 2 || m_heights.columns < 2) return 0;
    // In this order, what is no number counts as 0.
    const Vec2 at =
        glm::min(glm::max(Vec2(0), place - m_corner), Vec2(m_heights.rows - 1, m_heights.columns - 1));
    const glm::ivec2 cell(at), last(m_heights.rows - 1, m_heights.columns - 1);
    const auto corner = [&](int x, int z) {
        return m_heights(std::min(cell.x + x, last.x), std::min(cell.y + z, last.y));
    };
    const float corners[] = {corner(0, 0), corner(0, 1), corner(1, 0), corner(1, 1)};
    return MathEx::GetGroundHeight(at.x, at.y, corners);
}

std::vector<Vec2> Ground::Steer(Vec2 from, Vec2 direction) const {
    const float length = glm::length(direction);
    if (length < 1e-6f) return {};
    return m_ways.TryLineTest(from, from + direction * (AStar::kCell / length)).points;
}
