/*
 * Loads scenes from the built package, or from bundles written on the spot, and checks when they
 * begin, what they show, where one can stand and what remains after them. A test fills m_data
 * first, because Enter builds the Scene from it and plays frames until it has loaded. Play then
 * moves the scene, the resource loading and the window on together, and Wait measures how long the
 * load process takes to be done. Resources and world objects are shared beyond one scene, so it
 * matters who holds them and when they are let go.
 */
#include "PellorEngine/scenes/Scene.h"

#include <gtest/gtest.h>

#include "Brisol/ui/IconAtlasLogic.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/Log.h"
#include "platform/World.h"
#include "platform/draw/Texture.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/LightMaps.h"
#include "platform/scene3d/Model.h"
#include "platform/ui/Sprite.h"
#include "support/BuiltPackage.h"
#include "support/ResourceFrames.h"
#include "support/TemporaryFolder.h"
#include "support/WindowFixture.h"

namespace {

/// With the scenes that the build has packed.
class SceneTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        SceneManager::GetInstance()->InitModule();
        // The maps come from the package unless a test switches this on.
        m_data.m_bAutoGenerateMap = false;
        m_data.MakeSize();
    }
    void TearDown() override {
        // The scene goes while the window and the world around it still exist.
        m_scene = nullptr;
        WindowFixture::TearDown();
    }
    void Enter() {
        // The new scene is built before the assignment destroys the old one, so for a moment both
        // exist. A test that needs the old one gone first must reset m_scene itself.
        m_scene = std::make_unique<Scene>(m_data);
        m_process = {};
        ASSERT_TRUE(m_resources.Until([this] {
            Play(0);
            return m_scene->IsLoaded();
        }));
    }
    // Plays at least one step, so Play(0) moves loading on without scene time passing. Longer
    // spans are cut into steps of at most 0.1: 0.25 becomes 0.1, 0.1 and 0.05. The bound of 1e-6
    // keeps the rounding left by repeated subtraction from adding a step.
    void Play(double seconds) {
        do {
            m_scene->Update(std::min(seconds, 0.1), m_process);
            m_resources.Frame();
            Frame(0);
            seconds -= 0.1;
        } while (seconds > 1e-6);
    }
    /// Seconds of waiting after it has loaded.
    double Wait() {
        Enter();
        double seconds = 0;
        // Stops at 60 seconds, so a process that is never done fails the comparison and doesn't
        // hang the test.
        for (; !m_process.m_bDone && seconds < 60; seconds += 0.1) Play(0.1);
        return seconds;
    }

    ResourceFrames m_resources;
    BuiltPackage m_package;
    SceneData m_data;
    std::unique_ptr<Scene> m_scene;
    // Handed to the scene at each update. Enter starts it afresh, else m_bDone from the scene
    // before would end the next Wait at once.
    LoadProcessInfo m_process;
};

TEST_F(SceneTest, BeginsAfterItsLeastTimeOrWhenItsResourcesAreTaken) {
    m_data.fMinLoadTime = 2;
    m_data.fMaxLoadTime = 5;
    // Nothing is listed to wait for, so the least time alone counts.
    EXPECT_NEAR(Wait(), 2, 0.25);
    constexpr std::uint32_t kGate = 11021;
    m_data.listRess = {kGate};
    // The scene lists a resource that nobody has taken, and gives up waiting for it at the
    // greatest time.
    EXPECT_NEAR(Wait(), 5, 0.25);
    // While this pointer holds the resource, the scene finds it taken and the least time is enough
    // again.
    const ResourcePtr taken = ResourceManagerFactory::LoadResource(kGate, {});
    EXPECT_NEAR(Wait(), 2, 0.25);
    ResourceManagerFactory::UnLoadResource(taken);
    // The number is still in listRess too, but listed here it holds the scene up no longer, even
    // after the pointer above has been given back.
    m_data.listRessDyn = {kGate};
    EXPECT_NEAR(Wait(), 2, 0.25);
}

