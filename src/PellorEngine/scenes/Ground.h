#pragma once
#include <functional>
#include <optional>

#include "PellorEngine/AStar.h"
#include "PellorEngine/scenes/SceneCfg.h"

/// Where one can walk in a scene, and how high the ground is there. Places are x and z of the world.
class Ground {
public:
    /// The heights begin at the origin; without any the ground lies at 0.
    explicit Ground(AStar ways, TerrainHeightRecord heights = {});

    bool IsBlock(Vec2 place) const { return m_ways.IsBlock(place); }
    float HeightAt(Vec2 place) const;
    /// A way round everything, to as near to the goal as one can come. None when that isn't near enough.
    AStar::Path FindPath(Vec2 from, Vec2 to, float nearEnough = AStar::kBeside) {
        return m_ways.FindPath(from, to, nearEnough);
    }
    /// A way round what stands there, but not round walls.
    AStar::Path FindNear(Vec2 from, Vec2 to) const { return m_ways.TryLineTestNoNull(from, to); }
    /// The points of the next half unit of a way that a player steers: it slides along what is in the way.
    /// Empty where nothing can be done.
    std::vector<Vec2> Steer(Vec2 from, Vec2 direction) const;
    /// Things that come and go block the ground below them.
    void Block(Vec2 low, Vec2 high, bool isThere) { m_ways.GenBoundGrid(low, high, isThere); }

private:
    AStar m_ways;
    TerrainHeightRecord m_heights;
};
