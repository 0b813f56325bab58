#include <gtest/gtest.h>

#include "Brisol/quests/CHeChengMgr.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/NsxMgr.h"
#include "Brisol/ui/eSound_Type.h"
#include "support/GameFixture.h"
#include "support/TestPlayer.h"

namespace {

class ScriptGuidesTest : public GameFixture {};

TEST_F(ScriptGuidesTest, StepsEndWithTheClickThatTheyName) {
    NsxMgr& guides = *NsxMgr::GetInstance();
    guides.NsxLua_AddEvent(1);
    guides.NsxLua_AddEventStep(1, 1, true, "WQ_GameMain/Button_Pack", "BUTTON_PACK", {});
    guides.NsxLua_AddEventStepEvType(1, 1, 0, Nsx_EvType::Nev_LeftTopArrow, "打开背包", {0, 120}, {});
    guides.NsxLua_AddEventStepEvType(1, 1, 2, Nsx_EvType::Nev_LeftTopArrow, "第三种", {}, {});
    guides.NsxLua_AddEventStep(1, 2, false, "WQ_GameMain/Button_Home", "Button_Home", {});
    guides.NsxLua_Exec(1, 3);  // there is no such step
    EXPECT_EQ(guides.NowNID(), 0u);
    guides.NsxLua_Exec(1, 1);
    EXPECT_EQ(TextOf("Guide/Label_GuildDesc"), "打开背包");
    EXPECT_FALSE(CanClick("WQ_GameMain/Button_Home"));
    Click("Guide/Sprite_GuildCutOutBg");
    EXPECT_TRUE(IsShown("WQ_GameMain_Pack"));
    EXPECT_EQ(guides.NowNEID(), 2u);
    guides.UIEvent_ClickUI("Button_Team");
    EXPECT_EQ(guides.NowNEID(), 2u);
    Click("Guide/Sprite_GuildCutOutBg");
    EXPECT_TRUE(IsShown("WQ_GameMain_Home"));
    EXPECT_EQ(guides.NowNID(), 0u);
    EXPECT_FALSE(IsShown("Guide"));
}

TEST(CHeChengMgrTest, WhatCanBeMadeOfTheBag) {
    TestPlayer player;
    CHeChengMgr& recipes = *CHeChengMgr::Instance();
    constexpr std::uint16_t kOre = 501, kCoal = 502, kSword = 901, kGem = 902;
    CHC_Item sword{.m_ustItemID = kSword, .m_emHCType = emHeCheng::emHC_Weapon, .m_unSortIndex = 2};
    ASSERT_TRUE(CHeChengMgr::AnalysusMaterials("501*2|502*3", sword));
    ASSERT_EQ(sword.m_materials.size(), 2u);
    EXPECT_EQ(sword.m_materials[1].count, 3);
    EXPECT_TRUE(recipes.AddHCItemCfg(sword));
    EXPECT_FALSE(recipes.AddHCItemCfg(sword));
    CHC_Item gem{.m_ustItemID = kGem, .m_emHCType = emHeCheng::emHC_Gem, .m_unSortIndex = 1};
    EXPECT_FALSE(CHeChengMgr::AnalysusMaterials("1*1|2*1|3*1|4*1|5*1|6*1", gem));
    EXPECT_FALSE(CHeChengMgr::AnalysusMaterials("ore", gem));
    ASSERT_TRUE(CHeChengMgr::AnalysusMaterials("501*1", gem));
    recipes.AddHCItemCfg(gem);
    EXPECT_EQ(recipes.GetHCItemCfgbyMaterialsID(kOre)->m_ustItemID, kGem);
    EXPECT_TRUE(recipes.CheckMaterialCanHeCheng(kCoal, kSword));

    EXPECT_TRUE(recipes.GetNowCanCOFItemList(emHeCheng::emHC_MAX).empty());
    player.Give(kOre, 1);
    player.Give(kOre, 1);
    const auto now = recipes.GetNowCanCOFItemList(emHeCheng::emHC_MAX);
    ASSERT_EQ(now.size(), 2u);
    EXPECT_EQ(now[0]->m_ustItemID, kGem);
    EXPECT_EQ(recipes.GetNowCanCOFItemList(emHeCheng::emHC_Weapon).size(), 1u);
    EXPECT_FALSE(recipes.CheckIsCanHeCheng(kSword));
    player.Give(kCoal, 3);
    EXPECT_TRUE(recipes.CheckIsCanHeCheng(kSword));
}

}  // namespace
