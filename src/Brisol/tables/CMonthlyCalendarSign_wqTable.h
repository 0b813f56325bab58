/*
 * Holds the sign-in rows along with an index by month and day, so that a reward is found by its
 * date without a search through the table. The columns fill a row first; LoadPair then makes its
 * reward list and enters it in the index.
 */
#pragma once
#include <map>

#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CMonthlyCalendarSign_wqPair {
    std::int32_t m_nMCID = 0;
    std::int32_t m_nMonth = 0;  // 1 to 12
    std::int32_t m_nDay = 0;
    std::string m_strGiveItem;

    ItemCounts m_lstReward;  // made from m_strGiveItem, at most five
};

/// The sign-in rewards of each day of the year.
class CMonthlyCalendarSign_wqTable : public Table<CMonthlyCalendarSign_wqTable, CMonthlyCalendarSign_wqPair> {
public:
    static constexpr std::string_view kTable = "MonthlyCalendarSign_wq";
    static inline const Column<CMonthlyCalendarSign_wqPair> kColumns[] = {
        &CMonthlyCalendarSign_wqPair::m_nMCID,
        &CMonthlyCalendarSign_wqPair::m_nMonth,
        &CMonthlyCalendarSign_wqPair::m_nDay,
        &CMonthlyCalendarSign_wqPair::m_strGiveItem,
    };

    const CMonthlyCalendarSign_wqPair* GetMonthlyCalendarSign_wqPair(std::int32_t nID) const {
        return Find(nID);
    }
    using Month = std::map<std::int32_t, const CMonthlyCalendarSign_wqPair*>;
    /// The days of a month, or none.
    const Month* GetMonth(std::int32_t nMonth) const;
    // Null when the month or the day has no row.
    const CMonthlyCalendarSign_wqPair* GetDay(std::int32_t nMonth, std::int32_t nDay) const;

    void LoadPair(CMonthlyCalendarSign_wqPair& row);

private:
    // Holds pointers to the rows given to LoadPair, so a row must not move or be freed while it is
    // listed here.
    std::map<std::int32_t, Month> m_months;
};
