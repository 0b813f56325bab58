/*
 * Small records that several tables share are checked without any table: they are built from the
 * text of a cell or filled by a call, and refusals must leave their fields unset.
 */
#include "Brisol/tables/SharedRecords.h"

#include <gtest/gtest.h>

TEST(SharedRecords, AttributeEffectReadsItsCell) {
    // A cell reads as type*index*value. An index above 100 means percent, so 102 is index 2 as a
    // percentage.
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

TEST(SharedRecords, NumbersShareAWord) {
    std::int32_t word = 0, high = 0, low = 0;
    for (const std::int32_t y : {0, 7, 127}) {
        // 16777215 is the largest 24-bit number. With the low part full, any overlap with the high
        // part would change one of the two on reading back.
        CBiteWise::Write_EquipRand(word, y, 16777215);
        CBiteWise::Read_Hi_EquipRand(high, word);
        CBiteWise::Read_Lo_EquipRand(low, word);
        EXPECT_EQ(high, y);
        EXPECT_EQ(low, 16777215);
    }
    WQCommon::SCommonKeyValueFloat none;
    none.DefInit(-1);
    // -1 and 4294967295 are the same 32 bits.
    EXPECT_TRUE(none.Null(4294967295u));
}

TEST(SharedRecords, WantedTasksNeedAllTheirNumbers) {
    STableWanted wanted;
    // The third cell has four numbers instead of five. Nothing is stored then, not even the valid
    // 1.5 of the first cell.
    EXPECT_FALSE(wanted.AddWanted("1*1.5*2*2.5*3", "1*2*3*4*5", "1*2*3*4", "1*2*3*4*5"));
    EXPECT_EQ(wanted.fAmplificationExp[1], 0);
    EXPECT_TRUE(wanted.AddWanted("1*1.5*2*2.5*3", "1*2*3*4*5", "6*7*8*9*10", "1*2*3*4*5"));
    EXPECT_EQ(wanted.fAmplificationExp[1], 1.5f);
    EXPECT_EQ(wanted.nOnceRefRate[4], 10);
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
