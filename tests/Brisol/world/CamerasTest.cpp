/*
 * Checks where the view stands and what it shows, by running real frames and measuring from the
 * main camera. The fixture enters a map, adds the game camera and lets a moment pass; a test then
 * sets a mode, sends input or moves something, runs frames and compares the eye's place with the
 * player's body. Input state, the package folder and the transparency flag outlive a single test,
 * so they are put back. The two picture tests do without that fixture: they clear the world, build
 * an application and read rendered pixels.
 */
#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/start/FreeRoam.h"
#include "Brisol/state/GameData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/PlayerCamera.h"
#include "Brisol/world/SkillUse.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/scenes/RenderTextureManager.h"
#include "PellorEngine/scenes/SceneScripts.h"
#include "platform/Application.h"
#include "platform/InputState.h"
#include "platform/Log.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"
#include "support/GameFixture.h"
#include "support/TemporaryFolder.h"

namespace {

class CamerasTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        EnterMap(7);
        SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
        Run(0.1);
        // Eye() and Body() dereference without a check, so the map and a main camera have to be
        // there first. A fatal failure in SetUp makes gtest skip the test body, which spares it a
        // null pointer.
        ASSERT_TRUE(Camera::Main());
    }
    void TearDown() override {
        // Drag() sends no release and ItFlies leaves the D key down, while the input state is
        // shared by the whole process. This event goes out after each test, before the base
        // fixture takes the game apart.
        InputState::Get().Handle({.type = InputEvent::Type::Focus});
        GameFixture::TearDown();
    }
    static CMainRolePlayer& Body() { return *GameMain::m_GameMainPlayer->Body(); }
    static Vec3 Eye() { return Camera::Main()->Owner()->WorldPosition(); }
    static Vec3 LookedAt() { return Body().GetPos() + Vec3(0, 1.2f, 0); }
    static CameraRoam& Roam() { return GameMainCamera::Instance()->roam; }
    // Presses at (100, 100) and moves by the given pixels. BeginFrame() between the two puts the
    // press and the move into different input frames, and the one at the end keeps the movement
    // from being counted again by later frames. The pointer stays down.
    void Drag(Vec2 way) {
        InputState& input = InputState::Get();
        input.Handle({.type = InputEvent::Type::PointerDown, .pointer = -2, .position = {100, 100}});
        input.BeginFrame();
        input.Handle({.type = InputEvent::Type::PointerMove, .pointer = -2, .position = Vec2(100) + way});
        Frame();
        input.BeginFrame();
    }
};

TEST_F(CamerasTest, ItCirclesRoundThePlayer) {
    Roam().SetMode(RoamMode::HalfRoam);
    Run(1);
    EXPECT_FALSE(Camera::Main()->orthographic);
    EXPECT_NEAR(glm::distance(Eye(), LookedAt()), 12, 0.01f);
    EXPECT_NEAR(Camera::Main()->fieldOfView, 60, 0.1f);
    const Vec3 before = Eye();
    Drag({100, 0});  // ten units of the mouse, five degrees each
    // Only the ground plane counts for the turn: a and b are the eye's offsets from the looked-at
    // point before and after the drag, without height. At 50 degrees apart their normalized dot
    // product is about 0.643.
    const Vec2 a(before.x - LookedAt().x, before.z - LookedAt().z),
        b(Eye().x - LookedAt().x, Eye().z - LookedAt().z);
    EXPECT_NEAR(glm::dot(glm::normalize(a), glm::normalize(b)), std::cos(50 * kDegree), 0.001f);
    EXPECT_NEAR(Eye().y, before.y, 0.001f);
    // By the same rate 1000 pixels would be 500 degrees, but the tilt stops at 74. The eye then
    // stands 12 * sin(74°), about 11.5, above the looked-at point.
    Drag({0, 1000});  // never over the top
    EXPECT_NEAR((Eye().y - LookedAt().y) / 12, std::sin(74 * kDegree), 0.001f);

    // Zoom 1 brings the eye from 12 to 4 and narrows the field of view from 60 to 40 degrees. The
    // change is gradual, hence two seconds before measuring.
    GameMainCamera::Instance()->SetZoom(1);
    Run(2);
    EXPECT_NEAR(glm::distance(Eye(), LookedAt()), 4, 0.01f);
    EXPECT_NEAR(Camera::Main()->fieldOfView, 40, 0.1f);
    Roam().LockView(true);
    Frame();
    EXPECT_TRUE(Camera::Main()->orthographic);
    // An orthographic picture doesn't grow with nearness, so the locked view may stand 30 away
    // without the player looking smaller.
    EXPECT_NEAR(glm::distance(Eye(), LookedAt()), 30, 0.01f);
}

