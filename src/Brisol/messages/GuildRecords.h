/*
 * Holds plain data for guilds, guild wars, guild storage, occupied cities and dungeon queues. Only
 * StGuildStorageRequest has methods, and they just copy their arguments in. Several records keep
 * std::string members, which own their text, so those records must be copied as objects and not as
 * raw bytes. Some ids start at -1 or at the largest unsigned value and others at 0, so a test for
 * an unset id depends on the field.
 */
#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "Brisol/messages/MessageLimits.h"

// Guilds. No message carries them.

struct BattleResult {
    std::int16_t shVictory = 0;
    std::int16_t shDraw = 0;
    std::int16_t shFail = 0;
};

// A fresh value has month 0 and day 0, which is no calendar date.
struct GameWorldTime {
    std::int16_t shYear = 0;
    std::int16_t shMonth = 0;
    std::int16_t shDay = 0;
    std::int16_t shHour = 0;
    std::int16_t shMinute = 0;
};

struct GuildRelationInfoDB {
    std::int64_t guildId = 0;
    std::uint8_t guildRelation = 0;
};

struct GuildFlag {
    std::uint32_t ulCRC = 0;
    // Stored inside the struct, so each GuildInfo carries and copies these 4140 bytes.
    std::array<std::uint8_t, 4140> bFlagData{};  // a picture
};

struct SGuildWar {
    std::int64_t m_nGuildID = -1;
    std::int64_t m_nCreateTime = 0;
    std::uint8_t m_chFlag = 3;
};

struct GuildInfo {
    std::int64_t m_n64GDID = 0;
    std::string m_szName;
    std::string m_szIntro;
    std::int16_t m_shInfluence = 0;
    std::int16_t m_shLevel = 0;
    std::int32_t m_nRank = 0;
    std::int16_t m_shPosition = 0;
    std::uint32_t m_nMemberExp = 0;
    std::uint32_t m_nExp = 0;
    std::uint32_t m_nGold = 0;
    GuildFlag m_stFlag{};
    BattleResult m_stBattleResult{};
    std::int16_t m_shMemberNum = 0;
    std::int16_t m_shLegionNum = 0;
    GameWorldTime m_stCreateTime{};
    std::uint32_t m_nMasterID = 0;
    std::array<GuildRelationInfoDB, MESSAGELEN_DEFINE::dr_MaxGuildRelationCount> m_guildRelation{};
    std::int32_t m_nHouseMapId = 0;
    SGuildWar m_sGuildWar{};
};

struct SGuildWarData {
    std::int64_t m_nOnlyID = 0;
    std::int64_t m_nGuildID_Red = -1;
    std::int64_t m_nGuildID_Blue = -1;
    std::int64_t m_nCreateTime = 0;
    std::uint8_t m_chFlag = 3;
    std::string szGuildName_Red;
    std::string szGuildName_Blue;
    std::uint8_t m_chProcessFlag = 2;
};

// 4294967295 is what -1 becomes in 32 unsigned bits, the counterpart of the signed -1 in
// MsgGuildMemberInfo::nDBId.
struct SGuildMemberPos {
    std::uint32_t nDBId = 4294967295;
    float fAreaX = 0;
    float fAreaY = 0;
    std::uint32_t dwMapID = 4294967295;
};

struct MsgGuildMemberInfo {
    std::int32_t nDBId = -1;
    std::string szName;
    std::string szTitle;
    std::int16_t stLevel = 0;
    std::uint32_t dwOffer = 0;
    bool bOnline = false;
};

struct StSimGuildStorageItem {
    std::int64_t m_fwItemOnlyID = 0;
    std::uint16_t m_ustItemID = 65535;
    std::uint16_t m_ustItemCount = 0;
    std::uint8_t m_ucIntensifyLevel = 0;
    std::uint8_t m_ucQualityLevel = 0;
};

struct StGuildStorageRecord {
    enum EOperateType : std::int16_t { type_Storage, type_Allocate, type_Approve, type_Max };
    std::int64_t m_tmTime = 0;
    std::int64_t m_fwRecordOnlyID = 0;
    std::int64_t m_fwGuildOnlyID = -1;
    // type_Max is 3, past the real operations, so an unfilled record names none of them.
    EOperateType m_stOperateType = type_Max;
    std::uint32_t m_dwCharDBID = 4294967295;
    std::string m_szCharName;
    StSimGuildStorageItem m_stSimItem{};
};

struct StGuildStorageRequest {
    std::int64_t m_tmTime = 0;
    std::int64_t m_fwRequestOnlyID = 0;
    std::uint32_t m_dwReqDBID = 4294967295;
    std::int64_t m_fwItemOnlyID = 0;
    std::uint16_t m_ustItemID = 65535;
    std::uint16_t m_ustItemCount = 0;

    void SetAttribute(std::int64_t nTm, std::int64_t nReqOnlyID) {
        m_tmTime = nTm;
        m_fwRequestOnlyID = nReqOnlyID;
    }
    // Fills the four fields that SetAttribute leaves, so a complete request needs both calls, in
    // either order. itemID and count have the same type, and the compiler does not notice if they
    // are swapped.
    void SetRequester(std::uint32_t dwDbid, std::uint16_t itemID, std::uint16_t count,
                      std::int64_t nitemOnlyID) {
        m_dwReqDBID = dwDbid;
        m_ustItemID = itemID;
        m_ustItemCount = count;
        m_fwItemOnlyID = nitemOnlyID;
    }
};

// Cities and dungeons.

struct SCityOccupyInfo {
    bool bHasOccupyGD = false;
    std::uint8_t byCityIndex = 0;
    std::uint32_t dwOccupyTime = 0;
    std::string szCityOccupyGDName;
};

struct DungeonTeamWaittingMemberBasic {
    std::uint8_t ucProfession = 0;
    std::uint8_t ucSex = 0;
    // Starts at -1, so dungeon id 0 can be told from an unset one.
    std::int32_t m_iDungeonID = -1;
    std::uint32_t m_dwFightPower = 0;
    std::string m_szPlayer;
};
