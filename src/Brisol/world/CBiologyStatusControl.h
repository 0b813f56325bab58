#pragma once
#include <algorithm>
#include <array>
#include <cstddef>

enum class enumFilterStatus { efs_Normal, efs_LoseControl, efs_ActionTime, efs_ReliveTime, efs_StatusMax };

/// Runs out once, by the clock of who keeps it, in seconds.
class CStatusTimer {
public:
    void Start(double now, double delay) {
        m_dwStartTime = now;
        m_dwDelayTime = delay;
        m_bStarted = true;
    }
    void Run(double now) { m_bStarted &= now - m_dwStartTime < m_dwDelayTime; }
    /// Also for one that was never started.
    bool IsTimerDone() const { return !m_bStarted; }
    double TimeLeft(double now) const { return m_bStarted ? m_dwStartTime + m_dwDelayTime - now : 0; }
    /// It lasts longer by that share of its length, though no longer than if it began now.
    void BackupTime(double now, int percent) {
        if (m_bStarted) m_dwStartTime = std::min(m_dwStartTime + m_dwDelayTime * percent / 100, now);
    }

private:
    double m_dwStartTime = 0, m_dwDelayTime = 0;
    bool m_bStarted = false;
};

/// What keeps somebody from doing as he likes, one thing at a time: the latest counts. Each has a time of its
/// own.
class CBiologyStatusControl {
public:
    enumFilterStatus Status() const { return m_fsExtend; }
    bool IsLoseControl() const { return m_fsExtend == enumFilterStatus::efs_LoseControl; }

    void Enter(enumFilterStatus status, double seconds) {
        m_fsExtend = status;
        TimerOf(status).Start(m_now, seconds);
    }
    void ExtendActionStatusTime(int percent) {
        TimerOf(enumFilterStatus::efs_ActionTime).BackupTime(m_now, percent);
    }
    void Process(double seconds) {
        m_now += seconds;
        for (CStatusTimer& timer : m_fsExtendTimers) timer.Run(m_now);
        if (TimerOf(m_fsExtend).IsTimerDone()) m_fsExtend = enumFilterStatus::efs_Normal;
    }

private:
    CStatusTimer& TimerOf(enumFilterStatus status) {
        return m_fsExtendTimers[static_cast<std::size_t>(status)];
    }

    enumFilterStatus m_fsExtend = enumFilterStatus::efs_Normal;
    std::array<CStatusTimer, static_cast<std::size_t>(enumFilterStatus::efs_StatusMax)> m_fsExtendTimers{};
    double m_now = 0;
};
