/*
 * Keeps one SDL window with its OpenGL ES context and turns SDL's event queue into InputEvents
 * measured in drawable pixels. Open starts SDL, makes window and context, and gives up smooth
 * edges when they can't be had or would be drawn by the processor; the destructor takes it all
 * down again. ReadSize stores the drawable size, which PollInput needs to convert mouse and finger
 * positions. Present swaps buffers only when the video driver really has a display. The clipboard
 * and link functions go to SDL directly and touch no Window.
 */
#include "platform/draw/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <filesystem>

#include "platform/Log.h"

namespace {

SDL_Window* Sdl(void* window) {
    return static_cast<SDL_Window*>(window);
}

// The three ranges rely on SDL and Key listing these keys in the same order, so the distance from
// the first key carries over: SDL_SCANCODE_C is 2 past SDL_SCANCODE_A and becomes Key::A + 2,
// which is Key::C. A new Key put inside such a run would shift the rest of it. Keys that aren't
// listed give Key::None, which PollInput drops.
Key KeyOf(SDL_Scancode code) {
    const auto range = [code](SDL_Scancode first, Key to) {
        return static_cast<Key>(static_cast<int>(to) + static_cast<int>(code) - static_cast<int>(first));
    };
    if (code >= SDL_SCANCODE_A && code <= SDL_SCANCODE_Z) return range(SDL_SCANCODE_A, Key::A);
    if (code >= SDL_SCANCODE_1 && code <= SDL_SCANCODE_9) return range(SDL_SCANCODE_1, Key::D1);
    if (code >= SDL_SCANCODE_F1 && code <= SDL_SCANCODE_F12) return range(SDL_SCANCODE_F1, Key::F1);
    switch (code) {
        // SDL puts 0 after 9 but Key has D0 before D1, so the digit range can't cover it.
        case SDL_SCANCODE_0:
            return Key::D0;
        case SDL_SCANCODE_ESCAPE:
        case SDL_SCANCODE_AC_BACK:
            return Key::Escape;
        case SDL_SCANCODE_TAB:
            return Key::Tab;
        case SDL_SCANCODE_SPACE:
            return Key::Space;
        case SDL_SCANCODE_GRAVE:
            return Key::BackQuote;
        case SDL_SCANCODE_RETURN:
        case SDL_SCANCODE_KP_ENTER:
            return Key::Enter;
        case SDL_SCANCODE_BACKSPACE:
            return Key::Backspace;
        case SDL_SCANCODE_DELETE:
            return Key::Delete;
        case SDL_SCANCODE_INSERT:
            return Key::Insert;
        case SDL_SCANCODE_HOME:
            return Key::Home;
        case SDL_SCANCODE_END:
            return Key::End;
        case SDL_SCANCODE_PAGEUP:
            return Key::PageUp;
        case SDL_SCANCODE_PAGEDOWN:
            return Key::PageDown;
        case SDL_SCANCODE_LEFT:
            return Key::Left;
        case SDL_SCANCODE_RIGHT:
            return Key::Right;
        case SDL_SCANCODE_UP:
            return Key::Up;
        case SDL_SCANCODE_DOWN:
            return Key::Down;
        case SDL_SCANCODE_LSHIFT:
            return Key::LeftShift;
        case SDL_SCANCODE_RSHIFT:
            return Key::RightShift;
        case SDL_SCANCODE_LCTRL:
            return Key::LeftControl;
        case SDL_SCANCODE_RCTRL:
            return Key::RightControl;
        case SDL_SCANCODE_LALT:
            return Key::LeftAlt;
        case SDL_SCANCODE_RALT:
            return Key::RightAlt;
        default:
            return Key::None;
    }
}

// Negative, so that a button never shares a number with a finger, whose id PollInput keeps at 0 or
// above. Buttons other than left and right all give -3.
int MouseButton(Uint8 button) {
    return button == SDL_BUTTON_LEFT ? -1 : button == SDL_BUTTON_RIGHT ? -2 : -3;
}

/// Without a graphics card nobody has to ask what one could do, which takes as long as all else that a window
/// needs.
bool HasGraphicsCard() {
    if (std::string_view(SDL_GetPlatform()) != "Linux") return true;  // on phones it has other names
    std::error_code unknown;
    // With the error code, a path that can't be examined counts as absent instead of throwing.
    return std::filesystem::exists("/dev/dri", unknown) || std::filesystem::exists("/dev/nvidiactl", unknown);
}

// A video driver chosen through the environment counts too, so that Open doesn't overwrite that
// choice with "offscreen".
bool HasDisplayServer() {
    return SDL_getenv("DISPLAY") || SDL_getenv("WAYLAND_DISPLAY") || SDL_getenv("SDL_VIDEODRIVER");
}

/// In the middle of the screen, and smaller in the same proportions where that has no room for it.
SDL_Rect PlaceOnScreen(int width, int height) {
    constexpr int kTitleBar = 40;
    SDL_Rect screen;
    if (SDL_GetDisplayUsableBounds(0, &screen) != 0 || (screen.w >= width && screen.h - kTitleBar >= height))
        return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height};
    // The tighter of the two limits sets the height, and the width follows from it. For 1920 x
    // 1080 on a usable area of 1366 x 768 at 0, 0, the height may be 728 below the title bar or
    // 768 by width; 728 wins, the width becomes 1294, and the window lands at 36, 40.
    const int room = std::max(1, std::min(screen.h - kTitleBar, screen.w * height / width));
    const int narrow = std::max(1, width * room / height);
    return {screen.x + (screen.w - narrow) / 2, screen.y + kTitleBar, narrow, room};
}

}  // namespace

