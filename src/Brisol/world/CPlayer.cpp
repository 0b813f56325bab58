/*
 * Shows a role on the map with its clothes, mount, other shape, companion and titles, and keeps
 * these in step with its properties. m_PropertyPublic says what is wanted, while m_rideEnt,
 * m_revEnt and m_godEnt hold what is shown. Configure builds the figure and dresses it; later
 * changes of mount or shape go through commands, which OnRiding and OnReving carry out. Update
 * compares both sides, lets CBiology do its part, and then places mount and companion by the
 * resulting position.
 */
#include "Brisol/world/CPlayer.h"

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/config/CMap_Config.h"
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/player/EquipLook.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/ShowId.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eSound_Type.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/Outfit.h"
#include "Brisol/world/ReputeListMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "Utilites/DebugCustom.h"
#include "platform/Format.h"
#include "platform/TypeName.h"
#include "platform/World.h"

using enum eComponent;

namespace {

// An id of 0 or less means that no battlefield is configured, and then no map counts as one.
bool IsBattleField() {
    const std::int32_t battlefield = CMap_Config::Instance()->m_nBattleMapID;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return battlefield > 0 && player && player->GetMapID() == battlefield;
}

}  // namespace

CPlayer::CPlayer(std::int64_t uid, std::uint32_t characterID, std::int32_t nResID, tEntity_Class kind,
                 tEntity_Class childKind)
    : CBiology(uid, kind, childKind, eEntityType::eComponentEntity), m_resId(nResID) {
    // It lies beyond the two sides, 0 and 1, for which SetTitle has icons.
    constexpr std::uint8_t kNoSide = 3;
    m_PropertyPublic.nPDBID = static_cast<std::int32_t>(characterID);
    m_PropertyPublic.byCampeID = kNoSide;
    m_PropertyPublic.dwRidePetID = kNone;
}

CPlayer::~CPlayer() {
    // The name plate belongs to BiologyHUDLogic and has to be taken off there; the figures of
    // mount and companion go with their owning pointers.
    BiologyHUDLogic::Remove(m_GodNameModule);
}

void CPlayer::Configure() {
    const CPlayerConfigPair* looks = CPlayerConfigTable::OfPlayers();
    if (!looks) return;
    // Without a model of its own the role gets the bare skeleton, which EquipAllItem then covers
    // with body, head and the rest.
    GetFigure().Show(m_resId > 0 ? m_resId : static_cast<std::int32_t>(looks->m_uBone));
    GetFigure().SetFootShadow(looks->m_uShadowResId);
    // The effect fills the place while the model loads; OnModelLoaded takes it away.
    if (GetFigure().IsLoading())
        m_tempEnt = GameEffectMgr::Show(ShowId::Player_Replace_Effect, GetFigure().Root());
    EquipAllItem();
    if (const float speed = Cfg_Data::Instance()->m_fRoleMoveSpeed; speed > 0) SetMoveSpeed(speed);
    // A companion that is there already isn't built a second time.
    if (IsSet(m_PropertyPublic.dwGoddessID) && !m_godEnt)
        SetGodEnt(static_cast<std::int32_t>(m_PropertyPublic.dwGoddessID));
    // A mount goes before a dance, and who has another shape doesn't start to dance here.
    if (IsSet(m_PropertyPublic.dwRidePetID))
        PushCommand(StateID::Riding);
    else if (!IsReving() && m_PropertyPublic.nTeamID != 0)
        PushCommand(StateID::Dance);
}

// Copies data alone, the character id within the public properties included. The figure changes
// when Configure or the equipment methods run afterwards.
void CPlayer::CopyLook(const CPlayer& other) {
    m_PropertyPublic = other.m_PropertyPublic;
    lstEquips = other.lstEquips;
    m_resId = other.m_resId;
}

// During a cutscene those who come are out of sight like all others.
void CPlayer::OnMsgEnterMySight() {
    EnterScene();
    SetHide(GamePlayerMgr::IsShield(), true);
}

void CPlayer::SetEquip(eEquipType equipType, std::uint32_t uEquipID) {
    // The exchange stores the new item and yields the old one, so the same item again costs no
    // change of model. A type outside the array makes at() throw.
    if (std::exchange(lstEquips.at(static_cast<std::size_t>(equipType)), uEquipID) != uEquipID)
        ChangeEquipment(equipType);
}

void CPlayer::EquipAllItem() {
    for (int i = 0; i < static_cast<int>(eEquipType::EET_MAX); ++i)
        ChangeEquipment(static_cast<eEquipType>(i));
}

