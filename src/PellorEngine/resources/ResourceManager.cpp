/*
 * Keeps the resources of one kind in a map by id and takes each from its first request to its end.
 * LoadResource counts a reference and, for a new or failed resource, calls Load, which asks for
 * the dependencies through the factory and then hands the resource to the DownLoadHelperManager.
 * OnDownLoadFinished settles the state and moves the waiting callbacks into a queue, from which
 * Update runs at most one per call. UnLoadResource parks a resource without references in m_unused
 * with a deadline, and Update destroys it when that has passed, unless a new request takes it out
 * first.
 */
#include "PellorEngine/resources/ResourceManager.h"

#include <map>

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StringHelper.h"
#include "platform/TypeName.h"

// Lets go of the resources whatever their reference count. It calls DestroyResource directly,
// since Destroy would erase from the map that this loop walks through.
ResourceManager::~ResourceManager() {
    std::size_t used = 0;
    for (const auto& [id, resource] : m_mapResource) {
        used += resource->m_iRef > 0 ? 1 : 0;
        resource->DestroyResource();
    }
    DebugCustom::Log(std::string(EnumName(m_kind.type)) + "---剩余资源数量---:" + std::to_string(used));
}

ResourcePtr ResourceManager::GetResourceRef(std::uint32_t id) const {
    const auto found = m_mapResource.find(id);
    return found == m_mapResource.end() ? nullptr : found->second;
}

int ResourceManager::GetRef(std::uint32_t id) const {
    const ResourcePtr resource = GetResourceRef(id);
    return resource ? resource->m_iRef : 0;
}

// A loaded resource counts as 1 whatever its download progress says, an unknown one as 0.
float ResourceManager::GetLoadingPercent(std::uint32_t id) const {
    const ResourcePtr resource = GetResourceRef(id);
    return !resource ? 0 : resource->IsLoaded() ? 1 : resource->GetDownLoadProcess();
}

// Counts by name and not by id, so resources with different ids and the same name add up. The
// std::map puts the names in order.
std::string ResourceManager::PrintResources(bool isUnused) const {
    std::map<std::string, int> counts;
    for (const auto& [id, resource] : m_mapResource)
        if (!resource->m_resInfo->strName.empty() && (!isUnused || resource->m_iRef == 0))
            ++counts[resource->m_resInfo->strName];
    std::string text;
    for (const auto& [name, count] : counts)
        text += (text.empty() ? "" : ",") + name + ":" + std::to_string(count);
    return text;
}

ResourcePtr ResourceManager::LoadResource(const ResInfoPtr& info, ResourceLoadedCallBack callback) {
    if (GlobleConfig::m_bLogResDepend && info->iType != ResType::eRT_Dependence)
        DebugCustom::LogWarning("try request load resource " + GlobleConfig::m_strPlatformLoadPath +
                                info->strUrl);
    if (GlobleConfig::m_bLogResource) DebugCustom::Log("Request LoadResource " + info->strUrl);
    ResourcePtr resource = GetResourceRef(info->nResID);
    // A resource that is still loading isn't started again: the new caller only joins those that
    // wait.
    const bool needsLoading = !resource || resource->IsFailed();
    if (needsLoading) {
        // This changes the caller's descriptor, which is shared. It has to happen before create
        // and Load, which work with the converted names.
        info->strUrl = StringHelper::ConvFileName(info->strUrl);
        info->strName = StringHelper::ConvFileName(info->strName);
    }
    if (!resource) {
        resource = m_kind.create(info);
        resource->m_priority = m_kind.priority;
        m_mapResource.emplace(info->nResID, resource);
    }
    // The first reference after none takes the resource off the waiting list. Left there, it would
    // be destroyed at its deadline although somebody holds it again.
    if (resource->m_iRef++ == 0)
        std::erase_if(m_unused, [&resource](const Unused& unused) { return unused.resource == resource; });
    if (resource->IsLoaded()) {
        if (GlobleConfig::m_bLogResource) DebugCustom::Log("add to resource loaded queue directly ");
        // The callback is queued even though the resource is ready, so that it never runs inside
        // the request.
        m_resDownLoadFinished.emplace_back(std::move(callback), resource);
        return resource;
    }
    resource->m_callbacks.push_back(std::move(callback));
    if (needsLoading) {
        // On a new try the resource takes over the descriptor of this request, whose names were
        // converted above; the old one may be another object.
        resource->m_resInfo = info;
        Load(resource);
    }
    return resource;
}

