/*
 * Plays cutscenes in a running game and checks what they do to the world, the camera, the windows
 * and the server. Clips come from the content package or from small XML strings handed to the
 * manager, are started by name or by entering a map, and move forward as the fixture runs game
 * time. Steps with goesOn pass by themselves, while the others wait for a click. The manager is a
 * singleton shared by the helpers and the tests, so clips have to be added before they are played,
 * and most of them need a map to be entered first.
 */
#include "Brisol/world/GameSceneAnimationMgr.h"

#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameMainCamera.h"
#include "platform/InputState.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/scene3d/Camera.h"
#include "support/GameFixture.h"

namespace {

class GameSceneAnimationMgrTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        SceneObject* package = ReadObjectTree(
            AsText(ReadFile("content/cutscenes/san_package.xml").value_or(Bytes())), "cutscenes");
        ASSERT_TRUE(package);
        GameSceneAnimationMgr::Instance()->AddClips(*package);
        // The tree is gone before a clip is played, so the manager can't lean on its nodes later.
        SceneObject::DestroyNow(package);
        // The steps stand in the wrong order on purpose: index decides, and the creature of index
        // 0 must exist before index 1 can make it walk. Index 0 goes on after 0.5 seconds, while
        // index 1 has no goesOn and therefore holds the cutscene until a click.
        Add("Meeting", R"(<steps type="SAC_CreatureMove" index="1" creature="7" place="26 18"/>
                <steps type="SAC_CreateCreature" index="0" goesOn="true" seconds="0.5" creature="7" story="302003"
                       place="24 18" heading="90"/>)");
    }
    // Wraps the steps in the object tree that AddClips reads. What is passed as when lands among
    // the attributes of the clip, such as the quest it depends on. A failed ASSERT_TRUE leaves
    // this helper alone, and the calling test goes on without the clip.
    static void Add(const std::string& name, const std::string& steps, const std::string& when = "") {
        SceneObject* clip = ReadObjectTree("<object name='" + name + "'><SceneAnimationClip " + when + ">" +
                                               steps + "</SceneAnimationClip></object>",
                                           "clip");
        ASSERT_TRUE(clip);
        GameSceneAnimationMgr::Instance()->AddClips(*clip);
        SceneObject::DestroyNow(clip);
    }
    // Counts lines of the log, so the number adds up over a test: a second cutscene brings it to
    // 2, not back to 1.
    int EndsSent() const { return m_log.Count(LogLevel::Info, "Msg_C_S_PlayAnimationEnd"); }
};

TEST_F(GameSceneAnimationMgrTest, PeopleComeAndWalkAndLeaveWithTheCutscene) {
    GameSceneAnimationMgr& cutscenes = *GameSceneAnimationMgr::Instance();
    EXPECT_FALSE(cutscenes.Play("meeting"));  // there is no scene
    EnterMap(7);
    // A reference to the living list, so its size and last entry follow what the cutscene adds and
    // removes.
    const auto& all = Creatures::Instance()->All();
    const std::size_t before = all.size();
    const auto isSeen = [&all](std::size_t i) { return all[i]->GetFigure().Root().ActiveSelf(); };
    // Index 1 is looked at below, so somebody besides the player must be on the map.
    ASSERT_GT(before, 1u);

    EXPECT_FALSE(cutscenes.Play("nothing"));
    // The clip was added as Meeting, so upper and lower case make no difference to the name.
    ASSERT_TRUE(cutscenes.Play("MEETING"));
    EXPECT_FALSE(cutscenes.Play("meeting"));  // one at a time
    ASSERT_EQ(all.size(), before + 1);
    EXPECT_EQ(all.back()->GetPlace(), Vec2(24, 18));
    EXPECT_TRUE(isSeen(0));  // the player
    EXPECT_FALSE(isSeen(1));
    const Vec2 place = GameMain::m_GameMainPlayer->Body()->GetPlace();
    InputEvent key{.type = InputEvent::Type::Key, .key = Key::D, .down = true};
    InputState::Get().Handle(key);
    Run(0.3);
    EXPECT_EQ(GameMain::m_GameMainPlayer->Body()->GetPlace(), place);  // who only looks on
    InputState::Get().BeginFrame();
    key.down = false;
    InputState::Get().Handle(key);
    // After 0.3 of the 0.5 seconds of the first step, the walk hasn't begun.
    EXPECT_EQ(all.back()->GetPlace(), Vec2(24, 18));
    // The last 0.2 seconds of the first step pass, and what remains is enough for the way from 24
    // to 26.
    Run(2);
    EXPECT_NEAR(all.back()->GetPlace().x, 26, 0.01f);
    EXPECT_TRUE(cutscenes.IsTheEnd());
    EXPECT_EQ(EndsSent(), 0);  // the last step waits for the player
    cutscenes.DialogClick(true);
    EXPECT_FALSE(cutscenes.IsPlaying());
    EXPECT_EQ(all.size(), before);
    EXPECT_TRUE(isSeen(1));
    EXPECT_EQ(EndsSent(), 1);

    ASSERT_TRUE(cutscenes.Play("meeting"));
    // The clip is still under way here, and leaving the map has to report its end just as a click
    // does.
    GameMain::GetInstance()->ChangeLand(1);  // it ends with the map
    EXPECT_FALSE(cutscenes.IsPlaying());
    EXPECT_EQ(EndsSent(), 2);
}

