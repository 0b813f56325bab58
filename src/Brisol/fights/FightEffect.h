#pragma once
#include <cstdint>

class Model;
class SceneObject;

/// Shows an effect of the effect table where the model has the bone for it, with its sound, as long as the
/// table says. One that can't be had is not seen.
void ShowFightEffect(std::uint32_t effectId, Model& model);
/// An effect resource that goes with its object.
void ShowLastingEffect(std::uint32_t resourceId, SceneObject& below);
