/*
 * Pins down the byte layout of messages about orders, rewards and adverts, so that a field that
 * moves or changes its width shows up as a failed test. The message types are first handed to
 * MessageList, and the Layout test then goes through some of them field by field. There Sample is
 * given the expected size in bytes and At pairs an offset with a field. Offsets count from the
 * start of the message, and the first field sits at 14, behind the header.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/PaymentMessages.h"
#include "support/MessageChecks.h"

namespace {

// Nothing below refers to kMessages by name, so whatever MessageList does with these types follows
// from the definition itself. A message is added by naming it here; the Layout test covers a
// smaller set and has to be extended by hand.
const MessageList<
    MsgReqAliOrder, MsgAckAliOrder, Msg_P_C_Order, Msg_P_C_OrderEnd, MsgC_PM_QuarnPay, Msg_C_S_QuarnOrder,
    Msg_S_C_Quarn_Order, Msg_C_S_REQ_VIPReward, MSG_S_C_ACK_VIPRewardResult, Msg_C_S_Req_ActiveVip,
    Msg_C_S_ReqUsePropsCard, Msg_S_C_AckUsePropsCard, MSG_S_C_ACK_TOVU_Play, Msg_C_P_PTotal,
    Msg_S_C_TBowl_AckTBowl, Msg_C_S_TBowl_ReqFetchItem, Msg_S_C_TBowl_AckFetchItem,
    Msg_S_C_TBowl_AckOutTimeReward, Msg_C_S_Req_ActivityList, Msg_S_C_Ack_ActivityData,
    Msg_S_C_Ack_ActivityData_End, Msg_S_C_Activity_Inited, Msg_C_S_Req_ActivityReward, Msg_S_C_Ack_XQCfg,
    Msg_S_C_Ack_XQInfo, Msg_S_C_Ack_XQOP, Msg_C_S_Req_QHOP, Msg_S_C_Ack_QHInfo, Msg_S_C_AckQHOP,
    Msg_S_C_Ack_ShengXing, Msg_S_C_Tell_SXInfo, Msg_C_S_Req_HeCheng, Msg_S_C_Ack_HeCheng,
    Msg_C_S_REQ_ExchangeConsume, Msg_S_C_ExchangeConsume, Msg_C_S_REQ_ExchangeGetItem,
    Msg_S_C_ExchangeGetItem, Msg_C_S_REQ_ExchangeRefresh, Msg_S_C_ExchangeRefresh, Msg_C_S_Req_JoinEvent,
    Msg_S_C_Ack_JoinEvent, Msg_C_S_REQ_RandEventResult, Msg_S_C_RandEvent, Msg_S_C_ACK_RandEventResult,
    Msg_S_C_Toy_TellEvent, MsgOnlineReward, Msg_C_S_Req_OnlineTime, Msg_C_S_Req_OnlineState,
    Msg_S_C_Ack_WonderfulAction_Data, Msg_S_C_Ack_Tell_ActiveTime_Info, Msg_S_C_Update_Share_Info,
    Msg_S_C_OutlineExpEX, Msg_S_C_TBowl_TellAllRecord, Msg_C_S_Ads_ReqPlay, Msg_C_S_Ads_ReqPlay1,
    Msg_S_C_Ads_Play, Msg_S_C_Ads_Play1, Msg_S_C_Adv_Init, Msg_S_C_Adv_Reward, Msg_C_S_Adv_Log,
    Msg_C_S_Adv_ErrLog, Msg_S_C_Ack_AdsUserInfo, Msg_S_C_Ack_OnAdsPlayEnd, Msg_C_S_REQ_GameAdsReward,
    Msg_S_C_ACK_GameAdsReward, Msg_C_S_Req_Tovu_GameAdsReward_BabelTower,
    Msg_S_C_Ack_Tovu_GameAdsReward_BabelTower, Msg_S_C_Ads_Parameter, Msg_S_C_Ads_ParameterEx,
    Msg_S_C_Send_AdsDataInfo, Msg_C_S_Send_AdsDataInfo>
    kMessages;

// The braces give every block its own m. A field's width is the distance to the next offset, so
// inserting or widening a field means moving the later offsets and the size together.
TEST(ActivityMessagesTest, Layout) {
    {
        // m_bBuy is one byte at 8316, which gives 8317. The fields are packed: m_n64Order starts
        // at 8308, which is no multiple of eight, and padding would push it to 8312.
        const Sample<MsgC_PM_QuarnPay> m(8317);
        m.At(14, m->m_szQuarnPay);
        m.At(8206, m->m_dwAccountID);
        m.At(8210, m->m_szOnlyID);
        m.At(8243, m->m_szOriginalTransactionID);
        m.At(8307, m->m_bSucc);
        m.At(8308, m->m_n64Order);
        m.At(8316, m->m_bBuy);
    }
    {
        // The account id fills eight bytes here, from 1106 to 1114, but four in the message above,
        // from 8206 to 8210, so the two can't share a field type.
        const Sample<MsgAckAliOrder> m(1147);
        m.At(14, m->m_nPayType);
        m.At(18, m->m_szOrderID);
        m.At(82, m->m_szOrderInfo);
        m.At(1106, m->m_nAccountID);
        m.At(1114, m->m_szAccountName);
    }
    {
        const Sample<Msg_P_C_Order> m(40);
        m.At(14, m->m_n64OrderID);
        m.At(22, m->m_bSuee);
        m.At(23, m->m_n64RealPoint);
        m.At(31, m->m_nItemID);
        m.At(35, m->m_nItemCount);
        m.At(39, m->m_bBuy);
    }
    {
        const Sample<MsgReqAliOrder> m(1071);
        m.At(14, m->m_szOrderInfo);
        m.At(1038, m->m_szPlatform);
    }
    {
        // The ids and the counts are two runs of 60 bytes each, 16 to 76 and 76 to 136, and must
        // grow together.
        const Sample<Msg_S_C_TBowl_AckFetchItem> m(136);
        m.At(14, m->ustResult);
        m.At(16, m->ustItemID);
        m.At(76, m->ustItemCnt);
    }
    {
        const Sample<Msg_S_C_TBowl_AckOutTimeReward> m(166);
        m.At(14, m->n64AddExp);
        m.At(22, m->n64AddMoney);
        m.At(30, m->n64AddPotential);
        m.At(38, m->n64OutTime);
        m.At(46, m->sRewardItem);
    }
    {
        const Sample<Msg_C_S_Ads_ReqPlay1> m(234);
        m.At(14, m->szGame);
        m.At(78, m->n64ServerID);
        m.At(86, m->nPlayCount);
        m.At(90, m->n1);
        m.At(94, m->n2);
        m.At(98, m->nAdsRewardType);
        m.At(102, m->n4);
        m.At(106, m->szType);
        m.At(138, m->szData1);
        m.At(170, m->szData2);
    }
    {
        // Both flags take four bytes here, 18 to 22 and 26 to 30, unlike the one-byte flags of the
        // order messages.
        const Sample<Msg_S_C_Ads_Play1> m(166);
        m.At(14, m->nAdsType);
        m.At(18, m->bForceAdsType);
        m.At(22, m->nBuyMoney);
        m.At(26, m->bSkipAds);
        m.At(30, m->nAdsRewardType);
        m.At(34, m->nRandKey);
        m.At(38, m->szType);
        m.At(70, m->szData1);
        m.At(102, m->szData2);
    }
    {
        // The two numbers split the text: one block of 256 bytes lies before them and four lie
        // after, the last from 1046 to 1302.
        const Sample<Msg_S_C_Ads_ParameterEx> m(1302);
        m.At(14, m->szData);
        m.At(270, m->nRand1);
        m.At(274, m->nRand2);
        m.At(278, m->szDataEx);
        m.At(534, m->szDataEx1);
        m.At(790, m->szDataEx2);
        m.At(1046, m->szDataEx3);
    }
    {
        const Sample<Msg_C_S_Adv_ErrLog> m(614);
        m.At(14, m->n64ServerID);
        m.At(22, m->nAdvType);
        m.At(26, m->bNetAdv);
        m.At(30, m->szGame);
        m.At(94, m->nErrorCode);
        m.At(98, m->szError);
        m.At(354, m->nRand);
        m.At(358, m->szRand);
    }
}

}  // namespace
