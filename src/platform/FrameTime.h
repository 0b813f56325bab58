#pragma once
#include <cstdint>

/// The clocks of one frame, in seconds. Game time follows the time scale, real time never does.
struct FrameTime {
    double now = 0;
    double delta = 0;
    double realNow = 0;
    double realDelta = 0;
    std::uint64_t frame = 0;
};
