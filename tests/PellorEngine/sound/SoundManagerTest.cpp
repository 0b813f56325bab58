/*
 * Plays generated tones through the real SoundManager and judges it by how loud the mixed output
 * is and which handles still play. The fixture builds a small package of bundles and a resource
 * table, and each test then steps frames and audio time together until something is heard or ends.
 * SoundManager and Preferences are shared by all tests, so SetUp opens the sound switches again
 * and TearDown shuts the module down. The last test adds an AudioMixerManager and follows its
 * fades as well.
 */
#include "PellorEngine/sound/SoundManager.h"

#include <gtest/gtest.h>

#include <set>

#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/scenes/SceneSounds.h"
#include "PellorEngine/sound/AudioMixerManager.h"
#include "PellorEngine/sound/SoundEntity.h"
#include "Utilites/AESHelper.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Preferences.h"
#include "platform/sound/Sound.h"
#include "platform/sound/SoundFile.h"
#include "support/ResourceFrames.h"
#include "support/TemporaryFolder.h"
#include "support/Tone.h"

namespace {
using enum SoundGroup;

// The ids are places in the name list of SetUp, counted from 1, so both must change together.
// kUnknown is one past the end and has no entry.
constexpr std::uint32_t kShort = 1, kLong = 2, kMissing = 3, kDamaged = 4, kModel = 5, kUnknown = 6;
constexpr double kShortSeconds = 0.4, kLongSeconds = 12;

struct Sounds : testing::Test {
    TemporaryFolder folder;
    // Read while the fixture is constructed, before SetUp moves the package folder, so that
    // TearDown can restore it.
    std::string packageBefore = PackageFolder();
    ResourceFrames frames;
    LogCapture log;
    SoundManager& sounds = *SoundManager::GetInstance();

    void SetUp() override {
        SetPackageFolder(folder / "package");
        Preferences::Get().Load();
        SingletonManager::GetInstance()->AddSingleton("SoundMgr", &sounds);
        sounds.InitModule();
        sounds.SetCloseBgMusic(false);
        sounds.SetCloseSoundEffect(false);

        // The key comes from the project's content folder, as the fixture's own package holds only
        // sounds.
        ASSERT_TRUE(AESHelper::LoadKey(AsText(ReadFile(PROJECT_DIR "/content/cipher.xml").value())));
        std::vector<ResInfo> infos;
        for (const char* name : {"mus_short", "mus_long", "mus_missing", "mus_damaged", "mdl_hero"}) {
            // The entry is added before its id is taken from the size, so the first one gets 1,
            // which is kShort.
            ResInfo& info = infos.emplace_back();
            info.iType = ResInfo::PrefixString2Type(name);
            info.strName = name;
            info.strUrl = "sounds/" + info.strName + ".brevok";
            info.nResID = static_cast<std::uint32_t>(infos.size());
        }
        StreamWrapper stream;
        stream(infos);
        ASSERT_TRUE(ResInfosResource::Read(stream.Written()));
        // mus_missing gets a table entry but no bundle. mus_damaged gets a well-formed bundle
        // whose 500 bytes are no sound, so its failure comes from decoding and not from a file
        // that isn't there.
        Pack("mus_short", ToneFile(kShortSeconds));
        Pack("mus_long", ToneFile(kLongSeconds));
        Pack("mus_damaged", Bytes(500, 7));
    }
    void TearDown() override {
        sounds.UnInitModule();
        SingletonManager::GetInstance()->RemoveSingleton("SoundMgr");
        SetPackageFolder(packageBefore);
    }

    // Encodes a stereo tone through a scratch file that each call overwrites. At full volume it is
    // heard at about 0.5, which the limits in the tests build on.
    Bytes ToneFile(double seconds) const {
        EXPECT_TRUE(SaveOgg(folder / "tone.ogg", Tone(seconds), 2, kToneRate));
        return ReadFile(folder / "tone.ogg").value();
    }
    void Pack(const std::string& name, const Bytes& sound) const {
        const std::string file = name + ".ogg";
        WriteFile(folder / "package/sounds/" + name + ".brevok",
                  WriteBundle(name, file, {{file, AssetKind::Sound, sound}}));
    }

