/*
 * Shop, refresh and reward tables are filled from short CSV texts, and their grouped or ranged
 * lookups are compared with expected rows. A group nobody belongs to comes back empty, while a
 * single row that is not found comes back as null.
 */
#include "Brisol/tables/ShopTables.h"

#include <gtest/gtest.h>

#include "Brisol/tables/CMonthlyCalendarSign_wqTable.h"
#include "Brisol/tables/CRebates_wqTable.h"
#include "Brisol/tables/CRefreshConsumeTable.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/RecruitTables.h"
#include "platform/Log.h"
#include "support/TableText.h"

TEST(ShopTables, ListGoodsBySellerAndShelf) {
    const auto& lists = FillTable<CNpcShopListTable>("1,3001,7,,,\n2,3002,8,,,\n3,3001,7,,,\n");
    ASSERT_EQ(lists.GetNpcShopItems(3001).size(), 2u);
    EXPECT_EQ(lists.GetNpcShopItems(3001)[1]->m_nIndex, 3);
    EXPECT_TRUE(lists.GetNpcShopItems(3003).empty());

    const auto& shop = FillTable<CShops_wqTable>("5,101,1,1,10,9\n4,1001,3,1,90,1\n3,102,1,5,40,9\n");
    // The row ids run 5, 4, 3 and goods 101 of row 5 still comes first, so the shelf is not sorted
    // by rising id.
    const auto material = shop.GetGoodsShelfFilter(emTOVU_Shops_GoodsShelf::eShopsGoodsShelf_Material);
    ASSERT_EQ(material.size(), 2u);
    EXPECT_EQ(material[0]->m_nGoodsID, 101);
    EXPECT_TRUE(shop.GetGoodsShelfFilter(emTOVU_Shops_GoodsShelf::eShopsGoodsShelf_Week).empty());
}

TEST(ShopTables, RandomGoodsHaveACountAndAQuality) {
    const auto& table = FillTable<CRandomShop_wqTable>("1,101,0,0,,,,,,,,\n2,101,-1,-1,,,,,,,,\n");
    // A count or quality of 0 is raised to 1, but -1 is kept as it stands.
    EXPECT_EQ(table.Find(1)->m_nItemNum, 1);
    EXPECT_EQ(table.Find(1)->m_nQuality, 1);
    EXPECT_EQ(table.Find(2)->m_nItemNum, -1);
}

TEST(CRefreshConsumeTable, UsesBeyondTheTableCostWhatTheLastCosts) {
    const auto& table = FillTable<CRefreshConsumeTable>("1,10,,,,,,,,,\n2,20,,,,,,,,,\n5,50,,,,,,,,,\n");
    // Null is turned into -1 so that "no row" can be compared like a price.
    const auto price = [&table](int uses) {
        const CRefreshConsumePair* row = table.GetRefreshConsumePairByID(uses);
        return row ? row->m_nSFSilver : -1;
    };
    EXPECT_EQ(price(2), 20);
    // Use 3 has no row and takes the next one above, that of 5. Use 9 is past the end and takes
    // the last; 0 comes before the first use and finds nothing.
    EXPECT_EQ(price(3), 50);
    EXPECT_EQ(price(9), 50);
    EXPECT_EQ(price(0), -1);
    EXPECT_EQ(FillTable<CRefreshConsumeTable>("").GetRefreshConsumePairByID(1), nullptr);
}

TEST(RewardTables, ReadTheirFirstRewards) {
    LogCapture log;
    const auto& rebates = FillTable<CRebates_wqTable>("1,60,101*5|102*1|103*1,900\n2,80,101|102*1,901\n");
    // Two rewards are kept at most, so 103 is dropped.
    ASSERT_EQ(rebates.Find(1)->m_lstReward.size(), 2u);
    EXPECT_EQ(rebates.Find(1)->m_lstReward.at(101), 5);
    EXPECT_EQ(rebates.Find(2)->m_lstReward.at(102), 1);  // a bad reward before it hides nothing
    EXPECT_EQ(log.Count(LogLevel::Error, "Rebates_wq is ERROR!!! MCID=2"), 1);

    const auto& signs = FillTable<CMonthlyCalendarSign_wqTable>("1,1,31,101*5\n2,2,1,102*6\n");
    EXPECT_EQ(signs.GetDay(2, 1)->m_lstReward.at(102), 6);
    EXPECT_EQ(signs.GetDay(2, 30), nullptr);
}
