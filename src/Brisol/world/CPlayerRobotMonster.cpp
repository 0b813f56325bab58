/*
 * Each call of AutoExecuteAI draws a skill, then either closes in on the local player or turns to
 * him and strikes. It returns false without a target or skill, while he is dead or waits in the
 * arena, or when RestoreAttack refuses.
 */
#include "Brisol/world/CPlayerRobotMonster.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/Moving.h"
#include "Brisol/world/WorldFights.h"
#include "platform/Random.h"

const CClientSkillPair* CPlayerRobotMonster::UseSkill() const {
    constexpr std::uint32_t kSkills[][4] = {
        {1000, 1024, 1012, 1036}, {1100, 1112, 1124, 1136}, {1200, 1212, 1236, 1224}};
    constexpr std::uint32_t kNormalAttack = 1000;
    const CClientSkillTable* table = CClientSkillTable::Instance();
    const CClientSkillPair* skill = nullptr;
    // Profession 2 reads row 1, so it draws among the 1100 skills. A number outside 1 to 3 leaves
    // `skill` null, as does a failed lookup, and both end at the normal attack.
    if (m_profession >= 1 && m_profession <= std::ssize(kSkills))
        skill = table->GetSkillInfo(kSkills[m_profession - 1][Random::Shared().Int(0, 4)]);
    return skill ? skill : table->GetSkillInfo(kNormalAttack);
}

bool CPlayerRobotMonster::AutoExecuteAI(StateID) {
    constexpr float kWellInside = 0.5f;
    CMainRolePlayer* target = GamePlayerMgr::GetMaster();
    const CClientSkillPair* skill = UseSkill();
    if (!target || !skill || target->IsDied() || target->GetFighter()->WaitsInArena()) return false;
    const float reach = GetInteractRadius() + target->GetInteractRadius();
    // With a reach of 2 it heads for a distance of 1.5, so a stop slightly short of that still
    // passes this check next time.
    if (glm::distance(target->GetPlace(), GetPlace()) > reach)
        return CloseIn(*this, *target, reach - kWellInside);
    Walk().LookAt(target->GetPlace());
    if (!RestoreAttack(*skill)) return false;
    WorldFights::Strike(*this, *skill, {target});
    return true;
}

void CPlayerRobotMonster::OnFallen() {
    Creatures::Instance()->DeleteBiology(GetUid());
}
