/*
 * Gives a beast on the map its look from the table and decides what it does by itself. With
 * m_bClientAI set, AutoExecuteAI asks Thinking, which takes an enemy, comes within reach and
 * strikes; with no enemy left the beast goes home. Without it the beast strolls round
 * m_VecBornPos, and Update opens a meeting when the player comes near. Enemy is the gate that
 * Thinking, LeavesGuard and CheckMove share, and it also drops a target that can't be fought any
 * more.
 */
#include "Brisol/world/CMonster.h"

#include "Brisol/config/CSkillConfig.h"
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CVantrelCommon.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/Moving.h"
#include "Brisol/world/OwnMonsters.h"
#include "Brisol/world/PlayerWay.h"
#include "Brisol/world/WorldFights.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/ListCell.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"
#include "platform/World.h"

using Type = eMapPoint_MatchType;

namespace {
constexpr float kStroll = 1.2f;  // metres a second
constexpr float kRange = 2.5f;   // metres from its place
constexpr float kNotices = 4;    // metres to the player

/// The player is so near that it stands and looks at him.
bool Notices(const CMonster& monster) {
    const CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    return body && glm::distance(body->GetPlace(), monster.GetPlace()) < kNotices;
}
}  // namespace

void CMonster::RegisterCreator() {
    // One creator serves both kinds of points; the point's tile index goes along with its table
    // number.
    MapPoints::SetCreator({Type::eMatchType_Monster, Type::eMatchType_BOSS},
                          [](const SceneItemPoint& point, std::int64_t uid) {
                              return GameMonsterMgr::Create(uid, point.m_iID, {}, point.m_iTileIndex);
                          });
}

CMonster::CMonster(std::int64_t uid, std::int32_t nPointIndex, std::int32_t nMonsterID,
                   tEntity_Class childKind)
    : CBiology(uid, tEntity_Class::tEntity_Class_Monster,
               childKind == tEntity_Class::tEntity_Class_None ? CVantrelCommon::GetChildType(nMonsterID)
                                                              : childKind),
      m_nPointIndex(nPointIndex),
      m_nMonsterID(nMonsterID) {}

CMonster::~CMonster() {
    // The same call that Update makes when the player has gone out of range, so a beast that
    // vanishes early is forgotten too.
    Forget();
}

const CMonsterPair* CMonster::MonsterInfo() const {
    // Looked up anew at each call, and null for a number the table doesn't have, so callers have
    // to check it.
    return CMonsterTable::Instance()->Find(m_nMonsterID);
}

namespace {
/// The sounds of a beast are named like its model: "mus_wolf_attack" for "mdl_wolf".
std::string SoundOf(const CMonsterPair& row) {
    constexpr std::string_view kModel = "mdl_";
    const ResInfoPtr look = ResInfosResource::GetResInfo(static_cast<std::uint32_t>(row.m_nResID));
    // A model without the prefix gives an empty name, and PlayCreatureSound then stays silent.
    return look && look->strName.starts_with(kModel) ? "mus_" + look->strName.substr(kModel.size()) : "";
}
}  // namespace

void CMonster::Configure() {
    // Place and speed are set before the row is looked up, so even a beast with an unknown number
    // has a home and a pace.
    m_VecBornPos = GetPlace();
    Walk().speed = kStroll;
    const CMonsterPair* row = MonsterInfo();
    if (!row) return DebugCustom::LogError("error monsterid---" + std::to_string(m_nMonsterID));
    // Here and below, 0 in the table means that nothing is given, and the value already there
    // stays.
    if (row->m_fBodyModify > 0) GetFigure().SetScale(row->m_fBodyModify);
    GetFigure().Show(row->m_nResID);
    GetFigure().Root().SetName("monster_" + std::to_string(m_nMonsterID));
    m_nLevel = row->m_nLevel;
    SetName(row->m_strMonsterName);
    if (GetHUD() && row->m_nNameHight > 0) GetHUD()->nameHeight = row->m_nNameHight;
    // A negative number is raised to 0 before the cast; -1 would otherwise become 4294967295.
    GetFigure().SetFootShadow(static_cast<std::uint32_t>(std::max(row->m_nShadowResId, 0)));
    if (row->m_nHp > 0) GetWounds().SetHp(row->m_nHp, row->m_nHp);
    SetCreatureSound(SoundOf(*row));
    // With a server the beast doesn't get its own fighting mind here.
    if (!GlobleConfig::LocalVersion) return;
    SetClientAI();
    // Lets OnModelLoaded report the beast to GameMonsterMgr once its model is there.
    m_bFristEnterScene = true;
}

