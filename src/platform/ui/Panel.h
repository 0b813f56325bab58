#pragma once
#include <memory>
#include <vector>

#include "platform/ui/Widget.h"

class Renderer;

/// Draws the widgets below its object (those of panels further below excepted), in as few pieces as their
/// textures allow, and clips them to a window if it has one. Panels lie over each other by depth.
class Panel : public Component {
public:
    enum class QueueMode { Automatic, StartAt, Explicit };

    Panel();
    ~Panel() override;
    Panel(const Panel& other);

    int Depth() const { return m_depth; }
    void SetDepth(int depth) { m_depth = depth; }
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha) { m_alpha = alpha; }
    /// The panel's alpha times those of the panels that hold it.
    float AlphaInHierarchy() const;

    bool clips = false;
    Vec2 clipSize{0, 0};  // the window's size; what lies outside is neither drawn nor touched
    Vec2 clipCenter{0, 0};
    Vec2 clipOffset{0, 0};  // added to the centre; scrolling moves the object one way and this the other
    QueueMode queueMode = QueueMode::Automatic;
    int queue = 3000;

    /// In the panel's own coordinates.
    Rect ClipRect() const;
    /// A widget has come, gone or moved in depth, or something must be drawn anew.
    void Changed() { m_changed = true; }
    /// The widgets that it draws, in drawing order. Valid until something changes.
    const std::vector<Widget*>& Widgets();
    /// It has come up so recently that a tap was meant for what was there before.
    bool IsNew() const;
    /// Shows a part of a window. If it is open, it has other contents now, and is as new.
    static void ShowNew(SceneObject* part);

    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;
    void Fields(FieldVisitor& v) override;

    /// Adds what it shows to the frame. Only the canvas calls this.
    void Draw(Renderer& renderer, int order);

private:
    struct Picture;
    void Collect(SceneObject& object);
    bool WidgetsMoved() const;

    std::vector<Widget*> m_widgets;
    std::unique_ptr<Picture> m_picture;
    int m_depth = 0;
    float m_alpha = 1;
    bool m_changed = true;
    double m_came = -1, m_went = -1;  // on the real clock
};
