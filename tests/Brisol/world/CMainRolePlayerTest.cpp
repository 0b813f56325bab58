/*
 * Drives the local player's body through a running game in a town and checks how it walks, fights,
 * dies, rides and picks targets. A test feeds in server messages through Tell or m_server, or
 * calls the body directly, then lets game time pass with Frame, Run or Until before it looks at
 * the result. What the client asks in return is read from m_server.Received, so a test can tell a
 * local effect from a request. Several tests change singletons, table rows or static flags that
 * outlive a single step, and put the old value back when they are done. Places are pairs on the
 * ground, whose second number is the world's z.
 */
#include "Brisol/world/CMainRolePlayer.h"

#include <gtest/gtest.h>

#include "Brisol/config/CSkillConfig.h"
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/PlayerPower.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CFingerMgr.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/NavRoute.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/ReputeListMgr.h"
#include "Brisol/world/SkillUse.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/ui/Label.h"
#include "support/GameFixture.h"

namespace {

/// The local player in a town.
class CMainRolePlayerTest : public GameFixture {
protected:
    // Body() dereferences what the player holds, so a map has to be entered before a test may
    // touch it.
    void SetUp() override {
        GameFixture::SetUp();
        EnterMap(7);
    }
    static LocalPlayer& Player() { return *GameMain::m_GameMainPlayer; }
    // Looked up anew at each call, because the player has no body while it changes maps; a
    // reference kept across such a change would dangle.
    static CMainRolePlayer& Body() { return *Player().Body(); }
    // Counts from where the body stands at the moment of the call. Tests that need a fixed point
    // store the result before they let the body move.
    static Vec2 Beside(float x, float z = 0) { return Body().GetPlace() + Vec2(x, z); }
    /// What the server tells of the player's own figure.
    template <typename T>
    void Tell(const T& message) {
        // The uid goes into the header as 16 bits, and it is what ties the message to the player's
        // own figure.
        m_server.Push({WriteMessage(message, {static_cast<std::int16_t>(Player().GetUid())})});
    }
    // Turns pairs of attribute number and value into one message, in the order given, so a single
    // push can set health and its maximum together.
    static MsgCharAttrChanged Attributes(std::initializer_list<std::pair<int, std::int64_t>> values) {
        MsgCharAttrChanged message;
        for (const auto& [which, value] : values) {
            SCharAttrChange& change = message.changes.emplace_back();
            change.ustWhichAttr = static_cast<std::uint16_t>(which);
            change.data.i64Value = value;
        }
        // The count travels beside the list and has to agree with it: two pairs give two changes
        // and a count of 2.
        message.iChangeCount = static_cast<std::int32_t>(values.size());
        return message;
    }
};

TEST_F(CMainRolePlayerTest, WhoHasFallenIsAskedWhetherToGoHome) {
    constexpr int kHealth = 0, kHealthMax = 1;
    Tell(Attributes({{kHealth, 60}, {kHealthMax, 100}}));
    // A pushed message takes effect while frames run, not at the push, hence the wait before the
    // blow is sent.
    ASSERT_TRUE(Until([] { return Body().GetWounds().GetHp() == 60; }));
    MsgSeeDamage blow{.stResultNum = 1};
    // The blow takes 60 from a health of 60, so exactly nothing is left and the player dies
    // without any separate word of its death.
    blow.results.push_back({.stTargetWho = Player().GetUid(), .stTagNum = 60});
    Tell(blow);
    ASSERT_TRUE(Until([] { return Player().IsDied(); }));
    EXPECT_EQ(Player().GetData(TYPE_HP), 0);
    ASSERT_TRUE(Until([this] { return IsShown("MessageBox"); }));
    EXPECT_TRUE(Body().IsInState(StateID::Die));
    Click("MessageBox/Button_No");
    EXPECT_FALSE(PlayerControl::Instance()->CheckClick({0, -200}));  // else it would get up and go there
    // The question stays away for at least two seconds after the No, and the body is kept. After
    // eleven seconds in all the test waits for it to come back.
    Run(2);
    EXPECT_FALSE(IsShown("MessageBox"));
    EXPECT_TRUE(Player().Body());
    Run(9);
    ASSERT_TRUE(Until([this] { return IsShown("MessageBox"); }));  // it can't stay there for ever
    Player().SetDied(false);                                       // somebody helps it up
    EXPECT_TRUE(Until([this] { return !IsShown("MessageBox"); }));
    // Being helped up closes the box by itself. That must not count as a Yes, so no request to
    // return may have gone out.
    EXPECT_TRUE(m_server.Received(Msg_C_S_ReturnMainCity::kMsg.type).empty());
    // The body has to be up again before the second fall, so that the next box belongs to that
    // fall and not to the first.
    ASSERT_TRUE(Until([] { return !Body().IsInState(StateID::Die); }));
    Player().SetDied(true);
    ASSERT_TRUE(Until([this] { return IsShown("MessageBox"); }));
    Click("MessageBox/Button_Yes");
    // Yes leads out of the map: the body goes first, and the player is then found on map 1 and
    // alive.
    ASSERT_TRUE(Until([] { return Player().Body() == nullptr; }));
    EXPECT_EQ(Player().GetMapID(), 1);
    EXPECT_FALSE(Player().IsDied());
}

TEST_F(CMainRolePlayerTest, ItFallsWhenTheServerTakesItsLastHealth) {
    constexpr int kHealth = 0, kHealthMax = 1;
    Tell(Attributes({{kHealthMax, 300}, {kHealth, 300}}));
    ASSERT_TRUE(Until([] { return Body().GetWounds().GetHp() == 300; }));
    // No blow is sent here. An attribute change to 0 alone has to bring about the same death,
    // state and question as damage does.
    Tell(Attributes({{kHealth, 0}}));
    EXPECT_TRUE(Until([] { return Player().IsDied() && Body().IsInState(StateID::Die); }));
    EXPECT_EQ(Body().GetWounds().GetHp(), 0);
    EXPECT_TRUE(Until([this] { return IsShown("MessageBox"); }));
}

TEST_F(CMainRolePlayerTest, WhoIsHeldUpGoesNowhereForASecond) {
    const Vec2 start = Body().GetPlace();
    Body().ForceToStop();
    Run(0.3);
    // The order is accepted although the body is held. After 0.8 seconds it still stands at the
    // start; after 1.8 it has covered more than 1.5 of the 2, so the order was kept and carried
    // out late.
    EXPECT_TRUE(Body().MoveToPos(Beside(2)));
    Run(0.5);
    EXPECT_EQ(Body().GetPlace(), start);
    Run(1);
    EXPECT_GT(glm::distance(Body().GetPlace(), start), 1.5f);
}

TEST_F(CMainRolePlayerTest, ARollDoesNotLeadRoundAFence) {
    const Vec2 fence = Beside(0, 2);
    // Heading 0 looks along the second axis, straight at the place where the fence will stand.
    Body().Walk().TurnTo(0);
    EXPECT_TRUE(Body().Dodge(4, {}));
    // The roll gets a frame to begin, as the wait below would end at once if the state had not
    // changed yet.
    Frame();
    ASSERT_TRUE(Until([] { return !Body().IsInState(StateID::Dodge); }));
    // Back to the starting point, so that both rolls differ in nothing but the fence. It lies 2
    // ahead and is 12 wide, right across a roll of 4.
    Body().Walk().Warp(fence - Vec2(0, 2));
    SceneManager::GetInstance()->GetCurScene()->GetGround().Block(fence - Vec2(6, 0), fence + Vec2(6, 0.5f),
                                                                  true);
    // A walk might look for a way round, but a roll is refused outright and leaves no path behind
    // in the walker.
    EXPECT_FALSE(Body().Dodge(4, {}));
    EXPECT_FALSE(Body().Walk().IsMoving());
}

TEST_F(CMainRolePlayerTest, WhoPreparesASkillWalksRoundThingsFromCellToCell) {
    const SceneManager& scenes = *SceneManager::GetInstance();
    const Vec2 fence = Beside(0, 2), goal = Beside(0, 4);
    // A short fence, 2 wide, halfway to the goal: the straight line is blocked, yet there is a way
    // past either end.
    scenes.GetCurScene()->GetGround().Block(fence - Vec2(1, 0), fence + Vec2(1, 0.1f), true);
    ASSERT_TRUE(Body().MoveToPos(goal));
    const std::vector<Vec2> cells = Body().Walk().GetSyncPoints();
    // Half a unit at a time, a straight way of 4 already takes eight steps, so a shorter list
    // would mean that cells were left out.
    ASSERT_GT(cells.size(), 8u);
    for (std::size_t i = 1; i < cells.size(); ++i) {
        const Vec2 step = glm::abs(cells[i] - cells[i - 1]);
        // The larger of the two differences is half a cell row in a straight step and in a
        // diagonal one alike: (0.5, 0) and (0.5, 0.5) both pass, (1, 0.5) doesn't.
        EXPECT_EQ(std::max(step.x, step.y), 0.5f);
        EXPECT_FALSE(scenes.IsBlock(cells[i]));
    }
    CClientSkillPair skill;
    // Long enough for the walk to end first, so the body is still preparing when it reaches the
    // goal.
    skill.m_uguideTime = 5000;
    // Starting to prepare must not throw away the path that was set before; the wait below fails
    // if the walk is dropped.
    ASSERT_TRUE(Body().RestoreAttack(skill));
    EXPECT_TRUE(Until([&] { return glm::distance(Body().GetPlace(), goal) < 0.1f; }));
    EXPECT_TRUE(Body().IsInState(StateID::Guide));
}

TEST_F(CMainRolePlayerTest, AfterAFightOneStaysThereForAWhile) {
    constexpr int kEndOfFight = 13;
    // The saved time lies five seconds ahead of the server's clock, and until it is reached an
    // order to move has next to no effect.
    Player().Update_LastSaveTime(kEndOfFight, CServerTime::Instance()->GetNowTime() + 5);
    const Vec2 start = Body().GetPlace();
    Body().MoveToPos(Beside(2));
    Run(1);
    EXPECT_LT(glm::distance(Body().GetPlace(), start), 0.2f);
    // Moving the saved time to the present ends the wait at once. The new goal is counted from the
    // stored start, because the body may have shifted a little.
    Player().Update_LastSaveTime(kEndOfFight, CServerTime::Instance()->GetNowTime());
    Body().MoveToPos(start + Vec2(2, 0));
    Run(1);
    EXPECT_GT(glm::distance(Body().GetPlace(), start), 1.5f);
}

TEST_F(CMainRolePlayerTest, TheServerMaySetItsSpeed) {
    Cfg_Data& settings = *Cfg_Data::Instance();
    Player().Record().baseinfo.fight.sMoveRate = {.nbase = 7, .final = 7};
    // The speed is taken over when Configure runs, so each change of the record or the setting is
    // followed by another call. With the flag off, the 7 in the record is ignored.
    Body().Configure();
    EXPECT_FLOAT_EQ(Body().Walk().speed, settings.m_fRoleMoveSpeed);
    settings.m_bUseServerSpeedValue = true;
    Body().Configure();
    // The settings are shared, so the flag is cleared before the check; the walker has already
    // taken its speed by then.
    settings.m_bUseServerSpeedValue = false;
    EXPECT_FLOAT_EQ(Body().Walk().speed, 7);
}

TEST_F(CMainRolePlayerTest, AMountCarriesThePlayerUntilItIsStruck) {
    constexpr int kCamel = 10303;
    Body().UpRide(kCamel);
    // Riding shows in the figure, which is lifted more than 0.2 above the body's own position.
    ASSERT_TRUE(Until([] { return Body().GetFigure().Root().WorldPosition().y > Body().GetPos().y + 0.2f; }));
    // A mounted player can't take up this command, whereas a strike is let through and throws it
    // off.
    EXPECT_FALSE(Body().PushCommand(StateID::Weapon));
    Body().PushCommand(StateID::Strike);
    EXPECT_TRUE(Until([] { return !Body().IsRiding(); }));
    // A step of 1 is not worth mounting for, so the player stays on foot. The way to {23, 46}
    // further down makes it mount again without a new UpRide.
    Body().MoveToPos(Beside(0, 1));
    Run(0.3);
    EXPECT_FALSE(Body().IsRiding());
    ASSERT_TRUE(Until([] { return !Body().Walk().IsMoving(); }));
    Body().MoveToPos({23, 46});
    EXPECT_TRUE(Until([] { return Body().IsRiding(); }));
    constexpr int kHealth = 0, kHealthMax = 1;
    Tell(Attributes({{kHealth, 100}, {kHealthMax, 100}}));
    ASSERT_TRUE(Until([] { return Body().GetWounds().GetHp() == 100; }));
    MsgSeeDamage blow{.stResultNum = 1};
    // The health after the blow is told as well and fits the damage: 100 - 5 = 95.
    blow.results.push_back({.stTargetWho = Player().GetUid(), .stTagNum = 5, .nTagHp = 95});
    Tell(blow);
    EXPECT_TRUE(Until([] { return !Body().IsRiding(); }));  // it walks on
    EXPECT_TRUE(Body().Walk().IsMoving());
    // 95 + 50 would be 145, but health stops at its maximum of 100.
    Body().AddHP(50);
    EXPECT_TRUE(Until([] { return Player().GetData(TYPE_HP) == 100; }));
}

TEST_F(CMainRolePlayerTest, ABlowTakesAwayNoSkill) {
    constexpr std::uint32_t kSkill = 1601;
    constexpr int kCamel = 10303;
    ASSERT_TRUE(Body().Skills().TryUseSkill(kSkill));
    // The two rounds catch the skill at both stages, and a blow must leave the Attack state alone
    // in each.
    for (int i = 0; i < 2; ++i) {  // it waits for the frame, and then it has begun
        Body().DoStrike("");
        Frame();
        EXPECT_TRUE(Body().IsInState(StateID::Attack));
    }
    ASSERT_TRUE(Until([] { return Body().IsInState(StateID::Stand); }));
    Body().UpRide(kCamel);
    ASSERT_TRUE(Body().IsRiding());
    Body().DoStrike("");
    // The mount takes the first blow: the rider comes off at once but is not shaken. Only the
    // second blow, on foot, leads to the Strike state.
    EXPECT_FALSE(Body().IsRiding());
    Frame();
    EXPECT_FALSE(Body().IsInState(StateID::Strike));
    Body().DoStrike("");
    Frame();
    EXPECT_TRUE(Body().IsInState(StateID::Strike));
}

TEST_F(CMainRolePlayerTest, ItBeginsWithTheSkillThatWasChosenLast) {
    constexpr std::int32_t kSkill = 1601;
    // A reference into the player's record, so that writing to it changes what the next Configure
    // reads.
    auto& chosen = Player().Record().baseinfo.TemporaryInfo.ustCurUseSkillID[0];
    const auto usual = [] { return Body().GetFighter()->GetAttackSkillID(); };
    const std::int32_t first = usual();
    // Makes sure that the choice below really changes something; if the two were equal, the test
    // would prove nothing.
    ASSERT_NE(first, kSkill);
    chosen = kSkill;
    Body().Configure();
    EXPECT_EQ(usual(), kSkill);
    chosen = 999;  // hasn't learned that one
    Body().Configure();
    // An unknown skill is not an error: Configure falls back to the attack that was there before
    // any choice.
    EXPECT_EQ(usual(), first);
}

TEST_F(CMainRolePlayerTest, WhoSteersAwayHasDoneWithTheTarget) {
    CPlayerRobotMonster& robot = GamePlayerMgr::CreatePlayerRobot(2, Beside(0, 6));
    Body().Targets().SetTarget(&robot);
    for (int i = 0; i < 5; ++i) {
        // The robot stands in the positive direction and the steering leads the other way. It is
        // given again before each frame, like a stick that is held.
        Body().Steer({0, -1});
        Frame();
    }
    EXPECT_EQ(Body().Targets().Target(), nullptr);
    Body().Targets().SetTarget(&robot);  // chosen on the way
    Body().Steer({1, 0});
    Frame();
    // The target was set while the steering was already going on, so turning to a new direction
    // doesn't take it away.
    EXPECT_EQ(Body().Targets().Target(), &robot);
}

TEST_F(CMainRolePlayerTest, ItGoesToPeopleAndToOtherMaps) {
    constexpr int kTown = 7, kOldChen = 3001, kBambooPath = 11;
    // With a third argument the goal is a person: the walk ends near them, less than 4 away, and
    // opens the dialogue.
    ASSERT_TRUE(Body().NavigateTo({28.6f, 21.2f}, kTown, kOldChen));
    EXPECT_TRUE(Until([this] { return IsShown("WQ_NpcChatDialog"); }));
    EXPECT_LT(glm::distance(Body().GetPlace(), Vec2(28.6f, 21.2f)), 4);
    EXPECT_TRUE(Until([] {  // and looks at him
        const Vec2 way = Vec2(28.6f, 21.2f) - Body().GetPlace();
        // Measured from the second axis, so a way of (0, 1) gives 0 and (1, 0) gives 90.
        const float heading = std::atan2(way.x, way.y) / kDegree;
        // The remainder folds the difference into -180 to 180. Headings of 359 and 1 differ by 358
        // as plain numbers but come out as -2, which passes.
        return std::abs(std::remainder(Body().Walk().Heading() - heading, 360.0f)) < 5;
    }));
    const Vec2 place = Beside(0, -5);
    // Without a person the goal is the point itself, hence the much tighter bound than before.
    ASSERT_TRUE(Body().NavigateTo(place, kTown));
    ASSERT_TRUE(Until([] { return !Body().Walk().IsMoving(); }));
    EXPECT_LT(glm::distance(Body().GetPlace(), place), 0.1f);
    // A place on another map can't be reached directly, but the call is accepted and the body sets
    // off.
    EXPECT_TRUE(Body().NavigateTo({10, 10}, kBambooPath));
    EXPECT_TRUE(Body().Walk().IsMoving());
    Body().EnterHoldTime(5);
    // The same place in the same map was accepted earlier, so it is the hold that makes the
    // difference.
    EXPECT_FALSE(Body().NavigateTo(place, kTown));
}

TEST_F(CMainRolePlayerTest, SomeMapsLastForAWhileOnly) {
    // No countdown is an empty value, which is not the same as a countdown that has run down to 0.
    EXPECT_FALSE(Body().GetMapTime());
    Body().StartShowCountdowm(3);
    EXPECT_EQ(Body().GetMapTime(), 3);
    // find gives 0 when the text starts with these characters, so the wait ends as soon as the
    // label begins in another way.
    EXPECT_TRUE(Until([this] { return TextOf("WQ_GameMain_Fight/Label_RestMapTime").find("0分0") != 0; }));
    Run(5);
    // Five seconds on a countdown of three would give -2; the time stops at 0 and stays there
    // until the countdown is taken away.
    EXPECT_EQ(Body().GetMapTime(), 0);
    Body().StopShowCountdown();
    EXPECT_FALSE(Body().GetMapTime());
    EXPECT_TRUE(Until([this] { return !IsShown("WQ_GameMain_Fight/Label_RestMapTime"); }));
}

TEST_F(CMainRolePlayerTest, PowerGrowsBackWhereOneFights) {
    CSkillConfig& config = *CSkillConfig::Instance();
    // Keeps the configured value for the end of the test, since the config is shared.
    const std::int32_t usual = std::exchange(config.m_nXPRestore, 30);
    Tell(MsgChangePower{.stPower = 50, .stPowerMax = 100});
    ASSERT_TRUE(Until([] { return Player().Power().GetPower() == 50; }));
    EXPECT_TRUE(Until([] { return Player().Power().GetPower() == 80; }));
    // From 50 the first step of 30 leads to 80. The next would give 110 and is cut to the maximum
    // of 100.
    EXPECT_TRUE(Until([] { return Player().Power().GetPower() == 100; }));
    config.m_nXPRestore = usual;
}

TEST_F(CMainRolePlayerTest, DancersTakeItUpAgain) {
    const auto dances = [] { return Body().IsInState(StateID::Dance); };
    // Lets time pass in steps of 0.1 until the body dances or the seconds are used up, and tells
    // which of the two it was. It returns early, so a true answer costs no more time than needed.
    const auto waits = [&](double seconds) {
        for (double waited = 0; waited < seconds && !dances(); waited += 0.1) Frame(0.1);
        return dances();
    };
    Player().UpdateData(TYPE_LEVEL, 10);
    EXPECT_FALSE(waits(45));  // not alone
    // From here the player counts as a dancer and starts almost at once.
    GamePlayerMgr::AddDance(Body(), 3);
    ASSERT_TRUE(waits(0.2));
    // Breaks the dance off without removing the dancer. It stays quiet for 25 seconds and resumes
    // within the 20 after that, so the pause lies between 25 and 45.
    Body().PushCommand(StateID::Stand);
    Frame();
    EXPECT_FALSE(waits(25));
    EXPECT_TRUE(waits(20));
    // The dance is kept by the manager and not by this test, so it is taken back here.
    GamePlayerMgr::RemoveDance(Body());
}

TEST_F(CMainRolePlayerTest, AnotherBeingStandsInThePlayersPlaceAndASpiritFollows) {
    constexpr int kCamel = 10303, kSpirit = 10105;
    Run(0.1);
    // The usual look is noted before anything changes it, to compare with once the other being is
    // gone.
    const std::int32_t look = Body().GetFigure().ResID();
    Body().UpRide(kCamel);
    Body().Reving(kSpirit);
    Run(0.2);
    // Taking the other being's shape ends the ride, and while it lasts neither a roll nor a normal
    // attack is accepted.
    EXPECT_FALSE(Body().IsRiding());
    EXPECT_EQ(Body().GetFigure().ResID(), kSpirit);
    EXPECT_FALSE(CFingerMgr::FingerGestureRoll(Beside(0, 9)));
    EXPECT_FALSE(Body().Skills().SetNormalAttackParam());
    // Zero stands for no other being and brings the player's own figure back.
    Body().Reving(0);
    Run(0.2);
    EXPECT_EQ(Body().GetFigure().ResID(), look);

    Body().SetGodEnt(kSpirit);
    const auto away = [] {
        const Vec3 place = Body().GodEnt()->Root().WorldPosition();
        return glm::distance(Vec2(place.x, place.z), Body().GetPlace());
    };
    // The distance at rest, with which the spirit's place is compared after it has caught up.
    const float beside = away();
    EXPECT_LT(beside, 2);
    Body().Walk().Warp(Beside(0, 9));
    Run(0.1);
    // A warp moves the player alone. The spirit is left behind and flies after it, and four
    // seconds are enough to close a gap of about 9.
    EXPECT_GT(away(), 5);
    Run(4);
    EXPECT_NEAR(away(), beside, 0.1);
    Body().SetGodEnt(0);
    EXPECT_EQ(Body().GodEnt(), nullptr);
}

TEST_F(CMainRolePlayerTest, AChosenTitleStandsOverThePlayersHeadAtOnce) {
    constexpr int kTitle = 7;
    const auto title = [] {
        // The label is there even when it isn't shown, so a hidden one is reported as empty text
        // and can't be taken for a title.
        const SceneObject* label = Body().GetHUD()->Owner()->Below("text_repute");
        return label->ActiveSelf() ? label->Get<Label>()->Text() : "";
    };
    EXPECT_EQ(title(), "黑风克星");
    // Calls the handler directly instead of going through the server, with the player's own uid as
    // the one whose title changes.
    ReputeListMgr::OnMsgTellOpenTitleIndex(
        {}, {static_cast<std::int16_t>(GameMain::m_GameMainPlayer->GetUid()), kTitle, {}, true});
    EXPECT_TRUE(Until([&] { return title() == "一诺千金"; }));
}

TEST_F(CMainRolePlayerTest, TheNearestEnemyBecomesTheTarget) {
    Creatures& all = *Creatures::Instance();
    // Whoever lives in the town is put out of sight, so that the two added below are the ones to
    // choose between.
    for (const auto& creature : all.All())
        if (creature.get() != &Body()) creature->m_bInSight = false;
    const auto add = [&](Vec2 place) -> CBiology& {
        // Creatures takes over ownership, and the reference stays good for as long as the creature
        // is kept there.
        CBiology& one =
            all.Add(std::make_unique<CBiology>(all.NewId(), tEntity_Class::tEntity_Class_Monster));
        one.Walk().Warp(place);
        return one;
    };
    CBiology &far = add(Beside(5)), &near = add(Beside(0, 4));
    PlayerTargets& targets = Body().Targets();
    EXPECT_EQ(targets.SearchAndMoveToTarget(20, 3), &near);
    Run(1.5);
    // The near one stood 4 away, so the player has walked about half of that and stopped short of
    // it.
    EXPECT_NEAR(glm::distance(near.GetPlace(), Body().GetPlace()), 2, 0.1);
    targets.SetTarget(&near);
    targets.AddAttackMonster(near.GetUid());
    // The player's own uid is turned down, so the list below holds the near one alone.
    targets.AddAttackMonster(Player().GetUid());
    EXPECT_EQ(targets.AttackedMonsters(), std::vector{near.GetUid()});
    near.m_bKilled = true;
    // Being killed is enough to lose the target at once, though the creature still exists and
    // nobody has cleared it.
    EXPECT_EQ(targets.Target(), nullptr);
    // The dead one is passed over though it is closer. The far one is now about 5.4 away, as the
    // player has moved 2 along the other axis, and still lies within 20.
    EXPECT_EQ(targets.GetWantToLockTarget({.fCircleRadius = 20}), &far);
    // Unlike the target, the list of attacked monsters is tidied as time passes, so it is looked
    // at later.
    Run(1.5);
    EXPECT_TRUE(targets.AttackedMonsters().empty());
}

TEST_F(CMainRolePlayerTest, ItFightsByItself) {
    // A beast that the server leads, next to others of its kind.
    constexpr std::int16_t kBeast = 7001;
    const auto monster = static_cast<std::int16_t>(eCharType::eMONSTER_CHAR);
    const Vec2 place = Beside(0, 6);
    m_server.Push({WriteMessage(
        MsgNPCEnterMySight{
            .fX = place.x, .fY = place.y, .stModelID = 2001, .stCharType = monster, .nHp = 50, .nHpMax = 50},
        {kBeast})});
    ASSERT_TRUE(Until([] { return Creatures::Instance()->FindBiology(kBeast); }));
    CBiology* beast = Creatures::Instance()->FindBiology(kBeast);
    FightingDataLV2& strength = Player().Record().baseinfo.fight;
    // More than the beast's health of 50, so a client that counted the damage itself would have
    // killed it. The checks below rest on this.
    strength.sAtt = {.nbase = 60};
    strength.sHitRate = {.nbase = 20'000};
    EXPECT_FALSE(Body().Automatic().IsOn());
    Body().Automatic().Switch(true);
    // Nobody sets a target here; the automatic battle has to find the beast by itself.
    ASSERT_TRUE(Until([&] { return Body().Targets().Target() == beast; }));
    const auto asked = [this] { return m_server.Received(MsgQueryAttack2::kMsg.type); };
    ASSERT_TRUE(Until([&] { return asked().size() > 1; }));
    EXPECT_LT(glm::distance(Body().GetPlace(), place), 4.01f);
    EXPECT_TRUE(m_server.Received(MsgLockTarget::kMsg.type).empty());  // the player has tapped nobody
    MsgQueryAttack2 blow;
    // What the server received still carries its header, so the body is read from just behind it.
    ReadBody(ByteView(asked()[0]).subspan(wire_size<MsgHeader>), blow);
    EXPECT_TRUE(blow.bCharTarget);
    EXPECT_EQ(blow.stWho, kBeast);
    EXPECT_EQ(blow.stWhoLst[0], kBeast);
    // By the client's count it would kill; the server decides.
    EXPECT_TRUE(m_server.Received(Msg_C_S_Req_MonsterDead::kMsg.type).empty());
    // Still 50 after more than one request: the client shows and asks, but takes no health from a
    // beast that the server leads.
    EXPECT_EQ(beast->GetWounds().GetHp(), 50);
    EXPECT_NE(blow.stSkill, 1003);  // rolling hurts nobody
    EXPECT_EQ(Body().Targets().AttackedMonsters(), std::vector<std::int64_t>{kBeast});
    // The player's own hand comes first, and where he has tapped.
    const auto steer = [this] {
        for (int i = 0; i < 50; ++i) {
            Body().Steer({0, -1});
            Frame();
        }
    };
    // The first round lets a blow that was already on its way go out. The count is taken after it,
    // and the second round must add nothing.
    steer();
    const std::size_t before = asked().size();
    steer();
    EXPECT_EQ(asked().size(), before);
    const Vec2 away = Beside(-4, -4);
    ASSERT_TRUE(Body().MoveToPos(away));
    // The walk has to reach its goal undisturbed, although the automatic battle is still on; only
    // then are new requests expected.
    ASSERT_TRUE(Until([] { return !Body().Walk().IsMoving(); }));
    EXPECT_LT(glm::distance(Body().GetPlace(), away), 0.1f);
    ASSERT_TRUE(Until([&] { return asked().size() > before; }));
    Body().Automatic().Switch(false);
    EXPECT_EQ(Body().Targets().Target(), nullptr);

    // A last attack may still be running, so the count is taken once it is over and can't be
    // raised by it.
    ASSERT_TRUE(Until([] { return !Body().Skills().IsLockedAttack(); }));
    const std::size_t own = asked().size();
    MsgSeeDamage bite{.stResultNum = 1};
    // The beast is named as the attacker. That gives the player something to strike back at, even
    // with the automatic battle off.
    bite.results.push_back(
        {.stTargetWho = Player().GetUid(), .stAttackerWho = kBeast, .stTagNum = 1, .nTagHp = 99});
    Tell(bite);
    EXPECT_TRUE(Until([&] { return asked().size() > own; }));  // it strikes back
    // Leaving sight with bDie set counts as a kill and also takes the beast off the list of
    // attacked monsters.
    m_server.Push({WriteMessage(MsgExitMySight{.bDie = true}, {kBeast})});
    EXPECT_TRUE(Until([] { return Body().Targets().KillMonsterNum() == 1; }));
    EXPECT_TRUE(Body().Targets().AttackedMonsters().empty());
}

TEST_F(CMainRolePlayerTest, MonksRushAtTheirEnemies) {
    CPlayerRobotMonster& robot = GamePlayerMgr::CreatePlayerRobot(2, Beside(0, 6));
    std::uint16_t& profession = Player().Record().baseinfo.aptotic.usProfession;
    profession = 2;
    // The rush depends on the profession in the record: 2 is refused, 1 is allowed, with the same
    // robot at the same distance.
    EXPECT_FALSE(Body().Skills().CheckAndCastAssaultSkill(robot));
    profession = 1;
    Body().Targets().SetTarget(&robot);
    ASSERT_TRUE(Body().Skills().CheckAndCastAssaultSkill(robot));
    ASSERT_TRUE(Until([this] { return !m_server.Received(MsgQueryAttack2::kMsg.type).empty(); }));
    // The robot was 6 away, so by the time the attack is asked for the rush has covered most of
    // the distance.
    EXPECT_LT(glm::distance(Body().GetPlace(), robot.GetPlace()), 2);
    MsgQueryAttack2 blow;
    ReadBody(ByteView(m_server.Received(MsgQueryAttack2::kMsg.type)[0]).subspan(wire_size<MsgHeader>), blow);
    EXPECT_EQ(blow.stSkill, 1004);
    // The rush leaves no speed of its own behind.
    EXPECT_EQ(Body().Walk().speed, 5);
    // The server knows by then that the player is there.
    Msg_C_S_CheckMovePos report;
    // The last report is the one that matters, as earlier ones may tell of places on the way.
    ReadBody(ByteView(m_server.Received(report.kMsg.type).back()).subspan(wire_size<MsgHeader>), report);
    EXPECT_NEAR(report.vEndPos[2], Body().GetPos().z, 0.01f);
}

TEST_F(CMainRolePlayerTest, OthersStrikeTheirNormalAttacksInTurn) {
    const CClientSkillPair& usual = *CClientSkillTable::Instance()->GetSkillInfo(1000);
    CPlayer& other = Creatures::Instance()->Add(std::make_unique<CPlayer>(6001, 77));
    // The index moves on with each attack and goes back to 1 after 3. The pause gives each blow
    // time to end before the next is asked for.
    for (const std::uint32_t next : {2, 3, 1}) {
        EXPECT_TRUE(other.RestoreAttack(usual));
        Run(1.5);
        EXPECT_EQ(other.GetNormalAttackIndex(), next);
    }
}

TEST_F(CMainRolePlayerTest, SkillsLieAtHandAndBetterOnesTakeTheirPlaces) {
    SkillUse& skills = Body().Skills();
    // The same skill may lie in two slots. The upgrade names the new skill first and the old one
    // second, and has to replace it in both.
    skills.UpdateMainRoleActiveSkill({1601, 1603, 1601});
    skills.OnUpgreadeSkill(1602, 1601);
    EXPECT_EQ(skills.getActiveSkills_UnLock(), (std::vector<std::uint32_t>{1602, 1603, 1602}));
    EXPECT_EQ(skills.GetActiveSkillIndex(1603), 1);
    // The replaced skill is gone and gives -1, while a slot past the end gives kNoSkill; callers
    // can ask without checking first.
    EXPECT_EQ(skills.GetActiveSkillIndex(1601), -1);
    EXPECT_EQ(skills.GetActiveSkillId(2), 1602u);
    EXPECT_EQ(skills.GetActiveSkillId(3), GameSkillMgr::kNoSkill);
}

TEST_F(CMainRolePlayerTest, MonstersComeWhereTheyAreCalledTo) {
    constexpr int kWolf = 2001, kInFront = 3;
    // Lists wolves in the order in which Creatures keeps them, so new ones follow those that were
    // there before and can be found from index `before` on.
    const auto wolves = [] {
        std::vector<Vec2> places;
        for (const auto& creature : Creatures::Instance()->All())
            if (const auto* monster = dynamic_cast<const CMonster*>(creature.get());
                monster && monster->MonsterID() == kWolf)
                places.push_back(monster->GetPlace());
        return places;
    };
    const std::size_t before = wolves().size();
    Body().Walk().TurnTo(0);
    Body().SummonMonster(0, 1, 4, kInFront);
    Body().SummonMonster(kWolf, 1, -1, kInFront);
    EXPECT_EQ(wolves().size(), before);
    Body().SummonMonster(kWolf, 4, 4, kInFront);
    EXPECT_EQ(wolves().size(), before);  // the server's business
    // Without a server the client may create monsters itself. The flag is static and is cleared
    // right after the call, so nothing else runs under it.
    GlobleConfig::LocalVersion = true;
    Body().SummonMonster(kWolf, 4, 4, kInFront);
    GlobleConfig::LocalVersion = false;
    const std::vector<Vec2> places = wolves();
    ASSERT_EQ(places.size(), before + 4);
    // Pairs each new wolf with its distance to the side. All are 4 ahead: the second is 1 aside,
    // the fourth 2, the first and third straight in front.
    for (const auto& [wolf, left] : {std::pair(0u, 0.0f), {1u, 1.0f}, {2u, 0.0f}, {3u, 2.0f}})
        EXPECT_LT(glm::distance(places[before + wolf], Beside(-left, 4)), 0.01f) << wolf;
}

TEST_F(CMainRolePlayerTest, ItWalksAlongThePointsOfAMap) {
    std::vector<std::int64_t> others;  // whoever it meets on the way would stop it
    for (const auto& creature : Creatures::Instance()->All())
        if (creature.get() != &Body()) others.push_back(creature->GetUid());
    // The uids are gathered first, because deleting while going through All() would change the
    // container under the loop.
    for (const std::int64_t uid : others) Creatures::Instance()->DeleteBiology(uid);
    ASSERT_TRUE(Body().Automatic().EnterSceneJoyRotSync());
    const Vec2 first = *Body().Automatic().Route().GetFristNavPoint();
    Run(0.5);
    const Vec2 way = first - Body().GetPlace();
    // The body turns towards the first point of the route before it is told to move. The remainder
    // keeps headings on both sides of 0 comparable.
    EXPECT_NEAR(std::remainder(Body().Walk().Heading() - std::atan2(way.x, way.y) / kDegree, 360.0f), 0,
                0.1f);
    Body().Automatic().StartAutoMove();
    for (const Vec2& point : {first, Vec2(20.6f, 47.6f)})
        EXPECT_TRUE(Until([&] { return glm::distance(Body().GetPlace(), point) < 1; }));
    // The route is entered again from where the body now stands, to see what a move of the
    // player's own does to it.
    ASSERT_TRUE(Body().Automatic().EnterSceneJoyRotSync());
    Body().Automatic().StartAutoMove();
    Frame();
    const Vec2 own = Beside(-1, -1);
    Body().MoveToPos(own);
    ASSERT_TRUE(Until([] { return !Body().Walk().IsMoving(); }));
    // Leaves time for the route to take the body away again; it must stay where the player sent
    // it.
    Run(0.5);
    EXPECT_LT(glm::distance(Body().GetPlace(), own), 1);
}

TEST_F(CMainRolePlayerTest, GesturesUseSkills) {
    // The larger difference decides the name: 20 outweighs 3 and is negative, so it is down; 30 to
    // the left outweighs 20 upwards.
    EXPECT_EQ(CFingerMgr::NameOf({3, -20}), "down");
    EXPECT_EQ(CFingerMgr::NameOf({-30, 20}), "left");
    EXPECT_FALSE(CFingerMgr::Call_Custom("spiral"));
    EXPECT_TRUE(CFingerMgr::Call_Custom("up"));
    Frame();
    EXPECT_TRUE(Body().IsInState(StateID::Attack));
    EXPECT_FALSE(CFingerMgr::Call_Custom("up"));   // it has to rest
    EXPECT_TRUE(CFingerMgr::Call_Custom("down"));  // follows the first one
    EXPECT_TRUE(Body().Skills().IsLockedAttack());
    ASSERT_TRUE(Until([] { return !Body().Skills().IsLockedAttack(); }));
    EXPECT_FALSE(Body().Skills().Learned().IsAvailable(1605));

    const Vec2 start = Body().GetPlace();
    // The point is 9 away but gives little more than the direction: the roll ends after 4, as
    // checked below.
    ASSERT_TRUE(CFingerMgr::FingerGestureRoll(start + Vec2(0, 9)));
    EXPECT_TRUE(Body().Skills().Learned().IsAvailable(1003));  // it rests once it is over
    Run(0.5);
    EXPECT_FALSE(Body().Skills().Learned().IsAvailable(1003));
    EXPECT_NEAR(Body().GetPlace().y - start.y, 4, 0.1);
    EXPECT_EQ(Body().Walk().speed, 5);
    // With a speed other than the first 5, the second roll shows that the current speed is
    // restored and not a fixed one.
    m_server.Push({WriteMessage(MsgUpdateMoveSpeed{.fMoveSpeed = 3})});
    ASSERT_TRUE(Until([] { return Body().Walk().speed == 3; }));
    ASSERT_TRUE(Until([] { return Body().Skills().Learned().IsAvailable(1003); }));
    ASSERT_TRUE(CFingerMgr::FingerGestureRoll(start));
    ASSERT_TRUE(Until([] { return !Body().IsInState(StateID::Dodge); }));
    EXPECT_EQ(Body().Walk().speed, 3);
    // Death shuts out gestures too.
    Player().SetDied(true);
    EXPECT_FALSE(CFingerMgr::Call_Custom("left"));
}

TEST_F(CMainRolePlayerTest, ANormalAttackGoesOnUpToThreeBlowsUntilASkillCutsItShort) {
    constexpr std::uint32_t kSkill = 1601;
    Creatures& all = *Creatures::Instance();
    CBiology& wolf = all.Add(std::make_unique<CBiology>(all.NewId(), tEntity_Class::tEntity_Class_Monster));
    wolf.Walk().Warp(Beside(0, 2));
    const auto asked = [this] { return m_server.Received(MsgQueryAttack2::kMsg.type).size(); };
    // Opens a chain of blows. Each further one has to be asked for at the right moment, which the
    // loop tries out.
    ASSERT_TRUE(Body().Skills().SetNormalAttackParam());
    for (std::size_t blows = 1; blows <= 3; ++blows) {
        ASSERT_TRUE(Until([&] { return asked() == blows; }));
        EXPECT_FALSE(Body().Skills().SetNormalAttackParam());  // this one has hardly begun
        // The hit point opens the chance for the next blow. It is taken after the first and second
        // and refused after the third, so three requests go out in all.
        Body().ProcessHitPointFeedback("FXStart", false);
        EXPECT_EQ(Body().Skills().SetNormalAttackParam(), blows < 3);
    }
    ASSERT_TRUE(Until([] { return !Body().Skills().IsLockedAttack(); }));
    EXPECT_EQ(asked(), 3u);

    // A new chain can begin once the old one is over, which gives the skill below something to
    // interrupt.
    ASSERT_TRUE(Until([] { return Body().Skills().SetNormalAttackParam(); }));
    EXPECT_EQ(Body().Targets().Target(), nullptr);
    ASSERT_TRUE(Body().Skills().TryUseSkill(kSkill));
    Frame();
    // The normal attack had chosen no target, but the skill picks the wolf in front by itself.
    EXPECT_EQ(Body().Targets().Target(), &wolf);
    Settle();
    MsgQueryAttack2 blow;
    ReadBody(ByteView(m_server.Received(MsgQueryAttack2::kMsg.type).back()).subspan(wire_size<MsgHeader>),
             blow);
    // The last request names the skill, so it did not have to wait for the chain to run out.
    EXPECT_EQ(blow.stSkill, static_cast<std::int16_t>(kSkill));
}

TEST_F(CMainRolePlayerTest, ARobotComesAndStrikes) {
    constexpr int kHealth = 0, kHealthMax = 1, kAttack = 6, kHits = 13;
    Tell(Attributes({{kHealth, 100}, {kHealthMax, 100}, {kAttack, 7}, {kHits, 20'000}}));
    ASSERT_TRUE(Until([] { return Body().GetWounds().GetHp() == 100; }));
    CPlayerRobotMonster& robot = GamePlayerMgr::CreatePlayerRobot(2, Beside(0, 8));
    EXPECT_TRUE(Body().Targets().IsValidTarget(&robot));
    ASSERT_TRUE(Until([&] { return robot.IsInState(StateID::Attack); }));
    // It was placed 8 away and had to come closer before it could attack.
    EXPECT_LT(glm::distance(robot.GetPlace(), Body().GetPlace()), 4.01f);
    // No server tells of its blows, nor of those that it gets.
    EXPECT_TRUE(Until([] { return Player().GetData(TYPE_HP) < 100; }));
    // Works as a switch: the first call hides other players but not the local one, the next shows
    // them again. ShieldPlayer(false) in between must not undo that choice.
    GamePlayerMgr::ShieldNonNativePlayer();
    EXPECT_FALSE(robot.GetFigure().Root().ActiveSelf());
    EXPECT_TRUE(Body().GetFigure().Root().ActiveSelf());
    GamePlayerMgr::ShieldPlayer(false);  // a cutscene is over
    EXPECT_FALSE(robot.GetFigure().Root().ActiveSelf());
    GamePlayerMgr::ShieldNonNativePlayer();
    EXPECT_TRUE(robot.GetFigure().Root().ActiveSelf());
    // Results gathered so far are dropped first, or they could still change the health that is set
    // next. The 5 lies below the attack value of 7 told at the start.
    robot.GetWounds().ClearDamageResult();  // the player has struck back already
    robot.GetWounds().SetHp(5, 100);
    Body().Targets().SetTarget(&robot);
    // Notices when the robot is deleted. The plain reference must not be used after that.
    const Ref<CBiology> beaten(&robot);
    ASSERT_TRUE(Until([] { return Body().Skills().SetNormalAttackParam(); }));
    EXPECT_TRUE(Until([&] { return !beaten; }));
}

TEST_F(CMainRolePlayerTest, SomeSkillsArePreparedOnTheWalk) {
    // A copy of the table's row, so the longer preparation stays within this test.
    CClientSkillPair skill = *CClientSkillTable::Instance()->GetSkillInfo(1601);
    skill.m_uguideTime = 800;
    ASSERT_TRUE(Body().RestoreAttack(skill));
    Frame();
    const Vec2 start = Body().GetPlace();
    Body().MoveToPos(Beside(0, 9));
    Run(0.5);
    EXPECT_TRUE(Body().IsInState(StateID::Guide));
    EXPECT_GT(glm::distance(Body().GetPlace(), start), 1);
    Body().DoStrike("");  // which doesn't end it
    Run(0.1);
    EXPECT_TRUE(Body().IsInState(StateID::Guide));
    // The end of the preparation stops the walk, although the goal at 9 is not reached, and the
    // attack then runs standing.
    ASSERT_TRUE(Until([] { return Body().IsInState(StateID::Attack); }));
    EXPECT_FALSE(Body().Walk().IsMoving());
    ASSERT_TRUE(Until([] { return Body().IsInState(StateID::BattleIng); }));
}

TEST_F(CMainRolePlayerTest, OneWalksAwayFromNormalAttacksOnly) {
    constexpr std::uint32_t kSkill = 1601;
    // Tries to walk for a moment and tells whether the body got into the Move state. If it did
    // not, the attack is still running, and the helper waits for its end so that nothing is left
    // over.
    const auto walksAway = [this] {
        Body().MoveToPos(Beside(0, 3));
        Run(0.1);
        const bool isOnTheWay = Body().IsInState(StateID::Move);
        Body().Walk().Stop();
        EXPECT_TRUE(isOnTheWay || Until([] { return Body().IsInState(StateID::BattleIng); }));
        return isOnTheWay;
    };
    ASSERT_TRUE(Body().Skills().SetNormalAttackParam());
    Run(0.1);
    EXPECT_TRUE(Body().IsInState(StateID::Attack));
    EXPECT_TRUE(walksAway());
    Run(0.1);
    ASSERT_TRUE(Body().Skills().TryUseSkill(kSkill));
    Frame();
    EXPECT_FALSE(walksAway());
}

TEST(NavRoute, LeadsFromPointToPoint) {
    NavRoute route;
    // A route without points gives no value rather than a place to go to.
    EXPECT_FALSE(route.MoveNextNavigator({0, 0}, 1));
    route.Fill({{0, 0}, {10, 0}, {20, 0}});
    // The position is within 1 of the first point, which counts as reached, so the next one is
    // given.
    EXPECT_EQ(route.MoveNextNavigator({1, 0}, 1), Vec2(10, 0));
    route.SetMoveToNextNavigatorFlag(false);
    // {9, 0} is within 1 of the second point, yet the cleared flag keeps it as the goal. This
    // holds for one call: the same question then gives the third point.
    EXPECT_EQ(route.MoveNextNavigator({9, 0}, 1), Vec2(10, 0));  // after a fight
    EXPECT_EQ(route.MoveNextNavigator({9, 0}, 1), Vec2(20, 0));
    EXPECT_EQ(route.MoveNextNavigator({17, 0}, 1), Vec2(20, 0));
    // At 17 the last point is 3 away and stays the goal. At 19 it is reached, and nothing follows.
    EXPECT_FALSE(route.MoveNextNavigator({19, 0}, 1));
}

TEST_F(CMainRolePlayerTest, ItsNameStandsWhereTheTableSays) {
    // The table is shared and meant to be read only. The row is changed in place, and its old
    // height is kept to be put back at the end.
    auto& table = const_cast<CPlayerConfigPair&>(*CPlayerConfigTable::OfPlayers());
    const float before = std::exchange(table.m_fnameheight, 3.0f);
    Run(0.1);
    ASSERT_TRUE(Body().GetHUD());
    EXPECT_FLOAT_EQ(Body().GetHUD()->head.y - Body().GetPos().y, 3);
    table.m_fnameheight = before;
}

}  // namespace
