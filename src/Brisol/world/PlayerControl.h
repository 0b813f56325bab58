#pragma once
#include <optional>

#include "platform/FrameTime.h"
#include "platform/Math.h"
#include "platform/Object.h"

class SceneObject;

/// What fingers, mouse and keys do in the world: a tap walks there or to whoever stands there, W A S D and
/// the arrows walk by hand, wheel and two fingers bring the camera nearer.
class PlayerControl {
public:
    static PlayerControl* Instance();

    /// A tap on the world, in the canvas's coordinates. False where there is nothing to walk to.
    bool CheckClick(Vec2 position);
    void Update(const FrameTime& time);

private:
    void Tap();
    static bool TakesStick();
    void Keys();
    void Zoom();
    void ShowMoveEffect(Vec3 place);

    std::optional<Vec2> m_pressed;  // where a press on the world began
    Ref<SceneObject> m_marker;
};
