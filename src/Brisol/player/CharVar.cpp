/*
 * Collects ids of quests to look at again and checks them in one pass. CheckTaskVar and
 * CheckTaskItem feed Add, and SetNeedRefTaskList empties what has gathered. The flag and the list
 * are read together: a set flag with an empty list means every active quest, a cleared flag means
 * nothing to do.
 */
#include "Brisol/player/CharVar.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

namespace {
std::vector<std::int32_t> Concerned(std::int32_t nID, bool isItem) {
    std::vector<std::int32_t> quests;
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->CheckTaskPress(nID, quests, isItem);
    return quests;
}
}  // namespace

CharVar* CharVar::Instance() {
    static CharVar* s_instance = new CharVar;
    return s_instance;
}

void CharVar::Add(std::int32_t nQuestID) {
    // The exchange also raises the flag. If it was up with an empty list, all quests are due
    // already, and adding id 7 would narrow that to quest 7 alone.
    if (std::exchange(m_bUpdataTaskUI_CharVar, true) && m_ListNeedRefTaskID.empty()) return;  // all already
    if (std::find(m_ListNeedRefTaskID.begin(), m_ListNeedRefTaskID.end(), nQuestID) ==
        m_ListNeedRefTaskID.end())
        m_ListNeedRefTaskID.push_back(nQuestID);
}

void CharVar::CheckTaskVar(std::int32_t nVarID) {
    Add(nVarID);  // which may be a quest itself
    for (const std::int32_t quest : Concerned(nVarID, false)) Add(quest);
}

void CharVar::CheckTaskItem(std::int32_t nItemID) {
    const std::vector<std::int32_t> quests = Concerned(nItemID, true);
    for (const std::int32_t quest : quests) Add(quest);
    // Kept even when Add has dropped the ids, so that a pass over all quests still knows which of
    // them an item concerned.
    m_ofItems.insert(m_ofItems.end(), quests.begin(), quests.end());
}

void CharVar::NeedRefAllTasks() {
    m_bUpdataTaskUI_CharVar = true;
    m_ListNeedRefTaskID.clear();
}

void CharVar::SetNeedRefTaskList(LocalPlayer& player) {
    if (!std::exchange(m_bUpdataTaskUI_CharVar, false)) return;
    // Both lists are taken out before the loop, so ids added during it wait for the next call.
    const std::vector<std::int32_t> ofItems = std::exchange(m_ofItems, {});
    const std::vector<std::int32_t> quests = std::exchange(m_ListNeedRefTaskID, {});
    for (const std::int32_t id : quests.empty() ? player.Quests().GetActiveQuestList() : quests) {
        const QuestInfo* info = player.FindQuestInfoById(id);
        // Read before the check, so that a quest done earlier doesn't raise the delegate again.
        const bool wasDone = info && info->bDone;
        if (player.CheckTaskIsDone(id) && !wasDone &&
            std::find(ofItems.begin(), ofItems.end(), id) != ofItems.end())
            CheckAutoPathToNpc(id);
    }
}
