/*
 * Takes a player through maps as a whole game would: entering, walking, passing gates, losing the
 * connection, and being moved by the server. Most tests enter the town, act through taps, keys or
 * pushed messages, let time run, and then look at the body, the windows and what the server
 * received. The player's record outlives his body, which is made anew with a map and is gone at
 * home. Several settings are static and are put back by the tests that change them.
 */
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/MapChange.h"

#include <gtest/gtest.h>

#include "Brisol/login/LoginLogic.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/ChangeLandInfo.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/InputMgr.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/LocalWorld.h"
#include "Brisol/world/PlayerControl.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "platform/InputState.h"
#include "platform/World.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Widget.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

constexpr int kHome = 1, kTown = 7;

/// A player who goes on foot.
class MapChangeTest : public GameFixture {
protected:
    // The fixture is constructed before SetUp runs, so both flags are already set when the game is
    // started.
    MapChangeTest() { GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true; }
    // Follows the pointer without a check, so it may be used only while somebody is logged in.
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    /// As the server answers who has lost the connection, and comes back.
    static void ComeBackTo(int mapId) {
        // The answer is built from the client's own record with nothing but the map replaced, so
        // place and attributes are those the player had. It goes straight to the handler, not over
        // the network.
        MsgAckEnterWorld2 answer;
        answer.charinfo = Me().Record();
        answer.charinfo.otherdataclient_1.sclient0.pos.dwMapID = static_cast<std::uint32_t>(mapId);
        answer.dwPlayerCharacterID = Me().GetDBid();
        MsgHeader header;
        header.m_stID = static_cast<std::int16_t>(Me().GetUid());
        GameMain::GetInstance()->AckEnterWorld(header, answer);
    }
};

TEST_F(MapChangeTest, InTownThereIsABodyThatWalks) {
    EXPECT_EQ(Me().Body(), nullptr);
    EnterMap(kTown);
    EXPECT_FALSE(IsShown("LoadingMap"));
    Walker& walk = Me().Body()->Walk();
    const Vec3 start = Me().GetPos();
    EXPECT_EQ(start, Vec3(24, 0, 13.4f));  // where the town's gate is
    EXPECT_EQ(Creatures::Instance()->FindBiology(Me().GetUid()), Me().Body());

    ASSERT_TRUE(Me().Body()->MoveToPos({24, 18}, 1));
    // From z 13.4 to 18 are 4.6 units, and the walk ends 1 short of the goal: 3.6 remain, and the
    // body stops at 17.
    EXPECT_NEAR(walk.RemainingDistance(), 3.6f, 0.01f);
    Run(2);
    EXPECT_FALSE(walk.IsMoving());
    EXPECT_NEAR(Me().GetPos().z, 17, 0.01f);
    EXPECT_NEAR(walk.Heading(), 0, 0.1f);

    // Pressing a button of the main window ends a walk under way.
    ASSERT_TRUE(Me().Body()->MoveToPos({24, 20}));
    Click("WQ_GameMain/Button_Home");
    EXPECT_FALSE(walk.IsMoving());

    const Vec3 last = Me().GetPos();
    GameMain::GetInstance()->ChangeLand(kHome);
    EXPECT_EQ(Me().Body(), nullptr);
    // The body is gone, but the player still knows where it stood last.
    EXPECT_EQ(Me().GetPos(), last);
    EXPECT_TRUE(Creatures::Instance()->All().empty());
    EXPECT_FALSE(SceneManager::GetInstance()->IsLoaded());
}

