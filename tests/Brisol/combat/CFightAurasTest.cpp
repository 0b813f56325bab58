/*
 * Checks that auras add to a fighter's attributes in a layer that is worked out afresh at each
 * ApplyAurasAttr, and that their number is limited.
 */
#include "Brisol/combat/CFightAuras.h"

#include <gtest/gtest.h>

#include "Brisol/tables/BuffTables.h"
#include "support/TableText.h"

TEST(CFightAuras, AddUpInALayerOfTheirOwn) {
    FillTable<CAurasTable>(
        "1,a,,,,3,360,,,,0,0,,0#3,0#10|11#5|16#0.1\n"
        "2,b,,,,3,360,,,,0,0,,,0#10|16#0.2|19#4\n");
    CFightAuras auras;
    FightingDataLV1 base;
    FightingDataLV2 fight;
    const CBaseFightInfo info{base, fight};
    fight.sAtt.nbase = 100;
    EXPECT_TRUE(auras.ApplyAuras(1, 2));
    // A lower level does not replace the one that is held.
    EXPECT_FALSE(auras.ApplyAuras(1, 1));
    EXPECT_TRUE(auras.ApplyAuras(2, 1));
    auras.ApplyAurasAttr(info);
    // 100 of its own and 10 from each aura; the move rate is 0.1 + 0.2.
    EXPECT_EQ(fight.sAtt.final, 120);
    EXPECT_EQ(fight.sCritRate.final, 5);
    EXPECT_FLOAT_EQ(fight.sMoveRate.final, 0.3f);
    EXPECT_EQ(base[BATTR_STRENGTH].auras_extra, 3);
    EXPECT_TRUE(auras.DelAuras(1));
    EXPECT_FALSE(auras.DelAuras(1));
    auras.ApplyAurasAttr(info);
    EXPECT_EQ(fight.sAtt.final, 110);
    // With aura 2 these fifteen make 16, and there is no room for 18.
    for (std::uint16_t id = 3; id < 18; ++id)
        EXPECT_TRUE(auras.ApplyAuras(id, 1));  // unknown ones do nothing
    EXPECT_FALSE(auras.ApplyAuras(18, 1));
    EXPECT_FALSE(auras.ApplyAuras(17, 2));
}
