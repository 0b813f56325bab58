#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/CsvAllResInfo.h"
#include "PellorEngine/SceneInfo.h"

class MapGenerator;

/// A setting of a kind of made map and its new value, as the file writes it: {"m_iWidth", "60"}.
using MapSetting = std::pair<std::string, std::string>;

/// For developers who try out made maps: the text of the root scene with other settings for one kind. All
/// else stays as people have written it. With a setting "name" the old kind stays, and the new one follows
/// it. None when there is no such kind, or when a setting is unknown or can't be read: the log tells which.
std::optional<std::string> SaveAutoSceneCfg(std::string_view rootScene, std::string_view kind,
                                            std::span<const MapSetting> settings);

/// What developers design made maps with: the scenes, models and pictures of a project, and its kinds of
/// maps, which it changes.
class MapGenerateCfg {
public:
    /// The project's folder content, and all that it packs.
    MapGenerateCfg(std::string content, std::vector<ResInfo> resources);
    ~MapGenerateCfg();

    /// Reads everything; once, and then nothing more. False when the kinds can't be read.
    bool Init();
    /// Reads the kinds anew.
    bool UpdateAutoSceneCfg();
    /// Reads all tables that are registered, for tools that ask them.
    void InitAllCsvTable() const;

    /// The numbers of the scenes that are made.
    const std::vector<std::string>& GetScenesID() const { return m_lstScenes; }
    /// "11001|mdl_bamboo"
    const std::vector<std::string>& GetModels() const { return m_lstResInfo; }
    /// Pictures of the ground.
    const std::vector<std::string>& GetAllLayerTextureName() const { return m_allLayerTextureName; }
    /// The names of the kinds.
    const std::vector<std::string>& GetAutoSceneCfgs() const { return m_cfgNames; }

    // Null, or -1, for what isn't there.
    const SceneData* GetSceneInfo(std::int32_t id) const;
    const AutoGenMapInfo* GetAutoGenMapInfo(std::string_view name) const;
    ResInfoPtr GetResInfo(const std::string& layerTexture) const;
    ResInfoPtr GetResInfo(std::int32_t layerTexture) const;
    /// The place of a model in GetModels.
    int GetResIndex(std::int32_t id) const;

    /// The kinds as they would be with other settings, until they are read anew. Gives the name of the one
    /// that has them.
    std::optional<std::string> TryOut(std::string_view kind, std::span<const MapSetting> settings);
    /// The function above, on the project's own root scene.
    bool SaveAutoSceneCfg(std::string_view kind, std::span<const MapSetting> settings);
    /// A kind takes light and haze over, as they are in the scene that is open. A new name makes a new kind.
    bool SaveRenderSetting(std::string_view kind, const std::string& name, const Lighting& light);
    /// From now on the scene is a map of that kind.
    bool SaveSceneInfo(std::int32_t scene, const std::string& kind);
    /// Makes a map of a kind with all that stands on it. False when there is none.
    bool UpdateScene(std::string_view name, std::uint32_t seed, MapGenerator& mapGen) const;

private:
    std::string RootScene() const;
    void FilterLayerTexture();

    std::string m_content;
    std::vector<ResInfo> m_resources;
    std::unique_ptr<SceneInfo> sceneCSV;
    std::unique_ptr<CsvAllResInfo> allCsvInfo;
    std::vector<AutoGenMapInfo> m_AutoGenMapInfo;
    std::map<std::string, ResInfoPtr> m_allLayerTexture;
    std::vector<std::string> m_lstScenes, m_lstResInfo, m_allLayerTextureName, m_cfgNames;
};
