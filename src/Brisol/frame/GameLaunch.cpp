/*
 * Takes the game from its start to the point where the windows can open, as a chain of coroutines
 * run by the host component. Load goes through the version, the optional patch, the packs and the
 * necessary resources in a fixed order, because later steps read what earlier ones loaded. The
 * steps return no result: a failure is left in m_failure, which Load checks before it goes on.
 * Fail also offers a retry that runs the whole chain again, and Finish ends a successful run.
 */
#include "Brisol/frame/GameLaunch.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/frame/GameXMLMgr.h"
#include "Brisol/frame/Launcher.h"
#include "Brisol/frame/StartScreen.h"
#include "Brisol/tables/CNecessaryResTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowDesigns.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "PellorEngine/resources/DownLoadFileList.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/resources/VersionResource.h"
#include "Utilites/DebugCustom.h"

namespace {
std::string Milliseconds(std::chrono::steady_clock::time_point since) {
    return std::to_string(
        std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now() - since)
            .count());
}
}  // namespace

// Created on first use and never destroyed, so the coroutines and callbacks that hold this pointer
// can't outlive it.
GameLaunch* GameLaunch::Instance() {
    static GameLaunch* s_instance = new GameLaunch;
    return s_instance;
}

void GameLaunch::OnStartLauncher(Component& host) {
    DebugCustom::Log("brisol: start launcher");
    // Kept for the retry in Fail, which has to start Load on the same component.
    m_host = &host;
    GlobleConfig::m_bLauncher = true;
    host.StartRoutine(Load());
}

// Ends the running stage by adding its name and milliseconds to m_times, then begins the next one.
// The result reads like "version 12, index 30".
void GameLaunch::Stage(const char* name, std::string_view text, float fraction) {
    const auto now = std::chrono::steady_clock::now();
    if (!m_stage.empty())
        m_times += (m_times.empty() ? "" : ", ") + m_stage + " " + Milliseconds(m_stageBegin);
    m_stage = name;
    m_stageBegin = now;
    // A fraction of 0 only closes the timing and leaves both progress displays as they are.
    if (fraction <= 0) return;
    GameMain::GetInstance()->SetLoadInfo(text, fraction);
    StartScreen::SetProgress(text, fraction);
}

// Doesn't stop the caller: a coroutine has to return by itself after calling this, and those above
// it notice through m_failure.
void GameLaunch::Fail(std::string_view text) {
    m_failure = text;
    DebugCustom::LogError(m_failure);
    StartScreen::ShowWarning(m_failure, [this] {
        if (m_host) OnStartLauncher(*m_host);
    });
}

// Starts one load and returns the wait for it. The result is in m_request->resource, which the
// caller has to copy before the next call replaces m_request. The callback and the wait each share
// ownership of their own request, so a late callback can't mark a newer one as done.
detail::RoutineWait GameLaunch::Loaded(const ResInfoPtr& info) {
    m_request = std::make_shared<Request>();
    m_request->resource = ResourceManagerFactory::LoadResource(
        info, [request = m_request](const ResourcePtr&) { request->done = true; });
    m_request->done = !m_request->resource;
    return Until([request = m_request] { return request->done; });
}

// The name is taken by value because the coroutine still uses it after the caller's temporary
// string is gone.
Routine GameLaunch::LoadPack(std::string name, ResType type) {
    co_await Loaded(Launcher::Instance()->GetConfigRes(name, type));
    const ResourcePtr pack = m_request->resource;
    if (!pack || !pack->IsLoaded()) Fail(name + " 缺失或已损坏，无法进入游戏");
    ResourceManagerFactory::UnLoadResource(pack, false);
}

