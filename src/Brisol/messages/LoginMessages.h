#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// The login server checks the version, the name and the password.

/// The proof that the client is ours.
struct MsgCheckPlayerEnterWorld {
    std::int32_t nInstead = 0;
    std::int32_t nNum = 0;
    std::array<std::int32_t, 20> fCheckNum{};

    /// Fills the first nSum numbers, at most 20, from the two counts. False, and no change, for more.
    bool AddResult(std::int32_t nSum, std::int32_t nRe);
};
static_assert(wire_size<MsgCheckPlayerEnterWorld> == 88);

struct MsgRightCheck2 {
    static constexpr MsgInfo kMsg{1538};
    std::array<std::uint32_t, 4> dwGameVerSion{1, 0, 0, 1};  // major, minor, build, revision
    Text<MESSAGELEN_DEFINE::dr_MaxGameVersion> szGameVersion = "1.0.0.0";
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szUserName{};
    MsgCheckPlayerEnterWorld checkplayer{};
};
static_assert(wire_size<MsgRightCheck2> == 149);

struct MsgLogin2 {
    static constexpr MsgInfo kMsg{1540};
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szUserName{};
    Text<MESSAGELEN_DEFINE::dr_MaxPassword> szPassword{};
    std::int16_t stModelID = 0;  // the version of the application
    Text<MESSAGELEN_DEFINE::dr_MaxGameVersion> szGameVersion = "1.0.0.0";
    Text<MESSAGELEN_DEFINE::dr_ipAddrLen> szIP{};
    std::int32_t isSoftKeboardChar = 0;
    std::array<std::uint32_t, 4> dwGameVerSion{1, 0, 0, 1};
    Text<MESSAGELEN_DEFINE::Length64> checkkey{};  // the id of the device
    Text<20> m_szMac{};                            // the same, as much of it as fits
    MsgCheckPlayerEnterWorld checkplayer{};
    Text<MESSAGELEN_DEFINE::Length64> m_szBundleId{};  // of the application
};
static_assert(wire_size<MsgLogin2> == 400);

struct MsgAckLogin {
    static constexpr MsgInfo kMsg{2012};
    enum enumErrorCode : std::int16_t {
        error_invaliduserorpass,
        error_invalidversion,
        ret_invalidusername,
        ret_invalidpassword,
        ret_alreadyaloginthisaccount,
        ret_loginfail,
        ret_succ,
        ret_MakeTime_TooEarly,
        ret_Portal_WrongOTP,
        ret_Portal_WrongEventOTP,
        ret_kill_members,
        ret_Del_Account
    };
    enumErrorCode stErrorCode{};
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szJabberServerName{};
    std::uint32_t dwJabberServerIP = 0;
    std::uint16_t uiJabberServerPort = 0;
    std::uint32_t dwAccountID = 0;
    std::int64_t dwSessionKey = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> strBornTime{};
    std::int32_t iCurYear = 0;
    std::int32_t iCurMonth = 0;
    std::int32_t iCurDay = 0;
};
static_assert(wire_size<MsgAckLogin> == 98);

// It names a gate, which lets the client in and lists the characters of the account: one MsgAckChar2 for each
// (EnterWorldMessages.h), then MsgEndAckChar.

enum MsgSwitchGate_E_SERVERTYPE : std::int32_t { LOGINTYPE, QUEUETYPE };

struct MsgSwitchGate {
    static constexpr MsgInfo kMsg{2089};
    std::uint16_t uGatePort = 0;  // 0 is no gate
    Text<MESSAGELEN_DEFINE::dr_ipAddrLen> szGateIP{};
    MsgSwitchGate_E_SERVERTYPE eType{};
    std::int16_t m_stPortIndex = 0;
    std::uint32_t m_dwServerID = 0;  // of the game server behind the gate
};
static_assert(wire_size<MsgSwitchGate> == 76);

struct Msg_G2GW_AllocClient {
    static constexpr MsgInfo kMsg{1238};
    std::int64_t dwTheOnlyVerification = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szUserName{};
};
static_assert(wire_size<Msg_G2GW_AllocClient> == 41);

