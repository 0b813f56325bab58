/*
 * Drives the scripted guides of NsxMgr through the game's windows. The tests register an event and
 * its steps, by direct calls or as script text, execute a step and watch what the guide window
 * shows and blocks. A step ends when the button it names is clicked; the manager then goes on to
 * the next step or, after the last, returns to event 0 and hides the guide. The tests share the
 * NsxMgr singleton, and those that register events themselves use a different number each.
 */
#include <gtest/gtest.h>

#include "Brisol/config/GameLuaMgr.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/NsxMgr.h"
#include "Brisol/ui/eSound_Type.h"
#include "platform/SceneObject.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "support/GameFixture.h"

namespace {

class ScriptGuidesTest : public GameFixture {};

TEST_F(ScriptGuidesTest, StepsEndWithTheClickThatTheyName) {
    NsxMgr& guides = *NsxMgr::GetInstance();
    guides.NsxLua_AddEvent(1);
    // The name is in capitals while the button is Button_Pack, and the click must still end the
    // step, so letter case must not count.
    guides.NsxLua_AddEventStep(1, 1, true, "WQ_GameMain/Button_Pack", "BUTTON_PACK", {});
    guides.NsxLua_AddEventStepEvType(1, 1, 0, Nsx_EvType::Nev_LeftTopArrow, "打开背包", {0, 120}, {});
    // Entry 2 is set while entry 1 is left out, and the label must still show the text of entry 0.
    guides.NsxLua_AddEventStepEvType(1, 1, 2, Nsx_EvType::Nev_LeftTopArrow, "第三种", {}, {});
    guides.NsxLua_AddEventStep(1, 2, false, "WQ_GameMain/Button_Home", "Button_Home", {});
    guides.NsxLua_Exec(1, 3);  // there is no such step
    // Event 0 means that no guide is running.
    EXPECT_EQ(guides.NowNID(), 0u);
    guides.NsxLua_Exec(1, 1);
    EXPECT_EQ(TextOf("Guide/Label_GuildDesc"), "打开背包");
    EXPECT_FALSE(CanClick("WQ_GameMain/Button_Home"));
    // The click lands on the guide's own sprite, yet the pack window opens: the guide passes it on
    // to the button the step points at.
    Click("Guide/Sprite_GuildCutOutBg");
    EXPECT_TRUE(IsShown("WQ_GameMain_Pack"));
    EXPECT_EQ(guides.NowNEID(), 2u);
    // A click that the current step doesn't name leaves the guide where it is.
    guides.UIEvent_ClickUI("Button_Team");
    EXPECT_EQ(guides.NowNEID(), 2u);
    Click("Guide/Sprite_GuildCutOutBg");
    EXPECT_TRUE(IsShown("WQ_GameMain_Home"));
    EXPECT_EQ(guides.NowNID(), 0u);
    EXPECT_FALSE(IsShown("Guide"));
}

TEST_F(ScriptGuidesTest, AStepCanPointAtSomethingInTheScene) {
    // The step's target is an object of the scene, so a camera is needed to place the arrow. From
    // where it stands, z = 20 is in view and z = -20 is not.
    SceneObject::Create("camera")->Add<Camera>();
    SceneObject* well = SceneObject::Create("Well");
    well->SetPosition({0, 0, 20});
    NsxMgr& guides = *NsxMgr::GetInstance();
    guides.NsxLua_AddEvent(9);
    guides.NsxLua_AddEventStep(9, 1, true, "Well", "Button_Pack", {});
    guides.NsxLua_AddEventStepEvType(9, 1, 0, Nsx_EvType::Nev_LeftTopArrow, "去井边", {0, 120}, {});
    guides.NsxLua_Exec(9, 1);
    // The label follows the object frame by frame, so a frame has to pass after the start and
    // after each move.
    Frame();
    EXPECT_TRUE(IsShown("Guide/Label_GuildDesc"));
    EXPECT_TRUE(CanClick("WQ_GameMain/Button_Home"));  // one has to get there
    well->SetPosition({0, 0, -20});
    Frame();
    EXPECT_FALSE(IsShown("Guide/Label_GuildDesc"));  // behind the camera
    // Even with its label hidden the step is still running, and the named button ends it.
    Click("WQ_GameMain/Button_Pack");
    EXPECT_EQ(guides.NowNID(), 0u);
}

TEST_F(ScriptGuidesTest, AQuestBringsItsScript) {
    constexpr int kFate = 3033;
    const auto script = ReadFile("content/scripts/quest3033_1.lua");
    ASSERT_TRUE(script);
    // The script's name joins the variable's number and value, 3033 and 1. It has to be registered
    // before the variable is set, because that change starts the guide.
    GameULuaMgr::Instance()->AddLua("quest3033_1.lua", *script);
    Server([](Player& player) { player.SetVariable(kFate, 1); });
    Run(2);
    ASSERT_TRUE(IsShown("Guide/Sprite_NsxEvType1"));
    Click("Guide/Sprite_GuildCutOutBg");
    EXPECT_TRUE(IsShown("WQ_GameMain_Profile"));
    Run(2);
    ASSERT_TRUE(IsShown("Guide"));
    // What was to be done is done.
    Server([](Player& player) { player.SetVariable(kFate, -1); });
    // The variable's new value must close the guide by itself, with no click on the step that was
    // still open.
    Run(0.1);
    EXPECT_FALSE(IsShown("Guide"));
    EXPECT_EQ(NsxMgr::GetInstance()->NowNID(), 0u);
}

TEST_F(ScriptGuidesTest, WhatAStepHasMovedLiesWhereItLayAfterwards) {
    NsxMgr& guides = *NsxMgr::GetInstance();
    guides.NsxLua_AddEvent(3);
    guides.NsxLua_AddEventStep(3, 1, false, "WQ_GameMain/Button_Pack", "Button_Pack", {});
    guides.NsxLua_Exec(3, 1);
    SceneObject* button = guides.GetNsxData(3)->m_dicNsxEvent.at(1).goUIObj.Get();
    ASSERT_TRUE(button);
    SceneObject* before = button->Parent();
    // The test moves the button up one level in place of a step that does so. Ending the step must
    // put it back under the parent it had when the step began.
    button->SetParent(before->Parent());
    guides.UIEvent_ClickUI("Button_Pack");
    EXPECT_EQ(button->Parent(), before);
}

TEST_F(ScriptGuidesTest, AnotherCharacterIsNotLed) {
    NsxMgr& guides = *NsxMgr::GetInstance();
    guides.RunScript(
        "NsxLua_AddEvent(5)\n"
        "NsxLua_AddEventStep(5, 1, true, \"WQ_GameMain/Button_Pack\", \"Button_Pack\", 0)\n"
        "NsxLua_Exec(5, 1)");
    EXPECT_TRUE(IsShown("Guide"));
    // The change of character comes in the middle of a step, with no click to end it.
    CharacterChange::Raise();
    EXPECT_EQ(guides.NowNID(), 0u);
    EXPECT_FALSE(IsShown("Guide"));
}

TEST_F(ScriptGuidesTest, BadLinesAreLeftOut) {
    NsxMgr& guides = *NsxMgr::GetInstance();
    // Only the first two calls are good: indentation, a carriage return, and a comma or bracket
    // inside quotes do no harm. The others fail on a word that is no truth value, an open string,
    // an argument too many, an unknown function, an unknown arrow and an unfinished call.
    guides.RunScript(
        "-- two good lines\n"
        "NsxLua_AddEvent(77)\r\n"
        "  NsxLua_AddEventStep(77, 1, false, \"a, b)\", \"c\", 0)\n"
        "NsxLua_AddEventStep(77, 2, maybe, \"a\", \"c\", 0)\n"
        "NsxLua_AddEventStep(77, 3, true, \"a)\n"
        "NsxLua_AddEventStep(77, 4, true, \"a\", \"c\", 0, 5)\n"
        "os.execute(77)\n"
        "NsxLua_AddEventStepEvType(77, 1, 0, Nev_Sideways, \"\", 0, 0, 0, 0)\n"
        "NsxLua_AddEvent(\n");
    ASSERT_TRUE(guides.GetNsxData(77));
    const auto& steps = guides.GetNsxData(77)->m_dicNsxEvent;
    ASSERT_EQ(steps.size(), 1u);
    EXPECT_EQ(steps.at(1).strTarUIObjName, "a, b)");
    // Nev_Max marks an entry that was never set, so the line with the unknown arrow has left no
    // trace.
    EXPECT_EQ(steps.at(1).arrEvType[0].emEvType, Nsx_EvType::Nev_Max);
}

}  // namespace
