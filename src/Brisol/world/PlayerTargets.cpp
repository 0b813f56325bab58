#include "Brisol/world/PlayerTargets.h"

#include <algorithm>

#include "Brisol/config/SceneMonsterCfg.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameZoneMgr.h"
#include "Brisol/world/MonsterThings.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/SkillUse.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/GlobleConfig.h"

namespace {

bool IsMonster(const CBiology* creature) {
    return creature && creature->IsBaseMonster();
}

/// Monsters' leaders, and other players.
bool IsDangerous(const CBiology& creature) {
    const auto* monster = dynamic_cast<const CMonster*>(&creature);
    const CMonsterPair* row = monster ? CMonsterTable::Instance()->Find(monster->MonsterID()) : nullptr;
    return creature.IsPlayer() || (row && row->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss);
}

bool IsInPKDisableZone(const CBiology& player) {
    const CClientZoneInfo* zone = GameZoneMgr::CheckZoneInfo(player.GetPlace());
    return zone && !zone->CanPK;
}

}  // namespace

CBiology* PlayerTargets::Target() const {
    return m_target && IsValidTarget(&*m_target) ? m_target.Get() : nullptr;
}

void PlayerTargets::SetTarget(CBiology* target) {
    if (m_target.Get() == target) return;
    m_target = target;
    if (target) PlayerControl::Instance()->HightLightCreature(target);
    if (target && target->GetUid() > 0)
        Send(MsgLockTarget{.stWho = static_cast<std::int16_t>(target->GetUid())});
}

void PlayerTargets::SelectRightTarget() {
    CBiology* found = GetWantToLockTarget({.fCircleRadius = GlobleConfig::AutoBattleDistance});
    SetTarget(found);
    if (found) m_player.Walk().LookAt(found->GetPlace());
}

bool PlayerTargets::IsValidTarget(const CBiology* target) const {
    if (!target || target == &m_player || target->IsDied() || !target->m_bInSight) return false;
    if (dynamic_cast<const CMonsterThing*>(target)) return false;  // traps and boxes don't fight
    if (dynamic_cast<const CPlayerRobotMonster*>(target)) return true;
    constexpr int kOfPeace = 9;
    if (const auto* player = dynamic_cast<const CPlayer*>(target); player && player->GetCampId() == kOfPeace)
        return false;
    constexpr PKMode kUnknown{};  // the server doesn't tell the player's own
    if (!IsTargetCanPK(target, kUnknown, false)) return false;
    return !target->IsPlayer() || (!IsInPKDisableZone(m_player) && !IsInPKDisableZone(*target));
}

CBiology* PlayerTargets::GetWantToLockTarget(const TargetArea& area) const {
    for (CBiology* found : GetNearestBiologys(m_player, area))
        if (IsValidTarget(found)) return found;
    return nullptr;
}

CBiology* PlayerTargets::UpdateWantToLockTarget(float fDistance) const {
    const TargetArea area{.fCircleRadius = fDistance};
    const std::int64_t enemy = m_player.GetWounds().GetEnmity().GetMaxEnmityChar();
    for (CBiology* found : GetNearestBiologys(m_player, area)) {
        const bool isWanted =
            GlobleConfig::AutoBattleLockTarget == EAUTOBATTLELOCKTAEGET::MostEnmity ? found->GetUid() == enemy
            : GlobleConfig::AutoBattleLockTarget == EAUTOBATTLELOCKTAEGET::Priority ? IsDangerous(*found)
                                                                                    : true;
        if (isWanted && IsValidTarget(found)) return found;
    }
    return GetWantToLockTarget(area);
}

CBiology* PlayerTargets::SearchAndMoveToTarget(float fSearchDistance, float fSkillCastDistance) {
    constexpr float kWellInside = 1;
    CBiology* found = UpdateWantToLockTarget(fSearchDistance);
    if (!found) return nullptr;
    m_player.Walk().LookAt(found->GetPlace());
    if (glm::distance(found->GetPlace(), m_player.GetPlace()) > fSkillCastDistance)
        m_player.MoveToPos(found->GetPlace(), std::max(fSkillCastDistance - kWellInside, 0.0f));
    return found;
}

void PlayerTargets::AddAttackMonster(std::int64_t uid) {
    const auto found = std::find(m_listAttackMonster.begin(), m_listAttackMonster.end(), uid);
    if (found != m_listAttackMonster.end() || !IsMonster(Creatures::Instance()->FindBiology(uid))) return;
    m_listAttackMonster.push_back(uid);
}

// Who stands there and is struck goes to who strikes him.
void PlayerTargets::MoveToTargetWhenAttacked() {
    if (!m_player.IsInState(StateID::Strike) || m_player.Walk().IsMoving() || Target()) return;
    std::vector<CBiology*> monsters;
    for (const auto& creature : Creatures::Instance()->All())
        if (IsMonster(creature.get())) monsters.push_back(creature.get());
    const CBiology* enemy = FightTargets::GetNearesetBiologyInAttacker(m_player, monsters);
    if (!enemy) return;
    m_player.Walk().LookAt(enemy->GetPlace());
    m_player.MoveToPos(enemy->GetPlace(), SkillUse::GetCasterRange(0));
}

void PlayerTargets::CheckTargetDead(const CBiology& monster) {
    ++m_nKillMonsterNum;
    std::erase(m_listAttackMonster, monster.GetUid());
    m_player.GetWounds().GetEnmity().RemoveEnmity(monster.GetUid());
}

void PlayerTargets::Update(double seconds) {
    MoveToTargetWhenAttacked();
    AddAttackMonster(m_player.GetWounds().GetEnmity().GetMaxEnmityChar());
    if ((m_sinceLook += seconds) < 1) return;
    m_sinceLook = 0;
    std::erase_if(m_listAttackMonster, [](std::int64_t uid) {
        const CBiology* monster = Creatures::Instance()->FindBiology(uid);
        return !IsMonster(monster) || monster->IsDied();
    });
}