TEST_F(MapChangeTest, ThroughAGateAndBack) {
    EnterMap(kTown);
    Walker& walk = Me().Body()->Walk();
    // Close to the gate but not yet in it, so that the question comes from walking in.
    walk.Warp({44, 22});
    Run(0.1);
    ASSERT_TRUE(Me().Body()->MoveToPos({47, 22}));
    EXPECT_TRUE(Until([this] { return IsShown("MessageBox"); }));
    EXPECT_FALSE(walk.IsMoving());
    EXPECT_EQ(Message(), "是否前往临江城？");
    Click("MessageBox/Button_No");
    Run(1);
    EXPECT_FALSE(IsShown("MessageBox"));  // asked once
    // Only after going away from the gate may it ask again.
    walk.Warp({40, 22});
    Run(0.1);
    ASSERT_TRUE(Me().Body()->MoveToPos({47, 22}));
    EXPECT_TRUE(Until([this] { return IsShown("MessageBox"); }));
    Click("MessageBox/Button_Yes");
    EXPECT_TRUE(Until([] { return Me().GetMapID() == 2 && Me().Body(); }));
    Settle();
    EXPECT_NEAR(Me().GetPos().x, 6.66f, 0.01f);  // at the west gate, which leads back
    EXPECT_NEAR(Me().GetPos().z, 16.74f, 0.01f);
    Run(1);
    // Arriving inside a gate asks nothing, or the player would be offered the way back at once.
    EXPECT_FALSE(IsShown("MessageBox"));
}

TEST_F(MapChangeTest, WhoWakesUpAtHomeSeesNoMinimap) {
    EnterMap(kTown);
    EXPECT_TRUE(IsShown("MiniMap"));
    GameMain::GetInstance()->ChangeLand(kHome);
    Frame();
    EXPECT_FALSE(IsShown("MiniMap"));
}

TEST_F(MapChangeTest, WithoutAServerOneWalksAlone) {
    LocalVersionPlayerEnterWorld(kTown);
    EXPECT_TRUE(Until([] { return Me().GetMapID() == kTown && Me().Body(); }));
    // The flag is static and would otherwise reach the tests that follow.
    GlobleConfig::LocalVersion = false;
    EXPECT_FALSE(IsShown("LoadingMap"));
    EXPECT_TRUE(Me().Body()->MoveToPos({24, 18}));
    const auto& all = Creatures::Instance()->All();  // nobody names them, and still they are there
    for (const tEntity_Class kind : {tEntity_Class::tEntity_Class_Monster, tEntity_Class::tEntity_Class_Npc})
        EXPECT_TRUE(std::ranges::any_of(all, [kind](const auto& one) { return one->GetClassId() == kind; }));
}

TEST_F(MapChangeTest, WithoutAServerTheLoginLeadsIntoATown) {
    // A copy of the shared settings, put back before the ASSERT below: a failing ASSERT leaves the
    // test at once and would skip the restoring.
    const stChangeLandInfo before = stChangeLandInfo::Current();
    stChangeLandInfo& info = stChangeLandInfo::Current();
    // Neither this scene nor the place is where the player ends up: he is expected in the town, at
    // its gate.
    info.m_uSceneID = 404;
    info.m_x = info.m_y = 100;  // nobody can stand there
    info.m_iLV = 9;
    info.m_singlePlayerMonsterId = 2001;
    LoginLogic::OnLocalVersion = [] { LocalVersionPlayerEnterWorld(); };
    GlobleConfig::LocalVersion = true;
    GameMain::GetInstance()->ExitGame();
    // The pointer is tested first, since there may be no player while the login is under way.
    const bool isThere =
        Until([] { return GameMain::m_GameMainPlayer && Me().GetMapID() == kTown && Me().Body(); });
    GlobleConfig::LocalVersion = false;
    LoginLogic::OnLocalVersion = {};
    stChangeLandInfo::Current() = before;
    ASSERT_TRUE(isThere);
    EXPECT_FALSE(IsShown("Login"));
    EXPECT_EQ(Me().GetPos(), Vec3(24, 0, 13.4f));
    EXPECT_EQ(Me().GetLevel(), 9);
    const auto* foe = dynamic_cast<const CMonster*>(Creatures::Instance()->FindBiology(2));
    ASSERT_TRUE(foe);
    EXPECT_EQ(foe->MonsterID(), 2001);
}

