#pragma once
#include <chrono>
#include <thread>

#include "platform/Reader.h"

/// The other end of one TCP connection, on a free port of this machine. Calls wait for up to five seconds.
class TestPeer {
public:
    TestPeer();
    ~TestPeer();
    TestPeer(const TestPeer&) = delete;
    TestPeer& operator=(const TestPeer&) = delete;

    int Port() const { return m_port; }
    /// Takes the next connection in place of the one before. False when nobody connects.
    bool Accept();
    void Send(ByteView bytes) const;
    /// Exactly `size` bytes, or fewer when no more come.
    Bytes Receive(std::size_t size) const;
    void Disconnect();

private:
    int m_listener, m_port, m_client = -1;
};

/// A port of this machine at which nobody answers, and that no other program gets as long as this lives.
class ClosedPort {
public:
    ClosedPort();
    ~ClosedPort();
    ClosedPort(const ClosedPort&) = delete;
    ClosedPort& operator=(const ClosedPort&) = delete;

    int Port() const { return m_port; }

private:
    int m_socket, m_port;
};

/// Whether the condition becomes true within two minutes, which even a busy machine keeps.
template <typename Condition>
bool Eventually(Condition condition) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(2);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}
