/*
 * Lays out the requests and replies for smithing, alchemy, hero practice, smelting and forging.
 * Smithing, alchemy and practice share one course: start, ask for the result, take it, each reply
 * carrying a result code and a whole record from HomeRecords.h. The requests for result and take
 * have no fields. Field order and width are the wire format, packed without padding, and wire_size
 * assertions pin the fixed payloads, so a change to the size of a shared record shows up here at
 * compile time.
 */
#pragma once
#include "Brisol/messages/HomeRecords.h"
#include "Brisol/messages/ItemRecords.h"
#include "Utilites/net/Message.h"

// Smithing: a recipe, a batch, its result and its products.

struct Msg_C_S_Req_Tovu_Buy_Equip_Book {
    // Do not derive a reply's number from its request: this pair lies 1054 apart,
    // Msg_C_S_Req_Smelt and its reply 1055.
    static constexpr MsgInfo kMsg{1816};
    std::uint16_t ustBookID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Buy_Equip_Book> == 2);

struct Msg_S_C_Ack_Buy_Equip_Book {
    static constexpr MsgInfo kMsg{2870};
    // The position is the value sent, so inserting a name shifts those after it. Each list has its
    // own numbering: emRE_BookNotFound is 2 here and 4 in the reply to a smithing start.
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_BookNotFound,
        emRE_AlreadyLearned,
        emRE_MoneyNotEnough,
        emRE_LevelTooLow,
        emRE_Other
    };
    emResult m_emResualt = emRE_Other;
    // One byte per recipe, so ids above 255 do not fit, though the request has 16 bits for one. 4
    // + 150 bytes make the 154 below.
    std::array<std::uint8_t, 150> cEquip_Book{};  // all that are learned; 0 in free places
};
static_assert(wire_size<Msg_S_C_Ack_Buy_Equip_Book> == 154);

struct Msg_C_S_Req_Tovu_Start_Smith {
    static constexpr MsgInfo kMsg{1819};
    std::uint16_t ustSmithID = 0;
    std::uint16_t ustItemID = 0;
    std::uint16_t ustMakeNum = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Start_Smith> == 6);

struct Msg_S_C_Ack_Tovu_Start_Smith {
    static constexpr MsgInfo kMsg{2873};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_InvalidParam,
        emRE_NoSkill,
        emRE_BookNotFound,
        emRE_MaterialIncorrect,
        emRE_AlreadyProduct,
        emRE_WaitTakeItem,
        emRE_MoneyNotEnough,
        emRE_MaterialNotEnough,
        emRE_LevelTooLow,
        emRE_Other
    };
    // Starts at emRE_Other, so a reply that is not filled in does not read as success.
    emResult m_emResualt = emRE_Other;
    Product_Smith stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Start_Smith> == 34);

struct Msg_C_S_Req_Tovu_Result_Smith {
    static constexpr MsgInfo kMsg{1820};
};

struct Msg_S_C_Ack_Tovu_Result_Smith {
    static constexpr MsgInfo kMsg{2874};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_Other };
    emResult m_emResualt = emRE_Other;
    Product_Smith stInfo{};
    // The list is counted, not padded to a fixed length, so this message has no wire_size
    // assertion. The count is declared ahead of the list; keep that order.
    ListCount<std::uint8_t> ucItemCnt{};
    CountedList<SCharItem, 10> stItems{};
};

struct Msg_C_S_Req_Tovu_Take_Smith {
    static constexpr MsgInfo kMsg{1821};
};

struct Msg_S_C_Ack_Tovu_Take_Smith {
    static constexpr MsgInfo kMsg{2875};
    // Because of emRE_IsProducing, 3 means still producing here, while 3 is emRE_Other in the
    // reply to taking alchemy products.
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_BookNotFound, emRE_IsProducing, emRE_Other };
    emResult m_emResualt = emRE_Other;
    Product_Smith stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Take_Smith> == 34);

// Alchemy, in the same steps.

struct Msg_C_S_Req_Tovu_Buy_Elixir_Book {
    static constexpr MsgInfo kMsg{1817};
    std::uint16_t ustBookID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Buy_Elixir_Book> == 2);

struct Msg_S_C_Ack_Buy_Elixir_Book {
    static constexpr MsgInfo kMsg{2871};
    // Borrows the result codes of the smithing recipe reply, so an edit of that enum changes both
    // messages.
    Msg_S_C_Ack_Buy_Equip_Book::emResult m_emResualt = Msg_S_C_Ack_Buy_Equip_Book::emRE_Other;
    std::array<std::uint8_t, 100> cElixir_Book{};  // all that are learned; 0 in free places
};
static_assert(wire_size<Msg_S_C_Ack_Buy_Elixir_Book> == 104);

struct Msg_C_S_Req_Tovu_Start_Alchemy {
    static constexpr MsgInfo kMsg{1822};
    std::uint16_t ustAlchemyID = 0;
    std::uint16_t ustItemID = 0;
    std::uint16_t ustMakeNum = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Start_Alchemy> == 6);

struct Msg_S_C_Ack_Tovu_Start_Alchemy {
    static constexpr MsgInfo kMsg{2876};
    // Shares the codes of the smithing start; emRE_Other is 11 in both.
    Msg_S_C_Ack_Tovu_Start_Smith::emResult m_emResualt = Msg_S_C_Ack_Tovu_Start_Smith::emRE_Other;
    Product_Alchemy stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Start_Alchemy> == 34);

struct Msg_C_S_Req_Tovu_Result_Alchemy {
    static constexpr MsgInfo kMsg{1823};
};

