/*
 * Finds ways to get a lacking item or material, by scanning rows for a value that isn't their own
 * id.
 */
#include "Brisol/tables/JumpTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

void CJumpToUI_wqTable::LoadPair(CJumpToUI_wqPair& row) {
    if (!ListDistinct(row.m_strJumpID, row.m_lstJumpID)) LogBadCell(row.m_strJumpID);
}

std::vector<const CJumpToUI_wqPair*> CJumpToUI_wqTable::GetJumpOptionByID(std::int32_t nID) const {
    return FindAll([nID](const CJumpToUI_wqPair& row) {
        // A row can be listed under several ids: one with 3 and 7 is found for either. Without a
        // match the result is empty.
        return std::find(row.m_lstJumpID.begin(), row.m_lstJumpID.end(), nID) != row.m_lstJumpID.end();
    });
}

const CJumpToShop_wqPair* CJumpToShop_wqTable::GetJumpOptionByID(std::int32_t nItemID) const {
    return FindIf([nItemID](const CJumpToShop_wqPair& row) { return row.m_nItemID == nItemID; });
}

template TableEntry TableOf<CJumpToUI_wqTable>(std::uint32_t);
template TableEntry TableOf<CJumpToShop_wqTable>(std::uint32_t);
