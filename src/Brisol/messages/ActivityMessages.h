/*
 * Defines what client and server exchange about rewards for time away, activities, equipment
 * upgrades, exchanges and random events. Larger messages are built from smaller records: an
 * activity holds criteria, a criterion holds rewards, and the gem, strength and star records hold
 * sixteen places each. Arrays and texts have fixed lengths and travel whole, so empty places are
 * marked by values such as item 65535 or a repeat count of -1. The size checks add up fields
 * without padding; they catch a changed type or length, but not two fields of equal width that
 * have swapped places.
 */
#pragma once
#include <limits>

#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// Rewards for the time away.

struct Msg_S_C_TBowl_AckTBowl {
    static constexpr MsgInfo kMsg{2451};
    // 30 entries in 120 bytes, so each takes 4. No count goes with them; the array is sent in
    // full.
    std::array<CCharItemOverview, 30> sRewardItem{};
};
static_assert(wire_size<Msg_S_C_TBowl_AckTBowl> == 120);

struct Msg_C_S_TBowl_ReqFetchItem {
    static constexpr MsgInfo kMsg{1494};
    // The default -1 names no item. This field is signed, unlike the item ids in the answer.
    std::int16_t ustItemID = -1;
    std::int32_t nItemCnt = 0;
};
static_assert(wire_size<Msg_C_S_TBowl_ReqFetchItem> == 6);

struct Msg_S_C_TBowl_AckFetchItem {
    static constexpr MsgInfo kMsg{2497};
    // The 16-bit base type fixes the result at 2 bytes, which the total relies on: 2 + 30 * 2 + 30
    // * 2 = 122.
    enum E_RESULT : std::uint16_t {
        E_SUCCESS,
        E_SUCCESS_BUT_LESS,
        E_NOT_ENOUGH,
        E_NOT_ITEM,
        E_GRID_LESS,
        E_FAILED
    };
    // Starts as a failure, because 0 is E_SUCCESS and an unfilled message would otherwise read as
    // one.
    E_RESULT ustResult = E_FAILED;
    std::array<std::uint16_t, 30> ustItemID{};
    std::array<std::uint16_t, 30> ustItemCnt{};
};
static_assert(wire_size<Msg_S_C_TBowl_AckFetchItem> == 122);

struct Msg_S_C_TBowl_AckOutTimeReward {
    static constexpr MsgInfo kMsg{2864};
    std::int64_t n64AddExp = 0;
    std::int64_t n64AddMoney = 0;
    std::int64_t n64AddPotential = 0;
    std::int64_t n64OutTime = 0;
    std::array<CCharItemOverview, 30> sRewardItem{};
};
// Four 8-byte values come before the items: 4 * 8 + 120 = 152.
static_assert(wire_size<Msg_S_C_TBowl_AckOutTimeReward> == 152);

// Activities.

enum eAc_Pro : std::int16_t { eAcPro_Cost, eAcPro_Recharge, eAcPro_Buy, eAcPro_Game, eAcPro_Max };
// The activity enums end in a Max entry, which SActivity_Com and the records inside it use as the
// value of a field not yet set. Their base types also fix how many bytes each field takes.
enum eAc_Type : std::int16_t {
    eAcType_OpenServer,
    eAcType_ComposeServer,
    eAcType_Festival,
    eAcType_Daily,
    eAcType_Max
};
enum eAc_ShowType : std::int16_t {
    eAcShow_0,
    eAcShow_1,
    eAcShow_2,
    eAcShow_3,
    eAcShow_4,
    eAcShow_5,
    eAcShow_6,
    eAcShow_7,
    eAcShow_8,
    eAcShow_9,
    eAcShow_10,
    eAcShow_Max = 11
};
enum eAc_Guidance : std::int16_t {
    eAcG_0,
    eAcG_1,
    eAcG_2,
    eAcG_3,
    eAcG_4,
    eAcG_5,
    eAcG_6,
    eAcG_7,
    eAcG_8,
    eAcG_9,
    eAcG_10,
    eAcG_11,
    eAcG_12,
    eAcG_13,
    eAcG_14,
    eAcG_15,
    eAcG_16,
    eAcG_17,
    eAcG_18,
    eAcG_19,
    eAcG_20,
    // Set to 100 rather than the next free 21, so entries up to 99 can be added without moving the
    // unset value.
    eAcG_Max = 100
};
enum eAc_NeedType : std::int16_t {
    eAcNeed_0,
    eAcNeed_1,
    eAcNeed_2,
    eAcNeed_3,
    eAcNeed_4,
    eAcNeed_5,
    eAcNeed_6,
    eAcNeed_7,
    eAcNeed_8,
    eAcNeed_9,
    eAcNeed_10,
    eAcNeed_Max = 11
};
enum eAc_RankType : std::int16_t { eAcRank_0, eAcRank_1, eAcRank_2, eAcRank_Max };
enum eAc_RunType : std::int16_t { eAcRun_Nor, eAcRun_Forever, eAcRun_Timer, eAcRun_Max };
// One byte, where the other activity enums take two; a wider type here would change the 15 bytes
// of SAc_PayOrConsumeInfo.
enum eAc_PayOrConsumeType : std::uint8_t {
    eAcTheDuring_POCT,
    eAcTheDay_POCT,
    eAcMonthCard_POCT,
    eAcMax_POCT
};

