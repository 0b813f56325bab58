/*
 * Packs a reduced copy of the content folder with the real packer, serves the result from a web
 * server inside the test, and starts the client until it reaches the login screen or stops at a
 * warning. Many tests publish a patch, spoil a served file or the address, and start again on the
 * same persistent folder, so what one start stored decides what the next one does. The version in
 * use shows in the text for wrong passwords, which comes from the tables, and in the bytes of a
 * sound. The static settings involved are set back after each test.
 */
#include "Brisol/start/GameLaunch.h"

#include <cstdlib>
#include <filesystem>
#include <set>

#include "Brisol/config/Config.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/start/ContentFolder.h"
#include "Brisol/state/GameData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "PellorEngine/CsvManager.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/DownLoadFileList.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/LauncherCfg.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/AESHelper.h"
#include "Utilites/StreamWrapper.h"
#include "platform/ObjectTree.h"
#include "platform/Text.h"
#include "platform/World.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Preferences.h"
#include "platform/ui/Canvas.h"
#include "support/ClientFixture.h"
#include "support/FileServer.h"

namespace {

/// From the content folder through the packer and a web server into a client that starts again and again.
class GameLaunchTest : public ClientFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();  // nothing is loaded yet
        std::filesystem::create_directories(Path("content"));
        // Without what takes seconds to pack and the login screen doesn't need.
        const std::set<std::string> large{"models", "scenes"};
        // The copy is what the tests edit and pack again, so the real content folder stays as it
        // is. A folder named in the set above is left out with everything below it.
        for (const auto& entry : std::filesystem::directory_iterator("content"))
            if (const std::string name = entry.path().filename(); !large.contains(name))
                std::filesystem::copy(entry.path(), Path("content/" + name),
                                      std::filesystem::copy_options::recursive);
        // The order counts from here: the package must exist before the client is pointed at it,
        // and the server needs its address before SetServer can pass it on.
        Pack();
        SetPackageFolder(Path("out/package"));
        ASSERT_TRUE(AESHelper::LoadKey(Text("content/cipher.xml")));
        // The root of the server is the persistent folder itself, so a file has the same relative
        // path on disk and in a request. That is why kServed serves both for Text() and, with a
        // slash in front, for Put().
        m_server.ServeFolder(Path(""));
        GlobleConfig_IP::m_strProjectName = "out/server";
        GlobleConfig_IP::m_curPlatform = ePlatform::Android;
        SetServer(m_server.Address());
        // One further try instead of the usual three keeps tests with an unreachable or broken
        // server short. Tests that want the first failure to count set it to 0.
        DownLoadHelperManager::nMaxTry = 1;
    }
    void TearDown() override {
        // The settings and singletons below outlive the fixture object. Left as they are, the next
        // test would start with this one's package folder, download list, loaded resources and
        // tables.
        SetPackageFolder(m_packageBefore);
        GlobleConfig::m_bLoadResourceFromLocalPackage = GlobleConfig::m_bLoadRawResource = false;
        DownLoadHelperManager::m_bDownload = true;
        DownLoadHelperManager::nMaxTry = 3;
        DownLoadFileList::Instance()->ClearFileList();
        ResourceManagerFactory::UnLoadAll();
        ResourceManagerFactory::Init();
        CsvManager::GetInstance()->Destroy();
        // Set back because a table replaced for one sales channel would otherwise stay replaced in
        // later tests.
        LauncherCfg::Instance()->m_sSingleFileCfg = {};
        ClientFixture::TearDown();
    }

    static std::string Path(const std::string& name) { return PersistentFolder() + "/" + name; }
    static std::string Text(const std::string& name) {
        // A file that is absent reads as an empty string, so a wrong name shows up as a failed
        // comparison and not as a crash.
        return std::string(AsText(ReadFile(Path(name)).value_or(Bytes())));
    }
    static void Pack(const std::string& content = "content", const std::string& out = "out",
                     const std::string& options = "") {
        // The packer runs to its end before the call returns, so the next line of a test can read
        // or serve what it wrote. A failed ASSERT leaves only this function; the calling test goes
        // on, though it counts as failed.
        const std::string command =
            BUILD_DIR "/tools/packer " + Path(content) + " " + Path(out) + " " + options;
        ASSERT_EQ(std::system(command.c_str()), 0);
    }
    static void SetServer(const std::string& address) {
        GlobleConfig_IP::s_FileServerIP = address;
        // The name is cleared and its use switched off so that the address given here is the one
        // the client asks. AsksTheServerUnderItsOtherName sets these two itself for that reason.
        GlobleConfig_IP::s_FileServer.clear();
        GlobleConfig_IP::m_bResServerUseURL = false;
    }

    /// The program starts anew. Whether it comes to the login screen; otherwise it waits with a warning.
    bool Start() {
        // Session, windows and object tree of the last start go first. Files in the persistent
        // folder stay, and they are what a second start is about.
        LoginSession::GetInstance()->Leave();
        GameLogicManager::GetInstance()->Clear();
        World::Get().Clear();
        // Must come before Wait(): after an earlier successful start the state is still eLogin,
        // and Wait() would end at once with the result of that start.
        GameMain::GetInstance()->SwitchGameState(eGameState::eLoadGameFirstData);
        SceneObject* scene = ReadObjectTree(Text("out/package/start/root.xml"), "root.xml");
        Canvas::Get().SetRoot(*scene->Below("UIRoot"));
        GameData::InitDataAndModule(*scene->Add<Component>());
        // From here the log holds only what this start reports, which Warning() and Errors() rely
        // on.
        m_log.Clear();
        return Wait();
    }
    bool Wait() {
        // Ends with either outcome, so a start that is meant to fail doesn't run into the time
        // limit. The two checks after it make sure that exactly one of the screens is up: the
        // login after a success, the logo after a failure.
        EXPECT_TRUE(Until([] {
            return GameLaunch::Instance()->HasFailed() ||
                   GameMain::GetInstance()->GetGameState() == eGameState::eLogin;
        }));
        EXPECT_EQ(IsShown("Login"), !GameLaunch::Instance()->HasFailed());
        EXPECT_EQ(IsShown("GameLogo"), GameLaunch::Instance()->HasFailed());
        return IsShown("Login");
    }
    /// A machine that is busy takes longer over any start, also over one that nobody holds up.
    double SecondsToStart() {
        const auto begin = std::chrono::steady_clock::now();
        EXPECT_TRUE(Start());
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    }
    /// What the player reads on the warning, which the log must tell, too.
    std::string Warning() {
        const std::string text = TextOf("Label_Warm");
        // Exactly one entry is wanted since the log was last cleared. A test that expects the same
        // warning twice without a start in between has to clear the log itself.
        EXPECT_EQ(m_log.Count(LogLevel::Error, text), 1) << text;
        return text;
    }
    bool Retry() {
        Click("Button_Retry");
        // The warning has to go as soon as the button is pressed, before the outcome of the new
        // attempt is known.
        EXPECT_FALSE(IsShown("GameDownLoadWarm"));
        return Wait();
    }

    /// A patch with another text for wrong passwords and other sounds in place of some.
    static void PublishPatch(const std::string& text, const std::vector<std::string>& sounds = {"mus_click"},
                             const std::string& sound = "mus_close") {
        std::string table = Text("content/tables/String_client.csv");
        // The match begins with the line break before the row, so the search for the end of the
        // row starts one character later; otherwise it would find that same break and replace
        // nothing. For "\n1,UserPassError,old,\n2,..." the part up to the break before the 2 is
        // exchanged. The new text must hold neither comma nor line break.
        const std::size_t begin = table.find("\n1,UserPassError,");
        table.replace(begin, table.find('\n', begin + 1) - begin, "\n1,UserPassError," + text + ",");
        WriteFile(Path("content/tables/String_client.csv"), table);
        // A sound changes by getting the bytes of another one. Publishing the same pair twice
        // changes nothing the second time, so tests with a second patch name another sound or
        // another source.
        for (const std::string& name : sounds)
            WriteFile(Path("content/sounds/" + name + ".ogg"), Text("content/sounds/" + sound + ".ogg"));
        // With --patch the packer raises the patch number and keeps the main version:
        // MainVersion.txt goes from patch 0 to 1 after the first one is installed.
        Pack("content", "out", "--patch");
    }
    // Row 1 is the row that PublishPatch rewrites, so this text tells which version of the tables
    // the client has loaded.
    static std::string PasswordError() { return CString_clientTable::GetString(1); }
    /// Whether the client has that sound as the content folder has it now.
    bool HasNew(const std::string& name) {
        // Goes the way the game goes, through the index and the loader, so an old index entry
        // fails here just as an old file does. The comparison is with the content folder of this
        // moment: once a later patch changes the same sound, a client on the earlier version no
        // longer has the new one.
        const ResInfoPtr info = ResInfosResource::GetResInfo(name);
        const ResourcePtr resource = ResourceManagerFactory::LoadResource(info, {});
        EXPECT_TRUE(Until([&] { return !resource->IsLoading(); }));
        const AssetPtr asset = resource->GetAsset();
        return asset && AsText(asset->bytes) == Text("content/sounds/" + name + ".ogg");
    }
    std::size_t Requests(std::string_view text = "") const {
        // Counts over the whole life of the server, not since the last start; tests that need a
        // difference note the number before. The empty text is found in each request and so counts
        // them all.
        const auto requests = m_server.Requests();
        return static_cast<std::size_t>(std::count_if(
            requests.begin(), requests.end(),
            [text](const std::string& request) { return request.find(text) != std::string::npos; }));
    }

    /// What went wrong, so that a test that wants none of it says what it was.
    std::string Errors() const {
        std::string errors;
        for (const LogCapture::Line& line : m_log.Lines())
            if (line.level == LogLevel::Error) errors += line.text + '\n';
        return errors;
    }

    const std::string kServed = "out/server/Android/V1/";
    // Read while the fixture is constructed, before SetUp points the client at the packed folder,
    // so TearDown can restore it.
    const std::string m_packageBefore = PackageFolder();
    FileServer m_server;
};

}  // namespace

