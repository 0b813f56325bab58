#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CRebates_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nRmb = 0;  // the total of recharges needed
    std::string m_strItem;
    std::int32_t m_nTaskID = 0;  // character variable; not 0 once the reward is claimed

    ItemCounts m_lstReward;  // made from m_strItem, at most two
};

/// What a player gets back at certain totals of recharges.
class CRebates_wqTable : public Table<CRebates_wqTable, CRebates_wqPair> {
public:
    static constexpr std::string_view kTable = "Rebates_wq";
    static inline const Column<CRebates_wqPair> kColumns[] = {
        &CRebates_wqPair::m_nID,
        &CRebates_wqPair::m_nRmb,
        &CRebates_wqPair::m_strItem,
        &CRebates_wqPair::m_nTaskID,
    };

    const CRebates_wqPair* GetRebates_wqPair(std::int32_t nID) const { return Find(nID); }

    /// The character variables of all rewards, each once.
    std::vector<std::int32_t> m_mapRebatesTaskID;

    void LoadPair(CRebates_wqPair& row);
};
