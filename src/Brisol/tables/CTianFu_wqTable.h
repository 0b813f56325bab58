/*
 * Describes the talents of heroes as rows of a content table. The columns fill the plain members
 * of a row first; LoadPair then derives arrFightAttribute from one of the text cells, so that map
 * has content only after loading. Lookups go by id or by kind, and the kind is worked out from
 * m_nTianFuType at each call instead of being stored a second time.
 */
#pragma once
#include <map>

#include "Brisol/tables/SharedEnums.h"
#include "PellorEngine/Table.h"

// The values run without gaps from 0 to 28, which makes eRandType_Max 29, the number of entries in
// the name list below.
enum class eTianFu_wq_RandType : std::int32_t {
    eRandType_None,
    eRandType_1,
    eRandType_2,
    eRandType_3,
    eRandType_4,
    eRandType_5,
    eRandType_6,
    eRandType_7,
    eRandType_8,
    eRandType_9,
    eRandType_10,
    eRandType_11,
    eRandType_12,
    eRandType_13,
    eRandType_14,
    eRandType_15,
    eRandType_16,
    eRandType_17,
    eRandType_18,
    eRandType_19,
    eRandType_20,
    eRandType_21,
    eRandType_22,
    eRandType_23,
    eRandType_24,
    eRandType_25,
    eRandType_26,
    eRandType_27,
    eRandType_28,
    eRandType_Max,
};
// The position is the value: entry 7 is the name of eRandType_7. A new enumerator before
// eRandType_Max needs its name at the same position, or later names shift against their values.
inline constexpr EnumText kTianFu_wq_RandType[] = {
    {""},   {"1"},  {"2"},  {"3"},  {"4"},  {"5"},  {"6"},  {"7"},  {"8"},  {"9"},
    {"10"}, {"11"}, {"12"}, {"13"}, {"14"}, {"15"}, {"16"}, {"17"}, {"18"}, {"19"},
    {"20"}, {"21"}, {"22"}, {"23"}, {"24"}, {"25"}, {"26"}, {"27"}, {"28"},
};
// Numbers the kinds as the name list below does. The row's own tests don't use this enum; they
// compare with Tovu_TianFuType.
enum class eTianFu_wq_TianFuType : std::int32_t {
    eTianFuType_None,
    eTianFuType_1,
    eTianFuType_2,
    eTianFuType_3,
    eTianFuType_Max,
};
inline constexpr EnumText kTianFu_wq_TianFuType[] = {{""}, {"1"}, {"2"}, {"3"}};

struct CTianFu_wqPair {
    std::int32_t m_nID = 0;
    // Read as a plain number; its column has no name list attached.
    std::int32_t m_nRandType = 0;
    std::string m_strItemName;
    std::int32_t m_nTianFuType = 0;  // Tovu_TianFuType
    std::string m_strDesc;
    std::string m_strBaseAttr;
    std::string m_strFightAttribute;
    // Stays as text: LoadPair unpacks m_strFightAttribute and leaves this cell alone.
    std::string m_strFightAttribute2;
    std::int32_t m_nAttack = 0;
    std::int32_t m_nXiXue = 0;
    std::int32_t m_nZhongDu = 0;
    std::int32_t m_nLiuXue = 0;
    std::int32_t m_nWeight = 0;
    std::string m_strColor;  // six hexadecimal digits, for the name
    std::int32_t m_nQuality = 0;
    std::int32_t m_nSbtractSkill = 0;
    std::string m_strCheckHp;
    std::string m_strRecoverHp;
    std::string m_strFight_Harm;
    std::string m_strDieAddPro;
    std::string m_strSurviveAddPro;
    std::string m_strWeakenPro;
    std::int32_t m_nDoubleHit = 0;
    std::int32_t m_nMonsterDieRecoverHp = 0;
    std::int32_t m_nOverFight_Money = 0;
    std::int32_t m_nOverFight_Potential = 0;

    /// What the talent adds to each enumTovu_FightingLV2 in percent, made from m_strFightAttribute.
    std::map<std::int32_t, std::int32_t> arrFightAttribute;

    // A plain cast of the number from the file. A number that stands for neither innate kind makes
    // both tests below false.
    Tovu_TianFuType GetTianFuType() const { return static_cast<Tovu_TianFuType>(m_nTianFuType); }
    bool IsMainXianTian() const { return GetTianFuType() == Tovu_TianFuType::emTF_MainXianTian; }
    // Wider than a comparison with emTF_XianTian, because the main kind counts too.
    // GetTianFuListByTianFuType compares the exact kind, so its list for emTF_XianTian leaves out
    // the main ones.
    bool IsXianTian() const { return IsMainXianTian() || GetTianFuType() == Tovu_TianFuType::emTF_XianTian; }
    /// The kind of the talent in words.
    const std::string& GetTianFuTypeStr() const;
};

/// The talents of heroes.
class CTianFu_wqTable : public Table<CTianFu_wqTable, CTianFu_wqPair> {
public:
    static constexpr std::string_view kTable = "TianFu_wq";
    // The entries name members but no headers, so keep their order in step with the file when
    // adding a column.
    static inline const Column<CTianFu_wqPair> kColumns[] = {
        &CTianFu_wqPair::m_nID,
        &CTianFu_wqPair::m_nRandType,
        &CTianFu_wqPair::m_strItemName,
        &CTianFu_wqPair::m_nTianFuType,
        &CTianFu_wqPair::m_strDesc,
        &CTianFu_wqPair::m_strBaseAttr,
        &CTianFu_wqPair::m_strFightAttribute,
        &CTianFu_wqPair::m_strFightAttribute2,
        &CTianFu_wqPair::m_nAttack,
        &CTianFu_wqPair::m_nXiXue,
        &CTianFu_wqPair::m_nZhongDu,
        &CTianFu_wqPair::m_nLiuXue,
        &CTianFu_wqPair::m_nWeight,
        &CTianFu_wqPair::m_strColor,
        &CTianFu_wqPair::m_nQuality,
        &CTianFu_wqPair::m_nSbtractSkill,
        &CTianFu_wqPair::m_strCheckHp,
        &CTianFu_wqPair::m_strRecoverHp,
        &CTianFu_wqPair::m_strFight_Harm,
        &CTianFu_wqPair::m_strDieAddPro,
        &CTianFu_wqPair::m_strSurviveAddPro,
        &CTianFu_wqPair::m_strWeakenPro,
        &CTianFu_wqPair::m_nDoubleHit,
        &CTianFu_wqPair::m_nMonsterDieRecoverHp,
        &CTianFu_wqPair::m_nOverFight_Money,
        &CTianFu_wqPair::m_nOverFight_Potential,
    };

    const CTianFu_wqPair* GetTianFu_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The talents of a kind in file order.
    std::vector<const CTianFu_wqPair*> GetTianFuListByTianFuType(Tovu_TianFuType eType) const;

    // Needs the text cells filled, and adds to the map without clearing it, so it should run once
    // for a row.
    void LoadPair(CTianFu_wqPair& row);
};
