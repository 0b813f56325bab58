/*
 * Drives creatures through their states and checks what follows what, how long it lasts and what
 * may interrupt it. Commands are queued by PushCommand or by calls such as RestoreAttack and
 * DoStrike, and take effect when the creature manager updates, so the tests let time pass between
 * a command and its check. A state picks its successor when it ends, by what the creature was
 * doing before or by flags such as m_bKilled. Further tests cover hindrances, effects and the
 * scale that a skill gives the body.
 */
#include "Brisol/world/ObjectState.h"

#include <gtest/gtest.h>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/CSoul.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "platform/World.h"
#include "support/TableText.h"
#include "support/TestItems.h"
#include "support/WindowFixture.h"

namespace {

/// Two creatures without models on open ground, whose clips are thus over at once.
class ObjectStateTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        m_wolf = &Add(1, tEntity_Class::tEntity_Class_Monster, {0, 0});
        m_man = &Add(2, tEntity_Class::tEntity_Class_Player, {10, 0});
    }
    void TearDown() override {
        Creatures::Instance()->Clean();
        WindowFixture::TearDown();
    }
    static CBiology& Add(std::int64_t uid, tEntity_Class kind, Vec2 place) {
        CBiology& creature = Creatures::Instance()->Add(std::make_unique<CBiology>(uid, kind));
        creature.Walk().Warp(place);
        return creature;
    }
    /// In steps of a frame of a tenth of a second.
    void Live(double seconds) {
        // Rounding keeps a product such as (1.3 - 0.1) * 10 from losing a step when it comes out
        // just below 12.
        for (int i = 0; i < std::lround(seconds * 10); ++i) {
            Frame(0.1);
            Creatures::Instance()->Update(World::Get().Time());
        }
    }
    /// Has been commanded, and has had time to do it.
    void Do(StateID command) {
        // True only means that the command was queued; whether the state was entered must be
        // checked apart, as with the strike during a blow below.
        EXPECT_TRUE(m_wolf->PushCommand(command));
        Live(0.1);
    }

    Ref<CBiology> m_wolf, m_man;
};

TEST_F(ObjectStateTest, OneThingLeadsToTheNext) {
    struct Case {
        StateID command, next;
    };
    // The same wolf goes through all cases, so their order counts. Weapon switches between two
    // stances: after the strike's BattleIng it leads to Stand, and the next time from Stand to
    // BattleIng.
    for (const auto& [command, next] :
         {Case{StateID::Riding, StateID::Stand}, Case{StateID::Reving, StateID::Stand},
          Case{StateID::EnterSceneJoy, StateID::Stand}, Case{StateID::Born, StateID::Stand},
          Case{StateID::Strike, StateID::BattleIng}, Case{StateID::Weapon, StateID::Stand},
          Case{StateID::Weapon, StateID::BattleIng}, Case{StateID::Down, StateID::BattleIng},
          Case{StateID::Dance, StateID::Dance}, Case{StateID::Shake, StateID::Shake}}) {
        Do(command);
        EXPECT_TRUE(m_wolf->IsInState(command)) << static_cast<int>(command);
        Live(0.3);
        EXPECT_TRUE(m_wolf->IsInState(next)) << static_cast<int>(command);
    }
    Do(StateID::Blow);
    Do(StateID::Strike);
    EXPECT_FALSE(m_wolf->IsInState(StateID::Strike));
    // The flag alone leads to the death, without a command. While it is set an order to stand
    // changes nothing, and once it is cleared the wolf gets up by itself.
    m_wolf->m_bKilled = true;
    Live(0.2);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Die));
    Do(StateID::Stand);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Die));
    m_wolf->m_bKilled = false;
    Live(0.4);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Stand));
}

TEST_F(ObjectStateTest, CommandsWaitForTheNextUpdate) {
    Live(0.1);
    EXPECT_TRUE(m_man->PushCommand(StateID::Dance));
    EXPECT_FALSE(m_man->IsInState(StateID::Dance));
    EXPECT_TRUE(m_man->PushCommand(StateID::Shake));  // the last one counts
    Live(0.1);
    EXPECT_TRUE(m_man->IsInState(StateID::Shake));
    // Nothing takes the place of a death.
    EXPECT_TRUE(m_man->PushCommand(StateID::Die));
    EXPECT_FALSE(m_man->PushCommand(StateID::Dance));
    // Some commands close the frame for those after them, and none counts three times.
    Live(0.1);
    // A Move is taken twice and then refused. It has also closed the frame, so the Dance after it
    // is refused even though it is the first; after the next update it is taken again.
    for (const bool isTaken : {true, true, false}) EXPECT_EQ(m_wolf->PushCommand(StateID::Move), isTaken);
    EXPECT_FALSE(m_wolf->PushCommand(StateID::Dance));
    Live(0.1);
    for (const bool isTaken : {true, true, false}) EXPECT_EQ(m_wolf->PushCommand(StateID::Dance), isTaken);
}

