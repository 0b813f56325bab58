#pragma once
#include "Brisol/tables/eAllTables.h"
#include "PellorEngine/Table.h"
#include "PellorEngine/resources/ResInfo.h"

struct CPreloadResourcePair {
    std::int32_t m_nID = 0;
    std::string m_strResName;  // in the resource index
};

/// Resources of one type that are loaded ahead.
struct PreloadRecord {
    ResType m_iResType = ResType::eRT_UnKnown;
    std::vector<std::uint32_t> m_resIDList;
};

/// What start-up loads ahead and keeps, so that its first use doesn't stall.
class CPreloadResourceTable : public Table<CPreloadResourceTable, CPreloadResourcePair> {
public:
    static constexpr TableInfo kInfo{eTable_PreloadResource, "PreloadResource"};
    static inline const Column<CPreloadResourcePair> kColumns[] = {
        &CPreloadResourcePair::m_nID,
        &CPreloadResourcePair::m_strResName,
    };

    const CPreloadResourcePair* GetPreloadResourcePair(std::int32_t nID) const { return Find(nID); }

    /// Once, when the resource index is there: loads them and never lets go of them.
    void ParseData();
    /// By type, in the order in which the types are first named.
    const std::vector<PreloadRecord>& GetPreloadTable() const { return m_preloadTable; }

private:
    void PreLoadResource() const;

    std::vector<PreloadRecord> m_preloadTable;
};
