/*
 * Runs one creature frame by frame: what it is told to do, where it walks and what is seen of it.
 * Wishes arrive as commands through PushCommand, which turns some away and hands the rest to the
 * state machine. Update then lets the current state work, moves the walker and places the figure
 * where the walker stands. What depends on the model waits for OnModelLoaded, which also gives the
 * first command.
 */
#include "Brisol/world/CBiology.h"

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/AttackState.h"
#include "Brisol/world/BiologyController.h"
#include "Brisol/world/BiologyProps.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/MapPicture.h"
#include "Brisol/world/Outfit.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SlowStep.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"
#include "platform/Text.h"
#include "platform/TypeName.h"
#include "platform/World.h"
#include "platform/scene3d/Model.h"

namespace {
/// On maps of some kinds nobody is ever hidden.
bool ShowsEverybody() {
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    // Without a scene the kind is 0, so hiding is allowed.
    const std::uint32_t kind = scene ? scene->GetSceneData().uType : 0;
    return kind == 1 || kind == 3 || kind == 4;
}
}  // namespace

CBiology::CBiology(std::int64_t uid, tEntity_Class kind, tEntity_Class childKind, eEntityType look)
    : CThing(uid, kind, childKind), m_figure("Biology", look) {
    m_figure.onLoaded = {this, &CBiology::OnModelLoaded};
    // Other kinds have no fighter, so each use of m_fighter has to allow for null.
    if (IsPlayer() || IsBaseMonster()) m_fighter = std::make_unique<Fighter>(*this);
}

CBiology::~CBiology() {
    // The state goes first, while the figure and the walker still exist for it. DelAurasEffect
    // takes its entry out of the map, so the loop asks for the first one left instead of keeping
    // an iterator.
    ClearState();
    while (!m_dicAurasEffectID.empty()) DelAurasEffect(m_dicAurasEffectID.begin()->first);
    GameHUDMgr::OnCreatureGone(GetUid());
    BiologyHUDLogic::Remove(m_hud);
}

void CBiology::SetName(std::string name) {
    m_strName = std::move(name);
    // The display is made with the first name that isn't empty. A creature without a name has
    // none, and m_hud stays null.
    if (!m_hud && !m_strName.empty()) {
        m_hud = BiologyHUDLogic::CreateBiologyHUD();
        if (m_hud)
            m_hud->SetMainPlayerStatePicBg(false, IsBaseMonster());
        else if (IsBaseMonster())
            DebugCustom::LogError("_InitNameModule Error!!!");
        if (m_hud && IsPlayer()) m_hud->RegisterAllEventNotify();
        if (m_wounds.GetMaxHp() > 0) m_wounds.SetHp(m_wounds.GetHp(), m_wounds.GetMaxHp());  // shows it
    }
    if (m_hud) m_hud->ChangeCreatureName(m_strName, CColor_Configure::Instance()->getColorex(GetTextColor()));
}

bool CBiology::IsNamed(std::string_view name) const {
    return !name.empty() && LowerCase(name) == LowerCase(m_strName);
}

void CBiology::ShowHeadTopInfo(bool bShow) {
    if (!m_hud) return;
    m_hud->IsShowName(bShow);
    m_hud->ShowState(bShow && m_wounds.IsHurt());
}

void CBiology::SetCreatureChat(const std::string& text) {
    if (m_hud) m_hud->SetCreatureChat(text);
}

void CBiology::SetCharInfo(const MsgAckCharInfo& info) {
    SetName(info.szDisplayName);
}

void CBiology::ApplyAttrs(const std::vector<SCharAttrChange>& lstProp) {
    if (IsPlayer() && !GameMain::m_GameMainPlayer)
        return DebugCustom::LogError("lstPropData || GameMain.m_GameMainPlayer == null ");
    // Scene items share the routines of monsters, and whatever is none of the three kinds asked
    // for here uses those of pets.
    const auto& routines = IsPlayer()                         ? CPlayerProp::Routines()
                           : IsBaseMonster() || IsSceneItem() ? CMonsterProp::Routines()
                                                              : CPetProp::Routines();
    // An attribute that has no routine is passed over.
    for (const SCharAttrChange& change : lstProp)
        if (const auto found = routines.find(change.ustWhichAttr); found != routines.end())
            found->second(*this, change.data);
}

