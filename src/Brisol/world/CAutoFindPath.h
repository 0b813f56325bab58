#pragma once
#include <deque>
#include <optional>

#include "Brisol/config/CAcrossMapFindConfig.h"
#include "platform/FrameTime.h"
#include "platform/Math.h"

class Walker;

/// Walks the player to another map or to a place of any map, along the tree of maps in AcrossMapFindPath.xml.
/// Where a gate leads on, it lets the player through without a question.
class CAutoFindPath {
public:
    static CAutoFindPath* Instance();

    /// Without a place it ends where the player arrives on that map. False when there is no way; the player
    /// then stays.
    bool Start(std::int32_t nTargetMapID, std::optional<Vec2> place = {});
    /// The player has come to another map, and goes on if that is on the way.
    void StartToAcrossMap();
    /// Asked by the gate to a map at which the player stands: true, once, for a player who comes to pass it.
    bool LeadsThrough(std::int32_t nMapID);
    /// The player looks at another page than the world's. He stands still meanwhile, and goes on afterwards.
    static bool IsElsewhere();
    /// Who walks like that comes there, and hasn't turned away to another place.
    static bool LeadsTo(const Walker& walk, Vec2 place);
    /// A window lies over the world, or a battle soon will. It would be closed on the way to another map, so
    /// gates wait for its end.
    static bool IsCovered();
    /// Where the player walks to on this map; none when no walk is under way.
    std::optional<Vec2> GetTargetPos() const;
    /// No walk is under way.
    bool IsArriveTarget() const { return m_veFindPathMapList.empty(); }
    void Clear();
    /// Each frame: the player may have come to a gate, or have something else in mind.
    void Update(const FrameTime& time);

private:
    bool FindAcrossMap(std::int32_t nTargetMapID, std::optional<Vec2> place);
    bool WalkToNext() const;

    // Where each map on the way is left, the present one first, and at last the goal itself. A way that
    // passes somebody who must be talked to ends there.
    std::deque<SMapAcrossMapInfo> m_veFindPathMapList;
    std::int32_t m_map = -1;  // on which the first of them is
    bool m_passes = false;    // the server has been asked to let the player through
    bool m_rests = false;     // the player has opened another page on the way
    bool m_isLeft = false;    // he walks somewhere else now
    double m_waited = 0;      // seconds since then
};