void ResourceManager::Load(const ResourcePtr& resource) {
    resource->m_eCurState = eResourceState::eRS_Loading;
    resource->m_fDownLoadProcess = 0;
    // A former try may have left references to dependencies. They are given back before new ones
    // are taken, or the counts would grow with each try.
    for (const ResourcePtr& depend : std::exchange(resource->m_depends, {}))
        ResourceManagerFactory::UnLoadResource(depend, false);
    // Marks the resource while its dependencies are requested, because that can come back here
    // through their own Load. If A uses B and B uses A, Load(A) asks for B, Load(B) asks for A and
    // finds the mark set: B gives that reference back and goes on without A, while A keeps B.
    resource->m_bFindingDepends = true;
    if (!resource->m_resInfo->bOnlyDownload)
        for (const ResInfoPtr& info : AssetDependenceResource::GetDepends(resource->m_resInfo->strUrl)) {
            const ResourcePtr depend = ResourceManagerFactory::LoadResource(info, {});
            if (!depend) continue;
            if (GlobleConfig::m_bLogResDepend && !depend->IsLoaded())
                DebugCustom::LogWarning("    depend resource not loaded" + depend->GetFullUrl() + " => " +
                                        resource->m_resInfo->strUrl +
                                        std::string(EnumName(depend->m_eCurState)));
            if (depend->m_bFindingDepends) {
                DebugCustom::LogError(info->strUrl + " and " + resource->m_resInfo->strUrl +
                                      " depend on each other");
                ResourceManagerFactory::UnLoadResource(depend);
            } else {
                resource->m_depends.push_back(depend);
            }
        }
    resource->m_bFindingDepends = false;
    // Comes after the dependencies were requested, so that m_depends is complete when the loader
    // gets the resource.
    DownLoadHelperManager::GetInstance()->HelpMe(resource, {this, &ResourceManager::OnDownLoadFinished});
}

// Ends a loading, good or bad. With bOnlyDownload nothing is taken out of the bundle: the resource
// ends as failed, but without an error in the log.
void ResourceManager::OnDownLoadFinished(const ResourcePtr& resource,
                                         const std::shared_ptr<const Bundle>& bundle) {
    // Set before the hook below, since GetAsset reads the bundle from here.
    resource->m_AssertBundle = bundle;
    bool loaded = false;
    // An exception from the kind's own reading counts as a failure, so the state is still settled
    // and the callbacks still come.
    try {
        loaded = !resource->m_resInfo->bOnlyDownload && resource->LoadResourceWhenDownloaded();
    } catch (const std::exception& error) {
        DebugCustom::LogError(resource->GetFullUrl() + ": " + error.what());
    }
    resource->m_eCurState = loaded ? eResourceState::eRS_Loaded : eResourceState::eRS_Failed;
    if (!loaded) {
        resource->m_AssertBundle = nullptr;
        if (!resource->m_resInfo->bOnlyDownload)
            DebugCustom::LogError(resource->GetFullUrl() + " failed to load State:eRS_Failed");
    }
    // The state is final by now, so a callback that runs later from the queue can ask for it.
    for (ResourceLoadedCallBack& callback : std::exchange(resource->m_callbacks, {}))
        m_resDownLoadFinished.emplace_back(std::move(callback), resource);
}

void ResourceManager::UnLoadResource(const ResourcePtr& resource, bool bKeep) {
    if (GlobleConfig::m_bLogResource) DebugCustom::Log("Try UnLoadResource " + resource->GetFullUrl());
    if (resource->m_iRef == 0)
        return DebugCustom::LogError(resource->GetFullUrl() + " is released more often than requested");
    // Kinds that stay forever are not put on the waiting list: the resource remains in the map
    // with a count of 0 and is found there by the next request.
    if (--resource->m_iRef > 0 || m_kind.cacheSeconds == ResourceKind::kForever) return;
    // Even without bKeep, a resource that is still loading isn't destroyed here, because the
    // loader has yet to report on it. It goes to the waiting list instead.
    if (!bKeep && !resource->IsLoading()) return Destroy(*resource);
    if (GlobleConfig::m_bLogResource)
        DebugCustom::Log("Push to Resource UnLoad queue " + resource->GetFullUrl());
    // The deadline counts from the time of the last Update: with m_now at 100 and 30 cache seconds
    // it is 130.
    m_unused.push_back({resource, m_now + m_kind.cacheSeconds});
}

