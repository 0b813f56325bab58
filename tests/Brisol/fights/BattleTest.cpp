/*
 * Plays battles against a test server, or with messages written by the test itself, and checks the
 * windows, tips and player state that result. A battle needs three messages, the opponents, the
 * outcome and the flow of blows; it then counts down, plays, ends and shows its result, and the
 * tests wait for these steps while moving time on by hand. Much of the rest concerns what may cut
 * across that path: a lost connection, an answer that stays out, late items or a change of map.
 * Battle data, windows and managers are reached through singletons, so a test sees the effect of a
 * message without holding any of them.
 */
#include <gtest/gtest.h>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/fights/GameHeroPhotoMgr.h"
#include "Brisol/fights/GameMonsterPhotoMgr.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/MainBattleLogic.h"
#include "Brisol/fights/PhotoFighter.h"
#include "Brisol/fights/ResultRewardLogic.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/player/BattleSpeed.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/GuideConditions.h"
#include "Brisol/roster/Tovu_GameHeroPhotoMgr.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/state/GameSlowMgr.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/PlayerControl.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Application.h"
#include "server/Battles.h"
#include "server/Shops.h"
#include "support/GameFixture.h"

namespace {

using Step = MainBattleData::Step;

/// From the tower's button to the reward, and what may come between.
class BattleTest : public GameFixture {
protected:
    static MainBattleData& Battle() { return *MainBattleData::GetInstance(); }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }

    /// Frames of the test's own time; the server answers in real time.
    bool Wait(Step step, double seconds = 90) {
        // The step is compared between frames, so one that begins and ends within a single frame
        // of 0.05 goes unnoticed. The default of 90 seconds allows 1800 frames.
        for (double left = seconds; left > 0 && Battle().GetStep() != step; left -= 0.05) Frame(0.05);
        return Battle().GetStep() == step;
    }
    /// A battle that only this client knows: two wolves, 1 and 2, against the squad.
    void Begin(const std::vector<AttackData>& turns, bool won = true) {
        // The turns must fit into the fixed array of the flow message, since the copy does not
        // check its length. A test that needs another outcome sends a second challenge answer
        // afterwards.
        SFightMonsterID place;
        place.lstMonster[0] = {1, 2001, 0};
        place.lstMonster[1] = {2, 2001, 1};
        Hear(Msg_S_C_Ack_Tovu_BattleMonster{place});
        Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = won, .nTotalExp = 7});
        Msg_S_C_Ack_CombatFlow flow{.bComplete = true};
        std::copy(turns.begin(), turns.end(), flow.TurnsData.begin());
        Hear(flow);
        Frame();
    }
    template <typename T>
    static void Hear(const T& message) {
        // The message is written out in its wire form and read back by the normal dispatcher, so
        // the tests cover reading and handling together.
        EXPECT_TRUE(NetworkUtility::ProcessMsg(WriteMessage(message)));
    }
    static AttackData Blow(int start, std::int64_t attacker, std::int64_t target, int damage, int hp) {
        AttackData turn{.StartTime = start, .AttackerID = attacker, .SkillID = 1000};
        // The target sits in slot 2 with empty slots before it, so playback has to look through
        // the slots and not just at the first. HP is what the target has left after the blow and
        // is given apart from the damage, so the two may disagree.
        turn.Targets[2] = {.TargetID = target, .Damage = damage, .HP = hp};
        return turn;
    }
};

TEST_F(BattleTest, TheTowerIsClimbed) {
    Show(eUI_WQ_Fight_PaTa);
    EXPECT_EQ(TextOf("WQ_Fight_PaTa/Title_Label"), "1");
    Click("WQ_Fight_PaTa/Button_OK");
    EXPECT_FALSE(IsShown("WQ_Fight_PaTa"));
    EXPECT_NE(Me().GetBattleStage(), eBattleStage::eBattleStage_Max);  // asked for, or begun already
    Settle();
    ASSERT_EQ(Battle().GetStep(), Step::CountingDown);
    EXPECT_TRUE(IsShown("MainBattle/Sprite_Monster_2"));
    EXPECT_TRUE(MainBattleData::IsFight);
    ASSERT_TRUE(Wait(Step::Ending));
    // The result opens about two seconds after Ending begins. Other tests stop at 1.95 to act just
    // before it.
    Run(2);
    Settle();
    ASSERT_TRUE(IsShown("ResultReward/Panel_Shengli"));
    EXPECT_EQ(Application::timeScale, 1);
    EXPECT_EQ(TextOf("ResultReward/Label_ExpCount"), std::to_string(Battle().RewardExp()));
    ASSERT_FALSE(Battle().RewardItems().empty());
    for (const SCharItem& item : Battle().RewardItems())
        EXPECT_GT(UICommon::GetItemCount(item.itembaseinfo.ustItemID), 0);
    // Reading the tips also empties them, so the loop below sees just those that the click on the
    // button brings.
    Tips();
    Click("ResultReward/Button_ResultRewardSucc");
    Frame();
    for (const std::string& tip : Tips()) EXPECT_FALSE(tip.starts_with("获得")) << tip;  // it was just seen
    EXPECT_FALSE(IsShown("MainBattle"));
    EXPECT_FALSE(MainBattleData::IsFight);
    EXPECT_EQ(TextOf("WQ_Fight_PaTa/Title_Label"), "2");
    EXPECT_TRUE(Me().CanReqBattle());
}