TEST_F(MapChangeTest, AfterALostConnectionOneStandsWhereOneWas) {
    EnterMap(kTown);
    Me().Body()->MoveToPos({24, 20});
    Run(3);
    // The address is kept to tell the same scene from one loaded again.
    const SceneObject* scene = &SceneManager::GetInstance()->GetCurScene()->Root();
    // A Ref turns empty when its object is destroyed, so it can be asked about the old body after
    // the return.
    const Ref<CMainRolePlayer> body = Me().Body();
    Show(eUI_WQ_GameMain_Task);
    const auto reports = [this] { return m_server.Received(Msg_C_S_Req_Tovu_MapLoaded::kMsg.type).size(); };
    const std::size_t before = reports();
    // The line broke before the report of the map had left.
    MsgMgrInstance::GetInstance()->InsertMsg(WriteMessage(Msg_C_S_Req_Tovu_MapLoaded{kTown}));
    // From (24, 20) this is straight along x, which is heading 90. The new body has to face there,
    // although the turn had only begun.
    Me().Body()->Walk().LookAt({34, 20});  // he was turning to somebody
    ComeBackTo(kTown);
    EXPECT_FALSE(body);
    ASSERT_TRUE(Me().Body());
    Settle();
    EXPECT_EQ(Me().GetPos(), Vec3(24, 0, 20));
    EXPECT_EQ(Me().Body()->Walk().Heading(), 90);
    EXPECT_EQ(&SceneManager::GetInstance()->GetCurScene()->Root(), scene);  // it wasn't loaded again
    EXPECT_FALSE(IsShown("LoadingMap"));
    EXPECT_FALSE(IsShown("WQ_GameMain_Task"));
    Run(0.5);
    // One report more, not two: the one left in the queue must not be sent in addition to the one
    // that the return itself causes.
    EXPECT_EQ(reports(), before + 1);
}

TEST_F(MapChangeTest, HomeIsReportedOnceAfterALostConnection) {
    Settle();
    const auto reports = [this] {
        return std::pair(m_server.Received(MsgMapLoaded::kMsg.type).size(),
                         m_server.Received(Msg_C_S_Req_Tovu_MapLoaded::kMsg.type).size());
    };
    // Both kinds of report are counted, for each of them has one waiting in the queue.
    const auto before = reports();
    MsgMgrInstance::GetInstance()->InsertMsg(WriteMessage(MsgMapLoaded{}));
    MsgMgrInstance::GetInstance()->InsertMsg(WriteMessage(Msg_C_S_Req_Tovu_MapLoaded{kHome}));
    ComeBackTo(kHome);
    Settle();
    EXPECT_EQ(reports(), std::pair(before.first + 1, before.second + 1));
}

