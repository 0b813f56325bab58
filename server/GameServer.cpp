/*
 * Runs the game behind two local ports, login and gate, on a thread of its own. Each round of Run
 * accepts connections, cuts their bytes into messages, has m_road answer them, ticks the game and
 * queues its news. Output waits in a connection's steps (bytes, pauses, a cut), which Proceed
 * works off without blocking. m_mutex guards what the thread shares with callers; Serve, Answer,
 * Proceed and their like run with it held. The file is loaded before the thread starts and saved
 * once more after it has ended.
 */
#include "server/GameServer.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <filesystem>
#include <stdexcept>

#include "platform/Crypto.h"
#include "platform/io/Files.h"

namespace {
constexpr int kTick = 5;  // milliseconds between two looks at pauses and at what Push brought
// Accept closes at once what comes beyond this number.
constexpr std::size_t kMaxConnections = 64;
// Messages beyond the first number are still answered, but Received and Heard don't know them.
// Beyond the second, Serve stops reading from the client.
constexpr std::size_t kMaxMessages = 10000, kMaxSteps = 1000;
constexpr std::chrono::seconds kSaveEvery{2};
constexpr std::chrono::minutes kLongestSilence{5};  // who is away for longer has something to come back to
constexpr std::uint64_t kFileMark = 0x32656d6167686b78;  // "xkhgame2"; the digest of all the rest follows
constexpr std::uint64_t kBareMark = 0x31656d6167686b78;  // "xkhgame1", without a digest
constexpr std::size_t kDigest = 32;
constexpr const char* kBefore = ".before";  // the file as it was at the last but one saving
// The length counts the whole message, its own four bytes included.
constexpr std::int32_t kMinLength = 14, kMaxLength = 65535;

/// What the file of players holds; nothing if that isn't what was written.
ByteView Whole(ByteView file) {
    // The mark takes 8 bytes, the digest 32 characters, and the players the rest; after the bare
    // mark they follow directly. The result is a view into the given bytes, which must outlive it.
    Reader in(file);
    const auto mark = in.Get<std::uint64_t>();
    if (mark == kBareMark) return in.Take(in.Left());
    const ByteView digest = in.Take(kDigest), players = in.Take(in.Left());
    return mark == kFileMark && AsText(digest) == Md5(players) ? players : ByteView();
}
}  // namespace

