/*
 * Drives the login as a state machine: server messages and the update of each frame move m_step
 * on, and Enter() gives every step its deadline. A plain login runs from FindServer through
 * CheckVersion, Login, FindGate, ConnectGate, Allocate and ListCharacters to Choose;
 * EnteredWorld() leads to Play. After a loss, m_back tells whether the way leads to the selection
 * or into the world, and the same steps then branch on it. The world is first tried with the
 * relogin token, then with a whole login.
 */
#include "Brisol/login/LoginSession.h"

#include "Brisol/config/ServerListXML.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/messages/AccountMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/eAllUIs.h"
#include "PellorEngine/CsvManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/UnManagedHelper.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Device.h"
#include "platform/Format.h"
#include "platform/Random.h"

using enum eString_client_EnumType;

namespace {

// Both forms go out in the version check and in the login, so they must change together: 2, 0, 41
// and 117 written without separators give 2041117.
constexpr std::array<std::uint32_t, 4> kProtocolVersion{2, 0, 41, 117};
constexpr const char* kProtocolVersionText = "2041117";  // the same numbers

constexpr double kUnlimited = std::numeric_limits<double>::infinity();
constexpr double kGiveUpAfter = 30;  // seconds since the connection was lost
constexpr double kQueueTime = 60;    // that a server may take for the login, and after each word
constexpr double kFirstWords = 20;   // until the server says something in the world
constexpr double kLastWords = 2;     // from a text to the end of the connection that it explains

double SecondsFor(LoginSession::Step step) {
    using enum LoginSession::Step;
    switch (step) {
        case CheckVersion:
            return 0.1;  // the server wants a moment before the login
        case Lost:
        case Pause:
            return 2;
        case Return:
            return 5;
        case Login:
            return kQueueTime;
        case FindServer:
        case ConnectGate:
        case Allocate:
        case Ask:
            return 10;
        case FindGate:
        case ListCharacters:
            return 15;
        // These have no limit, as no time is later than infinity. EnteredWorld() sets a deadline
        // of its own for Play.
        case None:
        case Choose:
        case Play:
            break;
    }
    return kUnlimited;
}

MsgCheckPlayerEnterWorld MakeProof() {
    MsgCheckPlayerEnterWorld proof;
    proof.AddResult(Random::Shared().Int(1, 21), Random::Shared().Int(1, 1001));
    return proof;
}

// The table is indexed by the error code, so its order must follow the enum. Code 10 gives
// eEnumType_FengHao; -1 or 12 lies outside the twelve entries and gives eEnumType_UnKnown. Every
// text is formatted with the group number first and the account name second.
std::string RefusalText(MsgAckLogin::enumErrorCode code) {
    static constexpr eString_client_EnumType kTexts[] = {
        eEnumType_UserPassError, eEnumType_VersionError,     eEnumType_UserError,
        eEnumType_PasswordError, eEnumType_UseOnline,        eEnumType_UsePassError_1,
        eEnumType_None,          eEnumType_Fail_ActiveEarly, eEnumType_UnKnown,
        eEnumType_UnKnown,       eEnumType_FengHao,          eEnumType_DeleteAccount_Tips_3,
    };
    const bool known = code >= 0 && code < std::ssize(kTexts);
    return FormatText(CString_clientTable::GetString(known ? kTexts[code] : eEnumType_UnKnown),
                      GameLogicManager::GetInstance()->GroupNubmer, GameFrame::GetInstance()->GetUseName());
}

}  // namespace

LoginSession* LoginSession::GetInstance() {
    static LoginSession* Inst = new LoginSession;
    return Inst;
}

void LoginSession::RegisterMessages() {
    OnAnswer<&LoginSession::OnAckLogin>(this);
    OnAnswer<&LoginSession::OnSwitchGate>(this);
    OnAnswer<&LoginSession::OnAllocated>(this);
    OnAnswer<&LoginSession::OnReLogin>(this);
    MsgMgr::GetInstance()->HoldsRequests = [] { return GetInstance()->HoldsRequests(); };
}

bool LoginSession::IsBusy() const {
    if (m_step == Step::FindServer) return m_logsIn || m_back != Back::No;  // else it asks for notices only
    return m_step != Step::None && m_step != Step::Choose && m_step != Step::Play;
}

// Without a step, requests are held only in the login game state.
bool LoginSession::HoldsRequests() const {
    const bool isAtGate = m_step == Step::Choose || m_step == Step::Ask || m_step == Step::Play;
    return !isAtGate &&
           (m_step != Step::None || GameMain::GetInstance()->GetGameState() == eGameState::eLogin);
}

// While a connecting step lasts, an open connection has not yet been through
// SingletonBeforeUpdate(), which sends the first message on it and moves the step on.
bool LoginSession::IsHeard() const {
    return !Connects() || NetworkUtility::IsClosed();
}

