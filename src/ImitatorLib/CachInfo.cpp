/*
 * Keeps copies of one object for reuse. Instantiate hands out a waiting copy or makes one and
 * notes it in m_used; DestroyInstance moves it back to m_waiting, switched off and below the
 * folder, and may thin out those that wait. Both lists hold Refs, as copies can be destroyed from
 * outside.
 */
#include "ImitatorLib/CachInfo.h"

#include "ImitatorLib/ImitatorHelper.h"
#include "platform/SceneObject.h"
#include "platform/World.h"

namespace ImitatorLib {

CachInfo::CachInfo(std::string resourceName, SceneObject* persistentFolder, const PrefabPoolSetting& setting)
    : m_name(std::move(resourceName)),
      m_prefabSetting(setting),
      m_bPersistCache(persistentFolder != nullptr),
      m_parentObj(persistentFolder) {}

CachInfo::~CachInfo() {
    if (DestroyPool()) return;
    // Reached only with a folder given from outside, which is left alone. Copies in use stay with
    // their users either way.
    for (const Ref<SceneObject>& object : m_waiting) SceneObject::Destroy(object);
}

bool CachInfo::DestroyPool() {
    if (m_bPersistCache) return false;
    for (const Ref<SceneObject>& object : std::exchange(m_waiting, {})) SceneObject::Destroy(object);
    SceneObject::Destroy(std::exchange(m_parentObj, {}));
    return true;
}

SceneObject* CachInfo::Folder() {
    if (!m_parentObj) m_parentObj = SceneObject::Create(m_name + std::string(g_cachePostfixString));
    return m_parentObj.Get();
}

SceneObject* CachInfo::Instantiate(SceneObject* parent, const Make& make) {
    const auto isGone = [](const Ref<SceneObject>& object) { return !object; };
    std::erase_if(m_used, isGone);
    std::erase_if(m_waiting, isGone);
    // With a limit of 30, the 31st is made plainly and not noted in m_used, unless limitFIFO takes
    // back the front one, which is the oldest.
    if (m_prefabSetting.limitInstances && m_used.size() >= m_prefabSetting.limitAmount) {
        if (!m_prefabSetting.limitFIFO || m_used.empty()) return make(parent);
        DestroyInstance(m_used.front().Get());
    }
    // Counts from 1 because the copy asked for is one of the amount: 5 makes four spares here, and
    // one of them is handed out below.
    if (m_waiting.empty() && m_used.empty())
        for (std::size_t i = 1; i < m_prefabSetting.preloadAmount; ++i)
            if (SceneObject* spare = make(Folder())) {
                spare->SetActive(false);
                m_waiting.emplace_back(spare);
            }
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
    if (!instance && g_bResInstantiateLog) ImitatorHelper::LogWarning(m_name + " Spawn null");
    if (m_prefabSetting._logMessages)
        ImitatorHelper::Log(m_name + ": " + std::to_string(m_used.size()) + " in use");
    return instance;
}

void CachInfo::DestroyInstance(SceneObject* instance) {
    const Ref<SceneObject> returned = instance;
    const auto found = std::find(m_used.begin(), m_used.end(), returned);
    if (found == m_used.end()) {  // made beyond the limit, or back already
        // One that already waits is left alone, so returning it twice doesn't destroy it.
        if (std::find(m_waiting.begin(), m_waiting.end(), returned) == m_waiting.end())
            SceneObject::Destroy(returned);
        return;
    }
    m_used.erase(found);
    instance->SetActive(false);
    instance->SetParent(Folder(), false);
    m_waiting.emplace_back(instance);
    if (m_prefabSetting.cullDespawned) Cull();
}

// Runs only when a copy comes back. With 22 waiting, cullAbove 15 and 5 per pass, 17 remain, and
// the next pass comes 60 seconds later at the earliest. The most recently returned go first.
void CachInfo::Cull() {
    const double now = World::Get().Time().realNow;
    if (now < m_lastCull + m_prefabSetting.cullDelay) return;
    m_lastCull = now;
    for (std::size_t i = 0; i < m_prefabSetting.cullMaxPerPass; ++i) {
        if (m_waiting.size() <= m_prefabSetting.cullAbove) return;
        SceneObject::Destroy(m_waiting.back());
        m_waiting.pop_back();
    }
}

}  // namespace ImitatorLib
