/*
 * Shows a stage of figures and effects as one widget among others. The Floor object carries the
 * scale and tilt that turn metres into canvas units, and is put back in place on each LateUpdate.
 * During painting the widget hands itself to the painter if the stage has anything on it; the
 * second Draw then renders the stage and notes a fingerprint of what it showed. IsStill compares
 * that with the present state, and Reach tells how much canvas the picture needs.
 */
#include "platform/scene3d/ModelView.h"

#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Particles.h"
#include "platform/scene3d/SceneRenderer.h"
#include "platform/ui/WidgetPainter.h"

// The copy starts with an empty stage and no floor of its own; Floor() finds or makes one.
ModelView::ModelView(const ModelView& other)
    : Widget(other), SelfDrawn(), m_unitsPerMetre(other.m_unitsPerMetre), m_lookDown(other.m_lookDown) {}

void ModelView::OnAwake() {
    m_stage.shownBy = this;
    Floor();
}

// Looks for a child of that name before it makes one, so a view whose children are already there
// doesn't get a second floor.
SceneObject& ModelView::Floor() {
    if (!m_floor) m_floor = Owner()->Child("Floor");
    if (!m_floor) m_floor = SceneObject::Create("Floor", Owner());
    PlaceFloor();
    return *m_floor;
}

void ModelView::PlaceFloor() {
    if (!m_floor) return;
    const Rect rect = LocalRect();
    m_floor->SetPosition({rect.x + rect.width / 2, rect.y, 0});
    m_floor->SetEuler({-m_lookDown, 0, 0});
    // At 84 units a figure of 2 metres is 168 units high.
    m_floor->SetScale(Vec3(m_unitsPerMetre));
}

void ModelView::Draw(WidgetPainter& painter) {
    if (!m_stage.Visuals().empty()) painter.Add(*this);
}

StageView ModelView::ViewOf(const Mat4& canvasToClip, float alpha) const {
    StageView view;
    view.toClip = canvasToClip;
    view.alpha = alpha * Alpha();
    view.lighting = &m_stage.lighting;
    return view;
}

void ModelView::Draw(const Mat4& canvasToClip, float alpha) {
    const StageView view = ViewOf(canvasToClip, alpha);
    m_shownToClip = canvasToClip;
    m_shownAlpha = alpha;
    m_shown = SceneRenderer::Fingerprint(m_stage, view);
    SceneRenderer::Draw(m_stage, view);
}

bool ModelView::IsStill() const {
    // 0 means that nothing has been drawn yet.
    return m_shown != 0 &&
           m_shown == SceneRenderer::Fingerprint(m_stage, ViewOf(m_shownToClip, m_shownAlpha));
}

// A figure breathes and turns, sparks fly: whenever they leave their place it grows. It shrinks when they
// have needed much less of it for a while.
Rect ModelView::Reach() {
    constexpr float kRoom = 6;    // canvas units on each side
    constexpr double kWhile = 2;  // seconds
    Vec2 low(1e6f), high(-1e6f);
    for (const Visual* visual : m_stage.Visuals()) {
        Box box;
        if (const auto* model = dynamic_cast<const Model*>(visual))
            box = model->MovedBounds();
        else if (const auto* effect = dynamic_cast<const Particles*>(visual))
            box = effect->Reach();
        else
            return {};
        low = glm::min(low, Vec2(box.low));
        high = glm::max(high, Vec2(box.high));
    }
    // While all fits, m_reach stays as it is; the room added to it lets small movements pass
    // without a new size.
    const bool fits =
        low.x >= m_reach.x && low.y >= m_reach.y && high.x <= m_reach.Right() && high.y <= m_reach.Top();
    const Rect now{low.x - kRoom, low.y - kRoom, high.x - low.x + 2 * kRoom, high.y - low.y + 2 * kRoom};
    m_needed = m_needed.width > 0 ? Unite(m_needed, now) : now;
    if (!fits) m_reach = m_reach.width > 0 ? Unite(m_reach, now) : now;
    const double time = World::Get().Time().realNow;
    if (time - m_reviewed < kWhile) return m_reach;
    m_reviewed = time;
    // Shrinks if less than half the area was needed: 200 x 200 against 400 x 300 does, as 80000 is
    // less than 120000.
    if (2 * m_needed.width * m_needed.height < m_reach.width * m_reach.height) m_reach = m_needed;
    m_needed = {};
    return m_reach;
}

void ModelView::Fields(FieldVisitor& v) {
    Widget::Fields(v);
    v("unitsPerMetre", m_unitsPerMetre);
    v("lookDown", m_lookDown);
}
