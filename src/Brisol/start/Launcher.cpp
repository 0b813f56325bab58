/*
 * Keeps two version pairs, the local one noted on disk and the one this start works with, and
 * decides from their difference where configuration packs come from and which files a patch must
 * fetch. ReadLocalVersion, UpdatePackageVersion and UpdateServerVersion build on each other in
 * that order, the last one needing VersionResource filled. BeginPatch then notes the start of a
 * patch, GenerateDownloadFileList names its files, and FinishPatch makes the working pair the
 * local one, while GoBack returns to the local pair instead.
 */
#include "Brisol/start/Launcher.h"

#include <set>

#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/DownLoadFileList.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/VersionResource.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/HashHelper.h"
#include "platform/Application.h"
#include "platform/Numbers.h"
#include "platform/Random.h"
#include "platform/Text.h"
#include "platform/draw/Window.h"
#include "platform/io/Http.h"
#include "platform/io/KeptFiles.h"

namespace {

constexpr std::int32_t kPatches = 1000;  // of a main version, see ResInfo::CaclVersion

// ForgetPacks walks this table, so a pack that isn't named here stays in the cache when the
// server's version is given up.
constexpr std::pair<std::string_view, ResType> kPacks[] = {
    {GlobleConfig_IP::m_strPathchFileList, ResType::eRT_PatchVersionFileList},
    {GlobleConfig_IP::s_ResInfoFile, ResType::eRT_ResInfos},
    {GlobleConfig_IP::s_XMLPackFile, ResType::eRT_XMLRes},
    {GlobleConfig_IP::s_CsvPackFile, ResType::eRT_CsvList},
    {GlobleConfig_IP::s_IniPackFile, ResType::eRT_IniRes},
    {GlobleConfig_IP::s_QuestPackFile, ResType::eRT_QuestRes},
    {GlobleConfig_IP::s_uLuaPackFile, ResType::eRT_uLuaRes},
};

/// An address that nobody has asked for yet.
void PassCaches(ResInfo& info) {
    // The query goes to the fake address if there is one. It is simply appended, so a caller whose
    // address may already have a query must look for a "?" first.
    std::string& path = info.strFakeUrl.empty() ? info.strUrl : info.strFakeUrl;
    path += "?p=" + std::to_string(Random::Shared().Int(1000000, 8000000));
}

// Cuts the query, so that the random number of PassCaches doesn't get into cache keys:
// "csv.brevok?p=1234567" gives "csv.brevok". Without a "?" find returns npos, and substr keeps the
// whole path.
std::string PathOf(const ResInfo& info) {
    return info.GetPath().substr(0, info.GetPath().find('?'));
}

std::string VersionFile() {
    return PersistentFolder() + "/" + std::string(GlobleConfig_IP::m_strPersistVersionInfo);
}

}  // namespace

Launcher* Launcher::Instance() {
    // Made at the first call and never deleted, so it can still be used while other statics are
    // destroyed.
    static Launcher* s_instance = new Launcher;
    return s_instance;
}

ResInfoPtr Launcher::GetConfigRes(std::string_view strName, ResType type) const {
    const auto info = std::make_shared<ResInfo>();
    info->iType = type;
    info->strName = ResInfo::NameOf(strName);
    info->strUrl = std::string(GlobleConfig_IP::s_ConfigPath) + std::string(strName);
    if (GlobleConfig_IP::m_bUseFakeURL)
        info->strFakeUrl = type == ResType::eRT_MainVersionInfo ? GlobleConfig_IP::m_strFakeMainVerURL
                                                                : MainVersionResource::GetCfgFakeURL(strName);
    info->iVersion = Version();
    const std::int32_t package = ResInfo::CaclVersion(MainVersionResource::GetPackMainVersion(),
                                                      MainVersionResource::GetPackPatchVersion());
    // With a package at patch 3 and a start at patch 5 of the same main version the pack comes
    // from the server; with both at 3 it doesn't. The main version info is exempt.
    if (type != ResType::eRT_MainVersionInfo && Version() > package) {
        info->LoadFromServer();
        // Only a version that isn't finished here gets the random query. After FinishPatch the
        // address stays plain, and caches may serve it again.
        if (IsNewVersion()) PassCaches(*info);
    }
    return info;
}

