#pragma once
#include "PellorEngine/Settings.h"

/// What the comprehension of a skill takes, by quality.
struct SSkillLingWuInfo {
    std::int32_t nIndex = 0;
    std::int32_t nExp = 0;
    std::int32_t nCount = 0;
    static const Attributes<SSkillLingWuInfo> kAttributes;
};
struct SSkillLingWuNeedExp {
    std::int32_t nIndex = 0;  // the level, from 1
    std::int32_t nExp = 0;
    static const Attributes<SSkillLingWuNeedExp> kAttributes;
};

/// The common settings that belong to no larger group.
struct Cfg_General {
    static const Sections<Cfg_General> kSections;

    // Fights
    std::int32_t m_nSpeedFightTaskID = 0;
    std::int32_t m_nSpeedFightTime = 0;
    std::int32_t m_nBossFightTaskID = 0;
    std::int32_t m_nBossFightBuyTaskID = 0;
    std::int32_t m_nBossFightFreeCnt = 0;
    std::int32_t m_nBossFightBuyNeedSilver = 0;
    std::int32_t m_nBossSweepNeedItemID = 0;
    std::int32_t m_nBossFightNeedItemID = 0;
    std::int32_t m_nRoleSjEffectID = 0;      // effect on who is hit, when a battle is replayed
    std::int32_t m_nRoleRollEffectID = 0;    // effect on who strikes
    std::int32_t m_nPaTaSaoDang_Min = 0;     // the tower may be swept from this checkpoint on
    std::int32_t m_nPaTaSaoDang_TaskID = 0;  // the character variable that tells a sweep's price
    std::int32_t m_nChallengeTime = 0;
    std::int32_t m_nChallengeCount = 0;
    std::int32_t m_nClearCDSilver = 0;
    DictionaryView<std::int32_t, std::int32_t> m_mapPVPWin;
    DictionaryView<std::int32_t, std::int32_t> m_mapPVPFail;

    // Heroes and their skills
    DictionaryView<std::int32_t, std::int32_t> m_mapHeroPrestige;  // by quality, as the following
    DictionaryView<std::int32_t, std::int32_t> m_mapHeroUpPower;
    DictionaryView<std::int32_t, std::int32_t> m_mapHeroChongmai;
    DictionaryView<std::int32_t, std::int32_t> m_mapSkillTuPo;
    DictionaryView<std::int32_t, SSkillLingWuInfo> m_mapSkillLingWuInfo;
    DictionaryView<std::int32_t, SSkillLingWuNeedExp> m_mapSkillLingWuNeedExp;
    std::int32_t m_nLingWumax = 0;
    DictionaryView<std::int32_t, std::int32_t> m_mapForge;

    // Rewards for adverts
    std::int32_t m_nAdsTaskID = 0;             // the character variable that counts the rewards taken
    std::vector<std::int32_t> m_lstAdsTaskID;  // a task counter for each kind of advert
    std::int32_t m_nAdsRewardCnt = 0;
    std::int32_t m_nAdsMaxCount = 0;

    // The world
    std::int32_t m_nBigMapColumn = 0;   // tiles in a row of the world map's picture
    std::int32_t m_nBigMapBgCount = 0;  // and in all of it
    float m_fRandEventRate = 0;
    std::int32_t m_nRandEventTime = 0;
    std::int32_t m_nRandEventOpenMapID = 0;

    // Purchases and times
    std::int32_t m_nWineHouseBuyMoneyTaskID = 0;
    std::int32_t m_nWineHouseBuySilverTaskID = 0;
    std::int32_t m_nNeedSilver = 0;     // to reset the treasures
    std::int32_t m_nEachAddSilver = 0;  // what each further reset costs more
    std::int32_t m_nTaskTime = 0;
    std::int32_t m_nRestoreTime = 0;

    // For a quality or level that the settings don't name these give zeros.
    std::int32_t GetHeroPrestigebyQuality(std::int32_t nQuality) const {
        return m_mapHeroPrestige.Get(nQuality);
    }
    std::int32_t GetHeroUpPowerbyQuality(std::int32_t nQuality) const {
        return m_mapHeroUpPower.Get(nQuality);
    }
    std::int32_t GetHeroChongmaibyQuality(std::int32_t nQuality) const {
        return m_mapHeroChongmai.Get(nQuality);
    }
    std::int32_t GetSkillTuPobyQuality(std::int32_t nQuality) const { return m_mapSkillTuPo.Get(nQuality); }
    SSkillLingWuInfo GetSkillLingWuInfobyQuality(std::int32_t nQuality) const {
        return m_mapSkillLingWuInfo.Get(nQuality);
    }
    /// The level counts from 0 here.
    SSkillLingWuNeedExp GetSkillLingWuNeedExpbyQuality(std::int32_t nlingwu) const {
        return m_mapSkillLingWuNeedExp.Get(nlingwu + 1);
    }
    /// The kinds of adverts count from 1; 0 for any other.
    std::int32_t GetAdsTaskID(std::int32_t nType) const;
};
