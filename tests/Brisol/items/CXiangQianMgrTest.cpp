/*
 * Sets gems into the holes of a weapon, takes them out again, checks which hole takes which gem at
 * which level, and merges three gems into a better one. The fixture opens the refining window for
 * the main hero's sword before each test. Clicks then go through the windows to the test server,
 * and the results are read back as item counts, label texts and the attack that the server works
 * out.
 */
#include "Brisol/items/CXiangQianMgr.h"

#include <gtest/gtest.h>

#include "Brisol/home/Recipes.h"
#include "Brisol/items/EquipmentFixture.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

namespace {

constexpr std::uint16_t kRed = 531, kGreen = 541, kWhite = 551;  // of the first three holes of a weapon

/// A master of level 45, who has two red gems, and the window that refines his sword.
class CXiangQianMgrTest : public EquipmentFixture {
protected:
    const char* Account() const override { return "zongshi"; }
    void SetUp() override {
        // The base comes first, since the hero and his sword are read right after it.
        GameFixture::SetUp();
        const CHero& hero = *GameHeroMgr::GetInstance()->GetMainHero();
        const SCharItem* sword = hero.GetHeroEquipByPart(enumTovu_Equip::eWeaponPart);
        WQ_Common_EquipUpgradeLogic::GetInstance()->ShowEquipUpgrade(sword->itembaseinfo.nOnlyInt,
                                                                     hero.OnlyID());
    }
    static std::int64_t Held(std::uint16_t gem) { return GameMain::m_GameMainPlayer->GetItemCount(gem); }
    void Answer(const char* button) {
        Click(button);
        Settle();
    }
};

TEST_F(CXiangQianMgrTest, GemsAreSetAndTakenOut) {
    // Taken before the gem goes in, so that the last check can demand exactly this value again.
    const int attack = Attack();
    Click("WQ_Common_EquipUpgrade/Icon_Gem1");
    EXPECT_NE(TextsOf("MessageBox").find("一阶赤玉"), std::string::npos);
    Answer("MessageBox/Button_Yes");
    EXPECT_EQ(Held(kRed), 1);
    EXPECT_EQ(TextOf("WQ_Common_EquipUpgrade/Label_Gem1"), "一阶赤玉");
    EXPECT_GE(Attack(), attack + 4);  // talents add to it
    EXPECT_TRUE(CXiangQianMgr::Instance()->CheckHoleCanOP_FoldDown(0, 0));

    // The hole is filled now, so the same icon asks about taking the gem out.
    Click("WQ_Common_EquipUpgrade/Icon_Gem1");
    Answer("MessageBox/Button_Yes");
    EXPECT_EQ(Held(kRed), 2);
    EXPECT_EQ(TextOf("WQ_Common_EquipUpgrade/Label_Gem1"), "赤玉");
    EXPECT_EQ(Attack(), attack);
}

TEST_F(CXiangQianMgrTest, AHoleOpensWithTheLevelAndTakesOneKind) {
    Server([](Player& player) { player.Give(kGreen, 1, false); });
    EXPECT_EQ(TextOf("WQ_Common_EquipUpgrade/Label_Gem5"), "50级");
    // The hero has level 45 and this hole wants 50. Hole 3 is open but takes neither red nor green
    // gems, so instead of the question the window with ways to get something opens.
    Click("WQ_Common_EquipUpgrade/Icon_Gem5");
    Click("WQ_Common_EquipUpgrade/Icon_Gem3");  // takes white ones
    EXPECT_FALSE(IsShown("MessageBox"));
    EXPECT_TRUE(IsShown("WQ_JumpTo"));
    const CXiangQianMgr& gems = *CXiangQianMgr::Instance();
    // Level and kind are tested apart: red is refused at 29 and taken at 30, green is refused at
    // 30 too.
    EXPECT_FALSE(gems.CheckHoleCanOP_XQ_AGem(0, 0, kRed, 29));
    EXPECT_TRUE(gems.CheckHoleCanOP_XQ_AGem(0, 0, kRed, 30));
    EXPECT_FALSE(gems.CheckHoleCanOP_XQ_AGem(0, 0, kGreen, 30));
    EXPECT_EQ(gems.GetNowCanXQPList()[0].chance, eEquipChance::Possible);
    // Numbers that belong to no hole give an empty result.
    EXPECT_FALSE(CXiangQianMgr::HoleAt(99));
    EXPECT_FALSE(CXiangQianMgr::HoleAt(140));
}

TEST_F(CXiangQianMgrTest, ThreeGemsBecomeABetterOne) {
    WQ_Common_EquipUpgradeLogic::GetInstance()->SetVisible(false);
    Recipes::ReadRecipeBooks();
    Server([](Player& player) {
        // A fixed seed makes the tries turn out the same in each run.
        player.game.random = Random(1);
        player.Give(kWhite, 3, false);
    });
    Click("WQ_GameMain/Button_Pack");
    // A failed try has to leave the three gems, or the loop ends early and the checks below fail.
    // Success turns three of 551 into one of 552.
    for (int tries = 0; Held(kWhite) == 3 && tries < 5; ++tries) {  // it may fail
        const CCharItem* gem = GameMain::m_GameMainPlayer->GetBag().GetItemByItemID(kWhite);
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(kWhite, gem->itembaseinfo.nOnlyInt, {.justShow = false});
        Click("WQ_GeneralItemTipsBox/Button_Use");
        Answer("MessageBox/Button_Yes");
    }
    EXPECT_EQ(Held(kWhite), 0);
    EXPECT_EQ(Held(kWhite + 1), 1);
}

}  // namespace
