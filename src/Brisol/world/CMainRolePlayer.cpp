/*
 * Keeps the local player's body in a scene in step with the LocalPlayer record, and turns input,
 * server numbers and blows into walking, fighting, falling and sounds. Update is the path that
 * joins the parts: it takes look and equipment from the main hero, lets TakeHealth carry the
 * record's health into the wounds, runs CPlayer::Update, and lets TellHealth carry the wounds
 * back. Those two share m_hp, the value both sides last agreed on, so their order round the base
 * call matters. s_company carries the mount and its companions from one body to the next.
 */
#include "Brisol/world/CMainRolePlayer.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/tables/ShowId.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CAPet.h"
#include "Brisol/world/CAutoFindPath.h"
#include "Brisol/world/CSoul.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/JoyStickLogic.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/Outfit.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/ReputeListMgr.h"
#include "Brisol/world/SkillUse.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/ListCell.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"

namespace {

constexpr eString_client_EnumType kText_GoHome{1572};
/// The mount, the companion and the being that the player is come along to another map.
struct Company {
    // GetDBid of the character to whom the numbers belong. The constructor compares it, so that
    // another character who enters later doesn't inherit them.
    std::uint32_t ofCharacter = 0;
    std::uint32_t dwRidePetID, dwHeTiID, dwGoddessID;
} s_company;

// The lowest level among the parts that are worn. Empty parts are passed over instead of counting
// as 0: levels 7 and 3 beside an empty part give 3. A hero who wears nothing gives 0.
std::uint8_t LeastStrengthening(const CHero& hero) {
    std::optional<std::uint8_t> least;
    for (int part = 0; part < static_cast<int>(enumTovu_Equip::eEquipMax); ++part)
        if (const CCharItem* item = hero.GetHeroEquipByPart(static_cast<enumTovu_Equip>(part)))
            least = std::min(least.value_or(0xff), item->equipdata.m_nIntensifyLevelES);
    return least.value_or(0);
}
}  // namespace

CMainRolePlayer::CMainRolePlayer(std::int64_t uid)
    : CPlayer(uid, 0),
      m_uCurRunSoundHandler(kNoSound),
      m_skills(std::make_unique<SkillUse>(*this)),
      m_autoBattle(std::make_unique<AutoBattle>(*this)) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Without a record, or for another character than the one who left last, the properties stay
    // as CPlayer has made them.
    if (!player || player->GetDBid() != s_company.ofCharacter) return;
    PropertyPublic().dwRidePetID = s_company.dwRidePetID;
    PropertyPublic().dwHeTiID = s_company.dwHeTiID;
    PropertyPublic().dwGoddessID = s_company.dwGoddessID;
}

CMainRolePlayer::~CMainRolePlayer() {
    // Saved under the character who is current now. When the record has already gone, the set that
    // was saved before stays as it is.
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        s_company = {player->GetDBid(), PropertyPublic().dwRidePetID, PropertyPublic().dwHeTiID,
                     PropertyPublic().dwGoddessID};
    SoundManager::GetInstance()->StopSound(m_uCurRunSoundHandler);
    // Whoever leaves the place of a defeat has been looked after.
    if (LocalPlayer* player = GameMain::m_GameMainPlayer) player->SetDied(false);
}

void CMainRolePlayer::Configure() {
    CPlayer::Configure();
    // Stands before the null check below because it copes with a missing record by itself.
    SetUsualAttack();
    if (!CPlayerConfigTable::OfPlayers()) DebugCustom::LogError("-------职业数据不存在--------");
    ShowLook();
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    // A speed of 0 or less in the record isn't taken over; the body keeps the one it has.
    if (const float speed = player->GetMoveSpeed(); speed > 0) SetMoveSpeed(speed);
    SetName(player->GetPlayersName());
    PropertyPublic().nSex = player->Record().baseinfo.aptotic.ucSex;
    PropertyPublic().nOccupation = static_cast<std::uint8_t>(player->GetProfession());
    GetFigure().Wear().SetProfession(static_cast<enumQvProfession>(player->GetProfession()));
    SetTitle();
    if (GetHUD()) GetHUD()->SetMainPlayerStatePicBg(true, false);
}

