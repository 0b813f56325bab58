/*
 * Plays the cauldron, the forge and the book store through their windows against a simulated
 * server, and compares what the client shows with what the server has received. A job starts with
 * clicks in Brew or Forge, Pass or ComeBack lets the server's time go by, and the window then asks
 * for the result by message. Several tests drop an answer with m_server.Next(type, {}), where the
 * server has acted but the client doesn't know it. The last test needs neither window nor server
 * and checks the arithmetic of the quality rates.
 */
#include <gtest/gtest.h>

#include "Brisol/home/CLiveSkillRate.h"
#include "Brisol/home/WQ_Home_AlchemyLogic.h"
#include "Brisol/home/WQ_Home_BookStoreLogic.h"
#include "Brisol/home/WQ_Home_SmithLogic.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Panel.h"
#include "support/GameFixture.h"

namespace {

using std::chrono::seconds;

/// Cauldron and forge, as a player works with them.
class CraftsTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    // The server's clock jumps first; the 1.1 seconds of client time after it are longer than the
    // windows' counting period, so one count surely falls into them. Settle then lets the
    // resulting messages arrive.
    void Pass(seconds time) {
        Server([time](Player& player) { player.game.Advance(time); });
        Run(1.1);  // windows count once a second
        Settle();
    }
    // Ten minutes pass on the server while the player is logged out, enough for the batch of ten
    // to end. The ASSERTs leave just this helper when they fail; the calling test goes on.
    void ComeBack() {
        GameMain::GetInstance()->ExitGame();
        m_server.Play([](Game& game) { game.Advance(seconds(600)); });
        Run(0.5);
        Click("Login/btn_login_ok");
        ASSERT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() != eGameState::eLogin; }));
        ASSERT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
        Run(0.1);
        Settle();
        // The squad may have earned something meanwhile, which lies over the other windows.
        GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_OutLineReward, false);
    }
    // The rows have no names of their own to tell them apart, so the wanted one is renamed after
    // its book before Click looks it up by path. The list must be open; without a row for the id
    // nothing is renamed and there is nothing to click.
    void ClickBook(int id) {
        for (auto* row : WQ_Home_AlchemyLogic::GetInstance()->GetRoot()->AllBelow<Entry_BluePrintCtrl>())
            if (row->BookID == id) row->Owner()->SetName("book" + std::to_string(id));
        Click("WQ_Home_Alchemy/book" + std::to_string(id));
    }
    // A total that keeps growing, so a later check in the same test has to count the earlier
    // requests too.
    std::size_t Sent(int type) { return m_server.Received(type).size(); }
    std::string Text(const std::string& widget) { return TextOf("WQ_Home_Alchemy/" + widget); }
    // Leaves the batch started and the answer received. The random numbers are set before the
    // start, for the outcome of a later piece still depends on them; tests that need a success for
    // certain brew several.
    void Brew(const std::string& count) {
        m_server.Play([](Game& game) { game.random = Random(1); });  // with which the first one succeeds
        Show(eUI_WQ_Home_Alchemy);
        Click("WQ_Home_Alchemy/Button_ShowSelector");
        Click("WQ_Home_Alchemy/Button_SelectAlchemy");
        Click("WQ_Home_Alchemy/Button_StartAlchemy");
        Type("WQ_Home_Alchemy/Input_SelNum", count);
        Click("WQ_Home_Alchemy/Button_SelMakeNum");
        Settle();
    }
    // Takes the number that the window offers instead of typing one: at three ores each, 40 would
    // give 13, yet ten is offered.
    void Forge() {
        Show(eUI_WQ_Home_Smith);
        Click("WQ_Home_Smith/ItemBaseIcon");
        Click("WQ_Home_Smith/Button_SelectSmith");
        Click("WQ_Home_Smith/Button_StartSmith");
        EXPECT_EQ(TextOf("WQ_Home_Smith/Input_SelNum"), "10");  // 40 ores would do for 13
        Click("WQ_Home_Smith/Button_SelMakeNum");
        Settle();
    }
};

