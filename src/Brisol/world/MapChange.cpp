/*
 * Takes the player from one map to another when the server says so, and sends the requests for it.
 * Go leaves the old scene and notes the goal, EnterScene starts the loading, and OnSceneLoaded
 * makes a new body through EnterWorld, which reports to the server with SendMapLoaded. While the
 * state is eLoading, Update counts the wait, then tries once more or lets GiveUp turn to the main
 * city. The loading spans many frames, so m_nMapID, m_place and m_heading must be set before it
 * starts.
 */
#include "Brisol/world/MapChange.h"

#include "Brisol/messages/LoginMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CharInfo.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/ui/eSound_Type.h"
#include "Brisol/world/CAutoFindPath.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMovePlatformBiologys.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/GameSceneAnimationMgr.h"
#include "Brisol/world/LocalWorld.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/PreLoad.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// Counts for one try. With the second one that Update allows, GiveUp comes after about 22 seconds.
constexpr double kLongestWait = 11;  // seconds

const CWorldMapCfgPair* FindMap(std::int32_t id) {
    return CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(id);
}

}  // namespace

MapChange* MapChange::Instance() {
    // Never deleted, so the pointer handed to SceneManager with the callback stays valid.
    static MapChange* s_instance = new MapChange;
    return s_instance;
}

void MapChange::RegisterMessages() {
    OnAnswer<&MapChange::OnMsgChangeMap>();
    OnAnswer<&MapChange::OnMsgFlyToMap>();
    OnAnswer<&MapChange::OnUpdateMoveSpeed>();
}

void MapChange::OnMsgChangeMap(const MsgHeader&, const MsgChangeMap& message) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    const auto map = static_cast<std::int32_t>(message.dwMapId);
    const Vec2 place = Vec2(message.fX, message.fY) / 1000.0f;
    // byDir counts eighths of a turn: 2 gives 90 degrees.
    const float heading = static_cast<float>(message.byDir) * 45;
    // Only a body that already stands on that map can be moved at once. While that map is still
    // loading there is none, and the way starts over with the new place.
    CMainRolePlayer* body = player->GetMapID() == map ? player->Body() : nullptr;
    if (!body) return Instance()->Go(map, place, heading);
    body->Walk().Warp(place);
    body->Walk().TurnTo(heading);
    SendMapLoaded(false);
}

void MapChange::OnMsgFlyToMap(const MsgHeader&, const MsgFlyToMap& message) {
    // One step of the message's coordinates spans two tiles, so x = 10 lies 20 tile sizes from the
    // origin.
    constexpr float kTile = 2 * GlobleConfig::ServerMapTileSize;
    const auto map = static_cast<std::int32_t>(message.dwMapID);
    const Vec2 place = Vec2(message.x, message.y) * kTile;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    if (player->GetMapID() != map) return Instance()->Go(map, place);
    Instance()->m_place = place;  // for who is still on the way there
    if (CMainRolePlayer* body = player->Body()) body->PlayerFlyToPos(place, body->Walk().Heading());
}

void MapChange::OnUpdateMoveSpeed(const MsgHeader&, const MsgUpdateMoveSpeed& message) {
    if (LocalPlayer* player = GameMain::m_GameMainPlayer) player->SetMoveSpeed(message.fMoveSpeed);
}

bool MapChange::ReqFlyToMap(std::int32_t nMapID, bool bNewExploreMap) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return false;
    if (player->GetMapID() == nMapID) {
        MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_FlyToMapEerro);
        return false;
    }
    const CWorldMapCfgPair* here = FindMap(player->GetMapID());
    if (here && here->IsTongTianTaMap()) {  // its own way out tells what leaving costs
        LeadTo(eUI_WQ_Fight_BabelTower_Result);
        return false;
    }
    Send(Msg_C_S_Req_Tovu_FlyToMap{nMapID, bNewExploreMap});
    // True says only that the request was handed to Send. The move itself starts when a message
    // from the server leads to Go.
    return true;
}

