/*
 * Brings a scene from its record to the moment when play may begin, spread over many calls of
 * Update. Load counts what has arrived; once nothing is awaited it runs OnConfiguration, which
 * asks for what the configuration names, and when that is there too, Finish puts the scene
 * together. The ground is made there, and its existence is what IsLoaded reports. From then on
 * Update streams the things and waits in MayBegin. Light and light maps go into state that the
 * whole world shares, so the order in Finish and in the destructor matters.
 */
#include "PellorEngine/scenes/Scene.h"

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/entities/StaticEntity.h"
#include "PellorEngine/resources/Arrival.h"
#include "PellorEngine/resources/LightMapResource.h"
#include "PellorEngine/resources/NavMeshResource.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "PellorEngine/scenes/PaintedGround.h"
#include "PellorEngine/scenes/Quadtree.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/scenes/SceneShadows.h"
#include "Utilites/DebugCustom.h"
#include "platform/World.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Light.h"
#include "platform/scene3d/LightMaps.h"
#include "platform/scene3d/Stage.h"
#include "platform/scene3d/SunFlare.h"

Scene::Scene(const SceneData& data, std::shared_ptr<SavedMapInfo> saved, bool bRecover)
    : m_sceneData(data),
      m_savedMapInfo(std::move(saved)),
      m_bRecover(bRecover),
      m_root(SceneObject::Create(data.strName)),
      m_cfg(std::make_unique<SceneCfg>()),
      m_sounds(data.listSounds) {
    LogOther("开始加载地图配置!!!");
    // Only the configuration is asked for here. The rest follows from OnConfiguration, once Load
    // has seen this arrive.
    Request(m_sceneData.iSceneCfgResID);
}

Scene::~Scene() {
    // The tree has to go while the root that its things stand below still exists; left to the
    // members' own destruction, it would go after DestroyNow.
    m_things = nullptr;
    EntityManager::DeleteEntity(m_terrain);
    // The light maps outlive a scene. LayShadows only appends to the entries, so those of this
    // scene would otherwise stay in front of the next one's.
    LightMaps::World() = {};
    SceneObject::DestroyNow(m_root);
    // Last, when the objects that use them are gone. Request stores an id once, so each load is
    // matched by one unload.
    for (const auto& [id, resource] : m_resources) ResourceManagerFactory::UnLoadResource(resource);
}

void Scene::Request(std::int32_t id) {
    // An id of 0 or less means that the record names nothing. One that is already held isn't
    // loaded again, which keeps loading and unloading paired even if two fields name the same id.
    if (id <= 0 || m_resources.contains(id)) return;
    if (ResourcePtr resource = ResourceManagerFactory::LoadResource(static_cast<std::uint32_t>(id), {}))
        m_resources[id] = std::move(resource);
}

const Resource* Scene::Loaded(std::int32_t id) const {
    const auto found = m_resources.find(id);
    return found != m_resources.end() && found->second->IsLoaded() ? found->second.get() : nullptr;
}

const std::vector<std::shared_ptr<Texture>>& Scene::PicturesOf(std::int32_t id) const {
    // The result is a reference, so the empty list has to live on after the call.
    static const std::vector<std::shared_ptr<Texture>> s_none;
    // A cast of null gives null, so a resource that hasn't loaded and one of another kind both end
    // as the empty list.
    const auto* pictures = dynamic_cast<const LightMapResource*>(Loaded(id));
    return pictures ? pictures->GetTex() : s_none;
}

std::shared_ptr<Texture> Scene::GetBigMiniMap() const {
    const auto& pictures = PicturesOf(m_sceneData.iBigMiniMapResID);
    return pictures.empty() ? nullptr : pictures.front();
}

const std::vector<MapPointRecord::MapPoint>& Scene::GetMapPoints() const {
    return m_cfg->GetMapPointDataBlock().ListPoints;
}

