/*
 * Adds particles on the line that runs over the picture from the sun through its middle, all
 * equally deep before the eye.
 */
#include "platform/scene3d/SunFlare.h"

#include "platform/scene3d/Particles.h"
#include "platform/scene3d/SceneRenderer.h"

void SunFlare::Collect(SceneRenderer& renderer, const StageView& view) {
    constexpr float kFar = 60;  // metres, before the end of what is seen
    const Lighting& lighting = *view.lighting;
    const Vec3 toSun = -glm::normalize(lighting.rays);
    const float ahead = glm::dot(toSun, view.forward);
    if ((lighting.halo <= 0 && lighting.flare <= 0) || ahead < 0.3f) return;
    // Dividing by `ahead` keeps the sun's point 60 metres deep: at 0.5 it is 120 metres away. The
    // limit of 0.3 above keeps this bounded.
    const Vec3 sun = toSun * (kFar / ahead), middle = view.forward * kFar;
    const auto add = [&](float way, float size, float alpha, Particles::Shape shape) {
        Color color = lighting.light;
        color.a = std::min(alpha, 1.0f);
        renderer.Add(ParticleItem{view.eye + glm::mix(sun, middle, way), view.right * size, view.up * size,
                                  color, static_cast<int>(shape), true, 0});
    };
    if (lighting.halo > 0) add(0, kFar * 0.4f * lighting.halo, 0.8f, Particles::Shape::Glow);
    // Way 0 is the sun and 1 the middle, so 1.3 lies beyond it by 0.3 of the sun's offset.
    constexpr Vec2 kDiscs[] = {{0.6f, 0.02f}, {1.3f, 0.05f}, {1.8f, 0.03f}};  // way, and size
    for (const Vec2& disc : kDiscs)
        if (lighting.flare > 0) add(disc.x, kFar * disc.y, 0.3f * lighting.flare, Particles::Shape::Disc);
}
