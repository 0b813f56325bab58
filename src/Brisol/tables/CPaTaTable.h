#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CPaTaPair {
    std::int32_t m_nID = 0;  // floor
    std::int32_t m_nEMSMonsterID = 0;
    std::int32_t m_nMatchMonsterID = 0;  // row of the scene map point table with the opponents
    std::int32_t m_nForstMonsterID = 0;
    std::string m_strEMSDropConfigID;
    std::string m_strEMSDropItem;
    std::string m_strEMSDropItemServer;
    std::string m_strMatchDropConfigID;    // the reward of the first victory
    std::string m_strMatchDropItem;        // the rewards of each victory
    std::string m_strMatchDropItemServer;  // the rewards of a sweep
    std::string m_strForstDropConfigID;
    std::string m_strForstDropItem;
    std::string m_strForstDropItemServer;

    // Made from the three columns of a match's rewards.
    SReward m_pMatch_FirstReward;  // item 0 for none
    ItemCounts m_lstMatch_NormalReward;
    ItemCounts m_lstMatch_AllReward;
};

/// The floors of the climb tower.
class CPaTaTable : public Table<CPaTaTable, CPaTaPair> {
public:
    static constexpr std::string_view kTable = "PaTa";
    static inline const Column<CPaTaPair> kColumns[] = {
        &CPaTaPair::m_nID,
        &CPaTaPair::m_nEMSMonsterID,
        &CPaTaPair::m_nMatchMonsterID,
        &CPaTaPair::m_nForstMonsterID,
        &CPaTaPair::m_strEMSDropConfigID,
        &CPaTaPair::m_strEMSDropItem,
        &CPaTaPair::m_strEMSDropItemServer,
        &CPaTaPair::m_strMatchDropConfigID,
        &CPaTaPair::m_strMatchDropItem,
        &CPaTaPair::m_strMatchDropItemServer,
        &CPaTaPair::m_strForstDropConfigID,
        &CPaTaPair::m_strForstDropItem,
        &CPaTaPair::m_strForstDropItemServer,
    };

    const CPaTaPair* GetPaTaPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CPaTaPair& row);
};
