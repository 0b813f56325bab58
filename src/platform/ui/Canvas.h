#pragma once
#include <memory>
#include <vector>

#include "platform/Math.h"
#include "platform/ui/UIInput.h"

class Panel;
class Renderer;
class SceneObject;
struct InputEvent;

/// The plane that all windows lie on: 720 x 1280 units that always fit into the screen, origin in the centre,
/// y up. A screen of another shape shows more of it at the sides or above and below.
class Canvas {
public:
    static constexpr float kWidth = 720, kHeight = 1280;

    static Canvas& Get();

    /// The object below which everything on the canvas lives. Its widget covers what the screen shows.
    SceneObject& Root();
    /// Takes an object of the scene as root, with what already lies below it.
    void SetRoot(SceneObject& root);
    UIInput& Input() { return *m_input; }

    /// In pixels.
    void SetScreenSize(int width, int height);
    int ScreenWidth() const { return m_width; }
    int ScreenHeight() const { return m_height; }
    float PixelsPerUnit() const { return m_scale; }
    Vec2 FromPixels(Vec2 pixels) const;
    Vec2 ToPixels(Vec2 position) const;

    void HandleInput(const InputEvent& event);
    /// Once a frame, after the world's frame: follows anchors and lets touches go on.
    void Update(const FrameTime& time);
    /// Adds all panels to the frame.
    void Draw(Renderer& renderer);
    /// Forgets the root and every touch, after the world was cleared.
    void Reset();

private:
    Canvas() { Reset(); }
    Ref<SceneObject> m_root;
    std::unique_ptr<UIInput> m_input;
    int m_width = 720, m_height = 1280;
    float m_scale = 1;
};
