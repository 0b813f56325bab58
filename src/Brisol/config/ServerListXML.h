#pragma once
#include <vector>

#include "PellorEngine/Settings.h"

struct ServerInfo {
    std::int32_t nServerID = 0;
    std::string strServerName;
    std::string strServerIP;
    std::int32_t nServerPort = 0;
    std::string strBackIP;  // tried when the first address doesn't answer
    std::int32_t nBackPort = 0;
    bool IsNew = false;

    static const Attributes<ServerInfo> kAttributes;
};

/// The login servers that the player can choose from.
class ServerListXML : public Settings<ServerListXML> {
public:
    static constexpr std::string_view kFile = "serverlist.xml";
    static const Sections<ServerListXML> kSections;

    std::int32_t GetNodeCount() const { return static_cast<std::int32_t>(m_lstServerInfo.size()); }
    /// Null past the end.
    const ServerInfo* GetNode(std::int32_t nIndex) const;
    /// The server to connect to, or null. Where two servers share the name, programs with an odd version
    /// number go to the second of them.
    const ServerInfo* GetNode(std::string_view strName) const;
    std::int32_t GetbyCountNode(std::string_view strName) const;
    /// The position of the first new server, or 0.
    std::int32_t GetNewServer() const;
    /// The position of the first server of that name, or -1.
    std::int32_t GetSeverIndexbyName(std::string_view strName) const;

private:
    std::vector<const ServerInfo*> Named(std::string_view strName) const;

    std::vector<ServerInfo> m_lstServerInfo;
};
