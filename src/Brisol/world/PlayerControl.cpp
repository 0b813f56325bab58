#include "Brisol/world/PlayerControl.h"

#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/state/GameSlowMgr.h"
#include "Brisol/ui/InputMgr.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CFingerMgr.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/JoyStickLogic.h"
#include "Brisol/world/MouseImage.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/InputState.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Particles.h"
#include "platform/ui/Canvas.h"

namespace {

constexpr float kStillATap = 24;  // canvas units that a finger may move
constexpr std::uint32_t kMoveEffect = 1000;

CMainRolePlayer* Body() {
    const eGameState state = GameMain::GetInstance()->GetGameState();
    const bool walks =
        state == eGameState::eGame || state == eGameState::eProbe || state == eGameState::eFight;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return walks && player ? player->Body() : nullptr;
}

Vec2 Pointer() {
    return Canvas::Get().FromPixels(InputState::Get().MousePosition());
}

}  // namespace

PlayerControl* PlayerControl::Instance() {
    static PlayerControl* s_instance = new PlayerControl;
    return s_instance;
}

void PlayerControl::Update(const FrameTime& time) {
    if (!Body() || HotKeyManager::GetInstance()->IsPass()) {  // during a cutscene one only looks on
        m_pressed.reset();
        return;
    }
    if (m_HighLightBiology && (m_HighLightBiology->IsDied() || !m_HighLightBiology->m_bInSight))
        HightLightCreature(nullptr);
    Tap(time);
    Keys();
    Zoom();
}

void PlayerControl::Tap(const FrameTime& time) {
    const InputState& input = InputState::Get();
    const bool isHeld = input.MouseHeld(InputState::Left);
    if (isHeld && !m_pressed) {
        // What begins on a window stays there, wherever the finger goes.
        constexpr Vec2 kOnWindow(std::numeric_limits<float>::infinity());
        m_pressed = Canvas::Get().Input().Pick(Pointer()) || TakesStick() ? kOnWindow : Pointer();
        m_pressedAt = time.realNow;
    }
    if (isHeld || !m_pressed) return;
    const Vec2 from = *std::exchange(m_pressed, {});
    if (std::isinf(from.x)) return;
    constexpr double kStroke = 0.6;  // seconds at most
    if (glm::distance(from, Pointer()) >= kStillATap) {
        if (time.realNow - m_pressedAt < kStroke)
            CFingerMgr::Call_Custom(CFingerMgr::NameOf(Pointer() - from));
        return;
    }
    const Camera* camera = Camera::Main();
    const Ray ray = camera ? camera->RayAt(from) : Ray{};
    const auto ground = IsDoubleTap(from, time.realNow) && camera
                            ? SceneManager::GetInstance()->PickGround(ray.origin, ray.direction)
                            : std::nullopt;
    if (!ground || !CFingerMgr::FingerGestureRoll({ground->x, ground->z})) CheckClick(from);
}

bool PlayerControl::IsDoubleTap(Vec2 position, double now) {
    constexpr double kBetween = 0.3;  // seconds
    const bool isSecond = now - m_tappedAt < kBetween && glm::distance(position, m_tapped) < 2 * kStillATap;
    m_tappedAt = isSecond ? 0 : now;
    m_tapped = position;
    return isSecond;
}

void PlayerControl::SwitchAutoBattle() {
    AutoBattle& battle = Body()->Automatic();
    battle.Switch(!battle.IsOn());
    MessageTipsLogic::Tip(battle.IsOn() ? "开始自动战斗" : "停止自动战斗");
}

// With the stick a press on open ground steers; people and things are tapped all the same.
bool PlayerControl::TakesStick() {
    JoyStickLogic* stick = JoyStickLogic::UseJoyStick() ? JoyStickLogic::GetInstance() : nullptr;
    const Camera* camera = Camera::Main();
    if (!stick || !camera) return false;
    const CBiology* target = Creatures::Instance()->Pick(camera->RayAt(Pointer()));
    if (target && target != Body()) return false;
    stick->OnDown(Pointer());
    return true;
}

bool PlayerControl::CheckClick(Vec2 position) {
    const Camera* camera = Camera::Main();
    CMainRolePlayer* body = Body();
    if (!camera || !body || body->IsDied()) return false;
    const Ray ray = camera->RayAt(position);
    CBiology* target = Creatures::Instance()->Pick(ray);
    if (target == body && body->IsEctypeMap()) {
        SwitchAutoBattle();
        return true;
    }
    HightLightCreature(target != body ? target : nullptr);
    if (target && target != body) {
        body->Targets().SetTarget(target);
        return OnProcess_PickTarget(*target, *body);
    }
    if (GameSlowMgr::Instance()->IsPause()) return false;
    const SceneManager& scenes = *SceneManager::GetInstance();
    const auto ground = scenes.PickGround(ray.origin, ray.direction);
    const auto goal =
        ground ? scenes.NearestReachable(body->GetPlace(), {ground->x, ground->z}) : std::nullopt;
    if (!goal || !body->MoveToPos(*goal)) return false;
    body->Targets().SetTarget(nullptr);
    ShowMoveEffect({goal->x, ground->y, goal->y});
    return true;
}

