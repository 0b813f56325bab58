#pragma once
#include <cstdint>
#include <string>

#include "platform/FrameTime.h"

/// A game server and another way to it for when the first fails.
struct ServerAddress {
    std::string address;
    int port = 0;
    std::string backupAddress;
    int backupPort = 0;
};

/// Drives the managers through the three phases of every frame, and knows where the player is logged in.
class GameFrame {
public:
    static GameFrame* GetInstance();

    void Update(const FrameTime& time);
    /// Tells the server, saves the player's local data and lets go of everything.
    void OnApplicationQuit();

    // The connections of the login road. Each of the three returns at once: ask NetworkUtility::IsConnected.

    const ServerAddress& LoginServer() const { return m_loginServer; }
    void SetLoginServer(ServerAddress server) { m_loginServer = std::move(server); }
    void ConnectLoginServer() const;
    /// The gate that the login server has named.
    void SetGateServer(std::int32_t dwGateIP, std::string szGateIPaddr, int dwGatePort);
    void ConnectGateServer() const;
    /// Asks the gate to take the player in; it must be the first that the gate hears.
    void SendAllocClient() const;

    const std::string& GetUseName() const { return m_szUserName; }
    /// In memory only.
    const std::string& PassWord() const { return m_szPassword; }
    void SetAccount(std::string szUserName, std::string szPassword);

private:
    GameFrame();

    ServerAddress m_loginServer;
    std::string m_szUserName, m_szPassword;
    std::string m_szGateIPaddr;
    int m_dwGatePort = 0;
    std::int32_t m_dwGateIP = 0;  // the gate's server id
};
