#include "Brisol/ui/UIEffectCtrl.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/DebugCustom.h"

void UIEffectCtrl::Show(const std::string& name) {
    if (Enabled() && name == strResName) return;
    OnDisable();
    strResName = name;
    SetEnabled(!name.empty());
}

void UIEffectCtrl::OnEnable() {
    SceneObject::Destroy(std::exchange(m_UIEffect, {}));  // of the widget that this one was copied from
    m_played = 0;
    Load();
}

void UIEffectCtrl::Load() {
    m_waitsForTables = !GlobleConfig::m_bInitCsvOk;
    if (m_waitsForTables || strResName.empty()) return;
    static_cast<ResourcePtr&>(m_resource) =
        ResourceManagerFactory::LoadResource(strResName, {this, &UIEffectCtrl::OnLoaded});
    if (!m_resource) DebugCustom::LogError("UIEffect资源不存在，名字：" + strResName);
}

void UIEffectCtrl::OnLoaded(const ResourcePtr& resource) {
    if (resource != m_resource || m_UIEffect || !resource->IsLoaded()) return;
    m_UIEffect = resource->Instantiate(Owner());
    if (!m_UIEffect) return;
    m_UIEffect->SetPosition(offset);
    m_UIEffect->SetScale(UIEffectScale);
    m_UIEffect->SetLayer(Owner()->Layer(), true);
}

void UIEffectCtrl::LateUpdate(const FrameTime& time) {
    if (m_waitsForTables) Load();
    m_played += time.realDelta;
    if (fLifeTime <= 0 || m_played < static_cast<double>(fLifeTime)) return;
    SetEnabled(false);
    m_pPlayComplateCallFun();
}

void UIEffectCtrl::OnDisable() {
    SetEnabled(false);
    SceneObject::Destroy(std::exchange(m_UIEffect, {}));
    ResourceManagerFactory::UnLoadResource(std::exchange(static_cast<ResourcePtr&>(m_resource), {}));
}

void UIEffectCtrl::Fields(FieldVisitor& v) {
    v("strResName", strResName);
    v("offset", offset);
    v("UIEffectScale", UIEffectScale);
    v("fLifeTime", fLifeTime);
    v("effect", m_UIEffect);
}
