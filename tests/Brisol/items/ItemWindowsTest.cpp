/*
 * Plays through the bag, the warehouse and the windows that are reached from them, against a test
 * server whose data the tests can change directly. A test typically fills the bag, opens a window,
 * clicks controls by their path and lets Settle() bring in the answers; then it compares the
 * client's own counts, texts and visible windows with what should be left. Several tests change
 * the server's data between a question and its answer, or drop an answer, to see that the client
 * neither loses nor doubles a piece.
 */
#include <gtest/gtest.h>

#include <set>

#include "Brisol/items/WQ_BatchDelItemLogic.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/items/WQ_GameMain_PackLogic.h"
#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/CloseTopWindow.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "server/Equipment.h"
#include "support/GameFixture.h"

namespace {

constexpr std::uint16_t kOre = 201, kSword = 401;

/// What a player does with the windows of bag and warehouse, and what the server makes of it.
class ItemWindowsTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    // The id of the single piece, not of its kind; 0 when the bag holds none.
    static std::int64_t OnlyId(std::uint16_t itemId) {
        const CCharItem* item = Me().GetBag().GetItemByItemID(itemId);
        return item ? item->itembaseinfo.nOnlyInt : 0;
    }
    /// Where the bag's window shows the item.
    static SceneObject* CellOf(std::uint16_t itemId) {
        for (auto* cell :
             WQ_GameMain_PackLogic::GetInstance()->GetRoot()->AllBelow<Entry_PackItemCtrl>(false))
            if (cell->ItemID == itemId) return cell->Owner();
        // Ends the test here, so that callers can use the result without a check for null.
        throw std::logic_error("not in the window");
    }
    /// Which materials to destroy at once: their kinds or their qualities.
    static std::vector<Toggle*> Boxes(const std::string& grid) {
        return Finger::Find("WQ_BatchDelItem/" + grid)->AllBelow<Toggle>();
    }
    /// The bag holds this and nothing else.
    void Bag(const std::vector<std::pair<int, int>>& items) {
        Server([&items](Player& player) {
            // What is there goes before the new items come, so that places and counts follow from
            // the list alone and not from what the account started with. Empty places are skipped.
            for (SCharItem& item : player.bag)
                if (!item.IsNull()) player.TakeFrom(item, item.itembaseinfo.ustItemCount);
            for (const auto& [id, count] : items) player.Give(id, count, false);
        });
    }
};

TEST_F(ItemWindowsTest, APlayerLooksThroughTheBagAndThrowsThingsAway) {
    Bag({{kOre, 20}, {kSword, 1}});
    Click("WQ_GameMain/Button_Pack");
    // The 20 ores share one place and the sword takes another, which makes 2; the tab counts the
    // equipment alone.
    EXPECT_EQ(TextOf("WQ_GameMain_Pack/Label_PackCellNum"), "2");
    EXPECT_EQ(TextOf("WQ_GameMain_Pack/RadioButton_Equip"), "装备 1");
    Click("WQ_GameMain_Pack/Entry_PackItem(Clone)");
    EXPECT_NE(TextsOf("WQ_OtherItemTips").find("铜矿石"), std::string::npos);
    Click("WQ_OtherItemTips/Button_Del");
    Server([](Player& player) { player.Give(kOre, 5); });  // while the question is open
    // The question was about 20 ores, and 25 lie there when it is answered. Only the 20 may go: 25
    // - 20 = 5.
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Me().GetItemCount(kOre), 5);
    EXPECT_FALSE(IsShown("WQ_OtherItemTips"));

    Click("WQ_GameMain_Pack/RadioButton_Equip");
    Click("WQ_GameMain_Pack/Entry_PackItem(Clone)");
    // The sword lies in the bag and nobody wears it, so it can be thrown away but not taken off.
    EXPECT_TRUE(IsShown("WQ_GeneralItemTipsBox/Button_Del"));
    EXPECT_FALSE(IsShown("WQ_GeneralItemTipsBox/Button_Equip_Takeoff"));
}

