/*
 * Keeps the numbered points of the present map, such as monsters, people, gates and chests, and
 * the creatures that stand for them. Points come from random filling, from a table or from the
 * server; CreateBySceneItemPoint then finds the creator for the type, places the creature and
 * writes its id into the point, by which it is later found and removed. Creators must therefore be
 * set before points are filled. On made maps PlaceAnew has to choose the places before the
 * creatures are made. Points that the server adds or that are removed go through Keep into the
 * player's record.
 */
#include "Brisol/world/MapPoints.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CharInfo.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/FadingThing.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/OwnMonsters.h"
#include "Brisol/world/TaskMonsters.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Random.h"
#include "platform/scene3d/Model.h"

namespace {
// Made at the first call, so creators can be set from anywhere, even before main, without regard
// to the order in which files are initialised.
std::map<eMapPoint_MatchType, MapPoints::Creator>& Creators() {
    static std::map<eMapPoint_MatchType, MapPoints::Creator> s_creators;
    return s_creators;
}
/// People whose points are gone, by the numbers of those.
std::map<std::int32_t, std::int64_t>& Stayed() {
    // OnMsgAckDelMapElement adds to it, and CreateBySceneItemPoint takes out the entry when a
    // point with the same number comes again.
    static std::map<std::int32_t, std::int64_t> s_stayed;
    return s_stayed;
}
}  // namespace

MapPoints* MapPoints::Instance() {
    static MapPoints* s_instance = new MapPoints;
    return s_instance;
}

void MapPoints::RegisterMessages() {
    OnAnswer<&MapPoints::OnMsgAckMapElement>();
    OnAnswer<&MapPoints::OnMsgAckDelMapElement>();
    OnAnswer<&MapPoints::OnMsgAckSaveMapElement>();
    OnAnswer<&MapPoints::AckCreateNpcShow>();
}

// One creator may serve several types; setting a type again replaces the earlier creator.
void MapPoints::SetCreator(std::initializer_list<eMapPoint_MatchType> types, Creator creator) {
    for (const eMapPoint_MatchType type : types) Creators()[type] = creator;
}

namespace {
/// Where somebody stands at a point, and his heading.
std::pair<Vec2, float> StandOf(const SceneItemPoint& point) {
    // The tile centre holds x, height and z. The height isn't needed on the flat plan, where
    // Vec2's y stands for the world's z.
    Vec2 place(point.m_vTileCenter[0], point.m_vTileCenter[2]);
    auto heading = static_cast<float>(point.m_iRotate);
    // A table row with the point's number goes before the place and the turn that the point itself
    // carries.
    if (const CMapPointPair* row = CMapPointTable::Instance()->GetMapPointPair(point.m_iTileIndex)) {
        place = {row->m_fX, row->m_fY};
        heading = static_cast<float>(row->m_nFaceDir);
    }
    if (point.m_type == eMapPoint_MatchType::eMatchType_NPC ||
        point.m_type == eMapPoint_MatchType::eMatchType_SpecialNPC ||
        point.m_type == eMapPoint_MatchType::eMatchType_Adventure) {
        const CNpcPair* npc = CNpcTable::Instance()->GetNpcPair(point.m_iID);
        // A person's own direction goes before both, but only above 0. With 90 in the row and 180
        // for the person he faces 180; with 0 for the person it stays 90.
        if (npc && npc->m_fDir > 0) heading = npc->m_fDir;
    }
    return {place, heading};
}
}  // namespace

// Needs the point as it is stored, not a copy, because the creature's id is written into it. A
// type without a creator leaves the point without a creature.
void MapPoints::CreateBySceneItemPoint(SceneItemPoint& point) {
    const auto creator = Creators().find(point.m_type);
    if (creator == Creators().end()) return;
    // Somebody who stayed after his point was gone makes room for the newcomer under the same
    // number. Extracting the entry also forgets him, so he is deleted once.
    if (const auto stayed = Stayed().extract(point.m_iTileIndex))
        Creatures::Instance()->DeleteBiology(stayed.mapped());
    const auto [place, heading] = StandOf(point);
    Creatures& creatures = *Creatures::Instance();
    using enum eMapPoint_MatchType;
    // Monsters and bosses take their ids from OwnMonsters, everybody else from Creatures.
    const bool isMonster = point.m_type == eMatchType_Monster || point.m_type == eMatchType_BOSS;
    std::unique_ptr<CBiology> creature =
        creator->second(point, isMonster ? OwnMonsters::NewId() : creatures.NewId());
    if (!creature) return;
    // The id has to be read before the creature is moved into Creatures below; afterwards the
    // pointer is empty.
    point.m_uOnlyID = static_cast<std::uint64_t>(creature->GetUid());
    creature->Walk().Warp(place);
    creature->Walk().TurnTo(heading);
    creatures.Add(std::move(creature));
}

