/*
 * Stores quest states and variables under one numbering: a vector for the fixed range, indexed by
 * id minus kFirst, and a map for the other ids. ChangeQuestState is the full path: it stores the
 * state, tells CharVar, and then brings the active list, the done set and the flags into line.
 * SetCharVar and SetDone write into an existing record and leave both lists alone.
 */
#include "Brisol/player/PlayerQuests.h"

#include <algorithm>

#include "Brisol/player/CharVar.h"

namespace {
constexpr std::int8_t kFailed = -3, kCantTake = -2, kDone = -1, kNotActive = 0;
}

PlayerQuests::PlayerQuests() : m_questInfos(kEnd - kFirst) {
    for (std::int32_t id = kFirst; id < kEnd; ++id) m_questInfos[id - kFirst].nQuestId = id;
}

const QuestInfo* PlayerQuests::FindQuestInfoById(std::int32_t nQuestId) const {
    // Shares the lookup of Find, which changes nothing; the result becomes const again on return.
    return const_cast<PlayerQuests*>(this)->Find(nQuestId);
}

QuestInfo* PlayerQuests::Find(std::int32_t nQuestId) {
    if (nQuestId >= kFirst && nQuestId < kEnd) return &m_questInfos[nQuestId - kFirst];
    const auto found = m_others.find(nQuestId);
    return found == m_others.end() ? nullptr : &found->second;
}

std::int16_t PlayerQuests::GetCharVar(std::int32_t nID) const {
    const QuestInfo* info = FindQuestInfoById(nID);
    return info ? info->chState : std::int16_t{0};
}

std::int32_t PlayerQuests::GetCharVar(std::int32_t nHundreds, std::int32_t nUnits) const {
    // With 12 in the first variable and 34 in the second this gives 1234.
    return GetCharVar(nHundreds) * 100 + GetCharVar(nUnits);
}

bool PlayerQuests::QuestIsDone(std::int32_t nQuestId) const {
    return GetCharVar(nQuestId) == kDone;
}

bool PlayerQuests::QuestIsActive(std::int32_t nQuestId) const {
    const std::int16_t state = GetCharVar(nQuestId);
    // States 1 and up are active, and so are those below -3; -3 to 0 are not.
    return state > kNotActive || state < kFailed;
}

bool PlayerQuests::ChangeQuestState(std::int32_t nQuestId, std::int8_t chState) {
    QuestInfo* quest = Find(nQuestId);
    // Ids of the range are found every time, so a new record can arise in the map alone.
    if (!quest) quest = &(m_others[nQuestId] = {.nQuestId = nQuestId});
    const std::int8_t old = std::exchange(quest->chState, chState);
    CharVar::Instance()->CheckTaskVar(nQuestId);
    if (nQuestId >= kFirst && nQuestId < kEnd) UpdateActiveQuestState(*quest);
    return old == 0;
}

void PlayerQuests::UpdateActiveQuestState(QuestInfo& quest) {
    // This state leaves the lists and flags as the state before it set them.
    if (quest.chState == kCantTake) return;
    const std::int32_t id = quest.nQuestId;
    // A failed quest stays in the active list although QuestIsActive denies it.
    const bool runs = QuestIsActive(id) || quest.chState == kFailed;
    const auto active = std::find(m_vectorActiveQuestID.begin(), m_vectorActiveQuestID.end(), id);
    if (runs && active == m_vectorActiveQuestID.end()) m_vectorActiveQuestID.push_back(id);
    if (!runs && active != m_vectorActiveQuestID.end()) m_vectorActiveQuestID.erase(active);
    quest.bFail = quest.chState == kFailed;
    quest.bDone = quest.chState == kDone;
    if (quest.bDone)
        m_vectorDoneQuestID.insert(id);
    else
        m_vectorDoneQuestID.erase(id);
}

void PlayerQuests::SetCharVar(std::int32_t nQuestId, std::int8_t chState) {
    // An id without a record gets none here, yet CharVar is told all the same.
    if (QuestInfo* quest = Find(nQuestId)) quest->chState = chState;
    CharVar::Instance()->CheckTaskVar(nQuestId);
}

void PlayerQuests::SetDone(std::int32_t nQuestId, bool bDone) {
    if (QuestInfo* quest = Find(nQuestId)) quest->bDone = bDone;
}

// Assigning a new object also rebuilds the records of the range with state 0, so pointers from
// FindQuestInfoById must not be kept across this call.
void PlayerQuests::ClearQuestList() {
    *this = {};
}
