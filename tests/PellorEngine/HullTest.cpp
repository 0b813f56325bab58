/*
 * Cuts a hollow box in two and measures the volume of both parts. AddBox writes the quads of the
 * outer box and of the hole into one mesh, Hull splits it, and Volume only gives the expected
 * numbers if the cut has been closed.
 */
#include "PellorEngine/Hull.h"

#include <gtest/gtest.h>

#include "PellorEngine/UvMapper.h"

namespace {

/// Of a closed mesh.
float Volume(const MapMesh& mesh) {
    float volume = 0;
    // Each triangle and the origin span a tetrahedron; the dot product is six times its signed
    // volume, so the faces of a hole subtract.
    for (std::size_t i = 0; i + 2 < mesh.triangles.size(); i += 3)
        volume +=
            glm::dot(mesh.vertices[mesh.triangles[i]],
                     glm::cross(mesh.vertices[mesh.triangles[i + 1]], mesh.vertices[mesh.triangles[i + 2]]));
    return std::abs(volume / 6);
}

/// A box, seen from outside or, as a hole in another one, from inside.
void AddBox(MapMesh& mesh, Vec3 half, bool isHole) {
    for (int axis = 0; axis < 3; ++axis)
        for (const float side : {-1.0f, 1.0f}) {
            const auto at = [&](float u, float v) {
                Vec3 corner;
                corner[axis] = side;
                // Swapping u and v reverses the winding, which turns the quad to the other side.
                corner[(axis + 1) % 3] = (side > 0) != isHole ? v : u;
                corner[(axis + 2) % 3] = (side > 0) != isHole ? u : v;
                return corner * half;
            };
            mesh.AddQuad({at(-1, 1), at(1, 1), at(-1, -1), at(1, -1)});
        }
}

TEST(HullTest, BothPartsAreSolid) {
    MapMesh pipe;
    AddBox(pipe, {2, 1, 1}, false);
    AddBox(pipe, {1.5f, 0.5f, 0.5f}, true);
    ASSERT_NEAR(Volume(pipe), 16 - 3, 1e-3f);
    WorldUvMapper mapper;
    const auto [right, left] = Hull(pipe).Split({0.5f, 0, 0}, {1, 0, 0}, &mapper);
    // Right of x = 0.5 the box is 1.5 x 2 x 2 and the hole 1 x 1 x 1.
    EXPECT_NEAR(Volume(right.Mesh()), 6 - 1, 1e-3f);
    EXPECT_NEAR(Volume(left.Mesh()), 10 - 2, 1e-3f);
    for (const Vec3& corner : right.Mesh().vertices) EXPECT_GE(corner.x, 0.5f - 1e-5f);
    const auto [all, none] = Hull(pipe).Split({-3, 0, 0}, {1, 0, 0});
    EXPECT_NEAR(Volume(all.Mesh()), 13, 1e-3f);
    EXPECT_TRUE(none.Mesh().triangles.empty());
}

}  // namespace