TEST_F(CraftsTest, ABatchIsBrewedWhileThePlayerIsAway) {
    const std::int64_t herbs = Me().GetItemCount(211), pills = Me().GetItemCount(5701);
    const std::int64_t money = Me().GetAllMoney();
    Brew("10");
    // Two herbs and 20 coins a piece, paid for the whole batch at its start.
    EXPECT_EQ(Me().GetItemCount(211), herbs - 20);
    EXPECT_EQ(Me().GetAllMoney(), money - 200);
    EXPECT_EQ(Text("Label_Making"), "0/10");
    Pass(seconds(35));
    EXPECT_EQ(Text("Label_Making"), "1/10");
    // The bar covers the batch, not the single piece: at about 30 seconds each, ten take 300, and
    // 35 + 1.1 seconds are 0.12 of that.
    EXPECT_NEAR(WQ_Home_AlchemyLogic::GetInstance()->GetUI()->GetSlider_LeftTimeObject()->Value(), 0.12,
                0.02);
    EXPECT_FALSE(IsShown("WQ_Home_Alchemy/Panel_Result"));

    ComeBack();
    EXPECT_TRUE(WQ_Home_AlchemyLogic::GetInstance()->HasAlert());  // before the window has been opened
    EXPECT_EQ(Sent(1823), 1u);
    Show(eUI_WQ_Home_Alchemy);
    const std::int32_t made = Me().SumProductAlchemy();  // some may have failed
    EXPECT_EQ(Text("Label_ResultNum"), std::to_string(made) + "/10");
    Click("WQ_Home_Alchemy/Button_ResultOk");
    // Checked before Settle, while the answer is still on its way: the button has to shut at once,
    // or a second tap would ask again.
    EXPECT_FALSE(CanClick("WQ_Home_Alchemy/Button_ResultOk"));
    Settle();
    EXPECT_FALSE(IsShown("WQ_Home_Alchemy/Panel_Result"));
    // A success brings at least three pills, so with 8 made there must be 24 more or better.
    EXPECT_GE(Me().GetItemCount(5701), pills + 3 * made);
    EXPECT_EQ(Text("Label_ExperienceRate"), "0/400");
    EXPECT_FALSE(WQ_Home_AlchemyLogic::GetInstance()->HasAlert());
    EXPECT_EQ(Sent(1824), 1u);
}

TEST_F(CraftsTest, ABatchThatFailedIsClearedAwayOnce) {
    Brew("1");
    // Set before the result is sent, because the client clears a failed batch away without a
    // click.
    m_server.Next(1824, {});  // the answer is lost
    Server([](Player& player) {
        // A copy: the server's own record stays as it was, and just the message claims that the
        // job is over. Its single product lies in slot 0, which the client reports as a failure.
        Product_Alchemy job = player.record.otherdataclient_9.sAlchemyPro;
        job.ustCurNum = job.ustNum;
        job.ustProductItemCount[0] = 1;
        player.Send(Msg_S_C_Ack_Tovu_Result_Alchemy{{}, job});
    });
    EXPECT_EQ(Tips(), std::vector<std::string>{"炼丹失败，获得经验10"});
    // Time enough for a client that repeats itself to be caught sending 1824 again.
    Run(3);
    Settle();
    EXPECT_EQ(Sent(1824), 1u);
}

TEST_F(CraftsTest, TheResultOfARefusedTakeIsNotLost) {
    Brew("5");  // one alone may fail
    Pass(seconds(151));
    ASSERT_TRUE(IsShown("WQ_Home_Alchemy/Panel_Result"));
    // Filled twice on purpose. Taking the pills away frees the places they lay in, so the second
    // loop closes those; now new pills find neither an empty place nor a stack to join.
    Server([](Player& player) {
        while (player.FreePlaces() > 0) player.Give(401, 1, false);
        player.Take(5701, player.Count(5701));
        while (player.FreePlaces() > 0) player.Give(401, 1, false);
    });
    Click("WQ_Home_Alchemy/Button_ResultOk");
    Settle();
    EXPECT_EQ(Tips(), std::vector<std::string>{
                          UICommon::GetString(eString_client_EnumType::eEnumType_AckFetchItem4)});
    EXPECT_TRUE(CanClick("WQ_Home_Alchemy/Button_ResultOk"));
}

