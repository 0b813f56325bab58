#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <vector>

#include "PellorEngine/Singleton.h"
#include "platform/Delegate.h"
#include "platform/Object.h"

/// What a sound is for. Each group has its own volume, and only some of its sounds play at the same time.
enum class SoundGroup : std::int32_t { eSG_Effect, eSG_Speak, eSG_Env, eSG_UI, eSG_BG, eSG_Max };

constexpr std::uint32_t kNoSound = 0xFFFFFFFF;

class Entity;
class SoundEntity;

/// Plays every sound of the client.
class SoundManager : public Singleton {
public:
    static SoundManager* GetInstance();

    /// Reads whether the player wants any sound. Once, at start-up.
    void InitModule();
    /// Ends all sounds.
    void UnInitModule();

    /// Plays a sound resource as soon as it has loaded. Gives its handle, or kNoSound when the group is
    /// switched off or there is no such resource. When the group is full, its oldest sound ends. `notify`
    /// hears when it has loaded.
    std::uint32_t PlaySound(std::uint32_t nResID, SoundGroup eGroup, float fVolume = 1, bool bLoop = false,
                            Delegate<void(Entity&)> notify = {});
    /// A sound that has ended does no harm.
    void StopSound(std::uint32_t nHandle);
    void StopSound(SoundGroup eGroup);
    /// Also while it is still being loaded.
    bool IsPlaying(std::uint32_t nHandle) const;
    /// Of one sound, from 0 to 1.
    void SetVolumn(std::uint32_t nHandle, float fVolume);
    /// Seconds; 0 until it has loaded.
    float GetSoundLength(std::uint32_t nHandle) const;
    /// How many sounds of a group play at the same time.
    static std::size_t GroupCondition(SoundGroup eGroup);

    /// From 0 to 1.
    float GetGroupVolumn(SoundGroup eGroup) const { return m_SoundConfigs[Index(eGroup)].fVolumn; }
    void SetGroupVolumn(SoundGroup eGroup, float fVolumn) { m_SoundConfigs[Index(eGroup)].fVolumn = fVolumn; }
    /// A muted group's sounds go on unheard. The next sound that is asked for mutes or unmutes its group as
    /// the player's switches say.
    bool GetGroupMute(SoundGroup eGroup) const { return m_SoundConfigs[Index(eGroup)].bMute; }
    void SetGroupMute(SoundGroup eGroup, bool bMute) { m_SoundConfigs[Index(eGroup)].bMute = bMute; }

    // The player's switches: everything, the music, everything else.

    /// With the other two. Remembers it for the next start, until one of them is opened.
    void SetSoundSwitch(bool bClose);
    bool IsCloseMusic() const { return m_bCloseMusic; }
    void SetCloseMusic(bool bClose);
    bool IsCloseBgMusic() const { return m_bCloseBgMusic; }
    void SetCloseBgMusic(bool bClose);
    bool IsCloseSoundEffect() const { return m_bCloseSoundEffect; }
    void SetCloseSoundEffect(bool bClose);
    /// Once everything has loaded, who wanted no sound hears none, also of what plays already.
    void UpdateSystemData();

    void SingletonAfterUpdate(const FrameTime& time) override;

private:
    struct SoundGroupConfig {
        float fVolumn = 1;
        bool bMute = false;
    };

    SoundManager();
    ~SoundManager() override;
    static SoundEntity* Find(std::uint32_t nHandle);
    template <typename Condition>
    void StopThose(Condition isOne);
    static std::size_t Index(SoundGroup eGroup) { return static_cast<std::size_t>(eGroup); }
    template <typename Condition>
    std::size_t MakeRoom(std::size_t most, Condition isOne);
    float VolumeOf(const SoundEntity& entity) const;
    void FollowSwitches();

    std::array<SoundGroupConfig, static_cast<std::size_t>(SoundGroup::eSG_Max)> m_SoundConfigs;
    std::vector<Ref<SoundEntity>> m_sounds;  // the oldest first
    bool m_bCloseMusic = false;
    bool m_bCloseBgMusic = false;
    bool m_bCloseSoundEffect = false;
};
