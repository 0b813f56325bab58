#pragma once
#include <cstdint>
#include <vector>

#include "platform/Random.h"

class CBiology;
struct SAttTargetResult;

/// What a blow does, as this client works it out by itself. The server has the last word: these numbers are
/// shown, make enemies and are reported, but nobody's health follows them.
class CFormula {
public:
    explicit CFormula(Random& random = Random::Shared()) : m_random(random) {}

    /// Hundredths that a blow hits.
    static std::int32_t BalanceMiss(std::int32_t hitRate, std::int32_t dodgeRate);

    /// One cast in the world, on at most 16 targets; those after them and those who don't fight are left out.
    /// The targets bear the attacker a grudge, and the server hears who would die of it.
    std::vector<SAttTargetResult> OnceCalcByLocalVersion(CBiology& attacker,
                                                         const std::vector<CBiology*>& targets);
    /// The numbers rise from the targets.
    static void ShowResults(const std::vector<SAttTargetResult>& results);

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
