/*
 * Checks which statuses a fighter takes on, which one gives way, and when they end. SetUp loads a
 * small item file with four statuses into the shared item table, where ApplyStatus looks them up
 * by ID and level. Some run down by the milliseconds given to CheckStatusClear, while the blessing
 * ends by the server's clock, so that clock has to be set before it is applied.
 */
#include "Brisol/combat/CCharaFightStatus.h"

#include <gtest/gtest.h>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/state/CServerTime.h"
#include "support/TestItems.h"

namespace {

constexpr int kPoison = 2401, kDrunk = 2402, kWine = 2403, kBlessing = 2404;

class CCharaFightStatusTest : public testing::Test {
protected:
    void SetUp() override {
        using enum enumItemType;
        TestItems items;
        // Two records under one ID; the priority tells the stronger from the weaker.
        for (int level = 1; level <= 2; ++level)
            items.Add<CItemStatus>(kPoison, ITEMTYPE_STATUS, "中毒", [level](CItemStatus& status) {
                status.stType = 1;
                status.iDurationTime = 5000;
                status.stPriority = static_cast<std::int16_t>(level);
                status.bNotAttack = status.bAvail = true;
            });
        items.Add<CItemStatus>(kDrunk, ITEMTYPE_STATUS, "醉", [](CItemStatus& status) {
            status.stType = 2;
            status.iDurationTime = 4000;
            status.bIsCanCong = true;
            // Two of these may be on a fighter at once; a third has to push one out.
            status.nSuperpositionCount = 2;
            status.fAddExpMul = 0.5f;
        });
        items.Add<CItemStatus>(kWine, ITEMTYPE_STATUS, "酒", [](CItemStatus& status) { status.stType = 3; });
        items.Add<CItemStatus>(kBlessing, ITEMTYPE_STATUS, "福", [](CItemStatus& status) {
            status.stType = 4;
            // In hours of the server's time: 2 gives the 7,200,000 ms expected below.
            status.stActualTime = 2;
            status.bIsClearByDead = true;
        });
        CItemDetail::GetTheItemDetail()->Load(items.File());
    }
    CCharaFightStatus m_status{CCharaFightStatus::kMostStatus};
};

TEST_F(CCharaFightStatusTest, AWeakerOneOfItsKindIsRefused) {
    EXPECT_TRUE(m_status.ApplyStatus(kPoison, 2, 1));
    EXPECT_FALSE(m_status.ApplyStatus(kPoison, 1, 1));
    // One of equal strength takes the place of the old one, so there is still one status, now with
    // master 7.
    EXPECT_TRUE(m_status.ApplyStatus(kPoison, 2, 7));
    EXPECT_EQ(m_status.GetEnableStatusNum(), 1u);
    EXPECT_EQ(m_status.GetBodyStatusByID(kPoison).stMasterID, 7);
    // The poison has bNotAttack set.
    EXPECT_FALSE(m_status.IsCanUseSkill());
    EXPECT_FALSE(m_status.ApplyStatus(kWine, 1, 1));  // lasts no time
    EXPECT_FALSE(m_status.ApplyStatus(99, 1, 1));
    // With room for no status at all, even a valid one is refused.
    EXPECT_FALSE(CCharaFightStatus(0).ApplyStatus(kPoison, 1, 1));
}

TEST_F(CCharaFightStatusTest, OfAFullStackTheFirstToEndGoes) {
    EXPECT_TRUE(m_status.ApplyStatus(kDrunk, 1, 1, 3000));
    EXPECT_TRUE(m_status.ApplyStatus(kDrunk, 1, 2, 1000));
    // Two with 0.5 each make 1.
    EXPECT_FLOAT_EQ(m_status.GetExpAddMul(), 1);
    // The stack is full with 3000 and 1000 ms left, so the one from master 2 goes. That is why
    // clearing by 3 finds something and clearing by 2 does not.
    EXPECT_TRUE(m_status.ApplyStatus(kDrunk, 1, 3));
    EXPECT_EQ(m_status.GetEnableStatusNum(), 2u);
    EXPECT_TRUE(m_status.ClearStatusByCharID(3, true));
    EXPECT_FALSE(m_status.ClearStatusByCharID(2, true));
}

TEST_F(CCharaFightStatusTest, TheyEndByTheGamesClockOrTheServers) {
    CServerTime::Instance()->SetServerTime("Tue Mar 10 08:05:09 2026");
    EXPECT_TRUE(m_status.ApplyStatus(kPoison, 1, 1));
    EXPECT_TRUE(m_status.ApplyStatus(kDrunk, 1, 1));
    EXPECT_TRUE(m_status.ApplyStatus(kBlessing, 1, 1));
    // Of 5000 and 4000 ms, 2000 and 1000 are left, so nothing ends yet. The blessing keeps its
    // full time, since the server's clock has not moved.
    EXPECT_FALSE(m_status.CheckStatusClear(3000));
    EXPECT_EQ(m_status.GetBodyStatusByID(kPoison).dwDurationTime, 2000u);
    EXPECT_EQ(m_status.GetBodyStatusByID(kBlessing).dwDurationTime, 7'200'000u);
    EXPECT_TRUE(m_status.ClearStatusFromID(kDrunk));  // the others go on
    EXPECT_TRUE(m_status.CheckStatusClear(2000));
    EXPECT_TRUE(m_status.IsCanUseSkill());
    // One second short of two hours after 08:05:09; the game's own milliseconds do not count for
    // the blessing.
    CServerTime::Instance()->SetServerTime("Tue Mar 10 10:05:08 2026");
    EXPECT_FALSE(m_status.CheckStatusClear(1));
    CServerTime::Instance()->SetServerTime("Tue Mar 10 10:05:09 2026");
    EXPECT_TRUE(m_status.CheckStatusClear(1));
    // False, for nothing is left to clear.
    EXPECT_FALSE(m_status.ClearAllStatus());
    ASSERT_EQ(m_status.EndedStatuses().size(), 2u);
    EXPECT_EQ(m_status.EndedStatuses()[1].StatusID, kPoison);
}

}  // namespace