ResInfoPtr Launcher::GetServerConfigRes(std::string_view strName, ResType type) const {
    ResInfoPtr info = GetConfigRes(strName, type);
    info->iVersion = -1;
    // GetConfigRes has already added a query if the version is new, and a second "?" would spoil
    // the address.
    if (info->GetPath().find('?') == std::string::npos) PassCaches(*info);
    info->m_bLoadFromLcoal = false;
    info->nCacheflags = 0;
    return info;
}

void Launcher::KeepServerBase() {
    // This is a toggle: a second call turns the choice back, so it must be called once for each
    // base that has proved itself.
    GlobleConfig_IP::m_bResServerUseURL = !GlobleConfig_IP::m_bResServerUseURL;
    InitGameCfg::AddFileServerBasePathVersion(MainVersionResource::GetPackMainVersion());
    DebugCustom::LogWarning("the file server is now asked as " + GlobleConfig_IP::s_FileServerBasePath);
}

void Launcher::ReadLocalVersion() {
    // These are the values for keys that the file lacks: no version, and no patch under way.
    m_nLocalMainVersion = m_nLocalPatchVersion = 0;
    m_bPatchFinished = true;
    const auto file = ReadKeptFile(VersionFile());
    const std::string text = file ? DecodeText(*file) : "";
    TextLines lines(text);
    for (std::string_view line; lines.Next(line);) {
        const auto parts = Split(line, '=');
        const auto value = parts.size() == 2 ? ParseNumber<std::int32_t>(parts[1]) : std::nullopt;
        // A bad line costs only itself. "PatchVersion=3=4" has three parts, is logged and leaves
        // the patch version at 0; empty lines are passed over silently.
        if (!value) {
            if (!line.empty()) DebugCustom::LogError(VersionFile() + " read error");
            continue;
        }
        // WriteLocalVersion writes "MainVersion", so the comparison must not depend on upper and
        // lower case.
        const std::string key = LowerCase(Trim(parts[0]));
        if (key == "mainversion") m_nLocalMainVersion = *value;
        if (key == "patchversion") m_nLocalPatchVersion = *value;
        if (key == "patchfinished") m_bPatchFinished = *value != 0;
    }
}

bool Launcher::WriteLocalVersion() const {
    const std::string text = "MainVersion=" + std::to_string(m_nLocalMainVersion) +
                             "\nPatchVersion=" + std::to_string(m_nLocalPatchVersion) +
                             "\nPatchFinished=" + (m_bPatchFinished ? "1" : "0") + "\n";
    return KeepFile(VersionFile(), AsBytes(text));
}

void Launcher::UpdatePackageVersion() {
    const std::int32_t main = MainVersionResource::GetPackMainVersion(),
                       patch = MainVersionResource::GetPackPatchVersion();
    DebugCustom::Log("patch: version   pack main : " + std::to_string(main) +
                     " pack patch :" + std::to_string(patch));
    // With 2.5 noted here, a package 2.3 keeps the downloads, while 2.7 or 3.0 clears them and
    // becomes the local version.
    if (m_nLocalMainVersion != main || m_nLocalPatchVersion < patch) {
        const bool isFirst = m_nLocalMainVersion <= 0;
        DebugCustom::Log(isFirst ? "patch:本地没有版本号， 设置本地版本号"
                                 : "patch:小版本更新，删除之前的一些下载的文件记录，重新设置本地版本号");
        if (!isFirst) CleanCache();
        // This changes memory only. Until BeginPatch, FinishPatch or GoBack writes the file, the
        // next start finds the same difference and cleans again.
        m_nLocalMainVersion = main;
        m_nLocalPatchVersion = patch;
        m_bPatchFinished = true;
    }
    // The working pair starts as the local one. UpdateServerVersion compares the server's main
    // version with it, so this must have run before.
    m_nMainVersion = m_nLocalMainVersion;
    m_nPatchVersion = m_nLocalPatchVersion;
}

