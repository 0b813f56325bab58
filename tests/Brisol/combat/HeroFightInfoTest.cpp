/*
 * Checks that single values from the server reach the right attribute of a hero's numbers, which
 * HeroFightInfo changes in place through a reference.
 */
#include "Brisol/combat/HeroFightInfo.h"

#include <gtest/gtest.h>

#include "Brisol/tables/SharedEnums.h"
#include "Brisol/tables/SharedRecords.h"

TEST(HeroFightInfo, ANewValueReachesItsAttribute) {
    const auto number = [](auto id) { return static_cast<std::int32_t>(id); };
    FightingHeroDataLV2 data;
    // This 9 must be gone later: the new 40 is the whole value, not 49.
    data.sAttack.item_extra = 9;
    data.ustDaoMian = 5;
    const HeroFightInfo info{data};
    info.UpdateSingleDataLv1(number(enumTovu_BaseAttr::enumBase_NeiLi), {0, 7});
    info.UpdateSingleDataLv2(1, {0, 40});
    info.UpdateSingleDataLv2(15, {0, 3});
    // Numbers just outside the known ones, and far from them, change nothing.
    for (int unknown : {0, 16, 99, -1}) info.UpdateSingleDataLv2(unknown, {0, 1000});
    info.Updatefinal();
    EXPECT_EQ(data.sNeiLi.final, 7);
    EXPECT_EQ(data.sAttack.final, 40);
    EXPECT_EQ(data.sToxicDeepenPer.final, 3);
    EXPECT_EQ(data.ustDaoMian, 5);
    // 3.5 is cut to 3, while ustDaoMian is not scaled.
    FightingHeroDataLV2 half = data * 0.5f;
    EXPECT_EQ(half.sNeiLi.final, 3);
    EXPECT_EQ(half.ustDaoMian, 5);
    HeroFightInfo{half}.ClearLayer(FightLayer::Base);
    EXPECT_EQ(half.sAttack.GetFinalVal(), 0);
}
