/*
 * Plays through the shop, pack, recharge, first gift and VIP windows against a test server and
 * compares silver, items, labels, hints and sent messages. A test usually clicks an object by its
 * path, lets client and server settle, and then reads the local player, so what is checked before
 * settling is the state while an answer is still due. Changes on the server's side go through
 * Server or m_server.Play. How a payment ends depends on two globals, RuvoSDKBridge::Call and
 * g_payments, which the fixture puts back after a test. Reading Tips also empties it, so a bare
 * call clears old hints before a comparison.
 */
#include <gtest/gtest.h>

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/shop/Features.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/RuvoSDKBridge.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/shop/WQ_VipLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/Text.h"
#include "platform/io/Files.h"
#include "platform/io/Preferences.h"
#include "server/Heroes.h"
#include "server/Shops.h"
#include "support/GameFixture.h"
#include "support/TableText.h"

namespace {

/// A player with a phone that can pay, in the shops of a server that acts as if money had come.
class ShopsTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        // With an empty RuvoSDKBridge::Call a purchase ends at once in the hint 暂未开放, so the tests
        // that pay need this first.
        Purchase::LeaveToServer();
        // The bag is emptied so that exact counts, such as 10 pills after a purchase, come from
        // the test alone.
        Server([](Player& player) {
            for (SCharItem& item : player.bag)
                if (!item.IsNull()) player.TakeFrom(item, item.itembaseinfo.ustItemCount);
        });
        HideGains();
    }
    // Both are globals that outlive the fixture. Left as a test set them, they would decide how
    // payments end in the next one.
    void TearDown() override {
        RuvoSDKBridge::Call = {};
        g_payments = Payments::Pays;
        GameFixture::TearDown();
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    static std::int64_t Silver() { return Me().GetAllSliver(); }
    /// The box that shows what was received covers what lies below it.
    void HideGains() {
        GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
        Frame();
    }
    // The box of gains comes with the server's answer, so it can be hidden only after settling. A
    // test that wants to see the state before the answer, or the box itself, uses Click and Settle
    // apart.
    void ClickAndSettle(std::string_view name) {
        Click(name);
        Settle();
        HideGains();
    }
    // Counts from the start of the test and is not reset by reading, so a later expectation
    // includes the messages of earlier steps.
    std::size_t Asked(int type) const { return m_server.Received(type).size(); }
};

// The row sells 5 pills for 10 silver. One click on the add button makes it two lots: 20 silver
// and 10 pills.
TEST_F(ShopsTest, GoodsCostWhatTheirRowSays) {
    const std::int64_t before = Silver();
    Show(eUI_WQ_Shops);
    EXPECT_EQ(TextOf("WQ_Shops/Label_ItemPrice"), "10");
    EXPECT_NE(TextOf("Entry_Shops_ShopItem(Clone)/base_name").find("气血丹 x 5"), std::string::npos);
    Click("Entry_Shops_ShopItem(Clone)/Button_Buy");
    Click("WQ_GeneralBuyGoodsInfo/Button_AddMakeNum");
    EXPECT_EQ(TextOf("WQ_GeneralBuyGoodsInfo/Label_TotalPrices"), "20");
    Click("WQ_GeneralBuyGoodsInfo/Button_Confirm");
    // Looked at before settling: the button is barred while the answer is due, so that a second
    // click can't order again.
    EXPECT_FALSE(CanClick("Entry_Shops_ShopItem(Clone)/Button_Buy"));
    Settle();
    EXPECT_EQ(Me().GetItemCount(5701), 10);
    EXPECT_EQ(Silver(), before - 20);

    // A hero is there once.
    Click("WQ_Shops/Button_SkillType3");
    Click("Entry_Shops_ShopItem(Clone)/Item");
    EXPECT_TRUE(IsShown("WQ_Shops/Panel_HeroInfo"));
    Click("WQ_Shops/Button_Panel_HeroInfo_CloseMake");
    // The text of the first hero's entry is kept to show after the purchase that the entry has
    // changed.
    const std::string first = TextsOf("Entry_Shops_ShopItem(Clone)");
    Click("Entry_Shops_ShopItem(Clone)/Button_Buy");
    EXPECT_EQ(Message(), "是否花费300元宝招募玄明？");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_TRUE(IsShown("WQ_GeneralHeroInfoBox"));  // his card
    Click("WQ_GeneralHeroInfoBox/Button_Panel_HeroInfo_CloseMake");
    EXPECT_TRUE(GameHeroMgr::GetInstance()->FindHeroByCsvID(7));
    // 20 for the pills and 300 for the hero, both counted from the start of the test.
    EXPECT_EQ(Silver(), before - 320);
    EXPECT_NE(TextsOf("Entry_Shops_ShopItem(Clone)"), first);
}

