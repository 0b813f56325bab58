#include "Brisol/world/Moving.h"

#include <gtest/gtest.h>

namespace {

TEST(MovingTest, TheWayAsSeenByWhoGoes) {
    using enum enumPlayerMoving;
    struct Case {
        float heading, moving;
        enumPlayerMoving type;
    };
    for (const auto& [heading, moving, type] :
         {Case{10, 350, Forward}, Case{0, 22.5f, Forward}, Case{0, 45, ForwardRight},
          Case{0, -45, ForwardLeft}, Case{90, 180, Right}, Case{90, 0, Left}, Case{0, 135, CountermarchRight},
          Case{350, 215, CountermarchLeft}, Case{170, -10, Countermarch}})
        EXPECT_EQ(GetMovingType(heading, moving), type) << heading << " " << moving;
}

TEST(MovingTest, WhoFightsGoesNearEnough) {
    EXPECT_EQ(TryBattle({0, 0}, {0, 10}, 3), Vec2(0, 7));
    EXPECT_EQ(TryBattle({0, 0}, {0, 10}, -1), Vec2(0, 10));
    EXPECT_EQ(TryBattle({0, 0}, {0, 2}, 3), std::nullopt);
}

}  // namespace
