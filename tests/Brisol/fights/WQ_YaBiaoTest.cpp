/*
 * Checks the escort of carts and their robbery, with the window on the client and the carts and
 * daily counts on the server. A cart is sent out, may be robbed while the server's clock runs, and
 * is paid out when its time is over. Robbing goes through a list of other carts, a look at the
 * enemy and a battle, after which the player returns to the window unless a button leads
 * elsewhere. Tests that reach a limit set the task counts on the server first and then click.
 */
#include <gtest/gtest.h>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/eAllUIs.h"
#include "server/Battles.h"
#include "support/ContestFixture.h"

namespace {

class EscortTest : public ContestFixture {
protected:
    // Gives the client's own copy of the cart that is out, open to writing, so that a test can
    // make it differ from the server's.
    static SMyYaBiaoLog& Out() { return GameMain::m_GameMainPlayer->Features().m_sYaBiao; }
};

TEST_F(EscortTest, ACartIsSentRobbedAndComesHome) {
    Show(eUI_WQ_YaBiao);
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_BiaoCheName"), "布匹");
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_BiaoChNeedTime"), "[36240E]10分0秒");
    Click("WQ_YaBiao/Button_Start_BiaoChe");
    Settle();
    EXPECT_TRUE(IsShown("WQ_YaBiao/YunBiaoPanel"));
    EXPECT_FALSE(CanClick("WQ_YaBiao/Button_Reward_Claim"));
    // The way takes ten minutes, so eleven bring the cart home. They pass one by one with a tick
    // each, so that the server can let robbers come on the way instead of jumping over it.
    for (int minute = 0; minute < 11; ++minute)
        Server([](Player& player) {
            player.game.Advance(std::chrono::minutes(1));
            player.game.Tick();
        });
    Click("WQ_YaBiao/Button_Protect_Report");
    Settle();
    EXPECT_NE(TextsOf("WQ_YaBiao/Grid_Protect_Report").find("布匹"), std::string::npos);
    Click("WQ_YaBiao/Button_CloseProtect_Report");
    // The remaining time on the label is renewed as time runs, so it needs a moment to show the
    // arrival.
    Run(1.5);
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_BiaoChNeedTime"), "[339608]完成运镖!");
    const std::int64_t money = GameMain::m_GameMainPlayer->GetAllMoney();
    Click("WQ_YaBiao/Button_Reward_Claim");
    Settle();
    const std::int64_t paid = GameMain::m_GameMainPlayer->GetAllMoney() - money;
    EXPECT_GE(paid, 500);  // robbed twice at most
    // The amount told must be what was really paid, after the robbers' share, and not what was
    // promised at the start.
    EXPECT_NE(TextsOf("GeneralGetItemTipsBox").find(std::to_string(paid)), std::string::npos);
    EXPECT_TRUE(IsShown("WQ_YaBiao/Button_Start_BiaoChe"));
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_LaveBiaoCheCount"), "押镖次数：2/3");
}

TEST_F(EscortTest, ALateClockMakesTheWayNoLonger) {
    Show(eUI_WQ_YaBiao);
    Click("WQ_YaBiao/Button_Start_BiaoChe");
    Settle();
    // Measured by this clock the cart has not even set out, so the plain difference would be
    // years. The time left has to stop at the full ten minutes.
    CServerTime::Instance()->SetServerTime("Wed Jan  1 00:00:00 2020");  // behind the server's
    Run(1.5);
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_BiaoChNeedTime"), "[339608]10分00秒");
}

TEST_F(EscortTest, WhatRobbersTookIsNoLongerPromised) {
    Show(eUI_WQ_YaBiao);
    EXPECT_NE(TextsOf("WQ_YaBiao/GridReward").find("1000"), std::string::npos);
    Click("WQ_YaBiao/Button_Start_BiaoChe");
    Settle();
    // Reports one robbery. The promised 1000 must fall by a fifth to 800 while the cart is still
    // on its way.
    Server([](Player& player) { player.Send(Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog{1}); });
    EXPECT_EQ(TextsOf("WQ_YaBiao/GridReward").find("1000"), std::string::npos);
    EXPECT_NE(TextsOf("WQ_YaBiao/GridReward").find("800"), std::string::npos);
}

TEST_F(EscortTest, TheCartOfAnotherIsRobbed) {
    Show(eUI_WQ_YaBiao);
    Click("WQ_YaBiao/Button_GoTo_JieBiao");
    Click("WQ_YaBiao/Button_Refresh_BiaoChe");
    Settle();
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_RefectCount"), "刷新次数：9/10");
    // The items are numbered from 1, so this is the cart at index 6 of the server's list.
    Click("Item_JieBiao_BiaoChe7/Button_JieBiao");
    ASSERT_TRUE(IsShown("WQ_YaBiao/EnemyInfo"));
    EXPECT_NE(TextOf("WQ_YaBiao/Label_BattleNum"), "0");
    // Other carts come meanwhile: what stands there now is shown, and robbed.
    Server([](Player& player) {
        Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe others{
            Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe::emRE_Success};
        // Replaces the cart while its owner is being looked at, and the open panel has to follow.
        // The name comes with a number and a dot in front, which are cut off for display.
        others.stOtherBiaoChe.stYaBiao[6] = {.n64CharacterID = 77,
                                             .szCharName = "1.阿七",
                                             .nCharLevel = 9,
                                             .n64CreateTime = 1,
                                             .nEscortQuality = 2};
        player.Send(others);
    });
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_Name"), "阿七");
    Click("WQ_YaBiao/Button_Escape");
    // The cart of character 77 exists only in that message. A new list from the server puts a real
    // one in its place before the robbery.
    Click("WQ_YaBiao/Button_Refresh_BiaoChe");
    Settle();
    Click("Item_JieBiao_BiaoChe7/Button_JieBiao");
    Click("WQ_YaBiao/Button_OK");
    Settle();
    EXPECT_FALSE(IsShown("WQ_YaBiao"));
    // The fight may end either way, so the test ties the two together: experience is won exactly
    // when the battle is. The button that closes the result depends on the outcome too.
    EXPECT_EQ(MainBattleData::GetInstance()->RewardExp() > 0,
              MainBattleData::GetInstance()->GetBattleResults());
    EndBattle(MainBattleData::GetInstance()->GetBattleResults() ? "ResultReward/Button_ResultRewardSucc"
                                                                : "ResultReward/Button_ResultRewardFail");
    Run(0.1);
    EXPECT_TRUE(IsShown("WQ_YaBiao"));  // where the robbery began
    // The robbery counts whether won or lost, so 3 of 4 are left.
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_JieBiaoCount"), "劫镖次数：3/4");
}

TEST_F(EscortTest, WhoIsRobbedFightsUnderHisOwnName) {
    m_server.Play([](Game& game) {
        // Makes a second player on the server and sends his cart out. It is then a real cart that
        // the refreshed list has to offer, in the first place.
        Player& other = game.PlayerOf({.name = "反着来", .id = 10777, .level = 24});
        game.Hear(other, WriteMessage(Msg_C_S_Req_Tovu_YunBiao{true}));
    });
    Show(eUI_WQ_YaBiao);
    Click("WQ_YaBiao/Button_GoTo_JieBiao");
    Click("WQ_YaBiao/Button_Refresh_BiaoChe");
    Settle();
    Click("Item_JieBiao_BiaoChe1/Button_JieBiao");
    Click("WQ_YaBiao/Button_OK");
    Settle();
    // The battle must bear the name of the cart's owner, taken over whole.
    EXPECT_EQ(TextOf("MainBattle/Label_MonsterName"), "反着来");
}

TEST_F(EscortTest, ABlackRobeMakesRoomForAnotherRobbery) {
    const int robberies = SystemCommon::Instance()->m_nTaskid_jb;
    Server([robberies](Player& player) {
        // Two of four robberies are used, so two are left. A black robe takes one use back: three
        // are left, and one of the two robes is gone.
        player.SetTaskCount(robberies, 2);
        player.Give(5771, 2, false);
    });
    Show(eUI_WQ_YaBiao);
    Click("WQ_YaBiao/Button_GoTo_JieBiao");
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_JieBiaoCount"), "劫镖次数：2/4");
    Click("WQ_YaBiao/Button_AddJieBiaoCount");
    Click("Entry_FightElixir(Clone)/Button_UseItem");
    Settle();
    EXPECT_EQ(TextOf("WQ_YaBiao/Label_JieBiaoCount"), "劫镖次数：3/4");
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(5771), 1);
    // Where none was used up, none is worn out.
    Server([robberies](Player& player) { player.SetTaskCount(robberies, 0); });
    // With no robbery used there is nothing to take back, so the click must not cost the last
    // robe.
    Click("Entry_FightElixir(Clone)/Button_UseItem");
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(5771), 1);
}