TEST_F(BattleTest, EveryBlowIsSeenInItsOrderWhateverTheFiguresDo) {
    const std::int64_t hero = GameHeroMgr::GetInstance()->GetMainHero()->OnlyID();
    // 999 is no fighter. As attacker it is not seen, yet the 20 HP it leaves wolf 1 still count;
    // as target it changes nothing. The hero is given far more HP than he can have, and wolf 2
    // then fells its own companion.
    Begin({Blow(0, hero, 1, 10, 40), Blow(100, hero, 1, 15, 25),  // before the first has struck home
           Blow(200, 999, 1, 5, 20),                              // nobody
           Blow(300, hero, 999, 5, 20), Blow(400, 1, hero, 3, 100000000), Blow(2000, 2, 1, 20, 0),
           Blow(2400, 1, 2, 9, 41)});  // by one who has fallen
    const MainBattleLogic& window = *MainBattleLogic::GetInstance();
    ASSERT_TRUE(window.FindFighter(1) && window.FindFighter(hero));
    EXPECT_FALSE(IsShown("MainBattle/Sprite_FightIcon1"));
    const std::int64_t healthy = window.FindFighter(hero)->HP();
    const auto barOf = [](const Slider* bar) { return bar ? bar->Value() : -1; };
    EXPECT_EQ(barOf(window.GetUI()->GetSlider_MonsterHPObject()), 1);
    // Starts at the full 50, and a value is added just when it changes. The comparison below
    // therefore fails if a figure is skipped, repeated later or shown out of order.
    std::vector<std::int64_t> seen{window.FindFighter(1)->HP()};
    while (Battle().GetStep() != Step::Ending) {
        Frame(0.05);
        if (const std::int64_t now = window.FindFighter(1)->HP(); now != seen.back()) seen.push_back(now);
    }
    EXPECT_EQ(seen, (std::vector<std::int64_t>{50, 40, 25, 20, 0}));
    // The last blow comes from wolf 1, who is already down, but its figure for wolf 2 still
    // applies.
    EXPECT_EQ(window.FindFighter(2)->HP(), 41);
    // The window's monster bar and wolf 2's own row must agree on 41 of 50, which is 0.82.
    for (const Slider* bar : {window.GetUI()->GetSlider_MonsterHPObject(),
                              window.FindFighter(2)->Row()->GetSlider_PlayerHPObject()})
        EXPECT_FLOAT_EQ(barOf(bar), 41 / 50.0f);
    EXPECT_EQ(window.FindFighter(hero)->HP(), healthy);  // never above the whole
    // The hero has begun the second bout and the third, and the first wolf the next.
    EXPECT_EQ(window.GetUI()->GetSprite_FightIcon1Object()->SpriteName(), "Num_4");
}

TEST_F(BattleTest, WhoseOpponentsAreToldLastIsShownOnceAllIsThere) {
    Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true});
    Msg_S_C_Ack_CombatFlow flow{.bComplete = true};
    flow.TurnsData[0] = Blow(0, 1, 2, 10, 40);
    Hear(flow);
    Run(0.1);
    // The outcome and the flow are here, but without the opponents the battle has to stay in
    // Asked.
    EXPECT_EQ(Battle().GetStep(), Step::Asked);
    SFightMonsterID place;
    place.lstMonster[0] = {1, 2001, 0};
    place.lstMonster[1] = {2, 2001, 1};
    Hear(Msg_S_C_Ack_Tovu_BattleMonster{place});
    // The last of the three messages starts the countdown by itself; no frame runs in between.
    EXPECT_EQ(Battle().GetStep(), Step::CountingDown);
    ASSERT_TRUE(Wait(Step::Ending, 20));
    EXPECT_EQ(MainBattleLogic::GetInstance()->FindFighter(2)->HP(), 40);
}

