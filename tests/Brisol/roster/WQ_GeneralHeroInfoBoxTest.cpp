/*
 * Opens the box for heroes by their table number and checks the name, values and skill icons it
 * shows.
 */
#include "Brisol/roster/WQ_GeneralHeroInfoBoxLogic.h"

#include <gtest/gtest.h>

#include "support/GameFixture.h"

namespace {

using WQ_GeneralHeroInfoBoxTest = GameFixture;

TEST_F(WQ_GeneralHeroInfoBoxTest, TellsWhatAHeroIsBornWith) {
    auto* window = WQ_GeneralHeroInfoBoxLogic::GetInstance();
    // There is no hero with this number, so the window must stay closed.
    window->ShowShops_HeroInfo(60000);
    EXPECT_FALSE(window->IsShow());
    window->ShowShops_HeroInfo(8);
    Frame();
    EXPECT_NE(TextsOf("WQ_GeneralHeroInfoBox").find("裴孤鸿"), std::string::npos);
    EXPECT_EQ(TextOf("WQ_GeneralHeroInfoBox/Label_Shenfa_Value"), "26");
    EXPECT_EQ(TextOf("WQ_GeneralHeroInfoBox/Label_JianShu_Value"), "2.10");
    EXPECT_EQ(window->GetRoot()->AllBelow<SkillIconCtrl>(false).size(), 2u);
    // The box is filled again while open. One icon instead of two shows that none of the former
    // hero's is left.
    window->ShowShops_HeroInfo(1);
    Frame();
    EXPECT_EQ(window->GetRoot()->AllBelow<SkillIconCtrl>(false).size(), 1u);
    Click("WQ_GeneralHeroInfoBox/Button_Panel_HeroInfo_CloseMake");
    EXPECT_FALSE(window->IsShow());
}

}  // namespace
