#pragma once
#include <cstdint>
#include <string>

/// Seconds as a clock shows them: "25:01:05", without hours "61:05". LogicCommon also tells them in words.
std::string ClockText(std::int64_t seconds, bool hasHours = true);
