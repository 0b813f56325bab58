#pragma once
#include <cstdint>

struct MsgDoneQuest;
struct MsgHeader;
struct Msg_Accept_Quest;
struct Msg_S_C_AckTaskTimeInfo;

/// What quests, people and the tutorial hear from the server.
struct QuestNet {
    static void RegisterMessages();

private:
    // Called through PlayerNet's hook. Only the state that was left is passed in; the new one is
    // read from the player's variable of the quest's number.
    static void OnQuestChanged(std::int32_t nQuestID, std::int32_t nOldState);
    static void OnDone(const MsgHeader& header, const MsgDoneQuest& message);
    static void OnAccepted(const MsgHeader& header, const Msg_Accept_Quest& message);
    static void OnTaskTimes(const MsgHeader& header, const Msg_S_C_AckTaskTimeInfo& message);
};
