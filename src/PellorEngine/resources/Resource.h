#pragma once
#include <string>
#include <vector>

#include "PellorEngine/resources/ResInfo.h"
#include "platform/Delegate.h"
#include "platform/io/Bundle.h"

class Resource;
class SceneObject;
using ResourcePtr = std::shared_ptr<Resource>;

/// Receives a resource that has loaded or failed. It may come long after the request, also when the
/// resource has been released meanwhile, but never inside the request.
using ResourceLoadedCallBack = Delegate<void(const ResourcePtr&)>;

enum class eResourceState : std::int32_t { eRS_Loading, eRS_Loaded, eRS_Failed };

/// A thing that the client loads while it runs, as one bundle: a model, a sound, a pack of tables. Ask for it
/// with ResourceManagerFactory::LoadResource, and give it back with UnLoadResource.
class Resource {
public:
    explicit Resource(ResInfoPtr info) : m_resInfo(std::move(info)) {}
    virtual ~Resource() = default;
    Resource(const Resource&) = delete;
    Resource& operator=(const Resource&) = delete;

    const ResInfoPtr& GetResInfo() const { return m_resInfo; }
    eResourceState GetResState() const { return m_eCurState; }
    bool IsLoaded() const { return m_eCurState == eResourceState::eRS_Loaded; }
    bool IsLoading() const { return m_eCurState == eResourceState::eRS_Loading; }
    bool IsFailed() const { return m_eCurState == eResourceState::eRS_Failed; }
    /// Whether more than one has asked for it and not given it back.
    bool IsShared() const { return m_iRef > 1; }
    /// Whether its file was there the last time. A resource can fail although it was, when the file holds
    /// nothing of use.
    bool m_bDownloadSucceed = false;
    /// The file server lacks the file or has another one: trying again helps nobody.
    bool m_bWrongOnServer = false;
    /// 0 to 1.
    float GetDownLoadProcess() const { return m_fDownLoadProcess; }
    ResLoadPriority GetResLoadPriority() const { return std::max(m_priority, m_resInfo->resLoadPriority); }

    /// The address of its file, or its path in the package.
    std::string GetFullUrl() const;
    /// The next loading asks the file server by its address in place of its domain, or the other way round.
    /// False when only one of them is known, or that was done before.
    bool ChangeServerBase();
    bool IsChangeBaseServer() const { return m_bChangedServerBase; }

    /// Who has asked with that callback no longer wants it; an empty one stands for everybody.
    void RemoveCallBackEvent(const ResourceLoadedCallBack& callback);

    /// A copy of the main asset's object, as a root or below the parent; a new one unless they are pooled.
    /// None, with a line in the log, while the resource isn't loaded or when it is nothing that can stand in
    /// a scene.
    SceneObject* Instantiate(SceneObject* parent = nullptr) const;
    /// The main asset, which is named like the resource. None while the resource isn't loaded.
    AssetPtr GetAsset() const { return m_AssertBundle ? m_AssertBundle->Load(m_resInfo->strName) : nullptr; }
    /// All that came with it. None while the resource isn't loaded; packs of tables and the like keep
    /// nothing.
    const std::shared_ptr<const Bundle>& GetBundle() const { return m_AssertBundle; }

    /// How loose files of a project are read as bundles (GlobleConfig::m_bLoadRawResource); none unless a
    /// tool sets it.
    static inline std::shared_ptr<const Bundle> (*m_ReadSetLocalResource)(const std::string& path) = nullptr;

protected:
    /// The bundle has come: takes out of it what the kind needs. False when that isn't there.
    virtual bool LoadResourceWhenDownloaded() { return GetAsset() != nullptr; }
    /// Lets go of everything that was loaded.
    virtual void DestroyResource();
    /// The log tells when it has none.
    bool HasAsset(AssetKind kind) const;

    std::shared_ptr<const Bundle> m_AssertBundle;

private:
    friend class ResourceManager;
    friend class DownLoadHelperManager;
    /// A bundle is read only when those that it uses are open.
    bool AnyDependIs(eResourceState state) const;

    ResInfoPtr m_resInfo;
    eResourceState m_eCurState = eResourceState::eRS_Loading;
    ResLoadPriority m_priority = ResLoadPriority::eRLP_Lowest;  // of its kind
    float m_fDownLoadProcess = 0;
    bool m_bChangedServerBase = false;
    int m_iRef = 0;
    std::vector<ResourceLoadedCallBack> m_callbacks;
    std::vector<ResourcePtr> m_depends;  // one reference to each
    bool m_bFindingDepends = false;
};

/// A resource that is of use if its bundle holds an asset of that kind.
template <AssetKind Kind>
class ResourceOf : public Resource {
public:
    using Resource::Resource;

protected:
    bool LoadResourceWhenDownloaded() override { return HasAsset(Kind); }
};

/// A resource whose bundle holds one text. A reader takes that in, and it does not stay in memory.
class TextResource : public Resource {
public:
    using Read = bool (*)(ByteView text);
    using ReadLoose = void (*)(const std::string& folder);
    TextResource(ResInfoPtr info, Read read, ReadLoose readLoose)
        : Resource(std::move(info)), m_read(read), m_readLoose(readLoose) {}

protected:
    bool LoadResourceWhenDownloaded() override;

private:
    Read m_read;
    ReadLoose m_readLoose;  // the same from loose files; may be none
};
