/*
 * Defines the messages that tell a client what appears in its view, what leaves it and what to
 * show on a name plate. Each struct is a plain record with its message number in kMsg, and the
 * static_assert after it pins the packed size of the fields, without padding and without kMsg.
 * Adding or widening a field therefore stops the build until the number is updated, but two
 * swapped fields of equal total size go unnoticed. Scales differ: players and items carry lengths
 * as integers, while NPCs carry floats. The only logic is AddChange, which fills the drop list.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// What comes into sight. The object id of the header names it.

struct MsgPlayerEnterMySight {
    static constexpr MsgInfo kMsg{2046};
    enum enumCharStatus : std::uint8_t {
        charstatus_normal_drawin,
        charstatus_normal_draw,
        charstatus_sitdown,
        charstatus_death
    };
    std::int16_t stX = 0;
    std::int16_t stY = 0;
    // A value of 12345 means 12.345 units, so divide by 1000 before mixing it with the float
    // positions of MsgNPCEnterMySight.
    std::int32_t fX = 0;  // thousandths of a world unit, as all its lengths
    std::int32_t fY = 0;  // z
    std::int32_t fHeight = 0;
    // A lone positive coordinate is no target: (5000, 0) means the player stands still, and (5000,
    // 7000) means a walk to x 5.0 and z 7.0.
    std::int32_t fWantToTargetX = 0;  // where the player walks to, when both are above 0
    std::int32_t fWantToTargetY = 0;
    std::int32_t fWantToTargetHeight = 0;
    // A quarter turn is 90000 here, whereas the NPC message stores the same angle as 90.0 in
    // vDir[1].
    std::int32_t vDirY = 0;  // facing in thousandths of a degree
    std::uint8_t ucCountry = 0;
    std::int16_t stModelID = 0;
    std::int16_t stCharType = 0;  // eCharType
    std::int16_t stMasterId = 0;
    std::int64_t n64GuildId = -1;
    std::uint32_t dwPlayerCharacterID = 0;
    std::int32_t fMoveRate = 0;  // thousandths
    std::int32_t fNormalAttackRate = 0;
    std::int16_t stAction = 0;
    std::uint16_t shDromeId = 0;
    std::uint8_t bySubAction = 0;
    std::int32_t nHp = 0;
    std::int32_t nHpMax = 0;
    std::int32_t nMp = 0;
    std::int32_t nMpMax = 0;
    std::uint8_t fight_status = 0;
    std::uint8_t sex = 0;
    std::uint8_t profession = 0;
    std::array<std::int16_t, 12> stVisualItemID{};
    std::array<std::uint8_t, 12> ucIntensifyLevelES{};
    std::array<std::uint8_t, 12> ucLocalIntensifyLevel{};
    std::array<std::uint8_t, 12> ucQualityES{};
    std::int32_t nHairColorIndex = 0;
    bool isShowHelmet = true;
    std::int32_t currSuitIndex = 0;
    std::uint8_t byOfficialLevel = 0;
    std::int16_t stLevel = 0;
    // The enum is based on uint8_t and takes one byte of the 177. With its default underlying type
    // it would usually take four and move all that follows.
    enumCharStatus ucCharStatus{};
    bool bRideEMS = false;
    std::int16_t stVipLevel = 0;
    std::int16_t stVipCardLevel = 4;
    std::uint8_t ucGodClan = 3;  // the camp
    std::int16_t stGodLevel = 0;
    std::uint8_t ucGodSkillPoint = 0;
    std::int32_t nGodValue = 0;
    std::int32_t nGodTotlaValue = 0;
    std::int32_t nBattleValue = 0;
};
static_assert(wire_size<MsgPlayerEnterMySight> == 177);

/// Several players at once; see CEnterMySightPackage.
struct MsgEnterMySightPack {
    static constexpr MsgInfo kMsg{2128};
    std::uint8_t nIsCompress = 0;
    std::uint8_t nCharNum = 0;
    // Uncompressed, the buffer has room for two players at most: two bodies of 177 bytes take 354
    // of the 400, and a third would need 531. nCharNum tells a reader how many to expect.
    std::array<std::uint8_t, 400> szBuff{};  // whole messages of the type above, one after the other
};
static_assert(wire_size<MsgEnterMySightPack> == 402);

struct MsgNPCEnterMySight {
    static constexpr MsgInfo kMsg{1033};
    // These are already in world units and must not be divided by 1000 as the player's fields are.
    float fX = 0;                 // world units, as all its lengths
    float fY = 0;                 // z
    std::array<float, 3> vDir{};  // the second is the facing in degrees
    std::uint8_t ucCountry = 0;
    std::int16_t stModelID = 0;   // of the creature's table
    std::int16_t stCharType = 0;  // eCharType
    std::uint32_t dwShowFlag = 0;
    float fMoveRate = 0;
    float fMoveStep = 0;
    float fNormalAttackRate = 0;
    std::int16_t stDodge = 0;
    std::int16_t stLuck = 0;
    std::int16_t stLevel = 0;
    std::int16_t stMonsterType = 0;
    std::uint8_t bySubAction = 0;
    std::int32_t nHp = 0;
    std::int32_t nHpMax = 0;
    std::int16_t stPhysicDef = 0;
    bool bMask = false;
    std::uint8_t ucGodClan = 3;
    std::int16_t stGodLevel = 0;
    std::uint8_t ucGodSkillPoint = 0;
    std::int32_t nGodValue = 0;
    std::int32_t nGodTotlaValue = 0;
    bool bHasHide = false;
    // All 32 bits are set, the same pattern as -1 in a signed field, so compare it as unsigned.
    std::uint32_t dwMasterDBID = 4294967295;
    bool bBornStatus = false;  // it is being born
};
static_assert(wire_size<MsgNPCEnterMySight> == 79);

struct MsgItemEnterMySight {
    static constexpr MsgInfo kMsg{2028};
    std::int32_t fX = 0;  // thousandths of a world unit
    std::int32_t fY = 0;
    // Since 0 stands for 3 seconds, the field cannot ask for no delay at all; the shortest time it
    // can name is 1 second.
    std::uint8_t byClientDisplayDelaySecond = 0;  // seconds for the owner alone; 0 means 3
    std::uint16_t ustItemId = 0;
    std::uint16_t ustItemCount = 0;
    std::uint8_t m_szQualityES = 0;
    std::uint8_t m_nIntensifyLevelES = 0;
    std::int32_t nMasterID = 0;  // -1 is the player
    std::int32_t nMonsterID = 0;
};
static_assert(wire_size<MsgItemEnterMySight> == 23);

struct SDropItem_ItemCharEx {
    // Each Bool32 takes four bytes and the plain bools below take one. Turning these two into bool
    // would shrink the record from 27 to 21 bytes and break the layout.
    Bool32 m_bHaveMaster{};
    Bool32 m_bMasterIsMe{};
    std::int16_t m_MasterID = 0;
    std::int32_t m_AdscriptionPlayerId = 0;
    std::int32_t m_AdscriptionGroupId = 0;
    bool m_bAdscription_teamHeader = false;
    bool m_bHold_GroupId = false;
    std::uint16_t m_usIndex = 0;
    std::uint16_t m_usItemID = 0;
    std::uint8_t m_szQualityES = 0;
    std::uint8_t m_nIntensifyLevelES = 0;
    bool m_bBindAfterPicked = false;
};
static_assert(wire_size<SDropItem_ItemCharEx> == 27);

struct MsgItemExEnterMySight {
    static constexpr MsgInfo kMsg{2316};
    std::int32_t iChangeCount = 0;
    std::int32_t fX = 0;  // thousandths of a world unit
    std::int32_t fY = 0;
    std::uint8_t byClientDisplayDelaySecond = 0;
    std::uint16_t ustItemId = 0;
    std::uint16_t ustItemCount = 0;
    // The sizes give 12 places: 341 bytes less the 17 before the array leave 324, or 12 times 27.
    // The array has its full length however few drops there are, so a reader must stop at
    // iChangeCount.
    std::array<SDropItem_ItemCharEx, MESSAGELEN_DEFINE::dr_MaxDropItemCount> sItemCharEx{};

    /// False when there is no room left.
    bool AddChange(const SDropItem_ItemCharEx& drop) {
        // The count is also the next free index. With 11 drops the new one goes to index 11 and
        // the count becomes 12; the next call returns false and changes nothing. The test for a
        // negative count matters because the field is signed and public, and such a value would
        // write before the array.
        if (iChangeCount < 0 || iChangeCount >= std::ssize(sItemCharEx)) return false;
        sItemCharEx[iChangeCount++] = drop;
        return true;
    }
};
static_assert(wire_size<MsgItemExEnterMySight> == 341);

// What leaves.

struct MsgExitMySight {
    static constexpr MsgInfo kMsg{2014};
    // The body holds no id, so the object that leaves has to be known from outside it.
    bool bDie = false;
};
static_assert(wire_size<MsgExitMySight> == 1);

// What a name plate shows.

struct MsgQueryCharInfo {
    static constexpr MsgInfo kMsg{1025};
    std::int16_t stChar = 0;  // an object id
};
static_assert(wire_size<MsgQueryCharInfo> == 2);

struct MsgAckCharInfo {
    static constexpr MsgInfo kMsg{2038};
    // Repeats the id of the query, which lets the receiver match an answer to the right object
    // when several queries are under way.
    std::int16_t stChar = 0;  // an object id
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szDisplayName{};
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szSpecialName{};
    std::int16_t stLevel = 0;
    std::int32_t nHp = 0;
    std::int32_t nHpMax = 0;
    std::int32_t nMp = 0;
    std::int32_t nMpMax = 0;
    std::uint8_t m_ucSitStatus = 0;
    std::uint8_t m_ucFightStatus = 0;
    std::uint8_t m_ucSex = 0;
    std::uint8_t m_ucProfession = 0;
    std::uint16_t stModelID = 0;
    std::uint32_t ulCRCCode = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxGuildName> szGuildName{};
    Text<MESSAGELEN_DEFINE::dr_MaxReputeName> szReputeName{};  // stands before the name
    std::int16_t shGuildTitle = 0;
    std::int16_t shGuildInfluence = 0;
    std::uint32_t usCurRepute = 0;
    SRankManager sRank{};
    std::uint32_t ownAttribute = 0;
    std::uint8_t bCityMaster = 0;
    std::int16_t shBattleFlag = 0;
    std::uint8_t uchCurTitle = 0;
    std::int16_t stChar_SYSPet = 0;
    std::uint8_t ucRMBRank = 0;
    // The two skin ids further down start at the same value, the largest that 16 bits can hold.
    // Zeroing the record instead of constructing it would lose these marks.
    std::uint16_t ustExtraItemItemID = 65535;  // none
    std::uint16_t shNPCType = 0;
    SExternalVIP nVIP{};
    std::uint16_t nRealSoulWingSkinID = 65535;
    std::uint16_t nRealFashionSkinID = 65535;
};
static_assert(wire_size<MsgAckCharInfo> == 196);

// Nobody uses these any more.

struct MsgEffectEnterMySight {
    static constexpr MsgInfo kMsg{2042};
    std::int16_t x = 0;
    std::int16_t y = 0;
    std::uint16_t ustSkillID = 0;
    std::uint16_t usModelID = 0;
    std::uint32_t dwLastTime = 0;
};
static_assert(wire_size<MsgEffectEnterMySight> == 12);

struct MsgBuildingEnterMySight {
    static constexpr MsgInfo kMsg{1265};
    std::int16_t x = 0;
    std::int16_t y = 0;
    std::uint8_t cDir = 0;
    std::uint16_t ustBuildingTypeID = 0;
    std::uint8_t cCountry = 0;
    std::uint8_t cBuildingPercent = 0;
};
static_assert(wire_size<MsgBuildingEnterMySight> == 9);
