/*
 * Checks how the states of a state machine move a figure, and how walks and dashes deal with
 * fences. In the fixture a machine built from text hangs below the man's figure; events or elapsed
 * time lead it from state to state, and the component on the current state does the moving. Orders
 * reach those components through the man's helper object, which also holds what is left of a dash
 * or a push. The last tests use the player in an entered map instead and block parts of its
 * ground.
 */
#include "ImitatorLib/MovementActions.h"

#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/BiologyController.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "ImitatorLib/HitPointFeedbackParam.h"
#include "ImitatorLib/StateMachine.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "support/GameFixture.h"
#include "support/ResourceFrames.h"
#include "support/TemporaryFolder.h"
#include "support/WindowFixture.h"

namespace {

/// A man on open ground who looks along z, and a monster two metres before him.
class MovementActionsTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        RegisterMovementActions();
        m_man =
            &Creatures::Instance()->Add(std::make_unique<CBiology>(2, tEntity_Class::tEntity_Class_Player));
        m_wolf = &Creatures::Instance()->Add(std::make_unique<CMonster>(-1, 0, 0));
        m_wolf->Walk().Warp({0, 2});
        m_orders = &GetBiologyObjectHelper(*m_man);
        // "stand" is the hub: each event leads from it to one action, and most actions return to
        // it by "stop" or after a second. Only the push goes on, through "strike" to "force", and
        // stays there.
        SceneObject* machine = ReadObjectTree(R"(
            <object name="BiologyStateMachine">
              <StateMachine/>
              <object name="stand">
                <StateWay on="dash" to="dash"/> <StateWay on="walk" to="walk"/> <StateWay on="roll" to="roll"/>
                <StateWay on="push" to="push"/> <StateWay on="pass" to="pass"/>
              </object>
              <object name="pass"> <BiologyGoThrough radius="3"/> <StateWay on="stop" to="stand"/> </object>
              <object name="dash"> <BiologyAssault/> <StateWay after="1" to="stand"/> </object>
              <object name="walk"> <BiologyMove/> <StateWay on="stop" to="stand"/> </object>
              <object name="roll">
                <BiologyTranslate direction="1 0" speed="4" length="1"/> <StateWay after="1" to="stand"/>
              </object>
              <object name="push"> <BiologyPush exitEvent="force"/> <StateWay after="0.1" to="strike"/> </object>
              <object name="strike"> <StateWay on="force" to="force"/> </object>
              <object name="force"> <BiologyPushForce radius="4"/> </object>
            </object>)",
                                              "test", &m_man->GetFigure().Root());
        ASSERT_TRUE(machine);
        m_machine = machine->Get<StateMachine>();
        Frame();
    }
    void TearDown() override {
        // The creatures go while the window fixture is still up, since it is set up before them.
        Creatures::Instance()->Clean();
        WindowFixture::TearDown();
    }
    const std::string& State() const { return m_machine->State()->Name(); }

    ResourceFrames m_resources;
    Ref<CBiology> m_man;
    Ref<CMonster> m_wolf;
    Ref<BiologyObjectHelper> m_orders;
    Ref<StateMachine> m_machine;
};

TEST_F(MovementActionsTest, StatesMoveTheFigureAsOrdered) {
    // "stand" has no way for this event, so it is refused and the state stays.
    EXPECT_FALSE(m_machine->SendEvent("stop"));
    // A dash of 5 metres at speed 10: after 0.3 seconds it has made 3 metres, and after 0.8 it has
    // stopped at 5 instead of going on to 8. The state itself lasts a full second, and leaving it
    // clears the remaining distance.
    m_orders->UpdateTranslateData({0, 1}, 10, 5);
    EXPECT_TRUE(m_machine->SendEvent("dash"));
    Run(0.3);
    EXPECT_NEAR(m_man->GetPlace().y, 3, 0.01f);
    Run(0.5);
    EXPECT_NEAR(m_man->GetPlace().y, 5, 0.01f);
    Run(0.5);
    EXPECT_EQ(State(), "stand");
    EXPECT_EQ(m_orders->m_fNeedTransDistance, 0);

    // An order given before the walking state is entered must not count, so the man stays at y 5.
    // The next one comes while he is in that state and is followed.
    m_orders->UpdateMoveToPos({50, 50});
    EXPECT_TRUE(m_machine->SendEvent("walk"));
    Run(0.2);
    EXPECT_NEAR(m_man->GetPlace().y, 5, 0.01f);  // the order was older
    m_orders->UpdateMoveToPos({3, 5});
    Run(1);
    EXPECT_NEAR(m_man->GetPlace().x, 3, 0.21f);
    EXPECT_TRUE(m_machine->SendEvent("stop"));

    const float before = m_man->GetPlace().x;
    // The roll takes its data from its own component, not from the orders: one metre at speed 4 is
    // done in 0.25 seconds. The 0.9 seconds end before the state does and show that he doesn't go
    // on.
    EXPECT_TRUE(m_machine->SendEvent("roll"));
    Run(0.9);
    EXPECT_NEAR(m_man->GetPlace().x - before, 1, 0.001f);
}

