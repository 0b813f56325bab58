#pragma once
#include <string>

#include "Brisol/tables/eString_client_EnumType.h"
#include "PellorEngine/Singleton.h"

struct MsgHeader;
struct MsgAckLogin;
struct MsgSwitchGate;
struct Msg_ServerAllocSuc;
struct MsgAckChar2;
struct MsgReLogin;
struct ServerInfo;

/// The way from the login window over the login server and a gate to the characters of the account, as one
/// state. Nothing here waits: every step has a time limit, and what takes longer ends with a message to the
/// player. A connection that is lost while the player chooses or plays is made again from the beginning, for
/// half a minute.
class LoginSession : public Singleton {
public:
    enum class Step {
        None,        // logged out; the login server may still be connected
        FindServer,  // connects to the login server
        CheckVersion,
        Login,     // waits for the login server's answer
        FindGate,  // waits for the address of the game server's gate
        ConnectGate,
        Allocate,  // waits until the gate lets the client in
        ListCharacters,
        Choose,  // the player chooses or makes a character
        Ask,     // the server checks a name, makes a character or binds an account
        Play,    // in the world
        Lost,    // a new attempt follows in a moment
        Pause,   // the login server wants a moment before the gate, on the way back into the world
        Return,  // the gate has been asked to go on with the game; the answer enters the world
    };

    static LoginSession* GetInstance();
    void RegisterMessages();

    /// Connects anew and logs in; the account must have a name and a password.
    void Login(const ServerInfo& server, const std::string& name, const std::string& password);
    /// Has the login server send its notices and switches: at once, or with the login that follows in the
    /// same frame. A server that can't be reached is no matter.
    void AskServerInfo(const ServerInfo& server);
    void Leave();

    Step GetStep() const { return m_step; }
    /// The player can only wait.
    bool IsBusy() const;
    /// What arrives only repeats what the windows show already.
    bool IsReSelect() const { return m_back == Back::ToSelection; }
    /// Requests of windows wait: the login server would drop them, and the gate must first hear of the
    /// player.
    bool HoldsRequests() const;
    /// False for a server that has answered since this frame began: its greeting must wait for the next.
    bool IsHeard() const;

    /// The player was in the world, and the session goes back to it by itself.
    bool IsBackToWorld() const { return m_back == Back::ToWorld; }
    /// One of the account's characters.
    void CharacterListed(const MsgAckChar2& character);
    /// All characters have arrived.
    void CharactersListed();
    /// A request of the selection has been sent; its answer has come. In the world, or on the way back there,
    /// neither means anything.
    void Asked() {
        if (m_step == Step::Choose) Enter(Step::Ask);
    }
    void Answered();
    /// The server's answer has brought the player into the world, or back into it.
    void EnteredWorld();
    /// Something has arrived: a server that speaks may take its time, as a full one does.
    void ServerSpoke();

    /// What the server has told the player. When a login comes to nothing, it says more than a time limit,
    /// and right before the end of a connection it says why nobody is wanted back.
    void SetServerText(std::string strText) {
        m_strServerText = std::move(strText);
        m_textCame = m_now;
    }

    /// What the login server calls the account.
    std::uint32_t AccountID() const { return m_accountId; }

    void SingletonBeforeUpdate(const FrameTime& time) override;

private:
    LoginSession() : Singleton(true) {}

    enum class Back { No, ToSelection, ToWorld };

    void Enter(Step step);
    /// How long the present step has taken, for the log.
    void LogTime(std::string_view name) const;
    bool Connects() const { return m_step == Step::FindServer || m_step == Step::ConnectGate; }
    void ConnectTo(const ServerInfo& server);
    void Connect();
    void Connected();
    void SendLogin();
    void ConnectionLost();
    void TimedOut();
    /// Some seconds after the entry: from a server that has said nothing since, no more will come.
    void CheckWorld();
    /// Ends the session with a message, in the login window.
    void End(const std::string& strInfo);

    void OnAckLogin(const MsgHeader& header, const MsgAckLogin& message);
    void OnSwitchGate(const MsgHeader& header, const MsgSwitchGate& message);
    void OnAllocated(const MsgHeader& header, const Msg_ServerAllocSuc& message);
    void OnReLogin(const MsgHeader& header, const MsgReLogin& message);

    Step m_step = Step::None;
    double m_now = 0, m_stepBegan = 0, m_stepEnds = 0;  // on the real clock
    double m_lostSince = 0;
    double m_textCame = 0;  // the last text
    int m_framesClosed = 0;
    Back m_back = Back::No;
    bool m_logsIn = false, m_asksInfo = false;  // what follows once the login server is connected
    bool m_tokenUsed = false;                   // and no new one has come: only a whole login leads back
    bool m_isSilent = false;                    // the server, since the entry into the world
    bool m_wasSilent = false;                   // after the entry before
    std::int16_t m_slot = 0;                    // of the character in the world

    std::string m_strServerText;  // since the login began
    std::int32_t m_serverId = 0;
    std::uint32_t m_accountId = 0;
    std::int64_t m_sessionKey = 0;
    std::string m_strMD5;  // the token that the next relogin must bring
};