TEST_F(ShopsTest, WhoCameFromTheMapGoesBackThereFromEveryPage) {
    for (const char* page : {"WQ_Shops/Button_Shop", "WQ_Shops/Button_VipCard", "WQ_Shops/Button_Rebates"}) {
        Click("WQ_GameMain/Button_Fight");
        Click("WQ_GameMain_Fight/Button_Shop");
        // The shop takes the place of the map window, so the last expectation holds only if
        // closing the shop has opened the map again.
        EXPECT_FALSE(IsShown("WQ_GameMain_Fight"));
        // The way back has to survive a change of page, since the close button is the same for the
        // three of them.
        Click(page);
        Click("WQ_Shops/Button_Close");
        EXPECT_TRUE(IsShown("WQ_GameMain_Fight")) << page;
    }
}

TEST_F(ShopsTest, WhatIsMissingIsBoughtOnTheSpot) {
    const std::int64_t before = Silver();
    constexpr int kPills = 4, kPrice = 2;
    // Calls what the confirmation would call, without a window. The last argument is the number of
    // pieces: 5 at 2 silver each take 10.
    LogicCommon::JumpToShopBuyGoodsInfoConfirmCallBackFun(5701, kPrice, kPills, 5);
    Settle();
    EXPECT_EQ(Me().GetItemCount(5701), 5);
    EXPECT_EQ(Silver(), before - 10);
}

TEST_F(ShopsTest, PacksAskBeforeTheyCostSilver) {
    const std::int64_t before = Silver();
    Show(eUI_WQ_Shops);
    Click("WQ_Shops/Button_SkillType4");
    // The mark on the tab stands for a pack that can be had for nothing, and it has to go once
    // that pack is taken.
    EXPECT_TRUE(IsShown("Button_SkillType4/Sprite_TiShi"));
    EXPECT_EQ(TextOf("Discount_GiftPack(Clone)/Button_Buy"), "免费");
    // A free pack is given without a question, so there is no message box to answer here.
    ClickAndSettle("Discount_GiftPack(Clone)/Button_Buy");
    EXPECT_EQ(Me().GetItemCount(5701), 3);
    EXPECT_EQ(Silver(), before);
    EXPECT_FALSE(IsShown("Button_SkillType4/Sprite_TiShi"));
    EXPECT_FALSE(IsShown("Discount_GiftPack(Clone)/Button_Buy"));  // sold out

    // The second pack of the day is the one with a price. With fewer packs in the table, at throws
    // and the test ends here.
    const CDiscount_wqPair* paid = WQ_DiscountLogic::GetPacks(WQ_DiscountLogic::EShowType::eType_Day).at(1);
    ASSERT_TRUE(paid);
    // The rows share one name, and a path would not tell them apart, so the second is fetched
    // through the grid. The pointer is used again after the refusal, which needs the row to
    // outlive the answer No.
    Discount_BerItemCtrl* row = WQ_ShopsLogic::GetInstance()
                                    ->GetUI()
                                    ->GetGrid_GiftPackObject()
                                    ->Owner()
                                    ->AllBelow<Discount_BerItemCtrl>()
                                    .at(1);
    // Clicks the button's object directly, because Click takes a name and the name is not unique
    // here.
    UIMessageManager::GetInstance()->OnClick(row->GetButton_BuyObject()->Owner());
    EXPECT_EQ(Message(), "是否花费30元宝购买每日补给？");
    Click("MessageBox/Button_No");
    Settle();
    // Settling before this check gives a wrongly sent order the time to be charged, so an
    // unchanged sum means something.
    EXPECT_EQ(Silver(), before);
    UIMessageManager::GetInstance()->OnClick(row->GetButton_BuyObject()->Owner());
    ClickAndSettle("MessageBox/Button_Yes");
    EXPECT_EQ(Silver(), before - 30);
    EXPECT_EQ(Me().GetItemCount(511), 2);
}

