/*
 * Plays a hero's practice, the smelting of equipment and the purchase of a book through their
 * windows, with the simulated server keeping the real state. A test first prepares the player
 * inside Server, then clicks and calls Settle, so that the answers are in before anything is
 * compared. Time is moved either on the server, by Pass, or on the client alone, by CServerTime,
 * which makes the two disagree about when a practice is over.
 */
#include <gtest/gtest.h>

#include "Brisol/home/WQ_Home_BookStoreLogic.h"
#include "Brisol/home/WQ_Home_PracticeLogic.h"
#include "Brisol/home/WQ_Home_SmeltLogic.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/eAllUIs.h"
#include "server/Equipment.h"
#include "support/GameFixture.h"

namespace {

using std::chrono::seconds;

/// Practice, smelting and the book store.
class HomeWorkTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    void Pass(seconds time) {
        Server([time](Player& player) { player.game.Advance(time); });
        // Long enough for one of the windows' once-a-second counts, which must come after the jump
        // of the clock to notice it.
        Run(1.1);
        Settle();
    }
    std::size_t Sent(int type) { return m_server.Received(type).size(); }
};

TEST_F(HomeWorkTest, ATokenShortensThePracticeBeforeAndAfterItsBegin) {
    // With this variable set the hour of practice shrinks by a tenth, to 54 minutes. It is set
    // before the window opens, so the offer already has to show it.
    constexpr int kTokenBought = 1256;
    Server([](Player& player) { player.SetVariable(kTokenBought, 1); });
    Settle();
    Show(eUI_WQ_Home_Practice);
    Click("WQ_Home_Practice/Button_HeroInfo");
    Click("WQ_Home_Practice/HeroBaseIcon");
    Click("WQ_Home_Practice/Button_Select");
    const std::string offered = TextOf("WQ_Home_Practice/Label_LeftTime");
    EXPECT_NE(offered.find("54分"), std::string::npos) << offered;
    Click("WQ_Home_Practice/Button_Start");
    Settle();
    const std::string begun = TextOf("WQ_Home_Practice/Label_LeftTime");
    // A second may go by between the start and the look at the label, hence two accepted texts.
    EXPECT_TRUE(begun.find("54分") != std::string::npos || begun.find("53分59秒") != std::string::npos)
        << begun;
}

TEST_F(HomeWorkTest, AHeroPractisesAndBringsExperienceHome) {
    Show(eUI_WQ_Home_Practice);
    Click("WQ_Home_Practice/Button_Start");
    EXPECT_EQ(Tips(), std::vector<std::string>{"请选择侠客"});
    Click("WQ_Home_Practice/Button_HeroInfo");
    Click("WQ_Home_Practice/HeroBaseIcon");
    Click("WQ_Home_Practice/Button_Select");
    EXPECT_EQ(TextOf("WQ_Home_Practice/Label_LeftCount"), "3/3");
    Click("WQ_Home_Practice/Button_Start");
    Settle();
    EXPECT_EQ(TextOf("WQ_Home_Practice/Label_LeftCount"), "2/3");
    EXPECT_TRUE(IsShown("WQ_Home_Practice/Label_Practicing"));
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(Me().Features().sPracticeHero.nOnlyHeroID);
    ASSERT_TRUE(hero);
    // Level comes first in the pair, so a hero who rises and starts again with little experience
    // still compares as greater: (4, 5) is more than (3, 90).
    const auto experience = [hero] { return std::pair(hero->GetLevel(), hero->m_HeroInfo.nExp); };
    const auto before = experience();

    // A hundred seconds short of the hour.
    Pass(seconds(3500));
    EXPECT_FALSE(WQ_Home_PracticeLogic::GetInstance()->HasAlert());
    Tips();
    CServerTime::Instance()->UpdateUI(100);  // ahead of the server, which is asked too early
    Run(0.1);
    Settle();
    EXPECT_EQ(Tips(), std::vector<std::string>{});
    EXPECT_FALSE(WQ_Home_PracticeLogic::GetInstance()->HasAlert());
    Pass(seconds(100));
    // Leaves time for the client's second request. The first came too early and was refused
    // without a tip; two in total show that it waited in between.
    Run(5);
    Settle();
    EXPECT_TRUE(WQ_Home_PracticeLogic::GetInstance()->HasAlert());
    EXPECT_EQ(Sent(1826), 2u);
    EXPECT_TRUE(IsShown("WQ_Home_Practice/Panel_Result"));
    Click("WQ_Home_Practice/Button_ResultOk");
    Settle();
    EXPECT_GT(experience(), before);
    EXPECT_FALSE(IsShown("WQ_Home_Practice/Panel_Result"));
    EXPECT_TRUE(IsShown("WQ_Home_Practice/Label_TipsSelectHero"));
}

