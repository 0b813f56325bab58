// Makes what players get out of the content folder (content/README.md describes both):
//     packer CONTENT OUT            the next full version
//     packer CONTENT OUT --patch    the next patch of the version that OUT holds
// The same content always gives the same bytes.
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <set>

#include "FontCutter.h"
#include "Items.h"
#include "Places.h"

#include "Brisol/tables/AllTableDefines.h"
#include "Brisol/ui/WindowDesigns.h"
#include "PellorEngine/resources/ResInfo.h"
#include "Utilites/AESHelper.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Crypto.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"
#include "platform/draw/Image.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"

namespace {
namespace fs = std::filesystem;

constexpr const char* kTitleFont = "/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Bold.ttf";
constexpr std::string_view kEnding = ".brevok";
constexpr std::string_view kSharedPrefix = "resdpd_";
// The client numbers shared bundles itself, from the first of these on.
constexpr std::uint32_t kSharedIds = 3000, kSharedIdsEnd = 10000;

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

bool IsBundleName(std::string_view name) {
    return name.starts_with(kSharedPrefix) || ResInfo::PrefixString2Type(name) != ResType::eRT_UnKnown;
}

std::vector<fs::path> FilesOf(const fs::path& folder, bool withFolders = false) {
    std::vector<fs::path> files;
    std::error_code missing;
    for (const auto& entry : fs::directory_iterator(folder, missing))
        if (entry.path().filename().string()[0] != '.' && (withFolders || entry.is_regular_file()))
            files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    return files;
}
std::vector<fs::path> AllFilesOf(const fs::path& folder) {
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

/// A file of a configuration pack, written field by field.
class Pack {
public:
    template <typename T>
    void Number(T value) {
        Writer(m_bytes).Put(value);
    }
    void Count(std::size_t count) { Number(static_cast<std::int32_t>(count)); }
    void Raw(ByteView bytes) { Writer(m_bytes).PutBytes(bytes); }
    void Text(std::string_view text) {
        Count(text.size());
        Raw(AsBytes(text));
    }
    void Secret(std::string_view text) { Text(AESHelper::AESEncrypt(text)); }
    /// With its length before it, for readers that skip it.
    void SecretToSkip(std::string_view text) {
        const std::string cipher = AESHelper::AESEncrypt(text);
        Count(cipher.size() + sizeof(std::int32_t));
        Text(cipher);
    }
    const Bytes& Done() const { return m_bytes; }

private:
    Bytes m_bytes;
};

class Packer {
public:
    Packer(fs::path content, fs::path out, bool patch)
        : m_content(std::move(content)), m_out(std::move(out)), m_patching(patch) {}

    bool Run(const fs::path& program) {
        ReadState();
        const std::string stamp = Stamp(program);
        if (stamp == m_stamp && fs::exists(m_out / "package")) return true;
        m_stamp = stamp;
        ReadSettings();
        if (m_ok) FindBundles(m_content);
        if (m_ok) MakeBundles();
        if (m_ok) MakeControllers();
        if (m_ok) MakeWindows();
        if (m_ok) MakePlaces();
        if (m_ok) Publish();
        if (m_ok) WriteState();
        return m_ok;
    }

private:
    struct Resource {
        std::string path;  // below the package or the server's folder
        fs::path source;
        std::uint32_t id = 0;
        Bytes bytes;
        std::vector<std::string> uses;
    };
    /// What is known of a file that was published.
    struct Published {
        std::string digest;
        std::size_t size = 0;
        int patch = 0;  // that brought it
    };

    void Fail(const std::string& error) {
        std::cerr << error << "\n";
        m_ok = false;
    }
    std::string Read(const fs::path& path) {
        const auto bytes = ReadFile(path.string());
        if (!bytes) Fail("can't read " + path.string());
        return bytes ? DecodeText(*bytes) : std::string();
    }
    XmlDocument ReadXml(const fs::path& path) {
        XmlDocument document;
        if (!document.Parse(Read(path))) Fail(path.string() + ": " + document.Error());
        return document;
    }

    // One digest over names, sizes and times, so that a run without changes ends at once.
    std::string Stamp(const fs::path& program) const {
        std::string text;
        auto files = AllFilesOf(m_content);
        files.push_back(program);
        for (const fs::path& file : files)
            text += file.string() + " " + std::to_string(fs::file_size(file)) + " " +
                    std::to_string(fs::last_write_time(file).time_since_epoch().count()) + "\n";
        return Md5(AsBytes(text));
    }

    fs::path StateFile() const { return m_out / "packed.xml"; }
    void ReadState() {
        const auto bytes = ReadFile(StateFile().string());
        XmlDocument document;
        if (!bytes || !document.Parse(AsText(*bytes))) return;
        const XmlElement root = document.Root();
        const auto number = [](XmlElement element, std::string_view name) {
            return ParseNumber<int>(element.Attribute(name).value_or("")).value_or(0);
        };
        m_stamp = root.Attribute("stamp").value_or("");
        m_lastMain = number(root, "main");
        m_lastPatch = number(root, "patch");
        for (XmlElement file : root)
            m_published[std::string(file.Attribute("path").value_or(""))] = {
                std::string(file.Attribute("digest").value_or("")),
                static_cast<std::size_t>(number(file, "size")), number(file, "patch")};
    }
    void WriteState() const {
        XmlDocument document;
        XmlElement root = document.MakeRoot("packed");
        root.SetAttribute("stamp", m_stamp);
        root.SetAttribute("main", std::to_string(m_main));
        root.SetAttribute("patch", std::to_string(m_patch));
        for (const auto& [path, file] : m_published) {
            XmlElement element = root.AddChild("file");
            element.SetAttribute("path", path);
            element.SetAttribute("digest", file.digest);
            element.SetAttribute("size", std::to_string(file.size));
            element.SetAttribute("patch", std::to_string(file.patch));
        }
        WriteFile(StateFile().string(), document.Save());
    }

    void ReadSettings() {
        if (!AESHelper::LoadKey(Read(m_content / "cipher.xml"))) return Fail("cipher.xml has no key");
        const XmlDocument versions = ReadXml(m_content / "version.xml");
        const XmlElement root = versions.Root();
        m_main = ParseNumber<int>(root.Attribute("main").value_or("")).value_or(0);
        m_androidLink = root.Attribute("android").value_or("");
        m_iosLink = root.Attribute("ios").value_or("");
        if (m_main < 1) Fail("version.xml has no main version");
        if (m_patching && m_main != m_lastMain)
            Fail("a patch needs the full version " + std::to_string(m_main) + " before it");
        m_patch = m_patching ? m_lastPatch + 1 : 0;
        if (!m_patching) m_published.clear();

        const std::string ids = Read(m_content / "resources.csv");
        TextLines lines(ids);
        for (std::string_view line; lines.Next(line);) {
            const auto comma = line.find(',');
            const auto id = ParseNumber<std::uint32_t>(line.substr(0, comma));
            if (!id) continue;  // a heading
            const std::string name = LowerCase(Trim(line.substr(comma + 1)));
            const bool isShared = *id >= kSharedIds && *id < kSharedIdsEnd;
            if (isShared || !m_usedIds.insert(*id).second || !m_ids.emplace(name, *id).second)
                Fail("resources.csv: " + std::string(line) + ": repeated, or a number from 3000 to 9999");
        }
    }

    void FindBundles(const fs::path& folder) {
        for (const fs::path& source : FilesOf(folder, true)) {
            const std::string name = LowerCase(source.stem().string());
            if (!IsBundleName(name)) {
                if (fs::is_directory(source)) FindBundles(source);
                continue;
            }
            Resource resource;
            resource.source = source;
            resource.path = LowerCase((fs::relative(folder, m_content) / name).lexically_normal().string()) +
                            std::string(kEnding);
            if (!name.starts_with(kSharedPrefix)) resource.id = IdOf(name);
            if (!m_resources.emplace(name, std::move(resource)).second) Fail("two bundles " + name);
        }
    }
    std::uint32_t IdOf(const std::string& name) {
        const auto found = m_ids.find(name);
        if (found != m_ids.end()) return found->second;
        std::uint32_t id = 1;
        while (!m_usedIds.insert(id).second) ++id;
        Fail("resources.csv needs the line " + std::to_string(id) + "," + name);
        return 0;
    }

    /// What the client must know of each model's movements before it has loaded, by the model's bundle.
    void MakeControllers() {
        constexpr const char* kPackage = "ctr_animatorcfg_package";
        std::map<std::string, std::shared_ptr<const ModelData>> models;
        const auto read = [&](const std::string& name) {
            const auto [found, isNew] = models.try_emplace(LowerCase(name));
            const auto source = m_resources.find(found->first);
            if (isNew && source != m_resources.end() && source->second.source.extension() == ".glb")
                found->second = ReadModel(ReadFile(source->second.source.string()).value_or(Bytes()), name);
            return found->second;
        };
        const std::string main = std::string(kPackage) + ".txt";
        std::vector<Asset> assets{{main, AssetKind::Text, Bytes{'\n'}}};
        for (const auto& [name, resource] : m_resources) {
            const auto model = read(name);
            const auto moves = model && model->clips.empty() ? read(model->moves) : model;
            if (resource.id == 0 || !moves || moves->clips.empty()) continue;
            const std::string text = DescribeController(*moves);
            assets.push_back({name + ".txt", AssetKind::Text, Bytes(text.begin(), text.end())});
        }
        Resource& resource = m_resources[kPackage];
        resource.path = "models/" + std::string(kPackage) + std::string(kEnding);
        resource.id = IdOf(kPackage);
        resource.bytes = WriteBundle(kPackage, main, assets);
    }
    static std::string DescribeController(const ModelData& moves) {
        XmlDocument document;
        XmlElement root = document.MakeRoot("AnimatorControls");
        XmlElement parameters = root.AddChild("AnimatorParms");
        for (const auto& [name, type] : {std::pair("iState", "Int"), std::pair("bComBox", "Bool")}) {
            XmlElement parameter = parameters.AddChild("ControlParam");
            parameter.SetAttribute("Name", name);
            parameter.SetAttribute("Type", type);
        }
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

    /// The windows that nobody has laid out come from their declarations in the program.
    void MakeWindows() {
        const fs::path folder = m_content / "ui";
        if (!fs::exists(folder)) return;
        Resource& resource = m_resources[kWindowBundle];
        resource.path = "ui/" + std::string(kWindowBundle) + std::string(kEnding);
        resource.id = IdOf(kWindowBundle);
        const std::string main = std::string(kWindowBundle) + ".xml",
                          designs = WriteWindowDesigns(folder.string());
        std::vector<Asset> assets{{main, AssetKind::Object, Bytes(designs.begin(), designs.end())}};
        for (const fs::path& path : AllFilesOf(folder / "art")) {
            Asset asset{path.filename().string(), KindOf(path), ReadFile(path.string()).value_or(Bytes())};
            if (asset.kind == AssetKind::Texture) {
                const auto image = DecodePng(asset.bytes, asset.file);
                if (!image) return Fail(path.string() + " is no picture");
                asset.bytes = PackPicture(*image);
                asset.file = path.stem().string() + ".pixels";
            }
            assets.push_back(std::move(asset));
        }
        resource.bytes = WriteBundle(kWindowBundle, main, assets);
    }

    /// Three bundles for each place of scenes/towns.md.
    void MakePlaces() {
        const fs::path file = m_content / "scenes/towns.md";
        if (!fs::exists(file)) return;
        std::map<std::string, std::shared_ptr<const ModelData>> shapes;
        const auto shapeOf = [&](const std::string& name) {
            const auto [found, isNew] = shapes.try_emplace(name);
            const auto source = m_resources.find(name);
            if (isNew && source != m_resources.end())
                found->second = ReadModel(ReadFile(source->second.source.string()).value_or(Bytes()), name);
            if (!found->second) throw std::runtime_error(file.string() + ": there is no " + name);
            return found->second;
        };
        const auto complain = [&](const std::string& error) { Fail(file.string() + ": " + error); };
        const auto add = [this](const std::string& name, const std::string& ending, AssetKind kind,
                                Bytes bytes) {
            Resource& resource = m_resources[name];
            resource.path = "scenes/" + name + std::string(kEnding);
            resource.id = IdOf(name);
            resource.bytes = WriteBundle(name, name + ending, {{name + ending, kind, std::move(bytes)}});
        };
        try {
            const PlaceModels models{[this](const std::string& name) { return IdOf(name); }, shapeOf};
            for (PackedPlace& place : PackPlaces(Read(file), models, complain)) {
                add("cfg_" + place.file, ".bytes", AssetKind::Text, std::move(place.configuration));
                add("te_" + place.file, ".xml", AssetKind::Object,
                    Bytes(place.terrain.begin(), place.terrain.end()));
                add("nav_" + place.file, ".nav", AssetKind::Navigation, std::move(place.navigation));
            }
        } catch (const std::exception& error) {
            Fail(error.what());
        }
    }

    void MakeBundles() {
        for (auto& [name, resource] : m_resources) {
            const bool isFolder = fs::is_directory(resource.source);
            std::vector<Asset> assets;
            std::string main;
            for (const fs::path& path :
                 isFolder ? AllFilesOf(resource.source) : std::vector{resource.source}) {
                const fs::path file = isFolder ? fs::relative(path, resource.source) : path.filename();
                assets.push_back({file.string(), KindOf(path), ReadFile(path.string()).value_or(Bytes())});
                const bool isXml = file.extension() == ".xml";
                const std::string_view bytes = AsText(assets.back().bytes);
                if (isXml) FindReferences(path, name, resource, bytes);
                constexpr std::size_t kHeader = 20;  // after which a text stands, and then numbers
                if (file.extension() == ".glb")
                    FindReferences(path, name, resource, bytes.substr(0, bytes.find('\0', kHeader)));
                if (LowerCase(file.stem().string()) == name && (main.empty() || isXml)) main = file.string();
            }
            if (main.empty() && resource.id != 0)
                Fail(resource.source.string() + " has no file named like it");
            resource.bytes = WriteBundle(name, main, assets, resource.uses);
        }
    }

    AssetKind KindOf(const fs::path& path) {
        const std::string ending = LowerCase(path.extension().string());
        for (const auto& [known, kind] : kEndings)
            if (ending == known) return kind;
        if (ending != ".xml") return AssetKind::Data;
        const XmlDocument document = ReadXml(path);
        for (const auto& [name, kind] : kXmlRoots)
            if (document.Root().Name() == name) return kind;
        return AssetKind::Data;
    }

    // Attributes name assets of other bundles as "bundle/asset" or "bundle".
    void FindReferences(const fs::path& path, const std::string& bundle, Resource& resource,
                        std::string_view xml) {
        for (std::string_view value : Split(xml, '"')) {
            const std::string name = LowerCase(value.substr(0, value.find('/')));
            if (name == bundle || !m_resources.contains(name)) continue;
            if (name.starts_with(kSharedPrefix)) {
                if (std::find(resource.uses.begin(), resource.uses.end(), name) == resource.uses.end())
                    resource.uses.push_back(name);
            } else if (value.find('/') != std::string_view::npos) {
                Fail(path.string() + ": " + std::string(value) +
                     ": what several bundles use belongs into one whose name begins with ResDpd_");
            }
        }
    }

    /// Writes the files of the package, of the file server, or of both.
    void Publish() {
        const fs::path package = m_out / "package";
        const fs::path server = m_out / "server" / "Android" / ("V" + std::to_string(m_main));
        if (!m_patching) {
            fs::remove_all(package);
            fs::remove_all(server);
            for (const fs::path& file : AllFilesOf(m_content / "start"))
                Write(package / fs::relative(file, m_content), ReadFile(file.string()).value_or(Bytes()));
            Write(package / "start/title.ttf", TitleFont());
            Write(package / "cipher.xml", AsBytes(Read(m_content / "cipher.xml")));
        }
        std::set<std::string> paths;
        for (const auto& [name, resource] : m_resources) paths.insert(resource.path);
        std::erase_if(m_published, [&paths](const auto& file) { return !paths.contains(file.first); });
        for (const auto& [name, resource] : m_resources) {
            Published& known = m_published[resource.path];
            const std::string digest = Md5(resource.bytes);
            if (known.digest == digest) continue;
            known = {digest, resource.bytes.size(), m_patch};
            Write(server / resource.path, resource.bytes);
            if (!m_patching) Write(package / resource.path, resource.bytes);
        }
        const std::map<std::string, Bytes> packs = {
            {"csv", Tables()},
            {"ini", IniFiles()},
            {"xml", XmlFiles()},
            {"quest", Quests()},
            {"luainfo", Scripts(false)},
            {"ulua", Scripts(true)},
            {"res", Index()},
            {"versions", Versions()},
            {"patchfilelist", PatchList()},
            {"filecfg", FileSettings()},
        };
        for (const auto& [name, bytes] : packs) {
            const std::string file = name + std::string(kEnding);
            const Bytes bundle =
                WriteBundle(name, name + ".bytes", {{name + ".bytes", AssetKind::Text, bytes}});
            Write(server / "config" / file, bundle);
            if (m_patching) continue;
            Write(package / "config" / file, bundle);
            Write(package / file, bundle);  // where a client without file server looks
        }
        if (!m_patching) {
            Write(package / "config/filecfg.xml", FileSettings());
            Write(package / "config/mainversion.brevok",
                  WriteBundle("mainversion", "mainversion.bytes",
                              {{"mainversion.bytes", AssetKind::Text, MainVersion(packs)}}));
        }
    }
    /// With the characters of all texts, and the usual ones, of which players make names.
    Bytes TitleFont() {
        std::string texts = UsualCharacters();
        for (const fs::path& file : AllFilesOf(m_content))
            for (const char* ending : {".csv", ".xml", ".quest"})
                if (file.extension() == ending) texts += Read(file);
        const Bytes font = CutFont(kTitleFont, texts);
        if (font.empty()) Fail(std::string("can't read ") + kTitleFont + "; install fonts-lxgw-wenkai");
        return font;
    }
    void Write(const fs::path& path, ByteView bytes) {
        fs::create_directories(path.parent_path());
        std::ofstream file(path, std::ios::binary);
        file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
        if (!file.flush()) Fail("can't write " + path.string());
    }

    Bytes Tables() {
        auto files = FilesOf(m_content / "tables");
        std::erase_if(files, [](const fs::path& file) { return file.extension() != ".csv"; });
        Pack pack;
        pack.Count(files.size());
        for (const fs::path& file : files) {
            const std::uint32_t id = AllTableDefines::GetTableType(LowerCase(file.stem().string()));
            if (id == 0) Fail(file.string() + ": the client has no such table");
            pack.Number(id);
            pack.Secret(file.filename().string());
            pack.SecretToSkip(Read(file));
        }
        return pack.Done();
    }
    Bytes IniFiles() {
        const fs::path items = m_content / "config/items.csv";
        const fs::path login = m_content / "config/LoginConfig.ini";
        Pack pack;
        pack.Number<std::int32_t>(fs::exists(items) + fs::exists(login));
        if (fs::exists(items)) {
            const Bytes bytes = PackItems(Read(items), [&items](const std::string& error) {
                std::cerr << items.string() << ": " << error << "\n";
            });
            pack.Number<std::uint32_t>(2);
            pack.Count(bytes.size());
            pack.Raw(bytes);
        }
        if (fs::exists(login)) {
            pack.Number<std::uint32_t>(3);
            pack.SecretToSkip(Read(login));
        }
        return pack.Done();
    }
    Bytes XmlFiles() {
        std::vector<std::pair<std::string, std::string>> files{{"ResDepend.xml", Dependencies()}};
        for (const fs::path& file : AllFilesOf(m_content / "config")) {
            if (file.extension() != ".xml" || file.filename() == "filecfg.xml") continue;
            ReadXml(file);
            files.emplace_back(fs::relative(file, m_content / "config").string(), Read(file));
        }
        Pack pack;
        pack.Count(files.size());
        for (const auto& [name, text] : files) {
            pack.Secret(name);
            pack.Secret(text);
        }
        return pack.Done();
    }
    Bytes Quests() {
        const auto files = FilesOf(m_content / "quests");
        Pack pack;
        pack.Count(files.size());
        for (const fs::path& file : files) {
            const std::string name = file.stem().string();
            const auto id = ParseNumber<std::uint32_t>(name.substr(std::min<std::size_t>(5, name.size())));
            if (!name.starts_with("quest") || !id) Fail(file.string() + ": not named like quest3000.quest");
            pack.Number(id.value_or(0));
            pack.SecretToSkip(Read(file));
        }
        return pack.Done();
    }
    Bytes Scripts(bool secret) {
        const auto files = AllFilesOf(m_content / "scripts");
        Pack pack;
        pack.Count(files.size());
        for (const fs::path& file : files) {
            const std::string name = fs::relative(file, m_content / "scripts").string();
            for (const std::string& text : {name, Read(file)}) secret ? pack.Secret(text) : pack.Text(text);
        }
        return pack.Done();
    }
    Bytes FileSettings() {
        const fs::path file = m_content / "config/filecfg.xml";
        const std::string text = fs::exists(file) ? Read(file) : "<filecfg/>";
        return Bytes(text.begin(), text.end());
    }

    Bytes Index() const {
        std::vector<ResInfo> infos;
        for (const auto& [name, resource] : m_resources) {
            if (resource.id == 0) continue;
            ResInfo& info = infos.emplace_back();
            info.iType = ResInfo::PrefixString2Type(name);
            info.strUrl = resource.path;
            info.strName = name;
            info.iVersion = ResInfo::CaclVersion(m_main, m_published.at(resource.path).patch);
            info.iSize = static_cast<std::int32_t>(resource.bytes.size());
            info.nResID = resource.id;
        }
        StreamWrapper stream;
        stream(infos);
        return stream.Written();
    }
    std::string Dependencies() const {
        XmlDocument document;
        XmlElement root = document.MakeRoot("ResDependence");
        for (const auto& [name, resource] : m_resources) {
            if (resource.uses.empty()) continue;
            XmlElement user = root.AddChild("Bundle");
            user.SetAttribute("Path", resource.path);
            for (const std::string& used : resource.uses) {
                const Resource& shared = m_resources.at(used);
                XmlElement element = user.AddChild("Uses");
                element.SetAttribute("Path", shared.path);
                element.SetAttribute("FakePath", "");
                element.SetAttribute("Name", used);
                element.SetAttribute("Size", std::to_string(shared.bytes.size()));
            }
        }
        return document.Save();
    }

    Bytes Versions() const {
        const std::int32_t combined = ResInfo::CaclVersion(m_main, m_patch);
        Pack pack;
        for (std::int32_t number : {combined, combined, m_main, m_patch}) pack.Number(number);
        pack.Text(m_androidLink);
        pack.Text(m_iosLink);
        return pack.Done();
    }
    Bytes MainVersion(const std::map<std::string, Bytes>& packs) const {
        Pack pack;
        for (std::int32_t number : {m_main, m_patch}) pack.Number(number);
        for (const auto& [name, bytes] : packs)
            pack.Text(name + std::string(kEnding) + ":config/" + name + std::string(kEnding));
        return pack.Done();
    }
    // A file that several patches brought is named only in the last of them.
    Bytes PatchList() const {
        XmlDocument document;
        XmlElement root = document.MakeRoot("Patches");
        for (int patch = 1; patch <= m_patch; ++patch) {
            XmlElement element = root.AddChild("Patch");
            element.SetAttribute("MainVersion", std::to_string(m_main));
            element.SetAttribute("PatchVersion", std::to_string(patch));
            for (const auto& [path, file] : m_published) {
                if (file.patch != patch) continue;
                XmlElement entry = element.AddChild("File");
                entry.SetAttribute("Path", path);
                entry.SetAttribute("Size", std::to_string(file.size));
            }
        }
        const std::string text = document.Save();
        return Bytes(text.begin(), text.end());
    }

    fs::path m_content, m_out;
    bool m_patching;
    bool m_ok = true;
    std::string m_stamp;
    int m_lastMain = 0, m_lastPatch = 0;
    int m_main = 0, m_patch = 0;
    std::string m_androidLink, m_iosLink;
    std::map<std::string, std::uint32_t> m_ids;  // as resources.csv has them
    std::set<std::uint32_t> m_usedIds;
    std::map<std::string, Resource> m_resources;   // by name in lower case
    std::map<std::string, Published> m_published;  // by path
};
}  // namespace

int main(int count, char** arguments) {
    const bool patch = count == 4 && std::string_view(arguments[3]) == "--patch";
    if (count != 3 && !patch) {
        std::cerr << "packer CONTENT OUT [--patch]\n";
        return 2;
    }
    return Packer(arguments[1], arguments[2], patch).Run("/proc/self/exe") ? 0 : 1;
}
