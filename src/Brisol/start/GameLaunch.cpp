/*
 * Runs start-up as a chain of coroutines under Load: the version check, the packs, the patch
 * files, the necessary packages, and at the end Finish or Warn. The steps report through shared
 * members instead of return values. A step that fails writes m_failure and returns, and its caller
 * looks at that text after the co_await before it goes on. Fetch leaves what it loaded in
 * m_resource, and the caller has to take it out before the next Fetch. m_isCut and m_isBroken tell
 * Load and Warn whether the version before may be used and whether trying again makes sense.
 */
#include "Brisol/start/GameLaunch.h"

#include "Brisol/start/GameXMLMgr.h"
#include "Brisol/start/Launcher.h"
#include "Brisol/start/StartScreen.h"
#include "Brisol/state/GameData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CNecessaryResTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/tables/CPreloadResourceTable.h"
#include "Brisol/tables/Presentation.h"
#include "Brisol/tables/ShowId.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowDesigns.h"
#include "Brisol/world/GameSceneAnimationMgr.h"
#include "PellorEngine/CsvManager.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/entities/AnimatorControllerHelperManager.h"
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "PellorEngine/resources/DownLoadFileList.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/LauncherCfg.h"
#include "PellorEngine/resources/LightMapResource.h"
#include "PellorEngine/resources/PackageRegistry.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/resources/VersionResource.h"
#include "PellorEngine/scenes/ShaderManager.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Device.h"
#include "platform/TypeName.h"
#include "platform/io/Files.h"

namespace {
constexpr std::string_view kDiskFull = "存储空间已满，更新没有完成。请腾出空间后重试";

std::string Milliseconds(std::chrono::steady_clock::time_point since) {
    return std::to_string(
        std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now() - since)
            .count());
}

/// The first of the tables that has no row, or none.
template <typename... Table>
std::string_view FindEmpty() {
    std::string_view name;
    // The fold calls this in the order of the template arguments, and the first name found blocks
    // the later ones: if the second and the fourth table are empty, the second is named. A table
    // without an instance counts as empty.
    const auto look = [&name]<typename T>(const T* table) {
        if (name.empty() && (!table || table->Rows().empty())) name = T::kTable;
    };
    (look(static_cast<const Table*>(Table::Instance())), ...);
    return name;
}

constexpr double kEndless = std::numeric_limits<double>::infinity(), kPatienceForFile = 30;  // seconds

/// For what is asked of the file server from now on: what one try may take, and all that come to nothing.
void SetLimits(const HttpLimits& limits, double patience) {
    // Both values are shared by all downloads and stay until the next call, so Warn and Finish put
    // them back to the defaults with endless patience.
    DownLoadHelperManager::m_limits = limits;
    DownLoadHelperManager::m_patience = patience;
}

/// One that is there and can't be read stays like that, however often one tries.
bool IsInstalled(const ResInfo& info) {
    // PathInside may yield no path, so the result is tested before it is dereferenced. With raw
    // resources the answer is no, whatever lies on the disk.
    const auto file = PathInside(PackageFolder(), info.GetPath());
    return info.IsInPackage() && !GlobleConfig::m_bLoadRawResource && file && FileExists(*file);
}

/// Waits until it has loaded or failed.
detail::RoutineWait Ended(const ResourcePtr& resource) {
    // The condition holds its own pointer, so the wait doesn't depend on what m_resource points to
    // meanwhile.
    return Until([resource] { return !resource->IsLoading(); });
}

