/*
 * Checks windows that serve many parts of the game, such as the input box, the help and the
 * loading screen, along with the work UIUpdate does as time passes. Texts come from tables that
 * the tests fill themselves, the loading screen and the waiting sign follow the state of GameMain,
 * and Run moves the clock. Tables, GameMain and UIUpdate outlive a test, so what is changed there
 * is put back or taken into account.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "Brisol/login/ComProcessNet.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/tables/CLoadingTipsTable.h"
#include "Brisol/tables/CString_UITable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/HelpTipsLogic.h"
#include "Brisol/ui/InputMessageBoxLogic.h"
#include "Brisol/ui/LoadingMapLogic.h"
#include "Brisol/ui/eAllUIs.h"
#include "support/TableText.h"
#include "support/TemporaryFolder.h"
#include "support/TestPlayer.h"
#include "support/WindowFixture.h"

using enum eShowYesOrNoType;

namespace {

TEST(ComProcessNetTest, ColoursOfTheServer) {
    // The first two digits of a colour are dropped: {#FF19b5f4=b#} becomes [19b5f4]b[-]. A
    // written-out \n becomes a line break, and an equals sign outside a colour becomes a closing
    // bracket, too.
    EXPECT_EQ(ComProcessNet::CheckString("a{#FF19b5f4=b#}{#ff000000=c#}\\n1+1=2\n"),
              "a[19b5f4]b[-][000000]c[-]\n1+1]2\n");
}

class SharedWindowsTest : public WindowFixture {
protected:
    void TearDown() override {
        // GameMain is shared by all tests, so the next one would otherwise start in the game or
        // with a map still loading.
        GameMain::GetInstance()->SetIsLoginingMap(false);
        GameMain::GetInstance()->SwitchGameState(eGameState::eLoadGameFirstData);
        WindowFixture::TearDown();
    }
    /// A window that nobody has opened yet.
    template <typename T>
    T& Closed() {
        T* window = Open<T>();
        window->SetVisible(false);
        return *window;
    }
};

TEST_F(SharedWindowsTest, TheInputBoxGivesWhatThePlayerTypes) {
    InputMessageBoxLogic& box = Closed<InputMessageBoxLogic>();
    std::string heard;
    box.Show("注销", "请输入“确认”", eTypeYesNo,
             [&](bool yes) { heard += (yes ? "yes " : "no ") + box.InputValue(); });
    EXPECT_EQ(TextOf("Label_MessageInfo"), "请输入“确认”");
    EXPECT_FALSE(IsShown("Button_Confirm"));
    Type("InputLabel", "确认");
    Click("Button_Yes");
    // The typed text can already be read while the answer is given, and it is still there once the
    // box has closed.
    EXPECT_EQ(heard, "yes 确认");
    EXPECT_FALSE(box.IsShow());
    EXPECT_EQ(box.InputValue(), "确认");

    // A box that is opened from the answer of the one before stays open.
    box.Show("一", "", eTypeConfirm, [&box](bool) { box.Show("二", "", eTypeYesNo, {}); });
    // Showing the box again empties the input, so the word typed before can't pass for a new one.
    EXPECT_EQ(box.InputValue(), "");
    Click("Button_Confirm");
    EXPECT_EQ(TextOf("Label_Title"), "二");
}

TEST_F(SharedWindowsTest, HelpTexts) {
    FillTable<CString_clientTable>("1253,,天书说明,\n");
    HelpTipsLogic& help = Closed<HelpTipsLogic>();
    help.ShowOrHide(true, static_cast<eString_client_EnumType>(1253));
    EXPECT_EQ(TextOf("Label_HelpInfoDesc"), "天书说明");
    Click("Button_CloseHelpBox");
    EXPECT_FALSE(help.IsShow());
}

TEST_F(SharedWindowsTest, DesignedTextsAreKeysOfTheTable) {
    // Row 2 has an alternate text in its last column and row 1 has none. With the flag set, the
    // yes button takes the alternate and the no button falls back to the usual text.
    FillTable<CString_UITable>("1,否,,\n2,是,,好的\n");
    LogicCommon::m_bQuarn = true;  // the alternate presentation has texts of its own
    Closed<InputMessageBoxLogic>().Show("", "", eTypeYesNo, {});
    // Can be reset before the texts are read, because Show has already chosen them.
    LogicCommon::m_bQuarn = false;
    EXPECT_EQ(TextOf("Button_Yes"), "好的");
    EXPECT_EQ(TextOf("Button_No"), "否");
    // Empties the shared table, so that designed texts in later tests aren't replaced.
    FillTable<CString_UITable>("");
}

TEST_F(SharedWindowsTest, TheLoadingScreenStaysUntilTheMapIsComplete) {
    FillTable<CLoadingTipsTable>("0,多喝水,\n");
    Closed<LoadingMapLogic>();
    GameMain& game = *GameMain::GetInstance();
    game.SwitchGameState(eGameState::eLoading);
    game.SetLoadInfo("地形", 0.5f);
    Run(3.2);
    // The name and the share are joined, and 0.5 is written as a percentage with two decimals.
    EXPECT_EQ(TextOf("pb_val"), "地形50.00%");
    EXPECT_EQ(TextOf("tips"), "多喝水");
    // Entering the game isn't enough to close the screen, which still waits for the map.
    game.SwitchGameState(eGameState::eGame);
    EXPECT_TRUE(LoadingMapLogic::GetInstance()->IsShow());
    game.SetIsLoginingMap(false);  // the map's elements have arrived
    LoadingMapLogic::GetInstance()->SetVisible(false);
    EXPECT_FALSE(LoadingMapLogic::GetInstance()->IsShow());

    game.SwitchGameState(eGameState::eLoading);
    game.SwitchGameState(eGameState::eFight);  // nothing else arrives for these
    EXPECT_FALSE(LoadingMapLogic::GetInstance()->IsShow());

    game.SwitchGameState(eGameState::eLoading);
    game.SwitchGameState(eGameState::eGame);
    // Without the answer the screen gives up within 20 seconds and also clears the flag, so
    // nothing else goes on waiting for the map.
    Run(20);  // the answer is lost
    EXPECT_FALSE(LoadingMapLogic::GetInstance()->IsShow());
    EXPECT_FALSE(game.IsLoginingMap());
}

TEST_F(SharedWindowsTest, WaitingForTheServerShowsAfterHalfASecond) {
    Open(eUI_WaitServer)->SetVisible(false);
    const auto waits = [this] { return IsShown("Label_DescInfo"); };
    UIUpdate::ShowWait(true);
    Run(1);
    EXPECT_FALSE(waits());  // not in the game yet
    GameMain::GetInstance()->SwitchGameState(eGameState::eGame);
    UIUpdate::ShowWait(true);
    // Looks at 0.4 and at 0.6 seconds, on both sides of the delay.
    Run(0.4);
    EXPECT_FALSE(waits());
    Run(0.2);
    EXPECT_TRUE(waits());
    UIUpdate::ShowWait(false);
    Frame();
    EXPECT_FALSE(waits());
    UIUpdate::ShowWait(true);
    Run(1);
    // Leaving the game takes the sign away although nobody has called ShowWait(false).
    GameMain::GetInstance()->SwitchGameState(eGameState::eSelect);
    Frame();
    EXPECT_FALSE(waits());
}

TEST_F(SharedWindowsTest, ThePlayersOwnDataAreSavedOnceAMinute) {
    Open(eUI_WaitServer);
    TemporaryFolder folder;
    TestPlayer player;
    // Whether the file was written since the last look.
    const auto saved = [&folder] { return std::filesystem::remove(folder.Path() + "/save/charinfo.bytes"); };
    // The last save may have been that of another test, whose clock had gone further.
    bool first = false;
    // Each round lets 61 seconds pass and ends the loop at the first save. 200 rounds are 12200
    // seconds, which makes up for a clock that was more than three hours ahead.
    for (int minutes = 0; !first && minutes < 200; ++minutes) {
        Run(61);
        UIUpdate::OnSecond();
        // Removing the file tells whether it was there and clears the way for the next look, which
        // then finds only a newer save.
        first = saved();
    }
    EXPECT_TRUE(first);
    // The minute counts from the last save: nothing after 59 seconds, a save after 60.1, and none
    // when asked again at once.
    Run(59);
    UIUpdate::OnSecond();
    EXPECT_FALSE(saved());
    Run(1.1);
    UIUpdate::OnSecond();
    EXPECT_TRUE(saved());
    UIUpdate::OnSecond();
    EXPECT_FALSE(saved());
}

TEST_F(SharedWindowsTest, ManyRequestsAreServedOnce) {
    Open(eUI_WaitServer);
    int checks = 0;
    UIUpdate::OnCheckGuide = [&checks] { ++checks; };
    // Three requests before the next frame are merged into a single check.
    for (int i = 0; i < 3; ++i) UIUpdate::NowUpdateGuide();
    Run(0.2);
    EXPECT_EQ(checks, 1);
    // The callback refers to a local variable, so it must be gone before the test returns.
    UIUpdate::OnCheckGuide = {};
}

}  // namespace
