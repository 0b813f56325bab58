/*
 * Tells what a grade costs, gives back and takes in time at the level of a row, and how far a
 * grade can rise. The member tables run in parallel, with grade 1 at place 0 and grade 5 at place
 * 4. Item cells stay text and are read when asked for, so LoadPair only checks them, which brings
 * bad cells to light at loading.
 */
#include "Brisol/tables/CSkill_TuPo_wqTable.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

namespace {
using Row = CSkill_TuPo_wqPair;
// The order of the grades must be the same here, in kReturn and in kTime, since one index serves
// them all.
constexpr std::string Row::*kConsume[] = {&Row::m_strBasis_Consume, &Row::m_strAdvanced_Consume,
                                          &Row::m_strSuperior_Consume, &Row::m_strTownSchool_Consume,
                                          &Row::m_strDies_Consume};
constexpr std::string Row::*kReturn[] = {&Row::m_strBasis_Return, &Row::m_strAdvanced_Return,
                                         &Row::m_strSuperior_Return, &Row::m_strTownSchool_Return,
                                         &Row::m_strDies_Return};
constexpr std::int32_t Row::*kTime[] = {&Row::m_nBasis_Time, &Row::m_nAdvanced_Time, &Row::m_nSuperior_Time,
                                        &Row::m_nTownSchool_Time, &Row::m_nDies_Time};

// Must hold before a grade is used as an index; kTime stands in for all three tables, which are
// equally long.
bool IsGrade(std::int32_t nPinJie) {
    return nPinJie >= 1 && nPinJie <= std::ssize(kTime);
}
/// Read anew for each question: kept for all rows, they would take a third of the time of all tables.
ItemCounts ItemsOf(const Row& row, std::string Row::*const (&cells)[5], std::int32_t nPinJie) {
    ItemCounts items;
    // A grade outside 1 to 5 gives an empty list.
    if (IsGrade(nPinJie)) ReadItemCounts(row.*cells[nPinJie - 1], items, 2);
    return items;
}
}  // namespace

ItemCounts CSkill_TuPo_wqPair::GetMijiLevelupCossume(std::int32_t nPinJie) const {
    return ItemsOf(*this, kConsume, nPinJie);
}
ItemCounts CSkill_TuPo_wqPair::GetMijiLevelupRefund(std::int32_t nPinJie) const {
    return ItemsOf(*this, kReturn, nPinJie);
}
std::int32_t CSkill_TuPo_wqPair::GetMijiBreachTime(std::int32_t nPinJie) const {
    return IsGrade(nPinJie) ? this->*kTime[nPinJie - 1] : 0;
}

std::int32_t CSkill_TuPo_wqTable::GetPinJieMaxLevel(std::int32_t nPinJie) const {
    if (!IsGrade(nPinJie)) return 0;
    // Searches from the end for a row whose price cell for this grade isn't empty. If that of
    // grade 2 is filled up to level 30, the result is 30; this relies on rows in rising order of
    // level.
    const auto last =
        std::find_if(m_lst.rbegin(), m_lst.rend(),
                     [price = kConsume[nPinJie - 1]](const Row& row) { return !(row.*price).empty(); });
    return last == m_lst.rend() ? 0 : last->m_nLevel;
}

void CSkill_TuPo_wqTable::LoadPair(Row& row) {
    const auto check = [&row](const std::string& cell) {
        // The callback drops the values, as only the success of the reading matters.
        if (!ListEach<std::uint16_t, std::int64_t>(cell, [](std::uint16_t, std::int64_t) {}))
            DebugCustom::LogError("Skill_TuPo_wq is ERROR!!! Index=" + NumberText(row.m_nLevel));
    };
    for (std::size_t i = 0; i < std::size(kTime); ++i) {
        check(row.*kConsume[i]);
        check(row.*kReturn[i]);
    }
}

template TableEntry TableOf<CSkill_TuPo_wqTable>(std::uint32_t);
