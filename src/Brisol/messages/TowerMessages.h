/*
 * Defines the messages for entering, climbing and leaving the tower, for its loot and rewards, and
 * for an older tower. Requests mostly carry nothing but their type, since only the entry names a
 * floor and the reward choice a kind. The answers to moves and rewards bring a result together
 * with the whole SBabelTowerLog, so the receiver can overwrite its state from any of them. Loot
 * travels apart from the log, in lists of varying length.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/TowerRecords.h"
#include "Utilites/net/Message.h"

// The tower: in, up, out.

struct Msg_C_S_Req_Tovu_Entry_BabelTower {
    static constexpr MsgInfo kMsg{1887};
    std::uint16_t ustIndex = 0;  // the floor
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Entry_BabelTower> == 2);

struct Msg_S_C_Ack_Tovu_Entry_BabelTower {
    static constexpr MsgInfo kMsg{2954};
    // The result enums in these messages look alike but are numbered separately. The number 6, for
    // example, is emRE_LimitLevel here and emRE_NotEnterMap in the answer for the next floor, so a
    // code has to be read with the enum of its own message.
    enum emResult : std::uint16_t {
        emRE_Success,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_CfgNotFound,
        emRE_StateIncorrect,
        emRE_IsLocked,
        emRE_LimitLevel,
        emRE_JingLiNotEnough,
        emRE_NotEnterMap,
        emRE_OverTopFloor,
        emRE_Other
    };
    // Starts as emRE_Fail, so that an answer nobody filled in doesn't count as a success.
    emResult ustResult = emRE_Fail;
    std::uint16_t ustIndex = 0;  // the floor asked for
    SBabelTowerLog stLog{};
};
// 2 for the result, 2 for the floor and 58 for the log. The other answers without a floor come to
// 60.
static_assert(wire_size<Msg_S_C_Ack_Tovu_Entry_BabelTower> == 62);

// Has no fields: the type number alone is the request, and the floor to go to isn't sent.
struct Msg_C_S_Req_Tovu_NextFloor_BabelTower {
    static constexpr MsgInfo kMsg{1888};
};

struct Msg_S_C_Ack_Tovu_NextFloor_BabelTower {
    static constexpr MsgInfo kMsg{2955};
    enum emResult : std::uint16_t {
        emRE_Success,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_CfgNotFound,
        emRE_StateIncorrect,
        // The values run in order from 0, so this is 5; in the entry's answer, 5 is emRE_IsLocked.
        emRE_ProbeNoPassed,
        emRE_NotEnterMap,
        emRE_AlreadyTopFloor,
        emRE_Other
    };
    emResult ustResult = emRE_Fail;
    SBabelTowerLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_NextFloor_BabelTower> == 60);

struct Msg_C_S_Req_Tovu_Escape_BabelTower {
    static constexpr MsgInfo kMsg{1889};
};

struct Msg_S_C_Ack_Tovu_Escape_BabelTower {
    static constexpr MsgInfo kMsg{2956};
    enum emResult : std::uint16_t {
        emRE_Success,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_CfgNotFound,
        emRE_StateIncorrect,
        emRE_ItemNotEnough,
        emRE_Other
    };
    emResult ustResult = emRE_Fail;
    // The log comes with a failure too, because the layout is fixed and has no optional part.
    SBabelTowerLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Escape_BabelTower> == 60);

struct Msg_C_S_Req_Tovu_Quit_BabelTower {
    static constexpr MsgInfo kMsg{1892};
};

struct Msg_S_C_Ack_Tovu_Quit_BabelTower {
    static constexpr MsgInfo kMsg{2959};
    enum emResult : std::uint16_t {
        emRE_Success,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_CfgNotFound,
        emRE_StateIncorrect,
        emRE_NotEixtMap,
        emRE_Other
    };
    emResult ustResult = emRE_Fail;
    SBabelTowerLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Quit_BabelTower> == 60);

struct Msg_C_S_Req_Tovu_Buy_ExitItem_BabelTower {
    static constexpr MsgInfo kMsg{1904};
};

struct Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower {
    static constexpr MsgInfo kMsg{2969};
    enum emResult : std::uint16_t {
        emRE_Success,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_CfgNotFound,
        emRE_StateIncorrect,
        emRE_SilverNotEnough,
        emRE_Other
    };
    emResult ustResult = emRE_Fail;
    SBabelTowerLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower> == 60);

// The log by itself, without a result: 58 bytes, exactly the size of SBabelTowerLog.
struct Msg_S_C_Ack_Tovu_BabelTower_Log {
    static constexpr MsgInfo kMsg{2960};
    SBabelTowerLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_BabelTower_Log> == 58);

// What was found there.

struct Msg_C_S_Req_Tovu_BabelPackData {
    static constexpr MsgInfo kMsg{1886};
};

struct Msg_S_C_Ack_Tovu_BabelPackData {
    static constexpr MsgInfo kMsg{2952};
    // The count needs 16 bits, since the list may hold 540 entries and a byte ends at 255. The
    // length varies with the content, so there is no static_assert on the size.
    ListCount<std::uint16_t> usItemCnt{};
    CountedList<BabelPackItem, 540> stPackItems{};
};

struct Msg_S_C_Ack_Tovu_AddItem_BabelPackData {
    static constexpr MsgInfo kMsg{2953};
    // A byte is enough here, because the list holds 32 entries at most. Raising that limit above
    // 255 would need a wider count.
    ListCount<std::uint8_t> ucItemCnt{};
    CountedList<BabelPackItem, 32> stBabel{};
};

struct Msg_C_S_Req_Tovu_Retain_Reward_BabelTower {
    static constexpr MsgInfo kMsg{1890};
    enum RetainType : std::uint8_t {
        eRetainType_None,
        eRetainType_Silver,
        eRetainType_CharVar,
        eRetainType_Max
    };
    // Starts as eRetainType_None, so the sender has to choose. eRetainType_Max only marks the end
    // of the list and is no choice.
    RetainType ucRetainType{};
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Retain_Reward_BabelTower> == 1);

struct Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower {
    static constexpr MsgInfo kMsg{2957};
    enum emResult : std::uint16_t {
        emRE_Success,
        // A second kind of success takes the number 1, which moves emRE_Fail to 2, whereas the
        // other emResult enums for the tower have their failure at 1. Code that tests for success
        // has to accept both 0 and 1.
        emRE_Success_Repeat,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_CfgNotFound,
        emRE_NotWaitSelect,
        emRE_SilverNotEnough,
        emRE_FirstSkipAdsError,
        emRE_Other
    };
    emResult ustResult = emRE_Fail;
    // A plain byte rather than the enum, so it needs a cast before it is compared with a
    // RetainType variable. It makes this answer 61 bytes instead of 60.
    std::uint8_t ucRetainType = 0;  // RetainType of the request
    SBabelTowerLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower> == 61);

struct Msg_C_S_Req_Tovu_Take_Reward_BabelTower {
    static constexpr MsgInfo kMsg{1891};
};

struct Msg_S_C_Ack_Tovu_Take_Reward_BabelTower {
    static constexpr MsgInfo kMsg{2958};
    // These names lack the emRE_ prefix of the other answers, but 0 and 1 mean success and failure
    // as usual.
    enum emResult : std::uint16_t { e_Success, e_Fail, e_Other };
    emResult ustResult = e_Fail;
    SBabelTowerLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Take_Reward_BabelTower> == 60);

// The older tower.

struct Msg_C_S_REQ_PaTa {
    static constexpr MsgInfo kMsg{1643};
    // The enum takes two bytes on the wire, and Msg_C_S_REQ_PaTaSaoDang uses it too. A change to
    // it alters both messages.
    enum ePaTaType : std::uint16_t { ePaTa_None, ePaTa_Match, ePaTa_Forst, ePaTa_EMS, ePaTa_Max };
    ePaTaType shType{};
};
static_assert(wire_size<Msg_C_S_REQ_PaTa> == 2);

struct Msg_C_S_REQ_PaTaSaoDang {
    static constexpr MsgInfo kMsg{1644};
    Msg_C_S_REQ_PaTa::ePaTaType shType = Msg_C_S_REQ_PaTa::ePaTa_None;
    bool bChongZhi = false;  // reset
};
static_assert(wire_size<Msg_C_S_REQ_PaTaSaoDang> == 3);
