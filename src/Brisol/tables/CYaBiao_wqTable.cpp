/*
 * Reads reward cells into item counts and computes partial rewards.
 */
#include "Brisol/tables/CYaBiao_wqTable.h"

#include "Brisol/tables/SharedRecords.h"
#include "Utilites/DebugCustom.h"

ItemCounts CYaBiao_wqPair::RewardShare(std::int32_t hundredths) const {
    ItemCounts share;
    // Rounds down for each item: at 30 hundredths, a count of 5 leaves 1, while 3 leaves 0 and is
    // omitted.
    for (const auto& [id, count] : m_dicRewardItem)
        if (const std::int64_t left = count * hundredths / 100; left > 0) share[id] = left;
    return share;
}

void CYaBiao_wqTable::LoadPair(CYaBiao_wqPair& row) {
    if (!ReadItemCounts(row.m_strReward, row.m_dicRewardItem))
        DebugCustom::LogError("YaBiao.csv的Reward配置错误：" + row.m_strReward);
}

template TableEntry TableOf<CYaBiao_wqTable>(std::uint32_t);
