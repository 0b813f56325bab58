#include "PellorEngine/EffectData.h"

#include "PellorEngine/ListCell.h"

bool EffectData::AddMoodSound(std::string_view text) {
    listMoodSound.clear();
    return ListEach<std::uint32_t, std::int32_t>(text, [this](std::uint32_t sound, std::int32_t rate) {
        listMoodSound.push_back({sound, rate});
    });
}
