/*
 * Plays a player at the heavenly book window: studying, breaking through, drawing and replacing
 * moves, and changing the name. SetUp puts the main hero's book at level 9 and gives the materials
 * before it opens the window. Later Server calls set the book to the exact state that a check
 * needs. Book() reads the client's hero, so it shows a change only after Settle has brought the
 * server's answer.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_Hero_TianShuLogic.h"
#include "Brisol/state/GameMain.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "support/GameFixture.h"

namespace {

constexpr int kPowder = 111, kStone = 112, kCrystal = 113;  // for steps, breakthroughs and other moves

/// A heavenly book is studied, raised, rewritten and named.
class WQ_Hero_TianShuTest : public GameFixture {
protected:
    // SetUp of the fixture runs with this account, whose main hero gets the book below.
    const char* Account() const override { return "zongshi"; }
    void SetUp() override {
        GameFixture::SetUp();
        Server([](Player& player) {
            player.MainHero().sTianShu.byLevel = 9;
            player.ShowHero(player.MainHero());
            player.Give({{kPowder, 10000}, {kStone, 6}, {kCrystal, 1}}, false);
        });
        WQ_Hero_TianShuLogic::GetInstance()->Show(Hero().OnlyID());
    }
    static const CHero& Hero() { return *GameHeroMgr::GetInstance()->GetMainHero(); }
    // Refers to the live hero: what has to be compared later must be copied first.
    static const STianShuData& Book() { return Hero().m_HeroInfo.sTianShu; }
};

TEST_F(WQ_Hero_TianShuTest, AHeldButtonStudiesButStopsBeforeTheBreakthrough) {
    Click("WQ_Hero_TianShu/Button_UpLevel");
    Settle();
    // Only the sum is checked, because it is open which of the three a step raises.
    EXPECT_GT(Book().ustAtt + Book().ustDef + Book().ustHp, 0);
    EXPECT_TRUE(IsShown("WQ_Hero_TianShu/Label_CanWu"));

    Server([](Player& player) {
        player.MainHero().sTianShu.ustAtt = 12;
        player.MainHero().sTianShu.ustDef = 6;
        // One point short of 96, where this level is full: a single step is left before the
        // breakthrough.
        player.MainHero().sTianShu.ustHp = 95;
        player.ShowHero(player.MainHero());
    });
    Canvas::Get().Input().PointerDown(1, Finger::MiddleOf(*Finger::Find("WQ_Hero_TianShu/Button_UpLevel")));
    Run(1);
    Settle();
    // After the last step the finger rests on the same button, which now offers the breakthrough.
    // Two more seconds would be enough to set it off if the hold went on.
    Run(2);
    Settle();
    EXPECT_EQ(Book().ustHp, 96);
    EXPECT_EQ(Book().byLevel, 9);
    EXPECT_EQ(TextOf("WQ_Hero_TianShu/Label_UpLvBtnName"), "突破");
    // Lifts the finger without a click, so that the breakthrough below comes from the new click
    // alone.
    Canvas::Get().Input().PointerCancelled(1);

    Click("WQ_Hero_TianShu/Button_UpLevel");
    Settle();
    EXPECT_EQ(Book().byLevel, 10);
    EXPECT_TRUE(IsShown("WQ_Hero_TianShu/Panel_AdvancedInfo"));
}

TEST_F(WQ_Hero_TianShuTest, NewMovesAreLookedAtBeforeTheyReplaceTheOldOnes) {
    Click("WQ_Hero_TianShu/ZhaoShi1");  // free: it draws a move
    Settle();
    // A copy, to show later that drawing new moves leaves the old ones in place.
    const std::uint8_t first = Book().bySkillID[0];
    EXPECT_NE(first, 0);
    Click("WQ_Hero_TianShu/ZhaoShi1");  // now it tells of it
    EXPECT_TRUE(IsShown("WQ_Hero_TianShu/Panel_SkillInfo"));
    Click("WQ_Hero_TianShu/Button_CloseMake");

    Server([](Player& player) {
        player.MainHero().sTianShu.byLevel = 10;
        player.ShowHero(player.MainHero());
    });
    Click("WQ_Hero_TianShu/Button_ResetUI");
    EXPECT_FALSE(CanClick("WQ_Hero_TianShu/Button_Replace"));  // there is nothing to take yet
    Click("WQ_Hero_TianShu/Button_Reset");
    Settle();
    EXPECT_EQ(Book().bySkillID[0], first);
    // The new moves wait in the reserve until Button_Replace takes them over.
    EXPECT_NE(Book().byReserveID[0], 0);
    // With another crystal at hand, the button can be shut only because of the wait, not for want
    // of material.
    Server([](Player& player) { player.Give(kCrystal, 1, false); });
    EXPECT_FALSE(CanClick("WQ_Hero_TianShu/Button_Reset"));  // nor pays again before that
    // The result has to be on view for about a second before the button opens again.
    Run(1.1);
    Click("WQ_Hero_TianShu/Button_Reset");
    EXPECT_FALSE(CanClick("WQ_Hero_TianShu/Button_Replace"));  // nobody has seen yet with what
    Settle();
    // Copied before the replacement, since the reserve of the live hero may change with it.
    const auto drawn = Book().byReserveID;
    EXPECT_TRUE(IsShown("WQ_Hero_TianShu/Panel_ResetInfo"));
    Click("WQ_Hero_TianShu/Button_Replace");
    Settle();
    EXPECT_EQ(Book().bySkillID, drawn);
}

TEST_F(WQ_Hero_TianShuTest, ANameIsCheckedBeforeItIsSent) {
    Click("WQ_Hero_TianShu/Button_ChangeName");
    EXPECT_TRUE(IsShown("WQ_Hero_TianShu/Label_Free"));
    // The space within the name is what has to be refused.
    Type("WQ_Hero_TianShu/Input_Name", "青 竹");
    Click("WQ_Hero_TianShu/Button_Confirm");
    EXPECT_FALSE(Message().empty());
    Click("MessageBox/Button_Confirm");
    // Twelve characters are typed and the field keeps the first ten.
    Type("WQ_Hero_TianShu/Input_Name", "一二三四五六七八九十十一");
    EXPECT_EQ(TextOf("WQ_Hero_TianShu/Input_Name"), "一二三四五六七八九十");
    Click("WQ_Hero_TianShu/Button_Confirm");
    Settle();
    EXPECT_EQ(TextOf("WQ_Hero_TianShu/Label_Name"), "一二三四五六七八九十");
    Click("WQ_Hero_TianShu/Button_ChangeName");
    EXPECT_TRUE(IsShown("WQ_Hero_TianShu/Label_ChangeConsume"));
    // The change is no longer free, so the silver shows whether an unchanged name costs anything.
    const std::int64_t silver = GameMain::m_GameMainPlayer->GetAllSliver();
    Type("WQ_Hero_TianShu/Input_Name", "一二三四五六七八九十");  // as it is
    Click("WQ_Hero_TianShu/Button_Confirm");
    Settle();
    // The panel closes as after a real change, but nothing has been paid.
    EXPECT_FALSE(IsShown("WQ_Hero_TianShu/Panel_ChangeName"));
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetAllSliver(), silver);
}

}  // namespace
