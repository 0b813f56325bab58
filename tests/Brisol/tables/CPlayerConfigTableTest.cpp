/*
 * Fills the player table with two rows and checks how list cells, positions and effects are taken
 * apart, and what remains of a cell that is malformed.
 */
#include "Brisol/tables/CPlayerConfigTable.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "support/TableText.h"

TEST(CPlayerConfigTable, MakesListsFromItsCells) {
    LogCapture log;
    const CPlayerConfigTable& table = FillTable<CPlayerConfigTable>(
        "0,,,,,,700,2,,,,,,1001|1002,1003,,1004,1.5x0x2,,,,,,,5*10|5*20|6,,,born|0|1|41|2|3,hit|0.5|1|42|2|3,"
        ",,\n"
        "1,,,,,,,,,,,,,2001,,,,\"1.5,0,2\",,,,,,,,,,born|1,hit|0|1|-1|0|0,,,\n");
    EXPECT_EQ(CPlayerConfigTable::Instance(), &table);
    const CPlayerConfigPair* row = table.GetPlayerCSV(0);
    ASSERT_NE(row, nullptr);
    EXPECT_EQ(row->m_uBone, 700u);
    EXPECT_EQ(row->lstNormalAttackSkills, (std::vector<std::uint32_t>{1001, 1002}));
    EXPECT_EQ(row->vGodPos, Vec3(1.5f, 0, 2));
    // The first value of a key wins, so 5*20 is ignored, and 6 is left out as it has no value.
    EXPECT_EQ(row->dicEffects, (std::map<std::uint32_t, std::uint32_t>{{5, 10}}));
    EXPECT_EQ(row->attackElement.strActionName, "hit");
    EXPECT_EQ(row->attackElement.nEffectResID, 42u);
    EXPECT_EQ(row->attackElement.fHoldTime2, 3);

    EXPECT_EQ(table.GetPlayerCSV(1)->attackElement.strActionName, "hit");  // without an effect
    // The effect id -1 in the cell becomes 0.
    EXPECT_EQ(table.GetPlayerCSV(1)->attackElement.nEffectResID, 0u);

    // The skills of all rows count, but only those from the column that holds 1001|1002; 1003
    // stands in the next one.
    EXPECT_TRUE(table.IsNormalAttackSkill(2001));
    EXPECT_FALSE(table.IsNormalAttackSkill(1003));
    // Only x separates the parts of a position; with commas it stays at zero.
    EXPECT_EQ(table.GetPlayerCSV(1)->vGodPos, Vec3(0));
    // The one error comes from "born|1", which has too few parts.
    EXPECT_EQ(log.Count(LogLevel::Error, "PlayerConfig.csv 字段 创建角色Step1-出生 出错！"), 1);
}