/// What becomes of a package that start-up loads for the whole client.
struct Package {
    std::string_view name;
    void (*take)(const ResourcePtr& package);
};
template <typename Registry>
void Take(const ResourcePtr& package) {
    Registry::GetInstance()->OnLoaded(package);
}
void TakeCutscenes(const ResourcePtr& package) {
    // The package is instantiated only to hand over its clips; the instance is destroyed before
    // the function returns.
    const Ref<SceneObject> clips = package->Instantiate();
    if (clips) GameSceneAnimationMgr::Instance()->AddClips(*clips);
    SceneObject::DestroyNow(clips);
}
template <std::uint32_t& Id>
void TakeEffect(const ResourcePtr& package) {
    // The template argument is the variable itself, so each row of kPackages writes its resource
    // id to a different ShowId.
    Id = package->GetResInfo()->nResID;
}
template <void (GameData::*Set)(GameData::LightMapSet)>
void TakeLight(const ResourcePtr& package) {
    // A package of another type fails the cast and leaves the light maps as they were.
    const auto* light = dynamic_cast<const LightMapResource*>(package.get());
    if (light) (GameData::GetInstance()->*Set)({light->GetTex().begin(), light->GetTex().end()});
}
void TakeEditorUI(const ResourcePtr& package) {
    Ref<SceneObject>& windows = GameData::GetInstance()->m_EditorUI;
    // The instance is kept in GameData, so when start-up runs again it is reused instead of being
    // built twice. It stays hidden here.
    if (!windows) windows = package->Instantiate();
    if (windows) windows->SetActive(false);
}
void TakeSelection(const ResourcePtr&) {
    const GameData& data = *GameData::GetInstance();
    if (data.GetGameMainLightIsActive()) data.SetGameMainLightActive(false);  // it is lit by pictures
}
/// Others ask for it by its name.
void Keep(const ResourcePtr&) {}
// Says who gets which package, by exact name. A package without a row is reported as an error by
// TakePackage, which is why those that need no handling still have one with Keep.
constexpr Package kPackages[] = {
    {GlobleConfig::s_strMaterialsResName, &ShaderManager::OnMaterialsLoaded},
    {GlobleConfig::s_strAnimationsResName, Take<AnimationClipManager>},
    {"ctr_animatorcfg_package", Take<AnimatorControllerHelperManager>},
    {"cook_meshcook_package", Take<MeshCookHelperManager>},
    {"statemachines_package", Take<StateMachinesResouceManager>},
    {GlobleConfig::s_strSceneAnimationResName, TakeCutscenes},
    {"vfx_playerborn", TakeEffect<ShowId::Player_Replace_Effect>},
    {"vfx_jiantoudianji01", Keep},
    {"vfx_guangquan01", TakeEffect<ShowId::Mouse_Show_Target_Effect>},
    {"vfx_guangquan05", TakeEffect<ShowId::Mouse_Show_Target_Task>},
    {"vfx_guangquan02", TakeEffect<ShowId::Mouse_Show_Target_EffectEnemy>},
    {"vfx_tanhao01", TakeEffect<ShowId::TaskAccept_Effect>},
    {"vfx_wenhao02", TakeEffect<ShowId::TaskComplete_Effect>},
    {"vfx_wenhao01", TakeEffect<ShowId::TaskReceive_Effect>},
    {"ui_editor", TakeEditorUI},
    {"mo_scene-002", TakeSelection},
    {"ltm_002", TakeLight<&GameData::SetSelectLightMapSetting>},
    {"mo_scene-301", Keep},
    {"ltm_001", TakeLight<&GameData::SetLoginLightMapSetting>},
};

void TakePackage(const ResourcePtr& package) {
    const std::string& name = package->GetResInfo()->strName;
    // The first row with the name wins. An unknown name is only logged and doesn't stop the start.
    for (const Package& known : kPackages)
        if (known.name == name) return known.take(package);
    DebugCustom::LogError("not found res in necessary file " + name);
}
}  // namespace

GameLaunch* GameLaunch::Instance() {
    // Made on the first call and never deleted, so the callback in Warn may keep a plain this.
    static GameLaunch* s_instance = new GameLaunch;
    return s_instance;
}

void GameLaunch::OnStartLauncher(Component& host) {
    DebugCustom::Log("brisol: start launcher");
    // Kept so that Warn can stop the routines on the same component and start again.
    m_host = &host;
    GlobleConfig::m_bLauncher = true;
    host.StartRoutine(Load());
}

