/*
 * Draws small plans as text and checks the ways found over them. Plan turns the lines into a grid,
 * and the tests ask it in three ways: FindPath searches the whole plan, TryLineTestNoNull gets
 * round a tree but not a long wall, and TryLineTest makes one step that may slide along what it
 * meets. Each answer carries a kind of result and a list of points. For random plans a plain flood
 * serves as the measure.
 */
#include "PellorEngine/AStar.h"

#include <gtest/gtest.h>

#include <queue>

#include "platform/Random.h"

namespace {

using Result = AStar::eFindResult;

// '#' is blocked; the first line is the far side. A cell is half a unit.
AStar Plan(const std::vector<std::string>& lines) {
    // AStar has to ask for the cells while it is constructed: the lambda refers to lines, which
    // may be gone once Plan has returned.
    return AStar({0, 0}, {static_cast<int>(lines[0].size()), static_cast<int>(lines.size())},
                 [&](Vec2 place) {
                     // Rows count from below: with 4 lines, y 0.2 gives row 0, the last line, and
                     // x 2.1 gives column 4.
                     return lines[lines.size() - 1 - static_cast<std::size_t>(place.y * 2)]
                                 [static_cast<std::size_t>(place.x * 2)] == '#';
                 });
}

float Length(Vec2 from, const AStar::Path& path) {
    float length = 0;
    for (const Vec2& point : path.points) length += glm::distance(std::exchange(from, point), point);
    return length;
}

}  // namespace

TEST(AStar, GoesStraightOrRoundWhatIsInTheWay) {
    AStar plan = Plan({"..........",  //
                       "....#.....",  //
                       "....#.....",  //
                       "....#....."});
    EXPECT_EQ(plan.FindPath({0.2f, 1.7f}, {4.9f, 1.8f}).result, Result::eFR_Straight);
    const AStar::Path round = plan.FindPath({0.2f, 0.2f}, {4.9f, 0.2f});
    EXPECT_EQ(round.result, Result::eFR_Curve);
    EXPECT_EQ(round.points.back(), Vec2(4.9f, 0.2f));
    EXPECT_LT(Length({0.2f, 0.2f}, round), 6.5f);

    // To a blocked place as near as it gets, and out of one.
    EXPECT_EQ(plan.FindPath({0.2f, 0.2f}, {2.1f, 0.2f}).points.back(), Vec2(1.75f, 0.25f));
    // The start is inside the blocked column 4, which must not stop the walker from leaving it.
    EXPECT_EQ(plan.FindPath({2.1f, 0.2f}, {0.2f, 0.2f}).points.back(), Vec2(0.2f, 0.2f));
    EXPECT_EQ(plan.FindPath({0.2f, 0.2f}, {90, 90}).result, Result::eFR_Block);
}

TEST(AStar, LeadsTowardsWhatNobodyReaches) {
    AStar plan = Plan({".........#.",  //
                       "....######.",  //
                       "....#....#.",  //
                       "....######."});
    constexpr float kFar = 100;
    // The free cell nearest to inRock is in the hollow, which is closed all round, so the way to
    // inRock has to end at the left wall instead.
    const Vec2 from(0.2f, 0.2f), inRock(3.2f, 0.2f), hollow(3.2f, 0.7f), outside(30, 0.2f);
    EXPECT_EQ(plan.FindPath(from, inRock).points.back(), Vec2(1.75f, 0.25f));  // not into the hollow
    EXPECT_EQ(plan.FindPath(from, hollow).result, Result::eFR_Block);
    // With kFar the way may end away from the goal: here above the hollow, on the open top row.
    // For outside it ends at x 4.25, in front of the blocked column 9.
    EXPECT_EQ(plan.FindPath(from, hollow, kFar).points.back(), Vec2(3.25f, 1.75f));
    EXPECT_EQ(plan.FindPath(from, outside).result, Result::eFR_Block);
    EXPECT_EQ(plan.FindPath(from, outside, kFar).points.back(), Vec2(4.25f, 1.75f));
}

