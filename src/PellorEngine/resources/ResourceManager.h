#pragma once
#include <deque>
#include <limits>
#include <unordered_map>

#include "PellorEngine/resources/Resource.h"
#include "platform/FrameTime.h"

/// How the client treats a kind of resources.
struct ResourceKind {
    static constexpr float kForever = std::numeric_limits<float>::infinity();

    ResType type;
    ResourcePtr (*create)(ResInfoPtr info);
    float cacheSeconds = 30;  // how long a resource stays that nobody uses any more
    ResLoadPriority priority = ResLoadPriority::eRLP_Normal;  // at least; the descriptor may ask for more
    /// Seconds from one completion callback to the next, for things that take long to build.
    float callbackPause = 0;
};

/// The resources of one kind: who asks twice for the same gets the same, and what nobody uses any more goes
/// after a while. At most one completion callback runs in a frame.
class ResourceManager : public Object {
public:
    explicit ResourceManager(const ResourceKind& kind) : m_kind(kind) {}
    ~ResourceManager() override;

    /// Adds a reference. The callback comes when the resource has loaded or failed; one that failed before is
    /// tried again.
    ResourcePtr LoadResource(const ResInfoPtr& info, ResourceLoadedCallBack callback);
    /// Takes a reference back. `bKeep`: the resource stays for its kind's time.
    void UnLoadResource(const ResourcePtr& resource, bool bKeep = true);
    /// None when nobody has asked for it lately.
    ResourcePtr GetResourceRef(std::uint32_t id) const;
    /// How many hold it.
    int GetRef(std::uint32_t id) const;
    /// 0 to 1.
    float GetLoadingPercent(std::uint32_t id) const;
    /// The names of what is here, joined by commas: "mdl_hero:1,mdl_wolf:1". `isUnused`: only what nobody
    /// holds.
    std::string PrintResources(bool isUnused = false) const;

    void Update(const FrameTime& time);
    /// Lets go of everything that nobody uses. False when there was nothing.
    bool DestroyAllUnloadedResource();

private:
    struct Unused {
        ResourcePtr resource;
        double until;
    };
    void Load(const ResourcePtr& resource);
    void OnDownLoadFinished(const ResourcePtr& resource, const std::shared_ptr<const Bundle>& bundle);
    bool LoadedObjectCallBack();
    bool DestroyUnusedUntil(double time);
    void Destroy(Resource& resource);

    ResourceKind m_kind;
    std::unordered_map<std::uint32_t, ResourcePtr> m_mapResource;
    std::vector<Unused> m_unused;
    std::deque<std::pair<ResourceLoadedCallBack, ResourcePtr>> m_resDownLoadFinished;
    double m_now = 0;
    double m_nextCallback = 0;
};
