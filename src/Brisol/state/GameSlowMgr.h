#pragma once
#include "platform/FrameTime.h"

/// How fast game time passes. Fights run faster, a slow motion slows them, and a pause stops everything; none
/// of them forgets the others.
class GameSlowMgr {
public:
    static GameSlowMgr* Instance();

    /// 1 for the usual speed.
    void SetGameSpeed(double speed);
    /// For so many real seconds, at that part of the speed. Returns the game time that is lost by it, in
    /// seconds.
    double SetSlowMotion(double seconds, double speed);
    double GetRemSlowTime() const { return IsStart() ? m_fLiveTime * (1 - m_fSpeed) : 0; }
    bool IsStart() const { return m_fCurTime < m_fLiveTime; }

    /// A slow motion goes on afterwards.
    void Pause(bool bPause);
    bool IsPause() const { return m_bPause; }

    void Update(const FrameTime& time);

private:
    GameSlowMgr() = default;
    void Apply() const;

    double m_gameSpeed = 1, m_fSpeed = 1;
    double m_fLiveTime = 0, m_fCurTime = 0;  // of the slow motion, in real seconds
    bool m_bPause = false;
};
