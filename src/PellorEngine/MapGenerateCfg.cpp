/*
 * Keeps the kinds of generated maps, which stand as m_AutoGenMapInfo elements in start/root.xml,
 * changes them and makes maps from them. Changes are made in the text of that file, so that
 * everything around the element stays as it is: FindKind finds the element, Set or Write gives its
 * new form and Put joins it in. Init comes first and loads the tables and kinds from which the
 * getters answer. What is saved to root.xml is read back by UpdateAutoSceneCfg, while TryOut
 * changes the kinds in memory alone.
 */
#include "PellorEngine/MapGenerateCfg.h"

#include <filesystem>

#include "MapGenerator/MapGenerator.h"
#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/GlobleConfig.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/draw/Image.h"
#include "platform/io/Files.h"

namespace {

constexpr std::string_view kEnd = "</m_AutoGenMapInfo>";

/// Changes an attribute of the element that the text begins with.
void Set(std::string& element, const MapSetting& setting) {
    const auto& [name, value] = setting;
    const std::string before = name + "=\"";
    // The opening tag bounds the search, so attributes of elements further in are left alone.
    // Without a match find gives npos, which isn't below end, and the loop stops.
    const std::size_t end = element.find('>');
    for (std::size_t at = element.find(before); at < end; at = element.find(before, at + 1)) {
        if (element[at - 1] != ' ' && element[at - 1] != '\n') continue;  // the end of a longer name
        const std::size_t from = at + before.size();
        element.replace(from, element.find('"', from) - from, value);
        return;
    }
    // The element has no such attribute yet, so it becomes the last one in the opening tag.
    element.insert(end, " " + before + value + "\"");
}

// Reads the element as part of a small object tree and takes any line that is logged meanwhile as
// a fault.
bool IsSound(const std::string& element) {
    RegisterComponent<AutoSceneMapInfos>();
    std::vector<LogCapture::Line> faults;
    {
        const LogCapture log;
        SceneObject* object = ReadObjectTree(
            "<object><AutoSceneMapInfos>" + element + "</AutoSceneMapInfos></object>", "the new settings");
        if (object) SceneObject::DestroyNow(object);
        faults = log.Lines();
    }
    // Logged after the capture has ended, or these lines would land in it again.
    for (const LogCapture::Line& fault : faults) LogError(fault.text);
    return faults.empty();
}

/// Where the element of a kind begins and ends.
std::optional<std::pair<std::size_t, std::size_t>> FindKind(std::string_view rootScene,
                                                            std::string_view kind) {
    // The quote behind the name keeps Cave from matching Cave2. The name has to be the first
    // attribute, one space behind the tag's name. If nothing is found, the second search starts at
    // npos and fails too.
    const std::size_t begin = rootScene.find("<m_AutoGenMapInfo name=\"" + std::string(kind) + "\""),
                      end = rootScene.find(kEnd, begin);
    if (begin != rootScene.npos && end != rootScene.npos) return std::pair(begin, end + kEnd.size());
    LogError("there is no kind of map " + std::string(kind));
    return std::nullopt;
}

/// In place of the old element, or as one of its own behind it.
std::string Put(std::string_view rootScene, std::pair<std::size_t, std::size_t> old, bool isNew,
                const std::string& element) {
    const auto [begin, after] = old;
    // In the first line rfind gives npos, and npos + 1 is 0, the start of the text.
    const std::size_t line = rootScene.rfind('\n', begin) + 1;  // the new one begins in the same column
    const std::string before =
        isNew ? std::string(rootScene.substr(0, after)) + "\n" + std::string(begin - line, ' ')
              : std::string(rootScene.substr(0, begin));
    return before + element + std::string(rootScene.substr(after));
}

/// The scene's component, without all the others.
std::vector<AutoGenMapInfo> ReadKinds(std::string_view rootScene) {
    RegisterComponent<AutoSceneMapInfos>();
    const LogCapture otherComponents;  // they aren't known to everybody who asks
    SceneObject* root = ReadObjectTree(rootScene, "root.xml");
    const AutoSceneMapInfos* infos = root ? root->GetBelow<AutoSceneMapInfos>() : nullptr;
    // Copied, because the component goes away with the tree.
    std::vector<AutoGenMapInfo> kinds = infos ? infos->m_AutoGenMapInfo : std::vector<AutoGenMapInfo>();
    if (root) SceneObject::DestroyNow(root);
    return kinds;
}

// Puts the kind into an object of its own, writes that as text and cuts the element out. The
// answer is empty if the element isn't found there.
std::string Write(const AutoGenMapInfo& kind) {
    SceneObject* object = SceneObject::Create("kind");
    object->Add<AutoSceneMapInfos>()->m_AutoGenMapInfo = {kind};
    const std::string text = WriteObjectTree(*object);
    SceneObject::DestroyNow(object);
    const std::size_t begin = text.find("<m_AutoGenMapInfo"), end = text.find(kEnd, begin);
    return end == text.npos ? "" : text.substr(begin, end + kEnd.size() - begin);
}

}  // namespace

