/*
 * Times two nested spans, then reads back the report that Reset writes to disk, as names each
 * followed by a duration.
 */
#include "Utilites/FunctionElspTime.h"

#include <gtest/gtest.h>

#include "Utilites/StreamWrapper.h"
#include "platform/io/Files.h"

TEST(FunctionElspTimeManager, WritesAsManyReportsAsAskedFor) {
    const std::string suffix = ".FunctionElspTimeTest";
    FunctionElspTimeManager manager(3);
    manager.SetWatchNums(1, suffix);
    const int outer = manager.Start("outer");
    const int inner = manager.Start("inner");
    EXPECT_EQ(outer, 0);
    EXPECT_EQ(inner, 1);
    // No slot is left, and Stop must accept the -1 that a caller then holds.
    EXPECT_EQ(manager.Start("third"), -1);
    manager.Stop(-1);
    manager.Stop(inner);
    manager.Stop(outer);
    manager.Reset(true);

    const std::optional<Bytes> report = ReadFile("1" + suffix);
    ASSERT_TRUE(report);
    RemoveFile("1" + suffix);
    StreamWrapper in(*report);
    EXPECT_EQ(in.Read<std::string>(), "outer");
    const auto outerTime = in.Read<double>();
    EXPECT_EQ(in.Read<std::string>(), "inner");
    // The outer span encloses the inner one, so it can't be shorter.
    EXPECT_GE(outerTime, in.Read<double>());
    EXPECT_TRUE(in.Ok());
    EXPECT_EQ(in.Left(), 0u);

    // Reset frees the slots, but the one report asked for is already written.
    EXPECT_EQ(manager.Start("again"), 0);
    manager.Reset(true);
    EXPECT_FALSE(FileExists("0" + suffix));
}
