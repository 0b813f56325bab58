#pragma once
#include <tsl/ordered_map.h>

#include <unordered_map>

#include "Brisol/tables/ItemCounts.h"
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

enum class eEquipAffix_wq_AffixType : std::int32_t {
    eAffixType_None,
    eAffixType_1,
    eAffixType_2,
    eAffixType_3,
    eAffixType_4,
    eAffixType_5,
    eAffixType_6,
    eAffixType_7,
    eAffixType_8,
    eAffixType_9,
    eAffixType_10,
    eAffixType_11,
    eAffixType_12,
    eAffixType_13,
    eAffixType_14,
    eAffixType_15,
    eAffixType_16,
    eAffixType_17,
    eAffixType_18,
    eAffixType_19,
    eAffixType_20,
    eAffixType_21,
    eAffixType_22,
    eAffixType_23,
    eAffixType_24,
    eAffixType_25,
    eAffixType_26,
    eAffixType_27,
    eAffixType_Max,
};
inline constexpr EnumText kEquipAffix_wq_AffixType[] = {
    {""},   {"1"},  {"2"},  {"3"},  {"4"},  {"5"},  {"6"},  {"7"},  {"8"},  {"9"},
    {"10"}, {"11"}, {"12"}, {"13"}, {"14"}, {"15"}, {"16"}, {"17"}, {"18"}, {"19"},
    {"20"}, {"21"}, {"22"}, {"23"}, {"24"}, {"25"}, {"26"}, {"27"},
};

/// An affix: an attribute that a piece of equipment can carry, within a range of values.
struct CEquipAffix_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nAffixType = 0;
    std::string m_strItemName;  // first word of its line in the tips
    std::string m_strAddAttr;
    std::int32_t m_nWeight = 0;
    std::string m_strColor;  // of that line
    // Made from m_strAddAttr.
    std::int32_t m_nAddAttr_Type = 0;  // an AttributeEffect::EAttriType
    std::int32_t m_nAddAttr_Index = 0;
    std::int32_t m_nAddAttr_Min = 0;
    std::int32_t m_nAddAttr_Max = 0;

    bool IsPercent() const { return m_nAddAttr_Index >= 100; }
    std::int32_t AttriIndex() const { return m_nAddAttr_Index % 100; }
};

class CEquipAffix_wqTable : public Table<CEquipAffix_wqTable, CEquipAffix_wqPair> {
public:
    static constexpr std::string_view kTable = "EquipAffix_wq";
    static inline const Column<CEquipAffix_wqPair> kColumns[] = {
        &CEquipAffix_wqPair::m_nID,         &CEquipAffix_wqPair::m_nAffixType,
        &CEquipAffix_wqPair::m_strItemName, &CEquipAffix_wqPair::m_strAddAttr,
        &CEquipAffix_wqPair::m_nWeight,     &CEquipAffix_wqPair::m_strColor,
    };

    const CEquipAffix_wqPair* GetEquipAffix_wqPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CEquipAffix_wqPair& row);
};

struct CEquipSuit_wqPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strNameES;
    std::int32_t m_nEquipID1 = 0;  // item ids; a part may be missing
    std::int32_t m_nEquipID2 = 0;
    std::int32_t m_nEquipID3 = 0;
    std::int32_t m_nEquipID4 = 0;
    std::int32_t m_nEquipID5 = 0;
    std::int32_t m_nEquipID6 = 0;
    std::string m_strEffects1;  // for one number of parts worn, the next two for others
    std::string m_strEffects2;
    std::string m_strEffects3;
    std::vector<std::int32_t> LstSuitPartItemId;
    tsl::ordered_map<std::int32_t, std::vector<AttributeEffect>> DictSuitEffects;  // by number of parts worn

    std::int32_t SuitPartCount() const { return static_cast<std::int32_t>(LstSuitPartItemId.size()); }
    bool IsSuitPart(std::int32_t nItemId) const;
    /// What just so many parts give, or none.
    const std::vector<AttributeEffect>* GetAttributeEffectsByPartCount(std::int32_t nPartCount) const;
};

/// Equipment that gives more when several parts of it are worn together.
class CEquipSuit_wqTable : public Table<CEquipSuit_wqTable, CEquipSuit_wqPair> {
public:
    static constexpr std::string_view kTable = "EquipSuit_wq";
    static inline const Column<CEquipSuit_wqPair> kColumns[] = {
        &CEquipSuit_wqPair::m_nID,         &CEquipSuit_wqPair::m_strName,
        &CEquipSuit_wqPair::m_strNameES,   &CEquipSuit_wqPair::m_nEquipID1,
        &CEquipSuit_wqPair::m_nEquipID2,   &CEquipSuit_wqPair::m_nEquipID3,
        &CEquipSuit_wqPair::m_nEquipID4,   &CEquipSuit_wqPair::m_nEquipID5,
        &CEquipSuit_wqPair::m_nEquipID6,   &CEquipSuit_wqPair::m_strEffects1,
        &CEquipSuit_wqPair::m_strEffects2, &CEquipSuit_wqPair::m_strEffects3,
    };

    const CEquipSuit_wqPair* GetEquipSuit_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The suits that the item is a part of, or none.
    const std::vector<std::int32_t>* GetSuitIdsByItemId(std::int32_t nItemId) const;

    void LoadPair(CEquipSuit_wqPair& row);

private:
    std::unordered_map<std::int32_t, std::vector<std::int32_t>> m_dictItemSuits;
};

struct CJingLian_wqPair {
    std::int32_t m_nLevelID = 0;  // that the equipment has now
    std::string m_strName;
    std::string m_strAffixCount;
    std::int32_t m_nMoney = 0;  // of the step to the next level, as the materials
    ItemCounts m_dictAffixCount;
};

/// What refining a piece of equipment takes.
class CJingLian_wqTable : public Table<CJingLian_wqTable, CJingLian_wqPair> {
public:
    static constexpr std::string_view kTable = "JingLian_wq";
    static inline const Column<CJingLian_wqPair> kColumns[] = {
        &CJingLian_wqPair::m_nLevelID,
        &CJingLian_wqPair::m_strName,
        &CJingLian_wqPair::m_strAffixCount,
        &CJingLian_wqPair::m_nMoney,
    };

    const CJingLian_wqPair* GetJingLian_wqPair(std::int32_t nLevel) const { return Find(nLevel); }

    void LoadPair(CJingLian_wqPair& row);
};
