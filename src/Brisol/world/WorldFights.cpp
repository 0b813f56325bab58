#include "Brisol/world/WorldFights.h"

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/AttackState.h"
#include "Brisol/world/Bullet.h"
#include "Brisol/world/CFormula.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

constexpr float kUsualHit = 0.5f;

void Feel(const SAttTargetResult& result, double seconds, const CClientSkillPair* skill = nullptr) {
    if (CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho))
        target->GetWounds().AddDamageResult(result, seconds, skill);
}

float HitTime(const CClientSkillPair& skill) {
    return skill.lstHitTime.empty() ? kUsualHit : skill.lstHitTime.front();
}

/// What the attack throws; the blow that it carries is felt where it arrives.
Bullet::Flight Missile(const CClientSkillPair& skill, CBiology& attacker) {
    const auto& steps = skill.m_listHitPointReAction;
    Bullet::Flight flight{
        .caster = &attacker, .speed = static_cast<float>(skill.m_uflySpeed), .delay = HitTime(skill)};
    const std::int32_t ofStep = steps.empty() ? 0 : steps.front().m_iCastEffectID;
    flight.effect = static_cast<std::uint32_t>(ofStep > 0 ? ofStep : std::max(skill.m_fcastEffect, 0.0f));
    if (!skill.m_listEffectCurvePoint.empty()) flight.speeds = skill.m_listEffectCurvePoint.front();
    return flight;
}

void Shoot(const CClientSkillPair& skill, CBiology& attacker, const SAttTargetResult& result, bool isQuiet) {
    CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho);
    Bullet::Flight flight = Missile(skill, attacker);
    flight.target = target;
    flight.isQuiet = isQuiet;
    flight.onHit = {target, [result, row = &skill] { Feel(result, 0, row); }};
    // It has been decided already how the target is.
    flight.onLost = {target, [result, target] { target->GetWounds().Count(result); }};
    if (target && !Bullet::Throw(std::move(flight))) Feel(result, HitTime(skill), &skill);
}

/// Nobody is there: it flies ahead.
void ShootAhead(const CClientSkillPair& skill, CBiology& attacker) {
    constexpr float kFar = 20;
    const float heading = attacker.Walk().Heading() * kDegree;
    Bullet::Flight flight = Missile(skill, attacker);
    flight.to = attacker.GetPos() + Vec3(std::sin(heading), 0, std::cos(heading)) * kFar;
    flight.to.y += attacker.GetFigure().Height() / 2;
    Bullet::Throw(std::move(flight));
}

bool IsRobot(const CBiology* creature) {
    return dynamic_cast<const CPlayerRobotMonster*>(creature) != nullptr;
}

/// Null, with a line in the log, for a skill that the client doesn't know.
const CClientSkillPair* FindSkill(std::uint16_t skill) {
    const CClientSkillPair* row = CClientSkillTable::Instance()->GetSkillInfo(skill);
    if (!row) DebugCustom::LogWarning("Can`t find skill info.ID:" + std::to_string(skill));
    return row;
}

CBiology* FindAttacker(const MsgHeader& header, const char* message) {
    CBiology* attacker = Creatures::Instance()->FindBiology(header.m_stID);
    if (!attacker) DebugCustom::LogError(std::string(message) + "找不到发动攻击的Player");
    return attacker;
}

std::vector<CBiology*> TargetsOf(const CBiology& attacker, const std::vector<SAttTargetResult>& results) {
    std::vector<CBiology*> targets;
    for (const SAttTargetResult& result : results)
        if (CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho);
            target && target != &attacker)
            targets.push_back(target);
    return targets;
}

}  // namespace

void WorldFights::RegisterMessages() {
    OnMessage<&WorldFights::OnMsgSeeAttack3>();
    OnMessage<&WorldFights::OnMsgSeeDamage>();
    OnMessage<&WorldFights::OnMsgCastInefficacySkill>();
}

void WorldFights::OnMsgSeeAttack3(const MsgHeader& header, const MsgSeeAttack3& message) {
    if (message.results.empty()) return;
    CBiology* attacker = FindAttacker(header, "OnMsgSeeAttack3");
    const CClientSkillPair* skill = attacker ? FindSkill(message.ustSkillID) : nullptr;
    if (!skill) return;
    std::vector<SAttTargetResult> results(message.results.begin(), message.results.end());
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || player->GetUid() != attacker->GetUid()) {  // whose blow is seen already
        const std::vector<CBiology*> targets = TargetsOf(*attacker, results);
        if (!targets.empty()) attacker->Walk().LookAt(targets.front()->GetPlace());
        if (Fighter* fighter = attacker->GetFighter()) fighter->Targets().SetTargets(targets);
        attacker->RestoreAttack(*skill);
    }
    for (SAttTargetResult& result : results)
        if (result.stAttackerWho <= 0) result.stAttackerWho = attacker->GetUid();
    Show(*attacker, *skill, results);
}

void WorldFights::Show(CBiology& attacker, const CClientSkillPair& skill,
                       const std::vector<SAttTargetResult>& results) {
    for (const SAttTargetResult& result : results)
        if (skill.eAttackType == SkillAttackType::eST_BulletAttack)
            Shoot(skill, attacker, result, &result != &results.front());
        else
            Feel(result, AttackState::LatestHit(attacker, skill), &skill);
}

void WorldFights::Strike(CBiology& attacker, const CClientSkillPair& skill,
                         const std::vector<CBiology*>& targets) {
    if (Fighter* fighter = attacker.GetFighter()) fighter->Targets().SetTargets(targets);
    std::vector<CBiology*> reached = targets;
    std::erase_if(reached, [](const CBiology* target) {
        return !target->GetFighter() || !target->GetFighter()->CanBalance();
    });
    std::vector<SAttTargetResult> results = CFormula().OnceCalcByLocalVersion(attacker, reached);
    if (CFormula::ApplyResults(results, skill)) return;
    if (!IsRobot(&attacker))
        std::erase_if(results, [](const SAttTargetResult& result) {
            return !IsRobot(Creatures::Instance()->FindBiology(result.stTargetWho));
        });
    Show(attacker, skill, results);
}

void WorldFights::OnMsgSeeDamage(const MsgHeader&, const MsgSeeDamage& message) {
    for (const SAttTargetResult& result : message.results) Feel(result, 0);
}

void WorldFights::OnMsgCastInefficacySkill(const MsgHeader& header, const MsgCastInefficacySkill& message) {
    CBiology* attacker = FindAttacker(header, "MsgCastInefficacySkill");
    const CClientSkillPair* skill = attacker ? FindSkill(message.ustSkillID) : nullptr;
    if (!skill) return;
    if (!attacker->IsMainRole()) attacker->RestoreAttack(*skill);  // who strikes already
    if (skill->eAttackType == SkillAttackType::eST_BulletAttack) ShootAhead(*skill, *attacker);
}
