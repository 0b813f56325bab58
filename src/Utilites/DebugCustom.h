#pragma once
#include <string_view>

/// The client's log with a switch for each of its three levels.
class DebugCustom {
public:
    static inline bool EnableLog = true;
    static inline bool EnableLogWarn = true;
    static inline bool EnableLogError = true;

    static void Log(std::string_view message);
    static void LogWarning(std::string_view message);
    static void LogError(std::string_view message);
    /// A line about the course of the game, as "GameLog " and the text.
    static void GameLog(std::string_view text);
};