void CBiology::SetHide(bool bNeedHide, bool bNative) {
    // A native creature is hidden or shown only by callers that say so with bNative, as
    // OnMsgEnterMySight does.
    if (bNeedHide == m_bNeedHide || (IsNative() && !bNative) || ShowsEverybody()) return;
    // A dead monster that was hidden stays so.
    if (!bNeedHide && IsBaseMonster() && IsDied()) return;
    const SlowStep step(IsBaseMonster() ? "MonsterHide"
                        : IsSceneItem() ? "SceneItemHide"
                        : IsPlayer()    ? ""
                                        : "NPCHide");
    m_bNeedHide = bNeedHide;
    m_figure.SetVisible(IsShown());
    // All else has gone on meanwhile.
    if (bNeedHide)
        m_tempState = State();
    else if (std::exchange(m_tempState, StateID::Null) == StateID::Dance)
        PushCommand(StateID::Dance);
}

void CBiology::SetActive(bool bActive) {
    const SlowStep step("SetActive");
    m_bActive = bActive;
    m_figure.SetVisible(IsShown());
}

void CBiology::EnterScene() {
    m_isDisAppear = false;
    m_disAppearPassTime = 0;
    // Only a creature that CheckDisAppear has put away needs to be made active again.
    if (std::exchange(m_bCache, false)) SetActive(true);
}

void CBiology::OnMsgEnterMySight() {
    EnterScene();
    SetHide(false, true);
}

void CBiology::OnMsgExitMySight(bool bDie) {
    // A fighter that dies, other than a player, stays in the scene to fall. If its last blow is
    // still to land, it isn't marked as killed yet. Players leave at once, dead or not.
    if (bDie && m_fighter && !IsPlayer())
        m_bKilled |= !m_wounds.AwaitsLastBlow();  // else it falls when it is struck
    else
        LeaveScene();
}

void CBiology::ReInitConfigure() {
    // Place and heading are read before the creature is set up anew, and given back to the walker
    // afterwards.
    const Vec2 place = GetPlace();
    const float heading = m_walker.Heading();
    LeaveScene();
    Configure();
    m_walker.Warp(place);
    m_walker.TurnTo(heading);
    EnterScene();
    PushCommand(StateID::Auto);
}

// Takes a creature away in steps. With m_isDisAppear set and no time passed, the first call adds
// the seconds and lets the frame go on; the next one makes it inactive and marks it as cached; the
// one after that deletes it. EnterScene can still bring it back before the last step. On false the
// caller must stop for this frame.
bool CBiology::CheckDisAppear(double seconds) {
    if (m_bCache) {
        Creatures::Instance()->DeleteBiology(GetUid());
        return false;
    }
    if (!m_isDisAppear || m_disAppearPassTime <= 0) {
        if (m_isDisAppear) m_disAppearPassTime += seconds;
        return true;
    }
    m_isDisAppear = false;
    m_bCache = true;
    SetActive(false);
    if (m_hud) m_hud->isShown = false;
    return false;
}

void CBiology::OnModelLoaded() {
    constexpr float kUsualRadius = 0.5f;
    const Model* model = m_figure.GetModel();
    const Box bounds = model ? model->Bounds() : Box{};
    // Half the width of the model in the world: bounds from -0.4 to 0.4 at a scale of 2 give 0.8.
    // Without a model or a width, and for souls, the usual radius is taken instead.
    const float radius = model ? (bounds.high.x - bounds.low.x) / 2 * model->Owner()->WorldScale().x : 0;
    m_fInteractiveRadius = radius > 0 && !IsSoul() ? radius : kUsualRadius;
    m_fInteractiveHeight = model ? bounds.high.y * model->Owner()->WorldScale().x : 0;
    if (m_figure.GetEntity()) m_figure.GetEntity()->SetUserString(kLogicModelID, std::to_string(GetUid()));
    if (m_figure.GetAnimator()) {
        GameObjectHelper& clips = *m_figure.GetObjectHelper();
        clips.SetCallBackOnHitPoint({this, &CBiology::ProcessHitPointFeedback});
        clips.SetCallBackOnGeneralAnimPoint({this, &CBiology::ProcessOnGeneralAnimFeedback});
        clips.SetCallBackOnSearchAnimPoint({this, &CBiology::ProcessSearchAnimFeedback});
        clips.SetCallBackOnShakeCameraAnimPoint({this, &CBiology::ProcessOnShakeCameraFeedback});
        clips.SetCallBackOnFreezePoint({this, &CBiology::ProcessFreezeAnimFeedback});
        if (IsInState(StateID::Die)) m_figure.GetEntity()->SetNormalizedTime("die", 1);  // it lies already
        PrepareFsmData(*this);
    }
    // A creature can get a model more than once, but it is born only with the first.
    if (!std::exchange(m_bFristEnterScene, false)) return;
    if (IsBaseMonster()) DebugCustom::Log("Monster Inited Time=" + std::to_string(World::Get().Time().now));
    PushCommand(StateID::Born);
}

