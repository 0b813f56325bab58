/*
 * Checks how fight values are put together from a base and the layers added to it. GetFinalVal
 * works the sum out anew, while the final fields hold the result of the last update, so the order
 * of calls matters.
 */
#include "Brisol/messages/FightingDataLV2.h"

#include <gtest/gtest.h>

#include "Brisol/messages/CBaseFightInfo.h"
#include "Brisol/tables/SharedRecords.h"

TEST(FightingDataLV2, ANewValueOfTheServerReplacesWhatOthersAdded) {
    FightingDataLV2 data;
    data.sAtt.nbase = 100;
    data.sAtt.item_extra = 20;
    data.sCritRate.nbase = 7;
    // The 50 replaces the base of 100 and clears the 20 from items too, otherwise the result would
    // be 70.
    data.UpdateSingleData(0, {0.f, 50});
    data.UpdateSingleData(11, {0.f, 50});  // rates come with the whole record only
    // Here the second number of the pair becomes the rate; ApplyExtra below takes the first for
    // the same index 16.
    data.UpdateSingleData(16, {2.5f, 3});
    EXPECT_EQ(data.sAtt.GetFinalVal(), 50);
    EXPECT_EQ(data.sCritRate.GetFinalVal(), 7);
    EXPECT_FLOAT_EQ(data.sMoveRate.GetFinalVal(), 3.f);
}

TEST(FightingDataLV2, ALayerComesAndGoesByItself) {
    FightingDataLV2 data;
    data.sAtt.nbase = 100;
    data.sElements[2].item_stAtt = -5;
    data.ApplyExtra(FightLayer::Status, {{0, {0.f, 30}}, {16, {0.5f, 9}}, {19, {0.f, 4}}});
    data.Updatefinal();
    EXPECT_EQ(data.sAtt.final, 130);
    EXPECT_FLOAT_EQ(data.sMoveRate.final, 0.5f);
    // The item's -5 is not shown as a negative attack; the result stops at 0.
    EXPECT_EQ(data.sElements[2].final_Att, 0);
    data.ClearLayer(FightLayer::Status);
    EXPECT_EQ(data.sAtt.GetFinalVal(), 100);
    // Still 130, because clearing a layer doesn't refresh final; Updatefinal has to be called
    // again.
    EXPECT_EQ(data.sAtt.final, 130);
}

TEST(FightingDataLV2, AurasReachTheRatesToo) {
    FightingDataLV2 data;
    data.ApplyExtra(FightLayer::Skill, {{efightAttr_Crit, {0.f, 30}}});
    EXPECT_EQ(data.sCritRate.GetFinalVal(), 0);
    data.ApplyExtra(FightLayer::Auras, {{efightAttr_Crit, {0.f, 30}}, {efightAttr_Att, {0.f, 5}}});
    const FightingDataLV2 twice = data + data * 1.5f;
    // 30 plus 45 from the auras; the 30 given to the Skill layer doesn't count. For the attack, 5
    // plus 7.5 ends as 12, as the fraction is dropped.
    EXPECT_EQ(twice.sCritRate.final, 75);
    EXPECT_EQ(twice.sAtt.auras_extra, 12);
}
