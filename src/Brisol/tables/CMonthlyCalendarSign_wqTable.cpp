/*
 * Files sign-in rows under their month and day and answers lookups from that index. LoadPair fills
 * m_months, GetMonth reads it, and GetDay goes on from the month that GetMonth finds.
 */
#include "Brisol/tables/CMonthlyCalendarSign_wqTable.h"

#include "Brisol/tables/GameConstants.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

const CMonthlyCalendarSign_wqTable::Month* CMonthlyCalendarSign_wqTable::GetMonth(std::int32_t nMonth) const {
    const auto found = m_months.find(nMonth);
    return found == m_months.end() ? nullptr : &found->second;
}

const CMonthlyCalendarSign_wqPair* CMonthlyCalendarSign_wqTable::GetDay(std::int32_t nMonth,
                                                                        std::int32_t nDay) const {
    const Month* month = GetMonth(nMonth);
    if (!month) return nullptr;
    const auto day = month->find(nDay);
    return day == month->end() ? nullptr : day->second;
}

void CMonthlyCalendarSign_wqTable::LoadPair(CMonthlyCalendarSign_wqPair& row) {
    // A row with a month outside 1 to 12 stays out of the index, though its rewards are still
    // read. When a day comes twice, emplace keeps the first row.
    if (row.m_nMonth >= 1 && row.m_nMonth <= 12) m_months[row.m_nMonth].emplace(row.m_nDay, &row);
    if (!ReadItemCounts(row.m_strGiveItem, row.m_lstReward, eWQ_MonthlyCalendar_GiveItemMaxCount))
        DebugCustom::LogError("MonthlyCalendarSign_wq is ERROR!!! MCID=" + NumberText(row.m_nMCID));
}

template TableEntry TableOf<CMonthlyCalendarSign_wqTable>(std::uint32_t);
