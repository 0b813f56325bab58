/*
 * Keeps error lines under a lock, in an optional that has no list until the first Take, so nothing
 * piles up before somebody asks.
 */
#include "platform/LastErrors.h"

#include <mutex>

static std::mutex s_mutex;
static std::optional<std::vector<std::string>> s_errors;

std::vector<std::string> LastErrors::Take() {
    const std::lock_guard lock(s_mutex);
    const auto last = std::exchange(s_errors, std::vector<std::string>());
    return last.value_or(std::vector<std::string>());
}

void LastErrors::Add(std::string_view text) {
    const std::lock_guard lock(s_mutex);
    if (s_errors) s_errors->emplace_back(text);
}
