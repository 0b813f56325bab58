/*
 * Tests the windows around the login without a server: the agreement, the notices, the choice of a
 * server, registration, the keys, and how name and password are kept on disk. The listed servers
 * lie on port 1 of the own machine, where a connection is expected to fail, so a login that ends
 * with the connection message has passed the client's own checks. Restart ends the client and
 * starts it again on the same files, which tells what was truly saved from what was just in
 * memory.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "Brisol/config/Config.h"
#include "Brisol/config/ServerListXML.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/UserAgreementContentLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UIMessageManager.h"
#include "platform/InputState.h"
#include "platform/Log.h"
#include "platform/World.h"
#include "platform/draw/Window.h"
#include "platform/io/KeptFiles.h"
#include "platform/io/Preferences.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "support/ClientFixture.h"
#include "support/TableText.h"

using enum eString_client_EnumType;

namespace {

std::string Text(eString_client_EnumType type) {
    return CString_clientTable::GetString(type);
}

class LoginWindowsTest : public ClientFixture {
protected:
    // Runs again at every Restart and empties the settings in memory. An account seen after a
    // restart has therefore been read back from the disk.
    void SetUp() override {
        ClientFixture::SetUp();
        *ServerListXML::Instance() = {};
        // The second server is marked as new, which decides the one shown at the first start.
        ServerListXML::Instance()->LoadXML(
            "<l><server id='1' name='清风镇' ip='127.0.0.1' port='1' Backip='127.0.0.1' Backport='1' "
            "IsNew='0'/>"
            "<server id='2' name='落霞山' ip='127.0.0.1' port='1' Backip='127.0.0.1' Backport='1' "
            "IsNew='1'/></l>");
        Config::GetInstance()->Load(AsBytes("ServerName=\nAccountName=\nAccountPassWord=\n"));
    }
    void Open() { GameMain::GetInstance()->SwitchGameState(eGameState::eLogin); }
    // The flag has to be set before the window opens. One box still comes then, and it has to be
    // closed before the login window can be used.
    void OpenWithoutNotices() {
        Preferences::Get().SetInt("FirstInstall", 0);
        Open();
        Click("MessageBox/Button_Confirm");
    }
    /// The client ends and starts again; meanwhile something may happen to its files.
    void Restart(const std::function<void()>& happens = [] {}) {
        // The preferences are written out before the client ends, so that the function called in
        // between finds all files on the disk and may change them while no client is running.
        Preferences::Get().Save();
        TearDown();
        happens();
        SetUp();
        Open();
    }
    // Looks for a part of the text, as several tips can be on the screen together.
    bool ShowsTip(eString_client_EnumType type) {
        return TextsOf("MessageTips").find(Text(type)) != std::string::npos;
    }
};

TEST_F(LoginWindowsTest, TheFirstStart) {
    Open();
    EXPECT_FALSE(CanClick("Login/btn_login_ok"));  // the agreement comes first
    // Rejecting asks once more, and No leads back to the agreement, which can then still be
    // accepted.
    Click("UserAgreementBox/Button_Reject");
    Click("MessageBox/Button_No");
    Click("UserAgreementBox/Button_Label_Agr1");
    EXPECT_NE(TextsOf("UserAgreementContent").find("未成年人"), std::string::npos);
    Click("UserAgreementContent/btn_Close");
    Click("UserAgreementBox/Button_Accept");
    EXPECT_EQ(Message(), Text(eEnumType_WQ_WeiChengNianTiShi));
    Click("MessageBox/Button_Confirm");

    // The label begins with the id of the server, so the first character is enough to tell which
    // one is chosen.
    EXPECT_EQ(TextOf("Login/Label_BtnName").substr(0, 1), "2");  // the new server
    const std::string name = TextOf("Login/usename");
    // A first start makes up an account: a name of ten characters that begins with "zq" and a
    // password of five.
    EXPECT_EQ(name.size(), 10u);
    EXPECT_EQ(name.substr(0, 2), "zq");
    EXPECT_EQ(TextOf("Login/password").size(), 5u);

    // Leaves the login state and comes back. The made-up account must stay the same and not be
    // drawn anew.
    GameMain::GetInstance()->SwitchGameState(eGameState::eLoadGameFirstData);
    Open();
    EXPECT_EQ(Message(), "");  // once a day
    EXPECT_EQ(TextOf("Login/usename"), name);
}

TEST_F(LoginWindowsTest, WhoDeclinesHasNotAgreed) {
    OpenWithoutNotices();
    Click("Login/btn_login_Register");
    // Lists every toggle with its name and state. Comparing two lists shows whether anything was
    // ticked, without naming the toggle that should change.
    const auto marks = [] {
        std::string marks;
        for (const Toggle* toggle : Canvas::Get().Root().AllBelow<Toggle>())
            marks += toggle->Owner()->Name() + (toggle->Value() ? " on\n" : " off\n");
        return marks;
    };
    const std::string before = marks();
    Click("LoginRegister/btn_ShowProtocol");
    Click("UserAgreementContent/btn_Close");
    EXPECT_EQ(marks(), before);
    Click("LoginRegister/btn_ShowProtocol");
    Click("UserAgreementContent/btn_Agree");
    EXPECT_NE(marks(), before);
}

TEST_F(LoginWindowsTest, AGuestKeepsTheAccountWhateverFileIsLost) {
    Open();
    // Taken before anything is lost; every restart below has to bring back exactly these two.
    const std::string name = TextOf("Login/usename"), password = TextOf("Login/password");
    LoginLogic::KeepSecondCopy();  // the guest has entered the world
    const std::string settings = PersistentFolder() + "/LoginConfig.ini", key = PersistentFolder() + "/key";
    /// Takes what `ends` leaves of the line that begins so.
    const auto cut = [&](std::string_view line, std::size_t ends) {
        // Copied at once, because the bytes of the file are a temporary that is gone after this
        // statement.
        std::string text(AsText(*ReadFile(settings)));
        const std::size_t begin = text.find(line);
        ASSERT_NE(begin, std::string::npos);
        // Keeps the first `ends` characters of the line and its line break. "AccountName=" has 12
        // characters, so 12 leaves an empty value and 0 an empty line; "AccountPassWord=" has 16,
        // so 26 leaves ten characters of the value.
        text.erase(begin + ends, text.find('\n', begin) - begin - ends);
        WriteFile(settings, text);
    };
    // Each entry destroys one thing and leaves the rest. Files may be missing, empty, cut or full
    // of other bytes, since a value that is there but wrong must be noticed as well.
    const std::pair<const char*, std::function<void()>> kLosses[] = {
        {"no settings", [&] { RemoveFile(settings); }},
        {"empty settings", [&] { WriteFile(settings, ""); }},
        {"damaged settings", [&] { WriteFile(settings, std::string(300, '\0')); }},
        {"no name", [&] { cut("AccountName=", 0); }},
        {"an empty name", [&] { cut("AccountName=", 12); }},
        {"no password", [&] { cut("AccountPassWord=", 0); }},
        {"half a password", [&] { cut("AccountPassWord=", 50); }},
        {"some letters of a password", [&] { cut("AccountPassWord=", 26); }},
        {"no key", [&] { RemoveFile(key); }},
        {"damaged key", [&] { WriteFile(key, std::string(32, 'x')); }},
        {"cut key", [&] { WriteFile(key, "x"); }},
        {"no preferences", [&] { RemoveFile(PersistentFolder() + "/preferences.xml"); }},
    };
    // The losses follow each other on the same files. Each restart must therefore also repair the
    // damage, or the next loss would come on top of it and find two things missing.
    for (const auto& [loss, happens] : kLosses) {
        Restart(happens);
        EXPECT_EQ(TextOf("Login/usename"), name) << loss;
        EXPECT_EQ(Config::GetInstance()->GetValue("AccountPassWord"), password) << loss;
    }
    // Without any key the name is still known, and no other password takes the place of the old one.
    const auto line = [&] {
        // From the password's entry to the end of the file, as it is stored.
        const std::string text(AsText(*ReadFile(settings)));
        return text.substr(text.find("AccountPassWord"));
    };
    const std::string before = line();
    // With the key and its copy gone the password can't be read any more. The field stays empty,
    // and the stored line must not be overwritten.
    Restart([&] { RemoveFile(key), RemoveFile(key + ".copy"); });
    EXPECT_EQ(TextOf("Login/usename"), name);
    EXPECT_EQ(TextOf("Login/password"), "");
    EXPECT_EQ(line(), before);
}

TEST_F(LoginWindowsTest, AnAccountThatTheDiskDoesNotTake) {
    const std::string settings = PersistentFolder() + "/LoginConfig.ini";
    Preferences::Get().SetInt("FirstInstall", 0);
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    // A folder in the place of the file makes every attempt to write the settings fail.
    Restart([&] { RemoveFile(settings), MakeFolder(settings); });
    Click("MessageBox/Button_Confirm");
    const std::string name = TextOf("Login/usename"), password = TextOf("Login/password");
    Click("Login/btn_login_ok");
    // As the account can't be saved, the player is shown name and password to write down. The
    // login itself still goes on with them.
    EXPECT_NE(Message().find(name), std::string::npos);  // before anything can be lost
    EXPECT_NE(Message().find(password), std::string::npos);
    Click("MessageBox/Button_Confirm");
    EXPECT_EQ(GameFrame::GetInstance()->GetUseName(), name);

    std::filesystem::remove(settings);  // there is room again
    // What couldn't be written before is kept in memory and has to reach the disk now, as the
    // restart shows.
    SaveKeptFiles();
    Restart();
    EXPECT_EQ(TextOf("Login/usename"), name);
    EXPECT_EQ(Config::GetInstance()->GetValue("AccountPassWord"), password);
}

TEST_F(LoginWindowsTest, TheTabKeyLeadsToTheNextField) {
    OpenWithoutNotices();
    // The password is emptied first and the name typed last, so that the name field has the focus
    // when the key is pressed.
    Type("Login/password", "");
    Type("Login/usename", "lin");
    const auto press = [] {
        Canvas::Get().HandleInput({.type = InputEvent::Type::Key, .key = Key::Tab, .down = true});
    };
    press();
    Canvas::Get().Input().Text("secret");
    // From the last field the key leads back to the first, and the text is added at its end: "lin"
    // becomes "ling".
    press();
    Canvas::Get().Input().Text("g");
    EXPECT_EQ(TextOf("Login/usename"), "ling");
    EXPECT_EQ(TextOf("Login/password"), "secret");
}

TEST_F(LoginWindowsTest, TheEscapeKeyClosesWhatLiesOnTop) {
    OpenWithoutNotices();
    Click("Login/Button_LoginSelectServer");
    // A whole stroke, with a frame each for down and up. BeginFrame ends what counts as pressed in
    // one frame, so the next call is seen as a new stroke.
    const auto press = [this] {
        InputState::Get().Handle({.type = InputEvent::Type::Key, .key = Key::Escape, .down = true});
        Frame();
        InputState::Get().BeginFrame();
        InputState::Get().Handle({.type = InputEvent::Type::Key, .key = Key::Escape});
        Frame();
        InputState::Get().BeginFrame();
    };
    // The first stroke closes the server list and must not go through to the login window below
    // it.
    press();
    EXPECT_TRUE(IsShown("Login/btn_login_ok"));
    press();  // nothing is left to close
    EXPECT_TRUE(IsShown("Login/btn_login_ok"));
    MessageBoxLogic::ShowAlarm("公告");
    press();
    EXPECT_EQ(Message(), "");
}

TEST_F(LoginWindowsTest, AnotherServerIsChosen) {
    OpenWithoutNotices();
    Type("Login/usename", "linqingfeng");
    Click("Login/Button_LoginSelectServer");
    // The list takes the place of the form. Choosing a row brings the form back with the name
    // already typed, and keeps the server in the settings.
    EXPECT_FALSE(IsShown("Login/panel_login"));
    Click("Login/SelectServerListItem(Clone)");
    EXPECT_EQ(TextOf("Login/Label_BtnName").substr(0, 1), "1");
    EXPECT_EQ(Config::GetInstance()->GetValue("ServerName"), "清风镇");
    EXPECT_EQ(TextOf("Login/usename"), "linqingfeng");
}

TEST_F(LoginWindowsTest, AServerThatCanNotBeReached) {
    OpenWithoutNotices();
    Click("Login/btn_login_ok");
    // Without the agreement there is a message at once and no attempt to connect; with it the same
    // click leads to the failed connection.
    EXPECT_NE(Message(), "");  // not agreed
    Click("MessageBox/Button_Confirm");
    Click("Login/Button_Toggle_Agree");
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([&] { return Message() == Text(eEnumType_TimeLongConnectFailed); }));
}

TEST_F(LoginWindowsTest, AccountsThatCanNotLogIn) {
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    OpenWithoutNotices();
    const struct {
        const char *name, *password;
        eString_client_EnumType message;
    } kCases[] = {{"", "secret", eEnumType_EnterUsePass},
                  {"lin", "", eEnumType_EnterUsePass},
                  {"lin", "密码密码密码密码", eEnumType_UsePassError_1}};  // 24 bytes
    for (const auto& [name, password, message] : kCases) {
        Type("Login/usename", name);
        Type("Login/password", password);
        Click("Login/btn_login_ok");
        EXPECT_EQ(Message(), Text(message));
        Click("MessageBox/Button_Confirm");
    }
    // The field stops at 20 characters, so letters alone can't get too long. Eight Chinese
    // characters fit into it but take 8 * 3 = 24 bytes, which is why the length is checked again
    // at the login.
    Type("Login/password", "123456789012345678901234");
    EXPECT_EQ(TextOf("Login/password").size(), 20u);
}

TEST_F(LoginWindowsTest, AnAccountThatIsNotRemembered) {
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    OpenWithoutNotices();
    Type("Login/usename", "linqingfeng");
    // The box is ticked at the start; this click clears it, and the login then has to leave both
    // values empty in the settings.
    Click("Login/checkbox_usename");
    Click("Login/btn_login_ok");
    EXPECT_EQ(Config::GetInstance()->GetValue("AccountName"), "");
    EXPECT_EQ(Config::GetInstance()->GetValue("AccountPassWord"), "");
}

TEST_F(LoginWindowsTest, Registration) {
    OpenWithoutNotices();
    Click("Login/btn_login_Register");
    const auto press = [&] { Click("LoginRegister/btn_LoginRegister"); };
    // The consent is checked before the fields, which are still empty here.
    press();
    EXPECT_EQ(Message(), Text(eEnumType_WQ_IdentityCheck_Tips_Err1));
    Click("MessageBox/Button_Confirm");
    Click("LoginRegister/btn_ShowProtocol");
    Click("UserAgreementContent/btn_Agree");

    Type("LoginRegister/usename", "linqingfeng");
    Type("LoginRegister/password", "Secret");
    // The tries go from a missing repetition to one that differs in a capital letter, and then to
    // the right one. The first two give tips and leave the form open.
    press();
    EXPECT_TRUE(Until([&] { return ShowsTip(eEnumType_EnterUsePass); }));
    Type("LoginRegister/password1", "secret");
    press();
    EXPECT_TRUE(Until([&] { return ShowsTip(eEnumType_LoginRegister); }));
    Type("LoginRegister/password1", "Secret");
    press();
    // A registration that passes fills the login form and logs in at once, so the connection
    // message comes without another click.
    EXPECT_EQ(TextOf("Login/usename"), "linqingfeng");
    EXPECT_TRUE(Until([&] { return Message() == Text(eEnumType_TimeLongConnectFailed); }));
}

TEST_F(LoginWindowsTest, ANewAccountLogsInThoughItIsNotRemembered) {
    OpenWithoutNotices();
    Click("Login/checkbox_usename");
    Click("Login/btn_login_Register");
    Click("LoginRegister/btn_ShowProtocol");
    Click("UserAgreementContent/btn_Agree");
    Type("LoginRegister/usename", "linqingfeng");
    Type("LoginRegister/password", "Secret");
    Type("LoginRegister/password1", "Secret");
    Click("LoginRegister/btn_LoginRegister");
    // The login takes the account from GameFrame and not from the settings, which have to stay
    // empty because the box for remembering was cleared.
    EXPECT_EQ(GameFrame::GetInstance()->GetUseName(), "linqingfeng");
    EXPECT_EQ(GameFrame::GetInstance()->PassWord(), "Secret");
    EXPECT_EQ(Config::GetInstance()->GetValue("AccountName"), "");
}

TEST_F(LoginWindowsTest, OfTwoServersWithOneNameTheShownOneIsConnected) {
    *ServerListXML::Instance() = {};
    std::string list = "<l>";
    for (const char* id : {"1", "2"})
        list += std::string("<server id='") + id + "' name='清风镇' ip='127.0.0." + id +
                "' port='1' Backip='127.0.0.1' Backport='1' IsNew='0'/>";
    ServerListXML::Instance()->LoadXML(list + "</l>");
    // The settings keep just the name of a server, which fits both here. Either may be shown at
    // the start, but the address used must belong to the one shown.
    Config::GetInstance()->SetValue("ServerName", "清风镇");
    OpenWithoutNotices();
    const auto connected = [] { return GameFrame::GetInstance()->LoginServer().address; };
    EXPECT_EQ(connected(), "127.0.0." + TextOf("Login/Label_BtnName").substr(0, 1));
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    for (std::size_t row : {0u, 1u}) {
        Click("Login/Button_LoginSelectServer");
        // Looked up anew in each round, after the list has been opened again.
        SceneObject* rows = World::Get().Find("Grid_ServerList");
        ASSERT_TRUE(rows);
        // The row is clicked through its object, because the name of a row doesn't tell the two
        // apart.
        UIMessageManager::GetInstance()->OnClick(rows->Child(row));
        EXPECT_EQ(TextOf("Login/Label_BtnName").substr(0, 1), std::to_string(row + 1));
        Click("Login/btn_login_ok");
        EXPECT_EQ(connected(), "127.0.0." + std::to_string(row + 1));
        // Waits for the failed connection and closes its box, so that the next round can reach the
        // list.
        EXPECT_TRUE(Until([&] { return IsShown("MessageBox"); }));
        Click("MessageBox/Button_Confirm");
    }
}

TEST_F(LoginWindowsTest, LinesOfADocument) {
    FillTable<CUserAgreement_StringTable>(
        "1,,Title,\n3,,one|r|rtwo|r[url=https://example.com][u]three[/u][/url]|rfour,\n4,,short,");
    using enum eUserAgreement_String_EnumType;
    UserAgreementContentLogic& window = *UserAgreementContentLogic::GetInstance();
    window.Show(eEnumType_UserAgreement_Title_Arg1, eEnumType_UserAgreement_Content_1);
    Frame();
    // Found at 0, so the text begins this way. Each |r starts a new line, but two in a row leave
    // no empty one between "one" and "two".
    EXPECT_EQ(TextsOf("UserAgreementContent").find("Title\none\ntwo\n[url"), 0u);
    EXPECT_FALSE(CanClick("UserAgreementContent/Label_AgreementContent(Clone)"));  // no link
    // The second document is shorter than the first. Lines of the first that are left over would
    // show up as "four".
    window.Show(eEnumType_UserAgreement_Title_Arg1, eEnumType_UserAgreement_Content_2);
    EXPECT_EQ(TextsOf("UserAgreementContent").find("Title\nshort\n"), 0u);
    EXPECT_EQ(TextsOf("UserAgreementContent").find("four"), std::string::npos);
}

}  // namespace
