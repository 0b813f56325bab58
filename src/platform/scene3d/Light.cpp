/*
 * Fills a Lighting from a light's object and colours. OnEnable replaces the world's with it as a
 * whole, so what Shine doesn't set is as in a new Lighting.
 */
#include "platform/scene3d/Light.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/Stage.h"

void Light::Shine(Lighting& lighting) const {
    lighting.rays = Owner()->WorldRotation() * Vec3(0, 0, 1);
    lighting.light = {color.r * intensity, color.g * intensity, color.b * intensity, 1};
    lighting.ambient = ambient;
}

void Light::OnEnable() {
    Lighting light;
    Shine(light);
    Stage::World().lighting = light;
}

void Light::Fields(FieldVisitor& v) {
    v("color", color);
    v("intensity", intensity);
    v("ambient", ambient);
}