TEST_F(GameSceneAnimationMgrTest, TheCameraFliesAndPeopleTalk) {
    GameSceneAnimationMgr& cutscenes = *GameSceneAnimationMgr::Instance();
    Add("film", R"(<steps type="SAC_MoveCamera" index="0" goesOn="true" seconds="1">
                <flight seconds="0" place="10 2 10" target="10 2 20"/>
                <flight seconds="1" place="14 2 10" target="14 2 20" fieldOfView="30"/></steps>
            <steps type="SAC_CreatureTalk" index="1" goesOn="true" seconds="9" story="302006"/>
            <steps type="SAC_CreatureTalk" index="2" story="302007"/>)");
    EnterMap(7);
    SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
    // Gives the new camera time to take its usual place, which is compared exactly after the
    // cutscene.
    Run(0.1);
    const Camera& camera = *Camera::Main();
    const Vec3 before = camera.Owner()->WorldPosition();
    ASSERT_TRUE(cutscenes.Play("film"));
    Run(0.5);
    EXPECT_FALSE(camera.orthographic);
    // Half of the one second flight has passed: x is midway between 10 and 14, and the field of
    // view is 35, midway to 30 from a start of 40, though the first point names none.
    EXPECT_NEAR(camera.Owner()->WorldPosition().x, 12, 0.2f);
    EXPECT_NEAR(camera.fieldOfView, 35, 0.5f);
    EXPECT_FALSE(IsShown("StoryTalk/Talk"));
    Click("StoryTalk/Button_Next");  // a flight isn't cut short
    EXPECT_FALSE(IsShown("StoryTalk/Talk"));
    // Now 1.1 seconds have run, so the flight is over and the first talk is open.
    Run(0.6);
    EXPECT_EQ(TextOf("StoryTalk/Label_Name"), "陈伯");
    EXPECT_EQ(TextOf("StoryTalk/Label_Context"), "慢慢说。空了几处？");
    // This talk would stay for 9 seconds, but unlike a flight it can be cut short by a click.
    Click("StoryTalk/Button_Next");
    EXPECT_EQ(TextOf("StoryTalk/Label_Name"), "小满");
    Click("StoryTalk/Button_Skip");
    EXPECT_FALSE(cutscenes.IsPlaying());
    EXPECT_FALSE(IsShown("StoryTalk"));
    Run(0.1);
    EXPECT_TRUE(camera.orthographic);
    // The view goes back to exactly where it was, not just near it.
    EXPECT_EQ(camera.Owner()->WorldPosition(), before);
    EXPECT_EQ(EndsSent(), 1);
}

