#pragma once
#include <cstdint>
#include <vector>

#include "PellorEngine/sound/SoundManager.h"

/// The music of a scene: one piece after the other with pauses between them, each once before one comes
/// again.
class SceneSounds {
public:
    explicit SceneSounds(std::vector<std::uint32_t> sounds) : m_sounds(std::move(sounds)) {}
    ~SceneSounds() { SoundManager::GetInstance()->StopSound(m_handle); }
    SceneSounds(const SceneSounds&) = delete;

    /// No new piece begins; one that plays goes on. `bPlayNow`: without waiting for the end of the pause.
    void Stop(bool bStop, bool bPlayNow);
    void Update(double seconds);

private:
    std::vector<std::uint32_t> m_sounds, m_left;  // all, and those that haven't come yet
    std::uint32_t m_handle = kNoSound;
    double m_pause = 0;
    bool m_stopped = false;
};
