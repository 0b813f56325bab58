#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "platform/Math.h"

/// The Delaunay triangulation of points in the plane: triangles of which no circle holds another point. The
/// same points always give the same lists in the same order.
///
/// The triangles that would lie along a flat outer side may be missing. Points on one line have none.
class Delaunay2D {
public:
    // Corners and ends are places in the list of points.
    struct Triangle {
        std::int32_t A, B, C;
    };
    struct Edge {
        std::int32_t U, V;
        bool operator==(const Edge&) const = default;
    };

    static Delaunay2D Triangulate(std::span<const Vec2> vertices);

    std::vector<Triangle> Triangles;
    std::vector<Edge> Edges;  // each side once
};
