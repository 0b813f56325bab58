/*
 * Keeps the player's mails and the counts shown for them. A notice of new mail brings only counts
 * and marks the list as out of date; the list is then asked for, arrives mail by mail and replaces
 * the old one when its end is announced. Every change to a single mail comes through OnUpdate as
 * well, which also drives taking everything: each answer there sets off the request for the next
 * mail.
 */
#include "Brisol/home/MailMgr.h"

#include "Brisol/home/WQ_Home_MailLogic.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eSound_Type.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {
constexpr double kPatience = 5;  // seconds until an answer counts as lost
}

MailMgr* MailMgr::Instance() {
    static MailMgr* s_instance = new MailMgr;
    return s_instance;
}

void MailMgr::RegisterMessages() {
    CharacterChange::Add([] {
        const double now = Instance()->m_now;
        *Instance() = {};
        // The clock runs on across characters; everything else starts from its defaults.
        Instance()->m_now = now;
    });
    OnAnswer<&MailMgr::OnUpdate>(Instance());
    OnMessage<&MailMgr::OnNewMail>(Instance());
    // What they tell comes with the mails, too.
    OnAnswer<Msg_S_C_MailAckSendMail>();
    OnAnswer<Msg_S_C_MailAckDeleteMail>();
    OnAnswer<Msg_S_C_MailAckMailList>();
}

bool MailMgr::CanTake(const SMailData& mail) {
    constexpr std::uint32_t kNone = 4294967295;
    // Both 0 and kNone mean no money. Without items, dwMoney 0 and dwSilver kNone leave nothing to
    // take, while dwSilver 50 does.
    const auto has = [](std::uint32_t amount) { return amount > 0 && amount != kNone; };
    return !mail.bReceived && (mail.stAnnexItemCount > 0 || has(mail.dwMoney) || has(mail.dwSilver));
}

// Null if there is no such mail. The pointer leads into m_mails, so don't keep it past the next
// answer, which may add, erase or replace mails.
const SMailData* MailMgr::GetMail(std::int64_t lMailID) const {
    const auto found = std::find_if(m_mails.begin(), m_mails.end(),
                                    [lMailID](const SMailData& mail) { return mail.n64MailID == lMailID; });
    return found == m_mails.end() ? nullptr : &*found;
}

std::vector<const SMailData*> MailMgr::GetMailList(enumMailType eMailType) const {
    std::vector<const SMailData*> mails;
    for (const SMailData& mail : m_mails)
        if (mail.sMailType == static_cast<std::int16_t>(eMailType)) mails.push_back(&mail);
    // Unread mails come first, and within both groups the order stays: A read, B unread, C read, D
    // unread becomes B, D, A, C. The pointers last only until m_mails changes.
    std::stable_partition(mails.begin(), mails.end(), [](const SMailData* mail) { return !mail->bIsRead; });
    return mails;
}

std::int32_t MailMgr::CountNew(enumMailType eMailType) const {
    // Until the list is in, the counts from the last notice stand in for it. After that a mail
    // that was read still counts while it holds something to take.
    if (!m_bInited)
        return eMailType == enumMailType::eMailType_NoticeMail ? m_nprivMailCount : m_nsystMailCount;
    const auto mails = GetMailList(eMailType);
    return static_cast<std::int32_t>(std::count_if(
        mails.begin(), mails.end(), [](const SMailData* mail) { return !mail->bIsRead || CanTake(*mail); }));
}

bool MailMgr::Brings(std::int32_t nItemID) const {
    // Only system mails are searched, and of these only the ones whose contents can still be
    // taken.
    const auto mails = GetMailList(enumMailType::eMialType_SystemMail);
    return std::any_of(mails.begin(), mails.end(), [nItemID](const SMailData* mail) {
        return CanTake(*mail) &&
               std::any_of(mail->itemData.begin(), mail->itemData.end(), [nItemID](const SCharItem& item) {
                   return item.itembaseinfo.ustItemID == nItemID;
               });
    });
}

void MailMgr::ReqMailList(enumMailType eMailType) {
    if (!m_bInited) AskList(eMailType);
}
void MailMgr::AskList(enumMailType eMailType) {
    // Asked at 100, it asks again from 105 on. Setting m_asked to -kPatience elsewhere lifts the
    // wait.
    if (m_now < m_asked + kPatience) return;  // on its way, or refused just now
    m_asked = m_now;
    // Drops what is left of a list that broke off, which would otherwise mix with the new one.
    m_arriving.clear();
    Send(Msg_C_S_MailReqMailList{0, static_cast<std::int16_t>(eMailType)});
}
void MailMgr::ReqRead(std::int64_t lMailID) {
    Send(Msg_C_S_MailReqUpdateMail{lMailID, Msg_C_S_MailReqUpdateMail::eMail_Update_HaveRead});
}

