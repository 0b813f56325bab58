/*
 * Sends a line to the innermost living LogCapture, or to the standard error stream if there is
 * none.
 */
#include "platform/Log.h"

#include <cstdio>
#include <mutex>

#include "platform/LastErrors.h"

namespace {
LogCapture* s_capture = nullptr;
std::mutex s_mutex;  // the socket and sound threads log too
}  // namespace

void Log(LogLevel level, std::string_view text) {
    // Comes before the capture is looked at, so errors reach LastErrors even while one lives.
    if (level == LogLevel::Error) LastErrors::Add(text);
    std::lock_guard lock(s_mutex);
    if (s_capture) {
        s_capture->m_lines.push_back({level, std::string(text)});
        return;
    }
    static constexpr const char* kNames[] = {"info ", "warn ", "ERROR"};
    std::fprintf(stderr, "%s %.*s\n", kNames[static_cast<int>(level)], static_cast<int>(text.size()),
                 text.data());
}

LogCapture::LogCapture() {
    std::lock_guard lock(s_mutex);
    // Captures nest like a stack and must end in reverse order, or s_capture would point to a dead
    // one.
    m_outer = s_capture;
    s_capture = this;
}

LogCapture::~LogCapture() {
    std::lock_guard lock(s_mutex);
    s_capture = m_outer;
}

int LogCapture::Count(LogLevel level, std::string_view text) const {
    int count = 0;
    for (const Line& line : m_lines)
        count += line.level == level && line.text.find(text) != std::string::npos;
    return count;
}
