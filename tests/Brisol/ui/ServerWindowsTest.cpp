#include <gtest/gtest.h>

#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "server/ServerMessages.h"
#include "support/ClientFixture.h"
#include "support/TestPlayer.h"

namespace {

/// What the game server says to a player who is in the game.
class ServerSays : public ClientFixture {
protected:
    void SetUp() override {
        ClientFixture::SetUp();
        GameMain::GetInstance()->SwitchGameState(eGameState::eGame);
    }
    static Bytes OpenWindow(std::int32_t flag, std::int32_t argument) {
        Bytes message = NewMessage(2172, 22);
        Put<std::int32_t>(message, 14, flag);
        Put<std::int32_t>(message, 18, argument);
        return message;
    }
};

TEST_F(ServerSays, WhatTimeItIs) {
    TestPlayer player;
    using std::chrono::sys_days;
    const auto time = sys_days(std::chrono::year(2026) / 3 / 10) + std::chrono::hours(4);
    NetworkUtility::ProcessMsg(TimeOfServer(time));
    EXPECT_EQ(CServerTime::Instance()->GetServerTime(), (DateTime{2026, 3, 10, 12, 0, 0}));  // UTC+8
    EXPECT_EQ(CServerTime::Instance()->GetSendServerTime(), 1773115200000);
    // Countdowns, red dots and the regular save go by this clock, and the question about breakthroughs, too.
    GameHeroMgr::GetInstance()->UpdataHero(TOVUHeroInfo{.nOnlyHeroID = 1, .ustBreachMiJiID = 5});
    MsgMgrInstance::GetInstance()->Reset();
    Frame(1.1);
    EXPECT_EQ(MsgMgrInstance::GetInstance()->Count(), 1u);
    GameHeroMgr::GetInstance()->ClearAll();
}

TEST_F(ServerSays, WhichWindowOpens) {
    // 2 and 5 need a row of a table: ManualTradeTest.
    const std::pair<int, const char*> windows[] = {{1, "WQ_GameMain_StoragePack"},
                                                   {3, "WQ_Fight_BabelTower"},
                                                   {4, "WQ_MijiRecycle"},
                                                   {6, "WQ_WuShiShop"},
                                                   {7, "WQ_ShengWangShop"}};
    for (const auto& [flag, window] : windows) {
        EXPECT_FALSE(IsShown(window));
        NetworkUtility::ProcessMsg(OpenWindow(flag, 7));
        EXPECT_TRUE(IsShown(window)) << window;
    }
    NetworkUtility::ProcessMsg(OpenWindow(8, 0));  // unknown ones do nothing
}

}  // namespace
