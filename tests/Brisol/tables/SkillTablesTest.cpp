/*
 * The tables behind skills, talents and books turn packed cells into values by level, grade or
 * profession. The tests walk across each threshold, one step below, on and above it, because that
 * is where these lookups change their answer. They also check the scale of stored numbers, which
 * differs between tables and even between columns of one table.
 */
#include <gtest/gtest.h>

#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/CUpBaseAttrTable.h"
#include "Brisol/tables/CskillTable.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/tables/TianShuTables.h"
#include "platform/Log.h"
#include "support/TableText.h"

TEST(CMingGe_wqTable, ValuesByLevelAndTheBestFirst) {
    LogCapture log;
    const auto& table = FillTable<CMingGe_wqTable>("5,,,,3,,,1*10|2*25|3*45\n2,,,,5,,,1*10|2\n9,,,,3,,,\n");
    const CMingGe_wqPair* stone = table.Find(5);
    // Level 0 is answered as level 1, but a level past the last entry gives 0 and not the last
    // value.
    for (const auto& [level, value] : {std::pair{0, 10}, {1, 10}, {2, 25}, {3, 45}, {4, 0}})
        EXPECT_EQ(stone->GetProByLevel(level), value) << level;
    EXPECT_EQ(table.Find(2)->GetProByLevel(1), 10);
    EXPECT_EQ(log.Count(LogLevel::Error, "CMingGe_wq.csv的LevelPro配置错误：1*10|2"), 1);
    std::vector<int> ids;
    for (const CMingGe_wqPair* row : table.GetMingGeSorted()) ids.push_back(row->m_nID);
    // The larger value in column 4 comes first: stone 2 has 5, the others 3. Stones 5 and 9 are
    // equal and stay in the order 5, 9.
    EXPECT_EQ(ids, (std::vector{2, 5, 9}));
}

TEST(CTianFu_wqTable, AddsUpTheFirstTwoBonuses) {
    LogCapture log;
    using Table = CTianFu_wqTable;
    const auto& table =
        FillTable<Table>(SparseRow<Table>({{0, "1"}, {3, "1"}, {6, "101*500|101*300|103*50"}}) +
                         SparseRow<Table>({{0, "2"}, {3, "3"}, {6, "101"}}));
    // Only the first two entries count, and both name 101, which is stored under key 1: 500 + 300
    // = 800. The third entry, for 103, is left out.
    EXPECT_EQ(table.Find(1)->arrFightAttribute, (std::map<std::int32_t, std::int32_t>{{1, 800}}));
    EXPECT_TRUE(table.Find(1)->IsXianTian());
    EXPECT_FALSE(table.Find(2)->IsXianTian());
    EXPECT_EQ(log.Count(LogLevel::Error, "TianFu_wq is ERROR!!! ID=2"), 1);
    EXPECT_EQ(table.GetTianFuListByTianFuType(Tovu_TianFuType::emTF_ChengZhang).size(), 1u);
}

TEST(CTianShu_ZSTable, MovesRiseWithTheBook) {
    LogCapture log;
    using Table = CTianShu_ZSTable;
    const auto& table = FillTable<Table>(
        SparseRow<Table>({{0, "1"}, {2, "命中\\n+{0}"}, {5, "3"}, {6, "1*1*50|2*5*80|3*10*125"}}) +
        SparseRow<Table>({{0, "2"}, {5, "8"}, {8, "1*1*0*250"}}) +
        SparseRow<Table>({{0, "3"}, {5, "1"}, {6, "1*1"}}));
    const CTianShu_ZSPair* move = table.Find(1);
    // Each entry of column 6 reads as level of the move, book level that unlocks it, value. With
    // unlocks at 1, 5 and 10, book level 4 still gives 1 and 40 stays at 3.
    for (const auto& [book, level] : {std::pair{0, 0}, {1, 1}, {4, 1}, {5, 2}, {9, 2}, {10, 3}, {40, 3}})
        EXPECT_EQ(move->GetZhaoShiLevel(book), level) << book;
    EXPECT_EQ(move->GetZhaoShiUnLockLevel(3), 10);
    EXPECT_EQ(move->GetZhaoShiUnLockLevel(4), 0);
    // Values in column 6 are in tenths: 80 gives 8, and 125 gives the 12.5 put in place of {0}
    // below.
    EXPECT_FLOAT_EQ(move->GetAddProVar(2), 8);
    // True only on the exact book level that unlocks a step, not on every level above it.
    EXPECT_TRUE(move->IsUpLevel(5));
    EXPECT_FALSE(move->IsUpLevel(6));
    EXPECT_EQ(move->GetDesc(10), "命中\n+12.5");
    // Column 8 is in hundredths for this row, 250 giving 2.5.
    EXPECT_FLOAT_EQ(table.Find(2)->GetAddProVar(1), 2.5f);
    EXPECT_EQ(log.Count(LogLevel::Error, "TianShu_ZS is ERROR!!! m_strRate=3"), 1);

    const auto& levels = FillTable<CTianShu_LvTable>("40,,111*20,112,,,,,,\n0,,,,,,,,,\n");
    // The row for level 0 stands last, so the maximum must be taken over all rows.
    EXPECT_EQ(levels.GetLevelMax(), 40);
    EXPECT_EQ(levels.Find(40)->m_ConsumeItem.nItemCnt, 20);
    // An item without its count is dropped whole, id included.
    EXPECT_EQ(levels.Find(40)->m_ThroughItem.nItemID, 0);
}

