#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/SkillRecords.h"

// What the game knows of each kind of item, skill and status. The item database holds them for the whole
// process; everybody else only reads them.

enum class enumItemType : std::uint8_t {
    ITEMTYPE_RESTORE,
    ITEMTYPE_WEAPON,
    ITEMTYPE_ARMOUR,
    ITEMTYPE_SKILL,
    ITEMTYPE_OTHER,
    ITEMTYPE_STONE,
    ITEMTYPE_STATUS,
    ITEMTYPE_ACTION,
    ITEMTYPE_REEL,
    ITEMTYPE_MATERIAL,
    ITEMTYPE_MEDAL,
    ITEMTYPE_TASK,
    ITEMTYPE_TOOL,
    ITEMTYPE_GEM,
    ITEMTYPE_CREATEITEMRULE,
    ITEMTYPE_CARD,
    ITEMTYPE_CRYSTAL,
    ITEMTYPE_PURSUETOOL,
    ITEMTYPE_FRIENDTOOL,
    ITEMTYPE_SUMMONTOOL,
    ITEMTYPE_PET,
    ITEMTYPE_DROME,
    ITEMTYPE_MAX,
};

constexpr std::uint16_t kNoItem = 65535;

/// Where a text lies in the item file.
struct ItemText {
    std::uint32_t offset = 0;
    std::uint16_t length = 0;
};

// The records of the file: a header, and for some types a tail.

struct ItemHeader {
    std::uint16_t ustItemID = kNoItem;
    ItemText itemName{};
    ItemText itemDesc{};
    std::uint32_t dwCost = 0;
    std::int16_t stLevelReq = 0;
    std::uint16_t ustLevel = 0;  // quality grade, 1 to 5
    enumItemType ucItemType{};
    ItemText iconInItemBag{};
    std::uint8_t bIsCanSellShop = 0;
    std::uint8_t bPickUseitem = 0;  // whether players use it from the bag: boxes, companion pets
    std::uint8_t nPackType = 0;
    std::array<std::int16_t, 5> shUseGetSkill{};  // for a pet item, the first is the companion pet's id
    std::uint32_t dwRandomMoney = 0;
    std::uint32_t dwRandomSliver = 0;
    std::uint8_t ucRedType = 0;        // special icon effect, 0 for none
    std::uint8_t bExclusive2 = 0;      // whether pieces share a bag slot
    std::int32_t nAddResult_Type = 0;  // an emDanYaoShowType: what using it raises
    std::int32_t nAddResult_VarType = 0;
    std::int32_t nAddResult_Var = 0;
    std::int32_t nLimitUseCount = 0;  // by one hero
};
static_assert(wire_size<ItemHeader> == 68);

struct EquipTail {
    std::uint16_t ustCanEquipPart = 0;                    // an enumTovu_Equip
    std::int16_t stEquipClass = 0;                        // of weapons: fist, blade, sword, staff from 1
    std::array<std::uint8_t, 17> abEquipProfessionReq{};  // by profession, whether it may wear the piece
    std::int16_t sPartCount = 0;
    std::uint16_t sSuitID = kNoItem;
    std::uint16_t ustIntensifyIndex = 0;
    std::uint8_t bRandInitHole = 0;
    std::uint8_t ucMinRandInitHole = 0;
    std::uint8_t ucMaxRandInitHole = 0;
    std::uint8_t bInitHoleCanEnchase = 0;
    std::uint8_t ucMaxHole = 0;
    std::uint8_t ucMaxAddHole = 0;
    std::uint8_t ucAddAttriCalcType = 0;  // how refining raises the attributes: 1 by stages, 2 by table
    std::array<SAddAttributeStep, 5> sAddAttrValue{};
    std::int64_t nNeedExp = 0;
    std::int64_t nAddPower = 0;
    std::array<SAffixTypeGroup, 7> sAffixTypeGroups{};
    std::array<std::int32_t, 6> sAffixNumPercent{};
    std::uint32_t uiAffixNumPercentTotal = 0;
    std::array<SAffixReBItem, 6> sAffixReBItem{};
    std::uint16_t ustNeedWearLevel = 0;
    std::array<SAttributeData, 4> sNeedWearPro{};
    std::uint16_t ustQuality_Min = 0;  // the refine stages that raise it, from 0
    std::uint16_t ustQuality_Max = 0;
};
static_assert(wire_size<EquipTail> == 876);

