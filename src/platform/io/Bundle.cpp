/*
 * Opens bundles, which are zip archives with an index named bundle.xml, and hands out their
 * assets. BundleReader checks and unpacks the files into a Bundle, Bundle::Finish enters it in the
 * OpenBundles registry, and FindAsset looks there for references between bundles. The registry
 * holds weak pointers, while an AssetPtr owns its whole bundle, so a bundle stays findable just as
 * long as somebody holds it or one of its assets. LoadBundle does the reading through RunAside and
 * reports through a BundleRequest. Used bundles must be open before the one that uses them is
 * read.
 */
#include "platform/io/Bundle.h"

#include <libdeflate.h>
#include <zip.h>

#include <filesystem>
#include <mutex>
#include <thread>

#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/Text.h"
#include "platform/TypeName.h"
#include "platform/Xml.h"
#include "platform/io/Deflate.h"
#include "platform/io/Worker.h"
#include "platform/scene3d/Model.h"

namespace {
// Counted unpacked, with bundle.xml included: 268435456 bytes.
constexpr std::uint64_t kMaxBytes = 256 << 20;  // of all assets of a bundle

// Bundles that somebody holds, by name in lower case: a file that was opened twice is there until both are
// let go. The worker adds them, the main thread asks.
struct OpenBundles {
    // Guards byName. It isn't recursive, so nothing that leads to Find may run while it is held.
    std::mutex mutex;
    std::map<std::string, std::vector<std::weak_ptr<const Bundle>>, std::less<>> byName;

    static OpenBundles& Get() {
        // Never deleted, so that a thread still reading while the program ends finds it intact.
        static auto* const s_instance = new OpenBundles;
        return *s_instance;
    }
    std::shared_ptr<const Bundle> Find(std::string_view name) {
        std::lock_guard lock(mutex);
        const auto found = byName.find(LowerCase(name));
        if (found == byName.end()) return nullptr;
        // Clears out dead entries of this name only. The last holder may still let go between here
        // and lock, which then gives null, the same answer as for a bundle that isn't open.
        std::erase_if(found->second, [](const auto& bundle) { return bundle.expired(); });
        return found->second.empty() ? nullptr : found->second.back().lock();  // the newest
    }
};

// Matches the names that WriteBundle writes with EnumName, letter case included. The loop ends at
// Sound, so a kind added after it would not be found until this limit moves.
std::optional<AssetKind> KindOf(std::string_view word) {
    for (int i = 0; i <= static_cast<int>(AssetKind::Sound); ++i)
        if (EnumName(static_cast<AssetKind>(i)) == word) return static_cast<AssetKind>(i);
    return std::nullopt;
}
}  // namespace

// "textures/Stone.png" gives "Stone", and "a.b.png" gives "a.b". Without a slash, npos + 1 wraps
// to 0 and the name starts at the front; without a dot, all of it is kept. The result points into
// file and is valid only as long as that is.
std::string_view Asset::Name() const {
    const std::string_view name = std::string_view(file).substr(file.rfind('/') + 1);
    return name.substr(0, name.rfind('.'));
}

SceneObject* Asset::Template() const {
    // A Ref that tests false doesn't count as made, so the next call tries the file again. Nothing
    // locks made or model, so an asset must not be asked for them from two threads at once.
    if (made && *made) return made->Get();
    // Nothing awakes below an inactive object.
    static Ref<SceneObject> s_templates;
    // Set by whichever thread comes here first, so the first call of Template has to be on the
    // main thread.
    static const auto s_mainThread = std::this_thread::get_id();
    if (!s_templates) {
        s_templates = SceneObject::Create("Templates");
        s_templates->SetActive(false);
    }
    made = std::shared_ptr<Ref<SceneObject>>(
        new Ref<SceneObject>(kind == AssetKind::Mesh
                                 ? MakeModelObject(Name(), Model(), s_templates.Get())
                                 : ReadObjectTree(AsText(bytes), file, s_templates.Get())),
        [](Ref<SceneObject>* object) {
            // The worker can be the last to let go, when a bundle that uses this one was given up while it
            // was read. Then the inactive object stays: scene objects end on the main thread only.
            if (std::this_thread::get_id() != s_mainThread) return;
            SceneObject::DestroyNow(*object);
            delete object;
        });
    return made->Get();
}

