/*
 * Answers where one can walk and how high the ground lies, by asking an AStar grid and a height
 * record that it owns.
 */
#include "PellorEngine/scenes/Ground.h"

Ground::Ground(AStar ways, TerrainHeightRecord heights)
    : m_ways(std::move(ways)), m_heights(std::move(heights)) {}

float Ground::HeightAt(Vec2 place) const {
    return m_heights.m_fHeight.empty() ? 0 : m_heights.InterpolTerrainHeight(place.x, place.y);
}

std::vector<Vec2> Ground::Steer(Vec2 from, Vec2 direction) const {
    const float length = glm::length(direction);
    // Scaling to one cell divides by this length.
    if (length < 1e-6f) return {};
    return m_ways.TryLineTest(from, from + direction * (AStar::kCell / length)).points;
}
