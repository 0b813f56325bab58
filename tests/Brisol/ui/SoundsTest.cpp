#include <gtest/gtest.h>

#include "Brisol/config/LogicCommon.h"
#include "Brisol/frame/GameMainCamera.h"
#include "Brisol/tables/CcreaturesoundTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "support/TableText.h"
#include "support/TestPlayer.h"

namespace {

class SoundsTest : public testing::Test, SoundPlayer {
protected:
    SoundsTest() {
        FillTable<CcreaturesoundTable>("1,3,100,,0\n30,3,-1,,0\n50,4,500,,501\n");
        s_player = this;
    }
    ~SoundsTest() override { s_player = nullptr; }

    std::uint32_t PlaySound(std::uint32_t resource, SoundGroup, float, bool loop) override {
        m_log += std::to_string(resource) + (loop ? "* " : " ");
        m_playing = true;
        return ++m_last;
    }
    void StopSound(std::uint32_t handle, bool) override {
        m_log += "stop ";
        if (handle == m_last) m_playing = false;
    }
    bool IsPlaying(std::uint32_t handle) const override { return m_playing && handle == m_last; }

    std::string m_log;
    std::uint32_t m_last = 0;
    bool m_playing = false;
};

TEST_F(SoundsTest, AreFoundByTheirName) {
    GameLogicManager& sounds = *GameLogicManager::GetInstance();
    EXPECT_EQ(sounds.AutoSound(eSound_Type::eRC_SoundClick), 1u);
    EXPECT_EQ(sounds.AutoSound(eSound_Type::eRC_Sound_CloseWindow), kNoSound);
    EXPECT_EQ(sounds.AutoSound(eSound_Type::eRC_Sound_LevelUp), kNoSound);
    LogicCommon::m_bQuarn = true;
    sounds.AutoSound(eSound_Type::eRC_SoundClick);
    sounds.AutoSound(eSound_Type::eRC_Sound_BG_Fight);
    LogicCommon::m_bQuarn = false;
    EXPECT_EQ(m_log, "100 100 501 ");
}

TEST_F(SoundsTest, FrontMusicComesBackAfterItsEnd) {
    const auto pass = [](int seconds) {
        for (int i = 0; i < seconds; ++i) LogicCommon::Update({.delta = 1, .realDelta = 1});
    };
    LogicCommon::PlayFrontBgSound(false, eSound_Type::eRC_Sound_BG_Fight);
    pass(20);
    EXPECT_EQ(m_log, "500* ");
    m_playing = false;
    pass(1);
    EXPECT_EQ(m_log, "500* stop 500 ");
    m_playing = false;
    pass(4);
    EXPECT_EQ(m_log, "500* stop 500 ");
    pass(7);
    EXPECT_EQ(m_log, "500* stop 500 stop 500 ");
    LogicCommon::PlayFrontBgSound(true, {});
    pass(30);
    EXPECT_EQ(m_log, "500* stop 500 stop 500 stop ");
}

TEST(Shake, FallsOffWithTheDistance) {
    TestPlayer player;
    player.position = {10, 0, 20};
    GameLogicManager::ShakeCamera(10, 20, 0.5f);
    EXPECT_EQ(GameMainCamera::shakeDis, 1);
    GameLogicManager::ShakeCamera(14, 20, 0.5f);
    EXPECT_FLOAT_EQ(GameMainCamera::shakeDis, 1.0f / 3);
    EXPECT_EQ(GameLogicManager::GetChangeClientMove(5.5f), 660);
    EXPECT_EQ(GameLogicManager::GetChangeClientMove(0.004f), 0);
}

}  // namespace
