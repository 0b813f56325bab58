/*
 * Plays a player at the attribute window, its explanations and the pill window. Points clicked in
 * the window are pending: Left() counts them as spent, while Given() reads the hero and changes
 * only once they have been confirmed and the server has answered. SetUp begins with 20 points to
 * give and none given. Several tests press a finger down by hand instead of using Click, because a
 * held button repeats and has to stop at a limit, on release or when the window closes.
 */
#include <gtest/gtest.h>

#include <map>

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_Profile_AttributeLogic.h"
#include "Brisol/roster/WQ_Profile_DanYaoLogic.h"
#include "Brisol/roster/WQ_Profile_TipsLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "platform/ui/UIInput.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

/// What a player does with the attributes of a hero, and what the server makes of it.
class WQ_Profile_AttributeTest : public GameFixture {
protected:
    // The points are set before the window opens, so that it shows 20 from its first frame.
    void SetUp() override {
        GameFixture::SetUp();
        Points(20);
        WQ_Profile_AttributeLogic::GetInstance()->ShowAttribute(Hero().OnlyID());
        Frame();
    }
    static const CHero& Hero() { return *GameHeroMgr::GetInstance()->GetMainHero(); }
    // Attributes count from 0 and the widgets from 1: Button_AddBaseAttri1 raises Given(0).
    static int Given(std::int32_t attribute) { return Hero().GetBaseAttributeEx(attribute); }
    /// The main hero has so many to give, and has given none.
    void Points(std::uint16_t points) {
        Server([points](Player& player) {
            TOVUHeroInfo& hero = player.MainHero();
            hero.ustAssignPoint = hero.ustAssignPointToal = points;
            hero.ustBaseAttrAddPoint = {};
            // The derived values still contain the points that were just taken away, so they are
            // worked out anew before the client sees the hero.
            UpdateFightData(player, hero);
            player.ShowHero(hero);
        });
    }
    // Comes as text and already leaves out pending points: 20 with two pending reads "18".
    std::string Left() { return TextOf("WQ_Profile_Attribute/Label_LeftAttPointNum"); }
};

TEST_F(WQ_Profile_AttributeTest, PointsAreGivenAndTakenBack) {
    Click("WQ_Profile_Attribute/Button_AddBaseAttri1");
    Click("WQ_Profile_Attribute/Button_AddBaseAttri1");
    Click("WQ_Profile_Attribute/Button_AddBaseAttri2");
    // Takes back one of the two, which leaves one on the first and one on the second attribute: 20
    // - 2 = 18.
    Click("WQ_Profile_Attribute/Button_SubBaseAttri1");
    EXPECT_FALSE(IsShown("WQ_Profile_Attribute/Button_SubBaseAttri3"));
    EXPECT_EQ(Left(), "18");
    // News of this or another hero leave them alone.
    Server([](Player& player) {
        // This is the same message that normally ends a wait, so the window must not take it for a
        // reason to drop pending points.
        player.ShowHero(player.MainHero());
        player.ShowHero(player.heroes[1]);
    });
    EXPECT_EQ(Left(), "18");
    const int before = Hero().GetBaseAttribute(0);
    Click("WQ_Profile_Attribute/Button_Confirm");
    EXPECT_FALSE(CanClick("WQ_Profile_Attribute/Button_Confirm"));
    Settle();
    EXPECT_EQ(Given(0), 1);
    EXPECT_EQ(Given(1), 1);
    EXPECT_GT(Hero().GetBaseAttribute(0), before);
    EXPECT_EQ(Left(), "18");
    // What was pending has become part of the hero, so there is nothing left to confirm.
    EXPECT_FALSE(CanClick("WQ_Profile_Attribute/Button_Confirm"));

    // Left pending on purpose: the reset has to drop it together with the two confirmed points,
    // which gives 20 again.
    Click("WQ_Profile_Attribute/Button_AddBaseAttri1");
    Click("WQ_Profile_Attribute/Button_Reset");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Given(0), 0);
    EXPECT_EQ(Left(), "20");
}

TEST_F(WQ_Profile_AttributeTest, PointsAddWhatTheWindowSays) {
    Server([](Player& player) {
        player.MainHero().ustZiZhi = 150;
        player.MainHero().ustHealthState = 60;
        // The two fields above were set by hand; without this the client would get derived values
        // that don't fit them.
        UpdateFightData(player, player.MainHero());
        player.ShowHero(player.MainHero());
    });
    for (int i = 0; i < 20; ++i) Click("WQ_Profile_Attribute/Button_AddBaseAttri3");
    constexpr int kHealth = 3, kLess = 4;  // of the fighting attributes
    std::map<int, int> promised;
    for (const int type : {kHealth, kLess}) {
        const std::string text = TextOf("WQ_Profile_Attribute/Label_FightAttr" + std::to_string(type));
        // The text holds the present value and the gain, as in "120+35". The first stoi stops at
        // the plus and the second starts with it, so the sum is 155. Without a plus, substr would
        // throw.
        promised[type] = std::stoi(text) + std::stoi(text.substr(text.find('+')));
    }
    Click("WQ_Profile_Attribute/Button_Confirm");
    Settle();
    // The server cuts fractions after it has added what comes of the level.
    for (const auto& [type, value] : promised) EXPECT_NEAR(Hero().GetFightAttribute(type), value, 1) << type;
}

