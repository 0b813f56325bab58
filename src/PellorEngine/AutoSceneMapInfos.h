#pragma once
#include "MapGenerator/AutoSceneCfgInfo.h"
#include "PellorEngine/scenes/Undergrowth.h"
#include "platform/Component.h"
#include "platform/Math.h"

class SceneCfg;

/// A kind of map that is made at run time; scenes name it in m_strAutoSceneCfgName.
struct AutoGenMapInfo {
    std::string name;
    AutoSceneCfgInfo m_autoSceneCfgInfo;

    /// The ground, its edge along the walls, patches, and the path.
    std::vector<Color> groundColors;
    Color GroundColor(int layer) const {
        const auto index = static_cast<std::size_t>(layer);
        return index < groundColors.size() ? groundColors[index] : Color{0.6f, 0.6f, 0.5f, 1};
    }
    std::vector<Undergrowth> undergrowth;
    // As on the screen; the strength multiplies the sun's light.
    Color sun{1, 1, 1, 1}, ambient{0.72f, 0.75f, 0.78f, 1};
    float sunStrength = 0.8f, sunSide = -30, sunHigh = 50;  // degrees; 0: from behind the camera
    Color haze{0.87f, 0.9f, 0.9f, 1};
    float hazeFrom = 60, hazeTo = 200;  // metres from the camera

    /// Puts light, haze and the camera's range into the configuration.
    void Light(SceneCfg& cfg) const;
    void Fields(FieldVisitor& v);
};

/// All kinds of made maps. The root scene has them on "ProducalMapGenerator".
class AutoSceneMapInfos : public Component {
public:
    std::vector<AutoGenMapInfo> m_AutoGenMapInfo;

    /// Null when there is none of that name.
    const AutoGenMapInfo* GetAutoGenMapInfo(std::string_view name) const;
    void Fields(FieldVisitor& v) override;
};