TEST_F(HomeWorkTest, TheShortPracticeOfABeginnerIsOverForWhoComesBackWithTheQuestDone) {
    constexpr int kQuest = 3003;
    // With these values the practice is over within ten seconds instead of an hour.
    Server([](Player& player) {
        player.SetVariable(kQuest, 1);
        player.Give(211, 3);
        player.SetVariable(7002, 4);
    });
    Show(eUI_WQ_Home_Practice);
    Click("WQ_Home_Practice/Button_HeroInfo");
    Click("WQ_Home_Practice/HeroBaseIcon");
    Click("WQ_Home_Practice/Button_Select");
    Click("WQ_Home_Practice/Button_Start");
    Settle();
    Pass(seconds(10));
    ASSERT_TRUE(WQ_Home_PracticeLogic::GetInstance()->HasAlert());
    // The quest ends after the practice does. A client that worked out the length anew from the
    // quest would now see most of an hour left and lose the alert.
    Server([](Player& player) { player.SetVariable(kQuest, -1); });
    GameMain::GetInstance()->ExitGame();
    Run(1);
    LogIn();
    Settle();
    EXPECT_TRUE(WQ_Home_PracticeLogic::GetInstance()->HasAlert());
}

TEST_F(HomeWorkTest, WhoIsAloneHearsWhyNobodyCanPractise) {
    // Just the client is told that the others are gone; the list being walked through isn't
    // changed. The main hero stays and can't be chosen.
    Server([](Player& player) {
        for (const TOVUHeroInfo& hero : player.heroes)
            if (!hero.bMain) player.Send(Msg_S_C_Ack_Tovu_Dissolve_Hero{{}, hero.nOnlyHeroID});
    });
    Show(eUI_WQ_Home_Practice);
    Click("WQ_Home_Practice/Button_HeroInfo");
    EXPECT_EQ(TextOf("WQ_Home_Practice/Label_NoElixirTips"), "主角不能修炼");
}

