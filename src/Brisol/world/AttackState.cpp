/*
 * Carries one blow of a figure from its first clip to the state that follows. RegistEvent sets
 * timed events that start the clip and leave the state, while events from the clip reach OnEvent,
 * which handles the hit on the targets and the attacker's own effect and speed. In a normal attack
 * GoOn can book a further step, which CheckState starts when the present one may end. ExitState
 * picks what follows: EndAttackState if the skill has a closing clip, otherwise battle or the walk
 * to a talk.
 */
#include "Brisol/world/AttackState.h"

#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/world/BiologyController.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/WorldFights.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/World.h"

namespace {

bool IsSet(const std::string& clip) {
    return !clip.empty() && clip != "NULL";
}

// A step above 0 is looked up unchecked, so it needs a skill and must lie within its hit point
// list. Step 0 tries the cast clip, then the first hit point's clip, then attack01, which also
// serves without a skill.
const char* ClipOf(const CClientSkillPair* skill, std::int32_t step = 0) {
    if (step > 0) return skill->m_listHitPointReAction[static_cast<std::size_t>(step)].m_strClipName.c_str();
    if (skill && IsSet(skill->m_strcastAction)) return skill->m_strcastAction.c_str();
    if (skill && !skill->m_listHitPointReAction.empty())
        return skill->m_listHitPointReAction.front().m_strClipName.c_str();
    return "attack01";
}

void LogEnd(const CBiology& attacker, const CClientSkillPair* skill, std::string_view text, double now) {
    if (GlobleConfig::m_bLogAction && attacker.IsMainRole() && skill)
        DebugCustom::Log("SkillID=" + std::to_string(skill->m_uid) + std::string(text) + std::to_string(now));
}

/// Who was on the way to talk with somebody goes on with that.
StateID AfterBlow(const CBiology& attacker) {
    return attacker.Target() && attacker.Target()->IsSoul() ? StateID::Navigate : StateID::BattleIng;
}

}  // namespace

void AttackState::RegistEvent(const FrameTime& time) {
    m_newskillinfo = m_obj.CastSkill();
    m_obj.SyncHoldFlag(true);
    const CClientSkillPair* skill = m_newskillinfo;
    if (const std::size_t steps = skill ? skill->m_listHitPointReAction.size() : 0;
        steps > 1 && IsNormalAttack() && !m_obj.IsMainRole()) {  // who goes on by hand
        // Index 1 gives step 0, and with 3 steps index 4 comes round to 0 again. Both indices
        // start equal, because GoOn takes a caster index that is ahead as a sign that the blow has
        // struck.
        m_iComboIndex = m_iCasterComboIndex =
            static_cast<std::int32_t>((m_obj.GetNormalAttackIndex() - 1) % steps);
        m_obj.LoopPlayerActionIndex(static_cast<std::uint32_t>(steps));
    }
    const Animator* animator = m_obj.GetFigure().GetAnimator();
    // The table's time for one run of the clip times its repeats: 0.8 seconds and 3 loops last
    // 2.4. Without a skill the length of the default clip counts, and without an animator either
    // it is 0.
    const double begins = skill ? skill->m_fcastActionBeginTime : 0,
                 lasts = skill      ? double{skill->m_fcastActionDuration} * skill->m_uAttackActionLoopCount
                         : animator ? double{animator->Length(ClipOf(nullptr))}
                                    : 0;
    if (auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_obj.GetFigure().Root(), false))
        orders->SetMoveSpeed(0);  // until a step of the skill moves it
    if (CBiology* target = m_obj.GetFighter() ? m_obj.GetFighter()->Targets().Target() : nullptr)
        m_obj.AssaultMoveTo(*target);
    else if (skill && skill->eCastCostType == CastCostType::eCT_MP && !m_obj.IsMainRole())
        DebugCustom::LogError("Check Target Is Null,Reset Failed!");
    AddTimeEvent(time.now + begins, [this](const FrameTime&) { PlayAction(); });
    // Kept in m_exit so that NextStep can put the end off when another step begins.
    m_exit = AddTimeEvent(time.now + begins + lasts, [this](const FrameTime& now) { ExitState(now); });
    m_obj.SetScaleAnimationCurve(skill, time.now);
}

void AttackState::PlayAction() {
    const bool repeats = m_newskillinfo && m_newskillinfo->m_uAttackActionLoopCount > 1;
    m_obj.GetFigure().Play(ClipOf(m_newskillinfo, m_iComboIndex),
                           repeats ? Animator::Wrap::Loop : Animator::Wrap::Once);
    if (m_newskillinfo) PlayEffect(static_cast<std::int32_t>(m_newskillinfo->m_fcastEffect), m_uPlayEffect);
}

