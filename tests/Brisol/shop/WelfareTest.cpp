/*
 * Tests the pages of the welfare window: daily tasks, the sign-in calendar, treasure digging and
 * the growth fund. A page is opened by Open, which also waits for the server's data, and after a
 * click the tests compare labels, money and the messages received. Starting states are made by
 * changing the player's record on the server. Chests are claimed in steps, and the calendar
 * depends on the real day of the month, so several expectations are computed from the server time.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Finger.h"
#include "server/Quests.h"
#include "server/Shops.h"
#include "support/GameFixture.h"

namespace {

using Page = WQ_FuliLogic::emFuliPage;

class WelfareTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        // A large bag keeps gifts from being refused for want of room. One test fills it on
        // purpose.
        Server([](Player& player) { player.record.baseinfo.TemporaryInfo.ustNowBagSize = 200; });
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    // Opening a page may send a request, so the page is not ready before the answer has been
    // settled.
    void Open(Page page) {
        WQ_FuliLogic::GetInstance()->ShowPage(page);
        Settle();
    }
    void ClickAndSettle(std::string_view name) {
        Click(name);
        Settle();
        GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
        Frame();
    }
    /// The calendar has a tick for each day that it counts.
    void ExpectTicks(const std::string& days) {
        std::ptrdiff_t ticks = 0;
        Finger::Find("WQ_Fuli/QD_Grid")->Visit([&ticks](const SceneObject& object) {
            // The comparison adds 1 for a matching name and 0 for another.
            ticks += object.Name() == "Sprite_HasSing";
        });
        EXPECT_EQ(TextOf("WQ_Fuli/Label_QD_DayCount"), days);
        EXPECT_EQ(std::to_string(ticks) + "天", days);
    }
    // The first byte after the header is the number of the chest. The result keeps the order in
    // which the messages came.
    std::vector<int> Boxes(int type) const {
        std::vector<int> boxes;
        for (const Bytes& message : m_server.Received(type)) boxes.push_back(message[wire_size<MsgHeader>]);
        return boxes;
    }
};

// Tapping chest 90 three times claims 30, 60 and 90 in turn, so a tap on a higher chest can't skip
// a lower one.
TEST_F(WelfareTest, NoChestIsLostByTheOrderOfTaps) {
    Server([](Player& player) {
        for (int i = 0; i < 3; ++i) CountForQuests(player, "Collect", 1);
        // The score starts at 85, and the task claimed below lifts it to 100, enough for the
        // chests up to 90 but not for 120.
        player.record.otherdataclient_5.sAchievementData.iCurGameScore = 85;
    });
    Open(Page::emRiChange);
    const std::string first = TextsOf("RC_Item(Clone)");
    ClickAndSettle("RC_Item(Clone)/Button_Claim");  // what can be taken stands first
    EXPECT_EQ(TextOf("WQ_Fuli/Label_RC_Count"), "100");
    EXPECT_NE(TextsOf("RC_Item(Clone)"), first);

    // Plain Click and Settle are used because the box of gains has to be read before it is closed.
    // It must name the coins that came in or, if there were none, silver.
    const auto take = [this] {
        const std::int64_t money = Me().GetAllMoney();
        Click("WQ_Fuli/Button_RC_Box90");
        Settle();
        const std::int64_t coins = Me().GetAllMoney() - money;
        EXPECT_NE(TextsOf("GeneralGetItemTipsBox").find(coins > 0 ? std::to_string(coins) : "元宝"),
                  std::string::npos);
        Click("GeneralGetItemTipsBox/Button_Close");
    };
    take();
    take();
    EXPECT_TRUE(IsShown("Button_RC_Box60/Sprite_receive"));
    // After two taps chest 60 is taken and chest 90 is still waiting, although chest 90 was the
    // one tapped.
    EXPECT_TRUE(IsShown("Button_RC_Box90/Sprite_full"));
    take();
    EXPECT_EQ(Boxes(Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang::kMsg.type), (std::vector{30, 60, 90}));
    EXPECT_FALSE(WQ_FuliLogic::NeedRedPoint_RiChange());
    Click("WQ_Fuli/Button_RC_Box120");  // shows what is in it
    EXPECT_TRUE(IsShown("WQ_Common_ItemsShow"));
}

TEST_F(WelfareTest, ADayIsSignedOnceAndMissedOnesCostSilver) {
    // The last time was on the same day of another month.
    Server([](Player& player) {
        // Sets the bare number of the day. A comparison by the day alone would take today as
        // signed.
        player.SetVariable(Cfg_Data::Instance()->m_usTovu_MonthlyCalendarSign_IsClaimCharVar,
                           CServerTime::Instance()->GetServerTime().day);
    });
    Open(Page::emQianDan);
    EXPECT_TRUE(WQ_FuliLogic::GetInstance()->NeedRedPoint_QianDan());
    const std::int32_t today = CServerTime::Instance()->GetServerTime().day;
    // On the 15th this says 14 days.
    EXPECT_EQ(TextOf("WQ_Fuli/Label_QD_BuQianDayCount"), std::to_string(today - 1) + "天");  // today is free
    const std::int64_t money = Me().GetAllMoney();
    ClickAndSettle("QD_Item(Clone)/Button_Get");
    ExpectTicks("1天");
    EXPECT_NE(Me().GetAllMoney(), money);
    EXPECT_FALSE(IsShown("QD_Item(Clone)/Button_Get"));
    EXPECT_FALSE(WQ_FuliLogic::GetInstance()->NeedRedPoint_QianDan());

    // On the first of the month there is no earlier day to make up for, so the rest doesn't apply.
    if (today < 2) return;  // nothing is missed yet
    Server([](Player& player) { player.Give(2, 10'000, false); });
    GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
    Click("WQ_Fuli/Button_QD_BuQian");
    Tips();
    ClickAndSettle("MessageBox/Button_Yes");
    ExpectTicks(std::to_string(today) + "天");
    // Signing many days at once must not bring a hint for each of them.
    EXPECT_LT(Tips().size(), 4u);  // however many days there were
}

TEST_F(WelfareTest, AnOpenPageTurnsWithTheMonth) {
    Open(Page::emQianDan);
    const std::string month = TextOf("WQ_Fuli/Label_MonthTitle");
    Server([](Player& player) {
        const DateTime today = CServerTime::Instance()->GetServerTime();
        // Goes on to what would be day 32. From the 10th that is 22 days, which ends on the 1st
        // after a month of 31 days and on the 4th after one of 28, so it is the next month in
        // either case.
        player.game.Advance(std::chrono::hours(24 * (32 - today.day)));
    });
    // The page is not opened again: it has to notice the new month by itself.
    Run(1.5);
    EXPECT_NE(TextOf("WQ_Fuli/Label_MonthTitle"), month);
    const std::int32_t today = CServerTime::Instance()->GetServerTime().day;
    EXPECT_EQ(TextOf("WQ_Fuli/Label_QD_BuQianDayCount"), std::to_string(today - 1) + "天");
}

TEST_F(WelfareTest, TheMoneyOfADayNeedsNoRoom) {
    // Fills the bag, undoing the room that SetUp made, so that only a gift of money can still be
    // taken.
    Server([](Player& player) {
        while (player.FreePlaces() > 0) player.Give(401, 1, false);
    });
    Open(Page::emQianDan);
    const std::int64_t money = Me().GetAllMoney();
    ClickAndSettle("QD_Item(Clone)/Button_Get");
    EXPECT_GT(Me().GetAllMoney(), money);
}

TEST_F(WelfareTest, TreasureIsDugForWhatTheQuestionSays) {
    Open(Page::emXunBao);
    // Puts the client back to the state before the answer. Opening the page again must then repeat
    // the request, which makes two.
    Me().Features().m_sTovuXunBao.byCurXBID = 0;  // the answer was lost
    Open(Page::emXunBao);
    EXPECT_EQ(m_server.Received(Msg_C_S_Req_Tovu_XunBao_Get::kMsg.type).size(), 2u);
    const std::int64_t money = Me().GetAllMoney();
    Click("XB_ItemGrid(Clone)/Item");
    EXPECT_EQ(Message(), "是否花费500文铜钱进行挖掘？");
    ClickAndSettle("MessageBox/Button_Yes");
    EXPECT_EQ(TextOf("WQ_Fuli/Label_XB_Count"), "1");
    EXPECT_EQ(Me().GetAllMoney(), money - 500);
    EXPECT_FALSE(IsShown("XB_ItemGrid(Clone)/sprite_close"));

    Server([](Player& player) {
        // A count of 90 makes three chests due at once. The message brings the client to the same
        // state as the record.
        player.record.otherdataclient_9.m_sTovuXunBao.byXBCount = 90;
        player.Send(Msg_S_C_Tell_Tovu_XunBao_Info{player.record.otherdataclient_9.m_sTovuXunBao});
    });
    Tips();
    // A reset is refused as long as chests are waiting.
    Click("WQ_Fuli/Button_XB_Reset");
    EXPECT_EQ(Tips(), std::vector<std::string>{"请先领取宝箱"});
    for (int i = 0; i < 3; ++i) ClickAndSettle("WQ_Fuli/Button_XB_Box90");
    EXPECT_EQ(Boxes(Msg_C_S_Req_Tovu_XunBao_BaoXiang_Get::kMsg.type), (std::vector{30, 60, 90}));
}

TEST_F(WelfareTest, TheFundPaysByLevels) {
    Open(Page::emChengZhangJiJin);
    EXPECT_EQ(TextOf("WQ_Fuli/Button_JiJin_Buy"), "￥98");
    Click("JiJin_Item(Clone)/Button_Get");
    EXPECT_EQ(Tips(), std::vector<std::string>{"购买成长基金后才能领取"});
    // Stands for the purchase: with time 4 set, the fund counts as bought, and its rewards can be
    // claimed without a payment.
    Server([](Player& player) { SetTime(player, 4, player.game.Now()); });
    EXPECT_TRUE(WQ_FuliLogic::NeedRedPoint_JiJin());
    const std::int64_t silver = Me().GetAllSliver();
    ClickAndSettle("JiJin_Item(Clone)/Button_Get");
    EXPECT_EQ(Me().GetAllSliver(), silver + 80);
    EXPECT_TRUE(IsShown("JiJin_Item(Clone)/Sprite_HasGet"));
}

}  // namespace
