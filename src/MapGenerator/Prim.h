#pragma once
#include <span>

#include "MapGenerator/Delaunay2D.h"

/// Finds the shortest edges that join all points of a graph.
class Prim {
public:
    using Edge = Delaunay2D::Edge;

    /// The places in `edges` of those edges, in the order in which the tree grows from `start`. Of equally
    /// long ones the first is taken. Points that no edge leads to are left out.
    static std::vector<std::int32_t> MinimumSpanningTree(std::span<const Vec2> vertices,
                                                         std::span<const Edge> edges, std::int32_t start);
};