TEST_F(ItemWindowsTest, OneTapPutsTheBagInOrder) {
    Bag({{kOre, 20}, {kSword, 1}});
    const std::int64_t ore = OnlyId(kOre);
    Server([ore](Player& player) {
        // A second stack of 20 is made at place 40, far from the first. It needs an id of its own,
        // or client and server could not tell the two pieces apart. With the sword, three places
        // are in use.
        SCharItem& far = player.bag[40];
        far = *player.FindItem(ore);
        far.itembaseinfo.nOnlyInt = player.game.NewId();
        player.ShowItem(far);
    });
    Click("WQ_GameMain/Button_Pack");
    Click("WQ_GameMain_Pack/RadioButton_All");
    EXPECT_EQ(TextOf("WQ_GameMain_Pack/Label_PackCellNum"), "3");
    m_server.Push({WriteMessage(MsgSyncOverlapItemEnd{})});  // neither of the bag nor of the warehouse
    Settle();
    // A message about the end of merging that belongs to no sorting under way must not make the
    // client ask for one.
    EXPECT_TRUE(m_server.Received(MsgReqSortItem::kMsg.type).empty());
    Click("WQ_GameMain_Pack/Button_Sort");
    EXPECT_FALSE(CanClick("WQ_GameMain_Pack/Button_Sort"));  // until the server has answered
    for (int answer = 0; answer < 3; ++answer) Settle();     // moved, told so, sorted
    EXPECT_EQ(TextOf("WQ_GameMain_Pack/Label_PackCellNum"), "2");
    EXPECT_EQ(Me().GetItemCount(kOre), 40);
    // The two stacks of 20 have become one of 40, so ore and sword fill places 0 and 1. Either
    // order will do, as long as no gap is left before the sword.
    EXPECT_GE(Me().GetBag().GetItemIndexById(kSword), 0);
    EXPECT_LT(Me().GetBag().GetItemIndexById(kSword), 2);
    EXPECT_TRUE(CanClick("WQ_GameMain_Pack/Button_Sort"));
}

TEST_F(ItemWindowsTest, ABoxIsOpenedFromTheBag) {
    Bag({{511, 3}});
    Click("WQ_GameMain/Button_Pack");
    Click("WQ_GameMain_Pack/Entry_PackItem(Clone)");
    Click("WQ_OtherItemTips/Button_Use");
    Settle();
    EXPECT_NE(TextsOf("WQ_OtherItemTips").find("]2["), std::string::npos);  // so many are left
    // The boxes that are left take one place. Fewer than size - 1 free places therefore mean that
    // something else has come into the bag.
    EXPECT_LT(Me().GetNullItemCount(), Me().GetBag().GetNowBagSize() - 1);  // what was in it
    // The box that tells of the contents is closed first, so that the next click goes to the tips
    // below it.
    GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
    Frame();
    Click("WQ_OtherItemTips/Button_Use");  // the next one
    Settle();
    EXPECT_EQ(Me().GetItemCount(511), 1);
    // Closes one window at a time from the top: first the box of gains, then the tips under it.
    CloseTopWindow();
    EXPECT_FALSE(IsShown("GeneralGetItemTipsBox"));
    EXPECT_TRUE(IsShown("WQ_OtherItemTips"));
    CloseTopWindow();
    EXPECT_FALSE(IsShown("WQ_OtherItemTips"));
}

TEST_F(ItemWindowsTest, APillLeadsToWhereItIsOfUse) {
    constexpr int kTea = 5742, kCloak = 5771;
    // The item is alone in the bag, so the cell that the general path finds is sure to be this
    // one.
    const auto use = [this](int item, const std::string& button) {
        Bag({{item, 1}});
        Click("WQ_GameMain/Button_Pack");
        Click("WQ_GameMain_Pack/RadioButton_Elixir");
        Click("WQ_GameMain_Pack/Entry_PackItem(Clone)");
        Click("WQ_OtherItemTips/" + button);
        Settle();
    };
    // Each pill is paired with the window or panel its button must lead to. The window is closed
    // before the next turn, and the pill's number is printed when a pair fails.
    for (const auto& [pill, place] : {std::pair(5714, "WQ_Home_Practice"),
                                      {5751, "WQ_Home_RecruitHero/Panel_RelationshipList"},
                                      {5701, "WQ_GameMain_Profile/Panel_SelectorElixir"},
                                      {5711, "WQ_GameMain_Profile/Panel_SelectorExperience"},
                                      {5702, "WQ_Profile_DanYao"},
                                      {5706, "WQ_GameMain_Profile/Panel_SelectorBreak"}}) {
        use(pill, "Button_Restore_Use");
        EXPECT_TRUE(IsShown(place)) << pill;
        CloseTopWindow();
    }
    Bag({{5702, 9}, {5705, 1}});  // of the other one there are more
    Click("WQ_GameMain/Button_Pack");
    Click("WQ_GameMain_Pack/RadioButton_Elixir");
    // Pressed by its kind, since the general path does not tell the cells of the two pills apart.
    Finger::Press(*CellOf(5705));
    Click("WQ_OtherItemTips/Button_Restore_Use");
    Settle();
    EXPECT_EQ(TextOf("WQ_Profile_DanYao/Label_DanYaoName"), "凝神丹");  // not what somebody took before
    CloseTopWindow();
    // Reading the tips also clears them, so the check below sees only what the cloak brings up.
    Tips();
    // The escort opens at level 16. Below that a tip names the level, and the window must stay
    // closed.
    use(kCloak, "Button_Restore_Use");
    EXPECT_FALSE(IsShown("WQ_YaBiao"));
    EXPECT_EQ(Tips(), std::vector<std::string>{"侠客达到16级后开启押镖"});
    // The tea works at once and through another button. The value is read before its use, as only
    // the gain of 20 is checked.
    const std::int64_t energy = Me().GetData(TYPE_ENERGY);
    use(kTea, "Button_Use");
    EXPECT_EQ(Me().GetData(TYPE_ENERGY), energy + 20);
}

