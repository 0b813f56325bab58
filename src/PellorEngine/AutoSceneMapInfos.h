#pragma once
#include "MapGenerator/AutoSceneCfgInfo.h"
#include "platform/Component.h"

/// A kind of map that is made at run time; scenes name it in m_strAutoSceneCfgName.
struct AutoGenMapInfo {
    std::string name;
    AutoSceneCfgInfo m_autoSceneCfgInfo;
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
