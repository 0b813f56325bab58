#include "Brisol/world/GameMonsterMgr.h"

#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"

namespace {

template <typename Do>
void ForEach(Do run) {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* monster = dynamic_cast<CMonster*>(creature.get())) run(*monster);
}

}  // namespace

void GameMonsterMgr::SetHide(bool bHide) {
    for (const auto& creature : Creatures::Instance()->All())  // traps and boxes, too
        if (creature->IsBaseMonster()) creature->SetHide(bHide, true);
}

void GameMonsterMgr::SetAllMonsterStopThink(bool bStop) {
    ForEach([bStop](CMonster& monster) { monster.m_bStopThinking = bStop; });
}

void GameMonsterMgr::SetAllMonsterHideName(bool bHide) {
    ForEach([bHide](const CMonster& monster) {
        if (monster.GetHUD()) monster.GetHUD()->IsShowName(!bHide);
    });
}

void GameMonsterMgr::OnAppeared(const CMonster& monster) {
    if (!monster.IsBrokenObject()) ++m_nCreateRef;
}

void GameMonsterMgr::OnDead(const CMonster& monster) {
    if (monster.IsBrokenObject() || !CMonsterTable::Instance()->Find(monster.MonsterID())) return;
    ++m_nDeadRef;
    m_nMonsterIDByDead = monster.MonsterID();
}
