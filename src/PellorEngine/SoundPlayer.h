#pragma once
#include <cstdint>

/// Sounds of one group share their volume and how many of them are heard at once.
enum class SoundGroup : std::int32_t { eSG_Effect, eSG_Speak, eSG_Env, eSG_UI, eSG_BG, eSG_Max };

constexpr std::uint32_t kNoSound = 0xFFFFFFFF;

/// Plays the sounds of resources.
class SoundPlayer {
public:
    virtual ~SoundPlayer() = default;

    /// The sound's handle; kNoSound when its group is switched off.
    virtual std::uint32_t PlaySound(std::uint32_t resource, SoundGroup group, float volume, bool loop) = 0;
    /// A handle without a sound is ignored. `cache`: the sound will be wanted again soon.
    virtual void StopSound(std::uint32_t handle, bool cache) = 0;
    /// Also while it is still being loaded.
    virtual bool IsPlaying(std::uint32_t handle) const = 0;

    /// The one that the game uses; null while nothing can be heard.
    static inline SoundPlayer* s_player = nullptr;
};