void MapChange::ReqReturnMainCity(bool bDie, bool bUseSilver, bool bStuck, bool bAds, Component* button) {
    const Msg_C_S_ReturnMainCity request{bDie, bUseSilver, bStuck, bAds};
    button ? AskServer(button, request) : Send(request);
}

void MapChange::EnterFightMap() {
    const std::vector<std::int32_t> maps = CWorldMapCfgTable::Instance()->GetFightMap();
    if (!maps.empty()) GameMain::GetInstance()->ChangeLand(maps.front());
}

void MapChange::GoOn() {
    GameSceneAnimationMgr::Instance()->SkipAll();
    // Taken from the old body before it goes, as EnterWorld puts the new one there. The player
    // must still have a body when this is called. Unlike in Go, the scene stays loaded.
    m_place = GameMain::m_GameMainPlayer->Body()->GetPlace();
    m_heading = GameMain::m_GameMainPlayer->Body()->Walk().GoalHeading();
    GameMain::m_GameMainPlayer->SetBody(nullptr);
    Creatures::Instance()->Clean();
    OnChangeLand(m_nMapID);
    if (const CWorldMapCfgPair* map = FindMap(m_nMapID)) EnterWorld(*map);
}

void MapChange::Go(std::int32_t nMapID, std::optional<Vec2> place, float heading) {
    MapPoints::Instance()->SetLastFlyMapID();
    LeaveScene();
    m_nMapID = nMapID;
    // Without a place, ArrivalPlace chooses one after the loading.
    m_place = place;
    m_heading = heading;
    // Reset here and not in EnterScene, which Update calls again for the second try.
    m_tries = 0;
    const CWorldMapCfgPair* map = FindMap(nMapID);
    if (!map) return GiveUp();
    RecordSceneID(map->m_nSceneID);
    // Has to be set before SendMapLoaded, which takes the map from the player.
    GameMain::m_GameMainPlayer->SetMapID(nMapID);
    OnChangeLand(nMapID);
    // The main city is entered without loading a scene or making a body, so the state changes and
    // the report goes out at once.
    if (!map->IsMainCity()) return EnterScene(*map);
    GameMain::GetInstance()->SwitchGameState(eGameState::eGame);
    if (auto* tabs = WQ_GameMainLogic::GetInstance(); tabs && tabs->IsShow())
        tabs->SetMiniMapVisible(tabs->CurShowType());  // there is none at home
    SendMapLoaded(true);
}

void MapChange::RecordSceneID(std::int32_t nSceneID) {
    const auto nameOf = [](std::int32_t map, std::int32_t scene) {
        return "map " + std::to_string(map) + " (scene " + std::to_string(scene) + ")";
    };
    const std::string before = nameOf(m_nOldMapID, m_nOldSceneID);
    m_nOldMapID = m_nMapID;
    m_nOldSceneID = nSceneID;
    DebugCustom::Log("from " + before + " to " + nameOf(m_nMapID, nSceneID));
}

void MapChange::LeaveScene() {
    GameSceneAnimationMgr::Instance()->SkipAll();
    PlayerControl::Instance()->CleanUp();
    // They belong to who stands there, or to the floor.
    for (const eAllUIs type : {eUI_WQ_NpcChatDialog, eUI_WQ_NpcCollect, eUI_WQ_Fight_BabelTower_Result})
        if (Logic* window = FindLogic(type)) WindowTurns::Close(*window);
    // SetBody reads the last place from the body, so this comes before Creatures are cleaned away.
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->SetBody(nullptr);
    Creatures::Instance()->Clean(true);
    GameMonsterMgr::CleanUp();
    if (GlobleConfig::m_bLogOtherInfo)
        DebugCustom::Log("effects that end with the map: " + GameEffectMgr::PrintEffects());
    GameEffectMgr::DeleteAllEffect();
    MapPoints::Instance()->Clear();
    SceneManager::GetInstance()->UnloadScene();
}

