#include "Brisol/world/CPlayer.h"

#include "Brisol/config/CMap_Config.h"
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eSound_Type.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/Outfit.h"
#include "Brisol/world/ReputeListMgr.h"
#include "PellorEngine/MathEx.h"

using enum eComponent;

namespace {

bool IsBattleField() {
    const std::int32_t battlefield = CMap_Config::Instance()->m_nBattleMapID;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return battlefield > 0 && player && player->GetMapID() == battlefield;
}

}  // namespace

CPlayer::CPlayer(std::int64_t uid, std::uint32_t characterID, std::int32_t nResID, tEntity_Class kind)
    : CBiology(uid, kind), m_characterID(characterID), m_resId(nResID) {}

void CPlayer::Configure() {
    const CPlayerConfigPair* looks = CPlayerConfigTable::OfPlayers();
    if (!looks) return;
    GetFigure().Show(m_resId > 0 ? m_resId : static_cast<std::int32_t>(looks->m_uBone));
    if (GetFigure().IsLoading()) m_tempEnt = GameEffectMgr::Show("vfx_playerborn", GetFigure().Root());
    if (m_resId <= 0 && m_characterID != 0) {  // the local one comes dressed, as its main hero
        const std::pair<eComponent, std::uint32_t> worn[] = {{eComponent_SkinMesh_body, looks->m_ubody},
                                                             {eComponent_SkinMesh_head, looks->m_uhead},
                                                             {eComponent_Attatch_Hand_l, looks->m_uhandl},
                                                             {eComponent_Attatch_Hand_r, looks->m_uhandr},
                                                             {eComponent_SkinMesh_Armor, looks->m_uarmor}};
        for (const auto& [part, resId] : worn)
            if (resId > 0) GetFigure().Wear().ChangeComponent(part, static_cast<std::int32_t>(resId));
    }
    if (const float speed = Cfg_Data::Instance()->m_fRoleMoveSpeed; speed > 0) SetMoveSpeed(speed);
}

void CPlayer::OnModelLoaded() {
    SceneObject::Destroy(std::exchange(m_tempEnt, {}));
    CBiology::OnModelLoaded();
}

void CPlayer::Follow(Vec2 place) {
    constexpr float kUntilNextReport = 0.65f, kStep = 0.2f, kFarthest = 10;  // the next one may be late
    const float distance = glm::distance(place, GetPlace());
    if (distance < kStep && !Walk().IsMoving()) return Walk().LookAt(place);  // a walk has just begun there
    if (distance > kFarthest || !Walk().MoveTo(place)) return Walk().Warp(place);
    // It arrives as the next report comes: the figure neither stops between them nor falls behind.
    Walk().speed = std::clamp(Walk().RemainingDistance() / kUntilNextReport, m_speed / 2, m_speed * 1.5f);
}

void CPlayer::SetCharInfo(const MsgAckCharInfo& info) {
    GetFigure().Wear().SetProfession(static_cast<enumQvProfession>(info.m_ucProfession));
    SetName(info.szDisplayName);
    m_ucSex = info.m_ucSex;
    m_dwOwnAttribute = info.ownAttribute;
    SetReputeName(
        ReputeListMgr::get_player_reputname_byindex(info.szReputeName, info.uchCurTitle, info.m_ucSex));
}

void CPlayer::SetTitle() {
    constexpr int kShown = 0;
    constexpr const char* kSides[] = {"zhenying_a", "zhenying_b"};
    if (!GetHUD()) return;
    const bool fights = m_byCampeID < std::size(kSides) && IsBattleField();
    const bool isShown = !fights && LogicCommon::IS_OPEN_INDEX_TITLE(m_dwOwnAttribute, kShown);
    GetHUD()->SetBattleIcon(fights ? kSides[m_byCampeID] : "");
    GetHUD()->CreateTitle(isShown ? m_wszReputeName : "");
}

void CPlayer::SetReputeName(std::string name) {
    m_wszReputeName = std::move(name);
    SetTitle();
}

void CPlayer::ChangeOwnAttribute() {
    m_dwOwnAttribute ^= 1;
    SetTitle();
}

