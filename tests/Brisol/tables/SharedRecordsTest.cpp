#include "Brisol/tables/SharedRecords.h"

#include <gtest/gtest.h>

TEST(SharedRecords, AttributeEffectReadsItsCell) {
    const AttributeEffect plain("3*2*10"), percent("3*102*10"), loose("6*x*5"), none("3*2");
    EXPECT_EQ(plain.AttriType(), AttributeEffect::EAttriType::eType_BaseAttri);
    EXPECT_EQ(plain.AttriIndex(), 2);
    EXPECT_EQ(plain.AttriValue(), 10);
    EXPECT_FALSE(plain.IsPercent());
    EXPECT_TRUE(percent.IsPercent());
    EXPECT_EQ(percent.AttriIndex(), 2);
    EXPECT_EQ(loose.AttriIndex(), 0);
    EXPECT_FALSE(none.IsValid());
}

TEST(SharedRecords, AchievementsReadPairs) {
    CAchCfg achievement;
    EXPECT_TRUE(achievement.AddItemInfo("501*3"));
    EXPECT_TRUE(achievement.SetLevelInterval("10"));
    EXPECT_FALSE(achievement.SetLevelInterval("10*x"));
    EXPECT_EQ(achievement.ustItemID, 501);
    EXPECT_EQ(achievement.nItemCnt, 3);
    EXPECT_EQ(achievement.nMaxLevel, 0);
}
