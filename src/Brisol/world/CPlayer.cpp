#include "Brisol/world/CPlayer.h"

#include "Brisol/config/LogicCommon.h"
#include "Brisol/home/ReputeListMgr.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/Outfit.h"

using enum eComponent;

CPlayer::CPlayer(std::int64_t uid, std::uint32_t characterID, std::int32_t nResID)
    : CBiology(uid, tEntity_Class::tEntity_Class_Player), m_characterID(characterID), m_resId(nResID) {}

void CPlayer::Configure() {
    const CPlayerConfigTable* table = CPlayerConfigTable::Instance();
    const CPlayerConfigPair* looks = table ? table->Find(0) : nullptr;  // all players share it
    if (!looks) return;
    GetFigure().Show(m_resId > 0 ? m_resId : static_cast<std::int32_t>(looks->m_uBone));
    if (m_resId <= 0 && m_characterID != 0) {  // the local one comes dressed, as its main hero
        const std::pair<eComponent, std::uint32_t> worn[] = {{eComponent_SkinMesh_body, looks->m_ubody},
                                                             {eComponent_SkinMesh_head, looks->m_uhead},
                                                             {eComponent_Attatch_Hand_l, looks->m_uhandl},
                                                             {eComponent_Attatch_Hand_r, looks->m_uhandr},
                                                             {eComponent_SkinMesh_Armor, looks->m_uarmor}};
        for (const auto& [part, resId] : worn)
            if (resId > 0) GetFigure().Wear().ChangeComponent(part, static_cast<std::int32_t>(resId));
    }
    if (looks->m_ubaseSpeed > 0) SetMoveSpeed(static_cast<float>(looks->m_ubaseSpeed));
}

void CPlayer::Follow(Vec2 place) {
    constexpr float kUntilNextReport = 0.55f, kFarthest = 10;
    if (glm::distance(place, GetPlace()) > kFarthest || !Walk().MoveTo(place)) return Walk().Warp(place);
    // It arrives as the next report comes: the figure neither stops between them nor falls behind.
    Walk().speed = std::clamp(Walk().RemainingDistance() / kUntilNextReport, m_speed / 2, m_speed * 1.5f);
}

void CPlayer::SetCharInfo(const MsgAckCharInfo& info) {
    GetFigure().Wear().SetProfession(static_cast<enumQvProfession>(info.m_ucProfession));
    SetName(info.szDisplayName);
    SetTitle(info.ownAttribute,
             ReputeListMgr::get_player_reputname_byindex(info.szReputeName, info.uchCurTitle, info.m_ucSex));
}

void CPlayer::SetTitle(std::uint32_t ownAttribute, const std::string& title) {
    constexpr int kShown = 0;
    if (GetHUD()) GetHUD()->CreateTitle(LogicCommon::IS_OPEN_INDEX_TITLE(ownAttribute, kShown) ? title : "");
}

void CPlayer::SetHide(bool bNeedHide) {
    if (std::exchange(m_bHide, bNeedHide) != bNeedHide) GetFigure().SetVisible(m_bInSight && !bNeedHide);
}

void CPlayer::UpRide(std::int32_t nMountResID) {
    if (IsDied()) return;
    m_rideEnt = std::make_unique<Figure>("Mount");
    m_rideEnt->Show(nMountResID);
}

void CPlayer::PlayWalk() {
    if (!m_rideEnt) return CBiology::PlayWalk();
    GetFigure().Play("sit");
    m_rideEnt->PlayWalk(Walk().speed);
}

void CPlayer::Update(const FrameTime& time) {
    if (m_rideEnt && !State().CanWalk()) DownRide();
    CBiology::Update(time);
    if (m_bHide && GetHUD()) GetHUD()->isShown = false;
    if (!m_rideEnt) return;
    constexpr float kSaddle = 0.6f;  // of the animal's height
    if (!Walk().IsMoving()) {
        GetFigure().Play("sit");
        m_rideEnt->Play("stand");
    }
    m_rideEnt->Place(GetPos(), Walk().Heading());
    m_rideEnt->SetVisible(m_bInSight && !m_bHide);
    GetFigure().Place(GetPos() + Vec3(0, kSaddle * m_rideEnt->Height(), 0), Walk().Heading());
}
