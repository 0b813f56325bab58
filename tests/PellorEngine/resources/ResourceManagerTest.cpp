/*
 * Checks how ResourceManagerFactory loads, shares, releases and downloads resources. Each test
 * writes small bundles into a package folder of its own or puts them on a local server, requests
 * them, and steps the frames until the callbacks have come. The callbacks append to one string, so
 * a single comparison covers their order, number and outcome. Downloads builds on the Resources
 * fixture and adds the server. Download settings are static, so TearDown sets them back for the
 * next test.
 */
#include "PellorEngine/resources/ResourceManager.h"

#include <gtest/gtest.h>

#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/NavMeshResource.h"
#include "PellorEngine/resources/PackageRegistry.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/SkinnedCompenontResource.h"
#include "platform/Log.h"
#include "platform/SceneObject.h"
#include "platform/Text.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "platform/io/Http.h"
#include "platform/scene3d/ModelData.h"
#include "support/FileServer.h"
#include "support/ResourceFrames.h"
#include "support/TemporaryFolder.h"

namespace {
using Factory = ResourceManagerFactory;

// The object file is the bundle's main asset as well as its sole one, and both carry the bundle's
// name.
Bytes BundleOf(const std::string& name, std::string_view text, const std::vector<std::string>& uses = {}) {
    return WriteBundle(name, name + ".xml", {{name + ".xml", AssetKind::Object, {text.begin(), text.end()}}},
                       uses);
}

// Members are destroyed in reverse order, so the frames end while the temporary folder still
// exists.
struct Resources : testing::Test {
    TemporaryFolder folder;
    std::string package = folder / "package";
    std::string packageBefore = PackageFolder();
    ResourceFrames frames;
    LogCapture log;
    std::string calls;  // "hero+" for one that has loaded, "hero-" for one that has failed

    void SetUp() override { SetPackageFolder(package); }
    void TearDown() override {
        SetPackageFolder(packageBefore);
        DownLoadHelperManager::nMaxTry = 3;
        DownLoadHelperManager::m_bDownload = true;
    }

    // Each call gives a new info with an id of its own, counted on across tests from 100001. A
    // test about sharing therefore keeps one info and passes it again.
    static ResInfoPtr Info(const std::string& name, ResType type = ResType::eRT_Model) {
        static std::uint32_t s_id = 100000;
        auto info = std::make_shared<ResInfo>();
        info->iType = type;
        info->strName = name;
        info->strUrl = "models/" + name + ".brevok";
        info->nResID = ++s_id;
        return info;
    }
    ResInfoPtr Packaged(const std::string& name, const std::vector<std::string>& uses = {}) {
        WriteFile(package + "/models/" + name + ".brevok",
                  BundleOf(name, "<object name=\"" + name + "\"/>", uses));
        return Info(name);
    }
    // The space after the sign belongs to the entry: "hero+ " has six characters, and the waits
    // below count on such lengths.
    ResourceLoadedCallBack Note() {
        return [this](const ResourcePtr& resource) {
            calls += resource->GetResInfo()->strName + (resource->IsLoaded() ? "+ " : "- ");
        };
    }
    // Waits until calls is as long as expected and then compares the whole text, so a wrong order
    // or outcome fails. The text grows through the test: pass everything since the last clear(),
    // not just the newest entry.
    bool Called(std::string_view expected) {
        return frames.Until([&] { return calls.size() >= expected.size(); }) && calls == expected;
    }
};
}  // namespace

