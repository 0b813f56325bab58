/*
 * Runs creatures that walk, prepare a skill, follow, talk or dash, frame by frame. A CheckState
 * handles the timed events, lets the Walker advance where the state walks, and picks the
 * animation; a state that is done names its successor in m_aimStateID. PermitState and
 * PermitCommand also tidy up the way before another state takes over. The dash borrows the
 * Walker's speed and may hide the creature, so its Destroy has to undo both.
 */
#include "Brisol/world/MoveStates.h"

#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CSoul.h"
#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/TypeName.h"
#include "platform/scene3d/AfterImages.h"
#include "platform/scene3d/Model.h"

namespace {

constexpr float kNear = 1.5f, kTalks = 4;  // metres to the target

/// Whoever leads the creature forgets the way for everything else.
bool KeepsWay(StateID ToId) {
    return ToId == StateID::Move || ToId == StateID::Guide || ToId == StateID::Strike ||
           ToId == StateID::Dodge;
}

}  // namespace

void MoveState::StartCommand(const FrameTime&, StateID FromId) {
    m_FromCommandId = FromId;
    // Others keep their enemies, and only give up the place to which they were led.
    if (m_obj.IsMainRole() || (m_obj.Target() && m_obj.Target()->IsSoul())) m_obj.ResetTarget();
    if (GlobleConfig::m_bLogMoveInfo && m_obj.Walk().FindStyle() != AStar::eFindResult::eFR_Straight)
        DebugCustom::Log("eFindResult." + std::string(EnumName(m_obj.Walk().FindStyle())));
}

bool MoveState::Step(const FrameTime& time) {
    // After a hitch of 0.5 seconds it advances by 0.1 only, instead of leaping ahead.
    const double seconds = std::min(time.delta, 0.1);
    if (m_obj.CheckMove(m_FromCommandId, time)) return false;
    // While a status holds it, it doesn't advance but keeps its way, and the state lasts as long
    // as there is one.
    if (m_obj.GetStatusControl().Status() != enumFilterStatus::efs_Normal) return m_obj.Walk().IsMoving();
    const Vec2 from = m_obj.GetPlace();
    m_obj.Walk().Step(seconds);
    constexpr float kSendStep = 64;
    const Vec2 way = glm::abs(m_obj.GetPlace() - from);
    // The longer axis counts: 3 cells across and 2 along make 3.
    m_step += std::max(way.x, way.y) / AStar::kCell;  // a slanting step also leads to the next cell
    if (m_step >= kSendStep) {
        // The rest is carried over: 64.5 leaves 0.5 for the next report.
        m_step -= kSendStep;
        m_obj.SendMove();
    }
    return m_obj.Walk().IsMoving();
}

void MoveState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    if (!Step(time)) return StopMove();
    if (m_obj.GetStatusControl().IsLoseControl())
        m_obj.GetFigure().Play(Either("stun", m_obj.HoldsWeapon() ? "attackby" : "stand"));
    else if (m_obj.GetStatusControl().Status() != enumFilterStatus::efs_Normal)
        m_obj.GetFigure().Play("stand");
    else
        m_obj.PlayWalk();
}

// The way is dropped before OnStopMove is called, so whoever reacts there finds a walker at rest.
void MoveState::StopMove() {
    m_obj.Walk().Stop();
    m_aimStateID = StateID::Auto;
    m_obj.OnStopMove();
}

void MoveState::CorrectPos() {
    if (!SceneManager::GetInstance()->IsBlock(m_obj.GetPlace())) return;
    if (GlobleConfig::m_bLogMoveInfo) DebugCustom::LogError("纠正位置，进入阻挡块内");
    // The goal of the way serves as the place to stand on, not the nearest free cell.
    m_obj.Walk().Warp(m_obj.Walk().Goal());
}

bool MoveState::PermitState(const FrameTime&, StateID) {
    CorrectPos();
    return true;
}