TEST(AStar, NeverPassesBetweenCorners) {
    AStar plan = Plan({"..#..",  //
                       "..#..",  //
                       "##...",  //
                       "....."});
    // Both places are free, but the line between them runs through the point where two blocked
    // cells touch.
    EXPECT_FALSE(plan.IsStraight({0.75f, 1.25f}, {1.25f, 0.75f}));
    EXPECT_EQ(plan.FindPath({0.25f, 1.75f}, {2.25f, 0.25f}).result, Result::eFR_Block);
    EXPECT_EQ(plan.FindPath({0.25f, 0.25f}, {2.25f, 1.75f}).result, Result::eFR_Curve);
}

TEST(AStar, ThingsBlockUntilTheLastOfThemIsGone) {
    AStar plan = Plan(std::vector<std::string>(8, "........"));
    const auto isOpen = [&] { return plan.FindPath({0.2f, 2}, {3.9f, 2}).result != Result::eFR_Block; };
    // This thing spans the plan from top to bottom and beyond, and the next overlaps it from x 1.5
    // to 2. Cells in the overlap stay blocked until both are taken away, with the bounds they were
    // set with.
    plan.GenBoundGrid({1, -5}, {2, 50}, true);
    plan.GenBoundGrid({1.5f, 0}, {2.5f, 4}, true);
    EXPECT_FALSE(isOpen());
    plan.GenBoundGrid({1, -5}, {2, 50}, false);
    EXPECT_FALSE(isOpen());
    plan.GenBoundGrid({1.5f, 0}, {2.5f, 4}, false);
    EXPECT_TRUE(isOpen());
    EXPECT_FALSE(plan.IsBlock({1.7f, 1}));
}

TEST(AStar, RollsLeadRoundTreesButNotRoundWalls) {
    std::vector<std::string> lines(24, std::string(24, '.'));
    lines[12][4] = '#';
    EXPECT_EQ(Plan(lines).TryLineTestNoNull({2.2f, 4}, {2.2f, 8}).result, Result::eFR_Curve);
    // The only gap is the last column, from x 11.5. TryLineTestNoNull doesn't lead that far round,
    // while FindPath still gets there.
    lines[12] = std::string(23, '#') + '.';
    AStar fence = Plan(lines);
    EXPECT_EQ(fence.TryLineTestNoNull({2.2f, 4}, {2.2f, 8}).result, Result::eFR_Block);
    EXPECT_EQ(fence.FindPath({2.2f, 4}, {2.2f, 8}).result, Result::eFR_Curve);
    EXPECT_EQ(fence.TryLineTestNoNull({2.2f, 4}, {4, 4}).result, Result::eFR_Straight);
    EXPECT_EQ(fence.LineTest({2.2f, 4}, {2.2f, 8}), AStar::eLineTestResult::eTryY);
}

TEST(AStar, StepsSlideAlongWalls) {
    const AStar plan = Plan({"........",  //
                             "####....",  //
                             "........",  //
                             "......#.",  //
                             ".....#..",  //
                             "....#..."});
    EXPECT_EQ(plan.TryLineTest({0.2f, 1.7f}, {0.7f, 1.9f}).result, Result::eFR_Straight);
    const AStar::Path along = plan.TryLineTest({0.2f, 1.7f}, {0.7f, 2.2f});
    EXPECT_EQ(along.result, Result::eFR_Slide);
    // Only the part of the step along the wall is left: x goes on to 0.7, y stays at 1.7.
    EXPECT_EQ(along.points.back(), Vec2(0.7f, 1.7f));
    // Against a slanting wall, too.
    const AStar::Path slanting = plan.TryLineTest({1.8f, 0.3f}, {2.3f, 0.3f});
    EXPECT_EQ(slanting.result, Result::eFR_Slide);
    EXPECT_GT(slanting.points.back().y, 0.4f);
    EXPECT_EQ(plan.TryLineTest({0.2f, 1.7f}, {0.2f, 2.2f}).result, Result::eFR_Block);
    EXPECT_FALSE(plan.IsBlock(plan.TryLineTest({0.2f, 2.2f}, {0.2f, 2.3f}).points.back()));
}

