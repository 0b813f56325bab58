/*
 * Keeps a table of which bundle needs which others, read from an XML text. LoadResDepend fills it
 * and also enters each needed bundle in ResInfosResource; GetDepends later turns a path back into
 * those index entries. The table is shared by all resources and stays until Clear.
 */
#include "PellorEngine/resources/AssetDependenceResource.h"

#include <map>

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StringHelper.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"

namespace {
/// What the file says of a bundle that another one uses.
struct ResRecord {
    std::string m_strPath, m_strFakePath, m_strAssetName;
    std::int32_t m_iSize = 0;
};
std::map<std::string, std::vector<ResRecord>> m_Record;  // by the user's path

// Users and used bundles are spelled by the same rule, so paths can be compared as they are.
// GetDepends doesn't convert its argument and needs this spelling.
std::string PathOf(XmlElement element) {
    std::string path = StringHelper::ConvFileName(element.Attribute("Path").value_or(""));
    ReplaceAll(path, "assets/", "");
    return path;
}
}  // namespace

void AssetDependenceResource::LoadResDepend(std::string_view xml) {
    // A filled table is kept, so a new text is read only after Clear. A text that failed to parse
    // leaves the table empty and can be followed by another.
    if (GlobleConfig::m_bLoadRawResource || !m_Record.empty()) return;
    XmlDocument document;
    if (!document.Parse(xml)) return DebugCustom::LogError("ResDepend.xml: " + document.Error());
    if (document.Root().Name() != "ResDependence") return;
    for (XmlElement user : document.Root()) {
        std::vector<ResRecord>& records = m_Record[PathOf(user)];
        for (XmlElement used : user) {
            const auto info = std::make_shared<ResInfo>();
            info->iType = ResType::eRT_Dependence;
            info->strUrl = PathOf(used);
            // The name is derived from the path, not read from the Name attribute; GetDepends
            // looks the bundle up by it.
            info->strName = ResInfo::NameOf(info->strUrl);
            info->strFakeUrl = used.Attribute("FakePath").value_or("");
            // A size that is missing or unreadable becomes 0, which the download's size check
            // passes over.
            info->iSize = ParseNumber<std::int32_t>(used.Attribute("Size").value_or("")).value_or(0);
            ResInfosResource::AddDependResInfo(info);
            records.push_back({info->strUrl, info->strFakeUrl, info->strName, info->iSize});
        }
    }
}

std::vector<ResInfoPtr> AssetDependenceResource::GetDepends(const std::string& path) {
    std::vector<ResInfoPtr> infos;
    const auto found = m_Record.find(path);
    if (found == m_Record.end()) return infos;
    for (const ResRecord& record : found->second) {
        // A bundle that the index doesn't know is left out, so the list can be shorter than the
        // record.
        if (ResInfoPtr info = ResInfosResource::GetResInfo(record.m_strAssetName))
            infos.push_back(std::move(info));
        else if (GlobleConfig::m_bLogResDepend)
            DebugCustom::LogWarning("    depend resource not loaded => " + path + "Res not exist");
        if (GlobleConfig::m_bLogResDepend)
            DebugCustom::LogWarning("    request load depend " + record.m_strPath + " => " + path);
    }
    return infos;
}

// An empty path is found in every user's, so LoadResourceWhenDownloaded names all users of the
// bundle.
void AssetDependenceResource::CheckSatisfyRes(std::string_view path, const Resource& loaded) {
    for (const auto& [user, records] : m_Record)
        for (const ResRecord& record : records)
            if (user.find(path) != user.npos && record.m_strPath == loaded.GetResInfo()->strUrl)
                DebugCustom::Log(user + " Depend Res " + record.m_strPath + " Loaded");
}

bool AssetDependenceResource::LoadResourceWhenDownloaded() {
    if (GlobleConfig::m_bLogResDepend) {
        DebugCustom::Log(GetFullUrl() + " depend res loaded ");
        CheckSatisfyRes("", *this);
    }
    return m_AssertBundle != nullptr;
}

void AssetDependenceResource::Clear() {
    m_Record.clear();
}
