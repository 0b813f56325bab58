#pragma once
#include <cstdint>

struct MsgHeader;
struct Msg_S_C_AckTaskTimeInfo;

/// What quests, people and the tutorial hear from the server.
struct QuestNet {
    static void RegisterMessages();
    /// The server has changed the state of a quest.
    static void OnQuestChanged(std::int32_t nQuestID, std::int32_t nOldState);

private:
    static void OnTaskTimes(const MsgHeader& header, const Msg_S_C_AckTaskTimeInfo& message);
};
