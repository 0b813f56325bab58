#pragma once
#include <map>
#include <string_view>
#include <vector>

#include "Brisol/player/Quest.h"
#include "PellorEngine/QuestManager.h"

/// The definitions of all quests. A quest's text is read when the quest is first asked for.
class CQuestMgr : public QuestWrapper {
public:
    static constexpr std::int32_t kFirstQuest = 3000, kEndQuest = 6000;

    static CQuestMgr* Instance();
    static QuestWrapper* CreateQuests() { return Instance(); }

    /// The first text that comes for a quest stays.
    void SetQuestRawByte(std::uint32_t iQuestID, ByteView text) override;
    /// Null for a quest without a text. Valid for as long as the client runs.
    const Quest* GetQuest(std::int32_t nQuestId);
    /// Puts a definition in the place of the quest's own; false for a number that no quest can have.
    bool SetQuest(const Quest& quest);
    /// Reads a text. What makes no sense in it is logged and left out, line by line.
    Quest CreateQuest(std::string_view text, std::int32_t nQuestId);

    // The state of a player's quest.
    static bool IsQuestDone(std::int32_t s) { return s == eQuestDoneState; }
    static bool IsQuestFail(std::int32_t s) { return s == eQuestFailState; }
    static bool IsQuestCast(std::int32_t s) { return s == eQuestNotActiveState; }
    static bool IsQuestActive(std::int32_t s) { return s < eQuestFailState || s > eQuestNotActiveState; }

    /// The quests that wait for a variable or for an item, among those that have been asked for. Null for
    /// none.
    const std::vector<std::int32_t>* GetTaskVarList(std::int32_t nVarID) const;
    const std::vector<std::int32_t>* GetTaskItemList(std::int32_t nItemID) const;
    void AddTaskVar(std::int32_t nVarID, std::int32_t nTaskID);
    /// Nothing happens for an item that doesn't exist.
    void AddTaskItemByID(std::int32_t nItemID, std::int32_t nTaskID);

private:
    CQuestMgr() = default;

    std::map<std::int32_t, Quest> m_ParsedQuests;
    std::map<std::int32_t, Bytes> m_rawBytes;
    std::map<std::int32_t, std::vector<std::int32_t>> m_mulmapTaskVar;
    std::map<std::int32_t, std::vector<std::int32_t>> m_mulmapTaskItem;
};
