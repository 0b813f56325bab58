/*
 * Drives the meridian windows by clicking named widgets, then compares labels, tips and buttons
 * with the main hero's own state. Each test prepares the player on the server through Server() and
 * calls ShowHero after changing the hero. A click then sends a request whose result is checked
 * once Settle() has run. The first test covers unlocking, the second covers upgrading and the
 * pause after a finished layer.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_Profile_VeinAcupointLogic.h"
#include "Brisol/roster/WQ_Profile_VeinInfoLogic.h"
#include "Brisol/roster/WQ_Profile_VeinLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "support/GameFixture.h"

namespace {

constexpr int kPill = 5704, kHerb = 211;  // what the first meridian takes to open, and its first layer
constexpr int kInternalSkill = 1613;

/// A hero opens meridians and practises them.
class WQ_Profile_VeinTest : public GameFixture {
protected:
    // Looks the hero up on each call, so checks before and after an answer read the current state.
    static const CHero& Hero() { return *GameHeroMgr::GetInstance()->GetMainHero(); }
    static void Open(int vein) { WQ_Profile_VeinLogic::GetInstance()->ShowHeroVein(Hero().OnlyID(), vein); }
    /// What the first meridian asks for, beside the pill.
    void Train() {
        // Grants everything but the pill, so that a test can still meet the lack of materials
        // after calling this. The loop gives 300 each of items 211, 212 and 213.
        Server([](Player& player) {
            TOVUHeroInfo& hero = player.MainHero();
            hero.vCharSkill[5] = {kInternalSkill, 1, 1, 1};
            hero.ustKungFuRepair.fill(100);
            player.ShowHero(hero);
            for (int layer = 0; layer < 3; ++layer) player.Give(kHerb + layer, 300, false);
        });
    }
};

TEST_F(WQ_Profile_VeinTest, TellsWhatIsMissingUntilTheMeridianOpens) {
    Open(0);
    // Called only to drop the tips so far; the comparison below expects exactly one new tip in the
    // list.
    Tips();
    EXPECT_EQ(TextOf("WQ_Profile_Vein/Label_VeinName"), "任脉");
    Click("WQ_Profile_Vein/Button_UnlockVein");
    EXPECT_EQ(Tips(), std::vector<std::string>{"尚未学会所需的武功"});
    Train();
    Click("WQ_Profile_Vein/Button_UnlockVein");
    EXPECT_EQ(Tips().front(), "材料不足");  // and the way to it
    // The lack of materials also opened this window, which has to go before the test clicks on.
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_JumpTo, false);
    // Both attempts were turned down in the client, so the server has not received any request to
    // open a meridian.
    EXPECT_TRUE(m_server.Received(Msg_C_S_Req_Tovu_Hero_JingMai_Grasp::kMsg.type).empty());

    Server([](Player& player) { player.Give(kPill, 1, false); });
    // Copied as a number before the click, because Hero() will show the raised value afterwards.
    const int health = Hero().GetFightAttribute(3);
    Click("WQ_Profile_Vein/Button_UnlockVein");
    EXPECT_FALSE(CanClick("WQ_Profile_Vein/Button_UnlockVein"));  // until the answer
    Settle();
    // Meridians count from 1 here: this is the one that Open(0) showed.
    EXPECT_EQ(Hero().GetJingMaiCeng(1), 1);
    EXPECT_GT(Hero().GetFightAttribute(3), health);
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(kPill), 0);
    EXPECT_TRUE(IsShown("WQ_Profile_Vein/Button_UpgradeVein"));
    EXPECT_NE(TextsOf("WQ_Profile_Vein/Grid_FightAttri").find("气血 +100"), std::string::npos);

    // The short window follows the same rules.
    WQ_Profile_VeinInfoLogic::GetInstance()->ShowHeroVeinInfo(Hero().OnlyID(), 2);
    Tips();
    Click("WQ_Profile_VeinInfo/Button_UnlockVein");
    EXPECT_EQ(Tips().front(), "材料不足");
}

TEST_F(WQ_Profile_VeinTest, ACompletedLayerIsCelebratedAndNothingGetsStuck) {
    Train();
    Server([](Player& player) {
        // Index 0 is the first meridian, at layer 1 and level 5. Two upgrades finish the layer: 5
        // to 6, then 6 to 7, which the hero holds as layer 2.
        player.MainHero().vJingMai[0] = {1, 5};
        player.ShowHero(player.MainHero());
    });
    auto& window = *WQ_Profile_VeinAcupointLogic::GetInstance();
    window.ShowHeroVeinAcupoint(Hero().OnlyID(), 1);
    EXPECT_EQ(TextOf("WQ_Profile_VeinAcupoint/Label_VeinLevel"), "一重 5级");
    Click("WQ_Profile_VeinAcupoint/Button_Upgrade");
    Settle();
    EXPECT_EQ(TextOf("WQ_Profile_VeinAcupoint/Label_VeinLevel"), "一重 6级");
    Click("WQ_Profile_VeinAcupoint/Button_Upgrade");
    Settle();
    // The hero is already in layer 2 while the label still shows level 7 of layer 1, and the
    // button stays locked until that display ends.
    EXPECT_EQ(Hero().GetJingMaiCeng(1), 2);
    EXPECT_EQ(TextOf("WQ_Profile_VeinAcupoint/Label_VeinLevel"), "一重 7级");  // as it was finished
    EXPECT_FALSE(CanClick("WQ_Profile_VeinAcupoint/Button_Upgrade"));
    Run(2);
    EXPECT_EQ(TextOf("WQ_Profile_VeinAcupoint/Label_VeinLevel"), "二重 0级");
    EXPECT_TRUE(CanClick("WQ_Profile_VeinAcupoint/Button_Upgrade"));

    // Closed while it is celebrated, it goes on when it opens again.
    Server([](Player& player) {
        // One upgrade short of finishing layer 2, so a single click starts the celebration again.
        player.MainHero().vJingMai[0] = {2, 6};
        player.ShowHero(player.MainHero());
    });
    Click("WQ_Profile_VeinAcupoint/Button_Upgrade");
    Settle();
    Click("WQ_Profile_VeinAcupoint/Button_Close");
    window.ShowHeroVeinAcupoint(Hero().OnlyID(), 1);
    // Reopening skips the rest of the celebration and shows the new layer at once. The upgrade
    // that follows proves that the lock did not outlive the closed window.
    EXPECT_EQ(TextOf("WQ_Profile_VeinAcupoint/Label_VeinLevel"), "三重 0级");
    Click("WQ_Profile_VeinAcupoint/Button_Upgrade");
    Settle();
    EXPECT_EQ(TextOf("WQ_Profile_VeinAcupoint/Label_VeinLevel"), "三重 1级");

    // Who has no herbs left and goes for them leaves all of this behind.
    window.SetVisible(false);
    // The meridian window is opened first so that two windows are up when the jump is taken; both
    // must close.
    Open(1);
    window.ShowHeroVeinAcupoint(Hero().OnlyID(), 1);
    Server([](Player& player) {
        // Takes the whole count of items 211 to 218, so the upgrade lacks herbs and offers the
        // jump entry instead.
        for (int herb = kHerb; herb < kHerb + 8; ++herb) player.Take(herb, player.Count(herb));
    });
    Click("WQ_Profile_VeinAcupoint/Button_Upgrade");
    Click("Entry_JumpOptionItem(Clone)/Button_Jump");
    EXPECT_FALSE(IsShown("WQ_Profile_VeinAcupoint"));
    EXPECT_FALSE(IsShown("WQ_Profile_Vein"));
}

}  // namespace
