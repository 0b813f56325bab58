#pragma once
#include <string_view>

#include "platform/Delegate.h"

/// What the player sees until the windows are loaded: the object "GameLogo" of the root scene with
/// "Slider_Logo", "Texture_Launcher" and "GameDownLoadWarm".
class StartScreen {
public:
    /// Shows how far loading has come, 0 to 1.
    static void DrawLauncherInfo(std::string_view text, float fraction);
    /// The picture that is seen while files are downloaded.
    static void SetLauncherInfoVisable(bool bShow);
    /// Says what went wrong; the player's press on the button calls back. There is none without a retry.
    static void ShowWarning(std::string_view text, Delegate<void()> retry);
    static void CloseLogo();
};
