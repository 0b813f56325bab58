#pragma once
#include <cstdint>
#include <map>

/// A skill that the local player has learned.
struct SkillElement {
    std::uint32_t ustSkillID = 0;
    std::int32_t stSkillLevel = 1;
    bool bLocked = false;
    double fCDLeftTime = 0;  // seconds until it can be used again
};

/// The skills with which the local player strikes in the world, and how long each must rest.
class GameSkillMgr {
public:
    /// False, and no change, for one that is there already.
    bool AddSkill(const SkillElement& element);
    void DeleteSkill(std::uint32_t skillid) { m_mapSkill.erase(skillid); }
    /// Null for one that the player hasn't learned.
    const SkillElement* GetSkill(std::uint32_t uSkillID) const;
    void SetSkill(std::uint32_t uSkillID, std::int32_t stSkillLevel);
    void LockSkill(std::uint32_t uSkillID, bool bLock);
    const std::map<std::uint32_t, SkillElement>& GetAllSkill() const { return m_mapSkill; }

    /// Unknown, locked and resting skills can't be used.
    bool IsAvailable(std::uint32_t uSkillID) const;
    void SkillBeginCoolDown(std::uint32_t uSkillID, double seconds);
    void ClearCD();
    void Update(double seconds);

private:
    SkillElement* Find(std::uint32_t uSkillID);

    std::map<std::uint32_t, SkillElement> m_mapSkill;
};