TEST_F(WQ_Profile_AttributeTest, FightsShowTheSameAttributes) {
    Server([](Player& player) {
        player.MainHero().ustZiZhi = 300;
        UpdateFightData(player, player.MainHero());
        player.ShowHero(player.MainHero());
    });
    Server([](Player& player) {
        // Lets a second pass on the server and runs a tick, so that what it sends by its own clock
        // has gone out before the client is asked.
        player.game.Advance(std::chrono::seconds(1));
        player.game.Tick();
    });
    // In the order of the base attributes, so that the index serves both sides of the comparison.
    constexpr enUpdataType kInFights[] = {TYPE_STRENGTH_LEVEL, TYPE_AGILITY_LEVEL, TYPE_CONSTITUTION_LEVEL,
                                          TYPE_CHARM_LEVEL};
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(GameMain::m_GameMainPlayer->GetData(kInFights[i]), Hero().GetBaseAttribute(i)) << i;
}

TEST_F(WQ_Profile_AttributeTest, OtherNewsDoesNotEndTheWaitForTheServersAnswer) {
    constexpr int kAsk = Msg_C_S_Req_Tovu_Hero_AddBit::kMsg.type;
    constexpr std::string_view kConfirm = "WQ_Profile_Attribute/Button_Confirm";
    for (int i = 0; i < 3; ++i) Click("WQ_Profile_Attribute/Button_AddBaseAttri1");
    // The next request of this kind is carried out but gets no answer, which keeps the window
    // waiting.
    m_server.Next(kAsk, {});
    Click(kConfirm);
    // An item arrives. It is news for the player but says nothing about the points.
    Server([](Player& player) { player.Give(201, 1, false); });
    EXPECT_FALSE(CanClick(kConfirm));
    // The wait has no time limit within these six seconds, so the same points can't be sent twice.
    Run(6);
    EXPECT_FALSE(CanClick(kConfirm));
    EXPECT_EQ(m_server.Received(kAsk).size(), 1u);
    Server([](Player& player) { player.ShowHero(player.MainHero()); });  // the answer
    // The three points were booked when the request came; only the news of it was missing.
    EXPECT_EQ(Given(0), 3);
    Click("WQ_Profile_Attribute/Button_AddBaseAttri1");
    EXPECT_TRUE(CanClick(kConfirm));
}

TEST_F(WQ_Profile_AttributeTest, AHeldButtonGoesOnUntilNothingIsLeft) {
    UIInput& input = Canvas::Get().Input();
    // Presses and lets time pass but doesn't release; the caller ends the hold with
    // PointerCancelled.
    const auto hold = [&](double seconds) {
        input.PointerDown(0, Finger::MiddleOf(*Finger::Find("WQ_Profile_Attribute/Button_AddBaseAttri1")));
        Run(seconds);
    };
    hold(1.5);
    input.PointerCancelled(0);
    const std::string left = Left();
    // Together the two limits allow 8 to 14 of the 20 points in a second and a half.
    EXPECT_LT(std::stoi(left), 13);  // faster than one in a tenth of a second
    EXPECT_GT(std::stoi(left), 5);
    Run(0.5);
    EXPECT_EQ(Left(), left);

    // Closed under the finger, the window doesn't go on by itself when it opens again.
    hold(1);
    // Hides and reopens the window while the finger stays down. The points given so far were never
    // confirmed, so they are dropped and 20 are left.
    WQ_Profile_AttributeLogic::GetInstance()->SetVisible(false);
    WQ_Profile_AttributeLogic::GetInstance()->ShowAttribute(Hero().OnlyID());
    Run(0.5);
    EXPECT_EQ(Left(), "20");
    input.PointerCancelled(0);

    Points(3);
    // Three points are gone long before the two seconds are over, and the count has to stop at 0.
    hold(2);
    EXPECT_EQ(Left(), "0");
    // With nothing left the other attributes can't be raised either, not just the one that was
    // held.
    EXPECT_FALSE(Finger::Find("WQ_Profile_Attribute/Button_AddBaseAttri2")->Get<Button>()->Enabled());
    input.PointerCancelled(0);
}

TEST_F(WQ_Profile_AttributeTest, AHeldMinusEndsWithTheLastPoint) {
    constexpr std::string_view kMore = "WQ_Profile_Attribute/Button_AddBaseAttri1";
    for (int i = 0; i < 3; ++i) Click(kMore);
    UIInput& input = Canvas::Get().Input();
    input.PointerDown(0, Finger::MiddleOf(*Finger::Find("WQ_Profile_Attribute/Button_SubBaseAttri1")));
    // The three points are taken back one after another, and then the minus vanishes under the
    // finger.
    Run(2);
    // Let go over the plus, which was never pressed: this must not count as a click on it.
    input.PointerUp(0, Finger::MiddleOf(*Finger::Find(kMore)));
    EXPECT_EQ(Left(), "20");
    for (int i = 0; i < 2; ++i) Click(kMore);
    // If a hold had been left running, it would show here as a number other than 18.
    Run(0.5);
    EXPECT_EQ(Left(), "18");
}

