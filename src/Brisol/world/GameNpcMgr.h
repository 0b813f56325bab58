#pragma once
#include <cstdint>

class CNpc;
struct MSG_S_C_AckMapPointNpcShow;
struct MsgHeader;

/// The people among the creatures of the scene, and who of them is there at all.
class GameNpcMgr {
public:
    static void RegisterMessages();

    /// By the number in the table of people; null for somebody who isn't there.
    static CNpc* GetByNpcID(std::int32_t nNpcID);
    /// Who stands at a point of the map, or null.
    static CNpc* FindMapPointNpc(std::int32_t nMapPointID);

    /// The server names who may be seen at the points of the maps. All others are away.
    static bool IsCanShowNpc(std::int32_t nNpcID);
    /// The player's quests have changed, or what people have for him.
    static void OnChangeTaskState();
    /// During a cutscene. Call it again for those who come later.
    static void SetHide(bool bHide);

private:
    static void OnNpcShow(const MsgHeader& header, const MSG_S_C_AckMapPointNpcShow& message);
};
