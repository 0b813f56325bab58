#include "Utilites/UnManagedHelper.h"

#include <gtest/gtest.h>

#include <chrono>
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

TEST(UnManagedHelperTest, RandomNumbersStayInTheirRange) {
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) {
        drawn.insert(UnManagedHelper::rand(-1, 2));
        EXPECT_EQ(UnManagedHelper::rand(1), 0);
        EXPECT_GE(UnManagedHelper::rand(0), 0);
        EXPECT_GT(UnManagedHelper::CreateOnlyID(), 0);
    }
    EXPECT_EQ(drawn, (std::set{-1, 0, 1}));
}
