#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Brisol/tables/ItemCounts.h"
#include "Brisol/tables/SharedEnums.h"
#include "platform/Math.h"

/// What a manual, an acupoint or a suit of equipment adds to a hero.
class AttributeEffect {
public:
    enum class EAttriType : std::int32_t {
        eType_None,
        eType_Exp,
        eType_HealthState,
        eType_BaseAttri,
        eType_PotentialAttri,
        eType_Justice,
        eType_FightAttri,
        eType_Energy,
        eType_Max,
    };

    /// Indexes from here on are those of percentages.
    static constexpr std::int32_t PERCENT_MASK = 100;

    AttributeEffect() = default;
    AttributeEffect(EAttriType eType, std::int32_t nIndex, std::int32_t nValue)
        : m_eAttriType(eType), m_nAttriIndex(nIndex), m_nAttriValue(nValue) {}
    explicit AttributeEffect(std::string_view strValueCfg) { ParseValueCfg(strValueCfg); }

    /// The valid effects of a list "type*index*value|...".
    static std::vector<AttributeEffect> ParseList(std::string_view strList);

    /// Reads "type*index*value"; a value that is no number counts as 0. False for any other count of values,
    /// which changes nothing.
    bool ParseValueCfg(std::string_view strValueCfg);

    bool IsValid() const {
        return m_eAttriType > EAttriType::eType_None && m_eAttriType < EAttriType::eType_Max;
    }
    /// Whether the value is a percentage: the index in the file is then 100 higher.
    bool IsPercent() const { return m_nAttriIndex >= PERCENT_MASK; }
    EAttriType AttriType() const { return m_eAttriType; }
    std::int32_t AttriIndex() const { return m_nAttriIndex % PERCENT_MASK; }
    std::int32_t AttriValue() const { return m_nAttriValue; }

private:
    EAttriType m_eAttriType = EAttriType::eType_Max;
    std::int32_t m_nAttriIndex = 0;
    std::int32_t m_nAttriValue = 0;
};

/// Key and value pairs of table cells. A slot without a pair has the key that it was filled with at first.
struct WQCommon {
    struct SCommonKeyValue {
        std::uint32_t unKey = 0;
        std::uint32_t unValue = 0;
        std::uint32_t unValue2 = 0;

        void DefInit(std::uint32_t unDefValue) { unKey = unValue = unValue2 = unDefValue; }
        bool Null(std::uint32_t unVerify) const { return unKey == unVerify; }
    };
    struct SCommonKeyValueFloat {
        std::uint32_t unKey = 0;
        float fValue = 0;

        void DefInit(float fDefValue) {
            fValue = fDefValue;
            unKey = static_cast<std::uint32_t>(static_cast<std::int64_t>(fDefValue));
        }
        bool Null(std::uint32_t unVerify) const { return unKey == unVerify; }
    };

    /// Whether it is the place of a companion pet in the player's list.
    static bool UsableAPetIdx(std::int32_t nValue) { return nValue >= 1 && nValue <= 100; }
};

// Records that messages carry.

struct Point {
    std::uint32_t x = 0;
    std::uint32_t y = 0;
};

/// An item of the bag that an intensify message names.
struct S_AdvanceInfo {
    std::uint16_t ustItemID = 65535;
    std::int32_t nPackIndex = -1;
    std::int16_t stSrcType = 0;
};

/// An attribute of a hero and its value.
struct SSkillGrowValue {
    std::int16_t stProIndex = 0;
    std::int16_t stAddValue = 0;
};

/// An aptitude of a hero.
struct SBronRepairData {
    std::int16_t stIndex = 0;
    std::int16_t stVar = 0;
    float ftAptitude = 0;  // thousandths

    float GetAptitudeProportionalValue() const { return ftAptitude / 1000; }
};

struct SRefundMaterial {
    std::uint16_t ustItemId = 65535;
    std::int64_t nItemCount = 0;
};

