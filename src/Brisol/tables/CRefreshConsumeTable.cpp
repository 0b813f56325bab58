/*
 * Finds the prices for a number of uses, with the last row as fallback.
 */
#include "Brisol/tables/CRefreshConsumeTable.h"

const CRefreshConsumePair* CRefreshConsumeTable::GetRefreshConsumePairByID(std::int32_t nID) const {
    const CRefreshConsumePair* row = Find(nID);
    // With rows 0 to 5, 9 gives row 5 and -1 gives null.
    return row || nID < 1 || m_lst.empty() ? row : &m_lst.back();
}

template TableEntry TableOf<CRefreshConsumeTable>(std::uint32_t);
