#pragma once
#include "platform/Component.h"
#include "platform/draw/Renderer.h"
#include "platform/scene3d/Frustum.h"
#include "platform/scene3d/Raycast.h"

class RenderTexture;
struct StageView;

/// From where the world is seen. It looks along its object's z axis. The first one that runs is the main one:
/// it shows the world behind all windows, with what those over it see; without one there is none.
class Camera : public Component, public SelfDrawn {
public:
    static Camera* Main();
    /// Adds the world to a frame.
    static void AddWorld(Renderer& renderer);

    bool orthographic = false;
    float size = 10;         // orthographic: metres from the middle of the screen to its upper edge
    float fieldOfView = 45;  // perspective: degrees from the lower edge to the upper one
    float nearPlane = 0.3f, farPlane = 300;
    static inline int skies = 0;  // while there are any, one sees at least 1000 metres far
    Color background{0.8f, 0.8f, 0.8f, 1};
    std::uint32_t layers = ~0u;  // a bit for each layer that it sees
    bool overMain =
        false;           // shows its layers over what the main one shows, or among it if nothing is cleared
    bool clears = true;  // else it draws over what is there
    NotCopied<Delegate<void()>> rendered;  // it has drawn a picture

    /// Where a place of the world is on the canvas; z is its distance before the camera, below 0 behind it.
    Vec3 ToCanvas(Vec3 place) const;
    /// What lies behind a point of the canvas. Pixels become such points by Canvas::FromPixels.
    Ray RayAt(Vec2 canvas) const;
    /// Draws what it sees now, without windows. It needn't run.
    void Render(const RenderTexture& target) const;
    /// For questions about what the player sees.
    Frustum GetFrustum() const;

    void OnEnable() override;
    void OnDisable() override;
    void Draw(const Mat4& canvasToClip, float alpha) override;
    bool IsStill() const override;
    std::optional<std::vector<Rect>> Changes() const override { return m_changes; }
    Pace GetPace() const override { return Pace::Even; }
    void Fields(FieldVisitor& v) override;

private:
    Mat4 ToClip(float aspect) const;
    void Clear() const;
    StageView ViewOf(float aspect) const;
    void DrawWorld(float aspect) const;

    void Look();
    static std::size_t Fingerprint();

    // Of the main one.
    std::size_t m_shown = 0;  // tells the last picture from others; 0: it can't be told
    std::optional<std::vector<Rect>> m_changes;
};
