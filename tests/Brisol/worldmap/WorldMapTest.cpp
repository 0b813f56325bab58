/*
 * Follows the squad over the map of the world: choosing a city, travelling there, entering it and
 * coming home again. A journey runs in WQ_GameMain_FightData, and the squad's city changes only
 * when the server has answered the request sent at its end. That city, read by GetHangMapID, is
 * not the map on which the player stands, read by GetMapID; he gets there only by entering. The
 * tests also break the journey off, leave its answer out and lay another window over the arrival.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/Quest.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/worldmap/WQ_GameMain_FightData.h"
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

constexpr int kHome = 1, kFirstCity = 7, kSecondCity = 2, kThirdCity = 3, kLockedCity = 6, kOpensIt = 3037;

/// The way of a player over the map of the world and into its cities.
class WorldMapTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        Click("WQ_GameMain/Button_Fight");
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    static bool Travels() { return WQ_GameMain_FightData::GetInstance()->IsMoving(); }
    /// Until the squad stands at its target and the server knows.
    void Arrive() {
        // Waits 60 times half a second at the most, which is 30 seconds. It looks for any such
        // request since the test began, so it serves for the first journey of a test only.
        for (int i = 0; i < 60 && m_server.Received(Msg_C_S_REQ_ChangeHangMapID::kMsg.type).empty(); ++i)
            Run(0.5);
        Settle();
    }
};

TEST_F(WorldMapTest, ToAnotherCityAndIntoIt) {
    EXPECT_EQ(Me().GetHangMapID(), kFirstCity);
    Click("City_2");
    // A city can be entered only when the squad is there; until then its window offers the
    // journey.
    EXPECT_FALSE(IsShown("WQ_CityDetail/Button_Enter"));
    Click("WQ_CityDetail/Button_Go");
    EXPECT_TRUE(Travels());
    Click("WQ_GameMain/Button_Home");  // nobody leaves while the squad travels
    EXPECT_TRUE(IsShown("WQ_GameMain_Fight"));
    Arrive();
    EXPECT_FALSE(Travels());
    EXPECT_EQ(Me().GetHangMapID(), kSecondCity);
    EXPECT_EQ(TextOf("WQ_GameMain_Fight/Label_RewardMoney"), "20/分");
    Server([](Player& player) {
        for (const int card : {3091, 3092}) player.SetVariable(card, 1);
    });
    // A tenth of 20 is 2 and a fifth is 4, which makes 26 a minute.
    EXPECT_EQ(TextOf("WQ_GameMain_Fight/Label_RewardMoney"), "26/分");  // a tenth more and a fifth

    Click("WQ_CityDetail/Button_Enter");
    // The player has a body only inside a map, so its coming shows that the city was entered.
    EXPECT_TRUE(Until([] { return Me().Body(); }));
    Settle();
    EXPECT_EQ(Me().GetMapID(), kSecondCity);
    EXPECT_FALSE(IsShown("WQ_CityDetail"));
    EXPECT_EQ(TextOf("WQ_GameMain_Fight/Label_MapName"), "临江城");
    EXPECT_FALSE(IsShown("City_2"));
    EXPECT_FALSE(MapChange::ReqFlyToMap(kSecondCity, true));  // is there already

    Click("WQ_GameMain_Fight/Button_ReturnCity");
    Settle();
    // Leaving the city leads to the home map, and the cities of the world can be seen again.
    EXPECT_EQ(Me().GetMapID(), kHome);
    EXPECT_TRUE(IsShown("City_2"));
}

TEST_F(WorldMapTest, ACityWaitsUntilTheGainsAreRead) {
    Click("City_2");
    Click("WQ_CityDetail/Button_Go");
    // Opens the window of the gains while the squad is still on its way.
    Server([](Player& player) { player.Send(MSG_S_C_ACK_QuickBattle{.stResult = 0, .dwMoney = 100}); });
    EXPECT_TRUE(IsShown("WQ_OutLineReward"));
    Arrive();
    // The arrival itself does not wait. Only the window of the city is held back until the gains
    // are closed.
    EXPECT_EQ(Me().GetHangMapID(), kSecondCity);
    EXPECT_FALSE(IsShown("WQ_CityDetail"));
    Click("WQ_OutLineReward/Button_Close");
    Run(0.1);
    EXPECT_TRUE(IsShown("WQ_CityDetail"));
}

TEST_F(WorldMapTest, TheSquadsCityIsOnePressAway) {
    // No window of a city comes between: the button leads straight into the city where the squad
    // stands.
    Click("WQ_GameMain_Fight/Button_Fight");
    EXPECT_TRUE(Until([] { return Me().Body(); }));
    EXPECT_EQ(Me().GetMapID(), kFirstCity);
}

TEST_F(WorldMapTest, NoTownStaysBelowTheButtons) {
    ScrollView& map = *WQ_GameMain_FightLogic::GetInstance()->GetUI()->GetScrollView_BigMapObject();
    for (const auto& [city, way] :
         {std::pair("City_6", Vec2(-400, -1000)), std::pair("City_7", Vec2(400, 1000))}) {
        // Drags the map in four equal steps, for City_6 by -100 and -250 each. The second round
        // goes the opposite way, from where the first has left the map.
        for (int i = 0; i < 4; ++i) map.Drag(way / 4.0f);
        map.DragEnded({});
        Run(1);
        EXPECT_TRUE(CanClick(city)) << city;
    }
}

TEST_F(WorldMapTest, ALostAnswerEndsTheJourney) {
    // The request at the end of the journey is received but never answered.
    m_server.On(Msg_C_S_REQ_ChangeHangMapID::kMsg.type, {});
    WQ_GameMain_FightData& travel = *WQ_GameMain_FightData::GetInstance();
    travel.SetTargetCityID(kThirdCity);
    // Long enough for the journey and for the wait after it, so the squad must have given up by
    // then.
    Run(30);
    EXPECT_FALSE(Travels());
    EXPECT_EQ(Me().GetHangMapID(), kFirstCity);
    Click("WQ_GameMain/Button_Home");
    // The tabs can be changed again, which is refused during a journey.
    EXPECT_TRUE(IsShown("WQ_GameMain_Home"));

    travel.SetTargetCityID(kFirstCity);  // is there already
    EXPECT_FALSE(Travels());
}

TEST_F(WorldMapTest, WhoLeavesTheGameTravelsNoFurther) {
    Click("City_2");
    Click("WQ_CityDetail/Button_Go");
    GameMain::GetInstance()->ExitGame();
    // As long as Arrive would wait at the most. A journey that went on without a player would have
    // ended by then and shown itself in a tip.
    Run(30);
    EXPECT_EQ(Tips(), std::vector<std::string>{});
}

TEST_F(WorldMapTest, AClosedCityTellsWhatOpensIt) {
    CQuestMgr& quests = *CQuestMgr::Instance();
    // The client takes the name out of this text and shows it in the window of the city.
    quests.SetQuest(quests.CreateQuest("[Name] 凉州来信\n", kOpensIt));
    Click("City_" + std::to_string(kLockedCity));
    EXPECT_FALSE(IsShown("WQ_CityDetail/Button_Go"));
    EXPECT_FALSE(IsShown("WQ_CityDetail/Button_Enter"));
    EXPECT_EQ(TextOf("WQ_CityDetail/Label_ActTaskInfo"), "随任务【凉州来信】开放");
    Server([](Player& player) { player.SetVariable(kOpensIt, -1); });
    EXPECT_FALSE(IsShown("WQ_CityDetail/Button_Go"));  // the server asks for a level, too
    // Experience is given in portions until the level is reached. As the quest alone has left the
    // city closed, it must be the level that opens it.
    Server([](Player& player) {
        while (player.Level() < 28) GainExperience(player, player.MainHero(), 20'000);
    });
    EXPECT_TRUE(IsShown("WQ_CityDetail/Button_Go"));
}

}  // namespace
