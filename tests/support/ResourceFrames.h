#pragma once
#include "PellorEngine/SingletonManager.h"
#include "PellorEngine/entities/EntityManager.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "support/TestPeer.h"

/// The resources of a client that has just started, driven frame by frame. A frame takes 50 ms on their
/// clock and as long as it needs in truth.
class ResourceFrames {
public:
    ResourceFrames() {
        ResourceManagerFactory::UnLoadAll();
        ResourceManagerFactory::Init();
        SingletonManager::GetInstance()->AddSingleton("DownLoadHelperManager",
                                                      DownLoadHelperManager::GetInstance());
        EntityManager::Shutdown();
        EntityManager::Init();
    }
    ~ResourceFrames() {
        EntityManager::DeleteAllEntity();
        ResourceManagerFactory::UnLoadAll();
    }
    ResourceFrames(const ResourceFrames&) = delete;
    ResourceFrames& operator=(const ResourceFrames&) = delete;

    void Frame(double seconds = 0.05) {
        m_time.realDelta = seconds;
        m_time.realNow = s_now += seconds;
        SingletonManager::GetInstance()->SingletonsBeforeUpdate(m_time);
        SingletonManager::GetInstance()->SingletonsUpdate(m_time);
        SingletonManager::GetInstance()->SingletonAfterUpdate(m_time);
    }
    /// Runs frames until the condition holds; false when it doesn't within five seconds.
    template <typename Condition>
    bool Until(Condition condition) {
        return Eventually([&] {
            Frame();
            return condition();
        });
    }

    double Now() const { return s_now; }

private:
    static inline double s_now = 0;
    FrameTime m_time;
};
