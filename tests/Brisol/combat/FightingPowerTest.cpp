#include "Brisol/combat/FightingPower.h"

#include <gtest/gtest.h>

#include "Brisol/messages/FightingDataLV2.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/tables/CUpBaseAttrTable.h"
#include "Brisol/tables/CcharmodulusTable.h"
#include "support/TableText.h"

TEST(FightingPower, AddsUpWhatACreatureHas) {
    FillTable<CcharmodulusTable>("1,150,50,30\n");
    FillTable<CUpBaseAttrTable>("2,a,,,,,,,,,,,,,20,,,,,,,,,,,,,,,,,,,,\n");
    FightingDataLV2 data;
    data.sAtt.nbase = 100;
    data.sDef.item_extra = 50;
    data.sHPMax.nbase = 1000;
    data.sCritValue.nbase = 10;
    data.sHitValue.nbase = 30;
    EXPECT_EQ(FightingPower::ProcessFightingPowerByAll(1, data), 670u);
    EXPECT_EQ(FightingPower::ProcessFightingPowerByAll(2, data), 0u);
    data.sAtt.nbase = -5000;
    EXPECT_EQ(FightingPower::ProcessFightingPowerByAll(1, data), 0u);
}

TEST(FightingPower, CountsTheFirstAttributeOfAPiece) {
    CItemEquip sword;
    EXPECT_EQ(FightingPower::GetEquipFightValue(sword), 0u);
    sword.sAddAttrValue[0] = {.stAttrIndex = 22, .stBaseValue = 120};
    sword.sAddAttrValue[1] = {.stAttrIndex = 23, .stBaseValue = 9};
    EXPECT_EQ(FightingPower::GetEquipFightValue(sword), 120u);
    sword.sAddAttrValue[0] = {.stAttrIndex = 24, .stBaseValue = 300};
    EXPECT_EQ(FightingPower::GetEquipFightValue(sword), 150u);
}