TEST_F(BattleTest, NobodyWaitsLongForABlow) {
    // The second blow is due at the largest 32-bit time. The gap must be shortened and the sum
    // must not overflow, or the battle would not end within 20 seconds.
    Begin({Blow(0, 1, 2, 10, 40), Blow(std::numeric_limits<std::int32_t>::max(), 1, 2, 10, 30)});
    EXPECT_TRUE(Wait(Step::Ending, 20));
    // 30 shows that the late blow was played and not dropped.
    EXPECT_EQ(MainBattleLogic::GetInstance()->FindFighter(2)->HP(), 30);
}

TEST_F(BattleTest, ManyAtOnceDontStandInEachOther) {
    const std::int64_t hero = GameHeroMgr::GetInstance()->GetMainHero()->OnlyID();
    // Both wolves strike the hero at the same moment, and wolf 1 falls later.
    Begin({Blow(0, 1, hero, 1, 90), Blow(0, 2, hero, 1, 80), Blow(2000, hero, 1, 60, 0)});
    const MainBattleLogic& window = *MainBattleLogic::GetInstance();
    ASSERT_TRUE(Wait(Step::Playing, 20));
    const auto placeOf = [&window](std::int64_t id) {
        return Vec2(window.FindFighter(id)->Place().Position());
    };
    // Taken as soon as playing starts, before the wolf has run up, because the last check compares
    // its final place with this one.
    const Vec2 home = placeOf(1);
    Run(0.4);
    // The attackers must keep more than 60 apart and still both be within 160 of their target.
    EXPECT_GT(glm::distance(placeOf(1), placeOf(2)), 60);
    EXPECT_LT(glm::distance(placeOf(1), placeOf(hero)), 160);
    EXPECT_LT(glm::distance(placeOf(2), placeOf(hero)), 160);
    ASSERT_TRUE(Wait(Step::Ending, 20));
    // Wolf 1 was struck down to 0 HP and must nevertheless be back where it stood.
    EXPECT_LT(glm::distance(placeOf(1), home), 0.1f);
}

TEST_F(BattleTest, WhoStrikesTheBackRowDoesntStandInTheFrontRow) {
    constexpr std::int32_t kBandit = 2002;
    constexpr float kWide = 60, kHigh = 140;  // of a figure
    const std::int64_t hero = GameHeroMgr::GetInstance()->GetMainHero()->OnlyID();
    SFightMonsterID place;
    // The ids run from 1 to 5 and the places from 0 to 4, so targets 4 and 5 hold the last two
    // places.
    for (int i = 0; i < 5; ++i) place.lstMonster[static_cast<std::size_t>(i)] = {i + 1, kBandit, i};
    Hear(Msg_S_C_Ack_Tovu_BattleMonster{place});
    Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true});
    Msg_S_C_Ack_CombatFlow flow{.bComplete = true};
    flow.TurnsData[0] = Blow(0, hero, 4, 1, 40);
    flow.TurnsData[1] = Blow(2000, hero, 5, 1, 40);
    Hear(flow);
    ASSERT_TRUE(Wait(Step::Playing, 20));
    for (const std::int64_t target : {4, 5}) {
        Run(0.5);
        const Vec2 at(MainBattleLogic::FindFighter(hero)->Place().Position());
        // Proves that the hero has left his own row; otherwise the distances below would say
        // nothing about where an attacker stands.
        EXPECT_GT(at.y, 100) << "it has run up to " << target;
        for (std::int64_t other = 1; other <= 5; ++other) {
            const Vec2 away = glm::abs(at - Vec2(MainBattleLogic::FindFighter(other)->Place().Position()));
            // Two figures overlap when they are close in both directions, so enough distance in
            // one of them will do. The target itself is among the five and must not be covered
            // either.
            EXPECT_TRUE(away.x > kWide || away.y > kHigh) << other << " hides who strikes " << target;
        }
        Run(2);
    }
}

TEST_F(BattleTest, AScratchReddensTheScreenLessThanAWound) {
    Begin({});
    MainBattleLogic& window = *MainBattleLogic::GetInstance();
    const auto redness = [&window](float lost) {
        // Switching the effect off first makes each measurement start afresh, since a running
        // effect is not weakened by a smaller loss.
        window.RefeashFightEnter(false);
        window.RefeashFightEnter(true, lost);
        return window.GetUI()->GetSprite_HurtBgObject()->Alpha();
    };
    const float scratch = redness(0.005f), wound = redness(0.3f);
    EXPECT_LT(scratch, 0.1f);
    EXPECT_GT(wound, 0.2f);
    window.RefeashFightEnter(true, 0.005f);
    // No frame has passed since the wound was measured, so the alpha must still be exactly the
    // same.
    EXPECT_FLOAT_EQ(window.GetUI()->GetSprite_HurtBgObject()->Alpha(), wound);  // goes on fading
}

