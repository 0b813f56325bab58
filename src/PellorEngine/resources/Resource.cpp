#include "PellorEngine/resources/Resource.h"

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
    if (m_bChangedServerBase && !IP::s_FileServer.empty())
        ReplaceAll(url, IP::s_FileServer, IP::s_FileServerIP);
    return url;
}

SceneObject* Resource::Instantiate(SceneObject* parent) const {
    const AssetPtr asset = GetAsset();
    if (asset && (asset->kind == AssetKind::Object || asset->kind == AssetKind::Mesh))
        if (const SceneObject* object = asset->Template()) return SceneObject::Instantiate(*object, parent);
    DebugCustom::LogWarning("failed to  instantiate " + m_resInfo->strUrl);
    return nullptr;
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
    const auto bundle = std::exchange(m_AssertBundle, nullptr);
    const std::vector<AssetPtr> assets = bundle ? bundle->LoadAll() : std::vector<AssetPtr>();
    return assets.size() == 1 && assets[0]->kind == AssetKind::Text && m_read(assets[0]->bytes);
}
