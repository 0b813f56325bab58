/*
 * Plays a player at the fate stone window and its draw shop: clicks go to named widgets, the
 * fixture's server answers, and the client's hero, bag and silver are compared with what the
 * widgets say. SetUp fills the bag on the server and opens the window for hero 1. Where a click
 * sends a request, Settle has to follow before the outcome can be read; checks placed between the
 * two look at the wait itself.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"
#include "Brisol/state/GameMain.h"
#include "support/GameFixture.h"

namespace {

// One of these pays for a single draw in place of 60 silver.
constexpr int kTicket = 21;
constexpr int kAttack = 1, kWeakAttack = 9, kDefence = 2, kWeakDefence = 10;  // stones

/// Fate stones are drawn, worn and fed.
class WQ_Hero_MingGeTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        Server([](Player& player) {
            for (TOVUHeroInfo& hero : player.heroes) {
                // The fourth socket opens at 25, so one level less leaves it locked for the first
                // test.
                hero.nLevel = 24;  // three sockets
                player.ShowHero(hero);
            }
            // The assignment yields the bag it has just stored, so the server's record and the
            // client start with equal counts.
            player.Send(Msg_S_C_Ack_Tovu_MingGeBag{
                player.record.otherdataclient_9.m_sMingGeBag = {
                    {{{kAttack, 2}, {kWeakAttack, 1}, {kDefence, 1}, {kWeakDefence, 30}, {200, 5}}}}});
        });
        Window().ShowHeroMingGe(Hero(1).OnlyID());
    }
    static WQ_Hero_MingGeLogic& Window() { return *WQ_Hero_MingGeLogic::GetInstance(); }
    static const CHero& Hero(std::uint16_t id) { return *GameHeroMgr::GetInstance()->FindHeroByCsvID(id); }
    // Reads the client's bag, not the server's; a stone that isn't in it counts as 0.
    static int Held(int stone) {
        for (const auto& item : GameMain::m_GameMainPlayer->Features().m_sMingGeBag.sMingGeBag)
            if (item.ustMingGeID == stone) return item.nCount;
        return 0;
    }
    // Sockets count from 0 here but from 1 in the widget names: HeroMingGe1 is Worn(0). An empty
    // socket gives 0.
    static int Worn(int socket) {
        return Hero(1).m_HeroInfo.sMingGe[static_cast<std::size_t>(socket)].ustMingGeID;
    }
};

TEST_F(WQ_Hero_MingGeTest, StonesAreWornExchangedAndTakenOut) {
    // Drops the tips gathered so far, since the comparison below wants exactly one.
    Tips();
    Click("WQ_Hero_MingGe/HeroMingGe4");
    EXPECT_EQ(Tips(), std::vector<std::string>{"25级解锁"});
    Click("WQ_Hero_MingGe/HeroMingGe1");
    Click("WQ_Hero_MingGe/Button_Equip");  // the best one is chosen
    Settle();
    EXPECT_EQ(Worn(0), kAttack);
    EXPECT_EQ(Held(kAttack), 1);

    // No second socket for the same attribute.
    Click("WQ_Hero_MingGe/HeroMingGe2");
    // Attack stones are still in the bag (one kAttack, one kWeakAttack), so it is the socket's
    // rule that keeps this one off the list, not a lack of stones.
    EXPECT_EQ(TextsOf("WQ_Hero_MingGe/Grid_MingGeList").find("破军"), std::string::npos);
    // An empty list would pass the check above as well; this one shows that it has been filled.
    EXPECT_NE(TextsOf("WQ_Hero_MingGe/Grid_MingGeList").find("天府"), std::string::npos);
    Click("WQ_Hero_MingGe/Button_CloseSelector");

    Click("WQ_Hero_MingGe/HeroMingGe1");
    Click("WQ_Hero_MingGe/Button_XieXia");
    Settle();
    EXPECT_EQ(Worn(0), 0);
    EXPECT_EQ(Held(kAttack), 2);

    // A late answer opens nothing, and what was open for one hero isn't for the next.
    Click("WQ_Hero_MingGe/HeroMingGe1");
    Click("WQ_Hero_MingGe/Button_Equip");
    // Closed before Settle, so the answer finds no open window: the stone must be worn all the
    // same.
    Click("WQ_Hero_MingGe/Button_Close");
    Settle();
    EXPECT_EQ(Worn(0), kAttack);
    EXPECT_FALSE(Window().IsShow());
    Window().ShowHeroMingGe(Hero(1).OnlyID());
    Click("WQ_Hero_MingGe/HeroMingGe1");
    EXPECT_TRUE(IsShown("WQ_Hero_MingGe/Panel_MingGeInfo"));
    // Shown for the next hero without being closed in between, which is where an old panel could
    // stay.
    Window().ShowHeroMingGe(Hero(2).OnlyID());
    EXPECT_FALSE(IsShown("WQ_Hero_MingGe/Panel_MingGeInfo"));
}

TEST_F(WQ_Hero_MingGeTest, FoodIsChosenWithCare) {
    Server([](Player& player) {
        // Worn from the start at level 1 with no experience, so that the sums below begin at 0.
        player.MainHero().sMingGe[0] = {kAttack, 1, 0};
        player.ShowHero(player.MainHero());
    });
    Click("WQ_Hero_MingGe/HeroMingGe1");
    Click("WQ_Hero_MingGe/Button_QiangHua");
    // The next level takes 100 and a weak stone gives 50. Good stones are kept, unknown ones aren't even
    // shown.
    Click("WQ_Hero_MingGe/Button_SelectMingGe");
    // What the stone has, in brackets what the chosen food adds, and what the level takes: 2 x 50
    // = 100.
    EXPECT_EQ(TextOf("WQ_Hero_MingGe/Label_Exp"), "0[11E335]+(100)[-] /100");
    Click("WQ_Hero_MingGe/Button_SelectMingGe");  // it is enough already
    EXPECT_EQ(TextOf("WQ_Hero_MingGe/Label_Exp"), "0[11E335]+(100)[-] /100");
    Click("WQ_Hero_MingGe/Button_Intensify");
    EXPECT_FALSE(CanClick("WQ_Hero_MingGe/Button_Intensify"));
    Settle();
    EXPECT_EQ(TextOf("WQ_Hero_MingGe/IntensifyInfo_Level"), "2");
    EXPECT_EQ(TextOf("WQ_Hero_MingGe/Label_Exp"), "0 /400");
    // Two of the 30 were eaten. They gave exactly 100, so nothing is carried over to level 2,
    // which takes 400.
    EXPECT_EQ(Held(kWeakDefence), 28);
    EXPECT_EQ(Held(200), 5);

    Click("WQ_Hero_MingGe/Button_Intensify");  // nothing is chosen
    Settle();
    EXPECT_EQ(Held(kWeakDefence), 28);
    // An empty choice must not leave the button waiting for an answer.
    EXPECT_TRUE(CanClick("WQ_Hero_MingGe/Button_Intensify"));
}

TEST_F(WQ_Hero_MingGeTest, DrawsArePaidAsTheButtonsSay) {
    Server([](Player& player) { player.Give(kTicket, 1, false); });
    Click("WQ_Hero_MingGe/Button_GetMingGe");
    EXPECT_TRUE(IsShown("WQ_Hero_MingGe_Shop/Label_Item_Once"));
    EXPECT_EQ(TextOf("WQ_Hero_MingGe_Shop/Label_Silver_Multi"), "540");
    const std::int64_t silver = GameMain::m_GameMainPlayer->GetAllSliver();
    Tips();
    Click("WQ_Hero_MingGe_Shop/Button_TanMai_Once");
    // The second click falls into the running draw and may only bring the tip, not another
    // payment.
    Click("WQ_Hero_MingGe_Shop/Button_TanMai_Once");
    EXPECT_EQ(Tips().front(), "正在抽奖");
    // The request leaves some time after the click, as the end of this test shows, so Settle alone
    // would come too early.
    Run(1.5);
    Settle();
    EXPECT_TRUE(IsShown("WQ_Hero_MingGe_Shop/Panel_Result_Once"));
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(kTicket), 0);
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetAllSliver(), silver);
    // Now the same button takes silver, and says so.
    EXPECT_EQ(TextOf("WQ_Hero_MingGe_Shop/Label_RepeatOncePrice"), "60");
    EXPECT_FALSE(IsShown("WQ_Hero_MingGe_Shop/Label_RepeatOnceItem"));
    // The repeat button stays shut for about a second after a result.
    Run(1.1);
    Click("WQ_Hero_MingGe_Shop/Button_RepeatOnce");
    Settle();
    // Still only the draw paid with the ticket: silver isn't spent before the question is
    // answered.
    EXPECT_EQ(m_server.Received(Msg_C_S_Req_Tovu_MingGeRandom::kMsg.type).size(), 1u);
    Click("MessageBox/Button_Yes");
    EXPECT_FALSE(CanClick("WQ_Hero_MingGe_Shop/Button_RepeatOnce"));
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetAllSliver(), silver - 60);
    EXPECT_FALSE(CanClick("WQ_Hero_MingGe_Shop/Button_RepeatOnce"));  // until the player has seen the stone
    Run(1.1);
    Click("WQ_Hero_MingGe_Shop/Button_RepeatOnce");  // as before: nothing to ask
    Settle();
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetAllSliver(), silver - 120);
    // One draw for the ticket and two for silver, 2 x 60 = 120.
    EXPECT_EQ(m_server.Received(Msg_C_S_Req_Tovu_MingGeRandom::kMsg.type).size(), 3u);

    // Closed during a draw, it has asked for nothing.
    Click("WQ_Hero_MingGe_Shop/Button_ResultOnce");
    Click("WQ_Hero_MingGe_Shop/Button_TanMai_Multi");
    // The consent to single draws doesn't cover this one, which is asked about anew.
    Click("MessageBox/Button_Yes");
    Click("WQ_Hero_MingGe_Shop/Button_Close");
    Run(1.5);
    EXPECT_TRUE(Window().IsShow());
    EXPECT_EQ(m_server.Received(Msg_C_S_Req_Tovu_MingGeRandom::kMsg.type).size(), 3u);
}

TEST_F(WQ_Hero_MingGeTest, WhoLeavesBeforeTheDrawIsAnsweredLearnsWhatHeGot) {
    constexpr std::uint16_t kStone = 1, kItem = 2, kPill = 5701;
    using Answer = Msg_S_C_Ack_Tovu_MingGeRandom;
    Answer answer{.bMulti = true, .emResualt = Answer::emRE_Success};
    answer.sReward[0] = {kStone, 1, 1};
    answer.sReward[1] = {kItem, kPill, 3};
    Tips();
    // Pushed without any request from this client, as if the draw had been asked for before it
    // came back.
    m_server.Push({WriteMessage(answer)});
    Settle();
    ASSERT_EQ(Tips().size(), 1u);
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

}  // namespace