TEST_F(HomeWorkTest, EquipmentIsBrokenIntoMaterials) {
    // The bag is emptied first, so that nothing but these four pieces can get into the furnace.
    Server([](Player& player) {
        for (SCharItem& item : player.bag)
            if (!item.IsNull()) player.TakeFrom(item, item.itembaseinfo.ustItemCount);
        for (const int affixes : {0, 2, 2, 4}) player.Give(MakeEquipment(player.game, 402, affixes), false);
        for (SCharItem& item : player.bag)
            if (item.CountAffixNum() == 2) {
                item.storageinfo.bIsLocked = true;  // one of the two
                player.ShowItem(item);
                // Without leaving the loop here both pieces with two affixes would be locked.
                break;
            }
    });
    Show(eUI_WQ_Home_Smelt);
    EXPECT_FALSE(IsShown("WQ_Home_Smelt/Button_StartSmelt"));
    Click("WQ_Home_Smelt/Button_AutoFill");  // up to three affixes, and nothing that is locked
    // Read before the start, because the preview empties with the furnace; what it names is
    // compared with what arrives.
    const std::string preview = TextsOf("WQ_Home_Smelt/Panel_ResultInfo");
    EXPECT_NE(preview.find("粗磨石"), std::string::npos) << preview;
    Click("WQ_Home_Smelt/Button_StartSmelt");
    Settle();
    // One of the four has gone.
    EXPECT_EQ(Me().GetItemCount(402), 3);
    EXPECT_GT(Me().GetItemCount(221), 0);
    EXPECT_FALSE(IsShown("WQ_Home_Smelt/Button_StartSmelt"));

    // A good piece goes only after a question.
    Click("WQ_Home_Smelt/CheckBox_Quality4");
    Click("WQ_Home_Smelt/Button_AutoFill");
    Click("WQ_Home_Smelt/Button_StartSmelt");
    EXPECT_EQ(Message(), "其中有珍贵的装备，确定要熔炼吗？");
    Click("MessageBox/Button_No");
    Settle();
    EXPECT_EQ(Me().GetItemCount(402), 3);
    // A click on a filled place takes its piece out again, a click on an empty one opens the
    // selector. This empties the furnace for the next part.
    Click("WQ_Home_Smelt/Button_SmithItem1");

    // Who comes with a piece finds it in the furnace; the next place takes another one.
    const auto bag = Me().GetBag().GetPackItems();
    const auto piece = std::find_if(bag.begin(), bag.end(), [](const SCharItem& item) {
        return item.CountAffixNum() == 4 && !item.storageinfo.bIsLocked;
    });
    ASSERT_NE(piece, bag.end());
    // The window is handed the position counted from one, so the piece at index 0 is passed as 1.
    LeadTo(eUI_WQ_Home_Smelt, static_cast<std::int32_t>(piece - bag.begin()) + 1);
    Click("WQ_Home_Smelt/Button_SmithItem2");
    Click("WQ_Home_Smelt/Entry_SmeltMaterial(Clone)");
    Click("WQ_Home_Smelt/Button_SmithItem1");
    EXPECT_FALSE(IsShown("WQ_Home_Smelt/Panel_Selector"));  // it was there
    // Takes out the second piece too; with both places empty there is nothing to start.
    Click("WQ_Home_Smelt/Button_SmithItem2");
    EXPECT_FALSE(IsShown("WQ_Home_Smelt/Button_StartSmelt"));

    // A piece that is gone can't be sent.
    Click("WQ_Home_Smelt/Button_SmithItem1");
    Click("WQ_Home_Smelt/Entry_SmeltMaterial(Clone)");
    EXPECT_TRUE(IsShown("WQ_Home_Smelt/Button_StartSmelt"));
    // The pieces vanish on the server while one lies in the furnace. The window has to drop it by
    // itself, without another click.
    Server([](Player& player) { player.Take(402, 3); });
    EXPECT_FALSE(IsShown("WQ_Home_Smelt/Button_StartSmelt"));
    // Throws away earlier tips, so that the one about the empty bag stands alone.
    Tips();
    Click("WQ_Home_Smelt/Button_AutoFill");
    EXPECT_EQ(Tips(), std::vector<std::string>{"没有符合条件的物品"});
}

TEST_F(HomeWorkTest, ABookIsBoughtForTheShownPrice) {
    Show(eUI_WQ_Home_BookStore);
    EXPECT_EQ(TextOf("WQ_Home_BookStore/Label_MoneyNum"), "800文");
    // Taken before the purchase: label, question and the money that really goes must all say 800.
    const std::int64_t money = Me().GetAllMoney();
    Click("WQ_Home_BookStore/Button_Buy");
    EXPECT_EQ(Message(), "是否花费800文购买布靴图谱？");
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(Me().GetAllMoney(), money - 800);
    EXPECT_TRUE(Me().IsLearnEquipBook(9));
    EXPECT_NE(TextOf("WQ_Home_BookStore/Label_MoneyNum"), "800文");  // it has moved to the end
}

}  // namespace
