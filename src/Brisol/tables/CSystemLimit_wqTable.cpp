/*
 * Selects the quest or level that a feature needs and parses its limit type while rows load.
 */
#include "Brisol/tables/CSystemLimit_wqTable.h"

#include "Brisol/tables/Presentation.h"

// The flag is read at each call, so answers follow a later switch.
std::int32_t CSystemLimit_wqPair::GetNeedID() const {
    return Presentation::m_bQuarn ? m_nAlternativeNeedID : m_nTaskId;
}
std::int32_t CSystemLimit_wqPair::GetNeedLevel() const {
    return Presentation::m_bQuarn ? m_nAlternativeLevel : m_nLevel;
}

void CSystemLimit_wqTable::LoadPair(CSystemLimit_wqPair& row) {
    row.LimitType = EnumValue<eSystemLimit_wq_LimitType>(kSystemLimit_wq_LimitType, row.m_strLimitType);
}

template TableEntry TableOf<CSystemLimit_wqTable>(std::uint32_t);
