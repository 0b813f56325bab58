#pragma once
#include "platform/scene3d/Stage.h"

/// What the sun of its stage does to the eye of who looks towards it: it shines around itself, and leaves
/// discs of light on the other side of the picture. How much, the stage's lighting says.
class SunFlare : public Visual {
public:
    void Collect(SceneRenderer& renderer, const StageView& view) override;
};
