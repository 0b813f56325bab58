/*
 * Keeps the one pet in the world in step with the pet that the player has chosen to show, and
 * makes it trail the player. ShowBeside compares the two and replaces the creature when they
 * differ; the new one starts at the body's side. From then on Update looks for the player now and
 * then, and sets out only when the pet has fallen behind.
 */
#include "Brisol/world/CAPet.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/PlayerCamera.h"
#include "Utilites/DebugCustom.h"

CAPet::CAPet(const STovu_AttributePetData& pet)
    : CBiology(pet.n64APetOnlyID, tEntity_Class::tEntity_Class_Pet), m_kind(pet.byAttPetCsvID) {}

void CAPet::ShowBeside(const CBiology& player) {
    Creatures& creatures = *Creatures::Instance();
    const STovu_AttributePetData* shown =
        WQ_APetMgr::Instance()->GetAPetData(WQ_APetMgr::Instance()->NowShowAPetOnlyID());
    std::int64_t present = 0;
    for (const auto& creature : creatures.All())
        if (creature->GetClassId() == tEntity_Class::tEntity_Class_Pet) present = creature->GetUid();
    // Zero stands for no pet on both sides, so nothing shown and nothing present ends here too.
    if (present == (shown ? shown->n64APetOnlyID : 0)) return;
    if (present != 0) creatures.DeleteBiology(present);
    if (!shown) return;
    constexpr float kBeside = 0.6f;
    Walker& walk = creatures.Add(std::make_unique<CAPet>(*shown)).Walk();
    walk.Warp(player.GetPlace() - Vec2(kBeside));
    walk.TurnTo(player.Walk().Heading());
}

void CAPet::Configure() {
    const CAttributePet_wqPair* row = CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(m_kind);
    if (!row) return DebugCustom::LogError("error apet csv id---" + std::to_string(m_kind));
    GetFigure().SetScale(row->ResScale);
    GetFigure().Show(row->m_nResID);
    GetFigure().Root().SetName("apet_" + std::to_string(m_kind));
    if (GetFigure().IsMissing()) DebugCustom::LogWarning("apet m_ent null");
    SetName(row->m_strName);
    ShowName(false);
}

void CAPet::ShowName(bool bShow) {
    if (GetHUD()) GetHUD()->IsShowName(bShow);
}

void CAPet::OnModelLoaded() {
    CBiology::OnModelLoaded();
    ShowName(false);
    PlayerCamera::CreatePlayerFollowCam(GetFigure().Root(), "apet_" + std::to_string(m_kind));
}

void CAPet::Update(const FrameTime& time) {
    constexpr float kFar = 3, kNear = 1.5f;
    CBiology::Update(time);
    // The gap starts full, so the first update looks at once.
    if ((m_fThinkGap += time.delta) < kLooksEvery) return;
    m_fThinkGap = 0;
    const CMainRolePlayer* player = GamePlayerMgr::GetMaster();
    if (!player || IsInState(StateID::Move)) return;
    // It sets out beyond 3 and stops at 1.5. The room between them keeps it from starting again at
    // each small step of the player.
    if (glm::distance(player->GetPos(), GetPos()) <= kFar) return;
    Walk().speed = player->Walk().speed;
    MoveToPos(player->GetPlace(), kNear);
}
