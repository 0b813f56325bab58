/*
 * Checks which sounds start, which are stopped and which come back, and at the end how camera
 * shake depends on distance. NamedSounds fills the resource list and the sound table by hand, so
 * that AutoSound can turn a sound type into a playing handle, which the tests then pass to
 * IsPlaying. The two ClientFixture tests go through the login state instead, one with a built
 * package and one with stored settings. SoundManager and the flag in LogicCommon are shared by the
 * whole process, so what a test starts or switches has to be undone.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Config.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/start/LoginScene.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CcreaturesoundTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/GameMainCamera.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/AESHelper.h"
#include "Utilites/StreamWrapper.h"
#include "platform/SceneObject.h"
#include "platform/sound/Sound.h"
#include "support/BuiltPackage.h"
#include "support/ClientFixture.h"
#include "support/ResourceFrames.h"
#include "support/TableText.h"
#include "support/TemporaryFolder.h"
#include "support/TestPlayer.h"

namespace {

/// One sound resource is known, number 1. It never finishes loading, and so plays until it is stopped.
class NamedSounds : public testing::Test {
protected:
    NamedSounds() {
        EXPECT_TRUE(AESHelper::LoadKey(AsText(ReadFile(PROJECT_DIR "/content/cipher.xml").value())));
        std::vector<ResInfo> infos(1);
        infos[0].strName = "mus_one";
        infos[0].iType = ResInfo::PrefixString2Type("mus_one");
        infos[0].nResID = 1;
        // The list is written with StreamWrapper and read back by the resource reader itself, so
        // the test needs no file for it.
        StreamWrapper stream;
        stream(infos);
        EXPECT_TRUE(ResInfosResource::Read(stream.Written()));
        FillTable<CcreaturesoundTable>("1,3,1,,0\n30,3,-1,,0\n50,4,1,,0\n57,4,7,,1\n");
        m_sounds.SetCloseBgMusic(false);
        m_sounds.SetCloseSoundEffect(false);
    }
    // Its sounds do not end by themselves, so they would play on into the next test without this.
    ~NamedSounds() override { m_sounds.UnInitModule(); }

    TemporaryFolder m_folder;
    ResourceFrames m_frames;
    SoundManager& m_sounds = *SoundManager::GetInstance();
    GameLogicManager& m_windows = *GameLogicManager::GetInstance();
};

// A type without a usable sound gives kNoSound instead of a handle. The big map is silent with the
// flag off and has a sound with it on, while the click is heard either way.
TEST_F(NamedSounds, AreFoundInTheirTable) {
    EXPECT_TRUE(m_sounds.IsPlaying(m_windows.AutoSound(eSound_Type::eRC_SoundClick)));
    EXPECT_EQ(m_windows.AutoSound(eSound_Type::eRC_Sound_CloseWindow), kNoSound);
    EXPECT_EQ(m_windows.AutoSound(eSound_Type::eRC_Sound_LevelUp), kNoSound);
    EXPECT_EQ(m_windows.AutoSound(eSound_Type::eRC_Sound_BG_BigMap), kNoSound);
    LogicCommon::m_bQuarn = true;
    EXPECT_TRUE(m_sounds.IsPlaying(m_windows.AutoSound(eSound_Type::eRC_SoundClick)));
    EXPECT_TRUE(m_sounds.IsPlaying(m_windows.AutoSound(eSound_Type::eRC_Sound_BG_BigMap)));
    // The fixture does not reset the flag, so it has to be put back here.
    LogicCommon::m_bQuarn = false;
}

TEST_F(NamedSounds, FrontMusicComesBackAfterItsEnd) {
    // Calls Update in steps of one second, so the pauses of the music pass without real waiting.
    const auto pass = [](int seconds) {
        for (int i = 0; i < seconds; ++i) LogicCommon::Update({.delta = 1, .realDelta = 1});
    };
    // The handle of this click is the base for counting. The fight music gets the next number and
    // each restart one more, so a new handle proves that the music was started again.
    std::uint32_t music = m_windows.AutoSound(eSound_Type::eRC_SoundClick);  // handles count up
    LogicCommon::PlayFrontBgSound(false, eSound_Type::eRC_Sound_BG_Fight);
    pass(20);
    EXPECT_TRUE(m_sounds.IsPlaying(++music));
    // The sound would not finish by itself, so stopping the group plays the part of the music's
    // end.
    m_sounds.StopSound(SoundGroup::eSG_BG);
    pass(1);
    EXPECT_TRUE(m_sounds.IsPlaying(++music));
    m_sounds.StopSound(SoundGroup::eSG_BG);
    pass(4);
    // After the second end the music stays silent for 4 seconds and is back by 11. The handle is
    // raised here although nothing plays yet, so the check after the longer wait must use it
    // without another increment.
    EXPECT_FALSE(m_sounds.IsPlaying(++music));
    pass(7);
    EXPECT_TRUE(m_sounds.IsPlaying(music));
    // Ends the front music for good: after 30 seconds neither the last handle nor the one a
    // restart would have been given is playing.
    LogicCommon::PlayFrontBgSound(true, {});
    pass(30);
    EXPECT_FALSE(m_sounds.IsPlaying(music));
    EXPECT_FALSE(m_sounds.IsPlaying(music + 1));
}

// Four groups are stopped by the change to the login window. The click uses the same resource and
// still goes on, so the resource number is not what decides.
TEST_F(NamedSounds, OfTheWorldEndInTheLoginWindow) {
    std::vector<std::uint32_t> world;
    for (SoundGroup group :
         {SoundGroup::eSG_Effect, SoundGroup::eSG_Speak, SoundGroup::eSG_Env, SoundGroup::eSG_BG})
        world.push_back(m_sounds.PlaySound(1, group, 1, true));
    const std::uint32_t click = m_windows.AutoSound(eSound_Type::eRC_SoundClick);
    m_windows.SwitchGameStateUI(eGameState::eLogin);
    for (std::uint32_t sound : world) EXPECT_FALSE(m_sounds.IsPlaying(sound));
    EXPECT_TRUE(m_sounds.IsPlaying(click));  // it was the button that leads there
}

TEST_F(ClientFixture, TheMusicOfTheLoginGoesOnAfterItsEnd) {
    const BuiltPackage package;
    // Visits the fields of LoginScene and replaces "music" with a short sound, so that its end
    // falls within the few seconds the test listens.
    struct : FieldVisitor {
        void Value(std::string_view name, int& value) override {
            if (name == "music") value = static_cast<int>(ResInfosResource::GetResInfo("mus_click")->nResID);
        }
    } shortMusic;
    SceneObject::Create("Login")->Add<LoginScene>()->Fields(shortMusic);
    SoundManager& sounds = *SoundManager::GetInstance();
    sounds.SetCloseBgMusic(false);
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    const auto isHeard = [] { return AdvanceSilence(1) > 0; };
    ASSERT_TRUE(Until(isHeard));
    // Frame runs before each second is heard, which gives the game the chance to notice the end
    // and start the music again. Three seconds with sound in a row show that it did.
    for (int second = 0; second < 3; ++second) {
        Frame();
        EXPECT_TRUE(isHeard()) << second;
    }
    // The login music restarts itself, so it has to be stopped explicitly before other tests run.
    sounds.UnInitModule();
}

TEST_F(ClientFixture, AllSoundStaysOffAtTheNextStart) {
    // The stored settings leave both kinds of sound on. That everything is off after InitModule
    // therefore comes from SetSoundSwitch.
    Config::GetInstance()->Load(AsBytes("CloseBgMusic=False\nCloseSoundEffect=False\n"));
    SoundManager& sounds = *SoundManager::GetInstance();
    sounds.SetSoundSwitch(true);
    sounds.InitModule();
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    EXPECT_TRUE(sounds.IsCloseMusic() && sounds.IsCloseBgMusic() && sounds.IsCloseSoundEffect());
    sounds.SetCloseBgMusic(false);  // the player wants music again
    // A further start must not bring the general switch back: turning on music alone has already
    // cancelled it.
    sounds.InitModule();
    EXPECT_FALSE(sounds.IsCloseMusic());
    sounds.SetCloseSoundEffect(false);
}

}  // namespace

// At the player's own place the shake has its full strength of 1, and 4 units away along x a third
// of it.
TEST(ShakeCamera, FallsOffWithTheDistance) {
    TestPlayer player;
    player.SetPos({10, 0, 20});
    GameLogicManager::ShakeCamera(10, 20, 0.5f);
    EXPECT_EQ(GameMainCamera::shakeDis, 1);
    GameLogicManager::ShakeCamera(14, 20, 0.5f);
    EXPECT_FLOAT_EQ(GameMainCamera::shakeDis, 1.0f / 3);
    // The move is given in units of 1/120: 5.5 * 120 = 660, and 0.004 * 120 = 0.48 becomes 0.
    EXPECT_EQ(GameLogicManager::GetChangeClientMove(5.5f), 660);
    EXPECT_EQ(GameLogicManager::GetChangeClientMove(0.004f), 0);
    // The shake is static and would otherwise still be running for the next test that has a
    // camera.
    GameMainCamera::shake = 0;
}
