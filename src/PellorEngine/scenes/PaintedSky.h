#pragma once
#include "platform/Component.h"
#include "platform/Math.h"
#include "platform/scene3d/ModelData.h"

/// The sky over a hand-made scene, with hills along its edge, far around the origin.
class PaintedSky : public Component {
public:
    Color top{0.55f, 0.72f, 0.85f, 1}, low{0.87f, 0.9f, 0.9f, 1}, hills{0.6f, 0.68f, 0.7f, 1};

    ModelData Build() const;
    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void Fields(FieldVisitor& v) override;
};