    /// How loud the next moment is.
    float Hear() {
        // The frame goes first so that changes made since the last one can reach the output before
        // it is measured.
        frames.Frame();
        return AdvanceSilence(0.01);
    }
    // Waits for a tone at full volume. One at half volume peaks near 0.25 and never gets over this
    // limit, so tests with lower volumes wait for 0.2 themselves.
    bool Heard() {
        return frames.Until([] { return AdvanceSilence(0.01) > 0.4f; });
    }
    /// Waits for its end and gives the seconds until then.
    double SecondsLeft(std::uint32_t handle) {
        // Counts from this call and not from the start of the sound, so what was played while
        // waiting for Heard() is missing from the result. The callers allow for that.
        const double start = frames.Now();
        EXPECT_TRUE(frames.Until([&] { return !sounds.IsPlaying(handle); }));
        return frames.Now() - start;
    }
};
}  // namespace

TEST_F(Sounds, PlayOnceOrInALoop) {
    const std::uint32_t once = sounds.PlaySound(kShort, eSG_UI);
    EXPECT_TRUE(sounds.IsPlaying(once));  // it is still being loaded
    ASSERT_TRUE(Heard());
    EXPECT_NEAR(SecondsLeft(once), kShortSeconds, 0.15);
    EXPECT_EQ(Hear(), 0);

    const std::uint32_t again = sounds.PlaySound(kShort, eSG_UI, 0.5f, true);
    EXPECT_NE(again, once);
    ASSERT_TRUE(frames.Until([] { return AdvanceSilence(0.01) > 0.2f; }));
    // Fifty steps of 0.01 s make 0.5 s, longer than the 0.4 s tone, so the sound must have begun
    // again without a gap.
    for (int frame = 0; frame < 50; ++frame) ASSERT_NEAR(Hear(), 0.25f, 0.05f);
    EXPECT_TRUE(sounds.IsPlaying(again));
    sounds.StopSound(again);
    // Stopping a handle that has ended already must do no harm.
    sounds.StopSound(again);
    EXPECT_FALSE(sounds.IsPlaying(again));
    EXPECT_EQ(Hear(), 0);
}

TEST_F(Sounds, StreamLongOnes) {
    const std::uint32_t once = sounds.PlaySound(kLong, eSG_BG);
    ASSERT_TRUE(Heard());
    // At least 9.6 of the 12 seconds must remain, so a stream that breaks off after its first part
    // fails here.
    EXPECT_GT(SecondsLeft(once), kLongSeconds * 0.8);

    const std::uint32_t looped = sounds.PlaySound(kLong, eSG_BG, 1, true);
    const double start = frames.Now();
    // 36 seconds take the stream past its end more than once.
    ASSERT_TRUE(frames.Until([&] { return frames.Now() > start + 3 * kLongSeconds; }));
    EXPECT_TRUE(sounds.IsPlaying(looped));
    EXPECT_TRUE(Heard());
}

TEST_F(Sounds, AreLimitedByGroup) {
    for (const auto& [group, most] :
         {std::pair(eSG_Effect, 4), {eSG_Speak, 1}, {eSG_Env, 3}, {eSG_UI, 2}, {eSG_BG, 1}}) {
        std::vector<std::uint32_t> handles;
        for (int i = 0; i < 6; ++i) handles.push_back(sounds.PlaySound(kShort, group, 1, true));
        // The newest copies win. With a limit of 4, the handles 0 and 1 have been stopped and 2 to
        // 5 still play. The loops are left running, so the later groups also show that they don't
        // disturb the earlier ones.
        for (int i = 0; i < 6; ++i)
            EXPECT_EQ(sounds.IsPlaying(handles[static_cast<std::size_t>(i)]), i >= 6 - most)
                << static_cast<int>(group);
    }
    // Only copies of one effect are limited, and no group stops another one's.
    const std::uint32_t other = sounds.PlaySound(kLong, eSG_Effect);
    EXPECT_TRUE(sounds.IsPlaying(other));
    sounds.StopSound(eSG_Effect);
    EXPECT_FALSE(sounds.IsPlaying(other));
    // The loops of the other groups are still playing.
    EXPECT_TRUE(Heard());
}

