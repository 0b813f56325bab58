/*
 * Works out how loud each mixer is as the product of three independent sets of states and a factor
 * for the slot, so a zero in one silences it. Update moves all three sets towards their targets in
 * each frame.
 */
#include "PellorEngine/sound/AudioMixerManager.h"

#include "platform/Fields.h"
#include "platform/FrameTime.h"

namespace {
Ref<AudioMixerManager> s_instance;
}

void SnapInfo::Fields(FieldVisitor& v) {
    v("transitionTimes", transitionTimes);
    v("Bg", snapshots[0]);
    v("UI", snapshots[1]);
    v("Env", snapshots[2]);
    v("Effect", snapshots[3]);
}

void MixerSnaps::Start() {
    if (!snaps.empty()) m_volumes = snaps[0].snapshots;
}

void MixerSnaps::TransTo(std::size_t state) {
    // Entering the present state again would overwrite the state to restore with itself.
    if (state == m_state || state >= snaps.size()) return;
    m_restoreState = m_state;
    Enter(state);
}

void MixerSnaps::Restore() {
    if (m_restoreState < snaps.size()) Enter(m_restoreState);
}

void MixerSnaps::Enter(std::size_t state) {
    m_state = state;
    m_secondsLeft = snaps[state].transitionTimes;
    // With no transition time the new volumes hold at once; otherwise this step changes nothing.
    Advance(0);
}

void MixerSnaps::Advance(float seconds) {
    if (m_state >= snaps.size()) return;
    // The share is of the time left, which makes the way even: with 2 seconds left, steps of 0.5
    // take 1/4, then 1/3 of the rest, then 1/2, then all.
    const float share = seconds < m_secondsLeft ? seconds / m_secondsLeft : 1;
    for (std::size_t i = 0; i < m_volumes.size(); ++i)
        m_volumes[i] += (snaps[m_state].snapshots[i] - m_volumes[i]) * share;
    m_secondsLeft -= seconds;
}

AudioMixerManager* AudioMixerManager::Instance() {
    return s_instance.Get();
}

float AudioMixerManager::VolumeOf(AudioMixer mixer, std::size_t slot) const {
    const std::vector<float>& slots = m_slotVolumes[static_cast<std::size_t>(mixer)];
    return m_main.VolumeOf(mixer) * m_music.VolumeOf(mixer) * m_sound.VolumeOf(mixer) *
           (slot < slots.size() ? slots[slot] : 1);
}

void AudioMixerManager::OnStart() {
    s_instance = this;
    for (MixerSnaps* snaps : {&m_main, &m_music, &m_sound}) snaps->Start();
}

void AudioMixerManager::Update(const FrameTime& time) {
    for (MixerSnaps* snaps : {&m_main, &m_music, &m_sound})
        snaps->Advance(static_cast<float>(time.realDelta));
}

void AudioMixerManager::Fields(FieldVisitor& v) {
    v("BgMixer", m_slotVolumes[0]);
    v("UIMixer", m_slotVolumes[1]);
    v("EnvMixer", m_slotVolumes[2]);
    v("EffectMixer", m_slotVolumes[3]);
    v("MainMixerSnaps", m_main.snaps);
    v("MusicMixerSnaps", m_music.snaps);
    v("SoundMixerSnaps", m_sound.snaps);
}
