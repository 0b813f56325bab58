#include "Brisol/player/LogicCommon.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Camera.h"

// What LogicCommon knows of the camera over a made map. Its object stands in the root scene, and doesn't run:
// it is asked for a picture.

void LogicCommon::ShowAutoGenMapFogOfWar(bool) {
    const SceneObject* generator = World::Get().Find("ProducalMapGenerator");
    if (!generator) return;
    SceneObject* camera = m_FogOfWarCamera_AutoGenMap ? nullptr : generator->Child("FogOfWarCamera");
    if (camera) m_FogOfWarCamera_AutoGenMap = camera->Get<Camera>();
    if (!m_FogOfWarPlane_AutoGenMap) m_FogOfWarPlane_AutoGenMap = generator->Child("FogOfWarPlane");
}

void LogicCommon::CreateAutoGenerateMapTex() {
    const Camera* camera = m_FogOfWarCamera_AutoGenMap.Get();
    if (!camera || !SceneManager::GetInstance()->GetCurScene()) return;
    float width = 1024, height = 1024;
    const Vec3 position = GetCamAdjusPosition(*camera, width, height);
    CaptureBigMiniMap(width, height, position);
}

Vec3 LogicCommon::GetCamAdjusPosition(const Camera& camera, float& width, float& height) {
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    const MadeMap* map = scene ? scene->GetMadeMap() : nullptr;
    if (!map) return Vec3(0);
    width = height = map->Size();
    return {0, camera.Owner()->Position().y, 0};  // a made map lies around the origin
}

void LogicCommon::CaptureBigMiniMap(float width, float height, Vec3 position) {
    Camera* camera = m_FogOfWarCamera_AutoGenMap.Get();
    if (!camera) return;
    camera->orthographic = true;
    camera->size = std::max(width, height) / 2;
    camera->Owner()->SetPosition(position);
}
