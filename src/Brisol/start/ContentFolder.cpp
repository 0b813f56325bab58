/*
 * Lets the game run from a folder of source files by packing bundles in memory when they are asked
 * for. PlayLoose hooks ReadLoose into the resource loader; a request for the index scans the
 * folder into a new ContentFolder, and later requests are answered from it. The constructor
 * collects numbers and sources, Index lists them, and Read gathers the assets of one bundle,
 * either from files or made by the program. Errors go to a callback and the work goes on, so one
 * bad file doesn't stop the rest.
 */
#include "Brisol/start/ContentFolder.h"

#include <set>

#include "Brisol/player/PackItems.h"
#include "Brisol/ui/WindowDesigns.h"
#include "PellorEngine/AnimatorHasID.h"
#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/ResTypeString.h"
#include "PellorEngine/resources/Resource.h"
#include "PellorEngine/scenes/Places.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"

namespace {
namespace fs = std::filesystem;

constexpr std::string_view kEnding = ".brevok";
// In lower case because bundle names are lowered before they are compared.
const std::string kSharedPrefix = LowerCase(ResTypeString::g_DependResFlag);
// The client numbers shared bundles itself, from the first of these on.
constexpr std::uint32_t kSharedIds = 3000, kSharedIdsEnd = 10000;

// KindOf lowers an ending before it looks here. ".xml" is absent, as its root element decides.
constexpr std::pair<std::string_view, AssetKind> kEndings[] = {
    {".png", AssetKind::Texture}, {".jpg", AssetKind::Texture}, {".ogg", AssetKind::Sound},
    {".wav", AssetKind::Sound},   {".glb", AssetKind::Mesh},    {".nav", AssetKind::Navigation},
    {".txt", AssetKind::Text},    {".bytes", AssetKind::Text},
};
constexpr std::pair<std::string_view, AssetKind> kXmlRoots[] = {
    {"object", AssetKind::Object},
    {"material", AssetKind::Material},
    {"animation", AssetKind::Animation},
    {"atlas", AssetKind::Atlas},
};

constexpr const char* kPlaces = "scenes/towns.md";
constexpr const char* kControllers = "ctr_animatorcfg_package";
constexpr std::string_view kMapPrefix = "ltm_map_";
// Each place gets a bundle for each of the first three prefixes, and a painted one for the other
// three as well: six in all.
constexpr std::string_view kPlacePrefixes[] = {ResTypeString::g_SceneCfgPrefix,
                                               ResTypeString::g_TerrainlPrefix,
                                               ResTypeString::g_NavMeshPrefix},
                           kPaintedPrefixes[] = {ResTypeString::g_MaterialPrefix,
                                                 ResTypeString::g_LightMapPrefix, kMapPrefix};

// Decides what FindBundles takes for a bundle: a shared one by its prefix, others by a prefix that
// has a resource type.
bool IsBundleName(std::string_view name) {
    return name.starts_with(kSharedPrefix) || ResInfo::PrefixString2Type(name) != ResType::eRT_UnKnown;
}

/// The movements of a model, as the client must know them before it has loaded.
std::string DescribeController(const ModelData& moves) {
    XmlDocument document;
    XmlElement root = document.MakeRoot("AnimatorControls");
    XmlElement parameters = root.AddChild("AnimatorParms");
    for (const auto& [name, type] :
         {std::pair(AnimatorHasID::g_strState, "Int"), std::pair(AnimatorHasID::g_strComboxParm, "Bool")}) {
        XmlElement parameter = parameters.AddChild("ControlParam");
        parameter.SetAttribute("Name", name);
        parameter.SetAttribute("Type", type);
    }
    // Each clip appears twice, under the same name: with its length among the clips, and as a
    // state that plays just this clip. A clip "run" thus gives a state "run" in "Base Layer".
    XmlElement clips = root.AddChild("AnimClips"), states = root.AddChild("States");
    for (const Clip& clip : moves.clips) {
        XmlElement time = clips.AddChild("AnimParam");
        time.SetAttribute("ClipName", clip.name);
        time.SetAttribute("ClipTime", NumberText(clip.length));
        XmlElement state = states.AddChild("State");
        state.SetAttribute("StateName", clip.name);
        state.SetAttribute("StateMachine", "Base Layer");
        XmlElement motion = state.AddChild("StateInfo");
        motion.SetAttribute("bBlendTree", "False");
        motion.SetAttribute("BlendTreeType", "0");
        motion.AddChild("AnimClipNames").AddChild("Clip").SetAttribute("ClipName", clip.name);
    }
    return document.Save();
}

/// Read anew when the index is asked for, as each start does.
std::unique_ptr<ContentFolder> s_loose;

// Needs s_loose. Bundles in use are read first, by the same function, so shared bundles must not
// refer to each other in a circle. A name that the folder doesn't have gives null.
std::shared_ptr<const Bundle> ReadLooseBundle(const std::string& name) {
    if (!s_loose->Bundles().contains(name)) return nullptr;
    const ContentFolder::Contents contents = s_loose->Read(name);
    std::vector<std::shared_ptr<const Bundle>> uses;  // open until the bundle holds them
    for (const std::string& used : contents.uses) uses.push_back(ReadLooseBundle(used));
    return Bundle::Read(name, WriteBundle(name, contents.mainFile, contents.assets, contents.uses));
}

std::shared_ptr<const Bundle> ReadLoose(const std::string& path) {
    const std::string name = ResInfo::NameOf(path);
    // Until the index has been asked for there is no folder, and other bundles give null.
    if (name != ResInfo::NameOf(GlobleConfig_IP::s_ResInfoFile))
        return s_loose ? ReadLooseBundle(name) : nullptr;
    // Replaces the earlier folder with all it had found, so files added or renamed since then are
    // noticed.
    s_loose = std::make_unique<ContentFolder>(PackageFolder(),
                                              [](const std::string& error) { DebugCustom::LogError(error); });
    StreamWrapper stream;
    std::vector<ResInfo> index = s_loose->Index();
    stream(index);
    return Bundle::Read(
        name, WriteBundle(name, name + ".bytes", {{name + ".bytes", AssetKind::Text, stream.Written()}}));
}

Bytes MakeItemDatabase(const std::string& file) {
    // A file that can't be read is packed like an empty text.
    return PackItems(AsText(ReadFile(file).value_or(Bytes())),
                     [&file](const std::string& error) { DebugCustom::LogError(file + ": " + error); });
}
}  // namespace