void Launcher::UpdateServerVersion() {
    const std::int32_t main = VersionResource::m_iMainVersion;
    DebugCustom::Log("patch: LocalMainVersion " + std::to_string(m_nLocalMainVersion) +
                     " LocalPatchVersion " + std::to_string(m_nLocalPatchVersion) +
                     " server MainVersion =" + std::to_string(main) + " patchVersion " +
                     std::to_string(VersionResource::m_iPatchVersion));
    if (main != m_nMainVersion) {
        m_bPatchFinished = true;  // nobody brings the rest of one that has begun
        return DebugCustom::LogWarning("the file server has the main version " + std::to_string(main) +
                                       ", which no patch brings: it must be installed");
    }
    // The package's patch is the floor: a server that is behind it can't take away what is
    // installed.
    const std::int32_t package = MainVersionResource::GetPackPatchVersion(),
                       patch = std::max(package, VersionResource::m_iPatchVersion);
    // Patch numbers from 1000 on would run into those of the next main version. The working
    // version stays as it was.
    if (patch >= kPatches)
        return DebugCustom::LogError("the file server has a patch " + std::to_string(patch) +
                                     ", which can't be: it isn't taken");
    // With local patch 7, package 3 and server 5, the downloads go and the local patch falls to 3,
    // so that the patches after 3 are fetched again up to 5.
    if (patch < m_nLocalPatchVersion) {
        DebugCustom::LogWarning("the file server has gone back to patch " + std::to_string(patch));
        CleanCache();
        m_nLocalPatchVersion = package;
        m_bPatchFinished = true;
    }
    m_nPatchVersion = patch;
}

bool Launcher::BeginPatch() {
    // The local numbers stay the old ones in the note, so an interrupted patch is listed again
    // from the same point.
    m_bPatchFinished = false;
    return WriteLocalVersion();
}

void Launcher::FinishPatch() {
    // This must come before the assignments below, which make both conditions false. If nothing
    // was new, the cache is left alone.
    if (m_nLocalPatchVersion != m_nPatchVersion || !m_bPatchFinished) TidyHttpCache();
    m_bPatchFinished = true;
    m_nLocalMainVersion = m_nMainVersion;
    m_nLocalPatchVersion = m_nPatchVersion;
    WriteLocalVersion();
}

bool Launcher::IsOfVersion(const ResInfo& pack) const {
    if (pack.IsInPackage() || !IsNewVersion()) return true;
    // A list that doesn't reach the working patch is still the one from before the upload, so the
    // pack beside it can't be relied on either.
    if (PathchFileList::NewestPatch(m_nMainVersion) < m_nPatchVersion) return false;
    const std::int32_t named = PathchFileList::PacksVersion();
    // The list tells no version for its packs, so there is nothing to compare with.
    if (named == 0) return true;
    const PathchFileList::Pack* known = PathchFileList::FindPack(PathOf(pack));
    if (named == Version() && !known) return true;
    // A null "known" never gets as far as the digest: with the right version the line above has
    // returned, and with another one the comparison here already fails. The digest is taken from
    // the cached file, which is found by its path without the query.
    return named == Version() &&
           HashHelper::ComputeMD5(FindHttpCached(PathOf(pack), Version())) == known->strDigest;
}

void Launcher::ForgetPacks() const {
    for (const auto& [name, type] : kPacks) ForgetHttpCached(PathOf(*GetConfigRes(name, type)), Version());
}

bool Launcher::GoBack() {
    // Cached packs are kept under Version(), so they must be forgotten before the working version
    // changes below; afterwards the wrong entries would be dropped.
    if (DownLoadHelperManager::m_bDownload) ForgetPacks();
    // There is no older version to fall back on, but the packs have been forgotten by then if
    // downloads are on.
    if (m_nMainVersion == m_nLocalMainVersion && m_nPatchVersion == m_nLocalPatchVersion) return false;
    m_nMainVersion = m_nLocalMainVersion;
    m_nPatchVersion = m_nLocalPatchVersion;
    m_bPatchFinished = true;
    WriteLocalVersion();
    return true;
}