struct SAc_Reward {
    std::uint16_t ustItemID = 65535;
    std::int32_t nCount = 0;
    std::int32_t nQualityES = -1;
    std::int32_t nProfession = -1;
};
// 2 + 3 * 4 = 14 on the wire, but alignment usually makes the struct 16 bytes in memory, so it
// can't be copied to or from a message buffer as one block.
static_assert(wire_size<SAc_Reward> == 14);

struct SAc_CriteriaData {
    std::int32_t nRepeatCount = -1;  // -1 is no criterion
    std::int32_t nQuestID = 0;
    std::int32_t nNeedValue = 0;
    eAc_NeedType stNeedType = eAcNeed_Max;
    eAc_RankType stRankType = eAcRank_Max;
    std::int16_t stNeedCountNumber = 0;
    std::int16_t stDoneNumbers = 0;
    Text<MESSAGELEN_DEFINE::MAX_ACTIVITY_C_TEXT> szCriteriaText{};
    std::array<SAc_Reward, MESSAGELEN_DEFINE::MAX_ACTIVITY_REWARD> sReward{};

    /// Nothing happens for a place that doesn't exist, or for no item.
    void AddReward(std::size_t index, std::uint16_t item, int count, int profession, int quality) {
        // Profession and quality arrive in the opposite order to the fields, so the initialiser
        // swaps them. A call with item 65535 leaves what the place held before.
        if (index < sReward.size() && item != 65535) sReward[index] = {item, count, quality, profession};
    }
};
// The numbers and enums take 20 bytes, which leaves 648 for the text and the rewards at 14 each.
static_assert(wire_size<SAc_CriteriaData> == 668);

struct SAc_PayOrConsumeInfo {
    eAc_PayOrConsumeType ucType = eAcMax_POCT;
    std::uint16_t shRebateRate = 0;
    std::int32_t nDirectRebatePoint = 0;
    std::int32_t nMinValue_SinglePay = 0;
    std::int32_t nMaxValue_SinglePay = 0;
};
static_assert(wire_size<SAc_PayOrConsumeInfo> == 15);

struct SActivity_Com {
    std::int32_t nAcIndex = -1;
    bool bUseCountDown = false;
    eAc_RunType stRunType = eAcRun_Max;
    eAc_Pro stAcPro = eAcPro_Max;
    eAc_Type stAcType = eAcType_Max;
    eAc_ShowType stShowType = eAcShow_Max;
    eAc_Guidance stAcGuidance = eAcG_Max;
    std::int16_t stNeedCountNumber = 0;
    std::int16_t stDoneNumbers = 0;
    Text<MESSAGELEN_DEFINE::MAX_ACTIVITY_NAME> szAcName{};
    Text<MESSAGELEN_DEFINE::MAX_ACTIVITY_TEXT> szText{};
    std::array<SAc_CriteriaData, MESSAGELEN_DEFINE::MAX_ACTIVITY_SINGLE> sCriteria{};
    SAc_PayOrConsumeInfo sPayOrConsumeInfo{};
    std::int64_t n64BeginTime = 0;
    std::int64_t n64EndTime = 0;
    std::uint16_t nRankType = 65535;

    /// Criteria before the first empty one.
    int GetCriteriaCount() const {
        // The count stops at the first gap, so criteria have to be packed from place 0. Repeat
        // counts 1, 0, -1, 5 give 2: the 0 still counts as a criterion and the 5 is not reached.
        // With no -1 at all, the whole array counts.
        const auto end =
            std::find_if(sCriteria.begin(), sCriteria.end(),
                         [](const SAc_CriteriaData& criteria) { return criteria.nRepeatCount == -1; });
        return static_cast<int>(end - sCriteria.begin());
    }
};
// Each criterion adds 668 bytes, so one more place in sCriteria would raise this total, and that
// of Msg_S_C_Ack_ActivityData, to 6450.
static_assert(wire_size<SActivity_Com> == 5782);

