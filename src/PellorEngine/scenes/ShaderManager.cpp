/*
 * Reads materials from a package into two static tables, one by kind and one from shader name to
 * kind, and gives models the look of a kind. OnMaterialsLoaded fills the tables. UpdateMaterial
 * starts from the stored look or a default one, lays the current scene's colours over it for some
 * kinds, and then sets a tint, an alpha or a ModelLook on the model. The tables are shared by all
 * callers, and nothing here empties them.
 */
#include "PellorEngine/scenes/ShaderManager.h"

#include <map>

#include "PellorEngine/resources/Holders.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/Xml.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/ModelLook.h"

namespace {

constexpr float kSeeThrough = 0.35f;  // alpha

bool TakesSceneColors(ShaderType kind) {
    return kind == ST_XRAY || kind == ST_TOONY || kind == ST_DISSOLVE || kind == ST_NOISE ||
           kind == ST_TOONYTRANSPARENT;
}

/// A scene that names none leaves the look as it is: a made map has none, and who falls there fades all the
/// same.
void TakeSceneColors(const Scene& scene, ModelLook& look, Model& model) {
    const CamBlendSkyBoxData& view = scene.GetCfg().GetCamBlendSkyBoxData();
    look.cutOff = view.fCutOff;
    // Opaque black as highlight counts as naming no colours. The cut-off has been taken by then,
    // so it holds for such a scene as well.
    if (view.HighLightColor == Color{0, 0, 0, 1}) return;
    look.color = view.RimColor;
    look.rimPower = view.fPower;
    look.shadow = view.ShadowColor;
    look.light = view.HighLightColor;
    model.SetTint(view.MainColor);
}

/// By their kinds, from ST_DIFFUSE on.
constexpr std::string_view kMaterials[] = {"RDDiffuse",
                                           "Outline",
                                           "XRay",
                                           "RDToony",
                                           "Dissolve",
                                           "RDNoiseShader",
                                           "Transparent",
                                           "RDToonyTransparent",
                                           "VelkColored",
                                           "VelkAlphaClip",
                                           "VelkSoftClip",
                                           "VelkRoundClip",
                                           "VelkPremultiplied",
                                           "VelkPremultipliedAlpha",
                                           "VelkPremultipliedSoft",
                                           "VelkDepthPass",
                                           "VelkFont",
                                           "VelkFontAlphaClip",
                                           "VelkFontSoftClip",
                                           "VelkText",
                                           "VelkTextAlphaClip",
                                           "VelkTextSoftClip",
                                           "RDPremultipliedMaskColored"};
// The place in the list plus one is the kind, so a new kind needs its name at the same place. The
// check catches a missing name, but not a wrong order.
static_assert(std::size(kMaterials) + 1 == ST_MAX);

std::map<ShaderType, ShaderMaterial> dicShaderMaterials;
std::map<std::string, ShaderType, std::less<>> dicStringMaterials;  // by shader

/// <material name="Outline" shader="Character/Outline" shadow="8c94a8" light="ffffff" rimPower="3"/>
ShaderMaterial ReadMaterial(XmlElement element) {
    // Missing attributes become empty text. An empty name fits no kind, so OnMaterialsLoaded drops
    // such a material.
    ShaderMaterial material{std::string(element.Attribute("name").value_or("")),
                            std::string(element.Attribute("shader").value_or("")),
                            {}};
    // Takes exactly six hex digits; text of another length keeps the default colour. "8c94a8"
    // gives 140, 148 and 168, which become about 0.55, 0.58 and 0.66, with full alpha.
    const auto color = [&element](std::string_view name, Color& to) {
        const std::string text(element.Attribute(name).value_or(""));
        if (text.size() != 6) return;
        const long hex = std::strtol(text.c_str(), nullptr, 16);
        const auto part = [hex](int shift) { return static_cast<float>(hex >> shift & 255) / 255; };
        to = {part(16), part(8), part(0), 1};
    };
    color("shadow", material.look.shadow);
    color("light", material.look.light);
    if (const auto power = ParseNumber<float>(element.Attribute("rimPower").value_or("")))
        material.look.rimPower = *power;
    return material;
}

}  // namespace

