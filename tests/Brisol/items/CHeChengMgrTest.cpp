/*
 * Checks how recipes are read from text such as "501*2|502*3", stored, found by material or
 * product, and compared with what the player's bag holds. Each test loads the item table first,
 * then fills its own CHeChengMgr and gives materials to a TestPlayer step by step.
 */
#include "Brisol/items/CHeChengMgr.h"

#include <gtest/gtest.h>

#include "support/TestItems.h"
#include "support/TestPlayer.h"

namespace {

void KnowMaterials() {
    TestItems items;
    items.Add<CItemCommon>(501, enumItemType::ITEMTYPE_OTHER, "铁");
    items.Add<CItemCommon>(502, enumItemType::ITEMTYPE_OTHER, "炭");
    CItemDetail::GetTheItemDetail()->Load(items.File());
}

TEST(CHeChengMgrTest, WhatCanBeMadeOfTheBag) {
    KnowMaterials();
    TestPlayer player;
    CHeChengMgr recipes;
    constexpr std::uint16_t kOre = 501, kCoal = 502, kSword = 901, kGem = 902;
    CHC_Item sword{.m_ustItemID = kSword, .m_emHCType = emHeCheng::emHC_Weapon, .m_unSortIndex = 2};
    ASSERT_TRUE(recipes.AnalysusMaterials("501*2|502*3", sword));
    ASSERT_EQ(sword.m_materials.size(), 2u);
    EXPECT_EQ(sword.m_materials[1].count, 3);
    EXPECT_TRUE(recipes.AddHCItemCfg(sword));
    // A second recipe for the same item is refused.
    EXPECT_FALSE(recipes.AddHCItemCfg(sword));
    CHC_Item gem{.m_ustItemID = kGem, .m_emHCType = emHeCheng::emHC_Gem, .m_unSortIndex = 1};
    EXPECT_FALSE(recipes.AnalysusMaterials("1*1|2*1|3*1|4*1|5*1|6*1", gem));
    EXPECT_FALSE(recipes.AnalysusMaterials("ore", gem));
    ASSERT_TRUE(recipes.AnalysusMaterials("501*1", gem));
    recipes.AddHCItemCfg(gem);
    // Ore serves both recipes. The gem is found first because its sort index is 1 against 2,
    // although it was added later.
    EXPECT_EQ(recipes.GetHCItemCfgbyMaterialsID(kOre)->m_ustItemID, kGem);
    EXPECT_TRUE(recipes.CheckMaterialCanHeCheng(kCoal, kSword));
    // Counts the kinds of material, ore and coal, and not the 2 + 3 pieces.
    EXPECT_EQ(recipes.GetNeedMaterialCount(kSword), 2);

    EXPECT_TRUE(recipes.GetNowCanCOFItemList(emHeCheng::emHC_MAX).empty());
    player.Give(kOre, 1);
    player.Give(kOre, 1);
    // The list is wider than what can really be made: two ores and no coal already bring in the
    // sword, while CheckIsCanHeCheng wants the coal as well.
    const auto now = recipes.GetNowCanCOFItemList(emHeCheng::emHC_MAX);
    ASSERT_EQ(now.size(), 2u);
    EXPECT_EQ(now[0]->m_ustItemID, kGem);
    EXPECT_EQ(recipes.GetNowCanCOFItemList(emHeCheng::emHC_Weapon).size(), 1u);
    EXPECT_FALSE(recipes.CheckIsCanHeCheng(kSword));
    player.Give(kCoal, 3);
    EXPECT_TRUE(recipes.CheckIsCanHeCheng(kSword));
}

TEST(CHeChengMgrTest, AMaterialServesForManyItems) {
    KnowMaterials();
    TestPlayer player;
    CHeChengMgr recipes;
    constexpr std::uint16_t kOre = 501;
    for (std::uint16_t item = 901; item <= 906; ++item) {
        CHC_Item recipe{.m_ustItemID = item, .m_emHCType = emHeCheng::emHC_Other};
        EXPECT_TRUE(recipes.AnalysusMaterials("501*1", recipe));
        recipes.AddHCItemCfg(recipe);
    }
    EXPECT_TRUE(recipes.CheckMaterialCanHeCheng(kOre, 906));
    player.Give(kOre, 1);
    // One ore is enough to list all six recipes, since each is judged by itself and listing uses
    // nothing up.
    EXPECT_EQ(recipes.GetNowCanCOFItemList(emHeCheng::emHC_Other).size(), 6u);
}

}  // namespace