void MapChange::EnterScene(const CWorldMapCfgPair& map) {
    const auto sceneID = static_cast<std::uint32_t>(map.m_nSceneID);
    SceneManager& scenes = *SceneManager::GetInstance();
    if (!scenes.GoScene(sceneID)) return GiveUp();
    ChooseRecord(scenes.GetMapData(sceneID)->m_bAutoGenerateMap);
    scenes.SetCallBackWhenSceneLoaded({this, &MapChange::OnSceneLoaded});
    BiologyHUDLogic::MakeInAdvance(GlobleConfig::m_iPrefHUDNameNum);
    const SceneData& scene = *scenes.GetMapData(sceneID);
    const bool isWild = (map.IsExploreMap() || map.IsTongTianTaMap()) && !SceneInfo::Is2DMap(scene);
    if (GameMainCamera* camera = GameMainCamera::Instance()) camera->Apply(scene, map.IsFightMap(), !isWild);
    GameMain::GetInstance()->SwitchGameState(eGameState::eLoading);
    // Each try gets the full wait, and m_tries lets Update tell the first from the second.
    m_fEnterMap = 0;
    ++m_tries;
}

// Made maps are the same when the player comes back.
void MapChange::ChooseRecord(bool isMade) const {
    // A reference into the player's data: the assignment below also drops the record of the last
    // made map when the new one isn't made.
    AutoSceneDataInfo::Data& record =
        GameMain::m_GameMainPlayer->GetCharInfo().m_autoSceneinfo->CurAutoSceneData;
    record = isMade ? AutoSceneDataInfo::GetAndUpdateCurSceneData(m_nMapID) : nullptr;
    MapPoints::Instance()->RecoverSceneMap(record && record->m_bHaveSaved);
    // Handed over even when nothing has been saved yet; the flag tells the two cases apart.
    if (record)
        SceneManager::GetInstance()->SetSavedMap({record, &record->m_savedMapInfo}, record->m_bHaveSaved);
}

Vec2 MapChange::ArrivalPlace(const CWorldMapCfgPair& map) const {
    const SceneManager& scenes = *SceneManager::GetInstance();
    const Vec2 born(map.m_fBronPointX, map.m_fBronPointY);
    // Only a local run replaces a blocked place by the map's own point; a server's place is kept
    // for now, and the last line looks for a free tile.
    const bool isWrong = GlobleConfig::LocalVersion && m_place && scenes.IsBlock(*m_place);
    const Vec2 place = isWrong ? born : m_place.value_or(born);
    // A free place that was given is used as it is. With none given, or a blocked one, a random
    // walkable tile is taken, and place remains only if there is no such tile.
    return scenes.IsBlock(place) || !m_place ? RandomExploreMapPos().value_or(place) : place;
}

std::optional<Vec2> MapChange::RandomExploreMapPos() {
    const std::optional<Vec3> tile = MapPoints::Instance()->RandomGetWalkableTile(true);
    return tile ? std::optional(Vec2(tile->x, tile->z)) : std::nullopt;
}

void MapChange::OnSceneLoaded() {
    const CWorldMapCfgPair* map = FindMap(m_nMapID);
    if (!GameMain::m_GameMainPlayer || !map) return;
    EnterWorld(*map);
    if (auto* tabs = WQ_GameMainLogic::GetInstance())  // the only one that lets the world be seen
        tabs->ShowGameMain(WQ_GameMainLogic::EShowType::eType_Fight);
    // With a server, Arrived lifts the loading window; a local run has to do it by itself.
    if (!GlobleConfig::LocalVersion) return;
    LocalVersionArrived(*GameMain::m_GameMainPlayer);
    GameMain::GetInstance()->SetIsLoginingMap(false);  // nobody will tell what stands there
    if (SceneManager::GetInstance()->GetCurScene()->GetMadeMap())
        MapPoints::Instance()->FillSceneMapPointRandom();
    GameLogicManager::GetInstance()->SetUIVisable(eUI_LoadingMap, false);
}

