#pragma once
#include <map>

#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

enum class eTaskHelp_TaskType : std::int32_t { eTaskType_None, eTaskType_2, eTaskType_3, eTaskType_Max };
inline constexpr EnumText kTaskHelp_TaskType[] = {{""}};
enum class eTaskHelp_NewTaskPicType : std::int32_t { eNewTaskPicType_None, eNewTaskPicType_Max };
inline constexpr EnumText kTaskHelp_NewTaskPicType[] = {{""}};

struct CTaskHelpPair {
    std::string m_strRace;
    std::int32_t m_nId = 0;  // quest id
    std::string m_strName;
    std::int32_t m_nLevel = 0;     // the quest log lists no quest with 0
    std::int32_t m_nTaskType = 0;  // STaskType
    std::int32_t m_nNewTaskPicType = 0;
    std::string m_strTaskPicFile;
    std::int32_t m_nNpcId = 0;  // gives the quest
    std::string m_strNpcName;
    std::int32_t m_nFinishNpcId = 0;  // takes it back
    std::int32_t m_nUseItemID = 0;
    std::int32_t m_nUseItemMapID = 0;
    std::string m_strUseItemPos;
    std::int32_t m_nUseItemRadius = 0;
    std::int32_t m_nTrafficRouteID = 0;
    std::int32_t m_nbConTalkWithNpc = 0;  // from 1 on the NPC offers the quest in talks whatever its type
    std::string m_strTaskDescript;
    std::int32_t m_nbIsShowMove = 0;
    std::string m_strGuide;
    std::string m_strGuideNpc;

    struct GuidePos {
        std::int32_t nMapID = 0;
        std::int32_t nStatus = 0;
        std::int32_t nPosX = 0;
        std::int32_t nPosY = 0;
    };
    std::map<std::int32_t, GuidePos> m_mapGuidePos;  // by state of the quest, made from m_strGuide
    std::map<std::int32_t, GuideNpc> m_mapGuideNpc;  // made from m_strGuideNpc

    /// Where the guide arrow leads on a map while the quest is in a state; zero for nowhere.
    Vec3 GetGuildPos(std::int32_t nMapID, std::int32_t nStatus) const;
    /// The NPC that the arrow leads to, on whatever map; all 0 for none.
    GuideNpc GetGuildNpc(std::int32_t nStatus) const;
};

/// What the client knows of each quest beside its text.
class CTaskHelpTable : public Table<CTaskHelpTable, CTaskHelpPair> {
public:
    static constexpr std::string_view kTable = "TaskHelp";
    static inline const Column<CTaskHelpPair> kColumns[] = {
        &CTaskHelpPair::m_strRace,         &CTaskHelpPair::m_nId,
        &CTaskHelpPair::m_strName,         &CTaskHelpPair::m_nLevel,
        &CTaskHelpPair::m_nTaskType,       &CTaskHelpPair::m_nNewTaskPicType,
        &CTaskHelpPair::m_strTaskPicFile,  &CTaskHelpPair::m_nNpcId,
        &CTaskHelpPair::m_strNpcName,      &CTaskHelpPair::m_nFinishNpcId,
        &CTaskHelpPair::m_nUseItemID,      &CTaskHelpPair::m_nUseItemMapID,
        &CTaskHelpPair::m_strUseItemPos,   &CTaskHelpPair::m_nUseItemRadius,
        &CTaskHelpPair::m_nTrafficRouteID, &CTaskHelpPair::m_nbConTalkWithNpc,
        &CTaskHelpPair::m_strTaskDescript, &CTaskHelpPair::m_nbIsShowMove,
        &CTaskHelpPair::m_strGuide,        &CTaskHelpPair::m_strGuideNpc,
    };
    static constexpr auto kKey = &CTaskHelpPair::m_nId;

    const CTaskHelpPair* GetTaskHelpPair(std::int32_t nID) const { return Find(nID); }
    /// The STaskType of a quest, or -1.
    std::int32_t GetTaskTypeByID(std::int32_t nTaskID) const;

    void LoadPair(CTaskHelpPair& row);
};

struct CTask_AddExp_wqPair {
    std::int32_t m_nID = 0;  // quest id
    std::int32_t m_nAddMoney = 0;
    std::int32_t m_nAddPotential = 0;
    std::int32_t m_nAddExp = 0;
};

/// The rewards that the quest log shows for a quest.
class CTask_AddExp_wqTable : public Table<CTask_AddExp_wqTable, CTask_AddExp_wqPair> {
public:
    static constexpr std::string_view kTable = "Task_AddExp_wq";
    static inline const Column<CTask_AddExp_wqPair> kColumns[] = {
        &CTask_AddExp_wqPair::m_nID,
        &CTask_AddExp_wqPair::m_nAddMoney,
        &CTask_AddExp_wqPair::m_nAddPotential,
        &CTask_AddExp_wqPair::m_nAddExp,
    };

    const CTask_AddExp_wqPair* GetTask_AddExp_wqPair(std::int32_t nID) const { return Find(nID); }
};

struct CNewFeatureNoticePair {
    std::int32_t m_nID = 0;
    std::string m_strTitle;
    std::string m_strContent;
    std::int32_t m_nUnlockTaskID = 0;
    std::int32_t m_nUnlockTaskStatus = 0;  // of the quest: -1 for finishing it, 1 for accepting it
    std::string m_strLimits;               // rows of CSystemLimit_wqTable
    std::vector<std::int32_t> m_lstLimits;
};

/// The features that are still to come, with the quests that lead to them and the limits that keep them
/// closed.
class CNewFeatureNoticeTable : public Table<CNewFeatureNoticeTable, CNewFeatureNoticePair> {
public:
    static constexpr std::string_view kTable = "NewFeatureNotice";
    static inline const Column<CNewFeatureNoticePair> kColumns[] = {
        &CNewFeatureNoticePair::m_nID,
        &CNewFeatureNoticePair::m_strTitle,
        &CNewFeatureNoticePair::m_strContent,
        &CNewFeatureNoticePair::m_nUnlockTaskID,
        &CNewFeatureNoticePair::m_nUnlockTaskStatus,
        &CNewFeatureNoticePair::m_strLimits,
    };
    void LoadPair(CNewFeatureNoticePair& row);

    const CNewFeatureNoticePair* GetNewFeatureNoticePair(std::int32_t nID) const { return Find(nID); }
};
