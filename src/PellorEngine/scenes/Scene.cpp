#include "PellorEngine/scenes/Scene.h"

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/resources/Arrival.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "PellorEngine/scenes/PaintedGround.h"
#include "PellorEngine/scenes/Quadtree.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/scenes/SceneShadows.h"
#include "Utilites/DebugCustom.h"
#include "platform/World.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Stage.h"

Scene::Scene(const SceneData& data, std::shared_ptr<SavedMapInfo> saved, bool bRecover)
    : m_sceneData(data),
      m_savedMapInfo(std::move(saved)),
      m_bRecover(bRecover),
      m_root(SceneObject::Create(data.strName)),
      m_cfg(std::make_unique<SceneCfg>()),
      m_sounds(data.listSounds) {
    Request(m_sceneData.iSceneCfgResID);
}

Scene::~Scene() {
    SceneObject::DestroyNow(m_root);
    for (const auto& [id, resource] : m_resources) ResourceManagerFactory::UnLoadResource(resource);
}

void Scene::Request(std::int32_t id) {
    if (id <= 0 || m_resources.contains(id)) return;
    if (ResourcePtr resource = ResourceManagerFactory::LoadResource(static_cast<std::uint32_t>(id), {}))
        m_resources[id] = std::move(resource);
}

const Resource* Scene::Loaded(std::int32_t id) const {
    const auto found = m_resources.find(id);
    return found != m_resources.end() && found->second->IsLoaded() ? found->second.get() : nullptr;
}

std::shared_ptr<Texture> Scene::PictureOf(std::int32_t id) const {
    const Resource* resource = Loaded(id);
    if (!resource) return nullptr;
    const std::vector<AssetPtr> pictures = resource->GetBundle()->LoadAll(AssetKind::Texture);
    const auto image = pictures.empty() ? std::nullopt : ReadPicture(pictures[0]->bytes, pictures[0]->file);
    return image ? std::make_shared<Texture>(*image) : nullptr;
}

void Scene::Update(double seconds, LoadProcessInfo& process) {
    if (!IsLoaded()) return Load(process);
    StreamThings(seconds);
    if (!m_hasBegun) m_hasBegun = process.m_bDone = MayBegin(seconds);
    if (m_hasBegun) m_sounds.Update(seconds);
}

void Scene::Load(LoadProcessInfo& process) {
    Arrival arrival;
    for (const auto& [id, resource] : m_resources) arrival.Add(*resource);
    const float things = m_things ? m_things->GetFirstLoadProcess() : 1;
    process.strCurInfo = m_hasCfg ? "加载地形" : "加载地图配置";
    process.fPercent = 0.05f;
    if (m_hasCfg) process.fPercent = 0.2f + 0.5f * things + 0.3f * arrival.Share();
    if (arrival.Share() < 1 || things < 1) return;
    if (!std::exchange(m_hasCfg, true)) return OnConfiguration();
    Finish();
    process.fPercent = 1;
}

bool Scene::MayBegin(double seconds) {
    const bool isAwaited =
        std::any_of(m_sceneData.listRess.begin(), m_sceneData.listRess.end(), [this](std::uint32_t id) {
            const Resource* resource = Loaded(static_cast<std::int32_t>(id));
            return resource && !m_sceneData.listRessDyn.contains(id) && !resource->IsShared();
        });
    const float least =
        isAwaited ? std::max(m_sceneData.fMaxLoadTime, m_sceneData.fMinLoadTime) : m_sceneData.fMinLoadTime;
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
    for (const std::uint32_t id : m_sceneData.listRess) Request(static_cast<std::int32_t>(id));
    if (m_sceneData.m_bAutoGenerateMap) return OnMadeMap();
    const Resource* resource = Loaded(m_sceneData.iSceneCfgResID);
    const AssetPtr asset = resource ? resource->GetAsset() : nullptr;
    if (!asset || !m_cfg->Initialize(asset->bytes))
        DebugCustom::LogError("scene " + std::to_string(m_sceneData.nMapID) + " has no configuration");
    Request(m_sceneData.iTerrainResID);
    Request(m_sceneData.iNavMeshDataResID);
    Request(m_sceneData.iSkyBoxMaterialResID);
    Request(m_sceneData.iLightMapResID);
    Request(m_sceneData.iBigMiniMapResID);
    m_things = std::make_unique<Quadtree>(*m_root, Vec2(m_sceneData.iSize_W, m_sceneData.iSize_D),
                                          m_sceneData.fVisiableR,
                                          m_cfg->GetEntityInfoListModel().m_ListAllEntityBaseInfo);
}

