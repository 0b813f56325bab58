/*
 * Checks battles that are reckoned up instead of shown: two hours bought at once, and the time a
 * player was away. Both end in a reward of time, coins and things, which one window displays. The
 * first two tests look at that window on the client, and the last asks the server alone what it
 * grants.
 */
#include <gtest/gtest.h>

#include "Brisol/fights/WQ_OutLineRewardLogic.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Panel.h"
#include "server/GameTalk.h"
#include "support/GameFixture.h"

namespace {

using Texts = std::vector<std::string>;

class QuickBattleTest : public GameFixture {
protected:
    // Presses the button and returns the tips this brought. The first call of Tips discards older
    // ones, so the result can be compared as a whole.
    Texts Buy() {
        Tips();
        Click("WQ_QuickBattle/Button_Speed");
        Settle();
        return Tips();
    }
};

TEST_F(QuickBattleTest, TwoHoursOfBattlesAreBought) {
    Show(eUI_WQ_QuickBattle);
    EXPECT_EQ(TextOf("WQ_QuickBattle/Label_needrmb"), "0");
    const std::int64_t money = GameMain::m_GameMainPlayer->GetAllMoney();
    Buy();
    EXPECT_FALSE(IsShown("WQ_QuickBattle"));
    ASSERT_TRUE(IsShown("WQ_OutLineReward/Label_Title_QuickBattle"));
    EXPECT_EQ(TextOf("WQ_OutLineReward/Label_OutTime"), "02:00:00");
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetAllMoney(),
              money + 1200);  // ten coins a minute in the first city
    EXPECT_NE(TextsOf("WQ_OutLineReward/Grid_OutTimeRewar").find("经验"), std::string::npos);
    EXPECT_FALSE(IsShown("WQ_OutLineReward/Label_NoItems"));
    Click("WQ_OutLineReward/Button_Close");
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds. The empty list makes the label for no
    // items appear.
    WQ_OutLineRewardLogic::GetInstance()->UpdateOutTimeReward({3725, 1500, 7}, {});
    Frame();
    EXPECT_EQ(TextOf("WQ_OutLineReward/Label_OutTime"), "01:02:05");
    EXPECT_TRUE(IsShown("WQ_OutLineReward/Label_NoItems"));
    Click("WQ_OutLineReward/Button_Close");

    Server([](Player& player) {
        // Two purchases are used and no yuanbao is left, so the price refuses the third. With
        // three used the limit is told instead, although the yuanbao is still missing.
        player.SetTaskCount(6001, 2);
        player.Take(2, player.Count(2));
    });
    Show(eUI_WQ_QuickBattle);
    EXPECT_EQ(Buy(), Texts{"元宝不足，无法快速战斗"});
    Server([](Player& player) { player.SetTaskCount(6001, 3); });
    EXPECT_EQ(Buy(), Texts{"今日快速战斗次数已用完"});
}

TEST_F(QuickBattleTest, WhatWasFoundHasAWholeName) {
    auto& window = *WQ_OutLineRewardLogic::GetInstance();
    // One row, several, and more than the ten that are looked at, since the list may be placed
    // differently when it overflows.
    for (const std::size_t things : {1, 8, 30}) {
        window.UpdateOutTimeReward({3725, 1500, 7}, std::vector<CCharItemOverview>(things, {212, 3}));
        Run(0.5);
        const Component* list = window.GetUI()->GetGrid_OutTimeRewarObject();
        const Panel* panel = list->Owner()->GetAbove<Panel>();
        constexpr std::size_t kSeen = 10;
        for (std::size_t i = 0; i < std::min(things, kSeen); ++i) {
            const Widget* name = list->Owner()->Child(i)->Child("Lable_Name")->Get<Widget>();
            // The top of the name, measured in the panel's own space, must not lie before the top
            // of the clipping rectangle, or the name would be cut off.
            EXPECT_GE(name->RectIn(*panel->Owner()).y, panel->ClipRect().y) << i << " of " << things;
        }
        Click("WQ_OutLineReward/Button_Close");
    }
}

TEST(OfflineTest, TheSquadGoesOnWhileThePlayerIsAway) {
    GameTalk talk;
    talk.game.Tick();
    talk.game.Leave(talk.player);
    talk.game.Advance(std::chrono::hours(48));
    // Counted after the two days but before the return, because the coins are credited on
    // entering.
    const std::int64_t coins = talk.player.Count(1);
    talk.game.Enter(talk.player);
    const auto reward = talk.News<Msg_S_C_TBowl_AckOutTimeReward>();
    ASSERT_TRUE(reward);
    // Of 48 hours only 12 count. That is 720 minutes at ten coins, hence 7200.
    EXPECT_EQ(reward->n64OutTime, 12 * 3600);
    EXPECT_EQ(reward->n64AddMoney, 7200);
    EXPECT_EQ(talk.player.Count(1), coins + 7200);
    EXPECT_GT(reward->sRewardItem[0].m_ustItemCount, 0);
}

}  // namespace
