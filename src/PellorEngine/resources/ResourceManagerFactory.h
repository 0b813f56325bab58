#pragma once
#include "PellorEngine/resources/Resource.h"

struct FrameTime;
struct ResourceKind;

/// Where the client asks for resources.
///     m_res = ResourceManagerFactory::LoadResource("mdl_hero", {this, &Hero::OnResourceLoaded});
///     ...
///     ResourceManagerFactory::UnLoadResource(m_res);
class ResourceManagerFactory {
public:
    /// Gets all kinds ready and lets the frames drive them. Once, at start-up; the DownLoadHelperManager runs
    /// among the singletons.
    static void Init();
    /// The first registration of a kind stays.
    static void RegManager(const ResourceKind& kind);
    /// With everything of that kind.
    static void UnRegManager(ResType type);

    /// None, with a line in the log and without a callback, when the index has no such resource. Otherwise
    /// the callback comes for sure, in a later frame: ask the resource then whether it has loaded.
    static ResourcePtr LoadResource(std::uint32_t id, ResourceLoadedCallBack callback);
    static ResourcePtr LoadResource(std::string_view name, ResourceLoadedCallBack callback);
    /// For files that aren't in the index.
    static ResourcePtr LoadResource(const ResInfoPtr& info, ResourceLoadedCallBack callback);
    /// Call it once for each LoadResource. None does no harm. `bKeep`: the resource stays for a while, in
    /// case that someone asks again.
    static void UnLoadResource(const ResourcePtr& resource, bool bKeep = true);
    static bool IsLoaded(const ResInfoPtr& info);
    /// How many hold it, and how much of it is there, 0 to 1.
    static int GetRefCount(const ResInfoPtr& info);
    static float GetLoadingPercent(const ResInfoPtr& info);

    /// Lets go of everything that nobody uses, at once.
    static void DestroyAllUnloadedResource();
    /// For the log: what is here, and what of it nobody holds.
    static std::string PrintResources();
    static std::string PrintUnLoadResources();
    /// Lets go of everything, the index and the kinds included, as the program ends.
    static void UnLoadAll();

private:
    static void Update(const FrameTime& time);
};
