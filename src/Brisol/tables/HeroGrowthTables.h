#pragma once
#include <array>

#include "Brisol/tables/ItemCounts.h"
#include "PellorEngine/Table.h"

struct CExpAndLevelPair {
    std::int32_t m_nLV = 0;
    std::int64_t m_lLvexp = 0;     // from this level to the next
    std::int64_t m_lTotalExp = 0;  // up to this level
    std::int64_t m_lPetLvexp = 0;
    std::int64_t m_lPetTotalExp = 0;
    std::string m_strNeedItem;
    std::int32_t m_nNextLv = 0;
    std::string m_strSkillNeedItem;
    std::int32_t m_nSkillNextLv = 0;
};

struct SExp {
    std::int64_t dwCharExp = 0;   // up to the level
    std::int64_t dwCharPExp = 0;  // from it to the next
};

/// The experience that levels take. A hero's experience counts within its level.
class CExpAndLevelTable : public Table<CExpAndLevelTable, CExpAndLevelPair> {
public:
    static constexpr std::string_view kTable = "ExpAndLevel";
    static inline const Column<CExpAndLevelPair> kColumns[] = {
        &CExpAndLevelPair::m_nLV,          &CExpAndLevelPair::m_lLvexp,
        &CExpAndLevelPair::m_lTotalExp,    &CExpAndLevelPair::m_lPetLvexp,
        &CExpAndLevelPair::m_lPetTotalExp, &CExpAndLevelPair::m_strNeedItem,
        &CExpAndLevelPair::m_nNextLv,      &CExpAndLevelPair::m_strSkillNeedItem,
        &CExpAndLevelPair::m_nSkillNextLv,
    };

    const CExpAndLevelPair* GetExpAndLevelPair(std::int32_t nLevel) const { return Find(nLevel); }

    /// By the place of a row in the file, for heroes and for pets.
    std::array<SExp, 550> m_exp, m_exp_Pet;
    std::int32_t iLevel = 0;       // rows there
    std::int32_t m_iMaxLevel = 1;  // the same, once there is a row

    void LoadPair(CExpAndLevelPair& row);

    /// In all up to a level, and from it to the next; 0 for one that isn't there.
    std::int64_t GetLevelupExp(std::int32_t nLevel) const { return At(m_exp, nLevel).dwCharExp; }
    std::int64_t GetPLevelupExp(std::int32_t nLevel) const { return At(m_exp, nLevel).dwCharPExp; }
    /// The highest level that so much experience in all reaches.
    std::int32_t GetLevel(std::int64_t lExp) const { return LevelOf(m_exp, lExp); }
    /// What it lacks to the next level.
    std::int64_t GetExpDistance(std::int64_t lExp) const { return GetLevelupExp(GetLevel(lExp) + 1) - lExp; }
    // The same for pets.
    std::int64_t GetLevelupExp_Pet(std::int32_t nLevel) const { return At(m_exp_Pet, nLevel).dwCharExp; }
    std::int64_t GetPLevelupExp_Pet(std::int32_t nLevel) const { return At(m_exp_Pet, nLevel).dwCharPExp; }
    std::int32_t GetLevel_Pet(std::int64_t lExp) const { return LevelOf(m_exp_Pet, lExp); }
    std::int64_t GetExpDistance_Pet(std::int64_t lExp) const {
        return GetLevelupExp_Pet(GetLevel_Pet(lExp) + 1) - lExp;
    }
    /// The part of what a level takes, 0 to 1.
    float GetRateByNeeLevelExp_Pet(std::int32_t nLevel, std::int64_t lExp) const;

private:
    using Levels = std::array<SExp, 550>;
    /// Levels begin with that of the first row.
    SExp At(const Levels& levels, std::int32_t nLevel) const;
    std::int32_t LevelOf(const Levels& levels, std::int64_t lExp) const;
};

enum class eHeroTianFu_wq_TFType : std::int32_t { eTFType_None, eTFType_Max };
inline constexpr EnumText kHeroTianFu_wq_TFType[] = {{""}};

