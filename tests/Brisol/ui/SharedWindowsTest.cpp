#include <gtest/gtest.h>

#include "Brisol/tables/CLoadingTipsTable.h"
#include "Brisol/tables/CString_UITable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/HelpTipsLogic.h"
#include "Brisol/ui/InputMessageBoxLogic.h"
#include "Brisol/ui/LoadingMapLogic.h"
#include "Brisol/ui/UIUpdate.h"
#include "support/TableText.h"
#include "support/TestPlayer.h"
#include "support/TestWindows.h"

using enum eShowYesOrNoType;

namespace {

class SharedWindowsTest : public testing::Test {
protected:
    ~SharedWindowsTest() override {
        GameMain::GetInstance()->SetIsLoginingMap(false);
        GameMain::GetInstance()->SwitchGameState(eGameState::eLoadGameFirstData);
    }
    TestWindows m_windows;
};

TEST_F(SharedWindowsTest, TheInputBoxGivesWhatThePlayerTypes) {
    InputMessageBoxLogic& box = *InputMessageBoxLogic::GetInstance();
    std::string heard;
    box.Show("注销", "请输入“确认”", eTypeYesNo,
             [&](bool yes) { heard += (yes ? "yes " : "no ") + box.InputValue(); });
    EXPECT_EQ(m_windows.Text(eUI_InputMessageBox, "Label_MessageInfo"), "请输入“确认”");
    EXPECT_FALSE(m_windows.Shown(eUI_InputMessageBox, "Button_Confirm"));
    EXPECT_TRUE(m_windows.Tap(eUI_InputMessageBox, "InputLabel"));
    m_windows.Type("确认");
    EXPECT_TRUE(m_windows.Tap(eUI_InputMessageBox, "Button_Yes"));
    EXPECT_EQ(heard, "yes 确认");
    EXPECT_FALSE(box.IsShow());
    EXPECT_EQ(box.InputValue(), "确认");

    // A box that is opened from the answer of the one before stays open.
    box.Show("一", "", eTypeConfirm, [&box](bool) { box.Show("二", "", eTypeYesNo, {}); });
    EXPECT_EQ(box.InputValue(), "");
    EXPECT_TRUE(m_windows.Tap(eUI_InputMessageBox, "Button_Confirm"));
    EXPECT_EQ(m_windows.Text(eUI_InputMessageBox, "Label_Title"), "二");
}

TEST_F(SharedWindowsTest, HelpTexts) {
    FillTable<CString_clientTable>("1253,,天书说明,\n");
    HelpTipsLogic::GetInstance()->ShowOrHide(true, static_cast<eString_client_EnumType>(1253));
    EXPECT_EQ(m_windows.Text(eUI_HelpTips, "Label_HelpInfoDesc"), "天书说明");
    EXPECT_TRUE(m_windows.Tap(eUI_HelpTips, "Button_CloseHelpBox"));
    EXPECT_FALSE(HelpTipsLogic::GetInstance()->IsShow());
}

TEST_F(SharedWindowsTest, DesignedTextsAreKeysOfTheTable) {
    FillTable<CString_UITable>("1,是,好的,当然\n2,好的,,\n");
    const TestWindows again;
    InputMessageBoxLogic::GetInstance()->Show("", "", eTypeYesNo, {});
    const SceneObject* yes = again.Find(eUI_InputMessageBox, "Button_Yes");
    EXPECT_EQ(yes->GetBelow<Label>()->Text(), "是");
    FillTable<CString_UITable>("");
}

TEST_F(SharedWindowsTest, TheLoadingScreenStaysUntilTheMapIsComplete) {
    FillTable<CLoadingTipsTable>("0,多喝水,\n");
    GameMain& game = *GameMain::GetInstance();
    game.SwitchGameState(eGameState::eLoading);
    game.SetLoadInfo("地形", 0.5f);
    m_windows.Run(3.2);
    EXPECT_EQ(m_windows.Text(eUI_LoadingMap, "pb_val"), "地形50.00%");
    EXPECT_EQ(m_windows.Text(eUI_LoadingMap, "tips"), "多喝水");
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
    m_windows.Run(20);  // the answer is lost
    EXPECT_FALSE(LoadingMapLogic::GetInstance()->IsShow());
    EXPECT_FALSE(game.IsLoginingMap());
}

TEST_F(SharedWindowsTest, WaitingForTheServerShowsAfterHalfASecond) {
    const auto waits = [this] { return m_windows.Shown(eUI_WaitServer, "Label_DescInfo"); };
    UIUpdate::ShowWait(true);
    m_windows.Run(1);
    EXPECT_FALSE(waits());  // not in the game yet
    GameMain::GetInstance()->SwitchGameState(eGameState::eGame);
    UIUpdate::ShowWait(true);
    m_windows.Run(0.4);
    EXPECT_FALSE(waits());
    m_windows.Run(0.2);
    EXPECT_TRUE(waits());
    UIUpdate::ShowWait(false);
    m_windows.Run();
    EXPECT_FALSE(waits());
    UIUpdate::ShowWait(true);
    m_windows.Run(1);
    GameMain::GetInstance()->SwitchGameState(eGameState::eSelect);
    m_windows.Run();
    EXPECT_FALSE(waits());
}

TEST_F(SharedWindowsTest, ThePlayersOwnDataAreSavedOnceAMinute) {
    TestPlayer player;
    m_windows.Run(61);
    UIUpdate::OnSecond();
    const int before = player.saves;
    m_windows.Run(59);
    UIUpdate::OnSecond();
    EXPECT_EQ(player.saves, before);
    m_windows.Run(1.1);
    UIUpdate::OnSecond();
    UIUpdate::OnSecond();
    EXPECT_EQ(player.saves, before + 1);
    EXPECT_EQ(player.seconds, 4);
}

TEST_F(SharedWindowsTest, ManyRequestsAreServedOnce) {
    int checks = 0;
    UIUpdate::OnCheckGuide = [&checks] { ++checks; };
    for (int i = 0; i < 3; ++i) UIUpdate::NowUpdateGuide();
    m_windows.Run(0.2);
    EXPECT_EQ(checks, 1);
    UIUpdate::OnCheckGuide = {};
}

}  // namespace
