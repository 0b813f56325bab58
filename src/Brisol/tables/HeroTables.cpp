/*
 * Fills the derived fields of hero and quality rows from their text cells, and draws heroes and
 * attribute sets at random. Both draws use the shared generator, and what they can return depends
 * on the rows loaded before.
 */
#include "Brisol/tables/HeroTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"
#include "platform/DrawByWeight.h"
#include "platform/Random.h"

void CHeroTable::LoadPair(CHeroPair& row) {
    // Each cell is read on its own, so a bad one is logged and the next are still read.
    if (!ListSlots<std::int16_t, std::int16_t>(row.m_strBronPro, row.ustBronPro))
        LogBadCell(row.m_strBronPro);
    if (!ListSlots<std::int16_t, std::int16_t, float>(row.m_strBronRepair, row.ustBronRepair))
        LogBadCell(row.m_strBronRepair);
    if (!ListSlots<std::int16_t>(row.m_strBronSkill, row.ustBronSkill)) LogBadCell(row.m_strBronSkill);
    if (!ListSlots<std::int16_t, std::int16_t>(row.m_strdevelop, row.ustDevelop))
        LogBadCell(row.m_strdevelop);
}

const CHeroPair* CHeroTable::RandHero(bool bSliver) const {
    // A pointer to the weight member lets one draw serve both currencies.
    const auto weight = bSliver ? &CHeroPair::m_nSilverRate : &CHeroPair::m_nMoneyRate;
    const auto drawn = DrawByWeight(Random::Shared(), m_lst, weight);
    // The result points into m_lst and is valid only as long as that row stays in place.
    return drawn == m_lst.end() ? nullptr : &*drawn;
}

SBronRepairData CHeroPair::GetBronRepair(std::int32_t type) const {
    // Searches by stIndex, since the place of a slot says nothing about its kind.
    const auto found = std::find_if(ustBronRepair.begin(), ustBronRepair.end(),
                                    [type](const SBronRepairData& data) { return data.stIndex == type; });
    return found == ustBronRepair.end() ? SBronRepairData() : *found;
}

std::int32_t CHeroBronPro_wqTable::RandomProId() const {
    // Without rows there is nothing to index; 0 then stands for no set.
    if (m_lst.empty()) return 0;
    const int row = Random::Shared().Int(0, static_cast<int>(m_lst.size()));
    return m_lst[static_cast<std::size_t>(row)].m_nID;
}

void CHeroQualityTable::LoadPair(CHeroQualityPair& row) {
    const auto add = [&row](std::uint16_t item, std::int32_t count) {
        // Item 0 is skipped, and counts of a repeated item are summed.
        if (item > 0) row.m_dicNeedItem[item] += count;
    };
    if (!ListEach<std::uint16_t, std::int32_t>(row.m_strNeedItem, add)) LogBadCell(row.m_strNeedItem);
}

template TableEntry TableOf<CHeroTable>(std::uint32_t);
template TableEntry TableOf<CHeroBronPro_wqTable>(std::uint32_t);
template TableEntry TableOf<CHeroQualityTable>(std::uint32_t);
