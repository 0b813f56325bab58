/*
 * Maps, monsters, people and treasure tables are filled from CSV text and checked through their
 * lookups, from plain finds to searches over the whole table. Where a lookup draws at random, the
 * rows are built so that a single result is possible. Faulty cells are mixed in to show what is
 * kept, what falls back to zero and what is logged. One test writes a real file in a temporary
 * folder and reads it back.
 */
#include <gtest/gtest.h>

#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CPaTaTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/CSpeedUpFight_wqTable.h"
#include "Brisol/tables/CreputelistTable.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/tables/XunBaoTables.h"
#include "platform/Log.h"
#include "support/TableText.h"
#include "support/TemporaryFolder.h"

TEST(CWorldMapCfgTable, FindsTheShortestWay) {
    using Table = CWorldMapCfgTable;
    // Column 25 lists the neighbours of a city, and both ends of a road have to name each other
    // for it to work in both directions.
    const auto city = [](std::string_view id, std::string_view neighbours) {
        return SparseRow<Table>({{0, id}, {20, "True"}, {25, neighbours}});
    };
    const auto& table = FillTable<Table>(city("1", "2|3") + city("2", "1|4") + city("3", "1|4") +
                                         city("4", "2|3|5") + city("5", "4") + city("6", ""));
    using Path = std::vector<std::int32_t>;
    EXPECT_EQ(table.GetCityPath(1, 3), (Path{1, 3}));
    // 1-2-4-5 and 1-3-4-5 are equally short; the neighbour listed first decides.
    EXPECT_EQ(table.GetCityPath(1, 5), (Path{1, 2, 4, 5}));
    // City 6 exists but no road reaches it, and the path is then the destination alone, not empty.
    // An empty path means that the start is unknown. A caller has to tell the two apart.
    EXPECT_EQ(table.GetCityPath(1, 6), (Path{6}));
    EXPECT_EQ(table.GetCityPath(7, 1), Path());
    EXPECT_EQ(table.GetShowCityList().size(), 6u);
}

TEST(CWorldMapCfgTable, ReadsItsLists) {
    LogCapture log;
    using Table = CWorldMapCfgTable;
    const auto& table =
        FillTable<Table>(SparseRow<Table>({{0, "1"},
                                           {3, "临安\\n城"},
                                           {9, "10|20.5|0"},
                                           {10, "1"},
                                           {21, "3001|3002"},
                                           {22, "101*5|102"},
                                           {23, "3000*2"}}) +
                         SparseRow<Table>({{0, "2"}, {9, "10|20"}, {10, "6"}, {17, "3"}, {23, "3000"}}));
    const CWorldMapCfgPair* row = table.GetMainCity();
    ASSERT_NE(row, nullptr);
    EXPECT_EQ(row->m_strMapName, "临安\n城");
    EXPECT_EQ(table.GetMapPageName(0), row->m_strMapName);
    EXPECT_EQ(table.GetMapPageName(2), "");  // there are two
    EXPECT_EQ(table.GetMapPageNameByID(1), row->m_strMapName);
    // Row 2 sets 3 in column 17; an id without a row gives 0.
    EXPECT_EQ(table.GetDifficultyNum(2), 3);
    EXPECT_EQ(table.GetDifficultyNum(3), 0);
    EXPECT_EQ(row->m_vecMapBtnPos, Vec3(10, 20.5f, 0));
    EXPECT_EQ(row->m_lstShowNpc, (std::vector<std::int32_t>{3001, 3002}));
    // The faulty "102" is left out and 101 kept, while the error quotes the whole cell.
    EXPECT_EQ(row->m_dicRewardItem.size(), 1u);
    EXPECT_EQ(row->m_nActTaskState, 2);
    // A position needs three numbers, so "10|20" gives the zero vector and not a partly filled
    // one. In the same way a task without its state loses its id too.
    EXPECT_EQ(table.Find(2)->m_vecMapBtnPos, Vec3(0));
    EXPECT_EQ(table.Find(2)->m_nActTaskID, 0);
    EXPECT_EQ(log.Count(LogLevel::Error, "WorldMapCfg.csv的RewardItem配置错误：101*5|102"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "WorldMapCfg.csv的ActTask配置错误：3000"), 1);
}