TEST_F(ObjectStateTest, WhoComesBackAtTheLastMomentIsSeenAgain) {
    // Leaving hides the figure at first and removes the creature later. Coming back in between
    // must both show it and call off the removal, else the Ref would be false at the end.
    m_man->LeaveScene();
    Live(0.2);
    EXPECT_FALSE(m_man->GetFigure().Root().ActiveSelf());
    m_man->OnMsgEnterMySight();
    Live(0.3);
    ASSERT_TRUE(m_man);
    EXPECT_TRUE(m_man->GetFigure().Root().ActiveSelf());
}

TEST_F(ObjectStateTest, WhoFollowsStaysNearUntilTheOtherIsGone) {
    EXPECT_TRUE(m_wolf->PushCommand(StateID::Follow, *m_man));
    Live(3);
    // The wolf stops 1.5 metres short of the man at x 10. It keeps following after that, so it
    // also comes after him when he is moved.
    EXPECT_NEAR(m_wolf->GetPlace().x, 8.5f, 0.1f);
    m_man->Walk().Warp({10, 6});
    Live(3);
    EXPECT_NEAR(glm::distance(m_wolf->GetPlace(), m_man->GetPlace()), 1.5f, 0.1f);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Follow));
    EXPECT_TRUE(m_wolf->MoveToPos({0, 0}));  // an order
    Live(3);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(0, 0));
    EXPECT_TRUE(m_wolf->PushCommand(StateID::Follow, *m_man));
    // This removes the man, so m_man must not be used from here on. The follower has to notice
    // that its target is gone.
    Creatures::Instance()->DeleteBiology(2);
    Live(0.5);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Stand));
}

TEST_F(ObjectStateTest, ATalkEndsWhenTheOtherWalksAway) {
    EXPECT_TRUE(m_wolf->PushCommand(StateID::Navigate, *m_man));
    Live(3);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Dialog));
    m_man->Walk().Warp({10, 6});
    Live(0.2);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Stand));

    // A soul is a target that marks a place. It vanishes when the wolf gets there, which the false
    // Ref shows.
    const Ref<CSoul> soul = &CSoul::At({0, 6});
    EXPECT_TRUE(m_wolf->PushCommand(StateID::Navigate, *soul));
    Live(4);
    EXPECT_FALSE(soul);
    EXPECT_LT(glm::distance(m_wolf->GetPlace(), Vec2(0, 6)), 1.7f);

    // This one carries a state, which the wolf takes on when it arrives.
    const Ref<CSoul> square = &CSoul::At({0, 0}, 0, StateID::Dance);
    EXPECT_TRUE(m_wolf->PushCommand(StateID::Navigate, *square));
    Live(4);
    EXPECT_FALSE(square);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Dance));
}

TEST_F(ObjectStateTest, ABlowOnTheWayOnlyHoldsUp) {
    CClientSkillPair skill;
    skill.m_fcastActionBeginTime = 0.5f;
    const Ref<CSoul> soul = &CSoul::At({0, 6});
    EXPECT_TRUE(m_wolf->PushCommand(StateID::Navigate, *soul));
    Live(0.5);
    EXPECT_TRUE(m_wolf->RestoreAttack(skill));
    // The blow and the stop interrupt the walk, but the aim is kept: after the blow the wolf goes
    // on until it reaches the soul.
    m_wolf->Walk().Stop();
    Live(4);
    EXPECT_FALSE(soul);
    // Who has gone elsewhere meanwhile stays there.
    const Ref<CSoul> other = &CSoul::At({0, 0});
    EXPECT_TRUE(m_wolf->PushCommand(StateID::Navigate, *other));
    Live(0.1);
    // An order to go elsewhere drops the aim. The blow that follows must not bring it back, so the
    // wolf stays at (6, 6) and doesn't return to the soul.
    EXPECT_TRUE(m_wolf->MoveToPos({6, 6}));
    Live(3);
    EXPECT_TRUE(m_wolf->RestoreAttack(skill));
    Live(3);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(6, 6));
}

