/*
 * Checks that what the client opens is open on the server too. Each test readies the first quest
 * step on the server without reporting it, uses the feature or town, and expects the server to go
 * along.
 */
#include "Brisol/shop/Features.h"

#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/MapChange.h"
#include "support/GameFixture.h"

namespace {

class FeaturesTest : public GameFixture {
protected:
    /// All is done that the first step of the quest asks for, but nobody has been told.
    void DoFirstStep(int quest, int item, int count, int variable, int kills) {
        Server([=](Player& player) {
            player.SetVariable(quest, 1);
            player.Give(item, count);
            player.SetVariable(variable, kills);
        });
        // Lets the client catch up, then drops its tips so that later checks see only new ones.
        Run(1);
        Tips();
    }
};

TEST_F(FeaturesTest, WhatOpensWithAQuestOpensOnTheServerAtTheSameTime) {
    DoFirstStep(3003, 211, 3, 7002, 4);
    ASSERT_TRUE(Features::OpenFeature(Features::Feature::RecruitHeroFast));
    Run(1);
    Settle();
    EXPECT_EQ(Tips(), std::vector<std::string>{});
    // The second round shows that refreshing works repeatedly; six seconds pass after each.
    for (int times = 0; times < 2; ++times) {
        ASSERT_TRUE(CanClick("WQ_Home_RecruitHero/Button_RefreshHero"));
        Click("WQ_Home_RecruitHero/Button_RefreshHero");
        Click("MessageBox/Button_Yes");
        Settle();
        Run(6);
    }
    // A refusal would have left a tip.
    EXPECT_EQ(Tips(), std::vector<std::string>{});
}

TEST_F(FeaturesTest, ATownOpensOnTheServerWhenItDoesOnTheMap) {
    DoFirstStep(3003, 211, 3, 7002, 4);
    // The client's map already counts the town as open before the flight, so arrival depends on
    // the server agreeing.
    ASSERT_FALSE(GameMain::m_GameMainPlayer->IsLockCityByID(2));
    MapChange::ReqFlyToMap(2, true);
    Run(1);
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetMapID(), 2);
}

}  // namespace
