#pragma once
#include <string_view>

#include "platform/Component.h"

class Camera;

/// Shows one character where the main camera would show it. On maps that are one painted picture, nothing may
/// cover it.
class PlayerCamera : public Component {
public:
    /// From now on the character is seen through a camera of its own, named after it. That goes with the
    /// character. Null where there is no world to be seen, or no model for such cameras.
    static PlayerCamera* CreatePlayerFollowCam(SceneObject& character, std::string_view suffix);

    void LateUpdate(const FrameTime& time) override;

private:
    Ref<SceneObject> m_player;
};

/// Takes a picture of what the camera on its object sees, without windows, in parallel projection.
class RadiaBlur : public Component {
public:
    /// A second later it is in Screenshot.png, in the program's own folder.
    void GetCapture();
    void Fields(FieldVisitor& v) override;

private:
    void DoCamp();
    int m_width = 1024, m_height = 1024;
};