TEST_F(Sounds, FollowThePlayersSwitches) {
    EXPECT_EQ(Preferences::Get().GetText("Sound"), "True");
    const std::uint32_t music = sounds.PlaySound(kShort, eSG_BG, 1, true);
    ASSERT_TRUE(Heard());
    sounds.SetCloseSoundEffect(true);
    // The switch for effects covers these four groups, while the music goes on at full volume.
    for (SoundGroup group : {eSG_Effect, eSG_Speak, eSG_Env, eSG_UI})
        EXPECT_EQ(sounds.PlaySound(kShort, group), kNoSound);
    EXPECT_NEAR(Hear(), 0.5f, 0.1f);

    // True means closed, so the saved preference is the opposite, "False". Music that is running
    // falls silent but keeps its handle, and can be heard again once the switch opens. New sounds
    // get no handle in the meantime.
    sounds.SetSoundSwitch(true);
    EXPECT_EQ(Hear(), 0);
    EXPECT_TRUE(sounds.IsPlaying(music));
    EXPECT_EQ(sounds.PlaySound(kShort, eSG_BG), kNoSound);
    EXPECT_EQ(Preferences::Get().GetText("Sound"), "False");
    sounds.SetSoundSwitch(false);
    EXPECT_GT(Hear(), 0.4f);
    EXPECT_NE(sounds.PlaySound(kShort, eSG_UI), kNoSound);
    sounds.StopSound(eSG_UI);
    EXPECT_FALSE(sounds.IsCloseMusic());
    EXPECT_NE(sounds.PlaySound(kShort, eSG_BG, 1, true), kNoSound);

    sounds.SetGroupVolumn(eSG_BG, 0.5f);
    // The group's volume is multiplied with the sound's own: 0.5 times a tone of about 0.5 gives
    // 0.25.
    ASSERT_TRUE(frames.Until([] { return AdvanceSilence(0.01) > 0.2f; }));
    EXPECT_NEAR(Hear(), 0.25f, 0.05f);
    sounds.SetGroupMute(eSG_BG, true);
    // Only the second step after muting has to be silent.
    Hear();
    EXPECT_EQ(Hear(), 0);

    // InitModule takes the saved preference over into all three switches.
    Preferences::Get().SetText("Sound", "False");
    sounds.InitModule();
    EXPECT_TRUE(sounds.IsCloseMusic() && sounds.IsCloseBgMusic() && sounds.IsCloseSoundEffect());
}

TEST_F(Sounds, ThatFailEndAtOnce) {
    for (std::uint32_t resource : {kMissing, kDamaged}) {
        // The failure shows only when loading ends, so PlaySound still gives a handle. SecondsLeft
        // then waits until the handle stops playing, which must happen although the sound is
        // looped.
        const std::uint32_t handle = sounds.PlaySound(resource, eSG_BG, 1, true);
        EXPECT_NE(handle, kNoSound);
        SecondsLeft(handle);
    }
    EXPECT_EQ(log.Count(LogLevel::Error, "mus_missing.brevok failed to load"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "mus_damaged.brevok failed to load"), 1);
    log.Clear();
    // A resource of another type and an unknown id are refused at once, with one error each.
    EXPECT_EQ(sounds.PlaySound(kModel, eSG_UI), kNoSound);
    EXPECT_EQ(sounds.PlaySound(kUnknown, eSG_UI), kNoSound);
    EXPECT_EQ(log.Count(LogLevel::Error), 2);
    // Groups outside the enum, on either side, are refused too, and the manager must still work
    // afterwards.
    EXPECT_EQ(sounds.PlaySound(kShort, static_cast<SoundGroup>(9)), kNoSound);
    EXPECT_EQ(sounds.PlaySound(kShort, static_cast<SoundGroup>(-1)), kNoSound);
    sounds.PlaySound(kShort, eSG_UI);
    EXPECT_TRUE(Heard());
}

