/*
 * Keeps at most one scene alive, switches between scenes and answers questions about the ground of
 * the loaded one. GoScene only notes a request; the next SingletonUpdate drops the old scene,
 * builds the new one and goes on updating it, and once it has loaded the waiting callback fires.
 * Questions about the ground go through GetGround, which gives null while a scene loads or a
 * request waits, so their callers here have an answer for that case: none, false or a straight
 * way. The graph behind FindRoute stands apart from this and outlives the scenes.
 */
#include "PellorEngine/scenes/SceneManager.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/entities/EntityManager.h"
#include "PellorEngine/entities/GameObjectHelper.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/scenes/Ground.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"
#include "platform/scene3d/Raycast.h"

SceneManager::SceneManager() : Singleton(true) {
    EntityManager::Init();
}
SceneManager::~SceneManager() = default;

SceneManager* SceneManager::GetInstance() {
    // Nothing here deletes it, so taking things down rests on UnInitModule and not on the
    // destructor.
    static SceneManager* Inst = new SceneManager;
    return Inst;
}

void SceneManager::InitModule() {
    EntityManager::Init();
    SceneCfg::RegisterBlocks();
}
void SceneManager::UnInitModule() {
    // The scene goes first, while the entity manager is still up.
    UnloadScene();
    EntityManager::Shutdown();
    SceneCfg::UnregisterBlocks();
}

const SceneData* SceneManager::GetMapData(std::uint32_t nSceneID) const {
    const SceneInfo* scenes = SceneInfo::Instance();
    return scenes ? scenes->GetSceneData(nSceneID) : nullptr;
}

// The old scene stays until the next SingletonUpdate, but IsLoaded is false from here on. An
// unknown ID leaves an earlier request as it was.
bool SceneManager::GoScene(std::uint32_t nSceneID) {
    if (!GetMapData(nSceneID)) {
        DebugCustom::LogError("not found scend ID :" + std::to_string(nSceneID));
        return false;
    }
    m_iSceneRequest = nSceneID;
    // Else the progress of the last scene would still show until the new one begins to load.
    m_loadProcess = {};
    return true;
}

void SceneManager::SetCallBackWhenSceneLoaded(Delegate<void()> callback) {
    if (m_CallbackWhenSceneLoaded) return DebugCustom::LogError("m_CallbackWhenSceneLoaded != null ");
    m_CallbackWhenSceneLoaded = std::move(callback);
}
void SceneManager::UnSetCallBackWhenSceneLoaded() {
    if (!m_CallbackWhenSceneLoaded) DebugCustom::LogWarning("m_CallbackWhenSceneLoaded == null ");
    m_CallbackWhenSceneLoaded = {};
}

// Read from the scene's data and not from its ground, so the size is known while the scene still
// loads.
std::optional<glm::ivec2> SceneManager::GetCurMapSize() const {
    const SceneData* data = m_iCurSceneID == kNoScene ? nullptr : GetMapData(m_iCurSceneID);
    return data ? std::optional(glm::ivec2(data->iSize_W, data->iSize_D)) : std::nullopt;
}

void SceneManager::FillMapNode(std::int32_t nMapID, std::span<const std::int32_t> neighbours) {
    // Links lead one way: for the way back the other map needs its own call. A map told without
    // neighbours becomes a dead end.
    std::vector<std::int32_t>& known = m_mapGraph[nMapID];
    for (const std::int32_t next : neighbours)
        if (std::find(known.begin(), known.end(), next) == known.end()) known.push_back(next);
}
std::vector<std::int32_t> SceneManager::FindRoute(std::int32_t from, std::int32_t to) const {
    return AStar::FindGraphPath(from, to, [this](std::int32_t map) {
        // Not with [], which would add an entry for each map asked about; one without an entry has
        // no ways out.
        const auto found = m_mapGraph.find(map);
        return found == m_mapGraph.end() ? std::vector<std::int32_t>() : found->second;
    });
}

bool SceneManager::IsAutoGenMap() const {
    return m_curScene && m_curScene->GetSceneData().m_bAutoGenerateMap;
}
void SceneManager::UpdateAutoMapBorderObjects(Vec3 player, bool bPlantAll) const {
    MadeMap* made = IsLoaded() ? m_curScene->GetMadeMap() : nullptr;
    if (made) made->UpdateAutoMapBorderObjects(player, bPlantAll);
}

// A waiting request counts as not loaded although the old scene still stands, so nobody gets
// answers about ground that is about to go.
bool SceneManager::IsLoaded() const {
    return !m_iSceneRequest && m_curScene && m_curScene->IsLoaded();
}

// Also drops a waiting request and the callback: a GoScene earlier in the same frame comes to
// nothing.
void SceneManager::UnloadScene() {
    m_iSceneRequest.reset();
    m_curScene = nullptr;
    m_iCurSceneID = kNoScene;
    m_loadProcess = {};
    m_CallbackWhenSceneLoaded = {};
}

void SceneManager::StopMapSound(bool bStop, bool bPlayNow) {
    if (m_curScene) m_curScene->Sounds().Stop(bStop, bPlayNow);
}

