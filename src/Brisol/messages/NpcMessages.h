/*
 * Lays out the messages of talks with NPCs and of their quests. The fields are the body, and kMsg
 * gives the type number. Where a body has a fixed size, a static_assert pins it; MsgAckScript and
 * MsgTellMapNpcQuest vary in length and have none.
 */
#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// A talk.

struct MsgReqScript {
    static constexpr MsgInfo kMsg{1010};
    std::int16_t stNpcId = -1;
    std::int8_t chSelItem = -1;  // the option chosen
    std::int16_t stCanChooseRewardIndex = -1;
};
static_assert(wire_size<MsgReqScript> == 5);

struct MsgAckScript {
    static constexpr MsgInfo kMsg{2025};
    // The values are 0 to 3 by position, so a name inserted in the middle would change the meaning
    // of those after it.
    enum EType : std::uint8_t { eNpcDialog, eAskQuestion, eCloseDlg, eAskDialog };
    EType byType{};
    bool bShowNext = false;
    std::int16_t stNpcId = 0;
    std::uint32_t dwTime = 0;
    TailText szString{};  // a text, or the options to choose from

    /// False, with an error, for more than 1022 characters.
    bool SetString(std::string_view text);
};

struct MsgSetDialogName {
    static constexpr MsgInfo kMsg{2101};
    Text<MESSAGELEN_DEFINE::Length32> szName{};
};
static_assert(wire_size<MsgSetDialogName> == 32);

// 2027 is Dropped in kMessageTypes, so InsertMsg refuses it.
struct MsgScriptShow {
    static constexpr MsgInfo kMsg{2027};
};

struct MsgScriptCancel {
    static constexpr MsgInfo kMsg{1011};
};

struct MsgControlScript {
    static constexpr MsgInfo kMsg{1185};
    std::int32_t index = 0;
    std::int32_t nParam1 = 0;
    std::int32_t nParam2 = 0;
    std::int32_t nParam3 = 0;
    std::int32_t nParam4 = 0;
    std::int32_t nParam5 = 0;
};
static_assert(wire_size<MsgControlScript> == 24);

// The quests of an NPC.

struct MsgTellMapNpcQuest_Info {
    std::int16_t stQuestId = 0;
    std::int16_t stNpcId = 0;
    std::int8_t chState = 0;
};
static_assert(wire_size<MsgTellMapNpcQuest_Info> == 5);

struct MsgTellMapNpcQuest {
    static constexpr MsgInfo kMsg{2071};
    // Stands before the list, because a reader must know how many entries of 5 bytes follow.
    ListCount<std::uint8_t> byQuestCount{};
    CountedList<MsgTellMapNpcQuest_Info, 512> quests{};
};

struct MsgScriptAckShowQuestDlg {
    static constexpr MsgInfo kMsg{1061};
    std::int16_t stQuestId = -1;
};
static_assert(wire_size<MsgScriptAckShowQuestDlg> == 2);

struct MsgScriptReqShowQuestDlg {
    static constexpr MsgInfo kMsg{2081};
    std::int16_t stNpcId = 0;
    Text<1024> szInfo{};
};
// 2 + 1024: the text counts with its whole field, however short it is.
static_assert(wire_size<MsgScriptReqShowQuestDlg> == 1026);

struct MsgDoneQuest {
    static constexpr MsgInfo kMsg{2132};
    std::int16_t playerId = 0;
    std::int32_t nQuestId = 0;
};
static_assert(wire_size<MsgDoneQuest> == 6);

// 1343 is Ignored in kMessageTypes: InsertMsg would queue it, but an arrival without a handler
// isn't logged.
struct MsgReqFirstTip {
    static constexpr MsgInfo kMsg{1343};
};
