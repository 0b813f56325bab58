#pragma once
#include <cstddef>
#include <vector>

#include "platform/Object.h"

class SceneObject;

namespace ImitatorLib {

struct PrefabPoolSetting {
    std::size_t preloadAmount = 1;  // made when the first one is asked for
    bool limitInstances = true;
    std::size_t limitAmount = 30;  // at once
    bool limitFIFO = false;        // at the limit the oldest one is used again; else there is none
    std::size_t cullAbove = 15;    // so many wait at most; the others are destroyed
};

/// Copies of one object that are used again and again. What comes back is switched off, and begins anew for
/// the next who asks: right for things that start by themselves when they appear, such as effects.
class CachInfo {
public:
    explicit CachInfo(const PrefabPoolSetting& setting = {}) : m_prefabSetting(setting) {}
    ~CachInfo();
    CachInfo(const CachInfo&) = delete;
    CachInfo& operator=(const CachInfo&) = delete;

    /// Makes a new copy below a parent; null when it can't.
    using Make = std::function<SceneObject*(SceneObject* parent)>;
    /// Null at the limit.
    SceneObject* Instantiate(SceneObject* parent, const Make& make);
    /// Takes it back. One that was destroyed instead does no harm.
    void DestroyInstance(SceneObject* instance);

private:
    SceneObject* Folder();

    PrefabPoolSetting m_prefabSetting;
    Ref<SceneObject> m_parentObj;  // holds those that wait
    std::vector<Ref<SceneObject>> m_waiting, m_used;
};

}  // namespace ImitatorLib
