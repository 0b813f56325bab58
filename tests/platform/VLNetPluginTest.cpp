/*
 * Runs connection 0 of VLNetPlugin against a TestPeer on the local machine: connecting, closing,
 * cutting the stream into messages, wrong lengths, replacement and a backup address. The plugin is
 * used through static functions, so SetUp calls CInterface_SocketInit before each test. Bytes
 * travel in their own time; therefore what the network brings is polled for with Eventually
 * instead of being expected at once.
 */
#include "platform/net/VLNetPlugin.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "support/TestPeer.h"

namespace {

Bytes Message(std::uint32_t size, std::uint8_t fill = 1) {
    // The first four bytes hold the length of the whole message, themselves included, so size must
    // be at least 4.
    Bytes message(size, fill);
    std::memcpy(message.data(), &size, sizeof size);
    return message;
}

class VLNetPluginTest : public testing::Test {
protected:
    void SetUp() override { VLNetPlugin::CInterface_SocketInit(); }
    void Connect(TestPeer& peer) {
        VLNetPlugin::CInterface_Connect("127.0.0.1", peer.Port(), 0);
        ASSERT_TRUE(peer.Accept());
        ASSERT_TRUE(Eventually([] { return VLNetPlugin::CInterface_IsConnected(0); }));
    }
    Bytes Next() {
        Bytes message;
        // RecvMsg returns 1 once a whole message is there and 0 before.
        Eventually([&] { return VLNetPlugin::CInterface_RecvMsg(message, 0) == 1; });
        return message;
    }
};

TEST_F(VLNetPluginTest, ConnectingConnectedClosed) {
    EXPECT_FALSE(VLNetPlugin::CInterface_IsConnected(0));
    // Before the first Connect the connection is neither connected nor closed, and sending gives
    // -1.
    EXPECT_FALSE(VLNetPlugin::CInterface_IsClosed(0));
    EXPECT_EQ(VLNetPlugin::CInterface_SendMsg(Message(14), 0), -1);

    TestPeer peer;
    Connect(peer);
    EXPECT_FALSE(VLNetPlugin::CInterface_IsClosed(0));
    peer.Disconnect();
    EXPECT_TRUE(Eventually([] { return VLNetPlugin::CInterface_IsClosed(0); }));
    EXPECT_FALSE(VLNetPlugin::CInterface_IsConnected(0));
    EXPECT_EQ(VLNetPlugin::CInterface_SendMsg(Message(14), 0), -1);
}

TEST_F(VLNetPluginTest, WholeMessagesInBothDirections) {
    TestPeer peer;
    Connect(peer);
    EXPECT_EQ(VLNetPlugin::CInterface_SendMsg(Message(18), 0), 0);
    EXPECT_EQ(VLNetPlugin::CInterface_SendMsg(Message(65535, 2), 0), 0);
    EXPECT_EQ(peer.Receive(18), Message(18));
    EXPECT_EQ(peer.Receive(65535), Message(65535, 2));

    const Bytes first = Message(14), second = Message(65535, 3);
    Bytes stream = first;
    stream.insert(stream.end(), second.begin(), second.end());
    // These are nine of the first message's 14 bytes: its length is known but it isn't whole, so
    // RecvMsg must hold it back. The pause gives them time to arrive before it is asked.
    peer.Send(ByteView(stream).first(9));
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    Bytes message;
    EXPECT_EQ(VLNetPlugin::CInterface_RecvMsg(message, 0), 0);
    peer.Send(ByteView(stream).subspan(9));
    // What was sent before the close can still be fetched after it.
    peer.Disconnect();
    EXPECT_EQ(Next(), first);
    EXPECT_EQ(Next(), second);
}

TEST_F(VLNetPluginTest, ImpossibleLengthsEndTheConnection) {
    // 13 and 65536 lie just outside what is taken: messages of 14 and 65535 bytes pass in the test
    // above.
    for (const std::uint32_t length : {0u, 13u, 65536u, 0xffffffffu}) {
        TestPeer peer;
        Connect(peer);
        LogCapture log;
        Bytes bytes(20);
        std::memcpy(bytes.data(), &length, sizeof length);
        peer.Send(bytes);
        Bytes message;
        EXPECT_TRUE(Eventually([&] {
            EXPECT_EQ(VLNetPlugin::CInterface_RecvMsg(message, 0), 0);
            return VLNetPlugin::CInterface_IsClosed(0);
        }));
        // However often RecvMsg was polled, the error is logged once, and the peer finds nothing
        // more to read.
        EXPECT_EQ(log.Count(LogLevel::Error), 1);
        EXPECT_TRUE(peer.Receive(1).empty());
    }
}

TEST_F(VLNetPluginTest, ANewConnectionForgetsTheOldOne) {
    TestPeer login, gate;
    const ClosedPort nobody;
    Connect(login);
    login.Send(Message(14));
    VLNetPlugin::CInterface_Connect("127.0.0.1", nobody.Port(), 0);
    EXPECT_FALSE(VLNetPlugin::CInterface_IsConnected(0));
    VLNetPlugin::CInterface_Connect("localhost", gate.Port(), 0);
    ASSERT_TRUE(gate.Accept());
    gate.Send(Message(20));
    // Neither the 14 bytes from login nor the attempt in between leaves a trace: the first message
    // to come out is gate's.
    EXPECT_EQ(Next(), Message(20));
    EXPECT_TRUE(login.Receive(1).empty());
}

TEST_F(VLNetPluginTest, TheBackupAddressHelpsOut) {
    const ClosedPort nobody;
    VLNetPlugin::CInterface_Connect("127.0.0.1", nobody.Port(), 0);
    EXPECT_TRUE(Eventually([] { return VLNetPlugin::CInterface_IsClosed(0); }));

    TestPeer backup;
    VLNetPlugin::CInterface_ConnectEx("127.0.0.1", nobody.Port(), "127.0.0.1", backup.Port(), 0);
    EXPECT_TRUE(backup.Accept());
    EXPECT_TRUE(Eventually([] { return VLNetPlugin::CInterface_IsConnected(0); }));
}

TEST_F(VLNetPluginTest, APeerThatStopsReadingIsRefusedAtLast) {
    TestPeer peer;
    Connect(peer);
    const Bytes message = Message(65535);
    // The limit of 1000 ends the loop after some 65 MB should SendMsg never refuse. What it did
    // accept must still arrive whole.
    int sent = 0;
    while (sent < 1000 && VLNetPlugin::CInterface_SendMsg(message, 0) == 0) ++sent;
    EXPECT_LT(sent, 1000);
    for (int i = 0; i < sent; ++i) ASSERT_EQ(peer.Receive(message.size()), message);
}

}  // namespace
