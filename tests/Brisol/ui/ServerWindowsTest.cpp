#include <gtest/gtest.h>

#include "Brisol/frame/CServerTime.h"
#include "Brisol/frame/GameMain.h"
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
    const std::time_t now = std::time(nullptr);
    ASSERT_TRUE(NetworkUtility::ProcessMsg(TimeOfServer()));
    EXPECT_TRUE(CServerTime::Instance()->IsInitedTime());
    EXPECT_NEAR(static_cast<double>(CServerTime::Instance()->GetSendServerTime() / 1000),
                static_cast<double>(now), 2);
    Frame(1.1);
    EXPECT_EQ(player.seconds, 1);  // countdowns, red dots and the regular save go by this clock
}

TEST_F(ServerSays, WhichWindowOpens) {
    const std::pair<int, const char*> windows[] = {{1, "WQ_GameMain_StoragePack"}, {2, "WQ_MijiConvert"},
                                                   {3, "WQ_Fight_BabelTower"},     {4, "WQ_MijiRecycle"},
                                                   {5, "WQ_MijiOfferReward"},      {6, "WQ_WuShiShop"},
                                                   {7, "WQ_ShengWangShop"}};
    for (const auto& [flag, window] : windows) {
        EXPECT_FALSE(IsShown(window));
        NetworkUtility::ProcessMsg(OpenWindow(flag, 7));
        EXPECT_TRUE(IsShown(window)) << window;
    }
    NetworkUtility::ProcessMsg(OpenWindow(8, 0));  // unknown ones do nothing
}

}  // namespace
