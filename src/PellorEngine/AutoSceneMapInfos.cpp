#include "PellorEngine/AutoSceneMapInfos.h"

#include "PellorEngine/scenes/SceneCfg.h"
#include "platform/Fields.h"

void AutoGenMapInfo::Light(SceneCfg& cfg) const {
    const auto asLight = [](Color color) {
        return Color{std::pow(color.r, 2.2f), std::pow(color.g, 2.2f), std::pow(color.b, 2.2f), 1};
    };
    DirectionLightData& light = cfg.GetDirLightData();
    light.m_Color = asLight(sun);
    light.m_fIntensity = sunStrength;
    light.m_quat = FromEuler({sunHigh, -sunSide, 0});
    RenderSettingData& render = cfg.GetRenderSettingBoxData();
    render.m_colorAmbientLight = asLight(ambient);
    render.m_bFog = true;
    render.m_fogMode = 1;
    render.m_FogColor = haze;
    render.m_fFogStartDistance = hazeFrom;
    render.m_fFogEndDistance = hazeTo;
    cfg.GetShadowData().m_fShadowStrength = 1;
    cfg.GetCamBlendSkyBoxData().m_colBGColor = haze;
    cfg.GetCamBlendSkyBoxData().m_fFar = 90;
}

void AutoGenMapInfo::Fields(FieldVisitor& v) {
    v("name", name);
    m_autoSceneCfgInfo.Fields(v);
    v("groundColors", groundColors);
    v("undergrowth", undergrowth);
    v("sun", sun);
    v("sunStrength", sunStrength);
    v("sunSide", sunSide);
    v("sunHigh", sunHigh);
    v("ambient", ambient);
    v("haze", haze);
    v("hazeFrom", hazeFrom);
    v("hazeTo", hazeTo);
}

const AutoGenMapInfo* AutoSceneMapInfos::GetAutoGenMapInfo(std::string_view name) const {
    const auto info = std::find_if(m_AutoGenMapInfo.begin(), m_AutoGenMapInfo.end(),
                                   [&](const AutoGenMapInfo& candidate) { return candidate.name == name; });
    return info == m_AutoGenMapInfo.end() ? nullptr : &*info;
}

void AutoSceneMapInfos::Fields(FieldVisitor& v) {
    v("m_AutoGenMapInfo", m_AutoGenMapInfo);
}
