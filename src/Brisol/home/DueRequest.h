#pragma once
#include <cstdint>
#include <optional>

/// Paces a request that goes out by itself once something is due. An answer may get lost, or refuse because
/// the clocks differ: then the request is repeated after growing pauses, a few times at most.
class DueRequest {
public:
    /// Whether to send now. `due` tells one event from the next, its time mostly; `now` is real time in
    /// seconds.
    bool IsTime(std::int64_t due, double now) {
        constexpr int kTries = 4;
        constexpr double kFirstPause = 5;
        if (m_due != due) {
            m_due = due;
            m_tries = 0;
            m_next = now;
            m_pause = kFirstPause;
        }
        if (m_tries == kTries || now < m_next) return false;
        ++m_tries;
        m_next = now + m_pause;
        m_pause *= 2;
        return true;
    }
    bool WasSent(std::int64_t due) const { return m_due == due; }
    /// Somebody opens the window anew: the next time counts as the first.
    void Clear() { m_due.reset(); }

private:
    std::optional<std::int64_t> m_due;
    int m_tries = 0;
    double m_next = 0, m_pause = 0;
};