TEST(CWorldCityCfgTable, RoadsLeadBothWays) {
    LogCapture log;
    const auto& table = FillTable<CWorldCityCfgTable>("1,3,7,10*20|30*40\n2,7,4,1*1\n3,1,2,1*1|2\n");
    using Path = std::vector<Vec3>;
    EXPECT_EQ(table.GetMovePath(3, 7), (Path{{10, 20, 0}, {30, 40, 0}}));
    // The road is listed once, from 3 to 7, and its points are turned round for the way back.
    EXPECT_EQ(table.GetMovePath(7, 3), (Path{{30, 40, 0}, {10, 20, 0}}));
    // Row 2 is listed from 7 to 4, and asking from 4 to 7 gives an empty path, so a way back is
    // not found for every listed road.
    EXPECT_EQ(table.GetMovePath(4, 7), Path());
    EXPECT_EQ(table.GetMovePath(1, 2).size(), 1u);
    // The index counts the points of the cell from zero. It is the "2" in row 3 that is reported,
    // not row 1.
    EXPECT_EQ(log.Count(LogLevel::Error, "City MovePos is ERROR!!! Index=1"), 1);
}

TEST(CSceneMapPointTable, ReadsIdsAndTheTowerLineUp) {
    using Table = CSceneMapPointTable;
    const auto& table = FillTable<Table>(
        SparseRow<Table>({{0, "1"}, {2, "2001*2|2002|2003*1*1|2004|2005"}, {20, "2011*1"}, {45, "101|102"}}) +
        SparseRow<Table>({{0, "2"}, {20, "0|2012"}}));
    const CSceneMapPointPair* row = table.Find(1);
    // A missing count means 1.
    EXPECT_EQ(row->m_lstMonsterID[0].Count, 2);
    EXPECT_EQ(row->m_lstMonsterID[2].Count, 1);
    EXPECT_EQ(row->GetMonsterID(4), 2005);
    EXPECT_EQ(row->GetMonsterID(5), 0);
    // The tower line-up takes the first four monsters and then the boss, so 2005 is left out.
    EXPECT_EQ(row->m_lstPaTaMonsters, (std::vector<std::int32_t>{2001, 2002, 2003, 2004, 2011}));
    EXPECT_EQ(row->m_lstDropInfo.size(), 2u);
    EXPECT_TRUE(row->IsHaveBoss());
    // Whether there is a boss is judged by the first id, here 0, while IsBoss also finds the ones
    // after it.
    EXPECT_FALSE(table.Find(2)->IsHaveBoss());
    EXPECT_TRUE(table.Find(2)->IsBoss(2012));
}

TEST(CSceneMapPointTable, DrawsTeams) {
    using Table = CSceneMapPointTable;
    // Columns 4 and 5 both hold 5, so a size drawn between them can only be 5.
    const auto& table = FillTable<Table>(
        SparseRow<Table>({{0, "1"}, {2, "2001*2|2001*5"}, {4, "5"}, {5, "5"}, {20, "2011"}}) +
        SparseRow<Table>({{0, "2"}, {2, "2001"}}));
    using Team = std::map<std::int32_t, std::int32_t>;
    const CSceneMapPointPair* row = table.Find(1);
    // The fixed team brings two of 2001, and the monster met fills the rest: 5 - 2 = 3. A boss
    // comes once, whatever the size.
    EXPECT_EQ(row->GetCurMonsterTeam(2002, false)[2002], 3);
    EXPECT_EQ(row->GetCurMonsterTeam(2011, false)[2011], 1);
    EXPECT_EQ(row->CreateMonsterIDAndNum().Count, 5);
    // 2001 is listed twice; the first count stays.
    EXPECT_EQ(row->GetConfigTeam(row->m_lstMonsterID), (Team{{2001, 2}}));
    // Row 2 sets no size, so the team is empty unless the second argument asks for the monster
    // itself, which then comes once.
    EXPECT_EQ(table.Find(2)->GetCurMonsterTeam(2002, false), Team());
    EXPECT_EQ(table.Find(2)->GetCurMonsterTeam(2002, true), (Team{{2002, 1}}));
}

TEST(NpcTables, NamesTypesAndPrizes) {
    using Table = CNpcTable;
    const auto& people =
        FillTable<Table>(SparseRow<Table>({{0, "3001"}, {1, "铁匠\\n老周"}, {10, "Transport|车夫"}}));
    EXPECT_EQ(people.GetNpcName(3001), "铁匠\n老周");
    EXPECT_EQ(people.GetNpcName(1), "");
    EXPECT_EQ(people.Find(3001)->m_strNpcType, "Transport");
    const auto& matches = FillTable<CNpcQieCuoTable>("1,3001,,,,5|5|x|70000,\n");
    // One id is left of four: the repeat, the text and 70000, too large for 16 bits, are dropped.
    EXPECT_EQ(matches.Find(1)->m_lstShowItemIDs, (std::vector<std::uint16_t>{5}));

    const auto monster = [](std::string_view id, std::string_view name, std::string_view type) {
        return SparseRow<CMonsterTable>({{0, id}, {1, name}, {26, type}});
    };
    const auto& monsters = FillTable<CMonsterTable>(monster("2001", "精英\\n山贼", "Boss|首领") +
                                                    monster("2002", "精英\\n山贼", "Normal"));
    // Both monsters have the same name, and the first row wins. The name is matched after "\n" has
    // become a line break.
    EXPECT_EQ(monsters.GetMonsterByName("精英\n山贼"), monsters.Find(2001));
    EXPECT_EQ(monsters.Find(2001)->GetMonsterType(), eMonster_MonsterType::eMonsterType_Boss);
}

