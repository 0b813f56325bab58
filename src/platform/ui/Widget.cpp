/*
 * Keeps a widget's rectangle, colour and anchors and tells its panel when it must draw anew. The
 * panel is looked up when the widget is enabled or gets another parent, and `Changed` goes to that
 * one. `UpdateAnchors` turns the edges of other widgets into a new size and position.
 * `BoxCollider` derives the touchable area from the same rectangle.
 */
#include "platform/ui/Widget.h"

#include "platform/SceneObject.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"

void Widget::SetSize(int width, int height) {
    // An unchanged size costs no redraw, which matters as `UpdateAnchors` sets it on each call.
    if (width == m_width && height == m_height) return;
    m_width = width;
    m_height = height;
    Changed();
}

void Widget::SetPivot(Vec2 pivot) {
    m_pivot = pivot;
    Changed();
}

void Widget::SetDepth(int depth) {
    if (depth == m_depth) return;
    m_depth = depth;
    Changed();
}

void Widget::SetTint(Color tint) {
    if (tint == m_tint) return;
    m_tint = tint;
    Changed();
}

void Widget::SetAlpha(float alpha) {
    Color tint = m_tint;
    tint.a = alpha;
    SetTint(tint);
}

Rect Widget::LocalRect() const {
    const auto width = static_cast<float>(m_width), height = static_cast<float>(m_height);
    // With the pivot at (0.5, 0.5), 100 x 40 gives a rectangle from (-50, -20) to (50, 20).
    return {-m_pivot.x * width, -m_pivot.y * height, width, height};
}

Rect Widget::RectIn(const SceneObject& space) const {
    const Mat4 toSpace = glm::inverse(space.LocalToWorld()) * Owner()->LocalToWorld();
    const Rect rect = LocalRect();
    const Vec3 a(toSpace * Vec4(rect.x, rect.y, 0, 1)), b(toSpace * Vec4(rect.Right(), rect.Top(), 0, 1));
    // A negative scale swaps the corners; minimum and absolute value keep the size positive.
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

void Widget::UpdateAnchors() {
    const SceneObject* space = Owner()->Parent();
    if (!space || !(left.target || right.target || bottom.target || top.target)) return;
    Rect rect = LocalRect();
    float x0 = rect.x + Owner()->Position().x, x1 = x0 + rect.width;
    float y0 = rect.y + Owner()->Position().y, y1 = y0 + rect.height;
    const auto edge = [space](const Anchor& anchor, bool horizontal, float& at) {
        const Widget* target = anchor.target ? anchor.target->Get<Widget>() : nullptr;
        // A target without widget leaves the side where it is.
        if (!target) return false;
        const Rect bounds = target->RectIn(*space);
        // An edge at 100 with width 200, `relative` 1 and offset -10 gives 290.
        at = (horizontal ? bounds.x + bounds.width * anchor.relative
                         : bounds.y + bounds.height * anchor.relative) +
             static_cast<float>(anchor.offset);
        return true;
    };
    // Taken before the edges move, for the sides that have no target.
    const float width = x1 - x0, height = y1 - y0;
    const bool hasLeft = edge(left, true, x0), hasRight = edge(right, true, x1);
    const bool hasBottom = edge(bottom, false, y0), hasTop = edge(top, false, y1);
    // One anchored side shifts the widget, two stretch it: with width 100 and the left side at 20,
    // the right goes to 120.
    if (hasLeft && !hasRight) x1 = x0 + width;
    if (hasRight && !hasLeft) x0 = x1 - width;
    if (hasBottom && !hasTop) y1 = y0 + height;
    if (hasTop && !hasBottom) y0 = y1 - height;
    SetSize(static_cast<int>(std::lround(x1 - x0)), static_cast<int>(std::lround(y1 - y0)));
    Vec3 position = Owner()->Position();
    // Puts the origin back at the pivot: between 20 and 120 with pivot 0.5 that is 70.
    position.x = x0 + m_pivot.x * (x1 - x0);
    position.y = y0 + m_pivot.y * (y1 - y0);
    Owner()->SetPosition(position);
}

void Widget::Changed() {
    if (Panel* panel = m_panel.Get()) panel->Changed();
}

void Widget::OnEnable() {
    m_panel = Owner()->GetAbove<Panel>();
    Changed();
}

void Widget::OnDisable() {
    Changed();
}

void Widget::OnParentChanged() {
    // Tells the old panel, which must draw without it, then the new one.
    Changed();
    m_panel = Owner()->GetAbove<Panel>();
    Changed();
}

void Widget::Fields(FieldVisitor& v) {
    v("width", m_width);
    v("height", m_height);
    v("pivot", m_pivot);
    v("depth", m_depth);
    v("tint", m_tint);
}

void BoxCollider::OnDisable() {
    // A finger still pressing the object gets its release now, without a click.
    Canvas::Get().Input().Forget(*Owner());
}

Rect BoxCollider::LocalRect() const {
    // The object of a scrolled list moves, the list's window stays.
    const Panel* panel = followsWidget ? Owner()->Get<Panel>() : nullptr;
    if (panel && panel->clips) return panel->ClipRect();
    if (followsWidget)
        if (const Widget* widget = Owner()->Get<Widget>()) return widget->LocalRect();
    // Also used when `followsWidget` is set but the object has no widget.
    return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}
