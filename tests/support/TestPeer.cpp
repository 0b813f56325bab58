/*
 * Plays the far end of a TCP connection with blocking sockets on the loopback address. The
 * constructor already listens, so a client can connect before Accept takes its connection from the
 * queue. Send and Receive then use that connection until Disconnect or the next Accept.
 */
#include "support/TestPeer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <utility>

namespace {

int BindToFreePort(int socket) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    // The zeroed address asks for port 0, so the system chooses a free one and getsockname tells
    // which.
    bind(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    socklen_t size = sizeof address;
    getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
    return ntohs(address.sin_port);
}

}  // namespace

// Bound without listen: connecting is refused, yet the port stays taken.
ClosedPort::ClosedPort() : m_socket(socket(AF_INET, SOCK_STREAM, 0)), m_port(BindToFreePort(m_socket)) {}
ClosedPort::~ClosedPort() {
    close(m_socket);
}

TestPeer::TestPeer() : m_listener(socket(AF_INET, SOCK_STREAM, 0)), m_port(BindToFreePort(m_listener)) {
    listen(m_listener, 4);
    const timeval limit{5, 0};
    // On Linux this limit also ends a waiting accept.
    setsockopt(m_listener, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit);
}

TestPeer::~TestPeer() {
    Disconnect();
    close(m_listener);
}

bool TestPeer::Accept() {
    Disconnect();
    m_client = accept(m_listener, nullptr, nullptr);
    const timeval limit{5, 0};
    setsockopt(m_client, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit);
    return m_client >= 0;
}

void TestPeer::Send(ByteView bytes) const {
    while (!bytes.empty()) {
        // Without MSG_NOSIGNAL, a connection closed by the client would end the test program with
        // SIGPIPE.
        const ssize_t sent = send(m_client, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent <= 0) return;
        bytes = bytes.subspan(static_cast<std::size_t>(sent));
    }
}

Bytes TestPeer::Receive(std::size_t size) const {
    Bytes bytes(size);
    const ssize_t received = recv(m_client, bytes.data(), size, MSG_WAITALL);
    bytes.resize(received > 0 ? static_cast<std::size_t>(received) : 0);
    return bytes;
}

void TestPeer::Disconnect() {
    if (m_client >= 0) close(std::exchange(m_client, -1));
}
