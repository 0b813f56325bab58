#pragma once
#include <cstdint>
#include <map>
#include <optional>

#include "Brisol/world/MouseImage.h"
#include "PellorEngine/Singleton.h"
#include "platform/FrameTime.h"
#include "platform/Math.h"
#include "platform/Object.h"

class CBiology;
class SceneObject;
struct HotKey;
struct MouseState;
struct Ray;

/// What a ray from the screen has met in the world.
struct RayCheckResult {
    std::optional<Vec3> ground;
    Ref<CBiology> creature;
};

/// What fingers, mouse and keys do in the world: a tap walks there or to whoever stands there, wheel and
/// two fingers bring the camera nearer. What each key does stands in the lists of PlayerControl.cpp. Strokes
/// and double taps are those of CFingerMgr; a tap on the own figure lets it fight by itself, or ends that.
class PlayerControl : public Singleton {
public:
    static PlayerControl* Instance();

    /// Asks HotKeyManager and MouseStateManager for what it reacts to, at the start.
    void RegisterAllInput();
    /// A finger that stays on the world: it leads over the ground, and presses on nobody.
    bool CheckClickHold(Vec2 position);
    /// As near to a place of the map as one can come, with a mark there. False when there is no way.
    bool WalkTo(Vec2 place);
    /// A tap on the world, in the canvas's coordinates. False where there is nothing to walk to.
    bool CheckClick(Vec2 position);
    /// Of the last tap, or of a finger that stays there.
    const RayCheckResult& GetRayCheckResult() const { return m_pick; }
    void SingletonUpdate(const FrameTime& time) override;
    /// Draws an outline in that colour around one creature, and a ring below it, or around none. The one
    /// before loses its own.
    void HightLightCreature(CBiology* creature, Color color = {1, 0.85f, 0.35f, 1});
    /// Whom the player has tapped, or chosen in another way; null for nobody.
    CBiology* Chosen() const { return m_HighLightBiology.Get(); }

    /// Somebody has been struck: a white outline tells it for a moment.
    void AddElement_HTHL(double now, CBiology& creature);

    /// The scene is left.
    void CleanUp();

    /// What the mouse lies on. It changes by itself, but for those kinds that somebody has set and that
    /// don't come from the world: team, sale, split and lock.
    MouseImage GetMouseStatue() const { return m_mtype; }
    void SetPointer(MouseImage type) { m_mtype = type; }

private:
    PlayerControl() : Singleton(true) {}
    void ProcessMouseInput(const MouseState& mouse, Vec2 position, float zoom, const FrameTime& time);
    void LeftMouseDown(const FrameTime& time);
    void LeftMouseHold();
    void LeftMouseUp(const FrameTime& time);
    void ProcessKeyboardDown(const HotKey& key, const FrameTime& time);
    void ProcessKeyboardUp(const HotKey& key, const FrameTime& time);
    void ProcessKeyboardHold(const HotKey& key, const FrameTime& time);
    bool IsSecondTap(Vec2 position, double now) const;
    static void SwitchAutoBattle();
    static bool TakesStick();
    void Zoom();
    void Pick(const Ray& ray);
    /// Or turns there, where there is nothing to walk on.
    bool GoToPicked(Vec2 position);
    bool TapGround(const Ray& ray);
    bool TurnTowards(const Ray& ray);
    void ShowMoveEffect(Vec3 place);
    void UpdateHitTargetHighLight(double now);
    /// Looks a few times a second what lies under the mouse.
    void UpdatePointer(const FrameTime& time);

    std::uint32_t m_uLeftUp = 0, m_uLeftHold = 0, m_uLeftDown = 0, m_uRightDown = 0;
    std::uint32_t m_moveState = 0;  // eMoveStateType of the keys that are held
    std::optional<Vec2> m_pressed;  // where a press on the world began
    RayCheckResult m_pick;
    double m_pressedAt = 0, m_tappedAt = 0;
    Vec2 m_tapped{0};
    bool m_isSecondTap = false;
    Ref<SceneObject> m_marker;           // a ring on the ground
    std::uint32_t m_moveTargetShow = 0;  // the effect above it
    std::uint32_t m_ring = 0;            // below the target; an entity
    Ref<CBiology> m_HighLightBiology;
    Color m_highLight{};
    struct CHitTarget_HighLightShow {
        Ref<CBiology> biology;
        double fStartTime;  // real time
    };
    std::map<std::int64_t, CHitTarget_HighLightShow> m_HighLightBiology_HitTarget;
    MouseImage m_mtype{};
    double m_sinceLook = 0;
};
