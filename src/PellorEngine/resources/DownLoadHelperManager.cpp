/*
 * Runs a queue of file requests frame by frame. HelpMe works out where a resource's file may be
 * and queues it; FindNext picks who may start, Start opens a request, and Update follows it
 * through the transfer and the loading of the bundle. Fail either lets the entry wait for another
 * try or ends it. Ended entries stay in the queue until SingletonBeforeUpdate takes them out and
 * calls back.
 */
#include "PellorEngine/resources/DownLoadHelperManager.h"

#include "PellorEngine/GlobleConfig.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/io/Files.h"
#include "platform/io/Http.h"

namespace {
constexpr int kMaxFiles = 8;         // that are read at a time
constexpr double kFirstPause = 0.5;  // seconds before the first new try; each further pause is twice as long
constexpr int kLongestPause = 5;     // doublings
constexpr double kSilence = 3;       // seconds after which the log tells that nothing comes

/// A file has the size that the index tells, or another one is on the server.
bool CheckSize(const ResInfo& info, std::int64_t size, const std::string& url) {
    // A size of 0 or less means that the index tells none, so any file passes.
    if (info.iSize <= 0 || size == info.iSize) return true;
    LogError("下载的资源--" + url + "---大小和服务器不一致");
    return false;
}
}  // namespace

struct DownLoadHelperManager::DownLoad {
    ResourcePtr resource;
    HelpEnd finished;
    std::vector<std::string> files;  // on the disk, which may have it; the last is tried first
    bool fromServer = false;
    bool transfers = false;  // the server has to send it
    int failedCount = 0;
    // Times on the clock of m_now: no start before the first, the start of this try, the last word
    // about silence.
    double notBefore = 0, begun = 0, told = 0;
    // Stays while the bundle loads from it, so that Update can discard the file if no bundle comes
    // of it.
    std::unique_ptr<HttpRequest> www;
    std::shared_ptr<const BundleRequest> bundleLoadRequest;
    bool ended = false;
    std::shared_ptr<const Bundle> bundle;

    const ResInfo& Info() const { return *resource->GetResInfo(); }
    bool Running() const { return www || bundleLoadRequest; }
    /// By which the cache knows the file, and its path in the package.
    std::string Name() const { return Info().GetPath().substr(0, Info().GetPath().find('?')); }
};

DownLoadHelperManager::DownLoadHelperManager() : Singleton(true) {}
// Defined here because the list's unique_ptr needs the whole DownLoad to delete it, and the header
// only declares it.
DownLoadHelperManager::~DownLoadHelperManager() = default;

DownLoadHelperManager* DownLoadHelperManager::GetInstance() {
    static auto* const Inst = new DownLoadHelperManager;
    return Inst;
}

void DownLoadHelperManager::Clear() {
    m_downloads.clear();
}

void DownLoadHelperManager::HelpMe(const ResourcePtr& resource, HelpEnd finished) {
    auto download = std::make_unique<DownLoad>();
    download->resource = resource;
    download->finished = std::move(finished);
    const ResInfo& info = download->Info();
    const std::string name = download->Name();
    download->fromServer = !info.IsInPackage() && m_bDownload;
    if (download->fromServer) {
        // A kept file that the cache has needs no transfer and so doesn't wait for the single
        // download slot.
        download->transfers = !info.IsKept() || FindHttpCached(name, info.iVersion).empty();
    } else {
        const std::string same = info.IsInPackage() ? "" : FindHttpCached(name, info.iVersion);
        const std::string any = info.IsInPackage() ? "" : FindHttpCached(name, info.iVersion, true);
        // Start takes from the back: the same version first, then the package's file, then any
        // version. The last joins only when it is another file than the same version's.
        if (!any.empty() && any != same) download->files.push_back(any);
        if (const auto file = PathInside(PackageFolder(), name)) download->files.push_back(*file);
        if (!same.empty()) download->files.push_back(same);
    }
    m_downloads.push_back(std::move(download));
    StartDownLoads();
}

void DownLoadHelperManager::SingletonBeforeUpdate(const FrameTime& time) {
    m_now = time.realNow;
    UpdateHttp();
    for (const auto& download : m_downloads)
        if (download->Running()) Update(*download);
    // Stable, because FindNext breaks ties by the order of the queue.
    const auto ended = std::stable_partition(m_downloads.begin(), m_downloads.end(),
                                             [](const auto& download) { return !download->ended; });
    const std::vector<std::unique_ptr<DownLoad>> finished(std::make_move_iterator(ended),
                                                          std::make_move_iterator(m_downloads.end()));
    // The ended ones leave the queue before the callbacks, since a callback may call HelpMe or
    // Clear and change the queue.
    m_downloads.erase(ended, m_downloads.end());
    for (const auto& download : finished) download->finished(download->resource, download->bundle);
    // Comes after the callbacks, so that entries waiting for dependencies are judged by the states
    // the callbacks leave.
    StartDownLoads();
}

// The loop ends because Start leaves an entry running, ended or pausing, and FindNext skips all
// three.
void DownLoadHelperManager::StartDownLoads() {
    while (DownLoad* next = FindNext()) Start(*next);
}