TEST_F(Resources, AreSharedAndStayForAWhile) {
    const ResInfoPtr hero = Packaged("hero");
    const ResourcePtr first = Factory::LoadResource(hero, Note());
    // A second request while the first is still loading joins it: same resource, but a callback of
    // its own.
    EXPECT_EQ(Factory::LoadResource(hero, Note()), first);
    // LoadResource doesn't call back from within itself, so a caller can store the result first.
    EXPECT_EQ(calls, "");
    ASSERT_TRUE(frames.Until([&] { return !calls.empty(); }));
    EXPECT_EQ(calls, "hero+ ");  // one callback a frame
    frames.Frame();
    EXPECT_EQ(calls, "hero+ hero+ ");
    EXPECT_TRUE(Factory::IsLoaded(hero));
    SceneObject* object = first->Instantiate();
    ASSERT_TRUE(object);
    EXPECT_EQ(object->Name(), "hero(Clone)");
    SceneObject::DestroyNow(object);

    Factory::UnLoadResource(first);
    // Two requests were made, so it takes two releases before nobody uses the hero.
    Factory::UnLoadResource(first);
    frames.Frame(29);
    EXPECT_EQ(Factory::LoadResource(hero, Note()), first);  // once more, and the time begins anew
    // 58 frames after the release the hero is still here, because the request in between made it
    // used again.
    frames.Frame(29);
    EXPECT_EQ(calls, "hero+ hero+ hero+ ");
    Factory::UnLoadResource(first);
    frames.Frame(29);
    EXPECT_TRUE(Factory::IsLoaded(hero));
    // 29 frames after the last release it is still loaded, after 31 it is gone. Changing how long
    // unused resources stay means changing these numbers.
    frames.Frame(2);
    EXPECT_FALSE(Factory::IsLoaded(hero));
    // The test still holds the resource object; its asset has been taken away all the same.
    EXPECT_FALSE(first->GetAsset());
    // One release more than there were requests is logged as an error and changes nothing else
    // here.
    Factory::UnLoadResource(first);
    EXPECT_EQ(log.Count(LogLevel::Error, "released more often"), 1);

    // Releasing during the load doesn't cancel the callback. The resource then counts as unused,
    // and DestroyAllUnloadedResource removes it without the usual wait.
    Factory::UnLoadResource(Factory::LoadResource(hero, Note()));  // released while it loads
    EXPECT_TRUE(Called("hero+ hero+ hero+ hero+ "));
    Factory::DestroyAllUnloadedResource();
    EXPECT_FALSE(Factory::IsLoaded(hero));
}

TEST_F(Resources, AlwaysCallBack) {
    const ResInfoPtr missing = Info("missing");
    const ResourcePtr resource = Factory::LoadResource(missing, Note());
    EXPECT_TRUE(Called("missing- "));
    WriteFile(package + "/models/missing.brevok", BundleOf("missing", "<object/>"));
    // A failed resource isn't a final answer: asking again uses the same object and reads the file
    // anew.
    EXPECT_EQ(Factory::LoadResource(missing, Note()), resource);  // another try
    EXPECT_TRUE(Called("missing- missing+ "));

    calls.clear();
    // Three ways to fail: a file of two bytes, a bundle whose inner name isn't the one asked for,
    // and a path that leads out of the package folder. Each has to end in one callback with a
    // resource that isn't loaded.
    WriteFile(package + "/models/damaged.brevok", std::string_view("PK"));
    WriteFile(package + "/models/other.brevok", BundleOf("another", "<object/>"));
    const ResInfoPtr outside = Info("outside");
    outside->strUrl = "../outside.brevok";
    for (const ResInfoPtr& info : {Info("damaged"), Info("other"), outside}) {
        Factory::LoadResource(info, Note());
        EXPECT_TRUE(frames.Until([&] { return !calls.empty(); }));
        EXPECT_EQ(calls, info->strName + "- ");
        calls.clear();
    }
    // Here null comes back at once, for a name that the index doesn't know and for a type that
    // can't be loaded.
    EXPECT_FALSE(Factory::LoadResource("unknown", Note()));
    EXPECT_FALSE(Factory::LoadResource(Info("hero", ResType::eRT_launch_version), Note()));
    EXPECT_EQ(log.Count(LogLevel::Error, "not found right res type eRT_launch_version"), 1);
}

