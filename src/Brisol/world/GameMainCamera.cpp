#include "Brisol/world/GameMainCamera.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/CMainRolePlayer.h"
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
#include "platform/io/Preferences.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Raycast.h"

namespace {

constexpr float kNearest = 7, kFarthest = 16, kZoomRate = 8;
constexpr float kShakeHeight = 1.7f;
constexpr float kLongestPush = 2;  // seconds
// The ground at the lower edge of the screen must lie before an orthographic camera.
constexpr float kLeastDistance = 30;
constexpr std::string_view kZoomKey = "camerazoom";

Ref<GameMainCamera>& Only() {
    static Ref<GameMainCamera> s_only;
    return s_only;
}

}  // namespace

void GameLogicManager::ShakeCamera(float x, float y, float fDuration) {
    if (!GameMain::m_GameMainPlayer) return;
    const Vec3 player = GameMain::m_GameMainPlayer->GetPos();
    GameMainCamera::shake = fDuration;
    GameMainCamera::shakeDis = 1 / (1 + std::sqrt(glm::distance(Vec2(player.x, player.z), Vec2(x, y))));
}

GameMainCamera* GameMainCamera::Instance() {
    return Only().Get();
}

void GameMainCamera::OnAwake() {
    Only() = this;
    m_camera = Owner()->GetOrAdd<Camera>();
    m_camera->orthographic = true;
    m_camera->SetEnabled(false);
    m_size = m_goalSize = glm::clamp(Preferences::Get().GetFloat(kZoomKey, m_size), kNearest, kFarthest);
}

void GameMainCamera::OnDestroy() {
    if (Only() == this) Only() = nullptr;
}

void GameMainCamera::OnDisable() {
    roam.SetMode(RoamMode::NormalReal);
}

void GameMainCamera::Apply(const SceneData& scene, bool isFight) {
    m_distance = scene.fDistance;
    m_angleY = scene.fAngleY;
    m_viewAngle = scene.fViewAngle;
    m_offsetY = scene.fOffsetY;
    constexpr std::uint32_t kCompetition = 1;  // seen from near by and from the side
    if (scene.uSceneStrategyType == kCompetition) {
        m_distance = 8;
        m_angleY = 15.7f;
        m_viewAngle = 40;
        m_offsetY = 2.5f;
    }
    m_isFlat = !isFight;
    if (!isFight) m_distance = std::max(m_distance, kLeastDistance);
}

void GameMainCamera::SetZoom(float size) {
    if (IsFree()) return roam.SetDistance(size);
    if (!m_isFlat) return;  // fights are seen from where their scene says
    m_goalSize = glm::clamp(size, kNearest, kFarthest);
    Preferences::Get().SetFloat(kZoomKey, m_goalSize);
}

void GameMainCamera::FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CMainRolePlayer* body = player ? player->Body() : nullptr;
    if (!body) return;
    const float heading = body->Walk().Heading() * kDegree;
    m_vShakeGoal = bFreeze ? Vec3(std::sin(heading), 0, std::cos(heading)) * fDistance : Vec3(0);
    m_fShakeSpeed = fSpeed;
    m_fShakeLeft = kLongestPush;
}

void GameMainCamera::LateUpdate(const FrameTime& time) {
    if (!m_camera) return;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const bool shows = player && player->Body() && SceneManager::GetInstance()->IsLoaded();
    if (shows && !m_camera->Enabled()) {
        const CamBlendSkyBoxData& view =
            SceneManager::GetInstance()->GetCurScene()->GetCfg().GetCamBlendSkyBoxData();
        constexpr float kLeastDepth = 0.1f;
        if (view.m_fFar - view.m_fNear < kLeastDepth) DebugCustom::LogError("Camera Far - Near < 0.1f");
        m_camera->nearPlane = view.m_fNear;
        m_farPlane = std::max(view.m_fFar, view.m_fNear + kLeastDepth);
        m_camera->background = view.m_colBGColor;
    }
    m_camera->SetEnabled(shows);
    if (!shows) return;
    Follow(*player->Body(), time);
    ProcessTransparentObjs(*player->Body());
}

void GameMainCamera::ProcessTransparentObjs(const CMainRolePlayer& body) {
    constexpr float kSeeThrough = 0.35f;  // alpha; whatever else is to be seen of them stays
    if (!GlobleConfig::s_bTransparentEnabled && m_transparent.empty()) return;
    std::vector<Model*> between;
    const Vec3 look = Owner()->WorldRotation() * Vec3(0, 0, 1), chest = body.GetPos() + Vec3(0, 1, 0);
    if (GlobleConfig::s_bTransparentEnabled)
        for (const RayHit& hit : RaycastAll({chest - look * m_distance, look}, ~0u, m_distance - 1))
            if (Model* model = hit.object->Get<Model>();
                model && model->Data() && model->Data()->joints.empty())
                between.push_back(model);
    std::erase_if(m_transparent, [&between](const auto& seen) {
        const auto& [model, alpha] = seen;
        if (model && std::find(between.begin(), between.end(), model.Get()) != between.end()) return false;
        if (model) model->SetAlpha(alpha);
        return true;
    });
    for (Model* model : between) {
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
    for (const auto& [key, mode] : kKeys)
        if (input.KeyDown(key)) return roam.SetMode(mode);
}

void GameMainCamera::Follow(const CMainRolePlayer& body, const FrameTime& time) {
    if (m_hasModeKeys) ChooseMode();
    constexpr float kFarView = 150, kFieldOfView = 45;
    m_camera->orthographic = m_isFlat && !IsFree();
    m_camera->farPlane = IsFree() ? std::max(kFarView, m_farPlane) : m_farPlane;
    m_camera->fieldOfView = IsFree() ? roam.FieldOfView() : kFieldOfView;
    const Vec3 pivot = body.GetPos() + Vec3(0, m_offsetY, 0) + Shaken(static_cast<float>(time.delta));
    if (IsFree()) return roam.Update(*Owner(), pivot, time);

    m_size += (m_goalSize - m_size) * (1 - std::exp(-kZoomRate * static_cast<float>(time.realDelta)));
    m_camera->size = m_size;
    const Vec2 angles(m_viewAngle, -90 - m_angleY);
    roam.SetAngles(angles);
    Owner()->SetEuler({angles, 0});
    Owner()->SetWorldPosition(pivot - Owner()->WorldRotation() * Vec3(0, 0, m_distance));
}

Vec3 GameMainCamera::Shaken(float seconds) {
    Vec3 shaken(0);
    if (shake > 0) {
        shaken.y = Random::Shared().Float(0, 1) * kShakeHeight * shake * shakeDis;
        shake = std::max(shake - seconds, 0.0f);
    }
    m_fShakeLeft -= seconds;
    if (m_fShakeLeft < 0) m_vShakeGoal = Vec3(0);  // the blow was cut short
    const Vec3 push = m_vShakeGoal - m_vShakePos;
    const float left = glm::length(push), step = m_fShakeSpeed * seconds;
    m_vShakePos = left <= step ? m_vShakeGoal : m_vShakePos + push * (step / left);
    return m_vShakePos + shaken;
}