struct CHeroTianFu_wqPair {
    std::int32_t m_nID = 0;  // of the hero (CHeroTable)
    std::string m_strName;
    std::int32_t m_nzizhi = 0;
    std::int32_t m_nzizhiMax = 0;
    std::string m_strXainTian;     // talents from birth
    std::string m_strMainTFID;
    std::vector<std::int32_t> m_lstXianTian;
    std::vector<std::int32_t> m_lstMainTF;

    std::int32_t GetXianTianCount() const { return static_cast<std::int32_t>(m_lstXianTian.size()); }
    /// 0 for a hero that is born without a talent.
    std::int32_t GetFirstTianFuId() const { return m_lstXianTian.empty() ? 0 : m_lstXianTian[0]; }
    bool IsMainTFByID(std::uint16_t ustID) const;
};

/// Talents and aptitude of the heroes.
class CHeroTianFu_wqTable : public Table<CHeroTianFu_wqTable, CHeroTianFu_wqPair> {
public:
    static constexpr std::string_view kTable = "HeroTianFu_wq";
    static inline const Column<CHeroTianFu_wqPair> kColumns[] = {
        &CHeroTianFu_wqPair::m_nID,
        &CHeroTianFu_wqPair::m_strName,
        &CHeroTianFu_wqPair::m_nzizhi,
        &CHeroTianFu_wqPair::m_nzizhiMax,
        &CHeroTianFu_wqPair::m_strXainTian,
        nullptr,  // TFType
        &CHeroTianFu_wqPair::m_strMainTFID,
    };

    const CHeroTianFu_wqPair* GetHeroTianFu_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The highest aptitude that pills can give a hero; 0 for an unknown one.
    std::int32_t GetMostZiZhi(std::int32_t nHeroID) const {
        const CHeroTianFu_wqPair* row = Find(nHeroID);
        return row ? row->m_nzizhiMax : 0;
    }

    void LoadPair(CHeroTianFu_wqPair& row);
};

struct CHeroPractice_wqPair {
    std::int32_t m_nLV = 0;
    std::int64_t m_lBaseExp = 0;
};

/// The base experience of practice at home, by the level at which it starts.
class CHeroPractice_wqTable : public Table<CHeroPractice_wqTable, CHeroPractice_wqPair> {
public:
    static constexpr std::string_view kTable = "HeroPractice_wq";
    static inline const Column<CHeroPractice_wqPair> kColumns[] = {
        &CHeroPractice_wqPair::m_nLV,
        &CHeroPractice_wqPair::m_lBaseExp,
    };

    const CHeroPractice_wqPair* GetHeroPractice_wqPair(std::int32_t nLevel) const { return Find(nLevel); }
};

struct CCanwuPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nSkillID = 0;
    std::string m_strName;
    std::int32_t m_nLevel = 0;
    std::int32_t m_nMax = 0;
    std::int32_t m_nWuXing = 0;
    std::int32_t m_nGengGu = 0;
    std::int32_t m_nBiLi = 0;
    std::int32_t m_nShenFa = 0;
    std::int32_t m_nAddPower = 0;
    std::int32_t m_nExp = 0;
    std::string m_strNeedItem;
    std::string m_strNote;
    ItemCounts stNeedItem;
};

/// The insights into each skill.
class CCanwuTable : public Table<CCanwuTable, CCanwuPair> {
public:
    static constexpr std::string_view kTable = "Canwu";
    static inline const Column<CCanwuPair> kColumns[] = {
        &CCanwuPair::m_nID,     &CCanwuPair::m_nSkillID,  &CCanwuPair::m_strName, &CCanwuPair::m_nLevel,
        &CCanwuPair::m_nMax,    &CCanwuPair::m_nWuXing,   &CCanwuPair::m_nGengGu, &CCanwuPair::m_nBiLi,
        &CCanwuPair::m_nShenFa, &CCanwuPair::m_nAddPower, &CCanwuPair::m_nExp,    &CCanwuPair::m_strNeedItem,
        &CCanwuPair::m_strNote,
    };

    const CCanwuPair* GetCanwuPair(std::int32_t nID) const { return Find(nID); }
    const std::vector<const CCanwuPair*>& GetBySkillidData(std::int32_t nSkillID) const {
        return m_CanWuData.Get(nSkillID);
    }

    void LoadPair(CCanwuPair& row);

private:
    RowGroups<CCanwuPair> m_CanWuData;
};
