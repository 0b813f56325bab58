#include "PellorEngine/scenes/SceneScripts.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"

void MyBillBoard::Fields(FieldVisitor& v) {
    v("isLookAtCamera", m_isLookAtCamera);
}

void MyBillBoard::LateUpdate(const FrameTime&) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    Vec3 way = Owner()->WorldPosition() - camera->Owner()->WorldPosition();
    if (!m_isLookAtCamera) way.y = 0;
    if (glm::length(Vec2(way.x, way.z)) > 1e-3f)
        Owner()->SetWorldRotation(glm::quatLookAtLH(glm::normalize(way), Vec3(0, 1, 0)));
}

void Delay::Fields(FieldVisitor& v) {
    v("delayTime", m_delayTime);
}

void Delay::Update(const FrameTime&) {
    if (std::exchange(m_hasBegun, true)) return;
    CallLater(m_delayTime, {this, &Delay::Show});
    Owner()->SetActive(false);
}

void Delay::Show() {
    Owner()->SetActive(true);
}

void UVAnimCtrl::Fields(FieldVisitor& v) {
    v("loop", m_loop);
    v("scrollSpeed", m_scrollSpeed);
    v("countX", m_countX);
    v("countY", m_countY);
}

void UVAnimCtrl::OnStart() {
    m_countX = std::max(m_countX, 1);
    m_countY = std::max(m_countY, 1);
    if (const Model* model = Owner()->Get<Model>()) m_model = model->Data();
    Show(0, 0);
}

void UVAnimCtrl::Update(const FrameTime& time) {
    if (m_row >= m_countY) {
        if (!m_loop) return;
        m_row = 0;
    }
    m_time += static_cast<float>(time.delta);
    const int before = m_column;
    m_column = static_cast<int>(m_time * m_scrollSpeed);
    if (m_column == before) return;
    if (m_column >= m_countX) {
        ++m_row;
        m_column = 0;
        m_time = 0;
    }
    Show(m_column, m_row % m_countY);
}

void UVAnimCtrl::Show(int column, int row) {
    if (!m_model) return;
    auto moved = std::make_shared<ModelData>(*m_model);
    const Vec2 count(m_countX, m_countY);
    for (ModelVertex& vertex : moved->vertices)
        vertex.uv = (vertex.uv + Vec2(column, m_countY - 1 - row)) / count;
    Owner()->Get<Model>()->SetData(std::move(moved));
}
