/*
 * Parses an effect's mood-sound text into its list.
 */
#include "PellorEngine/EffectData.h"

#include "PellorEngine/ListCell.h"

bool EffectData::AddMoodSound(std::string_view text) {
    listMoodSound.clear();
    for (const std::string_view part : ListParts(text)) {
        const auto sound = ListValues<std::uint32_t, std::int32_t>(part);
        // Entries read before this one stay in the list, and a blank entry isn't an error.
        if (!sound) return Trim(part).empty();
        listMoodSound.push_back({std::get<0>(*sound), std::get<1>(*sound)});
    }
    return true;
}