struct SkillTail {
    ItemText skillName{};
    std::uint16_t ustPrepTime = 0;
    std::uint16_t ustSkillMaxLvl = 0;
    ItemText skillEffect{};
    std::array<std::int16_t, 5> ustAddAttrIndex{};
    std::array<std::int32_t, 5> nAddAttrValue{};       // at level 1
    std::array<std::int32_t, 5> nAddAttrValue_Grow{};  // for each further level
    std::array<SSkillAddStatus, 10> ustMeAddStatusID{};
    std::array<SSkillAddStatus, 10> ustDstAddStatusID{};
    std::array<std::uint16_t, 5> ustClearStatus{};
    std::int16_t stSkillType = 0;
    std::int16_t shMaxTargetNum = 1;
    std::array<std::int8_t, 10> cLearnProfessionReq{};
    std::array<std::int16_t, 5> stSkillNeed{};
    std::int16_t stWeaponNeed = 0;
    std::int16_t stNeedType = 0;
    std::int16_t shPassiveSkillTarget = 0;
    std::int16_t stSkillQuality = 0;
    std::int16_t stSkillClass = 0;  // an enumTovu_SkillClass
    float fQualityMod = 0;
    std::array<SSkillGrowValue, 5> sSkillGrowValue{};
    std::array<SSkillGrowValue, 3> sTuPoAttr{};
    float fPowerMod = 0;
    ItemText skillColor{};
    std::uint16_t ustNeedCamp = 0;
    std::array<SSkillGrowValue, 4> sNeedPro{};
    SSkillGrowValue sNeedRepair{};  // which proficiency of the hero must reach what
    std::uint16_t ustHurtType = 0;
    SSkill_HeroHarm sHeroHarm{};
    std::int32_t nMonsterHarm = 0;
    std::int32_t nMijiId = 0;  // the manual that teaches it
    std::int32_t nMijiJieShu = 0;
    std::array<SSkill_Coefficient, 5> sAttr_xs{};
    SSkill_Coefficient sHeroHarm_xs{};
    SSkill_Coefficient sMonsterHarm_xs{};
};
static_assert(wire_size<SkillTail> == 564);

struct StatusTail {
    bool bAvail = false;
    std::int32_t nStatusHitRate = 0;
    std::int32_t iDurationTime = 0;
    std::int16_t stActualTime = 0;
    std::int32_t iBalanceDelayTime = 0;
    std::int16_t stType = 0;
    std::int16_t stPriority = 0;
    bool bIsCanCong = false;
    std::int32_t nSuperpositionCount = 0;
    bool bNotAttack = false;
    bool bNotChant = false;
    bool bIsClearDamgeStatus = false;
    float fAddExpMul = 0;
    float fAddSkillExpMul = 0;
    bool bIsClearByDead = false;
    std::int32_t nRestoreType = 0;
    bool bFolowSkillLv = false;
    std::int32_t nXiXue = 0;
    std::int32_t nToxicDeepenPer = 0;
    std::int32_t nZhongDu = 0;
    std::int32_t nLiuXue = 0;
    bool bHunLuan = false;
    std::int32_t nHuiFu = 0;
    std::int32_t nJianMian = 0;
    bool bMianKong = false;
    bool bBiZhong = false;
    bool bBiPo = false;
    std::array<std::int32_t, 10> nChangeAttrIndex{};
    std::array<std::int32_t, 10> nChangeAttrValue{};
    std::array<std::int32_t, 10> nChangeAttrPerIndex{};
    std::array<std::int32_t, 10> nChangeAttrPerValue{};
};
static_assert(wire_size<StatusTail> == 229);

struct ReelTail {
    std::uint16_t ustAddStoneID = 0;
    std::uint16_t ustAddSkillID = 0;  // the skill that the manual teaches
    std::array<std::uint8_t, 10> abEquipProfessionReq{};
};
static_assert(wire_size<ReelTail> == 14);

struct MaterialTail {
    std::uint16_t ustMItemID = 0;
    std::uint16_t ustCount = 0;
    float fBulkMax = 0, fBulkMin = 0;
    float fRigidityMax = 0, fRigidityMin = 0;
    float fIntensityMax = 0, fIntensityMin = 0;
    float fToughnessMax = 0, fToughnessMin = 0;
    float fDensityMax = 0, fDensityMin = 0;
    std::int16_t stMaterialType = 0;
    std::int16_t stRepairValue = 0;
    float fAddIntensifyRate = 0;
    std::int16_t stRestoreChildType = 0;
    std::int16_t stMaterialLevel = 0;
};
static_assert(wire_size<MaterialTail> == 56);

/// Every definition; those with a tail are of one of the classes below.
class CItemCommon : public ItemHeader {
public:
    virtual ~CItemCommon() = default;

    std::string strItemName, strItemDesc, strIconInItemBag;

    bool Is(enumItemType type) const { return ucItemType == type; }
    bool IsEquip() const { return Is(enumItemType::ITEMTYPE_WEAPON) || Is(enumItemType::ITEMTYPE_ARMOUR); }
    /// Whether every piece takes a bag slot of its own.
    bool IsExclusive() const { return bExclusive2 == 0; }
};

class CItemEquip : public CItemCommon, public EquipTail {};

class CItemSkill : public CItemCommon, public SkillTail {
public:
    std::string strSkillName, strSkillEffect, strSkillColor;

    std::int32_t GetGrowValueSum() const {
        std::int32_t sum = 0;
        for (const SSkillGrowValue& value : sSkillGrowValue) sum += value.stAddValue;
        return sum;
    }
};

class CItemStatus : public CItemCommon, public StatusTail {
public:
    bool IsNeedRet() const { return nRestoreType > 0; }
};

class CItemReel : public CItemCommon, public ReelTail {};
class CCreateMaterial : public CItemCommon, public MaterialTail {};
