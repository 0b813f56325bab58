/*
 * Starts, times and ends one effect entity below a widget. Show and AddCenterRes end what runs,
 * set the new name and enable the component; OnEnable resets the clock and calls Load, which
 * creates the entity and gets its object back through OnLoaded. LateUpdate counts real time and
 * ends the effect when its life time is over.
 */
#include "Brisol/ui/UIEffectCtrl.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/entities/EntityManager.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "Utilites/DebugCustom.h"
#include "platform/scene3d/Particles.h"

void UIEffectCtrl::Show(const std::string& name) {
    if (Enabled() && name == strResName) return;
    OnDisable();
    // Set after OnDisable, which may clear the name.
    strResName = name;
    SetEnabled(!name.empty());
}

void UIEffectCtrl::AddCenterRes(const std::string& name, float showTime) {
    // Set before the early return, so that an effect already going by this name is forgotten at
    // its end too; its life time stays as it was.
    IsClearResName = true;
    if (name.empty() || name == strResName) return;
    OnDisable();
    strResName = name;
    fLifeTime = showTime;
    SetEnabled(true);
}

void UIEffectCtrl::OnEnable() {
    SceneObject::Destroy(std::exchange(m_UIEffect, {}));  // of the widget that this one was copied from
    m_played = 0;
    Load();
}

void UIEffectCtrl::Load() {
    m_waitsForTables = !GlobleConfig::m_bInitCsvOk;
    if (m_waitsForTables || strResName.empty()) return;
    const ResInfoPtr info = ResInfosResource::GetResInfo(strResName);
    if (!info) return DebugCustom::LogError("UIEffect资源不存在，名字：" + strResName);
    EntityBaseInfo record;
    record.m_bStatic = false;
    record.m_nResID = info->nResID;
    record.m_eResType = info->iType;
    record.m_vPos = offset;
    record.m_vScale = UIEffectScale;
    record.m_parent = Owner();
    static_cast<Ref<Entity>&>(m_entity) = EntityManager::GetEntity(
        EntityManager::CreateEntity(eEntityType::eEffectEntity, {this, &UIEffectCtrl::OnLoaded}, record));
}

void UIEffectCtrl::OnLoaded(Entity& entity) {
    m_UIEffect = entity.GetObject();
    if (!bControl || !m_UIEffect) return;
    for (Particles* particles : m_UIEffect->AllBelow<Particles>(true)) particles->realTime = true;
}

void UIEffectCtrl::LateUpdate(const FrameTime& time) {
    // If the tables weren't there in OnEnable, loading is tried again here; the clock runs
    // meanwhile.
    if (m_waitsForTables) Load();
    m_played += time.realDelta;
    if (fLifeTime <= 0 || m_played < static_cast<double>(fLifeTime)) return;
    // Ended before the call, so that a callback can start an effect at once without having it
    // switched off here.
    SetEnabled(false);
    m_pPlayComplateCallFun();
}

void UIEffectCtrl::OnDisable() {
    SetEnabled(false);
    m_UIEffect = nullptr;
    if (m_entity) EntityManager::DeleteEntity(m_entity->GetEntityHandle());
    static_cast<Ref<Entity>&>(m_entity) = nullptr;
    if (IsClearResName) strResName.clear();
}

void UIEffectCtrl::Fields(FieldVisitor& v) {
    v("strResName", strResName);
    v("offset", offset);
    v("UIEffectScale", UIEffectScale);
    v("fLifeTime", fLifeTime);
    v("bControl", bControl);
    v("effect", m_UIEffect);
}
