#pragma once
#include "PellorEngine/Settings.h"

/// The counter of a stamina task between two hours of the day.
struct SStaminaTaskCfg {
    std::int32_t nStartHour = 0;
    std::int32_t nEndHour = 0;
    std::int32_t nTaskID = 0;
    static const Attributes<SStaminaTaskCfg> kAttributes;
};

/// Login, maps, ranges, and the variables that record how far a player has come.
struct SystemCommon_World {
    static const Sections<SystemCommon_World> kSections;

    bool m_bLoginUseAcc = true;  // log in by account and password; else by the device

    // A number above 127 is held by two character variables: hundreds and units.
    std::int32_t m_nRecordCheckpoint_100 = 0;  // the battle map reached
    std::int32_t m_nRecordCheckpoint_0 = 0;
    std::int32_t m_nSelRecordCheckpoint_100 = 0;  // the map chosen to idle on; 0 for the one reached
    std::int32_t m_nSelRecordCheckpoint_0 = 0;
    std::int32_t m_nMatch_Cur100 = 0;  // the match reached
    std::int32_t m_nMatch_Cur0 = 0;
    std::int32_t m_nMatch_Max100 = 0;
    std::int32_t m_nMatch_Max0 = 0;
    std::int32_t m_nForst_Cur100 = 0;
    std::int32_t m_nForst_Cur0 = 0;
    std::int32_t m_nForst_Max100 = 0;
    std::int32_t m_nForst_Max0 = 0;
    std::int32_t m_nEMS_Cur100 = 0;
    std::int32_t m_nEMS_Cur0 = 0;
    std::int32_t m_nEMS_Max100 = 0;
    std::int32_t m_nEMS_Max0 = 0;

    // Quests that record the guide
    std::int32_t m_nGuildQuestID = 5100;  // finished together with it
    std::int32_t m_nGuideQuestId_Begin = 5101;
    std::int32_t m_nGuideQuestId_End = 5150;

    // Maps and what stands on them
    std::vector<std::int32_t> m_List_CanelAutoMapID;
    std::vector<std::int32_t> m_List_CancleDropItemResID;
    DictionaryView<std::int32_t, std::int32_t> m_dicMonsterNormalSkill;
    bool m_bIsShowDisable = false;
    bool m_bIsShowLive = false;
    std::int32_t m_nReturnCityItemID = 0;        // taken for the way home; 0 for none
    std::int32_t m_nReturnCityItemIDPrice = 50;  // silver in its place
    std::int32_t m_nNpcDialogRadius = 4;         // from which one can gather
    float m_fGuildCheckRange = 1;                // the guide's arrow hides this near to its target
    std::int32_t m_nXiaoHaoJingli = 1;           // energy that a fight on a map takes
    std::uint32_t m_unPerfectReliveNeedSilver = 0;

    // How models are turned where windows show them, in degrees
    Vec3 m_vecRoleRotate{0};
    Vec3 m_vecMonsterRotate{0};

    // Counters of purchases, and other limits
    std::uint16_t m_AddMoneyTaskCount = 0;
    std::uint16_t m_AddStaminaTaskCount = 0;
    std::uint16_t m_AddEnergyTaskCount = 0;
    std::uint16_t m_AddMoneyTaskCount1 = 0;
    std::vector<SStaminaTaskCfg> m_dicStaminaTask;
    std::uint16_t m_Sweep_NeedItemID = 0;
    std::uint16_t m_Sweep_NeedVIPLevel = 0;
    std::uint16_t m_usSweepMaxCount = 10;
    std::int32_t m_AutomaticMax = 200000000;

    /// Whether a map can't be reached by the automatic walk.
    bool IsCanelAutoMap(std::uint32_t nMapID) const;
    bool IsCanShowDropItemName(std::uint32_t uResID) const;
    bool IsMonsterNormalSkill(std::int32_t nSkillId) const;
    /// The first task whose hours hold this one, or zeros.
    SStaminaTaskCfg GetStaminaTaskCfg(std::int32_t nHour) const;
};
