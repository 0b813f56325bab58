/*
 * Sends each request to the ResourceManager of the resource's kind. Init makes one manager for
 * each row of kKinds and hooks Update into the late phase of the frames, through which the
 * managers run callbacks and clean up. Requests by id or name first fetch a descriptor from
 * ResInfosResource; its iType then picks the slot in s_managers. Before Init and after UnLoadAll
 * the slots are empty: loading gives none with a line in the log, and releasing does nothing.
 */
#include "PellorEngine/resources/ResourceManagerFactory.h"

#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/SingletonManager.h"
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/Holders.h"
#include "PellorEngine/resources/LauncherCfg.h"
#include "PellorEngine/resources/LightMapResource.h"
#include "PellorEngine/resources/NavMeshResource.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManager.h"
#include "PellorEngine/resources/SkinnedCompenontResource.h"
#include "PellorEngine/resources/UIResource.h"
#include "PellorEngine/resources/VersionResource.h"
#include "PellorEngine/sound/SoundResource.h"
#include "Utilites/DebugCustom.h"
#include "platform/TypeName.h"

namespace {
// ResourceKind::create is a plain function pointer, so the class to build is a template argument:
// each instance is a function of its own with the right signature.
template <typename Kind = Resource>
ResourcePtr Make(ResInfoPtr info) {
    return std::make_shared<Kind>(std::move(info));
}
// The readers are template arguments for the same reason: a function pointer has no room to carry
// them along.
template <TextResource::Read Read, TextResource::ReadLoose ReadLoose = nullptr>
ResourcePtr Text(ResInfoPtr info) {
    return std::make_shared<TextResource>(std::move(info), Read, ReadLoose);
}

constexpr float kForever = ResourceKind::kForever;
constexpr ResLoadPriority kLowest = ResLoadPriority::eRLP_Lowest;
constexpr ResLoadPriority kHigh = ResLoadPriority::eRLP_High;
constexpr ResLoadPriority kHighest = ResLoadPriority::eRLP_Highest;

// The columns are type, maker, cache seconds, priority and callback pause. What a row leaves out
// takes the default of ResourceKind: eRT_Tex stays 60 seconds, with normal priority and no pause.
// Most texts have short times, since their reader has taken the content in and the resource itself
// is hardly needed afterwards. The order of the rows has no effect, because RegManager finds the
// slot by the type.
constexpr ResourceKind kKinds[] = {
    {ResType::eRT_MainVersionInfo, Text<MainVersionResource::Read>, 1, kHighest},
    {ResType::eRT_VersionInfo, Text<VersionResource::Read>, kForever, kHighest},
    {ResType::eRT_PatchVersionFileList, Text<PathchFileList::Read>, 1, kHighest},
    {ResType::eRT_SingleFileCfg, Text<SingleFileCfg::ReadAndKeep>, 0.1f, kHighest},
    {ResType::eRT_launch_ini, Text<LauncherINI::ReadAndKeep>, 0.1f, kHighest},
    {ResType::eRT_launch_serverlist, Text<LauncherServerList::Keep>, 0.1f, kHighest},
    {ResType::eRT_launch_verlog, Text<LauncherVerLog::Read>, 0.1f, kHighest},

    {ResType::eRT_ResInfos, Text<ResInfosResource::Read>, 1, kHighest},
    {ResType::eRT_CsvList, Text<ReadTablesPack, ReadLooseTables>, 0.1f, kHighest},
    {ResType::eRT_IniRes, Text<ReadIniPack, ReadLooseIni>, 0.1f, kHighest},
    {ResType::eRT_XMLRes, Text<ReadXmlPack, ReadLooseXml>, 0.1f, kHighest},
    {ResType::eRT_QuestRes, Text<ReadQuestPack, ReadLooseQuests>, kForever, kHighest},
    {ResType::eRT_ConfigRes, Text<ReadScriptPack, ReadLooseScripts>, 0.1f, kHighest},
    {ResType::eRT_uLuaRes, Text<ReadULuaPack, ReadLooseULua>, 0.1f, kHighest},

    {ResType::eRT_Dependence, Make<AssetDependenceResource>, 30, kHighest},
    {ResType::eRT_Model, Make<>, 30, kLowest},
    {ResType::eRT_Material, Make<>, kForever, kHigh},
    {ResType::eRT_Tex, Make<ResourceOf<AssetKind::Texture>>, 60},
    {ResType::eRT_Effect, Make<>, 180, kHigh},
    {ResType::eRT_AnimationClip, Make<>, 60},
    {ResType::eRT_SceneAnim, Make<>, kForever, kLowest},
    {ResType::eRT_Terrain, Make<>, 180, kHigh},
    {ResType::eRT_SceneCfg, Make<>, 180, kHigh},
    {ResType::eRT_LightMap, Make<LightMapResource>, 60},
    {ResType::eRT_Bone, Make<>, 60, kHigh, 0.05f},
    {ResType::eRT_SkinnedCompenont, Make<SkinnedCompenontResource>, 60, kHigh},
    {ResType::eRT_AttachCompenont, Make<>, 60, kHigh},
    {ResType::eRT_UI, Make<UIResource>, 60, kHigh},
    {ResType::eRT_Sound, Make<SoundResource>, 60, kHighest},
    {ResType::eRT_NavMeshData, Make<NavMeshResource>, 1},
    {ResType::eRT_AnimatorControlHelper, Make<>, kForever, kHighest},
    {ResType::eRT_StateMachineRes, Make<>, kForever, kHighest},
    {ResType::eRT_MeshCookData, Make<>, 30, kHighest},
};

// Shared, because a callback may let go of all managers while one of them runs. Never destroyed: at exit the
// scene is gone first.
using Managers = std::array<std::shared_ptr<ResourceManager>, static_cast<std::size_t>(ResType::eRT_Max)>;
// One slot for each ResType, by its number; null where the kind has no manager.
Managers& s_managers = *new Managers;

// Returns a copy of the pointer, so the manager outlives the caller's use even when its slot is
// emptied meanwhile. A type outside the array gives none; a negative one becomes a huge index and
// is caught as well.
std::shared_ptr<ResourceManager> GetManager(ResType type) {
    const auto index = static_cast<std::size_t>(type);
    return index < s_managers.size() ? s_managers[index] : nullptr;
}

std::string PrintAll(bool isUnused) {
    std::string text;
    for (const auto& manager : s_managers)
        if (manager) text += manager->PrintResources(isUnused);
    return text;
}
}  // namespace