// The silver adds up from one starting sum: 300 with the card, 100 for the card's first day, 100
// from the other reward button, and 100 from that button again on the next day, which makes 600.
TEST_F(ShopsTest, ACardIsBoughtAndGivesSilverOnceADay) {
    WQ_ShopsLogic::GetInstance()->ShowShops(WQ_ShopsLogic::emShopPage::emCard);
    Frame();
    const std::int64_t before = Silver();
    EXPECT_EQ(TextOf("WQ_Shops/Label_MonthlyCard_1"), "￥30");
    EXPECT_TRUE(WQ_ShopsLogic::MonthlyCardTishi());
    // Throws away the hints so far, so that the next comparison sees just the one about the
    // missing card.
    Tips();
    ClickAndSettle("WQ_Shops/Button_VipReward");  // the server says what it takes
    EXPECT_EQ(Tips(), std::vector<std::string>{"有月卡才能领取，每张每日一次"});
    ClickAndSettle("WQ_Shops/Button_MonthlyCard_1");
    EXPECT_TRUE(Me().QZ_IsMonthlyCard(1));
    EXPECT_EQ(Silver(), before + 300);
    EXPECT_EQ(TextOf("WQ_Shops/Label_MonthlyCard_1"), "领取");
    // Today is counted as the first of 30 days, which leaves 29. After midnight the same label
    // says 28.
    EXPECT_EQ(TextOf("WQ_Shops/Label_Content_Card_1TimeLeft"), "今日后还有29天");
    // The sign that something waits is there before the purchase too. It goes out only when both
    // daily rewards have been taken, as checked further down.
    EXPECT_TRUE(WQ_ShopsLogic::MonthlyCardTishi());

    ClickAndSettle("WQ_Shops/Button_MonthlyCard_1");
    EXPECT_EQ(Silver(), before + 400);
    EXPECT_EQ(TextOf("WQ_Shops/Label_MonthlyCard_1"), "已领取");
    // A second click on the same day must add nothing, so the sum stays at 400.
    ClickAndSettle("WQ_Shops/Button_MonthlyCard_1");
    EXPECT_EQ(Silver(), before + 400);
    ClickAndSettle("WQ_Shops/Button_VipReward");
    // Clicked twice on purpose: the sum rises from 400 to 500 and not to 600.
    ClickAndSettle("WQ_Shops/Button_VipReward");
    EXPECT_EQ(Silver(), before + 500);
    EXPECT_FALSE(WQ_ShopsLogic::MonthlyCardTishi());
    m_server.Play([](Game& game) {
        using Clock = ConvertDataTimeHelper;
        // Moves the clock to two seconds before the next midnight. At 10:00:00 there are 50400
        // seconds left, so it advances by 50398.
        game.Advance(std::chrono::seconds(Clock::Midnight(Clock::DayOf(game.Now()) + 1) - 2 - game.Now()));
    });
    Settle();
    // Still the old day. This shows that the change below comes from midnight and not from the
    // jump of the clock.
    EXPECT_EQ(TextOf("WQ_Shops/Label_MonthlyCard_1"), "已领取");
    // The window stays open over midnight, so the page has to renew its labels without being
    // opened again.
    Run(4);  // past midnight
    EXPECT_EQ(TextOf("WQ_Shops/Label_MonthlyCard_1"), "领取");
    EXPECT_EQ(TextOf("WQ_Shops/Label_Content_Card_1TimeLeft"), "今日后还有28天");
    ClickAndSettle("WQ_Shops/Button_VipReward");
    EXPECT_EQ(Silver(), before + 600);

    // The money counts for what is given back.
    Click("WQ_Shops/Button_Rebates");
    ClickAndSettle("Entry_RebatesItem(Clone)/Button_Buy");
    EXPECT_EQ(Me().GetItemCount(511), 2);
}

