/*
 * Checks how arriving messages are passed on, refused or logged, which of them a connection state
 * lets through, and how sent ones are queued. The fixture registers one handler and supplies the
 * state from a variable, so that a test can change it at will. Two tests walk the list of message
 * types: one looks at its order, the other feeds what it marks as received to a whole client. The
 * last one maps the server's kinds of creatures to classes.
 */
#include "Brisol/messages/MsgMgr.h"

#include <gtest/gtest.h>

#include "Brisol/messages/CVantrelCommon.h"
#include "Brisol/messages/MessageTypes.h"
#include "Brisol/messages/NetworkHelper.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Log.h"
#include "support/ClientFixture.h"

namespace {

// A message that is nothing but its type, enough to see where it is sent.
template <int kType>
struct Empty {
    static constexpr MsgInfo kMsg{kType};
};

// Static, because the handler is a free function given as a template argument; SetUp puts both
// back before a test.
int s_handled = 0;
int s_state = 0;
void Handle(const MsgHeader&, const Empty<2012>&) {
    ++s_handled;
}

class MsgMgrTest : public testing::Test {
protected:
    void SetUp() override {
        s_handled = 0;
        s_state = 5;
        // The state is read anew at each call, so a test may set s_state after this.
        NetworkHelper::InitSocket([] { return s_state; }, [] {});
        OnMessage<&Handle>();
    }
    void TearDown() override {
        NetworkUtility::Reset();
        MsgMgrInstance::GetInstance()->Reset();
    }
    template <int kType>
    void Arrive() {
        // What the log holds afterwards belongs to this message alone.
        m_log.Clear();
        NetworkUtility::ProcessMsg(WriteMessage(Empty<kType>{}));
    }
    LogCapture m_log;
};

TEST_F(MsgMgrTest, WhatBecomesOfAMessage) {
    Arrive<2012>();
    EXPECT_EQ(s_handled, 1);
    EXPECT_TRUE(m_log.Lines().empty());
    // State 5 lets 2021 through, but nobody has registered for it, which is an error; 1536 goes
    // unhandled without a word.
    Arrive<2021>();
    EXPECT_EQ(m_log.Count(LogLevel::Error, "2021消息没有处理"), 1);
    Arrive<1536>();
    EXPECT_TRUE(m_log.Lines().empty());
    Arrive<2685>();
    EXPECT_EQ(m_log.Count(LogLevel::Error, "Msg not find ,cur type = 2685 ,msg = Brisol.MsgChangeHeroSize"),
              1);
    // A type from the list and one outside it end in the same warning.
    for (const bool known : {true, false}) {
        known ? Arrive<1818>() : Arrive<4000>();
        EXPECT_EQ(m_log.Count(LogLevel::Warning, " Not Find The Msg DoProcessMsg Funs!"), 1);
    }
}

TEST_F(MsgMgrTest, StatesTakeOnlyTheirMessages) {
    // State 0 refuses 2012, state 1 takes it but not 2021, and state 2 takes both.
    const struct {
        int state, type;
        bool passes;
    } kCases[] = {{0, 1536, true},  {0, 2710, true}, {0, 2012, false}, {1, 2012, true}, {1, 2021, false},
                  {2, 2021, true},  {2, 2012, true}, {2, 2091, false}, {3, 2124, true}, {3, 2049, true},
                  {3, 2022, false}, {4, 2022, true}, {5, 2021, true},  {9, 2021, true}};
    for (const auto& [state, type, passes] : kCases) {
        s_state = state;
        EXPECT_EQ(NetworkHelper::CanDoProcessMsg(type), passes) << state << " " << type;
    }
    // A refused message reaches no handler and leaves no line in the log.
    s_state = 0;
    Arrive<2012>();
    EXPECT_EQ(s_handled, 0);
    EXPECT_TRUE(m_log.Lines().empty());
}

TEST_F(MsgMgrTest, OneServerTimeRequestWaits) {
    // The second 1488 is not queued while the first waits, but both of 1536 are: 1 + 2 = 3.
    Send(Empty<1488>{});
    Send(Empty<1488>{});
    EXPECT_EQ(MsgMgrInstance::GetInstance()->Count(), 1u);
    Send(Empty<1536>{});
    Send(Empty<1536>{});
    EXPECT_EQ(MsgMgrInstance::GetInstance()->Count(), 3u);
}

TEST(MessageTypesTest, TheListHasEachOnce) {
    int before = 0;
    for (const MessageTypes& types : kMessageTypes) {
        // Ranges must rise without touching: after one that ends at 9, the next may begin at 10
        // but not at 9.
        EXPECT_GT(types.first, before);
        before = types.last;
        EXPECT_EQ(types.name.empty(), types.use != MessageUse::Dropped);
    }
}

TEST_F(ClientFixture, WhateverTheClientHearsHasAHandler) {
    NetworkUtility::m_bCheckMobile = true;  // reads only
    for (const MessageTypes& types : kMessageTypes)
        for (int type = types.first; type <= types.last && types.use == MessageUse::Received; ++type) {
            Bytes message;
            WriteBody(MsgHeader{.m_stMsgType = static_cast<std::int16_t>(type)}, message);
            // Only the header has been written; the rest is filled up to the largest size so that
            // handlers have a body to read.
            message.resize(kMaxMessageSize);
            const bool saysNothing = type == MSG_S_C_ACK_ARENA_HERODATA;
            // The two must differ: ProcessMsg returns true for all of these types but the one that
            // says nothing.
            EXPECT_NE(NetworkUtility::ProcessMsg(message), saysNothing) << type;
        }
    NetworkUtility::m_bCheckMobile = false;
}

TEST(CVantrelCommonTest, ServerKindsBecomeClasses) {
    using enum tEntity_Class;
    // The index is the server's kind; 4, 7, 8 and 10 all become monsters, and 0, 5, 6 and 13
    // nothing.
    constexpr tEntity_Class kClasses[] = {
        tEntity_Class_None,        tEntity_Class_Player, tEntity_Class_Npc,     tEntity_Class_Item,
        tEntity_Class_Monster,     tEntity_Class_None,   tEntity_Class_None,    tEntity_Class_Monster,
        tEntity_Class_Monster,     tEntity_Class_Pet,    tEntity_Class_Monster, tEntity_Class_ItemEx,
        tEntity_Class_PlayerRobot, tEntity_Class_None};
    for (int kind = 0; kind < 14; ++kind)
        EXPECT_EQ(CVantrelCommon::GetEntityType(static_cast<eCharType>(kind)), kClasses[kind]) << kind;
}

}  // namespace
