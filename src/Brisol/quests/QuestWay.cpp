#include "Brisol/quests/QuestWay.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/quests/CNpcInfoMgr.h"
#include "Brisol/quests/CQuestMgr.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/LocalPlayer.h"
#include "Brisol/worldmap/WQ_CityDetailLogic.h"
#include "Brisol/worldmap/WQ_GameMainLogic.h"
#include "Brisol/worldmap/WQ_GameMain_HomeLogic.h"

namespace {

constexpr float kTalkDistance = 2;  // metres

std::int32_t MapID() {
    return GameMain::m_GameMainPlayer->GetMapID();
}

const CMapPointPair* FindPoint(eMapPoint_MatchType type, std::int32_t CMapPointPair::*field,
                               std::int32_t value) {
    for (const CMapPointPair& point : CMapPointTable::Instance()->Rows())
        if (point.m_nSceneID == MapID() && point.*field == value &&
            CMapPointTable::GetMatchType(point.m_strMatchType) == type)
            return &point;
    return nullptr;
}
const CMapPointPair* FindPerson(std::int32_t id) {
    return FindPoint(eMapPoint_MatchType::eMatchType_NPC, &CMapPointPair::m_nNpcID, id);
}
/// Whom the player is walking to; 0 for nobody.
std::int32_t s_nWalksTo = 0;

/// False for a player without a body, or when there is no way.
bool Walk(Vec2 place, std::int32_t npc = 0) {
    CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    const float near = npc > 0 ? kTalkDistance : 0;
    if (!body || !body->Walk().MoveTo(place, near)) return false;
    s_nWalksTo = npc;
    return true;
}
bool Walk(const CMapPointPair* point, std::int32_t npc = 0) {
    return point && Walk(Vec2(point->m_fX, point->m_fY), npc);
}

void Begin(std::int32_t npc) {
    WQ_NpcChatDialogData::GetInstance()->SetNpc(npc, CNpcInfoMgr::Instance()->GetNpcServerID(npc));
}

/// Through a gate of this map, or over the map of the world; wild places lie behind a city.
void GoToMap(std::int32_t id) {
    if (Walk(FindPoint(eMapPoint_MatchType::eMatchType_Transport, &CMapPointPair::m_nTargetMapID, id))) return;
    const CWorldMapCfgPair* map = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(id);
    if (map && !map->m_bIsCity && !map->PreMaps.empty()) id = map->PreMaps.front();
    WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    WQ_CityDetailLogic* city = WQ_CityDetailLogic::GetInstance();
    if (city && tabs && id != MapID() && tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Fight))
        city->ShowCityDetail(id);
}

/// The window in which a step is done, as the quest's text calls it.
bool OpenWindow(const QuestState& state) {
    using Home = WQ_GameMain_HomeLogic;
    static constexpr std::pair<std::string_view, Home::Feature> kFeatures[] = {
        {"炼丹", Home::Feature::Alchemy},
        {"铸造", Home::Feature::Smith},
        {"押镖", Home::Feature::YaBiao},
        {"比武大会", Home::Feature::BiWu},
    };
    WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    if (state.wszOpenUI == "队伍") return tabs && tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Team);
    if (state.wszOpenUI == "命格") {
        GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_Hero_MingGe, true);
        return true;
    }
    for (const auto& [name, feature] : kFeatures)
        if (state.wszOpenUI == name) return Home::OpenFeature(feature);
    return false;
}

}  // namespace

void QuestWay::Follow(std::int32_t nTaskID) {
    const STaskData task = WQ_GameMain_TaskData::GetTask(nTaskID);
    const CTaskHelpPair* help = CTaskHelpTable::Instance()->GetTaskHelpPair(task.nTaskID);
    if (!help) return;
    const std::int32_t step = GameMain::m_GameMainPlayer->GetCharVar(nTaskID);
    const QuestState* state = CQuestMgr::Instance()->GetQuest(nTaskID)->GetQuestState(step);
    if (state && !task.bDone && OpenWindow(*state)) return;

    const GuideNpc person = help->GetGuildNpc(step);
    const auto place = help->m_mapGuidePos.find(step);
    if (place != help->m_mapGuidePos.end() && !task.bDone) {
        const CTaskHelpPair::GuidePos& to = place->second;
        if (to.nMapID != MapID())
            GoToMap(to.nMapID);
        else if (!Walk(Vec2(to.nPosX, to.nPosY)))
            TalkTo(person.nNpcID);  // who tells what is missing
    } else if (person.nNpcID > 0 && person.nMapID != MapID()) {
        GoToMap(person.nMapID);
    } else {
        TalkTo(person.nNpcID);
    }
}

bool QuestWay::IsHere(std::int32_t nNpcID) {
    return GameMain::m_GameMainPlayer && FindPerson(nNpcID);
}

void QuestWay::TalkTo(std::int32_t nNpcID) {
    if (nNpcID > 0 && IsHere(nNpcID) && !Walk(FindPerson(nNpcID), nNpcID)) Begin(nNpcID);
}

void QuestWay::Update() {
    const CMainRolePlayer* body = GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Body() : nullptr;
    if (s_nWalksTo == 0 || (body && body->Walk().IsMoving())) return;
    const std::int32_t npc = std::exchange(s_nWalksTo, 0);
    const CMapPointPair* person = body ? FindPerson(npc) : nullptr;
    // Who has turned away on the way has something else in mind.
    if (person && glm::distance(body->GetPlace(), Vec2(person->m_fX, person->m_fY)) <= 2 * kTalkDistance)
        Begin(npc);
}