void Scene::OnMadeMap() {
    const SceneObject* generator = World::Get().Find("ProducalMapGenerator");
    const AutoSceneMapInfos* infos = generator ? generator->Get<AutoSceneMapInfos>() : nullptr;
    if (!infos) return DebugCustom::LogError("m_AutoMapGenerator Null");
    const AutoGenMapInfo* info = infos->GetAutoGenMapInfo(m_sceneData.m_strAutoSceneCfgName);
    if (!info) {
        static const AutoGenMapInfo s_bareCave;
        DebugCustom::LogError("Not Found MapInfo " + m_sceneData.m_strAutoSceneCfgName);
        info = &s_bareCave;
    }
    info->Light(*m_cfg);
    m_made = std::make_unique<MadeMap>(*info);
    for (const std::int32_t id : m_made->Models()) Request(id);
}

void Scene::BuildMadeMap() {
    const auto modelOf = [this](std::int32_t id) -> std::shared_ptr<const ModelData> {
        const Resource* resource = Loaded(id);
        const AssetPtr asset = resource ? resource->GetAsset() : nullptr;
        return asset ? asset->Model() : nullptr;
    };
    if (!m_savedMapInfo) m_savedMapInfo = std::make_shared<SavedMapInfo>();
    m_made->Build(*m_root, modelOf, *m_savedMapInfo, m_bRecover);
}

void Scene::Finish() {
    if (m_made) BuildMadeMap();
    if (const Resource* terrain = Loaded(m_sceneData.iTerrainResID)) terrain->Instantiate(&*m_root);
    if (m_things) m_things->Build();
    ApplyLight();
    m_ground.emplace(MakeGround());
    LayShadows();
    // Last, for it throws no shadow.
    if (const Resource* sky = Loaded(m_sceneData.iSkyBoxMaterialResID)) sky->Instantiate(&*m_root);
}

void Scene::LayShadows() {
    const Vec2 size(m_sceneData.iSize_W, m_sceneData.iSize_D);
    if (const auto painted = PictureOf(m_sceneData.iLightMapResID))
        return LaySceneShadows(*m_root, Vec2(0), size, painted);
    const Vec2 half(m_made ? m_made->Size() / 2 : 0);
    DrawSceneShadows(*m_root, m_made ? -half : Vec2(-PaintedGround::kAround),
                     m_made ? half : size + PaintedGround::kAround);
}

void Scene::ApplyLight() const {
    const DirectionLightData& sun = m_cfg->GetDirLightData();
    const RenderSettingData& render = m_cfg->GetRenderSettingBoxData();
    Lighting light;
    if (sun.m_fIntensity > 0) {
        light.rays = RotationOrNone(sun.m_quat) * Vec3(0, 0, 1);
        light.light = {sun.m_Color.r * sun.m_fIntensity, sun.m_Color.g * sun.m_fIntensity,
                       sun.m_Color.b * sun.m_fIntensity, 1};
        light.ambient = render.m_colorAmbientLight;
    }
    light.fog =
        render.m_bFog ? static_cast<Lighting::Fog>(std::min<int>(render.m_fogMode, 3)) : Lighting::Fog::None;
    light.fogColor = render.m_FogColor;
    light.fogStart = render.m_fFogStartDistance;
    light.fogEnd = render.m_fFogEndDistance;
    light.fogDensity = render.m_fFogDensity;
    const ShadowData& shadow = m_cfg->GetShadowData();
    light.shadow = shadow.m_uShadowMode > 0 ? glm::clamp(shadow.m_fShadowStrength, 0.0f, 1.0f) : 0;
    Stage::World().lighting = light;
}

// Where no file says otherwise, the whole scene is flat and free.
Ground Scene::MakeGround() const {
    if (m_made) return m_made->MakeGround();
    SceneCfg grid;
    grid.CreateDataBlock(eDBType::eDB_Block);
    grid.CreateDataBlock(eDBType::eDB_Heights);
    const Resource* resource = Loaded(m_sceneData.iNavMeshDataResID);
    const AssetPtr asset = resource ? resource->GetAsset() : nullptr;
    if (asset) grid.Initialize(asset->bytes);
    const TerrainBlockData& blocks = *grid.GetBlockData();
    const TerrainHeightData& points = *grid.GetTerrainHeightData();
    auto heights = MapGrid<float>::Filled(points.m_nW, points.m_nH);
    for (std::int32_t x = 0; x < points.m_nW; ++x)
        for (std::int32_t z = 0; z < points.m_nH; ++z) heights(x, z) = points.At(x, z);
    const glm::ivec2 size = blocks.m_nW > 0 ? glm::ivec2(blocks.m_nW, blocks.m_nH)
                                            : glm::ivec2(m_sceneData.iSize_W, m_sceneData.iSize_D);
    return Ground(AStar(Vec2(0), glm::ivec2(Vec2(size) / AStar::kCell),
                        [&blocks](Vec2 at) {
                            const glm::ivec2 cell(at / AStar::kCell);
                            return blocks.m_nW > 0 && blocks.GetTerrainBlock(cell.x, cell.y);
                        }),
                  Vec2(0), std::move(heights));
}