void GameLaunch::Time(std::string_view next) {
    const auto now = std::chrono::steady_clock::now();
    // Closes the running stage before the next begins. If LocalCfg took 120 ms and Version 300 ms,
    // m_times reads "LocalCfg 120, Version 300". An empty m_stage means that nothing is running,
    // as at the start of Load.
    if (!m_stage.empty())
        m_times += (m_times.empty() ? "" : ", ") + m_stage + " " + Milliseconds(m_stageBegin);
    m_stage = next;
    m_stageBegin = now;
}

void GameLaunch::Show(std::string_view text, float fraction) {
    GameMain::GetInstance()->SetLoadInfo(text, fraction);
    StartScreen::DrawLauncherInfo(text, fraction);
}

void GameLaunch::Stage(eResLoadStage stage) {
    const std::string_view name = EnumName(stage);
    // Only what follows the last underscore goes into the log: eResLoadStage_Csv becomes Csv.
    // Without an underscore rfind gives npos, and npos + 1 is 0, so the whole name stays.
    Time(name.substr(name.rfind('_') + 1));
    const StageInfo info = LauncherLog::GetStage(stage);
    // A stage without text is still timed, but the screen keeps what it showed.
    if (!info.m_Info.empty()) Show(info.m_Info, info.m_fPercent);
}

void GameLaunch::Stage(eLauncherLogType step, float fraction, const std::string& file) {
    const std::string_view name = EnumName(step);
    Time(name.substr(name.rfind('_') + 1));
    Show(std::string(LauncherLog::GetText(step)) + file, fraction);
}

void GameLaunch::Warn() {
    m_isWaiting = true;
    // Start-up's short limits mustn't outlast it while the screen waits for the player.
    SetLimits({}, kEndless);
    DebugCustom::LogError(m_failure);
    StartScreen::SetLauncherInfoVisable(false);
    // With a damaged installation no callback is passed, since another try would read the same
    // file.
    if (m_isBroken) return StartScreen::ShowWarning(m_failure, {});
    StartScreen::ShowWarning(m_failure, [this] {
        if (!m_host) return;
        // The old routines have to end first; otherwise two runs of Load would share m_resource
        // and m_failure.
        m_host->StopRoutines();
        OnStartLauncher(*m_host);
    });
}

Routine GameLaunch::Fetch(ResInfoPtr info) {
    m_resource = ResourceManagerFactory::LoadResource(info, {});
    // m_resource is then null, which Release reports as not loaded.
    if (!m_resource) co_return;
    co_await Ended(m_resource);
    const bool asksServer =
        !info->IsInPackage() && DownLoadHelperManager::m_bDownload && DownLoadHelperManager::m_patience > 0;
    // A second try is made at most once, and only for a file that comes from the server, while
    // patience is left and ChangeServerBase finds another address.
    if (m_resource->m_bDownloadSucceed || !asksServer || !m_resource->ChangeServerBase()) co_return;
    DebugCustom::LogError(info->strName + " retry download ");
    ResourceManagerFactory::LoadResource(info, {});  // the same resource, which is still held
    co_await Ended(m_resource);
    // Evens out the second LoadResource. The first one is evened out by the caller, for example in
    // Release. The new address is kept only if the file really came from there.
    ResourceManagerFactory::UnLoadResource(m_resource);
    if (m_resource->m_bDownloadSucceed) Launcher::KeepServerBase();
}

bool GameLaunch::Release() {
    // The member is emptied before unloading, so a second call finds nothing to give back. The
    // load state has to be read before the resource goes.
    const ResourcePtr resource = std::exchange(m_resource, nullptr);
    const bool loaded = resource && resource->IsLoaded();
    ResourceManagerFactory::UnLoadResource(resource, false);
    return loaded;
}