/// The new value of an attribute: a fraction for the move rate, else a whole number.
struct SCharAttrChangeUnionData {
    float fValue = 0;
    std::int64_t i64Value = 0;
};

struct StCharGods {
    enumGodliness enmGodClan = enumGodliness::Gods_Neutral;
    std::int16_t stGodLevel = 0;
    std::uint8_t btGodSkillPoint = 0;
    std::int32_t nGodValue = 0;
    std::int32_t nGodTotlaValue = 0;
};

/// The battlefield that a character is on.
struct StCharBattle {
    BattleFieldType enmBattleType = BattleFieldType::BFType_Max;
    std::int32_t nBattleID = -1;
};

/// What the server says of a monster or an item of the scene.
struct S_NpcProperty {
    std::int32_t nNpcID = 0;
    std::uint16_t nLevel = 0;
    std::uint16_t x = 0;
    std::uint16_t y = 0;
    std::uint8_t byType = 0;
    std::int32_t nHPCur = 0;
    std::int32_t nHPMaxCur = 0;
    std::uint16_t nMoveSpeedLevel = 0;
    std::uint8_t nOccupation = 0;
};

/// What the server says of a pet that fights along.
struct S_PetProperty {
    std::uint64_t nMasterUID = 0;
    std::int32_t nPetID = 0;
    std::int32_t nPetdbid = 0;
    std::int32_t nCurHP = 0;
    std::int32_t nCurHPMax = 0;
    std::uint32_t nPetState = 0;
    std::string szPetName;  // up to 32 bytes, as is the other
    std::int32_t nMoveSpeed = 0;
    std::uint16_t x = 0;
    std::uint16_t y = 0;
    float fCurDir = 0;
    std::string szMasterName;
    std::int32_t nLevel = 0;
    std::int32_t nMoveSpeedLevel = 0;
};

struct SNewGuild_PlayerBasicInfo {
    std::int32_t nDBID = 0;
    std::int32_t nGuildID = 0;
    std::int16_t shLevel = 0;
    std::uint16_t usProfession = 0;
    std::string szCharacterName;  // up to 33 bytes
    float fAreaX = 0;
    float fAreaY = 0;
};

/// Which part of a log is asked for.
struct SQueryLanguageBase {
    std::int16_t QStartIndex = 0;
    std::int16_t QLogNum = 0;
};

struct SSmelt_SelectInfo {
    std::uint16_t ustBagIndex = 0;
    bool bSelect = false;
};

/// The forgings of a piece of equipment.
enum class eForgeItemType : std::int32_t { eforge_null, eforge_normal, eforge_god };

struct S_TaskCntInfo {
    std::int32_t nTaskID = -1;
    std::int32_t nCnt = 0;
    std::int32_t nDay = -1;
};

struct SReward {
    std::int32_t nItemID = 0;
    std::int32_t nItemCnt = 0;
};

/// Adds the first items of a table cell, "item*count" with '|' between them. One that is listed twice counts
/// twice; a part that reads otherwise is left out and gives false.
bool ReadItemCounts(std::string_view cell, ItemCounts& items, std::size_t max = 1000);

/// The statuses that a skill gives from a level on.
struct SSkillAddStatus {
    std::uint16_t ustSkillLevel = 0;
    std::array<std::uint16_t, 5> ustStatusID{};
};

/// The NPC that a task leads to.
struct GuideNpc {
    std::int32_t nMapID = 0;
    std::int32_t nStatus = 0;
    std::int32_t nType = 0;
    std::int32_t nNpcID = 0;
};

/// A daily task of the configuration.
struct CDailyCfg {
    std::int32_t nTaskID = 0;
    std::int32_t nTaskCount = 0;
    std::int32_t nBaseExp = 0;
    std::int32_t nBaseMoney = 0;
    std::string strIconPath;
    std::string strName;
    std::string strIntro;
    std::string strHyber;
    std::int32_t nEventListID = 0;
};

