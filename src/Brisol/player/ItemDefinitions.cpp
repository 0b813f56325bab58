/*
 * Reads a gem's values by number and keeps the piece names of a suit. Names enter through
 * AddPartName alone, which refuses empty ones, so an empty answer from GetPartName means that the
 * piece isn't in the suit.
 */
#include "Brisol/player/ItemDefinitions.h"

#include "Utilites/DebugCustom.h"

std::int32_t CItemGem::GetValueByID(std::int32_t index) const {
    // The position is the number, counted from 1: 7 is ustDef[2], while ustDef[1] comes only at
    // 20. Inserting or reordering entries would change what existing numbers mean. Number 17 gives
    // a status id, not an amount.
    const std::int32_t values[] = {ustAtt[0],
                                   ustDef[0],
                                   ustAtt[1],
                                   usAttSpeed,
                                   ustExact,
                                   ustDodge,
                                   ustDef[2],
                                   ustDef[3],
                                   ustDef[4],
                                   ustDef[5],
                                   ustAtt[2],
                                   ustAtt[3],
                                   ustAtt[4],
                                   ustAtt[5],
                                   stAddHp,
                                   stAddMp,
                                   ustNormalAttackStatusID,
                                   stAddHpRestor,
                                   stAddMpRestor,
                                   ustDef[1],
                                   ustAddCritical,
                                   ustAddCriticalDef};
    return index >= 1 && index <= std::ssize(values) ? values[index - 1] : 0;
}

std::string CSuitInfo::GetPartName(std::uint16_t partId) const {
    const auto part = mapParts.find(partId);
    return part == mapParts.end() ? std::string() : part->second;
}

void CSuitInfo::AddPartName(std::uint16_t partId, const std::string& name) {
    constexpr std::int32_t kMostParts = 12;
    if (partId == kNoItem || name.empty()) return;
    // The first name stays if the same piece is added again.
    mapParts.emplace(partId, name);
    // Exceeding the limit is only logged: a thirteenth piece remains in the suit and counts.
    if (GetPartCount() > kMostParts)
        DebugCustom::LogError("suit ID:" + std::to_string(SuitID) +
                              "part is too much,cur has:" + std::to_string(GetPartCount()));
}
