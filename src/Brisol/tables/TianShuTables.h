#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CTianShu_LvPair {
    std::int32_t m_nLevel = 0;
    std::int32_t m_nLibID = 0;
    std::string m_strConsumeItem;
    std::string m_strThroughItem;
    std::int32_t m_nHpMax = 0;  // what training can reach at this level
    std::int32_t m_nAttMax = 0;
    std::int32_t m_nDefMax = 0;
    std::int32_t m_nTotalHp = 0;
    std::int32_t m_nTotalAtt = 0;
    std::int32_t m_nTotalDef = 0;

    SReward m_ConsumeItem;  // what a training costs, made from m_strConsumeItem
    SReward m_ThroughItem;  // what the breakthrough to the next level costs, made from m_strThroughItem
};

/// The levels of a hero's heavenly book.
class CTianShu_LvTable : public Table<CTianShu_LvTable, CTianShu_LvPair> {
public:
    static constexpr std::string_view kTable = "TianShu_Lv";
    static inline const Column<CTianShu_LvPair> kColumns[] = {
        &CTianShu_LvPair::m_nLevel,         &CTianShu_LvPair::m_nLibID,   &CTianShu_LvPair::m_strConsumeItem,
        &CTianShu_LvPair::m_strThroughItem, &CTianShu_LvPair::m_nHpMax,   &CTianShu_LvPair::m_nAttMax,
        &CTianShu_LvPair::m_nDefMax,        &CTianShu_LvPair::m_nTotalHp, &CTianShu_LvPair::m_nTotalAtt,
        &CTianShu_LvPair::m_nTotalDef,
    };

    const CTianShu_LvPair* GetTianShu_LvPair(std::int32_t nID) const { return Find(nID); }
    /// The highest level of a book; 0 for an empty table.
    std::int32_t GetLevelMax() const;

    void LoadPair(CTianShu_LvPair& row);
};

enum class eTianShu_ZS_Type : std::int32_t {
    eType_None,
    eType_1,
    eType_2,
    eType_3,
    eType_4,
    eType_5,
    eType_6,
    eType_7,
    eType_8,
    eType_Max,
};
inline constexpr EnumText kTianShu_ZS_Type[] = {{""}, {"1"}, {"2"}, {"3"}, {"4"}, {"5"}, {"6"}, {"7"}, {"8"}};

struct CTianShu_ZSPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strDesc;  // {0} stands for the value that the move adds
    std::string m_strIcon;
    std::string m_strTypeIcon;
    std::int32_t m_nType = 0;  // 1 to 6 raise a rate, 7 a base attribute, 8 a fight attribute
    std::string m_strRate;
    std::string m_strBasePro;
    std::string m_strFightPro;
    std::string m_strXuMing;
    std::string m_strDangHun;
    std::string m_strFengXue;
    std::string m_strXuRuo;
    std::string m_strShunJi;
    std::string m_strNiFan;

    struct Level {
        std::int32_t nLevel = 0;
        std::int32_t nBookLevel = 0;  // unlocks it
        float fAddPro = 0;
    };
    std::vector<Level> m_lstLevel;  // made from the column that belongs to the type

    /// The level that the move has in a book of some level; 0 before its first.
    std::int32_t GetZhaoShiLevel(std::int32_t nBookLevel) const;
    /// The level of the book that unlocks a level of the move; 0 for a level that it hasn't.
    std::int32_t GetZhaoShiUnLockLevel(std::int32_t nLevel) const;
    /// What the move adds at a level of its own; 0 for a level that it hasn't.
    float GetAddProVar(std::int32_t nLevel) const;
    /// Whether the move rises just when the book reaches this level.
    bool IsUpLevel(std::int32_t nBookLevel) const;
    /// The description for a book of some level.
    std::string GetDesc(std::int32_t nBookLevel) const;

private:
    const Level* FindLevel(std::int32_t nLevel) const;
};

/// The moves of heavenly books.
class CTianShu_ZSTable : public Table<CTianShu_ZSTable, CTianShu_ZSPair> {
public:
    static constexpr std::string_view kTable = "TianShu_ZS";
    static inline const Column<CTianShu_ZSPair> kColumns[] = {
        &CTianShu_ZSPair::m_nID,       &CTianShu_ZSPair::m_strName,     &CTianShu_ZSPair::m_strDesc,
        &CTianShu_ZSPair::m_strIcon,   &CTianShu_ZSPair::m_strTypeIcon, &CTianShu_ZSPair::m_nType,
        &CTianShu_ZSPair::m_strRate,   &CTianShu_ZSPair::m_strBasePro,  &CTianShu_ZSPair::m_strFightPro,
        &CTianShu_ZSPair::m_strXuMing, &CTianShu_ZSPair::m_strDangHun,  &CTianShu_ZSPair::m_strFengXue,
        &CTianShu_ZSPair::m_strXuRuo,  &CTianShu_ZSPair::m_strShunJi,   &CTianShu_ZSPair::m_strNiFan,
    };

    const CTianShu_ZSPair* GetTianShu_ZSPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CTianShu_ZSPair& row);
};

struct CTianShu_BlPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nLibID = 0;
    std::int32_t m_nProID = 0;
    std::int32_t m_nProportion = 0;
    std::int32_t m_nWeight = 0;
    std::string m_strIcon;  // lights up for the multiplier
};

/// The multipliers of a training, one of which the server names with each.
class CTianShu_BlTable : public Table<CTianShu_BlTable, CTianShu_BlPair> {
public:
    static constexpr std::string_view kTable = "TianShu_Bl";
    static inline const Column<CTianShu_BlPair> kColumns[] = {
        &CTianShu_BlPair::m_nID,         &CTianShu_BlPair::m_nLibID,  &CTianShu_BlPair::m_nProID,
        &CTianShu_BlPair::m_nProportion, &CTianShu_BlPair::m_nWeight, &CTianShu_BlPair::m_strIcon,
    };

    const CTianShu_BlPair* GetTianShu_BlPair(std::int32_t nID) const { return Find(nID); }
};

struct CTianShu_ResetPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nLibID = 0;
    std::int32_t m_nSkillID = 0;  // the move
    std::int32_t m_nWeight = 0;
    std::string m_strDesc;
};

/// The moves that the server draws from at a reset.
class CTianShu_ResetTable : public Table<CTianShu_ResetTable, CTianShu_ResetPair> {
public:
    static constexpr std::string_view kTable = "TianShu_Reset";
    static inline const Column<CTianShu_ResetPair> kColumns[] = {
        &CTianShu_ResetPair::m_nID,     &CTianShu_ResetPair::m_nLibID,  &CTianShu_ResetPair::m_nSkillID,
        &CTianShu_ResetPair::m_nWeight, &CTianShu_ResetPair::m_strDesc,
    };

    const CTianShu_ResetPair* GetTianShu_ResetPair(std::int32_t nID) const { return Find(nID); }
};
