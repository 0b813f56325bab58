#include "PellorEngine/entities/AnimatorControllerHelperManager.h"

#include "Utilites/DebugCustom.h"
#include "platform/Xml.h"

AnimatorControllerHelperManager* AnimatorControllerHelperManager::GetInstance() {
    static auto* const s_instance = new AnimatorControllerHelperManager;
    return s_instance;
}

void AnimatorControllerHelperManager::OnLoaded(const ResourcePtr& package) {
    if (!package->IsLoaded()) return;
    const std::string& own = package->GetResInfo()->strName;
    for (const AssetPtr& asset : package->GetBundle()->LoadAll(AssetKind::Text)) {
        const std::string name = ResInfo::NameOf(asset->file);
        if (name == own) continue;
        XmlDocument document;
        ImitatorLib::AnimatorControllerHelper helper;
        if (!document.Parse(AsText(asset->bytes)))
            DebugCustom::LogError(name + "failed to parse animator control cfg");
        else if (helper.ParseAnimControl(document.Root()))
            m_all.try_emplace(name, std::move(helper));
    }
    m_bLoaded = true;
}

const ImitatorLib::AnimatorControllerHelper* AnimatorControllerHelperManager::GetAnimatorCtrlCfgByName(
    std::string_view name) const {
    const auto found = m_all.find(name);
    if (found != m_all.end()) return &found->second;
    if (m_bLoaded)
        DebugCustom::Log(std::string(name) + "animator control cfg not found int manager");
    else
        DebugCustom::LogError("ctr_AnimatorCfg_package.plome not loaded yet,Please Check necessary table ");
    return nullptr;
}