TEST_F(Resources, WaitForWhatTheyUse) {
    Packaged("hero", {"wood"});
    Packaged("house", {"wood"});
    Packaged("wood", {"oil"});
    Packaged("oil");
    Packaged("broken", {"none"});
    Packaged("ring", {});
    // The paths are matched without regard to case, kind of slash or a leading "Assets/". The list
    // holds two circles on purpose, wood with itself and oil with wood. Followed blindly, they
    // would leave each waiting for the other.
    AssetDependenceResource::LoadResDepend(R"(<ResDependence>
        <B Path="Assets/Models\Hero.brevok"><U Path="models/wood.brevok"/></B>
        <B Path="models/house.brevok"><U Path="models/wood.brevok"/></B>
        <B Path="models/wood.brevok"><U Path="models/oil.brevok"/><U Path="models/wood.brevok"/></B>
        <B Path="models/oil.brevok"><U Path="models/wood.brevok"/></B>
        <B Path="models/broken.brevok"><U Path="models/none.brevok"/></B></ResDependence>)");
    const ResInfoPtr wood = ResInfosResource::GetResInfo("wood");
    const ResourcePtr hero = Factory::LoadResource(Info("hero"), Note());
    // An empty callback is allowed; the test watches IsLoaded() instead.
    const ResourcePtr house = Factory::LoadResource(Info("house"), {});
    EXPECT_TRUE(Called("hero+ "));
    EXPECT_TRUE(frames.Until([&] { return house->IsLoaded(); }));
    EXPECT_EQ(log.Count(LogLevel::Error, "depend on each other"), 2);  // oil and wood, wood and itself
    // Nobody asked for the wood itself; it was loaded for the hero and the house.
    EXPECT_TRUE(Factory::IsLoaded(wood));
    // The last one who uses it takes it along.
    Factory::UnLoadResource(hero);
    // The hero is gone, but the house still uses the wood. It takes the release of the house as
    // well before the wood goes.
    Factory::DestroyAllUnloadedResource();
    EXPECT_TRUE(Factory::IsLoaded(wood));
    Factory::UnLoadResource(house);
    Factory::DestroyAllUnloadedResource();
    EXPECT_FALSE(Factory::IsLoaded(wood));

    calls.clear();
    Factory::LoadResource(Info("broken"), Note());
    Factory::LoadResource(Info("ring"), Note());
    // "broken- " has 8 characters and "ring+ " has 6. The sum is awaited because the order of the
    // two isn't fixed.
    EXPECT_TRUE(frames.Until([&] { return calls.size() == 14; }));
    EXPECT_NE(calls.find("broken- "), std::string::npos);
    // What was missing has come.
    calls.clear();
    Packaged("none");
    // The new try covers the dependency too: "none" failed before, is in the package now, and so
    // the broken one loads.
    Factory::LoadResource(Info("broken"), Note());
    EXPECT_TRUE(Called("broken+ "));
}

TEST_F(Resources, NeverHandOverOneThatLoadsAgain) {
    const ResInfoPtr late = Info("late");
    bool isAsked = false;
    // Two callbacks wait for a load that fails. The first writes the missing file and asks again,
    // which sets the shared resource loading once more. The second must not get it in that state.
    Factory::LoadResource(late, [&](const ResourcePtr&) {
        isAsked = true;
        WriteFile(package + "/models/late.brevok", BundleOf("late", "<object/>"));
        Factory::LoadResource(late, Note());
    });
    Factory::LoadResource(late, [&](const ResourcePtr& resource) {
        EXPECT_TRUE(resource->IsLoaded());
        calls += "second ";
    });
    EXPECT_TRUE(frames.Until([&] { return isAsked; }));
    // The callbacks' turn comes again before anything can have arrived.
    SingletonManager::GetInstance()->SingletonsUpdate({.realNow = frames.Now() + 1});
    // The callback held back comes after the one of the newer request, and both see a loaded
    // resource.
    EXPECT_TRUE(Called("late+ second "));
}

TEST_F(Resources, LetCallbacksDoWhatTheyLike) {
    const ResInfoPtr hero = Packaged("hero"), sword = Packaged("sword");
    ResourcePtr held;
    held = Factory::LoadResource(hero, [&](const ResourcePtr& resource) {
        // With false the resource goes at once instead of staying a while, even though its own
        // callback is still running.
        Factory::UnLoadResource(resource, false);
        EXPECT_FALSE(Factory::IsLoaded(hero));
        held = Factory::LoadResource(hero, Note());
        Factory::LoadResource(sword, [&](const ResourcePtr&) {
            // Ends everything from inside a callback. The manager has to come through this without
            // touching what it has just dropped.
            Factory::UnLoadAll();
            calls += "end ";
        });
    });
    EXPECT_TRUE(frames.Until([&] { return calls.ends_with("end "); }));
    frames.Frame();
    // After UnLoadAll requests are refused; it takes Factory::Init() to begin again.
    EXPECT_FALSE(Factory::LoadResource(hero, Note()));
}