// The first skill that the player has chosen, if he has learned it.
void CMainRolePlayer::SetUsualAttack() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const std::uint32_t chosen = player ? player->Record().baseinfo.TemporaryInfo.ustCurUseSkillID[0] : 0;
    // Null both when nothing is chosen, which is 0, and when the chosen skill isn't among the
    // learned ones. Both cases end in the call without arguments.
    const SkillElement* skill = chosen > 0 ? m_skills->Learned().GetSkill(chosen) : nullptr;
    if (skill)
        GetFighter()->SetAttackSkill(static_cast<std::int32_t>(chosen), skill->stSkillLevel);
    else
        GetFighter()->SetAttackSkill();
}

void CMainRolePlayer::SetTitle() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    // Both fields are refreshed before the base call, so that whatever it reads of them is
    // current.
    m_dwOwnAttribute = player->Record().baseinfo.liveinfo.ownAttribute;
    m_wszReputeName = ReputeListMgr::get_cur_titlename();
    CPlayer::SetTitle();
}

void CMainRolePlayer::ForceToStop() {
    Walk().Stop();
    // A finger may still hold the stick, so the stick is released too and not just the walk.
    if (JoyStickLogic* stick = JoyStickLogic::GetInstance(); stick && stick->GetInJoystick()) stick->OnUp();
    // In seconds. The status and the automatic battle get the same span, so neither is held longer
    // than the other.
    constexpr double kReMovableDeltaTime = 1;
    GetStatusControl().Enter(enumFilterStatus::efs_ActionTime, kReMovableDeltaTime);  // nothing moves it
    m_autoBattle->Wait(kReMovableDeltaTime);
}

// Another map is left to CAutoFindPath. On the same map the old route, marker and target are
// cleared first, then the walk begins, and a CSoul at the goal marks the person to talk with.
bool CMainRolePlayer::NavigateTo(Vec2 place, std::int32_t nMapID, std::int32_t nUseID) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !CanWalk()) return false;
    CAutoFindPath& maps = *CAutoFindPath::Instance();
    if (nMapID != player->GetMapID()) return maps.Start(nMapID, place);
    // The same order given again on the way changes nothing. Without this line each repetition
    // would delete the marker, drop the target and start the walk anew.
    if (m_persuit && IsInState(StateID::Navigate) && m_persuit->GetPlace() == place) return true;
    maps.Clear();
    if (m_persuit) Creatures::Instance()->DeleteBiology(m_persuit->GetUid());
    m_targets.ResetTarget();
    // MoveToPos stands first because it must run for a plain walk too, where nUseID is 0. There
    // the result tells whether the body is under way.
    if (!MoveToPos(place) || nUseID <= 0) return Walk().IsMoving();
    m_persuit = &CSoul::At(place, nUseID);
    return PushCommand(StateID::Navigate, *m_persuit);
}

void CMainRolePlayer::NotifyGridBlock() {
    // Asks for the same goal once more, so that the way is sought on the changed ground. Other
    // control modes are left alone.
    if (Walk().IsMoving() && ControlMode() == eControlMode::eCM_mouse) MoveToPos(Walk().Goal());
}

void CMainRolePlayer::StartShowCountdowm(std::int64_t nLifeTime) {
    // The end is kept as a point in time, so nothing has to count down. With the clock at 1000 and
    // 300 seconds to stay it is 1300; GetMapTime then gives 10 at 1290 and 0 at 1400.
    m_mapEndsAt = CServerTime::Instance()->GetNowTime() + nLifeTime;
}
std::optional<std::int64_t> CMainRolePlayer::GetMapTime() const {
    // No limit and a limit that has run out are different answers: nothing here, 0 below.
    if (!m_mapEndsAt) return std::nullopt;
    return std::max<std::int64_t>(*m_mapEndsAt - CServerTime::Instance()->GetNowTime(), 0);
}

