#pragma once
#include "PellorEngine/Settings.h"

/// How skills grow into one another, and which ones gestures use.
class CSkillConfig : public Settings<CSkillConfig> {
public:
    static constexpr std::string_view kFile = "skill.xml";
    static const Sections<CSkillConfig> kSections;
    static constexpr std::uint16_t kNone = 65535;
    static constexpr std::int32_t kLevelsPerSkill = 10;

    /// Skills that replace one another, ten levels each.
    struct CSkillRise {
        std::int32_t nMaxLevel = 0;
        std::int32_t nOpenLevel = 0;  // of the player
        std::vector<std::uint16_t> m_lstSkillID;
        static const Attributes<CSkillRise> kAttributes;

        /// The place of a skill, or -1.
        std::int32_t Find(std::uint16_t ustSkillID) const;
    };
    using CProfessionSkill = std::vector<CSkillRise>;
    DictionaryView<std::uint16_t, CProfessionSkill> m_mapSkillRiseCfg;      // by profession
    DictionaryView<std::uint16_t, CProfessionSkill> m_mapHeroSkillRiseCfg;  // by the hero's item

    std::string m_strRollName;  // the gestures' skills
    std::string m_strUniqueName;
    std::string m_strCutFingerName;
    std::int32_t m_nCutStateID = 0;
    std::int32_t m_nCutEffectID = 0;
    std::int32_t m_nXPOpenLv = 0;  // from this level the player's power refills
    std::int32_t m_nXPRestore = 0;
    std::int32_t m_nWinSkillID = 0;

    std::int32_t GetSkillNum(std::uint16_t ustProfession) const;
    /// The first chain that has the skill, or -1.
    std::int32_t GetSkillIndex(std::uint16_t ustProfession, std::uint16_t ustSkillID) const;
    /// How far the player has come in a chain, or kNone.
    std::uint16_t GetCurSkillByIndex(std::uint16_t ustProfession, std::int32_t nIndex) const;

    // With index -1 the chain is the first one that has the skill.
    std::uint16_t GetNextSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                               std::int32_t nIndex) const;
    std::int32_t GetSkillMaxLevel(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                                  std::int32_t nIndex) const;
    /// The level of the player's skill, counted from the chain's first one.
    std::int32_t GetCurSkillLevel(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                                  std::int32_t nIndex) const;

    std::uint16_t GetNextHeroSkill(std::uint16_t ustHeroID, std::uint16_t ustSkillID,
                                   std::int32_t nIndex) const;
    std::int32_t GetCurHeroSkillPosIndex(std::uint16_t ustHeroID, std::uint16_t ustSkillID,
                                         std::int32_t nIndex) const;

    /// Whether a chain begins with the skill.
    bool IsInitSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID) const;
    bool IsLockSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID, std::int32_t nLevel) const;
    std::int32_t GetSkillUnLockLevel(std::uint16_t ustProfession, std::uint16_t ustSkillID) const;
    bool IsLevelUpFightSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID) const;
    static bool IsLevelUpPandoricaSkill(std::uint16_t ustSkillID);
    /// The first chain that a level unlocks, or -1.
    std::int32_t GetUnLockSkillIndex(std::uint16_t ustProfession, std::int32_t nLevel) const;

private:
    /// The chain that begins with a skill, or none.
    const CSkillRise* FindStart(std::uint16_t ustProfession, std::uint16_t ustSkillID) const;
    const CSkillRise* FindChain(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                                std::int32_t nIndex) const;
};