Routine GameLaunch::Load() {
    Launcher& launcher = *Launcher::Instance();
    m_begin = std::chrono::steady_clock::now();
    // A retry comes through here too, so what the failed run left must go: an old m_failure would
    // end the new run at its first check, and an old stage would be counted in the times.
    m_failure.clear();
    m_stage.clear();
    m_times.clear();

    Stage("version", "正在读取本地配置", 0.05f);
    co_await Finished(LoadPack(std::string(GlobleConfig_IP::m_strMainVerInfo), ResType::eRT_MainVersionInfo));
    if (!m_failure.empty()) co_return;
    DownLoadFileList::Instance()->ReadFileList();
    launcher.ReadLocalVersion();
    launcher.UpdatePackageVersion();
    InitGameCfg::AddFileServerBasePathVersion(MainVersionResource::GetPackMainVersion());
    const bool online = GlobleConfig::IsLoadResourceFromHttp();
    // A failure in here is caught by the check at the top of the first loop.
    if (online) co_await Finished(PatchVersion());

    struct Pack {
        const char* stage;
        std::string_view text;
        float fraction;
        std::string_view name;
        ResType type;
    };
    // Loaded ahead of the patch, because the dependency file read below comes from the settings.
    const Pack first[] = {
        {"index", "加载资源配置信息", 0.15f, GlobleConfig_IP::s_ResInfoFile, ResType::eRT_ResInfos},
        {"settings", "加载XML信息", 0.30f, GlobleConfig_IP::s_XMLPackFile, ResType::eRT_XMLRes},
    };
    // Loaded after PatchFiles, so that a download is complete before these packs are read.
    const Pack second[] = {
        {"tables", "加载表格信息", 0.40f, GlobleConfig_IP::s_CsvPackFile, ResType::eRT_CsvList},
        {"ini", "加载Ini信息", 0.50f, GlobleConfig_IP::s_IniPackFile, ResType::eRT_IniRes},
        {"quests", "加载任务信息", 0.55f, GlobleConfig_IP::s_QuestPackFile, ResType::eRT_QuestRes},
        {"scripts", "加载脚本信息", 0.60f, GlobleConfig_IP::s_uLuaPackFile, ResType::eRT_uLuaRes},
    };
    for (const Pack& pack : first) {
        if (!m_failure.empty()) co_return;
        Stage(pack.stage, pack.text, pack.fraction);
        co_await Finished(LoadPack(std::string(pack.name), pack.type));
    }
    if (!m_failure.empty()) co_return;
    AssetDependenceResource::LoadResDepend(GameXMLMgr::Instance()->GetFileEx("ResDepend.xml"));
    if (online) co_await Finished(PatchFiles());
    for (const Pack& pack : second) {
        if (!m_failure.empty()) co_return;
        Stage(pack.stage, pack.text, pack.fraction);
        co_await Finished(LoadPack(std::string(pack.name), pack.type));
    }
    if (!m_failure.empty()) co_return;
    // Reached only when both loops have loaded all of their packs.
    GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true;
    Stage("resources", "加载其他信息", 0.70f);
    co_await Finished(LoadNecessary());
    if (m_failure.empty()) Finish();
}

// Without the file server the game may still start from what is installed, but not when an earlier
// patch stopped halfway, since old and new files would then be mixed.
Routine GameLaunch::PatchVersion() {
    Launcher& launcher = *Launcher::Instance();
    Stage("server version", "正在读取版本配置", 0.08f);
    co_await Loaded(
        launcher.GetServerConfigRes(GlobleConfig_IP::m_strVersionsFile, ResType::eRT_VersionInfo));
    const ResourcePtr versions = m_request->resource;
    const bool reached = versions && versions->IsLoaded();
    ResourceManagerFactory::UnLoadResource(versions, false);
    if (reached)
        launcher.UpdateServerVersion();
    else if (!launcher.IsPatchFinished())
        co_return Fail("网络不可用，上次的更新还没有完成，请连接网络后重试");
    else
        DebugCustom::LogWarning("the file server can't be reached; the game starts with what is installed");
    Stage("patch list", "正在读取服务器配置", 0.10f);
    co_await Finished(
        LoadPack(std::string(GlobleConfig_IP::m_strPathchFileList), ResType::eRT_PatchVersionFileList));
    if (m_failure.empty())
        co_await Finished(
            LoadPack(std::string(GlobleConfig_IP::s_strSingleFileCfgFile), ResType::eRT_SingleFileCfg));
}

