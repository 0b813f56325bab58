#pragma once
#include <optional>

#include "platform/FrameTime.h"
#include "platform/Math.h"
#include "platform/Object.h"

class CBiology;
class SceneObject;

/// What fingers, mouse and keys do in the world: a tap walks there or to whoever stands there, W A S D and
/// the arrows walk by hand, Tab takes the next target, wheel and two fingers bring the camera nearer. Strokes
/// and double taps are those of CFingerMgr; a tap on the own figure lets it fight by itself, or ends that.
class PlayerControl {
public:
    static PlayerControl* Instance();

    /// A tap on the world, in the canvas's coordinates. False where there is nothing to walk to.
    bool CheckClick(Vec2 position);
    void Update(const FrameTime& time);
    /// Draws an outline in that colour around one creature, and a ring below it, or around none. The one
    /// before loses its own.
    void HightLightCreature(CBiology* creature, Color color = {1, 0.85f, 0.35f, 1});

private:
    void Tap(const FrameTime& time);
    bool IsDoubleTap(Vec2 position, double now);
    static void SwitchAutoBattle();
    static bool TakesStick();
    void Keys();
    void FindTarget();
    static void PickUp();
    void Zoom();
    void ShowMoveEffect(Vec3 place);

    std::optional<Vec2> m_pressed;  // where a press on the world began
    double m_pressedAt = 0, m_tappedAt = 0;
    Vec2 m_tapped{0};
    Ref<SceneObject> m_marker;           // a ring on the ground
    std::uint32_t m_moveTargetShow = 0;  // the effect above it
    std::uint32_t m_ring = 0;            // below the target; an entity
    Ref<CBiology> m_HighLightBiology;
};
