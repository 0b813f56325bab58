/*
 * Follows what a player receives, and a talk that waits behind it, through changes of map, a new
 * login and a lost connection. A gain must still be announced on the other side, whereas a talk
 * begun on the old map must be gone, whether it was already open or still waiting its turn. The
 * tests wait with Until for a state before they go on, as these changes take time.
 */
#include <gtest/gtest.h>

#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/MapChange.h"
#include "support/GameFixture.h"

namespace {

constexpr int kSomebody = 3001;

struct GainOnTheWayTest : GameFixture {
    /// The talk waits until the box of what was received is closed.
    void MeetBehindAGain() {
        GuideData::GetInstance()->SetAllGuideFinished();
        EnterMap(7);
        Server([](Player& player) { player.Give(2, 600); });
        // The box has to be open before the meeting, or the talk would open at once instead of
        // waiting.
        ASSERT_TRUE(Until([this] { return IsShown("GeneralGetItemTipsBox"); }));
        QuestWay::Meet(kSomebody);
        Settle();
    }
};

/// The payment is confirmed while the player leaves.
TEST_F(GainOnTheWayTest, IsToldOnTheNextMap) {
    EXPECT_TRUE(MapChange::ReqFlyToMap(7, true));
    Server([](Player& player) { player.Give(2, 600); });
    EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    Settle();
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

TEST_F(GainOnTheWayTest, IsStillToldAtHome) {
    GuideData::GetInstance()->SetAllGuideFinished();
    EnterMap(11);
    if (IsShown("WQ_Fight_MonsterInfo"))
        Click("WQ_Fight_MonsterInfo/Button_Escape");  // who stands in the way
    Server([](Player& player) { player.Give(2, 600); });
    EXPECT_TRUE(Until([this] { return IsShown("GeneralGetItemTipsBox"); }));
    // The box is already open when the player sets out, and it has to be there after the arrival
    // too.
    MapChange::ReqReturnMainCity(false, false, false, false);
    EXPECT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    Settle();
    EXPECT_TRUE(IsShown("GeneralGetItemTipsBox"));
}

TEST_F(GainOnTheWayTest, WhoStaysBehindSaysNothingMore) {
    GuideData::GetInstance()->SetAllGuideFinished();
    EnterMap(7);
    QuestWay::Meet(kSomebody);
    EXPECT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog"); }));
    EnterMap(2);
    // Gives a talk that was left over the time to open, so that its absence means something.
    Run(1);
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));
}

TEST_F(GainOnTheWayTest, NorDoesWhoStillWaitsForHisTurn) {
    MeetBehindAGain();
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));
    EnterMap(2);
    // The gain's box is shown on the new map as well. Closing it is the moment at which a waiting
    // talk would open.
    ASSERT_TRUE(Until([this] { return IsShown("GeneralGetItemTipsBox"); }));
    Click("GeneralGetItemTipsBox/Button_Close");
    Run(1);
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));
}

TEST_F(GainOnTheWayTest, WhatTheLastFightHasShownIsToldWhenItComesAgain) {
    constexpr int kYuanbao = 2, kGain = 600;
    GuideData::GetInstance()->SetAllGuideFinished();
    // This gain is marked as already told, but it does not arrive before the player leaves. The
    // mark must end with the session, so the same 600 open the box after the new login.
    GeneralGetItemTipsBoxLogic::GetInstance()->LeaveOut(kYuanbao, kGain);  // as the end of a fight does
    GameMain::GetInstance()->ExitGame();
    Run(1);
    LogIn();
    Server([](Player& player) { player.Give(kYuanbao, kGain); });
    EXPECT_TRUE(Until([this] { return IsShown("GeneralGetItemTipsBox"); }));
}

TEST_F(GainOnTheWayTest, NorDoesWhoWaitedBeforeTheConnectionWasLost) {
    MeetBehindAGain();
    m_server.Push({Action::Cut});
    // First the way back has to begin, then to end. The second wait alone could pass before the
    // loss was noticed.
    EXPECT_TRUE(Until([] { return LoginSession::GetInstance()->IsBackToWorld(); }));
    EXPECT_TRUE(Until([] { return !LoginSession::GetInstance()->IsBackToWorld(); }));
    Settle();
    // The box may or may not have outlasted the loss; both are accepted, since only the talk is
    // tested.
    if (IsShown("GeneralGetItemTipsBox")) Click("GeneralGetItemTipsBox/Button_Close");
    Run(1);
    EXPECT_FALSE(IsShown("WQ_NpcChatDialog"));
}

}  // namespace
