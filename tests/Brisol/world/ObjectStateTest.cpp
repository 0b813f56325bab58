#include "Brisol/world/ObjectState.h"

#include <gtest/gtest.h>

#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/CSoul.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "support/TableText.h"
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
    static void Live(double seconds) {
        for (int i = 0; i < std::lround(seconds * 10); ++i) Creatures::Instance()->Update({.delta = 0.1});
    }

    ObjectState& State() { return m_wolf->State(); }

    Ref<CBiology> m_wolf, m_man;
};

TEST_F(ObjectStateTest, OneThingLeadsToTheNext) {
    struct Case {
        StateID command, next;
    };
    for (const auto& [command, next] :
         {Case{StateID::Riding, StateID::Stand}, Case{StateID::Reving, StateID::Stand},
          Case{StateID::EnterSceneJoy, StateID::Stand}, Case{StateID::Born, StateID::Stand},
          Case{StateID::Strike, StateID::BattleIng}, Case{StateID::Weapon, StateID::Stand},
          Case{StateID::Weapon, StateID::BattleIng}, Case{StateID::Dance, StateID::Dance},
          Case{StateID::Shake, StateID::Shake}}) {
        EXPECT_TRUE(State().PushCommand(command));
        Live(0.1);
        EXPECT_TRUE(State().IsInState(next)) << static_cast<int>(command);
    }
    EXPECT_TRUE(State().PushCommand(StateID::Down));
    EXPECT_FALSE(State().PushCommand(StateID::Stand));  // gets up first
    Live(0.2);
    EXPECT_TRUE(State().IsInState(StateID::BattleIng));
    EXPECT_TRUE(State().PushCommand(StateID::Blow));
    EXPECT_FALSE(State().PushCommand(StateID::Strike));
    m_wolf->m_bKilled = true;
    Live(0.1);
    EXPECT_TRUE(State().IsInState(StateID::Die));
    EXPECT_FALSE(State().PushCommand(StateID::Stand));
    m_wolf->m_bKilled = false;
    Live(0.2);
    EXPECT_TRUE(State().IsInState(StateID::Stand));
}

TEST_F(ObjectStateTest, WhoFollowsStaysNearUntilTheOtherIsGone) {
    EXPECT_TRUE(State().PushCommand(StateID::Follow, *m_man));
    Live(3);
    EXPECT_NEAR(m_wolf->GetPlace().x, 8.5f, 0.1f);
    m_man->Walk().Warp({10, 6});
    Live(3);
    EXPECT_NEAR(glm::distance(m_wolf->GetPlace(), m_man->GetPlace()), 1.5f, 0.1f);
    EXPECT_TRUE(State().IsInState(StateID::Follow));
    EXPECT_TRUE(m_wolf->Walk().MoveTo({0, 0}));  // an order
    Live(3);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(0, 0));
    EXPECT_TRUE(State().PushCommand(StateID::Follow, *m_man));
    Creatures::Instance()->DeleteBiology(2);
    Live(0.3);
    EXPECT_TRUE(State().IsInState(StateID::Stand));
}

TEST_F(ObjectStateTest, ATalkEndsWhenTheOtherWalksAway) {
    EXPECT_TRUE(State().PushCommand(StateID::Navigate, *m_man));
    Live(3);
    EXPECT_TRUE(State().IsInState(StateID::Dialog));
    m_man->Walk().Warp({10, 6});
    Live(0.2);
    EXPECT_TRUE(State().IsInState(StateID::Stand));

    const Ref<CSoul> soul = &CSoul::At({0, 6});
    EXPECT_TRUE(State().PushCommand(StateID::Navigate, *soul));
    Live(4);
    EXPECT_FALSE(soul);
    EXPECT_LT(glm::distance(m_wolf->GetPlace(), Vec2(0, 6)), 1.7f);
}

TEST_F(ObjectStateTest, ABlowOnTheWayOnlyHoldsUp) {
    CClientSkillPair skill;
    skill.m_fcastActionBeginTime = 0.5f;
    const Ref<CSoul> soul = &CSoul::At({0, 6});
    EXPECT_TRUE(State().PushCommand(StateID::Navigate, *soul));
    Live(0.5);
    EXPECT_TRUE(State().Attack(skill));
    m_wolf->Walk().Stop();
    Live(4);
    EXPECT_FALSE(soul);
    // Who has gone elsewhere meanwhile stays there.
    const Ref<CSoul> other = &CSoul::At({0, 0});
    EXPECT_TRUE(State().PushCommand(StateID::Navigate, *other));
    Live(0.1);
    EXPECT_TRUE(m_wolf->Walk().MoveTo({6, 6}));
    Live(3);
    EXPECT_TRUE(State().Attack(skill));
    Live(3);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(6, 6));
}

TEST_F(ObjectStateTest, EffectsWithoutATimeEndWithTheBlow) {
    FillTable<CEffectTable>("814,0,glow,2,,,,0,\n815,0,flash,1,9,,,0,\n");
    CClientSkillPair skill;
    skill.eAttackType = SkillAttackType::eST_BindAttack;
    skill.m_fcastActionBeginTime = 0.2f;
    GameEffectMgr::DeleteAllEffect();
    const auto shown = [] { return !GameEffectMgr::PrintEffects().empty(); };
    for (const float effect : {814.0f, 815.0f}) {
        skill.m_fcastEffect = effect;
        EXPECT_TRUE(State().Attack(skill));
        Live(0.1);
        EXPECT_FALSE(shown());
        Live(0.1);
        Live(0.2);
        Frame();
        EXPECT_EQ(shown(), effect == 815);
    }
}