TEST_F(BattleTest, WhoFightsAloneStandsInTheMiddle) {
    SFightMonsterID place;
    place.lstMonster[0] = {1, 2001, 0};
    Hear(Msg_S_C_Ack_Tovu_BattleMonster{place});
    Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true});
    Frame();
    const PhotoFighter* wolf = MainBattleLogic::GetInstance()->FindFighter(1);
    ASSERT_TRUE(wolf);
    // With a single opponent the middle is x = 0, although the message gives it place 0 of the
    // row.
    EXPECT_EQ(wolf->Place().Position().x, 0);
}

TEST_F(BattleTest, FiguresAreFoundByTheirIdsWhileTheyAreShown) {
    constexpr std::int64_t kWolf = 2;
    const std::int64_t hero = GameHeroMgr::GetInstance()->GetMainHero()->OnlyID();
    const auto& heroes = *GameHeroPhotoMgr::GetInstance();
    const auto& monsters = *GameMonsterPhotoMgr::GetInstance();
    const auto& pages = *Tovu_GameHeroPhotoMgr::GetInstance();
    Click("WQ_GameMain/Button_Profile");
    EXPECT_TRUE(pages.Get(hero));
    Click("WQ_GameMain/Button_Home");
    // Leaving the page must remove the entry, so a figure can be looked up just as long as its
    // page is open.
    EXPECT_FALSE(pages.Get(hero));

    Begin({Blow(0, 1, kWolf, 10, 40)});
    ASSERT_TRUE(heroes.Get(hero) && monsters.Get(kWolf));
    EXPECT_TRUE(heroes.Get(hero)->IsPlayers());
    EXPECT_EQ(monsters.Get(kWolf)->Who().uid, kWolf);
    // Each manager knows its own side: the wolf is not among the heroes, nor the hero among the
    // monsters.
    EXPECT_FALSE(heroes.Get(kWolf) || monsters.Get(hero));
    MainBattleLogic::GetInstance()->SetVisible(false);
    // Hiding the battle window is enough to drop the figures of both sides.
    EXPECT_FALSE(heroes.Get(hero) || monsters.Get(kWolf));
}

TEST_F(BattleTest, ALostConnectionEndsTheBattle) {
    SCharItem bowl;
    bowl.itembaseinfo = {.ustItemID = 109, .nOnlyInt = 1, .ustItemCount = 2};
    // Prepares the server's answer to the request for the fight's result: one kind of item, two
    // pieces.
    m_server.On(Msg_C_S_Req_Tovu_FightResult::kMsg.type,
                {WriteMessage(Msg_S_C_Ack_Tovu_FightItem{.ucItemCnt = 1, .stItems = {bowl}})});
    // The blow at 4000 keeps the battle playing long enough for the connection to be cut in the
    // middle of it.
    Begin({Blow(4000, 1, 2, 1, 1)});
    Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true, .nTotalExp = 7, .n64Key = 5});
    ASSERT_TRUE(Wait(Step::Playing, 20));
    m_server.Push({Action::Cut});
    Tips();
    EXPECT_TRUE(Until([] { return Battle().GetStep() == Step::None; }));
    EXPECT_FALSE(IsShown("MainBattle"));
    // The outcome comes first and then the experience, 7, from the second challenge answer.
    EXPECT_EQ(Tips(), (std::vector<std::string>{"连接中断，战斗胜利", "获得经验7"}));
    EXPECT_TRUE(Me().CanReqBattle());
    EXPECT_EQ(m_server.Received(1573).size(), 1u);
    EXPECT_TRUE(Until([this] { return IsShown("GeneralGetItemTipsBox"); }));  // what was found
}

TEST_F(BattleTest, WhatTheResultHasShownIsNotToldAgainAfterALostConnection) {
    Begin({});
    Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true, .nTotalExp = 7});
    // Waits for the result window itself, which tells the outcome. That is why no tips may follow
    // the cut, unlike in the test before.
    ASSERT_TRUE(Wait(Step::Result, 20));
    m_server.Push({Action::Cut});
    Tips();
    EXPECT_TRUE(Until([] { return Battle().GetStep() == Step::None; }));
    EXPECT_FALSE(IsShown("ResultReward"));
    EXPECT_EQ(Tips(), std::vector<std::string>());
}

