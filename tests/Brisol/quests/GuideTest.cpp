/*
 * Drives the step-by-step guides through a running client and its server: a guide opens over the
 * windows, a test presses through its cut-out or beside it, and then reads the quest variable in
 * which the guide keeps its state. The first tests write their own one-guide tables with Teach,
 * which has to come before anything is pressed. The newcomer tests use the tables as they are and
 * move the player's variables to the point where a certain guide is due. Changes made on the
 * server count for the client only after some time has run.
 */
#include <gtest/gtest.h>

#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/quests/GuideColliderCtrl.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/roster/WQ_Profile_AttributeLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"
#include "support/TableText.h"

namespace {

// Teach sets both variables to 0. The tests read kQuest, where -1 means that the guide is over,
// whether it was followed or not needed.
constexpr int kQuest = 3010, kAll = 3019;

/// One guide alone, for a player who has played for a while.
class GuideTest : public GameFixture {
protected:
    // Reads the client's copy of the variable, so a change made on the server shows here only
    // after Run or Settle.
    static int State() { return GameMain::m_GameMainPlayer->GetCharVar(kQuest); }
    static bool Guides() { return GuideLogic::GetInstance()->IsShow(); }
    /// The cells of the guide from its conditions on, and its steps without their numbers.
    void Teach(const std::string& guide, const std::vector<std::string>& steps) {
        std::string rows;
        // Steps are numbered from 1 in the order given, and the guide names them by these numbers:
        // with two steps, its cell reads 1|2.
        for (std::size_t i = 0; i < steps.size(); ++i) rows += std::to_string(i + 1) + "," + steps[i] + "\n";
        FillTable<CGuideStepCfgTable>(rows);
        // The text of the guide continues this row. With ",1|2,,,," it becomes
        // "1,学,3010,0,,,,1|2,,,,", a guide without a condition for its beginning.
        FillTable<CGuideTable>("1,学," + std::to_string(kQuest) + ",0,,," + guide);
        *GuideData::GetInstance() = {};
        // Some tests teach several times, so a guide that is still open from the last time has to
        // go before the next one can be judged.
        GuideLogic::GetInstance()->SetVisible(false);
        Server([](Player& player) {
            player.SetVariable(kAll, 0);
            player.SetVariable(kQuest, 0);
        });
        // Gives the client time to hear of the variables and to open the guide, so that tests may
        // ask Guides() right after Teach.
        Run(1);
    }
    // Fills the cells that are alike for steps on the main window. What differs goes into end: in
    // the guides here its first cell is true in the last step and empty in a step that another one
    // follows.
    static std::string Step(const std::string& control, const std::string& end) {
        return "WQ_GameMain," + control + ",-1,-1,100|100|0,0,0|0|0,0|0|0,2,看,,,," + end;
    }
};

TEST_F(GuideTest, OthersCanBePressedOnceThePlayerHasMissedThreeTimes) {
    Teach(",1|2,,,,", {Step("Button_Pack", ",,,,,,,,,,,true,"), Step("Button_Home", "true,,,,,,,,,,,true,")});
    ASSERT_TRUE(Guides());
    EXPECT_FALSE(CanClick("WQ_GameMain/Button_Team"));
    // These clicks land on the mask beside the cut-out. After the third one the guide is gone, but
    // not over: it returns below and still has both steps to go.
    for (int i = 0; i < 3; ++i) Click("Guide/Sprite_GuideMaskBg");
    EXPECT_FALSE(Guides());
    Run(3);
    Click("WQ_GameMain/Button_Team");
    // Long enough for the guide to come back by itself; nothing else here opens it again.
    Run(30);
    ASSERT_TRUE(Guides());
    // The press goes through the cut-out to the button below, which is why the pack opens.
    Click("Guide/Sprite_GuildCutOutBg");
    EXPECT_TRUE(IsShown("WQ_GameMain_Pack"));
    Run(1);
    Click("Guide/Sprite_GuildCutOutBg");
    EXPECT_EQ(State(), -1);
    Settle();
    // The client has set its own copy to -1 by now; this makes sure that the server has heard of
    // it as well.
    Server([](Player& player) { EXPECT_EQ(player.Variable(kQuest), -1); });
}

// A window that opens over the button hides the guide without ending it, so it is there again once
// that window closes.
TEST_F(GuideTest, WhatOpensOverAButtonComesFirst) {
    Teach(",1,,,,", {Step("Button_Pack", "true,,,,,,,,,,,true,")});
    ASSERT_TRUE(Guides());
    Show(eUI_WQ_QuickBattle);
    Run(1);
    EXPECT_FALSE(Guides());
    Click("WQ_QuickBattle/Button_Close");
    Run(1);
    EXPECT_TRUE(Guides());
}

TEST_F(GuideTest, AWindowThatTheGuideLeavesThePlayerInStaysOpenOnce) {
    // The step ends with fewer than 0 free attribute points: never.
    Teach(",1,,,,", {Step("Button_Pack", "true,true,BaseAttriPoint,lt|0,,,,,,,,true,")});
    Click("Guide/Sprite_GuildCutOutBg");
    // The points are unsigned, so the condition lt|0 can't hold and the step keeps the player in
    // its window. ContinueGuide says so one time and uses the answer up; asking for another window
    // first does not use it up.
    GuideData& guides = *GuideData::GetInstance();
    EXPECT_FALSE(guides.ContinueGuide(eUI_WQ_GameMain_Pack));  // another window
    EXPECT_TRUE(guides.ContinueGuide(eUI_WQ_GameMain));
    EXPECT_FALSE(guides.ContinueGuide(eUI_WQ_GameMain));
}

TEST_F(GuideTest, AllPointsAreGivenBeforeTheGuideGoesOn) {
    // Changes the points on the server and sends the hero to the client, which would otherwise go
    // on with the old number.
    const auto give = [this](std::uint16_t freePoints) {
        Server([freePoints](Player& player) {
            player.MainHero().ustAssignPoint = freePoints;
            player.ShowHero(player.MainHero());
        });
        Settle();
    };
    const auto teach = [this] {
        // The condition le|0 holds as soon as no free points are left.
        Teach(",1,,,,", {Step("Button_Pack", "true,true,BaseAttriPoint,le|0,,,,,,,,true,")});
    };
    const auto staysOpen = [&](std::uint16_t left) {
        // Points have to be there before the guide is taught, for with 0 it would be over at once,
        // as the end of this test shows.
        give(2);
        teach();
        Click("Guide/Sprite_GuildCutOutBg");
        give(left);
        return GuideData::GetInstance()->ContinueGuide(eUI_WQ_GameMain);
    };
    Click("WQ_GameMain/Button_Profile");
    // With 2 points left the condition 2 <= 0 fails, so the window stays and the guide isn't over.
    // With 0 left it holds, and both turn round.
    EXPECT_TRUE(staysOpen(2));
    EXPECT_NE(State(), -1);
    EXPECT_FALSE(staysOpen(0));
    EXPECT_EQ(State(), -1);
    teach();  // who has none to give isn't led there
    EXPECT_FALSE(Guides());
    EXPECT_EQ(State(), -1);
}

TEST_F(GuideTest, WhatItPointsAtCanBeHeld) {
    constexpr int kPoints = 20;
    Server([](Player& player) {
        player.MainHero().ustAssignPoint = kPoints;
        player.ShowHero(player.MainHero());
    });
    // The step points at a button of this window, so the window is opened before the guide begins.
    WQ_Profile_AttributeLogic::GetInstance()->ShowAttribute(
        GameHeroMgr::GetInstance()->GetMainHero()->OnlyID());
    Teach(",1,,,,", {"WQ_Profile_Attribute,Button_AddBaseAttri1,-1,-1,90|90|0,0,0|0|0,0|0|0,2,看,,,,true,,,,,"
                     ",,,,,,true,"});
    ASSERT_TRUE(Guides());
    UIInput& input = Canvas::Get().Input();
    // Presses where the cut-out is and not on the button itself, so the test also shows that a
    // held finger reaches what lies below the guide.
    const Vec2 place = Finger::MiddleOf(*Finger::Find("Guide/Sprite_GuildCutOutBg"));
    input.PointerDown(0, place);
    Run(1.5);
    input.PointerUp(0, place);
    // Fewer than 18 of the 20 points are left, so at least three were given during one press of
    // 1.5 seconds.
    EXPECT_LT(std::stoi(TextOf("WQ_Profile_Attribute/Label_LeftAttPointNum")), kPoints - 2);
    EXPECT_FALSE(Guides());
    EXPECT_EQ(State(), -1);
}

TEST_F(GuideTest, WhatThePlayerCanNeedsNoGuide) {
    struct Case {
        const char *type, *condition;
        // True if the condition holds already. Then the guide is over without having been shown.
        bool needless;
    };
    // A main hero with companions, who all wear something.
    for (const auto& [type, condition, needless] :
         std::vector<Case>{{"Hero_Count", "ge|3", true},
                           {"Hero_Count", "gt|29", false},
                           {"Battle_Count", "ge|2", true},
                           {"Equip_Count", "ge|0*1", true},
                           {"Equip_Count", "ge|99*1", false},  // nobody like that
                           {"Skill_Count", "ge|0*11*30", false},
                           {"Task_State", "3000|1", true}}) {
        // Type and condition fill the cells after the steps, as in ",1,Hero_Count,ge|3,,": no
        // guide for who has three heroes or more.
        Teach(std::string(",1,") + type + "," + condition + ",,",
              {Step("Button_Pack", "true,,,,,,,,,,,true,")});
        EXPECT_EQ(State() == -1, needless) << type << " " << condition;
        EXPECT_EQ(Guides(), !needless) << type << " " << condition;
        // A guide that did open is followed to its end, so that it doesn't reach into the next
        // case.
        if (Guides()) Click("Guide/Sprite_GuildCutOutBg");
        Settle();
    }
}

TEST_F(GuideTest, GuidesBeginWhenTheirQuestDoes) {
    // The first cell lets the guide begin when variable 3006 is 1.
    Teach("Task|3006*1,1,,,,", {Step("Button_Pack", "true,,,,,,,,,,,true,")});
    EXPECT_FALSE(Guides());
    Server([](Player& player) { player.SetVariable(3006, 1); });
    Run(1);
    EXPECT_TRUE(Guides());
    Server([](Player& player) { player.SetVariable(3006, -1); });
    // Nobody presses the button here. With 3006 at -1 the guide doesn't return once it is put
    // away, and it counts as over.
    GuideLogic::GetInstance()->SetVisible(false);
    Run(1);
    EXPECT_FALSE(Guides());
    EXPECT_EQ(State(), -1);
}

TEST_F(GuideTest, MarksInASceneLeadFromPlaceToPlace) {
    // Keeps the guides with windows out of the way while the player walks.
    GuideData::GetInstance()->SetAllGuideFinished();
    EnterMap(7);
    Walker& walk = GameMain::m_GameMainPlayer->Body()->Walk();
    SceneObject* marks = SceneObject::Create("Marks");
    marks->Add<GuideColliderList>();
    // Both marks lie on x = 24, six apart. The second number of a Vec2 below is the z of a scene
    // position, so {24, 18} is on the first mark.
    for (const float z : {18.0f, 24.0f}) {
        SceneObject* mark = SceneObject::Create("Mark", marks);
        mark->SetPosition({24, 0, z});
        mark->Add<GuideColliderCtrl>();
    }
    const auto seen = [marks] {
        return std::pair(marks->Child(0)->ActiveSelf(), marks->Child(1)->ActiveSelf());
    };
    Frame();
    EXPECT_EQ(seen(), std::pair(true, false));
    // Reaching a mark changes nothing yet. The next one appears once the player has left it, here
    // by 3.
    walk.Warp({24, 18});
    Frame();
    EXPECT_EQ(seen(), std::pair(true, false));
    walk.Warp({24, 21});
    Run(0.1);
    EXPECT_EQ(seen(), std::pair(false, true));
    // The test has made these objects itself and takes them out of the scene again, the children
    // with their parent.
    SceneObject::DestroyNow(marks);
}

// Logs in with an account that has no character yet, so the start of the game leads through the
// story and the choice of a name.
class NewcomerTest : public GameFixture {
protected:
    const char* Account() const override { return "xiaoxia"; }
    void ChooseCharacter() override {
        ASSERT_TRUE(Until([this] { return CanClick("Story/Button_Next"); }));
        Click("Story/Button_Next");
        Type("Create/input_usename", "林小虾");
        Click("Create/Btn_Enter");
    }
};

TEST_F(NewcomerTest, WhoHasHisFirstClothesIsShownHowToDress) {
    Server([](Player& player) {
        for (const int done : {3000, 3010, 3011}) player.SetVariable(done, -1);
        player.SetVariable(3001, 1);
        player.Give(407);
    });
    EnterMap(7);
    EXPECT_TRUE(Until([] { return GuideLogic::GetInstance()->IsShow(); }));
    // The guide was needed: had its condition held already, the variable would be -1 without
    // anything being shown.
    EXPECT_NE(GameMain::m_GameMainPlayer->GetCharVar(3012), -1);
}

/// Where heroes fight with one skill of each class, too, which has windows of its own.
class LessonTest : public NewcomerTest, public testing::WithParamInterface<bool> {
protected:
    void SetUp() override {
        // Has to be set before the game starts in the base class. It is global, so TearDown puts
        // it back for the tests that follow.
        g_oneSkill = GetParam();
        NewcomerTest::SetUp();
    }
    void TearDown() override {
        g_oneSkill = false;
        NewcomerTest::TearDown();
    }
    /// Presses whatever the guides point at, until they leave the player alone.
    void Follow() {
        const auto shows = [this] {
            // Waits up to 2 seconds, as there may be a pause between two steps or two guides.
            for (int i = 0; i < 20 && !GuideLogic::GetInstance()->IsShow(); ++i) Run(0.1);
            return GuideLogic::GetInstance()->IsShow();
        };
        // The limit of 20 presses ends the test even if a guide keeps coming back.
        for (int step = 0; step < 20 && shows(); ++step) {
            Click("Guide/Sprite_GuildCutOutBg");
            Settle();
        }
    }
};

TEST_P(LessonTest, ABeginnerLearnsASkillAndRaisesIt) {
    constexpr int kBreathing = 7, kManual = 307, kLearn = 3013, kRaise = 3018, kExperience = 3,
                  kPotential = 4;
    const auto level = [] {
        const auto* skill =
            WQ_SkillTool::GetHeroMijiSkill_byMijiID(*GameHeroMgr::GetInstance()->GetMainHero(), kBreathing);
        // Level 0 stands for a skill that the hero hasn't learned.
        return skill ? skill->NowBaseLevel() : 0;
    };
    Server([](Player& player) {
        // With these guides over, 3013 is the next one. The manual and the experience are what the
        // player needs to follow it.
        for (const int done : {3000, 3010, 3011, 3012}) player.SetVariable(done, -1);
        player.SetVariable(3001, 2);
        player.Give(kManual);
        player.Give(kExperience, 2000);
    });
    EnterMap(7);
    Follow();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetCharVar(kLearn), -1);
    EXPECT_EQ(level(), 1);
    Server([](Player& player) {
        for (int done = 3001; done < 3007; ++done) player.SetVariable(done, -1);
        // Skips 3014 to 3017, so that 3018 is next. 3013 isn't touched, because the player has
        // finished it himself above.
        for (int done = 3014; done < kRaise; ++done) player.SetVariable(done, -1);
        player.SetVariable(3007, 2);
        player.Give(kPotential, 10000);
    });
    Follow();
    Click("WQ_Profile_SkillLevelUp/Button_CloseMake");
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetCharVar(kRaise), -1);
    EXPECT_EQ(level(), 2);
}

// Runs the lesson twice, with g_oneSkill false and then true.
INSTANTIATE_TEST_SUITE_P(Guide, LessonTest, testing::Bool());

}  // namespace