TEST_F(CamerasTest, CompetitionsAreSeenFromNearBy) {
    SceneData scene;
    scene.fDistance = 30;
    scene.uSceneStrategyType = 1;
    GameMainCamera::Instance()->Apply(scene, true, true);
    Frame();
    // The competition view has its own numbers: it aims 2.5 above the ground, not 1.2, and stands
    // 8 away at 40 degrees, which is about 5.14 higher. The scene's distance of 30 has no say in
    // it.
    const Vec3 way = Eye() - (Body().GetPos() + Vec3(0, 2.5f, 0));
    EXPECT_NEAR(glm::length(way), 8, 0.01f);
    EXPECT_NEAR(way.y, 8 * std::sin(40 * kDegree), 0.01f);

    // What can't be seen there doesn't change the view of towns either.
    const float zoom = GameMainCamera::Instance()->Zoom();
    GameMainCamera::Instance()->SetZoom(zoom + 3);
    GameMainCamera::Instance()->Apply(scene, false, true);
    Run(1);
    EXPECT_EQ(GameMainCamera::Instance()->Zoom(), zoom);
    // The wilds have a view of their own.
    GameMainCamera::Instance()->Apply(scene, false, false);
    // A zoom set in the wilds doesn't take hold, the value stays 10. The town's own zoom is kept
    // meanwhile and is back as soon as Apply() returns, without a frame in between.
    GameMainCamera::Instance()->SetZoom(zoom);
    Run(1);
    EXPECT_EQ(GameMainCamera::Instance()->Zoom(), 10);
    GameMainCamera::Instance()->Apply(scene, false, true);
    EXPECT_EQ(GameMainCamera::Instance()->Zoom(), zoom);
}

TEST_F(CamerasTest, TheNextGameStartsWithTheSameZoom) {
    const float zoom = GameMainCamera::Instance()->Zoom();
    GameMainCamera::Instance()->SetZoom(zoom - 1);
    // The old camera must be gone before the new one is made, so it is destroyed at once and not
    // at the end of a frame. The zoom has to survive outside the object, since nothing is handed
    // from one to the other.
    SceneObject::DestroyNow(GameMainCamera::Instance()->Owner());
    SceneObject::Create("GameMainCamera")->Add<GameMainCamera>();
    EXPECT_EQ(GameMainCamera::Instance()->Zoom(), zoom - 1);
}

TEST_F(CamerasTest, ABlowThatIsCutShortLetsGoOfTheView) {
    const Vec3 before = Eye();
    // Nobody calls this again with false. Half a second later the eye is 0.5 off its place, and
    // 2.5 seconds after the call it must have come back by itself.
    GameMainCamera::Instance()->FreezePlayerPos(true, 5, 0.5f);
    Run(0.5);
    EXPECT_NEAR(glm::distance(Eye(), before), 0.5f, 0.01f);
    Run(2);
    EXPECT_NEAR(glm::distance(Eye(), before), 0, 0.01f);
}

