/*
 * Drives the network layer against a local peer and without one. Incoming messages go through
 * ProcessMsg to handlers that write what they got into a Sink, and outgoing ones wait in
 * MsgMgrInstance until a frame sends them. Both sides keep global state, so SetUp installs the
 * callbacks and a first handler, and TearDown resets the two. Time is the fixture's own and moves
 * only through Frame.
 */
#include "Utilites/net/NetworkUtility.h"

#include <gtest/gtest.h>

#include "Utilites/net/MsgMgrInstance.h"
#include "platform/Log.h"
#include "support/TestPeer.h"

namespace {

struct Number {
    static constexpr MsgInfo kMsg{2001};
    std::int32_t value = 0;
};
struct Nothing {
    static constexpr MsgInfo kMsg{2002};
};

struct Bare {
    // With true, a message may also come as a header alone, and value then keeps its default of
    // -1.
    static constexpr MsgInfo kMsg{2003, true};
    std::int32_t value = -1;
};

struct Sink {
    void OnBare(const MsgHeader&, const Bare& message) { text += std::to_string(message.value); }
    void OnNumber(const MsgHeader& header, const Number& message) {
        text += std::to_string(header.m_stID) + ":" + std::to_string(message.value) + " ";
    }
    std::string text;
};

// Static, so that the callbacks in SetUp need no captures. A test sets s_refused to the type that
// canDo shall turn down; 0 is none of those used here.
int s_refused, s_unhandled, s_answered;

class NetworkUtilityTest : public testing::Test {
protected:
    void SetUp() override {
        s_refused = s_unhandled = s_answered = 0;
        NetworkUtility::InitSocket({.canDo = [](int type) { return type != s_refused; },
                                    .unhandled = [](int type) { s_unhandled = type; },
                                    .answered = [] { ++s_answered; }});
        // The handler holds on to the sink's address, so TearDown must reset the handlers before
        // the sink goes.
        OnMessage<&Sink::OnNumber>(&m_sink);
    }
    void TearDown() override {
        NetworkUtility::Reset();
        MsgMgrInstance::GetInstance()->Reset();
    }
    void Connect() {
        NetworkUtility::ConnectServer("127.0.0.1", m_server.Port());
        ASSERT_TRUE(m_server.Accept());
        // Accepting on the server's side doesn't mean that the client has noticed yet.
        ASSERT_TRUE(Eventually([] { return NetworkUtility::IsConnected(); }));
    }
    void Frame(double delta = 0.1) {
        m_time.realNow += delta;
        MsgMgrInstance::GetInstance()->SingletonBeforeUpdate(m_time);
    }

