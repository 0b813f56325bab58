/*
 * Lets the player follow quests and checks where the game leads him: to a foe, a person, a shop,
 * the mail or another map. Following goes on over time, so each test starts it, lets the game run
 * and then looks at whom the player has met or where he stands. Most of the trouble lies in
 * between, when foes move, fights begin and end, or the player goes somewhere else. The tests
 * place creatures by hand to make such moments repeatable.
 */
#include "Brisol/quests/QuestWay.h"

#include <gtest/gtest.h>

#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MapChange.h"
#include "platform/ui/Finger.h"
#include "server/Mails.h"
#include "support/GameFixture.h"

namespace {

constexpr int kGrove = 11, kQuest = 3003, kNextQuest = 3004, kWolf = 2001, kBandit = 2002;

/// A player in the bamboo grove, who shall drive bandits away. One stands there, and a wolf.
class QuestWayTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        // The variables are set before the map is entered, so that its creatures already fit the
        // quest when they appear.
        Server([](Player& player) {
            player.SetVariable(kQuest, 1);
            player.SetVariable(kNextQuest, 0);  // brings stronger bandits
        });
        ASSERT_TRUE(MapChange::ReqFlyToMap(kGrove, true));
        ASSERT_TRUE(Until([] { return Find(kBandit) && Find(kWolf); }));
        Settle();
        // Numbers are gathered first and the creatures removed afterwards, because removing one
        // changes the list that the loop goes through.
        std::vector<std::int64_t> others;  // may have something to say, too
        for (const auto& creature : Creatures::Instance()->All())
            if (creature.get() != Find(kWolf) && creature.get() != Find(kBandit) && !creature->IsPlayer())
                others.push_back(creature->GetUid());
        for (const std::int64_t other : others) Creatures::Instance()->DeleteBiology(other);
        for (const int kind : {kWolf, kBandit}) Find(kind)->m_isLed = true;  // they stay where they are
        Me().Warp({0, 30});
        Run(0.1);
    }
    // Gives the first monster of this kind, or null if there is none. The tests use the result
    // unchecked, which holds because SetUp has waited for both kinds, and ends when a test removes
    // one.
    static CMonster* Find(int kind) {
        for (const auto& creature : Creatures::Instance()->All())
            if (auto* monster = dynamic_cast<CMonster*>(creature.get());
                monster && monster->MonsterID() == kind)
                return monster;
        return nullptr;
    }
    // Needs a body in the scene. At home the player has none, so this can't be called there.
    static Walker& Me() { return GameMain::m_GameMainPlayer->Body()->Walk(); }
    // Is 0 as long as the player has met nobody.
    static std::int64_t Met() { return WQ_Fight_MonsterInfoLogic::GetInstance()->GetUid(); }
};

TEST_F(QuestWayTest, WhoeverStandsBesideTheWayDoesNotKeepOneFromTheFoe) {
    constexpr Vec2 kPlace(10, 10);
    Find(kBandit)->Walk().Warp(kPlace);
    // The wolf stands on the line between player and bandit. With 2.9 the player walks from (10,
    // 22), the wolf is at (10, 12.9) and the bandit at (10, 10), so the player has to pass the
    // wolf.
    for (const float before : {0.0f, 1.0f, 2.0f, 2.9f, 4.0f}) {
        SCOPED_TRACE(before);
        Find(kWolf)->Walk().Warp(kPlace + Vec2(0, before));
        Me().Warp(kPlace + Vec2(0, 12));
        Run(0.1);
        QuestWay::Follow(kQuest);
        Run(6);
        EXPECT_EQ(Met(), Find(kBandit)->GetUid());
        // Leaves the window as a player would, so that the next round begins without it and the
        // bandit can be met again.
        Click("WQ_Fight_MonsterInfo/Button_Escape");
        Run(6);  // nobody asks again whom one has fled from
        EXPECT_FALSE(IsShown("WQ_Fight_MonsterInfo"));
    }
}