TEST_F(ObjectStateTest, EffectsWithoutATimeEndWithTheBlow) {
    FillTable<CEffectTable>("814,0,glow,2,,,,0,\n815,0,flash,1,9,,,0,\n");
    CClientSkillPair skill;
    skill.eAttackType = SkillAttackType::eST_BindAttack;
    skill.m_fcastActionBeginTime = 0.2f;
    // The list of effects is shared, so any left from before would count as shown.
    GameEffectMgr::DeleteAllEffect();
    const auto shown = [] { return !GameEffectMgr::PrintEffects().empty(); };
    // The order matters: 815 outlasts its blow and would still be shown at the start of another
    // round.
    for (const float effect : {814.0f, 815.0f}) {
        skill.m_fcastEffect = effect;
        EXPECT_TRUE(m_wolf->RestoreAttack(skill));
        // The effect comes with the end of the wind-up at 0.2 seconds, so nothing may be seen
        // after 0.1.
        Live(0.1);
        EXPECT_FALSE(shown());
        Live(0.5);
        Frame();
        EXPECT_EQ(shown(), effect == 815);
    }
}

TEST_F(ObjectStateTest, ADashEndsAtItsPlaceUnlessOneDies) {
    CClientSkillPair roll;
    roll.lstHitTime = {0.1f};
    EXPECT_TRUE(m_wolf->DoDodge({5, 0}, roll));
    Live(0.1);
    // A strike doesn't break off the dash. The figure is hidden on the way and must be active
    // again at the end.
    m_wolf->DoStrike("");
    Live(0.2);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Dodge));
    EXPECT_FALSE(m_wolf->GetFigure().Root().ActiveSelf());
    Live(1);
    EXPECT_TRUE(m_wolf->IsInState(StateID::BattleIng));
    EXPECT_TRUE(m_wolf->GetFigure().Root().ActiveSelf());
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(5, 0));
    EXPECT_TRUE(m_wolf->DoDodge({0, 0}, roll));
    Live(0.1);
    // Death is what cuts a dash short.
    m_wolf->m_bKilled = true;
    Live(0.1);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Die));
}

TEST_F(ObjectStateTest, ABlowTakesAsLongAsItsTableSays) {
    CClientSkillPair skill;
    skill.m_fcastActionBeginTime = 0.5f;
    skill.m_fcastActionDuration = 0.4f;
    skill.m_uAttackActionLoopCount = 2;
    skill.m_strEndAttackAction = "NULL";
    // The state must still hold 0.1 seconds before the given time and be over 0.3 seconds after
    // it.
    const auto lasts = [&](StateID state, double seconds) {
        Live(seconds - 0.1);
        EXPECT_TRUE(m_wolf->IsInState(state)) << static_cast<int>(state);
        Live(0.4);
        EXPECT_FALSE(m_wolf->IsInState(state)) << static_cast<int>(state);
    };
    EXPECT_TRUE(m_wolf->RestoreAttack(skill));
    // 0.5 seconds of wind-up and two loops of 0.4 make 1.3. The end action "NULL" means none, so
    // the fighting stance follows at once.
    lasts(StateID::Attack, 1.3);
    EXPECT_TRUE(m_wolf->IsInState(StateID::BattleIng));

    skill.m_uAttackActionLoopCount = 0;
    skill.m_strEndAttackAction = "attacked";
    skill.m_fEndAttackHoldTime = 2;
    EXPECT_TRUE(m_wolf->RestoreAttack(skill));
    // Without loops only the wind-up of 0.5 is left, and a named end action adds EndAttack.
    lasts(StateID::Attack, 0.5);
    EXPECT_TRUE(m_wolf->IsInState(StateID::EndAttack));
    Do(StateID::Strike);
    Do(StateID::Stand);
    // Of the 2 seconds of holding, 0.3 passed in the check before and 0.2 with the two commands,
    // neither of which ended it. That leaves 1.5.
    lasts(StateID::EndAttack, 1.5);
    Do(StateID::EndAttack);  // after no blow
    Live(0.1);
    EXPECT_TRUE(m_wolf->IsInState(StateID::BattleIng));
}

TEST_F(ObjectStateTest, OthersDoWhatTheServerTells) {
    for (const std::uint32_t character : {0u, 77u}) {  // this client leads the first one
        CBiology& player = Creatures::Instance()->Add(std::make_unique<CPlayer>(3, character));
        EXPECT_TRUE(player.DoDodge({50, 0}, {}));
        Live(0.1);
        EXPECT_TRUE(player.PushCommand(StateID::Shake));
        // Both were in a dodge when the Shake came. The one that this client leads finishes it
        // first, while the other drops it at once.
        Live(0.1);
        EXPECT_EQ(player.IsInState(StateID::Shake), character != 0);
    }
}

TEST_F(ObjectStateTest, WhoIsStruckGoesOnWithItsWork) {
    EXPECT_TRUE(m_wolf->DoPick(2));
    Live(1);
    m_wolf->DoStrike("");
    Live(0.1);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Strike));
    // 1.8 seconds after it began the wolf picks again, and after 2.3 it is done. Had the strike
    // made the 2 seconds start anew, it would still be picking.
    Live(0.7);
    EXPECT_TRUE(m_wolf->IsInState(StateID::Pick));
    Live(0.5);
    EXPECT_FALSE(m_wolf->IsInState(StateID::Pick));
}

