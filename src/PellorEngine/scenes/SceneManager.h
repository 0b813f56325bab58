#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "PellorEngine/Singleton.h"
#include "platform/Delegate.h"
#include "platform/Math.h"

class Ground;
class Scene;
struct SavedMapInfo;
struct SceneData;

/// How far the loading of a scene has come.
struct LoadProcessInfo {
    float fPercent = 0;      // 0 to 1
    std::string strCurInfo;  // the step under way
    bool m_bDone = false;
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
    /// Called once, when the next scene has loaded. It takes the place of one that still waits.
    void SetCallBackWhenSceneLoaded(Delegate<void()> callback) { m_CallbackWhenSceneLoaded = callback; }
    bool IsLoaded() const;
    /// Leaves the present scene, at once.
    void UnloadScene();

    const SceneData* GetMapData(std::uint32_t nSceneID) const;
    /// Null without a scene.
    Scene* GetCurScene() const { return m_curScene.get(); }
    std::uint32_t GetCurSceneID() const { return m_iCurSceneID; }
    const LoadProcessInfo& GetLoadProcess() const { return m_loadProcess; }

    /// Another music plays in front of the scene's; see SceneSounds.
    void StopMapSound(bool bStop, bool bPlayNow);

    /// None as long as no scene has loaded: then keep the height that you have.
    std::optional<float> GetTerrainHeight(Vec2 place) const;
    /// Where a ray from above meets the ground; none when it goes up or there is no scene.
    std::optional<Vec3> PickGround(Vec3 origin, Vec3 direction) const;
    /// Whether nobody can stand there; false without a scene.
    bool IsBlock(Vec2 place) const;
    /// See Ground. Without a scene the way is straight.
    std::vector<Vec2> FindPath(Vec2 from, Vec2 to) const;
    std::vector<Vec2> Steer(Vec2 from, Vec2 direction) const;
    /// The place that one comes to who sets out for a place far in the rock; none when all is far from it.
    std::optional<Vec2> NearestReachable(Vec2 from, Vec2 to) const;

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
    std::optional<std::uint32_t> m_iSceneRequest;
    Delegate<void()> m_CallbackWhenSceneLoaded;
    LoadProcessInfo m_loadProcess;
    std::shared_ptr<SavedMapInfo> m_savedMapInfo;
    bool m_bReCoverMap = false;
};
