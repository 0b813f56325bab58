/*
 * Exercises the two shops that sell for points, from choosing a number to a server that stays
 * silent. Offer and Points set goods and purse on the server, the tests click through the shop
 * windows, and the results are read from the player, the labels and the requests received. The
 * later tests replace the server's answers with none, or send them by hand, to see that the client
 * neither repeats requests too soon nor stays locked after a late answer.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "server/Game.h"
#include "support/GameFixture.h"

namespace {

constexpr int kMartial = 107, kPrestige = 108;
constexpr int kAskReset = Msg_C_S_Req_Tovu_WuShiShop_Reset::kMsg.type;

class PointShopsTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    /// Both shops sell this good in their first place and nothing else.
    void Offer(std::uint16_t martial, std::uint16_t prestige) {
        Server([martial, prestige](Player& player) {
            auto& record = player.record.otherdataclient_9;
            // Clears the other places, so the entry that the tests click on can only be this good.
            record.m_sWuShiShopLog.stWuShiShopItems = {};
            record.m_sWuShiShopLog.stWuShiShopItems[0] = {martial, 0};
            // Goods dated now are not due for a change, so opening the shop does not ask the
            // server for new ones.
            record.m_sWuShiShopLog.nLastResetTime = player.game.Now();
            record.m_sShengWangShopLog.stShengWangShopItems = {};
            record.m_sShengWangShopLog.stShengWangShopItems[0] = {prestige, 0};
            record.m_sShengWangShopLog.nLastResetTime = player.game.Now();
            player.Send(Msg_S_C_Ack_Tovu_WuShiShop_Log{record.m_sWuShiShopLog});
            player.Send(Msg_S_C_Ack_Tovu_ShengWangShop_Log{record.m_sShengWangShopLog});
        });
    }
    void Points(int kind, int count) {
        Server([kind, count](Player& player) {
            // Takes what is there before giving, so the purse holds exactly the given count
            // whatever it held before.
            player.Take(kind, player.Count(kind));
            player.Give(kind, count, false);
        });
        GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
    }
};

TEST_F(PointShopsTest, ANumberIsChosenAndPaid) {
    constexpr std::uint16_t kPills = 6;  // five of 5702, 12 points each
    Offer(kPills, 1);
    Points(kMartial, 30);
    const std::int64_t before = Me().GetItemCount(5702);
    Server([](Player& player) { player.game.Talk("MartialShop", player, 3008); });
    Click("Entry_WuShiShopItemInfo(Clone)/Button_Buy");
    Click("WQ_WuShiShop/Button_MaxMakeNum");
    // 30 points at 12 each pay for two, so the largest choice costs 24.
    EXPECT_EQ(TextOf("WQ_WuShiShop/Label_TotalPrices"), "24");
    Type("WQ_WuShiShop/Input_SelNum", "9");
    // The typed 9 is cut down to the two that can be paid for.
    EXPECT_EQ(TextOf("WQ_WuShiShop/Input_SelNum"), "2");
    Click("WQ_WuShiShop/Button_Confirm");
    Settle();
    EXPECT_EQ(Me().GetItemCount(5702), before + 2);
    // 30 less 24 leaves 6, which is too little for another at 12; the next attempt is turned down
    // for that reason.
    EXPECT_EQ(TextOf("WQ_WuShiShop/Label_CurWuShiPoint"), "6");
    EXPECT_FALSE(IsShown("WQ_WuShiShop/Panel_ConfirmNum"));

    Tips();
    Click("Entry_WuShiShopItemInfo(Clone)/Button_Buy");
    Click("WQ_WuShiShop/Button_Confirm");
    EXPECT_EQ(Tips(), std::vector<std::string>{"武师点不足"});
    Offer(1, 1);  // other goods come while the player chooses
    EXPECT_FALSE(IsShown("WQ_WuShiShop/Panel_ConfirmNum"));
}

TEST_F(PointShopsTest, TheOtherShopHasItsOwnWordsAndSellsAPetOnce) {
    constexpr std::uint16_t kFox = 4;  // 600 points
    Offer(1, kFox);
    // 700 points cover the 600 asked, so the refusal comes from owning the pet and not from a lack
    // of points.
    Points(kPrestige, 700);
    Server([](Player& player) { player.game.Talk("PrestigeShop", player, 3007); });
    Click("Entry_ShengWangShopItemInfo(Clone)/Button_By");
    Click("WQ_ShengWangShop/Button_Confirm");
    EXPECT_EQ(Tips(), std::vector<std::string>{"已拥有该灵宠"});
}

TEST_F(PointShopsTest, OtherGoodsAreAskedForWithoutEndNorHaste) {
    Offer(1, 1);
    m_server.On(kAskReset, {});  // the server doesn't answer
    const auto asked = [this] {
        Settle();
        return m_server.Received(kAskReset).size();
    };
    Show(eUI_WQ_WuShiShop);
    Run(1);
    EXPECT_EQ(asked(), 0u);
    // Thirteen hours make the goods old enough to be changed. The 30 seconds that follow must not
    // bring a second request while the first is unanswered.
    m_server.Play([](Game& game) { game.Advance(std::chrono::hours(13)); });
    Settle();
    Run(30);
    EXPECT_EQ(asked(), 1u);
    // Closing and reopening the window lifts the wait for the missing answer, so the count rises
    // to two.
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_WuShiShop, false);
    Show(eUI_WQ_WuShiShop);  // who comes again may ask again
    Run(1);
    EXPECT_EQ(asked(), 2u);

    Tips();
    // It refuses: that is said once, and asked again after a minute.
    for (int i = 0; i < 2; ++i)
        Server([](Player& player) {
            player.Send(
                Msg_S_C_Ack_Tovu_WuShiShop_Reset{Msg_S_C_Ack_Tovu_ShengWangShop_Reset::e_Colddown, {}});
        });
    EXPECT_EQ(Tips(), std::vector<std::string>{"尚未到更换时间"});
    // 50 seconds is still within the minute of waiting, so the count stays at two.
    Run(50);
    EXPECT_EQ(asked(), 2u);
}

TEST_F(PointShopsTest, APurchaseThatIsNotAnsweredIsPaidOnce) {
    constexpr std::uint16_t kPills = 6;
    constexpr int kBuy = Msg_C_S_Req_Tovu_WuShiShop_Buy::kMsg.type;
    Offer(kPills, 1);
    Points(kMartial, 3000);
    Show(eUI_WQ_WuShiShop);
    // Leaves the purchase request without an answer.
    m_server.Next(kBuy, {});
    Click("Entry_WuShiShopItemInfo(Clone)/Button_Buy");
    Click("WQ_WuShiShop/Button_Confirm");
    Settle();
    Run(5.5);
    EXPECT_EQ(Tips().size(), 1u);  // the player reads that the server is silent
    Click("Entry_WuShiShopItemInfo(Clone)/Button_Buy");
    // The panel opens again, but its button stays locked while the first purchase is undecided;
    // otherwise a second click could pay twice.
    EXPECT_FALSE(CanClick("WQ_WuShiShop/Button_Confirm"));
    Settle();
    EXPECT_EQ(m_server.Received(kBuy).size(), 1u);
    // The answer comes after all.
    m_server.Push(
        {WriteMessage(Msg_S_C_Ack_Tovu_WuShiShop_Buy{.ustResult = Msg_S_C_Ack_Tovu_WuShiShop_Buy::e_Other})});
    Settle();
    Tips();
    EXPECT_TRUE(CanClick("WQ_WuShiShop/Button_Confirm"));
}

}  // namespace
