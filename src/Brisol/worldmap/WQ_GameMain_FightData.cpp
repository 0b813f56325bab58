/*
 * Carries the squad along a chain of points on the world map and then asks the server to let it
 * stay at the end. SetTargetCityID lays the path and enters Moves; Update drains the path with
 * real time and on arrival enters Asks, where a clock runs until the answer or the time limit
 * calls End. One instance holds this state, and the static message handlers reach it through
 * GetInstance. Answers about changing maps are handled here too: they switch the land and bring up
 * the fight tab.
 */
#include "Brisol/worldmap/WQ_GameMain_FightData.h"

#include "Brisol/login/ControlSwitch.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/worldmap/WQ_CityDetailLogic.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr double kUnitsPerSecond = 150, kLongestWait = 5;

const CWorldMapCfgPair* FindMap(std::int32_t id) {
    return id > 0 ? CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(id) : nullptr;
}

std::int32_t HangCity() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetHangMapID() : 0;
}

/// Elsewhere the player sees that place instead.
bool IsBeforeWorldMap() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CWorldMapCfgPair* map = player ? FindMap(player->GetMapID()) : nullptr;
    return map && map->IsMainCity();
}

/// The points between two cities and the cities between them. Where no road is known the way is straight.
std::deque<Vec3> WayTo(const CWorldMapCfgPair& from, const CWorldMapCfgPair& to) {
    std::deque<Vec3> way;
    const std::vector<std::int32_t> cities =
        CWorldMapCfgTable::Instance()->GetCityPath(from.m_nMapId, to.m_nMapId);
    // For cities A, B and C this adds the road from A to B, then B's own position, then the road
    // from B to C; C itself is added once, after the loop. An unknown road adds nothing, not even
    // its city, so the squad cuts straight on to the next known point. An empty city path leaves
    // just the destination.
    for (std::size_t i = 1; i < cities.size(); ++i) {
        const std::vector<Vec3> road = CWorldCityCfgTable::Instance()->GetMovePath(cities[i - 1], cities[i]);
        way.insert(way.end(), road.begin(), road.end());
        const CWorldMapCfgPair* city = FindMap(cities[i]);
        if (!road.empty() && city && i + 1 < cities.size()) way.push_back(city->m_vecMapBtnPos);
    }
    way.push_back(to.m_vecMapBtnPos);
    return way;
}

/// On another map: the tab that shows it, with the minimap that belongs to it.
void ShowMapTab() {
    constexpr auto kFight = WQ_GameMainLogic::EShowType::eType_Fight;
    if (auto* tabs = WQ_GameMainLogic::GetInstance()) {
        tabs->ShowGameMain(kFight);
        tabs->SetMiniMapVisible(kFight);
    }
    UIUpdate::NeedUpdateUI();
}

}  // namespace

bool WQ_GameMainLogic::IsSquadMoving() {
    return WQ_GameMain_FightData::GetInstance()->IsMoving();
}

WQ_GameMain_FightData* WQ_GameMain_FightData::GetInstance() {
    static auto* const m_instance = new WQ_GameMain_FightData;
    return m_instance;
}

void WQ_GameMain_FightData::RegisterMessages() {
    OnAnswer<&WQ_GameMain_FightData::AckChangeHangMapID>();
    OnAnswer<&WQ_GameMain_FightData::OnMsgAckFlyToMap>();
    OnAnswer<&WQ_GameMain_FightData::OnMsgAckReturnMainCity>();
    LoginNet::Instance()->OnControl(eControl_Arena,
                                    {GetInstance(), &WQ_GameMain_FightData::ParseBiWuDaHuiConfig});
    CharacterChange::Add([] { GetInstance()->End(); });
}

void WQ_GameMain_FightData::SetTargetCityID(std::int32_t nCityID) {
    End();
    const CWorldMapCfgPair *from = FindMap(HangCity()), *to = FindMap(nCityID);
    // End has already run, so an unknown or unchanged city cancels a trip under way and leaves the
    // squad at rest.
    if (!from || !to || from == to) return;
    m_nTargetCityID = nCityID;
    m_position = from->m_vecMapBtnPos;
    m_lstPath = WayTo(*from, *to);
    m_state = State::Moves;
}