// A way waits meanwhile.
bool CBiology::IsHeldFrom(StateID id) const {
    // Death and blows are never held up. The freeze after a blow holds everything else, and lost
    // control holds all but a walk.
    if (id == StateID::Die || id == StateID::Strike) return false;
    return (IsInState(StateID::Strike) && IsInFreezeTime()) ||
           (m_StatusContorl.IsLoseControl() && id != StateID::Move);
}

// In one frame each command counts once more at most, ten of them in all, and none after a walk or a blow
// that has followed another one.
bool CBiology::CheckCommand(StateID id) {
    constexpr std::int32_t g_iMaxPushComandsInSameFrame = 10;
    const auto bit = [](StateID state) { return 1u << static_cast<int>(state); };
    // The first command of a frame passes without being noted in either mask, so the same one can
    // pass once more. Of Move, Move, Attack in one frame both walks come through; the second is
    // noted, and the attack is refused.
    if (const std::uint64_t frame = World::Get().Time().frame; std::exchange(m_frameCount, frame) != frame) {
        m_commands = m_comandsInOnFrame = 0;
        m_iPushCommandsCountInSameFrame = 1;
        return true;
    }
    if ((m_commands & (bit(StateID::Move) | bit(StateID::Strike))) != 0) return false;
    m_commands |= bit(id);
    if (++m_iPushCommandsCountInSameFrame > g_iMaxPushComandsInSameFrame ||
        (m_comandsInOnFrame & bit(id)) != 0) {
        m_iPushCommandsCountInSameFrame = 0;
        return false;
    }
    m_comandsInOnFrame |= bit(id);
    return true;
}

// A command that is held doesn't use up any of the frame's allowance, because CheckCommand is
// asked only after that.
bool CBiology::PushCommand(StateID id) {
    // Its death and whatever holds it up come through in any case.
    return !IsHeldFrom(id) && (id == StateID::Die || CheckCommand(id)) && TakeCommand(id);
}

bool CBiology::PushCommand(StateID id, CBiology& target) {
    if (!PushCommand(id)) return false;
    // Set only once the command is taken, so a refused one leaves the former target in place.
    m_Target = &target;
    return true;
}

bool CBiology::TakeCommand(StateID id) {
    if (GlobleConfig::m_bLogAllState && IsBaseMonster())
        DebugCustom::Log(std::string(EnumName(GetClassId())) + "创建Monster命令" + std::string(EnumName(id)) +
                         "｛" + std::to_string(GetUid()) + "｝");
    return ObjectState::Push(*this, m_curState, id);
}

StateID CBiology::WaitingCommand() const {
    const ObjectState* command = m_curState ? m_curState->Command() : nullptr;
    return command ? command->m_StateID : StateID::Null;
}

// Doesn't lead to the given state: it interrupts that state if the creature is in it, and
// otherwise gives false.
bool CBiology::ChangeState(StateID id) {
    if (!IsInState(id)) return false;
    m_curState->InterruptState(World::Get().Time());
    return true;
}

void CBiology::MakeSureStateProcessInOneFrame() {
    // A state that has just begun gets its first turn now instead of at the next Update. An older
    // one is left alone, so it doesn't run twice in a frame.
    if (m_curState && m_curState->IsNew()) ObjectState::ProcessState(*this, m_curState, World::Get().Time());
}

enumPlayerMoving CBiology::CurMovingType() const {
    return m_walker.IsMoving() ? GetMovingType(m_walker.Heading(), m_walker.MovingHeading())
                               : enumPlayerMoving::eNotMoving;
}

// Some blows let it go on meanwhile.
void CBiology::UpdateMoveToPos(Vec2 place) const {
    auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_figure.Root(), false);
    if (orders && IsInState(StateID::Attack)) orders->UpdateMoveToPos(place);
}

