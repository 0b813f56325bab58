#pragma once
#include "PellorEngine/Settings.h"

/// The most that training raises an attribute, by attribute, for one profession.
struct STrainAttrCfg {
    std::int16_t stProfession = 0;
    DictionaryView<std::int16_t, std::int32_t> mapAttrMaxValue;
};
struct STrainCfg {
    bool bOpen = false;
    std::int32_t nOpenLevel = 0;
    std::uint16_t ustItemID = 0;
    std::int32_t nNeedCnt = 0;
    std::int32_t nMoneyNeedCnt = 0;
    std::int32_t nGoldNeedCnt = 0;
    std::int32_t nNeedMoney = 0;
    std::int32_t nNeedGold = 0;
    DictionaryView<std::int16_t, STrainAttrCfg> mapAttr;
    static const Attributes<STrainCfg> kAttributes;
};

/// The aptitudes at which a further talent unlocks.
struct STianFuCfg {
    std::int32_t nMin = 0;
    std::int32_t nMax = 0;
    static const Attributes<STianFuCfg> kAttributes;
};
/// What a reset takes that keeps some talents.
struct STianFuLockCfg {
    std::uint16_t ustLockCount = 0;
    std::uint16_t ustNeedItemCount = 0;
    std::uint16_t ustNeedZiZhi = 0;
    static const Attributes<STianFuLockCfg> kAttributes;
};

/// The fate stones that a type of skill takes: how many, of what level and quality.
struct SMingGeUnlockSkillCfg {
    std::int32_t nType = 0;
    std::int32_t nCount = 0;
    std::int32_t nLevel = 0;
    std::int32_t nQuality = 0;
    static const Attributes<SMingGeUnlockSkillCfg> kAttributes;
};

/// How a heavenly book of the levels from nMin to nMax looks. Without one there is no icon and no resource.
struct STianShuEffCfg {
    std::int32_t nIndex = 0;
    std::int32_t nMin = 0;
    std::int32_t nMax = 0;
    std::string strEffIcon;
    std::uint32_t nResID = 0;
    static const Attributes<STianShuEffCfg> kAttributes;
};

/// The growth of heroes: attribute points, training, talents, fate stones and the heavenly book.
struct SystemCommon_Heroes {
    static const Sections<SystemCommon_Heroes> kSections;

    // The most attribute points that a hero may add
    std::int32_t m_nTovu_BaseAttr_Max = 0;   // at level 100
    std::int32_t m_nTovu_BaseAttr_Rate = 0;  // at level 0

    std::int32_t m_nHeroLevelUpSysVar = 0;
    std::int32_t m_nHeroLevelUpAddRate = 0;
    std::int32_t m_nTovu_Hero_ResetBit_NeedSilver = 0;
    std::int32_t m_nTovu_Hero_RestBit_Day = 0;
    STrainCfg m_sTrainCfg;
    bool SignleSkillVersion = false;         // unless the server says otherwise
    std::int32_t m_nTovu_MijiTuPo_Time = 0;  // with so many seconds left, a breakthrough may end at once

    // Talents
    std::int32_t m_nTianFu_ChongSu_ItemID = 60054;  // resets them
    std::int32_t m_nTianFu_GengGai_ItemID = 60055;  // changes one
    std::int32_t m_nTianFu_ChangeNeedItemCount = 1;
    std::int32_t m_nResetTianFuNeedBoxTipsQuality = 5;                 // asks before such a talent goes
    DictionaryView<std::int32_t, STianFuCfg> m_dicUnlockTianFu;        // by number of the talent
    DictionaryView<std::uint16_t, STianFuLockCfg> m_dicTianFuLockCfg;  // by talents kept

    // Fate stones. A draw takes tickets, or silver without them.
    std::int32_t nMingGe_OpenLevel = 0;
    std::int32_t nMingGe_SingleLottery = 0;
    std::int32_t nMingGe_ManyLottery = 0;
    std::int32_t nMingGe_TaskID = 0;
    std::int32_t nMingGe_TaskCount = 0;
    std::int32_t nMingGe_LotteryItemID = 0;
    std::int32_t nMingGe_SingleLotteryItem = 0;
    std::int32_t nMingGe_ManyLotteryItem = 0;
    DictionaryView<std::int32_t, std::int32_t> m_mapMingGe_OpenLattice;  // level by slot
    DictionaryView<std::int32_t, SMingGeUnlockSkillCfg> m_mapMingGe_UnlockSkill;

    // The heavenly book
    std::int32_t nTianShu_ResetItemID = 0;
    std::int32_t nTianShu_ResetItemCount = 0;
    std::int32_t nTianShu_ResetNameNeedSilver = 0;
    std::int32_t nTianShu_OpenReset = 0;
    std::int32_t nTianShu_OpenTianShuLv = 0;
    std::string strTianShu_Name;                                             // until the player gives one
    DictionaryView<std::int32_t, std::int32_t> m_mapTianShu_SkillOpenLevel;  // by slot
    DictionaryView<std::int32_t, STianShuEffCfg> m_dicTianShuEff;

    std::uint16_t GetResetTianFuItemCount(std::uint16_t ustLockCount) const;
    /// The aptitude that a hero needs to keep so many talents.
    std::uint16_t GetTianFuLockNeedZiZhi(std::uint16_t ustLockCount) const;
    /// The aptitude that unlocks a talent.
    std::int32_t GetTianFuUnLockMin(std::int32_t nIndex) const;
    /// The first look whose levels hold this one.
    STianShuEffCfg GetTianShuEffCfg(std::uint8_t byLevel) const;
    // Zeros for what the settings don't name.
    std::int32_t GetMingGeUnlockLevelByIndex(std::int32_t nIndex) const {
        return m_mapMingGe_OpenLattice.Get(nIndex);
    }
    SMingGeUnlockSkillCfg GetMingGeUnlockSkillCfgByType(std::int32_t nType) const {
        return m_mapMingGe_UnlockSkill.Get(nType);
    }
    std::int32_t GetTianShuOpenLevelByIndex(std::int32_t nIndex) const {
        return m_mapTianShu_SkillOpenLevel.Get(nIndex);
    }
};
