/*
 * Finds the checkpoint open to a player and readies the exploration weights of each floor, which
 * GetElementProbeValue then reads from the array that LoadPair fills.
 */
#include "Brisol/tables/TowerTables.h"

#include "Brisol/tables/MapPointTables.h"

const CBabelTowerCheckPointPair* CBabelTowerCheckPointTable::GetBabelTowerCheckPointByFloorNum(
    std::int32_t nFloor) const {
    const CBabelTowerCheckPointPair* last = nullptr;
    // Compares all rows, so their order doesn't matter; of equal unlock floors the first row wins.
    for (const CBabelTowerCheckPointPair& row : m_lst)
        if (row.m_nUnlockFloorID <= nFloor && (!last || row.m_nUnlockFloorID > last->m_nUnlockFloorID))
            last = &row;
    return last;
}

void CBabelTowerFloorTable::LoadPair(CBabelTowerFloorPair& row) {
    if (row.m_nProbeValue_Passed == 0) row.m_nProbeValue_Passed = 10000;
    using enum eMapPoint_MatchType;
    // The pairs hold references, so a weight assigned below changes the row's own field too.
    const std::pair<eMapPoint_MatchType, std::int32_t&> weights[] = {
        {eMatchType_Monster, row.m_nProbeValue_Monster}, {eMatchType_BOSS, row.m_nProbeValue_Boss},
        {eMatchType_TreasureBox, row.m_nProbeValue_Box}, {eMatctType_CaiJi, row.m_nProbeValue_CaiJi},
        {eMatctType_WaKuang, row.m_nProbeValue_WaKuang},
    };
    std::int64_t sum = 0;
    for (const auto& [kind, weight] : weights) sum += weight;
    for (const auto& [kind, weight] : weights) {
        // Only when the five add up to 0; a single weight of 30 leaves the others at 0.
        if (sum == 0) weight = 100;  // everything counts alike
        row.aryProbeValue_Element[static_cast<std::size_t>(kind)] = weight;
    }
}

std::int32_t CBabelTowerFloorPair::GetElementProbeValue(std::int32_t nType) const {
    // A negative type turns into a huge index, so the one comparison below rejects it as well.
    const auto kind = static_cast<std::size_t>(nType);
    return kind < aryProbeValue_Element.size() ? aryProbeValue_Element[kind] : 0;
}

template TableEntry TableOf<CBabelTowerCheckPointTable>(std::uint32_t);
template TableEntry TableOf<CBabelTowerFloorTable>(std::uint32_t);