void Scene::Update(double seconds, LoadProcessInfo& process) {
    // The call in which Load finishes ends here as well; streaming starts with the next one.
    if (!IsLoaded()) return Load(process);
    StreamThings(seconds);
    // The flag in `process` is written in each call until MayBegin agrees, and then no more. The
    // sounds start in that same call.
    if (!m_hasBegun) m_hasBegun = process.m_bDone = MayBegin(seconds);
    if (m_hasBegun) m_sounds.Update(seconds);
}

// The steps add up to 0.05 + 0.25 + 2 * 0.1 + 4 * 0.15 = 1.1, which is why Load cuts the sum off
// at 1. MLS_UNKNOW weighs nothing, so the big map can have a text of its own without moving the
// bar.
float Scene::GetResWeightByType(SceneLoadStep step) {
    switch (step) {
        case SceneLoadStep::MLS_UNKNOW:
            return 0;
        case SceneLoadStep::MLS_BENGIN:
            return 0.05f;
        case SceneLoadStep::MLS_LOAD_LIGHTMAP:
            return 0.25f;
        case SceneLoadStep::MLS_LOAD_CURREGION:
        case SceneLoadStep::MLS_LOAD_NAVMESH:
            return 0.1f;
        default:
            return 0.15f;
    }
}

void Scene::Load(LoadProcessInfo& process) {
    // In the order in which the player reads of them.
    const struct {
        SceneLoadStep step;
        std::int32_t id;
        std::string_view text, done;
    } steps[] = {
        {SceneLoadStep::MLS_LOAD_RESCFG, m_sceneData.iSceneCfgResID, "加载地图配置",
         "succeeded to load scene config!!!"},
        {SceneLoadStep::MLS_LOAD_LIGHTMAP, m_sceneData.iLightMapResID, "加载光照图", "完成加载光照图!!!"},
        {SceneLoadStep::MLS_LOAD_NAVMESH, m_sceneData.iNavMeshDataResID, "", ""},
        {SceneLoadStep::MLS_LOAD_SKYBOX, m_sceneData.iSkyBoxMaterialResID, "加载天空盒", "完成加载天空盒!!!"},
        {SceneLoadStep::MLS_LOAD_TERRAIN, m_sceneData.iTerrainResID, "加载地形", "完成加载地形!!!"},
        {SceneLoadStep::MLS_UNKNOW, m_sceneData.iBigMiniMapResID, "开始加载大地图", ""},
    };
    float percent = GetResWeightByType(SceneLoadStep::MLS_BENGIN);
    std::string_view text;
    Arrival all, necessary;
    // This covers whatever has been requested, also resources that none of the steps names, such
    // as the models of a made map.
    for (const auto& [id, resource] : m_resources) all.Add(*resource);
    const Entity* terrain = EntityManager::GetEntity(m_terrain);
    const bool awaitsTerrain = terrain && !terrain->IsSettled();
    for (const auto& step : steps) {
        const auto found = m_resources.find(step.id);
        const bool isTerrain = step.step == SceneLoadStep::MLS_LOAD_TERRAIN;
        // LoadTerrain hands its id to an entity and not to Request, so for this step the entity is
        // asked instead of m_resources.
        const bool isLoading =
            isTerrain ? awaitsTerrain : found != m_resources.end() && found->second->IsLoading();
        // Before the configuration is there, most of the resources haven't been requested, and a
        // missing one must not pass for a finished one. Afterwards a missing one counts as done: a
        // light map that is half loaded adds 0.25 * 0.5 = 0.125, one that isn't named adds the
        // whole 0.25.
        const bool isAwaited = !m_hasCfg || isLoading;
        const float part = isTerrain                    ? (terrain ? terrain->GetDownLoadProcess() : 0)
                           : found == m_resources.end() ? 0
                                                        : found->second->GetDownLoadProcess();
        percent += GetResWeightByType(step.step) * (isAwaited ? part : 1);
        // The first step that is still awaited and has a text wins. The navigation mesh has none,
        // so it leaves the place to a later step.
        if (isAwaited && text.empty()) text = step.text;
        // Load comes by in each frame; m_told lets each id be reported only once.
        if (!isAwaited && step.id > 0 && m_told.insert(step.id).second) LogOther(step.done);
    }
    for (const std::uint32_t id : m_sceneData.listRess)
        if (const auto found = m_resources.find(static_cast<std::int32_t>(id)); found != m_resources.end())
            necessary.Add(*found->second);
    const float things = m_things ? m_things->GetSceneLoadPercent() : 1;
    percent += GetResWeightByType(SceneLoadStep::MLS_LOAD_NECESSARY) * necessary.Share() +
               GetResWeightByType(SceneLoadStep::MLS_LOAD_CURREGION) * things;
    if (!text.empty()) process.strCurInfo = text;
    process.fPercent = std::min(percent, 1.0f);
    if (all.Share() < 1 || things < 1 || awaitsTerrain) return;
    // The first time that all has arrived, it is only the configuration. OnConfiguration asks for
    // more, so the counting has to start afresh with the next call; the second time nothing is
    // left and the scene can be finished.
    if (!std::exchange(m_hasCfg, true)) return OnConfiguration();
    if (!m_sceneData.listRess.empty()) LogOther("完成加载必要模型!!!");
    Finish();
    process.fPercent = 1;
}

