#pragma once
#include <cstdint>

class CCollect;

/// What can be gathered among the creatures of the scene.
class GameCollectMgr {
public:
    /// The first of a kind, by the number in the gathering table; null when there is none.
    static CCollect* GetByCollectID(std::int32_t nCollectID);
    /// The player has come to one: a line in the log, if the table knows what it is.
    static void CheckCollectDialog(const CCollect* thing);
};
