/*
 * Checks how a direction of movement is named relative to a heading, and how far a fighter walks
 * towards a target.
 */
#include "Brisol/world/Moving.h"

#include <gtest/gtest.h>

namespace {

TEST(MovingTest, TheWayAsSeenByWhoGoes) {
    using enum enumPlayerMoving;
    struct Case {
        float heading, moving;
        enumPlayerMoving type;
    };
    // The difference of the angles counts, taken across 360: heading 10 and movement 350 are 20
    // degrees apart, still forward.
    for (const auto& [heading, moving, type] :
         {Case{10, 350, eMovingForward}, Case{0, 22.5f, eMovingForward}, Case{0, 45, eMovingForwardRight},
          Case{0, -45, eMovingForwardLeft}, Case{90, 180, eMovingRight}, Case{90, 0, eMovingLeft},
          Case{0, 135, eMovingCountermarchRight}, Case{350, 215, eMovingCountermarchLeft},
          Case{170, -10, eMovingCountermarch}})
        EXPECT_EQ(GetMovingType(heading, moving), type) << heading << " " << moving;
}

TEST(MovingTest, WhoFightsGoesNearEnough) {
    // With a reach of 3, ten metres become a walk of seven; within reach there is none.
    EXPECT_EQ(TryBattle({0, 0}, {0, 10}, 3), Vec2(0, 7));
    EXPECT_EQ(TryBattle({0, 0}, {0, 10}, -1), Vec2(0, 10));
    EXPECT_EQ(TryBattle({0, 0}, {0, 2}, 3), std::nullopt);
}

}  // namespace
