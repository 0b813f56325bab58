#pragma once
#include <array>

#include "PellorEngine/Table.h"

enum class eMonster_MonsterType : std::int32_t {
    eMonsterType_None,
    eMonsterType_Normal,
    eMonsterType_Boss,
    eMonsterType_Max,
    // What is counted among the monsters, though it fights nobody.
    eMonsterType_Trap,
    eMonsterType_Box,
    eMonsterType_BlockItem,
    eMonsterType_Truck,
};

// The names in the content file, by value.
inline constexpr EnumText kMonster_MonsterType[] = {
    {}, {"Normal"}, {"Boss"}, {}, {"Trap"}, {"Box"}, {"BlockItem"}, {"Truck"},
};

struct CMonsterPair {
    std::int32_t m_nMonsterID = 0;
    std::string m_strMonsterName;
    std::int32_t m_nResID = 0;  // resource of the model
    std::int32_t m_nLevel = 0;
    std::string m_strSkillID;
    std::string m_strIconId;
    std::int32_t m_nInitialPower = 0;  // fighting power that players are told of
    std::int32_t m_nAttack = 0;
    std::int32_t m_nDef = 0;
    std::int32_t m_nHp = 0;
    std::int32_t m_nDamCut = 0;
    std::int32_t m_nHit = 0;
    std::int32_t m_nDodge = 0;
    std::int32_t m_nSpeed = 0;
    std::int32_t m_nWard = 0;
    std::string m_strDesc;
    std::int32_t m_nPos = 0;
    std::string m_strTaskID;
    std::int32_t m_nDropMoney = 0;
    float m_fBodyModify = 0;      // scale of the model
    std::int32_t m_nFaceDir = 0;  // degrees
    std::int32_t m_nExp = 0;
    std::int32_t m_nPotential = 0;
    std::int32_t m_nChivalrous = 0;
    std::int32_t m_nDuXingJiaShen = 0;
    std::int32_t m_nKangDuJianShang = 0;
    std::string m_strMonsterType;
    std::string m_strNeiGong;
    std::string m_strQingGong;
    std::int32_t m_nNameHight = 0;    // of the name above the model; below 1 stands for 10
    std::int32_t m_nShadowResId = 0;  // resource; 0 for no shadow

    // The skills that a monster chooses from when the client moves it. No column gives them yet.
    std::array<std::int32_t, 3> iSkillID{};
    std::array<std::int16_t, 3> stSkillLevel{};
    std::array<std::int16_t, 3> stSkillRate{};  // percent

    eMonster_MonsterType GetMonsterType() const {
        return EnumValue<eMonster_MonsterType>(kMonster_MonsterType, m_strMonsterType);
    }
};

/// The monsters.
class CMonsterTable : public Table<CMonsterTable, CMonsterPair> {
public:
    static constexpr std::string_view kTable = "Monster";
    static inline const Column<CMonsterPair> kColumns[] = {
        &CMonsterPair::m_nMonsterID,
        &CMonsterPair::m_strMonsterName,
        &CMonsterPair::m_nResID,
        &CMonsterPair::m_nLevel,
        &CMonsterPair::m_strSkillID,
        &CMonsterPair::m_strIconId,
        &CMonsterPair::m_nInitialPower,
        &CMonsterPair::m_nAttack,
        &CMonsterPair::m_nDef,
        &CMonsterPair::m_nHp,
        &CMonsterPair::m_nDamCut,
        &CMonsterPair::m_nHit,
        &CMonsterPair::m_nDodge,
        &CMonsterPair::m_nSpeed,
        &CMonsterPair::m_nWard,
        &CMonsterPair::m_strDesc,
        &CMonsterPair::m_nPos,
        &CMonsterPair::m_strTaskID,
        &CMonsterPair::m_nDropMoney,
        &CMonsterPair::m_fBodyModify,
        &CMonsterPair::m_nFaceDir,
        &CMonsterPair::m_nExp,
        &CMonsterPair::m_nPotential,
        &CMonsterPair::m_nChivalrous,
        &CMonsterPair::m_nDuXingJiaShen,
        &CMonsterPair::m_nKangDuJianShang,
        {&CMonsterPair::m_strMonsterType, kMonster_MonsterType},
        &CMonsterPair::m_strNeiGong,
        &CMonsterPair::m_strQingGong,
        &CMonsterPair::m_nNameHight,
        &CMonsterPair::m_nShadowResId,
    };

    const CMonsterPair* GetMonsterPair(std::int32_t nID) const { return Find(nID); }
    /// Where the first monster of that name stands in the file, from 0; -1 for an unknown name.
    std::int32_t FindMonsterIndexByName(std::string_view strName) const;
    /// The first monster of that name, or none.
    const CMonsterPair* GetMonsterByName(std::string_view strName) const;
    /// Any monster; none for an empty table.
    const CMonsterPair* RandomGetMonsterPair() const;

    void LoadPair(CMonsterPair& row);
};
