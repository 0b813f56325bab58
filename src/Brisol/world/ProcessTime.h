#pragma once
#include <chrono>

/// Measures a step of the game, and tells the log of one that has taken GlobleConfig::FunsProcessDoneTime:
///     const ProcessTime measure("MonsterHide");
class ProcessTime {
public:
    /// Null for one that nobody asks about.
    explicit ProcessTime(const char* step) : m_step(step) {}
    ProcessTime(const ProcessTime&) = delete;
    ~ProcessTime();

private:
    const char* m_step;
    std::chrono::steady_clock::time_point m_start = std::chrono::steady_clock::now();
};
