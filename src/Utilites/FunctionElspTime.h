#pragma once
#include <chrono>
#include <string>
#include <string_view>
#include <vector>

/// A profiler for developers: times named stretches of code and writes them to files.
///     const int timer = manager.Start("FillList");
///     ...
///     manager.Stop(timer);
///     manager.Reset(true);  // once a frame
class FunctionElspTimeManager {
public:
    /// Times one stretch less than that between two calls of Reset.
    explicit FunctionElspTimeManager(int size) : m_size(size) {}

    /// The timer's number, or -1 when all are in use.
    int Start(std::string_view name);
    /// Ignores -1.
    void Stop(int timer);

    /// The next `count` reports go to files named by the number of reports that remain and the suffix.
    void SetWatchNums(int count, std::string suffix);
    /// Frees all timers, after a report if it is asked for and one remains. In the report each timer has its
    /// name (text) and its time in milliseconds (double), in the order of their starts, so that a stretch
    /// comes before those inside it.
    void Reset(bool report);

private:
    using Clock = std::chrono::steady_clock;
    struct FunctionElspTime {
        std::string name;
        Clock::time_point start;
        double milliseconds = 0;
    };

    int m_size;
    std::vector<FunctionElspTime> m_listFunc;
    int m_uWatchNums = 0;
    std::string m_strOutPath;
};
