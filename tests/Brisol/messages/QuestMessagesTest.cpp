/*
 * Pins the wire form of the script, quest and task messages. The list passes them to the general
 * checks in MessagesTest.cpp, and Layout holds three of them to exact offsets.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<MsgReqScript, MsgAckScript, MsgSetDialogName, MsgScriptCancel, MsgControlScript,
                  MsgTellMapNpcQuest, MsgScriptAckShowQuestDlg, MsgScriptReqShowQuestDlg, MsgDoneQuest,
                  MsgReqFirstTip, Msg_Accept_Quest, MsgSC_SetAskRewardQuest, Msg_S_C_AckTaskTimeInfo,
                  Msg_C_S_Add_Task, Msg_S_C_Ack_TaskSecondAddData, Msg_Ack_TaskCount_TaskCountList,
                  Msg_S_C_Ack_TaskCount_Change, Msg_Ack_TaskCountEx_List, Msg_Ack_TaskCountEx_Change,
                  Msg_S_C_Ack_Tovu_TaskMonster, Msg_C_S_Req_Tovu_UpdateTaskMonsterPos,
                  Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos, Msg_C_S_Req_Tovu_Collect, Msg_S_C_Ack_Tovu_Collect,
                  Msg_C_S_REQ_DoneGuild, Msg_C_S_Req_Tovu_Event_Monitor_Guide>
    kMessages;

TEST(QuestMessagesTest, Layout) {
    {
        // chSelItem is one byte, so the two-byte reward index starts at 17 and ends the message at
        // 19.
        const Sample<MsgReqScript> m(19);
        m.At(14, m->stNpcId);
        m.At(16, m->chSelItem);
        m.At(17, m->stCanChooseRewardIndex);
    }
    {
        // The text has a fixed room of 1024 bytes, 16 to 1040, so a short text makes the message
        // no shorter.
        const Sample<MsgScriptReqShowQuestDlg> m(1040);
        m.At(14, m->stNpcId);
        m.At(16, m->szInfo);
    }
    {
        // sGetItem takes 60 bytes, from 16 to 76.
        const Sample<Msg_S_C_Ack_Tovu_Collect> m(80);
        m.At(14, m->ustResult);
        m.At(16, m->sGetItem);
        m.At(76, m->nCollectCsvID);
    }
}

}  // namespace
