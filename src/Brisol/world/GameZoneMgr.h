#pragma once
#include "PellorEngine/Singleton.h"
#include "platform/Math.h"

struct CClientZoneInfo;

/// The parts of the present map that have rules of their own for fights between players. Where they overlap,
/// the first one counts.
class GameZoneMgr : public Singleton {
public:
    static GameZoneMgr* GetInstance();

    /// Null outside of them.
    static const CClientZoneInfo* CheckZoneInfo(Vec2 place);

    // Where the local player stands; false when it has no body.
    static bool CanPK();
    static bool MapGuildCanPK();

private:
    GameZoneMgr() : Singleton(true) {}
};
