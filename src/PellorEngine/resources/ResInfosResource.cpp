/*
 * Keeps the resource index in two maps that share their descriptors, so a change made through an
 * id is also seen through the name. Read comes first: AddDependResInfo computes new ids from the
 * count that Read leaves.
 */
#include "PellorEngine/resources/ResInfosResource.h"

#include <unordered_map>

#include "PellorEngine/resources/DownLoadFileList.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StreamWrapper.h"
#include "Utilites/StringHelper.h"
#include "platform/Numbers.h"

namespace {
std::unordered_map<std::uint32_t, ResInfoPtr> s_byId;
std::unordered_map<std::string, ResInfoPtr> s_byName;
std::size_t s_count = 0;  // of the index file

template <typename Map, typename Key>
ResInfoPtr Find(const Map& map, const Key& key) {
    const auto found = map.find(key);
    if (found == map.end()) return nullptr;
    // Asked at each lookup, not once in Read, so a file that joins the list later counts too. The
    // change stays in the shared descriptor.
    if (DownLoadFileList::Instance()->HasFile(found->second->strName)) found->second->LoadFromServer();
    return found->second;
}
}  // namespace

bool ResInfosResource::Read(ByteView file) {
    StreamWrapper stream(file);
    std::vector<ResInfo> infos;
    stream(infos);
    if (!stream.Ok()) DebugCustom::LogError("The resource index is damaged");
    if (!stream.Ok() || infos.empty()) return false;
    for (ResInfo& record : infos) {
        // The maps are filled independently: a second record with a used id but a new name is
        // still found by that name.
        const auto info = std::make_shared<ResInfo>(std::move(record));
        if (!s_byId.emplace(info->nResID, info).second)
            DebugCustom::LogError("same res id---" + NumberText(info->nResID));
        if (!s_byName.emplace(info->strName, info).second)
            DebugCustom::LogError("same res name---" + info->strName);
    }
    s_count = s_byId.size();
    return true;
}

ResInfoPtr ResInfosResource::GetResInfo(std::uint32_t id) {
    ResInfoPtr info = Find(s_byId, id);
    if (!info) DebugCustom::LogError("not found in res ID : " + NumberText(id));
    return info;
}

ResInfoPtr ResInfosResource::GetResInfo(std::string_view name, bool bIgnoreNull) {
    ResInfoPtr info = Find(s_byName, StringHelper::ConvFileName(name));
    if (!info && !bIgnoreNull) DebugCustom::LogError("not found in res: " + std::string(name));
    return info;
}

std::size_t ResInfosResource::GetResCount() {
    return s_byId.size();
}

void ResInfosResource::AddDependResInfo(const ResInfoPtr& info) {
    const auto [found, added] = s_byName.emplace(info->strName, info);
    if (!added && found->second->strUrl != info->strUrl)
        DebugCustom::LogError("存在同样的文件名，一定要修改文件名！！！！" + info->strUrl + " " +
                              found->second->strUrl);
    // The descriptor already there stays, and the one passed in gets no id.
    if (!added) return;
    // The new name is already in the size, hence the - 1. With 100 indexed resources of distinct
    // ids and names, the first added bundle gets 3000 + 2 * 100 - 100 = 3100 and the next 3102.
    info->nResID = static_cast<std::uint32_t>(3000 + 2 * (s_byName.size() - 1) - s_count);
    s_byId.emplace(info->nResID, info);
}

void ResInfosResource::Clear() {
    s_byId.clear();
    s_byName.clear();
    s_count = 0;
}
