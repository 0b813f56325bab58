/*
 * Turns mouse, touch and keys into what the player's character does. RegisterAllInput binds the
 * handlers; a left press waits in m_pressed and becomes a stroke, a first tap or a second tap on
 * release, unless the stick takes it. A tap fills m_pick with the ground and the creature under
 * it, and GoToPicked chooses between auto battle, a target and the ground. SingletonUpdate looks
 * after highlights, pointer and zoom, and drops pending input when control is lost. Body() can be
 * null, so whatever acts through it needs a check on the way.
 */
#include "Brisol/world/PlayerControl.h"

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/state/GameSlowMgr.h"
#include "Brisol/tables/ShowId.h"
#include "Brisol/ui/InputMgr.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CFingerMgr.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/JoyStickLogic.h"
#include "Brisol/world/MouseImage.h"
#include "Brisol/world/PlayerWay.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/InputState.h"
#include "platform/SceneObject.h"
#include "platform/draw/MousePointer.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Particles.h"
#include "platform/ui/Canvas.h"

namespace {

constexpr eString_client_EnumType kText_AutoOn{1570}, kText_AutoOff{1571};

constexpr float kStillATap = 24;  // canvas units that a finger may move
constexpr std::uint32_t kMoveEffect = 1000;

// Null outside of these three game states. Several functions below use the result without asking,
// and rely on their callers having checked IsInControl or Body().
CMainRolePlayer* Body() {
    const eGameState state = GameMain::GetInstance()->GetGameState();
    const bool walks =
        state == eGameState::eGame || state == eGameState::eProbe || state == eGameState::eFight;
    return walks ? GamePlayerMgr::GetMaster() : nullptr;
}

// In canvas units, the measure of kStillATap, and not in pixels.
Vec2 Pointer() {
    return Canvas::Get().FromPixels(InputState::Get().MousePosition());
}

/// During a battle or a cutscene one only looks on, and nobody walks away from who speaks to him.
bool IsInControl() {
    return Body() && !BattleState::IsUnderWay && !HotKeyManager::GetInstance()->IsPass() &&
           !WindowTurns::IsTaken();
}

bool TakesKeys() {
    const GameMainCamera* camera = GameMainCamera::Instance();
    const bool isFlying = camera && camera->roam.Mode() == RoamMode::FullRoam;  // with the same keys
    return IsInControl() && !isFlying && InputMgr::GetUIFocusType() != InputMgr::eUIFocusType_Inputing;
}

// Runs from the key table after TakesKeys, so there is a body. When nobody is found, the present
// target and its highlight stay.
void FindTarget() {
    constexpr float kInSight = 16;  // metres
    CBiology* target = Body()->Targets().UpdateWantToLockTarget(kInSight);
    if (!target) return;
    Body()->Targets().SetTarget(target);
    PlayerControl::Instance()->HightLightCreature(target);
}

/// What the server keeps at the player's feet without showing it.
void PickUp() {
    constexpr std::uint16_t kHidden = 10737;
    const Vec2 place = Body()->GetPlace();
    Send(MsgPickItemEx{.x = static_cast<std::int16_t>(place.x),
                       .y = static_cast<std::int16_t>(place.y),
                       .stItemCharID = static_cast<std::int16_t>(Body()->GetUid()),
                       .usIndex = 0,
                       .usItemID = kHidden});
}

void SwitchPause() {
    GameSlowMgr& clock = *GameSlowMgr::Instance();
    clock.Pause(!clock.IsPause());
}

void SwitchSound() {
    SoundManager& sounds = *SoundManager::GetInstance();
    sounds.SetSoundSwitch(!sounds.IsCloseMusic());
    UIUpdate::NeedUpdateUI();  // the settings may be open
}

/// Held, they walk; up is away from the camera.
constexpr struct {
    Key key;
    std::uint32_t state;
    Vec2 way;
} kMoveKeys[] = {
    {Key::W, eMST_Up, {0, 1}},
    {Key::A, eMST_Left, {-1, 0}},
    {Key::D, eMST_Right, {1, 0}},
    {Key::S, eMST_Down, {0, -1}},
};

// Every entry is registered under its name, but ProcessKeyboardDown does nothing for one without a
// function. A new key needs only a line here.
constexpr struct {
    Key key;
    const char* name;
    void (*press)() = nullptr;  // many are kept for later
} kKeys[] = {
    {Key::D1, "1_D"},
    {Key::D2, "2_D"},
    {Key::D3, "3_D"},
    {Key::D4, "4_D"},
    {Key::D5, "5_D"},
    {Key::D6, "6_D"},
    {Key::D7, "7_D"},
    {Key::D8, "8_D"},
    {Key::D9, "9_D"},
    {Key::Enter, "Return_D"},
    {Key::B, "B"},
    {Key::C, "C"},
    {Key::E, "E"},
    {Key::F, "F"},
    {Key::G, "G"},
    {Key::H, "H"},
    {Key::I, "I"},
    {Key::J, "J"},
    {Key::K, "K"},
    {Key::L, "L"},
    {Key::M, "M"},
    {Key::N, "N"},
    {Key::O, "O", &PickUp},
    {Key::P, "P"},
    {Key::Q, "Q"},
    {Key::R, "R"},
    {Key::T, "T"},
    {Key::U, "U"},
    {Key::V, "V"},
    {Key::X, "X"},
    {Key::Y, "Y"},
    {Key::Z, "Z"},
    {Key::F2, "F2"},
    {Key::F4, "F4"},
    {Key::F6, "F6", &SwitchPause},
    {Key::F9, "F9"},
    {Key::F10, "F10", &SwitchSound},
    {Key::F12, "F12"},
    {Key::Tab, "Tab", &FindTarget},
    {Key::Space, "Space"},
    {Key::Escape, "Esc"},  // GameFrame closes windows with it, outside of the world, too
    {Key::BackQuote, "BackQuote"},
};

std::uint32_t MoveStateOf(Key key) {
    for (const auto& move : kMoveKeys)
        if (move.key == key) return move.state;
    return eMST_None;
}

}  // namespace