// Must be called before the game asks for its index, which is what sets up the folder.
void ContentFolder::PlayLoose() {
    GlobleConfig::m_bLoadRawResource = true;
    Resource::m_ReadSetLocalResource = &ReadLoose;
    s_makeItemDatabase = &MakeItemDatabase;
}

std::vector<fs::path> ContentFolder::FilesOf(const fs::path& folder, bool withFolders) {
    std::vector<fs::path> files;
    // With an error code a missing folder gives an empty list instead of an exception.
    std::error_code missing;
    for (const auto& entry : fs::directory_iterator(folder, missing))
        if (entry.path().filename().string()[0] != '.' && (withFolders || entry.is_regular_file()))
            files.push_back(entry.path());
    // The system lists files in no fixed order. Sorting makes the numbers that IdOf hands out, and
    // the choice between two bundles of one name, the same at each start.
    std::sort(files.begin(), files.end());
    return files;
}

// Goes down into folders, and puts the files of each where the folder itself stood in the order.
std::vector<fs::path> ContentFolder::AllFilesOf(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const fs::path& path : FilesOf(folder, true)) {
        if (!fs::is_directory(path)) {
            files.push_back(path);
            continue;
        }
        const auto below = AllFilesOf(path);
        files.insert(files.end(), below.begin(), below.end());
    }
    return files;
}

ContentFolder::ContentFolder(fs::path folder, OnError onError)
    : m_folder(std::move(folder)), m_onError(std::move(onError)) {
    // The order counts: FindBundles asks for numbers, and the places ask for the shapes of models,
    // which are looked up among the bundles found.
    ReadIds();
    FindBundles(m_folder);
    // The empty file at the end marks a bundle that the program makes; Read goes by it.
    if (fs::exists(m_folder / "ui"))
        m_bundles[kWindowBundle] = {
            "ui/" + std::string(kWindowBundle) + std::string(kEnding), IdOf(kWindowBundle), {}};
    if (fs::exists(m_folder / kPlaces)) AddPlaces();
    // Unlike the windows, this bundle exists only if resources.csv gives it a number.
    if (m_ids.contains(kControllers))
        m_bundles[kControllers] = {
            "models/" + std::string(kControllers) + std::string(kEnding), IdOf(kControllers), {}};
}
ContentFolder::~ContentFolder() = default;

