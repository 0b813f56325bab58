#pragma once
#include <optional>

#include "Brisol/world/CameraRoam.h"
#include "platform/Component.h"

class Camera;
class CMainRolePlayer;
class Model;
struct SceneData;

/// The camera that follows the player's body, on the scene object of the same name. Before the game it shows
/// what stands behind the login; later it shows the world only while there is a body.
class GameMainCamera : public Component {
public:
    static inline float shake = 0;     // seconds that it still shakes
    static inline float shakeDis = 0;  // how strongly, 0 to 1

    CameraRoam roam;  // how it moves when it doesn't simply follow

    /// Null in programs without a world.
    static GameMainCamera* Instance();
    /// Takes distance, angles and height from a scene. Where one doesn't zoom it stays near.
    void Apply(const SceneData& scene, bool isFight, bool zooms);
    /// Fights are seen in perspective, and one doesn't zoom there.
    void SetFightCamera(bool bFight) { m_isFlat = !bFight; }
    /// From near by and from the side, as contests and fights are.
    void CompetionView();
    void FightView();
    /// Keeps distance, angles and height, and goes back to them.
    void SaveInitSet() { m_initSet = m_set; }
    void ResetCameraSet() { m_set = m_initSet; }

    // Where the scene behind the login is seen from.
    void ResetLoginCameraPosAndAngle() const { SetPose(m_vecCameraLogin, m_vecCameraAngle); }
    void ResetSelectCameraPosAndAngle() const { SetPose(m_vecCameraSelect, m_vecCameraSelectAngle); }
    /// Degrees from the lower edge to the upper one.
    void SetView(float fFieldOfView) const;

    /// Follows the scene's object "tree root node", if there is one, in place of the player.
    void SetEditorReferenceTransform();
    /// For developers: from now on F1 to F4 choose how it moves.
    void UseModeKeys() { m_hasModeKeys = true; }
    /// Metres from the middle of the screen to its upper edge, or from what the camera circles round.
    float Zoom() const { return IsFree() ? roam.Distance() : m_size; }
    void SetZoom(float size);
    /// A hit pushes the view ahead of the player by that distance, or lets it swing back; the speed is in
    /// metres a second.
    void FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance);

    void Fields(FieldVisitor& v) override;
    void OnAwake() override;
    void LateUpdate(const FrameTime& time) override;
    void OnDisable() override;  // a cutscene has the camera; it comes back to the player
    void OnDestroy() override;

private:
    /// From where it follows; angles are degrees.
    struct Set {
        float distance = 30, _ViewAngleXLock = -90, _ViewAngleYLock = 45, roleCentreOffsetYLock = 1.2f;
    };
    bool IsFree() const { return !roam.IsLockView(); }
    void SetPose(Vec3 place, Vec3 angles) const;
    void ShowBeforeGame(bool isLogin);
    void SetCameraZoom(float size);
    /// As the player has left it.
    float SavedZoom() const;
    /// Where it looks at: the player, or what stands for one.
    std::optional<Vec3> GetPlayerPosition(float seconds);
    void ChooseMode();
    void Follow(Vec3 place, const FrameTime& time);
    Vec3 Shaken(float seconds);
    void Push(Vec3 from, Vec3 to, float speed);
    void ProcessTransparentObjs(const CMainRolePlayer& body);

    bool m_hasModeKeys = false;
    Ref<Camera> m_camera;
    bool m_isFlat = true, m_hasZoom = true, m_isInScene = false;
    float m_farPlane = 300;
    std::vector<std::pair<Ref<Model>, float>> m_transparent;  // between it and the player, with their alpha
    Set m_set, m_initSet;
    float m_size = 20, m_goalSize = 20;
    Vec3 m_vShakePos{0}, m_vShakeStart{0}, m_vShakeGoal{0};
    float m_fShakeSpeed = 5, m_fShakeTime = 0, m_fShakePassed = 0;

    // What the root scene sets.
    float shakeAmount = 1.7f;                               // metres
    float decreaseFactor = 1;                               // seconds of shaking that pass in one
    float ZoomMin = 10, ZoomMax = 20, SavedZoomValue = 13;  // the last before the player zooms
    float m_LoginFileOfView = 60, m_SelectFileOfView = 30;
    bool m_bLoginUseOrthographic = false, m_bSelectUseOrthographic = false;
    Vec3 m_vecCameraLogin{0}, m_vecCameraAngle{0}, m_vecCameraSelect{0}, m_vecCameraSelectAngle{0};
    bool bAdjustRad = false;  // fAjustDegree goes before the side that a scene wants
    float fAjustDegree = -180;
    Ref<SceneObject> player;  // followed while there is no body, or always
    bool bForEditor = false;
    bool bUse = false;  // it comes after an attacking player with some delay
    float fSmooth = 8, fSmoothChange = 30;
    std::optional<Vec3> m_vLastPos;
};