/// Things of one kind, each so many times.
struct MapPoints::Filling {
    // A rate is a share of this number: 2,500 means about one time in four.
    static constexpr std::int32_t kAlways = 10'000;
    eMapPoint_MatchType type;
    std::map<std::int32_t, std::int32_t> team;
    std::int32_t rate = kAlways;       // of so many times it is there
    std::int32_t least = 1, most = 1;  // in one place
};

std::vector<MapPoints::Filling> MapPoints::FillingsOf(const CWorldMapCfgPair& map,
                                                      const CSceneMapPointPair& row) {
    using enum eMapPoint_MatchType;
    // Keyed by the map beside, so one that is listed both before and after this map gets a single
    // gate.
    std::map<std::int32_t, std::int32_t> gates;
    for (const auto* maps : {&map.PreMaps, &map.NextMaps})
        for (const std::int32_t beside : *maps) gates.emplace(beside, 1);
    const auto team = [](const auto& list) { return CSceneMapPointPair::GetConfigTeam(list); };
    // The fillings are worked through in this order, so bosses choose their places first and
    // materials, added below, last. Where no rate is given, the thing is there each time a place
    // is found.
    std::vector<Filling> fillings = {
        {eMatchType_BOSS, team(row.m_lstBossID), row.m_nBossRate},
        {eMatchType_Monster, team(row.m_lstMonsterID)},
        {eMatchType_SpecialNPC, team(row.m_lstSpecialNPCID), row.m_nSpecialNPCRate},
        {eMatchType_SpecialNPC, team(row.m_lstAltarID), row.m_nAltarRate},
        {eMatchType_TreasureBox, team(row.m_lstTreasureBoxID)},
        {eMatchType_Adventure, team(row.m_lstAdventureID), row.m_nAdventureRate},
        {eMatchType_Transport, std::move(gates)}};
    // Keeps the range valid when the greatest count is left below the least: 3 and 0 give 3 to 3.
    const std::int32_t most = std::max(row.m_nMaterialCountMin, row.m_nMaterialCountMax);
    // Each material needs a filling of its own, as its type of point depends on its id.
    for (const auto& [id, count] : team(row.m_lstMaterialID))
        fillings.push_back({CCollectRes_wqTable::Instance()->GetPointType(id),
                            {{id, count}},
                            Filling::kAlways,
                            row.m_nMaterialCountMin,
                            most});
    return fillings;
}

void MapPoints::FillSceneMapPointRandom() {
    Clear();
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    const CSceneMapPointPair* row =
        map ? CSceneMapPointTable::Instance()->GetSceneMapPointPair(map->m_nRandMonsterMaxLevel) : nullptr;
    if (!row) return;
    Random& random = Random::Shared();
    // This is the list that RandomGetWalkableTile reads, so each place added here is known to the
    // next search.
    std::vector<Vec3>& taken = m_lstTmpScenePoint;
    taken.clear();
    for (const Filling& filling : FillingsOf(*map, *row))
        for (const auto& [id, count] : filling.team)
            for (int i = 0; i < count; ++i) {
                const auto place = RandomGetWalkableTile(false);
                // A thing that finds no place or loses the draw is left out and uses up neither a
                // place nor a number.
                if (!place || random.Int(0, Filling::kAlways) >= filling.rate) continue;
                taken.push_back(*place);
                SceneItemPoint point;
                point.m_vTileCenter = {place->x, place->y, place->z};
                // Numbers are counted from 1, as elsewhere a number below 1 means no point.
                point.m_iTileIndex = static_cast<std::int32_t>(taken.size());
                point.m_type = filling.type;
                point.m_iID = id;
                point.m_nCnt = random.Int(filling.least, filling.most + 1);
                point.m_iRotate = random.Int(0, 180);
                // The assignment yields the stored point, so the creature's id lands in m_points
                // and not in the local copy.
                CreateBySceneItemPoint(m_points[point.m_iTileIndex] = point);
            }
}

