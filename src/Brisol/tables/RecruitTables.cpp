/*
 * Finds a relationship row by m_nRelationID, which is a different column from m_nIndex, and
 * instantiates TableOf for both recruitment tables.
 */
#include "Brisol/tables/RecruitTables.h"

const CRelationshipHero_wqPair* CRelationshipHero_wqTable::GetRelationshipHero_wqPairByRelationId(
    std::int32_t nRelationId) const {
    return FindIf(
        [nRelationId](const CRelationshipHero_wqPair& row) { return row.m_nRelationID == nRelationId; });
}

template TableEntry TableOf<CRecruitShops_wqTable>(std::uint32_t);
template TableEntry TableOf<CRelationshipHero_wqTable>(std::uint32_t);
