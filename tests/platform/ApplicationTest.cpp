/*
 * Runs the application offscreen and checks two things: how a long frame moves the two clocks of
 * the world, and that a renderer which skips unchanged frames ends with the same pixels as one
 * that draws everything. Canvas, World and the GL context are shared, so the fixture resets the
 * first two before it opens a window. The drawing test then makes one change after another to the
 * same small scene, and each change starts from what the last one left.
 */
#include "platform/Application.h"

#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"

namespace {

/// The program with its window, which nobody sees.
class ApplicationTest : public testing::Test {
protected:
    // The driver has to be chosen before the application opens its window. World and Canvas
    // outlive a test, so what an earlier one left is dropped first.
    ApplicationTest() {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        World::Get().Clear();
        Canvas::Get().Reset();
        m_application = std::make_unique<Application>(Application::Options());
    }
    std::unique_ptr<Application> m_application;
};

TEST_F(ApplicationTest, AStallStopsTheGameAndNotTheClock) {
    m_application->Frame(0.02);
    // The real clock takes all seven seconds, but the game takes a quarter: 0.02 + 0.25 = 0.27.
    m_application->Frame(7);
    EXPECT_DOUBLE_EQ(World::Get().Time().realNow, 7.02);
    EXPECT_DOUBLE_EQ(World::Get().Time().now, 0.27);
}

// And what comes of it is the same as if all had been drawn.
TEST_F(ApplicationTest, OnlyWhatHasChangedIsDrawn) {
    constexpr int kWidth = 720, kHeight = 1280;
    Renderer renderer, thorough;
    renderer.pictureAge = [] { return 1; };
    thorough.pictureAge = [] { return 0; };
    const auto draw = [](Renderer& with) {
        with.Draw(nullptr, kWidth, kHeight, 1, {});
        Image shown{kWidth, kHeight, Bytes(std::size_t{kWidth} * kHeight * 4)};
        glReadPixels(0, 0, kWidth, kHeight, GL_RGBA, GL_UNSIGNED_BYTE, shown.pixels.data());
        return shown.pixels;
    };
    SceneObject* behind = SceneObject::Create("behind", &Canvas::Get().Root());
    behind->Add<Panel>();
    const auto strip = [](SceneObject* parent, Color tint, int depth) {
        UITexture* strip = SceneObject::Create("strip", parent)->Add<UITexture>();
        strip->SetMainTexture(std::make_shared<Texture>(Image{1, 1, {255, 255, 255, 255}}));
        strip->SetSize(300, 30);
        strip->SetTint(tint);
        strip->SetDepth(depth);
        return strip;
    };
    // The strips are 300 by 30 and lie 100 and 10 apart, so they share an area of 200 by 20 where
    // order and blending show.
    UITexture* under = strip(behind, {1, 0, 0, 1}, 0);
    UITexture* glass = strip(behind, {0, 0, 1, 0.5f}, 1);
    glass->Owner()->SetPosition({100, 10, 0});
    SceneObject* window = SceneObject::Create("window", &Canvas::Get().Root());
    Panel* panel = window->Add<Panel>();
    Label* label = SceneObject::Create("label", window)->Add<Label>();
    label->SetText("一");
    // Tells whether the canvas found something to draw. If so, both renderers draw the frame and
    // their pixels must match byte for byte.
    const auto drawsFrame = [&] {
        Canvas::Get().Draw(renderer);
        if (!renderer.Changed()) {
            // Nothing will draw what the canvas has just added, so it is dropped before the next
            // frame adds its own.
            renderer.Clear();
            return false;
        }
        const Bytes shown = draw(renderer);
        Canvas::Get().Draw(thorough);
        EXPECT_TRUE(shown == draw(thorough));
        return true;
    };
    EXPECT_TRUE(drawsFrame());
    EXPECT_FALSE(drawsFrame());
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"another text", [&] { label->SetText("二"); }},
        {"a widget that moves",
         [&] {
             label->Owner()->SetPosition({1, 0, 0});
         }},
        {"a widget that comes to lie over another", [&] { under->SetDepth(2); }},
        {"a widget behind a glass",
         [&] {
             under->Owner()->SetPosition({20, -8, 0});
         }},
        {"a window that moves",
         [&] {
             window->SetPosition({1, 0, 0});
         }},
        {"a window that fades", [&] { panel->SetAlpha(0.5f); }},
        {"a picture that took the change",
         [&] {
             // The change goes to a texture and not to the screen, so the next frame must still
             // count it as new.
             label->SetText("三");
             Canvas::Get().Draw(renderer);
             RenderTexture picture(kWidth, kHeight);
             renderer.Draw(&picture, kWidth, kHeight, 1, {});
         }},
        {"a window that closes", [&] { window->SetActive(false); }},
        {"a window that opens", [&] { window->SetActive(true); }},
    };
    for (const auto& [name, change] : changes) {
        change();
        EXPECT_TRUE(drawsFrame()) << name;
        // A second look without a change must find nothing, or the program would draw while it
        // stands still.
        EXPECT_FALSE(drawsFrame()) << name;
    }
}

}  // namespace
