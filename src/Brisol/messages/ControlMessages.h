/*
 * Declares the messages that run the connection and the client rather than the game: pings and
 * exit, server clocks, update notices, settings, and texts or windows to show. They are nearly all
 * plain data that one side fills in and the other reads. Texts with a given length take that many
 * bytes however short they are, so the asserted sizes hold for each message of the type.
 * STovuModuleCfg can also write itself as text.
 */
#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/tables/SharedEnums.h"
#include "Utilites/net/Message.h"

// Signs of life, and the end of the connection.

struct MsgPing {
    static constexpr MsgInfo kMsg{1536};
    // The starting 0 lies outside that range, so the sender has to set it.
    std::int32_t m_nTime = 0;  // any number from 1 to 1000
};
static_assert(wire_size<MsgPing> == 4);

struct MsgExit {
    static constexpr MsgInfo kMsg{1006, true};
    bool m_bIsSendConsle = true;
};
static_assert(wire_size<MsgExit> == 1);

// The clocks of the server.

struct Msg_C_S_Req_ServerTime {
    static constexpr MsgInfo kMsg{1488};
};

struct MsgSendRealTime {
    static constexpr MsgInfo kMsg{2168};
    // The form takes 24 characters, so it fits with its terminating zero. C pads a day below 10
    // with a blank, not a zero, so two blanks then follow the month and a reader must not split at
    // single ones.
    Text<30> strTime{};  // as C writes it: "Tue Mar 10 08:05:09 2026"
    std::int64_t lServerTime = 0;
};
static_assert(wire_size<MsgSendRealTime> == 38);

struct Msg_S_C_FirstOpenServerTime {
    static constexpr MsgInfo kMsg{2459};
    std::int64_t m_nTime_OpenTheServer = 0;
    std::int64_t m_nTime_ComposeTheServer = 0;
};
static_assert(wire_size<Msg_S_C_FirstOpenServerTime> == 16);

struct MsgUpdateTime {
    static constexpr MsgInfo kMsg{2077, true};
    Text<MESSAGELEN_DEFINE::dr_MaxYearName> szYearName{};
    std::int16_t stYear = 0;
    std::int16_t stMonth = 0;
    std::int16_t stDay = 0;
    std::int16_t stHour = 0;
    std::int16_t stMinute = 0;
};

// What the server sets and switches in the client.

struct Msg_C_S_Req_ServerInfo {
    static constexpr MsgInfo kMsg{1627};
    Text<MESSAGELEN_DEFINE::Length64> m_szGameName{};
    std::int32_t m_nVersion = 0;
};
static_assert(wire_size<Msg_C_S_Req_ServerInfo> == 68);

struct Msg_S_C_Update {
    static constexpr MsgInfo kMsg{2697};
    bool m_bUpdate = false;  // the client must be updated
    Text<MESSAGELEN_DEFINE::Length128> szURL{};
    Text<MESSAGELEN_DEFINE::Length128> szText{};
    // Either flag alone asks for the update, so a reader has to look at both.
    bool bRecomUpdate = false;  // the same
};
static_assert(wire_size<Msg_S_C_Update> == 258);

struct Msg_S_C_Control_ModelEX {
    static constexpr MsgInfo kMsg{2696};
    std::int32_t m_nIndex = 0;
    TailText m_strText{};
};

struct Msg_S_C_Control_Model {
    static constexpr MsgInfo kMsg{2695};
    std::int16_t stModelIndex = 0;
    std::int16_t stWorkType = 0;
};
static_assert(wire_size<Msg_S_C_Control_Model> == 4);

// Nothing marks which settings were changed, so the message carries the full set. Whoever wants to
// change one has to fill in the others too, or the start values below go out in their place. The
// size is 17 numbers of 4 bytes, 3 flags and 64 bytes of text: 68 + 3 + 64 = 135.
struct Msg_C_S_ReqModifyConfig {
    static constexpr MsgInfo kMsg{1894};
    bool AutoLoadAds = false;
    std::int32_t CoolingTimeMin = 0;
    std::int32_t CoolingTimeMax = 0;
    std::int32_t MainRedPointTimeMin = 0;
    std::int32_t MainRedPointTimeMax = 0;
    std::int32_t MainRedPointCntTarget = 0;
    std::int32_t MainRedPointCntCompare = 0;
    std::int32_t RedPointPayLevelCompare = 0;
    std::int32_t ExploreMapRedpointCDTime = 0;
    Text<MESSAGELEN_DEFINE::Length64> strKey{};
    // From here on several settings start above 0, so a message filled with zeros is not the same
    // as a fresh one.
    std::int32_t Server_MainRedPoint_ReqECPMTimeInterval = 2;
    std::int32_t Server_MainRedPoint_ECPMCompare = 2;
    std::int32_t Server_MainRedPoint_SendStartIndex = 2;
    std::int32_t Server_MainRedPoint_SendInterval = 2;
    std::int32_t Server_MainRedPoint_SendPercent = 20;
    std::int32_t MainRedPointLoginDaysRequire = 0;
    std::int32_t ReqLoadAds_CDTime = 10;
    bool ReLoadWhenFail = true;
    std::int32_t ReLoadIntervalWhenFail = 20;
    bool UsePlatformCache = false;
    std::int32_t MannualReqAdsInterval = 10;
};
static_assert(wire_size<Msg_C_S_ReqModifyConfig> == 135);