void ResourceManagerFactory::Init() {
    // Also fills the slots again after UnLoadAll; managers that exist are kept with their
    // resources.
    for (const ResourceKind& kind : kKinds) RegManager(kind);
    static bool s_inFrames = false;
    // The frame hook is added only once per run. A second one would call Update twice in a frame.
    if (std::exchange(s_inFrames, true)) return;
    RegisterHolders();
    SingletonManager::GetInstance()->AddLatePhases({}, &ResourceManagerFactory::Update, {});
}

void ResourceManagerFactory::RegManager(const ResourceKind& kind) {
    // A type outside the array throws std::out_of_range here, unlike in GetManager.
    std::shared_ptr<ResourceManager>& manager = s_managers.at(static_cast<std::size_t>(kind.type));
    if (!manager) manager = std::make_shared<ResourceManager>(kind);
}

ResourcePtr ResourceManagerFactory::LoadResource(std::uint32_t id, ResourceLoadedCallBack callback) {
    const ResInfoPtr info = ResInfosResource::GetResInfo(id);
    return info ? LoadResource(info, std::move(callback)) : nullptr;
}

ResourcePtr ResourceManagerFactory::LoadResource(std::string_view name, ResourceLoadedCallBack callback) {
    const ResInfoPtr info = ResInfosResource::GetResInfo(name);
    return info ? LoadResource(info, std::move(callback)) : nullptr;
}

ResourcePtr ResourceManagerFactory::LoadResource(const ResInfoPtr& info, ResourceLoadedCallBack callback) {
    // Without a manager for the kind the callback is dropped, so the caller has to look at the
    // result.
    if (const auto manager = GetManager(info->iType)) return manager->LoadResource(info, std::move(callback));
    DebugCustom::LogError("not found right res type " + std::string(EnumName(info->iType)));
    return nullptr;
}

void ResourceManagerFactory::UnLoadResource(const ResourcePtr& resource, bool bKeep) {
    if (!resource) return;
    // When the kind's manager is gone there is no count left to lower, so a late release passes
    // quietly.
    if (const auto manager = GetManager(resource->GetResInfo()->iType))
        manager->UnLoadResource(resource, bKeep);
}

// Only looks: it neither starts a loading nor adds a reference. No descriptor, no manager and an
// unknown resource all give false.
bool ResourceManagerFactory::IsLoaded(const ResInfoPtr& info) {
    const auto manager = info ? GetManager(info->iType) : nullptr;
    const ResourcePtr resource = manager ? manager->GetResourceRef(info->nResID) : nullptr;
    return resource && resource->IsLoaded();
}

int ResourceManagerFactory::GetRefCount(const ResInfoPtr& info) {
    const auto manager = info ? GetManager(info->iType) : nullptr;
    return manager ? manager->GetRef(info->nResID) : 0;
}

float ResourceManagerFactory::GetLoadingPercent(const ResInfoPtr& info) {
    const auto manager = info ? GetManager(info->iType) : nullptr;
    return manager ? manager->GetLoadingPercent(info->nResID) : 0;
}

void ResourceManagerFactory::UnRegManager(ResType type) {
    // The manager goes at once unless somebody still holds a copy of the pointer, as Update does
    // while a callback of that kind runs; then it goes when that call returns.
    s_managers.at(static_cast<std::size_t>(type)) = nullptr;
}

std::string ResourceManagerFactory::PrintResources() {
    return PrintAll(false);
}
std::string ResourceManagerFactory::PrintUnLoadResources() {
    return PrintAll(true);
}

void ResourceManagerFactory::DestroyAllUnloadedResource() {
    bool isAny = false;
    // The |= has no short cut, so each manager gets its turn even after one has found something.
    // Dependencies that lose their last holder go along, also those of a kind whose turn is over,
    // save the ones still loading or kept forever.
    for (const auto& manager : s_managers) isAny |= manager && manager->DestroyAllUnloadedResource();
    if (isAny) DebugCustom::Log("Res GC");
}

void ResourceManagerFactory::UnLoadAll() {
    // The loader comes first, since it was handed callbacks into the managers that the next line
    // lets go of.
    DownLoadHelperManager::GetInstance()->Clear();
    s_managers = {};
    ResInfosResource::Clear();
    AssetDependenceResource::Clear();
}

void ResourceManagerFactory::Update(const FrameTime& time) {
    // Goes by index and holds a copy of each pointer, because a callback may empty the slots in
    // the middle of the loop. Each manager runs at most one callback, so several kinds can have
    // theirs in the same frame.
    for (std::size_t i = 0; i < s_managers.size(); ++i)
        if (const auto manager = s_managers[i]) manager->Update(time);
}