TEST(NPCCommonTable, MakesItsFileFromNothing) {
    const TemporaryFolder folder;
    const std::string file = folder / "npc_common.csv";
    // Saving a table that was never loaded still writes the headings, which is why the file can be
    // loaded and has its 14 columns.
    ASSERT_TRUE(NPCCommonTable().Save(file, true));
    NPCCommonTable table;
    EXPECT_TRUE(table.Load(file));
    EXPECT_EQ(table.GetText().GetCols(), 14);
    EXPECT_EQ(table.GetText().GetArrCName()[13], "随机喊话（最多3条）");
}

TEST(XunBaoTables, ChestsAndFinds) {
    LogCapture log;
    const auto& maps = FillTable<CXunBao_Tu_wqTable>("1,101|101,1*1|2*1|3*1|4*1|5*1|6*1|7*1,,8*2\n2,,1,,\n");
    // Repeats are kept in this list, unlike the items that the people show.
    EXPECT_EQ(maps.Find(1)->m_ulstZhuYaoItemID.size(), 2u);
    // A chest holds five finds at most; the last two of the seven are dropped.
    EXPECT_EQ(maps.Find(1)->m_BaoXiang30.size(), 5u);
    EXPECT_EQ(maps.Find(1)->m_BaoXiang90.at(8), 2);
    EXPECT_EQ(log.Count(LogLevel::Error, "XunBao_Tu_wq BaoXiang30 is ERROR!!! Index=2"), 1);
    const auto& finds = FillTable<CXunBao_Ku_wqTable>("1,1,101*5,,\n2,2,101*9,,\n3,1,0*4,,\n");
    EXPECT_EQ(finds.GetKuList(1).size(), 2u);
    // The list of shown items has one entry for each id. 101 keeps its first amount, 5 and not 9,
    // and id 0 is left out.
    ASSERT_EQ(finds.GetShowItem().size(), 1u);
    EXPECT_EQ(finds.GetShowItem().at(101), 5);
}

TEST(CPaTaTable, RewardsOfAFloor) {
    const auto& table = FillTable<CPaTaTable>("1,,,,,,,101*1*1,101*2|102*1,103*5,,,\n2,,,,,,,101*3,,,,,\n");
    // "101*1*1" has a number too many for a single reward and is refused, while "101*3" in row 2
    // is read.
    EXPECT_EQ(table.Find(1)->m_pMatch_FirstReward.nItemID, 0);
    EXPECT_EQ(table.Find(1)->m_lstMatch_NormalReward.size(), 2u);
    EXPECT_EQ(table.Find(1)->m_lstMatch_AllReward.at(103), 5);
    EXPECT_EQ(table.Find(2)->m_pMatch_FirstReward.nItemCnt, 3);
}

TEST(CSpeedUpFight_wqTable, LevelsByScore) {
    const auto& table = FillTable<CSpeedUpFight_wqTable>("1,,0,1,\n2,,100,1.5,\n3,,300,2,\n");
    // The row with the highest score not above the given one decides: 99 stays at level 1 and 100
    // reaches 2. A score below the first row still gets level 1.
    for (const auto& [score, level] : {std::pair{-5, 1}, {99, 1}, {100, 2}, {1000, 3}})
        EXPECT_EQ(table.GetFightSpeedByScore(score), level) << score;
    EXPECT_EQ(table.GetMaxIndex(), 3);
}

TEST(CreputelistTable, TitlesByNameAndList) {
    using Table = CreputelistTable;
    const auto& table =
        FillTable<Table>(SparseRow<Table>({{0, "1"}, {1, "TitleName"}, {5, "1*50||3*20"}, {7, "58"}}));
    // The empty part between the two bars is skipped.
    EXPECT_EQ(table.Find(1)->mapAttr, (std::map<std::int16_t, std::int32_t>{{1, 50}, {3, 20}}));
    // Names are matched without regard to case, unlike the labels of the interface.
    EXPECT_EQ(table.GetReputeByName("titlename"), table.Find(1));
    EXPECT_EQ(table.GetReputeByName(""), nullptr);
    EXPECT_EQ(table.GetReputeByToptitleIndex(58), nullptr);
}