TEST_F(QuestWayTest, OneWalksAfterAFoeThatHasStrolledOn) {
    constexpr Vec2 kPlace(10, 10);
    // Far away from the path, so that whoever is met below can be none but the bandit.
    Find(kWolf)->Walk().Warp({-30, -30});
    // Walking after a foe has two beginnings, the quest and a tap on the foe, and both have to
    // keep up with it.
    for (const bool tapped : {false, true}) {
        SCOPED_TRACE(tapped);
        Find(kBandit)->Walk().Warp(kPlace);
        Me().Warp(kPlace + Vec2(0, 12));
        Run(0.1);
        if (tapped)
            EXPECT_TRUE(QuestWay::GoTo(*Find(kBandit)));
        else
            QuestWay::Follow(kQuest);
        Run(0.5);
        // The foe steps 3 aside half a second after the walk began. Going to the place where it
        // stood would no longer be enough.
        Find(kBandit)->Walk().Warp(kPlace + Vec2(3, 0));
        Run(6);
        EXPECT_EQ(Met(), Find(kBandit)->GetUid());
        if (IsShown("WQ_Fight_MonsterInfo")) Click("WQ_Fight_MonsterInfo/Button_Escape");
    }
}

TEST_F(QuestWayTest, WhoHasBeatenAFoeGoesOnToTheNext) {
    Find(kBandit)->Walk().Warp({10, 10});
    Find(kWolf)->Walk().Warp({10, 30});
    Me().Warp({10, 4});
    QuestWay::Follow(kQuest);
    ASSERT_TRUE(Until([] { return Met() == Find(kBandit)->GetUid(); }));
    // Stands in for a real battle. The short run lets the client notice it before it ends, and the
    // bandit disappears meanwhile like a beaten foe.
    BattleState::IsUnderWay = true;
    Run(0.1);
    Creatures::Instance()->DeleteBiology(Met());
    BattleState::IsUnderWay = false;
    // Nobody calls Follow a second time: the end of the battle alone leads the player on to the
    // wolf.
    EXPECT_TRUE(Until([] { return Met() == Find(kWolf)->GetUid(); }));
}

TEST_F(QuestWayTest, WhoTurnsAwayIsNotLedOn) {
    // The goal is 2.5 beside the bandit, near but not near enough to meet him, so a meeting could
    // only come from being led on.
    constexpr Vec2 kPlace(10, 10), kBeside = kPlace + Vec2(2.5f, 0);
    Find(kWolf)->Walk().Warp({-30, -30});
    Find(kBandit)->Walk().Warp(kPlace);
    Me().Warp(kPlace + Vec2(0, 12));
    Run(0.1);
    QuestWay::Follow(kQuest);
    Run(0.5);
    // A walk of the player's own takes the place of the one that the quest began.
    GameMain::m_GameMainPlayer->Body()->MoveToPos(kBeside);
    Run(6);
    EXPECT_EQ(Met(), 0);
    EXPECT_LT(glm::distance(GameMain::m_GameMainPlayer->Body()->GetPlace(), kBeside), 0.1f);
}

TEST_F(QuestWayTest, WhoHasGoneElsewhereIsNotLedBackAfterAFight) {
    constexpr int kTown = 7;
    Find(kWolf)->Walk().Warp({-30, -30});
    Find(kBandit)->Walk().Warp({10, 10});
    QuestWay::Follow(kQuest);
    Run(0.5);
    // Leaves the grove in the middle of the way. What was begun there has to be forgotten when the
    // battle below ends.
    EnterMap(kTown);
    const Vec2 place = GameMain::m_GameMainPlayer->Body()->GetPlace();
    Run(1);
    BattleState::IsUnderWay = true;  // in the tower, say
    Run(0.1);
    BattleState::IsUnderWay = false;
    Run(1);
    // The places are compared exactly, since nobody should have taken even one step.
    EXPECT_EQ(GameMain::m_GameMainPlayer->Body()->GetPlace(), place);
    EXPECT_FALSE(IsShown("WQ_CityDetail"));
}

TEST_F(QuestWayTest, WhoHasBeenHomeMeanwhileIsNotLedOnAfterAnotherFight) {
    Find(kWolf)->Walk().Warp({-30, -30});
    Find(kBandit)->Walk().Warp({10, 10});
    QuestWay::Follow(kQuest);
    Run(0.5);
    MapChange::ReqReturnMainCity(false, false, false, false);
    // At home there is no body in the scene, and this tells that the player has arrived there.
    ASSERT_TRUE(Until([] { return !GameMain::m_GameMainPlayer->Body(); }));
    Settle();
    Run(1);
    // It is the same map as before, so the map alone can't tell that the old way is no longer
    // wanted.
    EnterMap(kGrove);
    constexpr Vec2 kPlace(0, 30);
    Me().Warp(kPlace);
    BattleState::IsUnderWay = true;
    Run(0.1);
    BattleState::IsUnderWay = false;
    Run(1);
    EXPECT_EQ(GameMain::m_GameMainPlayer->Body()->GetPlace(), kPlace);
}

