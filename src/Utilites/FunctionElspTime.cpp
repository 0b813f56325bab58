/*
 * Collects timers in one list whose indices are the timer numbers. Start appends, Stop fills in
 * the time, and Reset writes the list out if asked and empties it, which ends the life of all
 * numbers.
 */
#include "Utilites/FunctionElspTime.h"

#include "Utilites/StreamWrapper.h"
#include "platform/Numbers.h"
#include "platform/io/Files.h"

int FunctionElspTimeManager::Start(std::string_view name) {
    const int timer = static_cast<int>(m_listFunc.size());
    // With a size of 4 the numbers 0, 1 and 2 are handed out, then -1.
    if (timer >= m_size - 1) return -1;
    m_listFunc.push_back({std::string(name), Clock::now()});
    return timer;
}

void FunctionElspTimeManager::Stop(int timer) {
    if (timer < 0) return;
    FunctionElspTime& function = m_listFunc.at(static_cast<std::size_t>(timer));
    function.milliseconds = std::chrono::duration<double, std::milli>(Clock::now() - function.start).count();
}

void FunctionElspTimeManager::SetWatchNums(int count, std::string suffix) {
    m_uWatchNums = count;
    m_strOutPath = std::move(suffix);
}

void FunctionElspTimeManager::Reset(bool report) {
    if (report && m_uWatchNums > 0 && !m_strOutPath.empty()) {
        StreamWrapper stream;
        for (FunctionElspTime& function : m_listFunc) stream(function.name, function.milliseconds);
        // A count of 3 gives files that start with 3, 2 and 1.
        WriteFile(NumberText(m_uWatchNums) + m_strOutPath, stream.Written());
        --m_uWatchNums;
    }
    m_listFunc.clear();
}
