#pragma once
#include "platform/draw/Renderer.h"
#include "platform/scene3d/Stage.h"
#include "platform/ui/Widget.h"

/// A place for figures and effects among the widgets of a window: they lie over what has a lower depth and
/// under what has a higher one, and may reach out of its rectangle. Put them below Floor():
///     resource->Instantiate(&view->Floor())->SetEuler({0, 200, 0});
class ModelView : public Widget, public SelfDrawn {
public:
    ModelView() = default;
    ModelView(const ModelView& other);

    /// Things stand here as in a room that one looks into: metres, x to the right, y up, z away from the
    /// player. A figure that isn't turned shows its back. The origin is the middle of the lower edge.
    SceneObject& Floor();
    void SetUnitsPerMetre(float units) { m_unitsPerMetre = units; }
    /// From how high one looks at it, in degrees; 0: from the side.
    void SetLookDown(float degrees) { m_lookDown = degrees; }
    Stage& GetStage() { return m_stage; }
    /// For fights: it is drawn as often as the display shows pictures. Others may rest while nobody touches
    /// anything.
    void SetLively() { m_isLively = true; }

    void OnAwake() override;
    void LateUpdate(const FrameTime&) override { PlaceFloor(); }
    void Draw(WidgetPainter& painter) override;
    void Draw(const Mat4& canvasToClip, float alpha) override;
    bool IsStill() const override;
    Pace GetPace() const override { return m_isLively ? Pace::Lively : Pace::Calm; }
    Rect Reach() override;
    void Fields(FieldVisitor& v) override;

private:
    void PlaceFloor();
    StageView ViewOf(const Mat4& canvasToClip, float alpha) const;

    Stage m_stage;
    Ref<SceneObject> m_floor;
    float m_unitsPerMetre = 84, m_lookDown = 15;
    bool m_isLively = false;
    Rect m_reach, m_needed;  // m_needed: since it was reviewed
    double m_reviewed = 0;
    Mat4 m_shownToClip{1};  // of the last picture
    float m_shownAlpha = 1;
    std::size_t m_shown = 0;  // see SceneRenderer::Fingerprint
};
