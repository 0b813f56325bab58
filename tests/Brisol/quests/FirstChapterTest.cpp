#include <gtest/gtest.h>

#include "Brisol/frame/GameMain.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/LocalPlayer.h"
#include "server/Heroes.h"
#include "server/QuestBook.h"
#include "server/Quests.h"
#include "support/GameFixture.h"

namespace {

constexpr int kTown = 7, kLastQuest = 3009;

/// A new player, who does nothing but press what he sees.
class FirstChapterTest : public GameFixture {
protected:
    const char* Account() const override { return "xinshou"; }
    void ChooseCharacter() override {
        ASSERT_TRUE(Until([this] { return CanClick("Story/Button_Next"); }));
        Click("Story/Button_Next");
        Click("Create/Btn_Random");
        Click("Create/Btn_Enter");
    }

    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    static bool Guides() { return GuideLogic::GetInstance()->IsShow(); }
    bool Talks() { return WQ_NpcChatDialogLogic::GetInstance()->IsShow(); }

    /// Presses what the tutorial points at, as long as it does.
    void FollowGuide() {
        for (int i = 0; i < 60; ++i) {
            Run(0.2);
            if (!Guides()) continue;
            Click("Guide/Sprite_GuildCutOutBg");
            Settle();
            i = 0;
        }
    }
};

TEST_F(FirstChapterTest, TheTutorialLeadsToTheFirstQuest) {
    Run(1);
    ASSERT_TRUE(Guides());
    Click("Guide/Sprite_GuildCutOutBg");  // the town on the map
    Run(1);
    EXPECT_TRUE(IsShown("WQ_CityDetail"));
    ASSERT_TRUE(Guides());
    Click("Guide/Sprite_GuildCutOutBg");
    ASSERT_TRUE(Until([] { return Me().Body() && Guides(); }));
    EXPECT_EQ(Me().GetMapID(), kTown);
    Click("Guide/Sprite_GuildCutOutBg");
    ASSERT_TRUE(Until([this] { return Talks(); }));
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/Label_NpcName"), "陈伯");
    Click("WQ_NpcChatDialog/0");
    Settle();
    EXPECT_EQ(Me().GetCharVar(3000), 1);
}

}  // namespace
