/*
 * Lays a picture on a flat cut 4 long and 2 deep, once by its measure in the world and once into a
 * chosen part of the picture.
 */
#include "PellorEngine/UvMapper.h"

#include <gtest/gtest.h>

namespace {

// Cut across: x goes along the picture, the way into the screen up.
TEST(UvMapperTest, ACutSurfaceTakesItsPartOfThePicture) {
    const std::vector<Vec3> cut{{-1, 2, 0}, {3, 2, 0}, {3, 2, 2}};
    const auto uvs = [&](const UvMapper& mapper) {
        std::vector<Vec2> found = mapper.Map(cut, {0, 1, 0}).uvs;
        // Rounded to hundredths so that the values can be compared exactly.
        for (Vec2& uv : found) uv = glm::round(uv * 100.0f) / 100.0f;
        return found;
    };
    WorldUvMapper world;
    world.scale = {0.5f, 1};
    const std::vector<Vec2> metres = uvs(world);
    // 4 * 0.5 and 2 * 1 both give 2; the sign is left open.
    EXPECT_EQ(glm::abs(metres[1] - metres[0]), Vec2(2, 0));
    EXPECT_EQ(glm::abs(metres[2] - metres[1]), Vec2(0, 2));
    TargetUvMapper target;
    target.targetStart = {0.5f, 0};
    target.targetSize = {0.5f, 0.5f};
    for (const Vec2& uv : uvs(target)) {
        EXPECT_TRUE(uv.x == 0.5f || uv.x == 1) << uv.x;
        EXPECT_TRUE(uv.y == 0 || uv.y == 0.5f) << uv.y;
    }
    target.square = true;
    const std::vector<Vec2> square = uvs(target);
    // With square both ways share the scale of the longer side: 2 / 4 * 0.5 = 0.25.
    EXPECT_EQ(std::abs(square[2].y - square[1].y), 0.25f);
    const UvMapper::Surface surface = target.Map(cut, {0, 1, 0});
    // The two faces of the cut are seen from opposite sides, hence the opposite signs.
    EXPECT_EQ(surface.tangentA.w, -surface.tangentB.w);
    EXPECT_EQ(surface.tangentA.y, 0);
}

}  // namespace