ShaderManager* ShaderManager::GetInstance() {
    static auto* const s_instance = new ShaderManager;
    return s_instance;
}

ShaderType ShaderManager::GetShaderEnumTypeByName(std::string_view material) {
    // "Outline" is found at 1 and gives 2, ST_OUTLINE. An unknown name ends at 23 and gives 24,
    // which is ST_MAX.
    const auto found = std::find(std::begin(kMaterials), std::end(kMaterials), material);
    return static_cast<ShaderType>(found - std::begin(kMaterials) + 1);
}

void ShaderManager::OnMaterialsLoaded(const ResourcePtr& package) {
    const auto* holder = HolderOf<MaterialHolder>(*package);
    if (!holder) return;
    for (const std::string& name : holder->arrMaterials) {
        const AssetPtr asset = FindAsset(name);
        XmlDocument document;
        // One bad material is logged and skipped; those after it are still read.
        if (!asset || !document.Parse(AsText(asset->bytes))) {
            DebugCustom::LogError("shd_package: " + name + " is no material");
            continue;
        }
        ShaderMaterial material = ReadMaterial(document.Root());
        const ShaderType kind = GetShaderEnumTypeByName(material.name);
        if (kind == ST_MAX) continue;
        // The shader name has to be copied before the next line moves the material away. When a
        // second material has a known kind but a new shader, that shader leads to the first
        // material of the kind.
        dicStringMaterials.try_emplace(material.shader, kind);
        dicShaderMaterials.try_emplace(kind, std::move(material));
    }
}

const ShaderMaterial* ShaderManager::GetMaterial(ShaderType kind) {
    const auto found = dicShaderMaterials.find(kind);
    // The pointer stays good while more materials come in, since a std::map doesn't move its
    // entries.
    return found == dicShaderMaterials.end() ? nullptr : &found->second;
}

const ShaderMaterial* ShaderManager::GetMaterialByShaderName(std::string_view name) {
    const auto found = dicStringMaterials.find(name);
    return found == dicStringMaterials.end() ? nullptr : GetMaterial(found->second);
}

void ShaderManager::UpdateMaterial(Model& model, ShaderType kind, Color color, float value) {
    const Scene* scene = TakesSceneColors(kind) ? SceneManager::GetInstance()->GetCurScene() : nullptr;
    // Left before anything is reset, so the model keeps the look it has.
    if (TakesSceneColors(kind) && !scene) return;
    // Tint and look of the former kind go first, because each branch below sets only its own part.
    // For ST_ORIGIN this is all that happens.
    model.SetTint({});
    model.SetLook(nullptr);
    const ShaderMaterial* material = GetMaterial(kind);
    ModelLook look = material ? material->look : ModelLook();
    if (scene) TakeSceneColors(*scene, look, model);
    // Has to follow the scene's colours, or the rim colour of the scene would replace the caller's
    // for ST_XRAY and ST_DISSOLVE.
    if (kind == ST_OUTLINE || kind == ST_XRAY || kind == ST_DISSOLVE) look.color = color;
    look.since = World::Get().Time().now;
    look.speed = value;
    switch (kind) {
        case ST_ORIGIN:
            return;
        case ST_DIFFUSE:
            return model.SetTint(color);
        // Like ST_DIFFUSE, this returns before SetLook at the end, so the model stays without a
        // ModelLook.
        case ST_TRANSPARENT:
            return model.SetAlpha(kSeeThrough);
        case ST_OUTLINE:
            look.kind = ModelLook::Kind::Outline;
            break;
        case ST_XRAY:
            look.kind = ModelLook::Kind::XRay;
            break;
        case ST_DISSOLVE:
            look.kind = ModelLook::Kind::Dissolve;
            break;
        case ST_TOONY:
        case ST_NOISE:
            // These two share the toon look with ST_TOONYTRANSPARENT but ignore `value`; only the
            // latter keeps it as its speed.
            look.speed = 0;
            [[fallthrough]];
        case ST_TOONYTRANSPARENT:
            look.kind = ModelLook::Kind::Toon;
            break;
        default:
            return;
    }
    // Each call makes a look of its own, so changing one model never alters what another holds.
    model.SetLook(std::make_shared<const ModelLook>(look));
}
