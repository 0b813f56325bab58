/*
 * Quest guides and unlock conditions are read from packed cells, and the tests check which entry
 * answers for a given state. The limits also depend on a global flag that selects another set of
 * columns.
 */
#include "Brisol/tables/TaskTables.h"

#include <gtest/gtest.h>

#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "support/TableText.h"

TEST(CTaskHelpTable, GuidesByStateOfTheQuest) {
    const auto& table = FillTable<CTaskHelpTable>(SparseRow<CTaskHelpTable>(
        {{1, "3000"}, {4, "2"}, {18, "101*1*30*40|101*1*50*60|7*7*7|102*2*5*6"}, {19, "102*3*0*3001"}}));
    const CTaskHelpPair* row = table.GetTaskHelpPair(3000);
    ASSERT_NE(row, nullptr);
    // The state is the second number, and the last two are x and z. Of the two entries for 101 in
    // state 1 the first wins, and "7*7*7" is skipped for having three numbers.
    EXPECT_EQ(row->GetGuildPos(101, 1), Vec3(30, 0, 40));
    EXPECT_EQ(row->GetGuildPos(102, 1), Vec3(0));
    EXPECT_EQ(row->GetGuildPos(102, 2), Vec3(5, 0, 6));
    EXPECT_EQ(row->GetGuildNpc(3).nNpcID, 3001);
    EXPECT_EQ(row->GetGuildNpc(1).nNpcID, 0);
    EXPECT_EQ(table.GetTaskTypeByID(3000), 2);
    EXPECT_EQ(table.GetTaskTypeByID(-1), -1);
}

TEST(CSystemLimit_wqTable, NeedsFollowThePresentation) {
    const auto& table =
        FillTable<CSystemLimit_wqTable>("9,Shop|shop,商城,Level|x,50,7,1,8,0,\n20,,,Task,,,,,,\n");
    const CSystemLimit_wqPair* row = table.Find(9);
    // Only the text before "|" names the type.
    EXPECT_EQ(row->LimitType, eSystemLimit_wq_LimitType::eLimitType_Level);
    EXPECT_EQ(table.Find(20)->LimitType, eSystemLimit_wq_LimitType::eLimitType_Task);
    EXPECT_EQ(row->GetNeedLevel(), 50);
    EXPECT_EQ(row->GetNeedID(), 7);
    LogicCommon::m_bQuarn = true;
    EXPECT_EQ(row->GetNeedLevel(), 0);
    EXPECT_EQ(row->GetNeedID(), 8);
    // Must be reset, or later tests would read the other conditions.
    LogicCommon::m_bQuarn = false;
}