TEST_F(BattleTest, AResultThatNobodyCouldSeeForALostConnectionIsToldLater) {
    Begin({});
    Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true, .nTotalExp = 7});
    ASSERT_TRUE(Wait(Step::Ending, 20));
    // The second cut is prepared before the first is sent, so it is already waiting when the
    // client returns to the gate.
    m_server.Next(GameServer::kGateConnected, {Action::Cut});
    m_server.Push({Action::Cut});
    Tips();
    EXPECT_TRUE(Until([] { return Battle().GetStep() == Step::None; }));
    EXPECT_EQ(Tips(), (std::vector<std::string>{"连接中断，战斗胜利", "获得经验7"}));
}

TEST_F(BattleTest, AnAnswerThatNeverComesFreesThePlayer) {
    // An empty list of answers makes the server stay silent on this request.
    m_server.On(Msg_C_S_Req_CheckpointChallenge::kMsg.type, {});
    Tips();
    ASSERT_TRUE(Battle().SendMainBattle(1, 0, 1));
    // One request is still open, so a second is refused.
    EXPECT_FALSE(Battle().SendMainBattle(1, 0, 1));
    FrameTime time;
    // Eleven seconds pass in one update, which is more than the client waits for an answer. Real
    // time is given, as the wait must not depend on the speed of the game.
    time.realDelta = 11;
    Battle().Update(time);
    EXPECT_EQ(Battle().GetStep(), Step::None);
    EXPECT_TRUE(Me().CanReqBattle());
    EXPECT_TRUE(IsShown("WQ_Fight_PaTa"));
    // The player is told once why nothing has begun.
    EXPECT_EQ(Tips().size(), 1u);
}

TEST_F(BattleTest, WhoIsOnTheWayStopsForABattle) {
    constexpr int kTown = 7;
    EnterMap(kTown);
    Walker& walk = Me().Body()->Walk();
    ASSERT_TRUE(Me().Body()->MoveToPos({24, 18}, 1));
    Run(0.2);
    // Without this the last check would also pass for a player who had not set out at all.
    ASSERT_TRUE(walk.IsMoving());
    ASSERT_TRUE(Battle().SendMainBattle(kTown, 0, 1));
    EXPECT_FALSE(walk.IsMoving());
}

TEST_F(BattleTest, ARefusalLeadsBackToTheTower) {
    ASSERT_TRUE(Battle().SendMainBattle(1, 0, 7));  // the seventh floor comes later
    Settle();
    EXPECT_EQ(Battle().GetStep(), Step::None);
    EXPECT_TRUE(IsShown("WQ_Fight_PaTa"));
}

TEST_F(BattleTest, TheBeatenSeeHowTheyAre) {
    Begin({}, false);
    ASSERT_TRUE(Wait(Step::Result, 20));
    EXPECT_TRUE(IsShown("ResultReward/Panel_Shibai"));
    EXPECT_NE(TextsOf("ResultReward/Grid_HeroHealth").find("/100"), std::string::npos);
    EXPECT_NE(TextOf("ResultReward/Label_FaildInfo").find("属性"), std::string::npos);  // has free points
    // The condition asks for a lost fight against monster 2001, the kind of both wolves, so it
    // tests what the battle has recorded about its outcome.
    CGuideCondTaskFight wolfWins{{{.NQuestId = 1, .NState = 0, .NMonsterId = 2001, .BResult = false}}};
    CGuidePair guide;
    guide.m_lstCheckCondition.emplace_back(wolfWins);
    EXPECT_TRUE(GuideConditions::IsGuideMeetConditions(guide));
    // This button has to close the battle as well as open the team window.
    Click("ResultReward/Button_Team");
    EXPECT_FALSE(IsShown("MainBattle"));
    EXPECT_TRUE(IsShown("WQ_HeroBattle"));
}