// A step entered at 100 s with a limit of 10 ends after 110 s. Since the deadline is overwritten
// here, whoever wants a different one must set m_stepEnds after this call.
void LoginSession::Enter(Step step) {
    m_step = step;
    m_stepBegan = m_now;
    m_stepEnds = m_now + SecondsFor(step);
    m_framesClosed = 0;
}

// Must be called before Enter(), which restarts m_stepBegan. A quarter of a second is logged as
// 250.
void LoginSession::LogTime(std::string_view name) const {
    DebugCustom::Log(std::string(name) +
                     " Time: " + std::to_string(std::lround((m_now - m_stepBegan) * 1000)));
}

void LoginSession::Connect() {
    DebugCustom::GameLog("Network.ConnectServer Start");
    // A text from an earlier attempt must not explain the failure of this one.
    m_strServerText.clear();
    if (m_back != Back::ToWorld) MsgMgrInstance::GetInstance()->Clear();
    GameFrame::GetInstance()->ConnectLoginServer();
    Enter(Step::FindServer);
}

// Login() leaves m_asksInfo alone, so calling it after this in the same frame gets both over one
// connection. The other order would lose the login, as m_logsIn is cleared here.
void LoginSession::AskServerInfo(const ServerInfo& server) {
    m_logsIn = false;
    m_asksInfo = true;
    ConnectTo(server);
}

void LoginSession::Login(const ServerInfo& server, const std::string& name, const std::string& password) {
    GameFrame::GetInstance()->SetAccount(name, password);
    m_logsIn = true;
    ConnectTo(server);
}

void LoginSession::ConnectTo(const ServerInfo& server) {
    GameFrame::GetInstance()->SetLoginServer(
        {server.strServerIP, server.nServerPort, server.strBackIP, server.nBackPort});
    m_serverId = server.nServerID;
    // Connect() reads m_back, so it has to be reset first.
    m_back = Back::No;
    Connect();
}

// On the road all messages leave at once: in the queue, a later one could overtake an earlier one, or still
// be there when the server's answer leads to the gate.

void LoginSession::Connected() {
    LogTime("StartConnectToGate");
    // With an unused token the login server needs no login: after the pause the gate gets the
    // token instead.
    if (m_back == Back::ToWorld && !m_logsIn) return Enter(Step::Pause);
    if (std::exchange(m_asksInfo, false))
        NetworkUtility::SendMessage(
            Msg_C_S_Req_ServerInfo{.m_szGameName = LogicCommon::m_strBundleID,
                                   .m_nVersion = MsgMgrInstance::ParseVersion(ApplicationVersion())});
    // If only notices were wanted, the connection stays open and no step runs.
    if (!std::exchange(m_logsIn, false)) return Enter(Step::None);
    NetworkUtility::SendMessage(MsgRightCheck2{.dwGameVerSion = kProtocolVersion,
                                               .szGameVersion = kProtocolVersionText,
                                               .szUserName = GameFrame::GetInstance()->GetUseName(),
                                               .checkplayer = MakeProof()},
                                {.server = m_serverId});
    Enter(Step::CheckVersion);
}

void LoginSession::SendLogin() {
    DebugCustom::Log("login2LoginServerEx");
    const GameFrame& frame = *GameFrame::GetInstance();
    const std::int32_t version = MsgMgrInstance::ParseVersion(ApplicationVersion());
    // The device ID stands in for an empty IDFA, and the same value fills all the device fields of
    // both messages.
    const std::string device = LogicCommon::m_strIDFA.empty() ? DeviceId() : LogicCommon::m_strIDFA;
    const std::string bundle = LogicCommon::m_strBundleID;
    NetworkUtility::SendMessage(MsgLogin2{.szUserName = frame.GetUseName(),
                                          .szPassword = frame.PassWord(),
                                          .stModelID = static_cast<std::int16_t>(version),
                                          .szGameVersion = kProtocolVersionText,
                                          .dwGameVerSion = kProtocolVersion,
                                          .checkkey = device,
                                          .m_szMac = device,
                                          .checkplayer = MakeProof(),
                                          .m_szBundleId = bundle},
                                {.server = m_serverId});
    NetworkUtility::SendMessage(MsgSendIDFAEx{
        .szUserName = frame.GetUseName(), .szIDFA = device, .szGameName = bundle, .nVersion = version});
    LogTime("login2LoginServer");
    Enter(Step::Login);
}

