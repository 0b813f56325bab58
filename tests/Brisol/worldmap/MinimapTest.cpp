/*
 * Plays the maps of towns and wild places and the stick on the screen through a running game, and
 * checks what is shown and what is remembered. A test enters a map, lets frames pass and only then
 * looks, since windows and marks follow the state of the player. Tests in the wild call
 * MakeGenerator before they enter, as the place is made from the list it puts into the scene.
 * MapPicture holds which places were seen, and the mist and the names over other figures are
 * checked against it. LocalVersion and the use of the stick are static, so the tests that need
 * them put them back.
 */
#include <gtest/gtest.h>

#include "Brisol/player/AutoSceneDataInfo.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/JoyStickLogic.h"
#include "Brisol/world/LocalWorld.h"
#include "Brisol/world/MapPicture.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/worldmap/BigMinimapLogic.h"
#include "Brisol/worldmap/MiniMapLogic.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/InputState.h"
#include "platform/ObjectTree.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Stage.h"
#include "support/GameFixture.h"

namespace {

constexpr int kTown = 7, kGrove = 11;

/// A player on foot, with a map in the corner of the screen.
class MinimapTest : public GameFixture {
protected:
    // Both flags are static. They are set here because gtest builds the fixture anew before each
    // SetUp, so they hold before the game starts.
    MinimapTest() { GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true; }
    static CMainRolePlayer& Body() { return *GameMain::m_GameMainPlayer->Body(); }
    /// Whatever makes the wild maps of the game.
    static void MakeGenerator() {
        // Lives until the function returns and so spans the whole reading of root.xml, for which
        // only AutoSceneMapInfos is registered here.
        const LogCapture otherComponents;
        RegisterComponent<AutoSceneMapInfos>();
        SceneObject* content = SceneObject::Create("content");
        // Made inactive before the tree is read into it; it only lends one list and is destroyed
        // again below.
        content->SetActive(false);
        const auto file = ReadFile(PROJECT_DIR "/content/start/root.xml");
        // ASSERT_TRUE returns from the function it stands in, so MakeGenerator must stay void.
        ASSERT_TRUE(file && ReadObjectTree(AsText(*file), "root.xml", content));
        // The auto makes a copy, and it must be made before DestroyNow, which takes away the
        // component that owns the list.
        const auto kinds = content->GetBelow<AutoSceneMapInfos>(true)->m_AutoGenMapInfo;
        SceneObject::DestroyNow(content);
        SceneObject::Create("ProducalMapGenerator")->Add<AutoSceneMapInfos>()->m_AutoGenMapInfo = kinds;
    }
    // BeginFrame comes first so that each event belongs to a frame of its own. Down, move and up
    // all use pointer 0 and so count as one finger.
    static void Finger(InputEvent::Type type, Vec2 pixels) {
        InputState::Get().BeginFrame();
        InputState::Get().Handle({.type = type, .pointer = 0, .position = pixels});
    }
};

TEST_F(MinimapTest, ATownIsKnownAndItsMapGrowsAtATouch) {
    EXPECT_FALSE(IsShown("MiniMap"));
    EnterMap(kTown);
    Frame();
    EXPECT_TRUE(IsShown("MiniMap/Button_Minimap"));
    EXPECT_FALSE(IsShown("BigMinimap"));
    EXPECT_EQ(TextsOf("MiniMap"), "");

    // Names belong to the large map only: the small one had no text at all just above.
    Click("MiniMap/Button_Minimap");
    EXPECT_EQ(TextOf("MiniMap/Label_MapName"), "青石镇");
    EXPECT_NE(TextsOf("MiniMap").find("临江城(46,22)"), std::string::npos);  // a gate, and where it leads
    GameMain::m_GameMainPlayer->SaveData();
    Run(1.1);  // what is refreshed leaves it large
    EXPECT_TRUE(IsShown("MiniMap/Label_MapName"));
    Click("MiniMap/Button_Close");
    EXPECT_FALSE(IsShown("MiniMap/Label_MapName"));

    // The fight tab has a second way to the same map, and this one opens it large at once.
    Click("WQ_GameMain_Fight/Button_MapIcon");
    EXPECT_TRUE(IsShown("MiniMap/Label_MapName"));
    Click("MiniMap/Button_Close");
    Click("WQ_GameMain/Button_Home");
    EXPECT_FALSE(IsShown("MiniMap"));
}

/// What lies on the large map: marks, and the names beside them.
std::vector<Rect> SeenOn(const SceneObject& map) {
    // Adds two areas for each mark that has a visible name, first the mark and then its name. So
    // areas 2 and 3 are the second mark and its name, which helps to read the numbers in a
    // failure.
    std::vector<Rect> areas;
    const auto add = [&areas](Vec2 low, Vec2 high) {
        // Rect takes a corner and a size, so the two corners are turned into one corner, a width
        // and a height.
        areas.push_back({low.x, low.y, high.x - low.x, high.y - low.y});
    };
    for (const MapPointWeightCtrl* mark : map.AllBelow<MapPointWeightCtrl>()) {
        const Label* name = mark->GetLabelObject();
        if (!name->Owner()->ActiveSelf()) continue;  // the player's
        constexpr float kMark = 15;                  // round, and not quite as large as its picture
        const Vec2 scale(mark->Owner()->Scale()), place(mark->Owner()->Position());
        // The mark reaches 15 units to each side of its centre, so at scale 1 it covers 30 by 30.
        add(place - kMark * scale, place + kMark * scale);
        const Vec2 size = name->PrintedSize();
        // The middle of the label's upper edge, seen from the mark, with y growing upward. A label
        // 20 high at y = -25 has its top at -15.
        const Vec2 top = Vec2(name->Owner()->Position()) + Vec2(0, static_cast<float>(name->Height()) / 2);
        // Measures the printed text and not the box of the label: a text of 40 by 18 reaches 20 to
        // either side of the middle and 18 down from the top. The offsets are scaled, the place of
        // the mark is not.
        add(place + (top - Vec2(size.x / 2, size.y)) * scale, place + (top + Vec2(size.x / 2, 0)) * scale);
    }
    return areas;
}

class MinimapOfMasterTest : public MinimapTest {
protected:
    const char* Account() const override { return "zongshi"; }  // to whom every town is open
};

TEST_F(MinimapOfMasterTest, PlacesOnTheLargeMapCanBeRead) {
    for (const int town : {2, 3, 4, 5, 6, kTown}) {
        EnterMap(town);
        Frame();
        Click("MiniMap/Button_Minimap");
        const std::vector<Rect> areas =
            SeenOn(*MiniMapLogic::GetInstance()->GetUI()->GetSprite_MapBgObject()->Owner());
        // Two areas a mark make this at least four named marks. Without it a map with no marks
        // would pass, as the loops below would have nothing to compare.
        EXPECT_GT(areas.size(), 6u);
        for (std::size_t i = 0; i < areas.size(); ++i)
            for (std::size_t j = 0; j < i; ++j) {
                // Areas that merely touch share no width or no height and are allowed.
                const Rect both = Intersect(areas[i], areas[j]);
                EXPECT_FALSE(both.width > 0 && both.height > 0) << town << ": " << i << " lies on " << j;
            }
        Click("MiniMap/Button_Close");
    }
}

TEST_F(MinimapTest, AWildMapFillsWithWhatWasSeen) {
    MakeGenerator();
    EnterMap(kGrove);
    Frame();
    EXPECT_TRUE(IsShown("BigMinimap/Button_Minimap"));
    EXPECT_FALSE(IsShown("MiniMap"));
    const Vec2 start = Body().GetPlace();
    std::optional<Vec2> far;
    // Looks for a walkable tile more than 40 away from the start, where nothing can have been seen
    // yet. Tiles are random, so up to 200 are tried. The ground lies in x and z, and z becomes the
    // second coordinate.
    for (int i = 0; i < 200 && !far; ++i) {
        const auto place = SceneManager::GetInstance()->RandomGetWalkableTile({});
        if (place && glm::distance(Vec2(place->x, place->z), start) > 40) far = Vec2(place->x, place->z);
    }
    ASSERT_TRUE(far);
    EXPECT_TRUE(MapPicture::Present().IsSeen(start));
    EXPECT_FALSE(MapPicture::Present().IsSeen(*far));
    EXPECT_TRUE(Stage::World().lighting.seen);  // mist lies over the rest
    // Another figure stands in the mist. What it shows over its head must wait until its place has
    // been seen.
    CPlayerRobotMonster& robot = GamePlayerMgr::CreatePlayerRobot(2, *far);
    robot.SetName("far");
    Frame();
    EXPECT_FALSE(robot.GetHUD()->isShown);
    // Warp sets the player there without a walk, so the places between are not what makes the far
    // one seen.
    Body().Walk().Warp(*far);
    Frame();
    Frame();
    EXPECT_TRUE(robot.GetHUD()->isShown);
    EXPECT_TRUE(MapPicture::Present().IsSeen(*far));
    EXPECT_TRUE(MapPicture::Present().IsSeen(start));

    // The same map is known when the player comes back.
    EnterMap(kTown);
    Frame();
    // A town is known from the start and needs no picture of what was seen.
    EXPECT_FALSE(Stage::World().lighting.seen);
    EnterMap(kGrove);
    Frame();
    // Nobody has gone to the far place on this visit, so it can only be known from the one before.
    EXPECT_TRUE(MapPicture::Present().IsSeen(*far));
    EXPECT_TRUE(MapPicture::Present().IsSeen(start));
}

TEST_F(MinimapTest, AWildPlaceStaysAsItIsUntilTheServerMakesItAnew) {
    MakeGenerator();
    // Returns the cells by value, so that the first result stays as it was when the place is made
    // anew.
    const auto cells = [] {
        return AutoSceneDataInfo::GetAndUpdateCurSceneData(kGrove)->m_savedMapInfo.m_map;
    };
    EnterMap(kGrove);
    Frame();
    // Both loops run from -90 to 86 in steps of 4, which makes 45 by 45 places. Those within 20 of
    // the player are left out.
    for (float x = -90; x < 90; x += 4) {  // nothing is seen yet but what lies round the gate
        for (float z = -90; z < 90; z += 4) {
            const float away = glm::distance(Body().GetPlace(), {x, z});
            EXPECT_FALSE(away > 20 && MapPicture::Present().IsSeen({x, z}));
        }
    }
    const auto first = cells();
    // The order matters: the visit without a reset must find the first cells again, and only then
    // may the reset replace them.
    for (const bool isReset : {false, true}) {
        // Leaves the grove first, so that the message below makes the player enter it again.
        GameMain::GetInstance()->ChangeLand(1);
        m_server.Push({WriteMessage(Msg_S_C_Ack_Tovu_FlyToMap{kGrove, true, isReset})});
        ASSERT_TRUE(Until([] {
            const LocalPlayer& me = *GameMain::m_GameMainPlayer;
            return me.GetMapID() == kGrove && me.Body();
        }));
        EXPECT_EQ(cells() != first, isReset);
    }
}

TEST_F(MinimapTest, WithoutAServerAWildPlaceFillsItself) {
    MakeGenerator();
    LocalVersionPlayerEnterWorld(kGrove);
    EXPECT_TRUE(Until([] { return GameMain::m_GameMainPlayer->Body() != nullptr; }));
    // The wait above is an EXPECT, so this line is reached even if the body never comes, and the
    // flag does not stay on for the tests that follow.
    GlobleConfig::LocalVersion = false;
    std::map<eMapPoint_MatchType, int> counts;
    for (const auto& [number, point] : MapPoints::Instance()->All()) {
        ++counts[point.m_type];
        EXPECT_FALSE(SceneManager::GetInstance()->IsBlock({point.m_vTileCenter[0], point.m_vTileCenter[2]}));
        EXPECT_TRUE(Creatures::Instance()->FindBiology(static_cast<std::int64_t>(point.m_uOnlyID)));
    }
    // 2001*3|2002*2, a box of 511, and two kinds of herbs that lie in heaps; the towns' gate.
    EXPECT_EQ(counts[eMapPoint_MatchType::eMatchType_Monster], 5);
    EXPECT_EQ(counts[eMapPoint_MatchType::eMatchType_TreasureBox], 1);
    EXPECT_GE(counts[eMapPoint_MatchType::eMatchType_Transport], 1);
    // Asking the map for a type that no point had adds it with 0, so a missing type can be
    // compared like the others.
    EXPECT_EQ(counts[eMapPoint_MatchType::eMatchType_NPC], 0);
}

TEST_F(MinimapTest, WithoutAServerThePlayerFightsByHimself) {
    MakeGenerator();
    LocalVersionPlayerEnterWorld(kGrove);
    EXPECT_TRUE(Until([] { return GameMain::m_GameMainPlayer->Body() != nullptr; }));
    Body().Automatic().Switch(true);
    // Stops at the first kill and gives up after 300 seconds of play.
    for (int second = 0; second < 300 && Body().Targets().KillMonsterNum() == 0; ++second) Run(1);
    GlobleConfig::LocalVersion = false;
    EXPECT_GT(Body().Targets().KillMonsterNum(), 0);
}

TEST_F(MinimapTest, TheStickSteersForAsLongAsAFingerHoldsIt) {
    SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
    JoyStickLogic::SetUseJoy(true);
    EnterMap(kTown);
    Run(0.1);
    const Vec2 start = Body().GetPlace();
    Finger(InputEvent::Type::PointerDown, {360, 800});
    Run(0.1);
    EXPECT_TRUE(IsShown("JoyStick/Sprite_joystick_touch"));
    EXPECT_EQ(Body().GetPlace(), start);  // in the middle it is still
    // The press at 800 set the middle of the stick, and 500 is 300 pixels higher on the screen, as
    // pixels count downward. On the ground the second coordinate grows instead.
    Finger(InputEvent::Type::PointerMove, {360, 500});
    Run(0.5);
    EXPECT_NEAR(Body().GetPlace().x, start.x, 0.01f);
    EXPECT_GT(Body().GetPlace().y, start.y + 1);  // up the screen is north
    Finger(InputEvent::Type::PointerUp, {360, 500});
    Run(0.1);
    EXPECT_FALSE(IsShown("JoyStick"));
    // Taken a moment after the finger is lifted, so that the comparison below starts from a player
    // who has come to rest.
    const Vec2 end = Body().GetPlace();
    Run(0.5);
    EXPECT_EQ(Body().GetPlace(), end);
    JoyStickLogic::SetUseJoy(false);
}

}  // namespace
