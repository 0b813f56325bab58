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

#include "Brisol/config/AllSettings.h"
#include "Brisol/player/PackItems.h"
#include "Brisol/start/ContentFolder.h"
#include "Brisol/tables/AllTableDefines.h"
#include "Brisol/ui/WindowDesigns.h"
#include "PellorEngine/CsvManager.h"
#include "PellorEngine/resources/ResInfo.h"
#include "Utilites/AESHelper.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Crypto.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"
#include "platform/draw/Font.h"
#include "platform/draw/Image.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"

namespace {
namespace fs = std::filesystem;

constexpr std::string_view kEnding = ".brevok";
/// A file of a configuration pack, written field by field.
class Pack {
public:
    // T decides how many bytes are written, so it is part of the format: callers cast or name the
    // type where a literal would give another one.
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
        // The outer length also covers the inner one that Text writes. A cipher of 32 bytes gives
        // 36, then 32, then the bytes.
        Count(cipher.size() + sizeof(std::int32_t));
        Text(cipher);
    }
    const Bytes& Done() const { return m_bytes; }

private:
    Bytes m_bytes;
};

// Turns the content folder into bundles held in memory, compares them with what packed.xml says
// was published, and writes the package and the server's folder. The stages share their results
// through the fields, so they work only in the order that Run gives them. Errors are gathered in
// m_ok, which Run checks between the stages.
class Packer {
public:
    Packer(fs::path content, fs::path out, bool patch)
        : m_content(std::move(content)), m_out(std::move(out)), m_patching(patch) {}

    bool Run(const fs::path& program) {
        ReadState();
        const std::string stamp = Stamp(program);
        // Only the stamp of a run that succeeded is ever stored, so content that failed is tried
        // again even if nothing has changed since. A package folder that was deleted also brings a
        // new run.
        if (stamp == m_stamp && fs::exists(m_out / "package")) return true;
        m_stamp = stamp;
        ReadSettings();
        if (m_ok) MakeBundles();
        if (m_ok) Publish();
        // The state comes last: after a failure the next run still compares with the old digests
        // and gives the same patch number again.
        if (m_ok) WriteState();
        return m_ok;
    }

private:
    struct Resource {
        std::string path;  // below the package or the server's folder
        Bytes bytes;
        std::vector<std::string> uses;
    };
    /// What is known of a file that was published.
    struct Published {
        // The MD5 of the whole bundle as it was written, not of the files that went into it.
        std::string digest;
        std::size_t size = 0;
        int patch = 0;  // that brought it
    };

