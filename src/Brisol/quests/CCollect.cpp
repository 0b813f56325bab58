/*
 * Puts things to collect on the map and offers them when the player's body comes up to one.
 * RegisterCreator gives MapPoints the maker for three kinds of point, Configure dresses the new
 * object from its table row, and Update watches the distance until it calls Offer. The flag
 * m_isArmed links the last two: being outside the radius sets it and an offer clears it, so one
 * approach brings one offer.
 */
#include "Brisol/quests/CCollect.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/quests/GameCollectMgr.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/quests/WQ_NpcCollectLogic.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapPoints.h"
#include "Utilites/DebugCustom.h"

using Type = eMapPoint_MatchType;

namespace {

const CCollectRes_wqPair* FindRow(std::int32_t id) {
    return CCollectRes_wqTable::Instance()->GetCollectRes_wqPair(id);
}

}  // namespace

void CCollect::RegisterCreator() {
    MapPoints::SetCreator({Type::eMatctType_CaiJi, Type::eMatctType_WaKuang, Type::eMatchType_TreasureBox},
                          [](const SceneItemPoint& point, std::int64_t uid) -> std::unique_ptr<CBiology> {
                              return std::make_unique<CCollect>(uid, point.m_iTileIndex, point.m_iID);
                          });
}

CCollect::CCollect(std::int64_t uid, std::int32_t nPointIndex, std::int32_t nCollectID)
    : FadingThing(uid, tEntity_Class::tEntity_Class_Collect, tEntity_Class::tEntity_Class_Collect),
      m_nPointIndex(nPointIndex),
      m_nCollectID(nCollectID) {}

void CCollect::Configure() {
    const CCollectRes_wqPair* row = FindRow(m_nCollectID);
    // Without a row the thing gets neither figure nor name.
    if (!row) return DebugCustom::LogError("error npcid---" + std::to_string(m_nCollectID));
    GetFigure().Show(row->m_nResID);
    if (GetFigure().IsMissing()) DebugCustom::LogWarning("CCollect m_ent null");
    SetName(row->m_strName);
}

void CCollect::Update(const FrameTime& time) {
    FadingThing::Update(time);
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    if (!body || IsDied()) return;
    const auto radius = static_cast<float>(SystemCommon::Instance()->m_nNpcDialogRadius);
    const Vec2 middle = MapPoints::MiddleOf(*this);
    if (glm::distance(body->GetPlace(), middle) > radius) {
        m_isArmed = true;
    } else if (m_isArmed && !QuestWay::PassesBy(*this) && body->HasComeTo(*this)) {
        // Cleared before anything else, and also used up when Offer turns back early; the player
        // has to leave the radius before the next try.
        m_isArmed = false;
        GameCollectMgr::CheckCollectDialog(this);
        body->ForceToStop();
        body->Walk().LookAt(middle);
        Offer();
    }
}

void CCollect::Offer() {
    const auto* tabs = WQ_GameMainLogic::GetInstance();
    WQ_NpcCollectLogic* window = WQ_NpcCollectLogic::GetInstance();
    const CCollectRes_wqPair* row = FindRow(m_nCollectID);
    // Offers are made only on the fight tab, so an open quest log holds them back too.
    if (!window || !row || !tabs || tabs->CurShowType() != WQ_GameMainLogic::EShowType::eType_Fight ||
        !MapPoints::AreOpen())
        return;
    using Kind = eCollectRes_wq_MatType;
    // The row's text picks the way: eMatType_PingGuan is requested at once without a window,
    // eMatType_None does nothing, and the rest open the window.
    const Kind kind = CCollectRes_wqTable::GetMatType(row->m_strMatType);
    if (kind == Kind::eMatType_PingGuan)
        WQ_NpcCollectLogic::ReqCollect(m_nPointIndex, GetUid());
    else if (kind != Kind::eMatType_None)
        window->ShowCollect(m_nPointIndex, m_nCollectID, GetUid());
}
