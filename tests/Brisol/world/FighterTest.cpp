/*
 * Checks what a fighter knows and does: strength and health told by the server, status effects,
 * the pace of its blows, and its targets. Where the server takes part, a message is pushed and
 * Until() runs frames until its effect shows, so checks that depend on it come after that wait.
 * Other tests build creatures on the stack and call them directly. Tables and item details are
 * filled before the code that looks them up runs.
 */
#include "Brisol/world/Fighter.h"

#include <gtest/gtest.h>

#include "Brisol/combat/FightingPower.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CUpBaseAttrTable.h"
#include "Brisol/tables/CcharmodulusTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "support/GameFixture.h"
#include "support/TableText.h"
#include "support/TestItems.h"

namespace {

using FighterTest = GameFixture;

TEST_F(FighterTest, TheServerTellsHowStrongSomebodyIs) {
    constexpr std::int16_t kId = 6001;
    Creatures& creatures = *Creatures::Instance();
    CPlayer& other = creatures.Add(std::make_unique<CPlayer>(kId, 20002));
    // Health comes twice, 250 and then 120, so the changes must be applied in order. The 45 and
    // the unknown 999 must do no harm to the rest.
    MsgCharAttrChanged message{.changes = {{0, 0, {0, 250}},
                                           {1, 0, {0, 300}},
                                           {0, 0, {0, 120}},
                                           {6, 0, {0, 77}},
                                           {13, 0, {0, 9000}},  // rates come with whole records
                                           {45, 0, {0, 12}},
                                           {999, 0, {0, 1}}}};
    // The count travels beside the list and has to agree with it.
    message.iChangeCount = static_cast<std::int32_t>(message.changes.size());
    m_server.Push({WriteMessage(message, {kId})});
    // Waits for the later of the two health values; at 250 the message would be only partly
    // applied.
    ASSERT_TRUE(Until([&] { return other.GetWounds().GetHp() == 120; }));
    EXPECT_EQ(other.GetWounds().GetMaxHp(), 300);
    const CBaseFightInfo info = other.GetFighter()->Info();
    EXPECT_EQ(info.m_sFightLV2.sHPMax.GetFinalVal(), 300);
    EXPECT_EQ(info.m_sFightLV2.sAtt.GetFinalVal(), 77);
    EXPECT_EQ(info.m_sFightLV2.sHitRate.GetFinalVal(), 0);
    EXPECT_EQ(info.m_sFightLV1[BATTR_STRENGTH].GetFinalVal(), 0);  // what others have learned is hidden
    // Potions name the new health, and without any one is dead.
    const auto tell = [&](std::uint16_t which, std::int64_t value) {
        m_server.Push({WriteMessage(
            MsgCharAttrChanged{.iChangeCount = 1, .changes = {{which, 0, {0, value}}}}, {kId})});
    };
    // Change 24 with 0 kills, and change 23 with 200 revives with exactly that health. Each step
    // waits, since the messages arrive in later frames.
    tell(24, 0);
    EXPECT_TRUE(Until([&] { return other.IsDied(); }));
    tell(23, 200);
    EXPECT_TRUE(Until([&] { return !other.IsDied(); }));
    EXPECT_EQ(other.GetWounds().GetHp(), 200);
}

TEST_F(FighterTest, AMonsterMayRise) {
    CMonster wolf(1, 1, 2001);
    wolf.Configure();
    const ColorConfigure before = wolf.GetTextColor();
    // Change 10 is the level. Ninety levels more must alter the colour of the name without the
    // monster being made anew.
    wolf.ApplyAttrs({{10, 0, {0, wolf.GetLevel() + 90}}});
    EXPECT_NE(wolf.GetTextColor(), before);
    // The speed rate sits in the first half of the pair, while health and level use the second. A
    // rate of 4 gives a speed of 2.
    wolf.ApplyAttrs({{16, 0, {4, 0}}});
    EXPECT_EQ(wolf.Walk().speed, 2);  // the same as when it comes into sight with that rate
    wolf.ApplyAttrs({{0, 0, {0, 0}}});
    EXPECT_TRUE(wolf.IsDied());
}

TEST_F(FighterTest, NoEnemyDoesGood) {
    constexpr int kWine = 2402;
    TestItems items;
    items.Add<CItemStatus>(kWine, enumItemType::ITEMTYPE_STATUS, "酒", [](CItemStatus& status) {
        status.iDurationTime = 5000;
        status.bAvail = true;
    });
    CItemDetail::GetTheItemDetail()->Load(items.File());
    CBiology man(1, tEntity_Class::tEntity_Class_Player), other(2, tEntity_Class::tEntity_Class_Player),
        wolf(3, tEntity_Class::tEntity_Class_Monster);
    // The status is marked as a good one. Neither a monster nor another player may give it here,
    // but the player may give it to himself.
    EXPECT_FALSE(man.GetFighter()->AddStatus(kWine, 1, wolf));
    EXPECT_FALSE(man.GetFighter()->AddStatus(kWine, 1, other));
    EXPECT_TRUE(man.GetFighter()->AddStatus(kWine, 1, man));
}

TEST_F(FighterTest, WhatStrengthensThePlayerIsSeenWhileItLasts) {
    constexpr int kTown = 7;
    EnterMap(kTown);
    LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const std::string before = GameEffectMgr::PrintEffects();
    player.Features().m_sMainRoleBuff.sMainRoleBuff[0] = {
        .nStatusID = 901, .nActualTime = 1800, .dwRealStartTime = CServerTime::Instance()->GetNowTime()};
    // No effect is asked for here: the buff in the record is noticed while frames run. It starts
    // now with 1800 to go, so it can't run out before the check.
    Run(1.2);
    EXPECT_NE(GameEffectMgr::PrintEffects(), before);
    player.Features().m_sMainRoleBuff = {};
    Run(1.2);
    EXPECT_EQ(GameEffectMgr::PrintEffects(), before);
}

TEST_F(FighterTest, ThePlayersBodyIsAsStrongAsItsRecord) {
    LocalPlayer& player = *GameMain::m_GameMainPlayer;
    CMainRolePlayer body(player.GetUid());
    // The addresses are compared, not the values: the body reads the player's own record and holds
    // no copy that could fall behind.
    EXPECT_EQ(&body.GetFighter()->Info().m_sFightLV2, &player.Record().baseinfo.fight);
    FillTable<CcharmodulusTable>("1,150,50,30\n");
    FillTable<CUpBaseAttrTable>("2,a,,,,,,,,,,,,,20,,,,,,,,,,,,,,,,,,,,\n");
    player.Record().baseinfo.aptotic.usProfession = 1;
    // Emptied first, so that the 1000 health is the one thing that counts. The assignment works in
    // place, so the record keeps its address.
    player.Record().baseinfo.fight = {};
    player.Record().baseinfo.fight.sHPMax.nbase = 1000;
    EXPECT_EQ(FightingPower::GetFightingPowerData(player), 480u);
    m_server.Push({WriteMessage(MsgCharAttrChanged{.iChangeCount = 1, .changes = {{6, 0, {0, 100}}}},
                                {static_cast<std::int16_t>(player.GetUid())})});
    // Attack 100 raises the power from 480 to 580. It has to arrive in the visible part of the
    // record by way of the message alone, without a call from here.
    EXPECT_TRUE(Until([&player] { return player.Record().visual.fightPower.m_Player == 580; }));
}

TEST_F(FighterTest, TheUsualBlowTakesItsTime) {
    TestItems items;
    items.Add<CItemSkill>(1000, enumItemType::ITEMTYPE_SKILL, "拳",
                          [](CItemSkill& skill) { skill.ustPrepTime = 1250; });
    items.Add<CItemSkill>(1001, enumItemType::ITEMTYPE_SKILL, "气",
                          [](CItemSkill& skill) { skill.stSkillType = 1; });
    CItemDetail::GetTheItemDetail()->Load(items.File());
    CBiology wolf(1, tEntity_Class::tEntity_Class_Monster);
    Fighter& fighter = *wolf.GetFighter();
    EXPECT_FALSE(fighter.SetAttackSkill(1001));  // nobody strikes with that
    EXPECT_EQ(fighter.GetAttackSkillID(), 0);
    // Skill 0 means the usual blow, which becomes 1000 at level 1; the 5 is ignored. The refused
    // 1001 before it left no skill set.
    ASSERT_TRUE(fighter.SetAttackSkill(0, 5));
    EXPECT_EQ(fighter.GetAttackSkillID(), 1000);
    EXPECT_EQ(fighter.GetAttackSkillLv(), 1);
    // Time adds up over the calls: 1 second is less than the 1250 milliseconds of the skill, and
    // 0.25 more reaches it exactly. After the reset one second is too little again.
    EXPECT_FALSE(fighter.UpdateActionValue(1));
    EXPECT_TRUE(fighter.UpdateActionValue(0.25));
    fighter.ResetActionValue();
    EXPECT_FALSE(fighter.UpdateActionValue(1));
}

TEST_F(FighterTest, WhoFightsWhom) {
    constexpr auto kMonster = tEntity_Class::tEntity_Class_Monster;
    CBiology me(1, tEntity_Class::tEntity_Class_Player), near(2, kMonster), far(3, kMonster),
        other(4, kMonster);
    near.Walk().Warp({0, 2});
    far.Walk().Warp({0, 5});
    other.Walk().Warp({0, 1});
    FightTargets& targets = me.GetFighter()->Targets();
    // The far one is named twice but kept once, and being first it becomes the current target
    // although another is nearer.
    targets.SetTargets({&far, &near, &far});
    EXPECT_EQ(targets.Targets().size(), 2u);
    EXPECT_EQ(targets.Target(), &far);
    EXPECT_EQ(targets.FindNearestTargetInTargets(me), &near);
    for (CBiology* enemy : {&near, &far}) enemy->GetFighter()->Targets().SetTarget(&me);
    const std::vector<CBiology*> all{&far, &other, &near};
    // The fourth creature is nearest, at 1, but hasn't made the player its target, so the answer
    // is the one at 2.
    EXPECT_EQ(FightTargets::GetNearesetBiologyInAttacker(me, all), &near);
    // Death is looked up when asking: nothing is updated between setting the flag and the next
    // answer, and the dead are passed over without being taken out.
    near.m_bKilled = true;
    EXPECT_EQ(FightTargets::GetNearesetBiologyInAttacker(me, all), &far);
    EXPECT_EQ(targets.FindNearestTargetInTargets(me), &far);
    far.m_bKilled = true;
    EXPECT_EQ(targets.Target(), nullptr);
    EXPECT_EQ(targets.FindNearestTargetInTargets(me), nullptr);

    EXPECT_TRUE(other.GetFighter()->CanBalance());
    other.GetFighter()->SetArenaStatus(emArenaStatus::emArnST_Ready);
    EXPECT_FALSE(other.GetFighter()->CanBalance());
    const Vec2 place = other.GetPlace(), beside = place + Vec2(0, 1);
    // While the arena is getting ready the order to walk has no effect, even after half a second.
    // It is given again once the fight begins.
    other.MoveToPos(beside);
    other.Update({.delta = 0.5});
    EXPECT_EQ(other.GetPlace(), place);
    other.GetFighter()->SetArenaStatus(emArenaStatus::emArnST_Fight);
    EXPECT_TRUE(other.GetFighter()->CanBalance());
    other.MoveToPos(beside);
    other.Update({.delta = 0.5});
    EXPECT_NE(other.GetPlace(), place);
}

}  // namespace
