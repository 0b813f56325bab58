/*
 * Stands at a point of the map as a creature and offers the way to another map when the player
 * stops near it. Update decides when to ask, with m_isArmed allowing one question for each time it
 * is set. Ask then chooses between the tower's questions, passing at once for a walk or quest that
 * leads through, and a plain yes or no. The answers end in a request to change the map or the
 * floor.
 */
#include "Brisol/worldmap/Gate.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/TowerTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CAutoFindPath.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/worldmap/WQ_GameMain_FightTower.h"
#include "PellorEngine/scenes/SceneManager.h"

using enum eString_client_EnumType;
using Type = eMapPoint_MatchType;

// Both kinds of point become gates, but only those for transport ask. One at a place of arrival
// gets its figure and neither a name nor a question.
void Gate::RegisterCreator() {
    MapPoints::SetCreator({Type::eMatchType_BornPoint, Type::eMatchType_Transport},
                          [](const SceneItemPoint& point, std::int64_t uid) -> std::unique_ptr<CBiology> {
                              return std::make_unique<Gate>(uid, point.m_iID,
                                                            point.m_type == Type::eMatchType_Transport);
                          });
}

Gate::Gate(std::int64_t uid, std::int32_t nTargetMapID, bool bAsks)
    : CBiology(uid, tEntity_Class::tEntity_Class_Npc), m_iTransPortMapID(nTargetMapID), m_bAsks(bAsks) {}

void Gate::Configure() {
    constexpr int kWayBack = 0, kWayOn = 1;  // in the table of people
    const CNpcPair* looks = CNpcTable::Instance()->Find(m_bAsks ? kWayOn : kWayBack);
    if (looks) GetFigure().Show(looks->m_nModelId);
    const CWorldMapCfgPair* map = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(m_iTransPortMapID);
    if (!map || !m_bAsks) return;
    const SBabelTowerProg& run = GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg;
    // Told by the floor now reached: with 50 as the highest, floor 49 still leads on and floor 50
    // leads out. AskInTower draws the same line, so the name fits the question.
    const bool leadsOn = run.m_ustCurFloorNum < Cfg_Data::Instance()->m_ustBabelTower_MaxFloor;
    std::string name = map->m_strMapName;
    std::replace(name.begin(), name.end(), ' ', '\n');  // long names have two lines
    SetName(map->IsTongTianTaMap()
                ? UICommon::GetString(leadsOn ? eEnumType_WQ_BabelTower_Transport_Name_Next
                                              : eEnumType_WQ_BabelTower_Transport_Name_Exit)
                : name);
}

void Gate::Update(const FrameTime& time) {
    CBiology::Update(time);
    // A gate that doesn't ask has no body to look at and leaves below.
    CMainRolePlayer* body = m_bAsks ? GamePlayerMgr::GetMaster() : nullptr;
    const eGameState state = GameMain::GetInstance()->GetGameState();
    if (!body || (state != eGameState::eGame && state != eGameState::eProbe)) return;
    // Exactly the same place means that the player was put here on arrival. Without this, a
    // question would send back those who have only just come.
    if (body->GetPlace() == GetPlace()) m_isArmed = false;  // who has just come through it
    if (!SceneManager::IsInValidRadius(body->GetPlace(), MapPoints::MiddleOf(*this),
                                       Cfg_Data::Instance()->NPCCommonCheckRange)) {
        // Being out of reach once is enough; the next stop within reach uses it up.
        m_isArmed = true;
    } else if (body->HasStopped() && !CAutoFindPath::IsCovered() && std::exchange(m_isArmed, false)) {
        // Who passes by isn't held up.
        body->ForceToStop();
        Ask();
    }
}

void Gate::Ask() {
    const auto* tabs = WQ_GameMainLogic::GetInstance();
    const CWorldMapCfgPair* map = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(m_iTransPortMapID);
    if (!map || !tabs || tabs->CurShowType() != WQ_GameMainLogic::EShowType::eType_Fight) return;
    // Comes before the test for a walk or quest, so the tower's gates put their own question.
    if (map->IsTongTianTaMap()) return AskInTower(map->m_strMapName);
    // The player has already chosen to go there, so the answer is given in their place.
    if (QuestWay::LeadsThrough(m_iTransPortMapID) ||
        CAutoFindPath::Instance()->LeadsThrough(m_iTransPortMapID))
        return OnAnswer(true);
    MessageBoxLogic::ShowAlarm(UICommon::GetString(eEnumType_GotoMap, map->m_strMapName),
                               {this, &Gate::OnAnswer}, eShowYesOrNoType::eTypeYesNo);
}

void Gate::AskInTower(const std::string& map) {
    const SBabelTowerProg& run = GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg;
    // Outside a running fight for the tower the gate stays silent.
    if (run.m_ucState != SBabelTowerProg::eTowerState_Fighting) return;
    const int floor = run.m_ustCurFloorNum;
    if (floor < Cfg_Data::Instance()->m_ustBabelTower_MaxFloor)
        return MessageBoxLogic::ShowAlarm(
            UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Ask_GoToMap, map, floor + 1),
            [](bool bYes) {
                // MetMonster is read when the answer comes and not when the question is put, since
                // it may change while the box is open.
                if (bYes && BattleState::MetMonster == 0) WQ_GameMain_FightTower::ReqFlyToTowerNextFloor();
            },
            eShowYesOrNoType::eTypeYesNo);
    // Reached on the highest floor only; its row supplies the share shown in the question.
    const CBabelTowerFloorPair* row = CBabelTowerFloorTable::Instance()->GetBabelTowerFloorPair(floor);
    if (!row) return;
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Ask_ExitMap,
                            std::to_string(row->m_nProbeValue_Passed / 100) + "%"),
        [](bool bYes) {
            if (bYes) WQ_GameMain_FightTower::ReqExitTowerTopFloor();
        },
        eShowYesOrNoType::eTypeYesNo);
}

// A no changes nothing, and the player stays on this map.
void Gate::OnAnswer(bool bYes) {
    if (bYes) MapChange::ReqFlyToMap(m_iTransPortMapID, true);
}
