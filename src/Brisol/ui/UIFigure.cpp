/*
 * Shows one figure entity in a ModelView below the widget and remembers its angles and movement.
 * Show replaces the figure, and OnEntity gives it the remembered clip once it arrives. Play and
 * Turn change an entity that is already there.
 */
#include "Brisol/ui/UIFigure.h"

#include "platform/scene3d/ModelView.h"

void UIFigure::Show(std::int32_t resId, float unitsPerMetre, float turned, float tilted) {
    const Widget* place = Owner()->Get<Widget>();
    // The same number returns here once there is a view, and a new scale or new angles are then
    // ignored.
    if (!place || (resId == m_resId && m_view)) return;
    Clear();
    m_resId = resId;
    m_turned = turned;
    m_tilted = tilted;
    if (resId < 1) return;
    if (!m_view) m_view = SceneObject::Create("Figure", Owner())->Add<ModelView>();
    m_view->Owner()->SetLayer(Owner()->Layer(), true);
    m_view->SetPivot(place->Pivot());
    m_view->SetSize(place->Width(), place->Height());
    m_view->SetDepth(place->Depth() + 1);
    m_view->SetUnitsPerMetre(unitsPerMetre);
    EntityBaseInfo info;
    info.m_bStatic = false;
    info.m_nResID = static_cast<std::uint32_t>(resId);
    info.m_vRotate = FromEuler({m_tilted, m_turned, 0});
    info.m_parent = &m_view->Floor();
    static_cast<Ref<BoneEntity>&>(m_entity) = EntityManager::Get<BoneEntity>(
        EntityManager::CreateEntity(eEntityType::eComponentEntity, {this, &UIFigure::OnEntity}, info));
}

void UIFigure::OnEntity(Entity& entity) {
    if (!m_clip.empty()) static_cast<DynamicEntity&>(entity).SyncAction({.strFull = m_clip});
}

void UIFigure::Play(std::string clip) {
    if (clip == m_clip) return;
    m_clip = std::move(clip);
    if (BoneEntity* entity = GetEntity()) OnEntity(*entity);
}

void UIFigure::OnDrag(Vec2 delta) {
    constexpr float kDegreesPerUnit = 0.8f;
    // Wrapped to -180..180, so that long dragging doesn't add up: from 180, a drag of -50 gives
    // 220, which becomes -140.
    Turn(std::remainder(m_turned - delta.x * kDegreesPerUnit, 360.0f));
}

void UIFigure::Turn(float degrees) {
    m_turned = degrees;
    if (BoneEntity* entity = GetEntity()) entity->SetDirection({m_tilted, m_turned, 0});
}

void UIFigure::Clear() {
    // The clip isn't cleared, so the next figure takes up the same movement.
    m_resId = 0;
    if (const BoneEntity* entity = GetEntity()) EntityManager::DeleteEntity(entity->GetEntityHandle());
    static_cast<Ref<BoneEntity>&>(m_entity) = nullptr;
}