void AttackState::ExitState(const FrameTime& time) {
    // The timed event, CheckInterrupt and InterruptState can each get here; only the first call
    // may choose the next state and move the attack stage.
    if (std::exchange(m_bExitedAttackState, true)) return;
    LogEnd(m_obj, m_newskillinfo, "退出攻击状态,Time=", time.now);
    const bool goesOn = m_newskillinfo && IsSet(m_newskillinfo->m_strEndAttackAction);
    m_aimStateID = goesOn ? StateID::EndAttack : AfterBlow(m_obj);
    // EndAttackState asks the figure for its cast skill again, so this skill is pushed back when a
    // different one, or none, has taken its place and no command is set.
    if (goesOn && !Command() && m_obj.CastSkill() != m_newskillinfo)  // another one has been refused
        m_obj.PushSkill(SkillCastInfo(*m_newskillinfo));
    // A blow still waiting for its end passes through WaitRotateEnd first; WaitInput follows in
    // either case.
    if (m_obj.GetAttackStage() == eAttackStage::eAttackStage_WaitAttackEnd)
        m_obj.EnterNextAttackStage(eAttackStage::eAttackStage_WaitRotateEnd);
    m_obj.EnterNextAttackStage(eAttackStage::eAttackStage_WaitInput);  // after the skill of a gesture
}

void AttackState::InterruptState(const FrameTime& time) {
    LogEnd(m_obj, m_newskillinfo,
           "m_iComboIndex=" + std::to_string(m_iComboIndex) + "中断攻击状态,Time=", time.now);
    ExitState(time);
    // Set after ExitState, which may have picked EndAttack: a blow that is broken off skips the
    // closing clip.
    m_aimStateID = AfterBlow(m_obj);
    m_bStartCheckInterrupt = false;
}

// The clip may be shorter than the table says.
bool AttackState::CheckInterrupt(const FrameTime& time) {
    const Animator* animator = m_obj.GetFigure().GetAnimator();
    const std::string_view clip = animator ? animator->Playing() : "";
    // One of these two clips means that the attack's own clip is over. This counts only after the
    // clip's first event, because stand may still be playing while the blow waits for its begin
    // time. Without an animator the name is empty, and the state runs to its timed end.
    if (!m_bStartCheckInterrupt || m_bExitedAttackState || (clip != "stand" && clip != "attackby"))
        return false;
    ExitState(time);
    return true;
}

bool AttackState::IsNormalAttack() const {
    return m_newskillinfo && CPlayerConfigTable::Instance()->IsNormalAttackSkill(m_newskillinfo->m_uid);
}

bool AttackState::MayWalkAway() const {
    constexpr float kStep = 0.5f;  // metres that end no blow
    return m_obj.IsPlayer() && IsNormalAttack() && m_obj.Walk().RemainingDistance() > kStep;
}

// Where it is sent meanwhile it goes afterwards.
bool AttackState::PermitCommand(const FrameTime&, StateID ToId) {
    switch (ToId) {
        case StateID::Die:
        case StateID::Reving:
            return true;
        case StateID::Strike:
            return !m_obj.IsPlayer();
        case StateID::Move:
            // A player's normal attack gives way to a real walk, while a remainder of half a metre
            // or less doesn't cut it short.
            return m_bExitedAttackState || MayWalkAway();
        default:
            return m_bExitedAttackState;
    }
}

bool AttackState::GoOn() {
    constexpr std::int32_t kMost = 2;
    const GameObjectHelper* clip = m_obj.GetFigure().GetObjectHelper();
    const bool isStruck = m_iCasterComboIndex > m_iComboIndex || (clip && clip->IsComboPointStarted());
    // A yes stays until NextStep uses it up. A new one needs a normal attack whose present step
    // has struck and a next step in the list: with 2 steps, index 1 is the last, since 1 + 1 < 2
    // fails. IsNormalAttack comes before the list is read because it also rules out a null skill.
    m_goesOn |= !m_bExitedAttackState && IsNormalAttack() && isStruck && m_iComboIndex < kMost &&
                m_iComboIndex + 1 < std::ssize(m_newskillinfo->m_listHitPointReAction);
    return m_goesOn;
}