TEST_F(MapChangeTest, TheServerMovesThePlayer) {
    EnterMap(kTown);
    // Places come in thousandths, so 20500 is 20.5, and directions in steps of 45 degrees: 2 is
    // heading 90, and the 3 further down is 135.
    m_server.Push({WriteMessage(MsgChangeMap{.dwMapId = kTown, .byDir = 2, .fX = 20500, .fY = 19000})});
    EXPECT_TRUE(Until([] { return Me().GetPos() == Vec3(20.5f, 0, 19); }));
    EXPECT_EQ(Me().Body()->Walk().Heading(), 90);
    // This message counts in cells of 2 units, so 12 and 10 mean x 24 and z 20.
    m_server.Push({WriteMessage(MsgFlyToMap{.dwMapID = kTown, .x = 12, .y = 10})});
    EXPECT_TRUE(Until([] { return Me().GetPos() == Vec3(24, 0, 20); }));
    m_server.Push({WriteMessage(MsgUpdateMoveSpeed{.fMoveSpeed = 3})});
    EXPECT_TRUE(Until([] { return Me().Body()->Walk().speed == 3; }));
    // The speed has to survive the change of map, though the body that had it doesn't.
    GameMain::GetInstance()->ChangeLand(kHome);
    EnterMap(kTown);
    EXPECT_EQ(Me().Body()->Walk().speed, 3);
    m_server.Push({WriteMessage(MsgChangeMap{.dwMapId = 2, .byDir = 3, .fX = 20500, .fY = 19000})});
    EXPECT_TRUE(Until([] { return Me().GetMapID() == 2 && Me().Body(); }));
    EXPECT_EQ(Me().Body()->Walk().Heading(), 135);
    // Who is told where to stand while the map is still loading comes there.
    m_server.Push({WriteMessage(MsgChangeMap{.dwMapId = kTown, .byDir = 2, .fX = 20500, .fY = 19000}),
                   WriteMessage(MsgFlyToMap{.dwMapID = kTown, .x = 12, .y = 10})});
    EXPECT_TRUE(Until([] { return Me().GetMapID() == kTown && Me().Body(); }));
    // Both messages left together, and the later one wins: (24, 20) and not the (20.5, 19) of the
    // change of map.
    EXPECT_EQ(Me().GetPos(), Vec3(24, 0, 20));
}

TEST_F(MapChangeTest, OnPaintedMapsEverybodyStandsUprightWhereverHeLooks) {
    constexpr int kTemple = 14;
    // Runs on the server's player and must be done before the map is entered.
    Server([](Player& player) {
        while (player.Level() < 28) GainExperience(player, player.MainHero(), 5000);
        for (int id = 3000; id <= 3044; ++id) player.SetVariable(id, -1);
    });
    // An ASSERT that fails inside a helper leaves just the helper, so this wrapper is needed to
    // stop the test as well.
    ASSERT_NO_FATAL_FAILURE(EnterMap(kTemple));
    auto& other = Creatures::Instance()->Add(std::make_unique<CNpc>(77, 3001));
    for (const float heading : {0.0f, 90.0f, 180.0f, 270.0f}) {
        other.Walk().TurnTo(heading);
        Run(1);
        // Turns the figure's own up direction into the world. A height above 0.99 allows a lean of
        // about 8 degrees.
        EXPECT_GT((other.GetFigure().GetPlace().GetRotate() * Vec3(0, 1, 0)).y, 0.99f) << heading;
    }
}

TEST_F(MapChangeTest, AMapThatNobodyKnowsLeadsHome) {
    EnterMap(kTown);
    const auto reports = [this] { return m_server.Received(Msg_C_S_Req_Tovu_MapLoaded::kMsg.type).size(); };
    const std::size_t before = reports();
    // The map changes to home within this call, while the report to the server takes some frames
    // more.
    GameMain::GetInstance()->ChangeLand(777);
    EXPECT_EQ(Me().GetMapID(), kHome);
    EXPECT_TRUE(Until([&] { return reports() > before; }));  // the server hears of home, too
}

TEST_F(MapChangeTest, TooManyChangedAttributesChangeNothing) {
    constexpr std::uint16_t kMoney = 128;
    // Sends the same change of money as often as asked, addressed to the player, and gives the
    // client time to read it.
    const auto send = [this](int count) {
        MsgCharAttrChanged message{.iChangeCount = count};
        message.changes.assign(static_cast<std::size_t>(count),
                               {.ustWhichAttr = kMoney, .data = {.i64Value = 4321}});
        m_server.Push({WriteMessage(message, {.object = static_cast<std::int16_t>(Me().GetUid())})});
        Run(0.5);
    };
    // The counts that must be refused go first: once 49 has set the money to 4321, a refusal could
    // no longer be told from a success.
    for (const int count : {50, 51}) send(count);
    EXPECT_NE(Me().GetData(TYPE_MONEY), 4321);
    send(49);
    EXPECT_EQ(Me().GetData(TYPE_MONEY), 4321);
}

