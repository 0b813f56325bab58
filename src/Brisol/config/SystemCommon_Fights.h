#pragma once
#include "PellorEngine/Settings.h"

/// How much the attributes of a hero of some quality count in a fight.
struct SFightingLV2Cfg {
    std::int32_t nTovu_Coefficient_Attack = 0;
    std::int32_t nTovu_Coefficient_Def = 0;
    std::int32_t nTovu_Coefficient_HPMax = 0;
    std::int32_t nTovu_Coefficient_DamCut = 0;
    std::int32_t nTovu_Coefficient_Hit = 0;
    std::int32_t nTovu_Coefficient_Dodge = 0;
    std::int32_t nTovu_Coefficient_Speed = 0;
    std::int32_t nTovu_Coefficient_Ward = 0;
    static const Attributes<SFightingLV2Cfg> kAttributes;
};

/// A size of the squad and the player level that allows it.
struct SMaxFightHero {
    std::int32_t nLevel = 0;
    std::int32_t nValue = 0;
    static const Attributes<SMaxFightHero> kAttributes;
};

/// Fighting power, the squad, and the speed of battles.
struct SystemCommon_Fights {
    static const Sections<SystemCommon_Fights> kSections;

    // What a point of each attribute adds to the fighting power, in per cent; in the order of
    // enumTovu_FightingLV2, then of enumTovu_BaseAttr
    std::int32_t m_nFightPer_Attack = 0;
    std::int32_t m_nFightPer_Def = 0;
    std::int32_t m_nFightPer_HPMax = 0;
    std::int32_t m_nFightPer_DamCut = 0;
    std::int32_t m_nFightPer_Hit = 0;
    std::int32_t m_nFightPer_Dodge = 0;
    std::int32_t m_nFightPer_Speed = 0;
    std::int32_t m_nFightPer_Ward = 0;
    std::int32_t m_nFightPer_RestoreHPPer = 1;
    std::int32_t m_nFightPer_IgnoreDefPer = 1;
    std::int32_t m_nFightPer_DamDeepenPer = 1;
    std::int32_t m_nFightPer_DamCutPer = 1;
    std::int32_t m_nFightPer_WardCutPer = 1;
    std::int32_t m_nFightPer_ToxicCutPer = 1;
    std::int32_t m_nFightPer_ToxicDeepenPer = 1;
    std::int32_t m_nFightPer_Ts_DaoMian = 1;
    std::int32_t m_nFightPer_Ts_JianMian = 1;
    std::int32_t m_nFightPer_Ts_GunMian = 1;
    std::int32_t m_nFightPer_Ts_QuanMian = 1;
    std::int32_t m_nFightPer_Ts_DaoShang = 1;
    std::int32_t m_nFightPer_Ts_JianShang = 1;
    std::int32_t m_nFightPer_Ts_GunShang = 1;
    std::int32_t m_nFightPer_Ts_QuanShang = 1;
    std::int32_t m_nFightPre_BaseAtt_BiLi = 1;
    std::int32_t m_nFightPre_BaseAtt_ShenFa = 1;
    std::int32_t m_nFightPre_BaseAtt_GenGu = 1;
    std::int32_t m_nFightPre_BaseAtt_NeiLi = 1;

    DictionaryView<std::int32_t, SFightingLV2Cfg> m_mapTovu_FightingLV2Cfg;  // by quality
    DictionaryView<std::int32_t, SMaxFightHero> m_dicMaxFightHero;           // by size, levels rising
    std::int32_t m_AutoIntoBattle_ShowLevel = 15;  // from which the button for automatic battles shows

    // Battles can be sped up, by points for monthly cards and manuals
    std::int32_t m_SpeedUpFight_OpenLevel = 40;
    std::int32_t m_SpeedUpFight_ShowLevel = 15;  // of the button
    std::int32_t m_nFightTimeX1 = 0;             // points for the first card
    std::int32_t m_nFightTimeX2 = 0;
    std::int32_t m_nFightTimeX3 = 0;
    // By manual, the points for each level of experience; -1 for a level that has none
    DictionaryView<std::int32_t, std::array<std::int32_t, 10>> m_dictSpeedUpFightByMiji;

    SFightingLV2Cfg GetFightingLV2CfgByQuality(std::int32_t nQuality) const;
    /// -1 for a level without points, 0 for an unknown manual.
    std::int32_t GetFightSpeedUpScore(std::int32_t nMijiId, std::int32_t nJingYanLv) const;
    std::vector<std::int32_t> GetFightSpeedUpMijiID() const;
    /// How many heroes may fight at a player level.
    std::int32_t GetMaxFightHero(std::int32_t nLevel) const;
    /// The player level that a squad of that size takes.
    std::int32_t GetFightLevelByIndex(std::int32_t nIndex) const;
};
