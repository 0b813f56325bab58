#include "PellorEngine/scenes/ShaderManager.h"

#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/World.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/ModelLook.h"

namespace {

constexpr float kSeeThrough = 0.35f;  // alpha

void TakeSceneColors(ModelLook& look, Model& model) {
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    if (!scene) return;
    const CamBlendSkyBoxData& view = scene->GetCfg().GetCamBlendSkyBoxData();
    if (view.HighLightColor == Color{0, 0, 0, 1}) return;  // it has none
    look.color = view.RimColor;
    look.rimPower = view.fPower;
    look.shadow = view.ShadowColor;
    look.light = view.HighLightColor;
    model.SetTint(view.MainColor);
}

}  // namespace

void ShaderManager::UpdateMaterial(Model& model, ShaderType kind, Color color, float value) {
    model.SetTint({});
    model.SetLook(nullptr);
    ModelLook look;
    look.color = color;
    look.since = World::Get().Time().now;
    look.speed = value;
    switch (kind) {
        case ST_ORIGIN:
            return;
        case ST_DIFFUSE:
            return model.SetTint(color);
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
            look.speed = 0;
            [[fallthrough]];
        case ST_TOONYTRANSPARENT:
            look.kind = ModelLook::Kind::Toon;
            TakeSceneColors(look, model);
    }
    model.SetLook(std::make_shared<const ModelLook>(look));
}
