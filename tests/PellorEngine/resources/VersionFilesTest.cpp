/*
 * Checks the readers of the version, patch, settings and index files: what they accept, what they
 * log, and what they leave untouched when a file is bad. The input is built in memory, either with
 * StreamWrapper for the binary files or as plain text. Where a class also keeps its file, the test
 * clears the settings in memory and reads them back from disk. The results live in static classes
 * and singletons, so a test must not count on a fresh state unless TearDown or the test itself has
 * cleared it.
 */
#include <gtest/gtest.h>

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/DownLoadFileList.h"
#include "PellorEngine/resources/LauncherCfg.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/VersionResource.h"
#include "Utilites/AESHelper.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Log.h"
#include "platform/io/Files.h"
#include "support/TemporaryFolder.h"

namespace {
struct VersionFiles : testing::Test {
    TemporaryFolder folder;
    LogCapture log;
    // A file that doesn't exist reads as empty, so this can't tell the two apart.
    std::string File(std::string_view name) {
        return std::string(AsText(ReadFile(folder / name).value_or(Bytes())));
    }
    void TearDown() override {
        *LauncherCfg::Instance() = {};
        PathchFileList::Clear();
        ResInfosResource::Clear();
    }
};
}  // namespace

TEST_F(VersionFiles, OfThePackage) {
    StreamWrapper file;
    file.Write<std::int32_t>(2);
    file.Write<std::int32_t>(15);
    // Each entry is a name and a path split at the colon. An empty path is a valid pair, the first
    // entry for a name wins over a later one, and no colon or two of them make no pair.
    for (const char* path : {"csv.brevok:a/b", "ini.brevok:", "csv.brevok:other", "none", "a:b:c"})
        file.Write<std::string>(path);
    EXPECT_TRUE(MainVersionResource::Read(file.Written()));
    // Main version 2 and patch 15 make 2015.
    EXPECT_EQ(ResInfo::CaclVersion(MainVersionResource::GetPackMainVersion(),
                                   MainVersionResource::GetPackPatchVersion()),
              2015);
    EXPECT_EQ(MainVersionResource::GetCfgFakeURL("csv.brevok"), "a/b");
    EXPECT_EQ(MainVersionResource::GetCfgFakeURL("ini.brevok"), "");
    EXPECT_EQ(log.Count(LogLevel::Error), 7);  // two are no pairs, five are missing
    // An unknown name gives the same empty text as a pair without path; the log entry is the
    // difference.
    EXPECT_EQ(MainVersionResource::GetCfgFakeURL("none"), "");
    EXPECT_EQ(log.Count(LogLevel::Error, "none not find fake path"), 1);
    // Seven bytes end inside the second number. The reader refuses them and keeps the main version
    // from before.
    EXPECT_FALSE(MainVersionResource::Read(ByteView(file.Written()).first(7)));
    EXPECT_EQ(MainVersionResource::GetPackMainVersion(), 2);
}

TEST_F(VersionFiles, OfTheServer) {
    StreamWrapper file;
    // The first number is the csv version and the last the patch version.
    for (int number : {7, 8, 2, 15}) file.Write<std::int32_t>(number);
    file.Write<std::string>("android");
    file.Write<std::string>("ios");
    EXPECT_TRUE(VersionResource::Read(file.Written()));
    EXPECT_EQ(VersionResource::m_iCsvVersion, 7);
    EXPECT_EQ(VersionResource::m_iPatchVersion, 15);
    EXPECT_EQ(VersionResource::m_strComCoreIOS, "ios");
    Bytes other = file.Written();
    // The changed byte alone would make the csv version 9, but the last text is now one byte
    // short. The 7 has to stay, so nothing may be taken over before the whole file has been read.
    other[0] = 9;
    other.pop_back();
    EXPECT_FALSE(VersionResource::Read(other));
    EXPECT_EQ(VersionResource::m_iCsvVersion, 7);
}