// Only armour depends on the kind, as it may be a skinned mesh or a piece that is attached. Types
// without a place on the figure give eComponent_MAX.
eComponent CPlayer::Equip2Component(eEquipType equipType, eComponentType kind) {
    switch (equipType) {
        case eEquipType::EET_body:
            return eComponent_SkinMesh_body;
        case eEquipType::EET_head:
            return eComponent_SkinMesh_head;
        case eEquipType::EET_hand_l:
            return eComponent_Attatch_Hand_l;
        case eEquipType::EET_hand_r:
            return eComponent_Attatch_Hand_r;
        case eEquipType::EET_Armor:
            return kind == eComponentType::eComponentType_skinned ? eComponent_SkinMesh_Armor
                                                                  : eComponent_Attatch_Armor;
        case eEquipType::EET_Wing:
            return eComponent_Attatch_Wing;
        default:
            return eComponent_MAX;
    }
}

// Chooses the model for one place: that of the item worn, else nothing for a role with clothes of
// its own, else the usual piece of the table. With m_resId 0, a database id and an empty left
// hand, for example, own is -1 and m_uhandl is taken; with m_resId 7 the result is 0.
void CPlayer::ChangeEquipment(eEquipType equipType) {
    const CPlayerConfigPair* looks = CPlayerConfigTable::OfPlayers();
    if (!looks) return;
    // Read by the number of the equipment type, so the order here must stay that of eEquipType.
    const std::uint32_t usual[] = {looks->m_ubody,  looks->m_uhead,  looks->m_uhandl,
                                   looks->m_uhandr, looks->m_uarmor, 0};
    const auto place = static_cast<std::size_t>(equipType);
    const std::int32_t own =
        lstEquips[place] == 0 ? -1 : GetModelIDFromItem(static_cast<std::int32_t>(lstEquips[place]));
    const bool isDressed = m_resId > 0 || GetDBid() == 0;  // heroes have clothes of their own
    const std::uint32_t resID = own > 0 ? static_cast<std::uint32_t>(own) : isDressed ? 0 : usual[place];
    const ResInfoPtr info = resID > 0 ? ResInfosResource::GetResInfo(resID) : nullptr;
    // An unknown resource leaves the old piece on. A resID of 0 isn't an error: it goes on to the
    // end and empties the place.
    if (resID > 0 && !info)
        return DebugCustom::LogError("didn't find the equip res id:" + std::to_string(resID));
    const eComponentType kind = !info || info->iType == ResType::eRT_SkinnedCompenont
                                    ? eComponentType::eComponentType_skinned
                                    : eComponentType::eComponentType_attach;
    if (info && info->iType != ResType::eRT_SkinnedCompenont && info->iType != ResType::eRT_AttachCompenont)
        return DebugCustom::LogWarning(
            std::to_string(lstEquips[place]) +
            "资源类型不能作为skinmesh或者attach component来附加到动作模型上 :" + info->strUrl);
    // For resID 0 the kind falls back to skinned, so without removing both an attached armour
    // would stay on when it is taken off.
    if (equipType == eEquipType::EET_Armor) {  // the old one may be of the other kind
        GetFigure().Wear().RemoveComponent(eComponent_SkinMesh_Armor);
        GetFigure().Wear().RemoveComponent(eComponent_Attatch_Armor);
    }
    GetFigure().Wear().ChangeComponent(Equip2Component(equipType, kind), static_cast<std::int32_t>(resID));
}

void CPlayer::OnModelLoaded() {
    // Set to 0 at once, so that a later model, after a change of shape for instance, doesn't
    // delete the same effect again.
    EntityManager::DeleteEntity(std::exchange(m_tempEnt, 0));
    CBiology::OnModelLoaded();
}

float CPlayer::GetHeadNameHeight() const {
    // The configured height fits the usual body; in another shape, or with a height of 0, the base
    // class decides.
    const CPlayerConfigPair* config = m_revEnt == 0 ? CPlayerConfigTable::OfPlayers() : nullptr;
    return config && config->m_fnameheight > 0 ? config->m_fnameheight : CBiology::GetHeadNameHeight();
}

