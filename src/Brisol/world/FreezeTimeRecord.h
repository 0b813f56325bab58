#pragma once
#include <utility>

/// A blow holds a monster for a moment. The client moves it meanwhile, so the server hears afterwards, once,
/// where it stands. Seconds of game time.
class FreezeTimeRecord {
public:
    /// True when the end of the last time has not been told yet.
    bool StartFreezeTime(double seconds) {
        m_fFreezeTime = m_left = seconds;
        return std::exchange(m_bLastFreezed, true);
    }
    bool IsInFreezeTime() const { return m_left > 0; }
    double FreezeTime() const { return m_fFreezeTime; }
    /// Time has passed. True when it is over and nobody has been told.
    bool NeedSyncPosToPos(double seconds) {
        m_left -= seconds;
        return m_left <= 0 && std::exchange(m_bLastFreezed, false);
    }

private:
    double m_fFreezeTime = 0, m_left = 0;
    bool m_bLastFreezed = false;
};
