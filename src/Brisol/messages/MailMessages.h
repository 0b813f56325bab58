#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/tables/SharedEnums.h"
#include "Utilites/net/Message.h"

struct SMailData {
    std::int64_t n64MailID = 0;
    std::uint32_t dwMasterDBID = 4294967295;
    std::uint32_t dwSendDBID = 4294967295;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szMasterName{};
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szSendName{};
    std::int16_t sMailType = -1;  // enumMailType
    Text<MESSAGELEN_DEFINE::Length128> szMailTitle{};
    Text<512> szMailContent{};
    std::int64_t n64SendTime = 0;
    std::int64_t n64SaveExpireTime = 0;
    std::int16_t stSaveTimeRemaining = -1;  // hours; below 0: it stays
    bool bIsRead = false;
    std::array<SCharItem, 5> itemData{};
    std::int16_t stAnnexItemCount = 0;
    std::uint32_t dwMoney = 4294967295;
    std::int32_t nPostage = 0;
    std::uint32_t dwSilver = 4294967295;
    std::int32_t nTask = 0;
    bool bReceived = false;
};
static_assert(wire_size<SMailData> == 1107);

struct Msg_C_S_MailReqMailList {
    static constexpr MsgInfo kMsg{1388};
    std::int16_t stReqPage = -1;
    std::int16_t stMailType = -1;  // enumMailType
};
static_assert(wire_size<Msg_C_S_MailReqMailList> == 4);

struct Msg_S_C_MailAckMailList {
    static constexpr MsgInfo kMsg{2295};
    std::int16_t sprivMailCount = 0;
    std::int16_t ssystMailCount = 0;
    ListCount<std::int16_t> sMailCount{};  // of this page
    std::int16_t sCurPage = 0;
    CountedList<SMailData, 60> sMail{};
    enumMailResults _Results{};
};

struct Msg_C_S_MailReqUpdateMail {
    static constexpr MsgInfo kMsg{1386};
    enum enumMailOperator : std::int16_t {
        eMail_Insert = 1,
        eMail_Delete,
        eMail_Update_HaveRead,
        eMail_Update_GetAnnex,
        eMail_Update_GoToTask
    };
    std::int64_t nMailID = 0;
    enumMailOperator sOperatorType{};
    std::int16_t shCurpage = 0;
};
static_assert(wire_size<Msg_C_S_MailReqUpdateMail> == 12);

struct Msg_S_C_MailAckUpdateMail {
    static constexpr MsgInfo kMsg{2293};
    SMailData sMailData{};
    enumMailResults _Results{};
};
static_assert(wire_size<Msg_S_C_MailAckUpdateMail> == 1111);

struct Msg_C_S_MailReqDeleteMail {
    static constexpr MsgInfo kMsg{1387};
    std::int64_t nMailID = 0;
    std::int16_t sCurPage = -1;
};
static_assert(wire_size<Msg_C_S_MailReqDeleteMail> == 10);

struct Msg_S_C_MailAckDeleteMail {
    static constexpr MsgInfo kMsg{2294};
    std::int64_t nMailID = 0;
    enumMailResults _Results{};
};
static_assert(wire_size<Msg_S_C_MailAckDeleteMail> == 12);

struct Msg_S_C_MailAckSendMail {
    static constexpr MsgInfo kMsg{2292};
    enumMailResults _Results{};
};
static_assert(wire_size<Msg_S_C_MailAckSendMail> == 4);

struct Msg_S_C_MailTelReceivedNewMail {
    static constexpr MsgInfo kMsg{2296};
    std::int16_t sprivMailCount = 0;
    std::int16_t ssystMailCount = 0;
};
static_assert(wire_size<Msg_S_C_MailTelReceivedNewMail> == 4);

struct Msg_C_S_MailReqSendMail {
    static constexpr MsgInfo kMsg{1385};
};