Routine GameLaunch::LoadPack(std::string_view name, ResType type) {
    const ResInfoPtr info = Launcher::Instance()->GetConfigRes(name, type);
    co_await Finished(Fetch(info));
    // Release stands first so that it runs in any case. A pack that loads but belongs to another
    // version is refused like a missing one.
    if (Release() && Launcher::Instance()->IsOfVersion(*info)) co_return;
    // Asked before the general message, since a full disk also shows up as a pack that didn't
    // load.
    if (DownLoadHelperManager::m_bDiskFull) co_return Fail(kDiskFull);
    m_isBroken = IsInstalled(*info);
    Fail(std::string(name) +
         (info->IsInPackage() ? " 缺失或已损坏，请重新安装游戏" : " 缺失或已损坏，无法进入游戏"));
}

Routine GameLaunch::Load() {
    Launcher& launcher = *Launcher::Instance();
    m_begin = std::chrono::steady_clock::now();
    // The object is used again for each try, so all that an earlier run left has to go before the
    // first step; an old m_failure would end this run at once.
    m_isWaiting = m_isCut = m_isBroken = DownLoadHelperManager::m_bDiskFull = false;
    m_failure.clear();
    m_stage.clear();
    m_times.clear();
    Clear();

    DebugCustom::Log("vllauncher: launcher version = " + std::to_string(launcher.Version()));
    if (!GlobleConfig::m_bLoadRawResource) {
        Stage(eLauncherLogType::eLLog_LocalCfg, 0.05f);
        DebugCustom::Log("vllauncher: start load mainversion");
        // The main version has to be there before the calls below, as the path on the file server
        // is built from GetPackMainVersion.
        co_await Finished(LoadPack(GlobleConfig_IP::m_strMainVerInfo, ResType::eRT_MainVersionInfo));
        if (!m_failure.empty()) co_return Warn();
        DownLoadFileList::Instance()->ReadFileList();
        launcher.ReadLocalVersion();
        launcher.UpdatePackageVersion();
        InitGameCfg::AddFileServerBasePathVersion(MainVersionResource::GetPackMainVersion());
    }
    // PatchVersion sees to the single file settings itself, from the server or from the disk;
    // without a file server they are read here.
    if (GlobleConfig::IsLoadResourceFromHttp())
        co_await Finished(PatchVersion());
    else
        SingleFileCfg::ReadFileCfg();
    if (!m_failure.empty()) co_return Warn();
    co_await Finished(LoadVersion());
    // What is damaged on the file server would keep everybody out. The version before is still whole here.
    if (!m_failure.empty() && !m_isCut && launcher.GoBack()) {
        DebugCustom::LogWarning(m_failure + "; the game starts with the version before");
        // LoadVersion takes a text in m_failure for a failure of its own, so the old one must go
        // before the second call.
        m_failure.clear();
        Clear();
        DownLoadHelperManager::m_bDownload = false;
        co_await Finished(LoadVersion());
    }
    if (!m_failure.empty()) co_return Warn();
    Finish();
}

/// An earlier try may have left files of another version.
void GameLaunch::Clear() {
    // Used before the first step and again before going back to the version before. The XML texts
    // matter in particular: AddFile keeps the first text of a name, so old ones would win over
    // those of the new pack.
    ResourceManagerFactory::UnLoadAll();
    ResourceManagerFactory::Init();
    PathchFileList::Clear();
    GameXMLMgr::Instance()->Clear();
    CsvManager::GetInstance()->Destroy();
}