void LoginSession::OnAckLogin(const MsgHeader&, const MsgAckLogin& message) {
    if (message.stErrorCode == MsgAckLogin::ret_Del_Account) LoginLogic::GetInstance()->ForgetAccount();
    // A refusal ends the session whatever the step.
    if (message.stErrorCode != MsgAckLogin::ret_succ) return End(RefusalText(message.stErrorCode));
    m_accountId = message.dwAccountID;
    m_strMD5.clear();  // it was for the last session
    m_sessionKey = message.dwSessionKey;
    // A success in another step still renews the account ID and the session key, but must not move
    // the step.
    if (m_step != Step::Login) return;
    Enter(Step::FindGate);
    GameMain::GetInstance()->RefEnterWorldInfo();  // of an earlier session
    // On the way back the selection and the game state stay as they are; only a fresh login
    // switches to the selection.
    if (m_back != Back::No) return;
    SelectLogic::GetInstance()->ClearSelectLogicInfo();
    GameMain::GetInstance()->SwitchGameState(eGameState::eSelect);
}

// An answer without address or port is ignored, and the step then runs into its 15 seconds unless
// a usable one follows.
void LoginSession::OnSwitchGate(const MsgHeader&, const MsgSwitchGate& message) {
    if (m_step != Step::FindGate || message.szGateIP.empty() || message.uGatePort == 0) return;
    GameFrame::GetInstance()->SetGateServer(static_cast<std::int32_t>(message.m_dwServerID), message.szGateIP,
                                            message.uGatePort);
    if (m_back != Back::ToWorld) MsgMgrInstance::GetInstance()->Clear();
    GameFrame::GetInstance()->ConnectGateServer();
    Enter(Step::ConnectGate);
}

void LoginSession::OnAllocated(const MsgHeader&, const Msg_ServerAllocSuc&) {
    if (m_step != Step::Allocate) return;
    // The token serves for one attempt. The exchange marks it as used even if sending fails; the
    // Return step then times out, and the next attempt makes a whole login and comes through here
    // to the character list.
    if (m_back == Back::ToWorld && !std::exchange(m_tokenUsed, true)) {
        if (NetworkUtility::SendMessage(MsgReLogin{.nAccountID = m_accountId, .m_strMD5 = m_strMD5}))
            DebugCustom::Log("SendMessage Success. [MSG_C_S_RE_LOGIN]");
        else
            DebugCustom::LogError("SendMessage Fail. [MSG_C_S_RE_LOGIN]");
        return Enter(Step::Return);
    }
    NetworkUtility::SendMessage(
        MsgGetCharacter{.nSessionKey = m_sessionKey,
                        .nAccountID = m_accountId,
                        .szAccount = GameFrame::GetInstance()->GetUseName(),
                        .dwEnterWorldTime = static_cast<std::uint32_t>(UnManagedHelper::HQ_TimeGetTime())});
    Enter(Step::ListCharacters);
}

// A fresh token opens the short way back again for the next loss.
void LoginSession::OnReLogin(const MsgHeader&, const MsgReLogin& message) {
    m_strMD5 = message.m_strMD5;
    m_tokenUsed = false;
}

// Remembers the slot of the character that was being played, which MsgEnterWorld needs if the way
// back goes over the list.
void LoginSession::CharacterListed(const MsgAckChar2& character) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->GetDBid() == character.dwCharacterID) m_slot = character.stWhichSlot;
}

// On the way back into the world the player's character is entered at once, without a choice.
// Otherwise the list completes the login or the return to the selection, so m_back is cleared.
void LoginSession::CharactersListed() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (m_back == Back::ToWorld && player && m_step == Step::ListCharacters) {
        NetworkUtility::SendMessage(
            MsgEnterWorld{.stWhichSlot = m_slot,
                          .dwCharacterID = player->GetDBid(),
                          .dwEnterWorldTime = static_cast<std::uint32_t>(UnManagedHelper::HQ_TimeGetTime())});
        return Enter(Step::Return);
    }
    m_back = Back::No;
    if (m_step == Step::ListCharacters) Enter(Step::Choose);
}

void LoginSession::Answered() {
    if (m_step == Step::Ask) Enter(Step::Choose);
}

void LoginSession::EnteredWorld() {
    m_back = Back::No;
    AskedServer::EnteredWorld();
    m_tokenUsed = false;
    Enter(Step::Play);
    m_isSilent = true;
    // Has to follow Enter(), which has just set an unlimited deadline for Play. When this one
    // passes, CheckWorld() runs.
    m_stepEnds = m_now + kFirstWords;
    if (!CsvManager::GetInstance()->CheckCsvData()) DebugCustom::LogError("csv: the tables have changed");
}

// A word at 200 s moves the end of the Login step to 260 s, however long the wait has been.
void LoginSession::ServerSpoke() {
    if (m_step == Step::Login) m_stepEnds = m_now + kQueueTime;
    if (m_now > m_stepBegan) m_isSilent = false;  // else it may have been the entry itself
}

