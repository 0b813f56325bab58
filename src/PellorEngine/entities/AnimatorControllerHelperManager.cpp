/*
 * Parses the animator descriptions of a loaded package into a map, from which lookups by name are
 * answered. OnLoaded has to run first; before it the map is empty, and m_bLoaded decides which
 * message a miss leaves in the log.
 */
#include "PellorEngine/entities/AnimatorControllerHelperManager.h"

#include "PellorEngine/resources/Holders.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"
#include "platform/Xml.h"

AnimatorControllerHelperManager* AnimatorControllerHelperManager::GetInstance() {
    static auto* const s_instance = new AnimatorControllerHelperManager;
    return s_instance;
}

void AnimatorControllerHelperManager::OnLoaded(const ResourcePtr& package) {
    const auto* holder = HolderOf<AnimatorControllerHolder>(*package);
    if (!holder) return;
    // A name that is already in the map keeps its first description, as try_emplace doesn't
    // replace it.
    for (const std::string& file : holder->m_animatorCtrls) {
        // The key is what follows the first '/': "a/b" gives "b". Without a slash npos + 1 wraps
        // round to 0 and the whole name stays.
        const std::string name = file.substr(file.find('/') + 1);
        const AssetPtr asset = FindAsset(file);
        XmlDocument document;
        ImitatorLib::AnimatorControllerHelper helper;
        if (!asset)
            DebugCustom::LogError("animator control cfg==NULL");
        else if (!document.Parse(AsText(asset->bytes)))
            DebugCustom::LogError(name + "failed to parse animator control cfg");
        else if (helper.ParseAnimControl(document.Root()))
            m_all.try_emplace(name, std::move(helper));
    }
    // Set even when single files failed, so that a later miss counts as unknown and not as too
    // early.
    m_bLoaded = true;
}

const ImitatorLib::AnimatorControllerHelper* AnimatorControllerHelperManager::GetAnimatorCtrlCfgByName(
    std::string_view name) const {
    const auto found = m_all.find(name);
    // The pointer stays good while others are added, since a std::map doesn't move its entries.
    if (found != m_all.end()) return &found->second;
    if (m_bLoaded)
        DebugCustom::Log(std::string(name) + "animator control cfg not found int manager");
    else
        DebugCustom::LogError("ctr_AnimatorCfg_package.plome not loaded yet,Please Check necessary table ");
    return nullptr;
}
