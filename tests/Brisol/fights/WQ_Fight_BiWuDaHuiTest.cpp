/*
 * Checks the arena from its windows: picking an enemy, fighting, the rewards of the day and the
 * road whose levels are climbed with points. The server decides a fight as soon as it is asked
 * for, so the tests read the result while the battle is still being shown and then end it or cut
 * the connection. The clock is moved with GoTo, since opening times, daily counts and yesterday's
 * reward hang on it. Player records are changed through Server before the window that shows them
 * is used.
 */
#include <gtest/gtest.h>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/BiWuDaHuiData.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/RuvoSDKBridge.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/eAllUIs.h"
#include "support/ContestFixture.h"

namespace {

class ArenaTest : public ContestFixture {
protected:
    static BiWuDaHuiData& Data() { return *BiWuDaHuiData::Instance(); }
    static const SBiWuZhiLuData& Road() { return GameMain::m_GameMainPlayer->Features().sBiWuZhiLu; }
    // Opens the arena and fights the first enemy on offer. On return the battle is running and its
    // result is already known, so callers can assert it at once.
    void ChallengeFirst() {
        Show(eUI_WQ_Fight_BiWuDaHui);
        Settle();
        Click("WQ_Fight_BiWuDaHui/Button_Fight");
        Click("Entry_EnemyInfo1/Button_ReqFight");
        Settle();
    }
    // A refusal needs both: the right tip, and no list of enemies behind it. The text is added to
    // the failure message because one test calls this several times.
    void ExpectRefusal(const char* text) {
        ExpectTip("WQ_Fight_BiWuDaHui/Button_Fight", text);
        EXPECT_FALSE(IsShown("WQ_Fight_BiWuDaHui/ChallengeEnemyInfo")) << text;
    }
};

TEST_F(ArenaTest, WhoWinsRisesAndIsRewarded) {
    // Raises all heroes far enough that the fight is won, as the rest of the test depends on a
    // victory.
    Server([](Player& player) {
        for (TOVUHeroInfo& hero : player.heroes) GainExperience(player, hero, 1'000'000);
    });
    Show(eUI_WQ_Fight_BiWuDaHui);
    Settle();
    EXPECT_EQ(TextOf("WQ_Fight_BiWuDaHui/Label_MyRank"), "暂无排名");
    EXPECT_EQ(TextOf("WQ_Fight_BiWuDaHui/Label_FightCount"), "挑战次数：15/15");
    EXPECT_EQ(Data().RankData().size(), 20u);
    Click("WQ_Fight_BiWuDaHui/Button_Fight");
    ASSERT_TRUE(IsShown("WQ_Fight_BiWuDaHui/ChallengeEnemyInfo"));
    Click("WQ_Fight_BiWuDaHui/Button_Replace");
    Settle();
    // Asking for other enemies uses up one of the five refreshes but none of the fifteen fights.
    EXPECT_EQ(TextOf("WQ_Fight_BiWuDaHui/Label_RefreshCount"), "次数:4/5");

    Click("Entry_EnemyInfo1/Button_ReqFight");
    Settle();
    EXPECT_FALSE(IsShown("WQ_Fight_BiWuDaHui"));
    // Read before EndBattle closes the battle, and checked only once the arena is back on the
    // screen.
    const bool won = MainBattleData::GetInstance()->GetBattleResults();
    EndBattle("ResultReward/Button_ResultRewardBw");
    ASSERT_TRUE(IsShown("WQ_Fight_BiWuDaHui"));
    EXPECT_FALSE(IsShown("WQ_Fight_BiWuDaHui/ChallengeEnemyInfo"));
    EXPECT_TRUE(won);
    // The win lifts the points above 1000 and gives a rank to a player who had none.
    EXPECT_GT(Data().MyPoints(), 1000);
    EXPECT_GT(Data().MyRank(), 0);
    EXPECT_EQ(TextOf("WQ_Fight_BiWuDaHui/Label_MyPoints"), std::to_string(Data().MyPoints()));
    EXPECT_EQ(TextOf("WQ_Fight_BiWuDaHui/Label_FightCount"), "挑战次数：14/15");
    ASSERT_EQ(Data().Log().size(), 1u);

    // On a later day the count is full again, 15 after 14, and yesterday's reward can be fetched.
    // It brings 30 and can be taken once: after the click the check is false.
    GoTo(Thursday, 12);
    EXPECT_EQ(TextOf("WQ_Fight_BiWuDaHui/Label_FightCount"), "挑战次数：15/15");
    ASSERT_TRUE(Data().Check_YesterDay());
    const std::int64_t silver = GameMain::m_GameMainPlayer->GetAllSliver();
    Click("WQ_Fight_BiWuDaHui/Button_YesterDay");
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetAllSliver(), silver + 30);
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
    EXPECT_FALSE(Data().Check_YesterDay());
}

TEST_F(ArenaTest, PointsAreNotTakenForCoinsWhenTheConnectionIsLost) {
    ChallengeFirst();
    ASSERT_TRUE(MainBattleData::GetInstance()->GetBattleResults());
    // The fight is already decided when the line is cut. The client has to end the battle by
    // itself and tell the result in a tip, exactly once. What was won are points, so no tip may
    // announce them as coins.
    m_server.Push({Action::Cut});
    EXPECT_TRUE(Until([] { return MainBattleData::GetInstance()->GetStep() == MainBattleData::Step::None; }));
    const std::vector<std::string> tips = Tips();
    EXPECT_EQ(std::ranges::count(tips, "连接中断，战斗胜利"), 1);
    EXPECT_TRUE(
        std::ranges::none_of(tips, [](const std::string& tip) { return tip.starts_with("获得铜钱"); }));
}