const std::shared_ptr<const ModelData>& Asset::Model() const {
    // A model that couldn't be read leaves this null, and the next call reads the file again.
    if (model || kind != AssetKind::Mesh) return model;
    model = ReadModel(bytes, file);
    // Figures outlive the files that they came from: their movements must, too.
    struct MovingModel {
        std::shared_ptr<const ModelData> data;
        AssetPtr moves;
    };
    if (const AssetPtr moves = model && !model->moves.empty() ? FindAsset(model->moves) : nullptr) {
        const auto moving = std::make_shared<MovingModel>(MovingModel{model, moves});
        // Still points at the same ModelData, but now owns the MovingModel. Whoever keeps the
        // model thereby keeps the asset with its movements, and that asset's whole bundle.
        model = {moving, moving->data.get()};
    }
    return model;
}

/// Takes a bundle out of a zip archive. The archive's own words are checked against what is there before any
/// memory is taken.
class BundleReader {
public:
    // libzip reads straight from the caller's bytes and doesn't free them, so they have to outlive
    // the reader.
    BundleReader(ByteView bytes, std::atomic<float>* progress) : m_size(bytes.size()), m_progress(progress) {
        Open([bytes](zip_error_t* error) {
            return zip_source_buffer_create(bytes.data(), bytes.size(), 0, error);
        });
    }
    BundleReader(const std::string& path, std::atomic<float>* progress) : m_progress(progress) {
        std::error_code missing;
        m_size = std::filesystem::file_size(path, missing);
        // Without a size there is no archive to open: m_zip stays null, and Read fails with this
        // message.
        if (missing)
            m_error = missing.message();
        else
            Open([&path](zip_error_t* error) { return zip_source_file_create(path.c_str(), 0, -1, error); });
    }
    ~BundleReader() {
        if (m_zip) zip_discard(m_zip);
    }
    BundleReader(const BundleReader&) = delete;
    BundleReader& operator=(const BundleReader&) = delete;

    const std::string& Error() const { return m_error; }

    bool Read(Bundle& bundle) {
        Bytes index;
        XmlDocument document;
        // When m_zip is null the constructor has already set the error.
        if (!m_zip || !ReadFile("bundle.xml", index)) return false;
        if (!document.Parse(AsText(index))) return Fail("bundle.xml: " + document.Error());
        const XmlElement root = document.Root();
        bundle.m_name = root.Attribute("name").value_or("");
        for (XmlElement element : root) {
            if (element.Name() == "uses") {
                const std::string_view name = element.Attribute("bundle").value_or("");
                auto used = OpenBundles::Get().Find(name);
                if (!used) return Fail("uses " + std::string(name) + ", which isn't open");
                // Holding the used bundle keeps references into it valid for as long as this one
                // lives.
                bundle.m_uses.push_back(std::move(used));
            } else if (element.Name() == "asset" && !ReadAsset(element, bundle)) {
                return false;
            }
        }
        if (const auto main = root.Attribute("main")) {
            const auto found = bundle.m_byName.find(LowerCase(*main));
            if (found == bundle.m_byName.end()) return Fail("no asset " + std::string(*main));
            bundle.m_main = found->second;
            // Gives the short name to the main asset, even if an earlier asset took it. With
            // "a/Tree.object" first and "b/Tree.mesh" as main, "tree" moves from index 0 to 1,
            // while both full file names stay as they are.
            bundle.m_byName[LowerCase(bundle.m_assets[bundle.m_main].Name())] = bundle.m_main;
        }
        return true;
    }

private:
    template <typename MakeSource>
    void Open(MakeSource makeSource) {
        zip_error_t error;
        zip_error_init(&error);
        zip_source_t* source = makeSource(&error);
        m_zip = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
        if (!m_zip) {
            m_error = zip_error_strerror(&error);
            // An opened archive owns its source; after a failure it is still ours to free. It may
            // be null here, which libzip allows.
            zip_source_free(source);
        }
        zip_error_fini(&error);
    }

