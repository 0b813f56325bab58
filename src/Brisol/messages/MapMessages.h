#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// To another map.

struct MsgChangeMap {
    static constexpr MsgInfo kMsg{2015};
    std::uint32_t dwMapId = 0;
    std::int16_t new_map_x = 0;
    std::int16_t new_map_y = 0;
    std::uint8_t byDir = 0;  // in steps of 45 degrees
    std::int32_t nGameMapId = 0;
    std::int32_t fX = 0;  // thousandths of a world unit
    std::int32_t fY = 0;
    std::int32_t fZ = 0;  // height
};
static_assert(wire_size<MsgChangeMap> == 25);

struct MsgFlyToMap {
    static constexpr MsgInfo kMsg{1213};
    std::uint32_t dwMapID = 0;
    std::int16_t x = 0;  // tiles
    std::int16_t y = 0;
};
static_assert(wire_size<MsgFlyToMap> == 8);

struct Msg_C_S_Req_Tovu_FlyToMap {
    static constexpr MsgInfo kMsg{1830};
    std::int32_t nMapID = 0;
    bool bNewExploreMap = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_FlyToMap> == 5);

struct Msg_S_C_Ack_Tovu_FlyToMap {
    static constexpr MsgInfo kMsg{2887};
    std::int32_t nMapID = 0;
    bool bNewExploreMap = false;
    bool bReset = false;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_FlyToMap> == 6);

struct Msg_C_S_Req_Tovu_MapLoaded {
    static constexpr MsgInfo kMsg{1831};
    std::int32_t nMapID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_MapLoaded> == 4);

struct Msg_S_C_Ack_Tovu_ResetMap {
    static constexpr MsgInfo kMsg{2886};
};

struct Msg_C_S_ReturnMainCity {
    static constexpr MsgInfo kMsg{1836};
    bool bDie = false;
    bool bUseSilver = false;
    bool bStuck = false;
    bool bAds = false;
};
static_assert(wire_size<Msg_C_S_ReturnMainCity> == 4);

struct Msg_S_C_AckReturnMainCity {
    static constexpr MsgInfo kMsg{2892};
    bool bCanReturn = false;
    std::array<std::int64_t, 30> nDelItemOnlyID{};  // items that are lost
    bool bReturnBindPos = false;
};
static_assert(wire_size<Msg_S_C_AckReturnMainCity> == 242);

// The things on an exploration map, which the server keeps.

enum class eMapPoint_MatchType : std::int32_t;

enum class eSceneItemPointState : std::int32_t {
    e_Avaliable,
    e_Removed,
    eSceneItemPointStateMax,
};

/// A thing on an exploration map.
struct TOVU_SceneItemPoint {
    std::array<float, 3> m_vTileCenter{};  // x, y, z
    std::int32_t m_iTileIndex = 0;         // the id of the map point
    eMapPoint_MatchType m_type{16};        // eMatchType_Max
    eSceneItemPointState m_state{};
    std::int32_t m_iID = 0;  // of the monster, NPC or item
    std::int32_t m_nCnt = 1;
    std::int32_t m_iRotate = 0;
};
static_assert(wire_size<TOVU_SceneItemPoint> == 36);

struct Msg_C_S_Req_Tovu_SaveMapElement {
    static constexpr MsgInfo kMsg{1832};
    std::array<TOVU_SceneItemPoint, 50> vElement{};
    std::int32_t nElementMaxCount = 0;
    std::int32_t nMapID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_SaveMapElement> == 1808);

struct Msg_S_C_AckSaveMapElement {
    static constexpr MsgInfo kMsg{2889};
};

struct Msg_S_C_AckMapElement {
    static constexpr MsgInfo kMsg{2888};
    bool bRecover = false;
    std::array<TOVU_SceneItemPoint, 50> vecElement{};
    std::int32_t nMapID = 0;
    std::int32_t nElementMaxCount = 0;
    std::int64_t n64RestMapTime = 0;  // when its monsters are back, or 0
};
static_assert(wire_size<Msg_S_C_AckMapElement> == 1817);

struct Msg_C_S_Req_Tovu_DelMapElement {
    static constexpr MsgInfo kMsg{1833};
    std::int64_t lOnlyID = 0;
    std::int32_t nMapPointID = 0;
    bool bCancel = false;
    std::int32_t nMapID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_DelMapElement> == 17);

