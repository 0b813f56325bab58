/*
 * Supplies time, random numbers and local ids. HQ_TimeGetTime reads the device's clock once, then
 * adds the frame time to that fixed start, and Today derives its date from the same value.
 */
#include "Utilites/UnManagedHelper.h"

#include <chrono>
#include <ctime>
#include <limits>

#include "Utilites/RDGuid.h"
#include "platform/Random.h"
#include "platform/World.h"

namespace {
// 719162 days of 86400 seconds.
constexpr std::int64_t kSecondsBefore1970 = 62135596800;  // since the start of year 1

std::int64_t LocalTime() {
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    const std::time_t seconds = std::chrono::duration_cast<std::chrono::seconds>(sinceEpoch).count();
    // Only the zone's offset is used from this: one hour east of UTC, tm_gmtoff is 3600 and adds
    // 3600000 milliseconds.
    std::tm local{};
    localtime_r(&seconds, &local);
    return std::chrono::duration_cast<std::chrono::milliseconds>(sinceEpoch).count() +
           (kSecondsBefore1970 + local.tm_gmtoff) * 1000;
}
}  // namespace

std::int64_t UnManagedHelper::HQ_TimeGetTime() {
    const auto now = static_cast<std::int64_t>(World::Get().Time().realNow * 1000);
    // Set on the first call only, so later changes of clock or zone have no effect.
    static const std::int64_t start = LocalTime() - now;
    return start + now;
}

std::chrono::year_month_day UnManagedHelper::Today() {
    using namespace std::chrono;
    return sys_days{year(1) / 1 / 1} + floor<days>(milliseconds(HQ_TimeGetTime()));
}

std::uint32_t UnManagedHelper::GetTickCount() {
    const auto sinceStart = std::chrono::steady_clock::now().time_since_epoch();
    // The cast keeps the low 32 bits, which start again from 0 after about 49.7 days.
    return static_cast<std::uint32_t>(
        std::chrono::duration_cast<std::chrono::milliseconds>(sinceStart).count());
}

int UnManagedHelper::rand(int max) {
    return rand(0, max ? max : std::numeric_limits<int>::max());
}
int UnManagedHelper::rand(int min, int max) {
    return Random::Shared().Int(min, max);
}

std::int64_t UnManagedHelper::CreateOnlyID() {
    // The shift clears the top bit, so the signed result can't be negative.
    return static_cast<std::int64_t>(RDGuid::RandomGenerate().a >> 1);
}