void WQ_GameMain_FightData::ParseBiWuDaHuiConfig(const std::string& text) {
    // Text that yields no value leaves the former setting.
    if (const auto closed = ControlSwitch(text)) m_Control_BiWuDaHuiForceClose = *closed;
}

void WQ_GameMain_FightData::Update(const FrameTime& time) {
    if (!GameMain::m_GameMainPlayer) return End();  // who has left the game travels no further
    if (m_state == State::Moves) return Move(time.realDelta);
    // The clock advances only in Asks, because the test of the state comes first and cuts the
    // addition off.
    if (m_state != State::Asks || (m_waited += time.realDelta) < kLongestWait) return;
    End();
    MessageTipsLogic::Tip(eEnumType_Fail);
    UIUpdate::NeedUpdateUI();
}

void WQ_GameMain_FightData::Move(double seconds) {
    auto left = static_cast<float>(kUnitsPerSecond * seconds);
    // One frame may cover several legs: 0.1 seconds give 15 units, so a leg of 10 is finished and
    // 5 remain for the next; if that one is 20 long, a quarter of it is walked. A leg of zero
    // length is popped without a division, since the length must exceed what is left.
    while (!m_lstPath.empty()) {
        const Vec2 leg = Vec2(m_lstPath.front() - m_position);
        const float length = glm::length(leg);
        if (length > left) {
            m_position += Vec3(leg * (left / length), 0);
            return;
        }
        left -= length;
        m_position = m_lstPath.front();
        m_lstPath.pop_front();
    }
    // IsMoving stays true in Asks, so the squad counts as under way until the answer or the
    // timeout.
    m_state = State::Asks;
    m_waited = 0;
    Send(Msg_C_S_REQ_ChangeHangMapID{m_nTargetCityID});
}

void WQ_GameMain_FightData::AckChangeHangMapID(const MsgHeader&, const Msg_S_C_Ack_Tovu_ChangeHangMapID&) {
    GetInstance()->End();
    // Where the squad stays now is in the player's record, also when the server has refused.
    WindowTurns::Play([] {
        if (auto* city = WQ_CityDetailLogic::GetInstance(); city && HangCity() > 0 && IsBeforeWorldMap())
            city->ShowCityDetail(HangCity());
    });
    UIUpdate::NeedUpdateUI();
}

void WQ_GameMain_FightData::OnMsgAckFlyToMap(const MsgHeader&, const Msg_S_C_Ack_Tovu_FlyToMap& message) {
    const CWorldMapCfgPair* map = FindMap(message.nMapID);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !map || map->IsMainCity() || map->m_nMapId == player->GetMapID()) return;
    GetInstance()->End();
    if (auto* city = WQ_CityDetailLogic::GetInstance()) city->SetVisible(false);
    // Comes before ChangeLand, so that the old data is gone when the change of map begins.
    if (message.bReset) MapPoints::RemoveSceneData(map->m_nMapId);  // it is made anew
    GameMain::GetInstance()->ChangeLand(map->m_nMapId);
    ShowMapTab();
}

void WQ_GameMain_FightData::OnMsgAckReturnMainCity(const MsgHeader&,
                                                   const Msg_S_C_AckReturnMainCity& message) {
    if (!GameMain::m_GameMainPlayer) return;
    const CWorldMapCfgPair* home = CWorldMapCfgTable::Instance()->GetMainCity();
    const bool isAway = home && GameMain::m_GameMainPlayer->GetMapID() != home->m_nMapId;
    // Without a home map isAway is false, which keeps the dereference valid. The tab is shown even
    // if no change of land follows.
    if (message.bCanReturn && isAway) GameMain::GetInstance()->ChangeLand(home->m_nMapId);
    ShowMapTab();
}