TEST_F(ItemWindowsTest, AListTellsThatMoreFollowsBelow) {
    Bag({});
    Tips();
    Server([](Player& player) { player.GiveGift({{201, 1}, {202, 1}}); });
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
    EXPECT_EQ(Tips(), std::vector<std::string>());  // which would tell it twice
    EXPECT_FALSE(IsShown("GeneralGetItemTipsBox/Arrow"));
    GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
    Server([](Player& player) {
        // Two rows fit into the box, so there was no arrow before. Nine kinds are more than it
        // shows at a time, and the arrow has to appear.
        ItemCounts items;
        for (const std::uint16_t item : {201, 202, 204, 205, 206, 207, 208, 211, 212}) items[item] = 1;
        player.GiveGift(items);
    });
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox/Arrow"));
}

TEST_F(ItemWindowsTest, OneMorePlaceIsBought) {
    const std::int32_t size = Me().GetBag().GetNowBagSize();
    Bag({});
    Server([](Player& player) { player.Give(2, 1000); });
    ASSERT_TRUE(IsShown("GeneralGetItemTipsBox"));
    GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
    Click("WQ_GameMain/Button_Pack");
    Click("WQ_GameMain_Pack/Button_AddPackCell");
    EXPECT_TRUE(IsShown("WQ_GeneralBuyGoodsInfo"));  // what it takes is missing
    // A place costs two of item 511. The bag holds none, so the window for buying opens with the
    // whole 2 filled in.
    EXPECT_EQ(TextOf("WQ_GeneralBuyGoodsInfo/Input_SelNum"), "2");
    WQ_GeneralBuyGoodsInfoLogic::GetInstance()->SetVisible(false);
    Server([](Player& player) { player.Give(511, 2, false); });
    Click("WQ_GameMain_Pack/Button_AddPackCell");
    Click("WQ_GameMain_Pack/Button_Yes");
    // The button is locked from the request until its answer, so that a second click cannot pay
    // again.
    EXPECT_FALSE(CanClick("WQ_GameMain_Pack/Button_AddPackCell"));
    Settle();
    EXPECT_TRUE(CanClick("WQ_GameMain_Pack/Button_AddPackCell"));
    EXPECT_EQ(Me().GetBag().GetNowBagSize(), size + 1);

    Server([](Player& player) { player.Give(511, 2, false); });
    // Only the next request stays unanswered. After Run(4) the client still waits; after Run(2)
    // more it has given up and the waiting sign is gone. The button stays locked even then,
    // because the client cannot know whether the server has taken the payment.
    m_server.Next(Msg_C_S_Req_Tovu_Change_PackSize::kMsg.type, {});  // no answer
    Click("WQ_GameMain_Pack/Button_AddPackCell");
    Click("WQ_GameMain_Pack/Button_Yes");
    Run(4);
    EXPECT_FALSE(CanClick("WQ_GameMain_Pack/Button_AddPackCell"));
    EXPECT_TRUE(IsShown("WaitServer"));
    Run(2);
    EXPECT_FALSE(IsShown("WaitServer"));
    EXPECT_FALSE(CanClick("WQ_GameMain_Pack/Button_AddPackCell"));  // nobody pays twice
}

TEST_F(ItemWindowsTest, TheWarehouseSellsPlacesOfTheBag) {
    // Read before the purchase, since only the growth by one is checked, whatever size the account
    // has.
    const std::int32_t size = Me().GetBag().GetNowBagSize();
    Bag({{511, 3}});
    Server([](Player& player) { player.Give(2, 1000, false); });
    Show(eUI_WQ_GameMain_StoragePack);
    Settle();
    Click("WQ_GameMain_StoragePack/Button_AddPackGrid");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Me().GetBag().GetNowBagSize(), size + 1);
}