TEST(CskillTable, ReadsWhatASkillGives) {
    using Table = CskillTable;
    const auto& table = FillTable<Table>(
        SparseRow<Table>({{0, "1601"}, {7, "3*150"}, {11, "2*101*7*102|3*x"}, {13, "5|6"}, {16, "-1"}}) +
        SparseRow<Table>({{0, "999"}, {16, "2|30"}}));
    const CskillPair* skill = table.GetItemSkillInfo(1601, 1);
    ASSERT_NE(skill, nullptr);
    EXPECT_EQ(skill->ustAddAttrIndex[1], 3);
    EXPECT_EQ(skill->nAddAttrValue[1], 150);
    // The second record, "3*x", is dropped. In the first, 7 becomes 0 but its place is kept, so
    // 102 stays at index 2.
    ASSERT_EQ(skill->ustMeAddStatusID.size(), 1u);
    EXPECT_EQ(skill->ustMeAddStatusID[0].ustSkillLevel, 2);
    EXPECT_EQ(skill->ustMeAddStatusID[0].ustStatusID, (std::array<std::uint16_t, 5>{101, 0, 102, 0, 0}));
    EXPECT_EQ(skill->ustClearStatus, (std::vector<std::uint16_t>{5, 6}));
    // -1 opens the skill to every profession; a list opens only those it names.
    EXPECT_TRUE(skill->cLearnProfessionReq[9]);

    EXPECT_TRUE(table.GetskillPair(999)->cLearnProfessionReq[2]);
    EXPECT_FALSE(table.GetskillPair(999)->cLearnProfessionReq[3]);
    // Skill 999 exists, as the line above shows, but is not found as the skill of an item. For
    // 1601 a level without a row gives null and not the row of level 1.
    EXPECT_EQ(table.GetItemSkillInfo(999, 1), nullptr);
    EXPECT_EQ(table.GetItemSkillInfo(1601, 2), nullptr);
}

TEST(CSkill_TuPo_wqTable, PricesByGrade) {
    LogCapture log;
    const auto& table = FillTable<CSkill_TuPo_wqTable>(
        "1,3001*5|3002*2|3003*1,,,,,,3001*1,,,,60,70,,,\n2,3001*5,3001,,,,,,,,,,,,,\n3,,,,,,,,,,,,,,,\n");
    const CSkill_TuPo_wqPair* row = table.Find(1);
    // Two materials are kept at most. Grades outside the table, such as 0 here and 6 below, give
    // an empty or zero answer.
    ASSERT_EQ(row->GetMijiLevelupCossume(1).size(), 2u);
    EXPECT_EQ(row->GetMijiLevelupCossume(1).at(3002), 2);
    EXPECT_TRUE(row->GetMijiLevelupCossume(0).empty());
    EXPECT_EQ(row->GetMijiLevelupRefund(2).at(3001), 1);
    EXPECT_EQ(row->GetMijiBreachTime(2), 70);
    EXPECT_EQ(row->GetMijiBreachTime(6), 0);
    // The cap of a grade is the highest row whose cost cell holds text. Row 2 has the faulty
    // "3001" for grade 2: it is logged as an error and still makes the cap 2. Row 3 is empty and
    // raises nothing.
    for (const auto& [grade, cap] : {std::pair{0, 0}, {1, 2}, {2, 2}, {3, 0}, {6, 0}})
        EXPECT_EQ(table.GetPinJieMaxLevel(grade), cap) << grade;
    EXPECT_EQ(log.Count(LogLevel::Error, "Skill_TuPo_wq is ERROR!!! Index=2"), 1);
}
