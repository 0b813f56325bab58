#pragma once
#include <optional>

#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/scenes/Ground.h"
#include "platform/SceneObject.h"

struct LoadProcessInfo;

/// One loaded scene. It goes with everything that stands in it.
class Scene {
public:
    explicit Scene(const SceneData& data);
    ~Scene();
    Scene(const Scene&) = delete;

    const SceneData& GetSceneData() const { return m_sceneData; }
    bool IsLoaded() const { return m_ground.has_value(); }
    /// Only once it is loaded.
    Ground& GetGround() { return *m_ground; }
    /// What belongs to the scene lies below this object.
    SceneObject& Root() const { return *m_root; }

    void Update(double seconds, LoadProcessInfo& process);

private:
    void Finish();

    SceneData m_sceneData;
    Ref<SceneObject> m_root;
    std::optional<Ground> m_ground;
};