void CPlayer::Follow(Vec2 place) {
    constexpr float kUntilNextReport = 0.65f, kStep = 0.2f, kFarthest = 10;  // the next one may be late
    const float distance = glm::distance(place, GetPlace());
    if (distance < kStep && !Walk().IsMoving()) return Walk().LookAt(place);  // a walk has just begun there
    // Beyond 10 m no way is sought at all. Otherwise MoveToPos must come before the speed is
    // worked out, since RemainingDistance is that of the walk it begins.
    if (distance > kFarthest || !MoveToPos(place)) return Walk().Warp(place);
    // It arrives as the next report comes: the figure neither stops between them nor falls behind.
    Walk().speed = std::clamp(Walk().RemainingDistance() / kUntilNextReport, m_speed / 2, m_speed * 1.5f);
}

void CPlayer::SetCharInfo(const MsgAckCharInfo& info) {
    GetFigure().Wear().SetProfession(static_cast<enumQvProfession>(info.m_ucProfession));
    SetName(info.szDisplayName);
    m_PropertyPublic.nSex = info.m_ucSex;
    m_PropertyPublic.nOccupation = info.m_ucProfession;
    SetPlayerVipLevel(info.nVIP.shVIPLevel);
    // Has to be set before SetReputeName, which calls SetTitle, and that reads it to decide
    // whether the title is shown.
    m_dwOwnAttribute = info.ownAttribute;
    SetReputeName(
        ReputeListMgr::get_player_reputname_byindex(info.szReputeName, info.uchCurTitle, info.m_ucSex));
    constexpr std::uint16_t kNone = 65535;
    // If both ids are given, the skin's replaces the other; 65535 leaves the place as it was.
    for (const std::uint16_t wing :
         {info.ustExtraItemItemID, info.nRealSoulWingSkinID})  // the last one counts
        if (wing != kNone) SetEquip(eEquipType::EET_Wing, wing);
    if (info.nRealFashionSkinID != kNone) SetEquip(eEquipType::EET_Armor, info.nRealFashionSkinID);
}

// On the battlefield the icon of a side takes the place of the title; elsewhere the icon is
// emptied. The size check comes first and keeps a camp without a side from indexing kSides.
// Without a HUD nothing is drawn, but the members keep their values for the next call.
void CPlayer::SetTitle() {
    constexpr int kShown = 0;
    constexpr const char* kSides[] = {"zhenying_a", "zhenying_b"};
    if (!GetHUD()) return;
    const bool fights = GetCampId() < std::size(kSides) && IsBattleField();
    const bool isShown = !fights && LogicCommon::IS_OPEN_INDEX_TITLE(m_dwOwnAttribute, kShown);
    GetHUD()->SetBattleIcon(fights ? kSides[GetCampId()] : "");
    GetHUD()->CreateTitle(isShown ? m_wszReputeName : "");
}

void CPlayer::SetReputeName(std::string name) {
    m_wszReputeName = std::move(name);
    SetTitle();
}

void CPlayer::ChangeOwnAttribute() {
    // Flips the lowest bit and leaves the others: 4 becomes 5, and 5 becomes 4 again.
    m_dwOwnAttribute ^= 1;
    SetTitle();
}

void CPlayer::UpRide(std::int32_t nMountResID) {
    // The dead and those in another shape can't mount; the property stays untouched then.
    if (IsDied() || IsReving()) return;
    m_PropertyPublic.dwRidePetID = static_cast<std::uint32_t>(nMountResID);
    m_rideEnt = std::make_unique<Figure>("Mount");
    m_rideEnt->Show(nMountResID);
}

void CPlayer::DownRide() {
    // Id and figure are cleared together, as OnRiding would mount again from an id left behind.
    m_PropertyPublic.dwRidePetID = kNone;
    m_rideEnt.reset();
}

void CPlayer::OnRiding() {
    // The id was put into the properties beforehand, as in Configure. Who rides already keeps his
    // mount instead of getting it built anew.
    if (!IsRiding()) UpRide(static_cast<std::int32_t>(m_PropertyPublic.dwRidePetID));
}

void CPlayer::ShowModel(std::int32_t nResID) {
    m_resId = nResID;
    // In another shape the new model is merely remembered; OnReving shows it when that shape ends.
    if (m_revEnt == 0) GetFigure().Show(nResID);
}

// Who rides keeps his hands free. Other commands of the same frame all count: the last one does.
bool CPlayer::PushCommand(StateID id) {
    if ((id == StateID::Weapon && IsRiding()) || IsHeldFrom(id)) return false;
    const FrameTime& time = World::Get().Time();
    if (GlobleConfig::m_bLogState && IsMainRole())
        DebugCustom::Log(FormatText("{0}主角创建命令{1} Time={2} Frame={3}", EnumName(GetClassId()),
                                    EnumName(id), time.realNow, time.frame));
    return TakeCommand(id);
}