void CMonster::SetLevel(std::int32_t nLevel) {
    m_nLevel = nLevel;
    if (GetHUD()) GetHUD()->SetNameColor(CColor_Configure::Instance()->getColorex(GetTextColor()));
}

// A boss has its colour whatever its level. Otherwise the lead over the hero counts: level 40
// against 28 is 12 and gives yellow, 16 or more gives red, exactly 10 is still white, and 51 below
// gives gray.
ColorConfigure CMonster::GetMonsterNameColor(const CMonsterPair* row, std::int32_t nLevel) {
    using enum ColorConfigure;
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (row && row->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss) return CC_BIOLOGY_NPC_BOSS;
    // Without a row or a hero there is nothing to compare, and 0 leads to white.
    const std::int32_t above = row && hero ? nLevel - hero->GetLevel() : 0;
    return above > 15    ? CC_BIOLOGY_MonsterNameColor_Red
           : above > 10  ? CC_BIOLOGY_MonsterNameColor_Yellow
           : above < -50 ? CC_BIOLOGY_MonsterNameColor_Gray
                         : CC_BIOLOGY_MonsterNameColor_White;
}

void CMonster::SetClientAI() {
    constexpr std::int32_t kAlmostAlwaysHits = 10'000;
    m_bClientAI = true;
    // Home is where the beast stands when its mind is switched on, not where it was configured.
    m_VecBornPos = GetPlace();
    const CMonsterPair* row = MonsterInfo();
    GetFighter()->SetAttackSkill();
    FightingDataLV2& strength = GetFighter()->Info().m_sFightLV2;
    // A beast without a row still gets values, with neither attack nor defence.
    strength.sAtt.nbase = row ? row->m_nAttack : 0;
    strength.sDef.nbase = row ? row->m_nDef : 0;
    strength.sHitRate.nbase = kAlmostAlwaysHits;
    // Thinking turns this rate into the walking speed for a fight.
    strength.sMoveRate.nbase = GlobleConfig::NormalMoveRate;
}

// More than a question: a target out of sight, without a fighter or no longer fit to fight is
// dropped, and its enmity with it. Each caller may thus change the target.
CBiology* CMonster::Enemy() {
    FightTargets& targets = GetFighter()->Targets();
    CBiology* enemy = targets.Target();
    if (enemy && enemy->m_bInSight && enemy->GetFighter() && enemy->GetFighter()->CanBalance()) return enemy;
    if (enemy) GetWounds().GetEnmity().RemoveEnmity(enemy->GetUid());
    targets.SetTarget(nullptr);
    return nullptr;
}

namespace {
/// Each has a share of a hundred. The rest, and all of it where none has one, belongs to the usual blow of
/// its kind.
const CClientSkillPair* RollSkill(const CMonsterPair& row) {
    const CClientSkillTable& skills = *CClientSkillTable::Instance();
    // The shares are taken off the roll one after another. With 30 and 20 a roll of 35 leaves 5
    // and then -15, so the second skill is used; a roll of 60 passes both and comes to the usual
    // blow.
    int roll = Random::Shared().Int(0, 100);
    for (std::size_t i = 0; i < row.iSkillID.size(); ++i)
        if ((roll -= row.stSkillRate[i]) < 0)
            return skills.GetSkillInfo(static_cast<std::uint32_t>(row.iSkillID[i]));
    return skills.GetSkillInfo(NumberAt<std::uint32_t>(Split(row.m_strSkillID, '|'), 0));
}
}  // namespace