struct Msg_C_S_Req_ActivityList {
    static constexpr MsgInfo kMsg{1527};
};

struct Msg_S_C_Ack_ActivityData {
    static constexpr MsgInfo kMsg{2577};
    SActivity_Com sData{};
};
static_assert(wire_size<Msg_S_C_Ack_ActivityData> == 5782);

// Has no fields, so its number is all it says; each data message above has room for one activity.
struct Msg_S_C_Ack_ActivityData_End {
    static constexpr MsgInfo kMsg{2578};
};

struct Msg_S_C_Activity_Inited {
    static constexpr MsgInfo kMsg{2580};
};

struct Msg_C_S_Req_ActivityReward {
    static constexpr MsgInfo kMsg{1528};
    // Both start at -1 rather than 0, so a request left unfilled doesn't name the first entry.
    std::int32_t nIndex = -1;
    std::int32_t nRewardIndex = -1;
};
static_assert(wire_size<Msg_C_S_Req_ActivityReward> == 8);

// Gems, strength and stars of equipment.

struct SXiangQian_Hole {
    std::uint16_t ustGemItemID = 65535;  // none
    std::uint16_t ustGemLev = 0;
};
static_assert(wire_size<SXiangQian_Hole> == 4);

struct SXiangQian_Member {
    std::int64_t n64CurXQItemOnlyID = 0;
    std::array<SXiangQian_Hole, 5> m_sHole{};
};
// An 8-byte item id and five 4-byte holes make 28; sixteen of these make the 448 of SXiangQian.
static_assert(wire_size<SXiangQian_Member> == 28);

struct SXiangQian {
    std::array<SXiangQian_Member, 16> m_sMember{};
};
static_assert(wire_size<SXiangQian> == 448);

struct Msg_S_C_Ack_XQCfg {
    static constexpr MsgInfo kMsg{2592};
};

struct Msg_S_C_Ack_XQInfo {
    static constexpr MsgInfo kMsg{2593};
    SXiangQian sXQInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_XQInfo> == 448);

struct Msg_S_C_Ack_XQOP {
    static constexpr MsgInfo kMsg{2594};
    // The position of an entry is the number sent, so inserting one in the middle changes the
    // meaning of those after it. 0 is the failure here, which is also what the empty braces below
    // give.
    enum emXQ_Result : std::int32_t {
        emXQ_Fail,
        emXQ_Success,
        emXQ_MaterialNotEnough,
        emXQ_MoneyNotEnough,
        emXQ_GoldNotEnough,
        emXQ_RoleLevNotEnough,
        emXQ_HoleCanNotXQ,
        emXQ_XPositionNoItem,
        emXQ_BagEnoughSpace,
        emXQ_NotAllowedGem,
        emXQ_LevelNotEnoughOpenSysReq,
        emXQ_Other
    };
    emXQ_Result m_emXqResult{};
    bool m_bCloseUI = false;
};
static_assert(wire_size<Msg_S_C_Ack_XQOP> == 5);

struct SQiangHuValue {
    std::int64_t m_n64CurXQItemOnlyID = 0;
    std::uint16_t m_ustQHLev = 0;
};
static_assert(wire_size<SQiangHuValue> == 10);

struct SQiangHuInfo {
    std::array<SQiangHuValue, 16> m_sQHValue{};
};
// Sixteen places of 8 + 2 bytes each.
static_assert(wire_size<SQiangHuInfo> == 160);

struct Msg_C_S_Req_QHOP {
    static constexpr MsgInfo kMsg{1547};
    // The default 255 lies beyond the sixteen places kept in SQiangHuInfo, so it doesn't name one
    // of them.
    std::uint16_t m_ustQHXPosition = 255;
    bool m_bIntensifyMax = false;
    std::uint32_t nOnlyHeroId = 0;
};
static_assert(wire_size<Msg_C_S_Req_QHOP> == 7);

struct Msg_S_C_Ack_QHInfo {
    static constexpr MsgInfo kMsg{2596};
    SQiangHuInfo sQHinfo{};
};
static_assert(wire_size<Msg_S_C_Ack_QHInfo> == 160);