TEST_F(Resources, NeedWhatTheirKindIsFor) {
    // Same file names and bytes each time; just the kind of asset differs, and that alone decides
    // whether a light map loads.
    const auto write = [this](const std::string& name, AssetKind kind) {
        WriteFile(package + "/models/" + name + ".brevok",
                  WriteBundle(name, "", {{"day.png", kind, {1}}, {"night.png", kind, {2}}}));
    };
    write("ltm_1", AssetKind::Texture);
    write("ltm_2", AssetKind::Text);
    const ResourcePtr map = Factory::LoadResource(Info("ltm_1", ResType::eRT_LightMap), Note());
    EXPECT_TRUE(Called("ltm_1+ "));
    EXPECT_EQ(map->GetBundle()->LoadAll(AssetKind::Texture).size(), 2u);
    calls.clear();
    Factory::LoadResource(Info("ltm_2", ResType::eRT_LightMap), Note());
    EXPECT_TRUE(Called("ltm_2- "));

    // Asked before its package is there, the manager returns nothing and logs an error.
    EXPECT_FALSE(MeshCookHelperManager::GetInstance()->Find("skn_hero"));
    EXPECT_EQ(log.Count(LogLevel::Error, "ctr_Meshcook_package.plome not loaded yet"), 1);
    WriteFile(package + "/models/cook_meshcook_package.brevok",
              WriteBundle("cook_meshcook_package", "cook_meshcook_package.txt",
                          {{"cook_meshcook_package.txt", AssetKind::Data, {}},
                           {"heroTexBaker.xml", AssetKind::Data, {7}}}));
    calls.clear();
    MeshCookHelperManager::GetInstance()->OnLoaded(
        Factory::LoadResource(Info("cook_meshcook_package", ResType::eRT_MeshCookData), Note()));
    EXPECT_TRUE(Called("cook_meshcook_package+ "));
    // "skn_hero" is answered by heroTexBaker.xml, while the package holds nothing for "skn_cow".
    ASSERT_TRUE(MeshCookHelperManager::GetInstance()->Find("skn_hero"));
    EXPECT_FALSE(MeshCookHelperManager::GetInstance()->Find("skn_cow"));
    // The manager is a singleton, so it is made to let go of the resource before the fixture ends.
    MeshCookHelperManager::GetInstance()->OnLoaded(nullptr);
}

TEST_F(Resources, TakeWhatTheirMainObjectNames) {
    // Builds a bundle around a main object holding the given components. The other assets are
    // taken by value because the main object is added to them.
    const auto load = [this](const std::string& name, ResType type, std::string_view components,
                             std::vector<Asset> others) {
        const std::string main = "<object name='" + name + "'>" + std::string(components) + "</object>";
        others.push_back({name + ".xml", AssetKind::Object, {main.begin(), main.end()}});
        WriteFile(package + "/models/" + name + ".brevok", WriteBundle(name, name + ".xml", others));
        calls.clear();
        const ResourcePtr resource = Factory::LoadResource(Info(name, type), Note());
        EXPECT_TRUE(Called(name + "+ "));
        return resource;
    };
    // The holder names the second of two navigation assets. Taking simply the first would give the
    // byte 1 instead of 2.
    const ResourcePtr ground =
        load("nav_1", ResType::eRT_NavMeshData, "<NavMeshDataHolder navMeshData='nav_1/winter.nav'/>",
             {{"summer.nav", AssetKind::Navigation, {1}}, {"winter.nav", AssetKind::Navigation, {2}}});
    const AssetPtr data = static_cast<const NavMeshResource&>(*ground).GetNavMeshData();
    ASSERT_TRUE(data);
    EXPECT_EQ(data->bytes, Bytes{2});

    const Bytes armour = ReadFile(PROJECT_DIR "/content/models/sm_armour_1.glb").value();
    // Coat and figure are read from the same model, so their bones have the same names and the
    // effect of the indices can be seen.
    const auto figure = ReadModel(armour, "figure");
    const ResourcePtr coat =
        load("sm_1", ResType::eRT_SkinnedCompenont,
             "<IndexHolder><boneIndics value='4'/><boneIndics value='999'/></IndexHolder>",
             {{"coat.glb", AssetKind::Mesh, armour}});
    const auto& clothing = static_cast<const SkinnedCompenontResource&>(*coat);
    const auto shape = clothing.GetMeshRenderer(figure);
    ASSERT_TRUE(shape);
    EXPECT_EQ(clothing.GetMeshRenderer(figure), shape);  // all who are dressed alike share it
    // Goes from the joint to its node and on to the name, because node numbers needn't agree
    // between two models.
    const auto boneOf = [](const ModelData& model, std::size_t joint) {
        return model.nodes[static_cast<std::size_t>(model.joints[joint].node)].name;
    };
    EXPECT_EQ(boneOf(*shape, 0), boneOf(*figure, 4));
    EXPECT_EQ(boneOf(*shape, 1), boneOf(*figure, 1));
}

