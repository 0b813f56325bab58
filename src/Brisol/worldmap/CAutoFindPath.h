#pragma once
#include <deque>

#include "Brisol/config/CAcrossMapFindConfig.h"
#include "platform/Math.h"

/// Walks the player to a place of any map, along the tree of maps in AcrossMapFindPath.xml. Where a gate
/// leads on, it lets the player through without a question.
class CAutoFindPath {
public:
    static CAutoFindPath* Instance();

    /// False when there is no way; the player then stays.
    bool Start(std::int32_t nTargetMapID, Vec2 place);
    /// The player has come to another map, and goes on if that is on the way.
    void StartToAcrossMap();
    /// Asked by the gate to a map at which the player stands.
    bool LeadsThrough(std::int32_t nMapID) const;
    /// No walk is under way.
    bool IsArriveTarget();
    void Clear() { m_veFindPathMapList.clear(); }

private:
    bool FindAcrossMap(std::int32_t nTargetMapID, Vec2 place);
    bool WalkToNext() const;

    // Where each map on the way is left, the present one first, and at last the goal itself. A way that
    // passes somebody who must be talked to ends there.
    std::deque<SMapAcrossMapInfo> m_veFindPathMapList;
    std::int32_t m_map = -1;  // on which the first of them is
};
