/*
 * Small CSV texts are loaded into the item, shop, arena and tower tables, and the lookups built
 * from them are compared with values worked out by hand. Many cells hold lists split by "|" with
 * fields split by "*", and the tables differ in what they do with a repeated key: some keep the
 * first amount, others add the amounts up. The tests pin that choice table by table, along with
 * the defaults for empty cells.
 */
#include <gtest/gtest.h>

#include "Brisol/shop/DiscountTables.h"
#include "Brisol/tables/ArenaTables.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/tables/TowerTables.h"
#include "platform/Log.h"
#include "support/TableText.h"

TEST(ItemTables, ProductsComeFromTheTextOfTheChannel) {
    const std::string rows =
        SparseRow<CDiamondTable>(
            {{0, "1"}, {3, "￥30"}, {4, "$4.99"}, {11, "1"}, {21, "one\\ntwo"}, {25, "card"}}) +
        SparseRow<CDiamondTable>({{0, "2"}, {1, "301"}, {3, "free"}, {25, "silver"}});
    const std::string text = TableText(std::size(CDiamondTable::kColumns), rows);
    LogCapture log;
    // The table is loaded directly and not through FillTable because the file name matters: the
    // same bytes are refused under one name, leaving no rows, and accepted under the other.
    CDiamondTable table;
    EXPECT_FALSE(table.Load(AsBytes(text), "Diamond_other.csv"));
    EXPECT_EQ(table.Rows().size(), 0u);
    EXPECT_TRUE(table.Load(AsBytes(text), "Diamond.csv"));

    // The currency sign before each price is dropped. "free" has no number to read and is reported
    // once.
    EXPECT_FLOAT_EQ(table.GetDiamondPair(1)->m_fRMB, 30);
    EXPECT_FLOAT_EQ(table.GetDiamondPair(1)->m_fRMBES, 4.99f);
    EXPECT_EQ(table.GetDiamondPair(1)->m_strDesc, "one\ntwo");
    EXPECT_EQ(log.Count(LogLevel::Error, "free"), 1);
    EXPECT_EQ(table.GetDiamondByVIPLevel(1), table.GetDiamondPair(1));
    // Row 2 leaves its VIP cell empty, yet level 0 does not find it.
    EXPECT_EQ(table.GetDiamondByVIPLevel(0), nullptr);
    EXPECT_EQ(table.GetDiamondPairBySendString("silver")->GetItemID(), 301);
    EXPECT_EQ(table.GetDiamondPairBySendString(""), nullptr);
}

TEST(ItemTables, PacksHoldUpToThreeItems) {
    LogCapture log;
    const auto& table =
        FillTable<CDiscount_wqTable>("1,,,11*1|12*2|13*3|14*4,,,,,,2,5,,,3*401*1\n2,,,11*1|12,,,,,,2,,,,\n");
    const CDiscount_wqPair& pack = *table.GetDiscount_wqPair(1);
    // The fourth item, 14, is dropped because a pack has three places.
    EXPECT_EQ(pack.ustItemIDs, (std::array<std::uint16_t, 3>{11, 12, 13}));
    EXPECT_EQ(pack.m_mapProfessionItem.at(3).nItemID, 401);
    EXPECT_FALSE(pack.IsUnlockLv(4));
    EXPECT_EQ(log.Count(LogLevel::Error, "Discount_wq is ERROR!!! MCID=2"), 1);
    // Pack 2 is still listed under its kind although its item cell is faulty.
    EXPECT_EQ(table.GetMapDiscountCSV(2).size(), 2u);
    EXPECT_TRUE(table.GetMapDiscountCSV(1).empty());
}

TEST(ItemTables, ArenaRanksAndItsRoad) {
    const auto& ranks = FillTable<CBiWuDaHuiTable>("1,1,0,,,5*2|6*1|5*9\n2,3,0,,,\n");
    // Row 1 holds rank 1 and row 2 begins at 3. Rank 250 belongs to the last row, which has no
    // upper end, while rank 2 falls in the gap and gets null.
    EXPECT_EQ(ranks.GetBiWuDaHuiPair(0, 250), ranks.GetBiWuDaHuiPair(2));
    EXPECT_EQ(ranks.GetBiWuDaHuiPair(0, 2), nullptr);
    EXPECT_EQ(ranks.GetBiWuDaHuiPair(1, 1), nullptr);
    // The first amount stays; the later 9 neither replaces it nor adds to it.
    EXPECT_EQ(ranks.GetBiWuDaHuiPair(1)->m_lstShowItem.at(5), 2);  // listed twice

    const auto& road =
        FillTable<CBiWuZhiLuTable>("1,100,5*1,6*1|7*2,1\n2,200,8*1,6*3|7|9*1,1\n3,300,5*4,6*5,0\n");
    // A malformed reward keeps its place as an empty one, so the reward after it stays at index 2.
    EXPECT_EQ(road.GetBiWuZhiLuPair(2)->GetBaoDianVipReward(1).ustItemId, 0);
    EXPECT_EQ(road.GetBiWuZhiLuPair(2)->GetBaoDianVipReward(2).ustItemId, 9);
    // Item 6 is summed over the whole road: 1 + 3 + 5 = 9.
    EXPECT_EQ(road.GetBiWuZhiLuVipRewardCfg().at(6), 9);
    EXPECT_EQ(road.GetLevelMax(), 3);
    EXPECT_EQ(road.GetShowLevelMax(), 2);
    // The points in the table are totals, not steps. 150 + 100 = 250 passes 200 but not 300, so
    // the answer is 3, one above the last level reached; starting from 3 it is 4, beyond the
    // table.
    EXPECT_EQ(road.GetAddExpAfterLevel(0, 150, 100), 3);
    EXPECT_EQ(road.GetAddExpAfterLevel(0, 100, 100), 3);  // exactly the points of the second level
    EXPECT_EQ(road.GetAddExpAfterLevel(3, 0, 0), 4);
    // The paid rewards of levels 1 and 2 are both granted, 1 + 3 = 4 of item 6. Of the ordinary
    // rewards only level 2 counts, since level 1 is passed as already reached, so item 8 is there
    // and item 5 is not.
    const ItemCounts rewards = road.GetBuyVipGetReward(2, 1);
    EXPECT_EQ(rewards.at(6), 4);
    EXPECT_EQ(rewards.at(8), 1);
    EXPECT_FALSE(rewards.contains(5));
    EXPECT_TRUE(road.GetBuyVipGetReward(0, 0).empty());
}

