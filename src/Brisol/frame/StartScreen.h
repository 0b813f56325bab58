#pragma once
#include <string_view>

#include "platform/Delegate.h"

/// What the player sees until the windows are loaded: the objects "GameLogo", "Slider_Logo" and
/// "GameDownLoadWarm" of the root scene.
class StartScreen {
public:
    /// Shows how far loading has come, 0 to 1.
    static void SetProgress(std::string_view text, float fraction);
    /// Says what went wrong; the player's press on the button calls back.
    static void ShowWarning(std::string_view text, Delegate<void()> retry);
    static void Close();
};
