#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "platform/Math.h"

/// A mesh as plain arrays, one entry a vertex. What a mesh doesn't need stays empty.
struct MapMesh {
    std::vector<Vec3> vertices;
    std::vector<std::uint32_t> triangles;  // three vertices each, clockwise seen from the front
    std::vector<Vec2> uvs;
    std::vector<Vec2> uvs2;

    /// Corners in reading order: top left, top right, bottom left, bottom right. Top is the far side (+z) of
    /// what lies on the ground and is seen from above.
    void AddQuad(const std::array<Vec3, 4>& corners) {
        const auto first = static_cast<std::uint32_t>(vertices.size());
        vertices.insert(vertices.end(), corners.begin(), corners.end());
        for (const std::uint32_t corner : {0, 3, 2, 0, 1, 3}) triangles.push_back(first + corner);
    }
    void AddQuad(const std::array<Vec3, 4>& corners, const std::array<Vec2, 4>& textureCorners) {
        AddQuad(corners);
        uvs.insert(uvs.end(), textureCorners.begin(), textureCorners.end());
    }
    bool operator==(const MapMesh&) const = default;
};
