#pragma once
#include <array>

#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

class CItemSkill;
struct CClientSkillPair;

enum class eskill_SkillType : std::int32_t { eSkillType_None, eSkillType_1, eSkillType_0, eSkillType_Max };
inline constexpr EnumText kskill_SkillType[] = {{""}, {"1"}, {"0"}};
enum class eskill_NeedType : std::int32_t { eNeedType_None, eNeedType_0, eNeedType_1, eNeedType_Max };
inline constexpr EnumText kskill_NeedType[] = {{""}, {"0"}, {"1"}};

struct CskillPair {
    std::int32_t m_nSkillID = 0;
    std::string m_strSkillName;
    std::string m_strSkillNameES;
    std::int32_t m_nCastSpeed = 0;
    std::int32_t m_nmaxskilllv = 0;
    std::string m_strSkillEffect;
    std::string m_strAddAttr1;  // attribute*value
    std::string m_strAddAttr2;
    std::string m_strAddAttr3;
    std::string m_strAddAttr4;
    std::string m_strAddAttr5;
    std::string m_strAddStatus_me;
    std::string m_strAddStatus_Target;
    std::string m_strStatusDispel;
    std::int32_t m_nSkillType = 0;
    std::int32_t m_naoenum = 0;  // the most targets of a cast
    std::string m_strJobNeed;    // professions that may learn the skill; -1 for all
    std::int32_t m_nweapontype = 0;
    std::int32_t m_nNeedType = 0;
    std::int32_t m_nPassiveSkillTarget = 0;
    std::int32_t m_nSkillQuality = 0;
    std::int32_t m_nSkillClass = 0;
    float m_fQualityMod = 0;
    std::string m_strGrowValue;
    float m_fPowerMod = 0;
    std::string m_strSkillColor;
    std::string m_strTemp;
    std::int32_t m_nNeedCamp = 0;
    std::string m_strNeedPro;
    std::string m_strNeedRepair;

    // Made from the cells above.
    std::array<std::int16_t, 5> ustAddAttrIndex{};
    std::array<std::int32_t, 5> nAddAttrValue{};
    std::vector<SSkillAddStatus> ustMeAddStatusID;
    std::vector<SSkillAddStatus> ustDstAddStatusID;
    std::vector<std::uint16_t> ustClearStatus;
    std::array<bool, 10> cLearnProfessionReq{};  // by profession
    std::array<std::int16_t, 5> stSkillNeed{};   // no column gives it
};

// A skill as the tables know it together: the client's definitions, the item database's and how it looks.

struct SkillTableElement {
    const std::vector<const CskillPair*>* m_ListSkill = nullptr;  // by level, from 1
    const CClientSkillPair* m_mhskill = nullptr;
};
struct SkillTableElement2 {
    const CItemSkill* m_itemskill = nullptr;
    const CClientSkillPair* m_mhskill = nullptr;
};

/// The client's own definitions of skills: it fights by them where there is no server.
class CskillTable : public Table<CskillTable, CskillPair> {
public:
    static constexpr std::string_view kTable = "skill";
    static inline const Column<CskillPair> kColumns[] = {
        &CskillPair::m_nSkillID,
        &CskillPair::m_strSkillName,
        &CskillPair::m_strSkillNameES,
        &CskillPair::m_nCastSpeed,
        &CskillPair::m_nmaxskilllv,
        &CskillPair::m_strSkillEffect,
        &CskillPair::m_strAddAttr1,
        &CskillPair::m_strAddAttr2,
        &CskillPair::m_strAddAttr3,
        &CskillPair::m_strAddAttr4,
        &CskillPair::m_strAddAttr5,
        &CskillPair::m_strAddStatus_me,
        &CskillPair::m_strAddStatus_Target,
        &CskillPair::m_strStatusDispel,
        &CskillPair::m_nSkillType,
        &CskillPair::m_naoenum,
        &CskillPair::m_strJobNeed,
        &CskillPair::m_nweapontype,
        &CskillPair::m_nNeedType,
        &CskillPair::m_nPassiveSkillTarget,
        &CskillPair::m_nSkillQuality,
        &CskillPair::m_nSkillClass,
        &CskillPair::m_fQualityMod,
        &CskillPair::m_strGrowValue,
        &CskillPair::m_fPowerMod,
        &CskillPair::m_strSkillColor,
        &CskillPair::m_strTemp,
        &CskillPair::m_nNeedCamp,
        &CskillPair::m_strNeedPro,
        &CskillPair::m_strNeedRepair,
    };

    const CskillPair* GetskillPair(std::int32_t nID) const { return Find(nID); }
    /// The definition of a skill that an item gives, ids 1000 to 2399 and 61001 to 64000, at a level up
    /// to 10.
    const CskillPair* GetItemSkillInfo(std::int32_t nSkillID, std::uint32_t uLevel) const;
    /// The definitions of a skill by its levels, from 1; none for an unknown skill. As the ids of a file
    /// differ there is one.
    const std::vector<const CskillPair*>* GetItemSkillList(std::int32_t nSkillID) const;

    void LoadPair(CskillPair& row);

private:
    void AddElement(const CskillPair& row) { m_mapItemSkill[row.m_nSkillID].push_back(&row); }

    std::unordered_map<std::int32_t, std::vector<const CskillPair*>> m_mapItemSkill;
};
