#pragma once
#include <chrono>
#include <string>
#include <string_view>

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

/// Tells in the log how long a step has taken, if it has taken long enough for players to feel it.
class SlowStep {
public:
    explicit SlowStep(std::string_view name) : m_name(name) {}
    SlowStep(const SlowStep&) = delete;
    ~SlowStep() {
        const auto taken = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - m_begin);
        if (taken.count() >= GlobleConfig::FunsProcessDoneTime)
            DebugCustom::Log(std::string(m_name) + "--Time:" + std::to_string(taken.count()) + "ms");
    }

private:
    using Clock = std::chrono::steady_clock;
    std::string_view m_name;
    Clock::time_point m_begin = Clock::now();
};
