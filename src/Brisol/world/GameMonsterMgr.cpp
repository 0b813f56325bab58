/*
 * Builds the creature that belongs to a monster number and steers the monsters of the scene as a
 * group. The creatures themselves live in Creatures; kept here are only two counters and the
 * number of the last dead. OnAppeared and OnDead move the counters, and without a server the death
 * that makes them equal stops everyone through KillAllMonster. CleanUp sets both counters back to
 * zero, so that the next map starts its own count.
 */
#include "Brisol/world/GameMonsterMgr.h"

#include "Brisol/messages/CVantrelCommon.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MonsterThings.h"
#include "Brisol/world/OwnMonsters.h"
#include "PellorEngine/GlobleConfig.h"

namespace {

template <typename Do>
void ForEach(Do run) {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* monster = dynamic_cast<CMonster*>(creature.get())) run(*monster);
}

}  // namespace

std::unique_ptr<CBiology> GameMonsterMgr::Create(std::int64_t uid, std::int32_t nMonsterID,
                                                 tEntity_Class childKind,
                                                 std::optional<std::int32_t> nPointIndex) {
    using enum tEntity_Class;
    if (childKind == tEntity_Class_None) childKind = CVantrelCommon::GetChildType(nMonsterID);
    switch (childKind) {
        case tEntity_Class_Mast:
        case tEntity_Class_BreakItem:
            return nullptr;
        case tEntity_Class_Trap:
            return std::make_unique<CTrap>(uid, nMonsterID);
        case tEntity_Class_Box:
            return std::make_unique<CBox>(uid, nMonsterID);
        case tEntity_Class_BlockItem:
            return std::make_unique<CBlockItem>(uid, nMonsterID);
        case tEntity_Class_Truck:
            return std::make_unique<CTruck>(uid, nMonsterID);
        default:
            // Without a point the low 32 bits of the uid serve as its index: uid 4294967301, which
            // is 2^32 + 5, gives 5.
            return std::make_unique<CMonster>(uid, nPointIndex.value_or(static_cast<std::int32_t>(uid)),
                                              nMonsterID, childKind);
    }
}

CMonster* GameMonsterMgr::CreateMonsterToScenes(std::int32_t nMonsterID, Vec2 place, float heading) {
    const tEntity_Class kind = CVantrelCommon::GetChildType(nMonsterID);
    const bool isFighter =
        kind == tEntity_Class::tEntity_Class_Monster || kind == tEntity_Class::tEntity_Class_Boss;
    if (!GlobleConfig::LocalVersion || !isFighter || !CMonsterTable::Instance()->Find(nMonsterID))
        return nullptr;
    auto monster = std::make_unique<CMonster>(OwnMonsters::NewId(), -1, nMonsterID);
    // It gets its place and heading before Add, so it never stands in the scene at a wrong spot.
    // After the move `monster` is empty, and only `added` may be used.
    monster->Walk().Warp(place);
    monster->Walk().TurnTo(heading);
    CMonster& added = Creatures::Instance()->Add(std::move(monster));
    if (nMonsterID == OwnMonsters::FBMonsterID()) OwnMonsters::SetFBcbiology(&added);
    return &added;
}

void GameMonsterMgr::KillAllMonster() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Outside such a map, or without a body, nothing happens. Nobody loses health here: the
    // monsters merely stop thinking.
    if (!player || !player->Body() || !player->Body()->IsEctypeMap()) return;
    player->Body()->Automatic().DoneClientAIFB(true);
    SetAllMonsterStopThink(true);
}

void GameMonsterMgr::SetHide(bool bHide) {
    for (const auto& creature : Creatures::Instance()->All())  // traps and boxes, too
        if (creature->IsBaseMonster()) creature->SetHide(bHide, true);
}

void GameMonsterMgr::SetAllMonsterStopThink(bool bStop) {
    ForEach([bStop](CMonster& monster) { monster.m_bStopThinking = bStop; });
}

void GameMonsterMgr::SetAllMonsterHideName(bool bHide) {
    ForEach([bHide](CMonster& monster) { monster.ShowHeadTopInfo(!bHide); });
}

void GameMonsterMgr::CleanUp() {
    m_nCreateRef = m_nDeadRef = 0;
    OwnMonsters::SetFBcbiology(nullptr);
}

void GameMonsterMgr::OnAppeared(const CMonster& monster) {
    // Broken objects are left out here as in OnDead; counted on one side only, they would keep the
    // two numbers from meeting.
    if (!monster.IsBrokenObject()) ++m_nCreateRef;
}

void GameMonsterMgr::OnDead(const CMonster& monster) {
    if (monster.IsBrokenObject() || !CMonsterTable::Instance()->Find(monster.MonsterID())) return;
    ++m_nDeadRef;
    m_nMonsterIDByDead = monster.MonsterID();
    // The counter has to be raised first. With three appeared, the second death compares 3 with 2
    // and does nothing; the third finds 3 and 3.
    if (GlobleConfig::LocalVersion && CanLuaCreateMonster()) KillAllMonster();
}