void MapPoints::FillSceneMapPoint() {
    Clear();
    const std::int32_t map = GameMain::m_GameMainPlayer->GetMapID();
    for (const CMapPointPair* row : CMapPointTable::Instance()->GetMapPointCSV(map)) {
        SceneItemPoint point;
        // The table's second coordinate is the world's z; the height is left at 0.
        point.m_vTileCenter = {row->m_fX, 0, row->m_fY};
        point.m_iTileIndex = row->m_nID;
        point.m_type = CMapPointTable::GetMatchType(row->m_strMatchType);
        // A gate carries the map it leads to as its id. PutPlayerAtGate compares this with the map
        // the player has come from.
        point.m_iID =
            point.m_type == eMapPoint_MatchType::eMatchType_Transport ? row->m_nTargetMapID : row->m_nNpcID;
        point.m_iRotate = row->m_nFaceDir;
        if (point.m_iID > 0) CreateBySceneItemPoint(m_points[point.m_iTileIndex] = point);
    }
}

// The server says what stands on a made map, and the client where. What has a place keeps it, unless the map
// was made anew since and there is a wall now.
void MapPoints::PlaceAnew() {
    const SceneManager& scenes = *SceneManager::GetInstance();
    const auto placeOf = [](const SceneItemPoint& point) {
        return Vec3(point.m_vTileCenter[0], point.m_vTileCenter[1], point.m_vTileCenter[2]);
    };
    const auto hasPlace = [&](const SceneItemPoint& point) {
        const Vec3 place = placeOf(point);
        // A place of all zeros means that none has been chosen yet.
        return place != Vec3(0) && !scenes.IsBlock({place.x, place.z});
    };
    m_lstTmpScenePoint.clear();
    // Everything that keeps its place is noted first, and the task monsters after it, so that no
    // newly placed point is put on top of something found later in the loop.
    for (const auto& [number, point] : m_points)
        if (hasPlace(point)) TakeTile(placeOf(point));
    TaskMonsters::TakeTiles();
    // Measured after the kept places, so a longer list at the end means that new places were
    // given, and only then is the server told.
    const std::size_t before = m_lstTmpScenePoint.size();
    for (auto& [number, point] : m_points) {
        const auto place = hasPlace(point) ? std::nullopt : RandomGetWalkableTile(false);
        // Skips both the points that keep their place and those for which no free tile was found;
        // the latter stay as they were.
        if (!place) continue;
        point.m_vTileCenter = {place->x, place->y, place->z};
        point.m_iRotate = Random::Shared().Int(0, 180);
        TakeTile(*place);
    }
    if (m_lstTmpScenePoint.size() > before) SaveMapElement();
}

void MapPoints::UpdateSceneMapPoint() {
    // With its place wiped each point counts as having none, so PlaceAnew chooses again for all of
    // them.
    for (auto& [number, point] : m_points) point.m_vTileCenter = {};
    PlaceAnew();
}

// Walks from the position in steps of half a metre and asks whether each spot is blocked, the
// start included. The direction's length doesn't matter, but it must not be zero on the plan, as
// it is normalised.
bool MapPoints::bHasCollision(Vec3 vSrcPos, Vec3 vDirection, float fDis) {
    constexpr float kStep = 0.5f;
    const Vec2 from(vSrcPos.x, vSrcPos.z), way = glm::normalize(Vec2(vDirection.x, vDirection.z));
    for (float away = 0; away <= fDis; away += kStep)
        if (SceneManager::GetInstance()->IsBlock(from + way * away)) return true;
    return false;
}

bool MapPoints::IsBorder(Vec3 vPos, float fRadius) {
    // Looks 4 metres along each of eight directions, which makes up to 9 spots each; one blocked
    // spot is enough.
    constexpr float kSlant = 0.45f, kSight = 4;  // metres
    constexpr Vec3 kAround[] = {{0, 0, 1},  {kSlant, 0, kSlant},   {1, 0, 0},  {kSlant, 0, -kSlant},
                                {0, 0, -1}, {-kSlant, 0, -kSlant}, {-1, 0, 0}, {-kSlant, 0, kSlant}};
    return std::any_of(std::begin(kAround), std::end(kAround),
                       [&](const Vec3& way) { return bHasCollision(vPos, way * fRadius, kSight); });
}

