/*
 * Drives the server clock with texts from the server and with frame times, and checks the
 * conversion between seconds and date.
 */
#include "Brisol/state/CServerTime.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

namespace {

TEST(CServerTimeTest, FollowsTheServersTextAndTheFrames) {
    CServerTime clock;
    int seconds = 0;
    clock.OnSecond = [&seconds] { ++seconds; };
    clock.UpdateUI(5);
    // Without a first text from the server the clock stands still, however much time passes.
    EXPECT_EQ(clock.GetNowTime(), 0);
    clock.SetServerTime("Tue Mar  5 10:58:58 2024");
    EXPECT_EQ(clock.GetServerWeek(), 2);
    EXPECT_EQ(clock.GetServerTime(), (DateTime{2024, 3, 5, 10, 58, 58}));
    clock.UpdateUI(0.6);
    EXPECT_EQ(seconds, 0);
    clock.UpdateUI(2.0);  // after a stall
    // 0.6 and 2.0 make 2.6 seconds: the clock moves on by two, from 58 to 0 of the next minute,
    // but the callback comes once for the frame.
    EXPECT_EQ(seconds, 1);
    EXPECT_EQ(clock.GetServerTime(), (DateTime{2024, 3, 5, 10, 59, 0}));
    clock.UpdateUI(0.9);
    clock.SetServerTime("Tue Mar  5 10:59:01 2024");
    clock.UpdateUI(0.2);
    // Of the 0.9 and 0.2 only the 0.2 lies after the new text, so no second is full yet.
    EXPECT_EQ(clock.GetServerTime().second, 1);  // never ahead of the server

    LogCapture log;
    for (const char* text : {"now", "Tue Foo 05 10:58:58 2024", "Tue Mar 05 1x:58:58 2024"})
        clock.SetServerTime(text);
    EXPECT_EQ(log.Count(LogLevel::Error), 3);
    // The refused texts say minute 58, so 59 shows that no part of them was taken over.
    EXPECT_EQ(clock.GetServerTime().minute, 59);
}

TEST(CServerTimeTest, CountsSecondsAtTheServersPlace) {
    // The conversion is fixed at eight hours ahead of UTC, whatever the zone of the machine.
    EXPECT_EQ(ConvertDataTimeHelper::ConvertLongDateTime(0), (DateTime{1970, 1, 1, 8, 0, 0}));
    // The last value is 29 February 2000, which tests the leap day.
    for (const std::int64_t seconds : {0LL, 1709607538LL, 951782400LL})
        EXPECT_EQ(
            ConvertDataTimeHelper::ConvertDataTimeLong(ConvertDataTimeHelper::ConvertLongDateTime(seconds)),
            seconds);
    EXPECT_EQ(CServerTime::DayToDataTime(1709607538), "2024-03-05");
}

}  // namespace