bool MoveState::PermitCommand(const FrameTime&, StateID ToId) {
    // Refused before anything is corrected or stopped, so the walk goes on untouched.
    if (ToId == StateID::Weapon || (ToId == StateID::Strike && m_obj.IsMainRole())) return false;
    if (!KeepsWay(ToId)) {
        CorrectPos();
        // For others the way is left as it is here.
        if (m_obj.IsNative()) m_obj.Walk().Stop();
    }
    return true;
}

void RunState::StartCommand(const FrameTime& time, StateID FromId) {
    if (m_obj.IsMainRole() && GlobleConfig::m_bLogAttackInfo) DebugCustom::Log("Start move command");
    m_FromCommandId = FromId;
    m_skill = m_obj.CastSkill();
    m_obj.SyncHoldFlag(true);
    m_obj.Walk().GoByTiles();
    // A guide time of 1500 at a rate of 1000 makes 1.5 seconds; the double keeps the fraction.
    // Without a skill the attack is due at once.
    const double seconds = m_skill ? m_skill->m_uguideTime / double{GlobleConfig::RatePer_1000} : 0;
    AddTimeEvent(time.now + seconds, [this](const FrameTime&) { m_aimStateID = StateID::Attack; });
}

void RunState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    // Unlike in MoveState, the end of the way doesn't end the state. It stands and plays the guide
    // action until the timed event leads to the attack.
    if (m_obj.Walk().IsMoving() && Step(time)) return m_obj.PlayWalk();
    m_obj.Walk().Stop();
    m_obj.GetFigure().Play(Either(m_skill ? m_skill->m_strguideAction : "", "attackby"));
}

bool RunState::PermitState(const FrameTime&, StateID) {
    CorrectPos();
    m_obj.Walk().Stop();
    return true;
}

void FollowState::Begin() {
    m_obj.Walk().Stop();
    // With nothing left to wait, the first check looks for a way at once.
    m_fTick = 0;
}

void FollowState::CheckState(const FrameTime& time) {
    constexpr double kLooksEvery = 0.5;
    constexpr float kAbout = 0.1f;
    CheckEvent(time);
    Walker& walk = m_obj.Walk();
    const CBiology* target = m_obj.Target();
    if (!target || target->IsDied()) {
        walk.Stop();
        m_aimStateID = StateID::Auto;
        return;
    }
    const float distance = glm::distance(target->GetPlace(), m_obj.GetPlace());
    // The margin keeps tiny deviations from starting a new search: with a reach of 1.5, a distance
    // of 1.55 has arrived. Arrive is called in each check that finds it this near, not just once.
    if (distance <= Reach() + kAbout) {
        Arrive();
    } else if ((m_fTick -= time.delta) <= 0) {
        m_fTick = kLooksEvery;
        // A way is sought twice a second at most, so a moving target doesn't cost a search in each
        // frame.
        walk.MoveTo(target->GetPlace(), Reach());
    }
    const bool isFree = m_obj.GetStatusControl().Status() == enumFilterStatus::efs_Normal;
    // Held by a status, it stands but keeps its way, and walks on when it is free again.
    if (isFree) walk.Step(time.delta);
    if (isFree && walk.IsMoving())
        m_obj.PlayWalk();
    else
        m_obj.GetFigure().Play("stand");
}

bool FollowState::PermitCommand(const FrameTime&, StateID ToId) {
    if (!KeepsWay(ToId)) m_obj.Walk().Stop();
    return true;
}

float FollowState::Reach() const {
    return kNear;
}

// One dances right at the place that is marked.
float NavigateState::Reach() const {
    const CBiology* target = m_obj.Target();
    const bool dances =
        target && target->IsSoul() && static_cast<const CSoul*>(target)->WantedState() == StateID::Dance;
    return dances ? target->GetInteractRadius() : kNear;
}

void NavigateState::Arrive() {
    CBiology* target = m_obj.Target();
    // A soul decides itself what follows; everybody else is talked with.
    m_aimStateID = target && target->IsSoul() ? static_cast<CSoul*>(target)->WantedState() : StateID::Dialog;
    if (m_aimStateID != StateID::Dance) return;
    DebugCustom::LogWarning("停止行走 进入演武状态");
    // The target was fetched above, because m_obj no longer names it after this.
    m_obj.ResetTarget();
    target->OnTouched();
}

