#include "Brisol/world/CMonster.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/frame/GameMain.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/roster/GameHeroMgr.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/LocalPlayer.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/worldmap/WQ_GameMainLogic.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/Random.h"

using enum eString_client_EnumType;
using Type = eMapPoint_MatchType;

namespace {
constexpr float kStroll = 1.2f;  // metres a second
constexpr float kRange = 2.5f;   // metres from its place
constexpr float kNotices = 4;    // metres to the player
}  // namespace

void CMonster::RegisterCreator() {
    MapPoints::SetCreator({Type::eMatchType_Monster, Type::eMatchType_BOSS},
                          [](const SceneItemPoint& point, std::int64_t uid) -> std::unique_ptr<CBiology> {
                              return std::make_unique<CMonster>(uid, point.m_iTileIndex, point.m_iID);
                          });
}

CMonster::CMonster(std::int64_t uid, std::int32_t nPointIndex, std::int32_t nMonsterID)
    : CBiology(uid, tEntity_Class::tEntity_Class_Monster),
      m_nPointIndex(nPointIndex),
      m_nMonsterID(nMonsterID) {}

CMonster::~CMonster() {
    Forget();
}

void CMonster::Forget() const {
    if (auto* window = WQ_Fight_MonsterInfoLogic::GetInstance()) window->Forget(GetUid());
}

const CMonsterPair* CMonster::MonsterInfo() const {
    const CMonsterTable* table = CMonsterTable::Instance();
    return table ? table->Find(m_nMonsterID) : nullptr;
}

void CMonster::Configure() {
    m_VecBornPos = GetPlace();
    Walk().speed = kStroll;
    const CMonsterPair* row = MonsterInfo();
    if (!row) return;
    if (row->m_fBodyModify > 0) GetFigure().SetScale(row->m_fBodyModify);
    GetFigure().Show(row->m_nResID);
    SetName(row->m_strMonsterName);
    if (row->m_nHp > 0) GetWounds().SetHp(row->m_nHp, row->m_nHp);
}

// How dangerous it is for the main hero.
ColorConfigure CMonster::GetTextColor() const {
    using enum ColorConfigure;
    const CMonsterPair* row = MonsterInfo();
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (row && row->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss) return CC_BIOLOGY_NPC_BOSS;
    const std::int32_t above = row && hero ? row->m_nLevel - hero->GetLevel() : 0;
    return above > 15    ? CC_BIOLOGY_MonsterNameColor_Red
           : above > 10  ? CC_BIOLOGY_MonsterNameColor_Yellow
           : above < -50 ? CC_BIOLOGY_MonsterNameColor_Gray
                         : CC_BIOLOGY_MonsterNameColor_White;
}

bool CMonster::AutoExecuteAI() {
    const CMonsterPair* row = MonsterInfo();
    if (m_isLed || !row || row->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss) return false;
    if (glm::distance(m_VecBornPos, GetPlace()) > 2 * kRange) m_VecBornPos = GetPlace();  // it was moved
    Random& random = Random::Shared();
    const Vec2 goal = m_VecBornPos + Vec2(random.Float(-kRange, kRange), random.Float(-kRange, kRange));
    return !SceneManager::GetInstance()->IsBlock(goal) && Walk().MoveTo(goal);
}

double CMonster::StandSeconds() const {
    return Random::Shared().Float(GlobleConfig::MonsterThinkIntervalMin,
                                  GlobleConfig::MonsterThinkIntervalMax);
}

void CMonster::OnFallen() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->Body()) player->Body()->Targets().CheckTargetDead(*this);
    Creatures::Instance()->DeleteBiology(GetUid());
}

void CMonster::Update(const FrameTime& time) {
    CBiology::Update(time);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    CMainRolePlayer* body = player ? player->Body() : nullptr;
    if (!body || body->Automatic().IsOn() || MainBattleData::IsFight || IsDied()) return;
    const float distance = glm::distance(body->GetPlace(), GetPlace());
    if (!m_isLed && distance < kNotices) {
        Walk().Stop();
        Walk().LookAt(body->GetPlace());
    }
    if (distance > Cfg_Data::Instance()->CommonCheckRange) {
        if (!std::exchange(m_isArmed, true)) Forget();
    } else if (m_isArmed && player->CanReqBattle() && !QuestWay::PassesBy(*this)) {
        m_isArmed = false;
        Meet(*body);
    }
}

void CMonster::Meet(CMainRolePlayer& body) const {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    const auto tip = [](eString_client_EnumType text) { MessageTipsLogic::Tip(UICommon::GetString(text)); };
    if (heroes.GetHeroListCount(eHeroState::eHS_Fight) < 1) return tip(eEnumType_NoBattleHero);
    if (!heroes.MainHeroIsFight()) return tip(eEnumType_NoBattleHeroMain);
    const CWorldMapCfgTable* maps = CWorldMapCfgTable::Instance();
    const CWorldMapCfgPair* map = maps ? maps->GetWorldMapCfgPair(player.GetMapID()) : nullptr;
    const bool tower = map && map->IsTongTianTaMap();
    if (!tower && player.GetData(TYPE_ENERGY) < SystemCommon::Instance()->m_nXiaoHaoJingli)
        return tip(eEnumType_WQ_NeedJingLi);
    if (!MapPoints::AreOpen()) return;
    body.ForceToStop();
    const WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    WQ_Fight_MonsterInfoLogic* window = WQ_Fight_MonsterInfoLogic::GetInstance();
    if (window && tabs && tabs->CurShowType() == WQ_GameMainLogic::EShowType::eType_Fight)
        window->Meet(GetUid(), m_nPointIndex);
}
