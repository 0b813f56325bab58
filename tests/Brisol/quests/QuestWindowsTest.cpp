/*
 * Tests the windows around quests against a server in the same program: the log, talks, signs and
 * arrows, gathering and shops. A test brings the player's variables into a certain state on the
 * server, lets the client hear of it, and then presses buttons and reads texts as a player would.
 * Where the server's part matters, the tests count the messages that reached it, silence its
 * answers, or push messages of their own. Waiting for those messages with Settle and for the
 * game's time with Run are two things, and many steps need both.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/CCollect.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/quests/WQ_GameMain_TaskUI.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/quests/WQ_NpcCollectLogic.h"
#include "Brisol/quests/WQ_NpcShopLogic.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/UIMessageManager.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/MouseImage.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/worldmap/WQ_NpcDetailLogic.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Sprite.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

constexpr int kTown = 7, kSmith = 3002, kPharmacist = 3003, kScholar = 3004;

/// Quest log, talks, gathering and the shops of people.
class QuestWindowsTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    // Begins the talk directly, without walking to the person, and waits for the server's words.
    void TalkTo(int npc) {
        WQ_NpcChatDialogData::GetInstance()->SetNpc(npc, npc);
        Settle();
    }
    // Counts what the server has received so far, not since the last call. Later checks in a test
    // include the earlier messages.
    std::size_t Asked(int type) { return m_server.Received(type).size(); }
    // Sends the client a message that the test has made up. The server's own record of the player
    // stays as it is.
    void SayToClient(const auto& message) {
        m_server.Push({WriteMessage(message)});
        Settle();
    }
    /// The quests have these states, and all others wait.
    void Quests(const std::map<int, int>& states) {
        Server([&states](Player& player) {
            for (int id = 3000; id < 3040; ++id) {
                const auto state = states.find(id);
                // Leaves out 3010 to 3019, where the guides keep their state. So {{3001, 1}} sets
                // 3001 to 1 and the other quests up to 3039 to 0, and a state given for 3012 would
                // have no effect.
                if (id < 3010 || id >= 3020)
                    player.SetVariable(id, state == states.end() ? 0 : state->second);
            }
        });
    }
    // The numbers come in the order in which the log has its rows, and the tests compare that
    // order, too.
    std::vector<std::int32_t> Rows() {
        std::vector<std::int32_t> ids;
        for (const auto* row : Finger::Find("WQ_GameMain_Task")->AllBelow<TaskItemCtrl>())
            ids.push_back(row->m_nTaskID);
        return ids;
    }
};

TEST_F(QuestWindowsTest, TheLogShowsWhatIsUnderWay) {
    Quests({{3000, -1}, {3001, 1}, {3020, 2}, {3021, 1}});
    Click("WQ_GameMain/Button_Task");
    // 3000 is over and has no row, while the states 1 and 2 both count as under way.
    EXPECT_EQ(Rows(), (std::vector{3001, 3020, 3021}));
    const std::string texts = TextsOf("WQ_GameMain_Task");
    for (const char* text : {"一卷旧书", "把旧书送给顾先生", "小满的风筝", "[支线]", "一卷旧书 0/1"})
        EXPECT_NE(texts.find(text), std::string::npos) << text;

    // Without a quest of the story, the next one shows where to begin.
    Quests({{3000, -1}, {3020, 2}});
    // 3001 is still at 0, but it follows 3000 in the story and so takes the first row.
    EXPECT_EQ(Rows(), (std::vector{3001, 3020}));
    EXPECT_NE(TextsOf("WQ_GameMain_Task").find("找陈伯接取"), std::string::npos);

    Click("RadioButton_Skill");
    EXPECT_NE(TextsOf("WQ_GameMain_Task").find("挖矿学徒"), std::string::npos);
    Click("WQ_GameMain_Task/Button_Close");
    EXPECT_FALSE(IsShown("WQ_GameMain_Task"));
    EXPECT_TRUE(IsShown("WQ_GameMain_Fight"));
}

TEST_F(QuestWindowsTest, BehindTheStorySomebodyStillHasWork) {
    static constexpr int kLamp = 3039, kTimesADay = 1, kLevel = 28;
    Server([](Player& player) {
        while (player.Level() < kLevel) GainExperience(player, player.MainHero(), 5000);
        // The whole story is over, and so are the guides between its numbers. What is left is the
        // one quest that can be done again each day.
        for (int id = 3000; id <= 3044; ++id) player.SetVariable(id, id == kLamp ? 0 : -1);
    });
    const auto next = [] {
        const auto tasks = WQ_GameMain_TaskData::UpdateTaskList(eTaskShowType::eTask_Main);
        // Quest numbers are never 0, so 0 can stand for an empty list.
        return tasks.empty() ? 0 : tasks[0].nTaskID;
    };
    const Quest& lamp = *CQuestMgr::Instance()->GetQuest(kLamp);
    EXPECT_EQ(next(), kLamp);
    EXPECT_EQ(CNpcInfoMgr::GetOffer(*GameMain::m_GameMainPlayer, lamp), eNpcTips_HaveQuest);
    // The quest's one time for today is used up. The log and the sign over the person both have to
    // know, or one of them would send the player there in vain.
    Server([](Player& player) { player.SetTaskCount(kLamp, kTimesADay); });
    EXPECT_EQ(next(), 0);
    EXPECT_EQ(CNpcInfoMgr::GetOffer(*GameMain::m_GameMainPlayer, lamp), eNpcTips_None);
}

TEST_F(QuestWindowsTest, FiveQuestsAreTracked) {
    using Data = WQ_GameMain_TaskData;
    // Six quests for five places: in the order of the list, 3025 is the one that is left over.
    Quests({{3001, 1}, {3020, 1}, {3021, 1}, {3022, 1}, {3024, 1}, {3025, 1}});
    Data::UpdateTaskList(eTaskShowType::eTask_Main);
    EXPECT_TRUE(Data::IsTaskTracked(3024));
    EXPECT_FALSE(Data::IsTaskTracked(3025));
    // Tracking by hand is refused as well while the five places are taken.
    EXPECT_FALSE(Data::AddTaskTrack(3025));
    Data::AddTaskUnTrack(3001);
    // The places are given out anew when the list is updated, so the change shows only after this
    // call.
    Data::UpdateTaskList(eTaskShowType::eTask_Main);
    EXPECT_FALSE(Data::IsTaskTracked(3001));  // what the player has switched off stays off
    EXPECT_TRUE(Data::IsTaskTracked(3025));   // and makes room
}

TEST_F(QuestWindowsTest, WhatIsNotTrackedStaysAwayAfterALogin) {
    using Data = WQ_GameMain_TaskData;
    Quests({{3001, 1}, {3020, 1}});
    Data::UpdateTaskList(eTaskShowType::eTask_Main);
    Data::AddTaskUnTrack(3020);
    // Goes back to the login and in again, so that the choice has to outlast the state of the game
    // that it was made in.
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    Frame();
    LogIn();
    Run(1);
    Data::UpdateTaskList(eTaskShowType::eTask_Main);
    EXPECT_TRUE(Data::IsTaskTracked(3001));
    EXPECT_FALSE(Data::IsTaskTracked(3020));
}

TEST_F(QuestWindowsTest, AHurryIsCountedDown) {
    Quests({{3021, 0}});
    TalkTo(3011);
    Click("WQ_NpcChatDialog/0");
    Settle();
    // The quest may be taken with the first answer or need a second one.
    if (IsShown("WQ_NpcChatDialog")) Click("WQ_NpcChatDialog/0");
    Settle();
    ASSERT_EQ(Me().GetCharVar(3021), 1);
    EXPECT_TRUE(WQ_GameMain_TaskData::IsHaveTaskTime(3021));
    // For a quest with a time limit this gives the time left and not a name. It starts at five
    // minutes, and the check allows for the ten seconds that may have gone by.
    const std::string left = WQ_GameMain_TaskData::GetTaskDeliverNpcName(3021);
    EXPECT_TRUE(left == "05:00" || left.starts_with("04:5")) << left;
}

TEST_F(QuestWindowsTest, PeopleOfferWhatTheyHave) {
    // Two quests to choose from.
    Quests({{3000, -1}, {3001, -1}, {3002, -1}, {3003, -1}});
    TalkTo(kPharmacist);
    ASSERT_TRUE(IsShown("WQ_NpcChatDialog"));
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/Label_NpcName"), "白掌柜");
    // The answers are buttons named by their number, from 0 on.
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/0"), "[主线]黑风寨");
    EXPECT_TRUE(IsShown("WQ_NpcChatDialog/1"));
    Click("WQ_NpcChatDialog/0");
    Settle();
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/0"), "药要紧，我去。");
    // Who closes the window leaves; the talk can begin anew.
    Click("WQ_NpcChatDialog/Button_Close");
    Settle();
    // Closing the window tells the server exactly once, and the quest is still at 0, as looking at
    // an offer doesn't take it.
    EXPECT_EQ(Asked(MsgScriptCancel::kMsg.type), 1u);
    EXPECT_EQ(Me().GetCharVar(3004), 0);
    TalkTo(kPharmacist);
    EXPECT_TRUE(IsShown("WQ_NpcChatDialog"));

    // Words that nobody answers, with a time and the way on.
    SayToClient(MsgAckScript{.bShowNext = true, .stNpcId = kSmith, .dwTime = 30, .szString = "嗯。"});
    // The 30 seconds of the message are shown behind the words. As it brings no answers, the
    // button for the next words is the way on.
    EXPECT_TRUE(TextOf("WQ_NpcChatDialog/Label_ChatInfo").ends_with("秒"));
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog/0"));
    EXPECT_TRUE(CanClick("WQ_NpcChatDialog/Button_Next"));
    SayToClient(MsgAckScript{.byType = MsgAckScript::eCloseDlg, .stNpcId = kSmith});
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));

    // Between two words of the same person the answers stay.
    SayToClient(
        MsgAckScript{.byType = MsgAckScript::eAskQuestion, .stNpcId = kSmith, .szString = "要打铁？ 打。"});
    // The question before has brought an answer, button 0. These words replace the text alone, and
    // the way on joins the answer.
    SayToClient(MsgAckScript{.bShowNext = true, .stNpcId = kSmith, .szString = "火还没旺。"});
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/Label_ChatInfo"), "火还没旺。");
    EXPECT_TRUE(CanClick("WQ_NpcChatDialog/0"));
    EXPECT_TRUE(CanClick("WQ_NpcChatDialog/Button_Next"));
}

TEST_F(QuestWindowsTest, WhoWaitsForSomethingOnlyAnswersOnceItIsDone) {
    constexpr int kAnswer = MsgScriptAckShowQuestDlg::kMsg.type, kSword = 3002, kHammer = 3025, kCopper = 201;
    Quests({{kSword, 1}, {kHammer, -1}});
    for (const bool isDone : {false, true}) {
        Server([isDone](Player& player) {
            // Each round starts without copper, so the player has exactly 0 or 3 pieces when the
            // question comes.
            player.Take(kCopper, player.Count(kCopper));
            if (isDone) player.Give(kCopper, 3);
        });
        SayToClient(MsgScriptReqShowQuestDlg{kSmith, "矿呢？"});
        // The count goes over both rounds: nothing is sent while the copper is lacking, and one
        // answer when it is there.
        EXPECT_EQ(Asked(kAnswer), isDone ? 1u : 0u);
    }
}

TEST_F(QuestWindowsTest, TheArrowLeadsToTheKindOfQuestThatCameLast) {
    constexpr int kBook = 3001, kKite = 3020;
    const auto person = [](int id) { return GameNpcMgr::GetByNpcID(id)->GetPos(); };
    EnterMap(kTown);
    Quests({{kBook, 1}});
    // With the book alone under way, the arrow leads to the scholar, who shall get it.
    EXPECT_EQ(WQ_GameMain_TaskData::InitGuildArrow(), person(kScholar));
    // Now both quests are under way, and the kite, of another kind, came later. The arrow changes
    // over to it.
    Quests({{kBook, 1}, {kKite, 2}});
    EXPECT_EQ(WQ_GameMain_TaskData::InitGuildArrow(), person(3015));
}

TEST_F(QuestWindowsTest, TheArrowPointsToWhomItLeads) {
    constexpr int kBook = 3001;
    EnterMap(kTown);
    Quests({{kBook, 1}});
    const Vec2 scholar = GameNpcMgr::GetByNpcID(kScholar)->GetPlace();
    const SceneObject* arrow = Finger::Find("WQ_GameMain_Fight/GuildArrow");
    ASSERT_TRUE(arrow);
    for (const auto& [way, degrees] : {std::pair(Vec2(1, 0), 0), {Vec2(0, 1), 90}, {Vec2(0, -1), 270}}) {
        // The player stands 10 away on the opposite side, so that the way to the scholar is the
        // direction in question. For (0, 1) he is below the scholar, and the arrow has to point
        // up, at 90 degrees.
        Me().Body()->Walk().Warp(scholar - way * 10.0f);
        Run(0.5);
        // Brings a negative angle into the range of the expected ones: -90 becomes 270.
        EXPECT_NEAR(std::fmod(arrow->Euler().z + 360, 360), degrees, 1);
    }
}

TEST_F(QuestWindowsTest, ASignTellsWhoWaitsForWhatIsDone) {
    constexpr int kQuest = 3000, kWolves = 7001, kFang = 704, kElder = 3001;
    // With everything at 0 the first quest is on offer, which is the first of the three signs.
    Quests({});
    EnterMap(kTown);
    const auto& all = Creatures::Instance()->All();
    const auto elder = std::find_if(all.begin(), all.end(), [](const auto& creature) {
        const auto* npc = dynamic_cast<const CNpc*>(creature.get());
        return npc && npc->NpcID() == kElder;
    });
    ASSERT_NE(elder, all.end());
    // The sign belongs to the creature's display over its head. It stays the same object here, and
    // only its picture changes.
    const SceneObject* sign = (*elder)->GetHUD()->Owner()->Below("pic_battlefield");
    const auto shows = [sign](std::string_view mark) {
        return sign->ActiveSelf() && sign->Get<Sprite>()->SpriteName() == mark;
    };
    EXPECT_TRUE(Until([&] { return shows("quest_new"); }));
    Server([](Player& player) { player.SetVariable(kQuest, 1); });
    EXPECT_TRUE(Until([&] { return shows("quest_open"); }));
    Server([](Player& player) {
        // Three wolves and the fang are what the quest asks for. The player's own variable stays
        // at 1, so the sign has to look at what has been gathered and beaten.
        player.SetVariable(kWolves, 3);
        player.Give(kFang);
    });
    EXPECT_TRUE(Until([&] { return shows("quest_mark"); }));
}

TEST_F(QuestWindowsTest, WhoHasFoughtWithThePlayerThenGoesOnTalking) {
    constexpr int kTeacher = 3008, kThreeBlows = 3007;
    Quests({{kThreeBlows, 1}});
    TalkTo(kTeacher);
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/0"), "请赐教。");
    Click("WQ_NpcChatDialog/0");
    Settle();
    EXPECT_EQ(TextOf("MainBattle/Label_MonsterName"), "雷教头");
    // The fight may take up to 80 seconds, 400 times 0.2. No talk may open over it in that time.
    for (int i = 0; i < 400 && !IsShown("ResultReward/Panel_QieCuo"); ++i) {
        Run(0.2);
        ASSERT_FALSE(IsShown("WQ_NpcChatDialog"));
    }
    Click("ResultReward/Button_ResultRewardLottery");
    // The prize comes before the talk goes on, and the next words wait until its window is closed.
    ASSERT_TRUE(Until([this] { return CanClick("GeneralGetItemTipsBox/Button_Close"); }));  // the prize
    Click("GeneralGetItemTipsBox/Button_Close");
    ASSERT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog/0"); }));
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/0"), "疼吗？");
    Click("WQ_NpcChatDialog/0");
    Settle();
    // His answer after the fight has moved the quest on. Which state it reaches is left open.
    EXPECT_NE(Me().GetCharVar(kThreeBlows), 1);
}

TEST_F(QuestWindowsTest, WhatComesByItselfComesOneAfterTheOther) {
    constexpr int kBook = 3000, kFang = 704, kWolves = 7001, kElder = 3001, kSword = 401;
    EnterMap(kTown);
    Quests({{kBook, 1}});
    Server([](Player& player) {
        // Fulfils the quest before the talk, so that the first answer below hands it in.
        player.SetVariable(kWolves, 3);
        player.Give(kFang);
    });
    TalkTo(kElder);
    // Comes in the middle of the talk. The client has to keep it back and not drop it.
    SayToClient(Msg_S_C_Tell_ShowGetItemTipsBox{kSword, 1});
    EXPECT_FALSE(IsShown("GeneralGetItemTipsBox"));  // he is still speaking
    const Vec2 before = Me().Body()->GetPlace();
    EXPECT_TRUE(Canvas::Get().Input().Pick({0, 500}));  // and behind him it is dark

    // The task is done: first what it has brought, then what he says next.
    Click("WQ_NpcChatDialog/0");
    EXPECT_TRUE(IsShown("WQ_NpcChatDialog"));  // until he answers: a second tap goes nowhere else
    Settle();
    // Lets the client begin with what is waiting after the server's answer has come.
    Run(0.2);
    const std::string gains = TextsOf("GeneralGetItemTipsBox");
    for (const char* gain : {"木剑", "布衣", "经验"}) EXPECT_NE(gains.find(gain), std::string::npos) << gain;
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));
    Click("GeneralGetItemTipsBox/Button_Close");
    Run(0.2);
    // The words that follow the reward have waited for its window and come now without another
    // talk being started.
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/0"), "我去送。");
    Click("WQ_NpcChatDialog/Button_Close");
    // He hasn't taken a step, so none of the taps on the windows went through to the ground.
    EXPECT_EQ(Me().Body()->GetPlace(), before);

    // Nothing lies over a battle.
    BattleState::IsFight = true;
    SayToClient(Msg_S_C_Tell_ShowGetItemTipsBox{kSword, 1});
    EXPECT_FALSE(IsShown("GeneralGetItemTipsBox"));
    BattleState::IsFight = false;
    Run(0.1);
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

TEST_F(QuestWindowsTest, AQuestionIsAnsweredBeforeTheTalkGoesOn) {
    constexpr int kBandits = 3004;
    // Taking 3023 and 3024 out leaves a riddle as the second choice beside the quest.
    Quests({{3000, -1}, {3001, -1}, {3002, -1}, {3003, -1}, {3023, -1}, {3024, -1}});
    TalkTo(kPharmacist);
    ASSERT_EQ(TextOf("WQ_NpcChatDialog/1"), "九环刀，是几个环？");
    Click("WQ_NpcChatDialog/1");
    Settle();
    EXPECT_TRUE(TextOf("WQ_NpcChatDialog/Label_ChatInfo").starts_with("九个。"));
    // After the riddle the talk is still the same one: this answer takes the quest, without going
    // to the pharmacist again.
    Click("WQ_NpcChatDialog/0");
    Settle();
    EXPECT_EQ(Me().GetCharVar(kBandits), 1);
}

TEST_F(QuestWindowsTest, WhoJoinsComesForwardAfterTheTalk) {
    TalkTo(kSmith);
    Server([](Player& player) { AddHero(player, 8, 1); });
    // The hero has joined while the talk is open, so his card waits until the window is closed.
    EXPECT_FALSE(IsShown("WQ_GeneralHeroInfoBox"));
    Click("WQ_NpcChatDialog/Button_Close");
    EXPECT_NE(TextsOf("WQ_GeneralHeroInfoBox").find("裴孤鸿"), std::string::npos);
    Click("WQ_GeneralHeroInfoBox/Button_Panel_HeroInfo_CloseMake");

    // Others have had their card elsewhere.
    Server([](Player& player) { AddHero(player, 9, 1); });
    TalkTo(kPharmacist);
    Click("WQ_NpcChatDialog/Button_Close");
    EXPECT_FALSE(IsShown("WQ_GeneralHeroInfoBox"));
    // Somebody leaves, and another one comes.
    TalkTo(kSmith);
    Server([](Player& player) {
        using Farewell = Msg_S_C_Ack_Tovu_Dissolve_Hero;
        // Read before the hero is erased, because back() would then be another one.
        const std::int64_t leaves = player.heroes.back().nOnlyHeroID;
        std::erase_if(player.heroes,
                      [leaves](const TOVUHeroInfo& hero) { return hero.nOnlyHeroID == leaves; });
        player.Send(Farewell{Farewell::e_Succeed, leaves});
        // One has gone and one has come, so the number of heroes is the same as before the talk.
        // Counting them would not show that somebody is new.
        AddHero(player, 10, 1);
    });
    Click("WQ_NpcChatDialog/Button_Close");
    EXPECT_TRUE(IsShown("WQ_GeneralHeroInfoBox"));
}

TEST_F(QuestWindowsTest, SomebodyHasACard) {
    WQ_NpcDetailLogic::GetInstance()->ShowNpcDetail(kSmith);
    EXPECT_EQ(TextOf("WQ_NpcDetail/Label_Name"), "周铁匠");
    Click("WQ_NpcDetail/Button_Close");
    // There is no card for this number, and the window has to stay closed rather than open empty.
    WQ_NpcDetailLogic::GetInstance()->ShowNpcDetail(4);
    EXPECT_FALSE(IsShown("WQ_NpcDetail"));
}

TEST_F(QuestWindowsTest, GatheringTakesItsTimeAndEnds) {
    constexpr int kAsk = Msg_C_S_Req_Tovu_Collect::kMsg.type, kOre = 10709, kOreRow = 1;
    constexpr Vec2 kAtOre(44, 40), kAtHerbs(8.8f, 41);
    EnterMap(kTown);
    // Counts the things that can still be gathered. One that is already fading is in the list for
    // a while and is left out here.
    const auto things = [] {
        const auto& all = Creatures::Instance()->All();
        return std::count_if(all.begin(), all.end(), [](const auto& creature) {
            return creature->GetClassId() == tEntity_Class::tEntity_Class_Collect && !creature->IsDied();
        });
    };
    // Goes through one whole gathering; the 3.1 seconds are a little more than the work takes. A
    // failed ASSERT in here ends the lambda alone, and the test goes on behind it.
    const auto gather = [this] {
        Run(0.1);
        ASSERT_TRUE(IsShown("WQ_NpcCollect"));  // opens for who comes near
        Click("WQ_NpcCollect/Button_Start");
        Click("WQ_NpcCollect/Button_Close");
        EXPECT_TRUE(IsShown("WQ_NpcCollect"));  // not while the work is done
        Run(3.1);
        Settle();
    };
    const auto before = things();
    ASSERT_GT(before, 2);
    WQ_NpcCollectLogic::GetInstance()->ShowCollect(kOre, kOreRow, 0);  // it is gone
    gather();
    // The work ran to its end, but with nothing there to take, the server isn't asked at all.
    EXPECT_EQ(Asked(kAsk), 0u);
    EXPECT_FALSE(IsShown("WQ_NpcCollect"));

    // An empty list of actions keeps the server silent, so the client is left waiting for its
    // answer.
    m_server.On(kAsk, {});
    Me().Body()->Walk().Warp(kAtOre);
    gather();
    EXPECT_EQ(Asked(kAsk), 1u);
    // The client gives up waiting by itself and lets the player start again.
    Run(5);  // no answer comes
    EXPECT_TRUE(CanClick("WQ_NpcCollect/Button_Start"));
    // The server answers as usual again, and this time the gathering succeeds.
    m_server.On(kAsk, {Action::Usual});
    Me().Body()->Walk().Warp(kAtHerbs);
    gather();
    EXPECT_TRUE(IsShown("WQ_NpcCollect/Panel_Result"));
    EXPECT_EQ(TextOf("WQ_NpcCollect/Label_Title_Result_CaoYao"), "获得药材");
    // Three gatherings were begun, but just the one with a good answer has taken something away.
    EXPECT_EQ(things(), before - 1);
    Click("WQ_NpcCollect/Button_ResultOk");
    EXPECT_FALSE(IsShown("WQ_NpcCollect"));
}

TEST_F(QuestWindowsTest, TwoThingsGatheredAtOnceGoEachWithItsAnswer) {
    using Answer = Msg_S_C_Ack_Tovu_Collect;
    EnterMap(kTown);
    m_server.On(Msg_C_S_Req_Tovu_Collect::kMsg.type, {});
    // The answer names the kind of thing and not the single thing. With two of one kind the test
    // couldn't tell which of them is meant.
    std::vector<std::pair<std::int64_t, std::int32_t>> asked;  // of different kinds
    for (const auto& creature : Creatures::Instance()->All())
        if (const auto* thing = dynamic_cast<const CCollect*>(creature.get());
            thing && asked.size() < 2 && (asked.empty() || asked[0].second != thing->CollectID()))
            asked.emplace_back(thing->GetUid(), thing->CollectID());
    ASSERT_EQ(asked.size(), 2u);
    for (const auto& [thing, row] : asked) {
        // Goes to each thing before asking for it, so that both requests are open at the same
        // time, still unanswered.
        Me().Body()->Walk().Warp(Creatures::Instance()->FindBiology(thing)->GetPlace());
        EXPECT_TRUE(WQ_NpcCollectLogic::ReqCollect(1, thing));
    }
    // The first one was empty; the answer to the second one comes.
    SayToClient(Answer{.ustResult = Answer::e_Ct_Faid, .nCollectCsvID = asked[0].second});
    // No result is given here, which leaves the default, a success.
    SayToClient(Answer{.nCollectCsvID = asked[1].second});
    EXPECT_FALSE(Creatures::Instance()->FindBiology(asked[0].first)->IsDied());
    // This reference doesn't keep the creature: it becomes empty when the creature is gone, which
    // the last line checks.
    const Ref<CBiology> taken = Creatures::Instance()->FindBiology(asked[1].first);
    ASSERT_TRUE(taken && taken->IsDied());
    Run(0.5);
    ASSERT_TRUE(taken);
    // What has been taken fades for a while before it disappears. It still exists then, but can't
    // be gathered a second time.
    EXPECT_EQ(taken->GetFigure().Material(), ST_TOONYTRANSPARENT);
    EXPECT_FALSE(WQ_NpcCollectLogic::ReqCollect(1, asked[1].first));
    Run(2);
    EXPECT_FALSE(taken);
}

TEST_F(QuestWindowsTest, OfTwoThingsOneGathersWhatOneHasTapped) {
    constexpr int kAsk = Msg_C_S_Req_Tovu_Collect::kMsg.type, kOre = 10709, kBeside = 31;
    EnterMap(kTown);
    // A copy, so that the changes below make a second thing beside the ore and leave the map's own
    // point alone.
    SceneItemPoint other = *MapPoints::Instance()->GetScenePoint(kOre);
    CBiology& ore = *Creatures::Instance()->FindBiology(static_cast<std::int64_t>(other.m_uOnlyID));
    // A number of its own tells the two apart in the request: 31 would mean that the wrong one was
    // gathered.
    other.m_iTileIndex = kBeside;
    other.m_vTileCenter[0] += 0.6f;
    MapPoints::Instance()->CreateBySceneItemPoint(other);
    m_server.On(kAsk, {});
    // Who stops somewhere near them has something else in mind.
    Me().Body()->Walk().Warp(ore.GetPlace() - Vec2(0, 3));
    Run(0.2);
    EXPECT_FALSE(IsShown("WQ_NpcCollect"));
    // Marks the ore as what the player has tapped. From here on, coming near it opens the window.
    PlayerControl::Instance()->HightLightCreature(&ore);
    Me().Body()->Walk().Warp(ore.GetPlace() - Vec2(0, 1.2f));
    Run(0.2);
    ASSERT_TRUE(IsShown("WQ_NpcCollect"));
    Click("WQ_NpcCollect/Button_Start");
    Run(3.1);
    Settle();
    ASSERT_EQ(Asked(kAsk), 1u);
    Msg_C_S_Req_Tovu_Collect request;
    // The body begins behind the header, so that part of the message is skipped before reading.
    ReadBody(ByteView(m_server.Received(kAsk)[0]).subspan(wire_size<MsgHeader>), request);
    EXPECT_EQ(request.nElementID, kOre);
}

TEST_F(QuestWindowsTest, WhoComesNearSomebodyTalks) {
    EnterMap(kTown);
    Me().Body()->Walk().Warp({28.6f, 19.5f});
    Run(0.1);
    // Coming near has already turned the player to the person. This direction is kept to compare
    // with later.
    const float towards = Me().Body()->Walk().Heading();
    // Turns him the other way while the words are still on their way, so that he has to turn back
    // when they come.
    Me().Body()->Walk().TurnTo(towards + 180);  // until the answer comes
    Settle();
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/Label_NpcName"), "陈伯");
    Run(1);
    // The remainder folds the difference into -180 to 180, so that 359 and 1 degree are 2 apart
    // and not 358.
    EXPECT_NEAR(std::remainder(Me().Body()->Walk().Heading() - towards, 360.0f), 0, 5);
    Click("WQ_NpcChatDialog/0");
    Run(1);
    Settle();
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));  // once
    const Vec2 place = Me().Body()->GetPlace();
    // Goes 4 away and returns. Only by leaving does the player make the person speak to him again.
    for (const Vec2& goal : {place - Vec2(4, 0), place}) {  // until he comes back
        ASSERT_TRUE(Me().Body()->MoveToPos(goal));
        ASSERT_TRUE(Until([] { return !Me().Body()->Walk().IsMoving(); }));
    }
    EXPECT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog"); }));
}

TEST_F(QuestWindowsTest, ATapOnSomebodyAsksOnce) {
    EnterMap(kTown);
    for (const float away : {6.0f, 1.5f}) {  // from afar, and from beside him
        CNpc& smith = *GameNpcMgr::GetByNpcID(kSmith);
        // Both rounds start from 6 away, so that the second one really comes near again after the
        // talk of the first.
        Me().Body()->Walk().Warp(smith.GetPlace() - Vec2(0, 6));
        Run(0.1);
        Me().Body()->Walk().Warp(smith.GetPlace() - Vec2(0, away));
        // Counted before any time runs at the new place. If coming near and the tap both asked,
        // there would be two more and not one.
        const std::size_t before = Asked(MsgReqScript::kMsg.type);
        OnProcess_PickTarget(smith, *Me().Body());
        ASSERT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog"); }));
        Run(1);
        Settle();
        EXPECT_EQ(Asked(MsgReqScript::kMsg.type), before + 1) << away;
        Click("WQ_NpcChatDialog/Button_Close");
    }
}

TEST_F(QuestWindowsTest, WhoHasFoundALeafGoesOnToTheNext) {
    static constexpr int kAsk = Msg_C_S_Req_Tovu_Collect::kMsg.type, kQuest = 3035, kHill = 15, kLeaf = 22;
    Server([](Player& player) {
        while (player.Level() < 28) GainExperience(player, player.MainHero(), 5000);
        // Leaves one quest under way, so nothing else can lead the player off, and no guide gets
        // between.
        for (int id = 3000; id <= 3044; ++id) player.SetVariable(id, id == kQuest ? 1 : -1);
    });
    // EnterMap has ASSERTs of its own, which would end just that function. This ends the test,
    // too.
    ASSERT_NO_FATAL_FAILURE(EnterMap(kHill));
    // The server stays silent, and the test gives the answer itself at the moment it wants.
    m_server.On(kAsk, {});
    constexpr Vec2 kFarFromOthers(20, 20);
    for (const int point : {41, 42}) {
        CCollect& leaf = Creatures::Instance()->Add(std::make_unique<CCollect>(point, point, kLeaf));
        // The leaves lie in one line at distances of 6 and 12 from the player: (41 - 40) * 6 and
        // (42 - 40) * 6.
        leaf.Walk().Warp(kFarFromOthers + Vec2(0, (point - 40) * 6));
    }
    Me().Body()->Walk().Warp(kFarFromOthers);
    Run(0.1);
    QuestWay::Follow(kQuest);
    // Following the quest does the walking and starts the work as well, since the test presses
    // nothing before the request.
    ASSERT_TRUE(Until([&] { return Asked(kAsk) == 1; }));
    SayToClient(Msg_S_C_Ack_Tovu_Collect{.nCollectCsvID = kLeaf});
    Click("WQ_NpcCollect/Button_ResultOk");
    // Closing the result is enough to go on. The second request comes without another Follow.
    EXPECT_TRUE(Until([&] { return Asked(kAsk) == 2; }));
}

TEST_F(QuestWindowsTest, AQuestLeadsToWhoHelpsWithItAlsoFromBesideHim) {
    static constexpr int kCupOfTea = 3044, kTea = 5742, kInnkeeper = 3011;
    EnterMap(kTown);
    Server([](Player& player) {
        // Without any tea, the quest has to lead to the person who helps to get it.
        player.Take(kTea, player.Count(kTea));
        for (int id = 3000; id < kCupOfTea; ++id) player.SetVariable(id, -1);
        player.SetVariable(kCupOfTea, 1);
    });
    // The first round comes from wherever the map is entered. The second begins where the first
    // talk ended, beside the innkeeper, where there is no way left to walk.
    for (int i = 0; i < 2; ++i) {
        QuestWay::Follow(kCupOfTea);
        ASSERT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog"); }));
        EXPECT_EQ(WQ_NpcChatDialogData::GetInstance()->GetNpcID(), kInnkeeper);
        Click("WQ_NpcChatDialog/Button_Close");
    }
}

TEST_F(QuestWindowsTest, ThingsAreBoughtForCoins) {
    constexpr int kBuy = Msg_C_S_Req_Tovu_BuyNpcShopItem::kMsg.type, kHerb = 211, kManual = 302;
    Quests({});
    const auto coins = [this](std::int64_t count) {
        Server([count](Player& player) {
            // Thing 1 is the money. Taking all of it first makes the amount exact, whatever the
            // player had.
            player.Take(1, player.Count(1));
            player.Give(1, count);
        });
    };
    // Presses the row that sells this shop item. If it isn't in the window, nothing happens.
    const auto choose = [this](int shopItem) {
        for (auto* row : Finger::Find("WQ_NpcShop")->AllBelow<Entry_ProfiteerShopItemCtrl>())
            if (row->NpcShopId == shopItem) UIMessageManager::GetInstance()->OnClick(row->Owner());
        Frame();
    };
    // Opens the shop from the server's side, without going through the talk with its owner.
    Server([](Player& player) { player.game.Talk("Shop", player, kPharmacist); });
    ASSERT_TRUE(IsShown("WQ_NpcShop"));
    coins(100);
    choose(9);  // 20 each
    // 100 coins at 20 each allow for 5 pieces, and buying them leaves nothing.
    Click("WQ_NpcShop/Button_MaxMakeNum");
    EXPECT_EQ(TextOf("WQ_NpcShop/Input_SelNum"), "5");
    const std::int64_t had = Me().GetItemCount(kHerb);
    Click("WQ_NpcShop/Button_Confirm");
    Settle();
    EXPECT_EQ(Me().GetItemCount(kHerb), had + 5);
    EXPECT_EQ(Me().GetAllMoney(), 0);
    EXPECT_FALSE(IsShown("WQ_NpcShop/Panel_ConfirmNum"));
    choose(9);
    EXPECT_EQ(TextOf("WQ_NpcShop/Input_SelNum"), "0");
    Click("WQ_NpcShop/Button_Confirm");  // a tip says that there is no money
    Settle();
    // Still the one request from before: with 0 chosen, the client doesn't ask the server.
    EXPECT_EQ(Asked(kBuy), 1u);

    // Another shop: nothing of the last one stays open. Manuals are sold three times a day.
    Server([](Player& player) { player.game.Talk("Shop", player, kScholar); });
    EXPECT_FALSE(IsShown("WQ_NpcShop/Panel_ConfirmNum"));
    coins(100000);
    const std::int64_t manuals = Me().GetItemCount(kManual);
    // One try more than the day allows. The panel may stay closed for it, which is why it is
    // looked for before confirming.
    for (int i = 0; i < 4; ++i) {
        choose(15);
        if (IsShown("WQ_NpcShop/Panel_ConfirmNum")) Click("WQ_NpcShop/Button_Confirm");
        Settle();
    }
    EXPECT_EQ(Me().GetItemCount(kManual), manuals + 3);
    // One request for the herbs and three for the manuals: the fourth try hasn't reached the
    // server.
    EXPECT_EQ(Asked(kBuy), 4u);
    EXPECT_TRUE(IsShown("WQ_NpcShop/Sprite_ShouQin"));
    Click("WQ_NpcShop/Button_Close");
}

TEST_F(QuestWindowsTest, TheProfiteerSellsWholeLots) {
    constexpr std::uint16_t kLot = 40, kIron = 204;  // five pieces
    Server([](Player& player) {
        player.Give(1, 10000);
        // The server's record and the message to the client get the same lots. The server has to
        // know the lot as well when it is asked to sell it.
        player.record.otherdataclient_9.cShopNpcSellItem = {0, 0, kLot};
        player.Send(Msg_S_C_Tell_Tovu_Profiteer_ShopIds{{0, 0, kLot}});
        player.game.Talk("Shop", player, 0);
    });
    const std::int64_t had = Me().GetItemCount(kIron);
    Click("WQ_NpcShop/Entry_ProfiteerShopItem(Clone)");
    // The number is that of the whole lot from the start and can't be changed, so there is no
    // button to add to it.
    EXPECT_EQ(TextOf("WQ_NpcShop/Input_SelNum"), "5");
    EXPECT_FALSE(IsShown("Panel_ConfirmNum/Label_Price"));  // there is one for the whole lot only
    EXPECT_FALSE(IsShown("WQ_NpcShop/Button_AddMakeNum"));
    Click("WQ_NpcShop/Button_Confirm");
    Settle();
    EXPECT_EQ(Me().GetItemCount(kIron), had + 5);
    // A lot is sold once. Its row goes away with the purchase, and the five pieces are in the bag.
    EXPECT_FALSE(IsShown("WQ_NpcShop/Entry_ProfiteerShopItem(Clone)"));
}

}  // namespace
