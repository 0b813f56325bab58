#include "platform/scene3d/Light.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/Stage.h"

Lighting Light::Lights() const {
    Lighting light;
    light.rays = Owner()->WorldRotation() * Vec3(0, 0, 1);
    light.light = {color.r * intensity, color.g * intensity, color.b * intensity, 1};
    light.ambient = ambient;
    return light;
}

void Light::OnEnable() {
    if (main) Stage::World().lighting = Lights();
}

void Light::Fields(FieldVisitor& v) {
    v("color", color);
    v("intensity", intensity);
    v("ambient", ambient);
    v("main", main);
}