void CMonster::AutoLockTarget() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // A target that is already there isn't replaced.
    if (player && player->Body() && !GetFighter()->Targets().Target())
        GetFighter()->Targets().SetTarget(player->Body());
}

bool CMonster::SummonMonster(std::int32_t nMonsterId, int nCount, float fRadius, int nPosFlag) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !player->Body()) return false;
    // The places are reckoned from the player's body, not from this monster.
    player->Body()->SummonMonster(nMonsterId, nCount, fRadius, nPosFlag);
    return true;
}

void CMonster::SetTimer(std::size_t nIndex, double fDelay, std::uint16_t nCount) {
    // Setting a timer again under the same index replaces it and starts its delay from now. An
    // index past the limit is ignored.
    if (nIndex < GlobleConfig::AITimerMaxCount)
        m_lstAITimer[nIndex] = {World::Get().Time().realNow, fDelay, nCount};
}
void CMonster::DelTimer(std::size_t nIndex) {
    m_lstAITimer.erase(nIndex);
}
void CMonster::OnTime(double now) {
    for (auto& [index, timer] : m_lstAITimer) {
        // A start or a count of 0 means that the timer is at rest.
        if (timer.dwStartTime == 0 || timer.wCount == 0 || now <= timer.dwStartTime + timer.dwDelay) continue;
        // Counted from this frame and not from when it was due, so after a long pause missed
        // rounds aren't made up for.
        timer.dwStartTime = now;
        // With a count of 2 and a delay of 5 it runs out twice; the second time the count reaches
        // 0 and the timer rests. kForEver isn't counted down.
        if (timer.wCount != tagAITimer::kForEver && --timer.wCount == 0) timer.dwStartTime = 0;
    }
}
void CMonster::SetArray(std::size_t nIndex, std::uint16_t nValue) {
    if (nIndex < GlobleConfig::AICount) m_LstArray[nIndex] = nValue;
}
std::uint16_t CMonster::GetArray(std::size_t nIndex) const {
    // Looks the slot up without creating it; a slot that was never written reads as 0.
    const auto found = m_LstArray.find(nIndex);
    return found == m_LstArray.end() ? std::uint16_t{0} : found->second;
}

void CMonster::PlayCreatureSound(CreatureSound kind) const {
    // Picked by the number of the kind, so the order must be that of CreatureSound.
    constexpr const char* kNames[] = {"_idle", "_attack", "_behit", "_dead"};
    if (m_strCreateSound.empty()) return;
    const auto sound = ResInfosResource::GetResInfo(m_strCreateSound + kNames[static_cast<int>(kind)], true);
    if (sound) GameLogicManager::AutoSound(sound->nResID, SoundGroup::eSG_Effect);
}

void CMonster::Knife(float fLiveTime, float fMod) {
    if (IsDied()) return;
    m_fKnifeLifeTime = fLiveTime;
    m_fKnifeMod = fMod;
    const CSkillConfig& config = *CSkillConfig::Instance();
    // The effect is made only when the fighter has taken the status, and gets the same life time
    // as the cut.
    if (GetFighter()->AddStatus(config.m_nCutStateID, 1, *this) && config.m_nCutEffectID > 0)
        SetKnifeEffectID(GameEffectMgr::CreateBindEffect(static_cast<std::uint32_t>(config.m_nCutEffectID),
                                                         GetFigure(), fLiveTime));
}
void CMonster::SetKnifeEffectID(std::uint32_t uEffectID) {
    // The new number takes the place of the old one, whose effect is deleted, so a second cut
    // doesn't leave two effects on the beast. With 0 the effect just goes.
    GameEffectMgr::DeleteEffect(std::exchange(m_uKnifeEffectID, uEffectID));
}
bool CMonster::HasCutState() const {
    return GetFighter()->Status().IsHaveStatus(CSkillConfig::Instance()->m_nCutStateID);
}
void CMonster::ClearCutState() {
    GetFighter()->ClearStatusFromID(CSkillConfig::Instance()->m_nCutStateID);
    SetKnifeEffectID(0);
}
bool CMonster::IsCutState(std::int32_t nStatusID) {
    // Only the lower 16 bits are compared, so 65537 counts as the same status as 1.
    return static_cast<std::uint16_t>(nStatusID) ==
           static_cast<std::uint16_t>(CSkillConfig::Instance()->m_nCutStateID);
}