bool CMainRolePlayer::IsEctypeMap() const {
    // Without a server each map counts as one where blows are struck on the spot.
    if (GlobleConfig::LocalVersion) return true;
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    return map && map->IsGuanQiaMap();
}

bool CMainRolePlayer::Dodge(float metres, const CClientSkillPair& skill, float speed) {
    constexpr float kFaster = 3;
    if (IsReving()) return false;
    // Mount and changed speed have to go before the roll, since a roll without a given speed goes
    // at three times Walk().speed: 5 becomes 15.
    DownRide();
    SetUsualSpeed();
    // The tap is used up by one roll, so the next one goes where the body looks unless a finger
    // points again. A tap on the very spot where it stands has no direction and is ignored.
    if (const auto tapped = std::exchange(m_vLastTapPos, {}); tapped && *tapped != GetPlace())
        Walk().TurnTo(MathEx::HeadingOf(*tapped - GetPlace()));
    return DoDodge(MathEx::GetPointInCircle(GetPlace(), metres, Walk().Heading()), skill,
                   speed > 0 ? speed : kFaster * Walk().speed);
}

void CMainRolePlayer::OnDodged() {
    m_skills->OnDodged();
}

// True lets the blow interrupt what the body does. It is false for a rider, who only dismounts,
// while a skill is being cast, and while an attack or the fighting stance is running or waiting.
bool CMainRolePlayer::OnStruck() {
    SyncHoldFlag(true);
    if (IsRiding()) return DownRide(), false;
    const StateID next = WaitingCommand();
    return !m_skills->Cast() && !IsInState(StateID::Attack) && next != StateID::BattleIng &&
           next != StateID::Attack;
}

void CMainRolePlayer::OnReving() {
    DebugCustom::Log((IsReving() ? "发送合体消息！！" : "发送离体消息！！") +
                     std::to_string(PropertyPublic().dwHeTiID));
    CPlayer::OnReving();
}

bool CMainRolePlayer::HasStopped() const {
    constexpr double kPause = 0.4;
    // m_sinceSteered begins at infinity, so a body that nobody has steered yet counts as standing
    // still at once.
    return !IsInState(StateID::Move) && !Walk().IsMoving() && m_sinceSteered > kPause;
}

// Besides answering it remembers the place in m_metAt. For anybody but the chosen one a second
// question at the same spot therefore gives false, until Update sees the body move and clears it.
bool CMainRolePlayer::HasComeTo(const CBiology& creature) {
    constexpr float kThere = 4;  // metres, from where the player goes to nobody else
    if (!HasStopped()) return false;
    const CBiology* chosen = PlayerControl::Instance()->Chosen();
    const auto away = [this](const CBiology& one) { return glm::distance(one.GetPlace(), GetPlace()); };
    const auto holdsUp = [](const CBiology& one) {  // the sign where one arrives has no name
        return (one.IsNpc() || one.IsCollection()) && !one.IsDied() && !one.GetName().empty();
    };
    // The chosen creature skips these checks, its distance too. Another must be within range, with
    // nobody nearer, and no chosen person may stand within four metres: a chosen one at 3 metres
    // wins over another at 1 metre.
    if (chosen != &creature) {
        const float distance = away(creature);
        const auto& all = Creatures::Instance()->All();
        if (m_metAt == GetPlace() || distance > Cfg_Data::Instance()->NPCCommonCheckRange ||
            (chosen && holdsUp(*chosen) && away(*chosen) < kThere) ||
            std::ranges::any_of(all, [&](const auto& one) { return holdsUp(*one) && away(*one) < distance; }))
            return false;
    }
    m_metAt = GetPlace();
    return true;
}

// Who steers away from somebody has done with him. Whom he chooses on the way stays chosen.
void CMainRolePlayer::CheckSteering(double seconds) {
    // Real seconds since the last steering; HasStopped waits for them to pass its pause.
    m_sinceSteered = Walk().IsSteered() ? 0 : m_sinceSteered + seconds;
    const bool isSteered = Walk().IsSteered() && IsInState(StateID::Move);
    // Goes on only in the frame where steering begins. Were it done in each steered frame, a
    // target picked on the way would be lost at once.
    if (std::exchange(m_isSteeredAway, isSteered) || !isSteered) return;
    m_targets.ResetTarget();
    PlayerControl::Instance()->HightLightCreature(nullptr);
}