TEST_F(MapChangeTest, WhoLogsInHasNotWalkedYet) {
    const auto reports = [this] { return m_server.Received(Msg_C_S_CheckMovePos::kMsg.type); };
    EnterMap(kTown);
    ASSERT_TRUE(Until([&] { return !reports().empty(); }));
    GameMain::GetInstance()->ExitGame();
    Run(0.5);
    // The number of reports so far is also the index of the first one after the new login.
    const std::size_t before = reports().size();
    LogIn();
    EnterMap(kTown);
    ASSERT_TRUE(Until([&] { return reports().size() > before; }));
    Msg_C_S_CheckMovePos report;
    // What the server received starts with the header, which is skipped to reach the body. The
    // lambda returns its list by value, so the view is used within this one statement.
    ReadBody(ByteView(reports()[before]).subspan(wire_size<MsgHeader>), report);
    // The first report after a login must start from zero, not from where the player stood before
    // he left.
    EXPECT_EQ(report.vStartPos, (std::array<float, 3>{}));
}

TEST_F(MapChangeTest, ASceneThatNeverComesLeadsHome) {
    ASSERT_TRUE(SceneManager::GetInstance()->GetMapData(404));
    GameMain::GetInstance()->ChangeLand(99999);  // no map at all
    // The game must come out of loading and be playable, with the main window open and no body.
    EXPECT_EQ(GameMain::GetInstance()->GetGameState(), eGameState::eGame);
    EXPECT_EQ(Me().Body(), nullptr);
    EXPECT_TRUE(IsShown("WQ_GameMain"));
}

