#pragma once
#include "platform/Math.h"

class Model;
class SceneObject;
class Texture;

/// Draws the shadows of everything that stands below the object onto the ground, once: what comes later
/// throws none. They fall along the rays of the stage's light, between two corners of the ground.
void DrawSceneShadows(SceneObject& root, Vec2 low, Vec2 high);
/// The same with a picture that is there already: its alpha says how thick they are. Its top is the far side.
void LaySceneShadows(SceneObject& root, Vec2 low, Vec2 high, std::shared_ptr<const Texture> picture);

/// A soft one for something that moves. It lies at its parent; call TurnShadow in each frame.
Model* MakeMovingShadow(SceneObject& parent);
/// As a body of that size throws it that looks in that direction, in degrees.
void TurnShadow(Model& shadow, Vec3 size, float heading);