// The player's own figure under the finger counts as bare ground; another creature there makes it
// false.
bool CMainRolePlayer::IsClickMoveInvalid() const {
    const RayCheckResult& pick = PlayerControl::Instance()->GetRayCheckResult();
    return pick.ground && (!pick.creature || pick.creature.Get() == this);
}

std::uint32_t CMainRolePlayer::WantToUseSkillID() const {
    const SkillCastInfo* cast = m_skills->Cast();
    return cast ? cast->uSkillID : GameSkillMgr::kNoSkill;
}

bool CMainRolePlayer::MayDance() const {
    constexpr std::int32_t kFromLevel = 10;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetLevel() >= kFromLevel;
}

bool CMainRolePlayer::StaysOnGuard() const {
    return m_autoBattle->IsOn();
}

// "ShakePointStart|speed|distance" pushes the player's view ahead, "ShakePointEnd|speed" lets it go.
void CMainRolePlayer::ProcessOnShakeCameraFeedback(std::string_view event) {
    const std::vector<std::string_view> parts = Split(event, '|');
    const bool begins = parts[0] == "ShakePointStart";
    GameMainCamera* camera = GameMainCamera::Instance();
    // Other events come through here as well and are left alone, as is everything while there is
    // no camera.
    if (!camera || (!begins && parts[0] != "ShakePointEnd")) return;
    // The start needs three parts and the end two. "ShakePointStart|8|2" passes on 8 and 2;
    // "ShakePointStart|8" is too short, so it warns and falls back to 5 and 0.5.
    const bool isWhole = parts.size() == (begins ? 3 : 2);
    if (!isWhole) DebugCustom::LogWarning("震屏点字串错误");
    camera->FreezePlayerPos(begins, isWhole ? NumberAt<float>(parts, 1) : 5,
                            isWhole ? NumberAt<float>(parts, 2) : 0.5f);
}

// It greets the place where it arrives.
void CMainRolePlayer::OnModelLoaded() {
    CPlayer::OnModelLoaded();
    // Update may load another model later, when the hero's look changes, and that must not greet
    // again. The flag is set even when the body is already busy, so a greeting that was missed
    // isn't made up for.
    if (std::exchange(m_hasArrived, true) || State() > StateID::Stand) return;
    if (IsEctypeMap()) m_autoBattle->EnterSceneJoyRotSync();
    m_autoBattle->Route().SetMoveToNextNavigatorFlag(true);
    PushCommand(StateID::EnterSceneJoy);
}

void CMainRolePlayer::ProcessSearchAnimFeedback(std::string_view event) {
    // The text of the event serves the log alone; that it has come is enough to pick the target.
    if (GlobleConfig::m_bLogAttackInfo)
        DebugCustom::LogWarning(std::string(event) + "ProcessSearchAnimFeedback");
    m_targets.SelectRightTarget();
}

void CMainRolePlayer::SummonMonster(std::int32_t nMonsterId, int nCount, float fRadius, int nPosFlag) const {
    if (nMonsterId == 0 || fRadius < 0) return;
    // Numbered from 1 to nCount, as CalcNewPosAndRotate gets it. A count of 0 or less makes no
    // monsters.
    for (int i = 1; i <= nCount; ++i) {
        const SummonPlace at = CalcNewPosAndRotate(*this, i, nCount, fRadius, nPosFlag, Random::Shared());
        GameMonsterMgr::CreateMonsterToScenes(nMonsterId, at.place, at.heading);
    }
}

void CMainRolePlayer::DownRide() {
    // The mount is noted before the base call takes it away, and only while riding. A call on foot
    // would otherwise wipe out the mount that PlayWalk wants back.
    if (IsRiding()) {
        DebugCustom::Log("发送骑宠休息消息！！！");
        m_lastRide = MountResID();
    }
    CPlayer::DownRide();
}

