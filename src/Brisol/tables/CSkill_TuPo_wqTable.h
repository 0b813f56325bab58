#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CSkill_TuPo_wqPair {
    std::int32_t m_nLevel = 0;  // that the breakthrough reaches
    std::string m_strBasis_Consume;
    std::string m_strAdvanced_Consume;
    std::string m_strSuperior_Consume;
    std::string m_strTownSchool_Consume;
    std::string m_strDies_Consume;
    std::string m_strBasis_Return;
    std::string m_strAdvanced_Return;
    std::string m_strSuperior_Return;
    std::string m_strTownSchool_Return;
    std::string m_strDies_Return;
    std::int32_t m_nBasis_Time = 0;  // seconds
    std::int32_t m_nAdvanced_Time = 0;
    std::int32_t m_nSuperior_Time = 0;
    std::int32_t m_nTownSchool_Time = 0;
    std::int32_t m_nDies_Time = 0;

    /// The items that a breakthrough to this level costs, at most two.
    ItemCounts GetMijiLevelupCossume(std::int32_t nPinJie) const;
    /// The items that come back when a skill of this level is given up, at most two.
    ItemCounts GetMijiLevelupRefund(std::int32_t nPinJie) const;
    /// How long the breakthrough takes, in seconds.
    std::int32_t GetMijiBreachTime(std::int32_t nPinJie) const;
};

/// The breakthroughs of the skills in manuals. A skill's grade (enumTovu_Skill_Pinjie, 1 to 5) chooses among
/// the columns.
class CSkill_TuPo_wqTable : public Table<CSkill_TuPo_wqTable, CSkill_TuPo_wqPair> {
public:
    static constexpr std::string_view kTable = "Skill_TuPo_wq";
    static inline const Column<CSkill_TuPo_wqPair> kColumns[] = {
        &CSkill_TuPo_wqPair::m_nLevel,
        &CSkill_TuPo_wqPair::m_strBasis_Consume,
        &CSkill_TuPo_wqPair::m_strAdvanced_Consume,
        &CSkill_TuPo_wqPair::m_strSuperior_Consume,
        &CSkill_TuPo_wqPair::m_strTownSchool_Consume,
        &CSkill_TuPo_wqPair::m_strDies_Consume,
        &CSkill_TuPo_wqPair::m_strBasis_Return,
        &CSkill_TuPo_wqPair::m_strAdvanced_Return,
        &CSkill_TuPo_wqPair::m_strSuperior_Return,
        &CSkill_TuPo_wqPair::m_strTownSchool_Return,
        &CSkill_TuPo_wqPair::m_strDies_Return,
        &CSkill_TuPo_wqPair::m_nBasis_Time,
        &CSkill_TuPo_wqPair::m_nAdvanced_Time,
        &CSkill_TuPo_wqPair::m_nSuperior_Time,
        &CSkill_TuPo_wqPair::m_nTownSchool_Time,
        &CSkill_TuPo_wqPair::m_nDies_Time,
    };

    const CSkill_TuPo_wqPair* GetSkill_TuPo_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The highest level of a grade: the last row in the file with a price for it. 0 without one.
    std::int32_t GetPinJieMaxLevel(std::int32_t nPinJie) const;

    void LoadPair(CSkill_TuPo_wqPair& row);
};
