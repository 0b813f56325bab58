#pragma once
#include "PellorEngine/Table.h"

struct CRefreshConsumePair {
    std::int32_t m_nIndex = 0;     // uses made so far
    std::int32_t m_nSFSilver = 0;  // quick battle; below 0 there is none
    std::int32_t m_nWHMoney = 0;
    std::int32_t m_nWHSliver = 0;
    std::int32_t m_nCJGMoney = 0;
    std::int32_t m_nCJGSliverOne = 0;
    std::int32_t m_nCJGSliverTen = 0;
    std::int32_t m_nHSSliver = 0;
    std::int32_t m_nTXBSliver = 0;
    std::int32_t m_nTLSliver = 0;
    std::int32_t m_nSDSliver = 0;  // sweep of the climb tower
};

/// What the next use of a repeatable action costs.
class CRefreshConsumeTable : public Table<CRefreshConsumeTable, CRefreshConsumePair> {
public:
    static constexpr std::string_view kTable = "RefreshConsume";
    static inline const Column<CRefreshConsumePair> kColumns[] = {
        &CRefreshConsumePair::m_nIndex,        &CRefreshConsumePair::m_nSFSilver,
        &CRefreshConsumePair::m_nWHMoney,      &CRefreshConsumePair::m_nWHSliver,
        &CRefreshConsumePair::m_nCJGMoney,     &CRefreshConsumePair::m_nCJGSliverOne,
        &CRefreshConsumePair::m_nCJGSliverTen, &CRefreshConsumePair::m_nHSSliver,
        &CRefreshConsumePair::m_nTXBSliver,    &CRefreshConsumePair::m_nTLSliver,
        &CRefreshConsumePair::m_nSDSliver,
    };

    const CRefreshConsumePair* GetRefreshConsumePair(std::int32_t nID) const { return Find(nID); }
    /// The prices after so many uses; beyond the last row, and in a gap, those of the last row. None for 0
    /// uses and fewer without a row.
    const CRefreshConsumePair* GetRefreshConsumePairByID(std::int32_t nID) const;
};