TEST_F(CraftsTest, WhoAsksTooEarlyAsksAgainWithoutAWord) {
    Brew("5");
    // Reading the tips also empties the list, so the check below sees just what comes after this.
    Tips();
    CServerTime::Instance()->UpdateUI(150);  // the client's clock is ahead
    Run(0.1);
    Settle();
    EXPECT_EQ(Sent(1823), 1u);
    EXPECT_EQ(Tips(), std::vector<std::string>{});
    EXPECT_FALSE(IsShown("WQ_Home_Alchemy/Panel_Result"));
    // Now the server's clock passes the end of the batch as well. The 4.5 seconds leave room for
    // the client's pause before it asks again, and the count of two shows that it didn't ask all
    // the while.
    m_server.Play([](Game& game) { game.Advance(seconds(151)); });
    Run(4.5);
    Settle();
    EXPECT_EQ(Sent(1823), 2u);
    EXPECT_TRUE(IsShown("WQ_Home_Alchemy/Panel_Result"));
}

TEST_F(CraftsTest, LostAnswersLeaveNothingBehind) {
    m_server.Next(1822, {});
    Brew("5");
    EXPECT_TRUE(IsShown("WQ_Home_Alchemy/Button_StartAlchemy"));
    // Longer than the client waits for an answer, after which the button works again.
    Run(5.5);
    Click("WQ_Home_Alchemy/Button_StartAlchemy");
    Click("WQ_Home_Alchemy/Button_SelMakeNum");
    Settle();
    EXPECT_EQ(Text("Label_Making"), "0/5");  // it has begun already

    Pass(seconds(151));
    // The same for taking: the server has handed out the pills, and the second click must close
    // the result although there is nothing left to take.
    m_server.Next(1824, {});
    Click("WQ_Home_Alchemy/Button_ResultOk");
    Settle();
    Run(5.5);
    Click("WQ_Home_Alchemy/Button_ResultOk");
    Settle();
    EXPECT_FALSE(IsShown("WQ_Home_Alchemy/Panel_Result"));
}

TEST_F(CraftsTest, LookingAtAnotherRecipeChangesNothing) {
    Server([](Player& player) {
        // This changes the server's record alone; the client's list of known recipes is set
        // separately below. Both have to know recipe 4.
        player.record.otherdataclient_9.Elixir_Book[1] = 4;
        player.Give(215, 50, false);
    });
    Me().UpdateElixirBookIDs({1, 4});
    Show(eUI_WQ_Home_Alchemy);
    Click("WQ_Home_Alchemy/Button_ShowSelector");
    EXPECT_EQ(Text("Label_ItemName"), "固元丹方");  // the best that is known
    ClickBook(1);
    Click("WQ_Home_Alchemy/Button_SelectAlchemy");
    Click("WQ_Home_Alchemy/Button_ShowSelector");
    ClickBook(4);
    Click("WQ_Home_Alchemy/Button_CloseSelectorAlchemy");
    Click("WQ_Home_Alchemy/Button_StartAlchemy");
    Click("WQ_Home_Alchemy/Button_SelMakeNum");
    Settle();
    // Book and ingredient are both checked, since a window that mixed them up could send book 1
    // with what recipe 4 needs. 211 is the herb that Brew uses up.
    EXPECT_EQ(Me().Features().sAlchemyPro.ustBookID, 1);
    EXPECT_EQ(Me().Features().sAlchemyPro.ustItemID[0], 211);
}

TEST_F(CraftsTest, AnUnknownRecipeLeadsToTheBookStore) {
    Show(eUI_WQ_Home_Alchemy);
    Click("WQ_Home_Alchemy/Button_ShowSelector");
    ClickBook(8);
    Click("WQ_Home_Alchemy/Button_SourceAlchemy");
    EXPECT_FALSE(IsShown("WQ_Home_Alchemy"));
    EXPECT_NE(TextsOf("WQ_Home_BookStore").find("还魂丹方"), std::string::npos);
    EXPECT_EQ(TextOf("WQ_Home_BookStore/Label_Unlock"), "31级解锁");  // the easiest of that rank
    const ScrollView& books = *WQ_Home_BookStoreLogic::GetInstance()
                                   ->GetUI()
                                   ->GetGrid_BookListObject()
                                   ->Owner()
                                   ->GetAbove<ScrollView>();
    // Moving the list to the wanted book must not leave a gap above its first row; half a unit is
    // allowed for rounding.
    EXPECT_GE(books.ContentBounds().Top() + 0.5f, books.Owner()->Get<Panel>()->ClipRect().Top());
}

