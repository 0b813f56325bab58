/*
 * Leads the player over several maps by a list of legs, each a place on one map and the map it
 * leads to. Start builds the list and sets the body walking; Update watches the walk and asks for
 * the passage at a gate; StartToAcrossMap drops the leg that is done and begins the next. The
 * first leg must lie on the map m_map, and an empty list means that no walk is under way.
 */
#include "Brisol/world/CAutoFindPath.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/MapPoints.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/ui/Canvas.h"

namespace {

constexpr auto& Body = GamePlayerMgr::GetMaster;

/// Where one map is left for another one. The gates of a map that was made are known only while one is there.
std::optional<SMapAcrossMapInfo> FindLeg(std::int32_t from, std::int32_t to) {
    const SAcrossMap* map = CAcrossMapFindConfig::Instance()->GetAcrossMap(from);
    if (const SMapAcrossMapInfo* leg = map ? map->GetTargetMapCfg(to) : nullptr) return *leg;
    if (from != GameMain::m_GameMainPlayer->GetMapID()) return {};
    for (const auto& [number, point] : MapPoints::Instance()->All())
        if (point.m_type == eMapPoint_MatchType::eMatchType_Transport && point.m_iID == to)
            return SMapAcrossMapInfo{.nToMapID = to,
                                     .fSendPosX = point.m_vTileCenter[0],
                                     .fSendPosY = point.m_vTileCenter[2],
                                     .strNpcName = {}};
    return {};
}

Vec2 PlaceOf(const SMapAcrossMapInfo& leg) {
    return {leg.fSendPosX, leg.fSendPosY};
}
bool IsTalk(const SMapAcrossMapInfo& leg) {
    return leg.bSpecial && !leg.strNpcName.empty();
}

}  // namespace

CAutoFindPath* CAutoFindPath::Instance() {
    static CAutoFindPath s_instance;
    return &s_instance;
}

bool CAutoFindPath::Start(std::int32_t nTargetMapID, std::optional<Vec2> place) {
    Clear();
    const std::int32_t here = Body() ? GameMain::m_GameMainPlayer->GetMapID() : -1;
    // Without a body nothing leads anywhere. The check has to come before WalkToNext, which uses
    // the body without asking.
    const bool leads =
        Body() && (nTargetMapID == here || FindLeg(here, nTargetMapID) ||
                   CAcrossMapFindConfig::Instance()->CheckTargetMapCanAutoFindPath(nTargetMapID));
    if (leads && FindAcrossMap(nTargetMapID, place) && WalkToNext()) return true;
    Clear();
    return false;
}

bool CAutoFindPath::FindAcrossMap(std::int32_t nTargetMapID, std::optional<Vec2> place) {
    m_map = GameMain::m_GameMainPlayer->GetMapID();
    const std::vector<std::int32_t> way = SceneManager::GetInstance()->FindRoute(m_map, nTargetMapID);
    if (way.empty()) return false;
    bool isSpecial = false;
    for (std::size_t at = 0; at + 1 < way.size();) {
        // The farthest map that can be reached directly is tried first. On the way 1, 2, 3, 4 with
        // no leg from 1 to 4 but one from 1 to 3, the first leg goes to 3, map 2 is left out, and
        // the search goes on from 3.
        std::size_t next = way.size() - 1;  // a made map has gates that the tree doesn't know
        std::optional<SMapAcrossMapInfo> leg;
        while (next > at && !(leg = FindLeg(way[at], way[next]))) --next;
        if (!leg) return false;
        m_veFindPathMapList.push_back(*leg);
        isSpecial = isSpecial || leg->bSpecial;
        at = next;
    }
    // The goal is a leg that leads to the map it lies on, which is how Update tells it from a
    // gate.
    if (place && !isSpecial)
        m_veFindPathMapList.push_back(
            {.nToMapID = nTargetMapID, .fSendPosX = place->x, .fSendPosY = place->y, .strNpcName = {}});
    return !m_veFindPathMapList.empty();
}

