/*
 * Translates between block types and their names in files. The position in the name array is the
 * enum value, so both must keep the same order: "shadow" stands at 1, as eDB_Shadow does.
 */
#include "PellorEngine/DataBlock.h"

namespace {
constexpr auto kTypes = static_cast<std::size_t>(eDBType::eDB_MaxData);

// By eDBType.
constexpr std::array<std::string_view, kTypes> kNames = {
    "lights", "shadow",     "cameradata", "entityList", "rendersetting", "heights",
    "block",  "heightmesh", "mapPoint",   "base",       "item",          "hero",
    "other",  "waroffog",   "fightlv1",   "fightlv2",   "charitem",      "autoscene"};
}  // namespace

std::string_view DataBlockName(eDBType type) {
    // Throws std::out_of_range for eDB_Error and eDB_MaxData.
    return kNames.at(static_cast<std::size_t>(type));
}

eDBType DataBlockType(std::string_view name) {
    const auto found = std::find(kNames.begin(), kNames.end(), name);
    return found == kNames.end() ? eDBType::eDB_Error : static_cast<eDBType>(found - kNames.begin());
}