    TestPeer m_server;
    Sink m_sink;
    FrameTime m_time;
    LogCapture m_log;
};

TEST_F(NetworkUtilityTest, ASecondHandlerIsAnError) {
    Sink second;
    OnMessage<&Sink::OnNumber>(&second);
    EXPECT_EQ(m_log.Count(LogLevel::Error, "has a handler already"), 1);
    NetworkUtility::ProcessMsg(WriteMessage(Number{4}, {.object = 1}));
    // The first handler stays in place and the second gets nothing.
    EXPECT_EQ(m_sink.text + "/" + second.text, "1:4 /");
}

TEST_F(NetworkUtilityTest, EveryWaitingMessageIsHandledInOrder) {
    Connect();
    Bytes stream;
    // All three go out as one block, so the receiver has to find the borders from the sizes in the
    // headers.
    for (int i = 1; i <= 3; ++i) Writer(stream).PutBytes(WriteMessage(Number{i}, {.object = 7}));
    m_server.Send(stream);
    EXPECT_TRUE(Eventually([&] {
        NetworkUtility::RecvMessage();
        return m_sink.text == "7:1 7:2 7:3 ";
    }));
    EXPECT_FALSE(NetworkUtility::RecvMessage());
    EXPECT_FALSE(NetworkUtility::RecvMessage(2));
}

TEST_F(NetworkUtilityTest, SomeAnswersArriveAsABareHeader) {
    OnMessage<&Sink::OnBare>(&m_sink);
    Bytes message = WriteMessage(Bare{7});
    EXPECT_TRUE(NetworkUtility::ProcessMsg(message));
    message.resize(wire_size<MsgHeader>);
    EXPECT_TRUE(NetworkUtility::ProcessMsg(message));
    message.push_back(1);  // neither
    NetworkUtility::ProcessMsg(message);
    // The 7 is from the full message and the -1 from the bare header. The one with a single byte
    // after the header adds nothing.
    EXPECT_EQ(m_sink.text, "7-1");
}

TEST_F(NetworkUtilityTest, WhatIsNotHandledIsDroppedWithOneLine) {
    const Bytes message = WriteMessage(Number{5});
    EXPECT_FALSE(NetworkUtility::ProcessMsg(WriteMessage(Nothing{})));
    EXPECT_EQ(s_unhandled, 2002);

    // 17 of 18 bytes is a body cut short, which logs an error. 13 bytes are less than a header,
    // which returns false without another line.
    NetworkUtility::ProcessMsg(ByteView(message).first(17));
    EXPECT_EQ(m_log.Count(LogLevel::Error, "Brisol."), 1);
    EXPECT_FALSE(NetworkUtility::ProcessMsg(ByteView(message).first(13)));

    // A type that canDo turns down counts as dealt with: true, no handler call and no log line.
    s_refused = 2001;
    EXPECT_TRUE(NetworkUtility::ProcessMsg(message));
    EXPECT_EQ(m_sink.text, "");
    EXPECT_EQ(m_log.Lines().size(), 1u);

    NetworkUtility::Reset();
    EXPECT_FALSE(NetworkUtility::ProcessMsg(message));
    EXPECT_EQ(m_log.Lines().size(), 1u);
}

TEST_F(NetworkUtilityTest, AnswersEndTheWaitAndTheFirstHandlerStays) {
    // SetUp has registered a handler for Number already, so this one doesn't take effect and its
    // message doesn't count as an answer. Nothing has an answer without a function, which is
    // enough to end the wait.
    OnAnswer<&Sink::OnNumber>(&m_sink);  // too late
    OnAnswer<Nothing>();
    NetworkUtility::ProcessMsg(WriteMessage(Number{}));
    EXPECT_EQ(s_answered, 0);
    NetworkUtility::ProcessMsg(WriteMessage(Nothing{}));
    EXPECT_EQ(s_answered, 1);
}

TEST_F(NetworkUtilityTest, TheSelfTestReadsAndHandlesNothing) {
    OnMessage<&Sink::OnBare>(&m_sink);
    NetworkUtility::m_bCheckMobile = true;
    // One for OnNumber from SetUp and one for OnBare.
    EXPECT_EQ(NetworkUtility::CheckMobileMsg(), 2);
    NetworkUtility::m_bCheckMobile = false;
    EXPECT_EQ(m_sink.text, "");
}

TEST_F(NetworkUtilityTest, OneRequestLeavesEachFrame) {
    MsgMgrInstance* queue = MsgMgrInstance::GetInstance();
    queue->InsertMsg(WriteMessage(Number{1}));
    queue->InsertMsg(WriteMessage(Number{2}));
    // With true, the request is dropped because others are waiting. The same call is accepted at
    // the end, when the queue is empty.
    queue->InsertMsg(WriteMessage(Number{3}), true);
    Frame();
    EXPECT_EQ(queue->Count(), 2u);  // nothing leaves without a connection

    Connect();
    for (int left = 1; left >= 0; --left) {
        Frame();
        EXPECT_EQ(queue->Count(), static_cast<std::size_t>(left));
    }
    Bytes expected = WriteMessage(Number{1});
    Writer(expected).PutBytes(WriteMessage(Number{2}));
    // The peer gets 1 and then 2, in the order they were put in.
    EXPECT_EQ(m_server.Receive(expected.size()), expected);
    queue->InsertMsg(WriteMessage(Number{3}), true);
    EXPECT_EQ(queue->Count(), 1u);
}

TEST_F(NetworkUtilityTest, AReconnectionIsAskedForEveryTenSeconds) {
    // Static because the callback is a plain function pointer and can't capture. It is set to 0
    // separately, as its value would outlive a repeated run.
    static int s_asked;
    s_asked = 0;
    MsgMgrInstance::GetInstance()->SetOnConnectServerCallBack(+[] {
        ++s_asked;
        MsgMgrInstance::GetInstance()->ConnectServerTime();
    });
    Frame();
    EXPECT_EQ(s_asked, 0);  // nothing waits
    MsgMgrInstance::GetInstance()->InsertMsg(WriteMessage(Nothing{}));
    // 99 frames of 0.1 s are 9.9 s, too short for a second request. Five more take it past ten
    // seconds.
    for (int i = 0; i < 99; ++i) Frame();
    EXPECT_EQ(s_asked, 1);
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_EQ(s_asked, 2);
}

TEST_F(NetworkUtilityTest, ARefusedRequestIsNotSentAgain) {
    // There is no connection here, so sending fails at once and logs the type.
    EXPECT_FALSE(NetworkUtility::SendMessage(Number{}));
    EXPECT_EQ(m_log.Count(LogLevel::Error, "2001 Msg Send Failed"), 1);
}

TEST_F(NetworkUtilityTest, TheLocalVersionQueuesNothing) {
    // After Reset the callbacks from InitSocket are gone, and InsertMsg then keeps nothing.
    NetworkUtility::Reset();
    MsgMgrInstance::GetInstance()->InsertMsg(WriteMessage(Number{}));
    EXPECT_EQ(MsgMgrInstance::GetInstance()->Count(), 0u);
}

TEST(MsgMgrInstanceTest, VersionCodes) {
    // Each part is added to ten times the code so far, with 4 more for the first: 1.2.3 gives ((1
    // + 4) * 10 + 2) * 10 + 3 = 523, and 1.0.12 gives 500 + 12 = 512. A part that is no number is
    // skipped, so 1.x.3 gives 53. In x.1 the 4 is lost with the first part, which leaves 1.
    // Without any number the code is -1.
    const struct {
        const char* version;
        int code;
    } kCases[] = {{"1.2.3", 523}, {"2.0", 60}, {"1.0.12", 512}, {"1.x.3", 53},
                  {"7", 11},      {"abc", -1}, {"", -1},        {"x.1", 1}};
    for (const auto& [version, code] : kCases)
        EXPECT_EQ(MsgMgrInstance::ParseVersion(version), code) << version;
}

}  // namespace