TEST_F(ShopsTest, AFullBagRefusesOnlyWhatNeedsRoom) {
    // Gives one item at a time until no place is left. The loop ends because the gifts use up the
    // places.
    Server([](Player& player) {
        while (player.FreePlaces() > 0) player.Give(401, 1, false);
    });
    HideGains();
    WQ_ShopsLogic::GetInstance()->ShowShops(WQ_ShopsLogic::emShopPage::emCard);
    Frame();
    ClickAndSettle("WQ_Shops/Button_MonthlyCard_1");
    // Read after the card has been bought, so the difference is just the 100 silver of the day,
    // which needs no place in the bag.
    const std::int64_t before = Silver();
    ClickAndSettle("WQ_Shops/Button_MonthlyCard_1");
    EXPECT_EQ(Silver(), before + 100);
    Tips();
    Click("WQ_Shops/Button_Rebates");
    ClickAndSettle("Entry_RebatesItem(Clone)/Button_Buy");
    // The rebate holds an item and is refused. Reading the hint here also clears it for the same
    // check on the pack below.
    EXPECT_EQ(Tips(), std::vector<std::string>{"背包已满"});
    WQ_DiscountLogic::GetInstance()->ShowDiscount(WQ_DiscountLogic::EShowType::eType_Day);
    Frame();
    ClickAndSettle("Discount_BerItem(Clone)/Button_Buy");
    EXPECT_EQ(Tips(), std::vector<std::string>{"背包已满"});
    // No message of this type has reached the server, so the hint about the full bag came without
    // it.
    EXPECT_EQ(Asked(1871), 0u);
}

TEST_F(ShopsTest, APackForALevelIsOfferedForAWhile) {
    constexpr auto kLevel = WQ_DiscountLogic::EShowType::eType_Level;
    constexpr std::string_view kBuy = "Discount_BerItem(Clone)/Button_Buy";
    WQ_DiscountLogic::GetInstance()->ShowDiscount();
    Frame();
    EXPECT_EQ(TextOf(kBuy), "￥6");
    const std::int64_t before = Silver();
    ClickAndSettle(kBuy);
    // The price is paid in money, so silver only rises, by the 60 in the pack.
    EXPECT_EQ(Silver(), before + 60);  // what lies in it
    EXPECT_EQ(Me().GetItemCount(512), 2);
    EXPECT_TRUE(WQ_DiscountLogic::GetPacks(kLevel).empty());

    // Setting this variable back to 0 undoes the purchase on the server, and the pack is offered
    // again. Without that, the row would be missing because it was bought and not because its time
    // ran out.
    Server([](Player& player) { player.SetVariable(1223, 0); });
    EXPECT_TRUE(IsShown(kBuy));
    m_server.Play([](Game& game) { game.Advance(std::chrono::hours(25)); });
    Settle();
    // Gives the open window a little more than a second to take the row away by itself.
    Run(1.1);
    EXPECT_FALSE(IsShown(kBuy));
}

TEST_F(ShopsTest, AFreePackForALevelInvitesAsLongAsItIsOffered) {
    // This single row replaces the packs of the table before the window opens, so the alert can
    // come from no other pack.
    FillTable<CDiscount_wqTable>("7,,402,2*60,1223,1,,,1,2,10,60,初入江湖,\n");
    WQ_DiscountLogic::GetInstance()->ShowDiscount();
    Frame();
    EXPECT_TRUE(WQ_DiscountLogic::GetInstance()->HasAlert());
    m_server.Play([](Game& game) { game.Advance(std::chrono::hours(25)); });
    Settle();
    Run(1.1);
    // The pack was never taken. The alert has to end with the offer all the same, or it would
    // invite to something that is gone.
    EXPECT_FALSE(WQ_DiscountLogic::GetInstance()->HasAlert());
}