TEST_F(VersionFiles, ListPatches) {
    const std::string_view list = R"(<a><Patch MainVersion="2" PatchVersion="15">
        <File Path="Models/A.brevok" Size="5"/><File Path="b"/><File Path="b" Size="7"/><Other Path="c"/></Patch>
        <Patch MainVersion="2" PatchVersion="16"/><Patch MainVersion="x"><File Path="d"/></Patch>
        <Patch MainVersion="2" PatchVersion="15"><File Path="e" Size="1"/></Patch></a>)";
    PathchFileList::Clear();
    EXPECT_TRUE(PathchFileList::Read(AsBytes(list)));
    // Reading the same list again must not double anything.
    EXPECT_TRUE(PathchFileList::Read(AsBytes(list)));
    // Both entries for patch 15 become one; patch 16 names no files and "x" is no number, so
    // neither appears.
    ASSERT_EQ(PathchFileList::GetFileDictionary().size(), 1u);
    const PathchFileList::Patch& patch = PathchFileList::GetFileDictionary()[0];
    ASSERT_EQ(patch.m_listFileList.size(), 3u);
    EXPECT_EQ(ResInfo::NameOf(patch.m_listFileList[0].strPath), "a");
    EXPECT_EQ(patch.m_listFileList[0].m_iFileSize, 5);
    // The first "b" has no size and counts as 0; the later one with 7 is dropped rather than
    // merged.
    EXPECT_EQ(patch.m_listFileList[1].m_iFileSize, 0);
    EXPECT_EQ(patch.m_listFileList[2].strPath, "e");
    // "b" is repeated once in the first reading and twice in the second, when the list already
    // holds it.
    EXPECT_EQ(log.Count(LogLevel::Error, "b有重复记录"), 3);
    EXPECT_FALSE(PathchFileList::Read(AsBytes("<a>")));
}

TEST_F(VersionFiles, HaveSettingsOfEachBuild) {
    const std::string text = R"(<a><pack name="x" Diamond="Diamond_x.csv" checkname="TRUE" item="5|6" hero="">
        <Monitor intensify="3" wuxin="1.5" star="4"/></pack><pack name="y"/></a>)";
    EXPECT_FALSE(SingleFileCfg::ReadFileCfg());
    EXPECT_TRUE(SingleFileCfg::ReadAndKeep(AsBytes(text)));
    // Cleared so that the values below can come from nowhere but the file just kept.
    LauncherCfg::Instance()->m_sSingleFileCfg = {};
    ASSERT_TRUE(SingleFileCfg::ReadFileCfg());
    const SSingle_FileCfg& files = LauncherCfg::Instance()->m_sSingleFileCfg;
    const SFileUse use = files.GetUseFile("x");
    EXPECT_EQ(use.strDiamondCSV, "Diamond_x.csv");
    EXPECT_TRUE(use.bCheckProName);
    EXPECT_EQ(use.lstItemMonitors, (std::vector<std::int32_t>{5, 6}));
    EXPECT_TRUE(use.lstHeroMonitors.empty());
    EXPECT_EQ(use.m_fMonitor_HeroWuXin, 1.5f);
    // A pack that is listed without an attribute has an empty value. The defaults, "Diamond.csv"
    // and 9, are for packs that aren't listed at all.
    EXPECT_EQ(files.GetUseFile("y").strDiamondCSV, "");
    EXPECT_EQ(files.GetUseFile("z").strDiamondCSV, "Diamond.csv");
    EXPECT_EQ(files.GetUseFile("z").m_nMonitor_Intensify, 9);

    EXPECT_FALSE(SingleFileCfg::ReadAndKeep(AsBytes(R"(<a><pack name="x" item="five"/></a>)")));
    // The refused text didn't replace the good one. The file begins with the UTF-8 byte order
    // mark, which the reader has to pass over.
    EXPECT_EQ(File("filecfg.xml"), "\xEF\xBB\xBF" + text);
}

TEST_F(VersionFiles, OfTheOlderLauncher) {
    LauncherCfg& cfg = *LauncherCfg::Instance();
    // Keys are trimmed and match in any case, and a value ends at a second equals sign, so the
    // title is "Hero". Unknown keys are passed over, and -3 doesn't switch a setting on.
    const std::string ini =
        "  Title = Hero = x \r\n\r\nPUBLISHER=1\ncloserecharge=-3\nother=5\nresurl=http://a\n";
    EXPECT_FALSE(LauncherINI::ReadLauncherINI());
    EXPECT_TRUE(LauncherINI::ReadAndKeep(AsBytes(ini)));
    EXPECT_FALSE(LauncherINI::ReadAndKeep(AsBytes("linetype=five")));
    cfg = {};
    ASSERT_TRUE(LauncherINI::ReadLauncherINI());
    EXPECT_EQ(cfg.m_LauncherINI.strTitleName, "Hero");
    EXPECT_EQ(cfg.m_LauncherINI.strResURL, "http://a");
    EXPECT_TRUE(cfg.m_LauncherINI.bPublisher);
    EXPECT_FALSE(cfg.m_LauncherINI.bCloseRecharge);

    EXPECT_TRUE(LauncherVersion::ReadVersionFile(
        "x\nnewver=3|newresver=7|newshowver=1.3\nindex=2|cur=1|next=2|resver=7|showver=1.2|mainver=0\n"));
    EXPECT_EQ(cfg.m_VersionCfg.nSVersion, 3);
    EXPECT_EQ(cfg.m_VersionCfg.strSShowVersion, "1.3");
    EXPECT_EQ(cfg.m_VersionList.GetCurVerIndex(2), 2);
    // No entry fits, which is reported as -1.
    EXPECT_EQ(cfg.m_VersionList.GetCurVerIndex(9), -1);

    cfg.m_VersionCfg.nCVersion = 5;
    cfg.m_VersionCfg.strCShowVersion = "1.5";
    EXPECT_TRUE(LauncherLocalVersion::WriteVersionFile());
    EXPECT_EQ(File("localversion.txt"), "\xEF\xBB\xBFversion=5\nshowversion=1.5\nresversion=7\n");
    cfg = {};
    EXPECT_TRUE(LauncherLocalVersion::ReadVersionFile());
    EXPECT_EQ(cfg.m_VersionCfg.nCVersion, 5);
    // The file says resversion=7, but reading it doesn't set nResVersion.
    EXPECT_EQ(cfg.m_VersionCfg.nResVersion, 0);

    // The first file name stands before any index, belongs to no version and is dropped.
    EXPECT_TRUE(
        LauncherVerLog::Read(AsBytes("filename=lost\nmaxindex=3\nindex=1\nfilename=a\nindex=2\nfilename="
                                     "b\nfilename=a\nindex=3\nfilename=a\n")));
    EXPECT_EQ(cfg.m_VersionLog.nMaxIndex, 3);
    // Versions 2 and 3 name b, a and a. A file is fetched once however often it changed, which
    // leaves b and a.
    EXPECT_EQ(cfg.m_VersionLog.GetNeedUpdateList(1, 3), (std::vector<std::string>{"b", "a"}));
    EXPECT_EQ(cfg.m_VersionLog.GetNeedUpdateList(-1, 1), std::vector<std::string>{"a"});
}

