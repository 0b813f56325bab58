#pragma once
#include <limits>

#include "PellorEngine/Singleton.h"
#include "PellorEngine/resources/Resource.h"
#include "platform/io/Http.h"

/// Gets the files of all resources. One is downloaded at a time, and several are read from the disk; among
/// those that wait, the highest priority goes first, then who came first. A resource whose dependencies are
/// still loading, or that pauses after a failure, holds nobody up.
class DownLoadHelperManager : public Singleton {
public:
    /// Receives the bundle; none when it could not be had.
    using HelpEnd = Delegate<void(const ResourcePtr&, const std::shared_ptr<const Bundle>&)>;

    static DownLoadHelperManager* GetInstance();

    /// Begins at once when there is room. The callback comes for sure, in a later frame.
    void HelpMe(const ResourcePtr& resource, HelpEnd finished);
    void SingletonBeforeUpdate(const FrameTime& time) override;
    /// Ends all work without a callback.
    void Clear();

    /// How often a failed download is tried again, each time after a longer pause.
    static inline int nMaxTry = 3;
    static inline HttpLimits m_limits;
    /// Seconds that tries which come to nothing may take in all; then nothing is tried again.
    static inline double m_patience = std::numeric_limits<double>::infinity();
    /// The last download had no room on the disk: trying again helps nobody.
    static inline bool m_bDiskFull = false;
    /// Whether the file server may be asked. Otherwise the client starts with what is there: a file's own
    /// version from earlier downloads, or else the one of the package, or else any.
    static inline bool m_bDownload = true;

private:
    struct DownLoad;
    DownLoadHelperManager();
    ~DownLoadHelperManager() override;
    void StartDownLoads();
    DownLoad* FindNext() const;
    void Start(DownLoad& download);
    void Update(DownLoad& download);
    void Fail(DownLoad& download);

    std::vector<std::unique_ptr<DownLoad>> m_downloads;  // in the order of their coming
    double m_now = 0;
};