void AttackState::NextStep(const FrameTime& time) {
    // ProcessHitPointCaster sets m_mayEndAt when the present step strikes, so a step booked early
    // still waits for that time.
    if (!m_goesOn || time.now < m_mayEndAt) return;
    // The check for an early end rests until the new clip sends its first event; otherwise a stand
    // clip in between could end the state.
    m_goesOn = m_bStartCheckInterrupt = false;
    // Without this the end planned for the earlier step would cut off the new one. No begin time
    // is added, as the clip starts right here.
    ChangeEventTime(m_exit, time.now + m_newskillinfo->m_fcastActionDuration);
    const auto step = static_cast<std::size_t>(++m_iComboIndex);
    m_obj.GetFigure().Play(m_newskillinfo->m_listHitPointReAction[step].m_strClipName, Animator::Wrap::Once);
}

void AttackState::CheckState(const FrameTime& time) {
    // Comes before the timed events: if the exit falls due in the same frame as a booked step, the
    // step has to put it off first.
    NextStep(time);
    CheckEvent(time);
}

void AttackState::Destroy() {
    // Each handle is zeroed as it is deleted, so a later call can't delete by an old number.
    GameEffectMgr::DeleteEffect(std::exchange(m_uPlayEffect, 0));
    GameEffectMgr::DeleteEffect(std::exchange(m_uHitPointEffect, 0));
    m_obj.SetScaleAnimationCurve(nullptr, 0);
    m_obj.StopCastRangeEffect();
}

void AttackState::PlayEffect(std::int32_t effect, std::uint32_t& shown) {
    // The slot's former effect goes first, even if no new one follows: an effect of 0 or less just
    // empties the slot.
    GameEffectMgr::DeleteEffect(std::exchange(shown, 0));
    const auto id = static_cast<std::uint32_t>(effect);
    std::uint32_t handle = 0;
    if (effect > 0 && m_newskillinfo->eAttackType == SkillAttackType::eST_BindAttack)
        handle = GameEffectMgr::CreateBindEffect(id, m_obj.GetFigure());
    else if (effect > 0 && m_newskillinfo->eAttackType == SkillAttackType::eST_WorldAttack)
        handle = GameEffectMgr::CreateEffect(id, m_obj.GetPos(), 0, {0, m_obj.Walk().Heading(), 0});
    // Only an effect without a limit is remembered, for then it lasts until Destroy or the next
    // effect in this slot deletes it.
    if (const EffectObject* made = GameEffectMgr::GetEffect(handle); made && !made->HasLimit())
        shown = handle;
}

double AttackState::LatestHit(CBiology& attacker, const CClientSkillPair& skill) {
    constexpr double kUsualHit = 0.5, kAfterHit = 0.05;
    const double told = skill.lstHitTime.empty() ? kUsualHit : skill.lstHitTime.front();
    const Animator* animator = attacker.GetFigure().GetAnimator();
    // The later of the first hit, with a small margin, and the end of the clip: no listed hit
    // gives 0.5 + 0.05 = 0.55, but a clip of 1.2 seconds makes it 1.2.
    return std::max(told + kAfterHit, animator ? double{animator->Length(ClipOf(&skill))} : 0);
}

void AttackState::OnEvent(std::string_view event) {
    if (m_bExitedAttackState || !m_newskillinfo) return;
    m_bStartCheckInterrupt = true;
    if (GlobleConfig::m_bLogAttackInfo)
        DebugCustom::LogError("注册" + std::string(ClipOf(m_newskillinfo, m_iComboIndex)) + " " +
                              std::string(event));
    if (GameObjectHelper* clip = m_obj.GetFigure().GetObjectHelper()) clip->SetLastProcessedActionRecord();
    // The hit on the targets is looked up by the step being played, the attacker's effect below by
    // the caster index, which moves ahead as soon as that effect has been found.
    if (const auto* hit = m_newskillinfo->HasHitPointFeedbackRecord(event, m_iComboIndex)) {
        if (m_obj.Cast()) m_obj.Cast()->m_hasHit = true;
        ProcessHitPoint_AllTargets(*hit);
    }
    if (const auto* step = m_newskillinfo->FXStartFeedBackRecord(event, m_iCasterComboIndex))
        ProcessHitPointCaster(event, *step);
}

// Gives -1 for an event that is no hit point, the number after the prefix if there is one, and 0
// if it is missing or can't be read.
std::int32_t AttackState::GetHitPointIndex(std::string_view name) {
    constexpr std::string_view kHitPoint = GameObjectHelper::m_HitPointName;
    if (!name.starts_with(kHitPoint)) return -1;
    return ParseNumber<std::int32_t>(name.substr(kHitPoint.size())).value_or(0);
}

