#pragma once
#include <array>

#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

/// A kind of companion pet.
struct CAttributePet_wqPair {
    std::int32_t m_nAPetID = 0;
    std::string m_strName;
    std::int32_t m_nResID = 0;    // of the model; below 1: none in windows
    std::string m_strResScale;    // of the model in the world
    std::string m_strUIResScale;  // of the model in windows, as the two that follow
    std::string m_strUIResRotateX;
    std::string m_strUIResRotateY;
    std::string m_strIconFile;
    std::int32_t m_nQuality = 0;  // shown for a kind that the player doesn't own
    std::string m_strUnlockTF;
    std::array<WQCommon::SCommonKeyValue, 5> unlockTF;  // a grade and its talent; grade 0: empty
    float ResScale = 1;
    float UIResScale = 1;
    float UIRotateX = 0;  // degrees
    float UIRotateY = 0;

    /// The talent of a grade and the one after it. Below the first grade that unlocks one, the first is the
    /// current one; the last is its own successor. False when the pet has no talent.
    bool GetNowTianFuNadNextTianFu(std::int32_t nGradeLevel, WQCommon::SCommonKeyValue& outNowTF,
                                   WQCommon::SCommonKeyValue& outNextTF) const;
};

class CAttributePet_wqTable : public Table<CAttributePet_wqTable, CAttributePet_wqPair> {
public:
    static constexpr std::string_view kTable = "AttributePet_wq";
    static inline const Column<CAttributePet_wqPair> kColumns[] = {
        &CAttributePet_wqPair::m_nAPetID,         &CAttributePet_wqPair::m_strName,
        &CAttributePet_wqPair::m_nResID,          &CAttributePet_wqPair::m_strResScale,
        &CAttributePet_wqPair::m_strUIResScale,   &CAttributePet_wqPair::m_strUIResRotateX,
        &CAttributePet_wqPair::m_strUIResRotateY, &CAttributePet_wqPair::m_strIconFile,
        &CAttributePet_wqPair::m_nQuality,        &CAttributePet_wqPair::m_strUnlockTF,
    };

    const CAttributePet_wqPair* GetAttributePet_wqPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CAttributePet_wqPair& row);
};

/// Attributes that pets and their talents give: an attribute and its value. Rates are written in
/// ten-thousandths and held as fractions.
struct SPetAttributes {
    std::string m_strFightLV2Att;
    std::string m_strFightLV2AttWanPercent;
    std::string m_strBaseAtt;
    std::string m_strXiuWeiAtt;

    std::vector<WQCommon::SCommonKeyValue> fightLV2Att;                 // by enumTovu_FightingLV2
    std::vector<WQCommon::SCommonKeyValueFloat> fightLV2AttWanPercent;  // by enumTovu_FightingLV2
    std::vector<WQCommon::SCommonKeyValue> baseAtt;                     // by enumTovu_BaseAttr
    std::vector<WQCommon::SCommonKeyValue> xiuWeiAtt;                   // by enumTovu_XiuWei

    /// 0 for an attribute that isn't listed.
    std::uint32_t GetFightLV2Att(std::uint32_t nAttIdx) const;
    std::uint32_t GetBastAtt(std::uint32_t nAttIdx) const;
};

/// A level or a grade of one kind of pet.
struct CAttributePet_Level_wqPair : SPetAttributes {
    std::int32_t m_nID = 0;
    std::int32_t m_nAPetID = 0;
    std::int32_t m_nLevel = 0;       // the grade in the table of grades
    std::int32_t m_nNeedItemID = 0;  // to reach this step from the one below
    std::int32_t m_nNedItemCount = 0;
};
using CAttributePet_GradeLevel_wqPair = CAttributePet_Level_wqPair;

/// What the tables of levels and of grades have in common.
template <typename Loader>
class PetStepTable : public Table<Loader, CAttributePet_Level_wqPair> {
public:
    static inline const Column<CAttributePet_Level_wqPair> kColumns[] = {
        &CAttributePet_Level_wqPair::m_nID,
        &CAttributePet_Level_wqPair::m_nAPetID,
        &CAttributePet_Level_wqPair::m_nLevel,
        &CAttributePet_Level_wqPair::m_nNeedItemID,
        &CAttributePet_Level_wqPair::m_nNedItemCount,
        &CAttributePet_Level_wqPair::m_strFightLV2Att,
        &CAttributePet_Level_wqPair::m_strFightLV2AttWanPercent,
        &CAttributePet_Level_wqPair::m_strBaseAtt,
        &CAttributePet_Level_wqPair::m_strXiuWeiAtt,
    };

