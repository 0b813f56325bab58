/*
 * Settles the layer of a placed thing and what hangs on it: water has no shadows and its own
 * render queue, and barriers get a box to collide with. TerrainEntity fixes its layer first and
 * then runs the same steps.
 */
#include "PellorEngine/entities/StaticEntity.h"

#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/LightMaps.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Raycast.h"

namespace {
constexpr int kScenery = 8, kBarrier = 4, kInvisibleWall = 29, kWater = 10, kGround = 30;  // layers
}

void StaticEntity::UpdateEntityInfo() {
    // Layer 0 counts as unset: the resource's template is asked, and if that gives 0 as well, the
    // thing becomes scenery.
    if (const AssetPtr asset = m_EntityBaseInfo.ilayer == 0 ? GetRes()->GetAsset() : nullptr)
        if (const SceneObject* file = asset->Template()) m_EntityBaseInfo.ilayer = file->Layer();
    if (m_EntityBaseInfo.ilayer == 0) m_EntityBaseInfo.ilayer = kScenery;
    if (m_EntityBaseInfo.ilayer == kWater)
        m_EntityBaseInfo.m_bCastShadow = m_EntityBaseInfo.m_bReceShadow = false;
    if (!m_EntityBaseInfo.m_strName.empty()) m_Object->SetName(m_EntityBaseInfo.m_strName);
    Entity::UpdateEntityInfo();
    if (m_EntityBaseInfo.ilayer == kWater) SetRenderQueue(RenderQueue::Water);
    const bool isBarrier = m_EntityBaseInfo.ilayer == kBarrier || m_EntityBaseInfo.ilayer == kInvisibleWall;
    if (!isBarrier || m_Object->GetBelow<Solid>(true)) return;
    Solid* solid = m_Object->Add<Solid>();
    // The box takes the model's bounds; without a model it keeps the Solid's own defaults.
    if (const Model* model = m_Object->Get<Model>()) {
        solid->center = model->Bounds().Center();
        solid->size = model->Bounds().Size();
    }
}

void TerrainEntity::UpdateEntityInfo() {
    // Set beforehand, so that the layer is neither looked up in the template nor replaced by
    // scenery.
    m_EntityBaseInfo.ilayer = kGround;
    StaticEntity::UpdateEntityInfo();
    if (!m_Object->GetBelow<Model>(true))
        DebugCustom::LogWarning("地形配置错误，找不到对应的地形 " + m_EntityBaseInfo.m_strName);
}

void TerrainEntity::SetLightMapIndex(int index) {
    LightMaps& maps = LightMaps::World();
    if (IsInited()) maps.ground = std::clamp(index, 0, static_cast<int>(maps.entries.size()) - 1);
}
