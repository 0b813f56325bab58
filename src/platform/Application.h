#pragma once
#include <chrono>
#include <memory>
#include <string>

#include "platform/Delegate.h"
#include "platform/FrameTime.h"
#include "platform/draw/Image.h"
#include "platform/draw/Window.h"

class Renderer;

/// Ends the program's main loop after the present frame.
void QuitApplication();

/// The program's window and its main loop: input, the world's frame, drawing, deferred destruction.
class Application {
public:
    struct Options {
        std::string title;
        int width = 720, height = 1280;
        bool isExactSize = false;  // else the window is as large as the screen allows
        std::string screenshot;    // a PNG file for the last frame; empty: none
        int frames = 0;            // stop after so many; 0: run until the window closes
    };

    explicit Application(Options options);
    ~Application();

    /// False when no window could be opened; the log says why.
    bool Ok() const { return m_renderer != nullptr; }
    /// Runs until the player closes the window, Quit is called or the frames are done.
    void Run();
    void Quit() { m_running = false; }
    /// Somebody wants it to end. Who calls Frame himself looks at this.
    bool IsOver() const;
    /// One frame after so many seconds of real time; without display, tests and pictures call it themselves.
    void Frame(double realDelta);
    /// What a hand does that isn't there. It comes with the next frame, as if the window had told it.
    void Pretend(InputEvent event) { m_pretended.push_back(std::move(event)); }
    /// What the screen shows now.
    Image Picture();

    /// The window has the focus, or has lost it.
    Delegate<void(bool)> focusChanged;
    /// Every frame before the world's.
    Delegate<void(const FrameTime&)> beforeFrame;
    /// Frames follow each other without waiting for the display while this is set: loading goes as fast as
    /// it can.
    bool hurried = false;
    /// Between two hurried frames: leaves the processor to others when there was nothing to do but wait, for
    /// longer each time.
    void Rest();
    bool HasDisplay() const { return m_window && m_window->HasDisplay(); }
    /// From the beginning of one frame to that of the next, where nothing else makes them wait.
    static constexpr std::chrono::milliseconds kFrame{16};
    /// Game time passes so many times as fast as real time.
    static inline double timeScale = 1;

private:
    void ReadInput();
    void Draw();
    double Pause() const;

    Options m_options;
    std::unique_ptr<Window> m_window;
    std::unique_ptr<Renderer> m_renderer;
    std::vector<InputEvent> m_pretended;
    FrameTime m_time;
    double m_drawn = 0;                             // when the window was, in real time
    double m_touched = 0;                           // when the player did something, too
    bool m_isSoftware = false;                      // the processor draws
    std::chrono::steady_clock::time_point m_begun;  // the last frame
    std::chrono::microseconds m_rest{0};
    bool m_running = true;
    bool m_textInput = false;
    bool m_exposed = true;  // the system has lost what the window showed
};