void DialogState::Begin() {
    m_obj.Walk().Stop();
    m_obj.GetFigure().Play("stand");
    const Ref<CBiology> target = m_obj.Target();
    if (!target) return;
    m_obj.Walk().LookAt(target->GetPlace());
    // Another creature that talks with somebody who is no soul only turns to him.
    if (m_obj.IsMainRole() || target->IsSoul()) target->OnTouched();
}

void DialogState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    const CBiology* target = m_obj.Target();
    // The limit of 4 metres lies well beyond the 1.5 at which NavigateState arrives, so a talk
    // doesn't end as soon as it begins. Players leave at their first check.
    if (!target || target->IsDied() || m_obj.IsPlayer() ||
        glm::distance(target->GetPlace(), m_obj.GetPlace()) > kTalks) {
        m_aimStateID = StateID::Stand;
        return;
    }
    m_obj.Walk().LookAt(target->GetPlace());
}

void DodgeState::StartCommand(const FrameTime& time, StateID) {
    Walker& walk = m_obj.Walk();
    const CBiology::DodgeInfo& dodge = m_obj.Dodging();
    // The speed from before is kept for Destroy; a dash without one of its own uses it unchanged.
    m_ownSpeed = std::exchange(walk.speed, dodge.speed > 0 ? dodge.speed : walk.speed);
    m_goal = walk.Goal();
    // Without a total time the dash ends at the next check of events.
    const double length = walk.SyncTotalTime().value_or(0);
    AddTimeEvent(time.now + length, [this](const FrameTime&) {
        // Who was hidden appears at the goal, wherever the walk has got to.
        if (m_bHideMode) m_obj.InstantMoveTo(m_goal);
        m_aimStateID = StateID::BattleIng;
    });
    // Hiding must begin before the end: in a dash of 0.6 seconds, 0.2 hides it for the last 0.4,
    // while 0.6 doesn't hide it at all.
    if (dodge.hidesAfter > 0 && dodge.hidesAfter < length)
        AddTimeEvent(time.now + dodge.hidesAfter, [this](const FrameTime&) {
            m_bHideMode = true;
            m_obj.SetActive(false);
            m_obj.OnDodged();
        });
    if (dodge.effect > 0)
        AddTimeEvent(time.now + dodge.effectAfter, [this](const FrameTime&) {
            GameEffectMgr::CreateBindEffect(m_obj.Dodging().effect, m_obj.GetFigure());
        });
    // It rolls once on the way.
    const Animator* animator = m_obj.GetFigure().GetAnimator();
    // A clip of 0.8 seconds in a dash of 0.4 is played at 2. Without a clip or a length there is
    // nothing to divide, and it walks.
    if (const float once = animator ? animator->Length("dodge") : 0; once > 0 && length > 0)
        m_obj.GetFigure().Play("dodge", Animator::Wrap::Loop, once / static_cast<float>(length));
    else
        m_obj.PlayWalk();
    if (Model* model = m_obj.GetFigure().GetModel())
        model->Owner()->GetOrAdd<AfterImages>()->Play(static_cast<float>(length));
}

void DodgeState::CheckState(const FrameTime& time) {
    // The step comes before the events here, so the last stretch is walked before the end of the
    // dash is handled.
    if (m_obj.Walk().IsMoving()) m_obj.Walk().Step(time.delta);
    CheckEvent(time);
}

void DodgeState::TerminalCommand(StateID) {
    m_obj.Walk().Stop();
}

void DodgeState::Destroy() {
    m_obj.Walk().Stop();
    m_obj.Walk().speed = m_ownSpeed;
    // OnDodged has already been called when it was hidden; calling it only in the other case keeps
    // it to once a dash, even if death cuts the dash short.
    if (m_bHideMode)
        m_obj.SetActive(true);
    else
        m_obj.OnDodged();
}
