#pragma once
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "PellorEngine/AStar.h"
#include "PellorEngine/Singleton.h"
#include "platform/Delegate.h"
#include "platform/Math.h"

class Entity;
class Ground;
class Scene;
struct Ray;
struct SavedMapInfo;
struct SceneData;

/// How far the loading of a scene has come.
struct LoadProcessInfo {
    float fPercent = 0;      // 0 to 1
    std::string strCurInfo;  // the step under way
    bool m_bDone = false;
};

/// An entity that a ray meets, and where.
struct RayEntityResult {
    const Entity* entity;
    Vec3 vHit;
};

/// The scene that the player is in, the way into another one, and what everybody asks about its ground. One
/// scene is loaded at a time; in the main city there is none. Places are x and z of the world.
class SceneManager : public Singleton {
public:
    static constexpr std::uint32_t kNoScene = ~0u;

    static SceneManager* GetInstance();

    /// At start-up and at the end: scenes can be read between them.
    void InitModule();
    void UnInitModule();

    /// Leaves the present scene in the next frame and loads that one, again if it is the same. Of several
    /// wishes in one frame the last counts. False when there is no such scene.
    bool GoScene(std::uint32_t nSceneID);
    /// Before GoScene to a made map: what is kept of it. It is made again from there if that is asked for,
    /// and written in any case.
    void SetSavedMap(std::shared_ptr<SavedMapInfo> saved, bool bRecover) {
        m_savedMapInfo = std::move(saved);
        m_bReCoverMap = bRecover;
    }
    /// Called once, when the next scene has loaded. While one waits, another is refused, with an error line.
    void SetCallBackWhenSceneLoaded(Delegate<void()> callback);
    void UnSetCallBackWhenSceneLoaded();
    bool IsLoaded() const;
    /// Leaves the present scene, at once.
    void UnloadScene();

    const SceneData* GetMapData(std::uint32_t nSceneID) const;
    /// Null without a scene.
    Scene* GetCurScene() const { return m_curScene.get(); }
    std::uint32_t GetCurSceneID() const { return m_iCurSceneID; }
    /// Metres along x and z; none without a scene.
    std::optional<glm::ivec2> GetCurMapSize() const;

    /// The graph of routes: from each map of the world one can go to some others. What is told later is
    /// added.
    void FillMapNode(std::int32_t nMapID, std::span<const std::int32_t> neighbours);
    /// Over the fewest maps, with both ends; empty when there is no way.
    std::vector<std::int32_t> FindRoute(std::int32_t from, std::int32_t to) const;
    const LoadProcessInfo& GetLoadProcess() const { return m_loadProcess; }

    /// Another music plays in front of the scene's; see SceneSounds.
    void StopMapSound(bool bStop, bool bPlayNow);

    /// None as long as no scene has loaded: then keep the height that you have.
    std::optional<float> GetTerrainHeight(Vec2 place) const;
    /// Where a ray from above meets the ground; none when it goes up or there is no scene.
    std::optional<Vec3> PickGround(Vec3 origin, Vec3 direction) const;
    /// All entities whose models the ray meets, the nearest first.
    static std::vector<RayEntityResult> PickEntities(const Ray& ray);
    /// Whether nobody can stand there; false without a scene.
    bool IsBlock(Vec2 place) const;
    /// See Ground. Without a scene the way is straight.
    AStar::Path FindPath(Vec2 from, Vec2 to) const;
    AStar::Path FindNear(Vec2 from, Vec2 to) const;
    std::vector<Vec2> Steer(Vec2 from, Vec2 direction) const;
    /// The place that one comes to who sets out for a place far in the rock; none when all is far from it.
    std::optional<Vec2> NearestReachable(Vec2 from, Vec2 to) const;

    /// Ways lead over cells of half a metre.
    static Vec2 BlockToWorldSpace(glm::ivec2 cell) { return Vec2(cell) * 0.5f + 0.25f; }
    /// Down, also below 0, so that each block is as large as the others.
    static glm::ivec2 WorldSpaceToBlock(Vec2 place) { return glm::ivec2(glm::floor(place * 2.0f)); }
    bool IsBlockInBlockSpace(glm::ivec2 cell) const { return IsBlock(BlockToWorldSpace(cell)); }

    bool IsAutoGenMap() const;
    /// On a made map things along the edges appear as the player comes near, or all around.
    void UpdateAutoMapBorderObjects(Vec3 player, bool bPlantAll) const;
    static bool IsInValidRadius(Vec2 source, Vec2 target, float fRadius) {
        return glm::dot(target - source, target - source) <= fRadius * fRadius;
    }

    /// On a made map: a place for something, away from those given. None elsewhere.
    std::optional<Vec3> RandomGetWalkableTile(const std::vector<Vec3>& taken) const;

    /// A place to which one can go straight, at least and at most so far away; the old one when there is
    /// none.
    Vec2 RandomPosInRange(Vec2 from, float fRadius, float fMinRadius) const;

    void SingletonUpdate(const FrameTime& time) override;

private:
    SceneManager();
    ~SceneManager() override;
    Ground* GetGround() const;
    void GoOtherScene();

    std::unique_ptr<Scene> m_curScene;
    std::uint32_t m_iCurSceneID = kNoScene;
    std::map<std::int32_t, std::vector<std::int32_t>> m_mapGraph;
    std::optional<std::uint32_t> m_iSceneRequest;
    Delegate<void()> m_CallbackWhenSceneLoaded;
    LoadProcessInfo m_loadProcess;
    std::shared_ptr<SavedMapInfo> m_savedMapInfo;
    bool m_bReCoverMap = false;
};