TEST_F(MapChangeTest, TapsAndKeysWalk) {
    EnterMap(kTown);
    SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
    Run(0.1);
    EXPECT_EQ(Canvas::Get().Input().Pick({0, -100}), nullptr);  // no window lies over the world
    const SceneObject& eye = *Camera::Main()->Owner();
    const Vec3 before = eye.WorldPosition();
    // The player's heading is 0, so the eye moves by the last argument, 0.5, along z.
    GameMainCamera::Instance()->FreezePlayerPos(true, 5, 0.5f);  // the player looks along z
    Run(0.3);
    EXPECT_NEAR(eye.WorldPosition().z - before.z, 0.5f, 0.001f);
    GameMainCamera::Instance()->FreezePlayerPos(false, 5, 0);
    Run(0.3);
    const auto at = [](Vec3 place) { return Vec2(Camera::Main()->ToCanvas(place)); };
    // Who stands behind the player is meant, not the player.
    const Vec3 place = Me().GetPos() + Vec3(0, 0.5f, 0);
    auto& other = Creatures::Instance()->Add(std::make_unique<CNpc>(77, 3001));
    other.Walk().Warp(Me().Body()->GetPlace() + Vec2(0, 0.4f));
    // Set by hand, so the test doesn't wait for the game to find out who is in sight.
    other.m_bInSight = true;
    EXPECT_EQ(Creatures::Instance()->Pick(Camera::Main()->RayAt(at(place))), &other);
    // So is who stands a finger's width beside, and whose name it is.
    other.Walk().Warp(Me().Body()->GetPlace() + Vec2(3, 0));
    Run(0.1);
    const auto tapped = [](Vec2 canvas) {
        return Creatures::Instance()->Pick(Camera::Main()->RayAt(canvas));
    };
    // On the canvas 35 beside the feet still counts as a hit, while 60 is too far.
    EXPECT_EQ(tapped(at(other.GetPos()) + Vec2(35, 10)), &other);
    EXPECT_EQ(tapped(at(other.GetPos()) + Vec2(60, 10)), nullptr);
    const SceneObject* name = other.GetHUD()->Owner()->Below("nameGO");
    // The name is measured in the coordinates of the canvas root, the same ones in which the tap
    // is given.
    const Rect area = name->Get<Widget>()->RectIn(Canvas::Get().Root());
    EXPECT_EQ(tapped({area.x + area.width / 2, area.y + area.height / 2}), &other);
    // The reference to the other person and the pointer to his name must not be used after this.
    Creatures::Instance()->DeleteBiology(77);
    EXPECT_EQ(Creatures::Instance()->Pick(Camera::Main()->RayAt(at(place))), Me().Body());
    ASSERT_TRUE(PlayerControl::Instance()->CheckClick(at({27, 0, 16})));
    Run(2);
    // Cells are half a unit wide: 27 lies in the cell from 27 to 27.5, whose middle is 27.25, and
    // likewise 16 leads to 16.25.
    EXPECT_NEAR(Me().GetPos().x, 27.25f, 0.05f);  // the middle of that cell
    EXPECT_NEAR(Me().GetPos().z, 16.25f, 0.05f);
    // To a place outside the town as near as one can come.
    ASSERT_TRUE(PlayerControl::Instance()->CheckClick(at({27, 0, -9})));
    // The goal is on the ground plane, so its y is the world's z. The tap was at -9, and the goal
    // stays inside the town.
    EXPECT_GT(Me().Body()->Walk().Goal().y, 0);
    Me().Body()->Walk().Stop();
    // Where there is no ground to walk on, the touch mode turns there.
    const Vec2 sky = at({300, 0, 16});
    // In the normal mode such a tap does nothing. In the touch mode it is taken, but the body
    // turns toward it, here along x to heading 90, without walking.
    EXPECT_FALSE(PlayerControl::Instance()->CheckClick(sky));
    GlobleConfig::SetVLOperationMode(eVLOperationMode::eVLOperation_Touch);
    EXPECT_TRUE(PlayerControl::Instance()->CheckClick(sky));
    GlobleConfig::SetVLOperationMode(eVLOperationMode::eVLOperation_Normal);
    EXPECT_FALSE(Me().Body()->Walk().IsMoving());
    Run(1);
    EXPECT_NEAR(Me().Body()->Walk().Heading(), 90, 5);

    InputState& input = InputState::Get();
    const InputEvent key{.type = InputEvent::Type::Key, .key = Key::D, .down = true};
    input.Handle(key);
    Run(0.5);
    // He started at 27.25, so half a second of the key must carry him past 28.
    EXPECT_GT(Me().GetPos().x, 28);
    EXPECT_NEAR(Me().GetPos().z, 16.25f, 0.001f);  // right on the screen is right in the world
    EXPECT_TRUE(Me().Body()->Walk().IsMoving());
    input.BeginFrame();
    InputEvent release = key;
    release.down = false;
    input.Handle(release);
    Run(0.1);
    EXPECT_FALSE(Me().Body()->Walk().IsMoving());
    // Static as well, so it is cleared again before the test ends.
    BattleState::IsUnderWay = true;  // one only looks on
    input.Handle(key);
    Run(0.1);
    EXPECT_FALSE(Me().Body()->Walk().IsMoving());
    BattleState::IsUnderWay = false;
    input.Handle(release);
}

