#pragma once
#include "PellorEngine/Table.h"

struct CSpeedUpFight_wqPair {
    std::int32_t m_nIndex = 0;  // speed level, from 1
    std::string m_strName;
    std::int32_t m_nNeedScore = 0;  // unlocks the level
    float m_fSpeedUpmultiple = 0;   // times the normal speed
    std::string m_strIcon;
};

/// How fast battle replays may run.
class CSpeedUpFight_wqTable : public Table<CSpeedUpFight_wqTable, CSpeedUpFight_wqPair> {
public:
    static constexpr std::string_view kTable = "SpeedUpFight_wq";
    static inline const Column<CSpeedUpFight_wqPair> kColumns[] = {
        &CSpeedUpFight_wqPair::m_nIndex,     &CSpeedUpFight_wqPair::m_strName,
        &CSpeedUpFight_wqPair::m_nNeedScore, &CSpeedUpFight_wqPair::m_fSpeedUpmultiple,
        &CSpeedUpFight_wqPair::m_strIcon,
    };

    const CSpeedUpFight_wqPair* GetSpeedUpFight_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The level of the last row; 0 for an empty table.
    std::int32_t GetMaxIndex() const { return m_lst.empty() ? 0 : m_lst.back().m_nIndex; }
    /// The level that a score unlocks, at least 1.
    std::int32_t GetFightSpeedByScore(std::int32_t nVar) const;
};
