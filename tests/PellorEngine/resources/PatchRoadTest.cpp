/*
 * Takes content through the real packer and over HTTP into a client, and checks what each start
 * asks the server for and what it shows afterwards. Start() plays the launcher: it reads the
 * packaged main version, learns the patch number, loads the patch list, the index and the XML
 * files of that version, and then downloads what newer patches brought. The order matters, because
 * each of these steps uses what the earlier ones left in static classes. Between starts the
 * fixture keeps the last completed patch number and the text of the dependency list. The tests
 * change content, pack again with "--patch", replace single answers of the server and compare the
 * count of requests.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/XMLManager.h"
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "PellorEngine/resources/DownLoadFileList.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/VersionResource.h"
#include "Utilites/AESHelper.h"
#include "platform/Log.h"
#include "platform/io/Files.h"
#include "support/FileServer.h"
#include "support/ResourceFrames.h"
#include "support/TemporaryFolder.h"

// From the content folder through the packer and a web server into a client that starts again and again.
namespace {
// The fixture is itself the XMLWrapper, so the XML files a client loads arrive in AddFile, where
// the dependency list is picked out for Start().
struct PatchRoad : testing::Test, XMLWrapper {
    TemporaryFolder folder;
    FileServer server;
    // Taken while the fixture is constructed, before SetUp changes the folder, so that TearDown
    // can put it back.
    std::string packageBefore = PackageFolder();
    LogCapture log;
    std::unique_ptr<ResourceFrames> frames;
    std::string dependencies;
    int localPatch = 0;  // what the launcher remembers
    const std::string kServed = "out/server/Android/V2/";

    void SetUp() override {
        Content("cipher.xml", "<cipher key='01234567890123456789012345678901' vector='0123456789012345'/>");
        Content("version.xml", "<version main='2' android='' ios=''/>");
        Content("resources.csv", "7,mdl_hero\n8,mdl_house\n9,tex_sky\n");
        Content("models/mdl_hero/mdl_hero.xml", "<object name='old' skin=\"ResDpd_Wood\"/>");
        Content("models/mdl_house.xml", "<object name='old'/>");
        Content("ResDpd_Wood.png", "wood");
        Content("tex_sky.png", Noise(1));
        Pack();
        ASSERT_TRUE(AESHelper::LoadKey(Text("content/cipher.xml")));
        SetPackageFolder(folder / "out/package");
        server.ServeFolder(folder.Path());
        GlobleConfig_IP::m_bResServerUseURL = false;
        GlobleConfig_IP::s_FileServerIP = server.Address();
        GlobleConfig_IP::m_strProjectName = "out/server";
        GlobleConfig_IP::m_curPlatform = ePlatform::Android;
        XMLManager::GetInstance()->Set(this);
    }
    void TearDown() override {
        XMLManager::GetInstance()->Set(nullptr);
        DownLoadFileList::Instance()->ClearFileList();
        SetPackageFolder(packageBefore);
        DownLoadHelperManager::m_bDownload = true;
        DownLoadHelperManager::nMaxTry = 3;
    }
    void AddFile(std::string_view name, std::string text) override {
        if (name == "ResDepend.xml") dependencies = std::move(text);
    }

    // The same seed gives the same 50000 bytes, since unsigned arithmetic wraps around: Noise(1)
    // begins with the bytes 0 and 28. Different seeds tell the versions of a texture apart, and
    // bytes with so little pattern leave a bundle long enough to be cut after 10000.
    static std::string Noise(unsigned seed) {
        std::string text;
        for (int i = 0; i < 50000; ++i) text += static_cast<char>((seed = seed * 69069 + 1) >> 24);
        return text;
    }
    void Content(const std::string& name, std::string_view text) {
        WriteFile(folder / "content/" + name, text);
    }
    std::string Text(const std::string& name) { return std::string(AsText(*ReadFile(folder / name))); }
    // Package and server files both lie under "out" in the same folder, so packing again changes
    // what is served at once. A failed assertion here leaves this function, not the calling test.
    void Pack(const std::string& options = "") {
        std::string command = BUILD_DIR "/tools/packer ";
        command += (folder / "content") + " " + (folder / "out") + " " + options;
        ASSERT_EQ(std::system(command.c_str()), 0);
    }

    // Null means that the request was refused at once or that no callback came. A resource that is
    // returned can still have failed, so callers look at IsLoaded() or m_bDownloadSucceed.
    ResourcePtr Load(const ResInfoPtr& info) {
        bool done = false;
        const ResourcePtr resource =
            ResourceManagerFactory::LoadResource(info, [&done](const ResourcePtr&) { done = true; });
        return resource && frames->Until([&done] { return done; }) ? resource : nullptr;
    }
    // These files are needed before the index can name anything, so their info is put together by
    // hand.
    bool LoadConfig(const std::string& name, ResType type, int version, bool fromServer) {
        const auto info = std::make_shared<ResInfo>();
        info->iType = type;
        info->strUrl = "config/" + name + ".brevok";
        info->strName = name;
        info->iVersion = version;
        if (fromServer) info->LoadFromServer();
        const ResourcePtr resource = Load(info);
        return resource && resource->IsLoaded();
    }
    std::string Model(const std::string& name) {
        const ResInfoPtr info = ResInfosResource::GetResInfo(name);
        const ResourcePtr resource = info ? Load(info) : nullptr;
        return resource && resource->GetAsset() ? std::string(AsText(resource->GetAsset()->bytes)) : "none";
    }

    /// What a launcher does with the files. False when something could not be had.
    bool Start(bool download) {
        // The old client has to be gone before the next is made. A plain assignment from
        // make_unique would build the new one while the old one still lives.
        frames = nullptr;
        frames = std::make_unique<ResourceFrames>();
        // The list is static and outlives the client, so a start has to empty it before reading
        // its own.
        PathchFileList::Clear();
        DownLoadHelperManager::m_bDownload = download;
        if (!LoadConfig("mainversion", ResType::eRT_MainVersionInfo, -1, false)) return false;
        InitGameCfg::AddFileServerBasePathVersion(MainVersionResource::GetPackMainVersion());
        // Without download the last completed patch counts; otherwise the server's versions file
        // replaces this number below.
        int patch = localPatch;
        if (download) {
            const auto versions = std::make_shared<ResInfo>();
            versions->iType = ResType::eRT_VersionInfo;
            versions->strUrl = "config/versions.brevok?p=1234567";
            versions->m_bLoadFromLcoal = false;
            const ResourcePtr resource = Load(versions);
            if (!resource || !resource->IsLoaded()) return false;
            patch = VersionResource::m_iPatchVersion;
        }
        const int version = ResInfo::CaclVersion(2, patch);
        // Patch 0 is the package itself, so its files are read from there; from patch 1 on they
        // come from the server. The first failure ends the start before localPatch is touched.
        if (!LoadConfig("patchfilelist", ResType::eRT_PatchVersionFileList, version, patch > 0) ||
            !LoadConfig("res", ResType::eRT_ResInfos, version, patch > 0) ||
            !LoadConfig("xml", ResType::eRT_XMLRes, version, patch > 0))
            return false;
        // Has to follow the "xml" file, whose loading fills dependencies through AddFile.
        AssetDependenceResource::LoadResDepend(dependencies);
        for (const PathchFileList::Patch& brought : PathchFileList::GetFileDictionary())
            for (const FileDetail& file : brought.m_listFileList) {
                const ResInfoPtr info = ResInfosResource::GetResInfo(ResInfo::NameOf(file.strPath));
                // Stands before the check below because patches fetched long ago need it too: the
                // infos are set up anew at each start, and the version leads to the file which
                // that patch brought.
                if (info->iType == ResType::eRT_Dependence)
                    info->iVersion = ResInfo::CaclVersion(2, brought.m_nPatchVersion);
                // With localPatch 1, the files of patch 1 are passed over and those of patch 2 are
                // fetched.
                if (brought.m_nPatchVersion <= localPatch) continue;
                info->LoadFromServer();
                // Such a load ends with IsLoaded() false even when the file came, hence the look
                // at m_bDownloadSucceed. The info is shared with later loads, so the flag is taken
                // back at once.
                info->bOnlyDownload = true;
                const ResourcePtr resource = Load(info);
                info->bOnlyDownload = false;
                if (!resource->m_bDownloadSucceed) return false;
                // Noted file by file, so a start that breaks off keeps the names of those that
                // came whole.
                DownLoadFileList::Instance()->AddFile(info->strName);
            }
        // Reached when everything has come. After a failure the old number stays, and the next
        // start goes through the same patches again.
        localPatch = patch;
        return true;
    }
    std::size_t Requests(std::string_view text) const {
        // Kept in a variable so that begin and end belong to the same list.
        const auto requests = server.Requests();
        return static_cast<std::size_t>(std::count_if(
            requests.begin(), requests.end(),
            [text](const std::string& request) { return request.find(text) != std::string::npos; }));
    }
};
}  // namespace

TEST_F(PatchRoad, FetchesOnlyWhatChanged) {
    ASSERT_TRUE(Start(true));
    EXPECT_EQ(server.Requests().size(), 1u);  // which version there is
    EXPECT_EQ(Model("mdl_hero"), "<object name='old' skin=\"ResDpd_Wood\"/>");
    EXPECT_EQ(server.Requests().size(), 1u);

    Content("models/mdl_hero/mdl_hero.xml", "<object name='new' skin=\"ResDpd_Wood\"/>");
    Content("ResDpd_Wood.png", "oak");
    Pack("--patch");
    ASSERT_TRUE(Start(true));
    EXPECT_EQ(Model("mdl_hero"), "<object name='new' skin=\"ResDpd_Wood\"/>");
    // The test asks for the model alone; the skin it names is a dependency and is loaded along
    // with it.
    EXPECT_EQ(AsText(FindAsset("resdpd_wood/resdpd_wood")->bytes), "oak");
    EXPECT_EQ(Model("mdl_house"), "<object name='old'/>");
    // One request each, made during Start(); the models shown afterwards come from the cache.
    EXPECT_EQ(Requests("mdl_hero"), 1u);
    EXPECT_EQ(Requests("resdpd_wood"), 1u);
    EXPECT_EQ(Requests("mdl_house") + Requests("tex_sky"), 0u);

    const std::size_t before = server.Requests().size();
    ASSERT_TRUE(Start(true));
    EXPECT_EQ(Model("mdl_hero"), "<object name='new' skin=\"ResDpd_Wood\"/>");
    // The one new request asks for the versions file; everything else is already there.
    EXPECT_EQ(server.Requests().size(), before + 1);
    ASSERT_TRUE(Start(false));
    EXPECT_EQ(Model("mdl_hero"), "<object name='new' skin=\"ResDpd_Wood\"/>");
    EXPECT_EQ(AsText(FindAsset("resdpd_wood/resdpd_wood")->bytes), "oak");
    EXPECT_EQ(server.Requests().size(), before + 1);
}

TEST_F(PatchRoad, GoesOnWhereItStopped) {
    Content("models/mdl_house.xml", "<object name='new'/>");
    Content("tex_sky.png", Noise(2));
    Pack("--patch");
    // No repeats, so a single cut answer is enough to make the start fail.
    DownLoadHelperManager::nMaxTry = 0;
    const std::string sky = Text(kServed + "tex_sky.brevok");
    server.Put("/" + kServed + "tex_sky.brevok", {.body = sky, .cutAt = 10000});
    EXPECT_FALSE(Start(true));
    EXPECT_EQ(Requests("tex_sky"), 1u);

    // Without network the client plays with what it had, and with what has come whole.
    ASSERT_TRUE(Start(false));
    // Compared inside EXPECT_TRUE, so a failure doesn't print 50000 bytes of noise. The old
    // texture has to appear, not the 10000 bytes of the new one.
    EXPECT_TRUE(Model("tex_sky") == Noise(1));
    EXPECT_NE(Model("mdl_house"), "none");

    server.Put("/" + kServed + "tex_sky.brevok", {sky});
    ASSERT_TRUE(Start(true));
    EXPECT_EQ(Requests("mdl_house"), 1u);
    // Bytes 0 to 9999 came in the first start, so the request begins at 10000. The house had come
    // whole and isn't asked for again.
    EXPECT_NE(server.Requests().back().find("Range: bytes=10000-"), std::string::npos);
    EXPECT_TRUE(Model("tex_sky") == Noise(2));
}

TEST_F(PatchRoad, IsNotHurtByABadServer) {
    Content("tex_sky.png", Noise(2));
    Pack("--patch");
    ASSERT_TRUE(Start(true));
    Content("tex_sky.png", Noise(3));
    Pack("--patch");
    DownLoadHelperManager::nMaxTry = 0;
    // Each file breaks the start at another stage: the patch number, the index, and a file of the
    // patch. Each time localPatch stays at 1, so the start without download still shows Noise(2).
    for (const char* file : {"config/versions", "config/res", "tex_sky"}) {
        const std::string path = kServed + file + ".brevok";
        server.Put("/" + path, {"<html>Please log in</html>"});
        EXPECT_FALSE(Start(true));
        ASSERT_TRUE(Start(false));
        EXPECT_TRUE(Model("tex_sky") == Noise(2));
        // The true bytes go back before the next round, which would otherwise fail on this file
        // again instead of reaching its own.
        server.Put("/" + path, {Text(path)});
    }
    ASSERT_TRUE(Start(true));
    EXPECT_TRUE(Model("tex_sky") == Noise(3));
}