struct Msg_S_C_AckQHOP {
    static constexpr MsgInfo kMsg{2597};
    enum emQH_Result : std::int32_t {
        emQH_Fail,
        emQH_Success,
        emQH_MoneyNotEnough,
        emQH_ReachCurRoleQHMaxLev,
        emQH_ReachSysQHMaxLev,
        emQH_RoleLevNotEnough,
        emQH_XPositionNoItem,
        emQH_Other
    };
    // Empty braces give the entry numbered 0, emQH_Fail.
    emQH_Result m_emQHResult{};
    bool m_bCloseUI = false;
};
static_assert(wire_size<Msg_S_C_AckQHOP> == 5);

struct SShengXingValue {
    std::int64_t m_n64CurSXItemOnlyID = 0;
    std::uint8_t m_bySXLev = 0;
    std::uint8_t m_byZFValue = 0;
};
static_assert(wire_size<SShengXingValue> == 10);

struct SShengXingInfo {
    std::int64_t m_time64ZFValuDayTime = 0;
    std::array<SShengXingValue, 16> m_sSXLev{};
};
// One 8-byte time serves all sixteen places, which take 8 + 1 + 1 bytes each: 8 + 160 = 168.
static_assert(wire_size<SShengXingInfo> == 168);

struct Msg_S_C_Ack_ShengXing {
    static constexpr MsgInfo kMsg{2601};
    enum emResult : std::int32_t {
        emSX_Fail,
        emSX_Success,
        emSX_MoneyNotEnough,
        emSX_MaterialNotEnough,
        emSX_SXLevMax,
        emSX_PositionNoItem,
        emSX_Other
    };
    // Starts as emSX_Other, where the gem and strength results start at entry 0.
    emResult m_emResult = emSX_Other;
};
static_assert(wire_size<Msg_S_C_Ack_ShengXing> == 4);

struct Msg_S_C_Tell_SXInfo {
    static constexpr MsgInfo kMsg{2602};
    SShengXingInfo m_sSXInfo{};
};
static_assert(wire_size<Msg_S_C_Tell_SXInfo> == 168);

struct Msg_C_S_Req_HeCheng {
    static constexpr MsgInfo kMsg{1549};
    std::uint16_t m_ustHCItem = 65535;
    std::uint16_t m_ustNum = 1;
};
static_assert(wire_size<Msg_C_S_Req_HeCheng> == 4);

struct Msg_S_C_Ack_HeCheng {
    static constexpr MsgInfo kMsg{2600};
    // Success is 0 and failure 1 here, the reverse of emResult in Msg_S_C_Ack_ShengXing, so
    // compare by name and not with a bare number.
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_MoneyNotEnough,
        emRE_MaterialNotEnough,
        emRE_HCItemNotExist,
        emRE_BagEnoughSpace,
        emRE_Other
    };
    emResult m_emResualt = emRE_Other;
    std::uint16_t m_ustHCItem = 65535;
};
static_assert(wire_size<Msg_S_C_Ack_HeCheng> == 6);

// Exchanges and events.

struct Msg_C_S_REQ_ExchangeConsume {
    static constexpr MsgInfo kMsg{1630};
};

struct Msg_S_C_ExchangeConsume {
    static constexpr MsgInfo kMsg{2700};
    std::uint32_t dwExchangeVar = 0;
};
static_assert(wire_size<Msg_S_C_ExchangeConsume> == 4);

struct Msg_C_S_REQ_ExchangeGetItem {
    static constexpr MsgInfo kMsg{1631};
    std::uint16_t usIndex = 0;
};
static_assert(wire_size<Msg_C_S_REQ_ExchangeGetItem> == 2);

struct Msg_S_C_ExchangeGetItem {
    static constexpr MsgInfo kMsg{2701};
};

struct Msg_C_S_REQ_ExchangeRefresh {
    static constexpr MsgInfo kMsg{1632};
};

struct Msg_S_C_ExchangeRefresh {
    static constexpr MsgInfo kMsg{2702};
};

struct Msg_C_S_Req_JoinEvent {
    static constexpr MsgInfo kMsg{1612};
};

struct Msg_S_C_Ack_JoinEvent {
    static constexpr MsgInfo kMsg{2850};
    bool bSucc = false;
};
static_assert(wire_size<Msg_S_C_Ack_JoinEvent> == 1);

