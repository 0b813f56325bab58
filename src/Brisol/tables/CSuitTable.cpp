#include "Brisol/tables/CSuitTable.h"

#include "Brisol/tables/CString_clientTable.h"
#include "PellorEngine/ListCell.h"

const std::string& CSuitTable::GetAddFightLV(std::int32_t nIndex) {
    using enum eString_client_EnumType;
    constexpr eString_client_EnumType kNames[] = {eEnumType_None, eEnumType_Pro_wuxing, eEnumType_Pro_gengu,
                                                  eEnumType_Pro_bili, eEnumType_Pro_shenfa};
    return CString_clientTable::GetString(nIndex >= 0 && nIndex < std::ssize(kNames) ? kNames[nIndex]
                                                                                     : eEnumType_None);
}

void CSuitTable::LoadPair(CSuitPair& row) {
    for (std::string_view part : ListParts(row.m_strAddFightLV2)) {
        const auto bonus = ListValues<std::int16_t, std::int16_t>(part);
        if (!bonus) return LogBadCell(row.m_strAddFightLV2);
        row.ustMeAddStatusID.push_back({std::get<0>(*bonus), std::get<1>(*bonus)});
    }
}

template TableEntry TableOf<CSuitTable>();
