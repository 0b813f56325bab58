#pragma once
#include <cstdint>
#include <optional>

/// A request that goes out by itself, once, when something is due. Whatever becomes of it, the next one comes
/// with the next event or when the player opens the window again.
class DueRequest {
public:
    /// Whether to send now. `due` tells one event from the next, its time mostly.
    bool IsTime(std::int64_t due) { return std::exchange(m_due, due) != due; }
    /// Somebody opens the window anew.
    void Clear() { m_due.reset(); }

private:
    std::optional<std::int64_t> m_due;
};
