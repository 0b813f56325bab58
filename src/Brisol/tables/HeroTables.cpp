#include "Brisol/tables/HeroTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

void CHeroTable::LoadPair(CHeroPair& row) {
    if (!ListSlots<std::int16_t, std::int16_t>(row.m_strBronPro, row.ustBronPro))
        LogBadCell(row.m_strBronPro);
    if (!ListSlots<std::int16_t, std::int16_t, float>(row.m_strBronRepair, row.ustBronRepair))
        LogBadCell(row.m_strBronRepair);
    if (!ListSlots<std::int16_t>(row.m_strBronSkill, row.ustBronSkill)) LogBadCell(row.m_strBronSkill);
    if (!ListSlots<std::int16_t, std::int16_t>(row.m_strdevelop, row.ustDevelop))
        LogBadCell(row.m_strdevelop);
}

SBronRepairData CHeroPair::GetBronRepair(std::int32_t type) const {
    const auto found = std::find_if(ustBronRepair.begin(), ustBronRepair.end(),
                                    [type](const SBronRepairData& data) { return data.stIndex == type; });
    return found == ustBronRepair.end() ? SBronRepairData() : *found;
}

void CHeroQualityTable::LoadPair(CHeroQualityPair& row) {
    const auto add = [&row](std::uint16_t item, std::int32_t count) {
        if (item > 0) row.m_dicNeedItem.emplace(item, count);
    };
    if (!ListEach<std::uint16_t, std::int32_t>(row.m_strNeedItem, add)) LogBadCell(row.m_strNeedItem);
}

template TableEntry TableOf<CHeroTable>();
template TableEntry TableOf<CHeroBronPro_wqTable>();
template TableEntry TableOf<CHeroQualityTable>();