void LoginSession::Leave() {
    NetworkUtility::Close();
    m_back = Back::No;
    m_logsIn = m_asksInfo = m_tokenUsed = m_wasSilent = false;
    // In this step the update returns early, so the connection just closed isn't taken for a lost
    // one.
    Enter(Step::None);
}

void LoginSession::SingletonBeforeUpdate(const FrameTime& time) {
    m_now = time.realNow;
    if (m_step == Step::None) return;
    // Counts from the first loss: failed attempts enter Lost again without touching m_lostSince,
    // so the 30 seconds cover them all.
    if (m_back != Back::No && m_now > m_lostSince + kGiveUpAfter)
        return End(CString_clientTable::GetString(eEnumType_ExitGame_WarmInfo));

    const bool connects = Connects();
    const bool isConnected = NetworkUtility::IsConnected(), isOver = m_now > m_stepEnds;
    // An open connection moves on from FindServer by Connected(), or from ConnectGate by asking
    // the gate for admission.
    if (connects && isConnected) {
        if (m_step == Step::FindServer) return Connected();
        GameFrame::GetInstance()->SendAllocClient();
        return Enter(Step::Allocate);
    }
    // Lost and Pause are handled before the check for a closed connection, as neither needs one.
    if (m_step == Step::Lost) {
        if (!isOver) return;
        // The selection needs a whole login, and so does the world once its token is used.
        m_logsIn = m_back == Back::ToSelection || m_tokenUsed;
        return Connect();
    }
    if (m_step == Step::Pause) {
        if (!isOver) return;
        GameFrame::GetInstance()->ConnectGateServer();
        return Enter(Step::ConnectGate);
    }
    // What arrived before the end of a connection is still handled in this frame, so the end counts in the
    // next one.
    const bool isClosed = connects ? NetworkUtility::IsClosed() : !isConnected;
    // One closed frame counts 1 and is let pass; the second in a row counts 2 and is a loss. An
    // open frame or a new step starts again at 0.
    m_framesClosed = isClosed ? m_framesClosed + 1 : 0;
    if (m_framesClosed > 1) return ConnectionLost();
    if (!isOver) return;
    if (m_step == Step::CheckVersion) return SendLogin();
    if (m_step == Step::Play) return CheckWorld();
    TimedOut();
}

// Only a loss while choosing, asking or playing starts a way back; in other steps it counts as a
// timeout. A server text less than two seconds old ends the session instead: after a text at 50 s,
// a loss at 51.5 s ends it, one at 52.5 s reconnects.
void LoginSession::ConnectionLost() {
    if (m_step != Step::Choose && m_step != Step::Ask && m_step != Step::Play) return TimedOut();
    // Who is in the world on another device would lose it again.
    if (!m_strServerText.empty() && m_now < m_textCame + kLastWords)
        return End(std::exchange(m_strServerText, {}));
    m_back = m_step == Step::Play ? Back::ToWorld : Back::ToSelection;
    if (IsReSelect()) GameLogicManager::GetInstance()->SetUIVisable(eUI_LoadingMap, false);  // it won't open
    m_lostSince = m_now;
    Enter(Step::Lost);
    // The next update thus connects at once instead of after two seconds. Later attempts come
    // through TimedOut() and do wait.
    if (m_back == Back::ToWorld) m_stepEnds = m_now;  // its pause comes before the gate
}

// Runs once per entry, as the deadline is lifted first. The first silent entry closes the
// connection and tries again; a second one in a row ends the session. An entry in which the server
// speaks clears m_wasSilent.
void LoginSession::CheckWorld() {
    m_stepEnds = kUnlimited;
    const bool again = std::exchange(m_wasSilent, m_isSilent);
    if (!m_isSilent) return;
    if (again) return End(CString_clientTable::GetString(eEnumType_TimeLongConnectFailed));
    NetworkUtility::Close();
    ConnectionLost();
}

// On the way back a timeout only leads to another attempt, until the update gives up.
void LoginSession::TimedOut() {
    if (m_back != Back::No) {
        NetworkUtility::Close();
        return Enter(Step::Lost);
    }
    // Here only the request for notices isn't busy, and its failure is dropped without a message.
    if (!IsBusy()) return Leave();
    const std::string text = m_strServerText.empty()
                                 ? CString_clientTable::GetString(eEnumType_TimeLongConnectFailed)
                                 : m_strServerText;
    // An unanswered request of the selection costs only the request: the player returns to
    // choosing and the connection stays.
    if (m_step != Step::Ask) return End(text);
    Enter(Step::Choose);
    MessageBoxLogic::ShowAlarm(text);
}

void LoginSession::End(const std::string& strInfo) {
    GameMain::GetInstance()->ExitGame();
    MessageBoxLogic::ShowAlarm(strInfo);
}
