#pragma once
#include "Brisol/tables/ItemCounts.h"
#include "PellorEngine/Table.h"

struct CYaBiao_wqPair {
    std::int32_t m_nQuality = 0;
    std::string m_strName;
    std::string m_strQualityDesc;
    std::int32_t m_nYbTime = 0;  // seconds
    std::string m_strReward;
    std::string m_strEffect;  // resource
    std::string m_strIcon;

    ItemCounts m_dicRewardItem;  // made from m_strReward
    /// So many hundredths of it; nothing is left of what would be less than one.
    ItemCounts RewardShare(std::int32_t hundredths) const;
};

/// The escorts that a player may take on.
class CYaBiao_wqTable : public Table<CYaBiao_wqTable, CYaBiao_wqPair> {
public:
    static constexpr std::string_view kTable = "YaBiao_wq";
    static inline const Column<CYaBiao_wqPair> kColumns[] = {
        &CYaBiao_wqPair::m_nQuality, &CYaBiao_wqPair::m_strName,   &CYaBiao_wqPair::m_strQualityDesc,
        &CYaBiao_wqPair::m_nYbTime,  &CYaBiao_wqPair::m_strReward, &CYaBiao_wqPair::m_strEffect,
        &CYaBiao_wqPair::m_strIcon,
    };

    const CYaBiao_wqPair* GetYaBiao_wqPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CYaBiao_wqPair& row);
};
