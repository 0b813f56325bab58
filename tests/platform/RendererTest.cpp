#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "platform/Application.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"

namespace {

/// Remembers which part of the window it was allowed to draw to.
struct Glitter : SelfDrawn {
    void Draw(const Mat4&, float) override {
        part = {};
        if (glIsEnabled(GL_SCISSOR_TEST)) glGetIntegerv(GL_SCISSOR_BOX, part.data());
    }

    bool IsLively() const override { return isLively; }

    std::array<int, 4> part{};
    bool isLively = false;
};

TEST(RendererTest, WhatGlittersIsDrawnAnewInItsOwnPlaceOnly) {
    World::Get().Clear();
    Application application{Application::Options()};
    ASSERT_TRUE(application.Ok());
    Renderer renderer;
    Glitter glitter;
    DrawItem item;
    item.selfDrawn = &glitter;
    item.reach = {-50, -50, 100, 100};
    const auto frame = [&](int age) {
        renderer.pictureAge = [age] { return age; };
        renderer.Add(item);
        EXPECT_TRUE(renderer.Changed());
        renderer.Draw(nullptr, 720, 1280, 1, {});
        return glitter.part;
    };
    const std::array<int, 4> whole{}, own{310, 590, 100, 100};
    EXPECT_EQ(frame(1), whole);  // the first picture
    EXPECT_EQ(frame(1), own);
    EXPECT_EQ(frame(0), whole);  // nobody knows what the window's buffer holds
    EXPECT_EQ(frame(2), whole);  // of two buffers the other one is older
    EXPECT_EQ(frame(2), own);
    const auto isCalm = [&] {
        renderer.Add(item);
        const bool calm = renderer.IsCalm();
        renderer.Clear();
        return calm;
    };
    EXPECT_TRUE(isCalm());  // pictures may be left out
    glitter.isLively = true;
    EXPECT_FALSE(isCalm());
    item.reach.x += 10;
    EXPECT_EQ(frame(1), whole);  // where it was before must be cleared
    item.reach = {};
    frame(1);
    EXPECT_EQ(frame(1), whole);
}

}  // namespace
