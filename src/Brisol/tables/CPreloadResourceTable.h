#pragma once
#include "PellorEngine/Table.h"
#include "PellorEngine/resources/ResInfo.h"

class Entity;

struct CPreloadResourcePair {
    std::int32_t m_nID = 0;
    std::string m_strResName;  // in the resource index
};

/// Resources of one type.
struct PreloadRecord {
    ResType m_iResType{};
    std::vector<std::uint32_t> m_resIDList;
};

/// What start-up makes once and keeps hidden, so that its first use doesn't stall.
class CPreloadResourceTable : public Table<CPreloadResourceTable, CPreloadResourcePair> {
public:
    static constexpr std::string_view kTable = "PreloadResource";
    static inline const Column<CPreloadResourcePair> kColumns[] = {
        &CPreloadResourcePair::m_nID,
        &CPreloadResourcePair::m_strResName,
    };

    const CPreloadResourcePair* GetPreloadResourcePair(std::int32_t nID) const { return Find(nID); }

    /// Once, when the resource index is there.
    void ParseData();

private:
    void PreLoadResource() const;
    static void OnPreloadObjectLoaded(Entity& entity);

    std::vector<PreloadRecord> m_preloadTable;
};
