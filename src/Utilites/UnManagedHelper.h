#pragma once
#include <chrono>
#include <cstdint>

/// Small services that much of the game shares.
class UnManagedHelper {
public:
    /// The local date and time of the current frame in milliseconds since the start of year 1. It runs on
    /// from the program's start, whatever happens to the device's clock or time zone meanwhile.
    static std::int64_t HQ_TimeGetTime();
    /// The local date of the current frame.
    static std::chrono::year_month_day Today();
    /// Milliseconds since the device started. It wraps: compare by subtracting as unsigned numbers.
    static std::uint32_t GetTickCount();

    /// From 0 up to but not including max; 0 stands for the largest number.
    static int rand(int max);
    /// From min up to but not including max.
    static int rand(int min, int max);

    /// An id for an object that the server does not know. Always positive.
    static std::int64_t CreateOnlyID();
};