TEST_F(ShopsTest, WithoutPaymentNothingIsAskedAndARefusalIsTold) {
    constexpr int kOrder = MsgReqAliOrder::kMsg.type;
    Show(eUI_WQ_ChongZhi);
    EXPECT_EQ(TextOf("Entry_ChongZhi_BerItem(Clone)/Button_Buy"), "￥6");
    const std::int64_t before = Silver();
    // Without a callback the purchase stops on the client: there is a hint, and the count of
    // orders stays at 0.
    RuvoSDKBridge::Call = {};
    Click("Entry_ChongZhi_BerItem(Clone)/Button_Buy");
    EXPECT_EQ(Tips(), std::vector<std::string>{"暂未开放"});
    Settle();
    EXPECT_EQ(Asked(kOrder), 0u);

    Purchase::LeaveToServer();
    // Now the order does reach the server, which turns it down. Silver has to stay as it was.
    g_payments = Payments::Refuses;
    ClickAndSettle("Entry_ChongZhi_BerItem(Clone)/Button_Buy");
    EXPECT_EQ(Tips(), std::vector<std::string>{"操作失败"});
    EXPECT_EQ(Silver(), before);
    g_payments = Payments::Pays;
    ClickAndSettle("Entry_ChongZhi_BerItem(Clone)/Button_Buy");
    // The product brings 60 silver, and 120 with the doubling. The refused order before it has not
    // used up the doubling.
    EXPECT_EQ(Silver(), before + 120);  // doubled the first time

    // Nobody pays twice because an answer takes its time.
    g_payments = Payments::Silent;
    Click("Entry_ChongZhi_BerItem(Clone)/Button_Buy");
    Settle();
    // Six seconds without an answer must not free the button.
    Run(6);
    EXPECT_FALSE(CanClick("Entry_ChongZhi_BerItem(Clone)/Button_Buy"));
    // Closing and opening the window builds no way round the bar, so the state can't hang on the
    // window being open.
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, false);
    Show(eUI_WQ_ChongZhi);
    EXPECT_FALSE(CanClick("Entry_ChongZhi_BerItem(Clone)/Button_Buy"));
    // One order refused, one paid and one unanswered make 3. The click without a callback sent
    // none.
    EXPECT_EQ(Asked(kOrder), 3u);

    // But who has left the phone's payment page without paying may buy again.
    Purchase::Instance()->CallByName("OnAliPayResultSync", "");
    // The empty result means that the payment page was left. The button is looked at after 21
    // seconds, not at once.
    Run(21);
    EXPECT_TRUE(CanClick("Entry_ChongZhi_BerItem(Clone)/Button_Buy"));
}

TEST_F(ShopsTest, AReceiptBelongsToTheAccountThatBought) {
    constexpr int kReceipt = MsgC_PM_QuarnPay::kMsg.type;
    const std::int64_t before = Silver();
    // Somebody else has bought on this phone before the game ended.
    Preferences::Get().SetText("PurchaseAccount", "77");
    // The order number stands before the word Seperator and the product after it. The account
    // stored is 77, so this receipt is kept under 77 and not sent.
    Purchase::Instance()->ProvideContent("501Seperatorsilver_60");
    Settle();
    EXPECT_EQ(Asked(kReceipt), 0u);
    // Sending all kept receipts again must also pass over the one of another account.
    Purchase::Instance()->VerifyAllReceiptInfo();
    Settle();
    EXPECT_EQ(Asked(kReceipt), 0u);

    // Without a stored account the next receipt goes out for the player who is signed in.
    Preferences::Get().Remove("PurchaseAccount");
    Purchase::Instance()->ProvideContent("502Seperatorsilver_60");
    // A text without the separator is no receipt, so the count below stays at 1.
    Purchase::Instance()->RestoreContent("no receipt");
    Settle();
    EXPECT_EQ(Asked(kReceipt), 1u);
    EXPECT_EQ(Silver(), before + 120);
    // Reads what was stored, not what Purchase holds in memory. Receipt 502 is gone because the
    // server answered it, while 501 waits for its account.
    PendingReceipts kept;
    kept.Load();
    ASSERT_EQ(kept.All().size(), 1u);
    EXPECT_EQ(kept.All()[0].order, "501");
    EXPECT_EQ(kept.All()[0].accountId, 77u);
    EXPECT_EQ(kept.All()[0].detail, "silver_60");
}

