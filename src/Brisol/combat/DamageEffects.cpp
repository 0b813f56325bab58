/*
 * Turns damage into what is left of HP and MP, what falls back on the attacker, and what the
 * attacker gains. The functions change no state; the caller gets the results and has to store
 * them.
 */
#include "Brisol/combat/DamageEffects.h"

#include <algorithm>

#include "platform/Numbers.h"

DamageEffects::Vitals DamageEffects::ApplyMagicDamage(Vitals vitals, std::int32_t magic,
                                                      std::int32_t mpDamage) const {
    std::int64_t damage = magic;
    if (fDamage2MpRatioPer > 0) {
        const double share = std::min(fDamage2MpRatioPer / 100.0, 1.0) * magic;
        const std::int64_t ratio = std::max(iDamage2MpRatio, 1);
        const std::int64_t left = vitals.nMp - static_cast<std::int64_t>(share / static_cast<double>(ratio));
        // A negative rest is MP that was lacking, and its damage returns to HP. With magic 100, 50
        // hundredths, ratio 2 and 10 MP, the share of 50 needs 25 MP; 15 are lacking, so HP loses
        // 100 - (50 - 30) = 80.
        damage -= static_cast<std::int64_t>(share) + std::min<std::int64_t>(left, 0) * ratio;
        vitals.nMp = static_cast<std::int32_t>(std::max<std::int64_t>(left, 0));
    }
    vitals.nHp = static_cast<std::int32_t>(std::max<std::int64_t>(vitals.nHp - damage, 0));
    // Comes after the magic damage, so it takes only from the MP that is left.
    vitals.nMp = std::max(vitals.nMp - std::min(mpDamage, vitals.nMp), 0);
    return vitals;
}

std::int32_t DamageEffects::Reflected(std::int32_t damage) const {
    return CutTo<std::int32_t>(std::max(fDamageReflectRatio, 0.0f) * static_cast<double>(damage));
}

std::int32_t DamageEffects::Gained(std::int32_t targetHp) const {
    return CutTo<std::int32_t>(iLifeStolenVal +
                               std::max(fLifeStolenRate, 0.0f) * static_cast<double>(targetHp));
}