bool Scene::MayBegin(double seconds) {
    // A required resource holds up the start while it is loaded, not shared, and not listed in
    // listRessDyn. One that failed to load is not waited for.
    const bool isAwaited =
        std::any_of(m_sceneData.listRess.begin(), m_sceneData.listRess.end(), [this](std::uint32_t id) {
            const Resource* resource = Loaded(static_cast<std::int32_t>(id));
            return resource && !m_sceneData.listRessDyn.contains(id) && !resource->IsShared();
        });
    // While something is awaited the longer limit holds, and as soon as nothing is, the shorter
    // one. With 1 and 5 seconds a scene starts after 5 at the latest, but after 1 if all is in use
    // by then. The maximum of both keeps a small fMaxLoadTime from undercutting fMinLoadTime.
    const float least =
        isAwaited ? std::max(m_sceneData.fMaxLoadTime, m_sceneData.fMinLoadTime) : m_sceneData.fMinLoadTime;
    // Compared before the time is added: with a limit of 0 the first call says yes, with 1 second
    // and steps of 0.5 the third.
    if (m_fLoadTime >= least) return true;
    m_fLoadTime += seconds;
    return false;
}

// Without a camera nobody knows what is seen: all stays as it is.
void Scene::StreamThings(double seconds) {
    const Camera* camera = m_things ? Camera::Main() : nullptr;
    if (camera) m_things->ProcessVisible(camera->GetFrustum(), seconds);
}

