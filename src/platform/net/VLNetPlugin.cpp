/*
 * Carries whole messages between the main thread and one detached thread for each connection. That
 * thread tries the endpoints in turn, then sleeps in poll until the socket or the wake event
 * stirs, and moves bytes between the socket and two queues. Send and Receive also work on the
 * socket themselves, under the same mutex, so they needn't wait for the thread's next turn. The
 * channel table has no lock of its own; a connection is shared by the table and its thread and
 * lasts until both have let go.
 */
#include "platform/net/VLNetPlugin.h"

#include <netdb.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <map>
#include <memory>
#include <mutex>
#include <thread>
#include <utility>

#include "platform/Log.h"

namespace {

constexpr std::uint32_t kMinMessage = 14;
constexpr std::uint32_t kMaxMessage = 65535;
constexpr std::size_t kMaxWaiting = 4 << 20;  // bytes in either direction before the other side must wait
constexpr int kConnectTime = 5000;            // ms for each address
constexpr unsigned kMaxUnacknowledged = 20 * 1000;  // ms until a silent peer counts as lost

class Socket {
public:
    explicit Socket(int fd = -1) : m_fd(fd) {}
    Socket(Socket&& other) noexcept : m_fd(std::exchange(other.m_fd, -1)) {}
    // Swapping hands the old descriptor to the other object, which closes it when it ends.
    Socket& operator=(Socket&& other) noexcept {
        std::swap(m_fd, other.m_fd);
        return *this;
    }
    ~Socket() {
        if (m_fd >= 0) close(m_fd);
    }
    explicit operator bool() const { return m_fd >= 0; }
    int Get() const { return m_fd; }

private:
    int m_fd;
};

/// Bytes that are taken from the front.
class ByteQueue {
public:
    ByteView View() const { return ByteView(m_bytes).subspan(m_taken); }
    std::size_t Size() const { return m_bytes.size() - m_taken; }
    void Add(ByteView bytes) { m_bytes.insert(m_bytes.end(), bytes.begin(), bytes.end()); }
    // Erases only once half of the stored bytes are taken, so that small messages don't shift the
    // rest each time. With 100 bytes stored, dropping 30 just moves the mark; dropping 20 more
    // erases all 50. Views taken earlier are no longer valid then.
    void Drop(std::size_t count) {
        m_taken += count;
        if (m_taken < m_bytes.size() / 2) return;
        m_bytes.erase(m_bytes.begin(), m_bytes.begin() + static_cast<std::ptrdiff_t>(m_taken));
        m_taken = 0;
    }

private:
    Bytes m_bytes;
    std::size_t m_taken = 0;
};

struct Endpoint {
    std::string address;
    int port;
};

/// Shared by the channel and its thread, which may outlive the channel while a name is looked up.
class Connection {
public:
    enum class State { Connecting, Connected, Closed };

    State GetState() {
        std::lock_guard lock(m_mutex);
        return m_state;
    }
    void Close() {
        std::lock_guard lock(m_mutex);
        Stop();
    }
    bool Send(ByteView message);
    bool Receive(Bytes& message);

    /// The thread: ends with the connection.
    void Run(const std::vector<Endpoint>& endpoints);

private:
    // Needs the mutex held. The socket is left to the thread, which may be polling it; it closes
    // it after waking, and first tries once more to send what waits in m_out.
    void Stop() {
        m_state = State::Closed;
        m_in = {};
        Wake();
    }
    // The event keeps its count until it is read, so a wake that comes just before the thread
    // enters poll isn't lost.
    void Wake() const { eventfd_write(m_wake.Get(), 1); }
    Socket Connect(const Endpoint& endpoint);
    bool SendWaiting();
    bool ReceiveWaiting();
    /// Of the next message; the least one may have until its length has arrived.
    std::uint32_t NextLength() const {
        Reader in(m_in.View());
        const auto length = in.Get<std::uint32_t>();
        return in.Ok() ? length : kMinMessage;
    }

    std::mutex m_mutex;  // guards all below but m_wake
    State m_state = State::Connecting;
    Socket m_socket;
    ByteQueue m_in, m_out;
    const Socket m_wake{eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)};
};