// Gives the changed text of the whole root scene and leaves the file alone; nothing if the kind is
// unknown or the changed element has faults. A different name among the settings makes a new kind:
// changing Cave with the name Cave2 leaves Cave as it was and puts Cave2 behind it.
std::optional<std::string> SaveAutoSceneCfg(std::string_view rootScene, std::string_view kind,
                                            std::span<const MapSetting> settings) {
    const auto old = FindKind(rootScene, kind);
    if (!old) return std::nullopt;
    std::string element(rootScene.substr(old->first, old->second - old->first));
    bool isNew = false;
    for (const MapSetting& setting : settings) {
        Set(element, setting);
        isNew |= setting.first == "name" && setting.second != kind;
    }
    if (!IsSound(element)) return std::nullopt;
    return Put(rootScene, *old, isNew, element);
}

MapGenerateCfg::MapGenerateCfg(std::string content, std::vector<ResInfo> resources)
    : m_content(std::move(content)), m_resources(std::move(resources)) {}
MapGenerateCfg::~MapGenerateCfg() = default;

// Reads the file anew at each call, so changes made elsewhere are seen. A missing file gives an
// empty text, in which FindKind finds nothing.
std::string MapGenerateCfg::RootScene() const {
    const auto file = ReadFile(m_content + "/start/root.xml");
    return file ? std::string(AsText(*file)) : "";
}

bool MapGenerateCfg::Init() {
    // Once both tables are there, later calls read nothing, even if no kind was found the first
    // time; UpdateAutoSceneCfg is the one that looks again.
    if (sceneCSV && allCsvInfo) return !m_cfgNames.empty();
    if (!sceneCSV) {
        sceneCSV = std::make_unique<SceneInfo>();
        sceneCSV->Load(m_content + "/tables/Scene.csv");
        for (const SceneData& scene : sceneCSV->Rows())
            if (scene.m_bAutoGenerateMap) m_lstScenes.push_back(std::to_string(scene.nMapID));
    }
    if (!allCsvInfo) {
        allCsvInfo = std::make_unique<CsvAllResInfo>();
        for (const ResInfo& resource : m_resources) allCsvInfo->Add(std::make_shared<ResInfo>(resource));
        // The entries have the form id|name, which GetResIndex relies on.
        for (const ResInfoPtr& resource : allCsvInfo->m_lstResinfo)
            if (resource->strName.find("mdl_") != std::string::npos)
                m_lstResInfo.push_back(std::to_string(resource->nResID) + "|" + resource->strName);
        // Goes through allCsvInfo, so the table must be filled by now.
        FilterLayerTexture();
    }
    return UpdateAutoSceneCfg();
}

void MapGenerateCfg::FilterLayerTexture() {
    m_allLayerTexture.clear();
    m_allLayerTextureName.clear();
    for (const ResInfoPtr& resource : allCsvInfo->m_lstResinfo) {
        if (resource->iType != ResType::eRT_LightMap ||
            resource->strName.find("ltm_layer_") == std::string::npos)
            continue;
        // Where two resources share a name, the later one takes the place in the map, while the
        // list of names gets both.
        m_allLayerTexture[resource->strName] = resource;
        m_allLayerTextureName.push_back(resource->strName);
    }
}