TEST_F(ItemWindowsTest, WhoLacksSomethingIsLedToIt) {
    Bag({{kSword, 1}});
    // The 0 stands in place of a hero's id, as the sword lies in the bag and nobody wears it.
    // There are no grindstones beside it, so the click on refining leads to the ways to get them.
    WQ_Common_EquipUpgradeLogic::GetInstance()->ShowEquipUpgrade(OnlyId(kSword), 0);
    Frame();
    Click("WQ_Common_EquipUpgrade/Button_EquipUpgrade");
    ASSERT_TRUE(IsShown("WQ_JumpTo"));
    EXPECT_EQ(TextOf("WQ_JumpTo/Label_Tips"), "粗磨石获取途径");
    Click("WQ_JumpTo/Button_Jump");  // smelting
    // Taking a way opens its window and also closes the refining window the player came from.
    EXPECT_TRUE(IsShown("WQ_Home_Smelt"));
    EXPECT_FALSE(IsShown("WQ_Common_EquipUpgrade"));
}

TEST_F(ItemWindowsTest, WhatIsStillLockedIsNoWayToAnything) {
    constexpr int kInsight = 5892, kMeridians = 1004, kQuestOfTheTower = 3004;
    Server([](Player& player) {
        // The quest is set back and the hero lowered to level 9, so that both ways tried below are
        // locked. The client learns of the new level through ShowHero.
        player.SetVariable(kQuestOfTheTower, 0);
        player.MainHero().nLevel = 9;
        player.ShowHero(player.MainHero());
    });
    // Finds the row by the number of its way and not by its position. If no row has that number
    // nothing is clicked, and the check for a single tip fails, so a missing row cannot pass for a
    // locked one.
    const auto take = [this](int wanted, std::int32_t way) {
        WQ_JumpToLogic::GetInstance()->ShowInfo(wanted, "", {});
        for (auto* row : WQ_JumpToLogic::GetInstance()->GetRoot()->AllBelow<Entry_JumpOptionItemCtrl>(false))
            if (row->JumpIndex == way)
                UIMessageManager::GetInstance()->OnClick(row->GetButton_JumpObject()->Owner());
        Frame();
    };
    Tips();
    take(kInsight, 10);
    EXPECT_FALSE(IsShown("WQ_Fight_BabelTower"));
    EXPECT_EQ(Tips().size(), 1u);
    take(kMeridians, 11);
    EXPECT_FALSE(IsShown("WQ_Profile_Vein"));
    EXPECT_EQ(Tips().size(), 1u);
}

TEST_F(ItemWindowsTest, ThingsGoIntoTheWarehouseAndBack) {
    Bag({{kOre, 20}});
    Show(eUI_WQ_GameMain_StoragePack);
    Settle();
    // The piece keeps its id when it moves, so the id read here finds it in the warehouse as well.
    const std::int64_t ore = OnlyId(kOre);
    Click("WQ_GameMain_StoragePack/Entry_StoragePackItem(Clone)");
    Click("WQ_OtherItemTips/Button_StorePack_Change");
    // Settled twice, as the answer to the first request can set off another one.
    Settle();
    Settle();
    EXPECT_EQ(Me().GetItemCount(kOre), 0);
    ASSERT_TRUE(Me().GetStorage().Page().GetItemByOnlyID(ore));
    // The bag is empty now, so the cell found by this path is the one in the warehouse. The same
    // button moves the piece in the other direction.
    Click("WQ_GameMain_StoragePack/Entry_StoragePackItem(Clone)");
    Click("WQ_OtherItemTips/Button_StorePack_Change");
    Settle();
    Settle();
    EXPECT_EQ(Me().GetItemCount(kOre), 20);
    EXPECT_FALSE(Me().GetStorage().Page().GetItemByOnlyID(ore));
}

TEST_F(ItemWindowsTest, WhatAQuestNeedsStaysInTheBag) {
    constexpr int kWolfTooth = 704;
    Bag({{kWolfTooth, 1}});
    Show(eUI_WQ_GameMain_StoragePack);
    Settle();
    Click("WQ_GameMain_StoragePack/Entry_StoragePackItem(Clone)");
    // The tips must be open, or the absence of the button would prove nothing.
    EXPECT_TRUE(IsShown("WQ_OtherItemTips"));
    EXPECT_FALSE(IsShown("WQ_OtherItemTips/Button_StorePack_Change"));
}