// A scene without one is empty, but the player can stand in it.
void Scene::OnConfiguration() {
    for (const std::uint32_t id : m_sceneData.listRess) {
        // Before all that can wait.
        if (const ResInfoPtr info = ResInfosResource::GetResInfo(id))
            info->resLoadPriority = ResLoadPriority::eRLP_TimeCritical;
        // Has to come after the priority is set, as this is what starts the loading.
        Request(static_cast<std::int32_t>(id));
    }
    // A made map takes its light and its models from its AutoGenMapInfo. Nothing below runs for
    // it, so it has neither a tree nor a terrain entity.
    if (m_sceneData.m_bAutoGenerateMap) return OnMadeMap();
    const Resource* resource = Loaded(m_sceneData.iSceneCfgResID);
    const AssetPtr asset = resource ? resource->GetAsset() : nullptr;
    // If this stays false, ApplyLight leaves the main light alone. The defaults of the light's
    // record are black with an intensity of 0 and would darken the scene. Loading goes on all the
    // same.
    m_isLit = asset && m_cfg->Initialize(asset->bytes);
    if (!m_isLit)
        DebugCustom::LogError("scene " + std::to_string(m_sceneData.nMapID) + " has no configuration");
    for (const auto& [id, text] : {std::pair(m_sceneData.iLightMapResID, "开始加载光照图!!!"),
                                   {m_sceneData.iNavMeshDataResID, ""},
                                   {m_sceneData.iSkyBoxMaterialResID, "开始加载天空盒!!!"},
                                   {m_sceneData.iBigMiniMapResID, "Load BigMiniMap!!! ResId="}}) {
        if (id > 0)
            LogOther(text + (id == m_sceneData.iBigMiniMapResID ? std::to_string(id) : std::string()));
        Request(id);
    }
    LoadTerrain();
    // Copied, because the flag and the parent are changed for this scene only. The figures are in
    // a list of their own and never reach the tree, so it doesn't hide or unload them.
    for (EntityBaseInfo figure : m_cfg->GetEntityInfoListModel().m_ListAllBoneEntityBaseInfo) {
        figure.m_bStatic = false;
        figure.m_parent = m_root;
        EntityManager::CreateEntity(eEntityType::eBoneEntity, {}, figure);
    }
    // For the log only: how often the width is halved until it is no more than a leaf. 256 goes
    // through 128, 64 and 32 to 16, which makes 4.
    int lod = 0;
    for (std::int32_t side = m_sceneData.iSize_W; side > Quadtree::kLeaf; side /= 2) ++lod;
    LogOther("Width: " + std::to_string(m_sceneData.iSize_W) +
             " Depth: " + std::to_string(m_sceneData.iSize_D) +
             " Height: " + std::to_string(m_sceneData.iSize_H) + " Lod: " + std::to_string(lod));
    // The things begin to load in the constructor, so from the next call on Load includes their
    // share and waits for them.
    m_things = std::make_unique<Quadtree>(*m_root, Vec2(m_sceneData.iSize_W, m_sceneData.iSize_D),
                                          m_sceneData.fVisiableR,
                                          m_cfg->GetEntityInfoListModel().m_ListAllEntityBaseInfo);
}

void Scene::LoadTerrain() {
    if (m_sceneData.iTerrainResID <= 0) return;
    LogOther("开始加载地形!!!");
    EntityBaseInfo info;
    info.m_nResID = static_cast<std::uint32_t>(m_sceneData.iTerrainResID);
    info.m_eResType = ResType::eRT_Terrain;
    info.m_bReceShadow = true;
    info.m_bCastShadow = true;  // what stands on it in the same model throws some
    info.m_parent = m_root;
    // The scene keeps the id, not a pointer. Load and LayShadows look the entity up when they need
    // it, and the destructor deletes it by the same id.
    m_terrain = EntityManager::CreateEntity(eEntityType::eTerrainEntity, {}, info);
}

void Scene::OnMadeMap() {
    const SceneObject* generator = World::Get().Find("ProducalMapGenerator");
    const AutoSceneMapInfos* infos = generator ? generator->Get<AutoSceneMapInfos>() : nullptr;
    // Load still goes on to Finish after this, just without a map or a tree to build.
    if (!infos) return DebugCustom::LogError("m_AutoMapGenerator Null");
    const AutoGenMapInfo* info = infos->GetAutoGenMapInfo(m_sceneData.m_strAutoSceneCfgName);
    if (!info) {
        // Static, because `info` goes on pointing to it after this block.
        static const AutoGenMapInfo s_bareCave;
        DebugCustom::LogError("Not Found MapInfo " + m_sceneData.m_strAutoSceneCfgName);
        info = &s_bareCave;
    }
    // Writes into the same configuration that a file would have filled, so ApplyLight and
    // LayShadows needn't know where the light comes from.
    info->Light(*m_cfg);
    m_isLit = true;
    // The cast turns an index below 0 into a huge number, so the one comparison below catches it
    // together with those past the end; both get a default MapCfg.
    const auto style = static_cast<std::size_t>(info->m_autoSceneCfgInfo.DungeonMapCfgIndex);
    m_made = std::make_unique<MadeMap>(
        *info, style < infos->MapCfgs.size() ? infos->MapCfgs[style] : DungeonMap::MapCfg());
    m_layerTextures = info->m_iLayerTextureResID;
    // Requested now, so that Load waits for the textures and models before Finish calls
    // BuildMadeMap.
    Request(m_layerTextures);
    for (const std::int32_t id : m_made->Models()) Request(id);
}