// Measured on the plan without height, against the gates now in m_points; exactly 7 metres away no
// longer counts as near.
bool MapPoints::IsAtGate(Vec3 vPos) const {
    return std::any_of(m_points.begin(), m_points.end(), [&vPos](const auto& known) {
        constexpr float kNear = 7;  // metres
        const SceneItemPoint& point = known.second;
        const Vec2 place(point.m_vTileCenter[0], point.m_vTileCenter[2]);
        return point.m_type == eMapPoint_MatchType::eMatchType_Transport &&
               glm::distance(place, {vPos.x, vPos.z}) < kNear;
    });
}

// Tries up to 51 tiles for one away from the gates and, for the player himself, away from walls
// too. If none suits, the last one found is returned all the same, so a caller gets nothing only
// when the scene has no tile to give.
std::optional<Vec3> MapPoints::RandomGetWalkableTile(bool bMainRole) {
    constexpr int kMostBorders = 50;  // narrow maps have nothing else
    // A copy, so that the origin added below doesn't stay in the list of taken places.
    std::vector<Vec3> taken = m_lstTmpScenePoint;
    taken.emplace_back(0);  // who is told to stand there has no place yet
    std::optional<Vec3> place;
    for (int i = 0; i <= kMostBorders; ++i) {
        place = SceneManager::GetInstance()->RandomGetWalkableTile(taken);
        if (!place || (!IsAtGate(*place) && !(bMainRole && IsBorder(*place, 1)))) break;
    }
    return place;
}

void MapPoints::SaveMapElement() const {
    Msg_C_S_Req_Tovu_SaveMapElement message{.nMapID = GameMain::m_GameMainPlayer->GetMapID()};
    for (const auto& [number, point] : m_points) {
        // The message has a fixed number of slots; points beyond them aren't sent.
        if (message.nElementMaxCount == std::ssize(message.vElement)) break;
        message.vElement[static_cast<std::size_t>(message.nElementMaxCount++)] = point;
    }
    Send(message);
}

// The middle of the model's box, since a model may stand beside its own origin. Without a model,
// or with an empty box, the place of the thing itself serves.
Vec2 MapPoints::MiddleOf(CBiology& thing) {
    const Model* model = thing.GetFigure().GetModel();
    const Box bounds = model ? model->WorldBounds() : Box{};
    return bounds.Size() == Vec3(0) ? thing.GetPlace() : Vec2(bounds.Center().x, bounds.Center().z);
}

// Elsewhere than in the tower points are always open, also while no map is known; in the tower
// only during the fight.
bool MapPoints::AreOpen() {
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    return !map || !map->IsTongTianTaMap() ||
           GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ucState ==
               SBabelTowerProg::eTowerState_Fighting;
}

void MapPoints::OnMsgAckDelMapElement(const MsgHeader&, const Msg_S_C_AckDelMapElement& message) {
    if (!message.bSucceed) return;
    // An id of 0 or less names nobody and isn't looked up.
    const CBiology* thing =
        message.lOnlyID > 0 ? Creatures::Instance()->FindBiology(message.lOnlyID) : nullptr;
    if (thing && (thing->GetClassId() == tEntity_Class::tEntity_Class_Item ||
                  thing->GetClassId() == tEntity_Class::tEntity_Class_Collect))
        FadingThing::Remove(message.lOnlyID);
    MapPoints& points = *Instance();
    if (const CNpc* person = GameNpcMgr::FindMapPointNpc(message.nMapPointID)) {
        // The person remains standing though his point goes. His id moves to Stayed and is cleared
        // in the point first, because RemoveScenePoint would otherwise hand him to FadingThing.
        Stayed()[message.nMapPointID] = person->GetUid();
        points.GetScenePoint(message.nMapPointID)->m_uOnlyID = 0;
    }
    points.RemoveScenePoint(message.nMapPointID);
    TaskMonsters::ClearTaskMonsterByID(message.nMapPointID);
}

// Nothing is saved on a fight map, nor where there is none.
void MapPoints::OnMsgAckSaveMapElement(const MsgHeader&, const Msg_S_C_AckSaveMapElement&) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    if (map && !map->IsFightMap()) return;
    if (map) DebugCustom::LogError("OnMsgAckSaveMapElement, is fight map");
    if (!map || !CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(Instance()->m_nLastFlyMapID))
        DebugCustom::LogError("OnMsgAckSaveMapElement, pTmpPair is null, map=" +
                              std::to_string(player->GetMapID()));
}

