#pragma once
#include <cstdint>
#include <string>

class AttributeEffect;
class CItemCommon;
enum class emDanYaoShowType : std::int32_t;
enum class enumTovu_SkillClass : std::int32_t;
enum class enumTovu_XiuWei : std::int32_t;
struct SCharItem;

/// The names of things that no table lists: slots, attributes, ranks. Empty for a value that doesn't exist.
class TableCommon {
public:
    static std::string GetEquipTitle(std::int32_t nPart);       // enumTovu_Equip
    static std::string GetWeaponTypeTitle(std::int32_t nType);  // 0 to 4
    static std::string GetBaseAttriTitle(std::int32_t nIndex);  // enumTovu_BaseAttr
    static std::string GetPotentialTitle(std::int32_t nIndex);  // enumTovu_XiuWei or enumTovu_XiuWei_Group
    static std::string GetFightAttriTitle(std::int32_t nType);  // enumTovu_FightingLV2
    static std::string GetCampTitle(std::int32_t nCamp);        // enumTovu_Camp
    static std::string GetSkillRankTitle(std::int32_t nRank);   // enumTovu_Skill_Pinjie
    static std::string GetSkillClass_WQ(std::int32_t nClass);   // enumTovu_SkillClass
    static std::string GetFightLV2AttName_WQ(std::int32_t nIndex);  // the first eight enumTovu_FightingLV2
    static std::string GetBookRankTitle(std::int32_t nRank);        // enumTovu_BookRank
    static std::string GetJingLianRankTitle(std::int32_t nRank);    // 0 to 3
    static std::string GetHealthStatusTitle(std::int32_t nStatus);  // enumTovu_HealthStatus
    static std::string GetMaterialTypeName(std::int32_t nType);     // 1 to 5

    static std::string GetSkillPinjin(std::int32_t nRank);
    /// Stage and step, 1 to 10 each, or a level from 1 to 100.
    static std::string GetSkillLevel_WQ(std::int32_t nBreach, std::int32_t nAdvance);
    static std::string GetSkillLevel_WQ(std::int32_t nLevel);
    static std::string GetSkillLevelNotPinjie_WQ(std::int32_t nBreach);
    /// "name +5"
    static std::string GetFightLV2AttNameAndValue(std::int32_t nIndex, std::int32_t nValue);
    static std::string GetEffectTextFmt1(const AttributeEffect& effect);
    /// What a pill raises; `nVarType` says which attribute of the group.
    static std::string GetDanYaoArrName(emDanYaoShowType eType, std::int32_t nVarType);

    /// The rank and what is reached above it. The last level of a piece still belongs to the rank below.
    static std::string GetJingLianTitle(std::int32_t nLevel, bool bMax);
    static std::string GetJingLianTitle(const SCharItem& item);
    /// 0 for what can't be refined.
    static std::int32_t GetJingLianMaxLevel(const CItemCommon* item);

    static enumTovu_XiuWei GetCampMajorWuXueType(std::int32_t nCamp);
    /// eWqSkillClass_max for no proficiency.
    static enumTovu_SkillClass GetSkillClass(enumTovu_XiuWei eType);

    /// Whether a barrier of the map lets the player through; else `strDesc` tells why not.
    static bool IsCanPassCollider(std::int32_t nColliderID, std::string& strDesc);
};
