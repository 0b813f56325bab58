/*
 * Lays out the traffic about heroes: the roster, the squad, attribute points, equipment, pills,
 * relations and an opponent's squad. The Req structs ask for something, and the Ack, ACK and Tell
 * structs bring back result codes, ids or hero records. The OnlyID fields are 64 bits wide in the
 * Tovu messages and 32 bits in the others, so ids do not pass between them without a conversion.
 * Arrays have a fixed length and count in full towards the size. Enumerators go out as numbers;
 * the static_asserts catch a change of their width but not of their order.
 */
#pragma once
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// The roster.

struct Msg_S_C_Ack_Tovu_HeroData {
    static constexpr MsgInfo kMsg{2860};
    // Thirty places of 1574 bytes each give the 47220 asserted below, however many heroes are
    // owned. A change to TOVUHeroInfo alters this message and the single one alike.
    std::array<TOVUHeroInfo, 30> lstHeroData{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_HeroData> == 47220);

struct Msg_C_S_Req_Tovu_Hero_Info {
    static constexpr MsgInfo kMsg{1800};
    std::int64_t dwOnlyHeroID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_Info> == 8);

struct Msg_S_C_Ack_Tovu_HeroData_Single {
    static constexpr MsgInfo kMsg{2861};
    TOVUHeroInfo info{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_HeroData_Single> == 1574);

struct Msg_C_S_Req_Tovu_Dissolve_Hero {
    static constexpr MsgInfo kMsg{1879};
    std::int64_t dwDelHeroOnlyID = 0;  // the hero to dismiss
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Dissolve_Hero> == 8);

struct Msg_S_C_Ack_Tovu_Dissolve_Hero {
    static constexpr MsgInfo kMsg{2946};
    // Two bytes wide on the wire, so the message is 2 + 8 = 10 bytes, without the padding that
    // alignment would usually add in memory. A new reason inserted before e_Other moves that one
    // up from 11.
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_NotHeroMgr,
        e_NotHeroInfo,
        e_NotHeroCfg,
        e_MainHero,
        e_StateBattle,
        e_HasEquipItem,
        e_HasBreakSkill,
        e_IsPracticing,
        e_HeroCfgLimit,
        e_Other
    };
    // Begins as a failure, since e_Succeed is 0 and a zeroed reply would read as success.
    emResult ustResult = e_Faid;
    std::int64_t dwDelHeroOnlyID = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Dissolve_Hero> == 10);

// The squad.

struct Msg_C_S_Req_Tovu_Hero_Battle {
    static constexpr MsgInfo kMsg{1806};
    std::array<std::int64_t, 5> dwOnlyHeroID{};  // by place
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_Battle> == 40);

struct Msg_S_C_Ack_Tovu_HeroData_Battle {
    static constexpr MsgInfo kMsg{2862};
    std::array<std::int64_t, 5> nOnlyHeroID{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_HeroData_Battle> == 40);

struct Msg_C_S_Req_HeroBattle {
    static constexpr MsgInfo kMsg{1603};
    enum eHeroBattleType : std::uint16_t {
        eHeroBattle_AddHero,
        eHeroBattle_DownHero,
        eHeroBattle_ChangeHero,
        eHeroBattle_SwapHero,
        eHeroBattle_Max
    };
    // Starts at eHeroBattle_Max, which is 4 and names no action, so a sender must pick one of the
    // four before it.
    eHeroBattleType nHeroBattleType = eHeroBattle_Max;
    std::uint16_t stIndex = 0;
    std::uint16_t stTargetIndex = 0;  // the hero's squad position
    std::uint32_t nOnlyHeroID = 0;
    std::uint32_t nTargetOnlyHeroID = 0;
};
static_assert(wire_size<Msg_C_S_Req_HeroBattle> == 14);

struct MSG_S_C_ACK_HeroBattle {
    static constexpr MsgInfo kMsg{2656};
    enum E_HeroBattleType : std::int16_t { e_Succeed, e_Lost, e_Max };
    E_HeroBattleType stResult = e_Max;
    // Brings the whole squad again, not a difference: 2 + 5 * 77 = 387 bytes.
    // MSG_S_C_ACK_UpdateSquadHeroInfo carries one such 77-byte record for a single hero.
    std::array<CHeroData, 5> sHeroSquad{};
};
static_assert(wire_size<MSG_S_C_ACK_HeroBattle> == 387);

struct MSG_S_C_ACK_UpdateSquadHeroInfo {
    static constexpr MsgInfo kMsg{2683};
    CHeroData sHeroData{};
};
static_assert(wire_size<MSG_S_C_ACK_UpdateSquadHeroInfo> == 77);

// Attribute points, equipment and pills.

struct Msg_C_S_Req_Tovu_Hero_AddBit {
    static constexpr MsgInfo kMsg{1801};
    std::int64_t dwOnlyHeroID = 0;
    std::array<std::int32_t, 4> vBaseAttr{};  // by enumTovu_BaseAttr
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_AddBit> == 24);

struct Msg_C_S_Req_Tovu_Hero_ResetBit {
    static constexpr MsgInfo kMsg{1802};
    std::int64_t dwOnlyHeroID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_ResetBit> == 8);

struct Msg_C_S_Req_Tovu_Hero_WearEquip {
    static constexpr MsgInfo kMsg{1803};
    std::int64_t dwOnlyHeroID = 0;
    // Six places go together, each with a 64-bit item id, and the position in the array tells
    // which slot is meant: 8 + 6 * 8 = 56 bytes.
    std::array<std::int64_t, 6> dwOnlyEquipID{};  // by enumTovu_Equip
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_WearEquip> == 56);

// Has the same layout as Msg_C_S_Req_Tovu_Hero_Medicine_Exp, so only the message number, 1804
// against 1805, tells them apart.
struct Msg_C_S_Req_Tovu_Hero_Medicine_HealthState {
    static constexpr MsgInfo kMsg{1804};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustItemID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_Medicine_HealthState> == 10);

struct Msg_C_S_Req_Tovu_Hero_Medicine_Exp {
    static constexpr MsgInfo kMsg{1805};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustItemID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_Medicine_Exp> == 10);

struct Msg_C_S_Req_Tovu_Hero_ItemUseInfo {
    static constexpr MsgInfo kMsg{1846};
    std::int64_t lnHeroOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_ItemUseInfo> == 8);

struct MSG_S_C_Tell_Tovu_Hero_ItemUseInfo {
    static constexpr MsgInfo kMsg{2907};
    std::array<std::int64_t, 30> lntHeroOnlyID{};  // 0 or less in free places
    // Runs in parallel with lntHeroOnlyID: the record at index 3 belongs to the id at index 3.
    // Reordering one array requires the same reordering of the other, and a record has a hero only
    // where the id is above 0. Each record takes 600 bytes, so the total is 30 * 8 + 30 * 600 =
    // 18240.
    std::array<TOVUHeroItemUseInfo, 30> lstHeroItemUseInfo{};
};
static_assert(wire_size<MSG_S_C_Tell_Tovu_Hero_ItemUseInfo> == 18240);

struct MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo {
    static constexpr MsgInfo kMsg{2908};
    std::int64_t lnHeroOnlyID = 0;
    TOVUHeroItemUseInfo HeroItemUseInfo{};
};
static_assert(wire_size<MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo> == 608);

// The head icon.

struct Msg_C_S_Req_Tovu_Change_HeadIcon {
    static constexpr MsgInfo kMsg{1828};
    // Eight bits hold ids up to 255, and 300 would become 44; the relation messages use 16 bits
    // for a hero id.
    std::uint8_t ucHeroId = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Change_HeadIcon> == 1);

struct Msg_S_C_Ack_Tovu_Change_HeadIcon {
    static constexpr MsgInfo kMsg{2883};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_Other };
    emResult m_emResualt = emRE_Other;
    std::uint8_t ucHeroId = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Change_HeadIcon> == 5);

// Relations with heroes who may join.

struct Msg_C_S_Req_Tovu_RelationHero_GiveGift {
    static constexpr MsgInfo kMsg{1877};
    std::uint16_t ustRelationId = 0;
    std::uint16_t ustHeroId = 0;
    std::uint16_t ustItemId = 0;
    // One item is the default, so a caller who gives a single gift need not set it; the count in
    // the reply starts at 0.
    std::uint16_t ustItemCount = 1;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_RelationHero_GiveGift> == 8);

struct Msg_S_C_Ack_Tovu_RelationHero_GiveGift {
    static constexpr MsgInfo kMsg{2943};
    // The numbers are not shared with the recruit reply: e_HasSameHero is 3 here and 4 there,
    // e_CfgNotOpen 10 here and 8 there. Read a raw code with the enum of the message it came in.
    enum emResult : std::uint16_t {
        e_Success,
        e_Fail,
        e_CfgNotFound,
        e_HasSameHero,
        e_RelationMax,
        e_ItemNotFound,
        e_ItemInvalid,
        e_ItemNotEnough,
        e_FailAddRelationValue,
        e_RelationLogMax,
        e_CfgNotOpen,
        e_CfgHeroIdNotMatch,
        e_Other
    };
    emResult ustResult = e_Fail;
    std::uint16_t ustRelationId = 0;
    std::uint16_t ustHeroId = 0;
    std::uint16_t ustItemId = 0;
    std::uint16_t ustItemCount = 0;
    // RelationshipHero_Log takes 120 bytes and is also in messages 2944 and 2945, so a change of
    // its size breaks the asserts of all three: 130, 126 and 120.
    RelationshipHero_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RelationHero_GiveGift> == 130);

struct Msg_C_S_Req_Tovu_RelationHero_Recruit {
    static constexpr MsgInfo kMsg{1878};
    std::uint16_t ustRelationId = 0;
    std::uint16_t ustHeroId = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_RelationHero_Recruit> == 4);

struct Msg_S_C_Ack_Tovu_RelationHero_Recruit {
    static constexpr MsgInfo kMsg{2944};
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_CfgNotFound,
        e_NotHeroCfg,
        e_HasSameHero,
        e_TooManyHero,
        e_RelationNotEnough,
        e_FailAddHero,
        e_CfgNotOpen,
        e_CfgHeroIdNotMatch,
        e_Other
    };
    emResult ustResult = e_Faid;
    std::uint16_t ustRelationId = 0;
    std::uint16_t ustHeroId = 0;
    RelationshipHero_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RelationHero_Recruit> == 126);