bool Window::DrawsBySoftware() {
    // glGetString gives null when no context is current; the name is then empty and the answer
    // false.
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const std::string_view renderer = name ? name : "";
    return renderer.find("llvmpipe") != renderer.npos || renderer.find("softpipe") != renderer.npos ||
           renderer.find("SwiftShader") != renderer.npos;
}

std::unique_ptr<Window> Window::Open(const std::string& title, int width, int height, bool isExact) {
    const bool hasDisplay = HasDisplayServer();
    // SDL picks its driver while it starts, so this has to come before SDL_Init.
    if (!hasDisplay) SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    // Otherwise SDL would report a touch as mouse events too, and PollInput would return the same
    // finger twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) {
        LogError(std::string("no video: ") + SDL_GetError());
        return nullptr;
    }
    // SDL applies these attributes when it creates the window and the context, so they are set
    // before either exists.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    const SDL_Rect place = isExact ? SDL_Rect{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height}
                                   : PlaceOnScreen(width, height);
    // Made only after SDL_Init has succeeded: from here on each return of null runs the
    // destructor, and with it SDL_Quit.
    std::unique_ptr<Window> window(new Window);
    // The sample count is fixed when the window is created, so each pass makes a new window. With
    // 4 samples the first pass can fail or turn out to draw by software; the second then tries
    // with none and takes whatever context it gets.
    for (const int samples :
         {hasDisplay && HasGraphicsCard() ? 4 : 0, 0}) {  // smooth edges where the graphics card can do it
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        window->m_window =
            SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h,
                             SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (window->m_window) window->m_context = SDL_GL_CreateContext(Sdl(window->m_window));
        // Smooth edges would take the processor twice as long.
        if (window->m_context && !(samples > 0 && DrawsBySoftware())) break;
        // The exchange clears the members, so neither the next pass nor the destructor releases
        // them again, and m_context is null below if both passes failed.
        if (window->m_context) SDL_GL_DeleteContext(std::exchange(window->m_context, nullptr));
        if (window->m_window) SDL_DestroyWindow(Sdl(std::exchange(window->m_window, nullptr)));
    }
    if (!window->m_context) {
        LogError(std::string("no window: ") + SDL_GetError());
        return nullptr;
    }
    // Asks for the driver in use, because the environment may itself have named "offscreen", which
    // HasDisplayServer counts as a display.
    window->m_hasDisplay = std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen";
    window->ReadSize();
    // Agrees with m_waits, which starts as true; Present sets the interval only when its argument
    // differs from that.
    SDL_GL_SetSwapInterval(1);
    SDL_StopTextInput();
    return window;
}

Window::~Window() {
    // The context goes before its window, and both before SDL_Quit, which ends SDL for the whole
    // process.
    if (m_context) SDL_GL_DeleteContext(m_context);
    if (m_window) SDL_DestroyWindow(Sdl(m_window));
    SDL_Quit();
}