TEST_F(ShopsTest, NoReceiptIsLost) {
    // Asks the server anew at each call, so receipts sent later are seen as well.
    const auto sent = [this] { return m_server.Received(MsgC_PM_QuarnPay::kMsg.type); };
    const auto text = [&](std::size_t i) {
        // Skips the header and reads five bytes of the body. That fits because first and other
        // both have five letters.
        return std::string(AsText(ByteView(sent().at(i)).subspan(wire_size<MsgHeader>, 5)));
    };
    const std::string file = PersistentFolder() + "/Check.ini";
    EXPECT_TRUE(FileExists(file));
    // The server doesn't answer, and the store says something else the second time.
    m_server.On(MsgC_PM_QuarnPay::kMsg.type, {});
    Purchase::Instance()->ProvideContent("601Seperatorfirst");
    // The same order with another detail is sent too, but it doesn't replace the record: order 601
    // is kept once, with the detail first.
    Purchase::Instance()->ProvideContent("601Seperatorother");
    // An order that is not a number is kept without being sent, so there are two messages and also
    // two records, 601 and abc.
    Purchase::Instance()->ProvideContent("abcSeperatorthird");  // of another kind of store
    Settle();
    ASSERT_EQ(sent().size(), 2u);
    EXPECT_EQ(text(0) + " " + text(1), "first other");

    PendingReceipts kept;
    kept.Load();
    ASSERT_EQ(kept.All().size(), 2u);
    EXPECT_EQ(kept.All()[0].detail, "first");
    EXPECT_EQ(kept.All()[1].order, "abc");
    // A file in which one record has suffered: the others count, and it stays for who can repair it.
    ASSERT_TRUE(WriteFile(file, AsBytes("TransID7ServerID:xPlayerName:Detail:bad\n"
                                        "TransID8ServerID:3PlayerName:Detail:go\nod\n")));
    kept.Load();
    ASSERT_EQ(kept.All().size(), 1u);
    EXPECT_EQ(kept.All()[0].serverId, 3);
    EXPECT_EQ(kept.All()[0].detail, "good");
    kept.Remove("8");
    // Removing record 8 writes the file again, and the unreadable record 7 must be carried over
    // although Load did not return it.
    EXPECT_NE(AsText(*ReadFile(file)).find("TransID7"), std::string_view::npos);
}

TEST_F(ShopsTest, WhilePaidForAPackNoOtherPackIsNamed) {
    constexpr int kPack = Msg_C_S_Req_Tovu_Discount::kMsg.type, kOrder = MsgReqAliOrder::kMsg.type;
    // The recharge below needs a known product. Checking it first keeps an unknown one from
    // passing for a barred purchase.
    EXPECT_TRUE(Purchase::IsProductKnown("silver_60"));
    // The server stays silent, so the purchase of the first pack remains open for the rest of the
    // test.
    g_payments = Payments::Silent;
    WQ_DiscountLogic::GetInstance()->ShowDiscount();
    Frame();
    Click("Discount_BerItem(Clone)/Button_Buy");
    Settle();
    EXPECT_EQ(Asked(kPack), 1u);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_Discount, false);
    Show(eUI_WQ_ChongZhi);
    Click("Entry_ChongZhi_BerItem(Clone)/Button_Buy");
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, false);
    Show(eUI_WQ_Shops);
    Click("WQ_Shops/Button_SkillType4");
    // While that payment is open, even a free pack sends no message, and the count of pack
    // messages stays at 1. The recharge in between is another kind of order and does go out.
    Click("Discount_GiftPack(Clone)/Button_Buy");  // it is free
    Settle();
    EXPECT_EQ(Asked(kPack), 1u);
    EXPECT_EQ(Asked(kOrder), 1u);
}