Routine GameLaunch::LoadVersion() {
    const bool online = GlobleConfig::IsLoadResourceFromHttp();
    const Launcher& launcher = *Launcher::Instance();
    if (online) {
        Stage(eLauncherLogType::eLLog_ServerCfg, 0.10f);
        co_await Finished(LoadPack(GlobleConfig_IP::m_strPathchFileList, ResType::eRT_PatchVersionFileList));
        if (!m_failure.empty()) co_return;
    }
    // The order counts: LoadNecessary looks its packages up in the resource infos and the tables,
    // and ResDepend.xml comes out of the XML pack.
    constexpr struct {
        eResLoadStage stage;
        std::string_view name;
        ResType type;
    } kPacks[] = {
        {eResLoadStage::eResLoadStage_ResInfo, GlobleConfig_IP::s_ResInfoFile, ResType::eRT_ResInfos},
        {eResLoadStage::eResLoadStage_Csv, GlobleConfig_IP::s_CsvPackFile, ResType::eRT_CsvList},
        {eResLoadStage::eResLoadStage_Ini, GlobleConfig_IP::s_IniPackFile, ResType::eRT_IniRes},
        {eResLoadStage::eResLoadStage_XML, GlobleConfig_IP::s_XMLPackFile, ResType::eRT_XMLRes},
        {eResLoadStage::eResLoadStage_Quest, GlobleConfig_IP::s_QuestPackFile, ResType::eRT_QuestRes},
        {eResLoadStage::eResLoadStage_Cfg, GlobleConfig_IP::s_uLuaPackFile, ResType::eRT_uLuaRes},
    };
    for (const auto& pack : kPacks) {
        Stage(pack.stage);
        co_await Finished(LoadPack(pack.name, pack.type));
        if (!m_failure.empty()) co_return;
        if (pack.type == ResType::eRT_ResInfos)
            DebugCustom::Log("Table version = " + std::to_string(launcher.Version()) +
                             ",Res Version = " + std::to_string(launcher.Version()));
        // Set as soon as the tables are in, while later packs are still loading. m_bInitResOk
        // waits until the patch files are there, too.
        if (pack.type == ResType::eRT_CsvList) GlobleConfig::m_bInitCsvOk = true;
    }
    // Has to follow the loop, which brings the XML pack, and to come before InitAllXml, which
    // forgets the texts.
    if (!GlobleConfig::m_bLoadRawResource)
        AssetDependenceResource::LoadResDepend(GameXMLMgr::Instance()->GetFileEx("ResDepend.xml"));
    // Last, so that a bad pack leaves the version before it as it was.
    if (online) co_await Finished(PatchFiles());
    if (!m_failure.empty()) co_return;
    GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true;
    Stage(eResLoadStage::eResLoadStage_Other);
    co_await Finished(LoadNecessary());
    // Called only after the necessary packages have loaded as well, so a failure among them
    // doesn't count as a finished patch.
    if (online && m_failure.empty()) Launcher::Instance()->FinishPatch();
}

