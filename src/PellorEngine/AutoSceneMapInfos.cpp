#include "PellorEngine/AutoSceneMapInfos.h"

#include "platform/Fields.h"

void AutoGenMapInfo::Fields(FieldVisitor& v) {
    v("name", name);
    m_autoSceneCfgInfo.Fields(v);
}

const AutoGenMapInfo* AutoSceneMapInfos::GetAutoGenMapInfo(std::string_view name) const {
    const auto info = std::find_if(m_AutoGenMapInfo.begin(), m_AutoGenMapInfo.end(),
                                   [&](const AutoGenMapInfo& candidate) { return candidate.name == name; });
    return info == m_AutoGenMapInfo.end() ? nullptr : &*info;
}

void AutoSceneMapInfos::Fields(FieldVisitor& v) {
    v("m_AutoGenMapInfo", m_AutoGenMapInfo);
}