void CBiology::AssaultMoveTo(CBiology& target) {
    // The distance is measured between the edges of both: 5 apart with radii of 0.5 and 1 leaves
    // 3.5 to cover. Creatures that touch or overlap return early, which also keeps normalize from
    // a way of length zero.
    const Vec2 way = target.GetPlace() - GetPlace();
    const float speed = GetAssaultMoveSpeed(),
                distance = glm::length(way) - m_fInteractiveRadius - target.GetInteractRadius();
    if (speed <= 0 || distance <= 0) return;
    GetBiologyObjectHelper(*this).UpdateTranslateData(glm::normalize(way), speed, distance);
    m_assaultTarget = &target;
}

void CBiology::ActionStatusMove() {
    if (IsDied()) return;
    // The jump is taken out as it is used, so it happens once, and it replaces the turn towards a
    // target in that frame.
    if (m_vInstantTargetPos) return m_walker.Warp(*std::exchange(m_vInstantTargetPos, {}));
    if (m_assaultTarget && IsInState(StateID::Attack))
        m_walker.LookAt(m_assaultTarget->GetPlace());  // which may have gone aside
    else
        m_assaultTarget = nullptr;
}

bool CBiology::MoveToPos(Vec2 place, float stopBefore, StopFindPathFunction onStop) {
    if (IsInState(StateID::Dodge) && IsNative()) return false;  // it has another way at the moment
    // Replaces the callback of the walk before, which is dropped without being called.
    m_stopfindpathfun = std::move(onStop);
    if (m_stopfindpathfun && GlobleConfig::m_bLogAllState)
        DebugCustom::Log("士兵Step1" + std::to_string(World::Get().Time().realNow));
    m_bNeedMove = false;  // this is the later wish
    UpdateMoveToPos(place);
    if (!m_walker.MoveTo(place, stopBefore)) return false;
    if (IsInState(StateID::Guide)) m_walker.GoByTiles();
    m_controlMode = eControlMode::eCM_mouse;
    // A creature that already walks, with nothing else waiting, only gets a new goal. A command
    // for each call would soon use up what CheckCommand allows in a frame.
    if (!IsWalking() || m_curState->Command() || m_curState->m_aimStateID != State())
        PushCommand(StateID::Move);
    return true;
}

void CBiology::Steer(Vec2 direction) {
    if (IsInState(StateID::Dodge)) return;
    m_walker.Steer(direction);
    m_bNeedMove = false;
    UpdateMoveToPos(GetPlace() + direction);
    m_controlMode = eControlMode::eCM_keyboard;
    const bool isFree = !m_curState || !m_curState->Command();
    // A command that is already waiting goes first; steering doesn't push a walk over it.
    if (m_walker.IsMoving() && isFree && !IsWalking()) PushCommand(StateID::Move);
}

void CBiology::SetMoveTo(Vec2 place, bool bMove) {
    using enum eAttackStage;
    // The creature turns first and walks later. The place is kept here, and FaceToTargetDir starts
    // the walk when the turn is nearly done. During an attack the stage has to move on from
    // WaitAttackEnd before that can happen.
    m_fMovePoint = place;
    m_walker.LookAt(place);
    if (!bMove) return;
    m_bNeedMove = true;
    m_eAttackStage = IsInState(StateID::Attack) ? eAttackStage_WaitAttackEnd : eAttackStage_WaitRotateEnd;
    if (IsInState(StateID::Move)) PushCommand(StateID::Manual);
}

void CBiology::FaceToTargetDir() {
    constexpr float fElipsonRotAngle = 5;
    if (m_eAttackStage != eAttackStage::eAttackStage_WaitRotateEnd ||
        m_walker.AngleToTurn() >= fElipsonRotAngle)
        return;
    m_eAttackStage = eAttackStage::eAttackStage_WaitInput;
    // A MoveToPos or Steer in between has cleared the flag, and then the old place is forgotten.
    if (std::exchange(m_bNeedMove, false)) MoveToPos(m_fMovePoint);
}

void CBiology::EnterNextAttackStage(eAttackStage stage) {
    // Stages advance one at a time. A call that would skip one, repeat the present one or go back
    // does nothing.
    if (static_cast<int>(stage) == static_cast<int>(m_eAttackStage) + 1) m_eAttackStage = stage;
}

