#pragma once
#include <cstdint>
#include <optional>

/// A request that goes out by itself when something is due, and once a minute for as long as it still is: the
/// server's clock may be a little behind, or an answer gets lost.
class DueRequest {
public:
    /// Whether to send now. `due` tells one event from the next, its time mostly; `now` is in seconds.
    bool IsTime(std::int64_t due, double now) {
        constexpr double kPause = 60;
        if (m_due == due && now < m_again) return false;
        m_due = due;
        m_again = now + kPause;
        return true;
    }
    /// It was too early by the server's clock.
    void TrySoon(double now) {
        constexpr double kSoon = 3;
        m_again = now + kSoon;
    }
    /// Somebody opens the window anew.
    void Clear() { m_due.reset(); }

private:
    std::optional<std::int64_t> m_due;
    double m_again = 0;
};