void PlayerControl::HightLightCreature(CBiology* creature, Color color) {
    if (m_HighLightBiology == creature) return;
    // Who has died meanwhile keeps the look of the dead.
    if (m_HighLightBiology && m_HighLightBiology->GetFigure().Material() == ST_OUTLINE)
        m_HighLightBiology->GetFigure().ApplyMaterial(ST_ORIGIN);
    EntityManager::DeleteEntity(std::exchange(m_ring, 0));
    m_HighLightBiology = creature;
    if (!creature) return;
    creature->GetFigure().ApplyMaterial(ST_OUTLINE, color);
    const bool isEnemy = Body() && Body()->Targets().IsValidTarget(creature);
    m_ring =
        GameEffectMgr::Show(isEnemy ? "vfx_guangquan02" : "vfx_guangquan01", creature->GetFigure().Root());
}

void PlayerControl::ShowMoveEffect(Vec3 place) {
    SceneObject::Destroy(m_marker);
    GameEffectMgr::DeleteEffect(m_moveTargetShow);
    // In the wilds it leans back, so that it shows all of itself to who looks from above.
    const bool isWild = GameMain::GetInstance()->GetGameState() == eGameState::eProbe;
    m_moveTargetShow = GameEffectMgr::CreateEffect(kMoveEffect, place, 0, {isWild ? 60 : 0, 0, 0});
    m_marker = SceneObject::Create("MoveTarget");
    m_marker->SetPosition(place + Vec3(0, 0.08f, 0));
    Particles* ring = m_marker->Add<Particles>();
    ring->shape = Particles::Shape::Ring;
    ring->lies = true;
    ring->burst = 1;
    ring->life = {0.6f, 0.6f};
    ring->size = {0.5f, 0.5f};
    ring->growth = {0.4f, 1.6f};
    ring->colors = {{1, 0.95f, 0.8f, 0.9f}, {1, 0.8f, 0.5f, 0}};
    ring->Play();
}

void PlayerControl::FindTarget() {
    constexpr float kInSight = 16;  // metres
    CBiology* target = Body()->Targets().UpdateWantToLockTarget(kInSight);
    if (!target) return;
    Body()->Targets().SetTarget(target);
    HightLightCreature(target);
}

/// What the server keeps at the player's feet without showing it.
void PlayerControl::PickUp() {
    constexpr std::uint16_t kHidden = 10737;
    const Vec2 place = Body()->GetPlace();
    Send(MsgPickItemEx{.x = static_cast<std::int16_t>(place.x),
                       .y = static_cast<std::int16_t>(place.y),
                       .stItemCharID = static_cast<std::int16_t>(Body()->GetUid()),
                       .usIndex = 0,
                       .usItemID = kHidden});
}

void PlayerControl::Keys() {
    if (InputMgr::GetUIFocusType() == InputMgr::eUIFocusType_Inputing) return;
    const GameMainCamera* camera = GameMainCamera::Instance();
    if (camera && camera->roam.Mode() == RoamMode::FullRoam) return;  // they fly it
    const InputState& input = InputState::Get();
    GameSlowMgr& clock = *GameSlowMgr::Instance();
    if (input.KeyDown(Key::F6)) clock.Pause(!clock.IsPause());
    SoundManager& sounds = *SoundManager::GetInstance();
    if (input.KeyDown(Key::F10)) sounds.SetSoundSwitch(!sounds.IsCloseMusic());
    if (input.KeyDown(Key::Tab)) FindTarget();
    if (input.KeyDown(Key::O)) PickUp();
    Vec2 way(0);
    const auto add = [&](Key letter, Key arrow, Vec2 direction) {
        if (input.KeyHeld(letter) || input.KeyHeld(arrow)) way += direction;
    };
    add(Key::W, Key::Up, {0, 1});
    add(Key::S, Key::Down, {0, -1});
    add(Key::A, Key::Left, {-1, 0});
    add(Key::D, Key::Right, {1, 0});
    if (way == Vec2(0)) return;
    const float yaw = camera ? camera->Owner()->Euler().y * kDegree : 0;  // up is away from the camera
    Body()->Steer(Vec2(std::cos(yaw), -std::sin(yaw)) * way.x + Vec2(std::sin(yaw), std::cos(yaw)) * way.y);
}

void PlayerControl::Zoom() {
    GameMainCamera* camera = GameMainCamera::Instance();
    const InputState& input = InputState::Get();
    if (!camera || Canvas::Get().Input().Pick(Pointer())) return;
    const float pinch = input.Pinch();
    if (pinch != 1) m_pressed = Vec2(std::numeric_limits<float>::infinity());  // it is no tap any more
    if (input.Wheel() != 0 || pinch != 1) camera->SetZoom(camera->Zoom() / pinch - input.Wheel());
}
