/*
 * Looks for cheapest ways over small grids where a callback says, for each step, whether it is
 * allowed and what it costs. The tests cover detours, unreachable ends, ties and prices that
 * depend on the direction. A path holds both its ends, and an empty one means that there is no
 * way.
 */
#include "MapGenerator/DungeonPathfinder2D.h"

#include <gtest/gtest.h>

namespace {

using Cells = std::vector<glm::ivec2>;

TEST(DungeonPathfinder2D, FindsTheCheapestWay) {
    // '#' can't be entered, digits are the cost.
    const std::string_view kMap[] = {
        "1111", "1#91", "1#11", "1#1#", "11#1",
    };
    DungeonPathfinder2D finder({4, 5});
    const auto cost = [&kMap](glm::ivec2, glm::ivec2 to) {
        const char cell = kMap[to.y][static_cast<std::size_t>(to.x)];
        // For '#' the price comes out as -13, so the finder has to heed the flag first.
        return DungeonPathfinder2D::PathCost{cell != '#', static_cast<float>(cell - '0')};
    };
    // The way through the 9 would cost 14 in all, the longer one around it 8. A diagonal step at
    // the bottom would be shorter still, but only the four sides count.
    EXPECT_EQ(finder.FindPath({0, 2}, {2, 2}, cost),
              (Cells{{0, 2}, {0, 1}, {0, 0}, {1, 0}, {2, 0}, {3, 0}, {3, 1}, {3, 2}, {2, 2}}));
    EXPECT_EQ(finder.FindPath({0, 0}, {3, 4}, cost), Cells{});
    EXPECT_EQ(finder.FindPath({1, 4}, {1, 4}, cost), (Cells{{1, 4}}));
}

TEST(DungeonPathfinder2D, EquallyCheapWaysFollowTheOrderOfTheSides) {
    const auto same = [](glm::ivec2, glm::ivec2) { return DungeonPathfinder2D::PathCost{true, 1}; };
    DungeonPathfinder2D finder({3, 3});
    // The second run shows that nothing is left over from the first. All six shortest ways cost
    // the same.
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(finder.FindPath({0, 0}, {2, 2}, same), (Cells{{0, 0}, {1, 0}, {2, 0}, {2, 1}, {2, 2}}));
}

TEST(DungeonPathfinder2D, ACheaperWayReplacesADearerOne) {
    // The price of a step may depend on where it comes from.
    const auto cost = [](glm::ivec2 from, glm::ivec2 to) {
        return DungeonPathfinder2D::PathCost{true, from.x == 0 && to.x == 1 && from.y == 0 ? 10.0f : 1.0f};
    };
    DungeonPathfinder2D finder({2, 2});
    // The cell at (1,0) is first reached for 10 and then again for 3 by the detour, so its earlier
    // price and origin must be replaced.
    EXPECT_EQ(finder.FindPath({0, 0}, {1, 0}, cost), (Cells{{0, 0}, {0, 1}, {1, 1}, {1, 0}}));
}

}  // namespace
