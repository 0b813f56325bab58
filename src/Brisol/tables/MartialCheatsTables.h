#pragma once
#include <array>

#include "Brisol/tables/SharedEnums.h"
#include "PellorEngine/Table.h"

/// A martial-arts manual: the line of skills that a hero learns from it.
struct CMartialCheatsPair {
    std::int32_t m_nMijiId = 0;
    std::string m_strMijiName;
    std::int32_t m_nItemId = 0;
    std::int32_t m_nMartialTyp = 0;    // an enumTovu_SkillClass
    std::int32_t m_nChildTyp = 0;      // an enumTovu_XiuWei
    std::int32_t m_nSkillQuality = 0;  // an enumTovu_Skill_Pinjie
    std::string m_strUnlockSkills;
    std::string m_strUnlockDesc;
    std::string m_strSkillDesc;
    std::string m_strUpgradeSkillDesc;
    std::string m_strUpgradeMijiCfg;
    std::string m_strUpgradeSkillDesc1;
    std::string m_strUpgradeSkillDesc2;
    std::string m_strUpgradeSkillDesc3;
    std::string m_strUpgradeHelpDescript;
    std::int32_t m_nJingYanConsumeMijiID = 0;  // the manual that refining takes; 0: this one
    std::string m_strOnlyTheyCanLearn;
    std::string m_strOnlyTheyCanNotLearn;
    std::string m_strRecommendedOccupation;

    /// A skill and the breakthrough level that unlocks it.
    struct CMijiBreachSkill {
        std::uint16_t ustSkillID = 0;  // 0: an empty slot
        std::uint16_t ustUnlockBreach = 0;
        std::string strUnlockDesc;
        std::string strSkillDesc;
    };
    /// What refining gives at a breakthrough level. The first entry of each list is refinement level 1.
    struct CMijiUpgradeSkillCfg {
        std::uint16_t ustBreach = 0;
        std::vector<std::uint16_t> ulstUpgradeSkill;
        std::vector<std::string> ulstUpgradeSkillDesc;
        std::vector<std::string> ulstUpgradeSkillDesc1;
        std::vector<std::string> ulstUpgradeSkillDesc2;
        std::vector<std::string> ulstUpgradeSkillDesc3;

        std::int32_t MaxLevel() const { return static_cast<std::int32_t>(ulstUpgradeSkill.size()); }
    };
    std::array<CMijiBreachSkill, 5> m_pArrBreachSkills;  // the first is the manual's base skill
    std::vector<CMijiUpgradeSkillCfg> m_lstUpgradeSkillCfg;
    std::uint16_t MijiMaxJingYanLevel = 0;  // the highest refinement level
    std::vector<std::uint16_t> m_lustOnlyTheyCanLearn_HeroCsvID;
    std::vector<std::uint16_t> m_lustOnlyTheyCanNotLearn_HeroCsvID;
    std::vector<std::uint16_t> m_lustRecommendedOccupation;

    const CMijiBreachSkill& GetMijiBaseSkill() const { return m_pArrBreachSkills[0]; }
    /// The skill that exactly this breakthrough level unlocks, or none.
    const CMijiBreachSkill* GetMijiBreachInfo(std::uint16_t ustBreach) const;
    /// The skill that the next breakthrough unlocks, or none.
    const CMijiBreachSkill* GetMijiNextBreachInfo(std::uint16_t ustBreach) const;
    /// The same for a skill, be it unlocked by a breakthrough or reached by refining after it.
    const CMijiBreachSkill* GetMijiBreachInfoBySkillID(std::uint16_t ustSkillID) const;
    const CMijiUpgradeSkillCfg* GetMijiUpgradeSkillCfg(std::uint16_t ustBreach) const;
    /// Of the highest breakthrough level up to ustMaxBreach whose lists reach the refinement level.
    const CMijiUpgradeSkillCfg* GetMijiUpgradeSkillCfgByJingYanLevel(std::uint16_t ustJingYanLevel,
                                                                     std::uint16_t ustMaxBreach) const;
    /// The breakthrough level, from ustMinBreach on, that a refinement level needs; 10 when none will do.
    std::uint16_t GetJingYanLevelNeedBreach(std::uint16_t ustJingYanLevel, std::uint16_t ustMinBreach) const;

    // Heroes are named by their id in CHeroTable.

