#pragma once
#include <string>
#include <string_view>

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/UnManagedHelper.h"

/// Tells in the log how long a step has taken, if it has taken long enough for players to feel it. One
/// without a name is nobody's concern.
class SlowStep {
public:
    explicit SlowStep(std::string_view name) : m_name(name) {}
    SlowStep(const SlowStep&) = delete;
    ~SlowStep() {
        const std::uint32_t taken = UnManagedHelper::GetTickCount() - m_begin;
        if (!m_name.empty() && taken >= GlobleConfig::FunsProcessDoneTime)
            DebugCustom::Log(std::string(m_name) + "--Time:" + std::to_string(taken) + "ms");
    }

private:
    std::string_view m_name;
    std::uint32_t m_begin = UnManagedHelper::GetTickCount();
};