// Somebody comes, or goes to another place.
void MapPoints::AckCreateNpcShow(const MsgHeader&, const MSG_S_C_CreateNpcShow& message) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const std::int32_t number = message.sMpcInfo.m_iTileIndex;
    if (!player || !player->Body() || message.sMpcInfo.m_iID < 1) return;
    MapPoints& points = *Instance();
    CNpc* person = GameNpcMgr::FindMapPointNpc(number);
    // Under the same number there may now be somebody else. Then the old point goes with its
    // creature, and the newcomer is made from the start; the same person is merely moved.
    if (person && person->NpcID() != message.sMpcInfo.m_iID) person = nullptr;
    if (!person) points.RemoveScenePoint(number);
    // Copied because the type is set here, whatever the message says.
    TOVU_SceneItemPoint told = message.sMpcInfo;
    told.m_type = eMapPoint_MatchType::eMatchType_NPC;
    points.CheckScenePoint({told});
    SceneItemPoint& point = *points.GetScenePoint(number);
    // On a made map the server may give no place, so one is chosen before the stand is read.
    // PlaceAnew changes the points where they are stored, so the reference above stays good.
    if (SceneManager::GetInstance()->GetCurScene()->GetMadeMap()) points.PlaceAnew();
    const auto [place, heading] = StandOf(point);
    const bool hasPlace = place.x != 0 && place.y != 0;
    // A newcomer is either made now or, without a place, his point is taken out again.
    if (!person) return hasPlace ? points.CreateBySceneItemPoint(point) : points.RemoveScenePoint(number);
    // The point has just been written from the message, so it is linked again to the person who
    // already stands there.
    point.m_uOnlyID = static_cast<std::uint64_t>(person->GetUid());
    if (!hasPlace) return;
    person->Walk().Warp(place);
    person->Walk().TurnTo(heading);
}

// The creature's id is read before the point is erased, as the iterator is void afterwards.
// OnRemoved comes last, so whoever listens finds the point already gone from the list and the
// record. An unknown number changes nothing and tells nobody.
void MapPoints::RemoveScenePoint(std::int32_t number) {
    const auto found = m_points.find(number);
    if (found == m_points.end()) return;
    FadingThing::Remove(static_cast<std::int64_t>(found->second.m_uOnlyID));
    m_points.erase(found);
    Keep();
    OnRemoved(number);
}

SceneItemPoint* MapPoints::GetScenePoint(std::int32_t number) {
    const auto found = m_points.find(number);
    return found == m_points.end() ? nullptr : &found->second;
}

// Adds or renews points and says whether any number was new. Points missing from the list are left
// alone; whoever wants them gone calls Clear first.
bool MapPoints::CheckScenePoint(const std::vector<TOVU_SceneItemPoint>& elements) {
    bool hasNew = false;
    for (const TOVU_SceneItemPoint& element : elements) {
        const auto [point, isNew] = m_points.try_emplace(element.m_iTileIndex);
        // Writes only the part that comes from the server; what SceneItemPoint adds to it is kept
        // for a known number.
        static_cast<TOVU_SceneItemPoint&>(point->second) = element;
        hasNew |= isNew;
    }
    Keep();
    return hasNew;
}

void MapPoints::RemoveSceneData(std::int32_t nMapID) {
    AutoSceneDataInfo::AllAutoSceneData.erase(nMapID);
}

void MapPoints::RefreshAutoMapOnTime() {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    const bool isMade = SceneManager::GetInstance()->IsAutoGenMap();
    // On a map that isn't made there is no present one to name, and -1 stands for that.
    AutoSceneDataInfo::RefreshSceneDataOnTime(isMade ? player->GetMapID() : -1);
    player->SaveData();
}

// Remembers whom the coming fight is about, for OnBattleResult. A real number also notes the map
// and the position the player leaves.
void MapPoints::SetMapPointID(std::int32_t number, std::int64_t uid) {
    MapPointMonsterID = uid;
    m_nCurMapPointID = number;
    if (number > 0) SetLastFlyMapID();
}

void MapPoints::OnBattleResult(bool bWon) {
    // Both are taken and reset before anything else, so one fight counts once: a second result
    // finds -1 and does nothing. A lost fight clears them too, but leaves the point standing.
    const std::int32_t number = std::exchange(m_nCurMapPointID, -1);
    const std::int64_t monster = std::exchange(MapPointMonsterID, 0);
    if (!bWon || number < 1) return;
    RemoveScenePoint(number);
    TaskMonsters::ClearTaskMonsterByID(number);
    FadingThing::Remove(monster);
}