namespace {
struct Downloads : Resources {
    FileServer server;

    void SetUp() override {
        // This override replaces the base version, which has to be called so that the package
        // folder is set.
        Resources::SetUp();
        GlobleConfig_IP::s_FileServerBasePath = server.Address() + "/files/";
    }
    // Another call with the same name replaces the server's answer. The size goes into the info,
    // so an answer of the wrong length can be told from the file.
    ResInfoPtr Served(const std::string& name, int version = 1) {
        const Bytes bundle = BundleOf(name, "<object name=\"" + name + "\"/>");
        server.Put("/files/models/" + name + ".brevok", {std::string(AsText(bundle))});
        const ResInfoPtr info = Info(name);
        info->LoadFromServer();
        info->iVersion = version;
        info->iSize = static_cast<std::int32_t>(bundle.size());
        return info;
    }
    std::size_t Requests(std::string_view text = "") const {
        const auto requests = server.Requests();
        return static_cast<std::size_t>(std::count_if(
            requests.begin(), requests.end(),
            [text](const std::string& request) { return request.find(text) != std::string::npos; }));
    }
};
}  // namespace

TEST_F(Downloads, GoByPriority) {
    std::vector<ResInfoPtr> infos;
    for (const char* name : {"first", "low", "normal", "urgent", "normal2"}) infos.push_back(Served(name));
    infos[1]->resLoadPriority = ResLoadPriority::eRLP_Low;
    infos[3]->resLoadPriority = ResLoadPriority::eRLP_TimeCritical;
    for (const ResInfoPtr& info : infos) Factory::LoadResource(info, Note());
    const ResInfoPtr packaged = Packaged("package");  // doesn't wait for any of them
    Factory::LoadResource(packaged, Note());
    ASSERT_TRUE(frames.Until([&] { return calls.find("low") != std::string::npos; }));
    // The packaged resource doesn't queue with the downloads, so its place among them isn't fixed
    // and it is taken out before comparing.
    ReplaceAll(calls, "package+ ", "");
    // The first is on its way before the others are asked for, so it stays ahead. Then priority
    // decides, and equal priorities keep the order of their requests.
    EXPECT_EQ(calls, "first+ urgent+ normal+ normal2+ low+ ");
    EXPECT_EQ(Requests(), 5u);
}

