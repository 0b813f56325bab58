/*
 * Checks a run through the tower from both ends. The first test talks to the server alone and
 * walks through entry, next floor, escape and quit in the order the server demands. The others
 * drive the client's windows, mostly by changing the run in the server's record and sending it as
 * a log, after which the result window offers what fits the run's state. A run moves from fighting
 * to result and returns to its initial state once the rewards are settled or the way out is
 * bought.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/fights/WQ_Fight_BabelTower_ResultLogic.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "server/GameTalk.h"
#include "server/Maps.h"
#include "support/ContestFixture.h"

namespace {

using Floor = SBabelTowerProg;

TEST(BabelRulesTest, ARunGoesUpAndEndsWithOrWithoutItsRewards) {
    GameTalk talk(24);
    Player& player = talk.player;
    using Entry = Msg_S_C_Ack_Tovu_Entry_BabelTower;
    using Next = Msg_S_C_Ack_Tovu_NextFloor_BabelTower;
    using Quit = Msg_S_C_Ack_Tovu_Quit_BabelTower;
    // Floor 2 is locked as long as floor 1 has not been passed, so a new player can enter at 1
    // only.
    EXPECT_EQ(talk.Ask<Entry>(Msg_C_S_Req_Tovu_Entry_BabelTower{2})->ustResult, Entry::emRE_IsLocked);
    ASSERT_EQ(talk.Ask<Entry>(Msg_C_S_Req_Tovu_Entry_BabelTower{1})->ustResult, Entry::emRE_Success);
    EXPECT_EQ(CurrentMap(player), 201);
    EXPECT_EQ(talk.Ask<Next>(Msg_C_S_Req_Tovu_NextFloor_BabelTower{})->ustResult, Next::emRE_ProbeNoPassed);
    // The next floor was just refused because this one was not passed. Emptying all points but the
    // transports leaves nothing to do here, which is what passing requires. The loop takes
    // references, as it has to change the server's own map.
    for (TOVU_SceneItemPoint& point : MapOf(player, 201).points)
        if (point.m_type != eMapPoint_MatchType::eMatchType_Transport) point = {};
    // The server finds the floor passed in its tick, not at the moment the points vanish. Without
    // the time and the tick the top floor would still be unchanged and the next request refused.
    talk.game.Advance(std::chrono::seconds(2));
    talk.game.Tick();
    EXPECT_EQ(player.record.otherdataclient_9.m_sBabelTowerLog.m_ustTopFloorNum, 1);
    ASSERT_EQ(talk.Ask<Next>(Msg_C_S_Req_Tovu_NextFloor_BabelTower{})->ustResult, Next::emRE_Success);
    EXPECT_EQ(CurrentMap(player), 202);
    // Quitting is refused while the run is still being fought. The player has to escape first, and
    // that costs an item: without item 22 the escape fails, with it the escape and then the quit
    // succeed.
    EXPECT_EQ(talk.Ask<Quit>(Msg_C_S_Req_Tovu_Quit_BabelTower{})->ustResult, Quit::emRE_StateIncorrect);
    using Escape = Msg_S_C_Ack_Tovu_Escape_BabelTower;
    EXPECT_EQ(talk.Ask<Escape>(Msg_C_S_Req_Tovu_Escape_BabelTower{})->ustResult, Escape::emRE_ItemNotEnough);
    player.Give(22);
    EXPECT_EQ(talk.Ask<Escape>(Msg_C_S_Req_Tovu_Escape_BabelTower{})->ustResult, Escape::emRE_Success);
    EXPECT_EQ(talk.Ask<Quit>(Msg_C_S_Req_Tovu_Quit_BabelTower{})->ustResult, Quit::emRE_Success);
    EXPECT_EQ(CurrentMap(player), 1);

    constexpr int kTown = 7;
    // The first run ended on map 1. This one starts from map 7 and has to end there, which shows
    // that the way out leads back to where the player came from and not to a fixed map.
    EnterMap(player, kTown);
    ASSERT_EQ(talk.Ask<Entry>(Msg_C_S_Req_Tovu_Entry_BabelTower{1})->ustResult, Entry::emRE_Success);
    for (const TOVU_SceneItemPoint& point : MapOf(player, 201).points)
        if (point.m_type == eMapPoint_MatchType::eMatchType_TreasureBox) {
            using Found = Msg_S_C_Ack_Tovu_AddItem_BabelPackData;
            // The box is collected by its tile index and must be answered with an addition to the
            // tower's pack. One box is enough, so the loop stops after it.
            EXPECT_TRUE(talk.Ask<Found>(Msg_C_S_Req_Tovu_Collect{.nElementID = point.m_iTileIndex}));
            break;
        }
    player.Give(22);
    talk.Ask<Escape>(Msg_C_S_Req_Tovu_Escape_BabelTower{});
    talk.Ask<Quit>(Msg_C_S_Req_Tovu_Quit_BabelTower{});
    EXPECT_EQ(CurrentMap(player), kTown);
}

class BabelTowerTest : public ContestFixture {
protected:
    // Refers to the client's copy of the run, not the server's. It changes only when a log has
    // arrived, so tests let the exchange settle before they read it.
    static Floor& TheRun() {
        return GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg;
    }
    // Enters through the window as a player would and returns when map 201 is loaded and the
    // player has a body there. A failed ASSERT leaves only this helper, not the test that called
    // it.
    void EnterTower() {
        Show(eUI_WQ_Fight_BabelTower);
        Click("WQ_Fight_BabelTower/Entry_TowerFloorItem(Clone)");
        if (!Message().empty()) Click("MessageBox/Button_Yes");  // the first time is free
        ASSERT_TRUE(Until([] {
            const LocalPlayer& player = *GameMain::m_GameMainPlayer;
            return player.GetMapID() == 201 && player.Body() && !GameMain::GetInstance()->IsLoginingMap();
        }));
    }
};

TEST_F(BabelTowerTest, ABattleLostOnAFloorEndsTheRun) {
    EnterTower();
    // The order matters: the battle opens, is lost and is complete before the log says that the
    // run is over. The log thus arrives while the battle is still on the screen, and the result
    // window has to wait for its end.
    Server([](Player& player) {
        player.Send(Msg_S_C_Ack_Tovu_BattleMonster{});
        player.Send(MSG_S_C_ACK_CheckpointChallenge{.bWin = false});
        player.Send(Msg_S_C_Ack_CombatFlow{.bComplete = true});
        SBabelTowerLog& log = player.record.otherdataclient_9.m_sBabelTowerLog;
        log.m_stBabelTowerProg.m_ucState = Floor::eTowerState_Result;
        player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{log});
    });
    ASSERT_TRUE(IsShown("MainBattle"));
    MainBattleData::GetInstance()->Skip();
    ASSERT_TRUE(Until([this] { return IsShown("WQ_Fight_BabelTower_Result"); }));
    EXPECT_FALSE(IsShown("MainBattle"));
    // A lost tower battle leads straight to the tower's own result window. The usual reward window
    // must not come up between them.
    EXPECT_FALSE(IsShown("ResultReward"));
    Click("WQ_Fight_BabelTower_Result/Button_QuitNoReward");
    EXPECT_TRUE(Until([] { return GameMain::m_GameMainPlayer->GetMapID() == 1; }));
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower_Result"));
}

TEST_F(BabelTowerTest, NobodyIsAskedToPayForAnotherRunOnAFloor) {
    EnterTower();
    Show(eUI_WQ_Fight_BabelTower);  // a lost fight of another kind leads there
    // A run is already going on, so this click must not raise the question about the price that a
    // new entry can bring.
    Click("WQ_Fight_BabelTower/Entry_TowerFloorItem(Clone)");
    EXPECT_EQ(Message(), "");
}

TEST_F(BabelTowerTest, ADefeatAsksWhatBecomesOfTheRewards) {
    // Counted before the server gives the box, so the one found in the tower is the difference of
    // 1 at the end.
    const std::int64_t boxes = GameMain::m_GameMainPlayer->GetItemCount(511);
    Server([](Player& player) {
        player.Give(511, 1, false);
        SBabelTowerLog& log = player.record.otherdataclient_9.m_sBabelTowerLog;
        // The whole run is replaced, so every member not named here falls back to its default and
        // nothing is left of an earlier run.
        log.m_stBabelTowerProg = {.m_ustCurFloorNum = 1, .m_ucState = Floor::eTowerState_Result};
        player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{log});
        Msg_S_C_Ack_Tovu_AddItem_BabelPackData found{.ucItemCnt = 1};
        found.stBabel.push_back({511, 77, 1});
        player.Send(found);
    });
    WQ_Fight_BabelTower_ResultLogic::GetInstance()->ShowReward();
    Frame();
    // Until the player has chosen, giving up is offered and receiving is not. The label for
    // nothing found stays hidden because the pack holds one item. Only after the rewards are
    // retained, here free of charge, does the receive button appear.
    EXPECT_TRUE(IsShown("WQ_Fight_BabelTower_Result/Button_GiveUpReward"));
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower_Result/Label_Nothing"));
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower_Result/Button_ReceiveReward"));
    EXPECT_EQ(TextOf("WQ_Fight_BabelTower_Result/Label_RetainReward_Price"), "免费");
    Click("WQ_Fight_BabelTower_Result/Entry_Tower_RewardItem(Clone)");
    EXPECT_TRUE(IsShown("WQ_OtherItemTips"));
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_OtherItemTips, false);
    Click("WQ_Fight_BabelTower_Result/Button_RetainReward");
    Settle();
    ASSERT_TRUE(IsShown("WQ_Fight_BabelTower_Result/Button_ReceiveReward"));
    Click("WQ_Fight_BabelTower_Result/Button_ReceiveReward");
    Settle();
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower_Result"));
    // Receiving closes the run on the client too, so the state is back at its start and not left
    // at the result.
    EXPECT_EQ(TheRun().m_ucState, Floor::eTowerState_Init);
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(511), boxes + 1);
}

TEST_F(BabelTowerTest, AnAdvertKeepsTheRewardsFromTheSecondTimeOn) {
    // Sets up an ended run with one item found, as if the rewards had been retained by advert the
    // given number of times before, and then presses the advert button. Both calls below start
    // from the same run and differ in that count alone.
    const auto ask = [this](std::int32_t times) {
        Server([&](Player& player) {
            SBabelTowerLog& log = player.record.otherdataclient_9.m_sBabelTowerLog;
            log.m_stBabelTowerProg = {.m_ustCurFloorNum = 1, .m_ucState = Floor::eTowerState_Result};
            player.SetVariable(Cfg_Data::Instance()->m_stRetainReward_Ads_FirstSkipAds_CharVarID, times);
            player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{log});
            Msg_S_C_Ack_Tovu_AddItem_BabelPackData found{.ucItemCnt = 1};
            found.stBabel.push_back({511, 77, 1});
            player.Send(found);
        });
        WQ_Fight_BabelTower_ResultLogic::GetInstance()->ShowReward();
        Frame();
        Click("WQ_Fight_BabelTower_Result/Button_RetainReward_Ads");
        Settle();
    };
    const auto adverts = [this] { return m_server.Received(Msg_C_S_Ads_ReqPlay1::kMsg.type); };
    ask(0);
    // The first time is granted without an advert: the rewards are retained and no advert request
    // has reached the server.
    EXPECT_EQ(TheRun().m_ucRetainReward, Floor::eAskRewardType_Retain);
    EXPECT_TRUE(adverts().empty());
    ask(1);
    ASSERT_EQ(adverts().size(), 1u);
    // From the second time on, pressing the button only asks for the advert. The rewards are not
    // yet retained at this point.
    EXPECT_NE(TheRun().m_ucRetainReward, Floor::eAskRewardType_Retain);
}

TEST_F(BabelTowerTest, WhoBuysAWayOutLeavesAtOnce) {
    Server([](Player& player) {
        player.Give(2, 1000, false);
        // Gives items until the server refuses one, which leaves no room in the bag. The exit
        // bought below must work all the same, since it is used at once. Yuanbao, item 2, is given
        // beforehand to pay for it.
        while (player.Give(401, 1, false)) {
        }
        SBabelTowerLog& log = player.record.otherdataclient_9.m_sBabelTowerLog;
        log.m_stBabelTowerProg = {.m_ustCurFloorNum = 1, .m_ucState = Floor::eTowerState_Fighting};
        log.m_stBabelTowerProg.m_ucTotalElement.fill(1);
        player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{log});
    });
    // With the run still in the fighting state the same window offers the way out instead of the
    // rewards.
    WQ_Fight_BabelTower_ResultLogic::GetInstance()->ShowReward();
    Click("WQ_Fight_BabelTower_Result/Button_ExitBabel");
    Click("WQ_Fight_BabelTower_Result/Button_FetchExitItem_Buy");
    Settle();
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower_Result"));
    EXPECT_EQ(TheRun().m_ucState, Floor::eTowerState_Init);
}

TEST_F(BabelTowerTest, WhoIsLedOutWhilePressingTheExitIsNotAskedToBuyOne) {
    EnterTower();
    Click("WQ_GameMain_Fight/Button_ExitPata");
    EXPECT_TRUE(IsShown("WQ_Fight_BabelTower_Result"));
    // The server takes the player home while the window is open. The change of map has to close
    // it, or it would offer an exit from a tower the player has already left.
    Server([](Player& player) { EnterHome(player); });
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetMapID(), 1);
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower_Result"));
}

TEST_F(BabelTowerTest, WhoComesBackAfterARunIsAskedAgain) {
    EnterTower();
    // Arriving during a fight opens nothing. The window below is therefore due to the result state
    // alone.
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower_Result"));
    Server([](Player& player) {
        SBabelTowerLog& log = player.record.otherdataclient_9.m_sBabelTowerLog;
        log.m_stBabelTowerProg.m_ucState = Floor::eTowerState_Result;
        player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{log});
    });
    // Reporting the map as loaded repeats the arrival without a real login. The server's answer
    // then meets a run that waits for a decision, and the question is put again.
    Send(Msg_C_S_Req_Tovu_MapLoaded{201});  // as after a login
    Settle();
    Frame();
    EXPECT_TRUE(IsShown("WQ_Fight_BabelTower_Result"));
}

TEST_F(BabelTowerTest, WhoLeavesTheGameOnAFloorGoesOnThere) {
    EnterTower();
    GameMain::GetInstance()->ExitGame();
    Run(0.5);
    Click("Login/btn_login_ok");
    ASSERT_TRUE(Until([] {
        // During the login the player may not exist yet, so the pointer is tested first, unlike in
        // EnterTower, where a player is already there.
        const LocalPlayer* player = GameMain::m_GameMainPlayer;
        return player && player->Body() && !GameMain::GetInstance()->IsLoginingMap();
    }));
    // The run survives the logout: the player stands on the tower's map again and is still
    // fighting, not asked for a result.
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetMapID(), 201);
    EXPECT_EQ(TheRun().m_ucState, Floor::eTowerState_Fighting);
}

TEST_F(BabelTowerTest, AShortListOfFloorsStaysInSight) {
    Server([](Player& player) {
        // With 6 floors passed the list is short. Its entry must still lie where it can be
        // clicked, not be scrolled out of the panel.
        player.record.otherdataclient_9.m_sBabelTowerLog.m_ustTopFloorNum = 6;
        player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{player.record.otherdataclient_9.m_sBabelTowerLog});
    });
    Show(eUI_WQ_Fight_BabelTower);
    EXPECT_TRUE(CanClick("WQ_Fight_BabelTower/Entry_TowerFloorItem(Clone)"));
}

TEST_F(BabelTowerTest, AFloorMustBeOpenAndPaidFor) {
    Show(eUI_WQ_Fight_BabelTower);
    // Sets how often the tower was entered today and, if asked, takes away all vigour, item 5. The
    // log is sent after the record is changed, so that client and server agree on the count.
    const auto hasEntered = [this](std::uint16_t times, bool isTired) {
        Server([times, isTired](Player& player) {
            player.record.otherdataclient_9.m_sBabelTowerLog.m_ustEntryCountDaily = times;
            player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{player.record.otherdataclient_9.m_sBabelTowerLog});
            if (isTired) player.Take(5, player.Count(5));
        });
    };
    hasEntered(1, false);
    Click("WQ_Fight_BabelTower/Entry_TowerFloorItem(Clone)");
    // One entry has been made, so the next is the second and costs 20 vigour. Answering no leaves
    // the player outside for the next case.
    EXPECT_EQ(Message(), "今日第2次进入需要精力20，是否进入？");
    Click("MessageBox/Button_No");
    hasEntered(9, true);
    // With no vigour left the click brings a tip instead of the question.
    ExpectTip("WQ_Fight_BabelTower/Entry_TowerFloorItem(Clone)", "精力不足");
}

}  // namespace