void AttackState::ProcessHitPoint_AllTargets(const HitPointFeedbackParam& param) {
    m_obj.StopCastRangeEffect();
    // What flies strikes home where it arrives.
    if (m_obj.GetFighter() && m_newskillinfo->eAttackType != SkillAttackType::eST_BulletAttack) {
        WorldFights::FillTargets(m_obj, GetHitPointIndex(param.m_strEventName));
        for (CBiology* target : m_obj.GetFighter()->Targets().Targets())
            target->GetWounds().OnSeeDamage(m_obj, param);
    }
    if (auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_obj.GetFigure().Root(), false))
        orders->UpdateHitPointFeedbackData(param, m_obj.Walk().Forward(), eHitType::eHitType_Normal, true);
}

void AttackState::ProcessHitPointCaster(std::string_view event, const HitPointFeedback& step) {
    if (std::uint32_t effect = 0; m_newskillinfo->HasActionNameRecord(event, effect, m_iCasterComboIndex)) {
        PlayEffect(static_cast<std::int32_t>(effect), m_uHitPointEffect);
        // Now ahead of m_iComboIndex, which tells GoOn that this step has struck; NextStep raises
        // the other index when it starts the next one.
        ++m_iCasterComboIndex;
    } else {
        DebugCustom::LogError("strPlayEffectEvent has not record");
    }
    if (auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_obj.GetFigure().Root(), false))
        orders->SetMoveSpeed(step.m_fMoveSpeed);
    m_mayEndAt = World::Get().Time().now + double{step.m_fTimeEffectCastToMove};
    if (m_obj.IsMainRole() && IsNormalAttack()) CheckEffectExit(m_mayEndAt);
}

void AttackState::CheckEffectExit(double fExitTime) {
    // An event still pending is only moved, so several strikes in one blow don't pile up exits.
    if (ChangeEventTime(m_effectExit, fExitTime)) return;
    m_effectExit = AddTimeEvent(fExitTime, [this](const FrameTime& time) {
        // The blow may have ended or gone on to another stage since the event was set; then there
        // is nothing left to break off.
        if (m_bExitedAttackState || m_obj.GetAttackStage() != eAttackStage::eAttackStage_WaitAttackEnd)
            return;
        DebugCustom::LogError("InterruptState1 " + std::to_string(m_newskillinfo->m_uid) + "Frame " +
                              std::to_string(time.frame));
        InterruptState(time);
    });
}

void EndAttackState::StartState(const FrameTime& time, StateID) {
    const CClientSkillPair* skill = m_obj.CastSkill();
    // Without a closing clip no timed event is set, so CheckState goes on to BattleIng at its
    // first call.
    if (!skill || !IsSet(skill->m_strEndAttackAction)) return;
    const auto log = [](std::string_view text, double when) {
        DebugCustom::LogWarning(std::string(text) + std::to_string(when));
    };
    log("清除结束时间：", time.now);
    CBiology* target = m_obj.GetFighter() ? m_obj.GetFighter()->Targets().Target() : nullptr;
    if (skill->m_ubeattackEffect > 0 && target)
        AddTimeEvent(time.now + skill->m_fbeattackEffectBeginTime,
                     [skill, struck = Ref<CBiology>(target)](const FrameTime&) {
                         // The target may be gone by the time this runs, which the Ref shows and a
                         // plain pointer would not.
                         if (struck)
                             GameEffectMgr::CreateBindEffect(skill->m_ubeattackEffect, struck->GetFigure());
                     });
    AddTimeEvent(time.now + skill->m_fEndAttackBeginTime, [this, skill](const FrameTime&) {
        m_obj.GetFigure().Play(skill->m_strEndAttackAction, Animator::Wrap::Once);
    });
    log("结束状态请求时间：", time.now + skill->m_fEndAttackHoldTime);
    // Counted from the start of the state and not from the clip: a begin time of 0.2 and a hold
    // time of 1 leave the clip 0.8 seconds.
    AddTimeEvent(time.now + skill->m_fEndAttackHoldTime, [this, log](const FrameTime& end) {
        m_aimStateID = AfterBlow(m_obj);
        log("结束状态执行时间：", end.now);
    });
}

void EndAttackState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    if (!HasTimeEvent()) m_aimStateID = StateID::BattleIng;
}
