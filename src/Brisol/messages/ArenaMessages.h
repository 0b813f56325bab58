/*
 * Lays out the records and messages of the arena ladder, then those of other contests and some
 * plain records. A message struct gives its type number in the static kMsg, and its other members
 * are the body. Smaller records nest in larger ones by value: SArenaHero and SArenaRoleFightImage
 * go into SArenaRoleData, which the messages carry singly or in an array. The wire_size assertions
 * stop the build when a field changes a total, but two swapped fields leave the total as it was,
 * so their order has to be kept by hand.
 */
#pragma once
#include "Brisol/messages/FightingDataLV2.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// Records.

struct SArenaHero {
    std::int64_t nHeroID = 0;
    bool bFightHero = false;
};
// The wire size is the sum of the fields, 8 + 1, without padding. Alignment normally makes the
// struct larger in memory, so sizeof can't stand in for it.
static_assert(wire_size<SArenaHero> == 9);

struct SArenaRoleFightImage {
    std::uint8_t bySex = 0;
    std::uint8_t byProfession = 0;
    std::uint16_t ustLev = 1;
    std::uint32_t unFightPower = 0;
    std::array<SCharItem, 12> sFightEquipItem{};
    FightingDataLV2 sFightData{};
};
// The 1756 bytes are 8 for the plain fields, 12 items of 69 and 920 for sFightData, so a change to
// the size of SCharItem or FightingDataLV2 shows up here too.
static_assert(wire_size<SArenaRoleFightImage> == 1756);

struct SArenaRoleData {
    bool m_bChallenger = false;
    std::uint32_t m_unRanking = 0;
    std::uint32_t m_dwRoleID = 4294967295;
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> m_szPlayerName{};
    std::uint16_t m_ustWinningStreak = 0;
    // The two hero arrays take 45 bytes together, which is five heroes of 9. Moving a place from
    // one count constant to the other keeps the 1845 below, so the assertion doesn't notice it.
    std::array<SArenaHero, MESSAGELEN_DEFINE::ARENA_HERO_MAINCOUNT> m_sHeroFight{};
    std::array<SArenaHero, MESSAGELEN_DEFINE::ARENA_HERO_AIDCOUNT> m_sHeroAide{};
    SArenaRoleFightImage m_sRoleFightImage{};
};
static_assert(wire_size<SArenaRoleData> == 1845);

struct SArenaRecord {
    // A default record holds the highest 32-bit number here, not 0, so a test against 0 doesn't
    // find an unfilled entry.
    std::uint32_t m_dwTarDBID = 4294967295;
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> m_szTarPlayerName{};
    std::uint32_t m_unTarRank = 0;
    std::uint32_t m_unMeRank = 0;
    bool m_bChallenger = false;
    bool m_bMeWin = false;
    std::int64_t m_n64FightStartTime = 0;
};
static_assert(wire_size<SArenaRecord> == 55);

struct SArenaInfoClient {
    std::uint32_t m_unRanking = 0;
    std::uint16_t m_ustWinningStreak = 0;
    std::array<SArenaHero, MESSAGELEN_DEFINE::ARENA_HERO_MAINCOUNT> m_sHeroFight{};
    std::array<SArenaHero, MESSAGELEN_DEFINE::ARENA_HERO_AIDCOUNT> m_sHeroAide{};
    std::uint8_t m_byTodayLaveFightCount = 0;      // fights left today
    std::uint8_t m_byTodayaAlreadyFightCount = 0;  // fights done today
    std::uint32_t m_unIntegral = 0;                // points
    std::int64_t m_n64LastFightTime = 0;
    std::uint32_t m_unFightPower = 0;
    // No count goes with the log: its 50 entries of 55 bytes travel whether filled or not, and
    // with the 69 bytes before them make 2819.
    std::array<SArenaRecord, MESSAGELEN_DEFINE::ARENA_BATTLE_LOGCOUNT> m_sLog{};
};
static_assert(wire_size<SArenaInfoClient> == 2819);

struct SArenaLeaderboard {
    std::uint32_t Rnk = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> szPlayerName{};
    std::uint8_t byProfession = 0;
    std::uint8_t bySex = 0;
    std::uint16_t ustLev = 0;
    std::uint32_t unFightPower = 0;
};
static_assert(wire_size<SArenaLeaderboard> == 45);

// The ladder.

struct Msg_C_S_Req_Arena_ArenaInfo {
    static constexpr MsgInfo kMsg{1581};
};