TEST_F(GameLaunchTest, StartsFromThePackageAlone) {
    GlobleConfig::m_bLoadResourceFromLocalPackage = true;
    EXPECT_TRUE(Start());
    // The server is up and could answer, so zero requests means that the client didn't ask, not
    // that it couldn't.
    EXPECT_EQ(Requests(), 0u);
    EXPECT_EQ(Errors(), "");
}

TEST_F(GameLaunchTest, LoadsAheadWhatWillBeNeededSoon) {
    GlobleConfig::m_bLoadResourceFromLocalPackage = true;
    const std::string table = Path("content/tables/PreloadResource.csv");
    // Two lines of names and one of types come before the first row. Only mus_click is listed;
    // mus_close is the counterpart that must still be unloaded, or the first check would also pass
    // for a client that loads everything.
    WriteFile(table, "ID,ResName\nID,ResName\nint,string\n1,mus_click\n");
    Pack();
    ASSERT_TRUE(Start());
    EXPECT_TRUE(
        Until([] { return ResourceManagerFactory::IsLoaded(ResInfosResource::GetResInfo("mus_click")); }));
    EXPECT_FALSE(ResourceManagerFactory::IsLoaded(ResInfosResource::GetResInfo("mus_close")));
}

TEST_F(GameLaunchTest, PlaysWhatLiesInTheContentFolder) {
    // The edits are not packed: out/package still has the old text and sound, so the new ones can
    // only come from the loose files.
    std::string table = Text("content/tables/String_client.csv");
    const std::size_t begin = table.find("\n1,UserPassError,");
    table.replace(begin, table.find('\n', begin + 1) - begin, "\n1,UserPassError,密码不对,");
    WriteFile(Path("content/tables/String_client.csv"), table);
    WriteFile(Path("content/sounds/mus_click.ogg"), Text("content/sounds/mus_close.ogg"));
    SetPackageFolder(Path("content"));
    ContentFolder::PlayLoose();
    EXPECT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码不对");
    EXPECT_TRUE(HasNew("mus_click"));
    EXPECT_NE(CItemDetail::GetTheItemDetail()->GetItemByID(5707), nullptr);
    EXPECT_EQ(Requests(), 0u);
    EXPECT_EQ(Errors(), "");
}