TEST_F(GameSceneAnimationMgrTest, ThingsHangAndLeanAndTheDoubleIsDressedLikeThePlayer) {
    Add("ghost", R"(<steps type="SAC_CreateCreature" index="0" goesOn="true" creature="1" story="302003"
                kind="eSIT_Break" place="24 18" heading="90" height="1.5" tilt="30 0"/>
            <steps type="SAC_CreateCPlayer" index="1" creature="2" place="22 18"/>)");
    EnterMap(7);
    ASSERT_TRUE(GameSceneAnimationMgr::Instance()->Play("ghost"));
    Run(0.5);
    const auto& all = Creatures::Instance()->All();
    // New creatures go to the end of the list in the order of their steps, so the thing is last
    // but one and the double last.
    CBiology &thing = **(all.end() - 2), &twin = *all.back();
    CMainRolePlayer& body = *GameMain::m_GameMainPlayer->Body();
    // The height lifts the figure and not the creature, whose own position stays on the ground.
    EXPECT_NEAR(thing.GetFigure().Root().Position().y - thing.GetPos().y, 1.5f, 0.01f);
    EXPECT_EQ(twin.GetFigure().ResID(), body.GetFigure().ResID());
    // The double takes the place of the player's own body, which is hidden until the cutscene ends
    // or is skipped.
    EXPECT_TRUE(body.IsHide());
    EXPECT_FALSE(twin.IsHide());
    GameSceneAnimationMgr::Instance()->SkipAll();
    EXPECT_FALSE(body.IsHide());
}

TEST_F(GameSceneAnimationMgrTest, TheFirstTownsCutsceneEndsByItself) {
    EnterMap(7);
    // No clip of this name is added here, so it comes from the package loaded in SetUp.
    ASSERT_TRUE(GameSceneAnimationMgr::Instance()->Play("qingshi_wolves"));
    Run(60);
    EXPECT_FALSE(GameSceneAnimationMgr::Instance()->IsPlaying());
    EXPECT_TRUE(CanClick("WQ_GameMain/Button_Home"));
}

TEST_F(GameSceneAnimationMgrTest, WhatIsMissingHoldsNothingUp) {
    // Nearly all these steps name something that can't be found or lack what they would show, and
    // the indices start below zero and leave gaps. Each step goes on by itself, so the clip must
    // run to its end without a click.
    Add("ruin", R"(<needs value="987654"/>
            <steps type="SAC_CreateCreature" index="-3" goesOn="true" creature="1" story="999"/>
            <steps type="SAC_PlayAnimation" index="5" goesOn="true" creature="1" animation="none"/>
            <steps type="SAC_CreateBindEffect" index="6" goesOn="true" creature="1" effect="801"/>
            <steps type="SAC_CreateSceneEffect" index="9" goesOn="true" effect="99999" place="5 5"/>
            <steps type="SAC_CreateSound" index="9" goesOn="true" sound="mus_none"/>
            <steps type="SAC_MoveCamera" index="12" goesOn="true"/>
            <steps type="SAC_SceneFadeInout" index="13" goesOn="true"/>
            <steps type="SAC_CreatureTalk" index="14" goesOn="true" story="999"/>)");
    EnterMap(7);
    std::string ended;
    // The callback holds a reference to a local variable, so it must be taken off the singleton
    // before the test returns. The exchange below does that, and also shows that it was still set.
    GameSceneAnimationMgr::Instance()->onend = [&ended](const std::string& name) { ended = name; };
    ASSERT_TRUE(GameSceneAnimationMgr::Instance()->Play("ruin"));
    Run(0.5);
    EXPECT_FALSE(GameSceneAnimationMgr::Instance()->IsPlaying());
    EXPECT_EQ(std::exchange(GameSceneAnimationMgr::Instance()->onend, {}) ? ended : "", "ruin");
    EXPECT_EQ(m_log.Count(LogLevel::Error, "动画资源不存在，ID：987654"), 1);
    EXPECT_EQ(EndsSent(), 1);
}

TEST_F(GameSceneAnimationMgrTest, ATownsOpeningIsSeenOnceWhileItsQuestAsksForIt) {
    const GameSceneAnimationMgr& cutscenes = *GameSceneAnimationMgr::Instance();
    // The clip has the name of one in the package, and now depends on variable 3000 being 1. It
    // isn't 1 at first, so entering the town starts nothing.
    Add("qingshi_wolves", R"(<steps type="SAC_CreatureTalk" story="302002"/>)",
        "quest='3000' questState='1'");
    EnterMap(7);
    EXPECT_FALSE(cutscenes.IsPlaying());
    Server([](Player& player) { player.SetVariable(3000, 1); });
    // The variable stays 1 on both rounds. The first visit plays the clip, and the second must
    // not, because it was already seen.
    for (const bool isFirst : {true, false}) {
        GameMain::GetInstance()->ChangeLand(1);
        EnterMap(7);
        EXPECT_EQ(cutscenes.IsPlaying(), isFirst);
    }
}

}  // namespace
