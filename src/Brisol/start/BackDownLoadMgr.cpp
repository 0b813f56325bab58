/*
 * Works through the list of scene files in the background. ReadList fills the list,
 * SingletonUpdate starts one download at a time, and OnFile notes a success in DownLoadFileList
 * and frees the place for the next. That file list is the only record of progress: each search
 * begins at the top and passes over what is noted there.
 */
#include "Brisol/start/BackDownLoadMgr.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/DownLoadFileList.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/DebugCustom.h"
#include "platform/Device.h"
#include "platform/Xml.h"

BackDownLoadMgr* BackDownLoadMgr::GetInstance() {
    // Made at the first call and never deleted.
    static auto* const s_instance = new BackDownLoadMgr;
    return s_instance;
}

bool BackDownLoadMgr::ReadList(std::string_view text) {
    // Emptied before parsing, so a text that fails leaves no list rather than the earlier one.
    m_scenes.clear();
    XmlDocument document;
    if (!document.Parse(text)) {
        DebugCustom::LogError("backdownload.xml: " + document.Error());
        return false;
    }
    for (XmlElement scene : document.Root()) {
        if (scene.Name() != "scene") continue;
        Scene& read = m_scenes.emplace_back(Scene{std::string(scene.Attribute("name").value_or("")), {}});
        for (XmlElement file : scene)
            if (file.Name() == "file") read.files.emplace_back(file.Attribute("path").value_or(""));
    }
    return true;
}

void BackDownLoadMgr::SingletonUpdate(const FrameTime& time) {
    constexpr double kSecondsBetweenFiles = 10;
    if (!GlobleConfig_IP::m_bUseDownloadScene || m_resource || GlobleConfig::m_bLauncher ||
        time.realNow < m_next)
        return;
    // Set before the checks that follow, so they too run only every ten seconds: after a try at
    // 100 the next comes at 110, even if nothing was started.
    m_next = time.realNow + kSecondsBetweenFiles;
    if (!OnLocalNetwork()) return;  // it would cost the player money
    for (const Scene& scene : m_scenes)
        for (const std::string& file : scene.files) {
            const ResInfoPtr info = ResInfosResource::GetResInfo(ResInfo::NameOf(file), true);
            // A file whose download failed isn't noted, so a later search finds it again.
            if (!info || DownLoadFileList::Instance()->HasFile(info->strName)) continue;
            const auto download =
                std::make_shared<ResInfo>(*info);  // the game may use the package's meanwhile
            download->LoadFromServer();
            download->bOnlyDownload = true;
            m_resource = ResourceManagerFactory::LoadResource(download, {this, &BackDownLoadMgr::OnFile});
            return;
        }
}

void BackDownLoadMgr::OnFile(const ResourcePtr& resource) {
    if (resource->m_bDownloadSucceed) DownLoadFileList::Instance()->AddFile(resource->GetResInfo()->strName);
    // The member is emptied as its resource is handed over; while it is set, no other download
    // starts.
    ResourceManagerFactory::UnLoadResource(std::exchange(m_resource, nullptr), false);
}
