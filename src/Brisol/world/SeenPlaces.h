#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "platform/Math.h"

struct AutoSceneData;

/// How much of a made map the player has seen. It is kept on this device for as long as the map stays the
/// same.
class SeenPlaces {
public:
    /// Takes what was seen of the map before. It lies around the origin and fills a square of that size.
    void Enter(const AutoSceneData& map, float size);
    /// The player stands there. True when there was something new to see.
    bool LookAround(Vec2 place);
    bool IsSeen(Vec2 place) const;
    /// 0 to 1, with soft edges.
    float Visibility(Vec2 place) const;

    static constexpr float kSight = 10;  // metres

private:
    static constexpr float kCell = 2;
    bool At(int x, int z) const {
        return x >= 0 && z >= 0 && x < m_side && z < m_side &&
               m_cells[static_cast<std::size_t>(z * m_side + x)];
    }
    Vec2 ToCells(Vec2 place) const { return place / kCell + static_cast<float>(m_side) / 2; }
    void Keep() const;

    std::string m_name, m_map;  // of the preference, and which map it speaks of
    int m_side = 0;
    std::vector<bool> m_cells;
};