TEST_F(CamerasTest, WhatHidesThePlayerTurnsTransparentOnRequest) {
    EXPECT_EQ(Body().GetFigure().Material(), ST_XRAY);  // else it shows through
    auto data = std::make_shared<ModelData>();
    // A square two units wide, made of two triangles that share the corners 0 and 2.
    for (const Vec2& corner : {Vec2(-1, -1), Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1)})
        data->vertices.push_back({.position = Vec3(corner, 0), .normal = {0, 0, -1}});
    data->indices = {0, 1, 2, 0, 2, 3};
    data->Finish();
    SceneObject* wall = MakeModelObject("wall", data, nullptr);
    // A fifth of the way from the player to the eye, turned like the camera, so the square lies
    // across the line of sight.
    wall->SetPosition(glm::mix(LookedAt(), Eye(), 0.2f));
    wall->SetRotation(Camera::Main()->Owner()->WorldRotation());
    const Model& model = *wall->Get<Model>();
    Frame();
    // The wall is in the way already, but it stays opaque while the flag is off. This shows that
    // the later change comes from the flag.
    EXPECT_EQ(model.Tint().a, 1);
    GlobleConfig::s_bTransparentEnabled = true;
    Frame();
    EXPECT_LT(model.Tint().a, 0.5f);
    wall->SetPosition(LookedAt() + Vec3(5, 0, 0));
    Frame();
    EXPECT_EQ(model.Tint().a, 1);
    // The flag is static and would reach into later tests. The checks above are EXPECTs, which
    // don't leave the function, so this line is reached even if one fails.
    GlobleConfig::s_bTransparentEnabled = false;
}

TEST_F(CamerasTest, ItFlies) {
    const Vec3 start = Eye();
    // The quaternion has w first, so this is no rotation. Five units at a speed of 10 take half a
    // second: 2 are done after 0.2 seconds, and the run after it passes the end.
    Roam().MoveTo(start + Vec3(0, 0, 5), Quat(1, 0, 0, 0), 10);
    Run(0.2);
    EXPECT_NEAR(Eye().z - start.z, 2, 0.25f);
    Run(1);
    EXPECT_NEAR(Eye().z - start.z, 5, 0.51f);  // a step of this frame before the goal at most
    const Vec3 end = Eye();
    const Vec2 place = Body().GetPlace();
    InputState::Get().Handle({.type = InputEvent::Type::Key, .key = Key::D, .down = true});
    // Half a second with the key held moves the eye 5 along x, again 10 a second.
    Run(0.5);
    EXPECT_NEAR(Eye().x - end.x, 5, 0.3f);
    EXPECT_EQ(Body().GetPlace(), place);  // the keys are the camera's
}

TEST_F(CamerasTest, AlongAPathAndBack) {
    SceneObject* path = SceneObject::Create("path");
    // A path without points is refused. The points are the path's children, so they must exist
    // before the next start.
    EXPECT_FALSE(Roam().StartPathMove("path", {}, {}, false, 1));
    for (const float x : {0.0f, 10.0f, 20.0f}) SceneObject::Create("point", path)->SetPosition({x, 8, 0});
    int arrived = 0;
    ASSERT_TRUE(Roam().StartPathMove(
        "path", LookedAt(), [&arrived] { ++arrived; }, false, 1));
    // The whole path takes one second, so after half of it the eye is at the middle point, x = 10,
    // and still turned to the given target.
    Run(0.5);
    EXPECT_NEAR(Eye().x, 10, 0.5f);
    const Vec3 forward = Camera::Main()->Owner()->WorldRotation() * Vec3(0, 0, 1);
    EXPECT_NEAR(glm::dot(forward, glm::normalize(LookedAt() - Eye())), 1, 0.001f);
    Run(1);
    // Compared exactly: the end is the last point itself and not the nearest step to it. The
    // callback has run once, and the mode stays PathMove until something else is asked for.
    EXPECT_EQ(Eye(), Vec3(20, 8, 0));
    EXPECT_EQ(arrived, 1);
    EXPECT_EQ(Roam().Mode(), RoamMode::PathMove);
    // With true the end of the path hands the view back: the mode becomes NormalReal instead of
    // staying in PathMove.
    Roam().StartPathMove("path", LookedAt(), {}, true, 1);
    Run(0.5);
    EXPECT_NEAR(Eye().x, 10, 0.5f);
    Run(1);
    EXPECT_EQ(Roam().Mode(), RoamMode::NormalReal);
}

