/*
 * Carries changes of a character's figures: attributes, power, money, quest states, titles and VIP
 * level, with a few requests among them and two plain records at the end. Attribute changes and
 * quest states come as counted lists of small records. Those two messages have no asserted size,
 * while the fixed ones with fields are pinned to the sum of their fields. A message without fields
 * says all it has to say by its id.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/messages/ShopRecords.h"
#include "Utilites/net/Message.h"

// Attributes.

struct MsgCharAttrChanged {
    static constexpr MsgInfo kMsg{2040};
    // Has to agree with the entries put into changes and so stays within 50. It is four bytes wide
    // although the cap would fit into one, and both ends rely on that width.
    ListCount<std::int32_t> iChangeCount{};
    std::int64_t n64WorldLvAddExp = 0;  // bonus for the level of the world
    CountedList<SCharAttrChange, 50> changes{};
};

struct MsgCharacterLevelup {
    static constexpr MsgInfo kMsg{2024};
    std::uint16_t ustNewLevel = 0;
};
static_assert(wire_size<MsgCharacterLevelup> == 2);

struct MsgChangePower {
    static constexpr MsgInfo kMsg{2154};
    std::int16_t stPower = 0;
    std::int16_t stPowerMax = 0;
};
static_assert(wire_size<MsgChangePower> == 4);

struct MsgChangePowerPoint {
    static constexpr MsgInfo kMsg{2155};
    std::int16_t stPoint = 0;
    std::int16_t stPointMax = 0;
};
static_assert(wire_size<MsgChangePowerPoint> == 4);

struct MsgUpdateVisualEquip {
    static constexpr MsgInfo kMsg{2058};
    // Twelve places of 69 bytes make the 828 below, so a change to SCharItem shows up here as a
    // failed assert.
    std::array<SCharItem, 12> equip{};
};
static_assert(wire_size<MsgUpdateVisualEquip> == 828);

struct MsgUpdateVisualDrome {
    static constexpr MsgInfo kMsg{2313};
};

struct MsgUpInfo {
    static constexpr MsgInfo kMsg{2113};
};

// Money.

struct MsgMoneyChange {
    static constexpr MsgInfo kMsg{2031};
    std::uint32_t dwNumber = 0;      // silver
    std::uint32_t dwNumberBind = 0;  // bound silver
    // Signed, unlike the two totals. Mixed with them in unsigned arithmetic, a change of -5
    // becomes 4294967291.
    std::int32_t nChangeNum = 0;
};
static_assert(wire_size<MsgMoneyChange> == 12);

struct MsgRMBGoldChange {
    static constexpr MsgInfo kMsg{2159};
    // The default 0 is a real amount and would set the silver to nothing. To change the gold
    // alone, a sender has to write 4294967295 here and in dwNumberBind, and a reader has to test
    // for it before using the number.
    std::uint32_t dwNumber = 0;      // silver; 4294967295 leaves it
    std::uint32_t dwNumberBind = 0;  // bound silver, likewise
    std::uint32_t dwRMBGold = 0;     // gold
    std::uint16_t shVIPLevel = 0;
};
static_assert(wire_size<MsgRMBGoldChange> == 14);

struct Msg_S_C_Ack_OtherCurrency {
    static constexpr MsgInfo kMsg{3014};
    SCurrency stCurrency{};
};
static_assert(wire_size<Msg_S_C_Ack_OtherCurrency> == 80);

struct MsgTellExploit {
    static constexpr MsgInfo kMsg{2068};
    std::int16_t stCharId = 0;
    std::uint32_t dwExploit = 0;
};
static_assert(wire_size<MsgTellExploit> == 6);

struct MSG_S_C_ACK_Prestige {
    static constexpr MsgInfo kMsg{2669};
    std::uint32_t dwPrestige = 0;
    // Several bits may be set at once, so test it with a mask and not by equality.
    std::uint8_t btNoticeModel = ENOTIFICATION_MODEL::Default;  // flags
};
static_assert(wire_size<MSG_S_C_ACK_Prestige> == 5);

struct Msg_S_C_Ack_Tovu_Justice {
    static constexpr MsgInfo kMsg{2909};
    // Already contained in nJustice: 100 before and a change of -30 arrive as -30 and 70. Adding
    // it to nJustice would count it twice.
    std::int32_t nAddVar = 0;   // the change
    std::int32_t nJustice = 0;  // after it
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Justice> == 8);

// Quest states and variables.

struct MsgTellCharVar_State {
    // The fixed type keeps it at one byte, as the assert needs: 2 + 1 + 1 = 4. Left to the
    // compiler, it would usually take four.
    enum EAction : std::uint8_t { eStateChange, eGetNewQuest, eQuestDone };
    std::int16_t stQuestId = 0;  // of a quest or a variable
    std::int8_t chState = 0;
    EAction byAction{};
};
static_assert(wire_size<MsgTellCharVar_State> == 4);

struct MsgTellCharVar {
    static constexpr MsgInfo kMsg{2072};
    bool m_bFristEnterTheWorld = false;  // the first states after entering the world
    ListCount<std::int32_t> nStateCount{};
    // A full list is 6000 records of 4 bytes, or 24000 bytes.
    CountedList<MsgTellCharVar_State, 6000> states{};
};

// Titles.

struct Msg_C_S_TitleReqSetCurTitleIndex {
    static constexpr MsgInfo kMsg{1414};
    std::uint8_t chTitleIndex = 0;  // the title to show
};
static_assert(wire_size<Msg_C_S_TitleReqSetCurTitleIndex> == 1);

struct Msg_S_C_TitleOpenTitleIndex {
    static constexpr MsgInfo kMsg{2360};
    // Starts at -1, so a message not yet filled in differs from one for character 0.
    std::int16_t shCharID = -1;
    std::uint8_t chTitleIndex = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxReputeName> szReputeName{};
    bool bUpdateCurTitle = false;
};
static_assert(wire_size<Msg_S_C_TitleOpenTitleIndex> == 22);

struct Msg_S_C_TitleDelTitleIndex {
    static constexpr MsgInfo kMsg{2361};
    std::int16_t shCharID = -1;
    std::uint8_t chDelTitleIndex = 0;
    std::uint8_t chCurTitleIndex = 0;
};
static_assert(wire_size<Msg_S_C_TitleDelTitleIndex> == 4);

struct MsgAckAskForReputeName {
    static constexpr MsgInfo kMsg{1120};
};

struct MsgDelReputeName {
    static constexpr MsgInfo kMsg{2191};
};

struct MsgReqChangeOwnAttribute {
    static constexpr MsgInfo kMsg{1151};
    std::int32_t type = 0;
};
static_assert(wire_size<MsgReqChangeOwnAttribute> == 4);

// Ranks and times.

struct MsgUpdateVipLevel {
    static constexpr MsgInfo kMsg{2419};
    std::int32_t nVipLevel = 0;
};
static_assert(wire_size<MsgUpdateVipLevel> == 4);

struct Msg_S_C_Ack_UpdateLastSaveTime {
    static constexpr MsgInfo kMsg{2500};
    std::uint16_t shType = 20;  // ELASTSAVEITME
    // Packed, the message takes 2 + 8 = 10 bytes. In memory this field is usually aligned to 8 and
    // the struct takes 16, so it cannot be copied to the wire as one block.
    std::int64_t nTime = 0;
};
static_assert(wire_size<Msg_S_C_Ack_UpdateLastSaveTime> == 10);

// No message carries these.

/// A text among the properties of an actor.
struct SACTOR_BRUSH_STRPROPDATA {
    std::uint32_t nPropId = 0;
    std::array<std::uint8_t, 32> nValue{};
};
static_assert(wire_size<SACTOR_BRUSH_STRPROPDATA> == 36);

/// How a servant was caught.
struct Slaves_Player_Captrue_Info {
    std::uint32_t slaveID = 0;
    std::uint32_t masterID = 0;
    std::uint8_t isSlaveRobot = 0;
    std::uint32_t captrueTime = 0;
    std::uint16_t slaveGetRewardNumber = 0;
    std::uint16_t masterGetRewardNumber = 0;
    std::uint16_t index = 0;
};
