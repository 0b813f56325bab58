// What comes of it when the player meets a monster on a map.
#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/player/WQ_HeroBattleData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/MapPoints.h"

using enum eString_client_EnumType;

// Refusals come first, each with its tip where there is one, so a player who can't fight keeps
// walking. The energy is only compared here, not spent.
void CMonster::Meet(CMainRolePlayer& body) const {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    if (WQ_HeroBattleData::GetInstance()->GetBattleHeroCount() < 1)
        return MessageTipsLogic::Tip(eEnumType_NoBattleHero);
    if (!heroes.MainHeroIsFight()) return MessageTipsLogic::Tip(eEnumType_NoBattleHeroMain);
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    const bool tower = map && map->IsTongTianTaMap();
    // The tower's maps ask for no energy.
    if (!tower && player.GetData(TYPE_ENERGY) < SystemCommon::Instance()->m_nXiaoHaoJingli)
        return MessageTipsLogic::Tip(eEnumType_WQ_NeedJingLi);
    if (!MapPoints::AreOpen()) return;
    const WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    WQ_Fight_MonsterInfoLogic* window = WQ_Fight_MonsterInfoLogic::GetInstance();
    // The window hears of the meeting only while the fight tab is the current one.
    const bool isTold = window && tabs && tabs->CurShowType() == WQ_GameMainLogic::EShowType::eType_Fight;
    if (isTold && window->GetUid() != 0) return;  // another one has the player's ear
    // Also done when no window listens: the body stops and turns to the monster, but nothing is
    // passed on.
    body.ForceToStop();
    body.Walk().LookAt(GetPlace());
    if (isTold) window->Meet(GetUid(), m_nPointIndex);
}

// The uid goes along, so the window learns which monster is meant, whatever it is showing.
void CMonster::Forget() const {
    if (auto* window = WQ_Fight_MonsterInfoLogic::GetInstance()) window->Forget(GetUid());
}