TEST_F(CamerasTest, ACharacterIsSeenThroughItsOwn) {
    SceneObject* pet = SceneObject::Create("pet");
    EXPECT_FALSE(PlayerCamera::CreatePlayerFollowCam(*pet, "_cam"));  // without a model for it
    GameData::GetInstance()->followCameraPrefab = SceneObject::Create("FollowCameras");
    const Ref<PlayerCamera> made = PlayerCamera::CreatePlayerFollowCam(*pet, "_cam");
    ASSERT_TRUE(made);
    EXPECT_EQ(made->Owner()->Name(), "pet_cam");
    Frame();
    const Camera& own = *made->Owner()->Get<Camera>();
    EXPECT_NE(Camera::Main(), &own);
    // The two cameras share no layer, so nothing is drawn by both; the new one sees just the layer
    // of its character.
    EXPECT_EQ(own.layers & Camera::Main()->layers, 0u);
    EXPECT_EQ(own.layers, 1u << pet->Layer());
    const Vec3 place(24, 0, 20);
    // The same place must land on the same spot of both pictures, or the character would slide
    // against the ground when one lies over the other.
    EXPECT_LT(glm::distance(own.ToCanvas(place), Camera::Main()->ToCanvas(place)), 0.1f);
    SceneObject::DestroyNow(pet);
    Run(0.1);
    // Destroying the character is enough to end its camera, and the reference turns empty instead
    // of dangling.
    EXPECT_FALSE(made);
}

TEST_F(CamerasTest, DevelopersHaveAMenuAndAMark) {
    const std::string package = PackageFolder();
    SetPackageFolder(BUILD_DIR "/package");
    ASSERT_TRUE(BeginFreeRoam());
    SetPackageFolder(package);
    const SceneObject* mark = World::Get().Find("MapMark");
    Run(0.1);
    EXPECT_FALSE(IsShown("AloneRoamMenu"));
    EXPECT_FALSE(mark->Child(0)->ActiveSelf());
    // Press and release fall into separate frames, each closed by BeginFrame(), so that the key
    // counts as struck once.
    for (const bool isDown : {true, false}) {
        InputState::Get().Handle({.type = InputEvent::Type::Key, .key = Key::Escape, .down = isDown});
        Frame();
        InputState::Get().BeginFrame();
    }
    ASSERT_TRUE(IsShown("AloneRoamMenu"));
    Click("AloneRoamMenu/Button_Half");
    Frame();
    EXPECT_EQ(Roam().Mode(), RoamMode::HalfRoam);
    EXPECT_EQ(TextOf("AloneRoamMenu/Label_Mode"), "当前相机模式：半漫游");
    Click("AloneRoamMenu/Button_Fight");
    Frame();
    EXPECT_EQ(Roam().Mode(), RoamMode::Normal);
    EXPECT_EQ(Roam().Distance(), 13);
    Click("AloneRoamMenu/Button_GenMap");
    Frame();
    ASSERT_TRUE(World::Get().Find("GenMap"));
    EXPECT_GT(World::Get().Find("GenMap")->GetBelow<Model>()->Data()->vertices.size(), 1000u);
    Click("AloneRoamMenu/Button_Glow");
    EXPECT_EQ(Body().GetFigure().Material(), ST_TOONY);
    const SceneObject* light = World::Get().Find("Light");
    ASSERT_TRUE(light);
    EXPECT_EQ(light->WorldPosition(), Body().GetPos() + Vec3(0, 5, 0));

    const auto* circle = light->Below("Reach")->GetBelow<Model>();
    // The circle is drawn around its own middle, so its highest x is its radius, which must equal
    // the reach of the usual blow.
    EXPECT_NEAR(circle->Bounds().high.x, Body().Skills().NormalRange(), 0.1f);

    ASSERT_TRUE(Body().MoveToPos({24, 18}));
    Frame();
    EXPECT_TRUE(mark->Child(0)->ActiveSelf());
    EXPECT_EQ(mark->WorldPosition(), Vec3(24, 0, 18));
    const Vec3 facing = mark->Child(0)->WorldRotation() * Vec3(0, 0, 1), way = Eye() - mark->WorldPosition();
    // Equal ratios of x to z mean the same line on the ground, and a y of zero means that the mark
    // turns to the eye about the vertical without leaning.
    EXPECT_NEAR(facing.x / facing.z, way.x / way.z, 0.01f);
    EXPECT_NEAR(facing.y, 0, 1e-5f);
    Run(3);
    EXPECT_FALSE(mark->Child(0)->ActiveSelf());

    LogCapture log;
    LogError("a fault");
    Frame();
    EXPECT_TRUE(TextOf("Label_BugInfo").ends_with("a fault\n"));
    // Read before the click, because the button names the map that comes next; afterwards the
    // label has to begin with that name.
    const std::string next = TextOf("AloneRoamMenu/Button_MapBehind");
    Click("AloneRoamMenu/Button_MapBehind");
    Frame();
    EXPECT_EQ(TextOf("AloneRoamMenu/Label_Map").find(next), 0u);
}

