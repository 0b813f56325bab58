#pragma once
#include <string_view>

#include "platform/Log.h"

namespace ImitatorLib {

/// What this library writes into the log, and whether it may.
class ImitatorHelper {
public:
    static inline bool EnableLog = true;
    static inline bool EnableLogWarn = true;
    static inline bool EnableLogError = true;

    static void Log(std::string_view message) {
        if (EnableLog) LogInfo(message);
    }
    static void LogWarning(std::string_view message) {
        if (EnableLogWarn) ::LogWarning(message);
    }
    static void LogError(std::string_view message) {
        if (EnableLogError) ::LogError(message);
    }
};

}  // namespace ImitatorLib