GameServer::Listener::Listener(int wishedPort) : socket(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    const int yes = 1;
    // Lets a new start take the port again while connections of the last run are still fading out
    // in the system.
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    // Only programs on the same machine can connect.
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(static_cast<std::uint16_t>(wishedPort));
    socklen_t size = sizeof address;
    if (bind(socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(socket, 16) != 0) {
        // No destructor runs for an object whose constructor throws, so the socket is closed here.
        close(socket);
        throw std::runtime_error("port " + std::to_string(wishedPort) + " is not free");
    }
    // For a wished port of 0 the system picks a free one, and this asks which. m_road is told the
    // gate's port, so it has to come from here and not from the wish.
    getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
}
GameServer::Listener::~Listener() {
    close(socket);
}

GameServer::GameServer(int loginPort, int gatePort, Print print, std::string file)
    : m_print(std::move(print)),
      m_file(std::move(file)),
      m_login(loginPort),
      m_gate(gatePort),
      m_road(m_game, m_gate.port) {
    // Needs no lock, since the thread doesn't exist yet. The thread comes last because it uses
    // everything set up before it.
    Load();
    m_thread = std::thread([this] { Run(); });
}

GameServer::~GameServer() {
    // Run looks at this once a round, also while held. After the join nobody else touches the
    // connections.
    m_stop = true;
    m_thread.join();
    // Everybody leaves before the last Save, so that what the rules change on leaving, and the
    // time of it, are in the file.
    for (Connection& connection : m_connections) {
        Disconnect(connection);
        close(connection.socket);
    }
    Save();
}

void GameServer::Load() {
    // Stays true when the accounts could be read but the game couldn't. Then the accounts remain,
    // and the ones at the end aren't added.
    bool known = false;
    const auto load = [&](ByteView bytes) {
        // Accounts first, then the game, as Save writes them.
        MessageReader in(Whole(bytes));
        const bool accounts = m_road.Load(in);
        known |= accounts;
        return accounts && m_game.Load(in);
    };
    if (FileExists(m_file)) {
        const std::optional<Bytes> bytes = ReadFile(m_file);
        if (bytes && load(*bytes)) return;
        // Looks for a name that is free: if .old exists, the file becomes .old.old, and no earlier
        // one is overwritten.
        std::string old = ".old";
        while (FileExists(m_file + old)) old += ".old";  // which may hold everybody, as this one may
        std::error_code none;                            // moved, since somebody else's can't be read
        std::filesystem::rename(m_file, m_file + old, none);
        const std::optional<Bytes> before = ReadFile(m_file + kBefore);
        // The copy is one saving older. If it loads, it takes the name of the file that was moved
        // away, so the next Save finds it as the last good one.
        const bool isSaved = before && load(*before);
        if (isSaved) std::filesystem::rename(m_file + kBefore, m_file, none);  // also on a full disk
        if (m_print)
            m_print(m_file + (bytes ? " is damaged" : " can't be read") + ", and kept as " + old +
                    ": everybody " + (isSaved ? "is as some seconds earlier" : "begins anew"));
        if (isSaved) return;
    }
    // The accounts below are for a world without any: there is no file, or no accounts could be
    // read from it or its copy.
    if (known) return;
    m_road.Add({.name = "xiake", .password = "jianghu", .characters = {{.name = "青衫客", .level = 15}}});
    m_road.Add({.name = "xinren", .password = "jianghu"});
    m_road.Add({.name = "zongshi", .password = "jianghu", .characters = {{.name = "白眉翁", .level = 45}}});
}

void GameServer::Save() {
    // Without a file name nothing is kept.
    if (m_file.empty()) return;
    Bytes players, bytes;
    // Written to a buffer of their own first, because the digest is taken over them but stands
    // before them.
    m_road.Save(players);
    m_game.Save(players);
    Writer(bytes).Put(kFileMark);
    Writer(bytes).PutBytes(AsBytes(Md5(players)));
    Writer(bytes).PutBytes(players);
    // Only a whole file becomes the copy; a damaged one would push out the last good state. This
    // happens before the new file is written, so a failed write still leaves something to load.
    if (const std::optional<Bytes> last = ReadFile(m_file); last && !Whole(*last).empty())
        WriteFile(m_file + kBefore, *last, FileAccess::OwnerOnly);
    if (!WriteFile(m_file, bytes, FileAccess::OwnerOnly) && m_print) m_print(m_file + " can't be written");
}

void GameServer::AddAccount(ServerAccount account) {
    std::lock_guard lock(m_mutex);
    m_road.Add(std::move(account));
}
void GameServer::On(int type, Steps answer) {
    std::lock_guard lock(m_mutex);
    // Holds for every message of this type until the next call replaces it.
    m_answers[type] = std::move(answer);
}
void GameServer::Next(int type, Steps answer) {
    std::lock_guard lock(m_mutex);
    // Used up one by one in the order of the calls, and ahead of what On has set.
    m_nextAnswers[type].push_back(std::move(answer));
}
void GameServer::ChangeAnswers(Change change) {
    std::lock_guard lock(m_mutex);
    // Sees the answers that neither Next nor On replaces, and the game's own news, which come with
    // type 0.
    m_change = std::move(change);
}
void GameServer::Watch(std::function<void(ByteView request, const Player::Heard& heard)> hear) {
    std::lock_guard lock(m_mutex);
    m_road.onHeard = std::move(hear);
}
void GameServer::Push(Steps steps) {
    std::lock_guard lock(m_mutex);
    // New connections are added at the end, so the search runs backwards. If all are cut or there
    // are none, the steps are dropped.
    const auto newest = std::find_if(m_connections.rbegin(), m_connections.rend(),
                                     [](const Connection& connection) { return !connection.cut; });
    if (newest == m_connections.rend()) return;
    newest->steps.insert(newest->steps.end(), steps.begin(), steps.end());
    Proceed(*newest);
}

void GameServer::Play(const std::function<void(Game&)>& play) {
    std::lock_guard lock(m_mutex);
    // Runs under the lock, so the server's thread changes nothing in the game meanwhile.
    play(m_game);
    SendNews();
    // While held, the news stays queued, and Run sends it after the release.
    if (m_held) return;
    for (Connection& connection : m_connections) Proceed(connection);
}

void GameServer::PassTime(double seconds) {
    Play([seconds](Game& game) { game.PassTime(std::chrono::duration<double>(seconds)); });
}

std::vector<Bytes> GameServer::Received(int type) const {
    std::lock_guard lock(m_mutex);
    std::vector<Bytes> messages;
    for (const Bytes& message : m_messages)
        if (At<std::int16_t>(message, 7) == type) messages.push_back(message);
    return messages;
}
std::size_t GameServer::Heard() const {
    std::lock_guard lock(m_mutex);
    return m_messages.size();
}
std::vector<std::string> GameServer::Faults() const {
    std::lock_guard lock(m_mutex);
    return m_road.Faults();
}
std::vector<std::string> GameServer::Refusals() const {
    std::lock_guard lock(m_mutex);
    return m_road.Refusals();
}
std::size_t GameServer::Connections() const {
    std::lock_guard lock(m_mutex);
    // A connection that is cut only waits for its client to hang up and no longer counts.
    return static_cast<std::size_t>(std::count_if(m_connections.begin(), m_connections.end(),
                                                  [](const Connection& c) { return !c.cut; }));
}

bool GameServer::IsBusy() const {
    pollfd waits[] = {{m_login.socket, POLLIN, 0}, {m_gate.socket, POLLIN, 0}};
    std::lock_guard lock(m_mutex);
    // Busy means that something would happen without waiting: a connection to accept, bytes to
    // read or steps to send. A running pause doesn't count, or Settle would sit it out.
    return poll(waits, std::size(waits), 0) > 0 ||
           std::any_of(m_connections.begin(), m_connections.end(), [](const Connection& connection) {
               int unread = 0;
               ioctl(connection.socket, FIONREAD, &unread);
               return unread > 0 || (!connection.steps.empty() && !connection.pauseEnd);
           });
}
void GameServer::Hold(bool held) {
    // Set before the lock is taken. Run reads it under the lock, so the round in progress ends
    // first, and the next one sees the new value.
    m_held = held;
    const std::lock_guard lock(m_mutex);  // what it was about is done now
}

void GameServer::Settle() const {
    // The limit is for a client that doesn't take its bytes, which would keep the server busy for
    // good.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(2);
    while (!m_held && IsBusy() && std::chrono::steady_clock::now() < end) std::this_thread::yield();
}

void GameServer::Say(const Connection& connection, const std::string& text) const {
    if (!m_print) return;
    const std::string server = connection.visitor.gate ? " gate:  " : " login: ";
    m_print("#" + std::to_string(connection.number) + server + text);
}

void GameServer::Run() {
    using Clock = std::chrono::system_clock;  // which goes on while the machine sleeps
    Clock::time_point last = Clock::now();
    while (!m_stop) {
        // Run relies on places 0 and 1 being the listeners. The connections are here only to wake
        // poll; Serve tries each of them anyway.
        std::vector<pollfd> waits{{m_login.socket, POLLIN, 0}, {m_gate.socket, POLLIN, 0}};
        for (const Connection& connection : m_connections) waits.push_back({connection.socket, POLLIN, 0});
        poll(waits.data(), waits.size(), kTick);
        // Whoever slept with the machine was away, and comes back by himself.
        const Clock::time_point now = Clock::now();
        // The time is renewed in every round, also in held ones, so holding the server for long
        // doesn't pass for sleep.
        const bool hasSlept = now - std::exchange(last, now) > kLongestSilence;
        std::unique_lock lock(m_mutex);
        if (m_held) {
            // Unlocked before the nap, so that callers get at the game while the server is held.
            lock.unlock();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            continue;
        }
        if (waits[0].revents) Accept(m_login);
        if (waits[1].revents) Accept(m_gate);
        // Comes after Accept, so a new connection gets its greeting in the same round. After a
        // sleep Serve isn't even asked, and all connections go.
        m_connections.remove_if([this, hasSlept](Connection& connection) {
            if (!hasSlept && Serve(connection)) return false;
            Say(connection, "disconnected");
            Disconnect(connection);
            close(connection.socket);
            return true;
        });
        // Tick fills the outboxes and SendNews moves them to the steps. They are sent in the next
        // round, which poll delays by kTick at most.
        m_game.Tick();
        SendNews();
        // The time is asked first because TakeChanged clears the flag: asked too early, it would
        // forget a change that isn't saved yet. A change half a second after a saving waits
        // another 1.5 seconds.
        if (const auto time = std::chrono::steady_clock::now(); time >= m_nextSave && m_game.TakeChanged()) {
            Save();
            m_nextSave = time + kSaveEvery;
        }
    }
}

void GameServer::Disconnect(Connection& connection) {
    m_road.Leave(connection.visitor);
}

void GameServer::SendNews() {
    for (Connection& connection : m_connections)
        if (connection.visitor.player)
            for (Bytes& message : m_game.TakeOutbox(*connection.visitor.player)) {
                Steps steps{std::move(message)};
                // The change may turn one message into several steps, or into none.
                if (m_change) steps = m_change(0, std::move(steps));
                std::move(steps.begin(), steps.end(), std::back_inserter(connection.steps));
            }
}

void GameServer::Accept(const Listener& listener) {
    const int socket = accept4(listener.socket, nullptr, nullptr, SOCK_CLOEXEC);
    if (socket < 0) return;
    if (m_connections.size() >= kMaxConnections) {
        close(socket);
        return;
    }
    const int yes = 1;
    // Small messages leave at once instead of waiting to be joined with later ones.
    setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    const bool gate = &listener == &m_gate;
    Connection& connection = m_connections.emplace_back(Connection{socket, ++m_lastNumber, {.gate = gate}});
    Say(connection, "connected");
    // Connecting is treated as a message with a type of its own and no usual answer, so Next and
    // On can set what is said first.
    Answer(connection, gate ? kGateConnected : kLoginConnected, {});
}

bool GameServer::Serve(Connection& connection) {
    // What isn't read stays in the system's buffers, so the queue stops growing until the client
    // takes its answers.
    if (connection.steps.size() > kMaxSteps) {  // a client that asks on and on without taking the answers
        Proceed(connection);
        return true;
    }
    std::uint8_t buffer[16384];
    const ssize_t count = recv(connection.socket, buffer, sizeof buffer, MSG_DONTWAIT);
    // 0 means that the client hung up. EAGAIN only says that nothing has come, and EINTR that the
    // call was interrupted; any other error ends the connection.
    if (count == 0 || (count < 0 && errno != EAGAIN && errno != EINTR)) return false;
    if (connection.cut) return true;  // what still comes is dropped until the client hangs up as well
    if (count > 0) {
        connection.received.insert(connection.received.end(), buffer, buffer + count);
        TakeMessages(connection);
    }
    Proceed(connection);
    return true;
}

void GameServer::TakeMessages(Connection& connection) {
    Bytes& received = connection.received;
    // Bytes arrive in portions of any size. With 30 of them and a length of 20, one message is
    // taken and the other 10 wait for their rest.
    while (received.size() >= sizeof(std::int32_t)) {
        const auto length = At<std::int32_t>(received, 0);
        if (length < kMinLength || length > kMaxLength) {
            m_road.Fault(0, "a length of " + std::to_string(length));
            Say(connection, "sent rubbish");
            // After a wrong length there is no telling where the next message begins. So the bytes
            // are thrown away, and the cut replaces everything still queued.
            connection.steps.assign(1, Action::Cut);
            received.clear();
            return;
        }
        if (received.size() < static_cast<std::size_t>(length)) return;
        // A copy, because the erase below would pull the bytes away from under a view.
        const Bytes message(received.begin(), received.begin() + length);
        received.erase(received.begin(), received.begin() + length);
        const int type = At<std::int16_t>(message, 7);
        if (m_messages.size() < kMaxMessages) m_messages.push_back(message);
        const std::string_view rule = m_game.NameOf(type);
        Say(connection, "<- " + LoginRoad::NameOf(type) + (rule.empty() ? "" : ", ") + std::string(rule));
        // Marks where this message's faults begin, so that only those are printed below.
        const std::size_t faults = m_road.Faults().size();
        const Player* before = connection.visitor.player;
        Steps usual = m_road.Answer(connection.visitor, message);
        // A player who is there after the answer, but wasn't before, has just entered through this
        // connection.
        if (const Player* player = connection.visitor.player; player && player != before)
            for (Connection& other : m_connections)  // who is in the world twice loses the first connection
                if (&other != &connection && other.visitor.player == player) {
                    // SendNews passes over a connection without a player, so the outbox now goes
                    // to the new connection alone.
                    other.visitor.player = nullptr;
                    other.steps = {ServerText("你的账号已在另一台设备上登录"), Action::Cut};
                }
        for (std::size_t i = faults; i < m_road.Faults().size(); ++i)
            Say(connection, "FAULT " + m_road.Faults()[i]);
        Answer(connection, type, std::move(usual));
    }
}

void GameServer::Answer(Connection& connection, int type, Steps usual) {
    Steps answer{Action::Usual};
    // The first that applies wins: one answer from Next, the standing one from On, the change, and
    // else the usual steps.
    if (std::deque<Steps>& next = m_nextAnswers[type]; !next.empty()) {
        answer = std::move(next.front());
        next.pop_front();
    } else if (const auto found = m_answers.find(type); found != m_answers.end()) {
        answer = found->second;
    } else if (m_change) {
        // This leaves usual empty, so Action::Usual in the changed steps adds nothing.
        answer = m_change(type, std::exchange(usual, {}));
    }
    // Action::Usual is a placeholder: a pause, Usual and Cut first wait, then send the usual
    // steps, then end the connection.
    for (Step& step : answer) {
        if (step == Step(Action::Usual))
            connection.steps.insert(connection.steps.end(), usual.begin(), usual.end());
        else
            connection.steps.push_back(std::move(step));
    }
}

void GameServer::Proceed(Connection& connection) {
    const auto now = std::chrono::steady_clock::now();
    // Each return below leaves the unfinished step in front, where the next call goes on with it.
    for (; !connection.steps.empty(); connection.steps.pop_front()) {
        const Step& step = connection.steps.front();
        if (const auto* bytes = std::get_if<Bytes>(&step)) {
            const ByteView rest = ByteView(*bytes).subspan(connection.sent);
            const ssize_t sent =
                send(connection.socket, rest.data(), rest.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
            // The system may take only a part. Of 1000 bytes with 600 taken, the next call sends
            // from 600 on. A failed send counts as nothing sent.
            if (sent > 0) connection.sent += static_cast<std::size_t>(sent);
            if (connection.sent < bytes->size()) return;
            connection.sent = 0;
            Say(connection, "-> " + std::to_string(At<std::int16_t>(*bytes, 7)) + ", " +
                                std::to_string(bytes->size()) + " bytes");
        } else if (const auto* pause = std::get_if<std::chrono::milliseconds>(&step)) {
            // A pause begins when it reaches the front, not when it is queued.
            if (!connection.pauseEnd) connection.pauseEnd = now + *pause;
            if (now < *connection.pauseEnd) return;
            // Cleared, so that the next pause sets an end of its own.
            connection.pauseEnd.reset();
        } else {
            // Closing at once could take back what was sent before.
            shutdown(connection.socket, SHUT_WR);
            // Only the sending side is shut. Serve goes on reading until the client hangs up, and
            // then Run closes the socket.
            connection.cut = true;
            connection.steps.clear();
            // Must not go on to the loop's pop_front, since the queue is empty now.
            return;
        }
    }
}