bool Connection::Send(ByteView message) {
    std::lock_guard lock(m_mutex);
    // All or nothing: a message that doesn't fit below the limit is refused whole, so the stream
    // never holds a part of one.
    if (m_state != State::Connected || m_out.Size() + message.size() > kMaxWaiting) return false;
    m_out.Add(message);
    SendWaiting();  // at once, so that a last message leaves even when the program ends right after
    // The system took only a part, or the send failed. The thread then waits for room in the
    // socket, or meets the failure and closes the connection.
    if (m_out.Size()) Wake();
    return true;
}

bool Connection::Receive(Bytes& message) {
    std::lock_guard lock(m_mutex);
    // The thread may be late.
    for (std::size_t before = SIZE_MAX;
         m_state == State::Connected && m_in.Size() < NextLength() && m_in.Size() != before;) {
        // A read that adds nothing ends the loop, also when the peer has closed; that is left for
        // the thread to notice. SIZE_MAX lets the first pass run.
        before = m_in.Size();
        ReceiveWaiting();
    }
    const std::uint32_t length = NextLength();
    // While fewer than four bytes are there, NextLength gives 14: that passes this test and fails
    // the size test below.
    if (length < kMinMessage || length > kMaxMessage) {
        LogError("the server sent a message of " + std::to_string(length) + " bytes: connection closed");
        Stop();
        return false;
    }
    if (m_in.Size() < length) return false;
    // Copied before Drop, which may move the bytes that the view points to.
    const ByteView bytes = m_in.View().first(length);
    message.assign(bytes.begin(), bytes.end());
    // The thread doesn't poll for input while the queue is full, so it must be told when some is
    // taken.
    const bool wasFull = m_in.Size() >= kMaxWaiting;
    m_in.Drop(length);
    if (wasFull) Wake();
    return true;
}