void CMonster::SelfMurder() {
    GetWounds().SetHp(0, GetWounds().GetMaxHp());
    m_bKilled = true;
}

void CMonster::Simualtion(const CBiology& striker) {
    constexpr float kFar = 6.7f;  // metres
    const Vec2 way = GetPlace() - striker.GetPlace();
    // On the same spot there is no direction to fly in, and normalizing a zero vector would divide
    // by zero.
    if (way == Vec2(0)) return;
    DoStrike({}, glm::normalize(way) * kFar);
    TakeCommand(StateID::Blow);  // it doesn't only stagger
}

// True means that an order was given. False leaves it to AutoExecuteAI whether the beast waits or
// goes home.
bool CMonster::Thinking(const CMonsterPair& row) {
    if (m_bStopThinking || GlobleConfig::OnlyUseAIThinking) return false;
    // The player comes before the camp: whoever is made the target first keeps the line below from
    // setting another.
    if (GlobleConfig::LocalVersion && Notices(*this)) AutoLockTarget();
    if (CBiology* camp = OwnMonsters::FBcbiology(); camp != this && !GetFighter()->Targets().Target())
        GetFighter()->Targets().SetTarget(camp);
    CBiology* enemy = Enemy();
    if (!enemy) return false;
    // AutoExecuteAI may have left the slow pace of a stroll, so the speed of a fight is set again
    // before closing in.
    Walk().speed = SpeedOf(GetFighter()->Info().m_sFightLV2.sMoveRate.GetFinalVal());
    const float reach = GetCasterRange(*enemy);
    // Sets out only beyond the full reach but aims for half of it: with a reach of 6 it aims at 3,
    // so a small step of the enemy doesn't make it follow again.
    if (glm::distance(enemy->GetPlace(), GetPlace()) > reach) return CloseIn(*this, *enemy, reach / 2);
    Walk().LookAt(enemy->GetPlace());
    if (!IsReadyToStrike()) return PushCommand(StateID::BattleIng);
    const CClientSkillPair* skill = RollSkill(row);
    // The skill the fighter holds stands in when the roll leads to none in the table.
    if (!skill) skill = CClientSkillTable::Instance()->GetSkillInfo(GetFighter()->GetAttackSkillID());
    if (!skill || !RestoreAttack(*skill)) return false;
    // Pause and action value are set after the checks above, so a blow that doesn't come about
    // costs neither.
    m_nextBlow = World::Get().Time().now + StandSeconds();
    GetFighter()->ResetActionValue();
    WorldFights::Strike(*this, *skill, {enemy});
    return true;
}

bool CMonster::AutoExecuteAI(StateID) {
    const CMonsterPair* row = MonsterInfo();
    if (m_bClientAI && row) {
        if (Thinking(*row)) return true;
        // An enemy is there but no order could be given: the beast stays instead of strolling off
        // in the middle of a fight.
        if (Enemy()) return false;
        Walk().speed = kStroll;
        if (glm::distance(m_VecBornPos, GetPlace()) > kRange) return MoveToPos(m_VecBornPos);
    }
    // A led beast, a boss and one that looks at the player don't stroll.
    if (m_isLed || !row || row->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss || Notices(*this))
        return false;
    // A stroll ends at most 2.5 metres off along each axis, about 3.5 across the corner. More than
    // 5 can't come from strolling, so the new place becomes home.
    if (glm::distance(m_VecBornPos, GetPlace()) > 2 * kRange) m_VecBornPos = GetPlace();  // it was moved
    Random& random = Random::Shared();
    const Vec2 goal = m_VecBornPos + Vec2(random.Float(-kRange, kRange), random.Float(-kRange, kRange));
    // A blocked goal isn't replaced here; the next call draws another.
    return !SceneManager::GetInstance()->IsBlock(goal) && MoveToPos(goal);
}

