#pragma once
#include "Brisol/messages/FightingHeroDataLV2.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/messages/PetRecords.h"
#include "Brisol/tables/SharedEnums.h"
#include "Utilites/net/Message.h"

// A hero.

struct TOVUHeroSkillData {
    std::uint16_t ustSkillID = 0;  // 0 is a free slot
    std::uint16_t ustSkillLevel = 0;
    std::uint16_t ustBreach = 0;    // stage, 0 to 10
    std::uint16_t ustAdvanced = 0;  // stage, 0 to 10

    bool IsNull() const { return ustSkillID == 0; }
    bool IsBreachMax() const { return ustBreach > 9; }
    bool IsAdvancedMax() const { return ustAdvanced > 9; }
    /// -10 to 100.
    int NowBaseLevel() const { return ustBreach * 10 + ustAdvanced - 10; }
    std::uint16_t JianYanLevel() const { return static_cast<std::uint16_t>(ustSkillLevel - 1); }
};
static_assert(wire_size<TOVUHeroSkillData> == 8);

struct TOVUCharJingMai {
    std::uint16_t nCeng = 0;    // layer reached
    std::uint16_t nXueWei = 0;  // acupoint reached in it
};
static_assert(wire_size<TOVUCharJingMai> == 4);

struct SHeroMingGe {
    std::uint16_t ustMingGeID = 0;  // 0 is a free socket
    std::uint16_t ustLevel = 0;
    std::int64_t n64Exp = 0;

    bool IsNull() const { return ustMingGeID == 0; }
};
static_assert(wire_size<SHeroMingGe> == 12);

/// The heavenly book of a hero.
struct STianShuData {
    std::uint8_t byLevel = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szName{};  // given by the player
    std::uint16_t ustAtt = 0;
    std::uint16_t ustDef = 0;
    std::uint16_t ustHp = 0;
    std::array<std::uint8_t, 4> bySkillID{};
    std::array<std::uint8_t, 4> byReserveID{};
};
static_assert(wire_size<STianShuData> == 48);

/// An owned hero.
struct TOVUHeroInfo {
    bool bMain = false;              // the hero that is the player
    std::uint16_t ustHeroCsvID = 0;  // of the hero table
    std::int64_t nOnlyHeroID = 0;    // 0 is no hero
    std::uint32_t nFight = 0;        // fighting power
    std::uint16_t nLevel = 0;
    std::uint16_t nQuality = 0;
    std::int64_t nExp = 0;
    std::uint16_t ustCamp = 0;  // enumTovu_Camp
    std::uint16_t ustHealthState = 0;
    std::uint8_t bBattle = 0;
    std::uint16_t ustAssignPoint = 0;                    // free attribute points
    std::uint16_t ustAssignPointToal = 0;                // all of them
    std::array<std::uint16_t, 7> ustKungFuRepair{};      // own proficiency, by enumTovu_XiuWei
    std::array<std::uint16_t, 4> ustBaseAttrAddPoint{};  // by enumTovu_BaseAttr
    std::array<SCharItem, 6> vEquip{};                   // by enumTovu_Equip
    std::array<TOVUHeroSkillData, 36> vCharSkill{};
    std::array<TOVUCharJingMai, 20> vJingMai{};  // meridians
    FightingHeroDataLV2 m_FightLV2{};
    std::array<std::uint16_t, 7> ustTmpKungFuRepair{};  // proficiency lent by manuals
    std::uint16_t ustZiZhi = 0;                         // aptitude, 1 to 500
    std::array<std::uint8_t, 10> ubyTianFu{};           // talents; 0 in free places
    std::array<std::uint16_t, 3> ustJifaMijiID{};       // manuals set as activated; 0 in free places
    std::uint16_t ustBreachMiJiID = 0;                  // the manual whose breakthrough runs, or 0
    std::int64_t lnBreachStartTime = 0;                 // server time
    std::array<SHeroMingGe, 8> sMingGe{};               // fate stones
    STianShuData sTianShu{};                            // the heavenly book

    /// Own and lent proficiency together, at most 1500; 0 for a kind that does not exist.
    std::uint16_t GetKungFunRepairAll(enumTovu_XiuWei emXiuWei) const;
    /// Adds to the own proficiency, up to 1500.
    void SetKungFuRepair(enumTovu_XiuWei emXiuWei, std::uint16_t nAddVar);
    /// Adds to what manuals lend, up to 1500.
    void SetKungFuRepairToMijiSkill(enumTovu_XiuWei emXiuWei, std::uint16_t nAddVar);
    void ClearKungFuRepairToMijiSkill() { ustTmpKungFuRepair = {}; }
    std::uint16_t SumXiuWeiValue() const;
    /// By the number that tables give: an enumTovu_XiuWei, or an enumTovu_XiuWei_Group for its best kind.
    std::uint16_t GetXiuWeiVar(int nType) const;
    /// The best kind of a class of skills; without a class the sum of those of all three.
    std::uint16_t GetSkillClassMaxXiuwei(enumTovu_SkillClass skillClass) const;
    std::uint16_t GetSkillClassMaxXiuwei() const;
    std::uint16_t GetBaseAtt(enumTovu_BaseAttr emType) const;
    int GetTianFuCount() const;
    static bool IsVaildSkillSlot(int slot) { return slot >= 0 && slot < 36; }
};
static_assert(wire_size<TOVUHeroInfo> == 1574);

