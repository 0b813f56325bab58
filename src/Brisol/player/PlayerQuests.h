#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <vector>

/// What the server keeps under one id: the state of a quest, or the value of a variable.
struct QuestInfo {
    std::int32_t nQuestId = 0;
    std::int8_t chState = 0;  // of a quest: an eStateType, or its own state from 1 on
    bool bDone = false;       // what the state asks for is met, or the quest has ended
    bool bFail = false;
    bool bReqInfoed = false;  // its details have been asked for
};

/// The states of the player's quests and the character's variables, which share their numbers. Every id from
/// 3000 to 5999 has a record, others only once the server has named them.
class PlayerQuests {
public:
    static constexpr std::int32_t kFirst = 3000, kEnd = 6000;

    PlayerQuests();

    /// Null only for an id outside of the range that the server has never named.
    const QuestInfo* FindQuestInfoById(std::int32_t nQuestId) const;
    /// Those of the range, by their place in it.
    const QuestInfo* FindQuestInfoByIndex(std::int32_t nIndex) const {
        return nIndex >= 0 && nIndex < kEnd - kFirst ? FindQuestInfoById(kFirst + nIndex) : nullptr;
    }
    /// 0 for a variable without a value.
    std::int16_t GetCharVar(std::int32_t nID) const;
    /// A value above 127, which two variables hold: hundreds and units.
    std::int32_t GetCharVar(std::int32_t nHundreds, std::int32_t nUnits) const;
    bool QuestIsDone(std::int32_t nQuestId) const;
    bool QuestIsActive(std::int32_t nQuestId) const;
    bool IsDoneQuest(std::int32_t nQuestId) const { return m_vectorDoneQuestID.contains(nQuestId); }
    /// In the order in which they became active.
    const std::vector<std::int32_t>& GetActiveQuestList() const { return m_vectorActiveQuestID; }
    const std::set<std::int32_t>& GetDoneQuestList() const { return m_vectorDoneQuestID; }

    /// The server names a new state or value. True when the old one was 0.
    bool ChangeQuestState(std::int32_t nQuestId, std::int8_t chState);
    /// Writes a value and nothing else.
    void SetCharVar(std::int32_t nQuestId, std::int8_t chState);
    void SetDone(std::int32_t nQuestId, bool bDone);
    /// The first message after a world entry names all anew.
    void ClearQuestList();

private:
    QuestInfo* Find(std::int32_t nQuestId);
    void UpdateActiveQuestState(QuestInfo& quest);

    std::vector<QuestInfo> m_questInfos;         // from kFirst on
    std::map<std::int32_t, QuestInfo> m_others;  // outside of the range
    std::vector<std::int32_t> m_vectorActiveQuestID;
    std::set<std::int32_t> m_vectorDoneQuestID;
};
