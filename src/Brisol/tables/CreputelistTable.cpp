#include "Brisol/tables/CreputelistTable.h"

#include "PellorEngine/ListCell.h"

const CreputelistPair* CreputelistTable::GetReputeByName(std::string_view szTitleName) const {
    if (szTitleName.empty()) return nullptr;
    return FindIf([name = LowerCase(szTitleName)](const CreputelistPair& row) {
        return LowerCase(row.m_strReputeName) == name;
    });
}
const CreputelistPair* CreputelistTable::GetReputeByToptitleIndex(std::int32_t nIndex) const {
    constexpr std::int32_t kLastList = 57;
    if (nIndex > kLastList) return nullptr;
    return FindIf([nIndex](const CreputelistPair& row) { return row.m_nHasRankTop == nIndex; });
}

void CreputelistTable::LoadPair(CreputelistPair& row) {
    for (std::string_view part : ListParts(row.m_strReputeAttr)) {
        if (part.empty()) continue;
        if (const auto attribute = ListValues<std::int16_t, std::int32_t>(part))
            row.mapAttr.emplace(std::get<0>(*attribute), std::get<1>(*attribute));
        else
            LogBadCell(row.m_strReputeAttr);
    }
}

template TableEntry TableOf<CreputelistTable>();