TEST_F(GameLaunchTest, APatchBringsOnlyWhatChanged) {
    ASSERT_TRUE(Start());
    EXPECT_EQ(Requests(), 2u);  // which version there is, and the settings of this installation
    EXPECT_EQ(Text("MainVersion.txt"), "MainVersion=1\nPatchVersion=0\nPatchFinished=1\n");

    PublishPatch("密码不对");
    ASSERT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码不对");
    EXPECT_TRUE(HasNew("mus_click"));
    // The patch changed one sound, the tables and no window. One request for sounds and none for
    // ui_game_main show that unchanged files are left alone, while each of the five config packs
    // is fetched once.
    EXPECT_EQ(Requests("sounds/"), 1u);
    EXPECT_EQ(Requests("ui_game_main"), 0u);
    for (const char* pack : {"res", "xml", "csv", "ini", "quest"})
        EXPECT_EQ(Requests("config/" + std::string(pack) + ".brevok"), 1u) << pack;
    EXPECT_EQ(Text("MainVersion.txt"), "MainVersion=1\nPatchVersion=1\nPatchFinished=1\n");

    std::size_t before = Requests();
    ASSERT_TRUE(Start());
    // Once the patch is in, a start costs the same two requests as it did before there was one.
    EXPECT_EQ(Requests(), before + 2);

    // Without network the client has all of it; a new installation ends it.
    SetServer("http://127.0.0.1:1");
    ASSERT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码不对");
    EXPECT_TRUE(HasNew("mus_click"));
    WriteFile(Path("content/version.xml"), "<version main='2' android='' ios=''/>");
    Pack();
    ASSERT_TRUE(Start());
    // The list of downloaded files belongs to main version 1. With a package of version 2 it has
    // to go, or old downloads would hide the newer files of the package. The sound is then found
    // in the package itself.
    EXPECT_FALSE(FileExists(Path("downloadfilelist.txt")));
    EXPECT_TRUE(HasNew("mus_click"));
}

