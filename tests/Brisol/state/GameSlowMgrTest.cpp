/*
 * Moves the shared game clock by hand and checks that slow motion and pause scale the game speed
 * without losing it.
 */
#include "Brisol/state/GameSlowMgr.h"

#include <gtest/gtest.h>

#include "platform/Application.h"

namespace {

void Pass(double realSeconds) {
    GameSlowMgr::Instance()->Update({.realDelta = realSeconds});
}

TEST(GameSlowMgrTest, SlowMotionAndPauseKeepTheSpeedOfTheGame) {
    GameSlowMgr& clock = *GameSlowMgr::Instance();
    clock.SetGameSpeed(2);
    EXPECT_EQ(clock.SetSlowMotion(2, 0.5), 1);
    EXPECT_EQ(Application::timeScale, 1);
    Pass(1);
    clock.Pause(true);
    EXPECT_EQ(Application::timeScale, 0);
    Pass(5);
    clock.SetGameSpeed(4);
    EXPECT_EQ(Application::timeScale, 0);
    // The speed set during the pause counts from here: 4 * 0.5 = 2.
    clock.Pause(false);
    EXPECT_EQ(Application::timeScale, 2);
    // Paused time uses up no slow motion: 1 + 1.1 seconds exceed the 2 asked for.
    Pass(1.1);
    EXPECT_FALSE(clock.IsStart());
    EXPECT_EQ(clock.GetRemSlowTime(), 0);
    EXPECT_EQ(Application::timeScale, 4);
    // The clock is a singleton, so later tests would inherit the speed 4.
    clock.SetGameSpeed(1);
}

}  // namespace