Launcher::FileUpdateState Launcher::GetFileUpdateState() const {
    // The main version is asked first: local 2.5 against server 3.7 needs an installation, against
    // 2.7 only a patch.
    if (m_nLocalMainVersion < VersionResource::m_iMainVersion) return FileUpdateState::e_NeedDownLoadGamePack;
    if (m_nLocalPatchVersion < VersionResource::m_iPatchVersion) return FileUpdateState::e_Patch;
    return FileUpdateState::FileUpdateStateMax;
}

void Launcher::OnSelectDownloadNewPack(bool bYes) {
    DebugCustom::Log("launcher OnSelectDownloadNewPack");
    if (!bYes) return;
    const bool isPhone = GlobleConfig_IP::m_curPlatform == ePlatform::IPhone;
    // The game ends only if the link could be opened; otherwise the player would be left with
    // neither.
    if (OpenWebLink(isPhone ? VersionResource::m_strComCoreIOS : VersionResource::m_strComCoreAndroid))
        QuitApplication();
}

void Launcher::PatchInfo::Begin(const ResInfo& file) {
    m_strCurPatchFileName = file.strName;
    m_fCurPatchFileSize = file.iSize;
    DebugCustom::Log("Patching Resource:" + PathOf(file));
}

void Launcher::PatchInfo::Finish() {
    // A file counts only when it is complete, with the size that Begin noted. With 100 of 400
    // bytes done, a file of 100 brings the share to 50 percent. A failed file adds nothing, so it
    // isn't counted twice when it is begun again.
    m_fPatchedFileSize += m_fCurPatchFileSize;
    DebugCustom::Log(m_strCurPatchFileName + " FileSize " + std::to_string(m_fCurPatchFileSize) +
                     " PatchPercent %" + std::to_string(std::lround(Share() * 100)));
}

void Launcher::PatchInfo::Fail() {
    m_strDesc = "Failed Download " + m_strCurPatchFileName;
    DebugCustom::LogError(m_strCurPatchFileName + " Download Failed，Retry ? OR Check you network state ");
}

std::vector<ResInfoPtr> Launcher::GenerateDownloadFileList() const {
    std::vector<ResInfoPtr> files;
    std::set<std::string> known;
    for (const PathchFileList::Patch& patch : PathchFileList::GetFileDictionary()) {
        if (patch.m_nMainVersion != MainVersionResource::GetPackMainVersion()) continue;
        for (const FileDetail& file : patch.m_listFileList) {
            const ResInfoPtr info = ResInfosResource::GetResInfo(ResInfo::NameOf(file.strPath), true);
            if (!info) {
                DebugCustom::LogError(file.strPath + "not found download file in res records.");
                continue;
            }
            // A dependence gets the highest patch that lists it, whatever the order of the
            // patches. This stands before the check below because patches that are already local
            // count for it too.
            if (info->iType == ResType::eRT_Dependence)
                info->iVersion = std::max(info->iVersion,
                                          ResInfo::CaclVersion(patch.m_nMainVersion, patch.m_nPatchVersion));
            // The name is noted only if the patch is newer than the local one. With local patch 4
            // and a file in patches 3, 5 and 6, patch 3 is skipped without a note, 5 takes the
            // file, and 6 finds it known.
            if (patch.m_nPatchVersion <= m_nLocalPatchVersion || !known.insert(info->strName).second)
                continue;
            info->LoadFromServer();
            files.push_back(info);
        }
    }
    return files;
}

void Launcher::CleanCache() {
    DebugCustom::Log("launcher CleanCache");
    // The result is only logged: the list of downloaded files is cleared even if the cache
    // couldn't be.
    const bool isClean = ClearHttpCache();
    DebugCustom::Log(isClean ? "Succeed to Clean Cache" : "Failed to Clean Cache");
    DownLoadFileList::Instance()->ClearFileList();
    DownLoadFileList::ClearPatchVersionFile();
}
