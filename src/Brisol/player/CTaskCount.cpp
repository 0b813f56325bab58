/*
 * Mirrors two sets of counters that the server keeps, small ones by task number and ten wider
 * ones, and asks for a refresh of the interface when a message changes them. RegisterMessages has
 * to run first, since the four handlers are what fills the arrays. A list message replaces a whole
 * set, a change message one counter; numbers outside the arrays are ignored on writing and read as
 * 0.
 */
#include "Brisol/player/CTaskCount.h"

#include "Brisol/messages/QuestMessages.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

/// Null for a number without a counter.
auto* At(auto& counters, std::int32_t index) {
    return index >= 0 && index < std::ssize(counters) ? &counters[static_cast<std::size_t>(index)] : nullptr;
}

}  // namespace

CTaskCount* CTaskCount::Instance() {
    static CTaskCount* m_Inst = new CTaskCount;
    return m_Inst;
}

void CTaskCount::RegisterMessages() {
    OnAnswer<&CTaskCount::OnList>();
    OnAnswer<&CTaskCount::OnChange>();
    OnAnswer<&CTaskCount::OnOtherList>();
    OnAnswer<&CTaskCount::OnOtherChange>();
}

std::int32_t CTaskCount::GetTaskCount(std::int32_t nTaskID) const {
    const std::int8_t* count = At(m_cTaskCount, nTaskID);
    return count ? *count : 0;
}
std::int32_t CTaskCount::GetOtherCountByIndex(std::int32_t nIndex) const {
    const std::int32_t* count = At(m_nOtherCount, nIndex);
    return count ? *count : 0;
}

void CTaskCount::OnList(const MsgHeader&, const Msg_Ack_TaskCount_TaskCountList& message) {
    constexpr int kSunday = 7;  // 0 here
    CServerTime::Instance()->SetServerWeek(message.stWeek == 0 ? kSunday : message.stWeek);
    Instance()->m_cTaskCount = message.szQuestReceiveCount;
    // Called after the new counters are in place, so that listeners read these and not the old
    // ones.
    OnReplaced();
    UIUpdate::NeedUpdateUI();
}

void CTaskCount::OnChange(const MsgHeader&, const Msg_S_C_Ack_TaskCount_Change& message) {
    std::int8_t* count = At(Instance()->m_cTaskCount, message.nQuestID);
    if (!count) return;
    // A larger one would turn negative, and what is used up would look unused.
    *count = static_cast<std::int8_t>(std::clamp(message.nQuestCount, -128, 127));
    UIUpdate::NeedUpdateUI();
}

void CTaskCount::OnOtherList(const MsgHeader&, const Msg_Ack_TaskCountEx_List& message) {
    const auto& days = message.m_Tack.m_DBTaskCountEx;
    if (message.stWeek < 0 || message.stWeek >= std::ssize(days)) return;
    // The message brings several rows of counters, and only the one at stWeek is kept: 3 takes
    // days[3].
    Instance()->m_nOtherCount = days[static_cast<std::size_t>(message.stWeek)].m_nTaskCountEx;
    UIUpdate::NeedUpdateUI();
}

void CTaskCount::OnOtherChange(const MsgHeader&, const Msg_Ack_TaskCountEx_Change& message) {
    std::int32_t* count = At(Instance()->m_nOtherCount, message.nQuestID);
    if (!count) return;
    *count = message.nQuestCount;
    UIUpdate::NeedUpdateUI();
}