void CMainRolePlayer::PlayWalk() {
    constexpr float kLongWalk = 5;  // seconds
    const bool isSafe = m_targets.AttackedMonsters().empty();
    // It mounts again only when there is a mount to remember, no attacked monster is left, and the
    // walk has gone on for more than five seconds, so short steps stay on foot.
    if (m_lastRide > 0 && isSafe && !IsRiding() && Walk().SyncTotalTime() > kLongWalk) {
        DebugCustom::Log("发送骑宠上阵消息！！！");
        UpRide(m_lastRide);
    }
    CPlayer::PlayWalk();
}

// Behind a roof one still sees oneself.
void CMainRolePlayer::ShowLook() {
    // The fallen body gets the look of CPlayer instead of the outline.
    if (IsDied()) return CPlayer::ShowLook();
    GetFigure().ApplyMaterial(ST_XRAY, {1, 0.9f, 0.65f, 1});
}

namespace {
/// Three professions each tread alike, men and women.
std::optional<eSound_Type> RunSound() {
    constexpr std::int32_t kProfessions = 9, kMen = 3;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const std::int32_t profession = player ? player->GetProfession() : 0;
    if (profession < 1 || profession > kProfessions) return std::nullopt;
    // Integer division puts 1 to 3, 4 to 6 and 7 to 9 together: profession 5 gives (5 - 1) / 3 =
    // 1, the second male sound. The female one lies kMen lower, so the enum must keep the three
    // female sounds right before the male ones, in the same order.
    const std::int32_t male =
        static_cast<std::int32_t>(eSound_Type::eRC_Sound_Run_WarriorMale) + (profession - 1) / 3;
    return eSound_Type{player->Record().baseinfo.aptotic.ucSex == 0 ? male : male - kMen};
}
}  // namespace

// One hears the steps of the local player alone.
void CMainRolePlayer::SoundRun() {
    SoundManager& sounds = *SoundManager::GetInstance();
    // The handle is given back together with the stop, so that it isn't stopped again later. While
    // a sound still plays no second one is laid over it.
    if (CurMovingType() == enumPlayerMoving::eNotMoving || !CanWalk())
        sounds.StopSound(std::exchange(m_uCurRunSoundHandler, kNoSound));
    else if (const auto sound = RunSound(); sound && !sounds.IsPlaying(m_uCurRunSoundHandler))
        m_uCurRunSoundHandler = GameLogicManager::GetInstance()->AutoSound(*sound);
}

bool CMainRolePlayer::IsDied() const {
    // m_bKilled covers the time until TellHealth hands the death to the record; from then on the
    // record's own flag answers.
    return m_bKilled || (GameMain::m_GameMainPlayer && GameMain::m_GameMainPlayer->IsDied());
}

bool CMainRolePlayer::IsMainRoleObj(const SceneObject* obj) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Compares addresses, so a child of the figure's root isn't recognised.
    return obj && player && player->Body() && &player->Body()->GetFigure().Root() == obj;
}

// By the server's clock.
bool CMainRolePlayer::IsFightCD() {
    constexpr std::int32_t kEndOfFight = 13;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetLastTime(kEndOfFight) > CServerTime::Instance()->GetNowTime();
}

void CMainRolePlayer::CheckFightCD(const FrameTime& time) {
    constexpr double kTipsEvery = 2;
    m_untilTip -= time.realDelta;
    const bool bFightCD = IsFightCD();
    // The HUD hears of a change only, not of each frame.
    if (std::exchange(m_isInFightCD, bFightCD) != bFightCD && GetHUD()) GetHUD()->SetShowFightIcon(bFightCD);
    if (!bFightCD || !Walk().IsMoving()) return;
    Walk().Stop();
    // The walk is stopped in each frame of the wait, but the tip comes at most every two real
    // seconds, and at once the first time.
    if (m_untilTip > 0) return;
    m_untilTip = kTipsEvery;
    MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_WQ_InBattle);
}

