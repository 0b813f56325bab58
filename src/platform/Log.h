#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

enum class LogLevel { Info, Warning, Error };

/// Writes one line to the client's log. Never pass passwords, tokens or message bodies.
void Log(LogLevel level, std::string_view text);
inline void LogInfo(std::string_view text) {
    Log(LogLevel::Info, text);
}
inline void LogWarning(std::string_view text) {
    Log(LogLevel::Warning, text);
}
inline void LogError(std::string_view text) {
    Log(LogLevel::Error, text);
}

/// While it lives, the log's lines go here and not to the standard error stream. Tests read them.
class LogCapture {
public:
    struct Line {
        LogLevel level;
        std::string text;
    };

    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    const std::vector<Line>& Lines() const { return m_lines; }
    /// How many lines of that level hold the text.
    int Count(LogLevel level, std::string_view text = "") const;
    void Clear() { m_lines.clear(); }

private:
    friend void Log(LogLevel level, std::string_view text);
    std::vector<Line> m_lines;
    LogCapture* m_outer;
};