struct Msg_S_C_Ack_Tovu_RelationHero_Log {
    static constexpr MsgInfo kMsg{2945};
    RelationshipHero_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_RelationHero_Log> == 120);

// The squad of an opponent.

struct Msg_S_C_Ack_Tovu_PVPHeroInfo {
    static constexpr MsgInfo kMsg{2973};
    // TOVU_HeroData_PVP is also part of TOVU_YaBiao, so a change in its 8260 bytes alters the cart
    // messages as well: a cart is 63 + 8260 = 8323.
    TOVU_HeroData_PVP info{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_PVPHeroInfo> == 8260);

// Nobody uses these any more.

struct Msg_C_S_Req_CharUpLevel {
    static constexpr MsgInfo kMsg{1598};
    std::uint32_t nOnlyHeroID = 0;
};
static_assert(wire_size<Msg_C_S_Req_CharUpLevel> == 4);

struct MSG_S_C_ACK_CharUpLevel {
    static constexpr MsgInfo kMsg{2650};
    enum E_CharUpLevelType : std::int16_t { e_Succeed, e_Lost, e_Max };
    E_CharUpLevelType stResult = e_Max;
    // All thirty places of 77 bytes come back, 2 + 30 * 77 = 2312. The replies to a purchase and
    // to a decomposition have the same layout, but their result codes differ in number.
    std::array<CHeroData, 30> sHeroPack{};
};
static_assert(wire_size<MSG_S_C_ACK_CharUpLevel> == 2312);

struct Msg_C_S_Req_CharImpactPulse {
    static constexpr MsgInfo kMsg{1599};
    std::uint32_t nOnlyHeroID = 0;
};
static_assert(wire_size<Msg_C_S_Req_CharImpactPulse> == 4);

struct MSG_S_C_ACK_CharImpactPulse {
    static constexpr MsgInfo kMsg{2651};
    enum E_ImpactPulseType : std::int16_t { e_Succeed, e_Lost, e_LostNeed, e_Max };
    E_ImpactPulseType shResult = e_Max;
};
static_assert(wire_size<MSG_S_C_ACK_CharImpactPulse> == 2);

struct Msg_C_S_Req_RefWinehouseHero {
    static constexpr MsgInfo kMsg{1601};
    bool bSilver = false;
};
static_assert(wire_size<Msg_C_S_Req_RefWinehouseHero> == 1);

struct MSG_S_C_ACK_RefWineHouseHero {
    static constexpr MsgInfo kMsg{2654};
    std::array<CWinehouseHeroData, MESSAGELEN_DEFINE::dr_MaxCount_WineHouse> sWinehouseHero{};
};
static_assert(wire_size<MSG_S_C_ACK_RefWineHouseHero> == 20);

struct Msg_C_S_Req_BuyWinehouseHero {
    static constexpr MsgInfo kMsg{1602};
    std::uint16_t stShopIndex = 0;
    std::uint16_t stShopHeroID = 0;
};
static_assert(wire_size<Msg_C_S_Req_BuyWinehouseHero> == 4);

struct MSG_S_C_ACK_BuyWineHouseHero {
    static constexpr MsgInfo kMsg{2655};
    enum E_BuyWineHouseHeroType : std::int16_t {
        e_Succeed,
        e_Lost,
        e_NoMoney,
        e_NoSilver,
        e_HeroPack,
        e_Max
    };
    E_BuyWineHouseHeroType stResult = e_Max;
    std::array<CHeroData, 30> sHeroPack{};
};
static_assert(wire_size<MSG_S_C_ACK_BuyWineHouseHero> == 2312);

struct Msg_C_S_Req_HeroConversion {
    static constexpr MsgInfo kMsg{1604};
};

struct Msg_C_S_Req_HeroDecomposition {
    static constexpr MsgInfo kMsg{1605};
    // Thirty 32-bit ids are sent even when fewer heroes are chosen; the rest stay 0, and there is
    // no count field.
    std::array<std::uint32_t, 30> nOnlyHeroID{};
};
static_assert(wire_size<Msg_C_S_Req_HeroDecomposition> == 120);

struct MSG_S_C_ACK_HeroDecomposition {
    static constexpr MsgInfo kMsg{2658};
    enum E_HeroDecompositionType : std::int16_t { e_Succeed, e_Lost, e_Max };
    E_HeroDecompositionType stResult = e_Max;
    std::array<CHeroData, 30> sHeroPack{};
};
static_assert(wire_size<MSG_S_C_ACK_HeroDecomposition> == 2312);

struct Msg_C_S_Req_HeroUpgrade {
    static constexpr MsgInfo kMsg{1619};
    std::uint32_t nHeroOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_HeroUpgrade> == 4);

struct Msg_C_S_Req_HeroExchange {
    static constexpr MsgInfo kMsg{1620};
    std::uint32_t nHeroOnlyID = 0;
    std::uint32_t nHeroOnlyIDEx = 0;
};
static_assert(wire_size<Msg_C_S_Req_HeroExchange> == 8);

struct Msg_S_C_ACK_HeroExchange {
    static constexpr MsgInfo kMsg{2684};
    bool bSucc = false;
    std::uint32_t nOnlyHeroID = 0;
    std::uint32_t nOnlyHeroIDEx = 0;
};
static_assert(wire_size<Msg_S_C_ACK_HeroExchange> == 9);

struct Msg_C_S_Req_HeroLevelUp {
    static constexpr MsgInfo kMsg{1622};
    std::uint32_t nHeroOnlyID = 0;
    std::int32_t nMoneyAddRate = 0;
};
static_assert(wire_size<Msg_C_S_Req_HeroLevelUp> == 8);

// Shared by the three Tell messages that follow, 2595, 2598 and 2603. A further field would change
// the size of each, and only the message number tells them apart on arrival.
struct SAllGreatMasterInfo {
    std::uint16_t m_ustCurGreatLev = 0;
    std::uint16_t m_ustCurPrtTotalLev = 0;
    std::uint16_t m_ustNextLevNeedPrtLev = 0;
};
static_assert(wire_size<SAllGreatMasterInfo> == 6);

struct Msg_S_C_Tell_GemGreatMasterInfo {
    static constexpr MsgInfo kMsg{2595};
    SAllGreatMasterInfo sGemGreatMasterInfo{};
};
static_assert(wire_size<Msg_S_C_Tell_GemGreatMasterInfo> == 6);

struct Msg_S_C_TELL_QHGreatMasterInfo {
    static constexpr MsgInfo kMsg{2598};
    SAllGreatMasterInfo sQHGreatMasterInfo{};
};
static_assert(wire_size<Msg_S_C_TELL_QHGreatMasterInfo> == 6);

struct Msg_S_C_Tell_SX_GreatMasterInfo {
    static constexpr MsgInfo kMsg{2603};
    SAllGreatMasterInfo sSXGreatMasterInfo{};
};
static_assert(wire_size<Msg_S_C_Tell_SX_GreatMasterInfo> == 6);

// Has no fields, so the reply is its number alone and brings no result or hero record.
struct MSG_S_C_ACK_HeroConversion {
    static constexpr MsgInfo kMsg{2657};
};

struct MSG_S_C_ACK_UpdateHeroInfo {
    static constexpr MsgInfo kMsg{2681};
    // Holds one record despite the name; MSG_S_C_ACK_UpdateSquadHeroInfo has the same 77-byte
    // content under number 2683.
    CHeroData sHeroPack{};
};
static_assert(wire_size<MSG_S_C_ACK_UpdateHeroInfo> == 77);

struct Msg_S_C_ACK_HeroUpgrade {
    static constexpr MsgInfo kMsg{2682};
    bool bSucc = false;
    std::uint32_t nOnlyHeroID = 0;
};
static_assert(wire_size<Msg_S_C_ACK_HeroUpgrade> == 5);

struct MsgChangeHeroSize {
    static constexpr MsgInfo kMsg{2685};
    std::uint16_t ustCurSize = 0;
};
static_assert(wire_size<MsgChangeHeroSize> == 2);

struct MSG_S_C_ACK_HeroLevelUp {
    static constexpr MsgInfo kMsg{2689};
    // Here 1 means e_NoSliver and the general failure is 3, while 1 is e_Lost in the CharUpLevel
    // reply. Beyond 0 for success, the codes of the two cannot go through one shared check.
    enum E_HeroLvUpResultType : std::uint16_t { e_Succeed, e_NoSliver, e_NoItem, e_Fail, e_MaxLevel, e_Max };
    E_HeroLvUpResultType ustResult = e_Max;
    std::uint32_t nHeroOnlyID = 0;
};
static_assert(wire_size<MSG_S_C_ACK_HeroLevelUp> == 6);
