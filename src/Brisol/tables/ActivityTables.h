#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CActivityCountPair {
    std::int32_t m_nID = 0;  // a value of eActivityCount
    std::string m_strInfo;
    std::int32_t m_nTaskID = 0;     // of the task counter or character variable that counts the uses
    std::int32_t m_nInitCount = 0;  // uses without any bonus
    std::int32_t m_nVip1 = 0;
    std::int32_t m_nVip2 = 0;
    std::int32_t m_nVip3 = 0;
};

/// How often an activity may be used.
class CActivityCountTable : public Table<CActivityCountTable, CActivityCountPair> {
public:
    static constexpr std::string_view kTable = "ActivityCount";
    static inline const Column<CActivityCountPair> kColumns[] = {
        &CActivityCountPair::m_nID,        &CActivityCountPair::m_strInfo, &CActivityCountPair::m_nTaskID,
        &CActivityCountPair::m_nInitCount, &CActivityCountPair::m_nVip1,   &CActivityCountPair::m_nVip2,
        &CActivityCountPair::m_nVip3,
    };

    const CActivityCountPair* GetActivityCountPair(std::int32_t nID) const { return Find(nID); }
};

enum class eDailyTasks_wq_TaskType : std::int32_t {
    eTaskType_None,
    eTaskType_CaiJi,
    eTaskType_WaJue,
    eTaskType_ZhuZao,
    eTaskType_LianDan,
    eTaskType_QieCuo,
    eTaskType_QiYu,
    eTaskType_JingMai,
    eTaskType_WuXue,
    eTaskType_TanSuo,
    eTaskType_JiTui,
    eTaskType_LiLian,
    eTaskType_XunBao,
    eTaskType_LianGong,
    eTaskType_TunDanYao,
    eTaskType_ZhuangBeiShengJi,
    eTaskType_Max,
};

struct CDailyTasks_wqPair {
    std::int32_t m_nDTID = 0;
    std::int32_t m_nTaskTyp = 0;  // an eDailyTasks_wq_TaskType
    std::string m_strTitle;
    std::string m_strIconName;
    std::int32_t m_nNeedCount = 0;    // times that the task must be done
    std::int32_t m_nRewardValue = 0;  // activity points
    std::string m_strExtendedValue;
    std::int32_t m_nJumoToUI = 0;  // jump id of the ways to the task (CJumpToUI_wqTable)
};

/// The tasks of the day, each worth activity points.
class CDailyTasks_wqTable : public Table<CDailyTasks_wqTable, CDailyTasks_wqPair> {
public:
    static constexpr std::string_view kTable = "DailyTasks_wq";
    static inline const Column<CDailyTasks_wqPair> kColumns[] = {
        &CDailyTasks_wqPair::m_nDTID,
        &CDailyTasks_wqPair::m_nTaskTyp,
        &CDailyTasks_wqPair::m_strTitle,
        &CDailyTasks_wqPair::m_strIconName,
        &CDailyTasks_wqPair::m_nNeedCount,
        &CDailyTasks_wqPair::m_nRewardValue,
        &CDailyTasks_wqPair::m_strExtendedValue,
        &CDailyTasks_wqPair::m_nJumoToUI,
    };

    const CDailyTasks_wqPair* GetDailyTasks_wqPair(std::int32_t nID) const { return Find(nID); }
};

struct CDailyTasks_BaoXiang_wqPair {
    std::int32_t m_nBXID = 0;
    std::string m_strBXName;
    std::int32_t m_nNeedActiveValue = 0;  // activity points that open the chest
    std::string m_strRewardItems;
    std::vector<SReward> m_lstReward;  // made from m_strRewardItems
};

/// The chests that the day's activity points open.
class CDailyTasks_BaoXiang_wqTable : public Table<CDailyTasks_BaoXiang_wqTable, CDailyTasks_BaoXiang_wqPair> {
public:
    static constexpr std::string_view kTable = "DailyTasks_BaoXiang_wq";
    static inline const Column<CDailyTasks_BaoXiang_wqPair> kColumns[] = {
        &CDailyTasks_BaoXiang_wqPair::m_nBXID,
        &CDailyTasks_BaoXiang_wqPair::m_strBXName,
        &CDailyTasks_BaoXiang_wqPair::m_nNeedActiveValue,
        &CDailyTasks_BaoXiang_wqPair::m_strRewardItems,
    };

    const CDailyTasks_BaoXiang_wqPair* GetDailyTasks_BaoXiang_wqPair(std::int32_t nID) const {
        return Find(nID);
    }
    /// The first chest that opens at exactly this many points, or none.
    const CDailyTasks_BaoXiang_wqPair* GetBaoXiangPairByActiveValue(std::int32_t nValue) const;

    void LoadPair(CDailyTasks_BaoXiang_wqPair& row);
};
