#pragma once
#include "platform/Component.h"
#include "platform/Math.h"
#include "platform/scene3d/Stage.h"

/// Lights the world from where its object looks, from the moment it is switched on until another light is, or
/// a scene brings its own. One that is no `main` light lights only what somebody gives its Lights().
class Light : public Component {
public:
    Color color{1, 0.94f, 0.86f, 1};
    float intensity = 0.6f;
    Color ambient{0.5f, 0.55f, 0.62f, 1};
    bool main = true;

    Lighting Lights() const;

    void OnEnable() override;
    void Fields(FieldVisitor& v) override;
};
