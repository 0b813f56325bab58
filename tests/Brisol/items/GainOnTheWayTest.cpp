#include <gtest/gtest.h>

#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/MapChange.h"
#include "support/GameFixture.h"

namespace {

struct GainOnTheWayTest : GameFixture {};

/// The payment is confirmed while the player leaves.
TEST_F(GainOnTheWayTest, IsToldOnTheNextMap) {
    EXPECT_TRUE(MapChange::ReqFlyToMap(7, true));
    Server([](Player& player) { player.Give(2, 600); });
    EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    Settle();
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

TEST_F(GainOnTheWayTest, IsStillToldAtHome) {
    GuideData::GetInstance()->SetAllGuideFinished();
    EnterMap(11);
    Click("WQ_Fight_MonsterInfo/Button_Escape");
    Server([](Player& player) { player.Give(2, 600); });
    EXPECT_TRUE(Until([this] { return IsShown("GeneralGetItemTipsBox"); }));
    MapChange::ReqReturnMainCity(false, false, false, false);
    EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    Settle();
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

TEST_F(GainOnTheWayTest, WhoStaysBehindSaysNothingMore) {
    constexpr int kSomebody = 3001;
    GuideData::GetInstance()->SetAllGuideFinished();
    EnterMap(7);
    QuestWay::Meet(kSomebody);
    EXPECT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog"); }));
    EnterMap(2);
    Run(1);
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));
}

}  // namespace