std::string ContentFolder::Text(const fs::path& path) const {
    const auto bytes = ReadFile(path.string());
    // Callers go on with an empty text after the report.
    if (!bytes) m_onError("can't read " + path.string());
    return bytes ? DecodeText(*bytes) : std::string();
}

void ContentFolder::ReadIds() {
    std::set<std::uint32_t> used;
    const std::string ids = Text(m_folder / "resources.csv");
    TextLines lines(ids);
    for (std::string_view line; lines.Next(line);) {
        const auto comma = line.find(',');
        const auto id = ParseNumber<std::uint32_t>(line.substr(0, comma));
        if (!id) continue;  // a heading
        const std::string name = LowerCase(Trim(line.substr(comma + 1)));
        const bool isShared = *id >= kSharedIds && *id < kSharedIdsEnd;
        // The earlier line stands in each case. After "12,mdl_a" a line "12,mdl_b" is reported and
        // left out, and IdOf later finds another number for mdl_b.
        if (isShared || !used.insert(*id).second || !m_ids.emplace(name, *id).second)
            m_onError("resources.csv: " + std::string(line) + ": repeated, or a number from 3000 to 9999");
    }
}

// Gives a name without a number the lowest free one: with 1, 2 and 4 taken it is 3. It is kept in
// memory alone, and so reported as a line to add. Which number a name gets depends on the order of
// the calls.
std::uint32_t ContentFolder::IdOf(const std::string& name) {
    const auto found = m_ids.find(name);
    if (found != m_ids.end()) return found->second;
    std::set<std::uint32_t> used;
    for (const auto& [known, id] : m_ids) used.insert(id);
    std::uint32_t id = 1;
    while (used.contains(id)) ++id;
    m_ids[name] = id;
    m_onError("resources.csv needs the line " + std::to_string(id) + "," + name);
    return id;
}

void ContentFolder::FindBundles(const fs::path& folder) {
    for (const fs::path& file : FilesOf(folder, true)) {
        const std::string name = LowerCase(file.stem().string());
        // A folder with a bundle's name is one bundle as a whole and isn't searched further. Other
        // folders are searched, and other files are ignored.
        if (!IsBundleName(name)) {
            if (fs::is_directory(file)) FindBundles(file);
            continue;
        }
        Source source;
        source.file = file;
        // "models/mdl_house.glb" becomes "models/mdl_house.brevok". For files at the top the
        // relative folder is ".", which lexically_normal removes.
        source.path = LowerCase((fs::relative(folder, m_folder) / name).lexically_normal().string()) +
                      std::string(kEnding);
        // Shared bundles go without a number here, because the client gives them theirs; Index and
        // others know them by the id 0.
        if (!name.starts_with(kSharedPrefix)) source.id = IdOf(name);
        // The name has no ending, so "mdl_a.glb" and "mdl_a.png" in one folder clash. The first
        // one found stays.
        if (!m_bundles.emplace(name, std::move(source)).second) m_onError("two bundles " + name);
    }
}

void ContentFolder::AddPlaces() {
    // The places refer to models by number and need their shapes, so both are handed in as
    // functions. They keep this object's address, which must therefore stay the same.
    const PlaceModels models{[this](const std::string& model) { return IdOf(model); },
                             [this](const std::string& model) { return ShapeOf(model); }};
    m_places = std::make_unique<Places>(Text(m_folder / kPlaces), models, [this](const std::string& error) {
        m_onError(std::string(kPlaces) + ": " + error);
    });
    // Replaces a bundle of the same name that was found as a file.
    const auto add = [this](const std::string& name) {
        m_bundles[name] = {"scenes/" + name + std::string(kEnding), IdOf(name), {}};
    };
    for (const std::string& place : m_places->Files()) {
        for (const std::string_view prefix : kPlacePrefixes) add(std::string(prefix) + place);
        if (m_places->IsPainted(place))
            for (const std::string_view prefix : kPaintedPrefixes) add(std::string(prefix) + place);
    }
}

