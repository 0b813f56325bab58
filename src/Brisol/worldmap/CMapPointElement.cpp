/*
 * Gathers what minimaps mark on the present map, together with its sign, name and place.
 * OfPresentMap takes the points of a town from the tables and those of a generated map from
 * MapPoints, drops what is hidden or has no sign, and puts the player in front. Whether something
 * is still there is decided by a living creature at its point, so the list holds for the moment of
 * the call and must be fetched again after changes.
 */
#include "Brisol/worldmap/CMapPointElement.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MapPoints.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"

using enum eMapPoint_MatchType;

// The player's element keeps the default kind, eMatchType_None, and so gets \"17\". People without
// a tip get no sign, which makes OfPresentMap drop them.
std::string CMapPointElement::SpriteName() const {
    switch (m_eType) {
        case eMatchType_None:
            return "17";
        case eMatchType_NPC:
            return m_eNpcTipsType == eNpcTips_None ? "" : "18";
        case eMatchType_BornPoint:
            return "14";
        case eMatchType_Transport:
            return "15";
        case eMatchType_TreasureBox:
            return "22";
        case eMatchType_BOSS:
            return "16";
        case eMatctType_CaiJi:
            return "20";
        case eMatctType_WaKuang:
            return "21";
        default:
            DebugCustom::LogError("错误的MapPoint类型!");
            return "";
    }
}

// The cast cuts off the fraction toward zero: 24.9 becomes 24, and -0.5 becomes 0.
std::string CMapPointElement::TextOf(Vec2 place) {
    return "(" + std::to_string(static_cast<int>(place.x)) + "," + std::to_string(static_cast<int>(place.y)) +
           ")";
}

std::string CMapPointElement::Label() const {
    const bool named = m_eType == eMatchType_Transport || m_eType == eMatchType_NPC;
    return (named ? m_strName : "") + TextOf(m_vPlace);
}

