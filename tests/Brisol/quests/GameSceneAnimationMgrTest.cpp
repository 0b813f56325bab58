/*
 * Plays a small cutscene in a running game and checks who can be seen before, during and after it.
 * SetUp reads the clip from XML and hands it to GameSceneAnimationMgr; the test then enters a map,
 * since without a scene nothing plays, and runs the clip twice. The first run ends with a click,
 * the second with a change of map, and both have to report their end to the server, which EndsSent
 * counts in the log.
 */
#include "Brisol/quests/GameSceneAnimationMgr.h"

#include <gtest/gtest.h>

#include "Brisol/frame/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/LocalPlayer.h"
#include "Brisol/worldmap/WQ_GameMain_FightTravel.h"
#include "platform/InputState.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "support/GameFixture.h"

namespace {

class GameSceneAnimationMgrTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        // Has to come before ReadObjectTree, which meets a SceneAnimationClip in the text. The
        // steps are written in reverse on purpose of the test: index decides their order, not
        // their place in the XML.
        RegisterComponent<SceneAnimationClip>();
        SceneObject* package = ReadObjectTree(R"(<object name="package"><object name="Meeting">
            <SceneAnimationClip>
                <steps type="CreatureMove" index="1" creature="7" place="26 18"/>
                <steps type="CreateCreature" index="0" goesOn="true" seconds="0.5" creature="7" story="301002"
                       place="24 18" heading="90"/>
            </SceneAnimationClip></object></object>)",
                                              "package", nullptr);
        ASSERT_TRUE(package);
        GameSceneAnimationMgr::Instance()->AddClips(*package);
        // The package goes away here, so the manager has to keep what it needs of the clips.
        SceneObject::DestroyNow(package);
    }
    int EndsSent() const { return m_log.Count(LogLevel::Info, "Msg_C_S_PlayAnimationEnd"); }
};

TEST_F(GameSceneAnimationMgrTest, PeopleComeAndWalkAndLeaveWithTheCutscene) {
    GameSceneAnimationMgr& cutscenes = *GameSceneAnimationMgr::Instance();
    EXPECT_FALSE(cutscenes.Play("meeting"));  // there is no scene
    WQ_GameMain_FightTravel::ReqFlyToMap(7, true);
    ASSERT_TRUE(Until([this] { return GameMain::m_GameMainPlayer->Body() && !IsShown("LoadingMap"); }));
    Settle();
    // A reference to the live list, so later calls of all.size() see creatures come and go, while
    // before keeps the old number.
    const auto& all = Creatures::Instance()->All();
    const std::size_t before = all.size();
    const auto isSeen = [&all](std::size_t i) { return all[i]->GetFigure().Root().ActiveSelf(); };
    // isSeen(1) needs somebody besides the player.
    ASSERT_GT(before, 1u);

    EXPECT_FALSE(cutscenes.Play("nothing"));
    ASSERT_TRUE(cutscenes.Play("MEETING"));
    EXPECT_FALSE(cutscenes.Play("meeting"));  // one at a time
    // The first step takes effect within Play, before any frame has run.
    ASSERT_EQ(all.size(), before + 1);
    EXPECT_EQ(all.back()->GetPlace(), Vec2(24, 18));
    EXPECT_TRUE(isSeen(0));  // the player
    EXPECT_FALSE(isSeen(1));
    const Vec2 place = GameMain::m_GameMainPlayer->Body()->GetPlace();
    // A key held down would normally move the player; during the cutscene it mustn't.
    InputEvent key{.type = InputEvent::Type::Key, .key = Key::D, .down = true};
    InputState::Get().Handle(key);
    Run(0.3);
    EXPECT_EQ(GameMain::m_GameMainPlayer->Body()->GetPlace(), place);  // who only looks on
    InputState::Get().BeginFrame();
    key.down = false;
    InputState::Get().Handle(key);
    // Only 0.3 of the first step's 0.5 seconds have passed, so the walk to 26 hasn't begun.
    EXPECT_EQ(all.back()->GetPlace(), Vec2(24, 18));
    Run(2);
    EXPECT_NEAR(all.back()->GetPlace().x, 26, 0.01f);
    EXPECT_TRUE(cutscenes.IsTheEnd());
    EXPECT_EQ(EndsSent(), 0);  // the last step waits for the player
    // The click ends the clip: the created creature leaves, the hidden ones return, and one
    // message goes out.
    cutscenes.DialogClick(true);
    EXPECT_FALSE(cutscenes.IsPlaying());
    EXPECT_EQ(all.size(), before);
    EXPECT_TRUE(isSeen(1));
    EXPECT_EQ(EndsSent(), 1);

    ASSERT_TRUE(cutscenes.Play("meeting"));
    GameMain::GetInstance()->ChangeLand(1);  // it ends with the map
    EXPECT_FALSE(cutscenes.IsPlaying());
    EXPECT_EQ(EndsSent(), 2);
}

}  // namespace