TEST_F(GameLaunchTest, WhoHasAnEarlierFullVersionIsAskedBeforeTheGameLogsIn) {
    ASSERT_TRUE(Start());
    PublishPatch("密码不对");
    ASSERT_TRUE(Start());
    // Pack() writes to out/package, so without a copy the full version published below would also
    // become the installed one, and nobody would be asked anything.
    std::filesystem::copy(Path("out/package"), Path("installed"), std::filesystem::copy_options::recursive);
    SetPackageFolder(Path("installed"));
    // A second patch has begun here when the new version takes its place.
    PublishPatch("密码错了", {"mus_click", "mus_login"}, "mus_map");
    const std::string file = kServed + "sounds/mus_login.brevok", whole = Text(file);
    // The sound breaks off after 10000 bytes and isn't tried again, which leaves a patch begun but
    // not finished. On its own that would hold the client at a warning, yet the new main version
    // must take precedence over it.
    m_server.Put("/" + file, {.body = whole, .cutAt = 10000});
    DownLoadHelperManager::nMaxTry = 0;
    EXPECT_FALSE(Start());
    WriteFile(Path("content/version.xml"), "<version main='2' android='' ios=''/>");
    Pack();

    WriteFile(Path("LoginConfig.ini"), "ServerName=清风镇\nAccountName=xiake\nAccountPassWord=jianghu\n");
    // With stored account data and the agreement given, the login would begin by itself. IsBusy()
    // being false below therefore shows that the question holds it back.
    Config::GetInstance()->Load(AsBytes(Text("LoginConfig.ini")));
    Preferences::Get().SetInt("AgreeUserAgreement", 1);
    for (const char* answer : {"Button_Yes", "Button_No"}) {
        ASSERT_TRUE(Start());
        Run(1);
        EXPECT_EQ(Message(), CString_clientTable::GetString(eString_client_EnumType::eEnumType_GengXin));
        EXPECT_FALSE(LoginSession::GetInstance()->IsBusy());
        Click("MessageBox/" + std::string(answer));
        EXPECT_TRUE(LoginSession::GetInstance()->IsBusy()) << answer;  // there is no address to go to
        // Still the text of the first patch: neither the second patch that broke off nor the new
        // full version has touched the tables in use.
        EXPECT_EQ(PasswordError(), "密码不对");
    }
}

