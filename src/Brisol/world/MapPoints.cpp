#include "Brisol/world/MapPoints.h"

#include "Brisol/frame/GameMain.h"

#include "Brisol/tables/MapPointTables.h"
#include "Brisol/ui/LoadingMapLogic.h"
#include "Brisol/ui/UIUpdate.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/LocalPlayer.h"
#include "Brisol/world/MapChange.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/net/NetworkUtility.h"

namespace {
std::map<eMapPoint_MatchType, MapPoints::Creator>& Creators() {
    static std::map<eMapPoint_MatchType, MapPoints::Creator> s_creators;
    return s_creators;
}
}  // namespace

MapPoints* MapPoints::Instance() {
    static MapPoints* s_instance = new MapPoints;
    return s_instance;
}

void MapPoints::RegisterMessages() {
    OnAnswer<&MapPoints::OnMsgAckMapElement>();
}

void MapPoints::SetCreator(std::initializer_list<eMapPoint_MatchType> types, Creator creator) {
    for (const eMapPoint_MatchType type : types) Creators()[type] = creator;
}

void MapPoints::CreateBySceneItemPoint(SceneItemPoint& point) {
    const auto creator = Creators().find(point.m_type);
    if (creator == Creators().end()) return;
    Vec2 place(point.m_vTileCenter[0], point.m_vTileCenter[2]);
    auto heading = static_cast<float>(point.m_iRotate);
    const CMapPointTable* fixed = CMapPointTable::Instance();
    if (const CMapPointPair* row = fixed ? fixed->GetMapPointPair(point.m_iTileIndex) : nullptr) {
        place = {row->m_fX, row->m_fY};
        heading = static_cast<float>(row->m_nFaceDir);
    }
    Creatures& creatures = *Creatures::Instance();
    std::unique_ptr<CBiology> creature = creator->second(point, creatures.NewId());
    if (!creature) return;
    point.m_uOnlyID = static_cast<std::uint64_t>(creature->GetUid());
    creature->Walk().Warp(place);
    creature->Walk().TurnTo(heading);
    creatures.Add(std::move(creature));
}

void MapPoints::PutPlayerAtGate() const {
    constexpr float kBefore = 1.5f;  // metres, so that nobody stands in the sign
    CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    for (const auto& [number, point] : m_points) {
        const CBiology* gate = Creatures::Instance()->FindBiology(static_cast<std::int64_t>(point.m_uOnlyID));
        if (!body || !gate || point.m_type != eMapPoint_MatchType::eMatchType_Transport ||
            point.m_iID != MapChange::Instance()->GetLastMapID())
            continue;
        const float heading = gate->Walk().Heading();
        const Vec2 before =
            gate->GetPlace() + Vec2(std::sin(heading * kDegree), std::cos(heading * kDegree)) * kBefore;
        body->Walk().Warp(SceneManager::GetInstance()->IsBlock(before) ? gate->GetPlace() : before);
        return body->Walk().TurnTo(heading);
    }
}

void MapPoints::OnMsgAckMapElement(const MsgHeader&, const Msg_S_C_AckMapElement& message) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || message.nMapID != player->GetMapID()) return;
    MapPoints& points = *Instance();
    points.Clear();
    if (player->Body())
        for (const TOVU_SceneItemPoint& element : message.vecElement)
            if (element.m_iID > 0 || element.m_type != eMapPoint_MatchType::eMatchType_Max)
                points.CreateBySceneItemPoint(points.m_points[element.m_iTileIndex] = {element});
    points.PutPlayerAtGate();
    GameMain::GetInstance()->SetIsLoginingMap(false);
    if (LoadingMapLogic* loading = LoadingMapLogic::GetInstance()) loading->SetVisible(false);
    UIUpdate::NeedUpdateUI();
}