// Settles whether this start works with the server's version or the installed one. On mobile data
// with no patch pending nothing is asked, and the last branch below starts what is installed. With
// a patch pending the server is asked on any network, and not reaching it is a failure.
Routine GameLaunch::PatchVersion() {
    Launcher& launcher = *Launcher::Instance();
    // Over a telephone's data service only an update that has begun goes on.
    const bool asks = OnLocalNetwork() || LocalAddress().empty() || !launcher.IsPatchFinished();
    bool reached = false, hasSettings = false;
    DownLoadHelperManager::m_bDownload = asks;
    if (asks) {
        Stage(eLauncherLogType::eLLog_Version, 0.08f);
        // Without network the game starts, too, and it shouldn't do so late.
        const int tries = std::exchange(DownLoadHelperManager::nMaxTry, 0);
        // A try may last 10 seconds at most, and tries that come to nothing may use up 6 seconds
        // over both files together. nMaxTry is 0 just for these two small requests and is put back
        // below.
        SetLimits({.connectSeconds = 3, .idleSeconds = 3, .leastSpeed = 100, .totalSeconds = 10}, 6);
        if (!OnLocalNetwork() && !LocalAddress().empty())
            DebugCustom::LogWarning("patch: 强制移动网络继续上次未完成的更新");
        // Fetch is used instead of LoadPack because a miss here isn't yet a failure: LoadPack
        // would write m_failure.
        co_await Finished(
            Fetch(launcher.GetServerConfigRes(GlobleConfig_IP::m_strVersionsFile, ResType::eRT_VersionInfo)));
        reached = Release();
        if (reached) {
            co_await Finished(Fetch(launcher.GetServerConfigRes(GlobleConfig_IP::s_strSingleFileCfgFile,
                                                                ResType::eRT_SingleFileCfg)));
            hasSettings = Release();
        }
        DownLoadHelperManager::nMaxTry = tries;
        // What comes now is larger. A slow line may take its time over it, but who sends next to nothing
        // can't hold up the start for long: it goes on with the version before.
        SetLimits({.idleSeconds = 6, .leastSpeed = 200}, 20);
    }
    // The settings from the server take precedence; those on the disk serve when the server wasn't
    // asked or didn't deliver them.
    if (!hasSettings) SingleFileCfg::ReadFileCfg();
    if (reached) {
        launcher.UpdateServerVersion();
    } else if (!launcher.IsPatchFinished()) {
        DebugCustom::LogWarning("patch: 提示网络不可用，必须完成上次的完整更新");
        co_return Fail("网络不可用，必须完成上次的完整更新");
    } else {
        DebugCustom::LogWarning("the file server isn't asked; the game starts with what is installed");
        DownLoadHelperManager::m_bDownload = false;
    }
}

Routine GameLaunch::PatchFiles() {
    Launcher& launcher = *Launcher::Instance();
    const std::vector<ResInfoPtr> files = launcher.GenerateDownloadFileList();
    // BeginPatch is called only when there is something to fetch, and its refusal is reported as a
    // full disk.
    if (!files.empty() && !launcher.BeginPatch()) co_return Fail(kDiskFull);
    // From here on a failure means an update that stopped halfway, which keeps Load from going
    // back to the version before.
    m_isCut = true;
    StartScreen::SetLauncherInfoVisable(!files.empty());
    DebugCustom::Log("launcher:start Patching... " + std::to_string(files.size()) + " files");
    Launcher::PatchInfo& patch = launcher.m_PatchInfo = {};
    for (const ResInfoPtr& file : files) patch.m_fTotalPatchSize += file->iSize;
    // Sets the same limits again to renew the patience: each file gets its own 30 seconds, and
    // time lost on one isn't charged to the next.
    SetLimits(DownLoadHelperManager::m_limits, kPatienceForFile);
    for (const ResInfoPtr& file : files) {
        patch.Begin(*file);
        // Downloads take the stretch from 0.55 to 0.70 of the bar: at a share of 0.5 it stands at
        // 0.55 + 0.075 = 0.625.
        Stage(eLauncherLogType::eLLog_Download, 0.55f + patch.Share() * 0.15f, file->strName);
        // Set only around Fetch, because the info outlives the download and a later load of the
        // file must not find the flag. For the same reason success is read from m_bDownloadSucceed
        // and not from Release.
        file->bOnlyDownload = true;
        co_await Finished(Fetch(file));
        file->bOnlyDownload = false;
        const bool succeeded = m_resource && m_resource->m_bDownloadSucceed;
        // Only a file that is wrong on the server itself clears the flag and lets Load go back.
        // This has to be read before Release empties m_resource.
        m_isCut = !m_resource || !m_resource->m_bWrongOnServer;
        Release();
        // Recorded file by file, before the next one starts, so that the list is up to date if the
        // update breaks off. A list that can't be saved ends the update like a full disk.
        if (succeeded) DownLoadFileList::Instance()->AddFile(file->strName);
        if (DownLoadHelperManager::m_bDiskFull || !DownLoadFileList::Instance()->IsSaved())
            co_return Fail(kDiskFull);
        if (!succeeded) {
            patch.Fail();
            co_return Fail(file->strName + " " +
                           std::string(LauncherLog::GetText(eLauncherLogType::eLLog_Faild)));
        }
        patch.Finish();
        SetLimits(DownLoadHelperManager::m_limits, kPatienceForFile);
    }
    StartScreen::SetLauncherInfoVisable(false);
    // All files are there. What fails after this may again lead back to the version before.
    m_isCut = false;
    ResourceManagerFactory::DestroyAllUnloadedResource();
    DebugCustom::Log("Patching Finished...");
}

