#pragma once
#include "PellorEngine/Table.h"

struct CPreloadResourcePair {
    std::int32_t m_nID = 0;
    std::string m_strResName;  // in the resource index
};

/// What start-up loads ahead and keeps, so that its first use doesn't stall.
class CPreloadResourceTable : public Table<CPreloadResourceTable, CPreloadResourcePair> {
public:
    static constexpr TableInfo kInfo{73, "PreloadResource"};
    static inline const Column<CPreloadResourcePair> kColumns[] = {
        &CPreloadResourcePair::m_nID,
        &CPreloadResourcePair::m_strResName,
    };

    const CPreloadResourcePair* GetPreloadResourcePair(std::int32_t nID) const { return Find(nID); }
};