TEST_F(Downloads, TryAgainAfterPauses) {
    DownLoadHelperManager::nMaxTry = 5;
    const ResInfoPtr hero = Served("hero");
    server.Put("/files/models/hero.brevok", {"", 500});
    const double start = frames.Now();
    const ResourcePtr resource = Factory::LoadResource(hero, Note());
    Factory::LoadResource(Served("sword"), Note());  // doesn't wait meanwhile
    // "sword+ " and "hero- " make 7 + 6 = 13 characters. The sword comes first because a download
    // in its pause doesn't block the others.
    ASSERT_TRUE(frames.Until([&] { return calls.size() == 13; }));
    EXPECT_EQ(calls, "sword+ hero- ");
    // The pauses double from 0.5 up to 8, 15.5 in all. Five repeats after the first attempt make
    // the six requests.
    EXPECT_GE(frames.Now() - start, 0.5 + 1 + 2 + 4 + 8);
    EXPECT_EQ(Requests("hero"), 6u);
    EXPECT_FALSE(resource->m_bDownloadSucceed);

    // The launcher turns to the server's address.
    GlobleConfig_IP::s_FileServer = "127.0.0.1";
    GlobleConfig_IP::s_FileServerIP = "localhost";
    // Exchanges s_FileServer for s_FileServerIP in the address the resource already has. Both
    // names lead to this machine, so the Host header shows which one was used.
    resource->ChangeServerBase();
    EXPECT_EQ(resource->GetFullUrl().find("http://localhost:"), 0u);
    Served("hero");
    calls.clear();
    Factory::LoadResource(hero, Note());
    EXPECT_TRUE(Called("hero+ "));
    EXPECT_TRUE(resource->m_bDownloadSucceed);
    EXPECT_EQ(Requests("Host: localhost"), 1u);

    // The next start finds the file, whichever way it came.
    Factory::UnLoadAll();
    Factory::Init();
    calls.clear();
    Factory::LoadResource(hero, Note());
    EXPECT_TRUE(Called("hero+ "));
    // Six failures and one success: the last load made no request. The file was found in the cache
    // although it came from the other address.
    EXPECT_EQ(Requests("hero"), 7u);
}

TEST_F(Downloads, RefuseWhatIsNotTheFile) {
    DownLoadHelperManager::nMaxTry = 0;
    const std::string path = "/files/models/hero.brevok";
    const ResInfoPtr hero = Served("hero");
    const std::string good(AsText(BundleOf("hero", "<object name=\"hero\"/>")));
    // A login page, wrong bytes of the right length, a file cut in half, and an announced length
    // far beyond an empty body. The second shows that comparing sizes isn't enough.
    const FileServer::Answer bad[] = {
        {"<html>Please log in</html>"},
        {std::string(good.size(), 'x')},  // as long as the file
        {.body = good, .cutAt = good.size() / 2},
        {.body = "", .headers = "Content-Length: 99999999999\r\n"},
    };
    for (const FileServer::Answer& answer : bad) {
        calls.clear();
        server.Put(path, answer);
        Factory::LoadResource(hero, Note());
        EXPECT_TRUE(Called("hero- "));
        // Nothing of a refused answer may be found in the cache, or the next load would take it
        // for the file.
        EXPECT_TRUE(FindHttpCached("models/hero.brevok", 1).empty());
    }
    calls.clear();
    server.Put(path, {good});
    Factory::LoadResource(hero, Note());
    EXPECT_TRUE(Called("hero+ "));
}

TEST_F(Downloads, WithoutServerTakeWhatIsThere) {
    const ResInfoPtr old = Served("hero", 1), fresh = Served("hero", 2), sword = Served("sword");
    Factory::LoadResource(old, Note());
    EXPECT_TRUE(Called("hero+ "));
    DownLoadHelperManager::m_bDownload = false;
    // Version 2 was never fetched, and without download the cached version 1 has to do.
    Factory::LoadResource(fresh, Note());
    EXPECT_TRUE(Called("hero+ hero+ "));
    Factory::LoadResource(sword, Note());
    EXPECT_TRUE(Called("hero+ hero+ sword- "));
    Packaged("sword");
    // With nothing in the cache, the package serves even an info that points to the server.
    Factory::LoadResource(sword, Note());
    EXPECT_TRUE(Called("hero+ hero+ sword- sword+ "));
    EXPECT_EQ(Requests(), 1u);
}

TEST_F(Downloads, MayOnlyFillTheCache) {
    const ResInfoPtr hero = Served("hero");
    hero->bOnlyDownload = true;
    const ResourcePtr resource = Factory::LoadResource(hero, Note());
    // The minus is no failure here: the file was stored without being loaded, which
    // m_bDownloadSucceed tells.
    EXPECT_TRUE(Called("hero- "));
    EXPECT_TRUE(resource->m_bDownloadSucceed);
    hero->bOnlyDownload = false;
    Factory::LoadResource(hero, Note());
    EXPECT_TRUE(Called("hero- hero+ "));
    EXPECT_EQ(Requests(), 1u);
}
