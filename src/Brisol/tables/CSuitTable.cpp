/*
 * Unpacks a suit's bonus cell into attribute and bonus pairs while rows load, and names attributes
 * through the client texts.
 */
#include "Brisol/tables/CSuitTable.h"

#include "Brisol/tables/CString_clientTable.h"
#include "PellorEngine/ListCell.h"

const std::string& CSuitTable::GetAddFightLV(std::int32_t nIndex) {
    using enum eString_client_EnumType;
    constexpr eString_client_EnumType kNames[] = {eEnumType_None, eEnumType_Pro_wuxing, eEnumType_Pro_gengu,
                                                  eEnumType_Pro_bili, eEnumType_Pro_shenfa};
    // Index 3 gives eEnumType_Pro_bili; 0, 5 or a negative index gives eEnumType_None, so the
    // array isn't read outside its bounds.
    return CString_clientTable::GetString(nIndex >= 0 && nIndex < std::ssize(kNames) ? kNames[nIndex]
                                                                                     : eEnumType_None);
}

void CSuitTable::LoadPair(CSuitPair& row) {
    const auto add = [&row](std::int16_t attribute, std::int16_t bonus) {
        row.ustMeAddStatusID.push_back({attribute, bonus});
    };
    if (!ListEach<std::int16_t, std::int16_t>(row.m_strAddFightLV2, add)) LogBadCell(row.m_strAddFightLV2);
}

template TableEntry TableOf<CSuitTable>(std::uint32_t);
