/*
 * Turns the three match reward texts of a floor into items and counts as its row loads.
 */
#include "Brisol/tables/CPaTaTable.h"

#include "PellorEngine/ListCell.h"

void CPaTaTable::LoadPair(CPaTaPair& row) {
    SReward& first = row.m_pMatch_FirstReward;
    if (!ReadPart(row.m_strMatchDropConfigID, first.nItemID, first.nItemCnt))
        LogBadCell(row.m_strMatchDropConfigID);
    // Each cell is read on its own, so a bad one doesn't keep the others from being read.
    if (!ReadItemCounts(row.m_strMatchDropItem, row.m_lstMatch_NormalReward))
        LogBadCell(row.m_strMatchDropItem);
    if (!ReadItemCounts(row.m_strMatchDropItemServer, row.m_lstMatch_AllReward))
        LogBadCell(row.m_strMatchDropItemServer);
}

template TableEntry TableOf<CPaTaTable>(std::uint32_t);
