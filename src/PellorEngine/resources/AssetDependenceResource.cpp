#include "PellorEngine/resources/AssetDependenceResource.h"

#include <unordered_map>

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StringHelper.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"

namespace {
std::unordered_map<std::string, std::vector<std::string>> s_names;  // of the used bundles, by the user's path

std::string PathOf(XmlElement element) {
    std::string path = StringHelper::ConvFileName(element.Attribute("Path").value_or(""));
    ReplaceAll(path, "assets/", "");
    return path;
}
}  // namespace

void AssetDependenceResource::LoadResDepend(std::string_view xml) {
    if (GlobleConfig::m_bLoadRawResource || !s_names.empty()) return;
    XmlDocument document;
    if (!document.Parse(xml)) return DebugCustom::LogError("ResDepend.xml: " + document.Error());
    if (document.Root().Name() != "ResDependence") return;
    for (XmlElement user : document.Root()) {
        std::vector<std::string>& names = s_names[PathOf(user)];
        for (XmlElement used : user) {
            const auto info = std::make_shared<ResInfo>();
            info->iType = ResType::eRT_Dependence;
            info->strUrl = PathOf(used);
            info->strName = ResInfo::NameOf(info->strUrl);
            info->strFakeUrl = used.Attribute("FakePath").value_or("");
            info->iSize = ParseNumber<std::int32_t>(used.Attribute("Size").value_or("")).value_or(0);
            ResInfosResource::AddDependResInfo(info);
            names.push_back(info->strName);
        }
    }
}

std::vector<ResInfoPtr> AssetDependenceResource::GetDepends(const std::string& path) {
    std::vector<ResInfoPtr> infos;
    if (const auto found = s_names.find(path); found != s_names.end())
        for (const std::string& name : found->second)
            if (ResInfoPtr info = ResInfosResource::GetResInfo(name)) infos.push_back(std::move(info));
    return infos;
}

void AssetDependenceResource::Clear() {
    s_names.clear();
}