TEST_F(EscortTest, YuanbaoFromARobberyIsToldOnce) {
    // Static, so that the lambdas can use it without capturing it.
    static constexpr int kFound = 30;
    Server([](Player& player) {
        player.Send(Msg_S_C_Ack_Tovu_PVPHeroInfo{});
        // The battle's result already shows the 30 yuanbao, which then really arrive with the next
        // line. That arrival must not be announced a second time.
        ShowBattle(player, {.won = true, .blows = {}}, {}, {{kSilverItem, kFound}});
        player.Give(kSilverItem, kFound, false);
    });
    EndBattle("ResultReward/Button_ResultRewardSucc");
    Run(1);
    EXPECT_FALSE(IsShown("GeneralGetItemTipsBox"));
    // The same amount again, but now without a battle. It has to be told, so the silence may cover
    // only the one gift that belonged to the robbery.
    Server([](Player& player) { player.Give(kSilverItem, kFound, false); });  // from elsewhere
    Run(1);
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

TEST_F(EscortTest, WhoLosesARobberyMayGoElsewhere) {
    for (const auto& [button, window] : {std::pair("ResultReward/Button_TongTianTa", "WQ_Fight_BabelTower"),
                                         std::pair("ResultReward/Button_Team", "WQ_HeroBattle")}) {
        Server([](Player& player) {
            // Marks the battle that follows as a robbery. After such a one the client would
            // normally go back to the escort window, as it does where a cart of another is robbed.
            // The button pressed on the result has to win over that.
            player.Send(Msg_S_C_ACK_TOVU_QiangJie{Msg_S_C_ACK_TOVU_QiangJie::emRE_Success});
            player.Send(Msg_S_C_Ack_Tovu_PVPHeroInfo{});
            player.Send(MSG_S_C_ACK_CheckpointChallenge{.bWin = false});
            player.Send(Msg_S_C_Ack_CombatFlow{.bComplete = true});
        });
        EndBattle(button);
        Run(0.1);
        EXPECT_FALSE(IsShown("WQ_YaBiao"));
        EXPECT_TRUE(IsShown(window)) << window;
    }
}

TEST_F(EscortTest, WhatCantBeHadIsTold) {
    Show(eUI_WQ_YaBiao);
    // At three in the morning no cart may leave, whatever the counts are. At noon the hours are no
    // obstacle, so the refusals below come from the counts.
    GoTo(Wednesday, 3);
    ExpectTip("WQ_YaBiao/Button_Start_BiaoChe", "现在不是押镖时间");
    ExpectTip("WQ_YaBiao/Button_UpgradeBiaoCheQuality", "现在不是押镖时间");
    GoTo(Wednesday, 12);
    Server([](Player& player) {
        // Puts the day's counts at their ends, among them the 3 escorts, 4 robberies and 10
        // refreshes that the window names as limits.
        player.SetTaskCount(1341, 3);
        player.SetTaskCount(1342, 4);
        player.SetTaskCount(1343, 10);
        player.SetTaskCount(1340, 5);
    });
    ExpectTip("WQ_YaBiao/Button_Start_BiaoChe", "今日次数已用完");
    ExpectTip("WQ_YaBiao/Button_UpgradeBiaoCheQuality", "今日次数已用完");
    Click("WQ_YaBiao/Button_GoTo_JieBiao");
    ExpectTip("WQ_YaBiao/Button_Refresh_BiaoChe", "今日刷新次数已用完");
    // The enemy can still be looked at with no robbery left. Only the attack itself is refused.
    Click("Item_JieBiao_BiaoChe1/Button_JieBiao");
    ExpectTip("WQ_YaBiao/Button_OK", "今日劫镖次数已用完");
}

TEST_F(EscortTest, ALostAnswerLeavesNoCartOnTheWay) {
    Show(eUI_WQ_YaBiao);
    Click("WQ_YaBiao/Button_Start_BiaoChe");
    Settle();
    // Makes sure that the cart is really out, or emptying the client's copy below would prove
    // nothing.
    ASSERT_NE(Out().ustEscortQuality, 0);
    Click("WQ_YaBiao/Button_Close");
    Out() = {};  // what the server has sent when the player has come back
    Show(eUI_WQ_YaBiao);
    // The client knows of no cart and offers to send one. The server still has it on the way and
    // refuses, and the player must be told why.
    EXPECT_TRUE(IsShown("WQ_YaBiao/Button_Start_BiaoChe"));
    ExpectTip("WQ_YaBiao/Button_Start_BiaoChe", "正在押镖中");
}

}  // namespace
