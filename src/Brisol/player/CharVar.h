#pragma once
#include <cstdint>
#include <vector>

#include "platform/Delegate.h"

class LocalPlayer;

/// Which quests must be looked at again before the windows are drawn: those that a changed variable or item
/// concerns.
class CharVar {
public:
    static CharVar* Instance();

    void CheckTaskVar(std::int32_t nVarID);
    void CheckTaskItem(std::int32_t nItemID);
    /// Those that wait for anything, as when a whole bag has come.
    void NeedRefAllTasks();
    /// Sees whether their needs are met.
    void SetNeedRefTaskList(LocalPlayer& player);

    /// Without an id, and with CharVar_UpdateTaskUI, all of them.
    const std::vector<std::int32_t>& NeedRefTaskIDList() const { return m_ListNeedRefTaskID; }
    bool CharVar_UpdateTaskUI() const { return m_bUpdataTaskUI_CharVar; }

    /// A gained item has met the needs of a quest.
    static inline Delegate<void(std::int32_t nQuestID)> CheckAutoPathToNpc;
    /// The last variables were the first after the player came into the world.
    bool FirstEnterWorld = false;

private:
    void Add(std::int32_t nQuestID);

    std::vector<std::int32_t> m_ListNeedRefTaskID;
    std::vector<std::int32_t> m_ofItems;  // of them
    bool m_bUpdataTaskUI_CharVar = true;
};
