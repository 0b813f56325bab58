/*
 * Moves the main camera once a frame, in LateUpdate. Before the game it takes the poses for login
 * and selection. In a loaded scene it finds the point to look at, lets Follow place the camera,
 * and then makes models that stand between see-through. Apply brings in the distance and angles of
 * the scene, which Follow uses while the view is not free. Zoom, push and shake are only requested
 * by their methods: these leave goals and times in fields, and Follow and Shaken work them off
 * over the next frames.
 */
#include "Brisol/world/GameMainCamera.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/scenes/ShaderManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/InputState.h"
#include "platform/Random.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/io/Preferences.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Raycast.h"

namespace {

constexpr float kZoomRate = 8;
constexpr float kLongestPush = 2;  // seconds
// The ground at the lower edge of the screen must lie before an orthographic camera.
constexpr float kLeastDistance = 30;
// The size of the view in scenes where the player can't zoom.
constexpr float kWildSize = 10;
constexpr std::string_view kZoomKey = "camerazoom";

/// From 0 to 1, swinging around both ends.
float ElasticInOut(float t) {
    constexpr float kPeriod = 0.45f;
    const float x = 2 * t - 1;
    // The swing is strongest in the middle and fades to 1/1024 of that at both ends. At t = 0.5, x
    // is 0 and the sine -1, so swing is -0.5 and the result 0.5; both branches meet there without
    // a jump.
    const float swing =
        std::exp2(-10 * std::abs(x)) * std::sin((x / kPeriod - 0.25f) * 2 * glm::pi<float>()) / 2;
    return x < 0 ? -swing : 1 + swing;
}

Ref<GameMainCamera>& Only() {
    static Ref<GameMainCamera> s_only;
    return s_only;
}

}  // namespace

void GameLogicManager::ShakeCamera(float x, float y, float fDuration) {
    if (!GameMain::m_GameMainPlayer) return;
    const Vec3 player = GameMain::m_GameMainPlayer->GetPos();
    GameMainCamera::shake = fDuration;
    // Weaker with distance: 1 for a blow at the player's feet, 1 / (1 + 3) = 0.25 at 9 metres. The
    // y of the caller is the z of the scene.
    GameMainCamera::shakeDis = 1 / (1 + std::sqrt(glm::distance(Vec2(player.x, player.z), Vec2(x, y))));
}

// Null before a camera has awoken and after it has been destroyed.
GameMainCamera* GameMainCamera::Instance() {
    return Only().Get();
}

void GameMainCamera::OnAwake() {
    Only() = this;
    m_camera = Owner()->GetOrAdd<Camera>();
    m_camera->orthographic = true;
    // Stays off until LateUpdate has something to show.
    m_camera->SetEnabled(false);
    SetCameraZoom(m_goalSize = SavedZoom());
    SaveInitSet();
}

void GameMainCamera::Fields(FieldVisitor& v) {
    roam.Fields(v);
    v("shakeAmount", shakeAmount);
    v("decreaseFactor", decreaseFactor);
    v("ZoomMin", ZoomMin);
    v("ZoomMax", ZoomMax);
    v("SavedZoomValue", SavedZoomValue);
    v("_ViewAngleXLock", m_set._ViewAngleXLock);
    v("_ViewAngleYLock", m_set._ViewAngleYLock);
    v("roleCentreOffsetYLock", m_set.roleCentreOffsetYLock);
    v("m_LoginFileOfView", m_LoginFileOfView);
    v("m_SelectFileOfView", m_SelectFileOfView);
    v("m_bLoginUseOrthographic", m_bLoginUseOrthographic);
    v("m_bSelectUseOrthographic", m_bSelectUseOrthographic);
    v("m_vecCameraLogin", m_vecCameraLogin);
    v("m_vecCameraAngle", m_vecCameraAngle);
    v("m_vecCameraSelect", m_vecCameraSelect);
    v("m_vecCameraSelectAngle", m_vecCameraSelectAngle);
    v("bAdjustRad", bAdjustRad);
    v("fAjustDegree", fAjustDegree);
    v("player", player);
    v("bForEditor", bForEditor);
    v("bUse", bUse);
    v("fSmooth", fSmooth);
    v("fSmoothChange", fSmoothChange);
}

