#pragma once
#include <atomic>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Object.h"
#include "platform/Reader.h"

class BundleReader;
struct ModelData;
class SceneObject;

enum class AssetKind { Object, Text, Texture, Material, Mesh, Animation, Navigation, Data, Atlas, Sound };

/// One thing of a bundle.
struct Asset {
    std::string file;  // in the bundle
    AssetKind kind;
    Bytes bytes;

    /// The file's name without folder and ending.
    std::string_view Name() const;
    /// The scene object that an Object asset describes, or that shows a Mesh, to be copied by
    /// SceneObject::Instantiate. It is inactive and lives as long as the asset. None, and logged, when the
    /// file describes none.
    SceneObject* Template() const;
    /// The model in a Mesh asset. None for another asset, and logged, when the file is no sound model.
    const std::shared_ptr<const ModelData>& Model() const;

    mutable std::shared_ptr<Ref<SceneObject>> made = nullptr;  // by Template
    mutable std::shared_ptr<const ModelData> model = nullptr;  // by Model
};
/// Whoever holds an asset keeps its whole bundle in memory, and the bundles that it uses: what belongs
/// together is there together, and nothing needs to be unloaded.
using AssetPtr = std::shared_ptr<const Asset>;

/// An opened ".brevok" file; content/README.md describes what is in one.
class Bundle : public std::enable_shared_from_this<Bundle> {
public:
    /// None, and one line in the log that names the file, for anything that is no sound bundle. `withModel`:
    /// that of the main asset is read at once.
    static std::shared_ptr<const Bundle> Read(const std::string& path, std::atomic<float>* progress = nullptr,
                                              bool withModel = false);
    static std::shared_ptr<const Bundle> Read(const std::string& fileName, ByteView bytes,
                                              std::atomic<float>* progress = nullptr, bool withModel = false);

    const std::string& Name() const { return m_name; }
    /// None in a bundle that names none.
    AssetPtr MainAsset() const { return At(m_main); }
    /// By its file or by its name, in any letter case. Of several with one name the main asset is meant, else
    /// the first.
    AssetPtr Load(std::string_view name) const;
    /// In the bundle's order.
    std::vector<AssetPtr> LoadAll() const;
    std::vector<AssetPtr> LoadAll(AssetKind kind) const;

private:
    friend class BundleReader;
    static constexpr std::size_t kNone = ~std::size_t{0};
    static std::shared_ptr<const Bundle> Finish(BundleReader& reader, const std::string& fileName,
                                                bool withModel);
    AssetPtr At(std::size_t index) const;

    std::string m_name;
    std::vector<Asset> m_assets;
    std::map<std::string, std::size_t, std::less<>> m_byName;  // in lower case
    std::size_t m_main = kNone;
    std::vector<std::shared_ptr<const Bundle>> m_uses;
};

/// What a file means by "bundle/asset", or by "bundle" alone, which is its main asset. None
/// while nobody holds that bundle.
AssetPtr FindAsset(std::string_view reference);

/// A bundle that is read beside the main thread. Letting go of the request ends it.
class BundleRequest {
public:
    bool Done() const { return m_done.load(std::memory_order_acquire); }
    /// 0 to 1.
    float Progress() const { return Done() ? 1.f : m_progress.load(std::memory_order_relaxed); }
    /// None until it is done, and when the file was no sound bundle.
    std::shared_ptr<const Bundle> Result() const { return Done() ? m_bundle : nullptr; }

private:
    friend std::shared_ptr<const BundleRequest> LoadBundle(std::string, bool);
    friend std::shared_ptr<const BundleRequest> LoadBundle(std::string, Bytes, bool);
    template <typename ReadIt>
    static std::shared_ptr<const BundleRequest> Start(ReadIt read);
    std::atomic<bool> m_done = false;
    std::atomic<float> m_progress = 0;
    std::shared_ptr<const Bundle> m_bundle;
};
std::shared_ptr<const BundleRequest> LoadBundle(std::string path, bool withModel = false);
/// The file's name is for the log.
std::shared_ptr<const BundleRequest> LoadBundle(std::string fileName, Bytes bytes, bool withModel = false);