TEST_F(ItemWindowsTest, ALostPageLeavesNothingInBothPlaces) {
    Bag({{kOre, 20}});
    Show(eUI_WQ_GameMain_StoragePack);
    Settle();
    // From here on requests for the page stay unanswered for good, unlike with Next, which
    // concerns a single request. The client has to set both places right from the answer to the
    // move alone.
    m_server.On(Msg_C_S_Req_Tovu_Storage_Info::kMsg.type, {});
    const std::int64_t ore = OnlyId(kOre);
    // The first round puts the ores into the warehouse, which leaves 0 in the bag; the second
    // takes them out, which makes 20 again. In both rounds the piece must lie in exactly one of
    // the two places.
    for (const bool out : {false, true}) {
        Click("WQ_GameMain_StoragePack/Entry_StoragePackItem(Clone)");
        Click("WQ_OtherItemTips/Button_StorePack_Change");
        Settle();
        EXPECT_EQ(Me().GetItemCount(kOre), out ? 20 : 0);
        EXPECT_EQ(Me().GetStorage().Page().GetItemByOnlyID(ore) != nullptr, !out);
    }
}

TEST_F(ItemWindowsTest, ALostAnswerLeavesAPieceInOnePlace) {
    constexpr int kMove = Msg_C_S_Req_Tovu_Storage_Take::kMsg.type;
    Bag({{kOre, 20}});
    Show(eUI_WQ_GameMain_StoragePack);
    Settle();
    const std::int64_t ore = OnlyId(kOre);
    const auto move = [this] {
        Click("WQ_GameMain_StoragePack/Entry_StoragePackItem(Clone)");
        Click("WQ_OtherItemTips/Button_StorePack_Change");
    };
    for (const bool out : {false, true}) {
        // The server carries out the move, but the answer is lost, so at first the client does not
        // know where the piece lies.
        m_server.Next(kMove, {});
        move();
        // There are two ways to find out. On the way in a second click makes the client ask; on
        // the way out it is enough that time passes.
        if (out)
            Run(7);
        else
            move();  // a second try asks where it lies
        Settle();
        EXPECT_EQ(Me().GetItemCount(kOre), out ? 20 : 0);
        EXPECT_EQ(Me().GetStorage().Page().GetItemByOnlyID(ore) != nullptr, !out);
    }
    // move() ran three times, twice on the way in and once on the way out, but only 1 + 1 requests
    // to move were sent. The second click must not have moved the piece again.
    EXPECT_EQ(m_server.Received(kMove).size(), 2u);
}

TEST_F(ItemWindowsTest, APieceOnItsWayAtALossOfTheConnectionComesOnce) {
    Bag({{kOre, 20}});
    const auto move = [this] {
        Show(eUI_WQ_GameMain_StoragePack);
        Settle();
        Click("WQ_GameMain_StoragePack/Entry_StoragePackItem(Clone)");
        Click("WQ_OtherItemTips/Button_StorePack_Change");
        Settle();
    };
    // The first move puts the ores into the warehouse. The second takes them out, but its answer
    // is lost, so it is still open on the client when the window closes.
    move();
    m_server.Next(Msg_C_S_Req_Tovu_Storage_Take::kMsg.type, {});
    move();
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_GameMain_StoragePack, false);
    // The whole bag is sent anew, with the 20 ores already in it. The client must take this as the
    // truth and not add the piece of the open move, which would make 40.
    Server([](Player& player) {
        Msg_S_C_Ack_Tovu_PackData bag;
        std::ranges::copy(player.bag, bag.stPackItems.begin());
        player.Send(bag);
    });
    EXPECT_EQ(Me().GetItemCount(kOre), 20);
    // The ores are used up before the window opens again. If the open move were still remembered,
    // the answer of the warehouse could now bring back 20 ores that no longer exist.
    Server([](Player& player) { player.Take(kOre, 20); });
    Show(eUI_WQ_GameMain_StoragePack);
    Settle();
    EXPECT_EQ(Me().GetItemCount(kOre), 0);
}

TEST_F(ItemWindowsTest, AFullWarehouseSaysSo) {
    Bag({{kOre, 20}});
    // With 0 pages the warehouse has no room for a single piece. The move is refused with one tip,
    // and the ores stay in the bag.
    Server([](Player& player) { player.record.baseinfo.liveinfo.btStorageMaxPage = 0; });
    Show(eUI_WQ_GameMain_StoragePack);
    Settle();
    Click("WQ_GameMain_StoragePack/Entry_StoragePackItem(Clone)");
    Click("WQ_OtherItemTips/Button_StorePack_Change");
    Settle();
    EXPECT_EQ(Tips(), std::vector<std::string>{"仓库已满"});
    EXPECT_EQ(Me().GetItemCount(kOre), 20);
}