bool CAutoFindPath::WalkToNext() const {
    const SMapAcrossMapInfo& leg = m_veFindPathMapList.front();
    Body()->Targets().ResetTarget();
    // A leg that ends at a talk counts as begun although nobody is moved here.
    return IsTalk(leg) || Body()->MoveToPos(PlaceOf(leg));
}

void CAutoFindPath::Clear() {
    m_veFindPathMapList.clear();
    m_passes = m_rests = m_isLeft = false;
}

void CAutoFindPath::StartToAcrossMap() {
    if (m_veFindPathMapList.empty() || !Body()) return;
    const std::int32_t map = GameMain::m_GameMainPlayer->GetMapID();
    if (map == m_map) return;
    const bool isOnTheWay = map == m_veFindPathMapList.front().nToMapID;
    // The leg is dropped even when the player has come to a wrong map, since the whole way is then
    // cleared.
    m_veFindPathMapList.pop_front();
    m_map = map;
    m_passes = false;
    if (!isOnTheWay || m_veFindPathMapList.empty() || !WalkToNext()) Clear();
}

bool CAutoFindPath::LeadsThrough(std::int32_t nMapID) {
    const bool isNext =
        !m_veFindPathMapList.empty() && nMapID != m_map && m_veFindPathMapList.front().nToMapID == nMapID;
    // The first call for the next map marks the passage as asked for, and later ones get false
    // until the player arrives or the way is cleared. So the gate and Update can't both send the
    // player through.
    if (!isNext || std::exchange(m_passes, true)) return false;
    m_waited = 0;
    return true;
}

bool CAutoFindPath::IsElsewhere() {
    const auto* tabs = WQ_GameMainLogic::GetInstance();
    return tabs && tabs->CurShowType() != WQ_GameMainLogic::EShowType::eType_Fight;
}
bool CAutoFindPath::LeadsTo(const Walker& walk, Vec2 place) {
    constexpr float kSamePlace = 3;  // one stops a little before people
    return !walk.IsSteered() && glm::distance(walk.Goal(), place) < kSamePlace;
}
bool CAutoFindPath::IsCovered() {
    return BattleState::IsUnderWay || IsElsewhere() ||
           (WQ_GameMainLogic::GetInstance() && Canvas::Get().Input().Pick(Vec2(0)));
}

std::optional<Vec2> CAutoFindPath::GetTargetPos() const {
    return m_veFindPathMapList.empty() ? std::nullopt : std::optional(PlaceOf(m_veFindPathMapList.front()));
}

void CAutoFindPath::Update(const FrameTime& time) {
    constexpr double kLongestPassage = 20;
    constexpr float kAtGate = 4;
    if (m_veFindPathMapList.empty()) return;
    // A copy, because Clear empties the list that it comes from.
    const SMapAcrossMapInfo leg = m_veFindPathMapList.front();
    if (m_passes) {
        // Counts real time. If the player hasn't arrived after 20 seconds, the way is given up.
        if ((m_waited += time.realDelta) > kLongestPassage) Clear();
    } else if (!Body()) {
        Clear();
    } else if (Body()->Walk().IsMoving()) {
        // Noted while he moves and read once he stands, so that another page pauses only a walk
        // that still followed the way.
        m_isLeft = !LeadsTo(Body()->Walk(), PlaceOf(leg));
    } else if (!IsTalk(leg)) {
        // He stands still. Behind another page the walk rests, and it is taken up when the page is
        // left. Otherwise he has reached the goal or stopped more than 4 from the gate, which both
        // end the way, or he is at the gate and asks to pass as soon as nothing covers the world.
        if (IsElsewhere() && !m_isLeft)
            m_rests = true;
        else if (std::exchange(m_rests, false) && WalkToNext())
            return;
        else if (leg.nToMapID == m_map || glm::distance(Body()->GetPlace(), PlaceOf(leg)) > kAtGate)
            Clear();
        else if (!IsCovered() && LeadsThrough(leg.nToMapID))  // the gate doesn't ask twice who stands at it
            MapChange::ReqFlyToMap(leg.nToMapID, true);
    }
}