// The server's numbers change the record, blows change the wounds: each hears of the other.
void CMainRolePlayer::TakeHealth(const LocalPlayer& player) {
    const std::int64_t hp = player.GetData(TYPE_HP), max = player.GetData(TYPE_HPMAX);
    // m_hp is still the value of the frame before here, so this must stand above the exchange.
    // From 80 to 0 is a fall; from the initial -1 to 0 isn't.
    const bool falls = m_hp > 0 && hp == 0;  // it has been counted before
    if (falls) m_bKilled = true;
    // isUp means that the wounds stand at 0 though the record doesn't call the player dead, as
    // after a revival. Then the wounds are filled again even if the record's number hasn't
    // changed.
    const bool isNew = std::exchange(m_hp, hp) != hp || std::exchange(m_hpMax, max) != max,
               isUp = GetWounds().GetHp() == 0 && !falls && !player.IsDied();
    if (max > 0 && (isNew || isUp))  // 0 of somebody who stands: nobody has counted it yet
        GetWounds().SetHp(static_cast<std::int32_t>(isUp && hp == 0 ? max : hp),
                          static_cast<std::int32_t>(max));
}
void CMainRolePlayer::TellHealth(LocalPlayer& player) {
    // The death is handed over once; IsDied gives the same answer before and after.
    if (std::exchange(m_bKilled, false)) player.SetDied(true);
    // Until the record has given a maximum, the wounds have nothing to report.
    if (m_hpMax <= 0 || GetWounds().GetHp() == m_hp) return;
    // Less than the record had means that a blow fell during CPlayer::Update. With 80 in the
    // record and 65 in the wounds the body dismounts, the automatic battle is told, and 65 is
    // written.
    if (GetWounds().GetHp() < m_hp) {
        DownRide();  // also on the way, where no blow stops it
        m_autoBattle->OnStruck();
    }
    player.UpdateData(TYPE_HP, GetWounds().GetHp());
    // Read back from the record, so that TakeHealth doesn't take the body's own change for news in
    // the next frame.
    m_hp = player.GetData(TYPE_HP);
}

// Healing goes the way of a blow with a negative number, so that it is shown like one. The number
// is the whole amount while the health stops at the maximum: 25 for 90 of 100 shows 25 and ends at
// 100.
void CMainRolePlayer::AddHP(std::int32_t nValue) {
    const std::int32_t hp = GetWounds().GetHp(), max = GetWounds().GetMaxHp();
    if (nValue > 0 && !IsDied())
        GetWounds().AddDamageResult({.stTargetWho = GetUid(),
                                     .stAttackerWho = GetUid(),
                                     .stTagNum = -nValue,
                                     .nTagHp = hp + std::min(nValue, max - hp)},
                                    0);
}

void CMainRolePlayer::AddMP(std::int32_t nValue) {
    GetWounds().SetMp(GetWounds().GetMp() + nValue);
}

void CMainRolePlayer::HideName(bool bHide) {
    if (GetHUD()) GetHUD()->bHideAll = bHide;
}

void CMainRolePlayer::ShowTask() {
    // May be called again and again: a new ring is made only when the entity of the last one is
    // gone.
    if (!EntityManager::GetEntity(m_taskEnt))
        m_taskEnt = GameEffectMgr::Show(ShowId::Mouse_Show_Target_Task, GetFigure().Root());
}

void CMainRolePlayer::ReqReLive(const FrameTime& time) {
    MessageBoxLogic* box = MessageBoxLogic::GetInstance();
    if (!IsDied()) {  // somebody has helped it up
        // Closes the box only if the question was put here, since others use the same box.
        if (box && std::exchange(m_bOpenReliveUI, false)) box->SetVisible(false);
        return;
    }
    // The wait is infinite until OnFallen sets it to 0, so the question comes with the first frame
    // after the fall.
    if (!box || (m_untilQuestion -= time.realDelta) > 0) return;
    // Keeps the question from being put anew in each frame while it is on the screen; OnReLive
    // sets a finite wait again.
    m_untilQuestion = std::numeric_limits<double>::infinity();
    m_bOpenReliveUI = true;
    box->Show(UICommon::GetString(eString_client_EnumType::eEnumType_WarmAlarm),
              UICommon::GetString(kText_GoHome), {this, &CMainRolePlayer::OnReLive},
              eShowYesOrNoType::eTypeYesNo, true);
}
void CMainRolePlayer::OnReLive(bool bGoHome) {
    constexpr double kUntilNextQuestion = 10;  // also when no answer comes
    // After a no, or when the journey doesn't begin, a player who is still down is asked again ten
    // seconds later.
    m_untilQuestion = kUntilNextQuestion;
    m_bOpenReliveUI = false;
    if (bGoHome) MapChange::ReqReturnMainCity(true, false, false, false);
}

