/*
 * Holds a Sound from the moment its clip is there until it is stopped, and passes on the volume in
 * each frame.
 */
#include "PellorEngine/sound/SoundEntity.h"

#include "PellorEngine/sound/SoundResource.h"

float SoundEntity::GetSoundLength() const {
    const auto* resource = dynamic_cast<const SoundResource*>(GetRes().get());
    return resource && resource->GetClip() ? resource->GetClip()->Length() : 0;
}

// When the resource isn't a loaded sound, m_sound stays null and Play does nothing.
void SoundEntity::LoadGameObjectByRes() {
    const auto* resource = dynamic_cast<const SoundResource*>(GetRes().get());
    if (resource && resource->IsLoaded()) m_sound = std::make_unique<Sound>(resource->GetClip(), m_bLoop);
}

void SoundEntity::Play(float volume) {
    if (!m_sound) return;
    m_sound->SetVolume(volume);
    m_sound->Update();
}

void SoundEntity::Destroy() {
    Stop();
    DynamicEntity::Destroy();
}