void Window::ReadSize() {
    SDL_GL_GetDrawableSize(Sdl(m_window), &m_width, &m_height);
}

std::vector<InputEvent> Window::PollInput() {
    using Type = InputEvent::Type;
    std::vector<InputEvent> events;
    int windowWidth = 1, windowHeight = 1;
    SDL_GetWindowSize(Sdl(m_window), &windowWidth, &windowHeight);
    // SDL gives mouse positions in window units, which are larger than pixels on a high-density
    // screen. With a window of 800 x 600 and 1600 x 1200 pixels the scale is 2, and the mouse at
    // 100, 50 becomes 200, 100.
    const Vec2 scale(static_cast<float>(m_width) / static_cast<float>(windowWidth),
                     static_cast<float>(m_height) / static_cast<float>(windowHeight));
    // A continue inside the switch goes on to the next SDL event without adding anything to the
    // list.
    for (SDL_Event event; SDL_PollEvent(&event);) {
        InputEvent input{};
        switch (event.type) {
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                input.type = event.type == SDL_MOUSEBUTTONDOWN ? Type::PointerDown : Type::PointerUp;
                input.pointer = MouseButton(event.button.button);
                input.position = Vec2(event.button.x, event.button.y) * scale;
                break;
            case SDL_MOUSEMOTION:
                // The pointer keeps its default of -1, whichever button is held.
                input.type = Type::PointerMove;
                input.position = Vec2(event.motion.x, event.motion.y) * scale;
                break;
            case SDL_FINGERDOWN:
            case SDL_FINGERMOTION:
            case SDL_FINGERUP:
                input.type = event.type == SDL_FINGERDOWN ? Type::PointerDown
                             : event.type == SDL_FINGERUP ? Type::PointerUp
                                                          : Type::PointerMove;
                // The low 31 bits of SDL's wider id, so the number is never negative and can't be
                // taken for a mouse button.
                input.pointer = static_cast<int>(event.tfinger.fingerId & 0x7fffffff);
                // Finger positions run from 0 to 1 across the window, so they are multiplied by
                // the pixel size and not by scale: 0.5 at a width of 1080 is 540.
                input.position = Vec2(event.tfinger.x, event.tfinger.y) * Vec2(m_width, m_height);
                break;
            case SDL_MOUSEWHEEL:
                input.type = Type::Wheel;
                input.amount = event.wheel.preciseY;
                break;
            case SDL_KEYDOWN:
            case SDL_KEYUP:
                input.type = Type::Key;
                input.key = KeyOf(event.key.keysym.scancode);
                input.down = event.type == SDL_KEYDOWN;
                input.repeated = event.key.repeat != 0;
                if (input.key == Key::None) continue;
                break;
            case SDL_TEXTINPUT:
                input.type = Type::Text;
                input.text = event.text.text;
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
                    // Stored before the event is handed out, so Width and Height are already new
                    // when the caller sees Resize.
                    ReadSize();
                    input.type = Type::Resize;
                } else if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED ||
                           event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
                    input.type = Type::Focus;
                    input.down = event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED;
                } else if (event.window.event == SDL_WINDOWEVENT_EXPOSED) {
                    input.type = Type::Exposed;
                } else {
                    continue;
                }
                break;
            case SDL_QUIT:
                input.type = Type::Quit;
                break;
            default:
                continue;
        }
        events.push_back(std::move(input));
    }
    return events;
}

void Window::Present(bool wait) {
    if (!m_hasDisplay) return;
    if (wait != m_waits) SDL_GL_SetSwapInterval(wait ? 1 : 0);
    m_waits = wait;
    SDL_GL_SwapWindow(Sdl(m_window));
}

void Window::SetTextInput(bool on) {
    if (on)
        SDL_StartTextInput();
    else
        SDL_StopTextInput();
}

void SetClipboard(const std::string& text) {
    SDL_SetClipboardText(text.c_str());
}

std::string Clipboard() {
    char* text = SDL_GetClipboardText();
    // SDL's buffer is copied before it is freed; null becomes an empty string.
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

bool OpenWebLink(std::string_view address) {
    if (!address.starts_with("http://") && !address.starts_with("https://")) {
        LogWarning("refused to open a link that is no web address");
        return false;
    }
    return SDL_OpenURL(std::string(address).c_str()) == 0;
}