TEST_F(ObjectStateTest, ADashEndsAtItsPlaceUnlessOneDies) {
    CClientSkillPair roll;
    roll.lstHitTime = {0.1f};
    EXPECT_TRUE(State().Dodge({5, 0}, roll));
    EXPECT_FALSE(State().Strike(""));
    Live(0.3);
    EXPECT_TRUE(State().IsInState(StateID::Dodge));
    EXPECT_FALSE(m_wolf->GetFigure().Root().ActiveSelf());
    Live(1);
    EXPECT_TRUE(State().IsInState(StateID::BattleIng));
    EXPECT_TRUE(m_wolf->GetFigure().Root().ActiveSelf());
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(5, 0));
    EXPECT_TRUE(State().Dodge({0, 0}, roll));
    m_wolf->m_bKilled = true;
    Live(0.1);
    EXPECT_TRUE(State().IsInState(StateID::Die));
}

TEST_F(ObjectStateTest, ABlowTakesAsLongAsItsTableSays) {
    CClientSkillPair skill;
    skill.m_fcastActionBeginTime = 0.5f;
    skill.m_fcastActionDuration = 0.4f;
    skill.m_uAttackActionLoopCount = 2;
    skill.m_strEndAttackAction = "NULL";
    const auto lasts = [&](StateID state, double seconds) {
        Live(seconds - 0.1);
        EXPECT_TRUE(State().IsInState(state)) << static_cast<int>(state);
        Live(0.2);
        EXPECT_FALSE(State().IsInState(state)) << static_cast<int>(state);
    };
    EXPECT_TRUE(State().Attack(skill));
    lasts(StateID::Attack, 1.3);
    EXPECT_TRUE(State().IsInState(StateID::BattleIng));

    skill.m_uAttackActionLoopCount = 0;
    skill.m_strEndAttackAction = "attacked";
    skill.m_fEndAttackHoldTime = 0.8f;
    EXPECT_TRUE(State().Attack(skill));
    lasts(StateID::Attack, 0.5);
    EXPECT_TRUE(State().IsInState(StateID::EndAttack));
    EXPECT_FALSE(State().PushCommand(StateID::Strike));
    EXPECT_FALSE(State().PushCommand(StateID::Stand));
    lasts(StateID::EndAttack, 0.7);
    EXPECT_TRUE(State().PushCommand(StateID::EndAttack));  // after no blow
    Live(0.1);
    EXPECT_TRUE(State().IsInState(StateID::BattleIng));
}

TEST_F(ObjectStateTest, OthersDoWhatTheServerTells) {
    for (const std::uint32_t character : {0u, 77u}) {  // this client leads the first one
        CBiology& player = Creatures::Instance()->Add(std::make_unique<CPlayer>(3, character));
        const bool isOther = character != 0;
        EXPECT_TRUE(player.State().PushCommand(StateID::Down));
        EXPECT_EQ(player.State().PushCommand(StateID::Stand), isOther);
    }
}

TEST_F(ObjectStateTest, WhoIsStruckGoesOnWithItsWork) {
    EXPECT_TRUE(State().PushCommand(StateID::Pick, 2));
    Live(1);
    EXPECT_TRUE(State().Strike(""));
    EXPECT_TRUE(State().IsInState(StateID::Strike));
    Live(0.8);
    EXPECT_TRUE(State().IsInState(StateID::Pick));
    Live(0.5);
    EXPECT_FALSE(State().IsInState(StateID::Pick));
}

TEST_F(ObjectStateTest, WhoIsHeldCanOnlyBeStruck) {
    State().EnterHoldTime(1);
    EXPECT_TRUE(m_wolf->Walk().MoveTo({0, 5}));
    EXPECT_FALSE(State().PushCommand(StateID::Dance));
    EXPECT_TRUE(State().Strike(""));
    Live(0.8);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(0, 0));
    Live(2);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(0, 5));
}

TEST_F(ObjectStateTest, OtherPlayersStaggerOnTheirWay) {
    EXPECT_TRUE(m_man->Walk().MoveTo({10, 9}));
    Live(0.2);
    EXPECT_TRUE(m_man->State().IsInState(StateID::Move));
    EXPECT_TRUE(m_man->State().Strike(""));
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
    control.Process(1.75);
    EXPECT_EQ(control.Status(), efs_ActionTime);
    control.Process(0.25);
    EXPECT_EQ(control.Status(), efs_Normal);
}

TEST_F(ObjectStateTest, ASkillMakesTheBodyLargerForAMoment) {
    CClientSkillPair skill;
    skill.m_BodyScaleEffect = {{0, 0}, {0.5f, 50}};
    skill.m_fcastActionDuration = 1;
    skill.m_uAttackActionLoopCount = 1;
    m_wolf->GetFigure().SetScale(0.5f);
    const auto size = [this] { return m_wolf->GetFigure().Root().Scale().x; };
    EXPECT_TRUE(State().Attack(skill));
    Live(0.4);
    EXPECT_GT(size(), 0.7f);
    Live(0.4);
    EXPECT_FLOAT_EQ(size(), 1);
    Live(0.4);
    EXPECT_FLOAT_EQ(size(), 0.5f);
}

}  // namespace
