#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "PellorEngine/resources/ResInfo.h"
#include "platform/io/Bundle.h"

class Places;

/// The folder that the game is made from, as content/README.md describes it: which bundles there are, and
/// what is in each. The packer publishes them; a developer's client plays them as they lie there.
class ContentFolder {
public:
    struct Source {
        std::string path;            // of the bundle, below the package or the server's folder
        std::uint32_t id = 0;        // by which tables name it; 0 for one that other bundles share
        std::filesystem::path file;  // or folder; none for what is made of several
    };
    struct Contents {
        std::string mainFile;  // may be empty
        std::vector<Asset> assets;
        std::vector<std::string> uses;  // shared bundles
    };
    using OnError = std::function<void(const std::string&)>;

    /// Finds all bundles. Errors come here and in Read; what is wrong is left out.
    ContentFolder(std::filesystem::path folder, OnError onError);
    ~ContentFolder();

    /// By their names, in lower case.
    const std::map<std::string, Source>& Bundles() const { return m_bundles; }
    Contents Read(const std::string& name) const;
    /// What the resource index tells of them, but for versions and sizes.
    std::vector<ResInfo> Index() const;

    /// What lies in a folder, sorted, without hidden files.
    static std::vector<std::filesystem::path> FilesOf(const std::filesystem::path& folder,
                                                      bool withFolders = false);
    static std::vector<std::filesystem::path> AllFilesOf(const std::filesystem::path& folder);

    /// The client plays loose files: resources come from PackageFolder(), which must be such a folder.
    static void PlayLoose();

private:
    void ReadIds();
    void FindBundles(const std::filesystem::path& folder);
    void AddPlaces();
    std::uint32_t IdOf(const std::string& name);
    Contents ReadFiles(const std::string& name, const Source& source) const;
    Contents ReadWindows() const;
    Contents ReadControllers() const;
    /// Null for what is no model.
    std::shared_ptr<const ModelData> ShapeOf(const std::string& name) const;
    Contents ReadPlace(const std::string& name) const;
    void FindReferences(const std::string& file, const std::string& bundle, Contents& contents,
                        std::string_view text) const;
    AssetKind KindOf(const std::filesystem::path& path) const;
    std::string Text(const std::filesystem::path& path) const;

    std::filesystem::path m_folder;
    OnError m_onError;
    std::map<std::string, std::uint32_t> m_ids;  // as resources.csv has them
    std::map<std::string, Source> m_bundles;
    std::unique_ptr<Places> m_places;
    mutable std::map<std::string, std::shared_ptr<const ModelData>> m_shapes;  // that have been asked for
};
