/*
 * Plays the fight tab on maps that one walks through: buffs, quests, pills, the way home, the
 * tower, and the offers and shops that can be reached from it. SetUp opens the tab; a test then
 * brings the player to a state, often by changing him on the server, and reads labels and buttons
 * below the fight window. Some tests change the shared settings in Cfg_Data and SystemCommon, so
 * the fixture keeps copies and puts them back. The server has a clock of its own, which the tests
 * that wait for an end must allow for.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/Features.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UIMessageManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/worldmap/WQ_GameMain_FightElixirs.h"
#include "Brisol/worldmap/WQ_GameMain_FightTower.h"
#include "Brisol/worldmap/WQ_GameMain_FightUI.h"
#include "platform/ui/Finger.h"
#include "support/GameFixture.h"

namespace {

constexpr int kGrove = 11, kFloor = 201;

/// The fight tab on maps that one walks through.
class WQ_GameMain_FightTest : public GameFixture {
protected:
    // The base class has to bring up the game before there is a button to click.
    void SetUp() override {
        GameFixture::SetUp();
        Click("WQ_GameMain/Button_Fight");
    }
    // Writes the old values into the shared objects instead of replacing these, so that pointers
    // to them stay good. This also happens when a test has failed half way.
    void TearDown() override {
        *Cfg_Data::Instance() = m_settings;
        *SystemCommon::Instance() = m_rules;
        GameFixture::TearDown();
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    // Goes there the way the client does, by a request, and settles so that the map has changed
    // before the test reads on.
    void GoTo(int mapId) {
        Cfg_Data::Instance()->CommonCheckRange = -1;  // its monsters would offer a fight
        MapChange::ReqFlyToMap(mapId, true);
        Settle();
    }
    std::string Text(const std::string& label) { return TextOf("WQ_GameMain_Fight/" + label); }

private:
    // Both copies are made while the fixture is built, before SetUp or a test can change a
    // setting.
    const Cfg_Data m_settings = *Cfg_Data::Instance();
    const SystemCommon m_rules = *SystemCommon::Instance();
};

TEST_F(WQ_GameMain_FightTest, BuffsRunOut) {
    GoTo(kGrove);
    EXPECT_EQ(Text("Label_MapName"), "竹林小径");
    EXPECT_TRUE(IsShown("WQ_GameMain_Fight/Label_RestMapTime"));
    Server([](Player& player) {
        const std::int64_t now = player.game.Now();
        Msg_S_C_Ack_MainroleStatusInfo buffs;
        // Buff 901 comes twice, with 125 and with 9 seconds, and the label has to show the longer:
        // 125 seconds are 02:05. The 7200 seconds of 902 are shown as 120 minutes, not as hours.
        buffs.sMRStatuseInfo.sMainRoleBuff = {{{901, 125, 1, now}, {902, 7200, 2, now}, {901, 9, 1, now}}};
        player.Send(buffs);
    });
    // Some seconds may have passed on a busy machine.
    EXPECT_EQ(Text("901").substr(8, 4), "02:0");
    // The time starts at byte 8 and is compared as text, which works because 119:50 to 120:00 all
    // have three digits before the colon.
    EXPECT_GE(Text("902").substr(8), "119:50");
    Click("WQ_GameMain_Fight/901");
    EXPECT_EQ(Text("Buff_Desc"), "两刻钟内，主角攻击高一成。回城即止。");
    Click("WQ_GameMain_Fight/BuffInfo");
    EXPECT_FALSE(IsShown("WQ_GameMain_Fight/BuffTips"));
    // Around the full hour the client asks for the time, and the server's clock doesn't run with the test's.
    m_server.On(Msg_C_S_Req_ServerTime::kMsg.type, {});
    // Two seconds more than the 125 of buff 901, while 902 still has well over an hour and a half.
    Run(127);
    EXPECT_FALSE(IsShown("WQ_GameMain_Fight/901"));
    EXPECT_TRUE(IsShown("WQ_GameMain_Fight/902"));
}

TEST_F(WQ_GameMain_FightTest, TheQuestThatOneFollowsTellsItsGoal) {
    constexpr int kStory = 3001, kAside = 3020;
    GoTo(kGrove);
    Server([](Player& player) {
        player.SetVariable(kStory, 1);
        player.SetVariable(kAside, 2);
    });
    // Collects the quests whose description is open. Every quest in the list keeps its row, so
    // counting rows would tell nothing.
    const auto toldGoals = [] {
        std::vector<int> quests;
        for (const auto* row :
             Finger::Find("WQ_GameMain_Fight/Table_TaskList")->AllBelow<TaskTraceCtrl>(false))
            if (row->GetLabel_DescObject()->Owner()->ActiveSelf()) quests.push_back(row->m_nTaskID);
        return quests;
    };
    EXPECT_EQ(toldGoals(), std::vector{kStory});
    // Begins with the quest that is still closed. Going back to the story then shows that a click
    // also closes the one opened before.
    for (const int quest : {kAside, kStory}) {
        for (const auto* row :
             Finger::Find("WQ_GameMain_Fight/Table_TaskList")->AllBelow<TaskTraceCtrl>(false))
            if (row->m_nTaskID == quest) UIMessageManager::GetInstance()->OnClick(row->Owner());
        Frame();
        EXPECT_EQ(toldGoals(), std::vector{quest});
    }
}

TEST_F(WQ_GameMain_FightTest, PillsAreTakenOnTheWay) {
    constexpr std::uint16_t kTea = 5742;
    GoTo(kGrove);
    Server([](Player& player) {
        player.Give(kTea, 2, false);
        player.Take(5, 50);
    });
    // Read after the server has made its changes. The player may have held some of the item
    // already, so only the difference is checked below.
    const std::int64_t energy = Me().GetData(TYPE_ENERGY), held = Me().GetItemCount(kTea);
    Click("WQ_GameMain_Fight/Button_AddEnergyProbe");
    Click("Panel_SelectorElixir/Button_UseItem");
    Settle();
    EXPECT_EQ(Me().GetItemCount(kTea), held - 1);
    EXPECT_GT(Me().GetData(TYPE_ENERGY), energy);
    Click("Panel_SelectorElixir/Button_CloseSelectorElixir");

    // Another tab has no use for it.
    Click("WQ_GameMain_Fight/Button_AddEnergyProbe");
    // Leaves the fight tab while the selector is open, without closing it by its button.
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_GameMain_Fight, false);
    Frame();
    EXPECT_FALSE(IsShown("Panel_SelectorElixir"));
    // But the window of escorts has.
    Show(eUI_WQ_YaBiao);
    WQ_GameMain_FightLogic::GetInstance()->Elixirs().ShowElixirSelector(emDanYaoShowType::eTypeDanYao_YaBiao);
    Frame();
    EXPECT_TRUE(CanClick("Panel_SelectorElixir/Button_CloseSelectorElixir"));
}

TEST_F(WQ_GameMain_FightTest, TheWayHomeCostsAnItemOrSilver) {
    constexpr int kReturnItem = 5742;
    SystemCommon::Instance()->m_nReturnCityItemID = kReturnItem;
    GoTo(kGrove);
    // Takes all that the player holds of the item, so that the click below has to offer the way
    // that is paid for.
    Server([](Player& player) { player.Take(kReturnItem, player.Count(kReturnItem)); });
    Click("WQ_GameMain_Fight/Button_ReturnCity");
    EXPECT_NE(Message().find("元宝直接回城"), std::string::npos);
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(WQ_GameMain_FightLogic::GetMode(), WQ_GameMain_FightLogic::Mode::WorldMap);
}

TEST_F(WQ_GameMain_FightTest, AFloorOfTheTowerIsLeftOnceItIsExplored) {
    // Two items are needed to escape, and floor 1 is the highest, so the run set up below stands
    // on the top floor.
    Cfg_Data::Instance()->m_ustBabelTower_Escape_Need_ItemNum = 2;
    Cfg_Data::Instance()->m_ustBabelTower_MaxFloor = 1;
    // Changes the map for the client only. The server is not asked for a tower; it merely counts
    // the requests it receives.
    Me().SetMapID(kFloor);
    SBabelTowerProg& run = Me().Features().m_sBabelTowerLog.m_stBabelTowerProg;
    run = {.m_ustCurFloorNum = 1, .m_ucState = SBabelTowerProg::eTowerState_Fighting};
    const auto monster = static_cast<std::size_t>(eMapPoint_MatchType::eMatchType_Monster);
    // With 100 monsters in all, the number defeated is also the percentage.
    run.m_ucTotalElement[monster] = 100;
    // The counts are written straight into the player's data through run, so the windows must be
    // told to draw anew before the label is read.
    const auto explored = [&](std::uint8_t defeated) {
        run.m_ucKillElement[monster] = defeated;
        UIUpdate::NeedUpdateUI();
        Frame();
        return Text("Label_Probe_Progress");
    };
    EXPECT_EQ(explored(59), "59%");
    EXPECT_TRUE(CanClick("WQ_GameMain_Fight/Button_ExitPata"));  // it also leads to who sells a way out
    WQ_GameMain_FightTower::ReqExitTowerTopFloor();
    WQ_GameMain_FightTower::ReqExitTowerUseItem();
    Settle();
    constexpr int kEscape = Msg_C_S_Req_Tovu_Escape_BabelTower::kMsg.type;
    // At 59 of 100, and with no items entered, neither way out may bother the server.
    EXPECT_EQ(m_server.Received(kEscape).size(), 0u);
    explored(60);
    WQ_GameMain_FightTower::ReqExitTowerTopFloor();
    run.m_ucExitItemCnt = 2;
    WQ_GameMain_FightTower::ReqExitTowerUseItem();
    Settle();
    // One request for each way: 60 of 100 is enough to leave from the top floor, and two items are
    // what the setting asks for.
    EXPECT_EQ(m_server.Received(kEscape).size(), 2u);
}

TEST_F(WQ_GameMain_FightTest, AMapOfFightsIsNoneToWalkThrough) {
    constexpr int kFights = 25;
    for (const int map : {kGrove, kFights}) {
        GameMain::GetInstance()->ChangeLand(map);
        ASSERT_TRUE(Until([map] { return Me().GetMapID() == map && Me().Body(); }));
        Settle();
        // Each map is checked for both panels, so the one that does not belong to it must also be
        // gone.
        EXPECT_EQ(IsShown("WQ_GameMain_Fight/Panel_GameCenter"), map == kFights);
        EXPECT_EQ(IsShown("WQ_GameMain_Fight/Panel_GameTop_Probe"), map == kGrove);
    }
}

TEST_F(WQ_GameMain_FightTest, AnOfferLastsForADay) {
    Run(2.1);  // a second more, as the server may have set the clock back by one
    EXPECT_EQ(Text("Label_LBTime").substr(0, 5), "23:59");
    Click("WQ_GameMain_Fight/Button_LiBao");
    EXPECT_TRUE(IsShown("WQ_Discount"));
    Click("WQ_Discount/Button_Close");
    // Moves only the server's clock. The run after it gives the client more than a second to take
    // over the new time and to draw the label again.
    Server([](Player& player) { player.game.Advance(std::chrono::hours(23)); });
    Run(1.1);
    EXPECT_EQ(Text("Label_LBTime").substr(0, 5), "00:59");
    // With the 23 hours before, the full day is over, and the button goes together with the offer.
    Server([](Player& player) { player.game.Advance(std::chrono::hours(1)); });
    Run(1.1);
    EXPECT_FALSE(IsShown("WQ_GameMain_Fight/Button_LiBao"));
}

TEST_F(WQ_GameMain_FightTest, TheServerClosesAFeature) {
    // Tells the client that the shop is closed or open, and returns whether its button is shown
    // afterwards.
    const auto close = [this](bool closed) {
        Server([closed](Player& player) {
            player.Send(Msg_S_C_Control_ModelEX{
                .m_nIndex = 2,
                .m_strText = closed ? "random_shop_force_close|1" : "random_shop_force_close|0"});
            player.Give(1);  // the windows draw themselves anew
        });
        return IsShown("WQ_GameMain_Fight/Button_RandomShop");
    };
    EXPECT_FALSE(close(true));
    // The button and the rule behind it must agree, as other windows can ask the rule.
    EXPECT_FALSE(Features::OpenFeature(Features::Feature::RandomShop));
    EXPECT_TRUE(close(false));
    Click("WQ_GameMain_Fight/Button_RandomShop");
    EXPECT_TRUE(IsShown("WQ_Home_RandomShop"));
}

TEST_F(WQ_GameMain_FightTest, TheShopBelongsToTheHomeTab) {
    Click("WQ_GameMain_Fight/Button_Shop");
    EXPECT_TRUE(IsShown("WQ_Shops"));
    // The button leaves the fight tab: the shop opens over the home tab.
    EXPECT_TRUE(IsShown("WQ_GameMain_Home"));
}

}  // namespace
