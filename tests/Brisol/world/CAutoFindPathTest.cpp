/*
 * Has CAutoFindPath lead the player through gates to other maps, and checks what makes him wait
 * and what ends the way for good. An open page or window holds him up, and going back to the fight
 * lets him go on. A walk of his own ends the way, after which IsArriveTarget() is true although he
 * is not there. It is also true when no way was begun.
 */
#include "Brisol/world/CAutoFindPath.h"

#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/PlayerControl.h"
#include "support/GameFixture.h"

namespace {

class CAutoFindPathTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
};

TEST_F(CAutoFindPathTest, ThroughTheGatesToAPlaceOfAnotherMap) {
    CAutoFindPath& way = *CAutoFindPath::Instance();
    EXPECT_FALSE(way.Start(2, Vec2(30, 18)));  // nobody walks at home
    EnterMap(7);
    EXPECT_FALSE(way.Start(99, Vec2(30, 18)));
    EXPECT_TRUE(way.IsArriveTarget());

    // Started twice, since a new start has to be taken while he is still on the way, here from a
    // place nearer to the gate.
    ASSERT_TRUE(way.Start(2, Vec2(30, 18)));
    Me().Body()->Walk().Warp({40, 22});
    ASSERT_TRUE(way.Start(2, Vec2(30, 18)));
    EXPECT_FALSE(way.IsArriveTarget());
    Click("WQ_GameMain/Button_Profile");  // he stands still meanwhile
    Run(3);
    EXPECT_EQ(Me().GetMapID(), 7);
    Click("WQ_GameMain/Button_Fight");
    // The body is waited for as well as the map, because the lines that follow use it.
    EXPECT_TRUE(Until([] { return Me().GetMapID() == 2 && Me().Body(); }));
    EXPECT_FALSE(IsShown("MessageBox"));  // no gate asks
    EXPECT_TRUE(Until([&way] { return way.IsArriveTarget(); }));
    Run(1);
    // GetPos() has three coordinates: the second number of the target is z, not y.
    EXPECT_NEAR(Me().GetPos().x, 30, 0.1f);
    EXPECT_NEAR(Me().GetPos().z, 18, 0.1f);
}

TEST_F(CAutoFindPathTest, WhoStandsAtTheGateOrTurnsAway) {
    CAutoFindPath& way = *CAutoFindPath::Instance();
    EnterMap(7);
    // Puts him right on the gate, which may ask whether he wants to go through. The question has
    // to be gone before the start, or it would be open during the walk.
    Me().Body()->Walk().Warp({46, 22});
    Run(0.2);
    if (IsShown("MessageBox")) Click("MessageBox/Button_No");  // the gate won't ask again
    ASSERT_TRUE(way.Start(2));
    // This goes to the body directly and not through the way, which has to notice it and give up.
    // Twenty seconds are enough for him to be led back if it didn't.
    Me().Body()->MoveToPos({24, 14});
    Run(20);
    EXPECT_TRUE(way.IsArriveTarget());
    EXPECT_EQ(Me().GetMapID(), 7);

    Me().Body()->Walk().Warp({46, 22});
    Run(0.2);
    if (IsShown("MessageBox")) Click("MessageBox/Button_No");
    ASSERT_TRUE(way.Start(2));
    Show(eUI_WQ_HangRewar);  // he looks at something else meanwhile
    Run(2);
    EXPECT_EQ(Me().GetMapID(), 7);
    EXPECT_TRUE(IsShown("WQ_HangRewar"));
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_HangRewar, false);
    // Pages hold him up just as the window did, and the way lives on through both until the fight
    // is shown again.
    for (const char* tab : {"Task", "Pack"}) {
        const std::string page = std::string("WQ_GameMain_") + tab;
        Click(std::string("WQ_GameMain/Button_") + tab);
        Run(2);
        EXPECT_EQ(Me().GetMapID(), 7);
        EXPECT_TRUE(IsShown(page)) << page;
    }
    Click("WQ_GameMain/Button_Fight");
    EXPECT_TRUE(Until([] { return Me().GetMapID() == 2 && Me().Body(); }));
    Settle();
    EXPECT_TRUE(way.IsArriveTarget());

    // Out of a wild place, whose gate is known only there.
    EnterMap(12);
    for (const auto& creature : Creatures::Instance()->All())  // one of them would hold him up
        if (creature->IsBaseMonster()) creature->m_bKilled = true;
    ASSERT_TRUE(way.Start(2));
    EXPECT_TRUE(Until([] { return Me().GetMapID() == 2 && Me().Body(); }));
}

TEST_F(CAutoFindPathTest, WhoTurnsAwayAndOpensAnotherPageIsNotLedOn) {
    constexpr int kHost = 3003;
    EnterMap(7);
    // Expects a walk already begun. A failed ASSERT leaves only this lambda and the test goes on
    // after it, and for ASSERT the lambda has to return nothing.
    const auto turnAwayAndLookIntoTheBag = [this] {
        Run(0.3);
        ASSERT_TRUE(PlayerControl::Instance()->WalkTo({34, 20}));
        Run(0.2);
        Click("WQ_GameMain/Button_Profile");
        Run(1);
        // Taken while the page is open, so that six seconds back in the fight show whether
        // anything moves him on.
        const Vec2 place = Me().Body()->GetPlace();
        Click("WQ_GameMain/Button_Fight");
        Run(6);
        EXPECT_EQ(Me().GetMapID(), 7);
        ASSERT_TRUE(Me().Body());
        EXPECT_LT(glm::distance(Me().Body()->GetPlace(), place), 0.5f);
    };
    Me().Body()->Walk().Warp({40, 22});
    Run(0.3);
    // The walk to somebody to talk to has to end in the same way as the one to another map below.
    QuestWay::TalkTo(kHost);
    turnAwayAndLookIntoTheBag();
    Me().Body()->Walk().Warp({24, 14});
    Run(0.3);
    ASSERT_TRUE(CAutoFindPath::Instance()->Start(2));
    turnAwayAndLookIntoTheBag();
}

TEST_F(CAutoFindPathTest, BehindASpecialGateOnlyTheLastWalkIsLeftOut) {
    // These maps join 7 to 2 by a special gate and 2 to 12 by a plain one, so the way to 12 leads
    // through both.
    CAcrossMapFindConfig::Instance()->LoadXML(
        "<maps>"
        "<Map mapid='7' FatherMap='2'>"
        "<MapConveyPos posx='46' posy='22' targetMapID='2' special='1' npcname=''/></Map>"
        "<Map mapid='2' FatherMap='-1'>"
        "<MapConveyPos posx='30' posy='18' targetMapID='12' special='0' npcname=''/></Map>"
        "<Map mapid='12' FatherMap='2'/>"
        "</maps>");
    CAutoFindPath& way = *CAutoFindPath::Instance();
    EnterMap(7);
    ASSERT_TRUE(way.Start(12, Vec2(5, 5)));
    // The first target is the gate out of map 7, not the place asked for in map 12.
    EXPECT_EQ(way.GetTargetPos(), Vec2(46, 22));
    EXPECT_TRUE(Until([] { return Me().GetMapID() == 12 && Me().Body(); }));
    // Too short for a walk to (5, 5): the way ends on entering map 12, and he stands where he came
    // in.
    Run(0.2);
    EXPECT_TRUE(way.IsArriveTarget());
    EXPECT_FALSE(Me().Body()->Walk().IsMoving());
}

}  // namespace