void GameMainCamera::SetPose(Vec3 place, Vec3 angles) const {
    Owner()->SetPosition(place);
    Owner()->SetEuler(angles);
}

void GameMainCamera::SetView(float fFieldOfView) const {
    // Lasts only outside the scene, because Follow sets the field of view each frame.
    if (m_camera) m_camera->fieldOfView = fFieldOfView;
}

void GameMainCamera::SetEditorReferenceTransform() {
    if (SceneObject* found = World::Get().Find("tree root node")) player = found;
}

void GameMainCamera::OnDestroy() {
    // Another camera may have awoken meanwhile and taken the place; it must keep it.
    if (Only() == this) Only() = nullptr;
}

void GameMainCamera::OnDisable() {
    roam.SetMode(RoamMode::NormalReal);
}

void GameMainCamera::Apply(const SceneData& scene, bool isFight, bool zooms) {
    m_set = {scene.fDistance, scene.fAngleY, scene.fViewAngle, scene.fOffsetY};
    constexpr std::uint32_t kCompetition = 1;
    if (scene.uSceneStrategyType == kCompetition) CompetionView();
    SetFightCamera(isFight);
    m_hasZoom = zooms;
    // Comes after the presets, so it holds for them as well: a distance of 13 becomes 30, one of
    // 45 stays. An orthographic picture doesn't get smaller with distance.
    if (!isFight) m_set.distance = std::max(m_set.distance, kLeastDistance);
    // Goal and present size are set together, so a new scene starts at its size and doesn't glide
    // there.
    SetCameraZoom(m_goalSize = zooms ? SavedZoom() : kWildSize);
}

float GameMainCamera::SavedZoom() const {
    // Clamped on reading too, since the stored value may lie outside the present limits.
    return glm::clamp(Preferences::Get().GetFloat(kZoomKey, SavedZoomValue), ZoomMin, ZoomMax);
}

void GameMainCamera::CompetionView() {
    m_set = {8, 15.7f, 40, 2.5f};
}

void GameMainCamera::FightView() {
    m_set = {13, 15.5f, 40, 0.8f};
}

void GameMainCamera::SetCameraZoom(float size) {
    m_size = size;
    const GameData& data = *GameData::GetInstance();
    // The cameras must share one size, or their pictures would no longer lie on each other.
    for (Camera* camera :
         {m_camera.Get(), data.m_GameMainRoleCamera.Get(), data.m_GameMainCamera_Layer2.Get()})
        if (camera) camera->size = size;
}

void GameMainCamera::SetZoom(float size) {
    // In the free view the number is a distance instead of a size, and is not stored.
    if (IsFree()) return roam.SetDistance(size);
    if (!m_isFlat || !m_hasZoom) return;  // fights are seen from where their scene says
    // Only the goal changes here; Follow glides towards it.
    m_goalSize = glm::clamp(size, ZoomMin, ZoomMax);
    Preferences::Get().SetFloat(kZoomKey, m_goalSize);
}

void GameMainCamera::FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance) {
    const CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    if (!body) return;
    const Vec3 ahead = body->ChangeMoveDir();
    // The push goes level, in the direction of movement. The way back starts from the present
    // offset, not from the goal, so releasing it halfway doesn't make the picture jump; fDistance
    // doesn't matter then.
    if (bFreeze)
        Push(Vec3(0), Vec3(ahead.x, 0, ahead.z) * fDistance, fSpeed);
    else
        Push(m_vShakePos, Vec3(0), fSpeed);
}

void GameMainCamera::Push(Vec3 from, Vec3 to, float speed) {
    m_vShakeStart = from;
    m_vShakeGoal = to;
    m_fShakeSpeed = speed;
    // Half a metre at a speed of 5 takes 0.1 seconds. Without a speed the time is 0, and Shaken
    // goes straight to the goal without dividing by it.
    m_fShakeTime = speed > 0 ? glm::distance(from, to) / speed : 0;
    m_fShakePassed = 0;
}