TEST_F(GameLaunchTest, APatchGoesOnWhereItStopped) {
    ASSERT_TRUE(Start());
    PublishPatch("密码不对", {"mus_click", "mus_login"}, "mus_map");
    const std::string file = kServed + "sounds/mus_login.brevok", whole = Text(file);
    // mus_click arrives whole and mus_login stops after 10000 bytes. Without further tries the
    // first break already leads to the warning.
    m_server.Put("/" + file, {.body = whole, .cutAt = 10000});
    DownLoadHelperManager::nMaxTry = 0;
    EXPECT_FALSE(Start());
    EXPECT_EQ(Warning(), "mus_login 更新失败了,请检查网络");

    SetServer("http://127.0.0.1:1");
    EXPECT_FALSE(Start());  // half of the new files with the old tables would be neither version
    EXPECT_EQ(Warning(), "网络不可用，必须完成上次的完整更新");

    SetServer(m_server.Address());
    m_server.Put("/" + file, {whole});
    EXPECT_TRUE(Retry());
    // One request over all three attempts: the sound that was complete is not fetched again. For
    // the other one the client asks from byte 10000 on, where the first transfer ended, and HasNew
    // shows that the two parts fit together.
    EXPECT_EQ(Requests("mus_click"), 1u);
    EXPECT_NE(m_server.Requests().back().find("GET"), std::string::npos);
    EXPECT_EQ(Requests("Range: bytes=10000-"), 1u);
    EXPECT_TRUE(HasNew("mus_click"));
    EXPECT_TRUE(HasNew("mus_login"));
}

TEST_F(GameLaunchTest, ABadServerSpoilsNothing) {
    PublishPatch("密码不对");
    ASSERT_TRUE(Start());
    // Both later patches replace mus_open, so its version in the index differs between them and
    // tells which index the client uses, independently of the tables.
    const auto indexed = [] { return ResInfosResource::GetResInfo("mus_open")->iVersion; };
    const std::int32_t working = indexed();
    PublishPatch("密码错了", {"mus_open"});
    DownLoadHelperManager::nMaxTry = 0;
    const char* const names[] = {"config/versions", "config/res", "config/csv"};
    for (const char* name : names) {
        const std::string file = kServed + name + ".brevok", good = Text(file);
        // A page from somebody else with a normal status, a transfer that ends halfway, and a
        // length far beyond what follows. In each case the client must start with the first patch
        // instead of stopping or mixing versions.
        const FileServer::Answer bad[] = {
            {"<html>Please log in</html>"},
            {.body = good, .cutAt = good.size() / 2},
            {.body = "", .headers = "Content-Length: 99999999999\r\n"},
        };
        for (const FileServer::Answer& answer : bad) {
            m_server.Put("/" + file, answer);
            EXPECT_TRUE(Start()) << file;
            EXPECT_EQ(PasswordError(), "密码不对") << file;  // the version before
            EXPECT_TRUE(HasNew("mus_click")) << file;
        }
        // The right file goes back before the next one is spoiled, so each failure has a single
        // cause.
        m_server.Put("/" + file, {good});
    }
    // After a second patch that failed, the version in use is the oldest of three.
    PublishPatch("密码又错了", {"mus_open"}, "mus_map");
    // The answers put in the loop still hold the files of the second patch; they have to be
    // replaced, or the third would be served with old versions, index and tables.
    for (const char* name : names)
        m_server.Put("/" + kServed + name + ".brevok", {Text(kServed + name + ".brevok")});
    const std::string tables = kServed + "config/csv.brevok";
    // Versions and index of the third patch are right and only the tables are damaged. This is the
    // case in which a client could keep a new index beside old tables; the start without a server
    // that follows would reveal it.
    m_server.Put("/" + tables, {"damaged"});
    EXPECT_TRUE(Start());
    m_server.Put("/" + tables, {Text(tables)});
    SetServer("http://127.0.0.1:1");
    EXPECT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码不对");
    EXPECT_EQ(indexed(), working);  // tables and index are of one version
    EXPECT_TRUE(HasNew("mus_click"));
    SetServer(m_server.Address());
    EXPECT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码又错了");
}

