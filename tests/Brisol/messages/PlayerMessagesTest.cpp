/*
 * Covers the messages about a character's attributes, money, titles and tower climbs, plus the
 * flag tests of a notice. The list feeds the general checks in MessagesTest.cpp, and Layout pins
 * the offsets of a few messages by hand.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "support/MessageChecks.h"

namespace {

// Add a new player or tower message here once; MessagesTest.cpp finds it through this list alone.
const MessageList<
    MsgCharAttrChanged, MsgCharacterLevelup, MsgChangePower, MsgChangePowerPoint, MsgUpdateVisualEquip,
    MsgUpInfo, MsgMoneyChange, MsgRMBGoldChange, Msg_S_C_Ack_OtherCurrency, MsgTellExploit,
    MSG_S_C_ACK_Prestige, Msg_S_C_Ack_Tovu_Justice, MsgTellCharVar, Msg_C_S_TitleReqSetCurTitleIndex,
    Msg_S_C_TitleOpenTitleIndex, Msg_S_C_TitleDelTitleIndex, MsgReqChangeOwnAttribute, MsgUpdateVipLevel,
    Msg_S_C_Ack_UpdateLastSaveTime, Msg_C_S_Req_Tovu_Entry_BabelTower, Msg_S_C_Ack_Tovu_Entry_BabelTower,
    Msg_C_S_Req_Tovu_NextFloor_BabelTower, Msg_S_C_Ack_Tovu_NextFloor_BabelTower,
    Msg_C_S_Req_Tovu_Escape_BabelTower, Msg_S_C_Ack_Tovu_Escape_BabelTower, Msg_C_S_Req_Tovu_Quit_BabelTower,
    Msg_S_C_Ack_Tovu_Quit_BabelTower, Msg_C_S_Req_Tovu_Buy_ExitItem_BabelTower,
    Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower, Msg_S_C_Ack_Tovu_BabelTower_Log, Msg_C_S_Req_Tovu_BabelPackData,
    Msg_S_C_Ack_Tovu_BabelPackData, Msg_S_C_Ack_Tovu_AddItem_BabelPackData,
    Msg_C_S_Req_Tovu_Retain_Reward_BabelTower, Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower,
    Msg_C_S_Req_Tovu_Take_Reward_BabelTower, Msg_S_C_Ack_Tovu_Take_Reward_BabelTower, Msg_C_S_REQ_PaTa,
    Msg_C_S_REQ_PaTaSaoDang>
    kMessages;

TEST(PlayerMessagesTest, Layout) {
    {
        const Sample<MsgMoneyChange> m(26);
        m.At(14, m->dwNumber);
        m.At(18, m->dwNumberBind);
        m.At(22, m->nChangeNum);
    }
    {
        // Starts like MsgMoneyChange, but the field at 22 is another one and a two-byte level
        // follows, so 26 becomes 28.
        const Sample<MsgRMBGoldChange> m(28);
        m.At(14, m->dwNumber);
        m.At(18, m->dwNumberBind);
        m.At(22, m->dwRMBGold);
        m.At(26, m->shVIPLevel);
    }
    {
        const Sample<MsgTellExploit> m(20);
        m.At(14, m->stCharId);
        m.At(16, m->dwExploit);
    }
    {
        // The log takes 58 bytes here, from 18 to 76.
        const Sample<Msg_S_C_Ack_Tovu_Entry_BabelTower> m(76);
        m.At(14, m->ustResult);
        m.At(16, m->ustIndex);
        m.At(18, m->stLog);
    }
    {
        // The same 58 bytes start one earlier, at 17, because ucRetainType is a single byte where
        // ustIndex takes two.
        const Sample<Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower> m(75);
        m.At(14, m->ustResult);
        m.At(16, m->ucRetainType);
        m.At(17, m->stLog);
    }
}

TEST(CommonRecordsTest, NoticeFlags) {
    // 10 is 8 + 2, two bits, so one value can ask for two kinds of notice at once while a third
    // stays off. With 0 no bit is set, and even the check for all must say no.
    EXPECT_TRUE(ENOTIFICATION_MODEL::IS_SHOW_UP(10));
    EXPECT_TRUE(ENOTIFICATION_MODEL::IS_SHOW_DIFF(10));
    EXPECT_FALSE(ENOTIFICATION_MODEL::IS_SHOW_DOWN(10));
    EXPECT_FALSE(ENOTIFICATION_MODEL::IS_SHOW_ALL(0));
}

}  // namespace
