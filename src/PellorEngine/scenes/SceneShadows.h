#pragma once
#include <memory>
#include <vector>

#include "platform/Math.h"

class Model;
class SceneObject;
struct ModelData;

/// Draws the shadows of everything that stands below the object onto the ground, once: what comes later
/// throws none. They fall along the rays of the stage's light, between two corners of the ground.
void DrawSceneShadows(SceneObject& root, Vec2 low, Vec2 high);
/// The same for those who keep them: how much of the light is taken from each dot, 0 to 255. The first row is
/// the farthest one.
struct ShadowCover {
    glm::ivec2 size{0};
    std::vector<std::uint8_t> dots;
};
using ShadowThing = std::pair<std::shared_ptr<const ModelData>, Mat4>;  // and its place in the world
ShadowCover CoverWithShadows(const std::vector<ShadowThing>& things, Vec3 rays, Vec2 low, Vec2 high,
                             float dotsPerMetre);

/// A soft one for something that moves. It lies at its parent; call TurnShadow in each frame.
Model* MakeMovingShadow(SceneObject& parent);
/// As a body of that size throws it that looks in that direction, in degrees.
void TurnShadow(Model& shadow, Vec3 size, float heading);
