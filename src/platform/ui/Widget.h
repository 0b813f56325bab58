#pragma once
#include <string>

#include "platform/Component.h"
#include "platform/Math.h"

class Panel;
class WidgetPainter;

/// One side of a widget that follows a side of another: `relative` 0 is the target's left or bottom edge,
/// 1 its right or top edge; the offset is added in canvas units.
struct Anchor {
    Ref<SceneObject> target;
    float relative = 0;
    int offset = 0;
    void Fields(FieldVisitor& v) {
        v("target", target);
        v("relative", relative);
        v("offset", offset);
    }
};

/// A rectangle on the canvas of 720 x 1280 units. The plain class draws nothing and serves as a container.
/// Widgets of a panel are drawn by depth, those of one depth in hierarchy order.
class Widget : public Component {
public:
    int Width() const { return m_width; }
    int Height() const { return m_height; }
    void SetSize(int width, int height);
    /// The point of the rectangle that lies on the object's origin: (0, 0) lower left, (0.5, 0.5) centre.
    Vec2 Pivot() const { return m_pivot; }
    void SetPivot(Vec2 pivot);
    int Depth() const { return m_depth; }
    void SetDepth(int depth);
    Color Tint() const { return m_tint; }
    void SetTint(Color tint);
    float Alpha() const { return m_tint.a; }
    void SetAlpha(float alpha);
    /// Relative to the object's origin.
    Rect LocalRect() const;
    /// The bounds in the coordinates of another object of the same canvas.
    Rect RectIn(const SceneObject& space) const;

    /// Sides that follow other objects; a side without target stays where it is.
    Anchor left, right, bottom, top;
    void UpdateAnchors();

    /// The panel that draws it, or none.
    Panel* GetPanel() const { return m_panel.Get(); }
    /// What it shows has changed and must be drawn anew.
    void Changed();

    virtual void Draw(WidgetPainter&) {}

    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;
    void Fields(FieldVisitor& v) override;

private:
    friend class Panel;
    Ref<Panel> m_panel;
    Color m_tint;
    Vec2 m_pivot{0.5f, 0.5f};
    int m_width = 100, m_height = 100;
    int m_depth = 0;
    std::uint32_t m_drawnTransform = 0;
};

/// The area in which a widget can be touched, relative to the object's origin.
class BoxCollider : public Component {
public:
    bool followsWidget = true;  // covers the object's widget whatever its size
    Vec2 center{0, 0};
    Vec2 size{0, 0};

    Rect LocalRect() const;
    void OnDisable() override;
    void Fields(FieldVisitor& v) override {
        v("followsWidget", followsWidget);
        v("center", center);
        v("size", size);
    }
};