TEST_F(BattleTest, ItemsThatComeLateDontHoldUpTheResult) {
    Begin({});
    // Replaces the outcome sent by Begin; the items that go with it are held back on purpose.
    Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true, .nTotalMoney = 3, .nTotalPotential = 4, .n64Key = 5});
    ASSERT_TRUE(Wait(Step::Ending, 20));
    FrameTime time;
    time.realDelta = 11;
    // The wait for the items runs out in this one update, and the result opens without them.
    Battle().Update(time);
    EXPECT_TRUE(IsShown("ResultReward/Panel_Shengli"));
    EXPECT_FALSE(IsShown("ResultReward/Label_Count"));
    EXPECT_EQ(TextOf("ResultReward/Label_MoneyCount"), "3");
    EXPECT_EQ(TextOf("ResultReward/Label_PotentialCount"), "4");
    SCharItem bowl;
    bowl.itembaseinfo = {.ustItemID = 109, .nOnlyInt = 1, .ustItemCount = 2};
    Hear(Msg_S_C_Ack_Tovu_FightItem{.ucItemCnt = 1, .stItems = {bowl}});
    // The window is already open and must take the late items in; the text is the count of the
    // bowl.
    EXPECT_EQ(TextsOf("ResultReward/Grid_RewardItem"), "2\n");
}

TEST_F(BattleTest, AMatchAmongFriendsEndsEvenWithoutAPrize) {
    const auto win = [this] {
        Hear(Msg_S_C_Ack_Tovu_BattleMonster{});
        Hear(MSG_S_C_ACK_CheckpointChallenge{.bWin = true, .nNpcQieCuoId = 1});
        Hear(Msg_S_C_Ack_CombatFlow{.bComplete = true});
        // A failed assertion leaves just this lambda, and the test goes on after it.
        ASSERT_TRUE(Wait(Step::Result, 20));
        Click("ResultReward/Button_ResultRewardLottery");
        Settle();
    };
    Tips();
    win();  // the server knows of no match
    // The refusal is shown as a single tip, and the battle is closed all the same.
    EXPECT_EQ(Tips().size(), 1u);
    EXPECT_EQ(Battle().GetStep(), Step::None);
    m_server.On(Msg_C_S_Req_Tovu_LotteryQieCuoItem::kMsg.type, {});
    win();
    // Now the server does not answer, so the first click leaves the result open. After six seconds
    // the button may be used again, and the second click closes it.
    EXPECT_EQ(Battle().GetStep(), Step::Result);
    Run(6);
    Click("ResultReward/Button_ResultRewardLottery");
    EXPECT_EQ(Battle().GetStep(), Step::None);
}

TEST_F(BattleTest, DevelopersNeedNoServer) {
    Battle().TestShowFight(101);
    ASSERT_EQ(Battle().GetStep(), Step::CountingDown);
    EXPECT_FALSE(Battle().TurnDatas().empty());
    ASSERT_TRUE(Wait(Step::Result, 200));
    // A battle made up by the client has no counterpart on the server, so nothing may be asked
    // about it.
    EXPECT_TRUE(m_server.Received(Msg_C_S_Req_Tovu_FightResult::kMsg.type).empty());
    Click("ResultReward/Button_ResultRewardSucc");
    EXPECT_EQ(Battle().GetStep(), Step::None);
}

