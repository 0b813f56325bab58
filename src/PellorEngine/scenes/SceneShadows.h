#pragma once
#include "platform/Math.h"

class Model;
class SceneObject;

/// Draws the shadows of everything that stands below the object onto the ground, once: what comes later
/// throws none. They fall along the rays of the stage's light, between two corners of the ground.
void DrawSceneShadows(SceneObject& root, Vec2 low, Vec2 high);

/// A soft one for a thing of that height that moves. It lies at its parent, which may turn: call TurnShadow
/// in each frame.
Model* MakeMovingShadow(SceneObject& parent, float height, float width);
void TurnShadow(Model& shadow);