void CPlayer::OnReving() {
    // The mount goes first, since the new shape doesn't ride. Setting m_revEnt to what the
    // properties want also ends the pushing of this command in Update.
    DownRide();
    m_revEnt = IsReving() ? static_cast<std::int32_t>(m_PropertyPublic.dwHeTiID) : 0;
    const CPlayerConfigPair* looks = CPlayerConfigTable::OfPlayers();
    // The other shape goes before the role's own model, and that before the skeleton of the table.
    GetFigure().Show(m_revEnt > 0  ? m_revEnt
                     : m_resId > 0 ? m_resId
                     : looks       ? static_cast<std::int32_t>(looks->m_uBone)
                                   : 0);
}

// Replaces the companion; 0 or less just sends it away. The old figure and its name plate go
// first, so the early return leaves neither behind.
void CPlayer::SetGodEnt(std::int32_t nResID) {
    m_godEnt.reset();
    BiologyHUDLogic::Remove(std::exchange(m_GodNameModule, {}));
    m_PropertyPublic.dwGoddessID = nResID > 0 ? static_cast<std::uint32_t>(nResID) : kNone;
    if (nResID <= 0) return;
    m_godEnt = std::make_unique<Figure>("Goddess");
    m_godEnt->Show(nResID);
    ShowGodName(nResID);
    // Endless time makes the share in GodFollow 1, so the new companion stands in its place at
    // once and doesn't glide over from where the last one was.
    GodFollow(std::numeric_limits<double>::infinity());
}

// People who look like that bear the name.
void CPlayer::ShowGodName(std::int32_t nResID) {
    const std::vector<CNpcPair>& people = CNpcTable::Instance()->Rows();
    const auto known = std::ranges::find(people, nResID, &CNpcPair::m_nModelId);
    // Without a name there is no plate, and GodFollow stops before it would place one. If several
    // rows use the model, the first counts.
    if (known == people.end() || known->m_strNpcName.empty()) return;
    m_GodNameModule = BiologyHUDLogic::CreateBiologyHUD();
    if (m_GodNameModule)
        m_GodNameModule->ChangeCreatureName(known->m_strNpcName,
                                            CColor_Configure::Instance()->getColorex(GetTextColor()));
}

// Covers a share of the remaining way, so the companion trails behind and slows down as it
// arrives. A frame of 0.1 s gives 0.15; from two thirds of a second on it is 1, and the cap keeps
// a slow frame from carrying it past its place.
void CPlayer::GodFollow(double seconds) {
    constexpr double kRate = 1.5;  // shares of the way, a second
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    const float heading = Walk().Heading(), share = static_cast<float>(std::min(seconds * kRate, 1.0));
    // The offset turns with the player, so the companion keeps to the same side of him; without a
    // table row it stands where he does.
    const Vec3 beside = config ? FromEuler({0, heading, 0}) * config->vGodPos : Vec3(0);
    m_godPlace = glm::mix(m_godPlace, GetPos() + beside, share);
    // The remainder picks the shorter turn: from 350 to 10 degrees the difference is -340, which
    // becomes 20, and not nearly a full circle backwards.
    m_godHeading += std::remainder(heading - m_godHeading, 360.0f) * share;
    m_godEnt->PlaceAbove(m_godPlace, m_godHeading);
    m_godEnt->Play(IsInState(StateID::Idle) ? "standby" : "stand");
    m_godEnt->SetVisible(IsShown());
    if (!m_GodNameModule) return;
    m_GodNameModule->head = m_godPlace + Vec3(0, m_godEnt->Height(), 0);
    m_GodNameModule->isShown = IsShown() && !IsDied();
}

void CPlayer::PlayWalk() {
    if (!m_rideEnt) {
        constexpr float kTilesPerMetre = 2, kSecondsPerMinute = 60;
        const CPlayerConfigPair* config = m_revEnt == 0 ? CPlayerConfigTable::OfPlayers() : nullptr;
        const float tiles = config ? static_cast<float>(config->m_ubaseSpeed) : 0;  // a minute
        // The last argument is the table's speed in metres a second: 480 tiles a minute give 480 /
        // 60 / 2 = 4. In another shape, or without a row, it is 0.
        return GetFigure().PlayWalk(Walk().speed, HoldsWeapon(), tiles / kSecondsPerMinute / kTilesPerMetre);
    }
    // The rider sits still while the mount shows the steps.
    GetFigure().Play("sit");
    m_rideEnt->PlayWalk(Walk().speed);
}

