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

    Pace GetPace() const override { return pace; }

    std::array<int, 4> part{};
    Pace pace = Pace::Calm;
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
    const auto pace = [&] {
        renderer.Add(item);
        const std::pair all(renderer.GetPace(), renderer.GetPace(true));
        renderer.Clear();
        return all;
    };
    EXPECT_EQ(pace(), std::pair(Pace::Calm, Pace::Calm));  // pictures may be left out
    glitter.pace = Pace::Lively;
    EXPECT_EQ(pace(), std::pair(Pace::Lively, Pace::Lively));
    renderer.isShaded = true;
    frame(1);
    frame(1);
    EXPECT_EQ(pace(), std::pair(Pace::Lively, Pace::Dim));
    item.reach.x += 10;
    const std::array<int, 4> both{310, 590, 110, 100};
    EXPECT_EQ(frame(1), both);  // where it was before must be cleared
    item.reach = {};
    frame(1);
    EXPECT_EQ(frame(1), whole);
}

}  // namespace