PlayerControl* PlayerControl::Instance() {
    static PlayerControl* s_instance = new PlayerControl;
    return s_instance;
}

void PlayerControl::RegisterAllInput() {
    // What an earlier start has asked for would answer a second time.
    MouseStateManager::GetInstance()->Destroy();
    HotKeyManager::GetInstance()->Destroy();
    // All four share one handler, so the ids returned here are kept: ProcessMouseInput compares
    // them with m_uData to learn which one has fired.
    const auto addMouse = [this](bool isLeft, eInputMouseState moment) {
        return MouseStateManager::GetInstance()->AutoRegMouseState(
            {.m_bLeft = isLeft, .m_bRight = !isLeft, .m_MS = moment},
            {this, &PlayerControl::ProcessMouseInput});
    };
    m_uLeftUp = addMouse(true, eInputMouseState::eMS_Up);
    m_uLeftHold = addMouse(true, eInputMouseState::eMS_Hold);
    m_uLeftDown = addMouse(true, eInputMouseState::eMS_Down);
    m_uRightDown = addMouse(false, eInputMouseState::eMS_Down);

    using enum eInputKeyState;
    const auto addKey = [this](Key key, eInputKeyState moment, std::string name) {
        HotKeyManager::GetInstance()->AutoRegHotKey(
            {.m_Key1 = key, .m_eIS = moment, .m_strName = std::move(name)},
            {this, moment == eKS_Down ? &PlayerControl::ProcessKeyboardDown
                   : moment == eKS_Up ? &PlayerControl::ProcessKeyboardUp
                                      : &PlayerControl::ProcessKeyboardHold});
    };
    addKey(Key::W, eKS_Down, "");
    addKey(Key::A, eKS_Down, "A_D");
    addKey(Key::D, eKS_Down, "D_D");
    addKey(Key::S, eKS_Down, "S_D");
    addKey(Key::W, eKS_Up, "W_U");
    addKey(Key::A, eKS_Up, "A_U");
    addKey(Key::D, eKS_Up, "D_U");
    addKey(Key::S, eKS_Up, "S_U");
    addKey(Key::W, eKS_Hold, "W_H");
    addKey(Key::D, eKS_Hold, "D_H");
    addKey(Key::S, eKS_Hold, "S_H");
    addKey(Key::A, eKS_Hold, "A_H");
    for (const auto& key : kKeys) addKey(key.key, eKS_Down, key.name);
}