struct Msg_ServerAllocSuc {
    static constexpr MsgInfo kMsg{2049};
};

struct MsgGetCharacter {
    static constexpr MsgInfo kMsg{1082};
    std::int64_t nSessionKey = 0;
    std::uint32_t nAccountID = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szAccount{};
    std::uint32_t dwEnterWorldTime = 0;  // the clock of the client in milliseconds
};
static_assert(wire_size<MsgGetCharacter> == 49);

struct MsgEndAckChar {
    static constexpr MsgInfo kMsg{2020};
};

// A new character.

struct MsgReqCreateCheckName {
    static constexpr MsgInfo kMsg{1545};
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szName{};
};
static_assert(wire_size<MsgReqCreateCheckName> == 33);

struct MsgAckCreateCheckName {
    static constexpr MsgInfo kMsg{2124};
    bool bResult = false;  // whether the name is accepted
};
static_assert(wire_size<MsgAckCreateCheckName> == 1);

struct SCreateChar2 {
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szCharacterName{};
    std::uint8_t ucHairColorIndex = 0;
    std::uint8_t ucHairModelIndex = 0;
    std::uint8_t ucModelIndex = 0;
    std::uint8_t ucRace = 0;
    std::uint8_t ucSex = 0;
    std::uint8_t ucHeadPic = 0;
    std::uint16_t usProfession = 0;
    std::uint8_t ucCountry = 0;
    std::uint8_t ucBronProId = 0;
};
static_assert(wire_size<SCreateChar2> == 43);

struct MsgCreateChar2 {
    static constexpr MsgInfo kMsg{1542};
    std::int16_t stWhichSlot = 0;
    std::int16_t shModelId = 0;
    std::uint32_t m_dwAccountID = 0;
    SCreateChar2 create{};
    std::int32_t m_nServerID = -1;
};
static_assert(wire_size<MsgCreateChar2> == 55);

struct MsgAckCreateChar {
    static constexpr MsgInfo kMsg{2018};
};

struct MsgAckDeleteChar {
    static constexpr MsgInfo kMsg{2019};
};

struct MsgAckCancelDelChar {
    static constexpr MsgInfo kMsg{2148};
};

struct MsgDeleteChar {
    static constexpr MsgInfo kMsg{1543};
};

struct MsgCancelDelChar {
    static constexpr MsgInfo kMsg{1544};
};

// Into the world, and back into it after the connection was lost.

struct MsgEnterWorld {
    static constexpr MsgInfo kMsg{1541};
    std::int16_t stWhichSlot = 0;
    std::uint32_t dwCharacterID = 0;
    std::uint32_t dwEnterWorldTime = 0;
};
static_assert(wire_size<MsgEnterWorld> == 10);

struct MsgMapLoaded {
    static constexpr MsgInfo kMsg{1005};
};

struct MsgReLogin {
    static constexpr MsgInfo kMsg{1573};
    std::int64_t nSessionKey = 0;
    std::uint32_t nAccountID = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> szAccount{};
    std::uint32_t dwEnterWorldTime = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString>
        m_strMD5{};  // the token from the server, which also sends this message to give a new one
};
static_assert(wire_size<MsgReLogin> == 82);

// Of older servers.

struct Msg_GWDC_GWorldInfo {
    static constexpr MsgInfo kMsg{1234};
};

struct Msg_GWDC_GateInfo {
    static constexpr MsgInfo kMsg{1235};
};

struct Msg_GWDC2C_GWorldInfo {
    static constexpr MsgInfo kMsg{1236};
};

struct Msg_GW2G_RetAllocClient {
    static constexpr MsgInfo kMsg{2390};
    std::int64_t dwTheOnlyVerification = -1;
    std::int16_t stIDGW = 0;
};
static_assert(wire_size<Msg_GW2G_RetAllocClient> == 10);

struct MsgAckEnterWorldPack {
    static constexpr MsgInfo kMsg{2129};
};

struct MsgGameServer_Client_SessionKey {
    static constexpr MsgInfo kMsg{2317};
    std::int64_t m_n64SessionKey = 0;
};
static_assert(wire_size<MsgGameServer_Client_SessionKey> == 8);