TEST_F(MovementActionsTest, MonstersAreShovedAndThrownBack) {
    HitPointFeedbackParam blow;
    blow.m_fForcePush = 8;
    m_orders->UpdateHitPointFeedbackData(blow, {0, 1}, eHitType::eHitType_Normal, true);
    m_wolf->DoStrike("", {0, 0.01f});
    m_wolf->StartFreezeTime();  // it has lost its feet; else the man's clip would have to carry it
    EXPECT_TRUE(m_machine->SendEvent("push"));
    // This is as long as the push state lasts. It then goes to "strike" and sends its exit event,
    // for which "strike" has a way to "force".
    Run(0.1);
    const float pushed = m_wolf->GetPlace().y;
    EXPECT_NEAR(pushed, 2.6f, 0.01f);  // then even its body is out of reach
    Run(0.5);
    EXPECT_EQ(State(), "force");  // the event at the end of the push led there
    EXPECT_EQ(m_orders->HitPoint().m_fPushForce, 0);
    // The throw gets weaker with distance and is nothing at the radius of 4. From 2.6 metres it is
    // 8 * (1 - 2.6 / 4) = 2.8 metres, so the wolf ends near 5.4.
    EXPECT_NEAR(m_wolf->GetPlace().y, pushed + 8 * (1 - pushed / 4), 0.05f);
    // The one who strikes must not be moved by his own push.
    EXPECT_EQ(m_man->GetPlace(), Vec2(0));
}

TEST_F(MovementActionsTest, SomeBlowsLetOneGoOn) {
    CClientSkillPair sweep;
    sweep.m_fcastActionDuration = 2;
    sweep.m_uAttackActionLoopCount = 1;
    // Frames move the figure, while commands and states of creatures need the update of their
    // manager, so each step does both. Rounding keeps an inexact product from losing a step.
    const auto live = [this](double seconds) {
        for (int i = 0; i < std::lround(seconds * 20); ++i) {
            Frame(0.05);
            Creatures::Instance()->Update(World::Get().Time());
        }
    };
    ASSERT_TRUE(m_man->RestoreAttack(sweep));
    live(0.1);
    EXPECT_TRUE(m_machine->SendEvent("walk"));
    live(0.1);
    m_man->MoveToPos({3, 0});
    live(0.5);
    EXPECT_EQ(m_man->GetPlace(), Vec2(0));  // this one hasn't come to that yet
    // This speed is what lets him move during the blow; without it the same order left him at his
    // place for half a second. He then makes more than a metre in the next half, so 0.05 can't be
    // metres per second.
    m_orders->SetMoveSpeed(0.05f);
    live(0.5);
    EXPECT_TRUE(m_man->IsInState(StateID::Attack));
    EXPECT_GT(m_man->GetPlace().x, 1);
    // 1.2 of the blow's 2 seconds are over here. After two more it has ended, and the rest of the
    // way is walked as usual, right to the goal.
    live(2);
    EXPECT_EQ(m_man->GetPlace(), Vec2(3, 0));  // and then as always
}

TEST_F(MovementActionsTest, WhomOnePassesNobodyShoves) {
    CharacterController& man = *m_orders->Controller();
    // The second argument is a mask of layers: with all bits set the wolf, two metres away, is
    // found. While "pass" lasts it must not be found even so, and "stop" has to undo that.
    EXPECT_EQ(man.Around(3, ~0u).size(), 1u);
    EXPECT_TRUE(man.Around(3, 2).empty());  // it is on another layer
    EXPECT_TRUE(m_machine->SendEvent("pass"));
    Run(0.1);
    EXPECT_TRUE(man.Around(3, ~0u).empty());
    EXPECT_TRUE(m_machine->SendEvent("stop"));
    EXPECT_EQ(man.Around(3, ~0u).size(), 1u);
}