struct Msg_C_S_REQ_RandEventResult {
    static constexpr MsgInfo kMsg{1629};
    std::int32_t nRandEventID = 0;
    bool bGetItem = false;
};
static_assert(wire_size<Msg_C_S_REQ_RandEventResult> == 5);

struct Msg_S_C_RandEvent {
    static constexpr MsgInfo kMsg{2698};
    std::int32_t m_nRandEventID = 0;
    std::int32_t m_nGetRandItem = 0;
    std::int32_t m_nGetRandCount = 0;
};
static_assert(wire_size<Msg_S_C_RandEvent> == 12);

struct Msg_S_C_ACK_RandEventResult {
    static constexpr MsgInfo kMsg{2699};
    // 0 is neither failure nor success, so an unset result can be told from both. Failure is 1, so
    // a test for nonzero doesn't mean success.
    enum eRandResult : std::int32_t { eRand_None, eRand_Fail, eRand_Succ, eRand_NoNeedItem, eRand_Max };
    eRandResult nResult{};
};
static_assert(wire_size<Msg_S_C_ACK_RandEventResult> == 4);

struct Msg_S_C_Toy_TellEvent {
    static constexpr MsgInfo kMsg{2604};
    enum emEvType : std::uint8_t { emEV_Door, emEV_Broken, emEV_Elevator, emEV_MonsterDead, emEV_Max };
    enum emMsgType { emMGT_Me, emMGT_Area, emMGT_Team, emMGT_Map, emMGT_Max };
    // emEV_Max marks a type not yet set. The enum's 8-bit base type keeps it to one byte: 1 + 2 +
    // 32 + 16 = 51.
    emEvType m_byEVType = emEV_Max;
    std::uint16_t m_ustEventID = 0;
    Text<MESSAGELEN_DEFINE::Length32> m_strObjName{};
    Text<16> m_strParam{};
};
static_assert(wire_size<Msg_S_C_Toy_TellEvent> == 51);

// Times and counters.

struct MsgOnlineReward {
    static constexpr MsgInfo kMsg{1181};
    enum ReceiveType : std::int32_t { ENUM_NORECEIVE, ENUM_YESRECEIVE, ENUM_NEWREWARD, ENUM_MAX };
    std::uint16_t stRewardItemID = 65535;
    std::int16_t stItemNum = 0;
    std::uint32_t dwNextRewardTime = 0;
    // Empty braces give ENUM_NORECEIVE, so nothing reads as ready to collect until the message
    // says so.
    ReceiveType stCanReceive{};
    std::int16_t stType = 3;
};
static_assert(wire_size<MsgOnlineReward> == 14);

struct Msg_C_S_Req_OnlineTime {
    static constexpr MsgInfo kMsg{1571};
};

struct Msg_C_S_Req_OnlineState {
    static constexpr MsgInfo kMsg{1572};
    std::int32_t nOnlineRewardID = 0;
};
static_assert(wire_size<Msg_C_S_Req_OnlineState> == 4);

struct SWonderfulActionInfo {
    std::uint32_t dwDailyAddRMB = 0;
};
static_assert(wire_size<SWonderfulActionInfo> == 4);

struct Msg_S_C_Ack_WonderfulAction_Data {
    static constexpr MsgInfo kMsg{2448};
    SWonderfulActionInfo info{};
    std::uint32_t dwLoginDay = 0;
};
static_assert(wire_size<Msg_S_C_Ack_WonderfulAction_Data> == 8);

struct SBaseInfo {
    // The lowest int marks an entry without a type, which leaves 0, -1 and the rest free for real
    // ones.
    std::int32_t nType = std::numeric_limits<std::int32_t>::min();
    std::int64_t nTime = 0;
    std::int64_t nColseTime = 0;
};
static_assert(wire_size<SBaseInfo> == 20);

struct Msg_S_C_Ack_Tell_ActiveTime_Info {
    static constexpr MsgInfo kMsg{2526};
    std::int32_t iChangeCount = 0;
    std::array<SBaseInfo, 32> m_Time{};
};
// 4 + 32 * 20 = 644. The whole array travels however few entries are used.
static_assert(wire_size<Msg_S_C_Ack_Tell_ActiveTime_Info> == 644);

struct Msg_S_C_Update_Share_Info {
    static constexpr MsgInfo kMsg{2527};
};

struct Msg_S_C_OutlineExpEX {
    static constexpr MsgInfo kMsg{2475};
};

struct STBowlRecord {
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> szPlayerName{};
    std::uint16_t tbowl_ItemID = 65535;
};
// The name takes 33 bytes and the id 2.
static_assert(wire_size<STBowlRecord> == 35);

