/*
 * Describes the messages about quests: accepting them, their times and counters, the monsters
 * placed for them, gathering, and the steps of the tutorial. Counters come either as a whole table
 * or as one changed entry, and a change makes sense only to a receiver that already holds the
 * table. The three monster messages share one 484-byte map record. Arrays have a fixed length and
 * travel in full, so unused places arrive too.
 */
#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/messages/QuestRecords.h"
#include "Utilites/net/Message.h"

// Quests.

struct Msg_Accept_Quest {
    static constexpr MsgInfo kMsg{2605};
    // Starts at -1, whereas Msg_C_S_Add_Task starts its task id at 0, so the two do not share a
    // mark for an unset id.
    std::int32_t nTaskID = -1;
};
static_assert(wire_size<Msg_Accept_Quest> == 4);

struct MsgSC_SetAskRewardQuest {
    static constexpr MsgInfo kMsg{2308};
    std::int16_t sQuestID = -1;
    bool bIsNeedSel = false;
};
static_assert(wire_size<MsgSC_SetAskRewardQuest> == 3);

struct Msg_S_C_AckTaskTimeInfo {
    static constexpr MsgInfo kMsg{2912};
    std::array<SQuestStateTime, 5> sQuestTimeData{};
};
static_assert(wire_size<Msg_S_C_AckTaskTimeInfo> == 60);

struct Msg_C_S_Add_Task {
    static constexpr MsgInfo kMsg{1744};
    std::int32_t nTaskID = 0;
};
static_assert(wire_size<Msg_C_S_Add_Task> == 4);

struct Msg_S_C_Ack_TaskSecondAddData {
    static constexpr MsgInfo kMsg{2865};
    std::int32_t nAddExp = 0;
    std::int32_t nAddMoney = 0;
    std::int32_t nAddPotential = 0;
    std::int32_t nTaskID = 0;
};
static_assert(wire_size<Msg_S_C_Ack_TaskSecondAddData> == 16);

// Counters.

struct Msg_Ack_TaskCount_TaskCountList {
    static constexpr MsgInfo kMsg{2484};
    std::int16_t stWeek = 0;                                                         // the day of the week
    // The task id is the index itself. The 8002 bytes less 2 for stWeek leave 8000 entries, so ids
    // run from 0 to 7999. A signed byte holds a count up to 127.
    std::array<std::int8_t, MESSAGELEN_DEFINE::TaskCountMax> szQuestReceiveCount{};  // by task id
};
static_assert(wire_size<Msg_Ack_TaskCount_TaskCountList> == 8002);

struct Msg_S_C_Ack_TaskCount_Change {
    static constexpr MsgInfo kMsg{2248};
    std::int32_t nQuestID = 0;
    // Replaces the stored count and is not added to it. It has 32 bits, while the table above
    // keeps a count in one signed byte.
    std::int32_t nQuestCount = 0;  // its new count
};
static_assert(wire_size<Msg_S_C_Ack_TaskCount_Change> == 8);

struct Msg_Ack_TaskCountEx_List {
    static constexpr MsgInfo kMsg{2582};
    // Starts at -1, which is no day: m_DBTaskCountEx has the indexes 0 to 6, so check the range
    // before using it as one.
    std::int16_t stWeek = -1;
    DBTaskCountEx m_Tack{};
};
static_assert(wire_size<Msg_Ack_TaskCountEx_List> == 338);

struct Msg_Ack_TaskCountEx_Change {
    static constexpr MsgInfo kMsg{2583};
    std::int32_t nQuestID = 0;     // index of an integer counter
    std::int32_t nQuestCount = 0;  // its new value
};
static_assert(wire_size<Msg_Ack_TaskCountEx_Change> == 8);

// Monsters of quests.

struct Msg_S_C_Ack_Tovu_TaskMonster {
    static constexpr MsgInfo kMsg{2905};
    S_MapMonsterInfo sMonsterItem{};  // all task monsters of one map
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_TaskMonster> == 484);

struct Msg_C_S_Req_Tovu_UpdateTaskMonsterPos {
    static constexpr MsgInfo kMsg{1845};
    // A monster with both coordinates at 0 has no place yet, so the exact point 0, 0 cannot be
    // sent as a chosen one.
    S_MapMonsterInfo sTaskMonster{};
};
static_assert(wire_size<Msg_C_S_Req_Tovu_UpdateTaskMonsterPos> == 484);

struct Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos {
    static constexpr MsgInfo kMsg{2906};
    S_MapMonsterInfo sMonsterItem{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos> == 484);

// Gathering.

struct Msg_C_S_Req_Tovu_Collect {
    static constexpr MsgInfo kMsg{1841};
    std::int32_t nElementID = 0;  // the gathered map element
    std::int64_t dwOnlyID = 0;    // the gatherable's unique id
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Collect> == 12);

struct Msg_S_C_Ack_Tovu_Collect {
    static constexpr MsgInfo kMsg{2904};
    enum emResult : std::uint16_t {
        e_Ct_Succeed,
        e_Ct_Faid,
        e_Ct_Faid_Pos,
        e_Ct_Faid_NoIndex,
        e_Ct_Faid_Type,
    };
    // Starts as e_Ct_Succeed, the zero value, so a refusal has to be written explicitly.
    emResult ustResult{};
    // Fifteen places of 4 bytes; with the result and the id that makes 2 + 60 + 4 = 66.
    std::array<CCharItemOverview, 15> sGetItem{};
    std::int32_t nCollectCsvID = 0;  // the gathering definition
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Collect> == 66);

// The tutorial.

struct Msg_C_S_REQ_DoneGuild {
    static constexpr MsgInfo kMsg{1624};
    std::int32_t nGuildIndex = 0;  // the guide id, or the guide quest's id
    // Test for -1 before using it as a step index.
    std::int32_t nGuildState = 0;  // the next step index, or -1 when the guide is complete
};
static_assert(wire_size<Msg_C_S_REQ_DoneGuild> == 8);

struct Msg_C_S_Req_Tovu_Event_Monitor_Guide {
    static constexpr MsgInfo kMsg{1883};
    std::int16_t stSysVar = 0;  // the system variable to set
    std::int16_t stSysVal = 0;  // its value
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Event_Monitor_Guide> == 4);