struct Msg_S_C_Ack_OnServerShowRedPoint {
    static constexpr MsgInfo kMsg{2964};
    bool bShow = false;
};
static_assert(wire_size<Msg_S_C_Ack_OnServerShowRedPoint> == 1);

struct Msg_S_C_ShowReviews {
    static constexpr MsgInfo kMsg{2989};
    std::int32_t nShowType = 0;
    Text<MESSAGELEN_DEFINE::Length64> szShowText{};
};
static_assert(wire_size<Msg_S_C_ShowReviews> == 68);

struct MsgTellCLockNum {
    static constexpr MsgInfo kMsg{2170, true};
    std::int32_t nLockNum = 0;
    std::int32_t nLockNumMax = 0;
    bool bIsShow = false;
};

// Texts and windows that the server shows.

struct MsgShowText {
    static constexpr MsgInfo kMsg{2091};
    // The values run row by row through a grid of three by three: value / 3 is the row from the
    // top, value % 3 the column from the left. eAlignRight is 5, so row 1 and column 2. A new
    // value in between would break this.
    enum enumAlignTypt : std::uint8_t {
        eAlignLeftTop,
        eAlignTop,
        eAlignRightTop,
        eAlignLeft,
        eAlignMiddle,
        eAlignRight,
        eAlignLeftBottom,
        eAlignBottom,
        eAlignRightBottom,
        eAlignMax
    };
    bool bTile = false;  // show in a message box
    std::uint32_t dwTime = 0;
    std::uint32_t dwColor = 0;
    // Starts at 0, the upper left corner.
    enumAlignTypt byAlign{};
    Text<256> szText{};
};
static_assert(wire_size<MsgShowText> == 266);

// Only the text: colour, duration and place, which MsgShowText carries, are left to the client.
struct MsgClientShowMsg {
    static constexpr MsgInfo kMsg{2165};
    Text<256> szMsg{};
};
static_assert(wire_size<MsgClientShowMsg> == 256);

struct MsgOpenUI {
    static constexpr MsgInfo kMsg{2172};
    Tovu_OpenClientUI uiFlag{};
    // Goes along with uiFlag as an extra number and stays 0 when the sender gives none.
    std::int32_t uiEx = 0;
};
static_assert(wire_size<MsgOpenUI> == 8);

// Nobody uses these any more.

struct Msg_S_C_UnAdult_Exit {
    static constexpr MsgInfo kMsg{2392};
};

struct MsgShowTimeTop {
    static constexpr MsgInfo kMsg{2208};
};

struct MsgShutDownTimeTop {
    static constexpr MsgInfo kMsg{2209};
};

struct Msg_Req_Call_LuaScript {
    static constexpr MsgInfo kMsg{1397};
    enum LuaScript : std::int16_t { eNpcQuest, eNpcTK, ePlayerChar, eUseItem, eUnknown };
};

/// A module of the client that the server switches.
struct STovuModuleCfg {
    std::int32_t Module = -1;
    std::int32_t Version = -1;
    bool Enable = false;

    std::string ToString() const {
        // Joined by commas without blanks, as in "3,12,True"; a fresh record gives "-1,-1,False".
        // The words are chosen by hand because std::to_string would turn the flag into 1 or 0.
        return std::to_string(Module) + "," + std::to_string(Version) + "," + (Enable ? "True" : "False");
    }
};
static_assert(wire_size<STovuModuleCfg> == 9);

// Declared for a connection of operators.

struct Msg_CONSOLE_MSG_LoginGame {
    static constexpr MsgInfo kMsg{6500};
    Text<MESSAGELEN_DEFINE::Length64> m_szTimeKey{};
    Text<MESSAGELEN_DEFINE::Length64> m_szKey{};
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szAccountName{};
    std::int64_t m_n64AcceptID = 0;
};
static_assert(wire_size<Msg_CONSOLE_MSG_LoginGame> == 169);
