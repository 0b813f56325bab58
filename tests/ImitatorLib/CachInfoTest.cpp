/*
 * Follows objects through a CachInfo as they are handed out, given back, handed out again and
 * culled. The counter in make tells a new object from a reused one, and a Ref turns false once its
 * object is destroyed. The objects live in the shared World, which is emptied before and after.
 */
#include "ImitatorLib/CachInfo.h"

#include <gtest/gtest.h>

#include "platform/SceneObject.h"
#include "platform/World.h"

using ImitatorLib::CachInfo;

namespace {

TEST(CachInfoTest, WhatComesBackServesAgain) {
    World::Get().Clear();
    SceneObject* scene = SceneObject::Create("scene");
    int made = 0;
    const auto make = [&](SceneObject* parent) {
        ++made;
        return SceneObject::Create("spark", parent);
    };
    CachInfo cache(
        "spark", nullptr,
        {.preloadAmount = 2, .limitAmount = 2, .cullDespawned = true, .cullAbove = 1, .cullDelay = 0});
    const Ref<SceneObject> first = cache.Instantiate(scene, make), second = cache.Instantiate(scene, make);
    ASSERT_TRUE(first && second);
    EXPECT_EQ(first->Parent(), scene);
    EXPECT_EQ(second->Parent(), scene);
    EXPECT_EQ(made, 2);
    const Ref<SceneObject> third = cache.Instantiate(scene, make);  // beyond the limit
    EXPECT_EQ(made, 3);
    cache.DestroyInstance(third.Get());
    // Until this call a destroyed object is merely marked, so its Ref is checked afterwards.
    World::Get().DestroyMarked();
    EXPECT_FALSE(third);
    cache.DestroyInstance(first.Get());
    EXPECT_FALSE(first->ActiveInHierarchy());
    EXPECT_EQ(cache.Instantiate(scene, make), first.Get());
    EXPECT_TRUE(first->ActiveInHierarchy());
    EXPECT_EQ(made, 3);
    cache.DestroyInstance(first.Get());
    cache.DestroyInstance(first.Get());  // it has come back already
    // Now two objects rest but cullAbove is 1, and with a delay of 0 the surplus one is given up
    // at once.
    cache.DestroyInstance(second.Get());
    World::Get().DestroyMarked();
    EXPECT_TRUE(first);
    EXPECT_FALSE(second);  // enough wait

    // What goes with its scene is no longer counted.
    EXPECT_TRUE(cache.Instantiate(scene, make));
    EXPECT_TRUE(cache.Instantiate(scene, make));
    SceneObject::DestroyNow(scene);
    scene = SceneObject::Create("scene");
    EXPECT_TRUE(cache.Instantiate(scene, make));

    CachInfo oldest("spark", nullptr, {.limitAmount = 1, .limitFIFO = true});
    const Ref<SceneObject> only = oldest.Instantiate(scene, make);
    // The one object allowed is still in use, so the oldest is handed out again instead of a new
    // one.
    EXPECT_EQ(oldest.Instantiate(scene, make), only.Get());
    World::Get().Clear();
}

}  // namespace