TEST(ItemTables, WaysToAnItem) {
    const auto& ways = FillTable<CJumpToUI_wqTable>("1,3|5|3|x,,,WQ_Shops|more,\n2,3,,,,\n");
    // Row 1 names option 3 twice but is listed under it once, next to row 2.
    EXPECT_EQ(ways.GetJumpOptionByID(3).size(), 2u);
    EXPECT_EQ(ways.GetJumpOptionByID(5).size(), 1u);
    EXPECT_EQ(CJumpToUI_wqTable::GetJumpType(ways.GetJumpToUI_wqPair(1)->m_strJumpType),
              eJumpToUI_wq_JumpType::eJumpType_WQ_Shops);
}

TEST(ItemTables, SuitsAndRefining) {
    const auto& suits = FillTable<CEquipSuit_wqTable>(
        "7,,,11,12,,,-1,-1,2#3*101*5|6*0*120,2#6*1*1,x#1*1*1\n9,,,11,,,,,,,,\n");
    const CEquipSuit_wqPair& suit = *suits.GetEquipSuit_wqPair(7);
    // Empty and -1 parts are not counted. The effects for two pieces are gathered from two cells,
    // 2 + 1 = 3, and the group with "x" for a piece count adds nothing.
    EXPECT_EQ(suit.SuitPartCount(), 2);
    EXPECT_EQ(suit.DictSuitEffects.at(2).size(), 3u);
    EXPECT_EQ(*suits.GetSuitIdsByItemId(11), (std::vector<std::int32_t>{7, 9}));
    // Empty part cells must not be indexed as item 0.
    EXPECT_EQ(suits.GetSuitIdsByItemId(0), nullptr);

    const auto& refining = FillTable<CJingLian_wqTable>("1,,401*2|402*5|401*1,\n");
    // Here repeated keys add up: 2 + 1 = 3.
    EXPECT_EQ(refining.GetJingLian_wqPair(1)->m_dictAffixCount.at(401), 3);
}

TEST(ItemTables, RecipesAndTheirChances) {
    const auto& books = FillTable<CBook_Elixir_wqTable>(
        SparseRow<CBook_Elixir_wqTable>({{0, "1"}, {5, "301|302|x|301"}, {11, "512*2"}}));
    // Repeated ids and text that is no number are left out, and the order of the cell is kept.
    EXPECT_EQ(books.GetBook_Elixir_wqPair(1)->m_lstMaterialItemIDs, (std::vector<std::uint16_t>{301, 302}));
    EXPECT_EQ(books.GetBook_Elixir_wqPair(1)->m_aryQualityItemCount[2], 2);
    const auto& rates = FillTable<CMaterialLevelRate_Equip_wqTable>("1,3*20|4*10|3*50,,,,,\n");
    // The first rate for quality 3 stays; the later 50 is ignored.
    EXPECT_EQ(rates.GetMaterialLevelRate_Equip_wqPair(1)->m_dcitQualityRates.at(1),
              (std::map<std::int32_t, std::int32_t>{{3, 20}, {4, 10}}));
}

TEST(ItemTables, TowerFloorsWeighWhatIsOnThem) {
    const auto& floors = FillTable<CBabelTowerFloorTable>("1,,,,,,,,\n2,,,5000,1,2,3,4,5\n");
    // Empty weights have defaults, 10000 for a passed floor and 100 for an element, so an empty
    // cell does not mean zero.
    EXPECT_EQ(floors.GetBabelTowerFloorPair(1)->m_nProbeValue_Passed, 10000);
    EXPECT_EQ(floors.GetBabelTowerFloorPair(1)->GetElementProbeValue(3), 100);
    EXPECT_EQ(floors.GetBabelTowerFloorPair(2)->GetElementProbeValue(10), 2);
    EXPECT_EQ(floors.GetBabelTowerFloorPair(2)->GetElementProbeValue(16), 0);
    const auto& points = FillTable<CBabelTowerCheckPointTable>("1,1,2,1\n2,5,5,1\n3,9,5,2\n");
    // Floor 8 is not listed and takes the row of floor 5, since the next one starts at 9.
    EXPECT_EQ(points.GetBabelTowerCheckPointByFloorNum(8)->m_nIndex, 2);
    EXPECT_EQ(points.GetBabelTowerCheckPointByFloorNum(1), nullptr);
}
