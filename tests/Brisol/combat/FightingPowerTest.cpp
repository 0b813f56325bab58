/*
 * Checks the one number that sums up how strong a creature or a piece of equipment is. Both tests
 * fill shared tables first, since the sums depend on the rows found there.
 */
#include "Brisol/combat/FightingPower.h"

#include <gtest/gtest.h>

#include "Brisol/combat/CEquipData.h"
#include "Brisol/messages/FightingDataLV2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/tables/CUpBaseAttrTable.h"
#include "Brisol/tables/CcharmodulusTable.h"
#include "support/TableText.h"
#include "support/TestItems.h"

TEST(FightingPower, AddsUpWhatACreatureHas) {
    FillTable<CcharmodulusTable>("1,150,50,30\n");
    FillTable<CUpBaseAttrTable>("2,a,,,,,,,,,,,,,20,,,,,,,,,,,,,,,,,,,,\n");
    FightingDataLV2 data;
    data.sAtt.nbase = 100;
    // The defence comes from another layer than the rest, yet counts the same.
    data.sDef.item_extra = 50;
    data.sHPMax.nbase = 1000;
    data.sCritValue.nbase = 10;
    data.sHitValue.nbase = 30;
    // Fits 100 + 50 + 1000 / 2 + 10 + 30, less the 20 in the table.
    EXPECT_EQ(FightingPower::ProcessFightingPowerByAll(1, data), 670u);
    // There is no row for profession 2, so nothing can be reckoned.
    EXPECT_EQ(FightingPower::ProcessFightingPowerByAll(2, data), 0u);
    // A sum below zero ends at 0, as the result has no sign to carry it.
    data.sAtt.nbase = -5000;
    EXPECT_EQ(FightingPower::ProcessFightingPowerByAll(1, data), 0u);
}

TEST(FightingPower, CountsTheFirstAttributeOfAPiece) {
    constexpr int kSword = 101, kRobe = 102, kAttack = 22, kDefence = 23, kHpMax = 24;
    TestItems items;
    items.Add<CItemEquip>(kSword, enumItemType::ITEMTYPE_WEAPON, "剑", [](CItemEquip& sword) {
        sword.sAddAttrValue[0] = {.stAttrIndex = kAttack, .stBaseValue = 120};
        // This second attribute must not show in the result: the sword counts 120, not 129.
        sword.sAddAttrValue[1] = {.stAttrIndex = kDefence, .stBaseValue = 9};
    });
    items.Add<CItemEquip>(kRobe, enumItemType::ITEMTYPE_ARMOUR, "袍", [](CItemEquip& robe) {
        robe.sAddAttrValue[0] = {.stAttrIndex = kHpMax, .stBaseValue = 300};
    });
    CItemDetail::GetTheItemDetail()->Load(items.File());
    const auto power = [](std::uint16_t id) {
        SCharItem item;
        item.itembaseinfo.ustItemID = id;
        return CEquipData(item, 1).m_nFightPower;
    };
    EXPECT_EQ(power(kSword), 120u);
    // Health counts half here too: 300 gives 150.
    EXPECT_EQ(power(kRobe), 150u);
    // An ID that the item file does not have gives 0.
    EXPECT_EQ(power(9), 0u);
}