TEST_F(SceneTest, ShowsWhatHasBeenPaintedForIt) {
    TemporaryFolder folder;
    SetPackageFolder(folder.Path());
    // Packs one asset into a bundle of its own and registers it. The scene refers to resources by
    // number, and that is looked up by name once the info has been added.
    const auto add = [&folder](const std::string& name, ResType type, const std::string& file, AssetKind kind,
                               Bytes bytes) {
        WriteFile(folder / name, WriteBundle(name, file, {{file, kind, std::move(bytes)}}, {}));
        const auto info = std::make_shared<ResInfo>();
        info->iType = type;
        info->strName = info->strUrl = name;
        ResInfosResource::AddDependResInfo(info);
        return static_cast<std::int32_t>(ResInfosResource::GetResInfo(name)->nResID);
    };
    constexpr std::string_view kSky = "<object name='dome'/>";
    // One row of pixels at four bytes each. The width tells the pictures apart later: 2 is the
    // light map, 3 the big minimap.
    const auto picture = [](int width) {
        return EncodePng({width, 1, Bytes(static_cast<std::size_t>(width) * 4)});
    };
    m_data.iSkyBoxMaterialResID =
        add("sky", ResType::eRT_Model, "sky.xml", AssetKind::Object, {kSky.begin(), kSky.end()});
    m_data.iLightMapResID = add("ltm_a", ResType::eRT_LightMap, "ltm_a.png", AssetKind::Texture, picture(2));
    m_data.iBigMiniMapResID =
        add("ltm_b", ResType::eRT_LightMap, "ltm_b.png", AssetKind::Texture, picture(3));
    Enter();
    // What stands in the scene is a copy of the packed object, hence the (Clone) after its name.
    EXPECT_TRUE(m_scene->Root().Below("dome(Clone)"));
    const LightMaps& light = LightMaps::World();
    ASSERT_TRUE(light.Of(true));
    EXPECT_EQ(light.Of(true)->color->Width(), 2);
    // One value fills both parts of the vector, so the size is 160 by 160.
    EXPECT_EQ(light.size, Vec2(128 + 2 * 16));
    ASSERT_TRUE(m_scene->GetBigMiniMap());
    EXPECT_EQ(m_scene->GetBigMiniMap()->Width(), 3);
}

TEST_F(SceneTest, ADrawnMapIsFoundByItsScene) {
    TemporaryFolder folder;
    SetPackageFolder(folder.Path());
    IconAtlasLogic& icons = *Open<IconAtlasLogic>();
    auto* first = SceneObject::Create("first")->Add<UITexture>();
    auto* second = SceneObject::Create("second")->Add<UITexture>();
    EXPECT_FALSE(icons.GetTexAtlas(first, "404"));  // nobody has drawn any

    const std::string name = "ltm_citymapholder";
    const auto info = std::make_shared<ResInfo>();
    info->iType = ResType::eRT_LightMap;
    info->strName = info->strUrl = name;
    ResInfosResource::AddDependResInfo(info);
    const auto picture = [](int width) {
        return EncodePng({width, 1, Bytes(static_cast<std::size_t>(width) * 4)});
    };
    // One bundle holds the maps of two scenes, and the file name is the number by which a scene's
    // map is asked for.
    WriteFile(folder / name, WriteBundle(name, "404.png",
                                         {{"404.png", AssetKind::Texture, picture(2)},
                                          {"405.png", AssetKind::Texture, picture(3)}},
                                         {}));
    // False while the bundle is still loading. The second request takes the place of the first.
    EXPECT_FALSE(icons.GetTexAtlas(first, "404"));
    EXPECT_FALSE(icons.GetTexAtlas(second, "405"));
    ASSERT_TRUE(m_resources.Until([&icons] { return icons.IsHaveMapTexHolder(); }));
    EXPECT_FALSE(first->MainTexture());  // only who asked last still waits
    ASSERT_TRUE(second->MainTexture());
    EXPECT_EQ(second->MainTexture()->Width(), 3);
    // Once the holder is there the answer is true even for a scene without a map. The picture of
    // the scene before is taken off, so that no wrong map stays.
    EXPECT_TRUE(icons.GetTexAtlas(second, "406"));
    EXPECT_FALSE(second->MainTexture());
}

TEST_F(SceneTest, OneStandsOnAllThreeBridgesOfLuoshui) {
    m_data.iSceneCfgResID = 10703;
    m_data.iNavMeshDataResID = 10723;
    Enter();
    const Ground& ground = m_scene->GetGround();
    // One x for each bridge, looked at where z is 20. A height above 0.6 there, and equal heights
    // one step to either side, show that one stands on the bridge and not beneath it.
    for (const float x : {21.4f, 25.0f, 28.6f}) {
        EXPECT_FALSE(ground.IsBlock({x, 20})) << x;
        EXPECT_GT(ground.HeightAt({x, 20}), 0.6f) << x;
        EXPECT_NEAR(ground.HeightAt({x, 19}), ground.HeightAt({x, 21}), 0.1f) << x;
    }
}

