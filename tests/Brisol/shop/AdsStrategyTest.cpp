/*
 * Checks how adverts are chosen, played and rewarded, with the platform's two display hooks
 * replaced by ones that note which network was asked. A request travels from a server message
 * through the strategy to a hook, which adds the network to m_played. The tests then report the
 * end of play and the network's confirmation by hand and count the reward claims that reach the
 * server.
 */
#include "Brisol/shop/AdsStrategy.h"

#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "support/GameFixture.h"

using enum ADSType;

namespace {

/// A platform with two networks of adverts, of which `refuses` takes none.
class AdsStrategyTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        EXPECT_FALSE(IsShown("WQ_GameMain_Home/Button_ADReward"));
        m_ads.hooks.ShowAds = [this] { return Plays(ADSType_Engine); };
        m_ads.hooks.ShowByteDanceAds = [this](const std::string&, eAdsShowType) {
            return Plays(ADSType_ByteDance);
        };
    }
    void TearDown() override {
        // m_ads refers to the one shared instance, so this assignment resets it for later tests.
        // It also drops the hooks, which hold a pointer to this fixture and must not outlive it.
        m_ads = AdsStrategy();
        GameFixture::TearDown();
    }
    bool Plays(ADSType type) {
        // Noted even when refused, so a refused try followed by the other network leaves two
        // entries.
        m_played.push_back(type);
        return type != refuses;
    }
    void Say(const auto& message) {
        Server([&message](Player& player) { player.Send(message); });
    }
    ADSType Request(ADSType type, bool force = false) {
        Say(Msg_S_C_Ads_Play{.nAdsType = static_cast<std::int32_t>(type), .bForceAdsType = force});
        // The last entry is the network that was tried last, which after a refusal is the
        // substitute.
        return m_played.back();
    }

    AdsStrategy& m_ads = *AdsStrategy::Instance();
    std::vector<ADSType> m_played;
    // Matches neither hook's network, so both accept until a test sets it.
    ADSType refuses = ADSType_UNKNOWN;
};

TEST_F(AdsStrategyTest, AnAdvertIsOfferedWatchedAndRewarded) {
    Click("WQ_GameMain/Button_Home");
    Say(Msg_S_C_Ack_AdsUserInfo{.nTotalLoginDays = 9});
    Say(Msg_S_C_Ack_OnServerShowRedPoint{});
    Run(0.1);
    EXPECT_TRUE(IsShown("Button_ADReward/Sprite_TiShi"));
    Click("WQ_GameMain_Home/Button_ADReward");
    Settle();
    EXPECT_EQ(m_server.Received(Msg_C_S_Ads_ReqPlay1::kMsg.type).size(), 1u);
    EXPECT_EQ(Request(ADSType_ByteDance), ADSType_ByteDance);

    // Counts the claims since the start of the test, not since the previous call.
    const auto claims = [this] {
        Settle();
        return m_server.Received(Msg_C_S_REQ_GameAdsReward::kMsg.type).size();
    };
    m_ads.OnPlayEnd(false, ADSType_ByteDance);  // not watched to its end
    m_ads.CallBackView(false, ADSType_ByteDance);
    EXPECT_EQ(claims(), 0u);
    // A failed advert leaves no lock behind, so the next one may start at once.
    EXPECT_TRUE(m_ads.UnlockAds());
    m_ads.OnPlayEnd(true, ADSType_ByteDance);
    Tips();
    Click("WQ_GameMain_Home/Button_ADReward");
    EXPECT_NE(Tips().at(0).find("秒后"), std::string::npos);
    EXPECT_EQ(claims(), 0u);  // its network may confirm it later
    m_ads.CallBackView(true, ADSType_ByteDance);
    EXPECT_EQ(claims(), 1u);
    EXPECT_FALSE(IsShown("Button_ADReward/Sprite_TiShi"));
    EXPECT_FALSE(m_ads.UnlockAds());
    // With this variable at 50 the tip about the daily limit replaces the one about waiting,
    // although the lock is still on.
    Server([](Player& player) { player.SetVariable(Cfg_Data::Instance()->m_nAdsTaskID, 50); });
    Click("GeneralGetItemTipsBox/Button_Close");
    Tips();
    Click("WQ_GameMain_Home/Button_ADReward");
    EXPECT_EQ(Tips(), std::vector<std::string>{"今日观看次数已用完"});  // waiting doesn't help
    // The lock set by the reward has run out after 31 seconds, even though no rewards are left
    // today.
    Run(31);
    EXPECT_TRUE(m_ads.UnlockAds());
}

TEST_F(AdsStrategyTest, TheNetworksTakeTurns) {
    Say(Msg_S_C_Control_ModelEX{.m_nIndex = 1201, .m_strText = "1|1|30|5*60|1*49"});
    EXPECT_EQ(m_ads.RewardsLeft(), 30);
    m_ads.OnPlayEnd(false, ADSType_ByteDance);
    for (int i = 0; i < 2; ++i) {
        // The turn decides, not the type in the message: four requests for one network get the
        // other, and the fifth, which names the other, gets the first. The outer loop shows that
        // the cycle repeats.
        for (int same = 0; same < 4; ++same) EXPECT_EQ(Request(ADSType_Engine), ADSType_ByteDance);
        EXPECT_EQ(Request(ADSType_ByteDance), ADSType_Engine);
    }
    // A forced request gets the network it names, whatever the turn.
    EXPECT_EQ(Request(ADSType_Engine, true), ADSType_Engine);
    Run(61);
    EXPECT_EQ(Request(ADSType_Engine), ADSType_Engine);
    refuses = ADSType_Engine;
    // Two hooks run here: the refusing network is noted first, then its substitute, which Request
    // returns.
    EXPECT_EQ(Request(ADSType_Engine), ADSType_ByteDance);  // after the other one

    // What is no settings keeps what was.
    Say(Msg_S_C_Control_ModelEX{.m_nIndex = 1201, .m_strText = "1|1|40|3"});
    EXPECT_EQ(m_ads.RewardsLeft(), 40);
    Say(Msg_S_C_Control_ModelEX{.m_nIndex = 1204, .m_strText = "1*5*6*7*8*9*10*11*12*13*14*15"});
    // 13 is the tenth number of the list. The 2 checked below does not occur in it, so that
    // setting kept its earlier value.
    EXPECT_EQ(m_ads.Config().MainRedPointLoginDaysRequire, 13);
    EXPECT_EQ(m_ads.Config().Server_MainRedPoint_ReqECPMTimeInterval, 2);
}

}  // namespace
