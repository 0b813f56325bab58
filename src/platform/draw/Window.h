#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"

/// Keys by their place on the keyboard.
enum class Key {
    None,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    D0,
    D1,
    D2,
    D3,
    D4,
    D5,
    D6,
    D7,
    D8,
    D9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    Escape,
    Tab,
    Space,
    BackQuote,
    Enter,
    Backspace,
    Delete,
    Insert,
    Home,
    End,
    PageUp,
    PageDown,
    Left,
    Right,
    Up,
    Down,
    LeftShift,
    RightShift,
    LeftControl,
    RightControl,
    LeftAlt,
    RightAlt,
    Count,
};

struct InputEvent {
    enum class Type { PointerDown, PointerMove, PointerUp, Wheel, Key, Text, Focus, Resize, Exposed, Quit };
    Type type;
    int pointer = -1;  // the mouse is -1 (left button), -2 (right), -3 (middle); fingers count from 0
    Vec2 position{0};  // pixels from the upper left
    float amount = 0;  // wheel notches, up is positive
    Key key = Key::None;
    bool down = false;  // key held; window has the focus
    bool repeated = false;
    std::string text{};  // typed characters, as UTF-8
};

/// The application's window with its OpenGL ES context. Where there is no display it opens without one, and
/// pictures come from a RenderTexture.
class Window {
public:
    /// Null, with the reason in the log, when no context can be had. On a screen without room for it the
    /// window is smaller, in the same proportions, unless the size is exact.
    static std::unique_ptr<Window> Open(const std::string& title, int width, int height, bool isExact);
    /// The processor draws in place of a graphics card. Ask it while a window is open.
    static bool DrawsBySoftware();
    ~Window();

    /// In pixels.
    int Width() const { return m_width; }
    int Height() const { return m_height; }
    bool HasDisplay() const { return m_hasDisplay; }
    std::vector<InputEvent> PollInput();
    /// Shows what has been drawn; `wait`: no sooner than the display's next refresh.
    void Present(bool wait);

    /// Opens and closes the keyboard of a phone; without it no Text events arrive.
    void SetTextInput(bool on);

private:
    Window() = default;
    void ReadSize();
    void* m_window = nullptr;
    void* m_context = nullptr;
    int m_width = 0, m_height = 0;
    bool m_hasDisplay = false, m_waits = true;
};

void SetClipboard(const std::string& text);
std::string Clipboard();
/// Opens an http or https address in the system's browser; anything else is refused.
bool OpenWebLink(std::string_view address);
