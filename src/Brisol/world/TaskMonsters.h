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
    /// Who isn't named any more goes, and who has another place now appears there.
    static void Take(const S_MapMonsterInfo& news);
    /// Reports them if there are new ones.
    static void CheckTaskMonsterPos(S_MapMonsterInfo& map);
};
