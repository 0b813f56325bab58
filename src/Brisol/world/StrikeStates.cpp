/*
 * Covers what a being does when it is struck: it staggers, shakes, falls or is held still. Each
 * state starts its clip or freeze time on entry; the stagger and the fall then name the state to
 * follow in m_aimStateID, while BlowState just refuses to be left too early.
 */
#include "Brisol/world/StrikeStates.h"

#include "Brisol/world/CBiology.h"
#include "PellorEngine/GlobleConfig.h"

void StrikeState::StartCommand(const FrameTime&, StateID FromId) {
    SetAnimOnceTrigger();
    // A dead being is sent straight back to Die without a clip.
    if (FromId == StateID::Die) {
        m_aimStateID = StateID::Die;
        return;
    }
    // Coming from another blow, the state that the first one interrupted is kept; PermitCommand
    // has handed it over. Dialog, Strike, Strike thus still returns to Dialog.
    if (FromId != StateID::Strike) m_fromCommandId = FromId;
    m_obj.SyncHoldFlag(true);
    m_obj.StopCastRangeEffect();
    // Players all stagger alike.
    const bool isToldHow = GlobleConfig::m_bProcessMsg && !m_obj.IsPlayer();
    if (isToldHow) m_obj.StartFreezeTime();
    m_clip = isToldHow ? Either(m_obj.BeAttackedAction(), "attacked") : "attacked";
    PlayOnce(m_clip);
}

void StrikeState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    if (m_aimStateID != StateID::Strike || m_obj.IsInFreezeTime()) return;
    if (m_obj.IsStunned()) {
        // The exchange starts the stun clip once, not on every check.
        if (!std::exchange(m_isStunned, true)) m_obj.GetFigure().Play(Either("stun", "attackby"));
        return;
    }
    // After a stun the clip of the blow isn't waited for, as the stun has taken its place.
    if (!m_isStunned && !HasPlayed(m_clip)) return;
    const bool goesOn = m_fromCommandId == StateID::Dialog || m_fromCommandId == StateID::Pick;
    m_aimStateID = goesOn ? m_fromCommandId : StateID::BattleIng;
}

bool StrikeState::PermitCommand(const FrameTime&, StateID ToId) {
    // While stunned even a further blow is refused.
    if (m_obj.IsStunned()) return ToId == StateID::Die;
    // One blow after the other interrupts the same work.
    if (ToId == StateID::Strike) static_cast<StrikeState*>(Command())->m_fromCommandId = m_fromCommandId;
    return true;
}

// It is ready for the next blow at least.
void StrikeState::TerminalCommand(StateID) {
    if (m_obj.IsPlayer() && !m_obj.IsDied()) m_obj.SyncHoldFlag(true);
}

void ShakeState::StartCommand(const FrameTime&, StateID) {
    constexpr std::string_view kClip = "anim_PickFailed";
    if (DynamicEntity* entity = m_obj.GetFigure().GetEntity()) entity->AttachAnimation(kClip);
    PlayOnce(kClip);
}

void DownState::Fall(const FrameTime& time) {
    SetAnimOnceTrigger();
    m_obj.Walk().Stop();
    m_obj.ResetTarget();
    m_obj.SyncHoldFlag(true);
    const std::string_view clip = Either("down", "die");
    const double lies = PlayOnce(clip);
    // Played again to hold its last pose, so the being stays on the ground until it gets up.
    m_obj.GetFigure().Play(clip, Animator::Wrap::Hold);
    // The second event is added only when the first fires. With 1.2 seconds for falling and 0.8
    // for getting up, BattleIng follows after about 2.
    AddTimeEvent(time.now + lies, [this](const FrameTime& now) {
        AddTimeEvent(now.now + PlayOnce("up"), [this](const FrameTime&) {
            m_Restore = true;
            m_aimStateID = StateID::BattleIng;
        });
    });
}

void BlowState::StartCommand(const FrameTime&, StateID) {
    m_obj.StartFreezeTime();
}

// Refuses whatever state is asked for until the freeze time is over.
bool BlowState::PermitState(const FrameTime&, StateID) {
    return !m_obj.IsInFreezeTime();
}