TEST_F(BattleTest, ABattleMayBeToldBoutByBout) {
    Begin({Blow(4000, 1, 2, 1, 1)});
    const std::int64_t hero = GameHeroMgr::GetInstance()->GetMainHero()->OnlyID();
    const MainBattleLogic& window = *MainBattleLogic::GetInstance();
    const std::size_t squad = window.Side(true).size();
    // A miss, a wolf that heals itself, a wolf that falls whatever the blow, and the end.
    GameFightMgr::StartFight(std::array<SDamageResultsData, 5>{{{.nHuiHe = 1, .dwDamage = 9, .bDodge = true},
                                                                {.nHuiHe = 2, .dwDamage = 7, .dwAddHP = 5},
                                                                {.nHuiHe = 3, .dwDamage = 4'000'000'000},
                                                                {.nHuiHe = 99, .dwDamage = 7},
                                                                {.nHuiHe = 100, .dwDamage = 7}}});
    const std::vector<AttackData>& turns = Battle().TurnDatas();
    // Five entries give three turns: those numbered 99 and 100 add none.
    ASSERT_EQ(turns.size(), 3u);
    EXPECT_EQ(turns[0].AttackerID, hero);
    // The miss carries a damage of 9 but leaves the wolf at its full 50.
    EXPECT_EQ(turns[0].Targets[0].HP, 50);
    EXPECT_EQ(turns[1].AttackerID, 1);
    ASSERT_TRUE(Wait(Step::Ending));
    EXPECT_EQ(window.Side(true).size(), squad);
    // The new fight has one opponent, so the second wolf from Begin is gone while the squad stays
    // as it was.
    EXPECT_EQ(window.Side(false).size(), 1u);
}

TEST_F(BattleTest, TheSpeedGoesRoundAmongTheOpenOnes) {
    Begin({Blow(4000, 1, 2, 1, 1)});
    Tips();
    const auto click = [this] {
        Click("MainBattle/Button_SpeedUp");
        return Application::timeScale;
    };
    EXPECT_EQ(click(), 1);  // the next needs monthly cards
    EXPECT_EQ(Tips().size(), 1u);
    // The end of both cards is set far ahead. The constant must be 64 bits wide, as a shift by 40
    // would overflow an int.
    for (const int card : {1, 2}) Me().QZ_SetMonthlyCardActivationTime(card, 1LL << 40);
    EXPECT_EQ(click(), 1.5);
    EXPECT_EQ(click(), 2);
    EXPECT_EQ(TextOf("MainBattle/Button_SpeedUp"), "两倍");
    // Triple speed is still closed, so the round returns from 2 to 1 and a tip names the missing
    // skill.
    EXPECT_EQ(click(), 1);
    EXPECT_EQ(Tips(), std::vector<std::string>{"学会踏雪步可以使用三倍"});
    // The skill goes into the first empty slot of the main hero, who must have one free, because
    // the result of the search is used without a check.
    constexpr std::uint16_t kSteps = 1619;
    *std::ranges::find_if(GameHeroMgr::GetInstance()->GetMainHero()->m_HeroInfo.vCharSkill,
                          &TOVUHeroSkillData::IsNull) = {kSteps, 1, 1, 1};
    for (const float speed : {1.5f, 2.f, 3.f, 1.f}) EXPECT_EQ(click(), speed);
    EXPECT_TRUE(Tips().empty());
    // Whoever logs in next may be too young for the button.
    std::int32_t& level = SystemCommon::Instance()->m_SpeedUpFight_ShowLevel;
    // At 999 the button is out of reach for the player's level, so the speed of 3 left from before
    // has to fall back to 1. The setting is shared and is restored right after the call.
    const std::int32_t usual = std::exchange(level, 999);
    MainBattleData::nHeroSpeed = 3;
    BattleSpeed::FirstHeroFightSpeed();
    level = usual;
    EXPECT_EQ(MainBattleData::nHeroSpeed, 1);
}

TEST_F(BattleTest, WhoBuysCardsSeesKnownFightsNoSlower) {
    static constexpr int kChief = 2010;
    const auto speed = [this] {
        Server([](Player& player) {
            // The chief is marked as beaten before either fight, so both count as known and differ
            // just in the cards.
            player.Kept<KeptMap<std::int32_t, bool>>("beaten")[kChief] = true;
            FightMonsters(player, {}, {kChief, kChief, kChief}, {});
        });
        Settle();
        return Me().GetCurFightSpeed();
    };
    const float before = speed();
    // Known fights are sped up even without cards; that is the speed which buying them must not
    // lower.
    EXPECT_GT(before, 1);
    Server([](Player& player) {
        // Both cards run for one more day, 86400 seconds from the server's present time.
        for (const int card : {1, 2}) SetTime(player, kCardEnd[card], player.game.Now() + 86400);
    });
    EXPECT_GE(speed(), before);
}

TEST_F(BattleTest, WhoIsMovedWhileTheResultIsOpenFightsOn) {
    EnterMap(7);
    Begin({Blow(0, 1, 2, 1, 1)});
    // Sent again with the flag for a full bag, whose tip has to survive the closing of the result.
    Hear(MSG_S_C_ACK_CheckpointChallenge{.byNeedBagFullTips = 1, .bWin = true});
    ASSERT_TRUE(Wait(Step::Result));
    Tips();
    Hear(MsgChangeMap{.dwMapId = 2, .fX = 28000, .fY = 16400});
    Run(20);
    Settle();
    EXPECT_EQ(Me().GetMapID(), 2);
    EXPECT_FALSE(IsShown("ResultReward"));
    EXPECT_EQ(
        Tips(),
        std::vector{UICommon::GetString(eString_client_EnumType::eEnumType_WQ_Battle_BagFullTipsToMail)});
    // A new battle is accepted, so the closed result has left no unfinished one behind.
    EXPECT_TRUE(Battle().SendMainBattle(2, 0, 1));
}

TEST_F(BattleTest, WhoIsMovedJustBeforeTheResultSeesItThere) {
    EnterMap(7);
    Begin({Blow(0, 1, 2, 1, 1)});
    ASSERT_TRUE(Wait(Step::Ending));
    Run(1.95);  // the result is due while the map loads
    Hear(MsgChangeMap{.dwMapId = 2, .fX = 28000, .fY = 16400});
    Run(20);
    ASSERT_TRUE(IsShown("ResultReward"));
    Click("ResultReward/Button_ResultRewardSucc");
    EXPECT_TRUE(Battle().SendMainBattle(2, 0, 1));
}

/// A gate has asked when the fight began, and nothing has closed its question.
TEST_F(BattleTest, WhoGoesThroughAGateDuringAFightIsNotHeldUpByWhatNobodySees) {
    EnterMap(7);
    MessageBoxLogic::ShowAlarm("", [](bool) { MapChange::ReqFlyToMap(2, true); });
    ASSERT_TRUE(Battle().SendMainBattle(7, 0, 1));
    Settle();
    ASSERT_EQ(Battle().GetStep(), Step::CountingDown);
    Click("MessageBox/Button_Confirm");
    Settle();
    EXPECT_TRUE(Until([] { return !GameMain::GetInstance()->IsLoginingMap(); }));
    EXPECT_EQ(Me().GetMapID(), 2);
    // Loading takes time of its own, so the battle is either still on screen or already about to
    // show its result.
    EXPECT_TRUE(IsShown("MainBattle") || Wait(Step::Result, 1));
}

TEST_F(BattleTest, WhoGoesThroughAGateRightBeforeTheResultSeesItThere) {
    EnterMap(7);
    MessageBoxLogic::ShowAlarm("", [](bool) { MapChange::ReqFlyToMap(2, true); });
    ASSERT_TRUE(Battle().SendMainBattle(7, 0, 1));
    Settle();
    ASSERT_TRUE(Wait(Step::Ending));
    Run(1.95);
    // While the server holds its answers, the request for the map and the one for the items both
    // wait, in that order.
    m_server.Hold(true);
    Click("MessageBox/Button_Confirm");
    Run(0.1);  // what was found is asked for behind it
    m_server.Hold(false);
    Settle();
    Run(20);
    EXPECT_EQ(Me().GetMapID(), 2);
    ASSERT_TRUE(IsShown("ResultReward"));
    Click("ResultReward/Button_ResultRewardSucc");
    EXPECT_TRUE(Battle().SendMainBattle(2, 0, 1));
}

/// The tower can be climbed from everywhere, and a gate's answer may take its time.
TEST_F(BattleTest, AFightThatBeginsWhileAMapLoadsIsSeenThere) {
    EnterMap(7);
    // Keeps both requests open together, so the battle's answer arrives when the change of map is
    // already under way.
    m_server.Hold(true);
    ASSERT_TRUE(MapChange::ReqFlyToMap(2, true));
    ASSERT_TRUE(Battle().SendMainBattle(7, 0, 1));
    Run(0.1);
    m_server.Hold(false);
    Settle();
    EXPECT_TRUE(Until([] { return !GameMain::GetInstance()->IsLoginingMap(); }));
    Run(0.1);
    EXPECT_EQ(Me().GetMapID(), 2);
    EXPECT_TRUE(IsShown("MainBattle"));
    EXPECT_TRUE(Wait(Step::Result));
}

TEST_F(BattleTest, WhatWasFoundIsInTheResultAlsoAfterALongWay) {
    EnterMap(7);
    ASSERT_TRUE(Battle().SendMainBattle(7, 0, 1));
    Settle();
    ASSERT_EQ(Battle().GetStep(), Step::CountingDown);
    ASSERT_TRUE(MapChange::ReqFlyToMap(2, true));
    ASSERT_TRUE(Until([] { return GameMain::GetInstance()->IsLoginingMap(); }));
    FrameTime time;
    time.realDelta = 9;  // a slow device
    Battle().Update(time);
    // Makes sure that the long update fell into the loading, or the test would not cover that
    // case.
    ASSERT_TRUE(GameMain::GetInstance()->IsLoginingMap());
    ASSERT_TRUE(Until([] { return Battle().GetStep() == Step::Result; }));
    // The nine seconds spent loading must not count as waiting in vain for the items.
    EXPECT_FALSE(Battle().RewardItems().empty());
}

TEST_F(BattleTest, AFightEndsAPause) {
    // Called for its effect alone: the instance has to exist before the pause begins.
    PlayerControl::Instance();
    GameSlowMgr::Instance()->Pause(true);
    Begin({Blow(400, 1, 2, 1, 1)});
    ASSERT_TRUE(Wait(Step::Playing));
    EXPECT_FALSE(GameSlowMgr::Instance()->IsPause());
}

}  // namespace