void PlayerControl::SingletonUpdate(const FrameTime& time) {
    // These two come before the check for control, so that the outlines of hits still run out and
    // the pointer still changes during a battle or a cutscene.
    UpdateHitTargetHighLight(time.realNow);
    UpdatePointer(time);
    if (!IsInControl()) {
        // Otherwise a press from before a cutscene could still count as a tap or a stroke after
        // it, and a held direction could outlast it.
        m_pressed.reset();
        m_moveState = eMST_None;
        GameSlowMgr::Instance()->Pause(false);  // here nobody hears the key that would end it
        return;
    }
    if (m_HighLightBiology && (m_HighLightBiology->IsDied() || !m_HighLightBiology->m_bInSight))
        HightLightCreature(nullptr);
    Zoom();
}

void PlayerControl::UpdatePointer(const FrameTime& time) {
    constexpr double kLooksEvery = 0.1;
    using enum MouseImage;
    // The ray and the window pick are spared on most updates. With steps of 0.016 seconds the sum
    // passes 0.1 at the seventh, at 0.112.
    if ((m_sinceLook += time.realDelta) < kLooksEvery) return;
    m_sinceLook = 0;
    // Without control the camera stays null, which makes isOnWorld false and selected null. So
    // *Body() is read below only when there is a body.
    const Camera* camera = IsInControl() ? Camera::Main() : nullptr;
    const bool isOnWorld = camera && !Canvas::Get().Input().Pick(Pointer());
    const CBiology* selected = isOnWorld ? Creatures::Instance()->Pick(camera->RayAt(Pointer())) : nullptr;
    if (selected && selected->IsPet()) return;
    if (m_mtype == eTeam || m_mtype == eSale || m_mtype == eSplit || m_mtype == eLock)
        return ShowMousePointer(PointerOf(m_mtype));
    m_mtype = selected                                                     ? MouseImageOf(*selected, *Body())
              : isOnWorld && InputState::Get().MouseHeld(InputState::Left) ? eSearch
                                                                           : eCommon;
    ShowMousePointer(PointerOf(m_mtype));
}

void PlayerControl::ProcessMouseInput(const MouseState& mouse, Vec2, float, const FrameTime& time) {
    if (!IsInControl()) return;
    if (mouse.m_uData == m_uLeftDown) LeftMouseDown(time);
    if (mouse.m_uData == m_uLeftHold) LeftMouseHold();
    if (mouse.m_uData == m_uLeftUp) LeftMouseUp(time);
}

void PlayerControl::LeftMouseDown(const FrameTime& time) {
    // What begins on a window stays there, wherever the finger goes.
    const bool isOnWindow = Canvas::Get().Input().Pick(Pointer());
    HotKeyManager::GetInstance()->SetLastHitUI(isOnWindow);
    m_pressed.reset();
    m_isSecondTap = IsSecondTap(Pointer(), time.realNow);
    // The order matters, as TakesStick already presses the stick when it returns true. A second
    // tap is not offered to it, so that a double tap on open ground still reaches LeftMouseUp.
    if (isOnWindow || (!m_isSecondTap && TakesStick())) return;
    m_pressed = Pointer();
    m_pressedAt = time.realNow;
}

// Who was under the thumb is not what the player wants, once it moves.
void PlayerControl::LeftMouseHold() {
    JoyStickLogic* stick = JoyStickLogic::UseJoyStick() ? JoyStickLogic::GetInstance() : nullptr;
    if (!stick || !m_pressed || glm::distance(*m_pressed, Pointer()) < kStillATap) return;
    // The stick starts where the finger first came down, not where it is now. Emptying m_pressed
    // keeps the release from counting as a tap or a stroke as well.
    stick->OnDown(*std::exchange(m_pressed, {}));
}

