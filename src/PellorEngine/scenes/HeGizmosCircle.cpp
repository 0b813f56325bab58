/*
 * Shows a circle as a ring of flat strips in a child object. OnStart makes that child, and Update
 * fills it anew when the radius has changed.
 */
#include "PellorEngine/scenes/HeGizmosCircle.h"

#include "PellorEngine/scenes/GroundMesh.h"
#include "Utilites/DebugCustom.h"
#include "platform/scene3d/Model.h"

void HeGizmosCircle::Fields(FieldVisitor& v) {
    v("m_Transform", m_Transform);
    v("m_Radius", m_Radius);
    v("m_Theta", m_Theta);
    v("m_Color", m_Color);
}

void HeGizmosCircle::OnStart() {
    if (!m_Transform) return DebugCustom::LogError("Transform is NULL.");
    m_line = SceneObject::Create("Circle", m_Transform.Get());
    m_line->Add<Model>();
}

void HeGizmosCircle::Update(const FrameTime&) {
    constexpr float kWhole = 360 * kDegree, kLeastStep = 0.0001f, kWidth = 0.06f;
    // The new radius is noted while it is compared. A new colour or step shows only with the next
    // new radius.
    if (!m_line || std::exchange(m_drawn, m_Radius) == m_Radius) return;
    // With a step of 0 the loop below would never end.
    m_Theta = std::max(m_Theta, kLeastStep);
    const Vec3 first(m_Radius, 0, 0);
    const std::uint32_t color = GroundMesh::Paint(m_Color, 1);
    GroundMesh mesh;
    Vec3 last = first;
    for (float angle = m_Theta; angle < kWhole; angle += m_Theta) {
        const Vec3 next = m_Radius * Vec3(std::cos(angle), 0, std::sin(angle));
        mesh.Line(std::exchange(last, next), next, kWidth, color);
    }
    // The last side closes the ring and may be shorter.
    mesh.Line(last, first, kWidth, color);
    m_line->Get<Model>()->SetData(std::make_shared<ModelData>(mesh.Take()));
}