struct Msg_S_C_Ack_Tovu_Result_Alchemy {
    static constexpr MsgInfo kMsg{2877};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_Other };
    emResult m_emResualt = emRE_Other;
    // The smithing result adds a list of items; here the record stands alone, which keeps the size
    // fixed at 4 + 30.
    Product_Alchemy stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Result_Alchemy> == 34);

struct Msg_C_S_Req_Tovu_Take_Alchemy {
    static constexpr MsgInfo kMsg{1824};
};

struct Msg_S_C_Ack_Tovu_Take_Alchemy {
    static constexpr MsgInfo kMsg{2878};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_BookNotFound, emRE_Other };
    emResult m_emResualt = emRE_Other;
    Product_Alchemy stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Take_Alchemy> == 34);

// Practice of a hero.

struct Msg_C_S_Req_Tovu_Start_Practice {
    static constexpr MsgInfo kMsg{1825};
    // The 64-bit id, as in TOVUHeroInfo; the older CHeroData has just 32 bits.
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustItemID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Start_Practice> == 10);

struct Msg_S_C_Ack_Tovu_Start_Practice {
    static constexpr MsgInfo kMsg{2879};
    // Not the same list as in the reply to taking the hero: 13 is emRE_NotMainHero here and
    // emRE_Other there, so translate a code by its own enum.
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_InvalidParam,
        emRE_MaterialIncorrect,
        emRE_ConfigIncorrect,
        emRE_HeroNotFound,
        emRE_MaterialNotFound,
        emRE_PracticeMaxNum,
        emRE_AlreadyPractice,
        emRE_WaitTakeHero,
        emRE_MoneyNotEnough,
        emRE_MaterialNotEnough,
        emRE_LevelTooLow,
        emRE_NotMainHero,
        emRE_LevelTooHigh,
        emRE_Other
    };
    emResult m_emResualt = emRE_Other;
    Practice_Hero stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Start_Practice> == 30);

struct Msg_C_S_Req_Tovu_Result_Practice {
    static constexpr MsgInfo kMsg{1826};
};

struct Msg_S_C_Ack_Tovu_Result_Practice {
    static constexpr MsgInfo kMsg{2880};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_Other };
    emResult m_emResualt = emRE_Other;
    Practice_Hero stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Result_Practice> == 30);

struct Msg_C_S_Req_Tovu_Take_Practice {
    static constexpr MsgInfo kMsg{1827};
};

struct Msg_S_C_Ack_Tovu_Take_Practice {
    static constexpr MsgInfo kMsg{2881};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_InvalidParam,
        emRE_MaterialIncorrect,
        emRE_ConfigIncorrect,
        emRE_HeroNotFound,
        emRE_MaterialNotFound,
        emRE_PracticeMaxNum,
        emRE_AlreadyPractice,
        emRE_WaitTakeHero,
        emRE_MoneyNotEnough,
        emRE_MaterialNotEnough,
        emRE_LevelTooLow,
        emRE_Other
    };
    emResult m_emResualt = emRE_Other;
    Practice_Hero stInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Take_Practice> == 30);

struct Msg_S_C_Ack_Tovu_Practice_Log {
    static constexpr MsgInfo kMsg{2882};
    // Sent with all 30 entries, used or not: 8 + 30 x 10 bytes.
    Practice_Hero_Log stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Practice_Log> == 308);

// Smelting.

struct Msg_C_S_Req_Tovu_Smelt {
    static constexpr MsgInfo kMsg{1818};
    std::array<std::int64_t, 8> lstItemOnlyID{};  // 0 in free places
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Smelt> == 64);

struct Msg_S_C_Ack_Tovu_Smelt {
    static constexpr MsgInfo kMsg{2872};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_Other };
    emResult m_emResualt = emRE_Other;
    std::array<std::int64_t, 8> lstItemOnlyID{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Smelt> == 68);

struct Msg_C_S_Req_Smelt {
    static constexpr MsgInfo kMsg{1577};
    // All six are spelled out because an initialiser shorter than the array leaves 0 in the rest,
    // not -1. Extend it along with the array.
    std::array<std::int16_t, 6> ustBagIndex{-1, -1, -1, -1, -1, -1};
};
static_assert(wire_size<Msg_C_S_Req_Smelt> == 12);

struct Msg_S_C_Ack_Smelt {
    static constexpr MsgInfo kMsg{2632};
    std::uint32_t dwGetPoint = 0;
    // 4 + 3 x 69 bytes: an SCharItem takes 69 on the wire.
    std::array<SCharItem, 3> sGetItem{};
};
static_assert(wire_size<Msg_S_C_Ack_Smelt> == 211);

struct Msg_C_S_Req_Forge {
    static constexpr MsgInfo kMsg{1578};
    enum eForgeType : std::int16_t { ef_normal, ef_normal_refresh, ef_god, ef_god_refresh };
    // Starts at ef_normal, the value 0; the list has no neutral entry, so set it on purpose.
    eForgeType stType{};
};
static_assert(wire_size<Msg_C_S_Req_Forge> == 2);

struct Msg_S_C_Ack_Forge {
    static constexpr MsgInfo kMsg{2633};
    // Both items travel whatever type was asked for, and the reply holds neither that type nor a
    // result code.
    SCharItem sForge_NormalItem{};
    SCharItem sForge_GodItem{};
};
static_assert(wire_size<Msg_S_C_Ack_Forge> == 138);

// No message carries this.

struct S_EquipSmelt {
    std::uint32_t dwSmeltPoint = 0;
    std::int64_t n64LastUpdateForgeTime = 0;
    SCharItem sForge_NormalItem{};
    SCharItem sForge_GodItem{};
    SCharItem sForge_GoodItem{};
};
static_assert(wire_size<S_EquipSmelt> == 219);
