#pragma once
#include <memory>
#include <vector>

#include "platform/Delegate.h"
#include "platform/Object.h"

class Camera;
class Component;
class Light;
class SceneObject;
class Texture;

/// The lasting objects of the root scene: its cameras and lights by their names, and the interfaces below it.
/// A missing one is null. Start-up also makes every manager and reader known here
/// (start/GameDataModules.cpp).
class GameData {
public:
    /// Pictures that light what stands there, one for each thing that takes one.
    using LightMapSet = std::vector<std::shared_ptr<const Texture>>;

    static GameData* GetInstance();

    Ref<Light> m_GameMainLight, m_GamePlayerPointLight;
    Ref<Camera> m_GameMainCamera, m_GameMainRoleCamera, m_GameMainCamera_Layer2;
    Ref<Camera> m_GameMainUICamera, m_GamePlayerCamera, m_GameEffectCamera;
    /// They show the canvas as the main interface camera does.
    Ref<Camera> m_GameUIEffectCamera, m_GameUITipsCamera, m_GameUIMessageTipsCamera, m_GameUIGuildCamera,
        m_GamePhotoUICamera;
    Ref<SceneObject> followCameraPrefab;
    Ref<SceneObject> m_GameUI, m_EditorUI;

    /// The root scene is there: finds everything in it.
    void FindSceneObjects();
    void SetGameEffectCameraActive(bool bActive) const;
    void SetGameMainLightActive(bool bActive) const;
    bool GetGameMainLightIsActive() const;

    void SetSelectLightMapSetting(LightMapSet maps) { m_lmDataSet = std::move(maps); }
    void SetLoginLightMapSetting(LightMapSet maps) { m_lmLoginDataSet = std::move(maps); }
    void OpenSelectLightMap() const { OnLightMaps(m_lmDataSet); }
    void OpenLoginLightMap() const { OnLightMaps(m_lmLoginDataSet); }
    /// What stands behind the login takes other light maps.
    Delegate<void(const LightMapSet&)> OnLightMaps;

    /// Registers all modules and begins loading; `host` is the root component, which carries long roads.
    static void InitDataAndModule(Component& host);
    /// Tells the scene manager from which map of the world one can go to which; settings must be loaded.
    static void ReadAllScenesData();
    /// Everything is loaded.
    void InitCompleted() const;
    /// The managers that run in every frame.
    static void InitManagers();
    /// Opens the socket layer and registers who handles what the server sends.
    static void InitNetwork();

private:
    static void InitAllModules();

    LightMapSet m_lmDataSet, m_lmLoginDataSet;  // of selection and login
};
