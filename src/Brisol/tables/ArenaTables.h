#pragma once
#include <map>

#include "Brisol/tables/ItemCounts.h"
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

enum class eBiWuDaHui_Type : std::int32_t { eType_None, eType_0, eType_1, eType_Max };
inline constexpr EnumText kBiWuDaHui_Type[] = {{""}, {"0"}, {"1"}};

struct CBiWuDaHuiPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nRanking = 0;
    std::int32_t m_nType = 0;  // an enumBiWuDaHui_ListType
    std::string m_strReward;
    std::int32_t m_nIntegral = 0;
    std::string m_strShowItem;
    ItemCounts m_lstShowItem;
};

/// What each rank of the ranking arena earns.
class CBiWuDaHuiTable : public Table<CBiWuDaHuiTable, CBiWuDaHuiPair> {
public:
    static constexpr std::string_view kTable = "BiWuDaHui";
    static inline const Column<CBiWuDaHuiPair> kColumns[] = {
        &CBiWuDaHuiPair::m_nID,       &CBiWuDaHuiPair::m_nRanking,  &CBiWuDaHuiPair::m_nType,
        &CBiWuDaHuiPair::m_strReward, &CBiWuDaHuiPair::m_nIntegral, &CBiWuDaHuiPair::m_strShowItem,
    };

    const CBiWuDaHuiPair* GetBiWuDaHuiPair(std::int32_t nID) const { return Find(nID); }
    /// The row of a rank; ranks beyond the last that the type has a row for earn what that one earns.
    const CBiWuDaHuiPair* GetBiWuDaHuiPair(std::int32_t nType, std::int32_t nRank) const;
    /// The rows of a type by their ranks, or none.
    const std::map<std::int32_t, const CBiWuDaHuiPair*>* GetBiWuDaHuiByToType(std::int32_t nType) const;

    void LoadPair(CBiWuDaHuiPair& row);

private:
    std::map<std::int32_t, std::map<std::int32_t, const CBiWuDaHuiPair*>> m_dicType;  // by type and rank
};

/// A bracket of ranks in the list of rewards.
struct CBiWuDaHui_ShowRankPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nMin = 0;  // the best rank
    std::int32_t m_nMax = 0;  // the worst; below m_nMin: the bracket has no end
    std::string m_strNewRewardItem;
    std::string m_strOldRewardItem;
    ItemCounts m_lstNewRewardItem;  // this season's
    ItemCounts m_lstOldRewardItem;  // last season's
};

class CBiWuDaHui_ShowRankTable : public Table<CBiWuDaHui_ShowRankTable, CBiWuDaHui_ShowRankPair> {
public:
    static constexpr std::string_view kTable = "BiWuDaHui_ShowRank";
    static inline const Column<CBiWuDaHui_ShowRankPair> kColumns[] = {
        &CBiWuDaHui_ShowRankPair::m_nID,
        &CBiWuDaHui_ShowRankPair::m_nMin,
        &CBiWuDaHui_ShowRankPair::m_nMax,
        &CBiWuDaHui_ShowRankPair::m_strNewRewardItem,
        &CBiWuDaHui_ShowRankPair::m_strOldRewardItem,
    };

    const CBiWuDaHui_ShowRankPair* GetBiWuDaHui_ShowRankPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CBiWuDaHui_ShowRankPair& row);
};

struct CBwdh_FightRewardPair {
    std::int32_t m_nID = 0;          // the number of the challenge, from 1
    std::int32_t m_nNeedSilver = 0;  // below 1: free
    std::string m_strReward;
    std::int32_t m_nPoints = 0;
};

/// What the challenges in the ranking arena cost, one after the other.
class CBwdh_FightRewardTable : public Table<CBwdh_FightRewardTable, CBwdh_FightRewardPair> {
public:
    static constexpr std::string_view kTable = "Bwdh_FightReward";
    static inline const Column<CBwdh_FightRewardPair> kColumns[] = {
        &CBwdh_FightRewardPair::m_nID,
        &CBwdh_FightRewardPair::m_nNeedSilver,
        &CBwdh_FightRewardPair::m_strReward,
        &CBwdh_FightRewardPair::m_nPoints,
    };

    const CBwdh_FightRewardPair* GetBwdh_FightRewardPair(std::int32_t nID) const { return Find(nID); }
    /// The number of challenges allowed.
    std::int32_t GetMax() const { return m_nMax; }

    void LoadPair(CBwdh_FightRewardPair& row);

private:
    std::int32_t m_nMax = 0;
};

/// A level of the reward road.
struct CBiWuZhiLuPair {
    std::int32_t m_nLevel = 0;
    std::int32_t m_nNeedExp = 0;  // arena points that lead to the level
    std::string m_strFreeReward;
    std::string m_strVipReward;      // for holders of the road's pass
    std::int32_t m_nShowReward = 0;  // above 0: in the list of rewards
    SRefundMaterial m_sFreeReward{0, 0};
    std::vector<SRefundMaterial> m_lstVipReward;

    /// Item 0 where there is none.
    SRefundMaterial GetBaoDianVipReward(std::int32_t nIndex) const;
};

/// The arena's reward road: a ladder of levels that is climbed with arena points. Rows are in ascending
/// order.
class CBiWuZhiLuTable : public Table<CBiWuZhiLuTable, CBiWuZhiLuPair> {
public:
    static constexpr std::string_view kTable = "BiWuZhiLu";
    static inline const Column<CBiWuZhiLuPair> kColumns[] = {
        &CBiWuZhiLuPair::m_nLevel,       &CBiWuZhiLuPair::m_nNeedExp,    &CBiWuZhiLuPair::m_strFreeReward,
        &CBiWuZhiLuPair::m_strVipReward, &CBiWuZhiLuPair::m_nShowReward,
    };

    const CBiWuZhiLuPair* GetBiWuZhiLuPair(std::int32_t nLevel) const { return Find(nLevel); }
    std::int32_t GetLevelMax() const { return m_nLevelMax; }
    /// The highest level in the list of rewards.
    std::int32_t GetShowLevelMax() const { return m_nShowLevelMax; }
    /// What the pass earns on the whole road.
    const ItemCounts& GetBiWuZhiLuVipRewardCfg() const { return m_lstReward; }
    /// The first level above nCurLv that needs more than these points.
    std::int32_t GetAddExpAfterLevel(std::int32_t nCurLv, std::int32_t nIntegral, std::int32_t nAddVar) const;
    /// What the pass brings at once to who stands on nLevel and has drawn the free rewards up to nDrawLevel.
    ItemCounts GetBuyVipGetReward(std::int32_t nLevel, std::int32_t nDrawLevel) const;

    void LoadPair(CBiWuZhiLuPair& row);

private:
    std::int32_t m_nLevelMax = 0;
    std::int32_t m_nShowLevelMax = 0;
    ItemCounts m_lstReward;
};
