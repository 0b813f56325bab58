/*
 * Describes a loading tip, an id with two texts, and finds one by its id.
 */
#pragma once
#include "PellorEngine/Table.h"

struct CLoadingTipsPair {
    std::int32_t m_id = 0;
    std::string m_strinfo;
    std::string m_strinfoES;
};

/// The tips that a loading screen shows in turn.
class CLoadingTipsTable : public Table<CLoadingTipsTable, CLoadingTipsPair> {
public:
    static constexpr std::string_view kTable = "LoadingTips";
    // The columns carry no names, so their order decides which cell fills which field.
    static inline const Column<CLoadingTipsPair> kColumns[] = {
        &CLoadingTipsPair::m_id,
        &CLoadingTipsPair::m_strinfo,
        &CLoadingTipsPair::m_strinfoES,
    };

    const CLoadingTipsPair* GetLoadingTipsPair(std::int32_t nID) const { return Find(nID); }
};
