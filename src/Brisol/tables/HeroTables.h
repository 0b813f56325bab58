#pragma once
#include <array>

#include "Brisol/tables/ItemCounts.h"
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CHeroPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strNameES;
    std::string m_strDesc;
    std::string m_strDescES;
    std::string m_strIconFile;  // portrait sprite
    std::string m_strTitle;
    std::string m_strTitleES;
    std::int32_t m_nResID = 0;       // of the model that windows show
    float m_fBodyScaleRate = 0;      // of that model
    std::int32_t m_nMoneyRate = 0;   // weight in the draw for money
    std::int32_t m_nSilverRate = 0;  // weight in the draw for silver
    std::int32_t m_nLevel = 0;
    std::int32_t m_nCamp = 0;
    std::string m_strWuXinRate;
    std::string m_strHPMax;
    std::string m_strAttack;
    std::string m_strDef;
    std::string m_strDamCut;
    std::string m_strHit;
    std::string m_strDodge;
    std::string m_strSpeed;
    std::string m_strWard;
    std::int32_t m_nSoundID = 0;
    std::int32_t m_nQuality = 0;
    std::int32_t m_nSex = 0;
    std::int32_t m_nInitialPower = 0;  // constant part of the fighting power
    std::int32_t m_nUpPower = 0;
    std::int32_t m_nBuyMoney = 0;
    std::int32_t m_nBuySilver = 0;
    std::int32_t m_nSkillID = 0;
    std::int32_t m_nDecomposition = 0;
    std::string m_strProducers;
    std::string m_strBronPro;
    std::string m_strBronRepair;
    std::string m_strBronSkill;
    std::int32_t m_nBronCamp = 0;  // of the model that windows show
    std::string m_strdevelop;
    std::int32_t m_nCanDissolve = 0;  // not 0: the player may dissolve the hero
    // What the hero is born with, made from the m_strBron cells. A slot without an entry is all 0.
    std::array<SSkillGrowValue, 4> ustBronPro;
    std::array<SBronRepairData, 7> ustBronRepair;
    std::array<std::int16_t, 3> ustBronSkill{};
    std::array<SSkillGrowValue, 8> ustDevelop;

    /// The aptitude of that kind; all 0 when the hero has none.
    SBronRepairData GetBronRepair(std::int32_t type) const;
};

/// The heroes that a player can own.
class CHeroTable : public Table<CHeroTable, CHeroPair> {
public:
    static constexpr std::string_view kTable = "Hero";
    static inline const Column<CHeroPair> kColumns[] = {
        &CHeroPair::m_nID,           &CHeroPair::m_strName,
        &CHeroPair::m_strNameES,     &CHeroPair::m_strDesc,
        &CHeroPair::m_strDescES,     &CHeroPair::m_strIconFile,
        &CHeroPair::m_strTitle,      &CHeroPair::m_strTitleES,
        &CHeroPair::m_nResID,        &CHeroPair::m_fBodyScaleRate,
        &CHeroPair::m_nMoneyRate,    &CHeroPair::m_nSilverRate,
        &CHeroPair::m_nLevel,        &CHeroPair::m_nCamp,
        &CHeroPair::m_strWuXinRate,  &CHeroPair::m_strHPMax,
        &CHeroPair::m_strAttack,     &CHeroPair::m_strDef,
        &CHeroPair::m_strDamCut,     &CHeroPair::m_strHit,
        &CHeroPair::m_strDodge,      &CHeroPair::m_strSpeed,
        &CHeroPair::m_strWard,       &CHeroPair::m_nSoundID,
        &CHeroPair::m_nQuality,      &CHeroPair::m_nSex,
        &CHeroPair::m_nInitialPower, &CHeroPair::m_nUpPower,
        &CHeroPair::m_nBuyMoney,     &CHeroPair::m_nBuySilver,
        &CHeroPair::m_nSkillID,      &CHeroPair::m_nDecomposition,
        &CHeroPair::m_strProducers,  &CHeroPair::m_strBronPro,
        &CHeroPair::m_strBronRepair, &CHeroPair::m_strBronSkill,
        &CHeroPair::m_nBronCamp,     &CHeroPair::m_strdevelop,
        &CHeroPair::m_nCanDissolve,
    };

    const CHeroPair* GetHeroPair(std::int32_t nID) const { return Find(nID); }
    /// A hero drawn by the weights for silver or money; none when all weights are 0.
    const CHeroPair* RandHero(bool bSliver) const;

    void LoadPair(CHeroPair& row);
};

struct CHeroBronPro_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nBiLi = 0;
    std::int32_t m_nShenFa = 0;
    std::int32_t m_nGengGu = 0;
    std::int32_t m_nNeiLi = 0;
};

/// The sets of base attributes from which a new character draws one.
class CHeroBronPro_wqTable : public Table<CHeroBronPro_wqTable, CHeroBronPro_wqPair> {
public:
    static constexpr std::string_view kTable = "HeroBronPro_wq";
    static inline const Column<CHeroBronPro_wqPair> kColumns[] = {
        &CHeroBronPro_wqPair::m_nID,     &CHeroBronPro_wqPair::m_nBiLi,  &CHeroBronPro_wqPair::m_nShenFa,
        &CHeroBronPro_wqPair::m_nGengGu, &CHeroBronPro_wqPair::m_nNeiLi,
    };

    const CHeroBronPro_wqPair* GetHeroBronPro_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The id of a set, each as likely as the others.
    std::int32_t RandomProId() const;
};

struct CHeroQualityPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nNeedPresValue = 0;
    std::string m_strNeedItem;
    ItemCounts m_dicNeedItem;

    /// What the player needs, in green what the bag has. For an item that it lacks, `bCanUpgrade` becomes
    /// false, and the others say which one and how many more.
    std::string GetNeedItemInfo(bool& bCanUpgrade, std::int32_t& nID, std::int32_t& nNum) const;
};

/// What it takes to raise a hero's quality.
class CHeroQualityTable : public Table<CHeroQualityTable, CHeroQualityPair> {
public:
    static constexpr std::string_view kTable = "HeroQuality";
    static inline const Column<CHeroQualityPair> kColumns[] = {
        &CHeroQualityPair::m_nIndex,
        &CHeroQualityPair::m_nNeedPresValue,
        &CHeroQualityPair::m_strNeedItem,
    };

    const CHeroQualityPair* GetHeroQualityPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CHeroQualityPair& row);
};
