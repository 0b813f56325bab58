#include "support/TestPeer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <utility>

TestPeer::TestPeer() : m_listener(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    bind(m_listener, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    listen(m_listener, 4);
    socklen_t size = sizeof address;
    getsockname(m_listener, reinterpret_cast<sockaddr*>(&address), &size);
    m_port = ntohs(address.sin_port);
    const timeval limit{5, 0};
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
