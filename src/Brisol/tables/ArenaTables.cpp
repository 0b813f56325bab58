/*
 * Turns the reward cells of the arena's rows into item counts and lists while the rows load, and
 * answers queries from the result. Each LoadPair handles one row, and some also gather an index, a
 * maximum or a total across rows, so the getters are complete only after the last row. The queries
 * on the reward road walk its levels upwards.
 */
#include "Brisol/tables/ArenaTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

namespace {
// Item 0 means no reward and never enters the map. Counts of the same item add up here, unlike in
// ReadRewards.
void Add(ItemCounts& items, const SRefundMaterial& reward) {
    if (reward.ustItemId > 0) items[reward.ustItemId] += reward.nItemCount;
}

/// Of an item that the cell names twice, the first entry counts.
bool ReadRewards(std::string_view cell, ItemCounts& items) {
    return ListEach<std::uint16_t, std::int64_t>(
        cell, [&items](std::uint16_t item, std::int64_t count) { items.emplace(item, count); });
}
}  // namespace

void CBiWuDaHuiTable::LoadPair(CBiWuDaHuiPair& row) {
    if (!ReadRewards(row.m_strShowItem, row.m_lstShowItem)) LogBadCell(row.m_strShowItem);
    // The index keeps the row's address, so rows must stay where they are after loading. Of two
    // rows with the same type and rank the first stays.
    m_dicType[row.m_nType].emplace(row.m_nRanking, &row);
}

const std::map<std::int32_t, const CBiWuDaHuiPair*>* CBiWuDaHuiTable::GetBiWuDaHuiByToType(
    std::int32_t nType) const {
    const auto type = m_dicType.find(nType);
    return type == m_dicType.end() ? nullptr : &type->second;
}

const CBiWuDaHuiPair* CBiWuDaHuiTable::GetBiWuDaHuiPair(std::int32_t nType, std::int32_t nRank) const {
    const auto* ranks = GetBiWuDaHuiByToType(nType);
    if (!ranks) return nullptr;
    // With rows for ranks 1, 2 and 5, rank 9 is cut to 5 and finds that row, while rank 3 falls in
    // the gap and finds none. A type enters the index only together with a row, so rbegin() has
    // something to point at.
    const auto found = ranks->find(std::min(nRank, ranks->rbegin()->first));
    return found == ranks->end() ? nullptr : found->second;
}

void CBiWuDaHui_ShowRankTable::LoadPair(CBiWuDaHui_ShowRankPair& row) {
    if (!ReadRewards(row.m_strNewRewardItem, row.m_lstNewRewardItem)) LogBadCell(row.m_strNewRewardItem);
    if (!ReadRewards(row.m_strOldRewardItem, row.m_lstOldRewardItem)) LogBadCell(row.m_strOldRewardItem);
}

void CBwdh_FightRewardTable::LoadPair(CBwdh_FightRewardPair& row) {
    m_nMax = std::max(m_nMax, row.m_nID);
}

SRefundMaterial CBiWuZhiLuPair::GetBaoDianVipReward(std::int32_t nIndex) const {
    // A negative index turns into a huge unsigned one, so the single comparison below covers both
    // ends.
    const auto index = static_cast<std::size_t>(nIndex);
    return index < m_lstVipReward.size() ? m_lstVipReward[index] : SRefundMaterial{0, 0};
}

void CBiWuZhiLuTable::LoadPair(CBiWuZhiLuPair& row) {
    const auto takeFirst = [&row](std::uint16_t item, std::int64_t count) {
        // The free reward is a single item: once its id isn't 0, later entries are passed over.
        if (row.m_sFreeReward.ustItemId == 0) row.m_sFreeReward = {item, count};
    };
    if (!ListEach<std::uint16_t, std::int64_t>(row.m_strFreeReward, takeFirst))
        LogBadCell(row.m_strFreeReward);
    // A bad entry leaves its place empty: the window shows the rewards by their places.
    row.m_lstVipReward.assign(ListParts(row.m_strVipReward).size(), {0, 0});
    if (!ListSlots<std::uint16_t, std::int64_t>(row.m_strVipReward, row.m_lstVipReward))
        LogBadCell(row.m_strVipReward);
    for (const SRefundMaterial& reward : row.m_lstVipReward) Add(m_lstReward, reward);

    m_nLevelMax = std::max(m_nLevelMax, row.m_nLevel);
    if (row.m_nShowReward > 0) m_nShowLevelMax = std::max(m_nShowLevelMax, row.m_nLevel);
}

std::int32_t CBiWuZhiLuTable::GetAddExpAfterLevel(std::int32_t nCurLv, std::int32_t nIntegral,
                                                  std::int32_t nAddVar) const {
    // Added in 64 bits, as the sum of two large 32-bit values could overflow.
    const std::int64_t points = std::int64_t{nIntegral} + nAddVar;
    std::int32_t level = nCurLv + 1;
    // From level 3 with 250 points and needs of 100, 200 and 300 for levels 4, 5 and 6, the walk
    // stops at 6. A level without a row ends it too, so the result can be one above the last
    // level.
    for (const CBiWuZhiLuPair* row = Find(level); row && row->m_nNeedExp <= points; row = Find(level)) ++level;
    return level;
}

ItemCounts CBiWuZhiLuTable::GetBuyVipGetReward(std::int32_t nLevel, std::int32_t nDrawLevel) const {
    ItemCounts items;
    for (const CBiWuZhiLuPair& row : m_lst) {
        // Relies on the ascending order: a lower level after this row would be missed.
        if (row.m_nLevel > nLevel) break;
        // On level 5 with free rewards drawn up to 3, this adds those of levels 4 and 5, while the
        // pass rewards below count from the first row on.
        if (row.m_nLevel > nDrawLevel) Add(items, row.m_sFreeReward);
        for (const SRefundMaterial& reward : row.m_lstVipReward) Add(items, reward);
    }
    return items;
}

template TableEntry TableOf<CBiWuDaHuiTable>(std::uint32_t);
template TableEntry TableOf<CBiWuDaHui_ShowRankTable>(std::uint32_t);
template TableEntry TableOf<CBwdh_FightRewardTable>(std::uint32_t);
template TableEntry TableOf<CBiWuZhiLuTable>(std::uint32_t);
