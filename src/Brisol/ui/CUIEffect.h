#pragma once
#include <vector>

#include "platform/Object.h"

class Camera;
class RenderTexture;
class SceneObject;

/// An effect that windows know by its name: what it is drawn into, by which camera, and for how many of them.
struct CUIEffect {
    const RenderTexture* RenderTex = nullptr;
    Ref<SceneObject> go, camerago;
    Ref<Camera> camera;
    int refCount = 0;
    std::vector<Ref<SceneObject>> goChild;
};