TEST_F(QuestWayTest, WhatAFullBagHadNoRoomForIsInTheMail) {
    static constexpr int kWolves = 3000, kFang = 704;
    Server([](Player& player) {
        player.SetVariable(kQuest, 0);
        player.SetVariable(kWolves, 1);
        while (player.FreePlaces() > 0) player.Give(401);
        // The bag is full at this moment, so the fang goes into the mail. Taking one thing out
        // afterwards makes the room that is needed to fetch it.
        GiveOrPost(player, {{kFang, 1}});
        player.Take(401);
    });
    QuestWay::Follow(kWolves);
    ASSERT_TRUE(Until([this] { return IsShown("WQ_Home_Mail"); }));
    Click("WQ_Home_Mail/Button_GetAll");
    Settle();
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(kFang), 1);
    QuestWay::Follow(kWolves);  // the other wolves
    EXPECT_TRUE(Until([] { return Me().IsMoving(); }));
}

class ErrandTest : public GameFixture {};

TEST_F(ErrandTest, WhoHasAskedOneOfTwoIsSentBack) {
    constexpr int kFourthLine = 3026, kHostess = 3006, kTeller = 3017;
    // Follows the quest and waits for a talk with just this person. A talk with somebody else
    // doesn't count and lets the time run out.
    const auto talksWith = [this](int npc) {
        QuestWay::Follow(kFourthLine);
        const auto& talk = *WQ_NpcChatDialogData::GetInstance();
        return Until([&] { return IsShown("WQ_NpcChatDialog") && talk.GetNpcID() == npc; });
    };
    Server([](Player& player) { player.SetVariable(kFourthLine, 1); });
    EnterMap(2);
    ASSERT_TRUE(talksWith(kHostess));
    // Ends the first talk. Following the same quest once more then has to lead to the other
    // person.
    WQ_NpcChatDialogData::GetInstance()->CancelScript();
    Settle();
    EXPECT_TRUE(talksWith(kTeller));
}

TEST_F(ErrandTest, WhoBringsOneOfTwoThingsIsDone) {
    constexpr int kFeverCure = 3023, kAngelica = 212;
    Server([](Player& player) {
        // Nothing may be left of it, so that the 5 given below are all there is.
        player.Take(kAngelica, player.Count(kAngelica));
        player.SetVariable(kFeverCure, 1);
    });
    const auto isDone = [] { return GameMain::m_GameMainPlayer->FindQuestInfoById(kFeverCure)->bDone; };
    EXPECT_FALSE(isDone());
    Server([](Player& player) { player.Give(kAngelica, 5); });
    Settle();
    EXPECT_TRUE(isDone());
    // With 4 instead of 5 the quest is no longer done: bDone follows what is in the bag and isn't
    // kept once reached.
    Server([](Player& player) { player.Take(kAngelica, 1); });
    Settle();
    EXPECT_FALSE(isDone());
}

using VisitTest = GameFixture;

TEST_F(VisitTest, WhoLacksSomethingIsLedToWhoeverSellsIt) {
    constexpr int kTown = 7, kOre = 201, kHerb = 213, kCloth = 224;
    // Opens the list of places for an item and presses the row of this town. Without such a row
    // nothing is pressed, and what is expected afterwards fails.
    const auto choose = [this](int item, std::string_view town) {
        WQ_JumpToLogic::GetInstance()->ShowInfo(item);
        Frame();
        for (auto* row : Finger::Find("WQ_JumpTo")->AllBelow<Entry_JumpOptionItemCtrl>())
            if (row->GetLabel_TitleObject()->Text() == town)
                Finger::Press(*row->GetButton_JumpObject()->Owner());
    };
    choose(kHerb, "洛水城");  // on the map of the world
    Run(0.3);
    EXPECT_EQ(TextOf("WQ_CityDetail/Label_CityName"), "洛水城");
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_CityDetail, false);
    EnterMap(kTown);
    choose(kOre, "青石镇");
    EXPECT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog"); }));
    EXPECT_NE(TextsOf("WQ_NpcChatDialog").find("周铁匠"), std::string::npos);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_NpcChatDialog, false);
    choose(kCloth, "临江城");  // behind the gate
    // Allows a minute of walking. The way leads over to another map, so the server's answers are
    // awaited after each second, too.
    for (int second = 0; second < 60 && !IsShown("WQ_NpcChatDialog"); ++second) {
        Run(1);
        Settle();
    }
    EXPECT_NE(TextsOf("WQ_NpcChatDialog").find("沈娘子"), std::string::npos);
}

}  // namespace
