/*
 * Finds titles by name or ranking list and unpacks their attribute cells while rows load.
 */
#include "Brisol/tables/CreputelistTable.h"

#include "PellorEngine/ListCell.h"

const CreputelistPair* CreputelistTable::GetReputeByName(std::string_view szTitleName) const {
    // Otherwise an empty name would match a row without a name.
    if (szTitleName.empty()) return nullptr;
    // The wanted name is lowered once and kept in the lambda.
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
    // Repeated attributes add up: 5 and 3 for one attribute give 8.
    const auto add = [&row](std::int16_t attribute, std::int32_t value) { row.mapAttr[attribute] += value; };
    if (!ListEach<std::int16_t, std::int32_t>(row.m_strReputeAttr, add)) LogBadCell(row.m_strReputeAttr);
}

template TableEntry TableOf<CreputelistTable>(std::uint32_t);
