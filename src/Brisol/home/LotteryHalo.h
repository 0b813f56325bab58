#pragma once
#include <cmath>

/// The light that runs around the cells of the turnplate: ever faster, then slower, and at last it stops on
/// the cell that was hit.
class LotteryHalo {
public:
    static constexpr int kCells = 14;

    /// Begins on the cell on which it stands.
    void Start(int reward) {
        m_reward = reward;
        m_time = m_sinceStep = 0;
        m_runs = true;
    }
    void Stop() { m_runs = false; }
    /// Another plate: it begins on the first cell again.
    void Rewind() {
        if (!m_runs) m_cell = 0;
    }
    bool Runs() const { return m_runs; }
    int Cell() const { return m_cell; }

    /// Every frame, with the real time that it took. At most one cell a frame, so that each can be seen.
    void Update(double delta) {
        if (!m_runs) return;
        m_time += delta;
        m_sinceStep += delta;
        if (m_sinceStep < Interval()) return;
        m_sinceStep = 0;
        m_cell = (m_cell + 1) % kCells;
        // Whatever the server has named, it ends.
        if (m_time >= kLanding && (m_cell == m_reward || m_time >= kLongest)) m_runs = false;
    }

private:
    static constexpr double kFast = 0.95, kSlower = 2.95, kSlow = 3.75, kLanding = 4.25, kLongest = 11;
    /// Between two steps, in seconds; it changes twenty times a second.
    double Interval() const {
        constexpr double kTick = 0.05;
        if (m_time < kFast) return 1 - std::floor(m_time / kTick) * kTick;
        if (m_time < kSlower) return 0.05;
        return 0.05 + std::floor((std::fmin(m_time, kSlow) - kSlower) / kTick) * 0.02;
    }

    int m_cell = 0, m_reward = 0;
    double m_time = 0, m_sinceStep = 0;
    bool m_runs = false;
};