std::vector<ResInfo> ContentFolder::Index() const {
    std::vector<ResInfo> infos;
    for (const auto& [name, source] : m_bundles) {
        // Shared bundles stay out of the index but can still be read by name.
        if (source.id == 0) continue;
        ResInfo& info = infos.emplace_back();
        info.iType = ResInfo::PrefixString2Type(name);
        info.strUrl = source.path;
        info.strName = name;
        info.nResID = source.id;
    }
    return infos;
}

// An unknown name throws, so callers ask Bundles() first. What has no file and is neither the
// windows nor the controllers can only be a part of a place.
ContentFolder::Contents ContentFolder::Read(const std::string& name) const {
    const Source& source = m_bundles.at(name);
    if (!source.file.empty()) return ReadFiles(name, source);
    return name == kWindowBundle ? ReadWindows() : name == kControllers ? ReadControllers() : ReadPlace(name);
}

std::shared_ptr<const ModelData> ContentFolder::ShapeOf(const std::string& name) const {
    // The entry is made even when there is nothing to read, so a missing or damaged model is tried
    // and reported once. A name asked for before its bundle is known would stay empty, which is
    // why the constructor finds the files first.
    const auto [shape, isNew] = m_shapes.try_emplace(LowerCase(name));
    const auto source = m_bundles.find(shape->first);
    if (isNew && source != m_bundles.end() && source->second.file.extension() == ".glb") {
        shape->second = ReadModel(ReadFile(source->second.file.string()).value_or(Bytes()), name);
        if (!shape->second) m_onError(source->second.file.string() + " is damaged");
    }
    return shape->second;
}

ContentFolder::Contents ContentFolder::ReadControllers() const {
    const std::string main = std::string(kControllers) + ".xml";
    Contents contents{main, {}, {}};
    XmlDocument document;
    XmlElement object = document.MakeRoot("object");
    object.SetAttribute("name", kControllers);
    XmlElement holder = object.AddChild("AnimatorControllerHolder");
    for (const auto& [name, source] : m_bundles) {
        const auto model = source.id == 0 ? nullptr : ShapeOf(name);
        // A model without clips of its own borrows those of the model it names in "moves".
        const auto moves = model && model->clips.empty() ? ShapeOf(model->moves) : model;
        if (!moves || moves->clips.empty()) continue;
        const std::string text = DescribeController(*moves);
        // Named after the model that moves, even where the clips are borrowed, so each model finds
        // its description under its own name.
        contents.assets.push_back({name + ".txt", AssetKind::Text, Bytes(text.begin(), text.end())});
        holder.AddChild("m_animatorCtrls").SetAttribute("value", std::string(kControllers) + "/" + name);
    }
    // Saved last, when the holder has a reference to each description.
    const std::string list = document.Save();
    contents.assets.push_back({main, AssetKind::Object, Bytes(list.begin(), list.end())});
    return contents;
}

ContentFolder::Contents ContentFolder::ReadFiles(const std::string& name, const Source& source) const {
    const bool isFolder = fs::is_directory(source.file);
    Contents contents;
    for (const fs::path& path : isFolder ? AllFilesOf(source.file) : std::vector{source.file}) {
        // Assets in a folder are named by their path within it, a single file by its name alone.
        const fs::path file = isFolder ? fs::relative(path, source.file) : path.filename();
        contents.assets.push_back({file.string(), KindOf(path), ReadFile(path.string()).value_or(Bytes())});
        const bool isXml = file.extension() == ".xml";
        // Looks into the asset just added. It holds for this round only, as adding the next asset
        // may move the earlier ones.
        const std::string_view bytes = AsText(contents.assets.back().bytes);
        if (isXml) FindReferences(path.string(), name, contents, bytes);
        constexpr std::size_t kHeader = 20;  // after which a text stands, and then numbers
        // The search for the zero that ends the text starts behind the header, since the header's
        // own numbers contain zeros.
        if (file.extension() == ".glb")
            FindReferences(path.string(), name, contents, bytes.substr(0, bytes.find('\0', kHeader)));
        // The first file with the bundle's name becomes the main one, but an XML file takes its
        // place: of "mdl_a.glb" and "mdl_a.xml" it is the latter.
        if (LowerCase(file.stem().string()) == name && (contents.mainFile.empty() || isXml))
            contents.mainFile = file.string();
    }
    // Shared bundles need no main file, as others refer to their assets by name.
    if (contents.mainFile.empty() && source.id != 0)
        m_onError(source.file.string() + " has no file named like it");
    return contents;
}