    // Only notes the failure and returns, so that one run can tell several errors. Callers go on
    // with empty or zero values, which is why m_ok must be checked before anything is written.
    void Fail(const std::string& error) {
        std::cerr << error << "\n";
        m_ok = false;
    }
    // Gives an empty string when the file can't be read, after noting the error.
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
        auto files = ContentFolder::AllFilesOf(m_content);
        // The packer counts as one of its inputs: a rebuilt one may write other bytes from the
        // same content.
        files.push_back(program);
        for (const fs::path& file : files)
            text += file.string() + " " + std::to_string(fs::file_size(file)) + " " +
                    std::to_string(fs::last_write_time(file).time_since_epoch().count()) + "\n";
        return Md5(AsBytes(text));
    }

    fs::path StateFile() const { return m_out / "packed.xml"; }
    // If the file is missing or doesn't parse, the fields keep their defaults. A full version can
    // then still be made, but a patch is refused in ReadSettings, since no valid main version
    // equals the 0 in m_lastMain.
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
        // The map is sorted by path, so the entries come in the same order in each run.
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
        // The key has to be loaded before any Pack encrypts its texts, so this comes before all
        // else.
        if (!AESHelper::LoadKey(Read(m_content / "cipher.xml"))) return Fail("cipher.xml has no key");
        const XmlDocument versions = ReadXml(m_content / "version.xml");
        const XmlElement root = versions.Root();
        m_main = ParseNumber<int>(root.Attribute("main").value_or("")).value_or(0);
        m_androidLink = root.Attribute("android").value_or("");
        m_iosLink = root.Attribute("ios").value_or("");
        if (m_main < 1) Fail("version.xml has no main version");
        // Patches build on the list of published files, which belongs to one main version. When
        // version.xml has moved from 3 to 4, a full version 4 must come before its first patch.
        if (m_patching && m_main != m_lastMain)
            Fail("a patch needs the full version " + std::to_string(m_main) + " before it");
        // If OUT holds version 3 with patch 2, --patch makes patch 3; a full version starts again
        // at 0.
        m_patch = m_patching ? m_lastPatch + 1 : 0;
        // With the list empty, Publish finds each resource changed, writes all of them and gives
        // them patch 0.
        if (!m_patching) m_published.clear();
    }

    void MakeBundles() {
        // Collects what is logged while the folder is read and the bundles are made; TellErrors
        // turns the errors among it into failures at the end.
        const LogCapture log;
        const ContentFolder folder(m_content, [this](const std::string& error) { Fail(error); });
        m_index = folder.Index();
        for (const auto& [name, source] : folder.Bundles()) {
            ContentFolder::Contents contents = folder.Read(name);
            // Has to happen before WriteBundle, which takes the assets as they are then.
            if (name == kWindowBundle)
                for (Asset& asset : contents.assets) Unpack(asset);
            m_resources[name] = {source.path,
                                 WriteBundle(name, contents.mainFile, contents.assets, contents.uses),
                                 contents.uses};
        }
        TellErrors(log);
    }
    /// What the client's own readers complain about is wrong for players, too.
    void TellErrors(const LogCapture& log, const std::string& file = "") {
        // Lines of other levels are passed over and don't stop the packing.
        for (const LogCapture::Line& line : log.Lines())
            if (line.level == LogLevel::Error) Fail((file.empty() ? "" : file + ": ") + line.text);
    }
    /// The pictures of windows are read at every start: so that takes a seventh of the time.
    void Unpack(Asset& asset) {
        if (asset.kind != AssetKind::Texture) return;
        const auto image = DecodePng(asset.bytes, asset.file);
        if (!image) return Fail(asset.file + " is no picture");
        // From here on the asset holds the decoded picture instead of the PNG, and its file name
        // gets another ending to match.
        asset.bytes = PackPicture(*image);
        asset.file = std::string(asset.Name()) + ".pixels";
    }

    /// Writes the files of the package, of the file server, or of both. Nothing is touched before all of them
    /// are made: players never get half of what an author has got wrong.
    void Publish() {
        std::map<fs::path, Bytes> installed;
        // A patch leaves the package alone, so the files that come with the installation are
        // gathered for a full version only.
        if (!m_patching) {
            for (const fs::path& file : ContentFolder::AllFilesOf(m_content / "start"))
                installed[fs::relative(file, m_content)] = ReadFile(file.string()).value_or(Bytes());
            // Set after the files of the start folder, so the cut font takes the place of one with
            // the same path there.
            installed["start/title.ttf"] = TitleFont();
            installed["cipher.xml"] = ReadFile((m_content / "cipher.xml").string()).value_or(Bytes());
        }
        std::set<std::string> paths;
        for (const auto& [name, resource] : m_resources) paths.insert(resource.path);
        // Bundles that are gone from the content must leave the list, or PatchList would go on
        // naming them to clients.
        std::erase_if(m_published, [&paths](const auto& file) { return !paths.contains(file.first); });
        std::vector<const Resource*> changed;
        for (const auto& [name, resource] : m_resources) {
            // A new path gets an empty entry here, whose digest matches none, so it counts as
            // changed.
            Published& known = m_published[resource.path];
            const std::string digest = Md5(resource.bytes);
            // An unchanged bundle keeps the patch that brought it. This relies on WriteBundle
            // giving the same bytes for the same content; otherwise each patch would bring
            // everything again.
            if (known.digest == digest) continue;
            // In patch 3 a bundle last brought by patch 1 moves to 3 if its digest differs. Index
            // and PatchList read these numbers, so this loop must be done before the packs are
            // made.
            known = {digest, resource.bytes.size(), m_patch};
            changed.push_back(&resource);
        }
        std::map<std::string, Bytes> packs = {
            {"csv", Tables()},   {"ini", IniFiles()},         {"xml", XmlFiles()},
            {"quest", Quests()}, {"luainfo", Scripts(false)}, {"ulua", Scripts(true)},
            {"res", Index()},    {"versions", Versions()},    {"filecfg", FileSettings()},
        };
        // Only now do the packs become bundles, and from here the map holds the very bytes that
        // are written to disk.
        for (auto& [name, bytes] : packs) bytes = Bundled(name, bytes);
        // Made after the others because it holds digests of the finished bundles. The right side
        // of an assignment is evaluated first, so the map has no entry for the list yet and the
        // list doesn't name itself.
        packs["patchfilelist"] = Bundled("patchfilelist", PatchList(packs));
        // Making the packs also checks tables, settings and quests, so errors may have come up
        // since Run last looked.
        if (!m_ok) return;

        const fs::path package = m_out / "package";
        const fs::path server = ServerFolder(m_main);
        if (!m_patching) {
            fs::remove_all(package);
            // Only the folder of this main version is cleared; those of earlier ones stay for the
            // clients that still ask there.
            fs::remove_all(server);
            for (const auto& [path, bytes] : installed) Write(package / path, bytes);
        }
        // A patch puts just the changed bundles on the server, beside those that earlier runs left
        // there.
        for (const Resource* resource : changed) {
            Write(server / resource->path, resource->bytes);
            if (!m_patching) Write(package / resource->path, resource->bytes);
        }
        // Packs are written in each run, changed or not, as they carry the new version numbers.
        for (const auto& [name, bundle] : packs) {
            const std::string file = name + std::string(kEnding);
            Write(server / "config" / file, bundle);
            if (m_patching) continue;
            Write(package / "config" / file, bundle);
            Write(package / file, bundle);  // where a client without file server looks
        }
        // Who has an earlier full version asks only in its folder.
        for (int earlier = 1; earlier < m_main; ++earlier)
            Write(ServerFolder(earlier) / "config/versions.brevok", packs["versions"]);
        if (!m_patching) {
            // This copy is the bare XML, while the one among the packs is wrapped in a bundle.
            Write(package / "config/filecfg.xml", FileSettings());
            Write(package / "config/mainversion.brevok", Bundled("mainversion", MainVersion(packs)));
        }
    }
    fs::path ServerFolder(int main) const { return m_out / "server/Android" / ("V" + std::to_string(main)); }
    // Wraps the bytes as the only asset, and main file, of a bundle: "csv" gets one text named
    // csv.bytes.
    static Bytes Bundled(const std::string& name, const Bytes& bytes) {
        return WriteBundle(name, name + ".bytes", {{name + ".bytes", AssetKind::Text, bytes}});
    }
    /// With the characters of all texts, and the usual ones, of which players make names.
    Bytes TitleFont() {
        std::string texts = UsualCharacters();
        for (const fs::path& file : ContentFolder::AllFilesOf(m_content))
            for (const char* ending : {".csv", ".xml", ".quest"})
                if (file.extension() == ending) texts += Read(file);
        const Bytes font = CutFont(Font::kTitleSource, texts);
        if (font.empty())
            Fail(std::string("can't read ") + Font::kTitleSource + "; install fonts-lxgw-wenkai");
        return font;
    }
    void Write(const fs::path& path, ByteView bytes) {
        fs::create_directories(path.parent_path());
        std::ofstream file(path, std::ios::binary);
        file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
        // One test is enough: a stream that failed to open or to write stays failed, and flush
        // brings out errors of what was still buffered.
        if (!file.flush()) Fail("can't write " + path.string());
    }

    Bytes Tables() {
        AllTableDefines::RegisteAllTables();
        auto files = ContentFolder::FilesOf(m_content / "tables");
        std::erase_if(files, [](const fs::path& file) { return file.extension() != ".csv"; });
        Pack pack;
        // The count must match the records that follow. A table with an error still gets its
        // record, which does no harm because nothing is published then.
        pack.Count(files.size());
        for (const fs::path& file : files) {
            const std::uint32_t id = AllTableDefines::GetTableType(LowerCase(file.stem().string()));
            if (id == 0) Fail(file.string() + ": the client has no such table");
            const std::string text = Read(file);
            const LogCapture log;
            // Loaded only to hear what the client's reader has to say: the result isn't used, and
            // the text itself is packed below.
            if (id != 0)
                CsvManager::GetInstance()->GetOrCreateGetCsv(id)->Load(AsBytes(text), file.stem().string());
            TellErrors(log, file.string());
            pack.Number(id);
            pack.Secret(file.filename().string());
            pack.SecretToSkip(text);
        }
        return pack.Done();
    }
    Bytes IniFiles() {
        const fs::path items = m_content / "config/items.csv";
        const fs::path login = m_content / "config/LoginConfig.ini";
        Pack pack;
        // Adds two bools: 0, 1 or 2 records follow, depending on which of the files exist.
        pack.Number<std::int32_t>(fs::exists(items) + fs::exists(login));
        if (fs::exists(items)) {
            const Bytes bytes = PackItems(
                Read(items), [&, this](const std::string& error) { Fail(items.string() + ": " + error); });
            // Both records begin with a number that tells them apart and then a length. This one
            // holds the packed bytes as they are, the other an encrypted text.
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
        // These two are made from the bundles rather than read from the content, and they come
        // first in the pack.
        std::vector<std::pair<std::string, std::string>> files{{"ResDepend.xml", Dependencies()},
                                                               {"backdownload.xml", BackDownloads()}};
        for (const fs::path& file : ContentFolder::AllFilesOf(m_content / "config")) {
            // filecfg.xml is left out because it goes its own way, through FileSettings.
            if (file.extension() != ".xml" || file.filename() == "filecfg.xml") continue;
            // Parsed for its errors alone. That catches broken XML even in files that none of the
            // settings below claims.
            ReadXml(file);
            const std::string name = fs::relative(file, m_content / "config").string(), text = Read(file);
            const LogCapture log;
            for (const SettingsFile& settings : AllSettings())
                if (settings.name == name) settings.load(text);
            TellErrors(log, file.string());
            files.emplace_back(name, text);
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
        const auto files = ContentFolder::FilesOf(m_content / "quests");
        Pack pack;
        pack.Count(files.size());
        for (const fs::path& file : files) {
            const std::string name = file.stem().string();
            // Skips the five letters of "quest", so quest3000 gives 3000. The minimum keeps substr
            // from throwing when a name is shorter than that.
            const auto id = ParseNumber<std::uint32_t>(name.substr(std::min<std::size_t>(5, name.size())));
            if (!name.starts_with("quest") || !id) Fail(file.string() + ": not named like quest3000.quest");
            // The 0 only fills the place, so that the loop can go on to tell of further wrong
            // names.
            pack.Number(id.value_or(0));
            pack.SecretToSkip(Read(file));
        }
        return pack.Done();
    }
    Bytes Scripts(bool secret) {
        auto files = ContentFolder::AllFilesOf(m_content / "scripts");
        std::erase_if(files, [](const fs::path& file) { return file.extension() != ".lua"; });
        Pack pack;
        pack.Count(files.size());
        for (const fs::path& file : files) {
            const std::string name = fs::relative(file, m_content / "scripts").string();
            // Name and text are treated alike: both encrypted for the ulua pack, both plain for
            // luainfo.
            for (const std::string& text : {name, Read(file)}) secret ? pack.Secret(text) : pack.Text(text);
        }
        return pack.Done();
    }
    Bytes FileSettings() {
        const fs::path file = m_content / "config/filecfg.xml";
        // The file is optional; without it clients get an empty root element.
        const std::string text = fs::exists(file) ? Read(file) : "<filecfg/>";
        return Bytes(text.begin(), text.end());
    }

    // Needs m_published as Publish has brought it up to date, with an entry for each resource:
    // at() throws for a path or name that isn't known.
    Bytes Index() const {
        std::vector<ResInfo> infos = m_index;
        for (ResInfo& info : infos) {
            // The version is that of the patch that brought the bundle, not the current one. At
            // patch 3 a bundle unchanged since patch 1 still has the version of patch 1, so
            // clients that have it needn't fetch it again.
            info.iVersion = ResInfo::CaclVersion(m_main, m_published.at(info.strUrl).patch);
            info.iSize = static_cast<std::int32_t>(m_resources.at(info.strName).bytes.size());
        }
        StreamWrapper stream;
        stream(infos);
        return stream.Written();
    }
    // Lists, for each bundle that uses others, their paths and sizes. Bundles that use none are
    // left out, and each used name must itself be a bundle, or at() throws.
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

    /// What clients that come without scenes fetch while one plays (start/BackDownLoadMgr.h).
    std::string BackDownloads() const {
        constexpr std::string_view kFirst = "cfg_";  // each place has this one
        XmlDocument document;
        XmlElement root = document.MakeRoot("scenes");
        for (const auto& [name, resource] : m_resources) {
            if (!name.starts_with(kFirst)) continue;
            const std::string place = name.substr(kFirst.size());
            XmlElement scene = root.AddChild("scene");
            scene.SetAttribute("name", place);
            // For cfg_harbor the place is harbor, and the names tried are cfg_harbor, te_harbor,
            // nav_harbor and so on. Parts that a place doesn't have are passed over.
            for (const std::string prefix : {"cfg_", "te_", "nav_", "shd_", "ltm_", "ltm_map_"})
                if (const auto part = m_resources.find(prefix + place); part != m_resources.end())
                    scene.AddChild("file").SetAttribute("path", part->second.path);
        }
        return document.Save();
    }

    Bytes Versions() const {
        const std::int32_t combined = ResInfo::CaclVersion(m_main, m_patch);
        Pack pack;
        // The order of the four numbers is the format; the combined version stands there twice.
        for (std::int32_t number : {combined, combined, m_main, m_patch}) pack.Number(number);
        pack.Text(m_androidLink);
        pack.Text(m_iosLink);
        return pack.Done();
    }
    Bytes MainVersion(const std::map<std::string, Bytes>& packs) const {
        Pack pack;
        for (std::int32_t number : {m_main, m_patch}) pack.Number(number);
        // Each entry pairs the two places where Publish puts a pack in the package, such as
        // csv.brevok:config/csv.brevok.
        for (const auto& [name, bytes] : packs)
            pack.Text(name + std::string(kEnding) + ":config/" + name + std::string(kEnding));
        return pack.Done();
    }
    // A file that several patches brought is named only in the last of them.
    Bytes PatchList(const std::map<std::string, Bytes>& packs) const {
        XmlDocument document;
        XmlElement root = document.MakeRoot("Patches");
        // A full version has patch 0, so it lists no patches. A patch whose files have all been
        // replaced by later ones still gets its element, only without files.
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
        for (const auto& [name, bundle] : packs) {
            if (m_patch == 0 || name == "versions" || name == "filecfg") continue;  // they have no version
            XmlElement pack = root.AddChild("Pack");
            pack.SetAttribute("Path", "config/" + name + std::string(kEnding));
            pack.SetAttribute("Version", std::to_string(ResInfo::CaclVersion(m_main, m_patch)));
            // Taken over the finished bundle, the same bytes that Publish writes.
            pack.SetAttribute("Digest", Md5(bundle));
        }
        const std::string text = document.Save();
        return Bytes(text.begin(), text.end());
    }

    fs::path m_content, m_out;
    bool m_patching;
    // Goes to false at the first error and never back.
    bool m_ok = true;
    std::string m_stamp;
    // What packed.xml held when the run began; the next two are what this run makes.
    int m_lastMain = 0, m_lastPatch = 0;
    int m_main = 0, m_patch = 0;
    std::string m_androidLink, m_iosLink;
    // The entries as the content folder gives them; Index fills in version and size on a copy.
    std::vector<ResInfo> m_index;
    std::map<std::string, Resource> m_resources;   // by name in lower case
    std::map<std::string, Published> m_published;  // by path
};
}  // namespace

// Returns 2 for wrong arguments, 1 when packing failed, and 0 when it worked or there was nothing
// to do. A third argument other than --patch counts as wrong.
int main(int count, char** arguments) {
    const bool patch = count == 4 && std::string_view(arguments[3]) == "--patch";
    if (count != 3 && !patch) {
        std::cerr << "packer CONTENT OUT [--patch]\n";
        return 2;
    }
    // On Linux this link leads to the running program, whose size and time go into the stamp.
    return Packer(arguments[1], arguments[2], patch).Run("/proc/self/exe") ? 0 : 1;
}
