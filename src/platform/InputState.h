#pragma once
#include <bitset>
#include <map>

#include "platform/draw/Window.h"

/// What the player holds down on keyboard and mouse, and what has changed since the last frame. The first
/// finger counts as the left mouse button.
class InputState {
public:
    static InputState& Get();

    bool KeyHeld(Key key) const { return m_keys.held[static_cast<std::size_t>(key)]; }
    bool KeyDown(Key key) const { return m_keys.down[static_cast<std::size_t>(key)]; }
    bool KeyUp(Key key) const { return m_keys.up[static_cast<std::size_t>(key)]; }

    enum MouseButton { Left, Right, Middle };
    bool MouseHeld(MouseButton button) const { return m_mouse.held[button]; }
    bool MouseUp(MouseButton button) const { return m_mouse.up[button]; }
    /// In pixels from the upper left.
    Vec2 MousePosition() const { return m_position; }
    /// In pixels since the last frame.
    Vec2 MouseMove() const { return m_position - m_positionBefore; }
    /// Notches in this frame, up is positive.
    float Wheel() const { return m_wheel; }
    /// How many times as far from each other the first two fingers are as before this frame; 1 without them.
    float Pinch() const { return m_pinch; }
    /// On the screen.
    std::size_t Fingers() const { return m_fingers.size(); }
    /// The window is the one that the player uses.
    bool Focused() const { return m_focused; }

    /// The application's main loop calls these: first this, then each event of the frame.
    void BeginFrame();
    void Handle(const InputEvent& event);

private:
    void MoveFinger(const InputEvent& event);

    template <std::size_t Count>
    struct Buttons {
        std::bitset<Count> held, down, up;
        std::bitset<Count> late;  // went down and up within one frame: seen as held once

        void Set(std::size_t button, bool press) {
            if (press && !held[button]) {
                held[button] = down[button] = true;
            } else if (!press && held[button]) {
                (down[button] ? late : up)[button] = true;
                held[button] = down[button];
            }
        }
        void BeginFrame() {
            down.reset();
            up = late;
            held &= ~late;
            late.reset();
        }
        void ReleaseAll() {
            up |= held;
            held.reset();
            late.reset();
        }
    };

    Buttons<static_cast<std::size_t>(Key::Count)> m_keys;
    Buttons<3> m_mouse;
    Vec2 m_position{0}, m_positionBefore{0};
    float m_wheel = 0, m_pinch = 1;
    bool m_focused = true;
    std::map<int, Vec2> m_fingers;
};
