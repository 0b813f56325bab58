/*
 * Plays through a week of daily visits and then through purchases, checking that client and server
 * stay in step. The first test moves the clock to just before each midnight, lets it pass, and
 * repeats sign-in, quick battles, a weekly gift and a shop visit on the new day. The second
 * compares quick battles before and after a monthly card and pays for goods from two kinds of
 * silver. Reward boxes are hidden after each step so that they do not stand in the way of the next
 * click.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "support/GameFixture.h"

// What a player meets who comes back each day, and who has paid.

namespace {

using namespace std::chrono_literals;

class LongerPlayTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        Purchase::LeaveToServer();
        // Makes room for the rewards that pile up over the days.
        Server([](Player& player) { player.record.baseinfo.TemporaryInfo.ustNowBagSize = 500; });
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    static int Date() { return CServerTime::Instance()->GetServerTime().day; }
    void ClickAndSettle(std::string_view name) {
        Click(name);
        Settle();
        Hide(eUI_GeneralGetItemTipsBox);
    }
    void Hide(eAllUIs window) {
        GameLogicManager::GetInstance()->SetUIVisable(window, false);
        Frame();
    }
    void Pass(std::chrono::seconds time) {
        // Jumps the game's clock in one step, unlike Run, which the midnight check uses to live
        // through the seconds.
        m_server.Play([time](Game& game) { game.Advance(time); });
        Settle();
    }
    /// Buys quick battles as long as the window offers them. Each must be granted.
    int BuyQuickBattles() {
        Hide(eUI_GeneralGetItemTipsBox);  // rewards come one after the other
        for (int bought = 0;; ++bought) {
            Show(eUI_WQ_QuickBattle);
            Tips();
            Click("WQ_QuickBattle/Button_Speed");
            Settle();
            // The window staying open is the sign that nothing was bought, which ends the loop. A
            // purchase replaces it with the reward window.
            if (IsShown("WQ_QuickBattle")) {
                EXPECT_EQ(Tips().size(), 1u);  // it says why not
                Hide(eUI_WQ_QuickBattle);
                return bought;
            }
            EXPECT_TRUE(IsShown("WQ_OutLineReward")) << "after " << bought;
            // EXPECT only records a failure, and ASSERT cannot be used in a function that returns
            // a value. Without this return the loop would go on clicking in a window that is not
            // there.
            if (!IsShown("WQ_OutLineReward")) return bought;
            Click("WQ_OutLineReward/Button_Close");
        }
    }
};

TEST_F(LongerPlayTest, EachMidnightBringsANewDayAlsoAtTheTurnOfAMonth) {
    Server([](Player& player) { player.Give(2, 5000, false); });
    Pass(17 * 24h);  // a Saturday
    const CDiscount_wqPair* gift = WQ_DiscountLogic::GetPacks(WQ_DiscountLogic::EShowType::eType_Week).at(0);
    int signedDays = 0, battles = 0;
    // Runs from Saturday the 27th to Friday the 3rd, across a month of 30 days.
    for (const int date : {27, 28, 29, 30, 1, 2, 3}) {
        SCOPED_TRACE(date);
        ASSERT_EQ(Date(), date);
        // The count of signed days starts over with the month: the label reads 1 to 4 up to the
        // 30th, then 1 to 3.
        if (date == 1) signedDays = 0;
        EXPECT_TRUE(WQ_FuliLogic::GetInstance()->NeedRedPoint_QianDan());
        WQ_FuliLogic::GetInstance()->ShowPage(WQ_FuliLogic::emFuliPage::emQianDan);
        Settle();
        ClickAndSettle("WQ_Fuli/Button_Get");
        EXPECT_EQ(TextOf("WQ_Fuli/Label_QD_DayCount"), std::to_string(++signedDays) + "天");
        EXPECT_FALSE(WQ_FuliLogic::GetInstance()->NeedRedPoint_QianDan());
        Hide(eUI_WQ_Fuli);

        const int today = BuyQuickBattles();
        // The first day sets the measure; each later day must allow the same number again.
        if (date == 27) battles = today;
        EXPECT_GT(today, 0);
        EXPECT_EQ(today, battles);

        // Asked before today's purchase: false on the 27th because nothing was bought yet, and on
        // Monday the 29th because a new week began. On the other days the purchase of an earlier
        // day still counts.
        EXPECT_EQ(gift->IsBuy(), date != 27 && date != 29);  // weeks begin on Mondays
        Send(Msg_C_S_Req_Tovu_Discount{static_cast<std::uint16_t>(gift->m_nID)});
        Settle();
        EXPECT_TRUE(gift->IsBuy());
        Hide(eUI_GeneralGetItemTipsBox);

        Show(eUI_WQ_WuShiShop);
        Run(2);
        Settle();
        Server([](Player& player) {
            // The client must hold the same reset time as the server, and the next check wants it
            // to be less than a day old.
            EXPECT_EQ(Me().Features().m_sWuShiShopLog.nLastResetTime,
                      player.record.otherdataclient_9.m_sWuShiShopLog.nLastResetTime);
            EXPECT_GT(player.record.otherdataclient_9.m_sWuShiShopLog.nLastResetTime,
                      player.game.Now() - 24 * 3600);
        });
        Hide(eUI_WQ_WuShiShop);

        // Some seconds before midnight, and over it.
        const DateTime now = CServerTime::Instance()->GetServerTime();
        // At 10:20:30 this passes 13:39:27 and stops at 23:59:57. The five seconds run below then
        // cross midnight.
        Pass(24h - std::chrono::hours(now.hour) - std::chrono::minutes(now.minute) -
             std::chrono::seconds(now.second) - 3s);
        // Makes sure that the jump has not already reached the next day.
        ASSERT_EQ(Date(), date);
        Run(5);
    }
}

TEST_F(LongerPlayTest, WhoHasPaidGetsWhatIsOffered) {
    Server([](Player& player) { player.Give(2, 5000, false); });
    // Uses up what the day allows without a card, so any battle bought later the same day is owed
    // to the card.
    const int without = BuyQuickBattles();
    WQ_ShopsLogic::GetInstance()->ShowShops(WQ_ShopsLogic::emShopPage::emCard);
    Frame();
    ClickAndSettle("WQ_Shops/Button_MonthlyCard_1");
    ASSERT_TRUE(Me().QZ_IsMonthlyCard(1));
    Hide(eUI_WQ_Shops);
    EXPECT_GT(BuyQuickBattles(), 0) << "beside " << without;

    // Bound silver pays in shops: the first good costs 10.
    const auto have = [this](std::uint32_t bound, std::uint32_t free) {
        Server([bound, free](Player& player) {
            player.record.baseinfo.liveinfo.dwBindSilver = bound;
            player.record.baseinfo.liveinfo.dwSilver = free;
            // The message takes free silver first, the reverse of the order in this helper's
            // parameters.
            player.Send(MsgRMBGoldChange{free, bound});
        });
        Hide(eUI_GeneralGetItemTipsBox);
    };
    const auto buy = [this] {
        Show(eUI_WQ_Shops);
        Tips();
        Click("Entry_Shops_ShopItem(Clone)/Button_Buy");
        Click("WQ_GeneralBuyGoodsInfo/Button_Confirm");
        Settle();
        Hide(eUI_GeneralGetItemTipsBox);
    };
    constexpr struct {
        // With a price of 10, bound silver goes first and free silver makes up the rest: 6 and 20
        // pay 6 and 4, leaving 16. The other rows cover bound silver alone, an exact sum of both,
        // and free silver alone.
        std::uint32_t bound, free, left;
    } kPurses[] = {{12, 0, 2}, {6, 4, 0}, {6, 20, 16}, {0, 10, 0}};
    for (const auto& [bound, free, left] : kPurses) {
        have(bound, free);
        EXPECT_EQ(Me().GetAllSliver(), bound + free);
        buy();
        EXPECT_EQ(Me().GetAllSliver(), left) << bound << " " << free;
    }
    // One short of the price: 5 and 4 make 9. The sum must stay untouched, and the server must not
    // have had to refuse anything.
    have(5, 4);
    Show(eUI_WQ_Shops);
    Click("Entry_Shops_ShopItem(Clone)/Button_Buy");
    Settle();
    EXPECT_EQ(m_server.Refusals(), std::vector<std::string>{});
    EXPECT_EQ(Me().GetAllSliver(), 9);
}

}  // namespace
