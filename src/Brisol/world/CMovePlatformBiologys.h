#pragma once
#include <vector>

#include "platform/SceneObject.h"

/// What moving platforms have taken along, and where it hung before. It comes back when the player enters
/// another scene.
class CMovePlatformBiologys {
public:
    /// The local player's.
    static CMovePlatformBiologys& Instance() {
        static auto* s_instance = new CMovePlatformBiologys;
        return *s_instance;
    }
    /// From now on it moves with the platform.
    void AddElement(SceneObject& thing, SceneObject& platform) {
        m_lst.push_back({&thing, thing.Parent()});
        thing.SetParent(&platform);
    }
    /// Puts back what is still there.
    void ResetMovePlatform() {
        for (const auto& [thing, parent] : std::exchange(m_lst, {}))
            if (thing) thing->SetParent(parent.Get());
    }

private:
    struct Element {
        Ref<SceneObject> m_pGOByMovePlatform, m_pOrigParentByMovePlatform;
    };
    std::vector<Element> m_lst;
};