Routine GameLaunch::PatchFiles() {
    Launcher& launcher = *Launcher::Instance();
    const std::vector<ResInfoPtr> files = launcher.GenerateDownloadFileList();
    // Marks the patch as begun before the first file changes. If a download fails, FinishPatch
    // below isn't reached, which is what IsPatchFinished in PatchVersion asks about.
    if (!files.empty()) launcher.BeginPatch();
    double total = 0, fetched = 0;
    for (const ResInfoPtr& file : files) total += file->iSize;
    for (const ResInfoPtr& file : files) {
        // Moves the bar between 0.30 and 0.40, the fractions of the settings and the tables. With
        // 50 of 200 bytes fetched it shows 0.30 + 0.25 * 0.1 = 0.325; a total of 0 stays at 0.30
        // instead of dividing by zero.
        Stage("patch", "正在下载: " + file->strName,
              0.30f + static_cast<float>(total > 0 ? fetched / total : 0) * 0.1f);
        file->bOnlyDownload = true;
        co_await Loaded(file);
        // Reset before the result is looked at, so the flag doesn't stay on the info after a
        // failure either.
        file->bOnlyDownload = false;
        const ResourcePtr resource = m_request->resource;
        const bool succeeded = resource && resource->m_bDownloadSucceed;
        ResourceManagerFactory::UnLoadResource(resource, false);
        if (!succeeded) co_return Fail("更新失败了,请检查网络");
        // Recorded file by file, so those fetched before a failure are already on the list.
        DownLoadFileList::Instance()->AddFile(file->strName);
        fetched += file->iSize;
    }
    launcher.FinishPatch();
}

// Needs the tables pack, which holds the list of resources. A name without an entry in the index
// is only logged and skipped, while a resource that fails to load ends the launch.
Routine GameLaunch::LoadNecessary() {
    const CNecessaryResTable* table = CNecessaryResTable::Instance();
    if (!table) co_return Fail("failed to load necessary table");
    for (const CNecessaryResPair& row : table->Rows()) {
        const ResInfoPtr info = ResInfosResource::GetResInfo(row.m_strName, true);
        if (!info) {
            DebugCustom::LogError("必备资源不存在，名字：" + row.m_strName);
            continue;
        }
        co_await Loaded(info);
        const ResourcePtr resource = m_request->resource;
        if (!resource || !resource->IsLoaded()) co_return Fail(row.m_strName + " 缺失或已损坏，无法进入游戏");
        // The other resources stay loaded; only the window bundle is unpacked and then released.
        if (row.m_strName != kWindowBundle) continue;
        Stage("windows", "加载UI信息", 0.85f);
        // Gives the screen a frame to show the new text before the windows are built in one go.
        co_await NextFrame();
        if (!LoadWindowDesigns(*resource)) co_return Fail("界面资源已损坏，无法进入游戏");
        GameLogicManager::GetInstance()->InitAllLogicsData();
        ResourceManagerFactory::UnLoadResource(resource, false);
    }
    // Catches a table without a usable row for the window bundle, in which case the loop never set
    // up the windows.
    if (!GameLogicManager::GetInstance()->IsInited()) Fail("必备资源表中没有界面资源，无法进入游戏");
}

void GameLaunch::Finish() {
    Stage("start", "加载完成", 1);
    for (const Delegate<void()>& prepare : m_CallbackSkin) prepare();
    GlobleConfig::m_bLauncher = false;
    // Emptied before the call, so the listener runs once and may set a new one while it runs. The
    // launcher flag is already off by then.
    std::exchange(DataLoaded, {})();
    // Closes the "start" stage, so that its time is in m_times for the log below.
    Stage("", "", 0);
    DebugCustom::Log("Succeeded Load Game Necessary Data in " + Milliseconds(m_begin) + " ms: " + m_times);
}