void Scene::BuildMadeMap() {
    const auto modelOf = [this](std::int32_t id) -> std::shared_ptr<const ModelData> {
        const Resource* resource = Loaded(id);
        const AssetPtr asset = resource ? resource->GetAsset() : nullptr;
        return asset ? asset->Model() : nullptr;
    };
    // Build needs a record to work with. One that was passed in is shared with its giver; without
    // one the scene keeps its own.
    if (!m_savedMapInfo) m_savedMapInfo = std::make_shared<SavedMapInfo>();
    m_made->Build(*m_root, modelOf, PicturesOf(m_layerTextures), *m_savedMapInfo, m_bRecover);
    DebugCustom::Log("CallbackGenMapCreated ");
}

// The made map has to be built before MakeGround and LayShadows ask it for its ground and size.
// Build of the tree requires that all its things have settled, which Load has just checked.
// ApplyLight replaces the whole lighting, so LayShadows, which fills in single fields, must come
// after it.
void Scene::Finish() {
    if (m_made) BuildMadeMap();
    if (m_things) m_things->Build();
    ApplyLight();
    // From here on IsLoaded is true, and Update streams instead of loading.
    m_ground.emplace(MakeGround());
    LayShadows();
    // Last, for it throws no shadow.
    if (const Resource* sky = Loaded(m_sceneData.iSkyBoxMaterialResID)) sky->Instantiate(&*m_root);
}

void Scene::LayShadows() {
    // Things along the edges of a made map are in their own shade; who walks there isn't.
    constexpr std::uint32_t kLitLayers = 0xE001BF11, kLitOnMadeMap = 0x6001BF11, kAtCorners = 2;
    Lighting& lighting = Stage::World().lighting;
    // The two masks differ in the highest bit alone, which a made map leaves out.
    lighting.layers = m_made ? kLitOnMadeMap : kLitLayers;
    // Modes 0 and 1 are both lit for each pixel; only 2, the record's default, isn't.
    lighting.isPerPixel = m_cfg->GetDirLightData().m_uLightMode != kAtCorners;
    lighting.shadowBias = m_cfg->GetShadowData().m_fShadowBias;
    lighting.halo = m_cfg->GetRenderSettingBoxData().m_fHaloStrength;
    lighting.flare = m_cfg->GetRenderSettingBoxData().m_fFlareStrength;
    if (lighting.halo > 0 || lighting.flare > 0) m_root->Add<SunFlare>();
    const Vec2 size(m_sceneData.iSize_W, m_sceneData.iSize_D);
    const auto& pictures = PicturesOf(m_sceneData.iLightMapResID);
    if (!pictures.empty()) {
        // Four are two lights and from where they come; otherwise each is a light of its own.
        LightMaps& maps = LightMaps::World();
        const bool hasDirections = pictures.size() == 4;
        // Four pictures make two entries, 0 with 2 and 1 with 3. Three make three entries without
        // directions, and the log mentions the odd number.
        for (std::size_t i = 0; i < (hasDirections ? 2 : pictures.size()); ++i)
            maps.entries.push_back({pictures[i], hasDirections ? pictures[i + 2] : nullptr});
        if (pictures.size() != 2 && pictures.size() != 4)
            LogOther("light map num" + std::to_string(pictures.size()));
        if (auto* terrain = EntityManager::Get<TerrainEntity>(m_terrain))
            terrain->SetLightMapIndex(m_cfg->GetRenderSettingBoxData().m_nTerrainLightIndex);
        // The maps begin kAround before the origin, so the size grows by twice that to reach
        // equally far beyond the other side.
        maps.low = Vec2(-PaintedGround::kAround);
        maps.size = size + 2 * PaintedGround::kAround;
        // Light maps take the place of the shadows that would be drawn below.
        return;
    }
    // A made map lies around the origin: a size of 40 reaches from -20 to 20 on both axes. A
    // hand-made scene starts at the origin and gets a margin on each side.
    const Vec2 half(m_made ? m_made->Size() / 2 : 0);
    DrawSceneShadows(*m_root, m_made ? -half : Vec2(-PaintedGround::kAround),
                     m_made ? half : size + PaintedGround::kAround);
    // Only after the shadows are drawn, so that this doesn't take the objects away from them.
    if (m_made) m_made->HideBorderObjects();
}