DownLoadHelperManager::DownLoad* DownLoadHelperManager::FindNext() const {
    int files = 0, transfers = 0;
    for (const auto& download : m_downloads)
        if (download->Running()) ++(download->transfers ? transfers : files);
    DownLoad* next = nullptr;
    for (const auto& download : m_downloads) {
        if (download->Running() || download->ended || download->notBefore > m_now ||
            download->resource->AnyDependIs(eResourceState::eRS_Loading) ||
            (download->transfers ? transfers > 0 : files >= kMaxFiles))
            continue;
        // Strictly greater, so the earlier of equals wins: of priorities 1, 5 and 5 the second
        // entry is taken.
        if (!next || download->resource->GetResLoadPriority() > next->resource->GetResLoadPriority())
            next = download.get();
    }
    return next;
}

void DownLoadHelperManager::Start(DownLoad& download) {
    const ResInfo& info = download.Info();
    const std::string url = download.resource->GetFullUrl();
    download.begun = download.told = m_now;
    if (GlobleConfig::m_bLogResource) LogInfo("do real Res Load  " + url);
    if (GlobleConfig::m_bLoadRawResource) {
        if (const auto read = Resource::m_ReadSetLocalResource) download.bundle = read(info.strUrl);
        download.ended = true;
    } else if (download.resource->AnyDependIs(eResourceState::eRS_Failed)) {
        // A dependency that failed ends this one too, without a try of its own.
        LogError("down fail : " + url + ", something that it needs is missing");
        download.ended = true;
    } else if (!download.files.empty()) {
        download.bundleLoadRequest = LoadBundle(download.files.back(), info.m_bAsyncLoadAsset);
        download.files.pop_back();
    } else if (download.fromServer) {
        // What caches on the way must not give one version for another.
        const std::string query =
            (url.find('?') == std::string::npos ? "?v=" : "&v=") + NumberText(info.iVersion);
        download.www = info.IsKept() ? HttpGetCached(url + query, download.Name(), info.iVersion, m_limits)
                                     : HttpGet(url, m_limits);
        if (download.www->Done()) Update(download);  // it was kept
    } else {
        Fail(download);
    }
}

void DownLoadHelperManager::Update(DownLoad& download) {
    Resource& resource = *download.resource;
    // Speaks at most once in kSilence seconds, and only while nothing at all has arrived.
    const auto tellSilence = [&](const char* text) {
        if (m_now - download.told < kSilence) return;
        download.told = m_now;
        if (resource.m_fDownLoadProcess <= 0) LogInfo(text + resource.GetFullUrl());
    };
    if (!download.bundleLoadRequest) {
        HttpRequest& www = *download.www;
        resource.m_fDownLoadProcess = www.Progress();
        if (!www.Done()) return tellSilence("www Download Timeout ");
        const std::string url = resource.GetFullUrl();
        resource.m_bWrongOnServer = www.IsMissing();
        m_bDiskFull = www.IsDiskFull();
        if (!www.Error().empty()) {
            LogWarning(www.Error() + " " + url);
            Fail(download);
        } else if (!CheckSize(download.Info(), www.Size(), url)) {
            resource.m_bWrongOnServer = true;
            www.Discard();
            Fail(download);
        } else if (download.Info().bOnlyDownload) {
            resource.m_bDownloadSucceed = download.ended = true;
        } else {
            const bool withModel = download.Info().m_bAsyncLoadAsset;
            download.bundleLoadRequest = www.File().empty() ? LoadBundle(url, www.TakeBytes(), withModel)
                                                            : LoadBundle(www.File(), withModel);
        }
        return;
    }
    // When the file came through a web request, the progress shown stays that of the request.
    if (!download.www) resource.m_fDownLoadProcess = download.bundleLoadRequest->Progress();
    if (!download.bundleLoadRequest->Done()) return tellSilence(" bundleLoadRequest Download Timeout ");
    download.bundle = download.bundleLoadRequest->Result();
    if (download.bundle) {
        resource.m_bDownloadSucceed = download.ended = true;
        return;
    }
    if (download.www) download.www->Discard();
    Fail(download);
}

void DownLoadHelperManager::Fail(DownLoad& download) {
    // Dropping both requests makes the entry startable again. If files are left, the next one is
    // tried without a pause.
    download.www = nullptr;
    download.bundleLoadRequest = nullptr;
    if (!download.files.empty()) return;
    const std::string url = download.resource->GetFullUrl();
    // Pauses run 0.5, 1, 2 and so on up to 16 seconds, reached at the sixth failure; the cap keeps
    // the shift small whatever nMaxTry is.
    const double pause = kFirstPause * (1 << std::min(download.failedCount, kLongestPause));
    // A failed try costs its own time and the pause after it: 4 seconds and a pause of 0.5 bring a
    // patience of 10 down to 5.5. All downloads draw on the same amount.
    if (download.fromServer) m_patience -= m_now - download.begun + pause;
    if (download.fromServer && !m_bDiskFull && download.failedCount < nMaxTry && m_patience > 0) {
        // The message also counts the failure. With nMaxTry at 3 the counts 0, 1 and 2 lead to new
        // tries, and the fourth failure ends it.
        LogWarning("please try " + NumberText(download.failedCount++) + "times, www is down loss data " +
                   url);
        download.notBefore = m_now + pause;
        // The new try counts as a transfer, even if the first one found its file in the cache.
        download.transfers = true;
        return;
    }
    LogError("down fail : " + url);
    download.resource->m_bDownloadSucceed = false;
    download.ended = true;
    if (download.fromServer) GlobleConfig::DownLoadFailed(true);
}
