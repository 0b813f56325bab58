#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "platform/Random.h"

class CBiology;
struct CClientSkillPair;
struct SAttTargetResult;

/// What a blow does, as this client works it out by itself. The server has the last word: these numbers make
/// enemies and are reported, but nobody's health follows them unless the game runs without a server.
class CFormula {
public:
    explicit CFormula(Random& random = Random::Shared()) : m_random(random) {}

    /// Hundredths that a blow hits.
    static std::int32_t BalanceMiss(std::int32_t hitRate, std::int32_t dodgeRate);

    /// One cast in the world, on at most 16 targets; those after them and those who don't fight are left out.
    /// The targets bear the attacker a grudge, and the server hears who would die of it.
    std::vector<SAttTargetResult> OnceCalcByLocalVersion(CBiology& attacker,
                                                         const std::vector<CBiology*>& targets);

    // For a game without a server; with one they do nothing and answer false.

    /// The targets feel the blows as the skill strikes home.
    static bool ApplyResults(const std::vector<SAttTargetResult>& results, const CClientSkillPair& skill);
    /// Gives HP and MP back. The dead take none.
    static bool Restore(CBiology& creature, std::int32_t hp, std::int32_t mp);
    /// Takes HP and MP, as the creature's DamageEffects have it.
    static bool ApplyMagicDamage(CBiology& creature, std::int32_t magic, std::int32_t mpDamage);

    /// All that a blow or a spell does to one target besides its number.
    struct SResult {
        std::int16_t m_stBalanceType = 0;
        std::int32_t m_iHPRestore = 0, m_iMPRestore = 0;
        std::int32_t m_iPhysicalDamage = 0, m_iMagicDamage = 0, m_nDamageMp = 0;
        std::int16_t m_ustMeAddStatusID = 0, m_ustDstAddStatusID = 0;  // statuses that come of it
        std::uint32_t m_dwSubComboStatus = 0;  // places of statuses that the target loses, a bit each
        std::array<std::int32_t, 5> m_dwClearStatus{};  // and statuses by id
        bool m_bRelive = false, m_bCriticalHit = false, m_bWard = false, m_bResist = false;
    };
    /// Takes the statuses from the target and makes the record by which everybody sees the blow. What is
    /// restored or taken by magic counts at once without a server, the blow itself when the record is shown.
    /// False when nothing has changed.
    static bool ApplyStatusResult(CBiology& target, CBiology* attacker, const SResult& result,
                                  SAttTargetResult& record);

    // A duel, where attack stands against defence.

    struct SATResult {
        std::int32_t stTagNum = 0;      // damage
        std::int32_t stElementNum = 0;  // damage by the attacker's element besides
        std::int16_t ucStatus = 0;      // flags of EFIGHTFLAG
        std::int32_t nTagHp = 0;        // what the target has left
        std::int32_t nSrcHp = 0;
    };
    /// The element is an index of FightingDataLV2::sElements; frost does no damage of its own. A blow in
    /// return is never critical.
    SATResult CalcAttack(CBiology& attacker, CBiology& target, std::int32_t element, bool bCounter);

private:
    std::int32_t Roll() { return m_random.Int(0, 10'000); }

    Random& m_random;
};
