/*
 * Describes the made maps to a field visitor, fills lights and surroundings from a lighting that
 * shines, and puts a map's look into a scene's configuration. The Fields methods pass values by
 * reference under their names, so a visitor can change them as well as read them. Parts that are
 * visited without a name of their own share one level with their owner, so the names in them must
 * differ.
 */
#include "PellorEngine/AutoSceneMapInfos.h"

#include "PellorEngine/MathEx.h"
#include "platform/Fields.h"
#include "platform/scene3d/Stage.h"

namespace {

// Alpha is no light and stays as it is.
Color WithPower(Color color, float power) {
    return {std::pow(color.r, power), std::pow(color.g, power), std::pow(color.b, power), color.a};
}

/// Records keep parts of full light, people write colours as on the screen.
void LightField(FieldVisitor& v, std::string_view name, Color& light) {
    constexpr float kScreen = 2.2f;
    const Color before = WithPower(light, 1 / kScreen);
    Color shown = before;
    v(name, shown);
    // Going there and back through two powers rounds, so the light is written only when the
    // visitor has changed the shown colour; otherwise mere visits would alter it. A stored 0.5 is
    // shown as about 0.73.
    if (!(shown == before)) light = WithPower(shown, kScreen);
}

/// For kinds of numbers that fields don't have.
template <typename Number>
void NumberField(FieldVisitor& v, std::string_view name, Number& number) {
    int value = static_cast<int>(number);
    v(name, value);
    // Nothing checks the range on the way back, so a value has to fit the member's own type.
    number = static_cast<Number>(value);
}

}  // namespace

void LightInfo::LightData::Fields(FieldVisitor& v) {
    LightField(v, "m_Color", m_Color);
    v("m_fIntensity", m_fIntensity);
    v("angles", angles);
    // Worked out anew on each visit: a rotation that was set in m_quat alone is lost here.
    m_quat = FromEuler(angles);
    NumberField(v, "m_uLightMode", m_uLightMode);
    NumberField(v, "m_uCookie", m_uCookie);
    NumberField(v, "m_uCookieSize", m_uCookieSize);
    v("m_uCullMask", m_uCullMask);
}

void LightInfo::ShadowData::Fields(FieldVisitor& v) {
    v("m_fShadowStrength", m_fShadowStrength);
    v("m_fShadowBias", m_fShadowBias);
    NumberField(v, "m_uShadowMode", m_uShadowMode);
    v("m_fSoftness", m_fSoftness);
    v("m_fSoftnessFade", m_fSoftnessFade);
}

void LightInfo::Fields(FieldVisitor& v) {
    lightData.Fields(v);
    shadowData.Fields(v);
}

bool LightInfo::SaveLight(const Lighting& light) {
    const float strongest = std::max({light.light.r, light.light.g, light.light.b});
    // Leaves before anything is written, since a black light would make the divisions below divide
    // by zero.
    if (strongest <= 0) return false;
    const Vec3 rays = glm::normalize(light.rays);
    // Scales the colour so that its strongest part is 1, and the intensity takes up the rest: 2,
    // 1, 0.5 becomes 1, 0.5, 0.25 with intensity 2.
    lightData.m_Color = {light.light.r / strongest, light.light.g / strongest, light.light.b / strongest, 1};
    lightData.m_fIntensity = strongest;
    lightData.m_uLightMode = light.isPerPixel ? 1 : 2;
    lightData.m_uCullMask = static_cast<std::int32_t>(light.layers);
    // The rays have length 1 by now, which keeps asin within its range: straight down has y = -1
    // and gives 90 degrees, level rays give 0.
    lightData.angles = {std::asin(-rays.y) / kDegree, MathEx::HeadingOf({rays.x, rays.z}), 0};
    lightData.m_quat = FromEuler(lightData.angles);
    shadowData.m_uShadowMode = light.shadow > 0 ? 1 : 0;
    shadowData.m_fShadowStrength = light.shadow;
    shadowData.m_fShadowBias = light.shadowBias;
    return true;
}

// Leaves m_nTerrainLightIndex alone, which is set through Fields.
void RenderSettingInfo::Save(const Lighting& light) {
    m_colorAmbientLight = light.ambient;
    m_bFog = light.fog != Lighting::Fog::None;
    m_fogMode = static_cast<std::uint16_t>(light.fog);
    m_FogColor = light.fogColor;
    m_fFogStartDistance = light.fogStart;
    m_fFogEndDistance = light.fogEnd;
    m_fFogDensity = light.fogDensity;
    m_fFlareStrength = light.flare;
    m_fHaloStrength = light.halo;
}

void RenderSettingInfo::Fields(FieldVisitor& v) {
    LightField(v, "m_colorAmbientLight", m_colorAmbientLight);
    v("m_nTerrainLightIndex", m_nTerrainLightIndex);
    v("m_bFog", m_bFog);
    NumberField(v, "m_fogMode", m_fogMode);
    // Passed as stored, without the conversion that the ambient light gets.
    v("m_FogColor", m_FogColor);
    v("m_fFogStartDistance", m_fFogStartDistance);
    v("m_fFogEndDistance", m_fFogEndDistance);
    v("m_fFogDensity", m_fFogDensity);
    v("m_fFlareStrength", m_fFlareStrength);
    v("m_fHaloStrength", m_fHaloStrength);
}

void AutoGenMapInfo::Light(SceneCfg& cfg) const {
    const LightInfo light = m_lightData.empty() ? LightInfo() : m_lightData.front();
    // The casts copy only the record part, without angles, so m_quat must already agree with them;
    // Fields and SaveLight see to that. A map without lights gets the default values.
    static_cast<DirectionLightRecord&>(cfg.GetDirLightData()) = light.lightData;
    static_cast<ShadowRecord&>(cfg.GetShadowData()) = light.shadowData;
    static_cast<RenderSettingRecord&>(cfg.GetRenderSettingBoxData()) = m_RenderInfo;
    cfg.GetCamBlendSkyBoxData().m_colBGColor = m_RenderInfo.m_FogColor;
    cfg.GetCamBlendSkyBoxData().m_fFar = 90;
}

void AutoGenMapInfo::Fields(FieldVisitor& v) {
    v("name", name);
    m_autoSceneCfgInfo.Fields(v);
    v("m_iLayerTextureResID", m_iLayerTextureResID);
    v("trodden", trodden);
    v("undergrowth", undergrowth);
    m_RenderInfo.Fields(v);
    v("m_lightData", m_lightData);
}

const AutoGenMapInfo* AutoSceneMapInfos::GetAutoGenMapInfo(std::string_view name) const {
    // The name must match to the letter, and the first match wins. The pointer leads into the
    // list, so it holds only until the list changes.
    const auto info = std::find_if(m_AutoGenMapInfo.begin(), m_AutoGenMapInfo.end(),
                                   [&](const AutoGenMapInfo& candidate) { return candidate.name == name; });
    return info == m_AutoGenMapInfo.end() ? nullptr : &*info;
}

void AutoSceneMapInfos::OnAwake() {
    // Works on the styles as they stand now, so they have to be filled in before.
    for (DungeonMap::MapCfg& style : MapCfgs) style.Calc();
}

void AutoSceneMapInfos::Fields(FieldVisitor& v) {
    v("m_AutoGenMapInfo", m_AutoGenMapInfo);
    v("MapCfgs", MapCfgs);
}
