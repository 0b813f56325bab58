/*
 * Turns a talent's attribute cell into a map of bonuses while rows load, and answers questions
 * about a talent's kind.
 */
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
    // Counts entries, not distinct attributes: a repeated attribute uses up another place, and
    // entries beyond the limit are dropped without a log line.
    int left = eWQ_TianFu_BaseAttr_Max;
    const auto add = [&](std::int32_t attribute, std::int32_t bonus) {
        // The entry 103 with bonus 5 adds 5 under key 3; a repeat adds to it, since a new key
        // starts at 0.
        if (left-- > 0) row.arrFightAttribute[attribute - kFirstAttribute] += bonus;
    };
    if (!ListEach<std::int32_t, std::int32_t>(row.m_strFightAttribute, add))
        DebugCustom::LogError("TianFu_wq is ERROR!!! ID=" + NumberText(row.m_nID));
}

template TableEntry TableOf<CTianFu_wqTable>(std::uint32_t);
