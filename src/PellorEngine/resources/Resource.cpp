/*
 * Holds what resources have in common: working out the address, switching to the second server,
 * making objects from the main asset, and letting go of the bundle. TextResource adds a loading
 * step that passes a single text to its reader.
 */
#include "PellorEngine/resources/Resource.h"

#include "ImitatorLib/CachInfo.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

std::string Resource::GetFullUrl() const {
    using IP = GlobleConfig_IP;
    const std::string& path = m_resInfo->GetPath();
    if (m_resInfo->IsInPackage()) return PackageFolder() + "/" + path;
    std::string url = m_resInfo->bNeedAppendURL ? IP::s_FileServerBasePath + path : m_resInfo->strUrl;
    // Package paths have returned above, so only server addresses are switched. The swap goes
    // either way: an address containing s_FileServerIP gets s_FileServer, and any other the
    // reverse.
    if (!m_bChangedServerBase) return url;
    const bool hasAddress = url.find(IP::s_FileServerIP) != std::string::npos;
    ReplaceAll(url, hasAddress ? IP::s_FileServerIP : IP::s_FileServer,
               hasAddress ? IP::s_FileServer : IP::s_FileServerIP);
    return url;
}

bool Resource::ChangeServerBase() {
    using IP = GlobleConfig_IP;
    const bool hasOther =
        !IP::s_FileServer.empty() && !IP::s_FileServerIP.empty() && IP::s_FileServer != IP::s_FileServerIP;
    // The exchange gives the old value, so this is true once and false afterwards. Without a
    // second server the flag isn't touched.
    return hasOther && !std::exchange(m_bChangedServerBase, true);
}

SceneObject* Resource::Instantiate(SceneObject* parent) const {
    const AssetPtr asset = GetAsset();
    if (asset && (asset->kind == AssetKind::Object || asset->kind == AssetKind::Mesh))
        if (const SceneObject* object = asset->Template()) {
            const auto make = [object](SceneObject* below) {
                return SceneObject::Instantiate(*object, below);
            };
            const bool isPooled = m_resInfo->m_CacheInfo && GlobleConfig::m_bOptimzieLoad;
            return isPooled ? m_resInfo->m_CacheInfo->Instantiate(parent, make) : make(parent);
        }
    DebugCustom::LogWarning("failed to  instantiate " + m_resInfo->strUrl);
    return nullptr;
}

// An empty callback removes all that wait.
void Resource::RemoveCallBackEvent(const ResourceLoadedCallBack& callback) {
    std::erase_if(m_callbacks, [&callback](const ResourceLoadedCallBack& waiting) {
        return !callback || waiting == callback;
    });
}

void Resource::DestroyResource() {
    m_AssertBundle = nullptr;
    // The descriptor is shared with the index and outlives this resource, so what was built from
    // the bundle is cleared there too.
    m_resInfo->m_cookData = nullptr;
    // The cache stays in the descriptor when DestroyPool returns false.
    if (m_resInfo->m_CacheInfo && m_resInfo->m_CacheInfo->DestroyPool()) m_resInfo->m_CacheInfo = nullptr;
}

// A missing bundle counts as having none. Each miss is logged as an error, so this suits kinds
// that must be there.
bool Resource::HasAsset(AssetKind kind) const {
    const bool hasSome = m_AssertBundle && !m_AssertBundle->LoadAll(kind).empty();
    if (!hasSome && kind == AssetKind::Texture)
        DebugCustom::LogError(m_resInfo->strName + "error type can't load");
    else if (!hasSome)
        DebugCustom::LogError("failed to load " + m_resInfo->strUrl);
    return hasSome;
}

bool Resource::AnyDependIs(eResourceState state) const {
    return std::any_of(m_depends.begin(), m_depends.end(),
                       [state](const ResourcePtr& depend) { return depend->m_eCurState == state; });
}

bool TextResource::LoadResourceWhenDownloaded() {
    if (GlobleConfig::m_bLoadRawResource && m_readLoose) {
        m_readLoose(PackageFolder());
        return true;
    }
    // Taken out of the member, so the resource no longer holds the bundle after this, whether
    // reading succeeds or not.
    const auto bundle = std::exchange(m_AssertBundle, nullptr);
    const std::vector<AssetPtr> assets = bundle ? bundle->LoadAll() : std::vector<AssetPtr>();
    // The size is checked before assets[0] is touched. A bundle with no asset, or more than one,
    // fails without calling the reader.
    return assets.size() == 1 && assets[0]->kind == AssetKind::Text && m_read(assets[0]->bytes);
}