TEST_F(SceneTest, AMadeMapOfAnUnknownKindIsABareCave) {
    m_data.m_bAutoGenerateMap = true;
    m_data.m_strAutoSceneCfgName = "grotto";
    // The infos must stand in the world before the scene looks for them. This one has no entries,
    // so grotto is unknown: that is logged once, and a map is made all the same.
    SceneObject::Create("ProducalMapGenerator")->Add<AutoSceneMapInfos>();
    constexpr std::uint32_t kGate = 11021;
    m_data.listRess = {kGate};
    const LogCapture log;
    Enter();
    EXPECT_EQ(log.Count(LogLevel::Error, "Not Found MapInfo grotto"), 1);
    ASSERT_TRUE(m_scene->GetMadeMap());
    // The tile is drawn at random, so whichever comes up must also be free on the scene's ground:
    // map and ground have to agree.
    const auto place = m_scene->GetMadeMap()->RandomGetWalkableTile({});
    ASSERT_TRUE(place);
    EXPECT_FALSE(m_scene->GetGround().IsBlock({place->x, place->z}));
    EXPECT_TRUE(m_scene->Root().Below("Ground"));
    // What the scene must hold ready is there, too.
    const ResourcePtr gate = ResourceManagerFactory::LoadResource(kGate, {});
    // No frame passes between asking and this check, so the resource must have been loaded before.
    EXPECT_TRUE(gate->IsLoaded());
    ResourceManagerFactory::UnLoadResource(gate);
}

TEST_F(SceneTest, GoingFromSceneToSceneLeavesNothingBehind) {
    m_data.iSceneCfgResID = 10701;
    // Counts below the roots of the whole world, so that things hung outside the scene are noticed
    // as well.
    const auto objects = [] {
        std::size_t count = 0;
        for (const auto& root : World::Get().Roots()) root->Visit([&count](SceneObject&) { ++count; }, true);
        return count;
    };
    std::size_t first = 0;
    for (int i = 0; i < 8; ++i) {
        Enter();
        m_scene = nullptr;
        EXPECT_EQ(EntityManager::GetEntitysNum(), 0u);
        // 600 frames of 0.1 make 60 seconds for the resources.
        for (int frame = 0; frame < 600; ++frame) m_resources.Frame(0.1);  // until nothing is kept for later
        Frame(0);
        // The first round sets the measure, as it may make things that stay for good. Later rounds
        // must come back to the same number.
        if (i == 0) first = objects();
        EXPECT_EQ(objects(), first) << i;
    }
}

TEST_F(SceneTest, WhatNobodySeesGoesAndComesBack) {
    m_data.iSceneCfgResID = 10701;  // a town, 52 metres wide and deep
    Enter();
    const SceneObject& root = m_scene->Root();
    const std::size_t all = root.ChildCount();
    // Counts the children that are switched on. Unseen ones are first switched off and later taken
    // out of the root, so this number falls before ChildCount does.
    const auto shown = [&] {
        std::size_t count = 0;
        for (std::size_t i = 0; i < root.ChildCount(); ++i) count += root.Child(i)->ActiveSelf();
        return count;
    };
    // Longer than the time after which unseen things are taken out, to show that without a camera
    // the clock doesn't run.
    Play(11);
    EXPECT_EQ(shown(), all);  // nobody looks

    SceneObject* eye = SceneObject::Create("eye");
    eye->SetPosition({10, 30, 10});
    // Looks straight down on one corner of the town, so that most of it is out of the picture.
    eye->SetEuler({90, 0, 0});
    Camera* camera = eye->Add<Camera>();
    camera->orthographic = true;
    camera->size = 6;
    Play(0.1);
    const std::size_t here = shown();
    EXPECT_GT(here, 4u);
    EXPECT_LT(here, all / 2);
    // 9.1 seconds after the camera came, what is hidden still belongs to the root. At 10.6 seconds
    // it has been taken out, and only what is seen is left.
    Play(9);
    EXPECT_EQ(root.ChildCount(), all);
    Play(1.5);
    EXPECT_EQ(root.ChildCount(), here);

    // Over the opposite corner things must come back that had been taken out, not merely switched
    // off.
    eye->SetPosition({42, 30, 42});
    Play(0.2);
    EXPECT_GT(root.ChildCount(), here);
    camera->size = 100;
    Play(0.5);
    EXPECT_EQ(shown(), all);
}

}  // namespace
