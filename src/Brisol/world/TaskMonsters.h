#pragma once
#include <cstdint>

struct MSG_S_C_AckMapPointNpcShow;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_TaskMonster;
struct Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos;
struct S_MapMonsterInfo;

/// What quests change on the maps: monsters that they put there, and people who come and go. The server says
/// who is there. On a made map the client finds the places, and reports them.
class TaskMonsters {
public:
    static void RegisterMessages();

    /// Once it is known what else stands on the present map. Who is there already stays.
    static void CreateTaskMonster();
    /// It is gone for good.
    static void ClearTaskMonsterByID(std::int64_t nID);
    /// False for people who are away just now.
    static bool IsCanShowNpc(std::int32_t nNpcID);

private:
    static void OnTaskMonster(const MsgHeader& header, const Msg_S_C_Ack_Tovu_TaskMonster& message);
    static void OnNewPlaces(const MsgHeader& header, const Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos& message);
    static void OnNpcShow(const MsgHeader& header, const MSG_S_C_AckMapPointNpcShow& message);
    static void FindPlaces(S_MapMonsterInfo& map);
};
