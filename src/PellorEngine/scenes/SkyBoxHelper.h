#pragma once
#include "platform/scene3d/Camera.h"

/// On the model of a sky, which stands farther away than the camera of a scene sees.
class SkyBoxHelper : public Component {
public:
    void OnEnable() override { ++Camera::skies; }
    void OnDisable() override { --Camera::skies; }
};
