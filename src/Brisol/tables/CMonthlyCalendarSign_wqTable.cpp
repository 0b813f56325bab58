#include "Brisol/tables/CMonthlyCalendarSign_wqTable.h"

#include "Brisol/tables/GameConstants.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

const CMonthlyCalendarSign_wqPair* CMonthlyCalendarSign_wqTable::GetDay(std::int32_t nMonth,
                                                                        std::int32_t nDay) const {
    return FindIf(
        [=](const CMonthlyCalendarSign_wqPair& row) { return row.m_nMonth == nMonth && row.m_nDay == nDay; });
}

void CMonthlyCalendarSign_wqTable::LoadPair(CMonthlyCalendarSign_wqPair& row) {
    if (!ReadItemCounts(row.m_strGiveItem, row.m_lstReward, eWQ_MonthlyCalendar_GiveItemMaxCount))
        DebugCustom::LogError("MonthlyCalendarSign_wq is ERROR!!! MCID=" + NumberText(row.m_nMCID));
}

template TableEntry TableOf<CMonthlyCalendarSign_wqTable>();
