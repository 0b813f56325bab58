#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

enum class eEffectLiveType : std::int32_t {
    eELT_NULL,
    eELT_Time,          // lives for fLiveTime
    eELT_ManualDelete,  // lives until its owner deletes it
};

/// What an effect is made from. All effects of one kind share it.
struct EffectData {
    struct SMoodSoundInfo {
        std::uint32_t uMoodSoundID = 0;
        std::int32_t nMoodSoundRate = 0;  // chance in percent
    };

    std::uint32_t nEffectID = 0;
    std::uint32_t nResID = 0;
    std::string strDesc;
    eEffectLiveType eLiveType = eEffectLiveType::eELT_ManualDelete;
    float fLiveTime = 0;  // seconds
    std::string strBindBone1 = "Bind_bone";
    std::string strBindBone2 = "Bind_bone";
    std::uint32_t uSoundID = 0;  // 0: none
    std::vector<SMoodSoundInfo> listMoodSound;

    /// Replaces the mood sounds by a list "sound*chance|...". False when an entry was left out.
    bool AddMoodSound(std::string_view text);
};