    bool Fail(std::string error) {
        m_error = std::move(error);
        return false;
    }

    bool ReadAsset(XmlElement element, Bundle& bundle) {
        Asset asset{std::string(element.Attribute("file").value_or("")), AssetKind::Data, {}};
        const auto kind = KindOf(element.Attribute("kind").value_or(""));
        if (!kind) return Fail(asset.file + " has no known kind");
        asset.kind = *kind;
        if (!ReadFile(asset.file, asset.bytes)) return false;
        // Both names are views into asset.file, so the asset is moved into the list only
        // afterwards. Until then size() is the index it will get. emplace leaves an existing entry
        // alone, so the first asset with a name keeps it.
        for (std::string_view name : {std::string_view(asset.file), asset.Name()})
            bundle.m_byName.emplace(LowerCase(name), bundle.m_assets.size());
        bundle.m_assets.push_back(std::move(asset));
        return true;
    }

    bool ReadFile(const std::string& name, Bytes& bytes) {
        zip_stat_t stat;
        if (zip_stat(m_zip, name.c_str(), 0, &stat) != 0) return Fail("no " + name);
        // The order matters: the packed size is first held to that of the archive, which keeps the
        // product small, and that in turn bounds the unpacked size before it is added to m_taken.
        // With 200 MiB taken, a file of 60 MiB is refused, since 260 is over 256. The extra
        // kMaxDeflateRatio leaves room for tiny files.
        if (stat.comp_size > m_size || stat.size > stat.comp_size * kMaxDeflateRatio + kMaxDeflateRatio ||
            m_taken + stat.size > kMaxBytes)
            return Fail(name + " claims " + std::to_string(stat.size) + " bytes");
        m_taken += stat.size;
        // libzip finds the packed bytes; libdeflate unpacks and checks them several times faster.
        Bytes packed(stat.comp_size);
        // Read this way libzip returns the packed bytes as they are and doesn't verify their
        // checksum, so that is done below.
        zip_file_t* file = zip_fopen_index(m_zip, stat.index, ZIP_FL_COMPRESSED);
        if (!file) return Fail(name + ": " + zip_strerror(m_zip));
        const zip_int64_t count = zip_fread(file, packed.data(), packed.size());
        zip_fclose(file);
        // The count is compared first, because Unpack moves a stored file out of packed. A failed
        // read gives -1 and matches no size.
        if (count != static_cast<zip_int64_t>(packed.size()) || !Unpack(stat, packed, bytes) ||
            libdeflate_crc32(0, bytes.data(), bytes.size()) != stat.crc)
            return Fail(name + " is damaged");
        m_read += stat.comp_size;
        // Measured in packed bytes: 3 MB out of an archive of 4 MB is 0.75. Headers aren't
        // counted, and the limit of 1 holds when several assets name the same file.
        if (m_progress) *m_progress = std::min(1.f, static_cast<float>(m_read) / static_cast<float>(m_size));
        return true;
    }

    bool Unpack(const zip_stat_t& stat, Bytes& packed, Bytes& bytes) {
        if (stat.encryption_method != ZIP_EM_NONE) return false;
        if (stat.comp_method == ZIP_CM_STORE) {
            bytes = std::move(packed);
            return bytes.size() == stat.size;
        }
        if (stat.comp_method != ZIP_CM_DEFLATE) return false;
        // ReadFile has already limited this size, so the archive can't ask for more memory than
        // allowed.
        bytes.resize(stat.size);
        return Inflate(packed, bytes);
    }

    zip_t* m_zip = nullptr;
    std::uint64_t m_size = 0;
    std::uint64_t m_taken = 0;
    std::uint64_t m_read = 0;
    std::atomic<float>* m_progress;
    std::string m_error;
};