struct Msg_S_C_TBowl_TellAllRecord {
    static constexpr MsgInfo kMsg{2455};
    std::int16_t shRecordCount = 0;
    std::int32_t rType = 2;
    std::array<STBowlRecord, 9> record{};
};
// 2 + 4 + 9 * 35 = 321: all nine places are sent whatever shRecordCount says.
static_assert(wire_size<Msg_S_C_TBowl_TellAllRecord> == 321);

// Nobody uses these any more.

struct Msg_C_S_TBowl_ReqRefresh {
    static constexpr MsgInfo kMsg{1470};
};

struct Msg_C_S_TBowl_ReqTBowl {
    static constexpr MsgInfo kMsg{1471};
};

struct Msg_C_S_TBowl_ReqItemList {
    static constexpr MsgInfo kMsg{1472};
};

struct Msg_C_S_Req_OutlineExp {
    static constexpr MsgInfo kMsg{1481};
    enum enumOutlineExp : std::int16_t { e_type_single, e_type_double, e_type_three, e_type_max };
};

struct Msg_C_S_Req_SigleActivity {
    static constexpr MsgInfo kMsg{1532};
};

struct Msg_S_C_TBowl_AckRefresh {
    static constexpr MsgInfo kMsg{2450};
};

struct Msg_S_C_TBowl_AckUserLog {
    static constexpr MsgInfo kMsg{2452};
};

struct Msg_S_C_TBowl_AckItemList {
    static constexpr MsgInfo kMsg{2453};
};

struct Msg_S_C_TBowl_TellRecord {
    static constexpr MsgInfo kMsg{2454};
};

struct Msg_S_C_TBowl_TellReset {
    static constexpr MsgInfo kMsg{2456};
};

struct Msg_S_C_OutlineExp {
    static constexpr MsgInfo kMsg{2474};
};

struct Msg_S_C_TBowl_AckTBowl_Multi {
    static constexpr MsgInfo kMsg{2496};
};

struct Msg_S_Push_Activity_CallRewardLua {
    static constexpr MsgInfo kMsg{2579};
    std::int32_t nAcIndex = -1;
    std::int32_t nCriteriaIndex = 0;
    std::int32_t nIndex = -1;
    // Bool32 takes 4 bytes, so the total is 3 * 4 + 4 = 16; a plain bool takes 1 and would give
    // 13.
    Bool32 bSucc = true;
};
static_assert(wire_size<Msg_S_Push_Activity_CallRewardLua> == 16);

struct Msg_S_C_UpdateCountNumbers_Activity {
    static constexpr MsgInfo kMsg{2586};
};

struct Msg_S_C_Ack_SigleActivity {
    static constexpr MsgInfo kMsg{2590};
};

struct MsgSendOnLineTime {
    static constexpr MsgInfo kMsg{2628};
    std::uint32_t nOnlineTime = 0;
};
static_assert(wire_size<MsgSendOnLineTime> == 4);

struct CTBowlItem {
    std::uint16_t m_shTBowlLV = 0;
    std::uint16_t m_shItemID = 65535;
    std::uint16_t m_shItemCount = 0;
    std::int32_t m_nQuality = 0;
    bool m_bIsNBItem = false;
    std::int32_t m_nRate = 0;
    bool m_bBull = false;
};
// Three 16-bit fields, two 32-bit ones and two bools: 6 + 8 + 2 = 16.
static_assert(wire_size<CTBowlItem> == 16);

// Has neither a message number nor a size check, so a change to its fields isn't caught when
// building.
struct S_OutLineReward {
    std::uint32_t dwCurOutLineMinute = 0;
    std::int32_t nSingleUnitExp = 0;
    std::int32_t nSingleUnitMoney = 0;
    std::int32_t nSingleUnitGold = 0;
    std::int32_t nDoubleExpUseSilver = 0;
    std::int32_t nDoubleExpVipMinLevel = 0;
    std::int32_t nThreeExpUseSilver = 0;
    std::int32_t nThreeExpVipMinLevel = 0;
};

struct S_OutLineRewardEX {
    std::uint32_t dwCurPracticeMinute = 0;
    std::uint32_t dwMaxPracticeMinute = 0;
    std::int32_t nSingleUnitExp = 0;
    std::int32_t nSingleUnitGold = 0;
    std::uint16_t ustDoubleNeedItemID = 65535;
    std::int32_t nDoubleNeedItemCount = 0;
};
