#pragma once
#include "platform/Delegate.h"
#include "platform/FrameTime.h"

enum eAllUIs : std::int32_t;

/// Brings the windows up to date after the player's data have changed: once a frame, however many changes
/// there were.
class UIUpdate {
public:
    /// Every open window shows its data anew (Logic::Refresh).
    static void NeedUpdateUI() { s_windows = true; }
    /// The red dots of the main screen are looked at now and not within five seconds (Logic::CheckAlert).
    static void NowUpdateAlert() { s_alerts = true; }
    /// The tutorial looks whether its next step is due.
    static void NowUpdateGuide() { s_guide = true; }
    static inline Delegate<void()> OnCheckGuide;
    /// Whether it keeps the player in a window that he wants to close, and whether he learns something there:
    /// GuideData::ContinueGuide and IsGuiding.
    static inline Delegate<bool(eAllUIs window)> ContinueGuide, IsGuiding;
    /// The barrier at which the player stands must look again whether it is open. It clears this itself.
    static inline bool NeedMapCollider = false;

    /// The indicator that the server is being waited for shows after half a second of it; only in the game.
    static void ShowWait(bool bShow);

    static void Update(const FrameTime& time);
    /// Once a second by the server's clock: countdowns, red dots, and saving what only this device knows.
    static void OnSecond();

private:
    static void CheckAllAlert();

    static inline bool s_windows = false, s_alerts = false, s_guide = false, s_waits = false;
    static inline double s_waited = 0, s_now = 0, s_lastSave = 0;
    static inline int s_seconds = 0;
    static inline std::pair<std::int64_t, std::int64_t> s_days{};  // now, and a second ago
};