// The fighting stance is worth leaving only to strike or to follow an enemy who is out of reach.
bool CMonster::LeavesGuard() {
    const CBiology* enemy = m_bClientAI && !m_bStopThinking ? Enemy() : nullptr;
    return enemy &&
           (IsReadyToStrike() || glm::distance(enemy->GetPlace(), GetPlace()) > GetCasterRange(*enemy));
}

bool CMonster::IsReadyToStrike() const {
    // Two waits must both be over: the pause that Thinking sets after a blow, and the action value
    // that it resets.
    return World::Get().Time().now >= m_nextBlow && GetFighter()->UpdateActionValue(0);
}

bool CMonster::CheckMove(StateID, const FrameTime&) {
    const CBiology* enemy = m_bClientAI ? Enemy() : nullptr;
    // True as soon as the enemy is within reach, so that the way towards him needn't be walked to
    // its end.
    return enemy && glm::distance(enemy->GetPlace(), GetPlace()) < GetCasterRange(*enemy);
}

double CMonster::StandSeconds() const {
    // Drawn anew at each call, so beasts that began together don't keep striking in step.
    return Random::Shared().Float(GlobleConfig::MonsterThinkIntervalMin,
                                  GlobleConfig::MonsterThinkIntervalMax);
}

void CMonster::OnModelLoaded() {
    const SceneObject* model = GetFigure().GetEntity() ? GetFigure().GetEntity()->GetObject() : nullptr;
    m_bIsBrokenObject = model && model->Tag() == "BrokenMonster";
    if (m_bFristEnterScene) GameMonsterMgr::OnAppeared(*this);
    CBiology::OnModelLoaded();
}

void CMonster::OnFallen() {
    // Told first, so that DeadRef below is read after this death has been reported.
    GameMonsterMgr::OnDead(*this);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->Body()) {
        player->Body()->Targets().SetKillMonsterNum(GameMonsterMgr::DeadRef());
        player->Body()->Targets().CheckTargetDead(*this);
    }
    // Hands over this very object for deletion, so it stands last and no member is touched after
    // it.
    Creatures::Instance()->DeleteBiology(GetUid());
}

void CMonster::CheckSound(const CMainRolePlayer* body) {
    constexpr float kHeardFrom = 12;  // metres
    const StateID state = State();
    // The state is noted before the other checks, so a change that went unheard is over. Who comes
    // near in the middle of an attack doesn't hear its beginning late.
    if (std::exchange(m_heard, state) == state || !body || IsHide() ||
        glm::distance(body->GetPlace(), GetPlace()) > kHeardFrom)
        return;
    if (state == StateID::Idle) PlayCreatureSound(CreatureSound::Idle);
    if (state == StateID::Attack) PlayCreatureSound(CreatureSound::Attack);
    if (state == StateID::Strike) PlayCreatureSound(CreatureSound::BeHit);
    if (state == StateID::Die) PlayCreatureSound(CreatureSound::Dead);
}

void CMonster::Update(const FrameTime& time) {
    CBiology::Update(time);
    OnTime(time.realNow);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    CheckSound(body);
    // Without a server nobody tells of a team that could be fought. Nor does one meet whom one can't see yet.
    if (!body || GetFigure().IsLoading() || m_bClientAI || body->Automatic().IsOn() || BattleState::IsFight ||
        IsDied())
        return;
    const float distance = glm::distance(body->GetPlace(), GetPlace());
    // Whoever leads a beast decides where it goes; only one that isn't led halts for the player.
    if (!m_isLed && Notices(*this)) {
        Walk().Stop();
        Walk().LookAt(body->GetPlace());
    }
    if (distance > Cfg_Data::Instance()->CommonCheckRange) {
        // Armed again only once the player is out of range, and Forget is called in that one
        // frame. Without this a beast beside the player would open the meeting again in each
        // frame.
        if (!std::exchange(m_isArmed, true)) Forget();
    } else if (m_isArmed && player->CanReqBattle() && !PlayerWay::PassesBy(*this)) {
        // Disarmed before the meeting opens. When the player can't ask for a battle or is just
        // passing by, it stays armed and is checked again in the next frame.
        m_isArmed = false;
        Meet(*body);
    }
}