TEST_F(WQ_Profile_AttributeTest, AnAttributeTakesPointsUpToItsLimit) {
    const std::int32_t most = Hero().GetAddPointMax();
    Server([most](Player& player) {
        TOVUHeroInfo& hero = player.MainHero();
        // One short of the limit, while all 20 free points remain: it is the limit that hides the
        // button, not a lack of points.
        hero.ustBaseAttrAddPoint[0] = static_cast<std::uint16_t>(most - 1);
        player.ShowHero(hero);
    });
    Click("WQ_Profile_Attribute/Button_AddBaseAttri1");
    EXPECT_FALSE(IsShown("WQ_Profile_Attribute/Button_AddBaseAttri1"));
    Click("WQ_Profile_Attribute/Button_Confirm");
    Settle();
    EXPECT_EQ(Given(0), most);
}

TEST_F(WQ_Profile_AttributeTest, ValuesAreExplainedAsLongAsTheyAreTouched) {
    UIInput& input = Canvas::Get().Input();
    // At the right edge too, the whole paper is on the screen.
    for (const std::string label : {"Label_FightAttr1", "Label_SkillAttr4", "Label_LeftAttPointNum"}) {
        // The finger stays down for the checks, as the explanation goes away with it.
        input.PointerDown(0, Finger::MiddleOf(*Finger::Find("WQ_Profile_Attribute/" + label)));
        Frame();
        ASSERT_TRUE(IsShown("WQ_Profile_Tips"));
        // Measured in the root, where the middle of the screen is x = 0; a width of 720 therefore
        // runs from -360 to 360.
        const Rect paper = Finger::Find("WQ_Profile_Tips/Paper")->Get<Widget>()->RectIn(Canvas::Get().Root());
        EXPECT_GE(paper.x, -360);
        EXPECT_LE(paper.Right(), 360);
        input.PointerCancelled(0);
        Frame();
        EXPECT_FALSE(IsShown("WQ_Profile_Tips"));
    }
    // Unlike the explanations above, this one stays open until its own button closes it.
    Click("WQ_Profile_Attribute/Button_Detail");
    EXPECT_NE(TextsOf("WQ_Profile_Tips").find("无视防御"), std::string::npos);
    Click("WQ_Profile_Tips/Button_Close");
    EXPECT_FALSE(IsShown("WQ_Profile_Tips"));
    // Goes through the types up to eTips_Max, so a new one without a description fails here.
    for (std::int32_t type = 0; type < static_cast<std::int32_t>(eTipsType::eTips_Max); ++type)
        EXPECT_FALSE(WQ_Profile_TipsLogic::GetAttrDesc(Hero(), static_cast<eTipsType>(type)).empty()) << type;
}

TEST_F(WQ_Profile_AttributeTest, PillsAreTakenUpToTheirLimit) {
    Click("WQ_Profile_Attribute/Button_FightAttr_Restore");
    EXPECT_TRUE(IsShown("WQ_Profile_DanYao/Panel_Info"));
    Click("WQ_Profile_DanYao/Button_ShowAllDanYao");  // only those that the player has
    EXPECT_FALSE(IsShown("WQ_Profile_DanYao/Panel_Info"));
    EXPECT_TRUE(IsShown("WQ_Profile_DanYao/Label_EmptyTips"));
    Click("WQ_Profile_DanYao/Button_ShowAllDanYao");

    // Takes whichever pill the window lists first, so the test doesn't depend on the order in the
    // tables.
    const std::uint16_t pill = WQ_Profile_DanYaoLogic::GetInstance()
                                   ->GetRoot()
                                   ->AllBelow<Item_DanYao_InfoCtrl>(false)[0]
                                   ->DanYaoItemID;
    Server([pill](Player& player) {
        const int most = player.game.Items().Find(pill)->maxUses;
        // Uses are counted by the pill's number above 5700: 5701 has slot 1. One less than the
        // limit leaves exactly one use.
        player.Pills(player.MainHero()).lustUseCount[pill - 5700u] = static_cast<std::uint16_t>(most - 1);
        // Two pills for one remaining use, so that one is left over when the limit is reached.
        player.Give(pill, 2, false);
        player.ShowHero(player.MainHero());
    });
    Settle();
    Click("WQ_Profile_DanYao/Button_Use");
    // Shut until the server has answered, so a second tap can't use the other pill.
    EXPECT_FALSE(CanClick("WQ_Profile_DanYao/Button_Use"));
    Settle();
    Settle();
    EXPECT_EQ(TextOf("WQ_Profile_DanYao/Label_NowHaveCount"), "1");
    EXPECT_TRUE(IsShown("WQ_Profile_DanYao/Label_CanUseFull"));
    // A pill is left (2 - 1 = 1), but the limit hides the button.
    EXPECT_FALSE(IsShown("WQ_Profile_DanYao/Button_Use"));
}

}  // namespace