TEST_F(MapChangeTest, TwoTapsMeanTheSamePerson) {
    EnterMap(kTown);
    SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
    Run(0.5);
    // Puts a person at an offset from the player and marks him as in sight. Both get the same
    // kind, so that nothing but the id and the place tells them apart.
    const auto stand = [](std::int64_t id, Vec2 beside) -> CNpc& {
        auto& person = Creatures::Instance()->Add(std::make_unique<CNpc>(id, 3001));
        person.Walk().Warp(Me().Body()->GetPlace() + beside);
        person.m_bInSight = true;
        return person;
    };
    CNpc &first = stand(77, {3, 0}), &second = stand(78, {-3, 0});
    Run(0.1);
    // Worked out once, so both taps hit the same pixel whoever stands there. One unit above the
    // feet is on the body.
    const Vec2 place = Canvas::Get().ToPixels(Vec2(Camera::Main()->ToCanvas(first.GetPos() + Vec3(0, 1, 0))));
    const auto tap = [this, place] {
        // Press and release each get a frame of their own, so that neither is lost on the other.
        for (const auto type : {InputEvent::Type::PointerDown, InputEvent::Type::PointerUp}) {
            InputState::Get().BeginFrame();
            InputState::Get().Handle({.type = type, .pointer = 0, .position = place});
            Run(0.05);
        }
        InputState::Get().BeginFrame();
    };
    tap();
    EXPECT_EQ(PlayerControl::Instance()->Chosen(), &first);
    const Vec2 beside = first.GetPlace();
    // The two change places between the taps, as people walking about might. The second tap
    // follows about 0.1 seconds after the first was lifted.
    first.Walk().Warp(second.GetPlace());
    second.Walk().Warp(beside);
    Run(0.05);
    // Proves that the pixel now shows the other person. Without it the last check could pass for
    // the wrong reason.
    ASSERT_EQ(Creatures::Instance()->Pick(Camera::Main()->RayAt(Canvas::Get().FromPixels(place))), &second);
    tap();
    EXPECT_EQ(PlayerControl::Instance()->Chosen(), &first);
}

TEST_F(MapChangeTest, ATapShowsWhereAndLetsGoOfTheTarget) {
    SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
    constexpr int kWilds = 11;
    // The mark on the ground lies differently on the two maps, so both are tried.
    for (const int map : {kTown, kWilds}) {
        GameMain::GetInstance()->ChangeLand(map);
        ASSERT_TRUE(Until([] { return Me().Body(); }));
        Run(0.1);
        auto& wolf = Creatures::Instance()->Add(std::make_unique<CMonster>(-1, 0, 0));
        wolf.Walk().Warp(Me().Body()->GetPlace() + Vec2(3, 0));
        Me().Body()->Targets().SetTarget(&wolf);
        ASSERT_EQ(Me().Body()->Targets().Target(), &wolf);
        // The tap goes to the last point of a real path, which is ground one can reach, and away
        // from the wolf, who stands on the other side.
        const std::vector<Vec2> place =
            SceneManager::GetInstance()
                ->FindPath(Me().Body()->GetPlace(), Me().Body()->GetPlace() - Vec2(3, 0))
                .points;
        ASSERT_FALSE(place.empty());
        const Vec2 at(Camera::Main()->ToCanvas({place.back().x, 0, place.back().y}));
        ASSERT_TRUE(PlayerControl::Instance()->CheckClick(at));
        EXPECT_EQ(Me().Body()->Targets().Target(), nullptr);
        constexpr std::uint32_t kAny = 1000;
        // The tap's mark was the last effect made. Ids are handed out one after the other, so a
        // new effect's id less one is the mark's.
        const EffectObject* shown = GameEffectMgr::GetEffect(GameEffectMgr::CreateEffect(kAny, {}) - 1);
        ASSERT_TRUE(shown);
        // In the wilds the mark is tilted by 60 degrees, and in the town it lies flat.
        EXPECT_NEAR(ToEuler(shown->GetRotation()).x, map == kWilds ? 60 : 0, 0.01f);
    }
}

TEST_F(MapChangeTest, HeroesAreHurtOnTheWay) {
    CHero& hero = *GameHeroMgr::GetInstance()->GetMainHero();
    m_server.Push(
        {WriteMessage(Msg_S_C_Ack_Tovu_HealthState{.nOnlyHeroID = hero.OnlyID(), .ustHealthState = 1})});
    EXPECT_TRUE(Until([&hero] { return hero.GetHealth() == 1; }));
    FightingHeroDataLV2 attributes = hero.m_HeroInfo.m_FightLV2;
    // The message names an id that isn't the main hero's. Nothing is expected but that the client
    // gets through it while settling.
    m_server.Push({WriteMessage(Msg_S_C_Ack_Tovu_FightingLv2{hero.OnlyID() + 1, attributes})});  // nobody's
    Settle();
}

