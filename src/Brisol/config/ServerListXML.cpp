/*
 * Collects the server rows in file order and finds them again by position or by name. The searches
 * by name share Named, whose results point into the list, so they must not be kept while servers
 * are being added. The positions returned here are those that GetNode takes.
 */
#include "Brisol/config/ServerListXML.h"

#include "Utilites/net/MsgMgrInstance.h"
#include "platform/Device.h"

const Attributes<ServerInfo> ServerInfo::kAttributes = {
    {"id", &ServerInfo::nServerID},     {"name", &ServerInfo::strServerName},
    {"ip", &ServerInfo::strServerIP},   {"port", &ServerInfo::nServerPort},
    {"Backip", &ServerInfo::strBackIP}, {"Backport", &ServerInfo::nBackPort},
    {"IsNew", &ServerInfo::IsNew},
};

const Sections<ServerListXML> ServerListXML::kSections = {
    {"server",
     {},
     [](ServerListXML& list, const SettingsElement& server) {
         list.m_lstServerInfo.push_back(server.Get<ServerInfo>());
     }},
};

const ServerInfo* ServerListXML::GetNode(std::int32_t nIndex) const {
    return nIndex >= 0 && nIndex < GetNodeCount() ? &m_lstServerInfo[static_cast<std::size_t>(nIndex)]
                                                  : nullptr;
}

// An empty name matches nothing, not even servers that have no name themselves.
std::vector<const ServerInfo*> ServerListXML::Named(std::string_view strName) const {
    std::vector<const ServerInfo*> servers;
    for (const ServerInfo& server : m_lstServerInfo)
        if (!strName.empty() && server.strServerName == strName) servers.push_back(&server);
    return servers;
}

const ServerInfo* ServerListXML::GetNode(std::string_view strName) const {
    const std::vector<const ServerInfo*> servers = Named(strName);
    if (servers.empty()) return nullptr;
    const bool odd = MsgMgrInstance::ParseVersion(ApplicationVersion()) & 1;
    // The condition serves as index 0 or 1. With two servers of one name, a parsed version of 7
    // gets the second and 8 the first; a third is never chosen.
    return servers[servers.size() > 1 && odd];
}

std::int32_t ServerListXML::GetbyCountNode(std::string_view strName) const {
    return static_cast<std::int32_t>(Named(strName).size());
}

std::int32_t ServerListXML::GetNewServer() const {
    const auto found = std::find_if(m_lstServerInfo.begin(), m_lstServerInfo.end(),
                                    [](const ServerInfo& server) { return server.IsNew; });
    // The result is 0 for an empty list too, where GetNode gives null for it.
    return found == m_lstServerInfo.end() ? 0 : static_cast<std::int32_t>(found - m_lstServerInfo.begin());
}

std::int32_t ServerListXML::GetSeverIndexbyName(std::string_view strName) const {
    const std::vector<const ServerInfo*> servers = Named(strName);
    // Named points into the vector itself, so subtracting its start gives the position.
    return servers.empty() ? -1 : static_cast<std::int32_t>(servers[0] - m_lstServerInfo.data());
}