bool MapGenerateCfg::UpdateAutoSceneCfg() {
    // The whole list is replaced, even by an empty one when the file can't be read. Pointers from
    // GetAutoGenMapInfo are no longer good after this, and what TryOut put there is gone.
    m_AutoGenMapInfo = ReadKinds(RootScene());
    m_cfgNames.clear();
    for (const AutoGenMapInfo& kind : m_AutoGenMapInfo) m_cfgNames.push_back(kind.name);
    return !m_cfgNames.empty();
}

void MapGenerateCfg::InitAllCsvTable() const {
    // This is a static setting and isn't set back here, so it reaches beyond this object although
    // the method is const.
    GlobleConfig::m_bLoadRawResource = true;
    ReadLooseTables(m_content);
}

const SceneData* MapGenerateCfg::GetSceneInfo(std::int32_t id) const {
    return sceneCSV ? sceneCSV->GetSceneData(static_cast<std::uint32_t>(id)) : nullptr;
}
// The pointer leads into m_AutoGenMapInfo and holds until TryOut or UpdateAutoSceneCfg replaces
// that list.
const AutoGenMapInfo* MapGenerateCfg::GetAutoGenMapInfo(std::string_view name) const {
    const auto found = std::find_if(m_AutoGenMapInfo.begin(), m_AutoGenMapInfo.end(),
                                    [name](const AutoGenMapInfo& kind) { return kind.name == name; });
    return found == m_AutoGenMapInfo.end() ? nullptr : &*found;
}
ResInfoPtr MapGenerateCfg::GetResInfo(const std::string& layerTexture) const {
    const auto found = m_allLayerTexture.find(layerTexture);
    return found == m_allLayerTexture.end() ? nullptr : found->second;
}
// The map's keys are names, so an id means going through the entries. Null for a resource that
// isn't a layer texture, even if allCsvInfo has it.
ResInfoPtr MapGenerateCfg::GetResInfo(std::int32_t layerTexture) const {
    for (const auto& [name, resource] : m_allLayerTexture)
        if (resource->nResID == static_cast<std::uint32_t>(layerTexture)) return resource;
    return nullptr;
}
int MapGenerateCfg::GetResIndex(std::int32_t id) const {
    // The bar ends the number, so 12 doesn't match an entry that begins with 123|.
    const std::string begin = std::to_string(id) + "|";
    const auto found = std::find_if(m_lstResInfo.begin(), m_lstResInfo.end(),
                                    [&begin](const std::string& entry) { return entry.starts_with(begin); });
    return found == m_lstResInfo.end() ? -1 : static_cast<int>(found - m_lstResInfo.begin());
}

std::optional<std::string> MapGenerateCfg::TryOut(std::string_view kind,
                                                  std::span<const MapSetting> settings) {
    const auto text = ::SaveAutoSceneCfg(RootScene(), kind, settings);
    if (!text) return std::nullopt;
    // The file stays as it was, and so does m_cfgNames; the next UpdateAutoSceneCfg brings back
    // the saved kinds.
    m_AutoGenMapInfo = ReadKinds(*text);
    // The name under which GetAutoGenMapInfo finds the result: the last one among the settings, or
    // the old one.
    std::string name(kind);
    for (const MapSetting& setting : settings)
        if (setting.first == "name") name = setting.second;
    return name;
}

bool MapGenerateCfg::SaveAutoSceneCfg(std::string_view kind, std::span<const MapSetting> settings) {
    const auto text = ::SaveAutoSceneCfg(RootScene(), kind, settings);
    // Each step needs the one before it: faulty settings write nothing, and a failed write leaves
    // the kinds in memory untouched.
    return text && WriteFile(m_content + "/start/root.xml", AsBytes(*text)) && UpdateAutoSceneCfg();
}

