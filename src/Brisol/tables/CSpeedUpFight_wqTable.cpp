/*
 * Scores map to the last row in table order whose m_nNeedScore is met, so thresholds must rise.
 */
#include "Brisol/tables/CSpeedUpFight_wqTable.h"

std::int32_t CSpeedUpFight_wqTable::GetFightSpeedByScore(std::int32_t nVar) const {
    std::int32_t level = 1;
    for (const CSpeedUpFight_wqPair& row : m_lst)
        if (row.m_nNeedScore <= nVar) level = row.m_nIndex;
    return level;
}

template TableEntry TableOf<CSpeedUpFight_wqTable>(std::uint32_t);