TEST(PictureTest, OfWhatACameraSees) {
    World::Get().Clear();
    Application application{Application::Options()};
    ASSERT_TRUE(application.Ok());
    const TemporaryFolder folder;
    SceneObject* eye = SceneObject::Create("eye");
    eye->Add<Camera>()->background = {1, 0, 0, 1};
    const std::string file = folder / "Screenshot.png";
    eye->Add<RadiaBlur>()->GetCapture();
    // 22 frames of 0.05 seconds make 1.1 seconds, time enough for the picture to be written.
    for (int i = 0; i < 22; ++i) application.Frame(0.05);
    const auto bytes = ReadFile(file);
    ASSERT_TRUE(bytes);
    const auto picture = DecodePng(*bytes, file);
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->width, 1024);
    EXPECT_EQ(picture->At(500, 500)[0], 255);
    EXPECT_EQ(picture->At(500, 500)[1], 0);
    EXPECT_FALSE(eye->Get<Camera>()->orthographic);
    World::Get().Clear();
}

TEST(PictureTest, PicturesGrowWhereNothingClearsThem) {
    World::Get().Clear();
    Application application{Application::Options()};
    ASSERT_TRUE(application.Ok());
    SceneObject* eye = SceneObject::Create("eye");
    Camera* camera = eye->Add<Camera>();
    camera->background = {1, 0, 0, 1};
    eye->Add<AutoClearRT>();
    // One frame lets the component act on the camera before the first picture is taken.
    application.Frame(0.02);
    RenderTextureManager& textures = *RenderTextureManager::GetInstance();
    const RenderTexture* texture = textures.GetTexture({8, 8});
    const auto red = [&] {
        camera->Render(*texture);
        return texture->Read().At(4, 4)[0];
    };
    EXPECT_EQ(red(), 255);
    camera->background = {0, 0, 1, 1};
    // The background is blue now, yet the old red stays because the camera doesn't clear. Once it
    // clears, red falls to 0.
    EXPECT_EQ(red(), 255);
    camera->clears = true;
    EXPECT_EQ(red(), 0);
    const RenderTexture other(8, 8);
    // This texture lives on the stack and didn't come from the manager, so releasing it must
    // neither delete it nor disturb the one that was handed out.
    textures.ReleaseTexture(&other);
    EXPECT_EQ(red(), 0);
    textures.ReleaseAll();
    World::Get().Clear();
}

}  // namespace