TEST_F(ItemWindowsTest, APieceIsRefined) {
    Bag({{kSword, 1}, {221, 50}});
    // Refining takes money besides the stones, so both are given in plenty; otherwise the click
    // would lead to the ways to get what is lacking.
    Server([](Player& player) { player.Give(1, 100000); });
    auto* window = WQ_Common_EquipUpgradeLogic::GetInstance();
    window->ShowEquipUpgrade(OnlyId(kSword), 0);
    Frame();
    // The text goes from +11 to +12 with the first level, so the open window has to write itself
    // anew after the answer.
    EXPECT_NE(TextsOf("WQ_Common_EquipUpgrade").find("攻击 +11"), std::string::npos);
    Click("WQ_Common_EquipUpgrade/Button_EquipUpgrade");
    Settle();
    EXPECT_EQ(Me().GetBag().GetItemByItemID(kSword)->equipdata.m_nIntensifyLevelES, 1);
    EXPECT_NE(TextsOf("WQ_Common_EquipUpgrade").find("攻击 +12"), std::string::npos);
}

TEST_F(ItemWindowsTest, TipsTellWhatAHeroWearsOfASuit) {
    // The armour is put straight into the server's data. The client hears of it only through
    // ShowHero, which therefore has to follow before the hero is looked at.
    Server([](Player& player) { player.MainHero().vEquip[1] = MakeEquipment(player.game, 408, 0); });
    Server([](Player& player) { player.ShowHero(player.MainHero()); });
    const CHero& hero = *GameHeroMgr::GetInstance()->GetMainHero();
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(*hero.GetHeroEquipByPart(enumTovu_Equip::eArmorPart),
                                             {.heroOnlyId = hero.OnlyID(), .justShow = false});
    Frame();
    const std::string texts = TextsOf("WQ_GeneralItemTipsBox");
    // One piece of the suit's six is worn, hence 1/6.
    EXPECT_NE(texts.find("行者 (1/6)"), std::string::npos) << texts;
    EXPECT_NE(texts.find("攻击 +5%"), std::string::npos) << texts;
    Click("WQ_GeneralItemTipsBox/Button_Equip_Takeoff");
    Settle();
    // The place on the hero reads 0 when it is empty, and the piece must have gone back into the
    // bag and not been lost.
    EXPECT_EQ(hero.GetEquipIDByPart(enumTovu_Equip::eArmorPart), 0);
    EXPECT_EQ(Me().GetItemCount(408), 1);
}

TEST_F(ItemWindowsTest, ManyMaterialsAreDestroyedAtOnce) {
    Bag({{kOre, 20}, {202, 3}, {211, 4}, {kSword, 1}});
    Server([](Player& player) {
        for (SCharItem& item : player.bag)
            if (item.itembaseinfo.ustItemID == 202) {
                item.storageinfo.bIsLocked = true;
                player.ShowItem(item);
            }
    });
    Click("WQ_GameMain/Button_Pack");
    Click("WQ_GameMain_Pack/RadioButton_Other");
    UIMessageManager::GetInstance()->OnClick(CellOf(kOre));
    Frame();
    Click("WQ_OtherItemTips/Button_Material_BatchDel");
    // This click makes the list from what lies in the bag now, with 20 ores. The 5 that come later
    // are not on it, so 25 - 20 = 5 must be left after the confirmation.
    Click("WQ_BatchDelItem/Button_BatchDel_Option");
    Server([](Player& player) { player.Give(kOre, 5, false); });  // not what the player has seen
    Click("WQ_BatchDelItem/Button_Confirm_BatchDel");
    Settle();
    EXPECT_EQ(Me().GetItemCount(kOre), 5);
    EXPECT_EQ(Me().GetItemCount(202), 3);  // locked
    EXPECT_EQ(Me().GetItemCount(211), 4);
    EXPECT_EQ(Me().GetItemCount(kSword), 1);
}

