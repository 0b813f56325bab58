/*
 * Describes the messages of the weekly arena, its road of rewards and the ranking lists. A refresh
 * offers three opponents, a fight request names its opponent by character id, and the fight data
 * brings five hero records. The log, the top twenty and the road are asked for by requests without
 * fields. Arrays travel at full length, so entries left unfilled arrive with their defaults.
 * Ranking lists come in two shapes: six lists at once, or one list with its type.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/messages/RankingRecords.h"
#include "Utilites/net/Message.h"

// The weekly arena.

struct Msg_C_S_Req_BiWuDaHui_SignUp {
    static constexpr MsgInfo kMsg{1926};
};

struct Msg_C_S_Req_BiWuDaHui_Refresh {
    static constexpr MsgInfo kMsg{1930};
};

struct Msg_S_C_Ack_BiWuDaHui_Refresh {
    static constexpr MsgInfo kMsg{2665};
    // The order of the names gives the numbers on the wire, so a new result belongs at the end. A
    // default answer reads as emRE_Refresh, which is 0.
    enum emResult : std::uint8_t { emRE_Refresh, emRE_Success, emRE_NotCount, emRE_Fail, emRE_Other };
    emResult byResult{};
    std::int32_t nMyRank = 0;
    std::int32_t nMyPoints = 0;
    std::uint8_t byType = 0;  // enumBiWuDaHui_ListType
    // Tells what a win over each opponent is worth, which stData lacks. Both carry the character
    // id, by which the entries can be matched.
    SBwdhEnemyData sBwdhEnemy{};
    // Three records of 102 bytes; with the fields before them, 1 + 4 + 4 + 1 + 48 + 306 = 364.
    std::array<SBiWuDaHuiClientData, 3> stData{};  // the three offered opponents
};
static_assert(wire_size<Msg_S_C_Ack_BiWuDaHui_Refresh> == 364);

struct Msg_C_S_Req_BiWuDaHui_Fight {
    static constexpr MsgInfo kMsg{1927};
    std::int64_t n64CharacterID = 0;
};
static_assert(wire_size<Msg_C_S_Req_BiWuDaHui_Fight> == 8);

struct Msg_S_C_Ack_BiWuDaHui_Pvp {
    static constexpr MsgInfo kMsg{3010};
    std::array<TOVUHeroInfo, 5> stData{};
};
static_assert(wire_size<Msg_S_C_Ack_BiWuDaHui_Pvp> == 7870);

struct BiWuDaHui_Log {
    std::uint8_t byType = 0;                               // 0: the player attacked
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> charName{};  // the other side
    bool bWin = false;
    // Unsigned, so a loss of 12 points is sent as 12 and its direction has to come from bWin.
    std::uint16_t nPoints = 0;  // won or lost
    std::int64_t nFight = 0;    // fighting power of the other side
};
static_assert(wire_size<BiWuDaHui_Log> == 45);

struct Msg_C_S_Req_BiWuDaHui_Log {
    static constexpr MsgInfo kMsg{1928};
};

struct Msg_S_C_Ack_BiWuDaHui_Log {
    static constexpr MsgInfo kMsg{3013};
    // Twenty places of 45 bytes are sent even when fewer fights were fought, since no count goes
    // with them.
    std::array<BiWuDaHui_Log, 20> stData{};
};
static_assert(wire_size<Msg_S_C_Ack_BiWuDaHui_Log> == 900);

struct Msg_C_S_Req_BiWuDaHui_Top {
    static constexpr MsgInfo kMsg{1931};
};

struct Msg_S_C_Ack_BiWuDaHui_TopData {
    static constexpr MsgInfo kMsg{3009};
    enum emResult : std::uint8_t { emRE_Refresh, emRE_Other };
    emResult byResult{};
    std::array<SBiWuDaHuiClientData, 20> stData{};  // the top twenty
};
static_assert(wire_size<Msg_S_C_Ack_BiWuDaHui_TopData> == 2041);

struct Msg_C_S_Req_BiWuDaHui_Reward {
    static constexpr MsgInfo kMsg{1929};
};

struct Msg_S_C_Ack_BiWuDaHui_YesterDayRank {
    static constexpr MsgInfo kMsg{2664};
    // Success is 0 here but 1 in the refresh answer, so a result has to be read with the enum of
    // its own message.
    enum emResult : std::uint8_t { emRE_Success, emRE_NotCount, emRE_Fail, emRE_NotTime, emRE_Other };
    emResult byResult{};
    std::int32_t nRank = 0;  // yesterday's rank
    // Takes four bytes here, while the refresh answer sends the same enum in one.
    std::int32_t nType = 0;  // enumBiWuDaHui_ListType
};
static_assert(wire_size<Msg_S_C_Ack_BiWuDaHui_YesterDayRank> == 9);

// Its road of rewards.

struct Msg_C_S_Req_BiWuZhiLu {
    static constexpr MsgInfo kMsg{1925};
};

struct Msg_S_C_Ack_BiWuZhiLuData {
    static constexpr MsgInfo kMsg{2856};
    enum emResult : std::uint8_t { emRE_Refresh, emRE_Success, emRE_Fail, emRE_Other };
    emResult byResult{};
    // Rewards still to be taken lie between byDrawLevel and byLevel: at level 7 with rewards drawn
    // up to 4, those of 5, 6 and 7 remain.
    SBiWuZhiLuData sData{};
};
static_assert(wire_size<Msg_S_C_Ack_BiWuZhiLuData> == 14);

// Ranking lists.

struct CenRankingListToClient {
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szCharName{};
    std::uint8_t usProfession = 42;
    std::int16_t stLevel = 0;
    std::uint32_t dwMoney = 0;
    std::uint32_t dwRMB = 0;
    std::uint32_t dwFightPower = 0;
    // The default is the top of 16 bits although the field has 32, so a test against 4294967295
    // would miss it.
    std::uint32_t dwItemID = 65535;
    bool bOnline = false;
};
static_assert(wire_size<CenRankingListToClient> == 53);

struct Msg_C_S_Req_RankingList {
    static constexpr MsgInfo kMsg{1415};
};

struct Msg_S_C_Ack_RankingList {
    static constexpr MsgInfo kMsg{2362};
    // Six lists of 100 entries at 53 bytes make 31800, and the six ranks after them add 12. One
    // more field in an entry therefore adds its size 600 times.
    std::array<CenRankingListToClient, MESSAGELEN_DEFINE::dr_MaxRankList> levelList{};
    std::array<CenRankingListToClient, MESSAGELEN_DEFINE::dr_MaxRankList> moneyList{};
    std::array<CenRankingListToClient, MESSAGELEN_DEFINE::dr_MaxRankList> rmbList{};
    std::array<CenRankingListToClient, MESSAGELEN_DEFINE::dr_MaxRankList> FightPowerList{};
    std::array<CenRankingListToClient, MESSAGELEN_DEFINE::dr_MaxRankList> FightPowerList_Drome{};
    std::array<CenRankingListToClient, MESSAGELEN_DEFINE::dr_MaxRankList> FightPowerList_Pet{};
    // The six ranks stand in the same order as the six lists above.
    std::uint16_t ustCharLevelRanking = 0;
    std::uint16_t ustCharMoneyRanking = 0;
    std::uint16_t ustCharRMBRanking = 0;
    std::uint16_t ustCharFihgtingPowerRanking = 0;
    std::uint16_t ustCharFihgtingPowerRanking_Drome = 0;
    std::uint16_t ustCharFihgtingPowerRanking_Pet = 0;
};
static_assert(wire_size<Msg_S_C_Ack_RankingList> == 31812);

struct CenRankingListToClient2 {
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szCharName{};
    std::uint8_t usProfession = 42;
    bool bOnline = false;
    std::uint32_t dwItemID = 65535;
    // One attribute record of 15 bytes takes the place of the level, money and power fields of
    // CenRankingListToClient, so one entry type serves lists of different kinds.
    SCharAttrChange sData{};
};
static_assert(wire_size<CenRankingListToClient2> == 54);

struct Msg_S_C_Ack_RankingList_Signle {
    static constexpr MsgInfo kMsg{2502};
    std::uint16_t shRankType = 65535;
    std::uint16_t shRanking = 0;  // the player's place
    // Can say up to 65535, while sList has 100 places: 6 + 100 * 54 = 5406. A loop over the list
    // has to stop at the smaller of the two.
    std::uint16_t shRankingCount = 100;
    std::array<CenRankingListToClient2, MESSAGELEN_DEFINE::dr_MaxRankList> sList{};
};
static_assert(wire_size<Msg_S_C_Ack_RankingList_Signle> == 5406);

// Nobody uses these any more.

struct Msg_C_S_REQ_TianXiaBangRanking {
    static constexpr MsgInfo kMsg{1634};
};

struct Msg_C_S_REQ_TianXiaBangChallenge {
    static constexpr MsgInfo kMsg{1635};
    std::uint16_t nIndex = 0;
};
static_assert(wire_size<Msg_C_S_REQ_TianXiaBangChallenge> == 2);

struct Msg_C_S_REQ_TianXiaBangBuyCount {
    static constexpr MsgInfo kMsg{1636};
};

struct Msg_C_S_REQ_TianXiaBangClearCD {
    static constexpr MsgInfo kMsg{1637};
};

struct Msg_C_S_REQ_TianXiaBangRewards {
    static constexpr MsgInfo kMsg{1638};
};

struct Msg_C_S_Req_AmazingFight {
    static constexpr MsgInfo kMsg{1639};
    enum eAmazingMsgType : std::uint16_t { e_Nums, e_Fight, e_Max };
    std::uint16_t nAmazingID = 0;
    std::uint16_t nIndexId = 0;
    // Starts at e_Max, one past the two real kinds, so the sender has to choose one.
    eAmazingMsgType nType = e_Max;
};
static_assert(wire_size<Msg_C_S_Req_AmazingFight> == 6);

struct Msg_C_S_Req_RankingList_Signle {
    static constexpr MsgInfo kMsg{1498};
};

struct Msg_S_C_TianXiaBangRanking {
    static constexpr MsgInfo kMsg{2704};
};

struct Msg_S_C_TianXiaBangChallenge {
    static constexpr MsgInfo kMsg{2705};
    // Four bytes wide, unlike the one-byte results of the arena. The zero value is eRand_None, so
    // a default answer is neither success nor failure.
    enum eTianXiaBangResult : std::int32_t { eRand_None, eRand_Fail, eRand_Succ, eRand_OhterHero, eRand_Max };
    eTianXiaBangResult nResult{};
};
static_assert(wire_size<Msg_S_C_TianXiaBangChallenge> == 4);

struct STxbRoleData {
    std::uint16_t usRanking = 0;
    std::uint32_t nDBId = 0;
    std::uint32_t dwPower = 0;
    // Takes 33 bytes, the 43 below less 2 + 4 + 4.
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> szPlayerName{};
};
static_assert(wire_size<STxbRoleData> == 43);
