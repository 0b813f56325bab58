#include "Brisol/tables/CTianFu_wqTable.h"

#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/GameConstants.h"
#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

const std::string& CTianFu_wqPair::GetTianFuTypeStr() const {
    using enum eString_client_EnumType;
    return CString_clientTable::GetString(IsXianTian() ? eEnumType_WQ_HeroTianFu_Tips1
                                                       : eEnumType_WQ_HeroTianFu_Tips2);
}

std::vector<const CTianFu_wqPair*> CTianFu_wqTable::GetTianFuListByTianFuType(Tovu_TianFuType eType) const {
    return FindAll([eType](const CTianFu_wqPair& row) { return row.GetTianFuType() == eType; });
}

void CTianFu_wqTable::LoadPair(CTianFu_wqPair& row) {
    constexpr int kFirstAttribute = 100;  // the file counts attributes from here
    std::vector<std::string_view> parts = ListParts(row.m_strFightAttribute);
    if (parts.size() > eWQ_TianFu_BaseAttr_Max) parts.resize(eWQ_TianFu_BaseAttr_Max);
    for (std::string_view part : parts) {
        const auto bonus = ListValues<std::int16_t, std::int16_t>(part);
        if (!bonus) return DebugCustom::LogError("TianFu_wq is ERROR!!! ID=" + NumberText(row.m_nID));
        row.arrFightAttribute[std::get<0>(*bonus) - kFirstAttribute] += std::get<1>(*bonus);
    }
}

template TableEntry TableOf<CTianFu_wqTable>();
