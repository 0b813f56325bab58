/*
 * Checks when blows and damage told by the server are felt in the world: numbers rising, hit
 * points falling, creatures turning, being pushed or striking back. Messages mostly go straight
 * into NetworkUtility, with the one who acts in the header, and then the game runs for a given
 * time. Blows wait for the moment they strike home, while plain damage shows at once. Where the
 * client itself has to report something, the test reads what the server received.
 */
#include <gtest/gtest.h>

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/SkillUse.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/draw/Atlas.h"
#include "platform/ui/Sprite.h"
#include "support/GameFixture.h"

namespace {

/// In a town, where somebody else stands beside the player.
class WorldFightsTest : public GameFixture {
protected:
    // 16 bits wide because it also goes into the object field of a message header.
    static constexpr std::int16_t kOther = 900;
    void SetUp() override {
        constexpr int kTown = 7;
        GameFixture::SetUp();
        EnterMap(kTown);
        Creatures::Instance()
            ->Add(std::make_unique<CBiology>(kOther, tEntity_Class::tEntity_Class_Monster))
            .Walk()
            .Warp({24, 18});
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    /// Numbers that are there.
    static std::size_t Numbers() {
        // Each number is a UIHUDEffect below the manager's owner, so counting those tells how many
        // are showing.
        return GameHUDMgr::getSingleton()->Owner()->AllBelow<UIHUDEffect>().size();
    }
    template <typename T>
    static void Hear(const T& message, std::int16_t who) {
        // Goes round the server and the connection, so the message has been handled when this
        // returns. It must count as handled even if nobody has the number who.
        EXPECT_TRUE(NetworkUtility::ProcessMsg(WriteMessage(message, {.object = who})));
    }
};

TEST_F(WorldFightsTest, ABlowTurnsToItsTargetAndIsFeltWhenItStrikesHome) {
    MsgSeeAttack3 blow{.ustSkillID = 1000};
    blow.results.push_back(
        {.stTargetWho = Me().GetUid(), .stAttackerWho = kOther, .stTagNum = 12, .nTagHp = 50});
    // The count is sent apart from the list, so it has to be set to match whenever results are
    // added.
    blow.stResultNum = 1;
    Hear(blow, 999);  // nobody
    Hear(blow, kOther);
    Run(0.2);
    // 0.2 seconds in, the swing hasn't landed yet.
    EXPECT_EQ(Numbers(), 0u);
    Run(1);
    EXPECT_EQ(Numbers(), 1u);
    const CBiology& wolf = *Creatures::Instance()->FindBiology(kOther);
    // 180 and -180 are the same direction, hence the absolute value.
    EXPECT_NEAR(std::abs(wolf.Walk().Heading()), 180, 1);
    // Who is struck doesn't just stand there.
    ASSERT_TRUE(Until([] { return Me().Body()->IsInState(StateID::BattleIng); }));  // it has struck back
    // With no target set, DoStrike still has to bring the player up to the wolf.
    Me().Body()->Targets().SetTarget(nullptr);
    Me().Body()->DoStrike();
    EXPECT_TRUE(Until([&] { return glm::distance(Me().Body()->GetPlace(), wolf.GetPlace()) < 1.1f; }));
}

TEST_F(WorldFightsTest, TheOwnBlowHasBeenSeenBeforeTheServerTellsOfIt) {
    MsgSeeAttack3 blow{.ustSkillID = 1000};
    blow.results.push_back({.stTargetWho = kOther, .stTagNum = 12});
    blow.stResultNum = 1;
    Hear(blow, static_cast<std::int16_t>(Me().GetUid()));
    // Told of his own blow while no cast is going on, the player doesn't swing a second time; just
    // the number appears.
    EXPECT_FALSE(Me().Body()->IsInState(StateID::Attack));
    Run(1);
    EXPECT_EQ(Numbers(), 1u);
}

TEST_F(WorldFightsTest, TheOwnBlowIsFeltWhenItStrikesHomeHoweverLateTheServerAnswers) {
    ASSERT_TRUE(Me().Body()->Skills().SetNormalAttackParam());
    Run(0.1);
    ASSERT_TRUE(Me().Body()->Skills().Cast());
    // Read while the cast is there; it sets how long the rest of the test runs.
    const double latest = Me().Body()->Skills().Cast()->m_fLatestHit;
    Run(0.2);
    MsgSeeAttack3 blow{.ustSkillID = 1000};
    blow.results.push_back({.stTargetWho = kOther, .stTagNum = 12});
    blow.stResultNum = 1;
    Hear(blow, static_cast<std::int16_t>(Me().GetUid()));
    EXPECT_EQ(Numbers(), 0u);
    // 0.1 + 0.2 + (latest - 0.1) makes latest + 0.2 seconds since the start, just past the last
    // moment the blow can land.
    Run(latest - 0.1);
    EXPECT_EQ(Numbers(), 1u);
}

TEST_F(WorldFightsTest, TheServerHearsWhereABlowHasLeftAMonster) {
    CBiology& wolf = *Creatures::Instance()->FindBiology(kOther);
    CClientSkillPair push;
    // A reaction that moves whoever is hit by 1.
    push.m_listHitPointReAction.emplace_back().m_ListFeedbackParam.emplace_back().m_fTranslate = 1;
    const SAttTargetResult blow{.stTargetWho = kOther, .stAttackerWho = Me().GetUid(), .stTagNum = 5};
    const auto reports = [this] {
        // What the client has sent must reach the server before it is counted.
        Settle();
        return m_server.Received(Msg_C_S_Req_ChangeMonsterPos::kMsg.type);
    };
    const Vec2 place = wolf.GetPlace();
    wolf.GetWounds().AddDamageResult(blow, 0, &push);
    Run(0.1);
    EXPECT_FALSE(wolf.PushCommand(StateID::Dance));  // it is held
    Run(0.3);
    // After 0.4 seconds the push is over and has covered its whole distance of 1.
    EXPECT_NEAR(glm::distance(wolf.GetPlace(), place), 1, 0.01);
    ASSERT_EQ(reports().size(), 1u);
    Msg_C_S_Req_ChangeMonsterPos report;
    // The message begins with its header, which is skipped. The view reads from the temporary list
    // that reports returns, so it may be used only within this statement.
    ReadBody(ByteView(reports()[0]).subspan(wire_size<MsgHeader>), report);
    EXPECT_EQ(report.nCount, 1);
    // Places travel as whole thousandths, so a difference of 1 is rounding.
    EXPECT_NEAR(static_cast<float>(report.info[0].fZ), wolf.GetPos().z * 1000, 1);
    EXPECT_EQ(report.info[0].fFreezeTime, 200);
    // Two in a row: that the first one has an end is told with the second.
    wolf.GetWounds().AddDamageResult(blow, 0, &push);
    wolf.GetWounds().AddDamageResult(blow, 0.1);
    Run(0.4);
    // One report from the first push and two from this pair.
    EXPECT_EQ(reports().size(), 3u);
}

TEST_F(WorldFightsTest, ABlowWhoseMissileIsLostCountsAllTheSame) {
    constexpr std::int16_t kArcher = 901;
    CBiology& wolf = *Creatures::Instance()->FindBiology(kOther);
    // 50 less the 12 of the shot gives the 38 the message names as what is left.
    wolf.GetWounds().SetHp(50, 50);
    Creatures::Instance()
        ->Add(std::make_unique<CBiology>(kArcher, tEntity_Class::tEntity_Class_Monster))
        .Walk()
        .Warp({24, 40});
    MsgSeeAttack3 shot{.ustSkillID = 1002};
    shot.results.push_back({.stTargetWho = kOther, .stTagNum = 12, .nTagHp = 38});
    shot.stResultNum = 1;
    Hear(shot, kArcher);
    Run(0.3);
    // The archer is 40 - 18 = 22 away, so after 0.3 seconds the missile is still flying.
    EXPECT_EQ(wolf.GetWounds().GetHp(), 50);
    // With the archer gone his missile can't arrive any more. The hit points must drop to what the
    // server said all the same, but the wolf doesn't flinch.
    Creatures::Instance()->DeleteBiology(kArcher);
    Run(0.1);
    EXPECT_EQ(wolf.GetWounds().GetHp(), 38);
    EXPECT_FALSE(wolf.IsInState(StateID::Strike));
}

TEST_F(WorldFightsTest, WhatIsToldOfABlowThatGoesOnJoinsIt) {
    CBiology& wolf = *Creatures::Instance()->FindBiology(kOther);
    MsgSeeAttack3 blow{.ustSkillID = 1000};
    blow.results.push_back(
        {.stTargetWho = Me().GetUid(), .stAttackerWho = kOther, .stTagNum = 12, .nTagHp = 50});
    blow.stResultNum = 1;
    Hear(blow, kOther);
    Run(0.1);
    ASSERT_TRUE(wolf.Cast() && wolf.IsInState(StateID::Attack));
    const double begin = wolf.Cast()->m_fBeginTime;
    Hear(blow, kOther);
    // The same message during the attack neither starts the swing again nor adds its result twice.
    EXPECT_EQ(wolf.Cast()->m_fBeginTime, begin);
    EXPECT_EQ(wolf.Cast()->m_listResult.size(), 1u);
}

TEST_F(WorldFightsTest, ARobotIsStruckOnceByEachAtATime) {
    CBiology& robot = Creatures::Instance()->Add(std::make_unique<CPlayerRobotMonster>(902, 1));
    const SAttTargetResult blow{.stTargetWho = 902, .stAttackerWho = kOther, .stTagNum = 5};
    EXPECT_TRUE(robot.GetWounds().AddDamageResult(blow, 1));
    // The same attacker at the same time 1 is refused; at 1.5 it counts as another blow.
    EXPECT_FALSE(robot.GetWounds().AddDamageResult(blow, 1));
    EXPECT_TRUE(robot.GetWounds().AddDamageResult(blow, 1.5));
}

TEST_F(WorldFightsTest, DamageWithoutABlowIsFeltAtOnce) {
    MsgSeeDamage damage;
    damage.results.push_back({.stTargetWho = kOther, .stTagNum = -5});
    // Nobody has the number 999, so this result shows nothing and one number remains.
    damage.results.push_back({.stTargetWho = 999, .stTagNum = 5});
    damage.stResultNum = 2;
    Hear(damage, 0);
    Run(0.1);
    EXPECT_EQ(Numbers(), 1u);
    // The atlas holds just the sprite for a 7, the digit that the damage below needs.
    Atlas::Register(
        "ui", Atlas::Read("<atlas><sprite name='monster_vs_player7' width='9' height='9'/></atlas>", {}, ""));
    const std::int64_t me = Me().GetUid();
    // Only the first entry changes, so the count of 2 still fits.
    damage.results[0] = {.stTargetWho = me, .stAttackerWho = kOther, .stTagNum = 7, .nTagHp = 50};
    Hear(damage, 0);
    Run(0.1);
    const std::vector<Sprite*> digits = GameHUDMgr::getSingleton()->Owner()->AllBelow<Sprite>(true);
    EXPECT_TRUE(std::any_of(digits.begin(), digits.end(),
                            [](const Sprite* digit) { return digit->SpriteName() == "monster_vs_player7"; }));
    // What is still felt there doesn't rise over a battle.
    GameHUDMgr::getSingleton()->DeleteAll();
    BattleState::IsFight = true;
    Hear(damage, 0);
    Run(0.1);
    // The flag is static and would stay set for later tests. No frame runs between this and the
    // count, so the result is the same.
    BattleState::IsFight = false;
    EXPECT_EQ(Numbers(), 0u);
    // Nothing is compared here: Hear expects both messages to be handled, and the frames after
    // them have to run through.
    Hear(MsgCastInefficacySkill{.ustSkillID = 1000}, kOther);
    Hear(MsgCastInefficacySkill{.ustSkillID = 4}, kOther);
    Run(0.1);
}

}  // namespace
