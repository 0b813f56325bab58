#pragma once
#include <vector>

#include "Brisol/messages/CombatRecords.h"
#include "Brisol/world/CBiologyEnmity.h"
#include "platform/FrameTime.h"
#include "platform/Math.h"

class CBiology;
struct CClientSkillPair;
struct HitPointFeedbackParam;

/// When a blow is felt, on the real clock, and who has struck it.
struct CSeeDamgeCompare {
    double m_fTime = 0;
    std::int64_t m_uOnlyID = 0;

    bool operator==(const CSeeDamgeCompare&) const = default;
};

/// The health of a creature that fights in the world, as far as the server tells it, and the blows that are
/// on their way to it. One sees it over the head of whoever is hurt.
class Wounds {
public:
    explicit Wounds(CBiology& owner) : m_owner(owner) {}
    Wounds(const Wounds&) = delete;

    std::int32_t GetHp() const { return m_hp; }
    std::int32_t GetMaxHp() const { return m_max; }
    /// Only monsters and robot players may have more than their highest value.
    void SetHp(std::int32_t hp, std::int32_t max);
    bool IsHurt() const { return m_hp > 0 && m_hp < m_max; }
    /// The inner force. Its highest value only rises.
    std::int32_t GetMp() const { return m_mp; }
    std::int32_t GetMaxMp() const { return m_maxMp; }
    void SetMp(std::int32_t mp) {
        m_mp = mp;
        SetMaxMp(mp);
    }
    void SetMaxMp(std::int32_t max) { m_maxMp = std::max(m_maxMp, max); }

    /// A blow that strikes home so many seconds later, or before that at the hit points of its attacker's
    /// clip. The skill, if there is one, tells how it is felt and whether it strikes more than once; the
    /// number counts the first time. False, and nothing happens, for a second one of the same moment and
    /// attacker that a robot player is told of.
    bool AddDamageResult(const SAttTargetResult& result, double seconds,
                         const CClientSkillPair* skill = nullptr);
    /// The attacker's clip has come to such a point: what it has sent strikes home now.
    void OnSeeDamage(const CBiology& attacker, const HitPointFeedbackParam& param);
    /// What a blow has done to its health, at once and without a blow that one sees.
    void Count(const SAttTargetResult& result);
    /// Those that are on their way miss it.
    void ClearDamageResult();
    /// A blow that nobody survives is on its way.
    bool AwaitsLastBlow() const;
    /// Whom it blames for them.
    CBiologyEnmity& GetEnmity() { return m_enmity; }
    /// One feels blows by the real clock.
    void Update(const FrameTime& time);

private:
    struct Blow {
        double seconds;
        SAttTargetResult result;
        const CClientSkillPair* skill;
        std::size_t hitPoint;  // of the skill
        CSeeDamgeCompare key;
    };
    /// How it is felt is what the hit point of the clip says, or else the table in its order.
    void Take(const Blow& blow, const HitPointFeedbackParam* param);
    void DirectHitPoint(const Blow& blow, const HitPointFeedbackParam* param);

    CBiology& m_owner;
    std::int32_t m_hp = 0, m_max = 0;
    std::int32_t m_mp = 0, m_maxMp = 0;
    std::vector<Blow> m_blows;
    CBiologyEnmity m_enmity;
};
