#include "Brisol/world/AttackState.h"

#include <algorithm>

#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CEffectTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/MovementActions.h"

namespace {

constexpr double kNever = std::numeric_limits<double>::infinity();

bool IsSet(const std::string& clip) {
    return !clip.empty() && clip != "NULL";
}

const char* ClipOf(const CClientSkillPair* skill) {
    if (skill && IsSet(skill->m_strcastAction)) return skill->m_strcastAction.c_str();
    if (skill && !skill->m_listHitPointReAction.empty())
        return skill->m_listHitPointReAction.front().m_strClipName.c_str();
    return "attack01";
}

double LengthOf(const CClientSkillPair& skill) {
    return skill.m_fcastActionBeginTime +
           skill.m_fcastActionDuration * static_cast<float>(skill.m_uAttackActionLoopCount);
}

}  // namespace

bool AttackState::IsNormalAttack() const {
    return m_isActive && !m_isEnd && m_skill &&
           CPlayerConfigTable::Instance()->IsNormalAttackSkill(m_skill->m_uid);
}

void AttackState::Begin(const CClientSkillPair* skill) {
    End();
    m_skill = skill;
    m_isActive = true;
    m_isEnd = m_hasEvent = m_goesOn = false;
    m_step = m_comboe = 0;
    m_time = 0;
    m_clipAt = skill ? skill->m_fcastActionBeginTime : 0;
    const Animator* animator = m_attacker.GetFigure().GetAnimator();
    m_length = skill ? LengthOf(*skill) : animator ? animator->Length(ClipOf(nullptr)) : 0;
    PlayClip();
}

bool AttackState::BeginEnd() {
    const CClientSkillPair* skill = m_isActive ? m_skill : nullptr;
    End();
    if (!skill || !IsSet(skill->m_strEndAttackAction)) return false;
    m_isActive = m_isEnd = true;
    m_time = 0;
    m_clipAt = skill->m_fEndAttackBeginTime;
    m_length = skill->m_fEndAttackHoldTime;
    PlayClip();
    return true;
}

void AttackState::PlayClip() {
    if (m_time < m_clipAt) return;
    m_clipAt = kNever;
    Figure& figure = m_attacker.GetFigure();
    if (m_isEnd) return figure.Play(m_skill->m_strEndAttackAction, Animator::Wrap::Once);
    const bool repeats = m_skill && m_skill->m_uAttackActionLoopCount > 1;
    figure.Play(ClipOf(m_skill), repeats ? Animator::Wrap::Loop : Animator::Wrap::Once);
    if (m_skill) Show(static_cast<std::int32_t>(m_skill->m_fcastEffect), m_castEffect);
}

bool AttackState::GoOn() {
    constexpr std::int32_t kMost = 2;
    const bool isStruck = m_step > m_comboe;
    m_goesOn |= IsNormalAttack() && isStruck && m_comboe < kMost &&
                m_comboe + 1 < std::ssize(m_skill->m_listHitPointReAction);
    return m_goesOn;
}

void AttackState::NextStep() {
    if (!m_goesOn || m_time < std::min(m_mayEndAt, m_length)) return;
    m_goesOn = m_hasEvent = false;
    m_length = m_time + m_skill->m_fcastActionDuration;
    const auto step = static_cast<std::size_t>(++m_comboe);
    m_attacker.GetFigure().Play(m_skill->m_listHitPointReAction[step].m_strClipName, Animator::Wrap::Once);
}

bool AttackState::Update(double seconds) {
    if (!m_isActive) return false;
    m_time += seconds;
    PlayClip();
    NextStep();
    Grow();
    // The clip may be shorter than the table says.
    const Animator* animator = m_attacker.GetFigure().GetAnimator();
    const std::string_view clip = animator ? animator->Playing() : "";
    const bool isBack = m_hasEvent && !m_isEnd && (clip == "stand" || clip == "attackby");
    return m_time < m_length && !isBack;
}

void AttackState::End() {
    if (!std::exchange(m_isActive, false)) return;
    GameEffectMgr::DeleteEffect(std::exchange(m_castEffect, 0));
    GameEffectMgr::DeleteEffect(std::exchange(m_stepEffect, 0));
    if (m_ownScale > 0) m_attacker.GetFigure().SetScale(std::exchange(m_ownScale, 0.0f));
}

void AttackState::Grow() {
    constexpr float kUnit = 50;  // of the table, for once more its size
    if (m_isEnd || !m_skill || m_skill->m_BodyScaleEffect.empty()) return;
    Figure& figure = m_attacker.GetFigure();
    if (m_ownScale == 0) m_ownScale = figure.Root().Scale().x;
    const float more = ValueAt(m_skill->m_BodyScaleEffect, static_cast<float>(m_time)) / kUnit;
    figure.SetScale(m_ownScale * (1 + more));
}

void AttackState::Show(std::int32_t effect, std::uint32_t& shown) {
    GameEffectMgr::DeleteEffect(std::exchange(shown, 0));
    const auto id = static_cast<std::uint32_t>(effect);
    std::uint32_t handle = 0;
    if (effect > 0 && m_skill->eAttackType == SkillAttackType::eST_BindAttack)
        handle = GameEffectMgr::CreateBindEffect(id, m_attacker.GetFigure());
    else if (effect > 0 && m_skill->eAttackType == SkillAttackType::eST_WorldAttack)
        handle = GameEffectMgr::CreateEffect(id, m_attacker.GetPos(), 0, {0, m_attacker.Walk().Heading(), 0});
    if (const EffectObject* made = GameEffectMgr::GetEffect(handle); made && !made->HasLimit())
        shown = handle;
}

void AttackState::OnEvent(std::string_view event) {
    if (!m_isActive || m_isEnd || !m_skill) return;
    m_hasEvent = true;
    auto* orders = m_attacker.GetFigure().Root().Get<BiologyObjectHelper>();
    if (const auto* hit = m_skill->HasHitPointFeedbackRecord(event, m_comboe); hit && orders)
        orders->UpdateHitPointFeedbackData(*hit);
    const HitPointFeedback* step = m_skill->FXStartFeedBackRecord(event, m_step);
    if (!step) return;
    ++m_step;
    Show(step->m_iCastEffectID, m_stepEffect);
    if (orders) orders->m_fMoveSpeed = step->m_fMoveSpeed;
    m_mayEndAt = m_time + double{step->m_fTimeEffectCastToMove};
}
