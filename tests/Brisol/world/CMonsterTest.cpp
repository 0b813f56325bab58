/*
 * Lets wolves live in the bamboo grove and checks how they stroll, fall, fight and go home. The
 * fixture waits until a wolf has come into sight, removes the other creatures that aren't players
 * and moves the player well away. Some tests watch that wolf, while others create monsters which
 * the client leads itself, through SetClientAI or with LocalVersion set. Table rows and static
 * flags changed for this are set again at the end of the test.
 */
#include "Brisol/world/CMonster.h"

#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/OwnMonsters.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "support/GameFixture.h"

namespace {

/// A player in the bamboo grove, where wolves are.
class CMonsterTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        constexpr int kGrove = 11;
        EnterMap(kGrove);
        ASSERT_TRUE(Until([] { return Wolf() != nullptr; }));
        // Uids are collected before anything is deleted, as deleting inside the loop would change
        // the list being read.
        Settle();
        std::vector<std::int64_t> others;  // may have something to say, too
        for (const auto& creature : Creatures::Instance()->All())
            if (creature.get() != Wolf() && !creature->IsPlayer()) others.push_back(creature->GetUid());
        for (const std::int64_t other : others) Creatures::Instance()->DeleteBiology(other);
        // At 30 from the wolf the player is out of its way; tests that need him closer move him
        // themselves.
        Me().Warp(Wolf()->GetPlace() + Vec2(0, 30));
        Run(0.1);
    }
    // Gives the first monster in the list, or null while there is none, which is what SetUp waits
    // on. It is searched for at each call, so once that monster is deleted it may give another or
    // null.
    static CMonster* Wolf() {
        for (const auto& creature : Creatures::Instance()->All())
            if (auto* monster = dynamic_cast<CMonster*>(creature.get())) return monster;
        return nullptr;
    }
    static Walker& Me() { return GameMain::m_GameMainPlayer->Body()->Walk(); }
};

TEST_F(CMonsterTest, ItStrollsAboutItsPlace) {
    const CMonster& wolf = *Wolf();
    const Vec2 place = wolf.GetPlace();
    float farthest = 0;
    bool stood = false, walked = false;
    // Up to 200 seconds in steps of 0.2, ended early once both states have been seen.
    for (int i = 0; i < 1000 && !(stood && walked); ++i) {  // it may think for long
        Run(0.2);
        farthest = std::max(farthest, glm::distance(wolf.GetPlace(), place));
        stood |= wolf.IsInState(StateID::Stand);
        walked |= wolf.IsInState(StateID::Move);
    }
    EXPECT_TRUE(stood && walked);
    EXPECT_LT(farthest, 5);
}

TEST_F(CMonsterTest, SweptOffItsFeetItGetsUpAgain) {
    CMonster& wolf = *Wolf();
    wolf.m_isLed = true;
    wolf.Walk().Stop();
    Run(0.5);
    const Vec2 place = wolf.GetPlace();
    // The wolf is thrown away from the player, so he is put opposite a side with two free steps.
    // If several sides are free, the last one counts.
    for (const Vec2& away : {Vec2(0, 1), Vec2(1, 0), Vec2(0, -1), Vec2(-1, 0)})
        if (!SceneManager::GetInstance()->IsBlock(place + away) &&
            !SceneManager::GetInstance()->IsBlock(place + 2.0f * away))
            Me().Warp(place - away);
    wolf.Simualtion(*GameMain::m_GameMainPlayer->Body());
    // Die is a passing state here: the wolf lies there after being moved more than 1, and then
    // stands up.
    EXPECT_TRUE(Until([&] { return wolf.IsInState(StateID::Die); }));
    EXPECT_GT(glm::distance(wolf.GetPlace(), place), 1);
    EXPECT_TRUE(Until([&] { return wolf.IsInState(StateID::Stand); }));
}