TEST_F(Sounds, OfASceneComeAllBeforeOneComesAgain) {
    constexpr double kLongestPause = 100;
    const std::set<std::uint32_t> pieces{kShort, kLong, kMissing, kDamaged};
    SceneSounds scene({pieces.begin(), pieces.end()});
    std::uint32_t handle = sounds.PlaySound(kShort, eSG_BG);  // handles count up
    for (int round = 0; round < 10; ++round) {
        // A set drops duplicates, so four updates fill it only if each brought a different piece.
        // It starts empty in every round, since only the rounds as a whole must be complete.
        std::set<std::uint32_t> played;
        for (std::size_t i = 0; i < pieces.size(); ++i) {
            scene.Update(kLongestPause);
            // Found by the expected number, so each update must start exactly one sound. The
            // lookup gives null if it started none.
            const auto* piece = EntityManager::Get<SoundEntity>(++handle);
            ASSERT_TRUE(piece);
            played.insert(piece->GetEntityBaseInfo().m_nResID);
            sounds.StopSound(handle);
        }
        EXPECT_EQ(played, pieces) << round;
    }
}

TEST_F(Sounds, FadeFromStateToState) {
    RegisterComponent<AudioMixerManager>();
    // The entries stand for everything open, everything closed, effects closed and music closed,
    // in that order. Each is reached within one second, and the second UIMixer has a base volume
    // of 0.5.
    SceneObject* object = ReadObjectTree(R"(<object name="Mixers"><AudioMixerManager>
        <UIMixer value="1"/><UIMixer value="0.5"/>
        <MainMixerSnaps transitionTimes="1"/>
        <MainMixerSnaps transitionTimes="1" Bg="0" UI="0" Env="0" Effect="0"/>
        <MainMixerSnaps transitionTimes="1" UI="0" Env="0" Effect="0"/>
        <MainMixerSnaps transitionTimes="1" Bg="0"/>
        </AudioMixerManager></object>)",
                                         "test");
    ASSERT_TRUE(object);
    const auto pass = [](double seconds) {
        FrameTime time;
        time.realDelta = seconds;
        World::Get().Frame(time);
    };
    pass(0);
    AudioMixerManager* mixers = AudioMixerManager::Instance();
    ASSERT_TRUE(mixers);

    sounds.PlaySound(kShort, eSG_BG, 1, true);
    ASSERT_TRUE(Heard());
    sounds.SetCloseBgMusic(true);
    // Closing the music begins a fade and doesn't cut it off. Half of the one second leaves 0.5 *
    // 0.5 = 0.25, and after 1.1 s nothing is left.
    EXPECT_GT(Hear(), 0.4f);
    pass(0.5);
    Hear();
    EXPECT_NEAR(Hear(), 0.25f, 0.05f);
    pass(0.6);
    Hear();
    EXPECT_EQ(Hear(), 0);

    const auto volumes = [&] {
        // Two seconds outlast any transition here, so the volumes are final when they are read.
        pass(2);
        return std::pair(mixers->VolumeOf(AudioMixer::BgMixer, 0), mixers->VolumeOf(AudioMixer::UIMixer, 1));
    };
    EXPECT_EQ(volumes(), std::pair(0.f, 0.5f));
    sounds.SetCloseSoundEffect(true);
    EXPECT_EQ(volumes(), std::pair(0.f, 0.f));
    sounds.SetCloseBgMusic(false);
    EXPECT_EQ(volumes(), std::pair(1.f, 0.f));
    sounds.SetSoundSwitch(true);
    EXPECT_EQ(volumes(), std::pair(0.f, 0.f));
    sounds.SetSoundSwitch(false);
    // Effects had been closed on their own before, yet opening the main switch brings them back as
    // well.
    EXPECT_EQ(volumes(), std::pair(1.f, 0.5f));
    sounds.SetCloseSoundEffect(true);
    EXPECT_EQ(volumes(), std::pair(1.f, 0.f));
    // A state without an entry leaves the volumes as they are.
    mixers->TransMainSnap(eMainState::eState_Decrease);  // it has no such entry
    EXPECT_EQ(volumes(), std::pair(1.f, 0.f));
    mixers->RestoreMainSnap();
    EXPECT_EQ(volumes(), std::pair(1.f, 0.5f));
    SceneObject::DestroyNow(object);
}