void GameMainCamera::LateUpdate(const FrameTime& time) {
    if (!m_camera) return;
    const eGameState state = GameMain::GetInstance()->GetGameState();
    if (state == eGameState::eLogin || state == eGameState::eSelect || state == eGameState::eCreate)
        return ShowBeforeGame(state == eGameState::eLogin);
    const std::optional<Vec3> place = GetPlayerPosition(static_cast<float>(time.delta));
    const bool shows = place && SceneManager::GetInstance()->IsLoaded();
    // The planes and the background are read once on entering a scene. m_isInScene falls back to
    // false whenever nothing is shown, so the next scene is read afresh.
    if (shows && !m_isInScene) {
        const CamBlendSkyBoxData& view =
            SceneManager::GetInstance()->GetCurScene()->GetCfg().GetCamBlendSkyBoxData();
        constexpr float kLeastDepth = 0.1f;
        if (view.m_fFar - view.m_fNear < kLeastDepth) DebugCustom::LogError("Camera Far - Near < 0.1f");
        m_camera->nearPlane = view.m_fNear;
        // Kept in a field because Follow chooses the far plane each frame. Near 5 and far 5 give
        // 5.1, so the range is never empty.
        m_farPlane = std::max(view.m_fFar, view.m_fNear + kLeastDepth);
        m_camera->background = view.m_colBGColor;
    }
    m_isInScene = shows;
    m_camera->SetEnabled(shows);
    if (!shows) return;
    Follow(*place, time);
    // Must come after Follow, as the ray is cast along the rotation that was set there.
    if (const LocalPlayer* local = GameMain::m_GameMainPlayer; local && local->Body())
        ProcessTransparentObjs(*local->Body());
}

void GameMainCamera::ShowBeforeGame(bool isLogin) {
    m_isInScene = false;
    SetView(isLogin ? m_LoginFileOfView : m_SelectFileOfView);
    m_camera->orthographic = isLogin ? m_bLoginUseOrthographic : m_bSelectUseOrthographic;
    isLogin ? ResetLoginCameraPosAndAngle() : ResetSelectCameraPosAndAngle();
    m_camera->SetEnabled(true);
}

std::optional<Vec3> GameMainCamera::GetPlayerPosition(float seconds) {
    const LocalPlayer* local = GameMain::m_GameMainPlayer;
    const CMainRolePlayer* body = local ? local->Body() : nullptr;
    // The object set by hand stands in while there is no body, and in the editor goes before it.
    if (player && (bForEditor || !body)) return player->WorldPosition();
    if (!body) return std::nullopt;
    const Vec3 place = body->GetPos();
    const bool isAttacking = body->IsInState(StateID::Attack);
    // The camera lags behind during an attack, and afterwards until it has caught up; m_vLastPos
    // is empty when there is no lag.
    if (!bUse || (!isAttacking && !m_vLastPos)) return place;
    const float rate = isAttacking ? fSmooth : fSmooth * fSmoothChange;
    // With a rate of 5, a frame of 0.02 seconds covers a tenth of the gap. The cap at 1 keeps a
    // long frame from overshooting.
    const Vec3 last = glm::mix(m_vLastPos.value_or(place), place, std::min(rate * seconds, 1.0f));
    m_vLastPos = isAttacking || last != place ? std::optional(last) : std::nullopt;
    return last;
}

void GameMainCamera::ProcessTransparentObjs(const CMainRolePlayer& body) {
    constexpr float kSeeThrough = 0.35f;  // alpha; whatever else is to be seen of them stays
    // When the option is switched off, this goes on until the models that are still see-through
    // have their alpha back.
    if (!GlobleConfig::s_bTransparentEnabled && m_transparent.empty()) return;
    std::vector<Model*> between;
    const Vec3 look = Owner()->WorldRotation() * Vec3(0, 0, 1), chest = body.GetPos() + Vec3(0, 1, 0);
    // The ray starts as far behind the chest as the camera stands and ends a metre before it: at
    // distance 30 it is 29 long. Models with joints, such as figures, are left out.
    if (GlobleConfig::s_bTransparentEnabled)
        for (const RayHit& hit : RaycastAll({chest - look * m_set.distance, look}, ~0u, m_set.distance - 1))
            if (Model* model = hit.object->Get<Model>();
                model && model->Data() && model->Data()->joints.empty())
                between.push_back(model);
    // Those no longer between get their own alpha back; those that have been destroyed are just
    // dropped.
    std::erase_if(m_transparent, [&between](const auto& seen) {
        const auto& [model, alpha] = seen;
        if (model && std::find(between.begin(), between.end(), model.Get()) != between.end()) return false;
        if (model) model->SetAlpha(alpha);
        return true;
    });
    for (Model* model : between) {
        // A model already listed must be skipped, or 0.35 would be noted as its own alpha and it
        // would stay see-through for good.
        if (std::any_of(m_transparent.begin(), m_transparent.end(),
                        [model](const auto& seen) { return seen.first == model; }))
            continue;
        m_transparent.emplace_back(model, model->Tint().a);
        model->SetAlpha(kSeeThrough);
    }
}

