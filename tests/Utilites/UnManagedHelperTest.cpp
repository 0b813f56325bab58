/*
 * Checks the clock, which counts milliseconds of local time and moves with the frames of the
 * world, and the range of the random numbers. Each zone is tried in a child process that answers
 * by its exit code.
 */
#include "Utilites/UnManagedHelper.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <ctime>
#include <set>

#include "platform/World.h"

TEST(UnManagedHelperTest, TheClockFollowsTheFrames) {
    const std::int64_t start = UnManagedHelper::HQ_TimeGetTime();
    // 2020 to 2200, in milliseconds since the start of year 1
    EXPECT_GT(start, 63713433600000);
    EXPECT_LT(start, 69393542400000);
    FrameTime time = World::Get().Time();
    time.realNow += 1.5;
    World::Get().Frame(time);
    EXPECT_EQ(UnManagedHelper::HQ_TimeGetTime() - start, 1500);
}

/// The clock is set at its first use: each zone has a process of its own.
TEST(UnManagedHelperDeathTest, TheClockIsThatOfThePlayersWall) {
    // In this style the child runs the test program anew instead of going on as a copy, so that it
    // has not used the clock yet.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto isRight = [] {
        const std::time_t now = std::time(nullptr);
        std::tm wall{};
        localtime_r(&now, &wall);
        const std::int64_t day = std::chrono::sys_days(UnManagedHelper::Today()).time_since_epoch().count();
        const std::int64_t minutes = UnManagedHelper::HQ_TimeGetTime() / 60000 % (24 * 60);
        wall.tm_gmtoff = 0;
        // timegm takes the fields as if they were UTC, which gives the minutes on the wall. One
        // minute may pass between the two readings.
        const std::int64_t off = day * 24 * 60 + minutes - timegm(&wall) / 60;
        return std::abs(off) <= 1;
    };
    for (const char* zone :
         {"CST-8", "EST5", "UTC0", "NPT-5:45"}) {  // Shanghai, New York, Greenwich, Kathmandu
        setenv("TZ", zone, 1);
        tzset();
        EXPECT_EXIT(std::_Exit(isRight() ? 0 : 1), testing::ExitedWithCode(0), "") << zone;
    }
    unsetenv("TZ");
    tzset();
}

TEST(UnManagedHelperTest, RandomNumbersStayInTheirRange) {
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) {
        drawn.insert(UnManagedHelper::rand(-1, 2));
        EXPECT_EQ(UnManagedHelper::rand(1), 0);
        EXPECT_GE(UnManagedHelper::rand(0), 0);
        EXPECT_GT(UnManagedHelper::CreateOnlyID(), 0);
    }
    // The upper bound is left out.
    EXPECT_EQ(drawn, (std::set{-1, 0, 1}));
}
