#pragma once
#include <cstdint>

/// What somebody's statuses make of the damage that he takes or does.
struct DamageEffects {
    float fDamage2MpRatioPer = 0;      // hundredths of magic damage that his MP bears
    std::int32_t iDamage2MpRatio = 0;  // the damage that a point of MP bears, at least 1
    float fDamageReflectRatio = 0;     // the share of a blow that falls back on the attacker
    std::int32_t iDamageChengedRate = 0;
    float fDamageChengedRatePer = 0;
    float fLifeStolenRate = 0;        // the share of the target's HP that the attacker gains,
    std::int32_t iLifeStolenVal = 0;  // and what he gains besides
    float fMPStolenRate = 0;
    std::int32_t iMPStolenVal = 0;
    float fSuckPer = 0;  // the share of damage that a shield absorbs
    std::int16_t stPerDamageNeedMp = 0, stSuckMaxTemp = 0;

    struct Vitals {
        std::int32_t nHp = 0;
        std::int32_t nMp = 0;
    };
    /// What is left after magic damage, and damage to his MP alone. What his MP can't bear costs HP.
    Vitals ApplyMagicDamage(Vitals vitals, std::int32_t magic, std::int32_t mpDamage) const;
    /// What falls back on who has struck him.
    std::int32_t Reflected(std::int32_t damage) const;
    /// What he gains from striking somebody who has so much HP.
    std::int32_t Gained(std::int32_t targetHp) const;
};
