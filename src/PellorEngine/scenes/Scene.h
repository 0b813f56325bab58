#pragma once
#include <map>
#include <optional>
#include <vector>

#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/resources/Resource.h"
#include "PellorEngine/scenes/Ground.h"
#include "PellorEngine/scenes/SceneSounds.h"
#include "platform/SceneObject.h"

class MadeMap;
class Quadtree;
class Texture;
class SceneCfg;
struct SavedMapInfo;
struct LoadProcessInfo;

/// One loaded scene. It goes with everything that stands in it.
class Scene {
public:
    /// A made map is made again from the record if that is asked for, and its record is written.
    explicit Scene(const SceneData& data, std::shared_ptr<SavedMapInfo> saved = nullptr,
                   bool bRecover = false);
    ~Scene();
    Scene(const Scene&) = delete;

    const SceneData& GetSceneData() const { return m_sceneData; }
    bool IsLoaded() const { return m_ground.has_value(); }
    /// Only once it is loaded.
    Ground& GetGround() { return *m_ground; }
    /// What belongs to the scene lies below this object.
    SceneObject& Root() const { return *m_root; }

    /// Light and camera; its defaults until the scene has loaded.
    const SceneCfg& GetCfg() const { return *m_cfg; }

    /// Null for a scene that was made by hand.
    MadeMap* GetMadeMap() const { return m_made.get(); }

    /// The map of it that somebody has painted. None for most.
    std::shared_ptr<Texture> GetBigMiniMap() const { return PictureOf(m_sceneData.iBigMiniMapResID); }

    SceneSounds& Sounds() { return m_sounds; }

    void Update(double seconds, LoadProcessInfo& process);

private:
    void Load(LoadProcessInfo& process);
    /// A loaded scene waits until somebody uses what it must hold ready, as far as its record allows. The
    /// record may also want it to take a while.
    bool MayBegin(double seconds);
    void StreamThings(double seconds);
    void Request(std::int32_t id);
    /// None for an id that isn't there or is nothing of use.
    const Resource* Loaded(std::int32_t id) const;
    std::shared_ptr<Texture> PictureOf(std::int32_t id) const;
    void OnConfiguration();
    void LoadTerrain();
    void OnMadeMap();
    void BuildMadeMap();
    void Finish();
    void ApplyLight() const;
    void LayShadows();
    Ground MakeGround() const;

    SceneData m_sceneData;
    std::shared_ptr<SavedMapInfo> m_savedMapInfo;
    bool m_bRecover;
    Ref<SceneObject> m_root;
    std::map<std::int32_t, ResourcePtr> m_resources;
    std::unique_ptr<SceneCfg> m_cfg;
    SceneSounds m_sounds;
    bool m_hasCfg = false;
    std::unique_ptr<MadeMap> m_made;
    std::unique_ptr<Quadtree> m_things;  // none on a made map
    std::uint32_t m_terrain = 0;         // its entity; none on a made map
    std::optional<Ground> m_ground;
    bool m_hasBegun = false;
    double m_fLoadTime = 0;  // seconds since it has loaded
};