TEST_F(GameLaunchTest, WrongFilesAndSilenceKeepNobodyOut) {
    ASSERT_TRUE(Start());
    std::string design = Text("content/ui/Login.xml");
    // The changed login window makes ui_game_main part of the patch; otherwise the client wouldn't
    // ask for the file that is spoiled below.
    ReplaceAll(design, "登录", "进入");
    WriteFile(Path("content/ui/Login.xml"), design);
    PublishPatch("密码不对");
    const std::string file = kServed + "ui/ui_game_main.brevok", whole = Text(file);
    DownLoadHelperManager::nMaxTry = 0;
    // The right size with wrong content, another size, and a refusal. Unlike a transfer that
    // breaks off, which ends in a warning, these let the client in with the version it had.
    const FileServer::Answer wrong[] = {
        {std::string(whole.size(), 'x')}, {"another file"}, {.body = "gone", .status = 404}};
    for (const FileServer::Answer& answer : wrong) {
        m_server.Put("/" + file, answer);
        ASSERT_TRUE(Start());
        EXPECT_NE(PasswordError(), "密码不对");
    }
    m_server.Put("/" + file, {whole});
    // Includes the download of the patch and serves as the measure for this machine. If it takes 2
    // seconds, the limit below is 12 + 4 * 2 = 20.
    const double usual = SecondsToStart();
    EXPECT_EQ(PasswordError(), "密码不对");

    // One that takes the call and says nothing, or next to nothing, delays the start by a few seconds.
    const std::string versions = kServed + "config/versions.brevok";
    for (const FileServer::Answer& answer : {FileServer::Answer{.body = "late", .cutAt = 0, .stalls = true},
                                             {.body = Text(versions), .pace = 1}}) {
        m_server.Put("/" + versions, answer);
        EXPECT_LT(SecondsToStart(), 12 + 4 * usual);
    }
}

TEST_F(GameLaunchTest, OnlyWhoSendsNextToNothingIsLeft) {
    const double usual = SecondsToStart();
    PublishPatch("密码不对");
    const std::string file = kServed + "config/quest.brevok", whole = Text(file);
    for (const bool isSlow : {false, true}) {
        // A slow server that still gets on is waited for, and one at pace 1 is given up. The
        // hopeless case has to come first: once the patch is in, the text would be the new one
        // whatever the server does.
        m_server.Put("/" + file, {.body = whole, .pace = isSlow ? whole.size() / 60 : 1});
        EXPECT_LT(SecondsToStart(), 22 + 4 * usual);
        EXPECT_EQ(PasswordError() == "密码不对", isSlow);  // else the version before
    }
}

TEST_F(GameLaunchTest, FilesOfAnotherVersionAreFetchedAgain) {
    PublishPatch("密码不对");
    ASSERT_TRUE(Start());
    const std::vector<std::string> packs{"csv", "res", "patchfilelist"};
    std::vector<std::string> old;
    // Read now because the second patch overwrites these files on disk.
    for (const std::string& pack : packs) old.push_back(Text(kServed + "config/" + pack + ".brevok"));
    PublishPatch("密码错了", {"mus_open"});
    for (std::size_t i = 0; i < packs.size(); ++i) {  // half an upload, or a proxy
        const std::string file = kServed + "config/" + packs[i] + ".brevok";
        // Each old file is intact in itself, so only a comparison with the other files of the
        // patch can tell that it doesn't belong. The client then stays with the first patch, and
        // takes the second once all three are right.
        m_server.Put("/" + file, {old[i]});
        ASSERT_TRUE(Start()) << file;
        EXPECT_EQ(PasswordError(), "密码不对") << file;
        m_server.Put("/" + file, {Text(file)});
    }
    ASSERT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码错了");
    EXPECT_TRUE(HasNew("mus_open"));
}

