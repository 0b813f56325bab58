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

std::vector<CMapPointElement> CMapPointElement::OfPresentMap() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CNpcInfoMgr& people = *CNpcInfoMgr::Instance();
    if (!player) return {};
    const bool isMade = SceneManager::GetInstance()->IsAutoGenMap();
    std::vector<CMapPointElement> all{
        {.m_nID = player->GetUid(), .m_vPlace = {player->GetPos().x, player->GetPos().z}}};
    const CWorldMapCfgPair* map = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(player->GetMapID());
    if (map && map->IsGuanQiaMap())
        all.push_back({.m_nID = 99999,
                       .m_eType = eMatchType_BornPoint,
                       .m_strName = "出生点",
                       .m_vPlace = {map->m_fBronPointX, map->m_fBronPointY}});
    for (const auto& [number, point] : MapPoints::Instance()->All()) {
        const CBiology* creature =
            Creatures::Instance()->FindBiology(static_cast<std::int64_t>(point.m_uOnlyID));
        if (!creature || creature->IsDied()) continue;
        CMapPointElement element{.m_nID = number, .m_eType = point.m_type, .m_vPlace = creature->GetPlace()};
        const CWorldMapCfgPair* target = point.m_type == eMatchType_Transport
                                             ? CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(point.m_iID)
                                             : nullptr;
        if (target) element.m_strName = target->m_strMapName;
        if (point.m_type == eMatchType_NPC) {
            element.m_strName = creature->GetName();
            element.m_eNpcTipsType = people.UpdateNpcTipsType(people.GetNpcServerID(point.m_iID));
        }
        // In the wilds people are no help to find the way.
        if (isMade && point.m_type == eMatchType_NPC && element.m_eNpcTipsType != eNpcTips_QuestDone)
            continue;
        if (!element.SpriteName().empty()) all.push_back(std::move(element));
    }
    return all;
}
