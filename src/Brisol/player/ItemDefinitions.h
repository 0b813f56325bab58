#pragma once
#include <map>
#include <string>
#include <string_view>

#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/SkillRecords.h"
#include "platform/Numbers.h"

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

/// The types as tables write them, by number.
inline constexpr std::string_view g_szItemType[] = {
    "restore", "weapon",   "armour", "skill",  "other", "stone", "status",         "action",
    "reel",    "material", "medal",  "task",   "tool",  "gem",   "createitemrule", "card",
    "crystal", "persue",   "friend", "summon", "pet",   "drome"};
static_assert(std::size(g_szItemType) == static_cast<std::size_t>(enumItemType::ITEMTYPE_MAX));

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

// Tails that the file doesn't have yet: its records of these types end with the header.

struct RestoreTail {
    std::uint32_t dwAddHP = 0, dwAddMP = 0, dwAddExp = 0;
    std::uint16_t ustSubStatusID = 0;
    std::uint16_t ustAddStatusID = 0;
    std::uint16_t ustAddStatusLevel = 0;
    std::uint32_t dwColdDown = 0;
    std::int16_t stColdDownType = 0;
    std::uint8_t bExpendable = 0;
    std::uint8_t bIsReliveItem = 0;
    std::uint8_t bHPAuto = 0, bMPAuto = 0;  // the item keeps what it has not yet restored
    std::uint8_t bAutoRelive = 0;
    std::uint8_t bExclusive = 0;
};
static_assert(wire_size<RestoreTail> == 30);

struct ActionTail {
    std::uint16_t ustActionID = 0;
    std::int16_t stType = 0;
    std::int16_t stSinglePlayTime = 0;
    std::int16_t stLastingPlayTime = 0;
    std::uint8_t bLastFrameRemain = 0;
};
static_assert(wire_size<ActionTail> == 9);

struct SMaterialInfo {
    std::uint16_t ustItemID = 0;
    std::uint16_t ustCount = 0;
};
static_assert(wire_size<SMaterialInfo> == 4);

struct CreateItemRuleTail {
    std::uint16_t ustTargetItemID = 0, ustTargetItemID1 = 0, ustTargetItemID2 = 0;
    std::int32_t iMaterialNum = 0;
    std::array<SMaterialInfo, 4> material{};
    std::int32_t iCreateSuccRate = 0, iCreateSuccRate1 = 0, iCreateSuccRate2 = 0;
    std::uint8_t bIntensify = 0;
    std::int32_t nNeedMenoy = 0;
    std::int32_t nSingTime = 0;
    SMaterialInfo sPropItem{};
    std::int32_t nAddRate = 0;
};
static_assert(wire_size<CreateItemRuleTail> == 55);

struct GemTail {
    std::uint16_t ucGemID = 0;
    std::int32_t nGemLevel = 0;
    std::int16_t stGemType = 0;
    std::uint16_t ustEnchaseItemID = kNoItem;
    std::int32_t nAddEnchaseRate = 0;
    std::int32_t nUseCostMoney = 0;
    std::uint16_t ustPickOutItemID = kNoItem;
    std::int32_t nPickOutRate = 0;
    std::uint16_t ustPerfectEnchaseItemID = kNoItem;
    std::uint16_t ustAddCritical = 0, ustAddCriticalDef = 0;
    std::array<std::uint16_t, 6> ustDef{}, ustAtt{};
    std::int16_t usAttSpeed = 0;
    std::uint16_t ustNormalAttackStatusID = 0, ustNormalAttackStatusLevel = 0;
    std::uint8_t bIn = 0;
    std::int16_t ustExact = 0, ustDodge = 0;
    std::array<std::uint16_t, 8> ustGemEquip{};  // ustGemEquip1 to ustGemEquip8
    std::array<float, 8> fEquipMod{};
    std::uint8_t bIsWeapon = 0;
    float fOneHandMod = 0, fDoubleHandMod = 0;
    std::int16_t stAddHp = 0, stAddMp = 0;
    std::array<std::array<std::int16_t, 2>, 8> stPartAdd{};  // stPartAdd1_1 to stPartAdd8_2
    std::array<std::int16_t, 2> stOneHandAdd{}, stDoubleHandAdd{};
    std::int16_t stAddHpRestor = 0, stAddMpRestor = 0;
    std::int32_t nPower = 0;
    std::uint32_t dwTransferMoney = 0;
};
static_assert(wire_size<GemTail> == 178);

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

    /// The effect's number.
    std::int32_t GetSkillEffect() const { return ParseNumber<std::int32_t>(strSkillEffect).value_or(0); }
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
class CItemOther : public CItemCommon {};
class CItemRestore : public CItemCommon, public RestoreTail {};
class CItemAction : public CItemCommon, public ActionTail {};
class CItemCreateItemRule : public CItemCommon, public CreateItemRuleTail {};
class CItemCard : public CItemCommon {};
class CItemCrystal : public CItemCommon {};

class CItemGem : public CItemCommon, public GemTail {
public:
    /// What it adds, by a number from 1 to 22; 0 for others.
    std::int32_t GetValueByID(std::int32_t index) const;
};

/// A set of armour and the names of its pieces.
class CSuitInfo {
public:
    CSuitInfo() = default;
    CSuitInfo(std::uint16_t suitId, std::string name) : SuitID(suitId), SuitName(std::move(name)) {}

    std::uint16_t SuitID = kNoItem;
    std::string SuitName;

    bool IsPart(std::uint16_t partId) const { return mapParts.contains(partId); }
    std::int32_t GetPartCount() const { return static_cast<std::int32_t>(mapParts.size()); }
    /// Empty for what isn't part of it.
    std::string GetPartName(std::uint16_t partId) const;
    void AddPartName(std::uint16_t partId, const std::string& name);

private:
    std::map<std::uint16_t, std::string> mapParts;
};

/// Sums of attributes and their rates.
struct CAttributeType {
    std::array<std::int16_t, 6> sAtt{}, sAttRate{}, sDam{}, sDamRate{}, sDef{}, sDefRate{}, stAddBase{},
        stAddBaseRate{};
    std::array<std::int16_t, 2> sCap{}, sCapRate{};
    std::array<std::int16_t, 8> sAux{}, sAuxRate{};
};

/// What a suit gives once enough of it is worn.
struct CActivatePropect {
    std::array<std::uint8_t, 42> abEquipProfessionReq{};
    std::array<std::int16_t, 6> sAtt{}, sDam{}, sDef{}, stAddBaseAttr{};
    std::int32_t nHpMax = 0;
    std::int16_t sHpMaxPer = 0, sMpMax = 0, sMpMaxPer = 0, sDodge = 0, sExact = 0, sCritical = 0;
};
