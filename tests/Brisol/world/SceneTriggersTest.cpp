/*
 * Leads the player into barriers, a quest zone and a gangplank that are read from short object
 * descriptions, and checks where he comes to stand and what the server learns. Quest variables on
 * the server decide whether a barrier is open, so a test sets them through Server and lets frames
 * run before it walks. GoTo walks and can be stopped on the way; Warp puts him down directly,
 * which is not a passage through a barrier.
 */
#include "Brisol/world/SceneTriggers.h"

#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "platform/ObjectTree.h"
#include "support/GameFixture.h"

namespace {

/// Somebody in 青石镇, with a barrier across the way to the north and a quest zone.
class SceneTriggersTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        Server([](Player& player) {
            player.SetVariable(kWolves, 0);
            player.SetVariable(kKite, 2);
        });
        EnterMap(7);
        // Its middle lies at z 47.2 + 1.7 = 48.9 and it is 5 deep, so it reaches from about 46.4
        // to 51.4. Places such as 43, 48 and 53 are before, in and behind it.
        m_barrier = ReadObjectTree(R"(<object name="barrier" position="8 0 47.2">
            <TriggerController collider="1" size="7 5" center="0 1.7" barrier="11052"/></object>)",
                                   "barrier");
        ReadObjectTree(
            R"(<object name="zone" position="40 0 49"><ZoneColliderCtrl enter="1" size="4 3"/></object>)",
            "zone");
    }
    static Walker& Walk() { return GameMain::m_GameMainPlayer->Body()->Walk(); }
    static bool GoTo(Vec2 place) { return GameMain::m_GameMainPlayer->Body()->MoveToPos(place); }
    // The way leads north along z, so this one number tells how far he has come.
    static float Z() { return GameMain::m_GameMainPlayer->GetPos().z; }

    Ref<SceneObject> m_barrier;
    static constexpr int kWolves = 3000, kKite = 3020, kTreeSeen = 7025;
};

TEST_F(SceneTriggersTest, ABarrierOpensWithItsQuest) {
    Walk().Warp({8, 43});
    Run(0.1);
    // The first child is what one sees of the barrier; it is switched on while the way is shut.
    const SceneObject& palisade = *m_barrier->Child(0);
    EXPECT_TRUE(palisade.ActiveSelf());
    ASSERT_TRUE(GoTo({8, 49}));
    EXPECT_TRUE(Until([this] { return IsShown("MessageTips"); }));
    EXPECT_FALSE(Walk().IsMoving());
    EXPECT_LT(Z(), 46.7f);

    Server([](Player& player) { player.SetVariable(kWolves, 1); });
    Run(0.1);
    EXPECT_FALSE(palisade.ActiveSelf());
    ASSERT_TRUE(GoTo({8, 49}));
    Run(4);
    EXPECT_GT(Z(), 48.4f);

    // Who stands behind it when it closes may leave.
    Server([](Player& player) { player.SetVariable(kWolves, 0); });
    // He stands at about 49, within the barrier, and walks out to the side he came from.
    ASSERT_TRUE(GoTo({6, 45.5f}));
    Run(4);
    EXPECT_LT(Z(), 46);
}

TEST_F(SceneTriggersTest, TheNightStopsNobodyWhomTheStorySendsOn) {
    constexpr int kTownGate = 2, kOnTheWay = 3009, kNight = 2;
    // The barrier now follows the rule of another number, in which the time of day and the story
    // decide.
    m_barrier->Get<TriggerController>()->m_nMapColliderID = kTownGate;
    GameMain::m_GameMainPlayer->SetChrono(kNight);
    for (const int state : {0, 1}) {
        Server([state](Player& player) { player.SetVariable(kOnTheWay, state); });
        Walk().Warp({8, 43});
        Run(0.1);
        ASSERT_TRUE(GoTo({8, 49}));
        Run(4);
        // One check for both rounds: with state 0 he must be held up before 48.4, with state 1 he
        // must have passed it.
        EXPECT_EQ(Z() > 48.4f, state > 0);
    }
}

TEST_F(SceneTriggersTest, NobodyIsTooFastForABarrier) {
    auto& barrier = *m_barrier->Get<TriggerController>();
    // Only 0.1 deep, around z 47.2. The step of 5 leads from 43 to 48, and neither end touches it,
    // so the stretch between them has to be tested. He is put back to where the step began.
    barrier.size.y = 0.1f;
    barrier.center = Vec2(0);
    Walk().Warp({8, 43});
    Run(0.1);
    Walk().Move({0, 5});  // in one frame
    EXPECT_TRUE(Until([this] { return IsShown("MessageTips"); }));
    EXPECT_NEAR(Z(), 43, 0.1f);
    Walk().Warp({8, 48});  // whoever is put there hasn't passed it
    Run(0.1);
    EXPECT_NEAR(Z(), 48, 0.1f);
}

TEST_F(SceneTriggersTest, WhoArrivesInABarrierGoesOn) {
    Walk().Warp({8, 43});
    Run(0.1);
    Walk().Warp({8, 48});  // as a gate puts one there
    ASSERT_TRUE(GoTo({8, 53}));
    Run(4);
    EXPECT_GT(Z(), 51);
}

TEST_F(SceneTriggersTest, TheServerHearsWhoComesIntoAQuestZone) {
    int seen = 0;
    // Settle lets the messages reach the server before its variable is read.
    const auto look = [&] {
        Settle();
        Server([&seen](Player& player) { seen = player.Variable(kTreeSeen); });
    };
    // He starts outside the zone, which reaches from x 38 to 42, so that the walk to 38.6 is a
    // real entry.
    Walk().Warp({34, 49});
    Run(0.1);
    look();
    EXPECT_EQ(seen, 0);
    ASSERT_TRUE(GoTo({38.6f, 49.4f}));
    Run(4);
    look();
    EXPECT_EQ(seen, 1);
}

TEST_F(SceneTriggersTest, AGangplankLiesWhileSomebodyIsNear) {
    const SceneObject* area = ReadObjectTree(
        R"(<object name="plank" position="24 0 13"><BridgeArea size="4 4"/></object>)", "plank");
    // The area is 4 deep around z 13: 18 is outside, 14 inside. The plank stands upright, turned
    // by -90, until he is near.
    Walk().Warp({24, 18});
    Run(0.1);
    const SceneObject& bridge = *area->Child("Bridge");
    EXPECT_NEAR(bridge.Position().x, 1.98f, 1e-4f);
    EXPECT_NEAR(bridge.Euler().z, -90, 0.01f);
    Walk().Warp({24, 14});
    Run(0.1);
    EXPECT_EQ(bridge.Position(), Vec3(1, 0, 0));
    Walk().Warp({24, 18});
    Run(0.1);
    EXPECT_LT(bridge.Position().y, -0.8f);
}

}  // namespace