/// The windows that nobody has laid out come from their declarations in the program.
ContentFolder::Contents ContentFolder::ReadWindows() const {
    const fs::path folder = m_folder / "ui";
    const std::string designs = WriteWindowDesigns(folder.string());
    Contents contents{std::string(kWindowBundle) + ".xml", {}, {}};
    contents.assets.push_back({contents.mainFile, AssetKind::Object, Bytes(designs.begin(), designs.end())});
    // Pictures are known by their file name without the folder, so names must differ across all
    // folders below "art".
    for (const fs::path& path : AllFilesOf(folder / "art"))
        contents.assets.push_back(
            {path.filename().string(), KindOf(path), ReadFile(path.string()).value_or(Bytes())});
    return contents;
}

ContentFolder::Contents ContentFolder::ReadPlace(const std::string& name) const {
    const auto isOf = [&name](std::string_view prefix) { return name.starts_with(prefix); };
    // The map's prefix has two underscores and is cut off by its length: "ltm_map_town" gives
    // "town", where a cut after the first underscore would leave "map_town".
    const std::string file = name.substr(isOf(kMapPrefix) ? kMapPrefix.size() : name.find('_') + 1);
    // Makes a bundle of a single asset, which is also its main file.
    const auto one = [&name](const char* ending, AssetKind kind, Bytes bytes) -> Contents {
        return {name + ending, {{name + ending, kind, std::move(bytes)}}, {}};
    };
    const auto text = [](const std::string& xml) { return Bytes(xml.begin(), xml.end()); };
    if (isOf(ResTypeString::g_SceneCfgPrefix))
        return one(".bytes", AssetKind::Text, m_places->Configuration(file));
    if (isOf(ResTypeString::g_NavMeshPrefix))
        return one(".nav", AssetKind::Navigation, m_places->Navigation(file));
    if (isOf(ResTypeString::g_TerrainlPrefix))
        return one(".xml", AssetKind::Object, text(m_places->Terrain(file)));
    if (isOf(ResTypeString::g_MaterialPrefix))
        return one(".xml", AssetKind::Object, text(m_places->Sky(file)));
    if (isOf(kMapPrefix)) return one(".png", AssetKind::Texture, EncodePng(m_places->Map(file)));
    // What is left is the light, which may have several pictures. They are numbered from 0 in the
    // order they come, and the first is the main file, so there must be at least one.
    Contents contents;
    for (const Image& picture : m_places->Light(file)) {
        const std::string part = name + "_" + std::to_string(contents.assets.size()) + ".png";
        contents.assets.push_back({part, AssetKind::Texture, EncodePng(picture)});
    }
    contents.mainFile = contents.assets.front().file;
    return contents;
}

// An XML file is read and parsed for its root: "material" makes it a material, and a root that
// isn't in the table makes it plain data, like an unknown ending.
AssetKind ContentFolder::KindOf(const fs::path& path) const {
    const std::string ending = LowerCase(path.extension().string());
    for (const auto& [known, kind] : kEndings)
        if (ending == known) return kind;
    if (ending != ".xml") return AssetKind::Data;
    XmlDocument document;
    if (!document.Parse(Text(path))) m_onError(path.string() + ": " + document.Error());
    for (const auto& [name, kind] : kXmlRoots)
        if (document.Root().Name() == name) return kind;
    return AssetKind::Data;
}

// Attributes name assets of other bundles as "bundle/asset" or "bundle".
void ContentFolder::FindReferences(const std::string& file, const std::string& bundle, Contents& contents,
                                   std::string_view text) const {
    // Splitting at quotes also gives the text between the values, which does no harm, as only
    // names of known bundles count. From mesh="resdpd_common/rock" come "mesh=" and
    // "resdpd_common/rock", and the part before the slash is the bundle.
    for (std::string_view value : Split(text, '"')) {
        const std::string name = LowerCase(value.substr(0, value.find('/')));
        if (name == bundle || !m_bundles.contains(name)) continue;
        if (name.starts_with(kSharedPrefix)) {
            // Listed once, however often it is named.
            if (std::find(contents.uses.begin(), contents.uses.end(), name) == contents.uses.end())
                contents.uses.push_back(name);
        } else if (value.find('/') != std::string_view::npos) {
            m_onError(file + ": " + std::string(value) +
                      ": what several bundles use belongs into one whose name begins with ResDpd_");
        }
    }
}
