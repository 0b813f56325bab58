#include "Brisol/world/GameSkillMgr.h"

#include <algorithm>

SkillElement* GameSkillMgr::Find(std::uint32_t uSkillID) {
    const auto found = m_mapSkill.find(uSkillID);
    return found == m_mapSkill.end() ? nullptr : &found->second;
}
const SkillElement* GameSkillMgr::GetSkill(std::uint32_t uSkillID) const {
    const auto found = m_mapSkill.find(uSkillID);
    return found == m_mapSkill.end() ? nullptr : &found->second;
}

bool GameSkillMgr::AddSkill(const SkillElement& element) {
    return m_mapSkill.emplace(element.ustSkillID, element).second;
}
void GameSkillMgr::SetSkill(std::uint32_t uSkillID, std::int32_t stSkillLevel) {
    if (SkillElement* skill = Find(uSkillID)) skill->stSkillLevel = stSkillLevel;
}
void GameSkillMgr::LockSkill(std::uint32_t uSkillID, bool bLock) {
    if (SkillElement* skill = Find(uSkillID)) skill->bLocked = bLock;
}

bool GameSkillMgr::IsAvailable(std::uint32_t uSkillID) const {
    const SkillElement* skill = GetSkill(uSkillID);
    return skill && !skill->bLocked && skill->fCDLeftTime <= 0;
}
void GameSkillMgr::SkillBeginCoolDown(std::uint32_t uSkillID, double seconds) {
    if (SkillElement* skill = Find(uSkillID)) skill->fCDLeftTime = seconds;
}
void GameSkillMgr::ClearCD() {
    for (auto& [id, skill] : m_mapSkill) skill.fCDLeftTime = 0;
}
void GameSkillMgr::Update(double seconds) {
    for (auto& [id, skill] : m_mapSkill) skill.fCDLeftTime = std::max(skill.fCDLeftTime - seconds, 0.0);
}