TEST_F(ArenaTest, WhoLosesHearsWhatItHasBroughtAlsoAfterALostConnection) {
    Server([](Player& player) {
        // Only the main hero is left, too weak to win. The squad is reset as well, since it holds
        // hero ids and would otherwise still name those just erased.
        std::erase_if(player.heroes, [](const TOVUHeroInfo& hero) { return !hero.bMain; });
        player.squad = {player.MainHero().nOnlyHeroID};
    });
    ChallengeFirst();
    ASSERT_FALSE(MainBattleData::GetInstance()->GetBattleResults());
    m_server.Push({Action::Cut});
    EXPECT_TRUE(Until([this] { return IsShown("GeneralGetItemTipsBox"); }));
}

TEST_F(ArenaTest, ClosedTimesAndSpentFightsAreTold) {
    Show(eUI_WQ_Fight_BiWuDaHui);
    // 22:05 lies within the ten minutes of the nightly settlement, and Sunday 20:30 within the
    // weekly pause. Monday noon is free of both, so the later refusals come from fights and
    // yuanbao alone.
    GoTo(Wednesday, 22, 5);
    ExpectRefusal("每晚22:00至22:10结算排名，不能挑战");
    GoTo(Sunday, 20, 30);
    ExpectRefusal("周日20:00至21:00休战，22:00赛季结算");
    GoTo(Monday, 12);
    Server([](Player& player) {
        // After 5 fights the next one costs yuanbao, and all of it is taken away. With 15 used the
        // player still has none, yet the spent fights are told, so that check goes first. No price
        // is shown then either.
        player.SetVariable(SystemCommon::Instance()->nBiWuDaHui_TaskID, 5);
        player.Take(2, player.Count(2));
    });
    ExpectRefusal("元宝不足，购买成长基金可获得大量元宝");
    Server([](Player& player) { player.SetVariable(SystemCommon::Instance()->nBiWuDaHui_TaskID, 15); });
    ExpectRefusal("今日挑战次数已用完");
    EXPECT_EQ(TextOf("WQ_Fight_BiWuDaHui/Label_NeedSilver"), "");
}

TEST_F(ArenaTest, TheRoadGivesWhatItsLevelsPromise) {
    Server([](Player& player) {
        SBiWuZhiLuData& road = player.record.otherdataclient_9.sBiWuZhiLu;
        // Each level takes 100 points: 350 points are level 3 with 50 of the next 100.
        road.byLevel = 3;
        road.ustIntegral = 350;
        player.Send(Msg_S_C_Ack_BiWuZhiLuData{Msg_S_C_Ack_BiWuZhiLuData::emRE_Refresh, road});
    });
    Show(eUI_WQ_Fight_BiWuDaHui);
    Click("WQ_Fight_BiWuDaHui/Button_BiWuZhiLu");
    ASSERT_TRUE(IsShown("WQ_Fight_BiWuZhiLu"));
    EXPECT_EQ(TextOf("WQ_Fight_BiWuZhiLu/Label_Exp"), "50/100");
    const std::int64_t whetstones = GameMain::m_GameMainPlayer->GetItemCount(221);
    Click("WQ_Fight_BiWuZhiLu/Button_Receive");
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(221), whetstones + 5);
    // One click fetches the rewards of all levels reached, so the drawn level catches up with the
    // level.
    EXPECT_EQ(Road().byDrawLevel, 3);
    Click("GeneralGetItemTipsBox/Button_Close");

    Purchase::LeaveToServer();
    Click("WQ_Fight_BiWuZhiLu/Button_BuyVip");
    Click("WQ_Fight_BiWuZhiLu/Button_BuyMember");
    Settle();
    // The purchase is left to the server, which completes it in a tick after some time has passed.
    Server([](Player& player) {
        player.game.Advance(std::chrono::seconds(1));
        player.game.Tick();
    });
    // Call is static and outlives the test, so it is emptied before others run.
    RuvoSDKBridge::Call = {};
    EXPECT_TRUE(Road().bVip);
    EXPECT_EQ(Road().byLevel, 8);  // 350 points and 500
    // Nobody pressed the receive button again: the purchase itself brings the rewards of the
    // levels it opens.
    EXPECT_EQ(Road().byDrawLevel, 8);
    EXPECT_FALSE(IsShown("WQ_Fight_BiWuZhiLu/Button_BuyVip"));

    // A refusal brings the road as it is, too.
    Server([](Player& player) {
        player.Send(Msg_S_C_Ack_BiWuZhiLuData{Msg_S_C_Ack_BiWuZhiLuData::emRE_Fail, {.byLevel = 8}});
    });
    EXPECT_EQ(Road().byLevel, 8);
    Click("GeneralGetItemTipsBox/Button_Close");
    Click("WQ_Fight_BiWuZhiLu/Button_BgMark");
    EXPECT_TRUE(IsShown("WQ_Fight_BiWuDaHui"));
}

}  // namespace
