#pragma once
#include <array>
#include <vector>

#include "platform/Component.h"

/// Every sound is heard through one of these.
enum class AudioMixer { BgMixer, UIMixer, EnvMixer, EffectMixer };

enum class eMainState { eState_Normal, eState_Mute, eState_OnlyMusic, eState_OnlySound, eState_Decrease };
enum class eMusicState { eState_Normal, eState_OnlyEnv, Snapshot_Music_Mix };
enum class eSoundState { eState_Normal };

/// How loud the mixers are in one state.
struct SnapInfo {
    float transitionTimes = 0;                   // seconds until the state has come about
    std::array<float, 4> snapshots{1, 1, 1, 1};  // from 0 to 1, by AudioMixer
    void Fields(FieldVisitor& v);
};

/// The states of one kind, and the way from one to another.
class MixerSnaps {
public:
    /// By state; one without an entry is never entered.
    std::vector<SnapInfo> snaps;

    void Start();
    void TransTo(std::size_t state);
    /// Goes back to the state before the last TransTo.
    void Restore();
    void Advance(float seconds);
    float VolumeOf(AudioMixer mixer) const { return m_volumes[static_cast<std::size_t>(mixer)]; }

private:
    void Enter(std::size_t state);

    std::array<float, 4> m_volumes{1, 1, 1, 1};
    std::size_t m_state = 0, m_restoreState = 0;
    float m_secondsLeft = 0;
};

/// How loud the kinds of sounds are among each other. The root scene has one, with its settings.
class AudioMixerManager : public Component {
public:
    /// The last one that has started; null without one.
    static AudioMixerManager* Instance();

    void TransMainSnap(eMainState state) { m_main.TransTo(static_cast<std::size_t>(state)); }
    void RestoreMainSnap() { m_main.Restore(); }
    void TranMusicSnap(eMusicState state) { m_music.TransTo(static_cast<std::size_t>(state)); }
    void RestoreMusicSnap() { m_music.Restore(); }
    void TranSoundSnap(eSoundState state) { m_sound.TransTo(static_cast<std::size_t>(state)); }
    void RestoreSoundSnap() { m_sound.Restore(); }

    /// `slot`: how many sounds of its group a sound has found playing.
    float VolumeOf(AudioMixer mixer, std::size_t slot) const;

    void OnStart() override;
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    std::array<std::vector<float>, 4> m_slotVolumes;  // by AudioMixer
    MixerSnaps m_main, m_music, m_sound;
};
