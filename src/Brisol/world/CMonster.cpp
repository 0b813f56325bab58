#include "Brisol/world/CMonster.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/frame/GameMain.h"
#include "Brisol/roster/GameHeroMgr.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/LocalPlayer.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/worldmap/WQ_GameMainLogic.h"

using enum eString_client_EnumType;
using Type = eMapPoint_MatchType;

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

void CMonster::Configure() {
    const CMonsterTable* table = CMonsterTable::Instance();
    const CMonsterPair* row = table ? table->Find(m_nMonsterID) : nullptr;
    if (!row) return;
    if (row->m_fBodyModify > 0) GetFigure().SetScale(row->m_fBodyModify);
    GetFigure().Show(row->m_nResID);
}

void CMonster::Update(const FrameTime& time) {
    CBiology::Update(time);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    CMainRolePlayer* body = player ? player->Body() : nullptr;
    if (!body || MainBattleData::IsFight) return;
    if (glm::distance(body->GetPlace(), GetPlace()) > Cfg_Data::Instance()->CommonCheckRange) {
        if (!std::exchange(m_isArmed, true))
            if (auto* window = WQ_Fight_MonsterInfoLogic::GetInstance()) window->Forget(GetUid());
    } else if (m_isArmed && player->CanReqBattle()) {
        m_isArmed = false;
        body->Walk().Stop();
        Meet();
    }
}

void CMonster::Meet() const {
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
    const WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    WQ_Fight_MonsterInfoLogic* window = WQ_Fight_MonsterInfoLogic::GetInstance();
    if (window && tabs && tabs->CurShowType() == WQ_GameMainLogic::EShowType::eType_Fight)
        window->Meet(GetUid(), m_nPointIndex);
}