bool MapGenerateCfg::SaveRenderSetting(std::string_view kind, const std::string& name,
                                       const Lighting& light) {
    const std::string rootScene = RootScene();
    // The values come from memory and the place from the file, so what TryOut changed in this kind
    // is saved along with the light.
    const AutoGenMapInfo* known = GetAutoGenMapInfo(kind);
    const auto old = FindKind(rootScene, kind);
    if (!known || !old) return false;
    AutoGenMapInfo record = *known;
    record.name = name;
    record.m_RenderInfo.Save(light);
    record.m_lightData.clear();
    // The old lights are gone by now, so the record has one light at most, and none if SaveLight
    // gives false.
    if (LightInfo sun; sun.SaveLight(light)) record.m_lightData.push_back(sun);
    const std::string text = Put(rootScene, *old, name != kind, Write(record));
    return WriteFile(m_content + "/start/root.xml", AsBytes(text)) && UpdateAutoSceneCfg();
}

bool MapGenerateCfg::SaveSceneInfo(std::int32_t scene, const std::string& kind) {
    // Null before Init, as there is no table yet. Both the row and the kind must be known before
    // anything is changed.
    SceneData* data = sceneCSV ? sceneCSV->Change(static_cast<std::uint32_t>(scene)) : nullptr;
    const AutoGenMapInfo* info = GetAutoGenMapInfo(kind);
    if (!data || !info) return false;
    data->m_bAutoGenerateMap = true;
    data->m_strAutoSceneCfgName = kind;
    data->m_AutoGenMapType = info->m_autoSceneCfgInfo.Is2DDungeon ? eScene_AutoGenMapType::eAutoGenMapType_2D
                                                                  : eScene_AutoGenMapType::eAutoGenMapType_3D;
    return sceneCSV->Save();
}

// Needs Init to have run, for the models are looked up in allCsvInfo. Flat dungeons and unknown
// kinds give false, and the generator isn't touched.
bool MapGenerateCfg::UpdateScene(std::string_view name, std::uint32_t seed, MapGenerator& mapGen) const {
    const AutoGenMapInfo* kind = GetAutoGenMapInfo(name);
    if (!kind || kind->m_autoSceneCfgInfo.Is2DDungeon) return false;
    // A copy, since sorting the border lists below changes it and the stored kind must stay as it
    // is.
    AutoSceneCfgInfo cfg = kind->m_autoSceneCfgInfo;
    std::vector<std::string> pictures;
    if (const ResInfoPtr layers = GetResInfo(kind->m_iLayerTextureResID)) {
        std::error_code error;
        // With the error code a folder that isn't there gives no pictures instead of an exception.
        for (const auto& file :
             std::filesystem::directory_iterator(m_content + "/scenes/" + layers->strName, error))
            if (file.path().extension() == ".png") pictures.push_back(file.path().string());
    }
    // A folder is listed in no particular order, while the sizes are handed over by place. The
    // order is that of text: 10.png comes before 2.png.
    std::sort(pictures.begin(), pictures.end());
    std::vector<glm::ivec2> sizes;
    // A picture that can't be decoded is left out, so the sizes behind it move up by one.
    for (const std::string& file : pictures)
        if (const auto picture = DecodePng(ReadFile(file).value_or(Bytes()), file))
            sizes.emplace_back(picture->width, picture->height);
    mapGen.Meshes().SetLayerData(sizes, cfg.m_lstHeightCmp);

    for (const auto& group : cfg.BorderGroupResIDs)
        for (const std::int32_t id : group.ResIDs) {
            const auto resource = allCsvInfo->m_mapIDResInfo.find(static_cast<std::uint32_t>(id));
            // Takes what GetResBounds finds, but only the yes or no counts: a model whose bounds
            // are already known isn't read again.
            Box known;
            if (resource == allCsvInfo->m_mapIDResInfo.end() || MapGenerator::GetResBounds(id, known))
                continue;
            const std::string file = m_content + "/models/" + resource->second->strName + ".glb";
            if (const auto model = ReadModel(ReadFile(file).value_or(Bytes()), file))
                MapGenerator::SetResBounds(id, model->bounds);
        }
    // Sorted before CreateMap, so that it and UpdateBoaderGameObjects are given the same sorted
    // lists.
    cfg.SortBorderRes();
    mapGen.CreateMap(cfg, seed);
    mapGen.Meshes().UpdateBoaderGameObjects(cfg);
    return true;
}
