/*
 * Checks how little of the window Renderer draws anew for an item that draws itself, and when such
 * an item rests because something opaque lies over it. Glitter plays that item: it records the
 * scissor box it finds and fills it with a colour that can be read back. Each frame goes through
 * Add, Changed and Draw, and pictureAge tells how many pictures old the contents of the window's
 * buffer are, 0 meaning unknown. Both tests make sure of a working Application before they create
 * a Renderer.
 */
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "platform/Application.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"

namespace {

/// Remembers which part of the window it was allowed to draw to, and fills that.
struct Glitter : SelfDrawn {
    void Draw(const Mat4&, float) override {
        // Zeroes stay when the scissor test is off, which stands for the whole window.
        part = {};
        if (glIsEnabled(GL_SCISSOR_TEST)) glGetIntegerv(GL_SCISSOR_BOX, part.data());
        glClearColor(shine, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
        glClearColor(0, 0, 0, 1);
    }

    Pace GetPace() const override { return pace; }

    std::array<int, 4> part{};
    Pace pace = Pace::Calm;
    float shine = 0;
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
    // The reach counts from the window's centre, (360, 640) of 720 by 1280, so -50 becomes 310 and
    // 590.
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
    // Once shaded pictures have been drawn, a lively item counts as Dim when GetPace is asked with
    // true, and stays Lively otherwise.
    renderer.isShaded = true;
    frame(1);
    frame(1);
    EXPECT_EQ(pace(), std::pair(Pace::Lively, Pace::Dim));
    // The old place covers x from 310 to 410, the new one 320 to 420; together that is 110 wide.
    item.reach.x += 10;
    const std::array<int, 4> both{310, 590, 110, 100};
    EXPECT_EQ(frame(1), both);  // where it was before must be cleared
    // An empty reach names no place, so even the second such frame takes the whole window.
    item.reach = {};
    frame(1);
    EXPECT_EQ(frame(1), whole);
}

TEST(RendererTest, WhatLiesBehindSomethingOpaqueRests) {
    World::Get().Clear();
    Application application{Application::Options()};
    ASSERT_TRUE(application.Ok());
    Renderer renderer;
    renderer.pictureAge = [] { return 1; };
    Glitter glitter;
    DrawItem thing;
    thing.selfDrawn = &glitter;
    thing.reach = {-50, -50, 100, 100};

    constexpr int kSide = 64;
    Image paper{kSide, kSide, Bytes(std::size_t{kSide} * kSide * 4, 255)}, torn = paper;
    // Byte 3 is the alpha of the first pixel; 254 is enough to make the texture count as
    // see-through, except where the uv leaves that corner out.
    torn.pixels[3] = 254;  // in the corner
    const Texture whole(paper), open(torn), unread(kSide, kSide, [] { return std::nullopt; });
    const auto sheet = [](Geometry& geometry, const Rect& place, const Rect& uv, std::uint32_t color) {
        geometry.Clear();
        // The lower edge takes uv.Top(), so v grows downwards on the sheet.
        geometry.AddQuad({{place.x, place.y, 0}, {uv.x, uv.Top()}, color},
                         {{place.Right(), place.y, 0}, {uv.Right(), uv.Top()}, color},
                         {{place.Right(), place.Top(), 0}, {uv.Right(), uv.y}, color},
                         {{place.x, place.Top(), 0}, {uv.x, uv.y}, color});
    };
    static constexpr Rect kAll{0, 0, 1, 1}, kInner{0.6f, 0.6f, 0.3f, 0.3f}, kOver{-100, -100, 200, 200};
    // For kLeft, a sheet from x = 0 on covers the window from column 360, which leaves 50 columns
    // from 310; one more is drawn at the edge.
    constexpr std::array<int, 4> kHidden{}, kOwn{310, 590, 100, 100}, kLeft{310, 590, 51, 100};
    struct Case {
        const char* name;
        std::array<int, 4> seen;
        Rect place = kOver;
        const Texture* texture = nullptr;
        Rect uv = kAll;
        std::uint32_t color = ~0u;
        std::function<void(DrawItem&)> change = [](DrawItem&) {};
    };
    const Case cases[] = {
        {"opaque", kHidden},
        {"paper", kHidden, kOver, &whole},
        {"torn paper", kOwn, kOver, &open},
        {"the whole part of torn paper", kHidden, kOver, &open, kInner},
        {"a picture that can't be read", kOwn, kOver, &unread},
        {"over one half", kLeft, {0, -100, 100, 200}},
        {"a hole in the middle", kOwn, {-20, -20, 40, 40}},
        {"glass", kOwn, kOver, nullptr, kAll, 0xfeffffff},
        {"fading", kOwn, kOver, nullptr, kAll, ~0u, [](DrawItem& item) { item.alpha = 0.99f; }},
        {"light", kOwn, kOver, nullptr, kAll, ~0u, [](DrawItem& item) { item.additive = true; }},
        {"cut out", kOwn, kOver, nullptr, kAll, ~0u, [&](DrawItem& item) { item.mask = &whole; }},
        {"turned", kOwn, kOver, nullptr, kAll, ~0u,
         [](DrawItem& item) { item.transform = glm::rotate(Mat4(1), 0.3f, Vec3(0, 0, 1)); }},
        {"seen through a window", kLeft, kOver, nullptr, kAll, ~0u,
         [](DrawItem& item) {
             item.clips = true;
             // Clipped at x = 1, the sheet covers from column 361 on and leaves the 51 columns of
             // kLeft.
             item.clip = {1, -100, 100, 200};
         }},
        {"behind it", kOwn, kOver, nullptr, kAll, ~0u, [](DrawItem& item) { item.depth = -1; }},
    };
    for (const Case& each : cases) {
        Geometry geometry;
        sheet(geometry, each.place, each.uv, each.color);
        DrawItem over;
        over.depth = 1;
        over.geometry = &geometry;
        over.quadCount = 1;
        over.texture = each.texture;
        each.change(over);
        const auto frame = [&](bool hasSheet) {
            // Emptied first, so that zeroes remain when glitter isn't drawn.
            glitter.part = {};
            glitter.shine = hasSheet ? 0 : 1;
            renderer.Add(thing);
            if (hasSheet) renderer.Add(over);
            if (renderer.Changed()) renderer.Draw(nullptr, 720, 1280, 1, {});
            renderer.Clear();
            return glitter.part;
        };
        // This frame takes in the change of bringing the sheet; the next one shows what is drawn
        // while nothing changes.
        frame(true);
        EXPECT_EQ(frame(true), each.seen) << each.name;
        frame(false);
        // Two points just inside opposite corners of glitter's place, and its centre, must show
        // the red of shine = 1.
        for (const glm::ivec2& at : {glm::ivec2(311, 591), {408, 688}, {360, 640}}) {
            std::array<std::uint8_t, 4> pixel{};
            glReadPixels(at.x, at.y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel.data());
            EXPECT_EQ(pixel[0], 255) << each.name << ": it shows what it hid when it has gone";
        }
    }
}

}  // namespace
