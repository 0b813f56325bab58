/*
 * Drives a creature through its calm moments: each CheckState first handles events, then may name
 * the next state in m_aimStateID. Stand leads to Idle after some seconds, Idle to Auto once its
 * clip has played, and Auto to Move, or back to Stand when the AI finds nothing to do. Riding,
 * Pick, Dance and Manual are side steps that lead back into this round or into a fight.
 */
#include "Brisol/world/PeacefulStates.h"

#include "Brisol/world/CBiology.h"
#include "Brisol/world/Fighter.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"

void IdleState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    // The flag is false only at the first check, which starts the clip; the later ones wait for
    // its end.
    if (!std::exchange(m_bSync, true))
        PlayOnce("standby");
    else if (HasPlayed("standby"))
        m_aimStateID = StateID::Auto;
}

void StandState::Begin(const FrameTime& time) {
    m_obj.SyncHoldFlag(false);
    m_obj.GetFigure().Play("stand");
    AddTimeEvent(time.now + m_obj.StandSeconds(), [this](const FrameTime&) { m_aimStateID = StateID::Idle; });
}

void StandState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    m_obj.CheckStand(time);
    const std::string_view clip = m_obj.GetFighter() ? m_obj.GetFighter()->StatusClip() : "";
    // The exchange yields the old value, the second operand the new one. So the clip is played
    // while a status holds the creature, and "stand" once more at the first check after that.
    if (std::exchange(m_isHeld, !clip.empty()) || m_isHeld)
        m_obj.GetFigure().Play(m_isHeld ? Either(clip, "stand") : "stand");
}

void AutoState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    if (m_obj.GetFighter() && m_obj.GetFighter()->WaitsInArena()) return;
    if (m_obj.Walk().IsMoving())
        m_aimStateID = StateID::Move;  // something has held it up on its way
    else if (!m_obj.AutoExecuteAI(m_fromId))
        m_aimStateID = StateID::Stand;
}

void RidingState::StartCommand(const FrameTime&, StateID FromId) {
    m_fromCommandId = FromId;
    m_obj.SyncHoldFlag(false);
    m_obj.OnRiding();
}

void RidingState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    switch (m_fromCommandId) {
        case StateID::Null:
        case StateID::Idle:
        case StateID::Stand:
        case StateID::Move:
        case StateID::Auto:
        case StateID::Riding:
        case StateID::Pick:
            m_aimStateID = StateID::Auto;
            return;
        default:
            m_aimStateID = m_fromCommandId;
    }
}

void PickState::Begin() {
    m_obj.Walk().Stop();
    m_obj.GetFigure().Play("gather");
}

void PickState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    if ((m_obj.m_fPickTime -= time.delta) <= 0)
        m_aimStateID = m_obj.HoldsWeapon() ? StateID::BattleIng : StateID::Stand;
}

void DanceState::Begin(StateID FromId) {
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    const bool isFestive = !scene || scene->GetSceneData().uType == 0;
    // Who comes from BattleIng is asked neither for the scene nor for MayDance. Anyone else who
    // fails goes to Auto before the walk is stopped.
    if (FromId != StateID::BattleIng && (!isFestive || !m_obj.MayDance())) {
        m_aimStateID = StateID::Auto;
        return;
    }
    m_obj.Walk().Stop();
    m_obj.SyncHoldFlag(false);
    m_obj.GetFigure().Play(Either("dance", "standby"));
}

void ManualState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    m_obj.GetFigure().Play("stand");
    if (m_obj.GetAttackStage() != eAttackStage::eAttackStage_WaitRotateEnd) m_aimStateID = StateID::Auto;
}