TEST_F(GameLaunchTest, TheFirstPatchIsNotTakenWithTheListBefore) {
    ASSERT_TRUE(Start());
    // The list of the unpatched version is a proper file, too, but doesn't know the first patch.
    // Taking the patch with it would leave the changed sound out.
    const std::string file = kServed + "config/patchfilelist.brevok", old = Text(file);
    PublishPatch("密码不对");
    m_server.Put("/" + file, {old});
    ASSERT_TRUE(Start());
    EXPECT_NE(PasswordError(), "密码不对");
    m_server.Put("/" + file, {Text(file)});
    ASSERT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码不对");
    EXPECT_TRUE(HasNew("mus_click"));
    PublishPatch("密码错了", {});  // one of tables alone
    // The answer put above is still the list of the first patch, so the new one has to be put in
    // its place.
    m_server.Put("/" + file, {Text(file)});
    ASSERT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码错了");
}

TEST_F(GameLaunchTest, AWrongPatchNumberDoesNotEndAllPatching) {
    PublishPatch("密码不对");
    ASSERT_TRUE(Start());
    const std::string file = kServed + "config/versions.brevok", good = Text(file);
    // Builds a versions file that can be read without fault and in which only the patch number is
    // wrong; the other files on the server remain those of the first patch.
    const auto publish = [&](std::int32_t patch) {
        StreamWrapper versions;
        versions.Write<std::int32_t>(1001);
        versions.Write<std::int32_t>(1001);
        versions.Write<std::int32_t>(1);
        versions.Write<std::int32_t>(patch);
        versions.Write<std::string>("");
        versions.Write<std::string>("");
        m_server.Put(
            "/" + file,
            {std::string(AsText(WriteBundle("versions", "versions.bytes",
                                            {{"versions.bytes", AssetKind::Text, versions.Written()}})))});
    };
    // Both numbers are far above the patch that exists. The client must not note them as its own
    // version: the real second patch has a lower number and would then look old and never be
    // taken.
    for (const std::int32_t wrong : {2000000000, 700}) {
        publish(wrong);
        ASSERT_TRUE(Start()) << wrong;
        EXPECT_EQ(PasswordError(), "密码不对") << wrong;
    }
    PublishPatch("密码错了", {"mus_open"});
    m_server.Put("/" + file, {Text(file)});
    ASSERT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码错了");
    EXPECT_TRUE(HasNew("mus_click"));
    EXPECT_TRUE(HasNew("mus_open"));
}

TEST_F(GameLaunchTest, APatchWithoutRoomSaysSoAndGoesOnLater) {
    ASSERT_TRUE(Start());
    PublishPatch("密码不对");
    const std::string list = Path("downloadfilelist.txt");
    // A folder in the place of the list makes writing it fail, as full storage would. It is empty,
    // so a plain remove() clears the way again.
    MakeFolder(list);
    EXPECT_FALSE(Start());
    EXPECT_NE(Warning().find("存储空间"), std::string::npos);
    std::filesystem::remove(list);
    ASSERT_TRUE(Retry());
    EXPECT_EQ(PasswordError(), "密码不对");
    // One more start checks that the patch was also recorded properly after the retry, not just
    // loaded for that one run.
    ASSERT_TRUE(Start());
    EXPECT_TRUE(HasNew("mus_click"));
}

TEST_F(GameLaunchTest, ASalesChannelHasPricesOfItsOwn) {
    std::string prices = Text("content/tables/Diamond.csv");
    const std::size_t row = prices.find("\n1,");
    // Without this check a missing row would give npos, and substr would keep the whole table
    // instead of its head lines.
    ASSERT_NE(row, std::string::npos);
    WriteFile(Path("content/tables/Diamond_Other.csv"), prices.substr(0, row) + "\n77,901\n");
    WriteFile(Path("content/config/filecfg.xml"),
              "<filecfg><pack name='com.example.jianghu' Diamond='Diamond_Other.csv'/></filecfg>");
    Pack();
    for (const bool online : {true, false}) {
        GlobleConfig::m_bLoadResourceFromLocalPackage = !online;
        ASSERT_TRUE(Start());
        // Exactly one row, number 77, means that the channel's table took the place of the usual
        // one and wasn't added to it. It has to hold with the server as well as from the package
        // alone.
        EXPECT_EQ(CDiamondTable::Instance()->Rows().size(), 1u) << online;
        EXPECT_NE(CDiamondTable::Instance()->Find(77), nullptr) << online;
    }
}