void MapChange::EnterWorld(const CWorldMapCfgPair& map) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    CMovePlatformBiologys::Instance().ResetMovePlatform();
    // Creatures owns the body and the player only refers to it, hence the SetBody(nullptr) before
    // each cleaning.
    CMainRolePlayer& body = Creatures::Instance()->Add(std::make_unique<CMainRolePlayer>(player->GetUid()));
    body.Walk().Warp(ArrivalPlace(map));
    body.Walk().TurnTo(m_heading);
    player->SetBody(&body);
    GamePlayerMgr::OnArrived();
    player->GetCharInfo().m_autoSceneinfo->SavedMapInfo(m_nMapID);
    // Leaving eLoading also stops the count in Update, so no second try follows.
    GameMain::GetInstance()->SwitchGameState(map.IsFightMap()     ? eGameState::eFight
                                             : map.IsExploreMap() ? eGameState::eProbe
                                                                  : eGameState::eGame);
    SendMapLoaded(true);
    constexpr eSound_Type kArrival{11};
    GameLogicManager::GetInstance()->AutoSound(kArrival);
    PreLoad::PreLoadResouce(body);
}

void MapChange::Arrived(LocalPlayer& player) {
    GameMain::GetInstance()->SetIsLoginingMap(false);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_LoadingMap, false);
    player.SaveData();
    UIUpdate::NeedUpdateUI();
    CAutoFindPath::Instance()->StartToAcrossMap();
    GameSceneAnimationMgr::Instance()->PlayOpening();
    OnArrived();
}

void MapChange::Update(const FrameTime& time) {
    GameMain& game = *GameMain::GetInstance();
    if (game.GetGameState() != eGameState::eLoading) return;
    const LoadProcessInfo& process = SceneManager::GetInstance()->GetLoadProcess();
    game.SetLoadInfo(process.strCurInfo, process.fPercent);
    if ((m_fEnterMap += time.realDelta) < kLongestWait) return;
    const CWorldMapCfgPair* map = FindMap(m_nMapID);
    // m_tries is 1 during the first try, so exactly one more follows; during the second it is 2
    // and GiveUp takes over.
    if (map && m_tries < 2) return EnterScene(*map);
    GiveUp();
}

// Goes home through Go, and so is the way out for an id that the table doesn't know as well as for
// a scene that doesn't load. Without a main city in the table it ends after the tip.
void MapChange::GiveUp() {
    DebugCustom::LogError(FindMap(m_nMapID)
                              ? "map " + std::to_string(m_nMapID) + " can't be loaded"
                              : "No Find The WorldMapCfgPair! MapID=" + std::to_string(m_nMapID));
    MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_Fail);
    const CWorldMapCfgPair* home = CWorldMapCfgTable::Instance()->GetMainCity();
    if (!home) return;
    ReqReturnMainCity(false, false, false, false);  // or the server would go on with the player on that map
    Go(home->m_nMapId, std::nullopt);
}

void MapChange::SendMapLoaded(bool isNew) {
    // A map may have loaded without a line, and that report still waits.
    MsgMgrInstance::GetInstance()->Withdraw(MsgMapLoaded::kMsg.type);
    // A report of an earlier map must not go out after the change, not even when the new one is a
    // fight map and sends none of this kind.
    if (isNew) MsgMgrInstance::GetInstance()->Withdraw(Msg_C_S_Req_Tovu_MapLoaded::kMsg.type);
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const Bytes report = WriteMessage(MsgMapLoaded{}, {.object = static_cast<std::int16_t>(player.GetUid())});
    if (MsgMgr::GetInstance()->InsertMsg(report, "MsgMapLoaded"))
        DebugCustom::Log("Tell Maploaded Msg.");
    else
        DebugCustom::LogError("Send Message Fail:Maploaded");
    // Only a new map that is no fight map gets the second report; a warp within the same map sends
    // MsgMapLoaded alone.
    const CWorldMapCfgPair* map = isNew ? FindMap(player.GetMapID()) : nullptr;
    if (map && !map->IsFightMap()) Send(Msg_C_S_Req_Tovu_MapLoaded{map->m_nMapId});
}
