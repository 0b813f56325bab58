/*
 * Hands the account and control messages to MessageList and checks the layout of a few whose text
 * fields have fixed widths. Those widths decide where the following fields start, so a longer name
 * or address can't be allowed without moving the offsets behind it.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/AccountMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<MsgBindAccountID, MsgAckBindAccountID, Msg_C_S_Req_IDCard_Check, Msg_S_C_Tell_IDCard_Status,
                  Msg_C_S_Req_Delete_Account, Msg_S_C_Ack_Delete_Account, MsgSendIDFA, MsgSendIDFAEx, MsgPing,
                  MsgExit, Msg_C_S_Req_ServerTime, MsgSendRealTime, Msg_S_C_FirstOpenServerTime,
                  MsgUpdateTime, Msg_C_S_Req_ServerInfo, Msg_S_C_Update, Msg_S_C_Control_ModelEX,
                  Msg_S_C_Control_Model, Msg_C_S_ReqModifyConfig, Msg_S_C_Ack_OnServerShowRedPoint,
                  Msg_S_C_ShowReviews, MsgTellCLockNum, MsgShowText, MsgClientShowMsg, MsgOpenUI,
                  Msg_CONSOLE_MSG_LoginGame>
    kMessages;

TEST(ControlMessagesTest, Layout) {
    {
        const Sample<MsgSendRealTime> m(52);
        m.At(14, m->strTime);
        m.At(44, m->lServerTime);
    }
    {
        // Three texts of 33 bytes follow each other, at 14, 47 and 80, and the four-byte id at 113
        // ends the message at 117.
        const Sample<MsgBindAccountID> m(117);
        m.At(14, m->szBindUserName);
        m.At(47, m->szBindPassword);
        m.At(80, m->szUserName);
        m.At(113, m->dwAccountID);
    }
    {
        const Sample<MsgAckBindAccountID> m(51);
        m.At(14, m->nRes);
        m.At(18, m->szBindUserName);
    }
    {
        // The one-byte flag puts the texts on odd offsets; both have 128 bytes, 15 to 143 and 143
        // to 271.
        const Sample<Msg_S_C_Update> m(272);
        m.At(14, m->m_bUpdate);
        m.At(15, m->szURL);
        m.At(143, m->szText);
        m.At(271, m->bRecomUpdate);
    }
}

}  // namespace