TEST_F(VersionFiles, NameTheDownloads) {
    DownLoadFileList& list = *DownLoadFileList::Instance();
    list.ClearFileList();
    EXPECT_FALSE(list.ReadFileList());
    EXPECT_TRUE(list.AddFile("mdl_hero"));
    EXPECT_FALSE(list.AddFile("mdl_hero"));
    AppendFile(folder / "downloadfilelist.txt", "mdl_ho");  // the client ended here
    // Drops the last line because it has no line end. Left in the file, it would run together with
    // the next name into "mdl_hotex_sky".
    EXPECT_TRUE(list.ReadFileList());
    EXPECT_TRUE(list.AddFile("tex_sky"));
    EXPECT_EQ(File("downloadfilelist.txt"), "mdl_hero\ntex_sky\n");
    EXPECT_TRUE(list.HasFile("tex_sky"));
    GlobleConfig::m_bLoadResourceFromLocalPackage = true;
    EXPECT_FALSE(list.HasFile("tex_sky"));
    // The flag is global and TearDown doesn't reset it.
    GlobleConfig::m_bLoadResourceFromLocalPackage = false;

    // The index then takes them from the file server.
    AESHelper::LoadKey("<cipher key='01234567890123456789012345678901' vector='0123456789012345'/>");
    std::vector<ResInfo> infos(3);
    infos[0].strUrl = "Models\\Hero.brevok";
    infos[0].strName = "MDL_Hero";
    infos[1].strName = infos[2].strName = "tex_moon";
    for (ResInfo& info : infos)
        info.iType = ResInfo::PrefixString2Type(info.strUrl.empty() ? "tex_" : "mdl_");
    // The third entry shares its id with the first and its name with the second, so it is reported
    // on both counts and the earlier ones stay.
    infos[0].nResID = infos[2].nResID = 1;
    infos[1].nResID = 2;
    StreamWrapper stream;
    stream(infos);
    // A file cut short leaves the index empty, not filled with the entries before the cut.
    EXPECT_FALSE(ResInfosResource::Read(ByteView(stream.Written()).first(100)));
    EXPECT_EQ(ResInfosResource::GetResCount(), 0u);
    ASSERT_TRUE(ResInfosResource::Read(stream.Written()));
    EXPECT_EQ(log.Count(LogLevel::Error, "same res id---1"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "same res name---tex_moon"), 1);
    const ResInfoPtr hero = ResInfosResource::GetResInfo("Mdl_Hero");
    ASSERT_TRUE(hero);
    EXPECT_EQ(hero, ResInfosResource::GetResInfo(1));
    EXPECT_EQ(hero->strUrl, "models/hero.brevok");
    EXPECT_EQ(hero->iType, ResType::eRT_Model);
    // The download list holds "mdl_hero", so this one isn't looked for in the package. The moon
    // isn't in the list and stays there.
    EXPECT_FALSE(hero->IsInPackage());
    EXPECT_TRUE(ResInfosResource::GetResInfo(2)->IsInPackage());
    list.ClearFileList();
    EXPECT_EQ(File("downloadfilelist.txt"), "");
}
