#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// An order: the server makes it, the payment service takes it, the server tells the result.

struct MsgReqAliOrder {
    static constexpr MsgInfo kMsg{1862};
    Text<MESSAGELEN_DEFINE::dr_Max_CpOrder_Msg> m_szOrderInfo{};  // "key=value" pairs joined by "&"
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> m_szPlatform{};
};
static_assert(wire_size<MsgReqAliOrder> == 1057);

struct MsgAckAliOrder {
    static constexpr MsgInfo kMsg{2925};
    std::int32_t m_nPayType = 0;                                  // 0 is Alipay, others WeChat
    Text<MESSAGELEN_DEFINE::dr_MaxOrderID> m_szOrderID{};         // empty: no order
    Text<MESSAGELEN_DEFINE::dr_Max_CpOrder_Msg> m_szOrderInfo{};  // the order text for the payment service
    std::int64_t m_nAccountID = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxUserName> m_szAccountName{};
};
static_assert(wire_size<MsgAckAliOrder> == 1133);

struct Msg_P_C_Order {
    static constexpr MsgInfo kMsg{2639};
    std::int64_t m_n64OrderID = 0;
    bool m_bSuee = false;  // it was paid
    std::int64_t m_n64RealPoint = 0;
    std::int32_t m_nItemID = 0;  // the recharge row
    std::int32_t m_nItemCount = 0;
    bool m_bBuy = false;  // false for a purchase that is restored
};
static_assert(wire_size<Msg_P_C_Order> == 26);

struct Msg_P_C_OrderEnd {
    static constexpr MsgInfo kMsg{1588};
    std::int64_t m_n64OrderID = 0;
};
static_assert(wire_size<Msg_P_C_OrderEnd> == 8);

// The receipt of a store.

struct MsgC_PM_QuarnPay {
    static constexpr MsgInfo kMsg{1584};
    Text<8192> m_szQuarnPay{};  // the receipt
    std::uint32_t m_dwAccountID = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> m_szOnlyID{};         // the account's name
    Text<MESSAGELEN_DEFINE::Length64> m_szOriginalTransactionID{};  // the store transaction id
    bool m_bSucc = false;
    std::int64_t m_n64Order = 0;  // the transaction id as a number
    bool m_bBuy = false;          // false for a purchase that is restored
};
static_assert(wire_size<MsgC_PM_QuarnPay> == 8303);

struct Msg_C_S_QuarnOrder {
    static constexpr MsgInfo kMsg{1626};
    Text<512> m_szItemCard{};
};
static_assert(wire_size<Msg_C_S_QuarnOrder> == 512);

struct Msg_S_C_Quarn_Order {
    static constexpr MsgInfo kMsg{2692};
    bool bResult = false;
};
static_assert(wire_size<Msg_S_C_Quarn_Order> == 1);

// VIP levels.

struct Msg_C_S_REQ_VIPReward {
    static constexpr MsgInfo kMsg{1621};
    std::uint16_t stVipLevel = 0;
};
static_assert(wire_size<Msg_C_S_REQ_VIPReward> == 2);

struct MSG_S_C_ACK_VIPRewardResult {
    static constexpr MsgInfo kMsg{2688};
    enum E_VIPRewardResultType : std::uint16_t { e_Succeed, e_NoVIP, e_HaveReward, e_Max };
    E_VIPRewardResultType ustResult = e_Max;
    std::uint16_t ustVipLevel = 0;
};
static_assert(wire_size<MSG_S_C_ACK_VIPRewardResult> == 4);

struct Msg_C_S_Req_ActiveVip {
    static constexpr MsgInfo kMsg{1480};
    enum enumActiveVip : std::uint16_t {
        eApplyNextLevel_OP,
        eActiveTopLevel_OP,
        eActiveAndApply_OP,
        eMax_OP
    };
    enumActiveVip shType = eMax_OP;
    std::uint16_t shVipLevel = 0;
    Bool32 bFastGetGift{};
};
static_assert(wire_size<Msg_C_S_Req_ActiveVip> == 8);

// Gift codes.

struct Msg_C_S_ReqUsePropsCard {
    static constexpr MsgInfo kMsg{1417};
    Text<34> m_szItemCard{};  // as the player typed it
};
static_assert(wire_size<Msg_C_S_ReqUsePropsCard> == 34);

struct Msg_S_C_AckUsePropsCard {
    static constexpr MsgInfo kMsg{2363};
    enum EPCARD : std::int32_t {
        EPCARDTYPE_INIT = -1,
        EPCARDTYPE_Success,
        EPCARDTYPE_AccoutError,
        EPCARDTYPE_PCardError,
        EPCARDTYPE_PCardCanNotUse,
        EPCARDTYPE_PCardHaveUsed,
        EPCARDTYPE_PCardIDError,
        EPCARDTYPE_PCadiDoruIDError,
        EPCARDTYPE_PCardAccoutHaveUsedCardID,
        EPCARDTYPE_PCardSystemError = 99
    };
    EPCARD ePCardType = EPCARDTYPE_INIT;
};
static_assert(wire_size<Msg_S_C_AckUsePropsCard> == 4);

// Counters of the shop.

struct MSG_S_C_ACK_TOVU_Play {
    static constexpr MsgInfo kMsg{2935};
    std::int32_t nTotalPlay = 0;
    std::int32_t nPlayCount = 0;
};
static_assert(wire_size<MSG_S_C_ACK_TOVU_Play> == 8);

struct Msg_C_P_PTotal {
    static constexpr MsgInfo kMsg{1885};
    Text<1024> szData{};
};
static_assert(wire_size<Msg_C_P_PTotal> == 1024);

// Nobody uses these any more.

struct Msg_ChangeVipCardInfo {
    static constexpr MsgInfo kMsg{2449};
};

struct Msg_S_C_Ack_ActiveVip {
    static constexpr MsgInfo kMsg{2471};
};
