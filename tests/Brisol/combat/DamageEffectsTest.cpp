/*
 * Checks how magic damage is split between health and MP, and how much of a blow is thrown back or
 * turned into health.
 */
#include "Brisol/combat/DamageEffects.h"

#include <gtest/gtest.h>

TEST(DamageEffects, MpBearsAShareOfMagicDamage) {
    struct Case {
        float percent;
        int ratio, hp, mp, magic, mpDamage, hpLeft, mpLeft;
    };
    // In the third case MP bears half of 100 at 2 damage a point: 25 and the 5 of its own leave
    // 10. In the fourth, 10 MP bear only 20, so health loses 80. A ratio of 0 counts as 1.
    const Case cases[] = {
        {0, 0, 100, 50, 30, 0, 70, 50},  {0, 0, 100, 50, 150, 60, 0, 0},   {50, 2, 100, 40, 100, 5, 50, 10},
        {50, 2, 100, 10, 100, 0, 20, 0}, {100, 0, 100, 10, 10, 0, 100, 0},
    };
    for (const Case& c : cases) {
        const DamageEffects effects{.fDamage2MpRatioPer = c.percent, .iDamage2MpRatio = c.ratio};
        const DamageEffects::Vitals left = effects.ApplyMagicDamage({c.hp, c.mp}, c.magic, c.mpDamage);
        EXPECT_EQ(left.nHp, c.hpLeft) << c.percent << ' ' << c.magic;
        EXPECT_EQ(left.nMp, c.mpLeft) << c.percent << ' ' << c.magic;
    }
}

TEST(DamageEffects, SomeStrikeBackOrLiveFromIt) {
    const DamageEffects effects{.fDamageReflectRatio = 0.25f, .fLifeStolenRate = 0.1f, .iLifeStolenVal = 7};
    // 24.75 is cut to 24; the gain is 200 * 0.1 + 7.
    EXPECT_EQ(effects.Reflected(99), 24);
    EXPECT_EQ(effects.Gained(200), 27);
    EXPECT_EQ(DamageEffects{}.Reflected(99) + DamageEffects{}.Gained(200), 0);
}
