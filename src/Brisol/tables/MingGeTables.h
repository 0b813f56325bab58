#pragma once
#include <map>

#include "PellorEngine/Table.h"

struct CMingGe_Exp_wqPair {
    std::int32_t m_nID = 0;   // level of the stone
    std::int64_t m_lExp = 0;  // to the next level
};

/// How much experience a fate stone needs at each level.
class CMingGe_Exp_wqTable : public Table<CMingGe_Exp_wqTable, CMingGe_Exp_wqPair> {
public:
    static constexpr std::string_view kTable = "MingGe_Exp_wq";
    static inline const Column<CMingGe_Exp_wqPair> kColumns[] = {
        &CMingGe_Exp_wqPair::m_nID,
        &CMingGe_Exp_wqPair::m_lExp,
    };

    const CMingGe_Exp_wqPair* GetMingGe_Exp_wqPair(std::int32_t nID) const { return Find(nID); }
};

enum class eMingGe_Random_wq_Type : std::int32_t { eType_None, eType_1, eType_2, eType_Max };
inline constexpr EnumText kMingGe_Random_wq_Type[] = {{""}, {"1"}, {"2"}};

struct CMingGe_Random_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nRankId = 0;
    std::int32_t m_nType = 0;  // enumMingGeRandomRewardType
    std::int32_t m_nItemID = 0;
    std::int32_t m_nCount = 0;
    std::int32_t m_nProbability = 0;
};

/// What the server draws fate stones from.
class CMingGe_Random_wqTable : public Table<CMingGe_Random_wqTable, CMingGe_Random_wqPair> {
public:
    static constexpr std::string_view kTable = "MingGe_Random_wq";
    static inline const Column<CMingGe_Random_wqPair> kColumns[] = {
        &CMingGe_Random_wqPair::m_nID,    &CMingGe_Random_wqPair::m_nRankId,
        &CMingGe_Random_wqPair::m_nType,  &CMingGe_Random_wqPair::m_nItemID,
        &CMingGe_Random_wqPair::m_nCount, &CMingGe_Random_wqPair::m_nProbability,
    };

    const CMingGe_Random_wqPair* GetMingGe_Random_wqPair(std::int32_t nID) const { return Find(nID); }
};

struct CMingGe_wqPair {
    std::int32_t m_nID = 0;  // item id
    std::string m_strName;
    std::string m_strDesc;
    std::string m_strIcon;
    std::int32_t m_nQuality = 0;
    std::int32_t m_nProid = 0;        // enumTovu_FightingLV2 that the stone raises
    std::int32_t m_nExchangeExp = 0;  // gained by a stone that this one is fed to
    std::string m_strLevelPro;

    std::map<std::int32_t, std::int32_t> m_dicLevelPro;  // value by level, made from m_strLevelPro

    /// What the stone adds at a level, from 1; 0 for a level without a value.
    std::int32_t GetProByLevel(std::int32_t nLevel) const;
};

/// The kinds of fate stones.
class CMingGe_wqTable : public Table<CMingGe_wqTable, CMingGe_wqPair> {
public:
    static constexpr std::string_view kTable = "MingGe_wq";
    static inline const Column<CMingGe_wqPair> kColumns[] = {
        &CMingGe_wqPair::m_nID,          &CMingGe_wqPair::m_strName,     &CMingGe_wqPair::m_strDesc,
        &CMingGe_wqPair::m_strIcon,      &CMingGe_wqPair::m_nQuality,    &CMingGe_wqPair::m_nProid,
        &CMingGe_wqPair::m_nExchangeExp, &CMingGe_wqPair::m_strLevelPro,
    };

    const CMingGe_wqPair* GetMingGe_wqPair(std::int32_t nID) const { return Find(nID); }
    /// All stones as the draw window shows them: the best first.
    std::vector<const CMingGe_wqPair*> GetMingGeSorted() const;

    void LoadPair(CMingGe_wqPair& row);
};
