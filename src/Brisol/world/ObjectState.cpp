#include "Brisol/world/ObjectState.h"

#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CBiology.h"
#include "platform/Random.h"

namespace {
bool IsSet(const std::string& clip) {
    return !clip.empty() && clip != "NULL";
}

const char* ClipOf(const CClientSkillPair* skill) {
    if (skill && !skill->m_listHitPointReAction.empty())
        return skill->m_listHitPointReAction.front().m_strClipName.c_str();
    return skill && IsSet(skill->m_strcastAction) ? skill->m_strcastAction.c_str() : "attack01";
}
}  // namespace

bool ObjectState::CanWalk() const {
    switch (m_id) {
        case StateID::Attack:
        case StateID::EndAttack:
        case StateID::Strike:
        case StateID::Die:
        case StateID::Born:
            return false;
        default:
            return true;
    }
}

bool ObjectState::PushCommand(StateID id, double seconds) {
    const bool walks = m_id == StateID::Move || m_id == StateID::Manual;
    if (m_id == StateID::Die && m_owner.IsDied()) return false;
    if (id == StateID::Strike && m_owner.IsPlayer() && walks) return false;
    const bool strikes = m_id == StateID::Attack || m_id == StateID::EndAttack;
    if (strikes && id != StateID::Die && (id != StateID::Strike || m_owner.IsPlayer())) return false;
    Start(id);
    m_length = std::max(m_length, seconds);
    return true;
}

bool ObjectState::Attack(const CClientSkillPair& skill) {
    const CClientSkillPair* before = std::exchange(m_skill, &skill);
    if (PushCommand(StateID::Attack)) return true;
    m_skill = before;
    return false;
}

void ObjectState::PlayOnce(const char* clip) {
    m_owner.GetFigure().Play(clip, Animator::Wrap::Once);
    const Animator* animator = m_owner.GetFigure().GetAnimator();
    m_length = animator ? animator->Length(clip) : 0;
}

void ObjectState::Start(StateID id) {
    m_id = id;
    m_time = m_length = 0;
    Figure& figure = m_owner.GetFigure();
    switch (id) {
        case StateID::Idle:
            return PlayOnce("standby");
        case StateID::Stand:
            figure.Play("stand");
            m_length = m_owner.StandSeconds();
            return;
        case StateID::BattleIng:
            figure.Play("attackby");
            m_length = Random::Shared().Float(3, 5);
            return;
        case StateID::Attack:
            PlayOnce(ClipOf(m_skill));
            if (m_skill && m_skill->m_fcastActionDuration > 0)
                m_length = m_skill->m_fcastActionBeginTime +
                           m_skill->m_fcastActionDuration *
                               static_cast<float>(std::max(m_skill->m_uAttackActionLoopCount, 1u));
            return;
        case StateID::EndAttack:
            PlayOnce(m_skill->m_strEndAttackAction.c_str());
            m_length = std::max<double>(m_length, m_skill->m_fEndAttackHoldTime);
            return;
        case StateID::Strike:
            return PlayOnce("attacked");
        case StateID::Die:
            m_owner.Walk().Stop();
            PlayOnce("die");
            return figure.Play("die", Animator::Wrap::Hold);
        case StateID::Pick:
            m_owner.Walk().Stop();
            return figure.Play("gather");
        case StateID::Born:
            return PlayOnce("born");
        default:
            return;
    }
}

void ObjectState::GoOn() {
    switch (m_id) {
        case StateID::Stand:
            return Start(StateID::Idle);
        case StateID::Attack:
            return Start(m_skill && IsSet(m_skill->m_strEndAttackAction) ? StateID::EndAttack
                                                                         : StateID::BattleIng);
        case StateID::EndAttack:
        case StateID::Strike:
            return Start(StateID::BattleIng);
        case StateID::Die:
            m_length = std::numeric_limits<double>::infinity();
            return m_owner.OnFallen();
        default:
            Start(StateID::Auto);
            if (!m_owner.AutoExecuteAI()) Start(StateID::Stand);
    }
}

void ObjectState::Update(double seconds) {
    const bool lies = m_id == StateID::Die;
    if (m_owner.IsDied() && !lies) return Start(StateID::Die);
    if (lies && !m_owner.IsDied()) {
        Start(StateID::Born);
        return PlayOnce("up");
    }
    const Walker& walk = m_owner.Walk();
    if (walk.IsMoving() && CanWalk()) {
        m_id = walk.IsSteered() ? StateID::Manual : StateID::Move;
        m_time = m_length = 0;
        return m_owner.GetFigure().PlayWalk(walk.speed);
    }
    m_time += seconds;
    if (m_time >= m_length) GoOn();
}