Routine GameLaunch::LoadNecessary() {
    DebugCustom::Log("launcher: start Res Loading...");
    const std::string_view empty =
        FindEmpty<CNecessaryResTable, CPlayerConfigTable, SceneInfo, CWorldMapCfgTable>();
    if (empty == CNecessaryResTable::kTable) DebugCustom::LogError("failed to load necessary table");
    if (!empty.empty()) co_return Fail("表格 " + std::string(empty) + " 缺失或没有内容，无法进入游戏");
    ResourcePtr windows;
    for (const CNecessaryResPair& row : CNecessaryResTable::Instance()->Rows()) {
        // A name without resource info skips the fetch. m_resource is null at this point, so the
        // check below reports the row as missing.
        if (const ResInfoPtr info = ResInfosResource::GetResInfo(row.m_strName, true))
            co_await Finished(Fetch(info));
        // Taken out without Release, which would unload the package; these stay loaded for the
        // game.
        const ResourcePtr resource = std::exchange(m_resource, nullptr);
        if (!resource || !resource->IsLoaded()) {
            m_isBroken =
                resource && !GlobleConfig::IsLoadResourceFromHttp() && IsInstalled(*resource->GetResInfo());
            co_return Fail("必备资源不存在，名字：" + row.m_strName);
        }
        DebugCustom::Log("Load Game Necessary Data " + row.m_strName);
        // The window bundle is held back until the other rows are done, wherever it stands in the
        // table.
        if (resource->GetResInfo()->strName == kWindowBundle)
            windows = resource;
        else
            TakePackage(resource);
    }
    // Without the UI the bundle is given back unused, and its absence isn't a failure.
    if (!GlobleConfig::IsLoadUI) co_return ResourceManagerFactory::UnLoadResource(windows, false);
    if (!windows) co_return Fail("必备资源表中没有界面资源 " + std::string(kWindowBundle) + "，无法进入游戏");
    Stage(eResLoadStage::eResLoadStage_UI);
    // LoadWindowDesigns is a plain call that doesn't yield, so one frame passes first to let the
    // screen show the new stage.
    co_await NextFrame();
    if (!LoadWindowDesigns(*windows)) co_return Fail("界面资源已损坏，无法进入游戏");
    GameLogicManager::GetInstance()->InitAllLogicsData();
    ResourceManagerFactory::UnLoadResource(windows, false);
}

void GameLaunch::Finish() {
    Stage(eResLoadStage::eResLoadStage_Succeed);
    SoundManager::GetInstance()->UpdateSystemData();
    // The list is emptied before the calls, so each callback runs once, and one that adds another
    // doesn't disturb the loop.
    for (const Delegate<void()>& prepare : std::exchange(Presentation::m_CallbackSkin, {})) prepare();
    GlobleConfig::m_bLauncher = false;
    SetLimits({}, kEndless);
    if (std::exchange(GlobleConfig::m_bDownLoadFailed, false))
        DebugCustom::LogError("下载失败后纠正成功进入游戏");
    DebugCustom::Log("VLlauncher: Res Loading Finished");
    StartScreen::CloseLogo();
    // DataLoaded is emptied before it is called, which keeps it to a single call.
    std::exchange(DataLoaded, {})();
    CPreloadResourceTable::Instance()->ParseData();
    // Closes the last stage; without this its time would be missing from the line below.
    Time("");
    DebugCustom::Log("Succeeded Load Game Necessary Data in " + Milliseconds(m_begin) + " ms: " + m_times);
}