TEST(AStar, WhoSteersAgainstATreeWalksRoundIt) {
    const AStar plan = Plan({"..........",  //
                             "..........",  //
                             "...###....",  //
                             "...###....",  //
                             "..........",  //
                             ".........."});
    for (const float x : {1.6f, 2.0f, 2.2f, 2.4f, 2.9f}) {
        Vec2 at(x, 0.2f);
        for (int frame = 0; frame < 80 && at.y < 2.5f; ++frame) {
            const AStar::Path path = plan.TryLineTest(at, at + Vec2(0, AStar::kCell));
            ASSERT_FALSE(path.points.empty()) << at.x << " " << at.y;
            const Vec2 leg = path.points.front() - at;
            // Moves 0.08 units a frame but not past the point: a leg of 0.04 gives 2, cut to 1. In
            // 80 frames that is up to 6.4 units for the 2.3 needed upwards.
            at += leg * std::min(0.08f / glm::length(leg), 1.0f);
        }
        EXPECT_GE(at.y, 2.5f) << x;
    }
}

// On random plans there is a way exactly when a plain flood finds one.
TEST(AStar, FindsAWayWheneverThereIsOne) {
    Random random(1);
    int found = 0;
    for (int round = 0; round < 300; ++round) {
        constexpr int kWidth = 90, kHeight = 20;  // lines longer than 64 cells
        std::vector<std::string> lines(kHeight, std::string(kWidth, '.'));
        for (std::string& line : lines)
            for (char& cell : line) cell = random.Int(0, 100) < 35 ? '#' : '.';
        const glm::ivec2 from(random.Int(0, kWidth), random.Int(0, kHeight)),
            to(random.Int(0, kWidth), random.Int(0, kHeight));
        const auto isFree = [&](glm::ivec2 cell) {
            return cell.x >= 0 && cell.y >= 0 && cell.x < kWidth && cell.y < kHeight &&
                   lines[static_cast<std::size_t>(kHeight - 1 - cell.y)][static_cast<std::size_t>(cell.x)] ==
                       '.';
        };
        if (!isFree(from) || !isFree(to)) continue;
        std::map<std::pair<int, int>, bool> seen{{{from.x, from.y}, true}};
        std::queue<glm::ivec2> open({from});
        for (; !open.empty(); open.pop())
            for (const glm::ivec2& side :
                 {glm::ivec2(1, 0), glm::ivec2(-1, 0), glm::ivec2(0, 1), glm::ivec2(0, -1)}) {
                const glm::ivec2 next = open.front() + side;
                // Marked when pushed, so a cell enters the queue once; exchange gives false for a
                // cell not seen before. Four sides are enough, as a way can't pass between corners
                // either.
                if (isFree(next) && !std::exchange(seen[{next.x, next.y}], true)) open.push(next);
            }
        AStar plan = Plan(lines);
        const Vec2 start = (Vec2(from) + 0.5f) / 2.0f, end = (Vec2(to) + 0.5f) / 2.0f;
        const AStar::Path path = plan.FindPath(start, end);
        ASSERT_EQ(path.result != Result::eFR_Block, seen.contains({to.x, to.y})) << round;
        if (path.result == Result::eFR_Block) continue;
        ++found;
        Vec2 at = start;
        for (const Vec2& point : path.points)
            EXPECT_TRUE(plan.IsStraight(std::exchange(at, point), point)) << round;
    }
    // Rounds are skipped when an end is blocked or there is no way, so this makes sure that enough
    // ways were really checked.
    EXPECT_GT(found, 20);
}

TEST(AStar, RoutesLeadOverTheFewestMaps) {
    const std::map<std::int32_t, std::vector<std::int32_t>> ways{
        {1, {2, 3}}, {2, {4}}, {3, {5}}, {4, {5}}, {5, {6}}};
    const auto next = [&](std::int32_t map) {
        const auto found = ways.find(map);
        return found == ways.end() ? std::vector<std::int32_t>{} : found->second;
    };
    // Over 3 it takes four maps, over 2 and 4 five. The ways lead in one direction only, so from 6
    // there is none.
    EXPECT_EQ(AStar::FindGraphPath(1, 6, next), (std::vector<std::int32_t>{1, 3, 5, 6}));
    EXPECT_EQ(AStar::FindGraphPath(6, 6, next), (std::vector<std::int32_t>{6}));
    EXPECT_TRUE(AStar::FindGraphPath(6, 1, next).empty());
}
