#pragma once
#include <cstdint>

struct CcharmodulusPair;

/// What has become of a blow: flags of SAttTargetResult::ucStatus.
enum EFIGHTFLAG : std::int16_t {
    eFIGHT_NOFLAG = 0,
    eFIGHT_RELIVE = 1,
    eFIGHT_MISS = 2,
    eFIGHT_BEKILLED = 4,
    eFIGHT_BACKSTRIKE = 8,
    eFIGHT_CRITICALHIT = 16,
    eFIGHT_DEADLYHIT = 32,
    eFIGHT_CANCEL = 64,
    eFIGHT_ERROR = 128,
    eFIGHT_WARD = 256,
    eFIGHT_RESIST = 512,
    eFIGHT_IMMUMITY_PHYSIC = 1024,
    eFIGHT_IMMUMITY_MAGIC = 2048,
};

/// The small sums of a blow. They need the attacker's row of the table charmodulus: without it a blow does
/// nothing, and the log gets an error.
struct NormalAttackBuffer {
    /// Hundredths that a blow hits; `exact` and `dodge` are hundredths, too.
    static std::int32_t BalanceMiss(std::int32_t exact, std::int32_t dodge);
    static std::int32_t BalanceDamage_Physic(std::int32_t attack, const CcharmodulusPair* row);
    /// Whether there is one.
    static bool CheckRow(const CcharmodulusPair* row);
};