// Needs a waiting request, which SingletonUpdate checks, since the optional is read without a
// test. Request and saved map are taken out as they are used, so a later GoScene without
// SetSavedMap passes on no saved map.
void SceneManager::GoOtherScene() {
    m_curScene = nullptr;  // before the next one: both wouldn't fit into the memory of small devices
    ResourceManagerFactory::DestroyAllUnloadedResource();
    m_iCurSceneID = *std::exchange(m_iSceneRequest, {});
    const auto saved = std::exchange(m_savedMapInfo, {});
    if (const SceneData* data = GetMapData(m_iCurSceneID))
        m_curScene = std::make_unique<Scene>(*data, saved, m_bReCoverMap);
}

void SceneManager::SingletonUpdate(const FrameTime& time) {
    if (m_iSceneRequest) GoOtherScene();
    if (!m_curScene) return;
    m_curScene->Update(time.realDelta, m_loadProcess);
    if (!m_curScene->IsLoaded() || !m_CallbackWhenSceneLoaded) return;
    // Copied and cleared before the call, because the callback may itself ask for a scene and set
    // the next callback. That would be refused while this one is in place, and clearing afterwards
    // would wipe out the new one.
    const Delegate<void()> loaded = m_CallbackWhenSceneLoaded;
    UnSetCallBackWhenSceneLoaded();
    loaded();
}

Ground* SceneManager::GetGround() const {
    return IsLoaded() ? &m_curScene->GetGround() : nullptr;
}
std::optional<float> SceneManager::GetTerrainHeight(Vec2 place) const {
    const Ground* ground = GetGround();
    return ground ? std::optional(ground->HeightAt(place)) : std::nullopt;
}
std::optional<Vec3> SceneManager::PickGround(Vec3 origin, Vec3 direction) const {
    const Ground* ground = GetGround();
    // Rays that are level or nearly so are refused as well, since direction.y is the divisor
    // below.
    if (!ground || direction.y >= -1e-3f) return std::nullopt;
    Vec3 place(0);
    // Starts from height 0. From (0, 10, 0) along (0.6, -0.8, 0) the first step gives x = 7.5; if
    // the ground there is 2 high, the next aims at that height and gives x = 6.
    for (int i = 0; i < 4; ++i) {  // comes nearer each time: the ground is flat but for bridges
        place = origin + direction * ((place.y - origin.y) / direction.y);
        place.y = ground->HeightAt({place.x, place.z});
    }
    return place;
}
std::vector<RayEntityResult> SceneManager::PickEntities(const Ray& ray) {
    std::vector<RayEntityResult> results;
    for (const RayHit& hit : RaycastAll(ray, ~0u, GlobleConfig::s_RayMaxDis))
        if (const Entity* entity = GameObjectHelper::FindEntity(*hit.object))
            results.push_back({entity, hit.point});
    return results;
}
bool SceneManager::IsBlock(Vec2 place) const {
    const Ground* ground = GetGround();
    return ground && ground->IsBlock(place);
}
std::optional<Vec3> SceneManager::RandomGetWalkableTile(const std::vector<Vec3>& taken) const {
    MadeMap* made = IsLoaded() ? m_curScene->GetMadeMap() : nullptr;
    return made ? made->RandomGetWalkableTile(taken) : std::nullopt;
}
// Each draw costs a search for a way, hence the limit. A draw counts when its way is the single
// point itself, with no corner before it. Without a loaded scene each way is straight, so the
// first draw is taken.
Vec2 SceneManager::RandomPosInRange(Vec2 from, float fRadius, float fMinRadius) const {
    constexpr int kDraws = 60;
    Random& random = Random::Shared();
    for (int i = 0; i < kDraws; ++i) {
        const Vec2 place =
            MathEx::GetPointInCircle(from, random.Float(fMinRadius, fRadius), random.Float(0, 360));
        if (FindPath(from, place).points == std::vector{place}) return place;
    }
    return from;
}
AStar::Path SceneManager::FindPath(Vec2 from, Vec2 to) const {
    Ground* ground = GetGround();
    return ground ? ground->FindPath(from, to) : AStar::Path{AStar::eFindResult::eFR_Straight, {to}};
}
AStar::Path SceneManager::FindNear(Vec2 from, Vec2 to) const {
    const Ground* ground = GetGround();
    return ground ? ground->FindNear(from, to) : AStar::Path{AStar::eFindResult::eFR_Straight, {to}};
}
std::vector<Vec2> SceneManager::Steer(Vec2 from, Vec2 direction) const {
    const Ground* ground = GetGround();
    return ground ? ground->Steer(from, direction) : std::vector{from + direction};
}
std::optional<Vec2> SceneManager::NearestReachable(Vec2 from, Vec2 to) const {
    // For an x of 3.3 or 3.4 the cell is 6 and its middle 3.25. The end of the way found is the
    // answer, which can lie short of that middle; an empty way gives none.
    constexpr float kFarthest = 100;
    Ground* ground = GetGround();
    if (!ground) return to;
    // The middle of its cell: what is asked for twice is the same place.
    const std::vector<Vec2> way =
        ground->FindPath(from, BlockToWorldSpace(WorldSpaceToBlock(to)), kFarthest).points;
    return way.empty() ? std::nullopt : std::optional(way.back());
}
