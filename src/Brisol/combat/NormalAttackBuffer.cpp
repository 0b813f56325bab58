/*
 * Works out a blow's chance to hit and its physical damage, and logs a missing row.
 */
#include "Brisol/combat/NormalAttackBuffer.h"

#include <algorithm>

#include "Utilites/DebugCustom.h"

std::int32_t NormalAttackBuffer::BalanceMiss(std::int32_t exact, std::int32_t dodge) {
    // Dodge counts at least 1: 95 against 20 gives 75, but 100 against 0 gives 99.
    return std::clamp(std::max(exact, 0) - std::max(dodge, 1), 0, 100);
}

std::int32_t NormalAttackBuffer::BalanceDamage_Physic(std::int32_t attack, const CcharmodulusPair* row) {
    if (!row) DebugCustom::LogError("NormalAttackBuffer::BalanceDamage_Physic Error");
    return row ? std::max(attack, 1) : 0;
}

bool NormalAttackBuffer::CheckRow(const CcharmodulusPair* row) {
    if (!row) DebugCustom::LogError("NormalAttackBuffer::BalanceDamage_Magic Error");
    return row != nullptr;
}
