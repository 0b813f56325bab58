/*
 * Small components that turn, hide or animate the object they sit on, each by itself and without
 * shared state. Fields ties the names in scene files to the members, so changing such a name cuts
 * off the values stored under it.
 */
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
    // With the camera straight above or below, the direction would be parallel to the up vector
    // and give no rotation, so the old one stays.
    if (glm::length(Vec2(way.x, way.z)) > 1e-3f)
        Owner()->SetWorldRotation(glm::quatLookAtLH(glm::normalize(way), Vec3(0, 1, 0)));
}

void Rotator::Update(const FrameTime& time) {
    Owner()->SetRotation(Owner()->Rotation() *
                         FromEuler({0, m_rotateSpeed * static_cast<float>(time.delta), 0}));
}

void Delay::Fields(FieldVisitor& v) {
    v("delayTime", m_delayTime);
}

void Delay::Update(const FrameTime&) {
    // The flag stays set, so that the updates after Show don't hide the object again.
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
    v("isOffset", m_isOffset);
    v("ox", m_step.x);
    v("oy", m_step.y);
}

void UVAnimCtrl::OnStart() {
    // Both come from scene files and are divisors later, so 0 must not get through.
    m_countX = std::max(m_countX, 1);
    m_countY = std::max(m_countY, 1);
    Show(m_offset);
}

void UVAnimCtrl::Update(const FrameTime& time) {
    const auto seconds = static_cast<float>(time.delta);
    m_isOffset ? Scroll(seconds * 60) : PlaySheet(seconds);
}

void UVAnimCtrl::Scroll(float frames) {
    // Keeps the part after the point with its sign: 1.25 becomes 0.25, -1.25 becomes -0.25.
    if (m_loop)
        m_offset -= glm::trunc(m_offset);
    else if (glm::any(glm::greaterThan(glm::abs(m_offset), Vec2(1))))
        return;
    m_offset += m_step * frames;
    Show(m_offset);
}

void UVAnimCtrl::PlaySheet(float seconds) {
    // A row equal to m_countY marks the end of the sheet: without a loop it stays so and nothing
    // moves any more.
    if (m_row >= m_countY) {
        if (!m_loop) return;
        m_row = 0;
    }
    m_time += seconds;
    // With 4 columns at 5 pictures a second, column 4 comes after 0.8 seconds and begins the next
    // row.
    int column = static_cast<int>(m_time * m_scrollSpeed);
    if (column >= m_countX) {
        column = 0;
        m_time = 0;
        if (++m_row >= m_countY && !m_loop) return;  // the last picture stays
    }
    Show(Vec2(column, m_row % m_countY) / Vec2(m_countX, m_countY));
}

void UVAnimCtrl::Show(Vec2 offset) {
    Model* model = Owner()->Get<Model>();
    if (!model) return;
    const Vec2 size = 1.0f / Vec2(m_countX, m_countY);
    // Rows count from the other edge here: of 4 rows, row 0 begins at 0.75 and row 1 at 0.5.
    model->SetPictureArea(size, {offset.x, 1 - size.y - offset.y});
}

void AutoClearRT::OnEnable() {
    Camera* camera = Owner()->Get<Camera>();
    if (!camera) return;
    // The first picture after enabling begins clean; OnRendered then turns clearing off.
    camera->clears = true;
    camera->rendered = Delegate<void()>(this, &AutoClearRT::OnRendered);
}

void AutoClearRT::OnRendered() {
    if (!m_noClearAfterStart) Owner()->Get<Camera>()->clears = false;
}