TEST_F(CraftsTest, ForgedPiecesAreShownTheBestFirst) {
    Forge();
    Click("WQ_Home_Smith/Button_Close");
    Pass(seconds(601));
    Show(eUI_WQ_Home_Smith);
    Settle();
    std::vector<int> affixes;
    for (const auto* row : WQ_Home_SmithLogic::GetInstance()->GetRoot()->AllBelow<Entry_ProductCtrl>())
        affixes.push_back(row->Item.CountAffixNum());
    EXPECT_GT(affixes.size(), 3u);
    // Read from the back the numbers must rise, so from the front they fall, and equal neighbours
    // are fine: 4, 2, 2, 1 passes.
    EXPECT_TRUE(std::is_sorted(affixes.rbegin(), affixes.rend()));
    EXPECT_EQ(TextOf("WQ_Home_Smith/Label_ResultNum"), std::to_string(affixes.size()) + "/10");
    const std::int32_t free = Me().GetNullItemCount();
    Click("WQ_Home_Smith/Button_ResultOk");
    Settle();
    // Pieces don't stack, so each takes a place of its own.
    EXPECT_EQ(Me().GetNullItemCount(), free - std::ssize(affixes));
    EXPECT_EQ(Sent(1820), 1u);
}

TEST_F(CraftsTest, PiecesThatGotLostWithTheConnectionAreAskedForAgain) {
    Forge();
    m_server.Next(1820, {});
    Pass(seconds(601));
    // The answer with the pieces was dropped before the cut, so only a new request after
    // reconnecting can bring them.
    m_server.Push({Action::Cut});
    ASSERT_TRUE(Until([this] { return Sent(1820) > 1; }));
    Settle();
    EXPECT_FALSE(WQ_Home_SmithLogic::GetInstance()->GetRoot()->AllBelow<Entry_ProductCtrl>().empty());
}

// The first number of a base row is its id, the others are shares of 10000 by quality. A level's
// percents raise the shares of the better qualities, and the lowest one gets what is left.
TEST(CLiveSkillRateTest, HigherLevelsAndBetterMaterialsGiveBetterThings) {
    using Rates = CLiveSkillRate::Rates;
    const auto level = [](int lv, std::map<int, int> percents) {
        CMaterialLevelRate_Elixir_wqPair row;
        row.m_nLV = lv;
        row.m_dcitQualityRates[1] = std::map<std::int32_t, std::int32_t>(percents.begin(), percents.end());
        return row;
    };
    const CLiveSkillRate rates({{1, 6000, 3000, 1000}, {2, 0, 0, 0, 2000, 2000, 2000}},
                               {level(0, {{1, 900}}), level(1, {{2, 50}, {1, 10}, {6, 5}, {-1, 5}}),
                                level(2, {{2, -100}}), level(3, {{1, 500}})});
    // Level 0 leaves the base as it is, in spite of its 900. Level 1 gives 3000 + 10% = 3300 and
    // 1000 + 50% = 1500, leaving 5200; the keys 6 and -1 are no qualities and are passed over.
    // Level 2 takes the third away. At level 3 the second would be 18000, but after the 1000 of
    // the third just 9000 remain.
    const std::pair<int, Rates> kExpected[] = {{0, {6000, 3000, 1000}},
                                               {1, {5200, 3300, 1500}},
                                               {2, {7000, 3000, 0}},
                                               {3, {0, 9000, 1000}}};  // the better ones first
    for (const auto& [lv, expected] : kExpected) {
        ASSERT_TRUE(rates.GetQualityRate(1, lv)) << lv;
        EXPECT_EQ(*rates.GetQualityRate(1, lv), expected) << lv;
    }
    // No percents apply to id 2, yet its lowest share is filled up: 10000 - 3 * 2000 = 4000.
    EXPECT_EQ(*rates.GetQualityRate(2, 1), (Rates{4000, 0, 0, 2000, 2000, 2000}));
    // An unknown id or level gives no rates at all, which a caller can tell from rates of zero.
    EXPECT_FALSE(rates.GetQualityRate(3, 0));
    EXPECT_FALSE(rates.GetQualityRate(1, 4));
    LogCapture log;
    rates.DebugPrintRate();
    EXPECT_NE(log.Lines().at(0).text.find("\n1, 5200, 3300, 1500, 0, 0, 0"), std::string::npos);
}

}  // namespace
