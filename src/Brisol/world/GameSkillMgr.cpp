#include "Brisol/world/GameSkillMgr.h"

#include <algorithm>
#include <optional>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"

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
    return m_fPublicCD <= 0 && skill && !skill->bLocked && skill->fCDLeftTime <= 0;
}
void GameSkillMgr::SkillBeginCoolDown(std::uint32_t uSkillID, double seconds) {
    if (SkillElement* skill = Find(uSkillID)) skill->fCDLeftTime = seconds;
}
void GameSkillMgr::ClearCD() {
    m_fPublicCD = 0;
    for (auto& [id, skill] : m_mapSkill) skill.fCDLeftTime = 0;
}
void GameSkillMgr::Update(double seconds) {
    const auto rest = [seconds](Skills& skills) {
        for (auto& [id, skill] : skills) skill.fCDLeftTime = std::max(skill.fCDLeftTime - seconds, 0.0);
    };
    m_fPublicCD = std::max(m_fPublicCD - seconds, 0.0);
    rest(m_mapSkill);
    for (auto& [pet, skills] : m_mapPetSkill) rest(skills);
}

std::uint32_t GameSkillMgr::GetCurPhaseState() const {
    constexpr std::uint32_t kFirst = 2348, kLast = 2359;
    // Levels that are still to be learned; none for a skill that the player hasn't.
    const auto left = [this](std::uint32_t id) -> std::optional<std::int32_t> {
        const SkillElement* skill = GetSkill(id);
        const CItemSkill* row =
            skill ? CItemDetail::GetTheItemDetail()->GetSkillByID(static_cast<std::int32_t>(id)) : nullptr;
        return row ? std::optional(row->ustSkillMaxLvl - skill->stSkillLevel) : std::nullopt;
    };
    for (std::uint32_t id = kFirst; id < kLast; ++id) {
        if (left(id) > 0) return id;
        if (left(id) != 0) continue;
        if (!left(id + 1)) return id;
        if (left(id + 1) > 0) return id + 1;
    }
    return kNoSkill;
}

bool GameSkillMgr::AddSkillByPet(std::int64_t uOnlyId, const SkillElement& element) {
    return uOnlyId != 0 && m_mapPetSkill[uOnlyId].emplace(element.ustSkillID, element).second;
}
double GameSkillMgr::GetSkillLeftCDTimeByPet(std::int64_t uOnlyId, std::uint32_t uSkillID) const {
    const auto pet = m_mapPetSkill.find(uOnlyId);
    if (pet == m_mapPetSkill.end()) return 0;
    const auto skill = pet->second.find(uSkillID);
    return skill == pet->second.end() ? 0 : skill->second.fCDLeftTime;
}
void GameSkillMgr::SkillBeginCoolDownByPet(std::int64_t uOnlyId, std::uint32_t uSkillID, double seconds) {
    const auto pet = m_mapPetSkill.find(uOnlyId);
    if (pet == m_mapPetSkill.end()) return;
    if (const auto skill = pet->second.find(uSkillID); skill != pet->second.end())
        skill->second.fCDLeftTime = seconds;
}
