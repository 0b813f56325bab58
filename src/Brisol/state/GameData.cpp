/*
 * Looks up the root scene's cameras and lights by name and keeps them for the rest of the game.
 * FindSceneObjects must run first, as the switches and InitCompleted work on what it found and
 * pass over what is null.
 */
#include "Brisol/state/GameData.h"

#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Light.h"

namespace {

template <typename T>
void Find(std::string_view name, Ref<T>& found) {
    const SceneObject* object = World::Get().Find(name);
    // Null both when no object has the name and when the object lacks such a part; an earlier find
    // is overwritten either way.
    found = object ? object->Get<T>() : nullptr;
}

template <typename T>
void SetActive(const Ref<T>& part, bool isActive) {
    // Switches the whole object that carries the part, not the part alone.
    if (part) part->Owner()->SetActive(isActive);
}

}  // namespace

GameData* GameData::GetInstance() {
    static GameData* s_instance = new GameData;
    return s_instance;
}

void GameData::FindSceneObjects() {
    Find("GameMainLight", m_GameMainLight);
    Find("GameMainCamera", m_GameMainCamera);
    Find("GameMainCamera_Role", m_GameMainRoleCamera);
    followCameraPrefab = World::Get().Find("FollowCameras");
    Find("GameMainCamera_Layer2", m_GameMainCamera_Layer2);
    Find("GameMainUICamera", m_GameMainUICamera);
    Find("GamePlayerCamera", m_GamePlayerCamera);
    Find("GameEffectCamera", m_GameEffectCamera);
    // Must follow the search above, since it does nothing while the camera is null.
    SetGameEffectCameraActive(false);
    Find("GamePlayerPointLight", m_GamePlayerPointLight);
    Find("GameUIEffectCamera", m_GameUIEffectCamera);
    Find("GameUITipsCamera", m_GameUITipsCamera);
    Find("GameUIMessageTipsCamera", m_GameUIMessageTipsCamera);
    Find("GameUIGuildCamera", m_GameUIGuildCamera);
    Find("GamePhotoUICamera", m_GamePhotoUICamera);
    if (!m_GameMainUICamera) return;
    // The other interface cameras take over the main one's size, so that a canvas has the same
    // scale in each.
    for (const Ref<Camera>& camera : {m_GameUIEffectCamera, m_GameUITipsCamera, m_GameUIMessageTipsCamera,
                                      m_GameUIGuildCamera, m_GamePhotoUICamera})
        if (camera) camera->size = m_GameMainUICamera->size;
}

void GameData::SetGameEffectCameraActive(bool bActive) const {
    SetActive(m_GameEffectCamera, bActive);
}

void GameData::SetGameMainLightActive(bool bActive) const {
    SetActive(m_GameMainLight, bActive);
}

bool GameData::GetGameMainLightIsActive() const {
    // False also when there is no light.
    return m_GameMainLight && m_GameMainLight->Owner()->ActiveSelf();
}

void GameData::InitCompleted() const {
    if (!m_GameMainUICamera || !m_GameEffectCamera) return;
    m_GameMainUICamera->clears = false;  // the world stays to be seen between the windows
    m_GameEffectCamera->clears = true;
    // Alpha 0 as well, so that where no effect is drawn the cleared picture stays transparent.
    m_GameEffectCamera->background = {0, 0, 0, 0};
}
