#pragma once
#include <optional>
#include <vector>

#include "Brisol/messages/CombatRecords.h"
#include "Brisol/world/CBiologyEnmity.h"
#include "Brisol/world/FreezeTimeRecord.h"
#include "platform/FrameTime.h"
#include "platform/Math.h"

class CBiology;
struct CClientSkillPair;
struct HitPointFeedbackParam;

/// The health of a creature that fights in the world, as far as the server tells it, and the blows that are
/// on their way to it. One sees it over the head of whoever is hurt.
class Wounds {
public:
    explicit Wounds(CBiology& owner) : m_owner(owner) {}
    Wounds(const Wounds&) = delete;

    std::int32_t GetHp() const { return m_hp; }
    std::int32_t GetMaxHp() const { return m_max; }
    void SetHp(std::int32_t hp, std::int32_t max);
    /// A blow that strikes home so many seconds later. The skill, if there is one, tells how it is felt and
    /// whether it strikes more than once; the number counts the first time.
    void AddDamageResult(const SAttTargetResult& result, double seconds,
                         const CClientSkillPair* skill = nullptr);
    /// What a blow has done to its health, at once and without a blow that one sees.
    void Count(const SAttTargetResult& result);
    /// Those that are on their way miss it.
    void ClearDamageResult() {
        m_blows.clear();
        m_sinceLastBlow.reset();
    }
    /// A blow that nobody survives is on its way.
    bool AwaitsLastBlow() const;
    /// Seconds since a blow that nobody survives has struck home; none without one.
    std::optional<double> SinceLastBlow() const { return m_sinceLastBlow; }
    /// Whom it blames for them.
    CBiologyEnmity& GetEnmity() { return m_enmity; }
    /// A blow still holds it.
    bool IsInFreezeTime() const { return m_freeze.IsInFreezeTime(); }
    /// One feels blows by the real clock, and slides by the game's.
    void Update(const FrameTime& time);

private:
    struct Blow {
        double seconds;
        SAttTargetResult result;
        const CClientSkillPair* skill;
        std::size_t hitPoint;  // of the skill
    };
    void Take(const Blow& blow);
    void Feel(const Blow& blow);
    void Push(Vec2 way);
    void Slide(double seconds);
    void SendPosToServer() const;

    CBiology& m_owner;
    std::int32_t m_hp = 0, m_max = 0;
    std::vector<Blow> m_blows;
    std::optional<double> m_sinceLastBlow;
    CBiologyEnmity m_enmity;
    Vec2 m_push{0};          // metres that a blow still moves it
    double m_pushLasts = 0;  // seconds
    FreezeTimeRecord m_freeze;
};