TEST_F(GameLaunchTest, AsksTheServerUnderItsOtherName) {
    // The name leads nowhere, while s_FileServerIP still has the working address from SetUp. The
    // patch can only arrive if the client turns to the second after the first has failed.
    GlobleConfig_IP::s_FileServer = "http://127.0.0.1:1";
    GlobleConfig_IP::m_bResServerUseURL = true;
    PublishPatch("密码不对");
    ASSERT_TRUE(Start());
    EXPECT_EQ(PasswordError(), "密码不对");
}

TEST_F(GameLaunchTest, NobodyIsAskedToTryADamagedFileAgain) {
    GlobleConfig::m_bLoadResourceFromLocalPackage = true;
    for (const char* file : {"config/mainversion.brevok", "config/csv.brevok", "ui/ui_game_main.brevok"}) {
        const std::string path = Path("out/package/" + std::string(file));
        const Bytes whole = *ReadFile(path);
        WriteFile(path, "damaged");
        EXPECT_FALSE(Start());
        EXPECT_TRUE(IsShown("GameDownLoadWarm"));
        // The file comes from the package, so another attempt would read the same bytes; the
        // warning therefore has no button for it.
        EXPECT_FALSE(IsShown("Button_Retry")) << file;
        WriteFile(path, whole);
    }
}

TEST_F(GameLaunchTest, NamesWhatIsMissingAndGoesOnOnceItIsThere) {
    GlobleConfig::m_bLoadResourceFromLocalPackage = true;
    // Everything is away at first and comes back piece by piece.
    const std::string package = Path("out/package/"), away = Path("away/");
    std::vector<std::string> files;
    for (const char* pack : {"mainversion", "res", "csv", "ini", "xml", "quest", "ulua"})
        files.push_back("config/" + std::string(pack) + ".brevok");
    files.push_back("ui/ui_game_main.brevok");
    for (const std::string& file : files) {
        MakeFolder(away + file.substr(0, file.rfind('/')));
        std::filesystem::rename(package + file, away + file);
    }
    // The files are listed in the order in which the client misses them. Each retry gets one file
    // further and names the next, so only the return of the last one leads to the login.
    EXPECT_FALSE(Start());
    for (const std::string& file : files) {
        const std::string name = file.substr(file.rfind('/') + 1);
        // The warning names the pack without folder and ending: "config/csv.brevok" becomes "csv".
        EXPECT_NE(Warning().find(name.substr(0, name.find('.'))), std::string::npos) << name;
        m_log.Clear();
        std::filesystem::rename(away + file, package + file);
        EXPECT_EQ(Retry(), file == files.back()) << name;
    }

    for (const char* name : {"NecessaryRes", "PlayerConfig", "Scene", "WorldMapCfg"}) {
        const std::string table = Path("content/tables/" + std::string(name) + ".csv"),
                          tables = package + "config/csv.brevok";
        const Bytes whole = *ReadFile(table), packed = *ReadFile(tables);
        const std::vector<std::string_view> lines = Split(AsText(whole), '\n');
        // Keeps the three head lines and drops the rows, so the table exists but is empty. The
        // lines are views into whole, which therefore has to stay unchanged until they are
        // written.
        WriteFile(table,
                  std::string(lines[0]) + "\n" + std::string(lines[1]) + "\n" + std::string(lines[2]) + "\n");
        // Packed into a folder of its own so that just the pack of tables in out is exchanged and
        // the rest of the package stays the same.
        Pack("content", "other");
        WriteFile(table, whole);
        WriteFile(tables, *ReadFile(Path("other/package/config/csv.brevok")));
        EXPECT_FALSE(Start());
        EXPECT_EQ(Warning(), "表格 " + std::string(name) + " 缺失或没有内容，无法进入游戏");
        WriteFile(tables, packed);
    }
    // The last start stopped at the empty table; with the proper tables back, a retry is enough
    // and no new start is needed.
    EXPECT_TRUE(Retry());
}