TEST_F(CMonsterTest, WithoutAServerItStrikesBackAndGoesHome) {
    constexpr std::int32_t kWolf = 2001;
    auto& row = const_cast<CMonsterPair&>(*CMonsterTable::Instance()->Find(kWolf));
    // Gives the wolf a skill to strike with by changing the shared row, whose rate is set to 0
    // again at the end.
    row.iSkillID[0] = 1001;
    row.stSkillRate[0] = 100;
    Creatures& all = *Creatures::Instance();
    CPlayerRobotMonster& enemy = GamePlayerMgr::CreatePlayerRobot(0, Wolf()->GetPlace() + Vec2(0, 5));
    enemy.GetWounds().SetHp(12, 100);
    auto& wolf = all.Add(std::make_unique<CMonster>(all.NewId(), 0, kWolf));
    wolf.Walk().Warp(Wolf()->GetPlace());
    // From here the wolf decides for itself. It still leaves the enemy alone until it is hurt, as
    // the unchanged health of 12 shows.
    wolf.SetClientAI();
    const Vec2 home = wolf.GetPlace();
    Run(1);
    EXPECT_EQ(enemy.GetWounds().GetHp(), 12);  // nobody has done anything to it
    // The result names the enemy as the attacker, and that is what makes the wolf turn on it.
    wolf.GetWounds().AddDamageResult(
        {.stTargetWho = wolf.GetUid(), .stAttackerWho = enemy.GetUid(), .stTagNum = 1, .nTagHp = 49}, 0);
    const Ref<CBiology> beaten(&enemy);
    EXPECT_TRUE(Until([&] { return !beaten; }));
    // With the enemy gone, the wolf goes back to about where it was before the fight.
    EXPECT_TRUE(Until([&] { return glm::distance(wolf.GetPlace(), home) < 3; }));
    row.stSkillRate[0] = 0;
}

TEST_F(CMonsterTest, WithoutAServerTheCampIsFoughtFirstAndThenThePlayer) {
    constexpr std::int32_t kWolf = 2001, kCamp = 2013 /* a box */, kGuard = 2002;
    // Without LocalVersion the client creates no monsters, so the call gives null.
    EXPECT_EQ(GameMonsterMgr::CreateMonsterToScenes(kWolf, {24, 24}, 0), nullptr);
    Creatures::Instance()->DeleteBiology(Wolf()->GetUid());
    GlobleConfig::LocalVersion = true;
    // Names the kind of monster that the others fight first. The wolf goes for the guard 3 away,
    // and for the player once the guard is gone.
    OwnMonsters::SetMonsterCamp(kGuard);
    const Vec2 place = GameMain::m_GameMainPlayer->Body()->GetPlace() + Vec2(0, 20);
    // Held by Ref, so that each becomes empty when its monster is deleted and the waits below can
    // see it.
    const Ref<CMonster> guard = GameMonsterMgr::CreateMonsterToScenes(kGuard, place, 0);
    const Ref<CMonster> wolf = GameMonsterMgr::CreateMonsterToScenes(kWolf, place + Vec2(0, 3), 0);
    EXPECT_EQ(GameMonsterMgr::CreateMonsterToScenes(kCamp, place, 0), nullptr);  // it fights nobody
    ASSERT_TRUE(guard && wolf);
    EXPECT_TRUE(Until([&] { return wolf->GetFighter()->Targets().Target() == guard.Get(); }));
    guard->SelfMurder();
    EXPECT_TRUE(Until([&] { return !guard; }));
    EXPECT_TRUE(
        Until([&] { return wolf->GetFighter()->Targets().Target() == GameMain::m_GameMainPlayer->Body(); }));
    wolf->SelfMurder();
    EXPECT_TRUE(Until([&] { return !wolf; }));
    EXPECT_TRUE(GameMain::m_GameMainPlayer->Body()->Automatic().InterruptAutoBattle());  // all are beaten
    // Both values are static and would otherwise carry over into whatever runs next.
    OwnMonsters::SetMonsterCamp(0);
    GlobleConfig::LocalVersion = false;
}

}  // namespace