    /// Whether only certain heroes may learn it.
    bool IsItAExclusiveSkill() const { return !m_lustOnlyTheyCanLearn_HeroCsvID.empty(); }
    /// Whether the hero is one of them.
    bool IsItAExclusiveSkillByHeroCsvID(std::uint16_t ustHeroCsvID) const;
    bool OnlyICanNotLearn(std::uint16_t ustHeroCsvID) const;
    /// Whether it suits the sect, an enumQvProfession.
    bool IsRecommendOccupation(std::uint16_t ustCamp) const;
};

class CMartialCheatsTable : public Table<CMartialCheatsTable, CMartialCheatsPair> {
public:
    static constexpr std::string_view kTable = "MartialCheats";
    static inline const Column<CMartialCheatsPair> kColumns[] = {
        &CMartialCheatsPair::m_nMijiId,
        &CMartialCheatsPair::m_strMijiName,
        &CMartialCheatsPair::m_nItemId,
        &CMartialCheatsPair::m_nMartialTyp,
        &CMartialCheatsPair::m_nChildTyp,
        &CMartialCheatsPair::m_nSkillQuality,
        &CMartialCheatsPair::m_strUnlockSkills,
        &CMartialCheatsPair::m_strUnlockDesc,
        &CMartialCheatsPair::m_strSkillDesc,
        &CMartialCheatsPair::m_strUpgradeSkillDesc,
        &CMartialCheatsPair::m_strUpgradeMijiCfg,
        &CMartialCheatsPair::m_strUpgradeSkillDesc1,
        &CMartialCheatsPair::m_strUpgradeSkillDesc2,
        &CMartialCheatsPair::m_strUpgradeSkillDesc3,
        &CMartialCheatsPair::m_strUpgradeHelpDescript,
        &CMartialCheatsPair::m_nJingYanConsumeMijiID,
        &CMartialCheatsPair::m_strOnlyTheyCanLearn,
        &CMartialCheatsPair::m_strOnlyTheyCanNotLearn,
        &CMartialCheatsPair::m_strRecommendedOccupation,
    };

    const CMartialCheatsPair* GetMartialCheatsPair(std::int32_t nID) const { return Find(nID); }
    std::vector<const CMartialCheatsPair*> GetMijiByType(enumTovu_SkillClass emType) const;

    void LoadPair(CMartialCheatsPair& row);
};

/// A refinement level: the copies of the manual that it takes and that a reset gives back, by grade.
struct CMartialCheats_UpgradePair {
    std::int32_t m_nLevel = 0;
    std::int32_t m_nBasis_Consume = 0;
    std::int32_t m_nAdvanced_Consume = 0;
    std::int32_t m_nSuperior_Consume = 0;
    std::int32_t m_nTownSchool_Consume = 0;
    std::int32_t m_nDies_Consume = 0;
    std::int32_t m_nBasis_Refund = 0;
    std::int32_t m_nAdvanced_Refund = 0;
    std::int32_t m_nSuperior_Refund = 0;
    std::int32_t m_nTownSchool_Refund = 0;
    std::int32_t m_nDies_Refund = 0;

    /// 65535 for no grade.
    std::uint16_t CmeValue(enumTovu_Skill_Pinjie ePinJie) const;
    std::uint16_t RefundValue(enumTovu_Skill_Pinjie ePinJie) const;
};

class CMartialCheats_UpgradeTable : public Table<CMartialCheats_UpgradeTable, CMartialCheats_UpgradePair> {
public:
    static constexpr std::string_view kTable = "MartialCheats_Upgrade";
    static inline const Column<CMartialCheats_UpgradePair> kColumns[] = {
        &CMartialCheats_UpgradePair::m_nLevel,
        &CMartialCheats_UpgradePair::m_nBasis_Consume,
        &CMartialCheats_UpgradePair::m_nAdvanced_Consume,
        &CMartialCheats_UpgradePair::m_nSuperior_Consume,
        &CMartialCheats_UpgradePair::m_nTownSchool_Consume,
        &CMartialCheats_UpgradePair::m_nDies_Consume,
        &CMartialCheats_UpgradePair::m_nBasis_Refund,
        &CMartialCheats_UpgradePair::m_nAdvanced_Refund,
        &CMartialCheats_UpgradePair::m_nSuperior_Refund,
        &CMartialCheats_UpgradePair::m_nTownSchool_Refund,
        &CMartialCheats_UpgradePair::m_nDies_Refund,
    };

    const CMartialCheats_UpgradePair* GetMartialCheats_UpgradePair(std::int32_t nLevel) const {
        return Find(nLevel);
    }
    /// The highest refinement level that manuals of the grade can reach.
    std::uint16_t GetPinJieMaxLevel(enumTovu_Skill_Pinjie ePinJie) const;
};
