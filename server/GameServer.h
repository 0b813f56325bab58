#pragma once
#include <atomic>
#include <functional>
#include <list>
#include <map>
#include <mutex>
#include <optional>
#include <thread>

#include "server/LoginRoad.h"

/// A game server on this machine: the login server and the gate, each on a port of its own. It speaks the
/// whole way from the login to the world by itself, and a test changes what it wants otherwise:
///     GameServer server;
///     server.On(1540, {LoginAnswer(LoginCode::WrongPassword)});
///     server.Next(1082, {300ms, Action::Usual});     // only the next one, and late
///     server.On(1541, {});                           // silence
///     server.On(GameServer::kGateConnected, {Action::Cut});
/// It works on a thread of its own; every call here may come at any time.
class GameServer {
public:
    /// In place of a message type: a connection begins.
    static constexpr int kLoginConnected = -1, kGateConnected = -2;
    using Print = std::function<void(const std::string& line)>;

    /// Port 0 is a free one. `print` is told what happens, one call at a time and never with passwords.
    /// With a file, accounts and players are as they were when the last server with this file ended. Throws
    /// std::runtime_error when a port can't be had.
    explicit GameServer(int loginPort = 0, int gatePort = 0, Print print = nullptr, std::string file = {});
    ~GameServer();
    GameServer(const GameServer&) = delete;
    GameServer& operator=(const GameServer&) = delete;

    int LoginPort() const { return m_login.port; }
    int GatePort() const { return m_gate.port; }
    /// Two accounts exist from the start, both with the password "jianghu": "xiake" has a character, "xinren"
    /// has none. Names that nobody has become new accounts at their first login.
    void AddAccount(ServerAccount account);

    /// The answer to this message type from now on. The server looks at the message as ever.
    void On(int type, Steps answer);
    /// The answer to the next message of this type that has none yet; goes before On.
    void Next(int type, Steps answer);
    /// Whatever nobody else decides goes through here: the type of what the client has sent, 0 for what the
    /// server sends unasked, and what the server would do. One call at a time, on any thread.
    using Change = std::function<Steps(int type, Steps usual)>;
    void ChangeAnswers(Change change);
    /// Hears what came of each request of a player in the world. One call at a time, on any thread, never
    /// during Play.
    void Watch(std::function<void(ByteView request, const Player::Heard& heard)> hear);
    /// Does this now, on the newest connection.
    void Push(Steps steps);
    /// While it is held it hears and says nothing.
    void Hold(bool held);
    /// Looks at the game or changes it: server.Play([](Game& game) { game.Find("青衫客")->Give(2, 500); }).
    void Play(const std::function<void(Game&)>& play);

    /// Moves the game's clock on, see Game::PassTime.
    void PassTime(double seconds);

    /// The messages of this type that came, whole, in their order.
    std::vector<Bytes> Received(int type) const;
    /// How many messages of all types.
    std::size_t Heard() const;
    /// What clients did wrong so far, a line each.
    std::vector<std::string> Faults() const;
    std::vector<std::string> Refusals() const;
    /// Waits until it has answered all that clients have sent, but for answers that are meant to be late. A
    /// client that takes nothing is left after two seconds.
    void Settle() const;
    /// How many connections are open at the moment.
    std::size_t Connections() const;

private:
    struct Listener {
        explicit Listener(int wishedPort);
        ~Listener();
        Listener(const Listener&) = delete;
        Listener& operator=(const Listener&) = delete;
        int socket, port = 0;
    };
    struct Connection {
        int socket, number;
        LoginRoad::Visitor visitor;
        Bytes received = {};
        std::deque<Step> steps = {};
        std::size_t sent = 0;  // bytes of the first step
        std::optional<std::chrono::steady_clock::time_point> pauseEnd = {};
        bool cut = false;
    };

    void Run();
    void Accept(const Listener& listener);
    bool IsBusy() const;
    /// False when the connection has ended.
    bool Serve(Connection& connection);
    void TakeMessages(Connection& connection);
    void Answer(Connection& connection, int type, Steps usual);
    void Proceed(Connection& connection);
    void Disconnect(Connection& connection);
    /// Sends what players get without having asked.
    void SendNews();
    void Load();
    void Save();
    void Say(const Connection& connection, const std::string& text) const;

    Print m_print;
    std::string m_file;
    Listener m_login, m_gate;
    std::atomic<bool> m_stop = false, m_held = false;

    mutable std::mutex m_mutex;  // for what follows
    Game m_game;
    LoginRoad m_road;
    std::chrono::steady_clock::time_point m_nextSave{};
    std::list<Connection> m_connections;
    int m_lastNumber = 0;
    std::map<int, Steps> m_answers;
    std::map<int, std::deque<Steps>> m_nextAnswers;
    Change m_change;
    std::vector<Bytes> m_messages;
    std::thread m_thread;
};
