#pragma once
#include <algorithm>

enum class enumFilterStatus { efs_Normal, efs_LoseControl, efs_ActionTime, efs_ReliveTime };

/// What keeps somebody from doing as he likes, one thing at a time: the latest counts.
class CBiologyStatusControl {
public:
    enumFilterStatus Status() const { return m_status; }
    bool IsLoseControl() const { return m_status == enumFilterStatus::efs_LoseControl; }

    void Enter(enumFilterStatus status, double seconds) {
        m_status = status;
        m_length = m_left = seconds;
    }
    /// An action lasts longer by that share of it, though no longer than if it began now.
    void ExtendActionStatusTime(int percent) {
        if (m_status == enumFilterStatus::efs_ActionTime)
            m_left = std::min(m_left + m_length * percent / 100, m_length);
    }
    void Process(double seconds) {
        if ((m_left -= seconds) <= 0) *this = {};
    }

private:
    enumFilterStatus m_status = enumFilterStatus::efs_Normal;
    double m_length = 0, m_left = 0;
};