/// Each material is destroyed with one of the kinds and with one of the qualities, and with no other.
TEST_F(ItemWindowsTest, WhatIsNotTickedIsNotDestroyed) {
    const auto tick = [this](const Toggle& box, bool isOn) {
        // A press turns the box over, so it is pressed only when its value differs from the wanted
        // one.
        if (box.Value() != isOn) Finger::Press(*box.Owner());
        Frame();
    };
    using Window = WQ_BatchDelItemLogic;
    for (const auto kind : {Window::emZhuZao, Window::emDanYao}) {
        std::vector<std::pair<int, int>> bag;
        // Multisets keep repeated ids. A material that is listed under two boxes counts twice and
        // fails the comparison just as one that is listed under none.
        std::multiset<int> materials, destroyed;
        m_server.Play([&](Game& game) {
            // Goes through the whole item table, so a new material is tested without a change
            // here. The insertion returns the place of the new entry, which lets one line put the
            // id into both the expected set and the bag.
            for (const ItemRow* row : game.Items().FindAll([](const ItemRow&) { return true; }))
                if (row->material == kind) bag.emplace_back(*materials.insert(row->id), 1);
        });
        Bag(bag);
        Window::GetInstance()->ShowBatchDelItem(kind);
        Frame();
        // One grid is tried at a time. The other is ticked completely, so that only the box under
        // trial limits the list; the lists of its single boxes put together must give each
        // material exactly once.
        for (const auto& [tried, others] : {std::pair("Grid_UP_Option", "Grid_DOWN_Option"),
                                            std::pair("Grid_DOWN_Option", "Grid_UP_Option")}) {
            destroyed.clear();
            for (const Toggle* box : Boxes(others)) tick(*box, true);
            for (const Toggle* only : Boxes(tried)) {
                tick(*only, true);  // first: one stays chosen
                for (const Toggle* box : Boxes(tried)) tick(*box, box == only);
                Click("WQ_BatchDelItem/Button_BatchDel_Option");
                const SceneObject* list = Finger::Find("WQ_BatchDelItem/Grid_Listing");
                // The list is only read and then closed without confirming. Nothing is really
                // destroyed, so each round meets the same full bag.
                for (const auto* cell : list->AllBelow<Entry_Item_ListingCtrl>())
                    destroyed.insert(cell->ItemID);
                Click("WQ_BatchDelItem/Button_CloseMake_Listing");
            }
            EXPECT_EQ(destroyed, materials) << tried;
        }
    }
}

TEST_F(ItemWindowsTest, TheQualitiesToDestroyAreRememberedForEachKindOfMaterial) {
    using Window = WQ_BatchDelItemLogic;
    const auto open = [this](Window::emBatchDelType kind) {
        Window::GetInstance()->ShowBatchDelItem(kind);
        Frame();
    };
    // The values in the order of the boxes, so that two readings can be compared as a whole.
    const auto ticked = [] {
        std::vector<bool> values;
        for (const Toggle* box : Boxes("Grid_DOWN_Option")) values.push_back(box->Value());
        return values;
    };
    open(Window::emZhuZao);
    const std::vector<bool> usual = ticked();
    open(Window::emDanYao);
    for (const Toggle* box : Boxes("Grid_DOWN_Option"))
        if (!box->Value()) Finger::Press(*box->Owner());
    const std::vector<bool> chosen = ticked();
    // If the boxes had been fully ticked from the start, nothing would have changed and the checks
    // below would prove nothing.
    ASSERT_NE(chosen, usual);
    // Closing the window must be enough to keep the choice; the list is not opened and nothing is
    // destroyed.
    Click("WQ_BatchDelItem/Button_CloseMake_Option");
    open(Window::emDanYao);
    EXPECT_EQ(ticked(), chosen);
    // The other kind must still have the boxes it had at the start, although the same window has
    // shown both kinds.
    open(Window::emZhuZao);
    EXPECT_EQ(ticked(), usual);
}

/// Also when some of it is locked.
TEST_F(ItemWindowsTest, WhatIsListedToGoIsGoneAfterwards) {
    using Window = WQ_BatchDelItemLogic;
    for (const auto kind : {Window::emZhuZao, Window::emDanYao}) {
        std::vector<std::pair<int, int>> bag;
        m_server.Play([&](Game& game) {
            for (const ItemRow* row : game.Items().FindAll([](const ItemRow&) { return true; }))
                if (row->material == kind) bag.emplace_back(row->id, 2);
        });
        Bag(bag);
        Server([](Player& player) {
            // Places 0, 2, 4 and so on are locked before the window opens, so that locked and free
            // pieces lie mixed when the list is made.
            for (std::size_t place = 0; place < player.bag.size(); place += 2)
                if (SCharItem& item = player.bag[place]; !item.IsNull()) {
                    item.storageinfo.bIsLocked = true;
                    player.ShowItem(item);
                }
        });
        Window::GetInstance()->ShowBatchDelItem(kind);
        Frame();
        for (const char* grid : {"Grid_UP_Option", "Grid_DOWN_Option"})
            for (const Toggle* box : Boxes(grid))
                if (!box->Value()) Finger::Press(*box->Owner());
        Click("WQ_BatchDelItem/Button_BatchDel_Option");
        std::vector<std::int64_t> listed;
        for (const auto* cell :
             Finger::Find("WQ_BatchDelItem/Grid_Listing")->AllBelow<Entry_Item_ListingCtrl>())
            listed.push_back(cell->OnlyID);
        // Stops here if the list is empty, since back() and pop_back() need at least one entry.
        ASSERT_FALSE(listed.empty());
        // The last piece of the list is locked after the list was made. It must survive the
        // confirmation, while the others on the list go.
        const std::int64_t kept = listed.back();
        listed.pop_back();
        Server([kept](Player& player) {
            SCharItem& item = *player.FindItem(kept);
            item.storageinfo.bIsLocked = true;  // while the player reads the list
            player.ShowItem(item);
        });
        Click("WQ_BatchDelItem/Button_Confirm_BatchDel");
        Settle();
        for (const std::int64_t onlyId : listed) EXPECT_FALSE(Me().GetBag().GetItemByOnlyeID(onlyId));
        EXPECT_TRUE(Me().GetBag().GetItemByOnlyeID(kept));
        // The server has refused nothing, so the client itself must have left out the piece that
        // was locked in the meantime, instead of asking for it in vain.
        EXPECT_EQ(m_server.Refusals(), std::vector<std::string>());
    }
}