struct Msg_S_C_Tell_Arena_Info {
    static constexpr MsgInfo kMsg{2621};
    // kMsg is static and so no part of the body: the message is exactly as long as the record it
    // wraps.
    SArenaInfoClient m_sArenaInfo{};
};
static_assert(wire_size<Msg_S_C_Tell_Arena_Info> == 2819);

struct Msg_C_S_Req_Arena_BattleList {
    static constexpr MsgInfo kMsg{1564};
};

struct Msg_S_C_Ack_Arena_BattleList {
    static constexpr MsgInfo kMsg{2618};
    std::uint32_t Rnk = 0;
    std::array<SArenaRoleData, MESSAGELEN_DEFINE::ARENA_MAX_BATTLECOUNT> m_sBattleRole{};
};
static_assert(wire_size<Msg_S_C_Ack_Arena_BattleList> == 7384);

struct Msg_C_S_Req_Arena_TellDefaultDataTemplate {
    static constexpr MsgInfo kMsg{1566};
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szSetKey{};
};
static_assert(wire_size<Msg_C_S_Req_Arena_TellDefaultDataTemplate> == 33);

struct Msg_C_S_Req_Arena_Leaderboard {
    static constexpr MsgInfo kMsg{1567};
    std::uint8_t byPage = 0;
};
static_assert(wire_size<Msg_C_S_Req_Arena_Leaderboard> == 1);

struct Msg_S_C_Ack_Arena_Leaderboard {
    static constexpr MsgInfo kMsg{2625};
    std::uint8_t byPage = 0;
    // The 25 rows travel in full, 2 + 25 * 45 = 1127 bytes, so this count tells how short a page
    // is. A byte can exceed 25, so a loop over the rows must stop at the array's size as well.
    std::uint8_t byDataCount = 0;  // rows filled on this page
    std::array<SArenaLeaderboard, 25> sALRB{};
};
static_assert(wire_size<Msg_S_C_Ack_Arena_Leaderboard> == 1127);

struct Msg_C_S_Req_Arena_End {
    static constexpr MsgInfo kMsg{1568};
    bool bFlee = false;
};
static_assert(wire_size<Msg_C_S_Req_Arena_End> == 1);

struct Msg_S_C_Ack_Arena_StartFight {
    static constexpr MsgInfo kMsg{2619};
    std::uint32_t TarRnk = 0;
    std::int32_t nRobotID = 0;
    std::array<std::int32_t, 2> nRobotFightPetID{};
    std::array<std::int64_t, 2> nRobotFightPetOnlyID{};
};
static_assert(wire_size<Msg_S_C_Ack_Arena_StartFight> == 32);

struct Msg_S_C_Tell_Arena_FightResult {
    static constexpr MsgInfo kMsg{2620};
    bool m_bChallengerWin = false;
    std::uint32_t m_unRewardExp = 0;
    std::uint32_t m_unRewardMoney = 0;
    std::uint32_t m_unRewardIntegration = 0;
};
static_assert(wire_size<Msg_S_C_Tell_Arena_FightResult> == 13);

struct Msg_S_C_Tell_Arena_NowFightNeedWait {
    static constexpr MsgInfo kMsg{2622};
    SArenaRoleData FightRoleData{};
};
static_assert(wire_size<Msg_S_C_Tell_Arena_NowFightNeedWait> == 1845);

struct Msg_S_C_Tell_Arena_ChangeIntegral {
    static constexpr MsgInfo kMsg{2624};
    std::uint32_t unNewIntegral = 0;
};
static_assert(wire_size<Msg_S_C_Tell_Arena_ChangeIntegral> == 4);

struct Msg_S_C_Ack_Arena_HeroData {
    static constexpr MsgInfo kMsg{2626};
};

// Other contests.

struct Msg_C_S_SoulAth_ReadyStart {
    static constexpr MsgInfo kMsg{1509};
};

struct Msg_C_S_ReqGetRuneCombatMatchPlayer {
    static constexpr MsgInfo kMsg{1585};
    // Signed 16 bits here but an unsigned byte in SRune_CSVData and SRune_Rival, so a negative
    // number or one above 255 doesn't survive a move into those.
    std::int16_t RID = 0;
    std::uint16_t TID = 0;
};
static_assert(wire_size<Msg_C_S_ReqGetRuneCombatMatchPlayer> == 4);

struct Msg_C_S_ReqGetRuneResult {
    static constexpr MsgInfo kMsg{1586};
    std::int16_t RID = 0;
    std::uint16_t TID = 0;
};
static_assert(wire_size<Msg_C_S_ReqGetRuneResult> == 4);