    void LoadPair(CAttributePet_Level_wqPair& row);

protected:
    const CAttributePet_Level_wqPair* GetStep(std::int32_t nAPetID, std::int32_t nLevel) const {
        for (const CAttributePet_Level_wqPair* row : m_pets.Get(nAPetID))
            if (row->m_nLevel == nLevel) return row;
        return nullptr;
    }
    std::int32_t GetMaxStep(std::int32_t nAPetID) const {
        std::int32_t max = 0;
        for (const CAttributePet_Level_wqPair* row : m_pets.Get(nAPetID)) max = std::max(max, row->m_nLevel);
        return max;
    }

private:
    RowGroups<CAttributePet_Level_wqPair> m_pets;
};

class CAttributePet_GradeLevel_wqTable : public PetStepTable<CAttributePet_GradeLevel_wqTable> {
public:
    static constexpr std::string_view kTable = "AttributePet_GradeLevel_wq";
    static constexpr std::string_view kStep = "GradeLevel";

    const CAttributePet_GradeLevel_wqPair* GetAPetGradeLevelCsv(std::int32_t nAPetID,
                                                                std::int32_t nGradeLevel) const {
        return GetStep(nAPetID, nGradeLevel);
    }
    std::int32_t GetAPetGradeMaxLevel(std::int32_t nAPetID) const { return GetMaxStep(nAPetID); }
};

class CAttributePet_Level_wqTable : public PetStepTable<CAttributePet_Level_wqTable> {
public:
    static constexpr std::string_view kTable = "AttributePet_Level_wq";
    static constexpr std::string_view kStep = "Level";

    const CAttributePet_Level_wqPair* GetAPetLevelCsv(std::int32_t nAPetID, std::int32_t nLevel) const {
        return GetStep(nAPetID, nLevel);
    }
    std::int32_t GetAPetMaxLevel(std::int32_t nAPetID) const { return GetMaxStep(nAPetID); }
};

struct CAttributePet_TianFu_wqPair : SPetAttributes {
    std::int32_t m_nTFID = 0;
    std::int32_t m_nZhuanShuHeroCsvID = 0;
    std::string m_strTFName;
    std::string m_strTFDesc;
    std::string m_strWuGongWanPercent;
    std::int32_t m_nMoveSpeed = 0;
    std::vector<WQCommon::SCommonKeyValueFloat> wuGongWanPercent;
};

/// The talents of pets.
class CAttributePet_TianFu_wqTable : public Table<CAttributePet_TianFu_wqTable, CAttributePet_TianFu_wqPair> {
public:
    static constexpr std::string_view kTable = "AttributePet_TianFu_wq";
    static inline const Column<CAttributePet_TianFu_wqPair> kColumns[] = {
        &CAttributePet_TianFu_wqPair::m_nTFID,
        &CAttributePet_TianFu_wqPair::m_nZhuanShuHeroCsvID,
        &CAttributePet_TianFu_wqPair::m_strTFName,
        &CAttributePet_TianFu_wqPair::m_strTFDesc,
        &CAttributePet_TianFu_wqPair::m_strFightLV2Att,
        &CAttributePet_TianFu_wqPair::m_strFightLV2AttWanPercent,
        &CAttributePet_TianFu_wqPair::m_strBaseAtt,
        &CAttributePet_TianFu_wqPair::m_strXiuWeiAtt,
        &CAttributePet_TianFu_wqPair::m_strWuGongWanPercent,
        &CAttributePet_TianFu_wqPair::m_nMoveSpeed,
    };

    const CAttributePet_TianFu_wqPair* GetAttributePet_TianFu_wqPair(std::int32_t nID) const {
        return Find(nID);
    }

    void LoadPair(CAttributePet_TianFu_wqPair& row);
};