void GameMainCamera::ChooseMode() {
    const InputState& input = InputState::Get();
    constexpr std::pair<Key, RoamMode> kKeys[] = {{Key::F1, RoamMode::NormalReal},
                                                  {Key::F2, RoamMode::Normal},
                                                  {Key::F3, RoamMode::HalfRoam},
                                                  {Key::F4, RoamMode::FullRoam}};
    // When several keys go down in one frame, the first in the table wins.
    for (const auto& [key, mode] : kKeys)
        if (input.KeyDown(key)) return roam.SetMode(mode);
}

void GameMainCamera::Follow(Vec3 place, const FrameTime& time) {
    if (m_hasModeKeys) ChooseMode();
    constexpr float kFarView = 150;
    m_camera->orthographic = m_isFlat && !IsFree();
    m_camera->farPlane = IsFree() ? std::max(kFarView, m_farPlane) : m_farPlane;
    m_camera->fieldOfView = IsFree() ? roam.FieldOfView() : roam.viewMax;
    // Shaken is called before the free view branches off, so pushes and shakes run down there too.
    const Vec3 pivot =
        place + Vec3(0, m_set.roleCentreOffsetYLock, 0) + Shaken(static_cast<float>(time.delta));
    if (IsFree()) return roam.Update(*Owner(), pivot, time);

    // Closes a fixed share of the gap per unit of real time, whatever the frame rate: from 10
    // towards 6 it is at about 7.5 after an eighth of a second.
    SetCameraZoom(m_size +
                  (m_goalSize - m_size) * (1 - std::exp(-kZoomRate * static_cast<float>(time.realDelta))));
    const Vec2 angles(m_set._ViewAngleYLock, -90 - (bAdjustRad ? fAjustDegree : m_set._ViewAngleXLock));
    // Hands the present angles to the free view, so it starts from the same direction.
    roam.SetAngles(angles);
    Owner()->SetEuler({angles, 0});
    // The rotation must be set first, because the camera is moved back from the pivot along its
    // new line of sight.
    Owner()->SetWorldPosition(pivot - Owner()->WorldRotation() * Vec3(0, 0, m_set.distance));
}

Vec3 GameMainCamera::Shaken(float seconds) {
    Vec3 shaken(0);
    if (shake > 0) {
        // Upwards only, and weaker as the time runs out: with shakeAmount 0.5, shake 0.4 and
        // shakeDis 0.25 it is at most 0.05.
        shaken.y = Random::Shared().Float(0, 1) * shakeAmount * shake * shakeDis;
        shake = std::max(shake - seconds * decreaseFactor, 0.0f);
    }
    m_fShakePassed += seconds;
    // A push that nobody has released goes back by itself. The goal is zero afterwards, so this
    // happens once for each push.
    if (m_fShakePassed > kLongestPush && m_vShakeGoal != Vec3(0))
        Push(m_vShakePos, Vec3(0), m_fShakeSpeed);  // the blow was cut short
    // Once the time is over the offset rests on the goal, so a push holds until it is released.
    m_vShakePos = m_fShakePassed < m_fShakeTime
                      ? glm::mix(m_vShakeStart, m_vShakeGoal, ElasticInOut(m_fShakePassed / m_fShakeTime))
                      : m_vShakeGoal;
    return m_vShakePos + shaken;
}