struct TOVUHeroItemUseInfo {
    std::array<std::uint16_t, 300> lustUseCount{};  // of the pills 5700 to 5999

    static bool IsValidDanYaoItemID(int itemId) { return GetDanYaoIdx(itemId) >= 0; }
    /// -1 for an item that is no such pill.
    static int GetDanYaoIdx(int itemId) { return itemId >= 5700 && itemId < 6000 ? itemId - 5700 : -1; }
    static int GetDaoYaoItemIDByIdx(int index) { return index >= 0 && index < 300 ? 5700 + index : -1; }
    int GetDanYaoUseCount(int itemId) const {
        return IsValidDanYaoItemID(itemId) ? lustUseCount[GetDanYaoIdx(itemId)] : -1;
    }
    void IncrementDanYaoUseCount(int itemId) {
        if (IsValidDanYaoItemID(itemId)) ++lustUseCount[GetDanYaoIdx(itemId)];
    }
    void FlushDanYaoUseCount(int itemId) {
        if (IsValidDanYaoItemID(itemId)) lustUseCount[GetDanYaoIdx(itemId)] = 0;
    }
};
static_assert(wire_size<TOVUHeroItemUseInfo> == 600);

// A squad to fight against.

/// The final attributes of an opponent's hero.
struct TOVU_HeroOtherData {
    std::int32_t sAttack = 0;
    std::int32_t sDef = 0;
    std::int32_t sHPMax = 0;
    std::int32_t sDamCut = 0;
    std::int32_t sHit = 0;
    std::int32_t sDodge = 0;
    std::int32_t sSpeed = 0;
    std::int32_t sWard = 0;
    std::int32_t nBili = 0;
    std::int32_t nShenFa = 0;
    std::int32_t nGenGu = 0;
    std::int32_t nNeiLi = 0;
};
static_assert(wire_size<TOVU_HeroOtherData> == 48);

struct TOVU_HeroData_PVP {
    std::array<TOVUHeroInfo, 5> HeroInfo{};  // by place in the squad, as the others
    std::array<TOVU_HeroOtherData, 5> ItemInfo{};
    std::array<STovu_AttributePetData, 5> PetInfo{};
};
static_assert(wire_size<TOVU_HeroData_PVP> == 8260);

// Heroes as the character record still carries them.

struct SHeroSkillData {
    std::int32_t nSkillID = 0;
    std::int32_t nSkillLevel = 0;
    std::uint16_t ustTransfer = 0;
    std::uint16_t ustLingWuNum = 0;
    std::int32_t nLingWuExp = 0;
};
static_assert(wire_size<SHeroSkillData> == 16);

struct CHeroData {
    bool bMain = false;
    std::uint16_t ustHeroCsvID = 0;
    std::uint32_t nOnlyHeroID = 0;  // 0 is a free place
    std::uint32_t nFight = 0;
    std::uint16_t ustTransfer = 0;
    std::uint16_t nLevel = 0;
    std::uint16_t nQuality = 0;
    std::uint16_t nState = 0;
    std::int32_t nEquipID = 0;
    std::uint16_t nEquipLevel = 0;
    std::int32_t nActivateSkill = 0;
    std::array<SHeroSkillData, 3> skill{};
};
static_assert(wire_size<CHeroData> == 77);

struct CWinehouseHeroData {
    std::int32_t nHeroID = 0;
};
static_assert(wire_size<CWinehouseHeroData> == 4);

// What heroes share.

struct CSpecialSkillData {
    std::int32_t m_nSpecialSkillID = 0;
};
static_assert(wire_size<CSpecialSkillData> == 4);

/// A life skill.
struct SLiveSkillData {
    std::int16_t stSkillID = 0;  // 0 or less is a free place
    std::int64_t n64CurSkillExp = 0;
    std::int32_t nSkillLv = 0;
};
static_assert(wire_size<SLiveSkillData> == 14);

struct MingGeBagItem {
    std::uint8_t ustMingGeID = 0;
    std::int32_t nCount = 0;

    bool IsNull() const { return ustMingGeID == 0 || nCount < 1; }
};
static_assert(wire_size<MingGeBagItem> == 5);

struct SMingGeBag {
    std::array<MingGeBagItem, 64> sMingGeBag{};
};
static_assert(wire_size<SMingGeBag> == 320);

struct OfferRewardTask {
    std::uint16_t ustOfferID = 0;  // 0 is a free place
    std::uint16_t ustExchangeCount = 0;

    bool IsNull() const { return ustOfferID == 0; }
};
static_assert(wire_size<OfferRewardTask> == 4);

/// The bounty board for manuals.
struct MijiOfferRewardTaskLog {
    std::int64_t nLastResetTime = 0;
    std::uint16_t ustResetCountDaily = 0;
    std::array<OfferRewardTask, 6> stOfferRewardTask{};

    /// Empties the board; the resets of the day stay.
    void Clear() {
        nLastResetTime = 0;
        stOfferRewardTask = {};
    }
};
static_assert(wire_size<MijiOfferRewardTaskLog> == 34);

struct Relationship_Log {
    std::uint16_t ustRelationshipID = 0;
    std::uint16_t ustValue = 0;  // how close they are
};
static_assert(wire_size<Relationship_Log> == 4);

struct RelationshipHero_Log {
    std::array<Relationship_Log, 30> stRelationshipLog{};
};
static_assert(wire_size<RelationshipHero_Log> == 120);
