#pragma once
#include "PellorEngine/entities/DynamicEntity.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/sound/Sound.h"

/// One sound that plays, from when its resource has loaded. SoundManager makes it.
class SoundEntity : public DynamicEntity {
public:
    using DynamicEntity::DynamicEntity;

    SoundGroup eSG = SoundGroup::eSG_BG;
    std::size_t m_iAudioMixSlot = 0;  // among those of its mixer
    float m_fValue = 1;               // its own volume
    bool m_bLoop = false;
    bool m_bMute = false;  // itself, whatever its group is

    void SetMute(bool bMute) { m_bMute = bMute; }

    /// Also while it loads.
    bool IsPlaying() const { return m_sound ? m_sound->Playing() : !IsSettled(); }
    void Stop() { m_sound = nullptr; }
    /// Seconds; 0 until it has loaded.
    float GetSoundLength() const;
    /// Once a frame, with all that makes it louder or softer.
    void Play(float volume);

protected:
    void LoadGameObjectByRes() override;
    void Destroy() override;

private:
    std::unique_ptr<Sound> m_sound;
};

using SoundEntityFactory = EntityFactory<SoundEntity, eEntityType::eSoundEntity, 32, 32>;