void PlayerControl::LeftMouseUp(const FrameTime& time) {
    if (!m_pressed) return;
    const Vec2 from = *std::exchange(m_pressed, {});
    constexpr double kStroke = 0.6;  // seconds at most
    // From 24 units on it is no tap: 10 across and 20 down make about 22.4 and still are one, 10
    // and 22 make about 24.2. A quick stroke is passed on by name, a slow one does nothing.
    if (glm::distance(from, Pointer()) >= kStillATap) {
        if (time.realNow - m_pressedAt < kStroke)
            CFingerMgr::Call_Custom(CFingerMgr::NameOf(Pointer() - from));
        return;
    }
    // The 0 after a second tap lets the next one begin a new pair. With taps at 10.0, 10.2 and
    // 10.4 seconds, the second completes a pair and the third is a first tap again.
    m_tappedAt = m_isSecondTap ? 0 : time.realNow;
    m_tapped = from;
    if (!m_isSecondTap) return void(CheckClick(from));
    // The view has moved on since the first tap, and somebody else may be there now.
    const std::optional<Vec3> ground = m_pick.ground;
    // A first tap has acted at once and filled m_pick, which serves the second tap too. Only
    // without ground, or when the gesture is not taken, does the player go to what was picked.
    if (!ground || !CFingerMgr::FingerGestureRoll({ground->x, ground->z})) GoToPicked(from);
}

void PlayerControl::ProcessKeyboardDown(const HotKey& key, const FrameTime&) {
    if (!TakesKeys()) return;
    for (const auto& bound : kKeys)
        if (bound.key == key.m_Key1 && bound.press) bound.press();
}

void PlayerControl::ProcessKeyboardUp(const HotKey& key, const FrameTime&) {
    // This does not ask TakesKeys: a key let go while typing must lose its bit, or it would steer
    // along with the next key that is held.
    m_moveState &= ~MoveStateOf(key.m_Key1);
}

void PlayerControl::ProcessKeyboardHold(const HotKey& key, const FrameTime&) {
    if (!TakesKeys()) return;
    m_moveState |= MoveStateOf(key.m_Key1);
    // Held keys add up: W and D make (1, 1), while A and D cancel out to (0, 0) and steer nowhere.
    Vec2 way(0);
    for (const auto& move : kMoveKeys)
        if (m_moveState & move.state) way += move.way;
    if (way == Vec2(0)) return;
    const GameMainCamera* camera = GameMainCamera::Instance();
    const float yaw = camera ? camera->Owner()->Euler().y * kDegree : 0;
    // Turns the keys' direction by the camera's yaw into x and z on the ground. At yaw 0, W gives
    // (0, 1); at 90 degrees W gives (1, 0) and D gives (0, -1).
    Body()->Steer(Vec2(std::cos(yaw), -std::sin(yaw)) * way.x + Vec2(std::sin(yaw), std::cos(yaw)) * way.y);
}

bool PlayerControl::IsSecondTap(Vec2 position, double now) const {
    constexpr double kBetween = 0.3;  // seconds
    // The time runs from the release of the first tap to the press of the second, the distance
    // between the two places where the finger came down. They must be less than 48 units apart.
    return now - m_tappedAt < kBetween && glm::distance(position, m_tapped) < 2 * kStillATap;
}

void PlayerControl::SwitchAutoBattle() {
    AutoBattle& battle = Body()->Automatic();
    battle.Switch(!battle.IsOn());
    MessageTipsLogic::Tip(battle.IsOn() ? kText_AutoOn : kText_AutoOff);
}

// With the stick a press on open ground steers; people and things are tapped all the same.
bool PlayerControl::TakesStick() {
    JoyStickLogic* stick = JoyStickLogic::UseJoyStick() ? JoyStickLogic::GetInstance() : nullptr;
    const Camera* camera = Camera::Main();
    if (!stick || !camera) return false;
    const CBiology* target = Creatures::Instance()->Pick(camera->RayAt(Pointer()));
    // The player's own figure counts as open ground, so a thumb that lands on it still steers.
    if (target && target != Body()) return false;
    stick->OnDown(Pointer());
    return true;
}

bool PlayerControl::CheckClick(Vec2 position) {
    const Camera* camera = Camera::Main();
    if (!camera) return false;
    Pick(camera->RayAt(position));
    return GoToPicked(position);
}

