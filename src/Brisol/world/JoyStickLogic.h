#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/world/JoyStickUI.h"

/// The stick that the player steers with: it comes where a finger touches the ground, and goes with it.
class JoyStickLogic : public LogicOf<JoyStickLogic, JoyStickUI> {
public:
    /// Whether the player steers with the stick, and not by touching where to go. Kept from start to start.
    static bool UseJoyStick();
    static void SetUseJoy(bool bUse);

    /// A finger has come down there, in the canvas's coordinates.
    void OnDown(Vec2 position);
    /// Ends the steering; the player stands.
    void OnUp() { SetVisible(false); }
    bool GetInJoystick() const { return m_bInJoystick; }

    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;

private:
    void SetInJoystick(bool bIn);

    Vec2 m_center{0};
    bool m_bInJoystick = false;
};
