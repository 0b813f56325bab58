/*
 * Plays a player at the talent window: drawing talents anew, locking some, holding the button down
 * and exchanging the innate one. SetUp gives the main hero known talents and 50 of the redraw item
 * before it opens the window. The outcome is judged by three things: the talents of the client's
 * hero, the items left and the number of reset requests that reached the server. That number grows
 * over a whole test, so later checks compare it with an earlier one.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_Hero_TianFuLogic.h"
#include "Brisol/state/GameMain.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "support/GameFixture.h"

namespace {

constexpr int kRedraw = 60054, kExchange = 60055;  // what new talents and another innate one take
// kInnate stands in place 0 and the others in the places after it; kRare is one that the window
// asks about before it is lost.
constexpr std::uint8_t kInnate = 101, kOtherInnate = 109, kRare = 119, kCommon = 113, kCommonToo = 114;

/// Talents are kept, drawn anew and exchanged.
class WQ_Hero_TianFuTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        Server([](Player& player) {
            TOVUHeroInfo& hero = player.MainHero();
            hero.ustZiZhi = 100;
            // The places not listed become 0, so nothing is left of the talents the hero had
            // before.
            hero.ubyTianFu = {kInnate, kCommon, kCommonToo};
            player.ShowHero(hero);
            player.Give(kRedraw, 50, false);
        });
        WQ_Hero_TianFuLogic::GetInstance()->ShowHeroInfo(Hero().OnlyID());
    }
    static const CHero& Hero() { return *GameHeroMgr::GetInstance()->GetMainHero(); }
    static int Talent(std::size_t place) { return Hero().m_HeroInfo.ubyTianFu[place]; }
    static std::int64_t Count(std::uint16_t item) { return GameMain::m_GameMainPlayer->GetItemCount(item); }
    std::size_t Requests() { return m_server.Received(Msg_C_S_Req_Tovu_Hero_TianFu_Reset::kMsg.type).size(); }
};

// The same limit is shown by two windows, which must agree.
TEST_F(WQ_Hero_TianFuTest, ThePillsHaveTheSameLimit) {
    EXPECT_EQ(TextOf("WQ_Hero_TianFu/Label_ZiZhi"), "100/120");
    Click("WQ_Hero_TianFu/Button_UseItem");
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_SelectorStatusVar"), "100/120");
}

TEST_F(WQ_Hero_TianFuTest, WhatIsLockedStaysAndCosts) {
    // Despite its name, a click on this button locks the talent in place 1, as IsLockTianFu
    // confirms below.
    Click("c001/Button_Unlock");
    Click("WQ_Hero_TianFu/Button_Reset");
    Click("WQ_Hero_TianFu/Button_Reset");  // a quick finger pays once
    Settle();
    EXPECT_EQ(Requests(), 1u);
    // With one talent locked a draw takes two: 50 - 2 = 48. A second request would have taken
    // more.
    EXPECT_EQ(Count(kRedraw), 48);
    EXPECT_EQ(Talent(0), kInnate);
    EXPECT_EQ(Talent(1), kCommon);
    EXPECT_NE(Talent(2), kCommonToo);
    // The next hero doesn't pay for it.
    WQ_Hero_TianFuLogic& window = *WQ_Hero_TianFuLogic::GetInstance();
    EXPECT_TRUE(window.IsLockTianFu(kCommon));
    window.ShowHeroInfo(GameHeroMgr::GetInstance()->FindHeroByCsvID(2)->OnlyID());
    EXPECT_FALSE(window.IsLockTianFu(kCommon));
}

TEST_F(WQ_Hero_TianFuTest, ARareTalentIsNotDrawnAwayByAHeldButton) {
    // Leaves the finger down when it returns, so the hold goes on through whatever follows until
    // PointerCancelled.
    const auto hold = [this](double seconds) {
        const SceneObject* button = Finger::Find("WQ_Hero_TianFu/Button_Reset");
        Canvas::Get().Input().PointerDown(1, Finger::MiddleOf(*button));
        Run(seconds);
    };
    Server([](Player& player) {
        // A rare talent that isn't locked: the first draw of the hold would lose it.
        player.MainHero().ubyTianFu = {kInnate, kRare};
        player.ShowHero(player.MainHero());
    });
    hold(3);
    EXPECT_EQ(Requests(), 0u);
    EXPECT_EQ(Message(), "有珍稀天赋未锁定，确定重置？");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Requests(), 1u);
    EXPECT_NE(Talent(1), kRare);
    // The finger is still down. Without an end to the hold, these seconds would bring further
    // draws.
    Run(3);
    Settle();
    EXPECT_EQ(Requests(), 1u);  // the question has ended the hold

    // Closing the window ends it, too.
    Canvas::Get().Input().PointerCancelled(1);
    Server([](Player& player) {
        player.MainHero().ubyTianFu = {kInnate, kCommon};
        player.ShowHero(player.MainHero());
    });
    hold(1);
    WQ_Hero_TianFuLogic::GetInstance()->SetVisible(false);
    // Answers still under way come in before the count is taken.
    Settle();
    const std::size_t before = Requests();
    // The second hold did draw; otherwise the equal counts at the end would prove nothing.
    EXPECT_GT(before, 1u);
    WQ_Hero_TianFuLogic::GetInstance()->ShowHeroInfo(Hero().OnlyID());
    Run(2);
    Settle();
    EXPECT_EQ(Requests(), before);
}

TEST_F(WQ_Hero_TianFuTest, TheMainHeroExchangesItsInnateTalent) {
    Click("a000/Button_Change");
    EXPECT_FALSE(CanClick("Pane_XianTianTianFu/Button_Change"));  // nothing is chosen yet
    Click("Grid_XianTianTianFuInfo/a000");
    Click("Pane_XianTianTianFu/Button_Change");
    // The reset button lies where the exchange button was, so a double tap must not turn into a
    // paid draw.
    Click("WQ_Hero_TianFu/Button_Reset");  // the second tap finds it in the same place
    Settle();
    EXPECT_EQ(Requests(), 0u);
    EXPECT_EQ(Talent(0), kOtherInnate);
    // The first time is free, the next one isn't.
    Click("a000/Button_Change");
    Click("Grid_XianTianTianFuInfo/a000");
    Tips();
    Click("Pane_XianTianTianFu/Button_Change");
    // The player has none of kExchange, so the second exchange ends with a tip and the talent
    // stays.
    EXPECT_FALSE(Tips().empty());
    EXPECT_EQ(Talent(0), kOtherInnate);
    EXPECT_EQ(Count(kExchange), 0);
}

}  // namespace