bool PlayerControl::GoToPicked(Vec2 position) {
    const Camera* camera = Camera::Main();
    CMainRolePlayer* body = Body();
    if (!camera || !body || body->IsDied()) return false;
    // Reads what Pick has stored last and casts no new ray for it. A creature that is gone by now
    // gives null, and the tap then goes to the ground.
    CBiology* target = m_pick.creature.Get();
    if (target == body && body->IsEctypeMap()) {
        SwitchAutoBattle();
        return true;
    }
    // Must be read before SetTarget, after which the two would be the same. The server hears of a
    // lock only when the target changes and its id is above 0.
    const bool isNew = body->Targets().Target() != target;
    HightLightCreature(target != body ? target : nullptr);
    if (target && target != body) {
        body->Targets().SetTarget(target);
        if (isNew && target->GetUid() > 0)
            Send(MsgLockTarget{.stWho = static_cast<std::int16_t>(target->GetUid())});
        return OnProcess_PickTarget(*target, *body);
    }
    return TapGround(camera->RayAt(position));
}

void PlayerControl::Pick(const Ray& ray) {
    m_pick = {SceneManager::GetInstance()->PickGround(ray.origin, ray.direction),
              Creatures::Instance()->Pick(ray)};
}

// Stricter than Body(), which also allows eProbe and eFight. A creature under the finger is picked
// but not acted on: holding only walks or turns.
bool PlayerControl::CheckClickHold(Vec2 position) {
    const Camera* camera = Camera::Main();
    const bool isAtHome = GameMain::GetInstance()->GetGameState() == eGameState::eGame;
    if (!camera || !isAtHome || !Body() || Body()->IsDied() || Canvas::Get().Input().Pick(position))
        return false;
    Pick(camera->RayAt(position));
    return TapGround(camera->RayAt(position));
}

bool PlayerControl::TapGround(const Ray& ray) {
    if (GameSlowMgr::Instance()->IsPause()) return false;
    const SceneManager& scenes = *SceneManager::GetInstance();
    const std::optional<Vec3>& ground = m_pick.ground;
    if (Body()->IsClickMoveInvalid()) {
        // Who stands before it already wants to go nowhere.
        const glm::ivec2 cell = SceneManager::WorldSpaceToBlock({ground->x, ground->z});
        // A blocked cell within the player's reach makes the tap count as handled, with neither a
        // walk nor a turn.
        const bool isBesideWall =
            scenes.IsBlockInBlockSpace(cell) &&
            SceneManager::IsInValidRadius(Body()->GetPlace(), SceneManager::BlockToWorldSpace(cell),
                                          Body()->GetInteractRadius());
        if (isBesideWall || WalkTo({ground->x, ground->z})) return true;
    }
    // Comes into play when no walk came about: only in touch mode does the player turn there
    // instead.
    return GlobleConfig::VLOperationMode() == eVLOperationMode::eVLOperation_Touch && TurnTowards(ray);
}

bool PlayerControl::WalkTo(Vec2 place) {
    CMainRolePlayer* body = Body();
    const SceneManager& scenes = *SceneManager::GetInstance();
    const auto goal = body ? scenes.NearestReachable(body->GetPlace(), place) : std::nullopt;
    if (!goal || !body->MoveToPos(*goal)) return false;
    // Targets are given up only after MoveToPos has agreed, so a refused walk leaves them alone.
    // The marker goes to the reachable goal, which may differ from the tapped place, at height 0
    // where the terrain has none.
    body->Targets().ResetTarget();
    body->Targets().ClearWantToLockTargets();
    ShowMoveEffect({goal->x, scenes.GetTerrainHeight(*goal).value_or(0), goal->y});
    return true;
}

/// To where the ray meets the height at which the player stands.
bool PlayerControl::TurnTowards(const Ray& ray) {
    CMainRolePlayer& body = *Body();
    // Solves origin.y + away * direction.y for the player's height. From 10 above him, with a
    // direction.y of -0.5, away is -10 / -0.5 = 20. A level ray divides by zero and fails the test
    // for finite; a negative result lies behind the camera.
    const float away = (body.GetPos().y - ray.origin.y) / ray.direction.y;
    if (!std::isfinite(away) || away < 0) return false;
    const Vec3 place = ray.origin + ray.direction * away;
    const Vec2 way = Vec2(place.x, place.z) - body.GetPlace();
    // On the very spot where the player stands there is no direction to turn to, but the marker is
    // shown all the same.
    if (way != Vec2(0)) body.Walk().TurnTo(MathEx::HeadingOf(way));
    ShowMoveEffect(place);
    return true;
}