bool CBiology::RestoreAttack(const CClientSkillPair& skill) {
    // A skill with a guide time passes here twice: first it leads to Guide, and once that state is
    // guiding this same skill, to Attack. A skill without one attacks at once.
    const bool isReady = skill.m_uguideTime == 0 || (IsInState(StateID::Guide) && CastSkill() == &skill);
    if (!PushCommand(isReady ? StateID::Attack : StateID::Guide)) return false;
    // The attack after a guide goes on with the cast that the guide began, instead of recording a
    // second one.
    if (CastSkill() != &skill) PushNewSkill(skill);
    StopCastRangeEffect();
    if (skill.m_uCastRangeEffectID > 0)
        m_nCastRangeEffectID = GameEffectMgr::CreateBindEffect(skill.m_uCastRangeEffectID, m_figure);
    return true;
}

// Records where the caster stands, where it looks and whom it aims at as they are now. Later
// movement doesn't change the cast.
void CBiology::PushNewSkill(const CClientSkillPair& skill, std::uint32_t uSkillLevel) {
    SkillCastInfo cast(skill);
    cast.uSkillLevel = uSkillLevel;
    cast.vCastPos = GetPos();
    cast.qvCastQuater = FromEuler({0, m_walker.Heading(), 0});
    if (const CBiology* target = m_fighter ? m_fighter->Targets().Target() : nullptr)
        cast.uTargetID = static_cast<std::uint64_t>(target->GetUid());
    PushSkill(std::move(cast));
}

void CBiology::StopCastRangeEffect() {
    // The handle is set to zero as it is given away, so that a second stop doesn't delete the same
    // effect again.
    GameEffectMgr::DeleteEffect(std::exchange(m_nCastRangeEffectID, 0));
}

bool CBiology::ContinueAttack() {
    // The cast holds only because the state has been checked just before.
    return IsInState(StateID::Attack) && static_cast<AttackState&>(*m_curState).GoOn();
}

std::int32_t CBiology::ComboIndex() const {
    return IsInState(StateID::Attack) ? static_cast<const AttackState&>(*m_curState).ComboIndex() : 0;
}

bool CBiology::DoDodge(Vec2 place, const CClientSkillPair& skill, float speed) {
    // Asked before the roll begins, since PushCommand would refuse only after the walker had got
    // its way.
    if (IsHeldFrom(StateID::Dodge) || !m_walker.RollTo(place)) return false;
    m_controlMode = eControlMode::eCM_keyboardCtrl;
    m_dodge = {.speed = speed,
               .effect = static_cast<std::uint32_t>(std::max(skill.m_fcastEffect, 0.0f)),
               .effectAfter = skill.m_fcastEffectBeginTime};
    // Counted from the start of the dodge: an action that begins at 0.1 with its first hit at 0.3
    // hides the figure after 0.4. Without a hit time hidesAfter keeps its default.
    if (!skill.lstHitTime.empty() && skill.lstHitTime.front() > 0)
        m_dodge.hidesAfter = skill.m_fcastActionBeginTime + skill.lstHitTime.front();
    return PushCommand(StateID::Dodge);
}

void CBiology::DoStrike(std::string strBeAttackedAction, Vec2 way, float height) {
    // Kept even for a creature that is dead already, because StartFreezeTime takes the way and the
    // height from here to throw the body.
    m_strBeAttackedAction = std::move(strBeAttackedAction);
    m_vHitWay = way;
    m_fHitHeight = height;
    if (!IsDied() && OnStruck()) PushCommand(StateID::Strike);  // else it falls
}

void CBiology::StartFreezeTime() {
    if (!IsBaseMonster()) return;
    // Taken out as it is read, so one blow pushes the creature once.
    const Vec2 way = std::exchange(m_vHitWay, Vec2(0));
    if (IsDied()) return EnableRagdoll(way, std::exchange(m_fHitHeight, 0.0f));
    SyncHitPointOffPos(way);
}

// The server leads monsters, and hears where a blow has left them.
void CBiology::SyncHitPointOffPos(Vec2 way) {
    constexpr double kTakes = 0.2;
    // A blow that doesn't push gives no freeze time either.
    const double seconds = way == Vec2(0) ? 0 : kTakes;
    m_walker.Push(way, seconds);
    if (m_FreezeTimeRecord.StartFreezeTime(seconds)) SendPosToServer();
}