TEST_F(ObjectStateTest, WhoIsHeldCanOnlyBeStruck) {
    m_wolf->EnterHoldTime(1);
    // The order to move is taken but waits until the second of holding is over, whereas the Dance
    // is refused outright.
    EXPECT_TRUE(m_wolf->MoveToPos({0, 5}));
    EXPECT_FALSE(m_wolf->PushCommand(StateID::Dance));
    m_wolf->DoStrike("");
    Live(0.8);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(0, 0));
    Live(2);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(0, 5));
}

TEST_F(ObjectStateTest, WhoDiesOfABlowFliesOff) {
    // The flag must be set before the strike, which then throws the body through the air: it
    // rises, lands at height 0 and lies 2 metres further along z.
    m_wolf->m_bKilled = true;
    m_wolf->DoStrike("", {0, 2}, 0.5f);
    Live(0.3);
    EXPECT_GT(m_wolf->GetPos().y, 0.2f);
    Live(1);
    EXPECT_EQ(m_wolf->GetPos().y, 0);
    EXPECT_NEAR(m_wolf->GetPlace().y, 2, 0.01f);
}

TEST_F(ObjectStateTest, ConfusionHoldsNobody) {
    constexpr int kDaze = 2403;
    TestItems items;
    items.Add<CItemStatus>(kDaze, enumItemType::ITEMTYPE_STATUS, "晕", [](CItemStatus& status) {
        status.iDurationTime = 2000;
        status.bHunLuan = true;
    });
    // The status is known by its number alone, so its definition has to be loaded before it is
    // added.
    CItemDetail::GetTheItemDetail()->Load(items.File());
    EXPECT_TRUE(m_man->MoveToPos({10, 9}));
    Live(0.2);
    ASSERT_TRUE(m_man->GetFighter()->AddStatus(kDaze, 1, *m_wolf));
    const Vec2 place = m_man->GetPlace();
    Live(0.5);
    EXPECT_FALSE(m_man->IsInState(StateID::Strike));
    EXPECT_NE(m_man->GetPlace(), place);
    EXPECT_TRUE(m_man->GetFighter()->Status().IsCanUseItem());
}

TEST_F(ObjectStateTest, OtherPlayersStaggerOnTheirWay) {
    EXPECT_TRUE(m_man->MoveToPos({10, 9}));
    Live(0.2);
    EXPECT_TRUE(m_man->IsInState(StateID::Move));
    m_man->DoStrike("");
    // The strike interrupts the walk but doesn't cancel it; the man still gets to his goal.
    Live(3);
    EXPECT_EQ(m_man->GetPlace(), Vec2(10, 9));
}

TEST(BiologyStatusTest, TheLatestHindranceCounts) {
    using enum enumFilterStatus;
    CBiologyStatusControl control;
    control.ExtendActionStatusTime(50);
    EXPECT_EQ(control.Status(), efs_Normal);
    control.Enter(efs_LoseControl, 9);
    control.Enter(efs_ActionTime, 2);
    control.Process(0.5);
    control.ExtendActionStatusTime(50);  // by a second, but not beyond its whole length
    // Of 2 seconds 1.5 are left after the first step. 50 percent of 2 adds one, but 2.5 is cut to
    // 2, so 0.25 remains here. When that is used up the state is normal: the older hindrance of 9
    // seconds was replaced and doesn't return.
    control.Process(1.75);
    EXPECT_EQ(control.Status(), efs_ActionTime);
    control.Process(0.25);
    EXPECT_EQ(control.Status(), efs_Normal);
}

TEST_F(ObjectStateTest, ASkillMakesTheBodyLargerForAMoment) {
    CClientSkillPair skill;
    // Pairs of time and percent. The 50 is added to the scale and doesn't multiply it: 0.5 becomes
    // 1, not 0.75. The last value holds until the skill ends after a second, and then the old
    // scale returns.
    skill.m_BodyScaleEffect = {{0, 0}, {0.5f, 50}};
    skill.m_bApplyCurve = true;
    skill.m_fcastActionDuration = 1;
    skill.m_uAttackActionLoopCount = 1;
    m_wolf->GetFigure().SetScale(0.5f);
    const auto size = [this] { return m_wolf->GetFigure().Root().Scale().x; };
    EXPECT_TRUE(m_wolf->RestoreAttack(skill));
    Live(0.4);
    EXPECT_GT(size(), 0.7f);
    Live(0.4);
    EXPECT_FLOAT_EQ(size(), 1);
    Live(0.6);
    EXPECT_FLOAT_EQ(size(), 0.5f);
}

}  // namespace