void MailMgr::OnUpdate(const MsgHeader&, const Msg_S_C_MailAckUpdateMail& answer) {
    switch (answer._Results) {
        case enumMailResults::eMailMsg_Init:
            m_arriving.push_back(answer.sMailData);
            return;
        case enumMailResults::eMailMsg_InitEnd:
            // Compared with the old mails before they are replaced, so a list that brings nothing
            // new makes no sound.
            if (std::ranges::any_of(m_arriving,
                                    [this](const auto& mail) { return !GetMail(mail.n64MailID); }))
                GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_Sound_Warm);
            // The exchange also leaves m_arriving empty for the next list.
            m_mails = std::exchange(m_arriving, {});
            m_bInited = true;
            m_asked = -kPatience;
            break;
        case enumMailResults::eMailMsg_Success:
            UpdateMail(answer.sMailData);
            break;
        case enumMailResults::eMailMsg_DeleteMailFail:  // in spite of its name the mail is gone
            std::erase_if(m_mails, [&answer](const SMailData& mail) {
                return mail.n64MailID == answer.sMailData.n64MailID;
            });
            break;
        case enumMailResults::eMailMsg_BagSpaceNotEnough:
            m_takesAll.reset();
            MessageTipsLogic::Tip(eEnumType_AckFetchItem4);
            break;
        default:
            // Ends the taking, so that TakeNext below sends nothing more. The list is asked for
            // even if it counts as loaded, but AskList's wait keeps repeated failures from asking
            // each time.
            m_takesAll.reset();
            MessageTipsLogic::Tip(eEnumType_Fail);
            // The mailbox isn't what the client thinks: an earlier answer was lost.
            AskList(enumMailType::eMailType_NoticeMail);
    }
    // After the switch, because it picks the next mail from the list as this answer has left it.
    TakeNext();
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

void MailMgr::UpdateMail(const SMailData& info) {
    // A known mail is replaced where it stands and keeps its place; only an unknown one is added,
    // with a sound.
    for (SMailData& mail : m_mails)
        if (mail.n64MailID == info.n64MailID) return void(mail = info);
    m_mails.push_back(info);
    GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_Sound_Warm);
}

void MailMgr::OnNewMail(const MsgHeader&, const Msg_S_C_MailTelReceivedNewMail& message) {
    m_nprivMailCount = message.sprivMailCount;
    m_nsystMailCount = message.ssystMailCount;
    // The counts come without the mails.
    m_bInited = false;
    // A list asked for before this notice may lack the new mail, so the wait is lifted. The
    // request itself goes out only if the mail window is open.
    m_asked = -kPatience;
    if (const auto* window = WQ_Home_MailLogic::GetInstance(); window && window->IsShow())
        ReqMailList(enumMailType::eMailType_NoticeMail);
    UIUpdate::NowUpdateAlert();
}

void MailMgr::TakeAll(enumMailType eMailType) {
    // A second press within five seconds is ignored; later it starts over, in case an answer was
    // lost.
    if (m_takesAll && m_now < m_takesSince + kPatience) return;
    m_takesAll = eMailType;
    m_takesSince = m_now;
    m_taking = 0;
    TakeNext();
}

// Asks for one mail at a time. With 7 and 9 full it asks for 7, the answer marks that as received,
// OnUpdate calls here again and 9 follows; after that nothing is found and the taking ends. If 7
// comes back still full, it equals m_taking and the taking ends there.
void MailMgr::TakeNext() {
    if (!m_takesAll) return;
    const auto mails = GetMailList(*m_takesAll);
    const auto next =
        std::find_if(mails.begin(), mails.end(), [](const SMailData* mail) { return CanTake(*mail); });
    // A mail that stays full though the server has given it out would be asked for without end.
    if (next == mails.end() || (*next)->n64MailID == m_taking) return m_takesAll.reset();
    m_taking = (*next)->n64MailID;
    Send(Msg_C_S_MailReqUpdateMail{m_taking, Msg_C_S_MailReqUpdateMail::eMail_Update_GetAnnex});
}
