/*
 * Plans a way between maps as a list of legs and walks them one at a time. Start plans and sets
 * off; StartToAcrossMap drops the finished leg once the player's map has changed and begins the
 * next. The front of the list belongs to m_map, and an empty list means that no walk is under way.
 */
#include "Brisol/worldmap/CAutoFindPath.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/LocalPlayer.h"

namespace {

CMainRolePlayer* Body() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Body() : nullptr;
}

/// From a map up to its root. A circle of fathers ends where it began.
std::vector<std::int32_t> FathersOf(std::int32_t map) {
    std::vector<std::int32_t> chain;
    // Without the search, fathers that form a circle would keep this loop running for good.
    while (map >= 0 && std::find(chain.begin(), chain.end(), map) == chain.end()) {
        chain.push_back(map);
        const SAcrossMap* node = CAcrossMapFindConfig::Instance()->GetAcrossMap(map);
        map = node ? node->nFatherMapID : -1;
    }
    return chain;
}

}  // namespace

CAutoFindPath* CAutoFindPath::Instance() {
    static CAutoFindPath s_instance;
    return &s_instance;
}

bool CAutoFindPath::Start(std::int32_t nTargetMapID, Vec2 place) {
    Clear();
    // Body is asked first because FindAcrossMap uses the player without a test of its own.
    if (Body() && FindAcrossMap(nTargetMapID, place) && WalkToNext()) return true;
    Clear();
    return false;
}

// Joins both chains at the first map they share. From 5-2-1 to 7-3-2-1 they meet at 2, which gives
// 5, 2, 3, 7. If the goal is on the present map, only the final entry is left.
bool CAutoFindPath::FindAcrossMap(std::int32_t nTargetMapID, Vec2 place) {
    m_map = GameMain::m_GameMainPlayer->GetMapID();
    std::vector<std::int32_t> way = FathersOf(m_map), down = FathersOf(nTargetMapID);
    const auto meeting = std::find_first_of(way.begin(), way.end(), down.begin(), down.end());
    if (meeting == way.end()) return false;
    down.erase(std::find(down.begin(), down.end(), *meeting), down.end());
    way.erase(meeting + 1, way.end());
    way.insert(way.end(), down.rbegin(), down.rend());
    for (std::size_t i = 0; i + 1 < way.size(); ++i) {
        const SAcrossMap* map = CAcrossMapFindConfig::Instance()->GetAcrossMap(way[i]);
        const SMapAcrossMapInfo* leg = map ? map->GetTargetMapCfg(way[i + 1]) : nullptr;
        if (!leg) return false;
        m_veFindPathMapList.push_back(*leg);
        // The rest of the way isn't planned, and no goal is added.
        if (leg->bSpecial) return true;
    }
    m_veFindPathMapList.push_back(
        {.nToMapID = nTargetMapID, .fSendPosX = place.x, .fSendPosY = place.y, .strNpcName = {}});
    return true;
}

bool CAutoFindPath::WalkToNext() const {
    const SMapAcrossMapInfo& leg = m_veFindPathMapList.front();
    // Nothing is walked here, yet it counts as success, so the leg stays in the list.
    const bool isTalk = leg.bSpecial && !leg.strNpcName.empty();
    return isTalk || Body()->Walk().MoveTo({leg.fSendPosX, leg.fSendPosY});
}

void CAutoFindPath::StartToAcrossMap() {
    if (m_veFindPathMapList.empty() || !Body()) return;
    const std::int32_t map = GameMain::m_GameMainPlayer->GetMapID();
    if (map == m_map) return;
    // Must be read before the leg is dropped. Any other map than the expected one ends the walk.
    const bool isOnTheWay = map == m_veFindPathMapList.front().nToMapID;
    m_veFindPathMapList.pop_front();
    m_map = map;
    if (!isOnTheWay || m_veFindPathMapList.empty() || !WalkToNext()) Clear();
}

bool CAutoFindPath::LeadsThrough(std::int32_t nMapID) const {
    // The final entry names the map it lies on, so m_map itself is ruled out.
    return !m_veFindPathMapList.empty() && nMapID != m_map && m_veFindPathMapList.front().nToMapID == nMapID;
}

bool CAutoFindPath::IsArriveTarget() {
    constexpr float kNear = 2;
    if (m_veFindPathMapList.empty()) return true;
    const SMapAcrossMapInfo& leg = m_veFindPathMapList.front();
    // Legs between maps name the next map; the goal's entry names its own.
    const bool isLast = leg.nToMapID == m_map;
    if (isLast && Body() && glm::distance(Body()->GetPlace(), Vec2(leg.fSendPosX, leg.fSendPosY)) <= kNear)
        Clear();
    return m_veFindPathMapList.empty();
}