struct Msg_C_S_Req_Arena_StartFight {
    static constexpr MsgInfo kMsg{1565};
};

struct Msg_C_S_Req_CreateGuildWar {
    static constexpr MsgInfo kMsg{1477};
};

// No message carries these.

struct SArenaInfo {
    // No assertion guards this record or the two after it, so a changed field here goes unnoticed
    // by the build.
    std::uint8_t m_byTodayLaveFightCount = 0;
    std::uint8_t m_byTodayaAlreadyFightCount = 0;
    std::uint32_t m_unIntegral = 0;
    std::int64_t m_n64LastFightTime = 0;
    SArenaRoleData m_sRole{};
    std::array<SArenaRecord, MESSAGELEN_DEFINE::ARENA_BATTLE_LOGCOUNT> m_sLog{};
};

struct SArenaFight {
    SArenaRoleData sRoleData{};
    SArenaRoleData sTarRoleData{};
};

struct SArenaBattleList {
    std::array<SArenaRoleData, MESSAGELEN_DEFINE::ARENA_MAX_BATTLECOUNT> m_sBattleRole{};
};

struct SRuneTatter {
    std::int16_t shCount = -1;
};
static_assert(wire_size<SRuneTatter> == 2);

struct SRune {
    std::uint8_t RuneID = 0;
};
static_assert(wire_size<SRune> == 1);

struct SRuneMatch_Data {
    std::uint32_t dwCharDBID = 4294967295;
    std::int32_t unCombatValue = 0;
    std::uint8_t byRoleLev = 0;
    std::uint8_t byProfession = 0;
    std::uint8_t bySex = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> szRoleName{};
};
static_assert(wire_size<SRuneMatch_Data> == 44);

struct SRune_CSVData {
    std::uint8_t RID = 0;
    std::array<std::uint16_t, 5> TID{};
    // In a signed 32-bit field 65535 is a positive number, so a test for negative values misses
    // the default.
    std::int32_t nExchangeItem = 65535;
    std::array<std::int32_t, 3> nGetChances{};
    std::int32_t nRewardPack = 65535;
    std::uint8_t byCombatNeedTatterCount = 1;

    /// The index counts from 1; 0 for others.
    std::uint16_t GetTIDByIndex(std::uint8_t index) const {
        // Index 1 reads TID[0] and 5 reads TID[4]; 0 and 6 give 0. The lower bound is tested first
        // so that index - 1 can't go below zero. A stored 0 looks the same to the caller as a bad
        // index.
        return index >= 1 && index <= TID.size() ? TID[index - 1] : 0;
    }
};
static_assert(wire_size<SRune_CSVData> == 32);

struct SRune_Data {
    std::uint32_t dwCharDBID = 4294967295;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> chRuneData{};
};
static_assert(wire_size<SRune_Data> == 37);

struct SRune_Rival {
    std::uint32_t dwCharDBID = 4294967295;
    std::uint8_t byLev = 0;
    std::int32_t nCValue = 0;
    std::uint8_t RID = 0;
    std::uint16_t TID = 0;
};
static_assert(wire_size<SRune_Rival> == 12);

struct SSoulAthleticsSingleInfo {
    std::uint32_t m_dwRank = 0;
    std::uint32_t m_dwLastRank = 0;
    std::int32_t m_nSocre = 0;
    std::uint16_t m_shHoldWinCount = 0;
};
static_assert(wire_size<SSoulAthleticsSingleInfo> == 14);

struct SSALogInfo {
    std::int64_t nTime = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> m_szName{};
    std::uint16_t shCareType = 2;
    std::uint16_t shType = 3;
    std::uint32_t dwRank = 0;
};
static_assert(wire_size<SSALogInfo> == 49);

struct SSoulAthletics_PlayerInfo {
    SSoulAthleticsSingleInfo sBaseInfo{};
    std::array<SSALogInfo, 10> sLog{};
};
static_assert(wire_size<SSoulAthletics_PlayerInfo> == 504);

struct SSA_SingleInfo_Seek {
    // The default id is 0 here, unlike the 4294967295 of SRune_Data and SRune_Rival, so one test
    // for an unset id doesn't fit both.
    std::uint32_t m_dwDBID = 0;
    std::uint32_t m_dwRank = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> m_nName{};
    std::int32_t m_nLevel = 0;
    std::uint16_t m_shProfession = 0;
    std::uint8_t m_nSex = 0;
};
static_assert(wire_size<SSA_SingleInfo_Seek> == 48);