void CPlayer::SetHide(bool bNeedHide) {
    if (std::exchange(m_bHide, bNeedHide) != bNeedHide) GetFigure().SetVisible(m_bInSight && !bNeedHide);
}

void CPlayer::UpRide(std::int32_t nMountResID) {
    if (IsDied() || IsReving()) return;
    m_rideEnt = std::make_unique<Figure>("Mount");
    m_rideEnt->Show(nMountResID);
}

void CPlayer::ShowModel(std::int32_t nResID) {
    m_resId = nResID;
    if (!IsReving()) GetFigure().Show(nResID);
}

bool CPlayer::Reving(std::int32_t nResID) {
    if (nResID == m_dwHeTiID) return true;
    if (!State().PushCommand(StateID::Reving)) return false;
    DownRide();
    m_dwHeTiID = nResID;
    const CPlayerConfigPair* looks = CPlayerConfigTable::OfPlayers();
    GetFigure().Show(IsReving()    ? nResID
                     : m_resId > 0 ? m_resId
                     : looks       ? static_cast<std::int32_t>(looks->m_uBone)
                                   : 0);
    return true;
}

void CPlayer::SetGodEnt(std::int32_t nResID) {
    m_godEnt.reset();
    if (nResID <= 0) return;
    m_godEnt = std::make_unique<Figure>("Goddess");
    m_godEnt->Show(nResID);
    GodFollow(std::numeric_limits<double>::infinity());
}

void CPlayer::GodFollow(double seconds) {
    constexpr double kRate = 1.5;  // shares of the way, a second
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    const float heading = Walk().Heading(), share = static_cast<float>(std::min(seconds * kRate, 1.0));
    const Vec3 beside = config ? FromEuler({0, heading, 0}) * config->vGodPos : Vec3(0);
    m_godPlace = glm::mix(m_godPlace, GetPos() + beside, share);
    m_godHeading += std::remainder(heading - m_godHeading, 360.0f) * share;
    m_godEnt->Place(m_godPlace, m_godHeading);
    m_godEnt->Play(State().IsInState(StateID::Idle) ? "standby" : "stand");
    m_godEnt->SetVisible(m_bInSight && !m_bHide);
}

void CPlayer::PlayWalk() {
    if (!m_rideEnt) return CBiology::PlayWalk();
    GetFigure().Play("sit");
    m_rideEnt->PlayWalk(Walk().speed);
}

bool CPlayer::AutoExecuteAI() {
    return GetDBid() != 0 && GamePlayerMgr::IsDancer(*this) && State().PushCommand(StateID::Dance);
}

void CPlayer::SoundDead() {
    GameLogicManager::GetInstance()->AutoSound(m_ucSex != 0 ? eSound_Type::eRC_SoundWoManDead
                                                            : eSound_Type::eRC_SoundManDead);
}

void CPlayer::Update(const FrameTime& time) {
    if (m_rideEnt && (!State().CanWalk() || State().IsInState(StateID::Dance))) DownRide();
    CBiology::Update(time);
    if (std::exchange(m_isDead, IsDied()) != IsDied()) {
        if (m_isDead) SoundDead();
        ShowLook();
    }
    if (m_bHide && GetHUD()) GetHUD()->isShown = false;
    if (m_rideEnt) Ride();
    if (m_godEnt) GodFollow(time.delta);
}

// The dead are but green shadows.
void CPlayer::ShowLook() {
    constexpr float kDisAppearTime = 3;
    if (IsDied())
        GetFigure().ApplyMaterial(ST_TOONYTRANSPARENT, {0, 1, 0, 1}, 1 / (kDisAppearTime + 0.01f));
    else
        GetFigure().ApplyMaterial(ST_ORIGIN);
}

void CPlayer::Ride() {
    constexpr float kSaddle = 0.6f;  // of the animal's height
    if (!Walk().IsMoving()) {
        GetFigure().Play("sit");
        m_rideEnt->Play("stand");
    }
    m_rideEnt->Place(GetPos(), Walk().Heading());
    m_rideEnt->SetVisible(m_bInSight && !m_bHide);
    const Vec3 up(0, kSaddle * m_rideEnt->Height(), 0);
    GetFigure().Place(GetPos() + up, Walk().Heading());
    if (GetHUD()) GetHUD()->head += up;
}