void Scene::LogOther(std::string_view text) {
    // Steps without a message pass an empty text, which is dropped here.
    if (GlobleConfig::m_bLogOtherInfo && !text.empty()) DebugCustom::LogWarning(std::string(text));
}

void Scene::ApplyLight() const {
    const DirectionLightData& sun = m_cfg->GetDirLightData();
    const RenderSettingData& render = m_cfg->GetRenderSettingBoxData();
    Lighting light;
    if (m_isLit) {  // also by darkness; without a word about it, it is day
        Ref<Light>& main = GlobleConfig::s_MainLight;
        // This light has no parent and is held by GlobleConfig, so it survives the end of the
        // scene and the next one takes it over.
        if (!main) main = SceneObject::Create("GameMainLight")->Add<Light>();
        // The record's default is four zeros, which is no valid rotation, so it can't be used as
        // it is.
        main->Owner()->SetWorldRotation(RotationOrNone(sun.m_quat));
        main->color = sun.m_Color;
        main->intensity = sun.m_fIntensity;
        main->ambient = render.m_colorAmbientLight;
        main->Shine(light);
    }
    // A mode above 3 counts as 3, so a file can't push the cast past the last known mode: 7
    // becomes exponential squared.
    light.fog =
        render.m_bFog ? static_cast<Lighting::Fog>(std::min<int>(render.m_fogMode, 3)) : Lighting::Fog::None;
    light.fogColor = render.m_FogColor;
    light.fogStart = render.m_fFogStartDistance;
    light.fogEnd = render.m_fFogEndDistance;
    light.fogDensity = render.m_fFogDensity;
    const ShadowData& shadow = m_cfg->GetShadowData();
    // Mode 0 turns shadows off whatever the strength says. Otherwise the strength is kept from 0
    // to 1, so 1.5 counts as 1.
    light.shadow = shadow.m_uShadowMode > 0 ? glm::clamp(shadow.m_fShadowStrength, 0.0f, 1.0f) : 0;
    Stage::World().lighting = light;
}

// Where no file says otherwise, the whole scene is flat and free.
Ground Scene::MakeGround() const {
    if (m_made) return m_made->MakeGround();
    SceneCfg grid;
    // A new SceneCfg lacks these two blocks. They are created before the file is read, and also
    // without a file, because both are dereferenced below.
    grid.CreateDataBlock(eDBType::eDB_Block);
    grid.CreateDataBlock(eDBType::eDB_Heights);
    const auto* resource = dynamic_cast<const NavMeshResource*>(Loaded(m_sceneData.iNavMeshDataResID));
    const AssetPtr asset = resource ? resource->GetNavMeshData() : nullptr;
    if (asset) grid.Initialize(asset->bytes);
    const TerrainBlockData& blocks = *grid.GetBlockData();
    // Without usable data the width is 0, and the size from the scene's record takes its place.
    const glm::ivec2 size = blocks.m_nW > 0 ? glm::ivec2(blocks.m_nW, blocks.m_nH)
                                            : glm::ivec2(m_sceneData.iSize_W, m_sceneData.iSize_D);
    // The record of blocked ground counts cells of half a unit, so AStar::kCell has to agree with
    // that. At 0.5, a scene of 100 by 80 has 200 by 160 cells.
    return Ground(AStar(Vec2(0), glm::ivec2(Vec2(size) / AStar::kCell),
                        [&blocks](Vec2 at) {
                            const glm::ivec2 cell(at / AStar::kCell);
                            // The width is tested first because GetTerrainBlock calls everything
                            // outside blocked; an empty record would close the whole scene instead
                            // of leaving it free.
                            return blocks.m_nW > 0 && blocks.GetTerrainBlock(cell.x, cell.y);
                        }),
                  *grid.GetTerrainHeightData());
}
