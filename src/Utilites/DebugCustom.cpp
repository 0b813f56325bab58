/*
 * Passes a message to the platform's log while its level's switch is on; GameLog obeys the switch
 * of Log.
 */
#include "Utilites/DebugCustom.h"

#include "platform/Log.h"

void DebugCustom::Log(std::string_view message) {
    if (EnableLog) LogInfo(message);
}
void DebugCustom::LogWarning(std::string_view message) {
    // Without the leading :: this would call itself.
    if (EnableLogWarn) ::LogWarning(message);
}
void DebugCustom::LogError(std::string_view message) {
    if (EnableLogError) ::LogError(message);
}
void DebugCustom::GameLog(std::string_view text) {
    Log("GameLog " + std::string(text));
}
