/*
 * Turns each chest's reward text into a list as its row loads, finds chests by points, and
 * instantiates the tables' entries.
 */
#include "Brisol/tables/ActivityTables.h"

#include "PellorEngine/ListCell.h"

void CDailyTasks_BaoXiang_wqTable::LoadPair(CDailyTasks_BaoXiang_wqPair& row) {
    constexpr std::size_t kMost = 10;  // in one chest
    const auto add = [&row](std::int32_t item, std::int32_t count) {
        // Rewards after the tenth are dropped without a log entry.
        if (row.m_lstReward.size() < kMost) row.m_lstReward.push_back({item, count});
    };
    if (!ListEach<std::int32_t, std::int32_t>(row.m_strRewardItems, add)) LogBadCell(row.m_strRewardItems);
}

const CDailyTasks_BaoXiang_wqPair* CDailyTasks_BaoXiang_wqTable::GetBaoXiangPairByActiveValue(
    std::int32_t nValue) const {
    // Must match exactly: 55 points don't find a chest that needs 50.
    return FindIf([nValue](const auto& row) { return row.m_nNeedActiveValue == nValue; });
}

template TableEntry TableOf<CActivityCountTable>(std::uint32_t);
template TableEntry TableOf<CDailyTasks_wqTable>(std::uint32_t);
template TableEntry TableOf<CDailyTasks_BaoXiang_wqTable>(std::uint32_t);
