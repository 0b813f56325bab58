#pragma once
#include "Brisol/world/CameraRoam.h"
#include "platform/Component.h"

class Camera;
class CMainRolePlayer;
class Model;
struct SceneData;

/// The camera that follows the player's body, on the scene object of the same name. It shows the world only
/// while there is a body.
class GameMainCamera : public Component {
public:
    static inline float shake = 0;     // seconds that it still shakes
    static inline float shakeDis = 0;  // how strongly, 0 to 1

    CameraRoam roam;  // how it moves when it doesn't simply follow

    /// Null in programs without a world.
    static GameMainCamera* Instance();
    /// Takes distance, angles and height from a scene. Fights are seen in perspective.
    void Apply(const SceneData& scene, bool isFight);
    /// For developers: from now on F1 to F4 choose how it moves.
    void UseModeKeys() { m_hasModeKeys = true; }
    /// Metres from the middle of the screen to its upper edge, or from what the camera circles round.
    float Zoom() const { return IsFree() ? roam.Distance() : m_size; }
    void SetZoom(float size);
    /// A hit pushes the view ahead of the player by that distance, or lets it go back; the speed is in metres
    /// a second.
    void FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance);

    void OnAwake() override;
    void LateUpdate(const FrameTime& time) override;
    void OnDisable() override;  // a cutscene has the camera; it comes back to the player
    void OnDestroy() override;

private:
    bool IsFree() const { return roam.Mode() != RoamMode::NormalReal; }
    void ChooseMode();
    void Follow(const CMainRolePlayer& body, const FrameTime& time);
    Vec3 Shaken(float seconds);
    void ProcessTransparentObjs(const CMainRolePlayer& body);

    bool m_hasModeKeys = false;
    Ref<Camera> m_camera;
    bool m_isFlat = true;
    float m_farPlane = 300;
    std::vector<std::pair<Ref<Model>, float>> m_transparent;  // between it and the player, with their alpha
    float m_distance = 30, m_angleY = -90, m_viewAngle = 45, m_offsetY = 1.2f;
    float m_size = 10, m_goalSize = 10;
    Vec3 m_vShakePos{0}, m_vShakeGoal{0};
    float m_fShakeSpeed = 5, m_fShakeLeft = 0;
};
