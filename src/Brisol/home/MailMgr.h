#pragma once
#include <optional>
#include <vector>

#include "Brisol/messages/MailMessages.h"

struct MsgHeader;

/// The client's copy of the player's mailbox.
class MailMgr {
public:
    static MailMgr* Instance();
    /// Has the server's answers fill it, and empties it for the next character.
    static void RegisterMessages();

    /// Null for a mail that isn't there.
    const SMailData* GetMail(std::int64_t lMailID) const;
    /// The mails of a kind that windows show, notices or the system's, unread ones first.
    std::vector<const SMailData*> GetMailList(enumMailType eMailType) const;
    /// How many mails of a kind the player hasn't read, or not taken what they bring.
    std::int32_t CountNew(enumMailType eMailType) const;
    /// Whether the mail brings something that the player can still take.
    static bool CanTake(const SMailData& mail);
    /// Whether such an item waits in some mail of the system.
    bool Brings(std::int32_t nItemID) const;
    /// False until the whole mailbox has arrived.
    bool IsInited() const { return m_bInited; }

    /// Every frame, with the real time in seconds: answers may get lost.
    void Update(double now) { m_now = now; }

    // Requests. The store changes with the answers.

    /// Asks for the mailbox unless it is there or on its way.
    void ReqMailList(enumMailType eMailType);
    static void ReqRead(std::int64_t lMailID);
    void TakeAll(enumMailType eMailType);

private:
    void OnUpdate(const MsgHeader&, const Msg_S_C_MailAckUpdateMail& answer);
    void OnNewMail(const MsgHeader&, const Msg_S_C_MailTelReceivedNewMail& message);
    void AskList(enumMailType eMailType);
    void UpdateMail(const SMailData& info);
    /// Takes what the next mail brings, one mail for each answer.
    void TakeNext();

    std::vector<SMailData> m_mails, m_arriving;
    std::int32_t m_nprivMailCount = 0, m_nsystMailCount = 0;  // as told, until the mailbox is here
    double m_now = 0, m_asked = -5, m_takesSince = 0;
    std::optional<enumMailType> m_takesAll;
    std::int64_t m_taking = 0;
    bool m_bInited = false;
};
