/*
 * Turns each fate stone's list of levels and values into a map as its row loads, for the per-level
 * lookup to read, and returns the stones in display order.
 */
#include "Brisol/tables/MingGeTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

std::int32_t CMingGe_wqPair::GetProByLevel(std::int32_t nLevel) const {
    // Levels below 1 read the value of level 1, so 0 finds the same entry as 1.
    const auto found = m_dicLevelPro.find(std::max(nLevel, 1));
    return found == m_dicLevelPro.end() ? 0 : found->second;
}

std::vector<const CMingGe_wqPair*> CMingGe_wqTable::GetMingGeSorted() const {
    std::vector<const CMingGe_wqPair*> stones = FindAll([](const CMingGe_wqPair&) { return true; });
    std::sort(stones.begin(), stones.end(), [](const CMingGe_wqPair* a, const CMingGe_wqPair* b) {
        // The ID settles equal quality: quality 3 with ID 9 comes first, then quality 2 with ID 4,
        // then quality 2 with ID 7.
        return a->m_nQuality != b->m_nQuality ? a->m_nQuality > b->m_nQuality : a->m_nID < b->m_nID;
    });
    return stones;
}

void CMingGe_wqTable::LoadPair(CMingGe_wqPair& row) {
    const auto add = [&row](std::int32_t level, std::int32_t value) {
        // emplace keeps the first value of a level that is listed twice.
        row.m_dicLevelPro.emplace(level, value);
    };
    if (!ListEach<std::int32_t, std::int32_t>(row.m_strLevelPro, add))
        DebugCustom::LogError("CMingGe_wq.csv的LevelPro配置错误：" + row.m_strLevelPro);
}

template TableEntry TableOf<CMingGe_Exp_wqTable>(std::uint32_t);
template TableEntry TableOf<CMingGe_Random_wqTable>(std::uint32_t);
template TableEntry TableOf<CMingGe_wqTable>(std::uint32_t);
