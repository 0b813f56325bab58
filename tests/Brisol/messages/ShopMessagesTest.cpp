/*
 * Covers the shop messages and those of the daily and monthly rewards. The list feeds the general
 * checks in MessagesTest.cpp, Layout fixes some offsets, and the last test follows the sign-in
 * calendar through a month.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<
    Msg_C_S_Req_Tovu_Shops_Buy, Msg_S_C_Ack_Tovu_Shops_Buy, Msg_C_S_Req_Tovu_JumpToShop_Buy,
    Msg_S_C_Ack_Tovu_JumpToShop_Buy, Msg_C_S_Req_Tovu_Rebates, MSG_S_C_ACK_TOVU_Rebates,
    Msg_C_S_Req_Tovu_Discount, Msg_S_C_Ack_Tovu_Discount, Msg_S_C_Tell_ShowGetItemTipsBox,
    Msg_C_S_Req_Tovu_ShowNpcShopItem, Msg_S_C_Ack_Tovu_ShowNpcShopItem, Msg_C_S_Req_Tovu_BuyNpcShopItem,
    Msg_S_C_Ack_Tovu_BuyNpcShopItem, Msg_S_C_Tell_Tovu_Profiteer_ShopIds,
    Msg_C_S_Req_Tovu_ShengWangShop_Reset, Msg_S_C_Ack_Tovu_ShengWangShop_Reset,
    Msg_C_S_Req_Tovu_ShengWangShopBy, Msg_S_C_Ack_Tovu_ShengWangShop_By, Msg_S_C_Ack_Tovu_ShengWangShop_Log,
    Msg_C_S_Req_Tovu_WuShiShop_Reset, Msg_S_C_Ack_Tovu_WuShiShop_Reset, Msg_C_S_Req_Tovu_WuShiShop_Buy,
    Msg_S_C_Ack_Tovu_WuShiShop_Buy, Msg_S_C_Ack_Tovu_WuShiShop_Log, MsgShopCenterBuy, MsgGetShopCenter,
    Msg_C_S_Req_ShopCenterRefresh, Msg_S_C_Ack_RefreshShopCenter, Msg_S_C_Ack_DelectShopCenter,
    MsgTellShopCenterOffSet, Msg_C_S_REQ_WeiWangShop, Msg_S_C_WeiWangShop, Msg_C_S_ReqEmsShopBuy,
    MSG_C_S_REQ_BuChongTiLi, Msg_C_S_Req_Tovu_Monthly_Calendar_Get, Msg_S_C_Tell_Tovu_Monthly_Calendar_Get,
    Msg_C_S_Req_Tovu_Monthly_Calendar_Sign, Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign,
    Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign, Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign,
    Msg_C_S_Req_Tovu_Daily_Tasks_Get, Msg_S_C_Tell_Tovu_Daily_Tasks_Get, Msg_C_S_Req_Tovu_Daily_Tasks_Claim,
    Msg_S_C_Ack_Tovu_Daily_Tasks_Claim, Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang,
    Msg_S_C_Ack_Tovu_Daily_Tasks_ClaimBaoXiang, Msg_S_C_Tell_Tovu_Daily_Tasks_Single,
    Msg_C_S_Req_Tovu_XunBao_Get, Msg_S_C_Tell_Tovu_XunBao_Info, Msg_C_S_Req_Tovu_XunBao_Push,
    Msg_S_C_Ack_Tovu_XunBao_Push, Msg_C_S_Req_Tovu_XunBao_Refresh, Msg_C_S_Req_Tovu_XunBao_BaoXiang_Get,
    Msg_S_C_Tell_Tovu_XunBao_BaoXiang_Get, Msg_C_S_Req_Tovu_Shops_MonthlyCard_Day_Receive,
    Msg_C_S_Req_YueKa_Reward, Msg_S_C_Ack_YueKa_Reward, Msg_C_S_Req_Tovu_ChengZhang_JiJin_Claim,
    Msg_S_C_Ack_Tovu_ChengZhang_JiJin_Claim, Msg_C_S_Req_Tovu_FirstCharge_ClaimGift>
    kMessages;

TEST(ShopMessagesTest, Layout) {
    {
        // One-byte and two-byte fields alternate without padding, so ustKuID sits at 15.
        const Sample<Msg_S_C_Ack_Tovu_XunBao_Push> m(20);
        m.At(14, m->byGridIdx);
        m.At(15, m->ustKuID);
        m.At(17, m->byXBCount);
        m.At(18, m->usTodayXBCount);
    }
    {
        // sGlobal and sTask take 16 bytes each: 18 + 16 = 34 and 34 + 16 = 50.
        const Sample<Msg_S_C_Tell_Tovu_Daily_Tasks_Single> m(50);
        m.At(14, m->iCurGameScore);
        m.At(18, m->sGlobal);
        m.At(34, m->sTask);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_ShengWangShop_By> m(64);
        m.At(14, m->ustResult);
        m.At(16, m->ustIndex);
        m.At(18, m->ustShengWangShopId);
        m.At(20, m->ustQuantity);
        m.At(22, m->stLog);
    }
    {
        // Five fields of two bytes: 14 + 5 * 2 = 24.
        const Sample<Msg_S_C_Ack_Tovu_BuyNpcShopItem> m(24);
        m.At(14, m->ustIndex);
        m.At(16, m->ustID);
        m.At(18, m->ustItemID);
        m.At(20, m->ustItemCount);
        m.At(22, m->ustResult);
    }
}

TEST(ShopRecordsTest, SignedDays) {
    // Each entry holds the month in which it was signed. The first two belong to month 3, and the
    // third is left from month 2, so it doesn't count for month 3.
    STovu_MonthlyCalendar calendar{{3, 3, 2}};
    EXPECT_EQ(calendar.GetCurrentSignDay(3), 2);
    // Ten days less the two signed ones leaves 8. On day 1 the difference would be -1, and the
    // answer stops at 0.
    EXPECT_EQ(calendar.GetNoSignDays(3, 10), 8);
    EXPECT_EQ(calendar.GetNoSignDays(3, 1), 0);
    // Signing takes the next entry and overwrites the old month there, so the calendar needs no
    // clearing when a month begins.
    calendar.SignDay(3);
    EXPECT_EQ(calendar.byEveryDays[2], 3);
    // Three days are signed by now. Forty more would make 43, but the count must stop at the 31
    // entries and nothing may be written behind them.
    for (int i = 0; i < 40; ++i) calendar.SignDay(3);
    EXPECT_EQ(calendar.GetCurrentSignDay(3), 31);
}

}  // namespace
