#pragma once
#include <map>
#include <optional>
#include <set>
#include <vector>

#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/resources/Resource.h"
#include "PellorEngine/scenes/Ground.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "PellorEngine/scenes/SceneSounds.h"
#include "platform/SceneObject.h"

class MadeMap;
class Quadtree;
class Texture;
struct SavedMapInfo;
struct LoadProcessInfo;

/// What loading a scene consists of.
enum class SceneLoadStep {
    MLS_UNKNOW = -1,
    MLS_BENGIN,
    MLS_LOAD_TERRAIN,
    MLS_LOAD_RESCFG,
    MLS_LOAD_SKYBOX,
    MLS_LOAD_LIGHTMAP,
    MLS_LOAD_NECESSARY,
    MLS_LOAD_CURREGION,
    MLS_LOAD_NAVMESH,
};

/// How the things of a scene are sorted.
enum class SceneStrategyType { eSST_Quadtree };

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
    std::shared_ptr<Texture> GetBigMiniMap() const;

    /// What the configuration marks on the ground.
    const std::vector<MapPointRecord::MapPoint>& GetMapPoints() const;

    /// How much of the loading each step is; a little more than 1 in all.
    static float GetResWeightByType(SceneLoadStep step);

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
    const std::vector<std::shared_ptr<Texture>>& PicturesOf(std::int32_t id) const;
    static void LogOther(std::string_view text);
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
    bool m_isLit = false;               // its configuration says how
    std::int32_t m_layerTextures = -1;  // of a made map
    std::set<std::int32_t> m_told;      // which of its resources the log has named
    std::unique_ptr<MadeMap> m_made;
    std::unique_ptr<Quadtree> m_things;  // none on a made map
    std::uint32_t m_terrain = 0;         // its entity; none on a made map
    std::optional<Ground> m_ground;
    bool m_hasBegun = false;
    double m_fLoadTime = 0;  // seconds since it has loaded
};
