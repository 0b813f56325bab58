#pragma once
#include "MapGenerator/AutoSceneCfgInfo.h"
#include "MapGenerator/DungeonMap.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "PellorEngine/scenes/Undergrowth.h"
#include "platform/Component.h"
#include "platform/Math.h"

struct Lighting;

/// A light of a made map, with the shadows that it throws.
struct LightInfo {
    struct LightData : DirectionLightRecord {
        Vec3 angles{0};  // of the rotation, in degrees; 0 0 0 shines along the ground, away from the player
        void Fields(FieldVisitor& v);
    } lightData;
    struct ShadowData : ShadowRecord {
        void Fields(FieldVisitor& v);
    } shadowData;

    /// Takes the light over that shines now. False where there is none.
    bool SaveLight(const Lighting& light);
    void Fields(FieldVisitor& v);
};

/// Haze, and the light that comes from everywhere.
struct RenderSettingInfo : RenderSettingRecord {
    void Save(const Lighting& light);
    void Fields(FieldVisitor& v);
};

/// A kind of map that is made at run time; scenes name it in m_strAutoSceneCfgName.
struct AutoGenMapInfo {
    std::string name;
    AutoSceneCfgInfo m_autoSceneCfgInfo;

    /// The pictures of its ground: the ground itself, its edge along the walls, patches, the path,
    /// and up to two that are blended into the path.
    std::int32_t m_iLayerTextureResID = -1;
    Color trodden{0.6f, 0.5f, 0.4f, 1};  // beside the path; its alpha says how much
    std::vector<Undergrowth> undergrowth;
    RenderSettingInfo m_RenderInfo;
    std::vector<LightInfo> m_lightData;  // the first one shines

    /// Puts light, haze and the camera's range into the configuration.
    void Light(SceneCfg& cfg) const;
    void Fields(FieldVisitor& v);
};

/// All kinds of made maps. The root scene has them on "ProducalMapGenerator".
class AutoSceneMapInfos : public Component {
public:
    std::vector<AutoGenMapInfo> m_AutoGenMapInfo;
    std::vector<DungeonMap::MapCfg> MapCfgs;  // the styles of dungeons, by DungeonMapCfgIndex

    /// Null when there is none of that name.
    const AutoGenMapInfo* GetAutoGenMapInfo(std::string_view name) const;
    void Fields(FieldVisitor& v) override;
    void OnAwake() override;
};