std::shared_ptr<const Bundle> Bundle::Finish(BundleReader& reader, const std::string& fileName,
                                             bool withModel) {
    const auto bundle = std::make_shared<Bundle>();
    if (!reader.Read(*bundle)) {
        LogError("can't read bundle " + fileName + ": " + reader.Error());
        return nullptr;
    }
    // Done before the bundle is registered, while no other thread can reach the asset, and before
    // the lock is taken: Model may call FindAsset, which takes the same mutex.
    if (withModel && bundle->m_main != kNone) bundle->m_assets[bundle->m_main].Model();
    OpenBundles& open = OpenBundles::Get();
    std::lock_guard lock(open.mutex);
    open.byName[LowerCase(bundle->m_name)].push_back(bundle);
    return bundle;
}

std::shared_ptr<const Bundle> Bundle::Read(const std::string& path, std::atomic<float>* progress,
                                           bool withModel) {
    BundleReader reader(path, progress);
    return Finish(reader, path, withModel);
}

// Each asset gets its own unpacked copy, so the bytes are needed only during this call.
std::shared_ptr<const Bundle> Bundle::Read(const std::string& fileName, ByteView bytes,
                                           std::atomic<float>* progress, bool withModel) {
    BundleReader reader(bytes, progress);
    return Finish(reader, fileName, withModel);
}

AssetPtr Bundle::At(std::size_t index) const {
    // The pointer shares ownership of the bundle and points into m_assets, which therefore must
    // not change once the bundle is read. kNone is the largest size_t and so fails the test, which
    // gives null for a bundle without a main asset.
    return index < m_assets.size() ? AssetPtr(shared_from_this(), &m_assets[index]) : nullptr;
}

AssetPtr Bundle::Load(std::string_view name) const {
    const auto found = m_byName.find(LowerCase(name));
    return found == m_byName.end() ? nullptr : At(found->second);
}

std::vector<AssetPtr> Bundle::LoadAll() const {
    std::vector<AssetPtr> all;
    for (std::size_t i = 0; i < m_assets.size(); ++i) all.push_back(At(i));
    return all;
}

std::vector<AssetPtr> Bundle::LoadAll(AssetKind kind) const {
    std::vector<AssetPtr> all = LoadAll();
    std::erase_if(all, [kind](const AssetPtr& asset) { return asset->kind != kind; });
    return all;
}

AssetPtr FindAsset(std::string_view reference) {
    // Only the first slash divides: "Forest/props/Oak.mesh" asks the bundle "Forest" for
    // "props/Oak.mesh".
    const auto slash = reference.find('/');
    const auto bundle = OpenBundles::Get().Find(reference.substr(0, slash));
    if (!bundle) return nullptr;
    return slash == std::string_view::npos ? bundle->MainAsset() : bundle->Load(reference.substr(slash + 1));
}

template <typename ReadIt>
std::shared_ptr<const BundleRequest> BundleRequest::Start(ReadIt read) {
    const auto request = std::make_shared<BundleRequest>();
    // The job holds the request weakly until it starts, so one that was let go before then is
    // never read. Once started it owns the request, which keeps m_progress valid, and it reads to
    // the end.
    RunAside([waiting = std::weak_ptr(request), read = std::move(read)] {
        const auto request = waiting.lock();
        if (!request) return;
        request->m_bundle = read(&request->m_progress);
        // Release pairs with the acquire in Done: whoever sees true also sees m_bundle. After a
        // failed read this is set as well, with m_bundle null.
        request->m_done.store(true, std::memory_order_release);
    });
    return request;
}

std::shared_ptr<const BundleRequest> LoadBundle(std::string path, bool withModel) {
    return BundleRequest::Start([path = std::move(path), withModel](std::atomic<float>* progress) {
        return Bundle::Read(path, progress, withModel);
    });
}
std::shared_ptr<const BundleRequest> LoadBundle(std::string fileName, Bytes bytes, bool withModel) {
    return BundleRequest::Start(
        [fileName = std::move(fileName), bytes = std::move(bytes), withModel](std::atomic<float>* progress) {
            return Bundle::Read(fileName, bytes, progress, withModel);
        });
}
