/*
 * Plays the random shop, the recruitment of heroes and the turnplate through their windows, and
 * checks the player's silver, tickets and goods after each deal. The server's logs of offers are
 * written directly into its record and then sent, because the client learns of a change by message
 * alone. Much here is about timing: offers that change while a question is open, answers that get
 * lost, buttons that are held or tapped twice. Two tests at the end need no window; they check
 * when an offer changes and that the running light stops.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/home/CLotteryItem_wqTable.h"
#include "Brisol/home/LotteryHalo.h"
#include "Brisol/home/OfferReset.h"
#include "Brisol/home/WQ_Home_LotteryLogic.h"
#include "Brisol/home/WQ_Home_RecruitHeroLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "platform/ui/UIInput.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

using std::chrono::seconds;

/// Random shop, recruitment and turnplate.
class OffersTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    static const SCharOtherDataClient_9& Logs() { return Me().Features(); }
    std::size_t Sent(int type) { return m_server.Received(type).size(); }
    void Open(eAllUIs window) {
        Show(window);
        // Twice, because opening a window may set off a request for a new offer, whose answer can
        // need another round.
        Settle();
        Settle();
    }
    /// The plate has nothing but ore, and the player so many tickets.
    void OfferOre(int tickets) {
        // The old tickets are removed so that the number is exact, and with the same prize in each
        // cell the result doesn't depend on chance: a draw brings ten ore. The log is sent last,
        // when it is complete.
        Server([tickets](Player& player) {
            player.Take(20, player.Count(20));
            player.Give(20, tickets, false);
            for (std::uint16_t& cell : player.record.otherdataclient_9.m_sLotteryLog.ustLotteryID)
                cell = 3;  // ore
            player.Send(Msg_S_C_Ack_Tovu_Lottery_Log{player.record.otherdataclient_9.m_sLotteryLog});
        });
    }
};

TEST_F(OffersTest, TheMerchantBringsOtherThings) {
    Open(eUI_WQ_Home_RandomShop);
    EXPECT_EQ(Sent(1881), 1u);  // the first offer is due at once
    EXPECT_EQ(TextOf("WQ_Home_RandomShop/Label_RefreshPrice"), "10");
    const std::int64_t silver = Me().GetAllSliver();
    Click("WQ_Home_RandomShop/Button_RefreshShop");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Me().GetAllSliver(), silver - 10);
    // The next change costs more than the one just paid, and the label has to follow.
    EXPECT_EQ(TextOf("WQ_Home_RandomShop/Label_RefreshPrice"), "20");

    // A copy, since the purchase empties this place in the log and the item is still needed for
    // the comparison.
    const RandomShopItem first = Logs().m_sRandomShopLog.stRandomShopItem[0];
    const std::uint16_t item = first.stItem.itembaseinfo.ustItemID;
    const std::int64_t before = Me().GetItemCount(item);
    const std::string price = TextOf("WQ_Home_RandomShop/Label_MoneyNum");
    Click("WQ_Home_RandomShop/Button_Buy");
    // The question has to name the price that the label showed before the click.
    EXPECT_NE(Message().find("花费" + price), std::string::npos) << Message();
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Me().GetItemCount(item), before + first.stItem.itembaseinfo.ustItemCount);
    EXPECT_TRUE(Logs().m_sRandomShopLog.stRandomShopItem[0].IsNull());
}

TEST_F(OffersTest, ARefusedChangeIsAskedForOnceAMinute) {
    using Answer = Msg_S_C_Ack_Tovu_RandomShop_Reset;
    // Refuses each request and sends an empty log with it, which the client must not take for the
    // new offer.
    m_server.On(1881, {WriteMessage(Answer{Answer::e_Colddown, {}})});
    Open(eUI_WQ_Home_RandomShop);
    const RandomShop_Log before = Logs().m_sRandomShopLog;
    Run(150);
    Settle();
    // One on opening, one after about 60 seconds and one after about 120; the player hears of the
    // refusal once.
    EXPECT_EQ(Sent(1881), 3u);
    EXPECT_EQ(Tips().size(), 1u);
    EXPECT_EQ(Logs().m_sRandomShopLog.nLastResetTime, before.nLastResetTime);
    Click("WQ_Home_RandomShop/Button_RefreshShop");  // who pays may still ask
    EXPECT_TRUE(IsShown("MessageBox"));
}

TEST_F(OffersTest, NobodyPaysForAnOfferThatHasChangedMeanwhile) {
    Open(eUI_WQ_Home_RandomShop);
    const std::int64_t silver = Me().GetAllSliver();
    Click("WQ_Home_RandomShop/Button_RefreshShop");
    // An hour passes while the question is still on the screen, and the offer is replaced free of
    // charge.
    Server([](Player& player) { player.game.Advance(seconds(3601)); });
    Settle();
    EXPECT_EQ(Sent(1881), 2u);  // it has changed by itself
    Click("MessageBox/Button_Yes");
    Settle();
    // The Yes belonged to the old offer, so it sends nothing and costs nothing.
    EXPECT_EQ(Sent(1881), 2u);
    EXPECT_EQ(Me().GetAllSliver(), silver);
}

TEST_F(OffersTest, ALostChangeIsHeardOfLater) {
    m_server.Next(1881, {});  // the answer is lost, the offer has changed
    m_server.Next(1875, {});
    for (const eAllUIs window : {eUI_WQ_Home_RandomShop, eUI_WQ_Home_RecruitHero}) {
        Show(window);
        // Long enough for the client to give up waiting; then closing and opening the window makes
        // it ask again.
        Run(6);
        GameLogicManager::GetInstance()->SetUIVisable(window, false);
        Open(window);  // asks again
    }
    EXPECT_FALSE(Logs().m_sRandomShopLog.stRandomShopItem[0].IsNull());
    EXPECT_NE(Logs().m_sRecruitHeroShopLog.ustRecruitID[0], 0);
    EXPECT_EQ(Tips(), std::vector<std::string>());
}

TEST_F(OffersTest, AGiftThatIsNotAnsweredIsGivenOnce) {
    Server([](Player& player) {
        player.Give(5753, 2, false);  // 60 each
        // The limit is 200, so one gift of 60 on top of 190 already fills it.
        player.record.otherdataclient_9.m_sRelationshipHeroLog.stRelationshipLog[0] = {3, 190};
        player.Send(
            Msg_S_C_Ack_Tovu_RelationHero_Log{player.record.otherdataclient_9.m_sRelationshipHeroLog});
    });
    Open(eUI_WQ_Home_RecruitHero);
    Click("WQ_Home_RecruitHero/RadioButton_Page2");
    Click("WQ_Home_RecruitHero/Button_GiveGift");
    m_server.Next(1877, {});
    Click("WQ_Home_RecruitHero/Button_UseItem");
    Settle();
    Run(5.5);
    // The wait is over, but the button must stay shut: the server has counted the first gift, and
    // a second would be wasted.
    EXPECT_FALSE(CanClick("WQ_Home_RecruitHero/Button_UseItem"));
    EXPECT_EQ(Sent(1877), 1u);
}

TEST_F(OffersTest, AHeroIsRecruited) {
    Open(eUI_WQ_Home_RecruitHero);
    // Sent after Open, so that the offer which opening brings can't replace it. The first place is
    // empty, which makes the hero in the second one the first to be shown.
    Server([](Player& player) {
        auto& log = player.record.otherdataclient_9.m_sRecruitHeroShopLog;
        log.ustRecruitID = {0, 2, 13};  // 唐小七 for 4 liang
        player.Send(Msg_S_C_Ack_Tovu_RecruitHero_Log{log});
    });
    const std::int64_t money = Me().GetAllMoney();
    EXPECT_EQ(TextOf("WQ_Home_RecruitHero/Label_MoneyNum"), "4两");
    Click("WQ_Home_RecruitHero/Button_Recruit");
    EXPECT_EQ(Message(), "是否花费4两招募唐小七？");
    Click("MessageBox/Button_Yes");
    Settle();
    // The number in the offer and the hero's own number differ: offer 2 is hero 6.
    EXPECT_TRUE(GameHeroMgr::GetInstance()->FindHeroByCsvID(6));
    // One liang is 1000 coins.
    EXPECT_EQ(Me().GetAllMoney(), money - 4000);
    EXPECT_EQ(Logs().m_sRecruitHeroShopLog.ustRecruitID[1], 0);
}

TEST_F(OffersTest, ARareHeroIsNotSentAwayUnasked) {
    Open(eUI_WQ_Home_RecruitHero);
    for (const auto& [hero, question] :
         {std::pair{2, "是否花费20元宝更换一批？"}, {9, "当前有珍稀侠客，确定更换？"}}) {
        Server([id = hero](Player& player) {
            auto& log = player.record.otherdataclient_9.m_sRecruitHeroShopLog;
            // The places not named here become zero, so this hero is the whole offer. The first of
            // the two is changed with the usual question, the second with a warning.
            log.ustRecruitID = {static_cast<std::uint16_t>(id)};
            player.Send(Msg_S_C_Ack_Tovu_RecruitHero_Log{log});
        });
        Click("WQ_Home_RecruitHero/Button_RefreshHero");
        EXPECT_EQ(Message(), question);
        // No keeps the silver and the window as they are for the next round.
        Click("MessageBox/Button_No");
    }
}

TEST_F(OffersTest, AHeroIsWonOverByGifts) {
    Server([](Player& player) {
        player.Give(5753, 2, false);  // 60 each
        player.record.otherdataclient_9.m_sRelationshipHeroLog.stRelationshipLog[0] = {3, 100};
        player.Send(
            Msg_S_C_Ack_Tovu_RelationHero_Log{player.record.otherdataclient_9.m_sRelationshipHeroLog});
    });
    Open(eUI_WQ_Home_RecruitHero);
    Click("WQ_Home_RecruitHero/RadioButton_Page2");
    Click("WQ_Home_RecruitHero/Button_GiveGift");
    EXPECT_EQ(TextOf("WQ_Home_RecruitHero/Label_SelectorGiftTitle"), "玄明");
    Click("WQ_Home_RecruitHero/Button_UseItem");
    Settle();
    Click("WQ_Home_RecruitHero/Button_UseItem");
    Settle();
    // 100 + 60 + 60 would be 220, but the value stops at 200.
    EXPECT_EQ(Me().GetRecruitRelationshipHeroValue(3), 200);
    // The two better gifts are used up, so another click would reach for these.
    const std::int64_t cakes = Me().GetItemCount(5751);
    Click("WQ_Home_RecruitHero/Button_UseItem");  // more is not wanted, and not lost
    Settle();
    EXPECT_EQ(Me().GetItemCount(5751), cakes);
    Click("WQ_Home_RecruitHero/Button_CloseSelectorGift");
    Click("WQ_Home_RecruitHero/Button_Recruit");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_TRUE(GameHeroMgr::GetInstance()->FindHeroByCsvID(7));
}

TEST_F(OffersTest, GiftsGoOnWhileTheButtonIsHeld) {
    Server([](Player& player) {
        // Without better gifts the cakes are what the button gives. From 170 to 200 it takes 30 /
        // 5 = 6 of them.
        for (const int better : {5752, 5753}) player.Take(better, player.Count(better));
        player.Give(5751, 20, false);  // 5 each
        player.record.otherdataclient_9.m_sRelationshipHeroLog.stRelationshipLog[0] = {3, 170};
        player.Send(
            Msg_S_C_Ack_Tovu_RelationHero_Log{player.record.otherdataclient_9.m_sRelationshipHeroLog});
    });
    Open(eUI_WQ_Home_RecruitHero);
    Click("WQ_Home_RecruitHero/RadioButton_Page2");
    Click("WQ_Home_RecruitHero/Button_GiveGift");
    const std::int64_t cakes = Me().GetItemCount(5751);
    UIInput& input = Canvas::Get().Input();
    const Vec2 button = Finger::MiddleOf(*Finger::Find("WQ_Home_RecruitHero/Button_UseItem"));
    // Who scrolls the list gives nothing.
    input.PointerDown(0, button);
    // Moving the finger this far turns the press into scrolling, and it must stay so while the
    // finger rests for two seconds.
    input.PointerMove(0, button + Vec2(0, 30));
    Run(2);
    input.PointerUp(0, button + Vec2(0, 30));
    Run(1);
    EXPECT_EQ(Me().GetItemCount(5751), cakes);
    // The middle is looked up again, as the drag may have moved the list with the button.
    input.PointerDown(0, Finger::MiddleOf(*Finger::Find("WQ_Home_RecruitHero/Button_UseItem")));
    Run(5);
    // Cancelled instead of lifted, so that the end of the hold doesn't count as a click.
    input.PointerCancelled(0);
    EXPECT_EQ(Me().GetRecruitRelationshipHeroValue(3), 200);
    EXPECT_EQ(Me().GetItemCount(5751), cakes - 6);  // and no more
}

TEST_F(OffersTest, OnePrizeIsDrawnAndThenAnother) {
    OfferOre(5);
    Open(eUI_WQ_Home_Lottery);
    EXPECT_EQ(TextOf("WQ_Home_Lottery/Label_LotteryOnceTicket"), "1");
    const std::int64_t ore = Me().GetItemCount(202);
    Click("WQ_Home_Lottery/Button_LotteryOnce");
    EXPECT_EQ(Message(), "是否花费1抽奖券抽取一次？");
    Click("MessageBox/Button_Yes");
    Settle();
    Click("WQ_Home_Lottery/Button_LotteryMulti");  // while the light runs
    EXPECT_EQ(Tips(), std::vector<std::string>{"正在抽奖"});
    // Longer than the light can run, which LotteryHaloTest limits to 13 seconds.
    Run(15);
    EXPECT_TRUE(IsShown("WQ_Home_Lottery/Panel_Result_Once"));
    Click("WQ_Home_Lottery/Button_RepeatOnce");
    // A repeated draw shows its prize without the light; no further waiting is needed.
    Settle();
    EXPECT_TRUE(IsShown("WQ_Home_Lottery/Panel_Result_Once"));
    Click("WQ_Home_Lottery/Button_ResultOnce");
    EXPECT_EQ(Sent(1869), 2u);
    // Five tickets less two draws. The click during the run cost nothing and sent nothing.
    EXPECT_EQ(Logs().m_sLotteryLog.nLotteryTicket, 3);
    EXPECT_EQ(Me().GetItemCount(202), ore + 20);
}

TEST_F(OffersTest, WhoLeavesWhileTheLightRunsLearnsWhatHeHasWon) {
    OfferOre(5);
    Open(eUI_WQ_Home_Lottery);
    Click("WQ_Home_Lottery/Button_LotteryOnce");
    Click("MessageBox/Button_Yes");
    Settle();
    // As long as the light runs the prize must not be given away; closing the window brings it
    // out.
    EXPECT_FALSE(IsShown("GeneralGetItemTipsBox"));
    Click("WQ_Home_Lottery/Button_Close");
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

TEST_F(OffersTest, AgainCostsWhatTheButtonSays) {
    OfferOre(8);
    Open(eUI_WQ_Home_Lottery);
    const std::int64_t silver = Me().GetAllSliver(), ore = Me().GetItemCount(202);
    EXPECT_EQ(TextOf("WQ_Home_Lottery/Label_LotteryMultiPrice"), "450");  // eight tickets don't do
    Click("WQ_Home_Lottery/Button_LotteryMulti");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Me().GetAllSliver(), silver - 450);
    // Lets the prizes begin to appear, so that the next click can cut this short.
    Run(0.6);
    Click("WQ_Home_Lottery/Button_ResultMulti");  // shows the rest
    EXPECT_TRUE(IsShown("WQ_Home_Lottery/Panel_Result_Multi"));
    EXPECT_EQ(TextOf("WQ_Home_Lottery/Label_RepeatMultiPrice"), "430");
    EXPECT_FALSE(CanClick("WQ_Home_Lottery/Button_RepeatMulti"));
    // After this second the button opens; until then a hasty tap can't pay for another ten.
    Run(1.1);
    Click("WQ_Home_Lottery/Button_RepeatMulti");
    Settle();
    Run(0.4);
    EXPECT_FALSE(CanClick("WQ_Home_Lottery/Button_RepeatMulti"));  // who taps twice has seen nothing yet
    // 450 for the first ten and 430 for the second. Repeating asks no question here, because
    // silver was already agreed to and the button names the price.
    EXPECT_EQ(Me().GetAllSliver(), silver - 880);
    // Silver paid for both rounds, so the eight tickets are untouched.
    EXPECT_EQ(Logs().m_sLotteryLog.nLotteryTicket, 8);
    EXPECT_EQ(Me().GetItemCount(202), ore + 200);
}

TEST_F(OffersTest, WhoDrawsForTicketsNeverPaysSilverUnasked) {
    OfferOre(12);
    Open(eUI_WQ_Home_Lottery);
    const std::int64_t silver = Me().GetAllSliver();
    Click("WQ_Home_Lottery/Button_LotteryMulti");
    Click("MessageBox/Button_Yes");
    Settle();
    Run(0.6);
    Click("WQ_Home_Lottery/Button_ResultMulti");
    EXPECT_EQ(TextOf("WQ_Home_Lottery/Label_RepeatMultiPrice"), "430");  // two tickets are left
    Run(1.1);
    Click("WQ_Home_Lottery/Button_RepeatMulti");
    // The first Yes was for ten tickets. Now silver is wanted instead, so the player is asked
    // anew, and no request goes out before the answer.
    EXPECT_EQ(Message(), "是否花费430元宝抽取十次？");
    Settle();
    EXPECT_EQ(Sent(1869), 1u);
    EXPECT_EQ(Me().GetAllSliver(), silver);
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Me().GetAllSliver(), silver - 430);
}

TEST_F(OffersTest, ManualsAmongThePrizesComeTheBestFirst) {
    const auto manuals = CLotteryItem_wqTable::Instance()->GetLotteryMijiSorted();
    EXPECT_EQ(manuals.front(), 312);  // 凌云渡
    // One that is two prizes is there twice.
    EXPECT_EQ(manuals.size(), CLotteryItem_wqTable::Instance()->LogLotteryMiji().size());
}

TEST(OfferResetTest, AnOfferLastsUntilItsTime) {
    ShopOfferCfg rules;
    // Seconds after midnight, so the daily change comes at five.
    rules.m_hrResetDaily = 5 * 3600;
    const auto at = [](int day, int hour) {
        return ConvertDataTimeHelper::ConvertDataTimeLong({2026, 3, day, hour, 0, 0});
    };
    EXPECT_EQ(OfferReset::NextChange(rules, at(10, 4)), at(10, 5));
    // At the very moment of the change the next one is meant, a full day later.
    EXPECT_EQ(OfferReset::NextChange(rules, at(10, 5)), at(11, 5));  // without a pause, the day alone counts
    rules.m_ResetCoolDown.m_uiMax = 7200;
    // With a pause of two hours the earlier of the two times counts: from six the pause ends at
    // eight, long before the next morning. From four it would end at six, but the daily change at
    // five comes first.
    EXPECT_EQ(OfferReset::NextChange(rules, at(10, 6)), at(10, 8));
    EXPECT_EQ(OfferReset::NextChange(rules, at(10, 4)), at(10, 5));
}

TEST(LotteryHaloTest, TheLightAlwaysStops) {
    // 77 stands for a prize that may not be on the plate at all; the light must not go on looking
    // for it.
    for (const int reward : {0, 13, 77}) {
        LotteryHalo halo;
        halo.Start(reward);
        double time = 0;
        // The limit of 20 seconds keeps a light that doesn't stop from hanging the test; it then
        // fails at the check against 13.
        for (; halo.Runs() && time < 20; time += 0.02) halo.Update(0.02);
        EXPECT_GT(time, 4);
        EXPECT_LT(time, 13);
        // Covers both cases in one: a cell of the plate has to be hit exactly, and a number beyond
        // them can't be.
        EXPECT_EQ(halo.Cell() == reward, reward < LotteryHalo::kCells);
    }
}

}  // namespace
