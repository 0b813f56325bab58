#include "platform/scene3d/ModelView.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/SceneRenderer.h"
#include "platform/ui/WidgetPainter.h"

ModelView::ModelView(const ModelView& other)
    : Widget(other), SelfDrawn(), m_unitsPerMetre(other.m_unitsPerMetre), m_lookDown(other.m_lookDown) {}

void ModelView::OnAwake() {
    m_stage.shownBy = this;
    Floor();
}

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
    m_floor->SetScale(Vec3(m_unitsPerMetre));
}

void ModelView::Draw(WidgetPainter& painter) {
    if (!m_stage.Visuals().empty()) painter.Add(*this);
}

void ModelView::Draw(const Mat4& canvasToClip, float alpha) {
    StageView view;
    view.toClip = canvasToClip;
    view.alpha = alpha * Alpha();
    view.lighting = &m_stage.lighting;
    SceneRenderer::Draw(m_stage, view);
}

void ModelView::Fields(FieldVisitor& v) {
    Widget::Fields(v);
    v("unitsPerMetre", m_unitsPerMetre);
    v("lookDown", m_lookDown);
}
