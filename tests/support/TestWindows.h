#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "Brisol/ui/eAllUIs.h"
#include "platform/FrameTime.h"

class SceneObject;

/// All windows of the client as players get them, on a screen that only the test sees. Fingers press and
/// keys write as a player's do. One at a time.
class TestWindows {
public:
    TestWindows();
    ~TestWindows();
    TestWindows(const TestWindows&) = delete;

    /// Frames of 0.05 seconds for so long.
    void Run(double seconds = 0.05);
    /// Taps a widget of a window. False when it can't be seen or something else lies there.
    bool Tap(eAllUIs window, std::string_view widget);
    void Type(std::string_view text);

    SceneObject* Find(eAllUIs window, std::string_view widget) const;
    bool Shown(eAllUIs window, std::string_view widget) const;
    /// What a label of the window says; empty while it can't be seen.
    std::string Text(eAllUIs window, std::string_view label) const;
    /// All floating tips since the last call.
    std::vector<std::string> Tips();

private:
    FrameTime m_time;
};