TEST_F(MovementActionsTest, AFigureBringsItsOwn) {
    const TemporaryFolder folder;
    // The package folder is a global setting, so the old one is put back at the end.
    const std::string before = PackageFolder();
    SetPackageFolder(folder.Path());
    // This figure has its own machine. The names of clips serve as its events: an attack leads to
    // the leap, and standing again leads back to rest.
    constexpr std::string_view kFigure = R"(
        <object name="leaper"> <Model asset="leaper/leaper_body"/> <Animator/>
          <object name="moves"> <StateMachine/>
            <object name="rest"> <StateWay on="attack01" to="leap"/> </object>
            <object name="leap">
              <BiologyTranslate direction="0 -1" speed="4" length="2"/> <StateWay on="stand" to="rest"/>
            </object>
          </object>
        </object>)";
    WriteFile(folder / "leaper",
              WriteBundle("leaper", "leaper.xml",
                          {{"leaper.xml", AssetKind::Object, {kFigure.begin(), kFigure.end()}},
                           {"leaper_body.glb", AssetKind::Mesh,
                            ReadFile(PROJECT_DIR "/content/models/mdl_wolf.glb").value()}},
                          {}));
    // Registering the bundle makes it known by name. The test sets no number itself but reads it
    // from the entry that it looks up.
    const auto info = std::make_shared<ResInfo>();
    info->iType = ResType::eRT_Model;
    info->strName = info->strUrl = "leaper";
    ResInfosResource::AddDependResInfo(info);
    m_wolf->GetFigure().Show(static_cast<std::int32_t>(ResInfosResource::GetResInfo("leaper")->nResID));
    // The figure is loaded over several frames, and its animator shows that it is there.
    ASSERT_TRUE(m_resources.Until([this] {
        Frame(0);
        return m_wolf->GetFigure().GetAnimator();
    }));
    Run(0.2);
    EXPECT_EQ(m_wolf->GetPlace(), Vec2(0, 2));
    m_wolf->PushCommand(StateID::Attack);
    Creatures::Instance()->Update(World::Get().Time());
    Run(2);
    // The leap of 2 metres along -y takes the wolf from y 2 to 0. Being shown alone had not moved
    // it.
    EXPECT_NEAR(m_wolf->GetPlace().y, 0, 0.01f);
    EXPECT_EQ(m_wolf->GetFigure().Root().GetBelow<StateMachine>()->State()->Name(), "rest");
    SetPackageFolder(before);
}

TEST_F(GameFixture, AFenceThatRisesOnTheWayIsWalkedRound) {
    EnterMap(7);
    CBiology& body = *GameMain::m_GameMainPlayer->Body();
    const Vec2 start = body.GetPlace(), goal = start + Vec2(0, 4), fence = start + Vec2(0, 2);
    ASSERT_TRUE(body.MoveToPos(goal));
    // The fence is two metres wide and stands halfway on the straight line. It rises only after
    // the order, so the way found first no longer works.
    SceneManager::GetInstance()->GetCurScene()->GetGround().Block(fence - Vec2(1, 0), fence + Vec2(1, 0.1f),
                                                                  true);
    for (int i = 0; i < 100; ++i) {
        Run(0.05);
        EXPECT_FALSE(SceneManager::GetInstance()->IsBlock(body.GetPlace()));
    }
    EXPECT_LT(glm::distance(body.GetPlace(), goal), 0.1f);
}

TEST_F(GameFixture, NoDashLeadsThroughAFence) {
    constexpr int kTown = 7;
    EnterMap(kTown);
    CBiology& body = *GameMain::m_GameMainPlayer->Body();
    BiologyObjectHelper& orders = GetBiologyObjectHelper(body);
    // The fence is half a metre thick and three metres off, so one step of ten metres would end
    // far behind it. The ground between must therefore be checked, not just the end of the step.
    const Vec2 start = body.GetPlace(), fence = start + Vec2(0, 3);
    SceneManager::GetInstance()->GetCurScene()->GetGround().Block(fence - Vec2(5, 0), fence + Vec2(5, 0.5f),
                                                                  true);
    orders.UpdateTranslateData({0, 1}, 200, 30);  // ten metres in each frame
    SceneObject::Create("dash", &body.GetFigure().Root())->Add<BiologyAssault>();
    Run(0.5);
    EXPECT_GT(body.GetPlace().y, start.y + 2);
    EXPECT_LT(body.GetPlace().y, fence.y);

    // The places are random, hence many tries. Distances from 2 to 4 are asked for, so some could
    // lie behind the fence at 3 metres, and none may.
    for (int i = 0; i < 50; ++i) {
        const Vec2 beside = SceneManager::GetInstance()->RandomPosInRange(start, 4, 2);
        EXPECT_NEAR(glm::distance(start, beside), 3, 1.01f);
        EXPECT_LT(beside.y, fence.y);
    }
}

}  // namespace
