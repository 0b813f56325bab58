/*
 * Plays the windows of the portrait and the settings, above all what becomes of an account when it
 * gets a name, is left or is ended. The tests click through the windows and tell the server
 * beforehand whether to answer, to stay silent or to cut the connection. The name of an account is
 * held in the Preferences, in the fields of the login and by the server, and after each
 * disturbance these must lead to the same character again. GuestTest starts with an account that
 * has no character and makes one before each test.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Config.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/WQ_SelectHeadIconUI.h"
#include "Brisol/messages/AccountMessages.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UIMessageManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/worldmap/WQ_SystemSettingLogic.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/io/Preferences.h"
#include "platform/ui/Finger.h"
#include "support/GameFixture.h"

namespace {

/// The player's portrait and the settings, with the real server.
class SettingWindowsTest : public GameFixture {
protected:
    // Expected words are looked up in the client's own table by number, so that a change of
    // wording there needs none here.
    static std::string Text(int id) { return CString_clientTable::GetString(id); }
};

TEST_F(SettingWindowsTest, OnlyAnOwnedHeroCanStandForThePlayer) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_SelectHeadIcon, true);
    Frame();
    EXPECT_EQ(TextOf("WQ_SelectHeadIcon/Label_RoleName"), GameMain::m_GameMainPlayer->GetPlayersName());
    const std::size_t owned = GameHeroMgr::GetInstance()->GetHeroList().size();
    SceneObject* grid = Finger::Find("WQ_SelectHeadIcon/Grid_HeadIconList");
    ASSERT_TRUE(grid);
    std::vector<SceneObject*> cells;
    // The grid may also hold cells that are switched off, and those are no heroes to choose from.
    for (std::size_t i = 0; i < grid->ChildCount(); ++i)
        if (grid->Child(i)->ActiveSelf()) cells.push_back(grid->Child(i));
    // More cells than owned heroes means that some hero is not owned. The test relies on the owned
    // ones standing first: the last cell must be refused and the second accepted.
    ASSERT_GT(cells.size(), owned);
    UIMessageManager::GetInstance()->OnClick(cells.back());
    EXPECT_EQ(Tips(), std::vector<std::string>{Text(635)});
    UIMessageManager::GetInstance()->OnClick(cells[1]);
    const std::uint16_t chosen = cells[1]->Get<SelectHeadIconCtrl>()->HeroId;
    // The choice counts once the player's record holds it, which takes a while after the click.
    EXPECT_TRUE(Until(
        [chosen] { return GameMain::m_GameMainPlayer->Record().baseinfo.aptotic.ucHeadPic == chosen; }));
}

TEST_F(SettingWindowsTest, ASwitchIsKeptAtOnce) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_SystemSetting, true);
    Frame();
    Click("WQ_SystemSetting/Toggle_CloseMusic");
    Click("WQ_SystemSetting/Toggle_CloseMusic");
    EXPECT_TRUE(SoundManager::GetInstance()->IsCloseBgMusic());
    // The setting is stored as text while the window is still open, so nothing depends on closing
    // it.
    EXPECT_EQ(Config::GetInstance()->GetValue("CloseBgMusic"), "True");
    // SoundManager is shared by all tests in the process, so the music is allowed again.
    SoundManager::GetInstance()->SetCloseBgMusic(false);
}

// Plays under a guest's name. Such an account is offered the button that binds it to a name, and
// loses the button once it has one.
class GuestTest : public SettingWindowsTest {
protected:
    const char* Account() const override { return "zq26637618"; }
    // Makes a character where the base class would choose one: the story has to be passed before a
    // name can be typed. Later tests look for this name to know that the same character has come
    // back.
    void ChooseCharacter() override {
        ASSERT_TRUE(Until([this] { return CanClick("Story/Button_Next"); }));
        Click("Story/Button_Next");
        Type("Create/input_usename", "林小鱼");
        Click("Create/Btn_Enter");
    }
    /// As far as the button that asks for the name.
    void EnterNewName() {
        // Types the name but does not send it, so that a test can first cut the connection or
        // watch the button.
        GuideData::GetInstance()->SetAllGuideFinished();
        Show(eUI_WQ_SystemSetting);
        Click("WQ_SystemSetting/Button_BindAccount");
        Type("BindAccount/usename", "linxiaoyu");
        Type("BindAccount/password", "secret");
    }
};

TEST_F(GuestTest, AGuestBindsTheAccountInTheGame) {
    const auto bind = [this](const char* name) {
        Type("BindAccount/usename", name);
        Type("BindAccount/password", "secret");
        Click("BindAccount/btn_BindAccount");
        // The answer must have come before the windows and the stored name are looked at.
        Settle();
    };
    GuideData::GetInstance()->SetAllGuideFinished();
    Show(eUI_WQ_SystemSetting);
    Click("WQ_SystemSetting/Button_BindAccount");
    bind("xiake");  // somebody else's
    EXPECT_EQ(Tips(), std::vector<std::string>{"该名字已被使用"});
    EXPECT_TRUE(IsShown("BindAccount"));
    // A refused name changes nothing: the window stays open and the old name is still the one in
    // use.
    EXPECT_EQ(TextOf("WQ_SystemSetting/Label_DeviceID"), "zq26637618");
    bind("linxiaoyu");
    EXPECT_FALSE(IsShown("BindAccount"));
    EXPECT_EQ(TextOf("WQ_SystemSetting/Label_DeviceID"), "linxiaoyu");
    EXPECT_FALSE(IsShown("WQ_SystemSetting/Button_BindAccount"));
    EXPECT_EQ(Preferences::Get().GetText("AccountName"), "linxiaoyu");

    GameMain::GetInstance()->ExitGame();
    Run(1);
    EXPECT_EQ(TextOf("Login/usename"), "linxiaoyu");
    // Nothing is typed here, so both the new name and its password must have been kept from the
    // binding.
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetPlayersName(), "林小鱼");
}

TEST_F(GuestTest, TheAccountKeepsItsNewNameWhenTheAnswerIsLost) {
    bool isLost = false;
    // std::exchange hands back the old value and leaves true behind. The first request to bind
    // finds false and is cut off; a second one finds true and gets the usual answer. The type is
    // compared first, so other messages never touch the flag.
    m_server.ChangeAnswers([&isLost](int type, Steps usual) {
        return type == MsgBindAccountID::kMsg.type && !std::exchange(isLost, true) ? Steps{Action::Cut}
                                                                                   : usual;
    });
    EnterNewName();
    Click("BindAccount/btn_BindAccount");
    EXPECT_TRUE(Until([&isLost] { return isLost; }));
    // Nobody clicks a second time. The client itself has to find out after the cut that the name
    // is now its own.
    EXPECT_TRUE(Until([] { return Preferences::Get().GetText("AccountName") == "linxiaoyu"; }));
}

TEST_F(GuestTest, WhoLeavesBeforeTheAnswerFindsHisCharacterAgain) {
    const auto bind = [this] {
        EnterNewName();
        Click("BindAccount/btn_BindAccount");
        Settle();
    };
    // Logs in with whatever the fields hold, so it also proves that they were left with a name and
    // a password that fit.
    const auto comeBack = [this] {
        GameMain::GetInstance()->ExitGame();
        Run(1);
        Click("Login/btn_login_ok");
        EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
        EXPECT_EQ(GameMain::m_GameMainPlayer->GetPlayersName(), "林小鱼");
    };
    // An empty list of steps means silence, and it holds for the next request only. The first bind
    // therefore gets no answer, and the player leaves without knowing how it ended; the second is
    // answered as usual.
    m_server.Next(MsgBindAccountID::kMsg.type, {});
    bind();
    comeBack();
    bind();
    EXPECT_EQ(Preferences::Get().GetText("AccountName"), "linxiaoyu");
    comeBack();
}

TEST_F(GuestTest, WhoComesByTheFormerNameKeepsTheNewOne) {
    EnterNewName();
    Click("BindAccount/btn_BindAccount");
    Settle();
    // Two logins by the former name and its password, then one by the new name. The second shows
    // that the first did not use up the former name.
    for (const auto& [name, password] :
         {std::pair(Account(), "jianghu"), {Account(), "jianghu"}, {"linxiaoyu", "secret"}}) {
        GameMain::GetInstance()->ExitGame();
        Run(1);
        Type("Login/usename", name);
        Type("Login/password", password);
        Click("Login/btn_login_ok");
        EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
        // The next line reads through this pointer, so the test has to stop here if there is no
        // player.
        ASSERT_TRUE(GameMain::m_GameMainPlayer);
        EXPECT_EQ(GameMain::m_GameMainPlayer->GetPlayersName(), "林小鱼");
    }
}

TEST_F(GuestTest, NobodyAsksForAnotherNameBeforeTheAnswer) {
    Steps late;
    // Puts the answer aside in late and gives back what late held before, which is nothing for the
    // first request. A second request would be given the answer to the first.
    m_server.ChangeAnswers([&late](int type, Steps usual) {
        return type == MsgBindAccountID::kMsg.type ? std::exchange(late, std::move(usual)) : usual;
    });
    EnterNewName();
    Click("BindAccount/btn_BindAccount");
    // Six seconds pass without an answer, and the button must still refuse a click after them.
    Run(6);
    EXPECT_FALSE(CanClick("BindAccount/btn_BindAccount"));  // its answer would be taken for the other's
    m_server.Push(late);
    EXPECT_TRUE(Until([] { return Preferences::Get().GetText("AccountName") == "linxiaoyu"; }));
}

TEST_F(GuestTest, AGuestBindsTheAccountWhileTheConnectionIsMadeAgain) {
    EnterNewName();
    m_server.Push({Action::Cut});
    // The click below has to fall into the time in which the client is finding its way back, so
    // the test waits for that state first.
    EXPECT_TRUE(Until([] { return LoginSession::GetInstance()->IsBackToWorld(); }));
    Click("BindAccount/btn_BindAccount");
    EXPECT_TRUE(Until([] { return Preferences::Get().GetText("AccountName") == "linxiaoyu"; }));
    EXPECT_EQ(LoginSession::GetInstance()->GetStep(), LoginSession::Step::Play);
    // Exactly one request: it was not lost with the old connection, nor sent once more over the
    // new one.
    EXPECT_EQ(m_server.Received(MsgBindAccountID::kMsg.type).size(), 1u);
}

TEST_F(GuestTest, TheNameIsNotGivenToTheAccountThatLogsInNext) {
    // No request to bind is ever answered here, so the guest leaves with one still open.
    m_server.ChangeAnswers(
        [](int type, Steps usual) { return type == MsgBindAccountID::kMsg.type ? Steps{} : usual; });
    EnterNewName();
    Click("BindAccount/btn_BindAccount");
    Settle();
    GameMain::GetInstance()->ExitGame();
    Run(1);
    Type("Login/usename", "xiake");
    Type("Login/password", "jianghu");
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    // A return to the world is the moment at which an open request could be sent again, so one is
    // forced on the second account.
    m_server.Push({Action::Cut});
    // Waits for the return to begin and then for it to end. Without the first wait the second
    // would be over at once, before the cut is even noticed.
    EXPECT_TRUE(Until([] { return LoginSession::GetInstance()->IsBackToWorld(); }));
    EXPECT_TRUE(Until([] { return !LoginSession::GetInstance()->IsBackToWorld(); }));
    Settle();
    // The one request is the guest's own; the account that came after him has sent none.
    EXPECT_EQ(m_server.Received(MsgBindAccountID::kMsg.type).size(), 1u);
}

TEST_F(GuestTest, AGuestHearsWhatHeLosesWithHisAccount) {
    GuideData::GetInstance()->SetAllGuideFinished();
    Show(eUI_WQ_SystemSetting);
    Click("WQ_SystemSetting/Button_SwitchAccount");
    EXPECT_EQ(Message(), Text(1614));
}

TEST_F(GuestTest, WhoseAccountHasEndedStartsAnewAlsoWhenTheAnswerIsLost) {
    GuideData::GetInstance()->SetAllGuideFinished();
    // Must be set before the boxes are confirmed, as it applies to the next request to delete.
    m_server.Next(Msg_C_S_Req_Delete_Account::kMsg.type, {Action::Cut});
    Show(eUI_WQ_SystemSetting);
    Click("WQ_SystemSetting/Button_DelAccount");
    Type("InputMessageBox/InputLabel", Text(1060));
    Click("InputMessageBox/Button_Yes");
    Click("MessageBox/Button_Yes");
    // The same words meet a login to an ended account in the next test. So the client learns that
    // the account is gone although the answer never came.
    EXPECT_TRUE(Until([this] { return Message() == Text(1061); }));
    EXPECT_TRUE(LoginLogic::IsGuest(TextOf("Login/usename")));
    // The login offers a guest's name again, but a new one, as the old account cannot be used any
    // more.
    EXPECT_NE(TextOf("Login/usename"), Account());
}

TEST_F(GuestTest, WhoTriesAnAccountThatHasEndedKeepsHisOwn) {
    // The server knows this account but holds it as ended, so the right password does not help.
    m_server.AddAccount({.name = "linqingfeng", .password = "jianghu", .hidden = "deleted"});
    GameMain::GetInstance()->ExitGame();
    Run(1);
    Type("Login/usename", "linqingfeng");
    Type("Login/password", "jianghu");
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([this] { return Message() == Text(1061); }));
    Click("MessageBox/Button_Confirm");
    // The failed attempt must not replace the guest's own name. His password is not typed again
    // either, so it has to be kept as well.
    EXPECT_EQ(TextOf("Login/usename"), Account());
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
}

TEST_F(SettingWindowsTest, AnotherAccountBeginsAtTheLogin) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_SystemSetting, true);
    EXPECT_FALSE(IsShown("WQ_SystemSetting/Button_BindAccount"));  // it has a name of its own
    Click("WQ_SystemSetting/Button_SwitchAccount");
    Click("MessageBox/Button_Yes");
    Run(1);
    EXPECT_FALSE(GameMain::m_GameMainPlayer);
    EXPECT_TRUE(CanClick("Login/btn_login_ok"));
}

TEST_F(SettingWindowsTest, AccountsEndOnlyWithTheRightWords) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_SystemSetting, true);
    const auto confirm = [this](const std::string& words) {
        Click("WQ_SystemSetting/Button_DelAccount");
        // With no words the box is confirmed just as it opened.
        if (!words.empty()) Type("InputMessageBox/InputLabel", words);
        Click("InputMessageBox/Button_Yes");
        Click("MessageBox/Button_Yes");
    };
    confirm("");
    // A single space too many is enough to be refused: the words are compared exactly.
    confirm(Text(1060) + " ");
    EXPECT_EQ(Tips(), (std::vector<std::string>{Text(1059), Text(1059)}));
    // Settles first, so that a request still on its way is counted too. That matters above all
    // where none is expected.
    const auto requests = [this] {
        Settle();
        return m_server.Received(Msg_C_S_Req_Delete_Account::kMsg.type).size();
    };
    EXPECT_EQ(requests(), 0u);
    EXPECT_NE(Text(1056).find(Text(1060)), std::string::npos);  // the player is told them
    confirm(Text(1060));
    EXPECT_EQ(requests(), 1u);
    EXPECT_EQ(Message(), Text(1058));

    GameMain::GetInstance()->ExitGame();
    EXPECT_TRUE(LoginLogic::IsGuest(TextOf("Login/usename")));  // a new one
    Type("Login/usename", "xiake");
    Type("Login/password", "jianghu");
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([this] { return Message() == Text(1061); }));
    // Runs in the server's game, where the character must be gone too, and not merely out of reach
    // of the login.
    m_server.Play([](Game& game) { EXPECT_FALSE(game.Find("青衫客")); });
}

}  // namespace