struct Msg_S_C_AckDelMapElement {
    static constexpr MsgInfo kMsg{2890};
    std::int64_t lOnlyID = 0;
    std::int32_t nMapPointID = 0;
    bool bSucceed = false;
};
static_assert(wire_size<Msg_S_C_AckDelMapElement> == 13);

// The people on a map.

struct MsgAllNpcOnTheMap_SNpcInfo {
    std::int16_t stNpcId = 0;
    std::uint8_t byNpcType = 0;
    std::int16_t x = 0;  // tiles
    std::int16_t y = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szName{};
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szAnimName{};
};
static_assert(wire_size<MsgAllNpcOnTheMap_SNpcInfo> == 73);

struct MsgAllNpcOnTheMap {
    static constexpr MsgInfo kMsg{2053};
    ListCount<std::uint16_t> wNpcCount{};
    CountedList<MsgAllNpcOnTheMap_SNpcInfo, 256> npcs{};

    /// False when there is no room left.
    bool AddNpc(const MsgAllNpcOnTheMap_SNpcInfo& npc) {
        if (npcs.size() >= 256) return false;
        npcs.push_back(npc);
        wNpcCount = static_cast<std::uint16_t>(npcs.size());
        return true;
    }
};

struct MSG_S_C_AckMapPointNpcShow {
    static constexpr MsgInfo kMsg{2893};
    bool bCreate = false;
    std::array<SCommonData, 10> sData{};  // NPC ids, and whether each shows
};
static_assert(wire_size<MSG_S_C_AckMapPointNpcShow> == 51);

struct Msg_S_C_AckMapNpcIDInfo {
    static constexpr MsgInfo kMsg{2894};
    std::array<SCommonDataEx, 100> sData{};  // ids of map points and their NPCs
};
static_assert(wire_size<Msg_S_C_AckMapNpcIDInfo> == 800);

struct MSG_S_C_CreateNpcShow {
    static constexpr MsgInfo kMsg{2895};
    TOVU_SceneItemPoint sMpcInfo{};
};
static_assert(wire_size<MSG_S_C_CreateNpcShow> == 36);

// Where the heroes fight while the player is away.

struct Msg_C_S_REQ_ChangeHangMapID {
    static constexpr MsgInfo kMsg{1623};
    std::int32_t nMapID = 0;
};
static_assert(wire_size<Msg_C_S_REQ_ChangeHangMapID> == 4);

struct Msg_S_C_Ack_Tovu_ChangeHangMapID {
    static constexpr MsgInfo kMsg{2885};
    std::int32_t m_nMapID = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_ChangeHangMapID> == 4);

struct Msg_C_S_Req_GuaJiMap {
    static constexpr MsgInfo kMsg{1597};
    std::uint16_t stCurMapID = 0;
};
static_assert(wire_size<Msg_C_S_Req_GuaJiMap> == 2);

struct MSG_S_C_ACK_GuaJiMap {
    static constexpr MsgInfo kMsg{2649};
    bool m_bReset = false;
};
static_assert(wire_size<MSG_S_C_ACK_GuaJiMap> == 1);

// Reports of the client.

struct Msg_C_S_PlayAnimationEnd {
    static constexpr MsgInfo kMsg{1552};
    std::int32_t nPlayFlag = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> strAniName{};
};
static_assert(wire_size<Msg_C_S_PlayAnimationEnd> == 37);

struct Msg_C_S_Req_ChangeMapLevelsData {
    static constexpr MsgInfo kMsg{1589};
    std::int32_t nMapID = 0;
    std::int32_t nFightCnt = 0;
    std::int32_t nWinCnt = 0;
    std::int32_t nTime = 0;
    std::int16_t stMType = 0;
    bool bOutLine = false;
    bool bSpeedFight = false;
    bool bSweep = false;
};
static_assert(wire_size<Msg_C_S_Req_ChangeMapLevelsData> == 21);

struct Msg_C_S_Req_Tovu_Zone {
    static constexpr MsgInfo kMsg{1842};
    std::uint16_t ustZoneID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Zone> == 2);
