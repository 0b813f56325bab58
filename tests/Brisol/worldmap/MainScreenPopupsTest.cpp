/*
 * Works the pop-ups of the main screen as a player would, by clicking buttons and typing, and
 * compares the texts shown with what the server holds. Loot is put into the player's record on the
 * server and sent to the client, gift codes go the other way, and an announcement comes from the
 * server alone. Counting the requests received shows that an empty input or an empty bowl sends
 * none.
 */
#include <gtest/gtest.h>

#include "Brisol/login/WQ_BullLogic.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "support/GameFixture.h"

namespace {

/// What the squad has found, gift codes and notices.
class MainScreenPopupsTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    void Bowl(const std::vector<CCharItemOverview>& things) {
        Server([&things](Player& player) {
            auto& bowl = player.record.baseinfo.liveinfo.stTbowlItem;
            // Emptied first, so that no loot of an earlier call is left behind the new things. The
            // list must not be longer than the bowl, as the copy doesn't check.
            bowl = {};
            std::copy(things.begin(), things.end(), bowl.begin());
            player.Send(Msg_S_C_TBowl_AckTBowl{bowl});
        });
    }
    /// Sends a gift code and answers what the player reads then.
    std::string Redeem(std::string_view code) {
        Type("WQ_CDKeyGift/input_CDKey", code);
        Click("WQ_CDKeyGift/Button_Exchange");
        Settle();
        const std::string message = Message();
        Click("MessageBox/Button_Confirm");
        // Both boxes are put away, so the next code starts from the same screen.
        GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
        return message;
    }
};

TEST_F(MainScreenPopupsTest, WhatTheSquadFindsIsTakenAsAWhole) {
    constexpr std::uint16_t kOre = 201, kRareOre = 208, kHerb = 211, kUnknown = 64000;
    Click("WQ_GameMain/Button_Fight");
    Bowl({{kHerb, 2}, {kOre, 1}, {kRareOre, 3}, {kUnknown, 9}});
    const std::int64_t before = Me().GetItemCount(kRareOre);
    EXPECT_TRUE(IsShown("Button_Trophy/Sprite_TiShi"));
    Click("WQ_GameMain_Fight/Button_Trophy");
    EXPECT_TRUE(TextsOf("WQ_HangRewar").find("3\n") <
                TextsOf("WQ_HangRewar").find("2\n"));  // the rarest first
    // The thing with the unknown number leaves the bowl before the window is closed, as closing it
    // takes everything at once.
    Bowl({{kHerb, 2}, {kOre, 1}, {kRareOre, 3}});
    Click("WQ_HangRewar/Button_Close");
    Settle();
    EXPECT_EQ(Me().GetItemCount(kRareOre), before + 3);
    EXPECT_FALSE(IsShown("Button_Trophy/Sprite_TiShi"));

    Show(eUI_WQ_HangRewar);
    EXPECT_TRUE(IsShown("WQ_HangRewar/Label_Nothing"));
    Click("WQ_HangRewar/Button_Close");
    Settle();
    EXPECT_EQ(m_server.Received(1494).size(), 1u);  // nothing is asked for without loot
}

TEST_F(MainScreenPopupsTest, GiftCodes) {
    Show(eUI_WQ_CDKeyGift);
    Click("WQ_CDKeyGift/Button_Exchange");
    // An empty input is answered without asking the server, as the count at the end shows.
    EXPECT_EQ(Message(), "请输入兑换码");
    Click("MessageBox/Button_Confirm");
    EXPECT_EQ(Redeem("假的"), "兑换码错误");
    EXPECT_EQ(TextOf("WQ_CDKeyGift/input_CDKey"), "");
    const std::int64_t silver = Me().GetAllSliver();
    // Spaces around the code and its case don't matter, which is also why JIANGHU below counts as
    // the same code, already used.
    EXPECT_EQ(Redeem(" JiangHu "), "领取成功");  // as it was copied, or typed
    EXPECT_EQ(Me().GetAllSliver(), silver + 100);
    EXPECT_EQ(Redeem("JIANGHU"), "该兑换码已被使用");
    // One request for each call of Redeem.
    EXPECT_EQ(m_server.Received(Msg_C_S_ReqUsePropsCard::kMsg.type).size(), 3u);
}

TEST_F(MainScreenPopupsTest, TheServerAnnouncesSomething) {
    Server([](Player& player) {
        // The text holds a backslash and an n, two characters, which the window has to turn into a
        // line break.
        player.Send(Msg_S_C_Control_ModelEX{.m_nIndex = 1100, .m_strText = "今晚八点\\n停服维护"});
    });
    EXPECT_EQ(TextOf("WQ_Bull/Label_Title"), "公告");
    EXPECT_EQ(TextOf("WQ_Bull/Label_Info"), "今晚八点\n停服维护");
    // A second notice replaces the text of the first in the same window, so one click closes it.
    WQ_BullLogic::GetInstance()->ShowBull("", "采集", true);  // in its place
    EXPECT_EQ(TextOf("WQ_Bull/Label_Info"), "采集");
    Click("WQ_Bull/Button_Close");
    EXPECT_FALSE(IsShown("WQ_Bull"));
}

}  // namespace
