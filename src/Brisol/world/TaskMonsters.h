#pragma once
#include <cstdint>

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_TaskMonster;
struct Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos;
struct S_MapMonsterInfo;

/// The monsters that quests put on the maps. The server says which are there. On a made map the client finds
/// the places, and reports them.
class TaskMonsters {
public:
    static void RegisterMessages();

    /// Once it is known what else stands on the present map. Who is there already stays.
    static void CreateTaskMonster();
    /// Tells MapPoints where those of the present map stand.
    static void TakeTiles();
    /// It is gone for good.
    static void ClearTaskMonsterByID(std::int64_t nID);

private:
    static void OnTaskMonster(const MsgHeader& header, const Msg_S_C_Ack_Tovu_TaskMonster& message);
    static void OnNewPlaces(const MsgHeader& header, const Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos& message);
    static void FindPlaces(S_MapMonsterInfo& map);
};
