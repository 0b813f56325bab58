/*
 * Turns the shadow of a beast to several headings and checks that its bounds on the ground hold
 * both ends of the body.
 */
#include "PellorEngine/scenes/SceneShadows.h"

#include <gtest/gtest.h>

#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Model.h"

namespace {

TEST(SceneShadowsTest, ABeastThrowsAShadowOfItsWholeLength) {
    SceneObject* beast = SceneObject::Create("beast");
    beast->SetPosition({20, 0, 30});
    Model* shadow = MakeMovingShadow(*beast);
    constexpr float kLength = 2.4f;
    for (const float heading : {0.0f, 45.0f, 90.0f, 200.0f}) {
        beast->SetEuler({0, heading, 0});
        TurnShadow(*shadow, {0.5f, 1, kLength}, heading);
        const Box lies = shadow->WorldBounds();
        // Heading 0 looks along +z and 90 along +x; the y of this vector is the z of the world.
        const Vec2 ahead(std::sin(heading * kDegree), std::cos(heading * kDegree));
        // At 45 degrees the ends are about 0.85 away in both x and z.
        for (const Vec2& end : {ahead * (kLength / 2), ahead * (-kLength / 2)}) {
            EXPECT_GE(20 + end.x, lies.low.x) << heading;
            EXPECT_LE(20 + end.x, lies.high.x) << heading;
            EXPECT_GE(30 + end.y, lies.low.z) << heading;
            EXPECT_LE(30 + end.y, lies.high.z) << heading;
        }
    }
    // There is no fixture here to clear the World.
    World::Get().Clear();
}

}  // namespace