namespace {

constexpr eString_client_EnumType kText_Gate{1558}, kText_Arrival{1559};

// Null for a missing point, for one without a creature and for a dead one; callers treat these
// alike.
const CBiology* WhoStandsAt(const SceneItemPoint* point) {
    const CBiology* creature =
        point ? Creatures::Instance()->FindBiology(static_cast<std::int64_t>(point->m_uOnlyID)) : nullptr;
    return creature && !creature->IsDied() ? creature : nullptr;
}

// A map without a page name gets the general text for a gate, so its label isn't left with bare
// numbers.
std::string NameOf(std::int32_t map) {
    const std::string name = CWorldMapCfgTable::Instance()->GetMapPageNameByID(map);
    return name.empty() ? CString_clientTable::GetString(kText_Gate) : name;
}

eNPCTipsType TipsOf(std::int32_t npc) {
    const CNpcInfoMgr& people = *CNpcInfoMgr::Instance();
    return people.UpdateNpcTipsType(people.GetNpcServerID(npc));
}

/// What the tables say of a town: where one arrives, the gates in the order of the maps behind them, and whom
/// or what one finds there.
std::vector<CMapPointElement> FixedPoints(const CWorldMapCfgPair& map) {
    // The places after it count on from the size of the list: with the arrival alone in it, the
    // first one added gets 99999 + 1 = 100000.
    constexpr std::int64_t kArrival = 99999;
    std::vector<CMapPointElement> points{{.m_nID = kArrival,
                                          .m_eType = eMatchType_BornPoint,
                                          .m_strName = CString_clientTable::GetString(kText_Arrival),
                                          .m_vPlace = {map.m_fBronPointX, map.m_fBronPointY}}};
    // The returned reference holds only until the next add, which may move the list, so callers
    // finish with it at once.
    const auto add = [&points](const CMapPointPair& row) -> CMapPointElement& {
        return points.emplace_back(
            CMapPointElement{.m_nID = kArrival + std::ssize(points),
                             .m_eType = CMapPointTable::GetMatchType(row.m_strMatchType),
                             .m_vPlace = {row.m_fX, row.m_fY},
                             .m_nPoint = row.m_nID});
    };
    const CMapPointTable& table = *CMapPointTable::Instance();
    // Gates come from NextMaps, and a neighbour without a row in the table is passed over. The
    // loop below leaves gates out, so they don't appear twice.
    for (const std::int32_t next : map.NextMaps)
        if (const CMapPointPair* gate = table.GetMapPointPair(map.m_nMapId, next))
            add(*gate).m_strName = NameOf(next);
    for (const CMapPointPair* row : table.GetMapPointCSV(map.m_nMapId)) {
        const eMapPoint_MatchType type = CMapPointTable::GetMatchType(row->m_strMatchType);
        if (type == eMatchType_NPC) {
            CMapPointElement& person = add(*row);
            person.m_strName = CNpcTable::Instance()->GetNpcName(row->m_nNpcID);
            person.m_eNpcTipsType = TipsOf(row->m_nNpcID);
        } else if (type == eMatctType_CaiJi || type == eMatctType_WaKuang || type == eMatchType_TreasureBox) {
            // Stays in the list but hidden, so the numbers of the entries behind it don't depend
            // on what is used up.
            add(*row).m_bHide = !WhoStandsAt(MapPoints::Instance()->GetScenePoint(row->m_nID));
        }
    }
    return points;
}

/// What is there of a map that was made. People are no help to find the way, unless they wait for the player.
std::vector<CMapPointElement> MadePoints() {
    std::vector<CMapPointElement> points;
    for (const auto& [number, point] : MapPoints::Instance()->All()) {
        const CBiology* creature = WhoStandsAt(&point);
        if (!creature) continue;
        // The place is the creature's own and not its point's, as it may have moved.
        CMapPointElement element{
            .m_nID = number, .m_eType = point.m_type, .m_vPlace = creature->GetPlace(), .m_nPoint = number};
        switch (point.m_type) {
            case eMatchType_Transport:
                element.m_strName = NameOf(point.m_iID);
                break;
            case eMatchType_NPC:
                element.m_strName = CNpcTable::Instance()->GetNpcName(point.m_iID);
                element.m_eNpcTipsType = TipsOf(point.m_iID);
                // This leaves the loop's turn and not just the switch, so the person isn't added.
                if (element.m_eNpcTipsType != eNpcTips_QuestDone) continue;
                break;
            case eMatchType_BOSS:
            case eMatchType_TreasureBox:
            case eMatctType_CaiJi:
            case eMatctType_WaKuang:
                break;
            default:
                // Other kinds, the place of arrival among them, aren't marked on made maps.
                continue;
        }
        points.push_back(std::move(element));
    }
    return points;
}

}  // namespace

std::vector<CMapPointElement> CMapPointElement::OfPresentMap() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return {};
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    std::vector<CMapPointElement> all;
    // On a map of neither sort the list stays empty, and the player is its only mark.
    if (map && map->IsGuanQiaMap())
        all = FixedPoints(*map);
    else if (SceneManager::GetInstance()->IsAutoGenMap())
        all = MadePoints();
    std::erase_if(all, [](const CMapPointElement& one) { return one.m_bHide || one.SpriteName().empty(); });
    // MapView counts on this order: it takes the first mark for the player's, sets it above the
    // others and gives it no name.
    all.insert(all.begin(),
               {.m_nID = player->GetUid(), .m_vPlace = {player->GetPos().x, player->GetPos().z}});
    return all;
}

std::string CMapPointElement::NameOfMap(const CWorldMapCfgPair* map) {
    const std::string name = map ? map->m_strMapName : "";
    // Cuts at the first blank only: \"North Old Forest\" becomes \"Old Forest\". A name without a
    // blank stays whole, and a missing map gives an empty one.
    const std::size_t blank =
        map && (map->IsExploreMap() || map->IsTongTianTaMap()) ? name.find(' ') : std::string::npos;
    return blank == std::string::npos ? name : name.substr(blank + 1);
}