void ResourceManager::Update(const FrameTime& time) {
    m_now = time.realNow;
    // The pause starts only after a callback has really run, and only with m_bAsyncResource. With
    // a callbackPause of 0.05, one at 10.00 holds the next back until 10.05; with 0 the next may
    // come in the following Update.
    if (m_now >= m_nextCallback && LoadedObjectCallBack() && GlobleConfig::m_bAsyncResource)
        m_nextCallback = m_now + m_kind.callbackPause;
    DestroyUnusedUntil(m_now);
}

// Runs the first callback in the queue that can run and tells whether there was one. Empty
// callbacks are dropped on the way and don't use up the turn.
bool ResourceManager::LoadedObjectCallBack() {
    while (!m_resDownLoadFinished.empty()) {
        // The entry is taken out before the call, because the callback may load or release
        // resources and so change the queue. The local copy keeps the resource alive meanwhile.
        const auto [callback, resource] = std::move(m_resDownLoadFinished.front());
        m_resDownLoadFinished.pop_front();
        if (!callback) continue;
        if (resource->IsLoading()) {  // it had failed, and somebody has asked for it again
            // Back among those that wait: OnDownLoadFinished queues it again when the new try has
            // ended.
            resource->m_callbacks.push_back(callback);
            continue;
        }
        if (GlobleConfig::m_bLogResDepend)
            DebugCustom::LogError("Res Loaded Callback " + resource->GetFullUrl());
        callback(resource);
        return true;
    }
    return false;
}

bool ResourceManager::DestroyAllUnloadedResource() {
    // No deadline lies beyond infinity, so only resources that are still loading stay.
    return DestroyUnusedUntil(std::numeric_limits<double>::infinity());
}

bool ResourceManager::DestroyUnusedUntil(double time) {
    // Collected first and destroyed after the erase, since Destroy releases dependencies, and
    // these may be of the same kind and be added to m_unused.
    std::vector<ResourcePtr> expired;
    std::erase_if(m_unused, [&expired, time](const Unused& unused) {
        // A resource that is still loading stays on the list past its deadline and goes in a later
        // pass, once it has finished.
        if (unused.until > time || unused.resource->IsLoading()) return false;
        expired.push_back(unused.resource);
        return true;
    });
    for (const ResourcePtr& resource : expired) {
        if (GlobleConfig::m_bLogResource)
            DebugCustom::LogError("do resource unload " + resource->GetFullUrl());
        Destroy(*resource);
    }
    return !expired.empty();
}

void ResourceManager::Destroy(Resource& resource) {
    if (GlobleConfig::m_bLogResource) DebugCustom::LogError("DestroyResource  " + resource.m_resInfo->strUrl);
    const auto found = m_mapResource.find(resource.m_resInfo->nResID);
    // Holds the resource through the erase, as the map's pointer may be the last one.
    const ResourcePtr held = found == m_mapResource.end() ? nullptr : found->second;
    // The entry goes only if it is this very object; another one under the same id stays.
    if (held.get() == &resource) m_mapResource.erase(found);
    resource.DestroyResource();
    // Whoever still has a pointer, or a callback in the queue, now sees a failed resource and not
    // a loaded one without content.
    resource.m_eCurState = eResourceState::eRS_Failed;
    // Dependencies go without their cache time. If this was the last holder of one, its count
    // falls from 1 to 0 and it is destroyed right here, with its own dependencies in turn, unless
    // it is still loading or its kind stays forever.
    for (const ResourcePtr& depend : std::exchange(resource.m_depends, {}))
        ResourceManagerFactory::UnLoadResource(depend, false);
}
