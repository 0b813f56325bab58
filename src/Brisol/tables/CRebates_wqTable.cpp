/*
 * Reads the rewards of the recharge rows and gathers the character variables that mark them as
 * claimed.
 */
#include "Brisol/tables/CRebates_wqTable.h"

#include <algorithm>

#include "Brisol/tables/GameConstants.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

void CRebates_wqTable::LoadPair(CRebates_wqPair& row) {
    if (!ReadItemCounts(row.m_strItem, row.m_lstReward, eWQ_Rebates_Item_Max))
        DebugCustom::LogError("Rebates_wq is ERROR!!! MCID=" + NumberText(row.m_nID));
    std::vector<std::int32_t>& variables = m_mapRebatesTaskID;
    // Rows may share a variable: 7, 9, 7 leaves 7, 9 in the list.
    if (std::find(variables.begin(), variables.end(), row.m_nTaskID) == variables.end())
        variables.push_back(row.m_nTaskID);
}

template TableEntry TableOf<CRebates_wqTable>(std::uint32_t);
