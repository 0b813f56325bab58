#pragma once
#include <map>
#include <vector>

#include "Brisol/messages/CombatRecords.h"
#include "platform/Math.h"

struct CClientSkillPair;

/// One cast of a skill, with all that it does to its targets.
///     creature.m_SkillCastInfo->AddElement(result);  // the target feels it when the skill strikes home
class SkillCastInfo {
public:
    static constexpr std::uint64_t kNoTarget = ~std::uint64_t{0};

    std::uint32_t uSkillID = 0;  // GlobleConfig::s_nInvalidSkillID
    std::uint32_t uSkillLevel = 1;
    std::uint64_t uTargetID = kNoTarget;
    Vec3 vCastPos{0};
    Quat qvCastQuater{1, 0, 0, 0};
    std::uint32_t m_nComboeSkillID = 0;
    double m_fBeginTime = 0;  // on the real clock; 0 before it has begun
    double m_fLatestHit = 0;  // seconds after that, when no clip tells of a hit; see AttackState::LatestHit
    bool m_hasHit = false;    // the clip has told of one
    std::vector<SAttTargetResult> m_listResult;
    /// Where it strikes, by hit point, when that is around places instead of around who casts it.
    std::map<std::uint16_t, std::vector<Vec3>> vlstMultiPos;

    SkillCastInfo() = default;
    explicit SkillCastInfo(const CClientSkillPair& skill) { SetSkill(skill); }
    void SetSkill(const CClientSkillPair& skill);
    /// Null for a skill that no table knows.
    const CClientSkillPair* Row() const;
    /// Seconds from now until its first blow strikes home by the table; 0 for one that should have done so
    /// already.
    double UntilHit() const;

    /// Keeps a result, and has the target feel it at that time.
    bool AddElement(const SAttTargetResult& result);
    /// False for a place that isn't there.
    bool DelElement(std::size_t uIndex);
    /// The first one that is the same in everything.
    bool DelElement(const SAttTargetResult& result);
    /// All zero when there is none.
    SAttTargetResult GetElement(std::int64_t shAttackerWho, std::int64_t shTargetWho) const;

private:
    const CClientSkillPair* m_skill = nullptr;  // else the table's row
};
