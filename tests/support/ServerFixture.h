#pragma once
#include "server/GameServer.h"
#include "support/ClientFixture.h"

/// A client that finds a game server of its own in its list, "清风镇", and hasn't logged in.
class ServerFixture : public ClientFixture {
protected:
    void SetUp() override;
    /// The server lives through the same time, and has answered by the next frame, on a busy machine too.
    void Frame(double seconds = 0.02) override;

    GameServer m_server;
};