/// The wanted tasks of a range of levels, with what drawing new ones changes for each number of stars.
struct STableWanted {
    std::int32_t nLevelRange = 0;
    std::array<float, 5> fAmplificationExp{};
    std::array<std::int32_t, 5> nAutoRefRate{};
    std::array<std::int32_t, 5> nOnceRefRate{};
    std::array<std::int32_t, 5> nAllRefRate{};
    std::vector<CDailyCfg> vecTaskList;

    /// Reads the four arrays, each from "a*b*c*d*e". False when one reads otherwise; then nothing changes.
    bool AddWanted(std::string_view szText, std::string_view szText1, std::string_view szText2,
                   std::string_view szText3);
};

/// A daily task as windows show it.
struct SDailyInfo {
    std::int32_t nIndex = 0;
    std::int32_t nTaskID = 0;
    std::string strName;
    std::string strIntro;
    std::string strCount;
    std::string strHyber;
    std::int32_t nCurCount = 0;
    std::int32_t nMaxFreeCount = 0;
    std::int32_t nNeedGold = 0;
    std::int32_t nCurStarLevel = 0;
    std::int32_t nReward_Money = 0;
    std::int32_t nReward_Exp = 0;
    bool bCanDeliver = false;
    bool bCanFree = false;
    std::int32_t nEventListID = 0;
};

/// An achievement of the configuration.
struct CAchCfg {
    std::int32_t nTaskID = 0;
    std::int32_t nTaskCount = 0;
    std::int32_t nPremiseID = 0;
    std::int32_t nMinLevel = 0;
    std::int32_t nMaxLevel = 0;
    std::int32_t nGold = 0;
    std::int32_t nMoney = 0;
    std::uint16_t ustItemID = 65535;
    std::int32_t nItemCnt = 0;
    std::string strIconPath;
    std::string strName;
    std::string strIntro;
    std::string strHyber;

    /// These read "item*count" and "lowest*highest". Another count of values changes nothing; false when a
    /// value is no number.
    bool AddItemInfo(std::string_view strInfo);
    bool SetLevelInterval(std::string_view strInfo);
};

/// An achievement as the quest log shows it.
struct SAchivevInfo {
    std::int32_t nTaskID = 0;
    std::int32_t nCurCount = 0;
    std::int32_t nMaxCount = 0;
    std::string strName;
    std::string strIntro;
    std::string strHyber;
    std::string strIcon;
    std::int32_t nReward_Money = 0;
    std::int32_t nReward_Gold = 0;
    std::uint16_t ustReward_ItemID = 0;
    std::int32_t nReward_ItemCnt = 0;
    bool bCanDeliver = false;
};

/// A task as the quest log and the task tracking show it.
struct STaskData {
    std::int32_t nTaskID = 0;
    bool bDone = false;
    bool bTrack = false;
    bool bNeedFight = false;
    std::string strTaskName;
    Color colTaskColor{0, 0, 0, 0};
    std::string strTaskNeed;
    std::string strTaskReward;
    std::string strIconName;
    std::vector<std::int32_t> vecReward;
    std::vector<std::int32_t> vecRewardType;
    std::string strDeliverNpc;
    STaskType stTaskType = STaskType::enum_Type_Jackaroo;
    std::string strTaskIntro;
    std::string strTaskState;
};

/// Two numbers in one: 8 bits above, which may be negative, and 24 below.
struct CBiteWise {
    static void Write_EquipRand(std::int32_t& x, std::int32_t y, std::int32_t z) {
        x = static_cast<std::int32_t>(static_cast<std::uint32_t>(y) << 24 | static_cast<std::uint32_t>(z));
    }
    static void Read_Hi_EquipRand(std::int32_t& x, std::int32_t y) { x = y >> 24; }
    static void Read_Lo_EquipRand(std::int32_t& x, std::int32_t y) { x = y & 0xffffff; }
};
