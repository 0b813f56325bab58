#include "Brisol/tables/MapPointTables.h"

#include "PellorEngine/ListCell.h"

const CMapPointPair* CMapPointTable::GetMapPointPair(std::int32_t nMapID, std::int32_t nTransportID) const {
    for (const CMapPointPair* row : GetMapPointCSV(nMapID))
        if (row->m_nTargetMapID == nTransportID) return row;
    return nullptr;
}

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

template TableEntry TableOf<CMapPointTable>();
template TableEntry TableOf<CMapColliderTable>();