// Who belongs to a team of dancers takes it up again when nothing else is to do.
void CMainRolePlayer::DanceAgain(const FrameTime& time) {
    const bool isIdle = IsInState(StateID::Stand) || IsInState(StateID::Idle) || IsInState(StateID::Auto);
    // Any frame with something else to do falls through and draws a new span below, so the 30 to
    // 40 seconds have to pass in idleness without a break.
    if (isIdle && (m_untilDance -= time.realDelta) > 0) return;
    m_untilDance = Random::Shared().Float(30, 40);
    if (!isIdle || IsRiding() || !GamePlayerMgr::IsDancer(*this)) return;
    DebugCustom::LogWarning("发送演武 请求");
    PushCommand(StateID::Dance);
}

void CMainRolePlayer::ShowBuffs(const LocalPlayer& player) {
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    std::vector<CCreatureBuffInfo> buffs;
    // What is left is start plus duration minus now: begun at 1000 for 60 seconds, 15 are left at
    // 1045. Empty entries and those that have run out are passed over.
    for (const CMainRoleStatusInfo& buff : player.Features().m_sMainRoleBuff.sMainRoleBuff)
        if (const std::int64_t left = buff.dwRealStartTime + buff.nActualTime - now;
            !buff.IsNull() && left > 0)
            buffs.push_back({.uBuffID = static_cast<std::uint32_t>(buff.nStatusID),
                             .uLeftTime = static_cast<double>(left)});
    GetFighter()->SyncBuff(buffs);
}

void CMainRolePlayer::Update(const FrameTime& time) {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (const std::int32_t look = hero ? hero->GetResID() : 0; look > 0 && look != ModelResId()) {
        // The first model comes with Configure's settings; only a swap of a model already shown
        // needs them set again.
        const bool isAnother = ModelResId() > 0;
        ShowModel(look);
        if (isAnother) ReInitConfigure();
    }
    // The hero may not be there yet; equipment and strengthening then stay as they are.
    if (hero) {
        SetEquip(eEquipType::EET_hand_r, hero->GetEquipIDByPart(enumTovu_Equip::eWeaponPart));
        SetEquip(eEquipType::EET_body, hero->GetEquipIDByPart(enumTovu_Equip::eArmorPart));
        PropertyPublic().byStrengthenMin = LeastStrengthening(*hero);
    }
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    CheckFightCD(time);
    // Before the base call, so that the blows of this frame hit the record's latest health.
    if (player) TakeHealth(*player);
    CPlayer::Update(time);
    // After the base call, so that those blows reach the record in the same frame.
    if (player) TellHealth(*player);
    CheckSteering(time.realDelta);
    if (Walk().IsMoving()) m_metAt.reset();
    ReqReLive(time);
    DanceAgain(time);
    // Once a second is enough for the crowd and the buffs, which needn't follow each frame.
    if ((m_sinceCrowd += time.delta) > 1) {
        m_sinceCrowd = 0;
        GamePlayerMgr::Update();
        if (player) ShowBuffs(*player);
    }
    m_targets.Update(time.delta);
    m_skills->Update();
    m_autoBattle->Update(time);
    // Steps and report come after everything above that may start or stop the walk, so they follow
    // its state in this frame.
    SoundRun();
    m_report.Update(Walk(), time.realDelta);
    CAPet::ShowBeside(*this);
}