void CBiology::EnableRagdoll(Vec2 way, float height) {
    constexpr double kGravity = 9.8, kSlides = 0.3;  // seconds
    // Time up and down again under gravity: a height of 1 gives about 0.9 seconds. A height of 0.1
    // gives 0.29, so the 0.3 of a slide along the ground counts instead. A negative height is
    // taken as zero, which keeps the root valid.
    const double flies = 2 * std::sqrt(2 * std::max(height, 0.0f) / kGravity);
    if (way != Vec2(0) || height > 0) m_walker.Push(way, std::max(flies, kSlides), height);
}

void CBiology::SendPosToServer() const {
    // Creatures without a positive id and dead ones are not reported.
    if (GetUid() <= 0 || IsDied()) return;
    const auto thousandths = [](double value) {
        return static_cast<std::int32_t>(std::lround(value * GlobleConfig::Rate_INTchangetoFLOAT));
    };
    const Vec3 here = GetPos();
    Msg_C_S_Req_ChangeMonsterPos report;
    report.AddElement({.nBiologyID = static_cast<std::uint32_t>(GetUid()),
                       .fX = thousandths(here.x),
                       .fY = thousandths(here.y),
                       .fZ = thousandths(here.z),
                       .fFreezeTime = thousandths(m_FreezeTimeRecord.FreezeTime())});
    Send(report);
}

void CBiology::PlayerFlyToPos(Vec2 place, float heading) {
    m_walker.Warp(place);
    m_walker.TurnTo(heading);
    PushCommand(StateID::Stand);
}

bool CBiology::CanBeSelected() const {
    constexpr std::int64_t kNobodys = 10'000'000;  // from this id on
    return IsShown() && !IsDied() && GetUid() < kNobodys;
}

bool CBiology::AddAurasEffect(std::uint16_t nAurasID, std::int32_t nEffectID) {
    // A second effect for the same aura is refused. It would overwrite the handle of the first,
    // which could then no longer be deleted.
    if (nEffectID <= 0 || m_dicAurasEffectID.contains(nAurasID)) return false;
    const auto effect = GameEffectMgr::CreateBindEffect(static_cast<std::uint32_t>(nEffectID), m_figure);
    if (effect != 0) m_dicAurasEffectID[nAurasID] = effect;
    return effect != 0;
}
bool CBiology::DelAurasEffect(std::uint16_t nAurasID) {
    // Takes the entry out of the map together with its handle. For an aura that shows nothing the
    // node is empty, and the answer is false.
    const auto shown = m_dicAurasEffectID.extract(nAurasID);
    if (shown) GameEffectMgr::DeleteEffect(shown.mapped());
    return !shown.empty();
}

bool CBiology::InUnContorl() const {
    return m_fighter && m_fighter->Status().InUnContorl();
}

bool CBiology::DoPick(double seconds) {
    m_fPickTime = seconds;
    return PushCommand(StateID::Pick);
}

bool CBiology::CanWalk() const {
    return !m_StatusContorl.IsLoseControl() && (!m_curState || m_curState->CanWalk());
}

bool CBiology::IsStunned() const {
    return m_fighter && m_fighter->Status().GetCurStatusAnim() != enumStatusAnim::eNone;
}

void CBiology::ClearState() {
    // The helper holds a bare pointer to the state, set in each Update, so it has to let go before
    // the state is destroyed.
    if (auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_figure.Root(), false))
        orders->SetBiologyStateHelper(nullptr);
    // Moved out first, so whatever Destroy calls finds the creature without a state.
    if (const std::unique_ptr<ObjectState> old = std::move(m_curState)) old->Destroy();
}

void CBiology::SyncHoldFlag(bool holdWeapon) {
    m_bHoldWeapon = holdWeapon;
    if (holdWeapon) m_fWarnTime = Random::Shared().Float(3, 5);
}

void CBiology::SetScaleAnimationCurve(const CClientSkillPair* skill, double now) {
    // A size above zero marks a curve that is still applied. The figure gets its own size back
    // before the next curve reads it, or the curves would pile up on each other.
    if (m_ownScale > 0) m_figure.SetScale(std::exchange(m_ownScale, 0.0f));
    m_scaleAnimationCurve =
        skill && skill->m_bApplyCurve && !skill->m_BodyScaleEffect.empty() ? skill : nullptr;
    m_fCurveScaleStartTime = now;
    if (m_scaleAnimationCurve) m_ownScale = m_figure.Root().Scale().x;
}

