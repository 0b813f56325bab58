#pragma once
#include <optional>
#include <vector>

#include "platform/scene3d/ModelData.h"

/// The triangles of a model at rest, sorted so that a ray meets few of them. Outlines don't count.
class TriangleTree {
public:
    explicit TriangleTree(const ModelData& model);

    struct Hit {
        float distance;  // in lengths of `direction`
        Vec3 normal;     // of any length
    };
    /// The nearest triangle that the ray meets from outside, closer than `distance`.
    std::optional<Hit> Nearest(Vec3 origin, Vec3 direction, float distance) const;

private:
    struct Node {
        Box box;
        std::uint32_t first, count;  // of the triangles; no count: the two nodes from `first` on
    };
    struct Triangle {
        Vec3 corner, edge1, edge2;
    };
    void Build(std::size_t node, std::size_t first, std::size_t count);

    std::vector<Node> m_nodes;
    std::vector<Triangle> m_triangles;
};

/// Where a ray enters a box, in lengths of its direction: 0 if it begins inside, none if it misses.
std::optional<float> EnterBox(const Box& box, Vec3 origin, Vec3 oneByDirection, float distance);