void PlayerControl::HightLightCreature(CBiology* creature, Color color) {
    // For the same creature nothing changes, not even the colour when another one is given.
    if (m_HighLightBiology == creature) return;
    // Who has died meanwhile keeps the look of the dead.
    if (m_HighLightBiology && m_HighLightBiology->GetFigure().Material() == ST_OUTLINE)
        m_HighLightBiology->GetFigure().ApplyMaterial(ST_ORIGIN);
    // The ring is an entity of its own and does not go with the outline. The exchange leaves 0
    // behind, which stays when there is no new creature.
    EntityManager::DeleteEntity(std::exchange(m_ring, 0));
    m_HighLightBiology = creature;
    m_highLight = color;
    if (!creature) return;
    creature->GetFigure().ApplyMaterial(ST_OUTLINE, color);
    const bool isEnemy = Body() && Body()->Targets().IsValidTarget(creature);
    m_ring = GameEffectMgr::Show(
        isEnemy ? ShowId::Mouse_Show_Target_EffectEnemy : ShowId::Mouse_Show_Target_Effect,
        creature->GetFigure().Root(), GameEffectMgr::kOnGround);
}

void PlayerControl::AddElement_HTHL(double now, CBiology& creature) {
    const ShaderType look = creature.GetFigure().Material();
    if (look != ST_ORIGIN && look != ST_OUTLINE) return;  // it fades, or is seen through a wall
    creature.GetFigure().ApplyMaterial(ST_OUTLINE, {1, 1, 1, 1});
    // Another hit on the same creature replaces its entry, so the time starts again instead of a
    // second entry running beside it.
    m_HighLightBiology_HitTarget[creature.GetUid()] = {&creature, now};
}

void PlayerControl::CleanUp() {
    HightLightCreature(nullptr);
    m_HighLightBiology_HitTarget.clear();
    // With 0 the next tap is a first one, not the second half of a pair begun before.
    m_tappedAt = 0;
    m_mtype = MouseImage::eCommon;
}

void PlayerControl::UpdateHitTargetHighLight(double now) {
    // The condition also restores the look before it lets an entry go. A creature that is still
    // there and still outlined gets the highlight's own colour back if it is the highlighted one,
    // otherwise its plain look. Any other look was put on since by something else and is left
    // alone.
    std::erase_if(m_HighLightBiology_HitTarget, [this, now](const auto& one) {
        const auto& [creature, since] = one.second;
        if (creature && now - since < GlobleConfig::HitTargetHighLightShowTime) return false;
        if (!creature || creature->GetFigure().Material() != ST_OUTLINE) return true;
        if (creature == m_HighLightBiology)
            creature->GetFigure().ApplyMaterial(ST_OUTLINE, m_highLight);
        else
            creature->GetFigure().ApplyMaterial(ST_ORIGIN);
        return true;
    });
}

void PlayerControl::ShowMoveEffect(Vec3 place) {
    // The marker and effect of the last place go first, so that only the newest goal is shown.
    SceneObject::Destroy(m_marker);
    GameEffectMgr::DeleteEffect(m_moveTargetShow);
    // In the wilds it leans back, so that it shows all of itself to who looks from above.
    const bool isWild = GameMain::GetInstance()->GetGameState() == eGameState::eProbe;
    m_moveTargetShow = GameEffectMgr::CreateEffect(kMoveEffect, place, 0, {isWild ? 60 : 0, 0, 0});
    m_marker = SceneObject::Create("MoveTarget");
    // Lifted a little, so that the flat ring does not lie in the same plane as the ground.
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

void PlayerControl::Zoom() {
    GameMainCamera* camera = GameMainCamera::Instance();
    const InputState& input = InputState::Get();
    if (!camera || Canvas::Get().Input().Pick(Pointer())) return;
    const float pinch = input.Pinch();
    if (pinch != 1) m_pressed.reset();  // it is no tap any more
    // A pinch of 1 means no change. From a zoom of 10, a pinch of 1.25 gives 8, and a wheel step
    // of 1 without a pinch gives 9.
    if (input.Wheel() != 0 || pinch != 1) camera->SetZoom(camera->Zoom() / pinch - input.Wheel());
}
