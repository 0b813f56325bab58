/*
 * Answers lookups of map points, packs a map and an index into one number, and turns the condition
 * cells of barriers into numbers. Points are grouped by map as they load, and the transport lookup
 * searches only that group. Barrier rows keep their raw text beside the parsed conditions.
 */
#include "Brisol/tables/MapPointTables.h"

#include "PellorEngine/ListCell.h"
#include "Utilites/IdPair.h"

namespace {
constexpr std::uint32_t kIndexes = 10000;  // of each kind
}

const CMapPointPair* CMapPointTable::GetMapPointPair(std::int32_t nMapID, std::int32_t nTransportID) const {
    for (const CMapPointPair* row : GetMapPointCSV(nMapID))
        if (row->m_nTargetMapID == nTransportID) return row;
    return nullptr;
}

std::uint32_t CMapPointTable::MakeOnlyID(std::uint32_t nMapID, std::uint32_t nIndex,
                                         eMapPoint_MatchType eType) {
    // Each of these kinds gets its own block of 10000 indexes: monster 5 becomes 20005. The
    // highest, 39999, still fits the 16-bit half.
    if (eType == eMapPoint_MatchType::eMatchType_Stronghold) nIndex += kIndexes;
    if (eType == eMapPoint_MatchType::eMatchType_Monster) nIndex += 2 * kIndexes;
    if (eType == eMapPoint_MatchType::eMatchType_PickItem) nIndex += 3 * kIndexes;
    return IdPair{static_cast<std::uint16_t>(nMapID), static_cast<std::uint16_t>(nIndex)}.Union();
}
void CMapPointTable::ParseOnlyID(std::uint32_t nOnlyID, std::uint32_t& nMapID, std::uint32_t& nIndex) {
    const IdPair ids = IdPair::Parse(nOnlyID);
    nMapID = ids.high;
    // The remainder drops the block, so 20005 gives 5 again and the kind is lost.
    nIndex = ids.low % kIndexes;
}

// An empty cell leaves its condition unset without a message, while an unreadable one is logged.
void CMapColliderTable::LoadPair(CMapColliderPair& row) {
    if (const auto task = ListValues<std::int32_t, std::int32_t, std::int32_t>(row.m_strCondition)) {
        const auto [type, variable, value] = *task;
        row.m_pConTask = {type, variable, value};
    } else if (!row.m_strCondition.empty()) {
        LogBadCell(row.m_strCondition);
    }
    if (const auto time = ListValues<std::int32_t, std::int32_t>(row.m_strConTime)) {
        const auto [from, to] = *time;
        row.m_pConTime = {0, from, to};
    } else if (!row.m_strConTime.empty()) {
        LogBadCell(row.m_strConTime);
    }
}

template TableEntry TableOf<CMapPointTable>(std::uint32_t);
template TableEntry TableOf<CMapColliderTable>(std::uint32_t);
