#pragma once
#include "platform/Delegate.h"

class Logic;

/// The order of the windows that come by themselves: rewards, new heroes, notices, talks. Each opens when the
/// one before is closed, and none during a battle or a cutscene or while a map is loading. While one is open,
/// the player stays where he is, and the tutorial gives way.
///     WindowTurns::Open(*this, [this, text] { ShowBull(text); });
class WindowTurns {
public:
    /// At once if nothing is in the way. `show` opens the window for what it has to say; without it that is
    /// SetVisible(true).
    static void Open(Logic& window, Delegate<void()> show = {});
    /// The same for what others needn't wait for, and for a cutscene: `play` begins it.
    static void Play(Delegate<void()> play);
    /// The window has nothing more to say.
    static void GiveUp(const Logic& window);
    /// It ends now, and doesn't come later, either.
    static void Close(Logic& window);
    /// The player goes to another map: what is still open comes again there.
    static void ComeAgain();
    static bool IsWaiting(const Logic& window);
    /// One of them is open.
    static bool IsTaken();
    /// One of them is open or waits: nothing else begins by itself.
    static bool IsBusy();
    /// Each frame.
    static void Update();
    /// For another player, or none.
    static void Clear();
};