// Runs without the mutex. Close can't interrupt the name lookup, but it ends the wait for an
// address through the wake event.
Socket Connection::Connect(const Endpoint& endpoint) {
    addrinfo hints{};
    hints.ai_socktype = SOCK_STREAM;
    hints.ai_flags = AI_NUMERICSERV;
    addrinfo* found = nullptr;
    if (getaddrinfo(endpoint.address.c_str(), std::to_string(endpoint.port).c_str(), &hints, &found))
        return Socket();
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> owner(found, freeaddrinfo);
    for (; found; found = found->ai_next) {
        Socket candidate(socket(found->ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
        if (!candidate) continue;
        if (connect(candidate.Get(), found->ai_addr, found->ai_addrlen) && errno != EINPROGRESS) continue;
        pollfd waits[] = {{candidate.Get(), POLLOUT, 0}, {m_wake.Get(), POLLIN, 0}};
        poll(waits, 2, kConnectTime);
        // Before the connection stands, only Stop writes this event. It isn't read here, so it
        // stays set.
        if (waits[1].revents) return Socket();  // closed meanwhile
        // Stands if poll ends with no news of the socket. Otherwise SO_ERROR replaces it, with 0
        // for a connection that succeeded.
        int error = ETIMEDOUT;
        socklen_t size = sizeof error;
        if (waits[0].revents) getsockopt(candidate.Get(), SOL_SOCKET, SO_ERROR, &error, &size);
        if (error) continue;
        const int on = 1;
        setsockopt(candidate.Get(), IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        setsockopt(candidate.Get(), IPPROTO_TCP, TCP_USER_TIMEOUT, &kMaxUnacknowledged,
                   sizeof kMaxUnacknowledged);
        return candidate;
    }
    return Socket();
}

/// False when the connection is lost. So is that of ReceiveWaiting.
bool Connection::SendWaiting() {
    while (m_out.Size()) {
        // Without MSG_NOSIGNAL, sending to a peer that has gone would raise SIGPIPE, which by
        // default ends the process.
        const ssize_t sent = send(m_socket.Get(), m_out.View().data(), m_out.Size(), MSG_NOSIGNAL);
        // A full socket buffer is no loss: the rest stays in m_out until poll reports room.
        if (sent < 0) return errno == EAGAIN || errno == EINTR;
        m_out.Drop(static_cast<std::size_t>(sent));
    }
    return true;
}

bool Connection::ReceiveWaiting() {
    std::uint8_t buffer[16384];
    const ssize_t received = recv(m_socket.Get(), buffer, sizeof buffer, 0);
    if (received > 0) m_in.Add({buffer, static_cast<std::size_t>(received)});
    // 0 means that the peer has ended its side. The socket doesn't block, so a read with nothing
    // there gives EAGAIN and counts as success.
    return received > 0 || (received < 0 && (errno == EAGAIN || errno == EINTR));
}

void Connection::Run(const std::vector<Endpoint>& endpoints) {
    Socket socket;
    for (const Endpoint& endpoint : endpoints) {
        socket = Connect(endpoint);
        // Connect gives an empty socket both for a failed address and for a closed connection;
        // only the state tells whether to try the next one.
        if (socket || GetState() == State::Closed) break;
    }

    std::unique_lock lock(m_mutex);
    m_socket = std::move(socket);
    // If Close came during the connecting, the state stays Closed, the loop is skipped and the new
    // socket is closed below.
    if (m_socket && m_state == State::Connecting) m_state = State::Connected;
    while (m_state == State::Connected) {
        const bool room = m_in.Size() < kMaxWaiting;
        const int events = (room ? POLLIN : 0) | (m_out.Size() ? POLLOUT : 0);
        // poll skips a negative descriptor. With the real one and no events asked for, a hang-up
        // would still be reported, and the loop would spin while the input queue is full.
        pollfd waits[] = {{events ? m_socket.Get() : -1, static_cast<short>(events), 0},
                          {m_wake.Get(), POLLIN, 0}};
        lock.unlock();
        poll(waits, 2, -1);
        eventfd_t ignored;
        eventfd_read(m_wake.Get(), &ignored);
        lock.lock();
        if (!SendWaiting()) break;
        // Close may have come during the poll, hence the second look at the state; bytes read now
        // would refill the queue that Stop emptied.
        if (m_state == State::Connected && room && !ReceiveWaiting()) break;
    }
    // Unlike Stop, this leaves m_in alone, so whole messages that arrived before the end can still
    // be taken.
    m_state = State::Closed;
    m_socket = Socket();
}

std::map<int, std::shared_ptr<Connection>> s_channels;  // main thread only

Connection* Find(int channel) {
    const auto found = s_channels.find(channel);
    return found == s_channels.end() ? nullptr : found->second.get();
}

void Begin(std::vector<Endpoint> endpoints, int channel) {
    VLNetPlugin::CInterface_Close(channel);
    const auto connection = std::make_shared<Connection>();
    s_channels[channel] = connection;
    // The thread's own share keeps the connection alive after the table has replaced or forgotten
    // it.
    std::thread([connection, endpoints = std::move(endpoints)] { connection->Run(endpoints); }).detach();
}

}  // namespace

void VLNetPlugin::CInterface_SocketInit() {
    for (const auto& [channel, connection] : s_channels) connection->Close();
    s_channels.clear();
}

void VLNetPlugin::CInterface_Connect(const std::string& address, int port, int channel) {
    Begin({{address, port}}, channel);
}

void VLNetPlugin::CInterface_ConnectEx(const std::string& address, int port, const std::string& backupAddress,
                                       int backupPort, int channel) {
    Begin({{address, port}, {backupAddress, backupPort}}, channel);
}

int VLNetPlugin::CInterface_SendMsg(ByteView message, int channel) {
    Connection* connection = Find(channel);
    return connection && connection->Send(message) ? 0 : -1;
}

int VLNetPlugin::CInterface_RecvMsg(Bytes& message, int channel) {
    Connection* connection = Find(channel);
    return connection && connection->Receive(message) ? 1 : 0;
}

bool VLNetPlugin::CInterface_IsConnected(int channel) {
    Connection* connection = Find(channel);
    return connection && connection->GetState() == Connection::State::Connected;
}

bool VLNetPlugin::CInterface_IsClosed(int channel) {
    Connection* connection = Find(channel);
    return connection && connection->GetState() == Connection::State::Closed;
}

void VLNetPlugin::CInterface_Close(int channel) {
    // The entry stays in the table, so that the channel counts as closed and not as never used.
    if (Connection* connection = Find(channel)) connection->Close();
}
