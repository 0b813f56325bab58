/*
 * Chooses a lean of 60 degrees or none for a creature, and applies it to points along the body and
 * to the visible entity.
 */
#include "Brisol/world/RotateInWorld.h"

#include "Brisol/world/CBiology.h"
#include "Brisol/world/Fighter.h"
#include "PellorEngine/SceneInfo.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"

float RotateInWorld(const CBiology& creature) {
    const bool lies = creature.GetFighter() && creature.IsDied();
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    return scene && !creature.IsMainRole() && !lies && SceneInfo::Is2DMap(scene->GetSceneData()) ? 60 : 0;
}

Vec3 UpAlong(float lean, float metres) {
    return FromEuler({lean, 0, 0}) * Vec3(0, metres, 0);
}

void Lean(Figure& figure, float lean) {
    const Quat turned = figure.GetPlace().GetRotate();
    // Under the figure's own turn this comes to lean * turned: the body tips about the world's x
    // axis whichever way it faces, as UpAlong reckons too. Without a lean it is the identity.
    if (BoneEntity* seen = figure.GetEntity())
        seen->SetRot(lean == 0 ? Quat(1, 0, 0, 0) : glm::inverse(turned) * FromEuler({lean, 0, 0}) * turned);
}
