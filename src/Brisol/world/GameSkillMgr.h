#pragma once
#include <cstdint>
#include <map>
#include <vector>

#include "PellorEngine/Singleton.h"

class CBiology;
class CMainRolePlayer;
class SkillCastInfo;
struct SCharSkill;

/// A skill that the local player has learned.
struct SkillElement {
    /// As his record has it.
    static SkillElement Of(const SCharSkill& skill);

    std::uint32_t ustSkillID = 65535;  // none
    std::int32_t stSkillLevel = 1;
    bool bAvailable = false;  // of those at hand: it can be used now
    std::int64_t dwCurSkillExp = 0;
    bool bLocked = false;
    double fCDTotalTime = 0;  // seconds that it rests after a use
    double fCDLeftTime = 0;   // and that are left of them
};

struct ActorSkill {
    std::uint32_t uSkillID = 0;
    bool bLocked = false;
    double fCDTotalTime = 0, fCDLeftTime = 0;
};

/// The skills with which the local player and its pets strike in the world, and how long each must rest.
class GameSkillMgr : public Singleton {
public:
    static constexpr std::uint32_t kNoSkill = 65535;

    GameSkillMgr() : Singleton(true) {}
    static GameSkillMgr* GetInstance();

    /// The player has entered the world: each takes the place of the one that he had.
    void UpdateSkills(const std::vector<SkillElement>& actorSkills);
    /// False, and no change, for one that is there already.
    bool AddSkill(const SkillElement& element);
    void DeleteSkill(std::uint32_t skillid) { m_mapSkill.erase(skillid); }
    /// Null for one that the player hasn't learned.
    const SkillElement* GetSkill(std::uint32_t uSkillID) const;
    /// 1 for one that the player hasn't learned.
    std::int32_t GetSkillLevel(std::uint32_t uSkillID) const;
    void SetSkill(std::uint32_t uSkillID, std::int32_t stSkillLevel);
    void LockSkill(std::uint32_t uSkillID, bool bLock);
    const std::map<std::uint32_t, SkillElement>& GetAllSkill() const { return m_mapSkill; }

    /// Asks the player to use it: false when he can't.
    bool CastSkill(std::uint32_t uSkillID, CMainRolePlayer& SkillCaster) const;
    /// What a cast begins with: its target, or else the caster's own place.
    static SkillCastInfo MakeCast(std::uint32_t uSkillID, const CBiology& SkillCaster,
                                  const CBiology* target);
    /// The places that each hit point of a skill strikes around, when it is aimed at places.
    static void ApplyMutiPosBySperialSkill(const CBiology& SkillCaster, SkillCastInfo& castskill);

    /// Unknown, locked and resting skills can't be used.
    bool IsAvailable(std::uint32_t uSkillID) const;
    /// Seconds; 0, with a line in the log, for one that the player hasn't learned.
    double GetSkillLeftCDTime(std::uint32_t uSkillID) const;
    /// As long as its table says.
    void SkillBeginCoolDown(std::uint32_t uSkillID, std::int32_t uSkillLevel);
    /// So long the player can use none of them.
    void SetPublicCD(double seconds) { m_fPublicCD = seconds; }
    double PublicCD() const { return m_fPublicCD; }
    void ClearCD();
    /// Another player comes: forgets all skills, with those of the pets.
    void CleanUp();
    /// Skills rest by the game's clock.
    void SingletonAfterUpdate(const FrameTime& time) override;

    /// The skills 2348 to 2359 are phases that one learns one after the other. The one that comes next, or
    /// the last one while the player hasn't the following; kNoSkill without any.
    std::uint32_t GetCurPhaseState() const;

    // Skills of pets, by the pet's unique id, which isn't 0.

    /// False, and no change, for one that the pet has already.
    bool AddSkillByPet(std::int64_t uOnlyId, const SkillElement& element);
    /// Seconds; 0, with a line in the log, for a skill that the pet hasn't.
    double GetSkillLeftCDTimeByPet(std::int64_t uOnlyId, std::uint32_t uSkillID) const;
    void SkillBeginCoolDownByPet(std::int64_t uOnlyId, std::uint32_t uSkillID, std::int32_t uSkillLevel);

private:
    using Skills = std::map<std::uint32_t, SkillElement>;
    SkillElement* Find(std::uint32_t uSkillID);
    void UpdateAvailable();

    Skills m_mapSkill;
    std::map<std::int64_t, Skills> m_mapPetSkill;
    double m_fPublicCD = 0;
};
