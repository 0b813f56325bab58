/*
 * Holds one cast of a skill: when it began, which row of the skill table it uses and the results
 * it has for its targets. Results go on to the targets' wounds as they are added, with the time
 * left until the latest hit, and stay listed for later lookup.
 */
#include "Brisol/world/SkillCastInfo.h"

#include <algorithm>

#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/Creatures.h"
#include "Utilites/DebugCustom.h"
#include "platform/World.h"

void SkillCastInfo::SetSkill(const CClientSkillPair& skill) {
    uSkillID = skill.m_uid;
    m_skill = &skill;
}

// The row given by SetSkill wins; with only an id the table is asked, and callers must reckon with
// none.
const CClientSkillPair* SkillCastInfo::Row() const {
    return m_skill ? m_skill : CClientSkillTable::Instance()->GetSkillInfo(uSkillID);
}

double SkillCastInfo::UntilHit() const {
    constexpr double kUsualHit = 0.5;
    const CClientSkillPair* row = Row();
    const double hit = row && !row->lstHitTime.empty() ? double{row->lstHitTime.front()} : kUsualHit;
    // Begun at 10 with a hit at 0.5, at 10.2 there are 0.3 seconds left; after the hit it stays 0.
    return std::max(m_fBeginTime + hit - World::Get().Time().realNow, 0.0);
}

bool SkillCastInfo::AddElement(const SAttTargetResult& result) {
    const double left = m_hasHit ? 0 : m_fBeginTime + m_fLatestHit - World::Get().Time().realNow;
    CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho);
    if (!target)
        DebugCustom::LogError("No Find DamTarget" + std::to_string(result.stTargetWho));
    else if (!target->GetWounds().AddDamageResult(result, std::max(left, 0.0), Row()) &&
             target->IsBaseMonster())
        DebugCustom::LogError("AddDamageResult Error!|HP=" + std::to_string(target->GetWounds().GetHp()) +
                              "|Time=" + std::to_string(World::Get().Time().realNow) +
                              "|BeginTime=" + std::to_string(m_fBeginTime) + "|");
    // Listed even when the target is unknown or refused it, and the caller gets true all the same.
    m_listResult.push_back(result);
    return true;
}

bool SkillCastInfo::DelElement(std::size_t uIndex) {
    if (uIndex >= m_listResult.size()) return false;
    m_listResult.erase(m_listResult.begin() + static_cast<std::ptrdiff_t>(uIndex));
    return true;
}

bool SkillCastInfo::DelElement(const SAttTargetResult& result) {
    const auto all = [](const SAttTargetResult& r) {
        return std::tie(r.stTargetWho, r.stAttackerWho, r.stTagNum, r.stSrcNum, r.cBalanceType, r.ucStatus,
                        r.nTagHp, r.nSrcHp, r.nTagMp, r.nSrcMp);
    };
    // Only the first equal one goes; a second one with the same values stays.
    const auto found = std::find_if(m_listResult.begin(), m_listResult.end(),
                                    [&](const SAttTargetResult& one) { return all(one) == all(result); });
    return found != m_listResult.end() && DelElement(static_cast<std::size_t>(found - m_listResult.begin()));
}

SAttTargetResult SkillCastInfo::GetElement(std::int64_t shAttackerWho, std::int64_t shTargetWho) const {
    for (const SAttTargetResult& result : m_listResult)
        if (result.stAttackerWho == shAttackerWho && result.stTargetWho == shTargetWho) return result;
    // No match gives a default result, not an error.
    return {};
}