void CBiology::CheckUpdateScaleAnimationCurve(double now) {
    constexpr float kUnit = 50;  // of the table, for once more its size
    if (!m_scaleAnimationCurve) return;
    const auto since = static_cast<float>(now - m_fCurveScaleStartTime);
    // Reckoned from the creature's own size and not from that of the last frame: a value of 25
    // makes it half as large again, and 50 doubles it.
    m_figure.SetScale(m_ownScale * (1 + ValueAt(m_scaleAnimationCurve->m_BodyScaleEffect, since) / kUnit));
}

void CBiology::OnStopMove() {
    // Taken out before it is called, so that a walk which it starts can leave a callback of its
    // own.
    std::exchange(m_stopfindpathfun, {})(GetPlace(), WantToUseSkillID());
}

void CBiology::CheckStand(const FrameTime&) {
    if (m_walker.IsMoving()) PushCommand(StateID::Move);  // its way has waited
}

void CBiology::ProcessHitPointFeedback(std::string_view event, bool) {
    if (m_curState) m_curState->OnEvent(event);
}

void CBiology::ProcessOnGeneralAnimFeedback(std::string_view event) {
    if (auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_figure.Root(), false))
        orders->SetActionRecord(World::Get().Time().realNow, event);
}

void CBiology::Update(const FrameTime& time) {
    SetUpdateTime(time);
    // False means that the creature has been put away or deleted, so nothing below may run.
    if (!CheckDisAppear(time.delta)) return;
    FaceToTargetDir();
    if (m_FreezeTimeRecord.NeedSyncPosToPos(time.delta)) SendPosToServer();
    m_wounds.Update(time);
    if (m_fighter) {
        // Stops the walker before the state and the movement of this frame are worked out.
        if (!m_fighter->CanMove()) m_walker.Stop();
        m_fighter->Update(time.delta);
    }
    // Tried again in each frame until the creature is in the state Die, so a death that couldn't
    // begin at once isn't lost.
    if (IsDied() && !IsInState(StateID::Die)) {
        if (GlobleConfig::m_bLogKeyAction)
            DebugCustom::Log("Die FrameCount " + std::to_string(time.frame) + "ID " +
                             std::to_string(GetUid()));
        PushCommand(StateID::Die);
    }
    // Being stunned is played as a blow. While that state lasts, no further command is pushed.
    if (IsStunned() && !IsDied() && !IsInState(StateID::Strike)) PushCommand(StateID::Strike);
    // Comes after the commands above, so that a death or a stun can take effect in this frame.
    ObjectState::ProcessState(*this, m_curState, time);
    if (auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_figure.Root(), false)) {
        // Given anew after ProcessState, which may have put another state in place of the one that
        // the helper knew.
        orders->SetBiologyStateHelper(m_curState.get());
        orders->UpdateTime(GetUpdateTime());
    }
    m_StatusContorl.Process(time.realDelta);
    // Before the walker moves, so that a jump or a turn towards the target counts in this frame
    // already.
    ActionStatusMove();
    m_walker.Update(time.delta);
    CheckUpdateScaleAnimationCurve(time.now);
    // A broken object keeps the heading of its figure; the walker's would turn it.
    const float heading = IsBrokenObject() ? m_figure.Root().Euler().y : m_walker.Heading();
    m_figure.Place(m_walker.Position(), heading);
    if (IsPlayer()) m_figure.Wear().HoldWeapons(m_bHoldWeapon);
    if (!m_hud) return;
    // Set after the figure has been placed, so the name doesn't trail one frame behind.
    m_hud->head = GetPos() + Vec3(0, GetHeadNameHeight(), 0);
    m_hud->isShown = IsShown() && !IsDied() && !IsMainRole() && !IsBrokenObject() &&
                     MapPicture::Present().IsSeen(GetPlace());
}

float CBiology::GetHeadNameHeight() const {
    constexpr float kAbove = 0.2f;
    // Before a model is there its height is zero, and the figure's own height serves instead.
    return (m_fInteractiveHeight > 0 ? m_fInteractiveHeight : m_figure.Height()) + kAbove;
}

double CBiology::StandSeconds() const {
    // Drawn anew at each call, so a caller that counts against it has to keep the value.
    return Random::Shared().Float(5, 10);
}
