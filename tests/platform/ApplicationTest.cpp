#include "platform/Application.h"

#include <gtest/gtest.h>

#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"

namespace {

/// The program with its window, which nobody sees.
class ApplicationTest : public testing::Test {
protected:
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
    m_application->Frame(7);
    EXPECT_DOUBLE_EQ(World::Get().Time().realNow, 7.02);
    EXPECT_DOUBLE_EQ(World::Get().Time().now, 0.27);
}

TEST_F(ApplicationTest, OnlyWhatHasChangedIsDrawn) {
    Renderer renderer;
    SceneObject* window = SceneObject::Create("window", &Canvas::Get().Root());
    Panel* panel = window->Add<Panel>();
    Label* label = SceneObject::Create("label", window)->Add<Label>();
    label->SetText("一");
    const auto drawsFrame = [&] {
        Canvas::Get().Draw(renderer);
        const bool changed = renderer.Changed();
        if (changed)
            renderer.Draw(nullptr, 72, 128, 0.1f, {});
        else
            renderer.Clear();
        return changed;
    };
    EXPECT_TRUE(drawsFrame());
    EXPECT_FALSE(drawsFrame());
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"another text", [&] { label->SetText("二"); }},
        {"a widget that moves",
         [&] {
             label->Owner()->SetPosition({1, 0, 0});
         }},
        {"a window that moves",
         [&] {
             window->SetPosition({1, 0, 0});
         }},
        {"a window that fades", [&] { panel->SetAlpha(0.5f); }},
        {"a picture that took the change",
         [&] {
             label->SetText("三");
             Canvas::Get().Draw(renderer);
             RenderTexture picture(72, 128);
             renderer.Draw(&picture, 72, 128, 0.1f, {});
         }},
        {"a window that closes", [&] { window->SetActive(false); }},
        {"a window that opens", [&] { window->SetActive(true); }},
    };
    for (const auto& [name, change] : changes) {
        change();
        EXPECT_TRUE(drawsFrame()) << name;
        EXPECT_FALSE(drawsFrame()) << name;
    }
}

}  // namespace
