#include "Brisol/tables/CSkill_TuPo_wqTable.h"

#include <algorithm>

#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

namespace {
using Row = CSkill_TuPo_wqPair;
constexpr std::string Row::*kConsume[] = {&Row::m_strBasis_Consume, &Row::m_strAdvanced_Consume,
                                          &Row::m_strSuperior_Consume, &Row::m_strTownSchool_Consume,
                                          &Row::m_strDies_Consume};
constexpr std::string Row::*kReturn[] = {&Row::m_strBasis_Return, &Row::m_strAdvanced_Return,
                                         &Row::m_strSuperior_Return, &Row::m_strTownSchool_Return,
                                         &Row::m_strDies_Return};
constexpr std::int32_t Row::*kTime[] = {&Row::m_nBasis_Time, &Row::m_nAdvanced_Time, &Row::m_nSuperior_Time,
                                        &Row::m_nTownSchool_Time, &Row::m_nDies_Time};

bool IsGrade(std::int32_t nPinJie) {
    return nPinJie >= 1 && nPinJie <= std::ssize(kTime);
}
const ItemCounts& ItemsOf(const std::array<ItemCounts, 5>& items, std::int32_t nPinJie) {
    static const ItemCounts s_none;
    return IsGrade(nPinJie) ? items[nPinJie - 1] : s_none;
}
}  // namespace

const ItemCounts& CSkill_TuPo_wqPair::GetMijiLevelupCossume(std::int32_t nPinJie) const {
    return ItemsOf(m_pConsume, nPinJie);
}
const ItemCounts& CSkill_TuPo_wqPair::GetMijiLevelupRefund(std::int32_t nPinJie) const {
    return ItemsOf(m_pRefund, nPinJie);
}
std::int32_t CSkill_TuPo_wqPair::GetMijiBreachTime(std::int32_t nPinJie) const {
    return IsGrade(nPinJie) ? this->*kTime[nPinJie - 1] : 0;
}

std::int32_t CSkill_TuPo_wqTable::GetPinJieMaxLevel(std::int32_t nPinJie) const {
    if (!IsGrade(nPinJie)) return 0;
    const auto last =
        std::find_if(m_lst.rbegin(), m_lst.rend(),
                     [price = kConsume[nPinJie - 1]](const Row& row) { return !(row.*price).empty(); });
    return last == m_lst.rend() ? 0 : last->m_nLevel;
}

void CSkill_TuPo_wqTable::LoadPair(Row& row) {
    const auto read = [&row](const std::string& cell, ItemCounts& items) {
        if (!ReadItemCounts(cell, items, 2))
            DebugCustom::LogError("Skill_TuPo_wq is ERROR!!! Index=" + NumberText(row.m_nLevel));
    };
    for (std::size_t i = 0; i < std::size(kTime); ++i) {
        read(row.*kConsume[i], row.m_pConsume[i]);
        read(row.*kReturn[i], row.m_pRefund[i]);
    }
}

template TableEntry TableOf<CSkill_TuPo_wqTable>();