void MapPoints::SetLastFlyMapID() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    // The main city isn't remembered as a place to come back from: there, or without a map, the id
    // is -1 and the last position stays unchanged.
    m_nLastFlyMapID = map && !map->IsMainCity() ? map->m_nMapId : -1;
    if (m_nLastFlyMapID > 0 && player->Body()) m_vLastFlyPos = player->Body()->GetPos();
}

// Copies the points into the player's record before saving, since the save would otherwise hold
// the old list.
void MapPoints::Keep() const {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    player->GetCharInfo().m_autoSceneinfo->SetPoints(m_points);
    player->SaveData();
}

// Puts the player before the gate that leads back to where he came from. It needs the gates'
// creatures, so it has to follow their making; if no gate fits, he stays where he is.
void MapPoints::PutPlayerAtGate() const {
    constexpr float kBefore = 1.5f;  // metres, so that nobody stands in the sign
    CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    const CWorldMapCfgPair *from = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(m_nLastFlyMapID),
                           *here = LocalPlayer::GetMapPair();
    if (MapChange::Instance()->HasPlace()) return;  // the server has said where
    if (here && here->IsTongTianTaMap()) return;    // each floor begins anywhere
    // No gate need lead back to the tower, so whoever comes from there takes the first gate found.
    const bool fromTower = from && from->IsTongTianTaMap();
    for (const auto& [number, point] : m_points) {
        const CBiology* gate = Creatures::Instance()->FindBiology(static_cast<std::int64_t>(point.m_uOnlyID));
        if (!body || !gate || point.m_type != eMapPoint_MatchType::eMatchType_Transport ||
            (point.m_iID != m_nLastFlyMapID && !fromTower))
            continue;
        // Heading 0 looks along z and 90 along x: a gate at (10, 20) with heading 90 puts the
        // player at (11.5, 20). If that spot is blocked, he stands in the gate itself.
        const float heading = gate->Walk().Heading();
        const Vec2 before =
            gate->GetPlace() + Vec2(std::sin(heading * kDegree), std::cos(heading * kDegree)) * kBefore;
        body->Walk().Warp(SceneManager::GetInstance()->IsBlock(before) ? gate->GetPlace() : before);
        return body->Walk().TurnTo(heading);
    }
}

void MapPoints::OnMsgAckMapElement(const MsgHeader&, const Msg_S_C_AckMapElement& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    // An answer for a map that the player has already left is dropped.
    if (!player || message.nMapID != player->GetMapID()) return;
    // It asks again once the scene is there.
    if (GameMain::GetInstance()->GetGameState() == eGameState::eLoading) return;
    MapPoints& points = *Instance();
    // The creatures go before the list is cleared, as only the points know their ids.
    for (const auto& [number, point] : points.m_points)
        Creatures::Instance()->DeleteBiology(static_cast<std::int64_t>(point.m_uOnlyID));
    points.Clear();
    if (message.n64RestMapTime > 0)
        player->Update_LastSaveTime(
            static_cast<std::uint16_t>(ELASTSAVEITME::eType_LastSaveTime_ResetMap_Monster),
            message.n64RestMapTime);
    if (player->Body() && player->UseServerMonster) {
        const bool isMade = SceneManager::GetInstance()->GetCurScene()->GetMadeMap() != nullptr;
        const auto most = static_cast<std::int32_t>(message.vecElement.size());
        std::vector<TOVU_SceneItemPoint> elements(
            message.vecElement.begin(),
            message.vecElement.begin() + (isMade ? std::clamp(message.nElementMaxCount, 0, most) : most));
        // Elements without an id are empty slots and would become points with nothing to show.
        std::erase_if(elements, [](const TOVU_SceneItemPoint& element) { return element.m_iID <= 0; });
        points.CheckScenePoint(elements);
        if (isMade)
            std::exchange(points.m_bRecoverSceneMap, true) ? points.PlaceAnew()
                                                           : points.UpdateSceneMapPoint();
        // Made only now, as each creature is set down at the place that its point has at this
        // moment.
        for (auto& [number, point] : points.m_points) points.CreateBySceneItemPoint(point);
        // Stored once more, because places and creature ids have changed since CheckScenePoint
        // kept the points.
        player->GetCharInfo().m_autoSceneinfo->SetPoints(points.m_points);
    }
    TaskMonsters::CreateTaskMonster();
    // Only on arrival; a later answer for the same map must not move the player.
    if (GameMain::GetInstance()->IsLoginingMap()) points.PutPlayerAtGate();
    MapChange::Arrived(*player);
}
