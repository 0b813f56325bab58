/*
 * Builds server lists as XML and checks how ServerListXML finds a server by index or name. When
 * two servers share a name, the application version decides which one a lookup by name returns.
 */
#include "Brisol/config/ServerListXML.h"

#include <gtest/gtest.h>

#include "platform/Device.h"
#include "platform/Log.h"

namespace {
// The defaults give a valid server; a port that isn't a number makes one that can't be read.
std::string Server(int id, std::string_view name, std::string_view port = "7000", int isNew = 0) {
    return "<server id='" + std::to_string(id) + "' name='" + std::string(name) + "' ip='10.0.0.1' port='" +
           std::string(port) + "' Backip='10.0.0.2' Backport='7001' IsNew='" + std::to_string(isNew) + "'/>";
}
// Sets the version just for the lookup and puts 1.0.0 back, as the version outlives the call. A
// result of -1 means no server was found.
int IdFor(const ServerListXML& list, const char* version) {
    SetApplicationVersion(version);
    const ServerInfo* server = list.GetNode("B");
    SetApplicationVersion("1.0.0");
    return server ? server->nServerID : -1;
}
}  // namespace

TEST(ServerListXML, TheVersionChoosesBetweenTwoServersOfOneName) {
    ServerListXML list;
    list.LoadXML("<list>" + Server(1, "A") + Server(2, "B") + "<note/>" + Server(3, "B", "7000", 1) +
                 "</list>");
    EXPECT_EQ(IdFor(list, "1.2.4"), 2);
    EXPECT_EQ(IdFor(list, "1.2.3"), 3);
    EXPECT_EQ(IdFor(list, "test"), 3);
    // Indexes count from 0 and the note takes no place, so the third server has index 2.
    EXPECT_EQ(list.GetNewServer(), 2);
    EXPECT_EQ(list.GetbyCountNode("B"), 2);
    EXPECT_EQ(list.GetSeverIndexbyName("B"), 1);
    EXPECT_EQ(list.GetSeverIndexbyName(""), -1);
    EXPECT_EQ(list.GetNode(""), nullptr);
    EXPECT_EQ(list.GetNode(3), nullptr);
    EXPECT_EQ(list.GetNode(0)->strBackIP, "10.0.0.2");

    ServerListXML apart;  // the second server of a name needn't follow the first
    apart.LoadXML("<list>" + Server(2, "B") + Server(1, "A") + Server(3, "B") + "</list>");
    EXPECT_EQ(IdFor(apart, "1.2.3"), 3);
    // No server is marked as new here, and the answer is 0.
    EXPECT_EQ(apart.GetNewServer(), 0);
}

TEST(ServerListXML, AServerThatCantBeReadIsLeftOut) {
    LogCapture log;
    ServerListXML list;
    list.LoadXML("<list>" + Server(1, "A") + Server(2, "B", "seven") + Server(3, "C") + "</list>");
    // The servers before and after the bad one stay.
    EXPECT_EQ(list.GetNodeCount(), 2);
    EXPECT_EQ(log.Count(LogLevel::Error, "serverlist.xml"), 1);
}