TEST_F(ShopsTest, WhoKeepsHisAdvertisingIdIsCountedWithoutOne) {
    std::string signedIn;
    // Appends instead of assigning, so a second call would show in the text. The lambda holds a
    // reference to a local variable.
    DataAnalyst::GAProfileSignIn.SetCallBack(
        [&](const std::string& user, const std::string& channel) { signedIn += user + '/' + channel; });
    Purchase::GetIDFA("id");
    EXPECT_EQ(LogicCommon::m_strIDFA, "id");
    EXPECT_EQ(signedIn, "");
    Purchase::GetIDFA("");
    EXPECT_EQ(LogicCommon::m_strIDFA, "");
    // The user is empty and the channel is ioschannel, joined by the slash.
    EXPECT_EQ(signedIn, "/ioschannel");
    // The callback is static and would otherwise keep a reference to signedIn after the test has
    // returned.
    DataAnalyst::GAProfileSignIn.SetCallBack(nullptr);
}

TEST_F(ShopsTest, TheFirstGiftOnlyLooksLocked) {
    // The row asks for level 90, which locks the feature for this player. OpenFeature must show
    // the window nonetheless.
    FillTable<CSystemLimit_wqTable>("12,FirstCharge,首充礼包,Level,90,0,0,0,90,later\n");
    EXPECT_FALSE(Features::IsUnlocked(Features::Feature::FirstChe, false));
    EXPECT_TRUE(Features::OpenFeature(Features::Feature::FirstChe));
    EXPECT_TRUE(IsShown("WQ_FirstChe"));
}

TEST_F(ShopsTest, TheFirstPurchaseBringsAHeroAndTokensBringTheirGifts) {
    Show(eUI_WQ_FirstCharge);
    EXPECT_TRUE(IsShown("WQ_FirstChe/Button_GoChe"));
    Click("WQ_FirstChe/Button_GoChe");
    ClickAndSettle("Entry_ChongZhi_BerItem(Clone)/Button_Buy");
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, false);
    Show(eUI_WQ_FirstCharge);
    Tips();
    // Takes the player out of his sect. ShowHero then passes the changed hero on, since changing
    // the server's record alone is not enough for the client to act on it.
    Server([](Player& player) {
        player.MainHero().ustCamp = 0;
        player.ShowHero(player.MainHero());
    });
    Click("WQ_FirstChe/Button_Claim");  // it depends on the sect
    EXPECT_EQ(Tips().at(0), "拜入门派后才能领取");
    Settle();
    // The claim is refused on the client, so the message must not have been sent.
    EXPECT_EQ(Asked(Msg_C_S_Req_Tovu_FirstCharge_ClaimGift::kMsg.type), 0u);
    Server([](Player& player) {
        constexpr int kHero = 3;
        // The hero that the gift would bring is added beforehand. The claim then turns him into 25
        // pieces of item 503, which is 500 plus his number 3.
        AddHero(player, kHero, 1);
        player.MainHero().ustCamp = 1;
        player.ShowHero(player.MainHero());
    });
    HideGains();
    ClickAndSettle("WQ_FirstChe/Button_Claim");
    EXPECT_TRUE(Me().QZ_HaveClaimFirstChargeGiveBag());
    EXPECT_FALSE(IsShown("WQ_FirstChe"));
    EXPECT_EQ(Me().GetItemCount(500 + 3), 25);  // keepsakes of a hero who is there already

    Show(eUI_WQ_Vip);
    // The alert is off before the purchase and on after it, so it is the bought gift that raises
    // it.
    EXPECT_FALSE(WQ_VipLogic::GetInstance()->HasAlert());
    EXPECT_EQ(TextOf("WQ_Vip/Button_Vip1"), "￥30");
    ClickAndSettle("WQ_Vip/Button_Vip1");
    EXPECT_TRUE(WQ_VipLogic::GetInstance()->HasAlert());
    ClickAndSettle("WQ_Vip/Button_Draw1");
    EXPECT_TRUE(IsShown("WQ_Vip/Button_Receiving1"));
    EXPECT_GT(Me().GetItemCount(513), 0);
}

}  // namespace
