/*
 * Logs the whole milliseconds between an object's construction and its destruction once they reach
 * the limit, by a clock that isn't moved by changes of the system time.
 */
#include "Brisol/world/ProcessTime.h"

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

ProcessTime::~ProcessTime() {
    const auto taken = std::chrono::steady_clock::now() - m_start;
    const auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(taken).count();
    if (m_step && milliseconds >= GlobleConfig::FunsProcessDoneTime)
        DebugCustom::Log(std::string(m_step) + "--Time:" + std::to_string(milliseconds) + "ms");
}
