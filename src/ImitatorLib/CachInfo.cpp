#include "ImitatorLib/CachInfo.h"

#include "platform/SceneObject.h"

namespace ImitatorLib {

CachInfo::~CachInfo() {
    SceneObject::Destroy(m_parentObj);
}

SceneObject* CachInfo::Folder() {
    if (!m_parentObj) {
        m_parentObj = SceneObject::Create("Folder");
        m_parentObj->SetActive(false);
    }
    return m_parentObj.Get();
}

SceneObject* CachInfo::Instantiate(SceneObject* parent, const Make& make) {
    const auto isGone = [](const Ref<SceneObject>& object) { return !object; };
    std::erase_if(m_used, isGone);
    std::erase_if(m_waiting, isGone);
    if (m_prefabSetting.limitInstances && m_used.size() >= m_prefabSetting.limitAmount) {
        if (!m_prefabSetting.limitFIFO || m_used.empty()) return nullptr;
        DestroyInstance(m_used.front().Get());
    }
    if (m_waiting.empty() && m_used.empty())
        for (std::size_t i = 1; i < m_prefabSetting.preloadAmount; ++i)
            if (SceneObject* spare = make(Folder())) m_waiting.emplace_back(spare);
    SceneObject* instance = nullptr;
    if (m_waiting.empty()) {
        instance = make(parent);
    } else {
        instance = m_waiting.back().Get();
        m_waiting.pop_back();
        instance->SetParent(parent, false);
        instance->SetActive(true);
    }
    if (instance) m_used.emplace_back(instance);
    return instance;
}

void CachInfo::DestroyInstance(SceneObject* instance) {
    const auto found = std::find(m_used.begin(), m_used.end(), Ref<SceneObject>(instance));
    if (!instance || found == m_used.end()) return;
    m_used.erase(found);
    if (m_waiting.size() >= m_prefabSetting.cullAbove) return SceneObject::Destroy(instance);
    instance->SetParent(Folder(), false);
    m_waiting.emplace_back(instance);
}

}  // namespace ImitatorLib