TEST_F(MapChangeTest, KeysTakeTargetsAndWhatLiesHiddenAtOnesFeet) {
    EnterMap(kTown);
    const auto press = [this](Key key) {
        // Down and up come in separate frames, so the game sees the key pressed before it is let
        // go.
        for (const bool isDown : {true, false}) {
            InputState::Get().BeginFrame();
            InputState::Get().Handle({.type = InputEvent::Type::Key, .key = key, .down = isDown});
            Frame();
        }
    };
    auto& wolf = Creatures::Instance()->Add(std::make_unique<CMonster>(-1, 0, 0));
    wolf.Walk().Warp(Me().Body()->GetPlace() + Vec2(3, 0));
    press(Key::Tab);
    EXPECT_EQ(Me().Body()->Targets().Target(), &wolf);

    // No item is in sight, and the request must be sent all the same, exactly once.
    press(Key::O);
    Settle();
    ASSERT_EQ(m_server.Received(MsgPickItemEx::kMsg.type).size(), 1u);

    SoundManager& sounds = *SoundManager::GetInstance();
    // Read from the music alone but compared with the effects too, so both have to start in the
    // same state. F10 switches the two together.
    const bool isClosed = sounds.IsCloseMusic();
    press(Key::F10);
    EXPECT_NE(sounds.IsCloseMusic(), isClosed);
    EXPECT_NE(sounds.IsCloseSoundEffect(), isClosed);
    press(Key::F10);
    EXPECT_EQ(sounds.IsCloseSoundEffect(), isClosed);
}

TEST_F(MapChangeTest, FingersAndKeysMoveTheBody) {
    EnterMap(kTown);
    SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
    Run(0.1);
    using Type = InputEvent::Type;
    // One event to a frame, so the order in which they were given is the order in which the game
    // sees them.
    const auto happens = [this](const InputEvent& event) {
        InputState::Get().BeginFrame();
        InputState::Get().Handle(event);
        Frame();
    };
    const auto key = [&](Key key, bool isDown) { happens({.type = Type::Key, .key = key, .down = isDown}); };
    const Vec2 start = Me().Body()->GetPlace();
    // Input events are in pixels of the window, while the camera answers in units of the canvas.
    const Vec2 pixels = Canvas::Get().ToPixels(Vec2(Camera::Main()->ToCanvas({start.x + 2, 0, start.y})));
    happens({.type = Type::PointerDown, .position = pixels});
    // A press alone doesn't walk, since the tap is complete only when the finger is lifted.
    EXPECT_FALSE(Me().Body()->Walk().IsMoving());
    happens({.type = Type::PointerUp, .position = pixels});
    EXPECT_TRUE(Me().Body()->Walk().IsMoving());
    Run(2);
    EXPECT_NEAR(Me().Body()->GetPlace().x, start.x + 2, 0.3f);

    // Two keys against each other stand still, and what was let go during a cutscene walks no further.
    key(Key::W, true);
    Frame();
    EXPECT_TRUE(Me().Body()->Walk().IsMoving());
    key(Key::S, true);
    Frame();
    Frame();
    EXPECT_FALSE(Me().Body()->Walk().IsMoving());
    // Both releases fall into the time when keys are passed by, so the body isn't told of them in
    // the usual way.
    HotKeyManager::GetInstance()->PassKeyMessage(true);
    key(Key::S, false);
    key(Key::W, false);
    HotKeyManager::GetInstance()->PassKeyMessage(false);
    const float north = Me().Body()->GetPlace().y;
    key(Key::D, true);
    Run(0.2);
    // With W or S still remembered, the body would drift along z. With D alone, that coordinate
    // stays as it was.
    EXPECT_NEAR(Me().Body()->GetPlace().y, north, 0.01f);
    key(Key::D, false);
}

}  // namespace
