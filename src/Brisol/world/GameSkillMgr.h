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

/// The skills with which the local player and its pets strike in the world, and how long each must rest.
class GameSkillMgr {
public:
    static constexpr std::uint32_t kNoSkill = 65535;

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
    /// So long the player can use none of them.
    void SetPublicCD(double seconds) { m_fPublicCD = seconds; }
    void ClearCD();
    void Update(double seconds);

    /// The skills 2348 to 2359 are phases that one learns one after the other. The one that comes next, or
    /// the last one while the player hasn't the following; kNoSkill without any.
    std::uint32_t GetCurPhaseState() const;

    // Skills of pets, by the pet's unique id, which isn't 0.

    /// False, and no change, for one that the pet has already.
    bool AddSkillByPet(std::int64_t uOnlyId, const SkillElement& element);
    /// Seconds; 0 for a skill that the pet hasn't.
    double GetSkillLeftCDTimeByPet(std::int64_t uOnlyId, std::uint32_t uSkillID) const;
    void SkillBeginCoolDownByPet(std::int64_t uOnlyId, std::uint32_t uSkillID, double seconds);

private:
    using Skills = std::map<std::uint32_t, SkillElement>;
    SkillElement* Find(std::uint32_t uSkillID);

    Skills m_mapSkill;
    std::map<std::int64_t, Skills> m_mapPetSkill;
    double m_fPublicCD = 0;
};
