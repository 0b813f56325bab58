/*
 * Sends server messages through the network layer and checks what the task counters hold
 * afterwards, in the main list as well as in the second list of other counts. The fixture first
 * puts the client into the game state. The last test looks at the same counters through a discount
 * pack, which is sold out once the count of its task reaches its own limit.
 */
#include "Brisol/player/CTaskCount.h"

#include "Brisol/messages/QuestMessages.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/state/CServerTime.h"
#include "Utilites/net/NetworkUtility.h"
#include "support/ClientFixture.h"
#include "support/TestPlayer.h"

namespace {

class CTaskCountTest : public ClientFixture {
protected:
    void SetUp() override {
        ClientFixture::SetUp();
        GameMain::GetInstance()->SwitchGameState(eGameState::eGame);
    }
    static void Hear(const auto& message) { NetworkUtility::ProcessMsg(WriteMessage(message)); }
};

TEST_F(CTaskCountTest, FollowsTheServer) {
    const CTaskCount& counts = *CTaskCount::Instance();
    Msg_Ack_TaskCount_TaskCountList all{.stWeek = 3};
    all.szQuestReceiveCount[7999] = 5;
    Hear(all);
    EXPECT_EQ(counts.GetTaskCount(7999), 5);
    EXPECT_EQ(CServerTime::Instance()->GetServerWeek(), 3);
    Hear(Msg_S_C_Ack_TaskCount_Change{6111, 300});  // more than a counter holds
    EXPECT_EQ(counts.GetTaskCount(6111), 127);
    // Ids on both sides of the valid range, 0 to 7999. The change has to be dropped, and reading
    // such an id answers 0.
    for (const int unknown : {-1, 8000}) {
        Hear(Msg_S_C_Ack_TaskCount_Change{unknown, 1});
        EXPECT_EQ(counts.GetTaskCount(unknown), 0);
    }

    Msg_Ack_TaskCountEx_List others{.stWeek = 3};
    others.m_Tack.m_DBTaskCountEx[3].m_nTaskCountEx[4] = 100000;
    Hear(others);
    others.stWeek = 7;
    Hear(others);
    Hear(Msg_Ack_TaskCountEx_Change{10, 1});
    EXPECT_EQ(counts.GetOtherCountByIndex(4), 100000);
    EXPECT_EQ(counts.GetOtherCountByIndex(10), 0);
}

TEST_F(CTaskCountTest, TellsWhetherAPackIsSoldOut) {
    CDiscount_wqPair pack;
    pack.m_nTaskID = 6000;
    pack.m_nCount = 2;
    EXPECT_FALSE(pack.IsBuy());  // nobody is there to buy it
    const TestPlayer player;
    Hear(Msg_S_C_Ack_TaskCount_Change{6000, 2});
    EXPECT_TRUE(pack.IsBuy());
    // The limit of 2 stays in the pack, so only the id decides here.
    pack.m_nTaskID = 5999;  // a variable of the character
    EXPECT_FALSE(pack.IsBuy());
}

}  // namespace
