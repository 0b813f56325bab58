#include <gtest/gtest.h>

#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/NsxMgr.h"
#include "Brisol/ui/eSound_Type.h"
#include "support/GameFixture.h"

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

}  // namespace
