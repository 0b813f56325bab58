#pragma once
#include "PellorEngine/Table.h"

/// The features that a player unlocks. A feature that needs both a level and a quest has two.
enum class eSystemLimit_wq_OpenType : std::int32_t {
    eOpenType_None,
    eOpenType_Practice,
    eOpenType_Alchemy,
    eOpenType_Smith,
    eOpenType_Smelt,
    eOpenType_BookStore,
    eOpenType_Mail,
    eOpenType_RecruitHero,
    eOpenType_SystemSet,
    eOpenType_Shop,
    eOpenType_Welfare,
    eOpenType_ADReward,
    eOpenType_FirstCharge,
    eOpenType_LotteryItem,
    eOpenType_Discount,
    eOpenType_VipCard,
    eOpenType_XunBao,
    eOpenType_JiJin,
    eOpenType_ReturnCity,
    eOpenType_RecruitHeroFast_Level,
    eOpenType_RecruitHeroFast_Task,
    eOpenType_HeroAttribute,
    eOpenType_HeroVein,
    eOpenType_HeroTianFu,
    eOpenType_RandomShop,
    eOpenType_BabelTower_Level,
    eOpenType_BabelTower_Task,
    eOpenType_Apet,
    eOpenType_YaBiao,
    eOpenType_PaTa,
    eOpenType_MingGe,
    eOpenType_BiWu,
    eOpenType_Max,
};

// The names in the content file, by value.
inline constexpr EnumText kSystemLimit_wq_OpenType[] = {
    {},
    {"Practice"},
    {"Alchemy"},
    {"Smith"},
    {"Smelt"},
    {"BookStore"},
    {"Mail"},
    {"RecruitHero"},
    {"SystemSet"},
    {"Shop"},
    {"Welfare"},
    {"ADReward"},
    {"FirstCharge"},
    {"LotteryItem"},
    {"Discount"},
    {"VipCard"},
    {"XunBao"},
    {"JiJin"},
    {"ReturnCity"},
    {"RecruitHeroFast_Level"},
    {"RecruitHeroFast_Task"},
    {"HeroAttribute"},
    {"HeroVein"},
    {"HeroTianFu"},
    {"RandomShop"},
    {"BabelTower_Level"},
    {"BabelTower_Task"},
    {"Apet"},
    {"YaBiao"},
    {"PaTa"},
    {"MingGe"},
    {"BiWu"},
};

/// What unlocks a feature: the level of a hero, or a quest.
enum class eSystemLimit_wq_LimitType : std::int32_t {
    eLimitType_None,
    eLimitType_Level,
    eLimitType_Task,
    eLimitType_Max,
};

// The names in the content file, by value.
inline constexpr EnumText kSystemLimit_wq_LimitType[] = {
    {},
    {"Level"},
    {"Task"},
};

struct CSystemLimit_wqPair {
    std::int32_t m_nID = 0;  // eSystemLimit_wq_OpenType
    std::string m_strOpenType;
    std::string m_strName;
    std::string m_strLimitType;
    std::int32_t m_nLevel = 0;
    std::int32_t m_nTaskId = 0;
    std::int32_t m_nStatus = 0;  // that the quest must have reached
    std::int32_t m_nAlternativeNeedID = 0;
    std::int32_t m_nAlternativeLevel = 0;
    std::string m_strTips;  // shown while the feature is locked

    eSystemLimit_wq_LimitType LimitType = eSystemLimit_wq_LimitType::eLimitType_None;

    /// The quest or the hero level that is needed now; the alternate presentation has its own. 0 needs
    /// nothing, -1 keeps the feature closed.
    std::int32_t GetNeedID() const;
    std::int32_t GetNeedLevel() const;
};

/// What unlocks each feature.
class CSystemLimit_wqTable : public Table<CSystemLimit_wqTable, CSystemLimit_wqPair> {
public:
    static constexpr std::string_view kTable = "SystemLimit_wq";
    static inline const Column<CSystemLimit_wqPair> kColumns[] = {
        &CSystemLimit_wqPair::m_nID,
        {&CSystemLimit_wqPair::m_strOpenType, kSystemLimit_wq_OpenType},
        &CSystemLimit_wqPair::m_strName,
        {&CSystemLimit_wqPair::m_strLimitType, kSystemLimit_wq_LimitType},
        &CSystemLimit_wqPair::m_nLevel,
        &CSystemLimit_wqPair::m_nTaskId,
        &CSystemLimit_wqPair::m_nStatus,
        &CSystemLimit_wqPair::m_nAlternativeNeedID,
        &CSystemLimit_wqPair::m_nAlternativeLevel,
        &CSystemLimit_wqPair::m_strTips,
    };

    const CSystemLimit_wqPair* GetSystemLimit_wqPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CSystemLimit_wqPair& row);
};
