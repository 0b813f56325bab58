/*
 * Checks that the two helpers act on a scene object's transform while frames run and give its own
 * values back when disabled.
 */
#include "PellorEngine/scenes/CLocalAnimationHelper.h"

#include <gtest/gtest.h>

#include "platform/World.h"

namespace {

TEST(CLocalAnimationHelperTest, TheObjectIsBackAfterwards) {
    SceneObject* banner = SceneObject::Create("banner");
    banner->SetPosition({1, 2, 3});
    banner->SetEuler({0, 90, 0});
    auto* position = banner->Add<CLocalAnimationHelperPosition>();
    auto* rotation = banner->Add<CLocalAnimationHelperRotation>();
    position->vOffset = {0, 1, 0};
    rotation->qRotation = FromEuler({0, 10, 0});
    for (int i = 0; i < 3; ++i) World::Get().Frame({});
    // After three frames y is 2 + 1 = 3, so the offset doesn't pile up. The rotation replaces the
    // 90 degrees instead of adding to them.
    EXPECT_EQ(banner->Position(), Vec3(1, 3, 3));
    EXPECT_NEAR(banner->Euler().y, 10, 0.01f);
    position->SetEnabled(false);
    rotation->SetEnabled(false);
    EXPECT_EQ(banner->Position(), Vec3(1, 2, 3));
    EXPECT_NEAR(banner->Euler().y, 90, 0.01f);
    World::Get().Clear();
}

}  // namespace
