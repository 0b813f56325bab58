#pragma once
#include <string>
#include <vector>

#include "platform/Object.h"

class SceneObject;

namespace ImitatorLib {

struct PrefabPoolSetting {
    std::size_t preloadAmount = 1;  // made when the first one is asked for
    bool preloadTime = false;       // spread over so many frames, after so many seconds
    int preloadFrames = 2;
    float preloadDelay = 0;
    bool limitInstances = true;
    std::size_t limitAmount = 30;  // that are used again; more than these are made and destroyed plainly
    bool limitFIFO = false;        // at the limit the oldest one is taken from its owner instead
    bool cullDespawned = false;    // those that wait are destroyed,
    std::size_t cullAbove = 15;    // but for so many,
    int cullDelay = 60;            // each so many seconds
    std::size_t cullMaxPerPass = 5;
    bool _logMessages = false;
};

/// Copies of one object that are used again and again. What comes back is switched off, and begins anew for
/// the next who asks: right for things that start by themselves when they appear, such as effects.
class CachInfo {
public:
    static constexpr std::string_view g_cachePostfixString = "Folder";
    static inline bool g_bResInstantiateLog = false;

    /// Those that wait lie in the folder; without one in one of their own, which goes with them.
    CachInfo(std::string resourceName, SceneObject* persistentFolder, const PrefabPoolSetting& setting);
    ~CachInfo();
    CachInfo(const CachInfo&) = delete;
    CachInfo& operator=(const CachInfo&) = delete;

    /// Ends those that wait. False, and nothing happens, for those that stay as long as the program runs.
    bool DestroyPool();

    /// Makes a new copy below a parent; null when it can't.
    using Make = std::function<SceneObject*(SceneObject* parent)>;
    SceneObject* Instantiate(SceneObject* parent, const Make& make);
    /// Takes it back. One that was destroyed instead does no harm.
    void DestroyInstance(SceneObject* instance);

private:
    SceneObject* Folder();
    void Cull();

    std::string m_name;
    PrefabPoolSetting m_prefabSetting;
    bool m_bPersistCache;
    Ref<SceneObject> m_parentObj;  // holds those that wait
    std::vector<Ref<SceneObject>> m_waiting, m_used;
    double m_lastCull = 0;
};

}  // namespace ImitatorLib
