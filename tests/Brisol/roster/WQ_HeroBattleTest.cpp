/*
 * Arranges the squad by taps and drags and compares the result with the squad kept by the server.
 * Changes stay in the window while it is open, and one leaves it by the home button to have them
 * sent. The tests therefore look at the window's own count first, then at the requests that have
 * gone out, and at the server's squad last.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/roster/WQ_HeroBattleLogic.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "platform/ui/UIInput.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

/// The player arranges the squad. Three heroes may fight at this level.
class WQ_HeroBattleTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        Click("WQ_GameMain/Button_Team");
    }
    /// The squad as the server has it, by the heroes' numbers.
    std::vector<int> Squad() {
        // Empty places stay in the list as 0, so the index is the place. The list is filled by
        // reference and must be complete when Server returns.
        std::vector<int> heroes;
        Server([&heroes](Player& player) {
            for (const std::int64_t id : player.squad)
                heroes.push_back(id == 0 ? 0 : player.FindHero(id)->ustHeroCsvID);
        });
        return heroes;
    }
    void Drag(std::string_view from, std::string_view to) {
        UIInput& input = Canvas::Get().Input();
        input.PointerDown(0, Finger::MiddleOf(*Finger::Find(from)));
        // Arrives a little off the target and then moves onto its middle, so the finger travels in
        // steps and is let go exactly there.
        input.PointerMove(0, Finger::MiddleOf(*Finger::Find(to)) + Vec2(5, 5));
        input.PointerMove(0, Finger::MiddleOf(*Finger::Find(to)));
        input.PointerUp(0, Finger::MiddleOf(*Finger::Find(to)));
        Frame();
    }
    std::size_t Asked() { return m_server.Received(Msg_C_S_Req_Tovu_Hero_Battle::kMsg.type).size(); }
    void TapHero(std::uint16_t id) {
        const CHero* hero = GameHeroMgr::GetInstance()->FindHeroByCsvID(id);
        // Rows are told apart by the hero's OnlyID, since their order depends on who is in the
        // squad.
        for (auto* row : WQ_HeroBattleLogic::GetInstance()->GetRoot()->AllBelow<WQ_HeroBattleItemCtrl>(false))
            if (row->OnlyID == hero->OnlyID()) UIMessageManager::GetInstance()->OnClick(row->Owner());
        Frame();
    }
};

TEST_F(WQ_HeroBattleTest, PlacesAreDraggedAndHeroesTakeTurns) {
    ASSERT_EQ(Squad(), (std::vector{1, 2, 3, 0, 0}));
    EXPECT_EQ(TextOf("WQ_HeroBattle/Label_HeroNum"), "3/5");
    // The two change places: 1, 2, 3 becomes 3, 2, 1.
    Drag("WQ_HeroBattle/HeroBattlePos3", "WQ_HeroBattle/HeroBattlePos1");
    Click("WQ_HeroBattle/HeroBattlePos2");
    EXPECT_EQ(TextOf("WQ_HeroBattle/Label_HeroNum"), "3/5");
    // The first tap on a place changes nothing yet, the second sends its hero away. The count
    // drops from 3 to 2 and place 2 is free for hero 5.
    Click("WQ_HeroBattle/HeroBattlePos2");
    EXPECT_EQ(TextOf("WQ_HeroBattle/Label_HeroNum"), "2/5");
    TapHero(5);                                         // takes the free place
    Server([](Player& player) { player.Give(1, 5); });  // news from elsewhere leave the arrangement alone
    EXPECT_EQ(TextOf("WQ_HeroBattle/Label_HeroNum"), "3/5");
    // Four changes so far and no request: the arrangement is sent on leaving the window.
    EXPECT_EQ(Asked(), 0u);
    Click("WQ_GameMain/Button_Home");
    Settle();
    EXPECT_EQ(Squad(), (std::vector{3, 5, 1, 0, 0}));
    EXPECT_TRUE(GameHeroMgr::GetInstance()->FindHeroByCsvID(5)->IsState(eHeroState::eHS_Fight));
    EXPECT_FALSE(GameHeroMgr::GetInstance()->FindHeroByCsvID(2)->IsState(eHeroState::eHS_Fight));
}

TEST_F(WQ_HeroBattleTest, WhoHasJoinedStandsAmongTheBest) {
    constexpr int kBest = 9;
    Click("WQ_GameMain/Button_Home");
    Server([](Player& player) { AddHero(player, kBest, 1); });
    Click("WQ_GameMain/Button_Team");
    const auto rows = WQ_HeroBattleLogic::GetInstance()->GetRoot()->AllBelow<WQ_HeroBattleItemCtrl>(false);
    // Must end the test if there are too few rows, because the fourth is read next.
    ASSERT_GT(rows.size(), 4u);
    EXPECT_EQ(rows[3]->OnlyID,  // behind the three who fight
              GameHeroMgr::GetInstance()->FindHeroByCsvID(kBest)->OnlyID());
}

TEST_F(WQ_HeroBattleTest, WhatIsNotPossibleIsTold) {
    Tips();
    Click("WQ_HeroBattle/HeroBattlePos1");
    TapHero(5);
    Drag("WQ_HeroBattle/HeroBattlePos2", "WQ_HeroBattle/HeroBattlePos4");
    // One tip for each of the three attempts, in their order: the main hero can't be sent away,
    // the squad is full, and the fourth place is still locked.
    EXPECT_EQ(Tips(), (std::vector<std::string>{"主角必须上阵", "阵容位置已满，点两下阵中一位，让他先歇着",
                                                "22级解锁"}));
    Server([](Player& player) {
        // Lowering the level while the window is open must change the rules at once: the same tap
        // now gets another answer.
        player.MainHero().nLevel = 4;
        player.ShowHero(player.MainHero());
    });
    TapHero(5);
    EXPECT_EQ(Tips(), std::vector<std::string>{"下一个位置5级开放"});  // nobody but the player fights then
    Click("WQ_GameMain/Button_Home");
    Settle();
    // All attempts were refused, so leaving must send nothing, unlike in the first test.
    EXPECT_EQ(Asked(), 0u);  // nothing has changed
}

}  // namespace
