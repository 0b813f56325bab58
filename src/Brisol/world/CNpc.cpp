/*
 * Puts the people of a map into the scene and starts a talk when the player's hero walks up to one
 * of them. A creator handed to MapPoints makes them, Configure fills figure, name and shop
 * function from the table row, and Update then watches the hero's distance. Update and OnMet share
 * m_isArmed: distance sets it and a meeting clears it, so that one approach leads to one greeting.
 */
#include "Brisol/world/CNpc.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/PlayerWay.h"
#include "Utilites/DebugCustom.h"

using Type = eMapPoint_MatchType;

namespace {
const CNpcPair* FindRow(std::int32_t id) {
    return CNpcTable::Instance()->GetNpcPair(id);
}
}  // namespace

void CNpc::RegisterCreator() {
    MapPoints::SetCreator({Type::eMatchType_NPC, Type::eMatchType_SpecialNPC, Type::eMatchType_Adventure},
                          [](const SceneItemPoint& point, std::int64_t uid) -> std::unique_ptr<CBiology> {
                              // Nobody is made for a point whose person may not be shown at this
                              // moment.
                              if (!GameNpcMgr::IsCanShowNpc(point.m_iID)) return nullptr;
                              return std::make_unique<CNpc>(uid, point.m_iID);
                          });
}

CNpc::CNpc(std::int64_t uid, std::int32_t nNpcID)
    : CBiology(uid, tEntity_Class::tEntity_Class_Npc), m_nNpcID(nNpcID) {}

void CNpc::Configure() {
    const CNpcPair* row = FindRow(m_nNpcID);
    // Without a row he gets neither figure nor name, and Update, which looks up the same row, lets
    // him rest too.
    if (!row) return DebugCustom::LogError("error npcid---" + std::to_string(m_nNpcID));
    constexpr std::int32_t kSells = 10086;
    m_prop.NPCID = static_cast<std::uint32_t>(m_nNpcID);
    m_prop.strName = row->m_strNpcName;
    m_prop.nLevel = row->m_nLevel;
    // Whoever has goods in the shop table gets the selling function; for the others nFunc keeps
    // its default.
    if (!CNpcShopListTable::Instance()->GetNpcShopItems(m_nNpcID).empty()) m_prop.nFunc = kSells;
    // A factor of 0 or less means that the table asks for no scaling.
    if (row->m_fBodyModify > 0) GetFigure().SetScale(row->m_fBodyModify);
    GetFigure().Show(row->m_nModelId);
    if (GetFigure().IsMissing()) DebugCustom::LogWarning("cnpc m_ent null");
    GetFigure().Root().SetName("npc_" + std::to_string(m_nNpcID));
    SetName(row->m_strNpcName);
    UpdateTaskState();
}

// The quest state is asked for by the server's id, which is looked up from the table id first. A
// state other than the three named here clears the mark with an empty string.
void CNpc::UpdateTaskState() {
    const CNpcInfoMgr& people = *CNpcInfoMgr::Instance();
    const eNPCTipsType mark = people.UpdateNpcTipsType(people.GetNpcServerID(m_nNpcID));
    if (GetHUD())
        GetHUD()->CreateTaskTitle(mark == eNpcTips_HaveQuest      ? "quest_new"
                                  : mark == eNpcTips_QuestNotDone ? "quest_open"
                                  : mark == eNpcTips_QuestDone    ? "quest_mark"
                                                                  : "");
}

void CNpc::Update(const FrameTime& time) {
    CBiology::Update(time);
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    const CNpcPair* row = FindRow(m_nNpcID);
    const auto* tabs = WQ_GameMainLogic::GetInstance();
    const eGameState state = GameMain::GetInstance()->GetGameState();
    const bool talks = state == eGameState::eGame || state == eGameState::eProbe;
    // Statues, and the game states without talk, leave here before m_isArmed is touched, so it
    // keeps its value until talking is possible again.
    if (!body || !row || row->m_nbCityStatue > 0 || !talks) return;
    // The hero has to go beyond this range before he can be greeted again. As the flag starts as
    // false, one who enters the scene right beside somebody isn't stopped either.
    if (glm::distance(body->GetPlace(), GetPlace()) > Cfg_Data::Instance()->NPCCommonCheckRange) {
        m_isArmed = true;
    } else if (m_isArmed && !PlayerWay::PassesBy(*this) && body->HasComeTo(*this)) {
        body->ForceToStop();
        OnMet();
        // The greeting in OnMet happens in any case; PlayerWay hears of the meeting only while the
        // fight page is shown.
        if (tabs && tabs->CurShowType() == WQ_GameMainLogic::EShowType::eType_Fight)
            PlayerWay::Meet(m_nNpcID);
    }
}

void CNpc::OnMet() {
    // Cleared before the hero is looked up, or Update would stop him again in the next frame while
    // he stands here.
    m_isArmed = false;
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    if (!body) return;
    body->Walk().LookAt(GetPlace());
    if (GetFigure().GetAnimator()) PushCommand(StateID::Dialog, *body);  // signs don't turn
}

void CNpc::OnTouched() {
    // A touch goes by way of PlayerWay and doesn't ask m_isArmed, so it works for somebody who has
    // just been met as well.
    PlayerWay::TalkTo(m_nNpcID);
}