TEST_F(ItemWindowsTest, HowManyToBuyIsTyped) {
    // Leaves exactly 100 of the money. At a price of 20 that is enough for 100 / 20 = 5 pieces,
    // the limit the input is held to below.
    Server([](Player& player) { player.Take(2, player.Count(2) - 100); });
    std::int32_t bought = 0;
    WQ_GeneralBuyGoodsInfoLogic::GetInstance()->ShowBuyInfo(
        {.nTargetID = kOre, .nPrice = 20},
        [&bought](std::int32_t, std::int32_t, std::int32_t, std::int32_t count) { bought = count; });
    Frame();
    // Three pieces at 20 each make the 60 of the total.
    Type("WQ_GeneralBuyGoodsInfo/Input_SelNum", "3");
    EXPECT_EQ(TextOf("WQ_GeneralBuyGoodsInfo/Input_SelNum"), "3");
    EXPECT_EQ(TextOf("WQ_GeneralBuyGoodsInfo/Label_TotalPrices"), "60");
    // Less than one cannot be bought, so 0 is raised to 1.
    Type("WQ_GeneralBuyGoodsInfo/Input_SelNum", "0");
    EXPECT_EQ(TextOf("WQ_GeneralBuyGoodsInfo/Input_SelNum"), "1");
    // This number does not fit into a 64-bit integer, so it must be cut down to the limit without
    // overflowing on the way.
    Type("WQ_GeneralBuyGoodsInfo/Input_SelNum", "99999999999999999999");  // more than there is silver for
    EXPECT_EQ(TextOf("WQ_GeneralBuyGoodsInfo/Input_SelNum"), "5");
    Click("WQ_GeneralBuyGoodsInfo/Button_Confirm");
    // The callback receives the corrected 5 and not the number that was typed.
    EXPECT_EQ(bought, 5);
    EXPECT_FALSE(IsShown("WQ_GeneralBuyGoodsInfo"));
}

TEST_F(ItemWindowsTest, WhatComesToTwoStacksIsToldOnce) {
    constexpr int kPill = 5701;
    Bag({{kPill, 997}});
    Tips();
    // 997 + 5 = 1002 is more than one stack holds, so the gain is split over two places. The tip
    // must still name the whole 5 in one line.
    Server([](Player& player) { player.Give(kPill, 5); });
    EXPECT_EQ(Tips(), std::vector<std::string>{"获得气血丹 x5"});
    EXPECT_EQ(Me().GetItemCount(kPill), 1002);
}

TEST_F(ItemWindowsTest, AChestThatCanBeOpenedShowsOnTheBag) {
    constexpr int kChest = 511;
    Bag({{kOre, 20}});
    // Ore alone raises no alert, which shows that the one below comes from the chest.
    EXPECT_FALSE(WQ_GameMain_PackLogic::GetInstance()->HasAlert());
    Bag({{kOre, 20}, {kChest, 1}});
    EXPECT_TRUE(WQ_GameMain_PackLogic::GetInstance()->HasAlert());
}

TEST_F(ItemWindowsTest, WhatAQuestHasOpenedIsNotAnnouncedAgain) {
    constexpr int kQuest = 3005;
    // Shows the notice and looks for the name of the feature in its texts, so the answer is what a
    // player would read there.
    const auto announces = [this] {
        GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_NewFeatureNotice, true);
        return TextsOf("WQ_NewFeatureNotice").find("失踪的镖银") != std::string::npos;
    };
    // The feature is announced only while the quest stands at 0; at 1 and at 2 its name must be
    // gone from the notice.
    for (const int state : {0, 1, 2}) {
        Server([state](Player& player) { player.SetVariable(kQuest, state); });
        EXPECT_EQ(announces(), state == 0) << state;
    }
}

}  // namespace
