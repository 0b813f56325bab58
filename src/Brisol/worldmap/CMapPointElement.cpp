#include "Brisol/worldmap/CMapPointElement.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MapPoints.h"
#include "PellorEngine/scenes/SceneManager.h"

using enum eMapPoint_MatchType;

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
            return "";
    }
}

std::string CMapPointElement::Label() const {
    return (m_eType == eMatchType_Transport ? m_strName : "") + "(" +
           std::to_string(static_cast<int>(m_vPlace.x)) + "," + std::to_string(static_cast<int>(m_vPlace.y)) +
           ")";
}

namespace {

const CBiology* WhoStandsAt(const SceneItemPoint* point) {
    const CBiology* creature =
        point ? Creatures::Instance()->FindBiology(static_cast<std::int64_t>(point->m_uOnlyID)) : nullptr;
    return creature && !creature->IsDied() ? creature : nullptr;
}

std::string NameOf(std::int32_t map) {
    const CWorldMapCfgPair* row = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(map);
    return row ? row->m_strMapName : "传送点";
}

eNPCTipsType TipsOf(std::int32_t npc) {
    const CNpcInfoMgr& people = *CNpcInfoMgr::Instance();
    return people.UpdateNpcTipsType(people.GetNpcServerID(npc));
}

/// What the tables say of a town: also what has been taken and will be back.
std::vector<CMapPointElement> FixedPoints(const CWorldMapCfgPair& map) {
    std::vector<CMapPointElement> points{{.m_nID = 99999,
                                          .m_eType = eMatchType_BornPoint,
                                          .m_strName = "出生点",
                                          .m_vPlace = {map.m_fBronPointX, map.m_fBronPointY}}};
    for (const CMapPointPair* row : CMapPointTable::Instance()->GetMapPointCSV(map.m_nMapId)) {
        CMapPointElement point{.m_nID = row->m_nID,
                               .m_eType = CMapPointTable::GetMatchType(row->m_strMatchType),
                               .m_vPlace = {row->m_fX, row->m_fY}};
        if (point.m_eType == eMatchType_Transport) point.m_strName = NameOf(row->m_nTargetMapID);
        if (point.m_eType == eMatchType_NPC) point.m_eNpcTipsType = TipsOf(row->m_nNpcID);
        point.m_bHide = !WhoStandsAt(MapPoints::Instance()->GetScenePoint(row->m_nID));
        if (point.m_eType != eMatchType_None && point.m_eType != eMatchType_BornPoint)
            points.push_back(std::move(point));
    }
    return points;
}

}  // namespace

std::vector<CMapPointElement> CMapPointElement::OfPresentMap() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return {};
    std::vector<CMapPointElement> all{
        {.m_nID = player->GetUid(), .m_vPlace = {player->GetPos().x, player->GetPos().z}}};
    const CWorldMapCfgPair* map = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(player->GetMapID());
    if (map && map->IsGuanQiaMap())
        for (CMapPointElement& point : FixedPoints(*map)) all.push_back(std::move(point));
    const bool isMade = SceneManager::GetInstance()->IsAutoGenMap();
    for (const auto& [number, point] : MapPoints::Instance()->All()) {
        const CBiology* creature = WhoStandsAt(&point);
        const bool isKnown =
            std::any_of(all.begin(), all.end(),
                        [id = number](const CMapPointElement& other) { return other.m_nID == id; });
        if (!creature || isKnown) continue;
        CMapPointElement element{.m_nID = number, .m_eType = point.m_type, .m_vPlace = creature->GetPlace()};
        if (point.m_type == eMatchType_Transport) element.m_strName = NameOf(point.m_iID);
        if (point.m_type == eMatchType_NPC) element.m_eNpcTipsType = TipsOf(point.m_iID);
        // In the wilds people are no help to find the way.
        if (isMade && point.m_type == eMatchType_NPC && element.m_eNpcTipsType != eNpcTips_QuestDone)
            continue;
        all.push_back(std::move(element));
    }
    std::erase_if(all, [](const CMapPointElement& one) { return one.m_bHide || one.SpriteName().empty(); });
    return all;
}
