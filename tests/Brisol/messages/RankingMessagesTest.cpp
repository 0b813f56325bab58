/*
 * Checks the messages of the rankings, the contests and the escort carts. All of them go through
 * the list to the general checks in MessagesTest.cpp, Layout pins the large ones, and a last test
 * settles when an escort record counts as empty.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<
    Msg_C_S_Req_BiWuDaHui_SignUp, Msg_C_S_Req_BiWuDaHui_Refresh, Msg_S_C_Ack_BiWuDaHui_Refresh,
    Msg_C_S_Req_BiWuDaHui_Fight, Msg_S_C_Ack_BiWuDaHui_Pvp, Msg_C_S_Req_BiWuDaHui_Log,
    Msg_S_C_Ack_BiWuDaHui_Log, Msg_C_S_Req_BiWuDaHui_Top, Msg_S_C_Ack_BiWuDaHui_TopData,
    Msg_C_S_Req_BiWuDaHui_Reward, Msg_S_C_Ack_BiWuDaHui_YesterDayRank, Msg_C_S_Req_BiWuZhiLu,
    Msg_S_C_Ack_BiWuZhiLuData, Msg_C_S_Req_RankingList, Msg_S_C_Ack_RankingList,
    Msg_S_C_Ack_RankingList_Signle, Msg_C_S_REQ_TianXiaBangRanking, Msg_C_S_REQ_TianXiaBangChallenge,
    Msg_C_S_REQ_TianXiaBangBuyCount, Msg_C_S_REQ_TianXiaBangClearCD, Msg_C_S_REQ_TianXiaBangRewards,
    Msg_C_S_Req_AmazingFight, Msg_C_S_Req_Tovu_ChongZhiBiaoChe, Msg_S_C_ACK_TOVU_ChongZhiBiaoChe,
    Msg_C_S_Req_Tovu_YunBiao, Msg_S_C_ACK_TOVU_YunBiao, Msg_S_C_ACK_TOVU_WanChengYaBiao,
    Msg_C_S_Req_Tovu_ChongZhiQiangJieBiaoChe, Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe,
    Msg_C_S_Req_Tovu_QiangJie, Msg_S_C_ACK_TOVU_QiangJie, Msg_C_S_Req_Tovu_BiaoChePlayerName,
    Msg_S_C_ACK_TOVU_BiaoChePlayerName, Msg_C_S_Req_Tovu_BiaoCheBeiJieLog, Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog>
    kMessages;

TEST(RankingMessagesTest, Layout) {
    {
        // sBwdhEnemy takes 48 bytes, from 24 to 72, the same as in the character record.
        const Sample<Msg_S_C_Ack_BiWuDaHui_Refresh> m(378);
        m.At(14, m->byResult);
        m.At(15, m->nMyRank);
        m.At(19, m->nMyPoints);
        m.At(23, m->byType);
        m.At(24, m->sBwdhEnemy);
        m.At(72, m->stData);
    }
    {
        // Six lists of 5300 bytes come first, 14 + 6 * 5300 = 31814, and then six ranks of two
        // bytes. A change to the entry of one list therefore moves all that follows.
        const Sample<Msg_S_C_Ack_RankingList> m(31826);
        m.At(14, m->levelList);
        m.At(5314, m->moneyList);
        m.At(10614, m->rmbList);
        m.At(15914, m->FightPowerList);
        m.At(21214, m->FightPowerList_Drome);
        m.At(26514, m->FightPowerList_Pet);
        m.At(31814, m->ustCharLevelRanking);
        m.At(31816, m->ustCharMoneyRanking);
        m.At(31818, m->ustCharRMBRanking);
        m.At(31820, m->ustCharFihgtingPowerRanking);
        m.At(31822, m->ustCharFihgtingPowerRanking_Drome);
        m.At(31824, m->ustCharFihgtingPowerRanking_Pet);
    }
    {
        const Sample<Msg_S_C_ACK_TOVU_YunBiao> m(8341);
        m.At(14, m->emResualt);
        m.At(18, m->stYB);
    }
    {
        // nRobbingEscort is one byte in spite of its prefix, so the log starts at 15.
        const Sample<Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog> m(445);
        m.At(14, m->nRobbingEscort);
        m.At(15, m->log);
    }
}

TEST(EscortRecordsTest, NoCart) {
    // The two records differ only in n64CreateTime, so a character id and a level alone don't make
    // a cart. The extra parentheses keep the macro from taking the commas between the braces as
    // its own.
    EXPECT_TRUE((TOVU_YaBiao{.n64CharacterID = 5, .nCharLevel = 1}.IsNull()));
    EXPECT_FALSE((TOVU_YaBiao{.n64CharacterID = 5, .nCharLevel = 1, .n64CreateTime = 9}.IsNull()));
}

}  // namespace