bool CPlayer::AutoExecuteAI(StateID) {
    // Roles without a database id don't begin to dance by themselves. The result is true only if
    // the command was taken.
    return GetDBid() != 0 && GamePlayerMgr::IsDancer(*this) && PushCommand(StateID::Dance);
}

void CPlayer::SoundDead() {
    GameLogicManager::GetInstance()->AutoSound(m_PropertyPublic.nSex != 0 ? eSound_Type::eRC_SoundWoManDead
                                                                          : eSound_Type::eRC_SoundManDead);
}

void CPlayer::Update(const FrameTime& time) {
    // Who can no longer walk, or dances, gets off before this frame places anything.
    if (m_rideEnt && (!CanWalk() || IsInState(StateID::Dance))) DownRide();
    const std::int32_t wanted = IsReving() ? static_cast<std::int32_t>(m_PropertyPublic.dwHeTiID) : 0;
    // The command is pushed frame after frame until OnReving has brought m_revEnt up to date; for
    // the dead the change waits.
    if (m_revEnt != wanted && !IsDied()) PushCommand(StateID::Reving);
    CBiology::Update(time);
    // True in the frame in which he dies and in that in which he lives again. The sound belongs to
    // the first alone, the look changes at both.
    if (std::exchange(m_isDead, IsDied()) != IsDied()) {
        if (m_isDead) SoundDead();
        ShowLook();
    }
    // During a fight the left side ends the test, so m_hasRisen isn't cleared and the level-up is
    // shown once the fight is over.
    if (!BattleState::IsFight && std::exchange(m_hasRisen, false))
        GameHUDMgr::getSingleton()->ShowLevelupSprite(GetUid(), GetFigure().Root());
    BodyStarIng();
    // Comes after the base class, whose placing of the figure it corrects by lifting the rider
    // into the saddle.
    if (m_rideEnt) Ride();
    if (m_godEnt) GodFollow(time.delta);
}

// Who wears nothing but well-strengthened things shines.
void CPlayer::BodyStarIng() {
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    if (!config || config->dicEffects.empty()) return;
    // The entry before upper_bound has the highest threshold that is reached. With thresholds 5
    // and 10, a minimum of 7 takes the effect of 5 and 10 that of 10, while 4 finds the beginning
    // and gets none.
    const auto above = config->dicEffects.upper_bound(m_PropertyPublic.byStrengthenMin);
    const std::uint32_t effect =
        above == config->dicEffects.begin() || IsDied() ? 0 : std::prev(above)->second;
    // m_starEffect remembers which effect is wanted and m_nbodystar the running one, so the effect
    // starts anew only when the wanted one changes, death included.
    if (std::exchange(m_starEffect, effect) == effect) return;
    GameEffectMgr::DeleteEffect(std::exchange(m_nbodystar, 0));
    if (effect != 0) m_nbodystar = GameEffectMgr::CreateBindEffect(effect, GetFigure());
}

// The dead are but green shadows.
void CPlayer::ShowLook() {
    // The companion shares the look of its master; a null pointer means that he has none.
    for (Figure* figure : {&GetFigure(), m_godEnt.get()}) {
        if (!figure) continue;
        IsDied() ? figure->FadeAway() : figure->ApplyMaterial(ST_ORIGIN);
    }
}

void CPlayer::Ride() {
    constexpr float kSaddle = 0.6f;  // of the animal's height
    constexpr float kStep = 1;       // metres; farther away it was set there
    // While he moves, PlayWalk chooses both animations; here they are set for standing.
    if (!Walk().IsMoving()) {
        GetFigure().Play("sit");
        m_rideEnt->Play("stand");
    }
    DynamicEntity& mount = m_rideEnt->GetPlace();
    // Near him the mount keeps to the floor by its own height; after a jump of a metre or more it
    // takes his position as it is.
    if (glm::distance(mount.GetPos(), GetPos()) < kStep)
        mount.SetPosWithFloorHeight(GetPos().x, GetPos().z);
    else
        mount.SetPos(GetPos());
    m_rideEnt->Place(mount.GetPos(), Walk().Heading());
    m_rideEnt->SetVisible(IsShown());
    // A mount 2 m high lifts the rider by 1.2 m.
    const Vec3 up(0, kSaddle * m_rideEnt->Height(), 0);
    GetFigure().Place(GetPos() + up, Walk().Heading());
    // This adds to the present value, so the head must have been set anew in the same frame, or
    // the name would climb higher and higher.
    if (GetHUD()) GetHUD()->head += up;
}
