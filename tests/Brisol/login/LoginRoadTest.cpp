/*
 * Drives the real client windows against a scripted server, from the login window over the choice
 * of a character into the world, and through refusals, silence and broken lines on the way. A test
 * sets the server's answers by message type, clicks as a player would, then waits with Until for a
 * step, a state or a message that the server received. On replaces an answer until it is set
 * again, while Next replaces it once. Run lets the client's time pass, which is how the limits of
 * its waits are measured. Many tests end by asking the server for the faults it noted.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "Brisol/config/Config.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Log.h"
#include "platform/io/Preferences.h"
#include "support/ServerFixture.h"
#include "support/TestPeer.h"

using enum eString_client_EnumType;
using Stage = LoginSession::Step;

namespace {

// Expected messages are looked up in the client's own table, so a test names the entry and doesn't
// depend on its wording.
std::string Text(eString_client_EnumType type) {
    return CString_clientTable::GetString(type);
}

/// From the login window to the world, with a server that speaks the protocol.
class LoginRoadTest : public ServerFixture {
protected:
    // The settings start without an account, because a complete one lets the client log in by
    // itself once the agreement is accepted. Tests that want this call SetConfig again before they
    // switch to the login state.
    void SetUp() override {
        ServerFixture::SetUp();
        SetConfig("", "", "");
    }
    // Takes away the saved file and loads the three values from memory. The password goes in as
    // plain text here, although the client doesn't write it so to the file.
    static void SetConfig(const std::string& server, const std::string& name, const std::string& password) {
        RemoveFile(PersistentFolder() + "/LoginConfig.ini");
        Config::GetInstance()->Load(AsBytes("ServerName=" + server + "\nAccountName=" + name +
                                            "\nAccountPassWord=" + password + "\n"));
    }
    /// The login window, with its notice read and the agreement accepted.
    void OpenLogin() {
        GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
        Click("MessageBox/Button_Confirm");
        Click("Login/Button_Toggle_Agree");
    }
    // Returns right after the click, before the server has answered, so callers have to wait with
    // Until for what they expect. The password is the same for the accounts used here.
    void LogIn(const std::string& name) {
        OpenLogin();
        Type("Login/usename", name);
        Type("Login/password", "jianghu");
        Click("Login/btn_login_ok");
    }
    /// Logs in, and has the server leave the way into the world unanswered.
    void LogInToSelection() {
        // An empty list of steps means that the message arrives and gets no answer. On keeps it
        // so, and a later press of the enter button stays unanswered too.
        m_server.On(1541, {});
        LogIn("xiake");
        // A failed ASSERT leaves this helper but not the test that called it.
        ASSERT_TRUE(Until([&] { return At() == Stage::Choose; }));
        // Within six seconds the client stops waiting for the entry and says so. The connection
        // stays up and the selection stays open, which is where the callers go on.
        Run(6);
        ASSERT_EQ(Message(), Text(eEnumType_TimeLongConnectFailed));
        Click("MessageBox/Button_Confirm");
    }
    static eGameState State() { return GameMain::GetInstance()->GetGameState(); }
    static Stage At() { return LoginSession::GetInstance()->GetStep(); }
    // Joins the faults into one text, so that a comparison with "" prints them when it fails.
    std::string Faults() const {
        std::string text;
        for (const std::string& fault : m_server.Faults()) text += fault + "\n";
        return text;
    }
};

TEST_F(LoginRoadTest, AReturningPlayerGoesStraightIntoTheWorld) {
    // The delay keeps the client waiting for a moment, otherwise the map's loading window might be
    // gone before the test looks for it.
    m_server.Next(1541, {std::chrono::milliseconds(300), Action::Usual});
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return !m_server.Received(1541).empty(); }));
    EXPECT_TRUE(IsShown("LoadingMap"));
    EXPECT_TRUE(Until([&] { return !IsShown("LoadingMap"); }));
    EXPECT_NE(Message(), Text(eEnumType_TimeLongConnectFailed));
    EXPECT_EQ(State(), eGameState::eGame);
    EXPECT_TRUE(IsShown("WQ_GameMain"));
    ASSERT_TRUE(GameMain::m_GameMainPlayer);
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetPlayersName(), "青衫客");
    // The client has to send this message by itself once it is in the world; nothing is clicked
    // for it.
    EXPECT_TRUE(Until([&] { return !m_server.Received(1005).empty(); }));
    EXPECT_EQ(Faults(), "");

    // The password may stand neither in the log nor readable in the settings file, while the name
    // is expected there.
    EXPECT_EQ(m_log.Count(LogLevel::Info, "jianghu"), 0);
    const auto file = ReadFile(PersistentFolder() + "/LoginConfig.ini");
    ASSERT_TRUE(file);
    EXPECT_NE(AsText(*file).find("AccountName=xiake"), std::string::npos);
    EXPECT_EQ(AsText(*file).find("jianghu"), std::string::npos);
}

TEST_F(LoginRoadTest, ANewVersionIsAskedAboutOnce) {
    // The callback is a plain function pointer, made by the + before the lambda. Such a lambda
    // can't capture, so the counter has to be static, and it is set back to 0 because it outlives
    // a run of the test.
    static int s_answers;
    s_answers = 0;
    LoginLogic::OnNewVersion = +[](bool) { ++s_answers; };
    m_server.On(1627, {UpdateNotice(false, true, "", "新版本")});
    // With a whole account and the agreement accepted the client logs in without a click, so the
    // question about the version is all that stands between the start and the entry.
    SetConfig("清风镇", "xiake", "jianghu");
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    EXPECT_TRUE(Until([&] { return !m_server.Received(1627).empty(); }));
    Run(1);
    // Saying no to the new version doesn't stop the login. It goes on to message 1541, and the
    // callback must have run once by then, not again later on the road.
    Click("MessageBox/Button_No");
    EXPECT_TRUE(Until([&] { return !m_server.Received(1541).empty(); }));
    EXPECT_EQ(s_answers, 1);
}

// Pins the layout of message 1540, since a field that moves by one byte would still compile and
// yet be read wrongly by the server.
TEST_F(LoginRoadTest, TheLoginByteForByte) {
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return !m_server.Received(1540).empty(); }));
    const Bytes login = m_server.Received(1540)[0];
    ASSERT_EQ(login.size(), 414u);
    // The view points into the copy above, which therefore has to live as long as the comparisons.
    const std::string_view text = AsText(login);
    // Text fields have a fixed width and are filled up with zero bytes: "xiake" takes 5 of its 33
    // bytes and 28 zeros follow.
    const auto field = [](std::string_view value, std::size_t width) {
        std::string bytes(width, '\0');
        std::copy(value.begin(), value.end(), bytes.begin());
        return bytes;
    };
    // The length is given because the text holds zero bytes, at the first of which a plain literal
    // would end. The message starts with its own size, 0x019e = 414, lowest byte first; 04 06 is
    // the type, 0x0604 = 1540.
    EXPECT_EQ(text.substr(0, 14), std::string_view("\x9e\x01\0\0\0\xff\xff\x04\x06\0\x03\0\0\0", 14));
    // Two fields of 33 bytes make 66, so they end at 14 + 66 = 80. The next two bytes are left out
    // of the comparison.
    EXPECT_EQ(text.substr(14, 66), field("xiake", 33) + field("jianghu", 33));
    EXPECT_EQ(text.substr(82, 80), field("2041117", 80));
    EXPECT_EQ(text.substr(162, 16), std::string_view("\x02\0\0\0\0\0\0\0\x29\0\0\0\x75\0\0\0", 16));
    // The two places are 242 - 178 = 64 bytes apart. Their content depends on the machine, so they
    // are compared with each other and not with a fixed text.
    EXPECT_EQ(text.substr(178, 20), text.substr(242, 20));  // the device, twice
}

TEST_F(LoginRoadTest, ANewPlayerMakesACharacter) {
    LogIn("xinren");
    EXPECT_TRUE(Until([&] { return State() == eGameState::eCreate; }));
    // Passes over the story by hand: its window is hidden and the one for the new character shown.
    GameLogicManager::GetInstance()->SetUIVisable(eUI_Story, false);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_Create, true);
    // The window has to open with a name already drawn, and the button has to draw another.
    const std::string drawn = TextOf("Create/input_usename");
    EXPECT_NE(drawn, "");
    Click("Create/Btn_Random");
    EXPECT_NE(TextOf("Create/input_usename"), drawn);

    Type("Create/input_usename", "林 清风");
    Click("Create/Btn_Enter");
    // The message is there right after the click, without Until: a name with a space is refused by
    // the client before the server is asked.
    EXPECT_EQ(Message(), Text(eEnumType_NameError));
    Click("MessageBox/Button_Confirm");

    Type("Create/input_usename", "青衫客");  // somebody has that name
    Click("Create/Btn_Enter");
    // Whether a name is taken is known to the server alone, so this refusal needs a wait. The name
    // is that of the character of "xiake".
    EXPECT_TRUE(Until([&] { return Message() == Text(eEnumType_CreateCheckNameNO); }));
    Click("MessageBox/Button_Confirm");

    Type("Create/input_usename", "林清风");
    Click("Create/Btn_Enter");
    // After the creation the client asks for the entry itself; no button of the selection is
    // pressed.
    EXPECT_TRUE(Until([&] { return !m_server.Received(1541).empty(); }));
    EXPECT_TRUE(Until([&] { return State() == eGameState::eGame; }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, RefusalsAndSilenceEndWithAMessage) {
    OpenLogin();
    Type("Login/usename", "xiake");
    // Logs in once with a prepared answer and returns the message shown. The login button has to
    // be blocked meanwhile, so that a second press can't start a second login, and the box is
    // closed at the end to free the window for the next call.
    const auto messageAfter = [&](Steps answer) {
        // As the answer is prepared, it doesn't matter that no password has been typed.
        m_server.Next(1540, std::move(answer));
        Click("Login/btn_login_ok");
        EXPECT_FALSE(CanClick("Login/btn_login_ok"));
        EXPECT_TRUE(Until([&] { return CanClick("MessageBox/Button_Confirm"); }));
        const std::string message = Message();
        Click("MessageBox/Button_Confirm");
        return message;
    };
    EXPECT_EQ(messageAfter({LoginAnswer(LoginCode::WrongPassword)}), Text(eEnumType_PasswordError));
    const std::string barred = messageAfter({LoginAnswer(LoginCode::Barred)});
    // This message is put together with the name of the account, so it can't be compared with the
    // table's text.
    EXPECT_NE(barred.find("xiake"), std::string::npos) << barred;
    // A code that the client doesn't know must still lead to a message and not leave the player
    // waiting.
    EXPECT_EQ(messageAfter({LoginAnswer(static_cast<LoginCode>(77))}), Text(eEnumType_UnKnown));
    EXPECT_EQ(messageAfter({Action::Cut}), Text(eEnumType_TimeLongConnectFailed));

    m_server.On(1540, {});
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([&] { return At() == Stage::Login; }));
    // The limit for a silent server is about a minute: after 59 seconds the client still waits,
    // after 61 it has given up.
    Run(59);
    EXPECT_TRUE(IsShown("ProgressBar/Panel_ReLogin"));
    EXPECT_FALSE(IsShown("MessageBox"));
    Run(2);
    EXPECT_EQ(Message(), Text(eEnumType_TimeLongConnectFailed));
    EXPECT_EQ(State(), eGameState::eLogin);
}

TEST_F(LoginRoadTest, ALateAnswerToTheLoginLetsThePlayerIn) {
    Steps late;
    // The swap puts the usual answer to the login aside and hands back the empty list that was in
    // `late`. The server thus stays silent, and the test has the true answer ready to push later.
    // `late` is captured by reference and has to outlive the server's use of it.
    m_server.ChangeAnswers([&late](int type, Steps usual) {
        if (type == 1540) std::swap(late, usual);
        return usual;
    });
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Login; }));
    // Twelve seconds of silence must not end the wait, or the answer pushed next would find
    // nobody.
    Run(12);
    EXPECT_FALSE(IsShown("MessageBox"));
    m_server.Push(late);
    EXPECT_TRUE(Until([&] { return State() == eGameState::eGame; }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, ACharacterMarkedForDeletionEntersByItself) {
    // The only character of the account is marked as deleted. The client has to take it into the
    // world all the same, without a click in the selection.
    m_server.AddAccount(
        {.name = "guke", .password = "jianghu", .characters = {{.name = "孤客", .deleted = true}}});
    LogIn("guke");
    EXPECT_TRUE(Until([&] { return State() == eGameState::eGame; }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, AMistypedNameIsNoNewAccount) {
    OpenLogin();
    Type("Login/password", "jianghu");
    // Each name is one slip away from "xiake": a wrong letter, two letters swapped, one left out,
    // one doubled. Such names have to be refused, or the player would land in a new account and
    // miss the old character.
    for (const char* name : {"xiaka", "xaike", "xike", "xiakke"}) {
        Type("Login/usename", name);
        Click("Login/btn_login_ok");
        EXPECT_TRUE(Until([&] { return CanClick("MessageBox/Button_Confirm"); }));
        EXPECT_EQ(Message(), Text(eEnumType_UserError)) << name;
        Click("MessageBox/Button_Confirm");
    }
    // A digit at the end is also just one letter more, but counts as a name of its own and leads
    // to a new character.
    Type("Login/usename", "xiake2");  // somebody else
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([&] { return State() == eGameState::eCreate; }));
}

TEST_F(LoginRoadTest, AGateThatDoesNotAnswerLeadsBackToTheLogin) {
    m_server.On(1238, {});
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Allocate; }));
    // The state has already changed to the selection while the step still waits for the gate, so
    // giving up must also bring the state back.
    EXPECT_EQ(State(), eGameState::eSelect);
    Run(11);
    EXPECT_EQ(State(), eGameState::eLogin);
    EXPECT_EQ(Message(), Text(eEnumType_TimeLongConnectFailed));
}

TEST_F(LoginRoadTest, WhereverTheServerFailsThePlayerIsToldAndTriesAgain) {
    const Bytes right = LoginAnswer(LoginCode::Ok, 1, 1),
                character = CharacterSlot({.name = "half", .id = 1});
    // Cuts a message in the middle. Its header still announces the full size, so the client has to
    // wait for a rest that doesn't come.
    const auto half = [](const Bytes& message) {
        return Bytes(message.begin(), message.begin() + static_cast<std::ptrdiff_t>(message.size() / 2));
    };
    // Nobody listens on this port while the object lives, so it is made before the loop and stays
    // until the end.
    const ClosedPort nobody;
    // The cases follow the road from the first connection to the list of characters. They include
    // a cut, silence, half a message with and without a cut, bytes that are no message, a login
    // that is accepted but leads to no gate, and a gate that can't be reached.
    const std::pair<int, Steps> cases[] = {
        {GameServer::kLoginConnected, {Action::Cut}},
        {1538, {Action::Cut}},
        {1540, {half(right), Action::Cut}},
        {1540, {Bytes(20, 0xff)}},
        {1540, {LoginQueue()}},
        {1540, {right}},
        {1540, {right, GateSwitch("127.0.0.1", nobody.Port(), 3)}},
        {GameServer::kGateConnected, {Action::Cut}},
        {1238, {Action::Cut}},
        {1238, {}},
        {1082, {Action::Cut}},
        {1082, {}},
        {1082, {half(character), Action::Cut}},
        {1082, {half(character)}},
    };
    OpenLogin();
    Type("Login/usename", "xiake");
    Type("Login/password", "jianghu");
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        const auto& [type, answer] = cases[i];
        // On and not Next: if the client tries again by itself, it has to fail again.
        m_server.On(type, answer);
        Click("Login/btn_login_ok");
        EXPECT_TRUE(Until([&] {
            // Every look moves the client's clock by a tenth of a second, so silent cases reach
            // their limit without a real wait.
            Frame(0.1);
            return IsShown("MessageBox");
        })) << i;
        EXPECT_EQ(Message(), Text(eEnumType_TimeLongConnectFailed)) << i;
        EXPECT_EQ(State(), eGameState::eLogin) << i;
        Click("MessageBox/Button_Confirm");
        // The usual answer is put back, otherwise the next case would still stumble over this one.
        m_server.On(type, {Action::Usual});
    }
    // After all these failures in one run a plain login must work, which shows that no half
    // message or old step is left behind.
    Click("Login/btn_login_ok");
    EXPECT_TRUE(Until([&] { return !m_server.Received(1541).empty(); }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, AFullServerSaysSoItself) {
    const std::string full = "服务器已满，请稍后再来";
    // The server's own words come just before the cut. The message about a lost connection must
    // not replace them.
    m_server.Next(1540, {ServerText(full), Action::Cut});
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::None; }));
    EXPECT_EQ(Message(), full);
    Click("MessageBox/Button_Confirm");
    // With false the text comes as a passing tip and not as a box, and the login goes on waiting.
    m_server.Next(1540, {ServerText("您前面还有{#FF19b5f4=12#}人", false)});
    Click("Login/btn_login_ok");
    // The part in braces carries a colour and a text. It is shown as 12 between a tag in brackets
    // and the closing [-], so the number proves that the markup was translated.
    EXPECT_TRUE(Until([&] { return TextsOf("MessageTips").find("]12[-]") != std::string::npos; }));
    Run(50);  // who waits in a queue isn't sent away
    EXPECT_EQ(Message(), "");
    EXPECT_EQ(At(), Stage::Login);
}

TEST_F(LoginRoadTest, AConnectionLostDuringTheSelectionIsMadeAgain) {
    LogInToSelection();
    m_server.Push({Action::Cut});
    // The step has to pass through Lost before it comes back to Choose, otherwise the second wait
    // could be met by the old connection.
    EXPECT_TRUE(Until([&] { return At() == Stage::Lost; }));
    EXPECT_TRUE(Until([&] { return At() == Stage::Choose; }));
    EXPECT_EQ(State(), eGameState::eSelect);
    // The one message is from the first login. The new connection leads back to the selection, and
    // the entry isn't asked for again until the player presses the button, which makes it two.
    EXPECT_EQ(m_server.Received(1541).size(), 1u);  // nobody pressed the button
    EXPECT_TRUE(Until([&] { return CanClick("Select/btn_EnterOK"); }));
    Click("Select/btn_EnterOK");
    EXPECT_TRUE(Until([&] { return m_server.Received(1541).size() == 2; }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, TheConnectionBreaksOnTheWayIntoTheWorld) {
    // The cut takes the place of one answer, so the second try finds the usual one. Here too the
    // player has to press the button again.
    m_server.Next(1541, {Action::Cut});
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Lost; }));
    EXPECT_TRUE(Until([&] { return CanClick("Select/btn_EnterOK"); }));
    Click("Select/btn_EnterOK");
    EXPECT_TRUE(Until([&] { return m_server.Received(1541).size() == 2; }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, BackIntoTheWorldAfterALostConnection) {
    LogIn("xiake");
    // Two rounds, because the first return uses what the login gave and the second what the first
    // return gave.
    for (std::size_t times = 1; times <= 2; ++times) {
        EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
        Run(0.1);
        m_server.Push({Action::Cut});
        EXPECT_TRUE(Until([] { return !NetworkUtility::IsConnected(); }));
        // Sent while there is no connection, so the message has to be kept and delivered once,
        // after the return; its count goes up by one in each round.
        Send(Msg_C_S_Req_Tovu_Storage_Info{1});  // waits until the player is back
        EXPECT_TRUE(Until([&] { return m_server.Received(1573).size() == times; }));
        EXPECT_TRUE(Until([&] { return m_server.Received(1864).size() == times; }));
        // Old connections have to be closed. One that stayed open would be counted here.
        EXPECT_TRUE(Until([&] { return m_server.Connections() == 1; }));
        EXPECT_TRUE(IsShown("WQ_GameMain"));
    }
    EXPECT_EQ(Faults(), "");  // the second one had to bring the token of the first

    // Leaves the world and logs in again in the same run. What was kept for a return must not
    // reach into the new session.
    LoginSession::GetInstance()->Leave();
    GameMain::GetInstance()->ExitGame();
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    Type("Login/password", "jianghu");
    Click("Login/btn_login_ok");
    ASSERT_TRUE(Until([&] { return At() == Stage::Play; }));
    m_server.Push({Action::Cut});
    // The counts run over the whole test: two returns from the loop and this one make three.
    EXPECT_TRUE(Until([&] { return m_server.Received(1573).size() == 3; }));
    EXPECT_TRUE(Until([&] { return m_server.Connections() == 1; }));
    EXPECT_EQ(Faults(), "");  // a new login knows no token
}

TEST_F(LoginRoadTest, WhoLosesTheWorldToAnotherDeviceDoesntTakeItBack) {
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
    const std::string why = "你的账号已在另一台设备上登录";
    // The reason and the cut come together. Taken for an ordinary loss, the cut would start a
    // return, and two devices would push each other out in turn.
    m_server.Push({ServerText(why), Action::Cut});
    EXPECT_TRUE(Until([&] { return State() == eGameState::eLogin; }));
    EXPECT_EQ(Message(), why);
    Run(5);
    // No return was tried, and the single login counted is the one at the start.
    EXPECT_EQ(m_server.Received(1573).size(), 0u);
    EXPECT_EQ(m_server.Received(1540).size(), 1u);
}

// The server has made the token void, and its answer with the new one is lost.
TEST_F(LoginRoadTest, ALineThatBreaksTwiceIsMadeGoodByAWholeLogin) {
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
    // Breaks the first return in the middle of its answer. The client has to fall back on a whole
    // login, which is why 1541 is expected a second time.
    m_server.Next(1573, {Action::Cut});
    m_server.Push({Action::Cut});
    EXPECT_TRUE(Until([&] { return m_server.Received(1573).size() == 1; }));
    EXPECT_TRUE(Until([&] { return m_server.Received(1541).size() == 2; }));
    EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
    EXPECT_TRUE(IsShown("WQ_GameMain"));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, AServerThatSaysNothingAfterTheEntryIsLeft) {
    // The entry itself is answered, but the filter below leaves the usual answers to just the four
    // messages before it. The client therefore gets into the world and hears nothing more.
    m_server.On(1541, {WorldEntry({.name = "青衫客", .id = 77, .level = 5})});
    m_server.On(1573, {Action::Cut});
    m_server.ChangeAnswers([](int type, Steps usual) {
        const bool isOnRoad = type == 1538 || type == 1540 || type == 1238 || type == 1082;
        return isOnRoad ? usual : Steps();
    });
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
    // After 21 seconds of silence the client must have taken the line for dead and be trying to
    // return, though nobody cut it.
    Run(21);
    EXPECT_TRUE(IsShown("ProgressBar/Panel_ReLogin"));
}

TEST_F(LoginRoadTest, WhoIsToldOfNoVariablesPlaysOn) {
    m_server.ChangeAnswers([](int, Steps usual) {
        // Takes one type of message out of whatever the server would send. Steps can also be
        // actions or pauses; for them get_if gives null, and they stay.
        std::erase_if(usual, [](const Step& step) {
            const auto* message = std::get_if<Bytes>(&step);
            return message && ReadHeader(*message).m_stMsgType == 2072;
        });
        return usual;
    });
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
    // Makes sure that the filter worked, as the rest would prove nothing if the values had
    // arrived.
    EXPECT_FALSE(GameMain::m_GameMainPlayer->IsReturnVarValue());
    // A minute without these values must neither move the player out of the world nor cause a
    // second entry.
    Run(60);
    EXPECT_EQ(At(), Stage::Play);
    EXPECT_TRUE(IsShown("WQ_GameMain"));
    EXPECT_EQ(m_server.Received(1541).size(), 1u);
}

TEST_F(LoginRoadTest, ARefusalOnTheWayBackLeadsToTheLogin) {
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
    // Set after the player is in, so the first login passes and the refusal meets the return
    // alone. The client must not go on trying; it closes the world and shows the message over the
    // login window.
    m_server.On(1238, {LoginAnswer(LoginCode::Barred)});
    m_server.Push({Action::Cut});
    EXPECT_TRUE(Until([&] { return State() == eGameState::eLogin; }));
    EXPECT_TRUE(IsShown("Login"));
    EXPECT_FALSE(IsShown("WQ_GameMain"));
    EXPECT_NE(Message(), "");
}

TEST_F(LoginRoadTest, ALostWorldIsLeftAlsoByTheDead) {
    LogIn("xiake");
    EXPECT_TRUE(Until([&] { return At() == Stage::Play; }));
    GameMain::m_GameMainPlayer->SetDied(true);
    // The dead player has a box open. It must neither hold up the return nor hide the message at
    // its end.
    MessageBoxLogic::ShowAlarm(std::string("复活"));
    // Both ways back are cut for good, so the return goes on until its own limit ends it.
    m_server.On(GameServer::kLoginConnected, {Action::Cut});
    m_server.On(GameServer::kGateConnected, {Action::Cut});
    m_server.Push({Action::Cut});
    EXPECT_TRUE(Until([&] { return IsShown("ProgressBar/Panel_ReLogin"); }));
    // After about half a minute the client gives up, and its message takes the place of the older
    // box. Confirming it leads to a login window that can be used again.
    Run(31);
    EXPECT_EQ(Message(), Text(eEnumType_ExitGame_WarmInfo));
    Click("MessageBox/Button_Confirm");
    EXPECT_EQ(State(), eGameState::eLogin);
    EXPECT_TRUE(CanClick("Login/btn_login_ok"));
}

TEST_F(LoginRoadTest, ALostSelectionIsGivenUpAfterHalfAMinute) {
    LogInToSelection();
    m_server.On(GameServer::kLoginConnected, {Action::Cut});
    m_server.Push({Action::Cut});
    EXPECT_TRUE(Until([&] { return At() == Stage::Lost; }));
    // The limit lies between 29 and 31 seconds; until then the selection stays on the screen.
    Run(29);
    EXPECT_EQ(State(), eGameState::eSelect);
    Run(2);
    EXPECT_EQ(State(), eGameState::eLogin);
    EXPECT_EQ(Message(), Text(eEnumType_ExitGame_WarmInfo));
}

TEST_F(LoginRoadTest, TheNextStartLogsInByItself) {
    // These two settings replace every click: a whole account and the accepted agreement.
    SetConfig("清风镇", "xiake", "jianghu");
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    EXPECT_TRUE(Until([&] { return !m_server.Received(1541).empty(); }));
    EXPECT_EQ(m_server.Received(1627).size(), 1u);
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, SlowFramesDontChangeTheOrder) {
    SetConfig("清风镇", "xiake", "jianghu");
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    EXPECT_TRUE(Until([&] {
        // Half a second of the client's time passes for 50 real milliseconds, about ten times as
        // fast. Much may fall due within one frame, and the messages still have to go out in the
        // order that the server accepts.
        Frame(0.5);
        std::this_thread::sleep_for(
            std::chrono::milliseconds(50));  // or the client's waits end before a busy machine
        return !m_server.Received(1541).empty();
    }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, NothingAboutPlayerAndDeviceLeavesBeforeTheAgreement) {
    // The account is complete, but the agreement isn't accepted. Asking for notices is allowed
    // then; the login isn't, neither by itself nor by a click.
    SetConfig("清风镇", "xiake", "jianghu");
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    EXPECT_TRUE(Until([&] { return !m_server.Received(1627).empty(); }));
    Click("MessageBox/Button_Confirm");
    Click("Login/btn_login_ok");
    EXPECT_NE(Message(), "");
    Run(1);
    EXPECT_TRUE(m_server.Received(1538).empty());
}

TEST_F(LoginRoadTest, NoticesAndSwitchesOfTheServer) {
    // The first two texts look alike but come under different numbers: the switch under 1026 takes
    // effect, the one under 1025 must leave its module open.
    m_server.On(1627, {ControlText(1026, "apet_close|1"), ControlText(1025, "yabiao_close|1"),
                       ControlText(1102, "4711"), UpdateNotice(true, false, "file:///etc/passwd", "新版本")});
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    // The client puts its own line from the table above the text of the server.
    const std::string notice = Text(eEnumType_GengXin) + "\n新版本";
    EXPECT_TRUE(Until([&] { return Message() == notice; }));
    Click("MessageBox/Button_Confirm");
    EXPECT_EQ(Message(), notice);  // it can't be dismissed
    EXPECT_TRUE(GameLogicManager::GetInstance()->ModuleCfg().APet_ForceClose());
    EXPECT_FALSE(GameLogicManager::GetInstance()->ModuleCfg().YaBiao_ForceClose());
    EXPECT_EQ(GameLogicManager::GetInstance()->GroupNubmer, "4711");
    // A later notice without either flag takes back the forced update.
    m_server.Push({UpdateNotice(false, false, "", "")});
    EXPECT_TRUE(Until([] { return !LoginNet::Instance()->IsUpdate(); }));
    for (const bool on : {true, false}) {  // the second presentation
        m_server.Push({ControlText(1104, on ? "0|1" : "0|0")});
        EXPECT_TRUE(Until([on] { return LogicCommon::m_bQuarn == on; }));
    }
}

TEST_F(LoginRoadTest, WhoLogsInByItselfReadsOfANewVersionFirst) {
    m_server.On(1627, {UpdateNotice(false, true, "", "新版本")});
    SetConfig("清风镇", "xiake", "jianghu");
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    const std::string notice = Text(eEnumType_GengXin) + "\n新版本";
    EXPECT_TRUE(Until([&] { return Message() == notice; }));
    // The login must wait as long as the question is open, even though it needs no click.
    Run(2);
    EXPECT_EQ(Message(), notice);
    EXPECT_EQ(State(), eGameState::eLogin);
    Click("MessageBox/Button_No");
    EXPECT_TRUE(Until([&] { return !m_server.Received(1541).empty(); }));
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, TheIdentityCheckComesBeforeANewCharacter) {
    m_server.AddAccount({.name = "shiming", .password = "jianghu", .identityStatus = 2});
    LogIn("shiming");
    EXPECT_TRUE(Until([&] { return CanClick("WQ_IdentityCheck/btn_Check"); }));
    // Fills in the form, presses the button and returns the message, or "" if there is none. The
    // box is closed, so that the next call can reach the form.
    const auto check = [&](const char* name, const char* number) {
        Type("WQ_IdentityCheck/Name", name);
        Type("WQ_IdentityCheck/IDCard", number);
        Click("WQ_IdentityCheck/btn_Check");
        const std::string message = Message();
        if (!message.empty()) Click("MessageBox/Button_Confirm");
        return message;
    };
    const char* const number = "11010519491231002X";
    // Each try passes the checks before it and fails at one of its own: name, then number, then
    // the consent. The messages are there without a wait, so the client finds these faults itself.
    EXPECT_EQ(check("", number), Text(eEnumType_WQ_IdentityCheck_Tips_Err6));
    EXPECT_EQ(check("林 清风", number), Text(eEnumType_WQ_IdentityCheck_Tips_Err7));
    EXPECT_EQ(check("林Q风", number), Text(eEnumType_WQ_IdentityCheck_Tips_Err8));
    EXPECT_EQ(check("林清风林清风林", number), Text(eEnumType_WQ_IdentityCheck_Tips_Err9));
    EXPECT_EQ(check("林清风", ""), Text(eEnumType_WQ_IdentityCheck_Tips_Err2));
    EXPECT_EQ(check("林清风", "1101051949123100"), Text(eEnumType_WQ_IdentityCheck_Tips_Err3));
    // The right length and a real day, but the last character should be X for these digits.
    EXPECT_EQ(check("林清风", "110105194912310021"), Text(eEnumType_WQ_IdentityCheck_Tips_Err4));
    EXPECT_EQ(check("林清风", number), Text(eEnumType_WQ_IdentityCheck_Tips_Err1));  // not agreed
    Click("WQ_IdentityCheck/btn_Select");
    m_server.Next(1902, {IdentityStatus(2, false)});
    Click("WQ_IdentityCheck/btn_Check");
    EXPECT_TRUE(Until([&] { return Message() == Text(eEnumType_WQ_IDCheckStatus_Fail); }));
    // A refusal by the server keeps the input, so the player can press again without typing; the
    // second answer is the usual one.
    EXPECT_EQ(TextOf("WQ_IdentityCheck/IDCard"), number);
    Click("MessageBox/Button_Confirm");
    Click("WQ_IdentityCheck/btn_Check");
    EXPECT_TRUE(Until([&] { return IsShown("Story"); }));
    EXPECT_FALSE(IsShown("WQ_IdentityCheck"));
    EXPECT_EQ(m_log.Count(LogLevel::Info, "1101"), 0);
    EXPECT_EQ(Faults(), "");
}

TEST_F(LoginRoadTest, AnAccountIsBound) {
    LogInToSelection();
    // The account is bound from the selection, which LogInToSelection has left open. Afterwards
    // the button has to be gone and the settings have to hold the new name, so that the next login
    // uses it.
    Click("Select/btn_BindUser");
    Type("BindAccount/usename", "linqingfeng");
    Type("BindAccount/password", "secret");
    Click("BindAccount/btn_BindAccount");
    EXPECT_TRUE(Until([&] { return !IsShown("BindAccount"); }));
    EXPECT_FALSE(IsShown("Select/btn_BindUser"));
    EXPECT_EQ(Config::GetInstance()->GetValue("AccountName"), "linqingfeng");
    EXPECT_EQ(Faults(), "");
}

}  // namespace
