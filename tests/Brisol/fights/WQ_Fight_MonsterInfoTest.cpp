/*
 * Checks what happens when a player comes near a monster: the client asks the server who stands
 * there, and the answer opens a window to fight or flee, or starts the fight unasked. Tests move
 * the player by warping and then let the exchange settle or wait for the window. The met monster,
 * the choice to fight without being asked and the battle flag are static state, so tests set them
 * directly and those that would outlast the test are put back.
 */
#include <gtest/gtest.h>

#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "Utilites/net/NetworkUtility.h"
#include "support/GameFixture.h"

namespace {

/// A player in the bamboo, where wolves are.
class WQ_Fight_MonsterInfoTest : public GameFixture {
protected:
    static constexpr int kBamboo = 11;

    // The base class has to be set up first, as entering a map needs its game and player.
    void SetUp() override {
        GameFixture::SetUp();
        EnterBamboo();
    }
    void EnterBamboo() {
        EnterMap(kBamboo);
        float x = 0;  // here is no made map that would have places for them
        // Puts the monsters on a line at x = 5, 10, 15 and so on. They are far enough apart that
        // warping to one does not touch its neighbour as well.
        for (CMonster* monster : Monsters()) monster->Walk().Warp({x += 5, 0});
        Run(2.5);  // not at once after the last request
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    // Collects the monsters anew at every call. The pointers are borrowed from Creatures and must
    // not be kept beyond a fight or a change of map, which remove monsters.
    static std::vector<CMonster*> Monsters() {
        std::vector<CMonster*> monsters;
        for (const auto& creature : Creatures::Instance()->All())
            if (auto* monster = dynamic_cast<CMonster*>(creature.get())) monsters.push_back(monster);
        return monsters;
    }
    void GoTo(const CMonster& monster) {
        // Stands one unit beside the monster, which is near enough to meet it. The short run lets
        // the client notice, and Settle lets the answer arrive.
        Me().Body()->Walk().Warp(monster.GetPlace() + Vec2(1, 0));
        Run(0.1);
        Settle();
    }
};

TEST_F(WQ_Fight_MonsterInfoTest, WhoComesNearFightsOrFlees) {
    ASSERT_GT(Monsters().size(), 1u);
    GoTo(*Monsters()[0]);
    ASSERT_TRUE(Until([this] { return IsShown("WQ_Fight_MonsterInfo"); }));
    EXPECT_NE(TextOf("WQ_Fight_MonsterInfo/Label_BattleNum"), "0");
    EXPECT_TRUE(IsShown("WQ_Fight_MonsterInfo/FightRewardItem(Clone)"));
    Click("WQ_Fight_MonsterInfo/Button_Escape");
    // The player still stands beside the monster. After an escape, nearness alone must not open
    // the window again.
    Run(1);
    EXPECT_FALSE(IsShown("WQ_Fight_MonsterInfo"));  // until the player comes again

    const std::size_t before = Monsters().size();
    GoTo(*Monsters()[1]);
    ASSERT_TRUE(Until([this] { return IsShown("WQ_Fight_MonsterInfo"); }));
    Click("WQ_Fight_MonsterInfo/Button_OK");
    // The monster is remembered from the click until the result is closed, as that is how the
    // client knows which one to remove. Afterwards the value is 0 and one monster fewer is on the
    // map.
    EXPECT_NE(MainBattleData::MetMonster, 0);  // until it is fought
    Settle();
    MainBattleData& battle = *MainBattleData::GetInstance();
    ASSERT_TRUE(Until([&] { return battle.GetStep() == MainBattleData::Step::CountingDown; }));
    battle.Skip();
    ASSERT_TRUE(Until([&] { return battle.GetStep() == MainBattleData::Step::Result; }));
    ASSERT_TRUE(battle.GetBattleResults());
    Click("ResultReward/Button_ResultRewardSucc");
    EXPECT_EQ(MainBattleData::MetMonster, 0);
    Frame();
    EXPECT_EQ(Monsters().size(), before - 1);
}

TEST_F(WQ_Fight_MonsterInfoTest, WhoHasLeftIsNotAsked) {
    using Request = Msg_C_S_Req_Tovu_FightFront;
    // Holds back the next answer for 900 milliseconds, time enough for the player to walk away
    // before it comes.
    m_server.Next(Request::kMsg.type, {std::chrono::milliseconds(900), Action::Usual});
    const Vec2 before = Me().Body()->GetPlace();
    Me().Body()->Walk().Warp(Monsters()[0]->GetPlace());
    // Waits until the question has really been sent. Warping back earlier could mean that it was
    // never asked.
    ASSERT_TRUE(Until([this] { return !m_server.Received(Request::kMsg.type).empty(); }));
    Me().Body()->Walk().Warp(before);
    // The late answer must not open the window. Instead the client sends a second request of the
    // same type to tell the server that it has fled.
    EXPECT_TRUE(Until([this] { return m_server.Received(Request::kMsg.type).size() == 2; }));  // the escape
    EXPECT_FALSE(IsShown("WQ_Fight_MonsterInfo"));
}

TEST_F(WQ_Fight_MonsterInfoTest, AnAnswerThatNeverComesIsAskedForAgain) {
    constexpr int kAsk = Msg_C_S_Req_Tovu_FightFront::kMsg.type;
    // The server gives no answer at all to this request, until the usual one is restored below.
    m_server.On(kAsk, {});
    CMonster& monster = *Monsters()[0];
    GoTo(monster);
    // Long enough for the client to stop waiting for the first answer. As long as it waits,
    // another touch would ask nothing.
    Run(5.5);
    m_server.On(kAsk, {Action::Usual});
    monster.OnTouched();  // as by the quest that leads there
    EXPECT_TRUE(Until([this] { return IsShown("WQ_Fight_MonsterInfo"); }));
}

TEST_F(WQ_Fight_MonsterInfoTest, AnotherCharacterIsAskedBeforeEachFight) {
    // Sets the flag directly, without SetAutoIntoBattle, so nothing is stored with the character.
    // The login has to drop it, and the window asks again.
    LogicCommon::m_bAutoGoIntoBattle = true;
    GameMain::GetInstance()->ExitGame();
    Run(0.5);
    LogIn();
    EnterBamboo();
    GoTo(*Monsters()[0]);
    EXPECT_TRUE(Until([this] { return IsShown("WQ_Fight_MonsterInfo"); }));
}

TEST_F(WQ_Fight_MonsterInfoTest, WhoFightsWithoutBeingAskedStillSeesTheMasters) {
    LogicCommon::m_bAutoGoIntoBattle = true;
    // No monster is touched here, so the one that the answer belongs to is set by hand first.
    BattleState::MetMonster = Monsters()[0]->GetUid();
    NetworkUtility::ProcessMsg(
        WriteMessage(Msg_S_C_Ack_Tovu_FightFront{.nMonster = {2010}, .nMainMonsterID = 2010}));
    Frame();
    ASSERT_TRUE(IsShown("WQ_Fight_MonsterInfo"));
    Click("WQ_Fight_MonsterInfo/Button_AutoIntoBattle");  // here it can be turned off
    EXPECT_FALSE(LogicCommon::m_bAutoGoIntoBattle);
}

TEST_F(WQ_Fight_MonsterInfoTest, WhoFightsWithoutBeingAskedStillDoesAfterALogin) {
    // Goes through the setter, which keeps the choice beyond the login. Writing the flag alone
    // would not do that.
    WQ_Fight_MonsterInfoLogic::SetAutoIntoBattle(true);
    GameMain::GetInstance()->ExitGame();
    Run(0.5);
    LogIn();
    EXPECT_TRUE(LogicCommon::m_bAutoGoIntoBattle);
    // The choice is stored, so it is taken back before it reaches other tests.
    WQ_Fight_MonsterInfoLogic::SetAutoIntoBattle(false);
}

TEST_F(WQ_Fight_MonsterInfoTest, TipsLieNeitherOverWhatOneReadsOfMonstersNorOverTheFight) {
    GoTo(*Monsters()[0]);
    ASSERT_TRUE(Until([this] { return IsShown("WQ_Fight_MonsterInfo"); }));
    const auto seen = [this] { return TextsOf("MessageTips").find("得到铜钱") != std::string::npos; };
    MessageTipsLogic::Tip("得到铜钱");
    Run(1);
    // The tip is held back while the window is open, not dropped: it appears once the player has
    // fled.
    EXPECT_FALSE(seen());
    Click("WQ_Fight_MonsterInfo/Button_Escape");
    Run(1);
    EXPECT_TRUE(seen());
    // The same holds during a fight. The flag is set by hand, as no real battle is needed to hold
    // the tips back.
    BattleState::IsFight = true;
    MessageTipsLogic::Tip("得到铜钱");
    Run(1);
    EXPECT_FALSE(seen());
    BattleState::IsFight = false;
    Run(1);
    EXPECT_TRUE(seen());
}

TEST_F(WQ_Fight_MonsterInfoTest, TiredPlayersAreToldSo) {
    Server([](Player& player) { player.Take(5, player.Count(5)); });
    Me().Body()->Walk().Warp(Monsters()[0]->GetPlace());
    // The whole list is compared, so the tip must come once and with nothing beside it.
    EXPECT_EQ(Tips(), std::vector<std::string>{"精力不足"});
    EXPECT_FALSE(IsShown("WQ_Fight_MonsterInfo"));
}

}  // namespace
