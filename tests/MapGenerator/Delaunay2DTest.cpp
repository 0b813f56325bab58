/*
 * Checks the triangulation of points and the choice of a shortest tree from edges. Small sets have
 * known counts, while random ones are held against the defining rule that no triangle's circle
 * contains another point, measured by Inside. The last test gives Prim its own points and edges,
 * so it doesn't depend on the triangulation.
 */
#include "MapGenerator/Delaunay2D.h"

#include <gtest/gtest.h>

#include "MapGenerator/Prim.h"
#include "platform/Random.h"

namespace {

/// How far p lies inside the circle around a triangle; exact for halves of small numbers.
double Inside(Vec2 a, Vec2 b, Vec2 c, Vec2 p) {
    const glm::dmat3 m(glm::dvec3(a - p, glm::dot(a - p, a - p)), glm::dvec3(b - p, glm::dot(b - p, b - p)),
                       glm::dvec3(c - p, glm::dot(c - p, c - p)));
    const double turn = glm::determinant(glm::dmat2(glm::dvec2(b - a), glm::dvec2(c - a)));
    return glm::determinant(m) * (turn > 0 ? 1 : -1);
}

// The four corners of a square lie on one circle, so either diagonal would do: two triangles, and
// five edges with the diagonal counted once. Points on one line, or fewer than three, give
// nothing.
TEST(Delaunay2D, SmallSets) {
    const struct {
        std::vector<Vec2> points;
        std::size_t triangles, edges;
    } kCases[] = {
        {{{0.5f, 0.5f}, {2.5f, 0.5f}, {0.5f, 2.5f}}, 1, 3},
        {{{1.5f, 5.5f}, {0.5f, 0.5f}, {0.5f, 8.5f}}, 0, 0},  // too flat
        {{{0.5f, 0.5f}, {1.5f, 0.5f}, {1.5f, 1.5f}, {0.5f, 1.5f}}, 2, 5},
        {{{0.5f, 0.5f}, {3.5f, 3.5f}}, 0, 0},
        {{{0.5f, 0.5f}, {2.5f, 0.5f}, {4.5f, 0.5f}, {9.5f, 0.5f}}, 0, 0},
        {{{0.5f, 0.5f}}, 0, 0},
        {{}, 0, 0},
    };
    for (const auto& test : kCases) {
        const Delaunay2D result = Delaunay2D::Triangulate(test.points);
        EXPECT_EQ(result.Triangles.size(), test.triangles) << test.points.size();
        EXPECT_EQ(result.Edges.size(), test.edges) << test.points.size();
    }
}

TEST(Delaunay2D, NoCircleHoldsAnotherPoint) {
    for (std::uint32_t seed = 0; seed < 300; ++seed) {
        // Many of a small grid's points lie on one line or circle.
        Random random(seed);
        std::vector<Vec2> points;
        for (int i = 0; i < 40; ++i) {
            const Vec2 point(static_cast<float>(random.Int(0, 20)) / 2,
                             static_cast<float>(random.Int(0, 20)) / 2);
            if (std::find(points.begin(), points.end(), point) == points.end()) points.push_back(point);
        }
        const Delaunay2D result = Delaunay2D::Triangulate(points);
        // A triangle's own corners give exactly 0, as do other points on its circle, so they
        // needn't be left out.
        for (const auto& [a, b, c] : result.Triangles)
            for (const Vec2& point : points)
                ASSERT_LE(Inside(points[a], points[b], points[c], point), 0) << "seed " << seed;
        // In the plane: three sides each, inner ones shared by two.
        std::map<std::pair<int, int>, int> sides;
        for (const auto& [a, b, c] : result.Triangles)
            for (const auto& [u, v] : {std::pair(a, b), std::pair(b, c), std::pair(c, a)})
                ++sides[std::minmax(u, v)];
        EXPECT_EQ(result.Edges.size(), sides.size()) << "seed " << seed;
        for (const auto& side : sides) ASSERT_LE(side.second, 2) << "seed " << seed;
    }
}

TEST(Prim, TakesTheShortestEdgesAndOfEqualOnesTheFirst) {
    const std::vector<Vec2> points{{0, 0}, {2, 0}, {2, 2}, {0, 2}, {9, 0}, {50, 50}, {51, 50}};
    const std::vector<Prim::Edge> edges{{0, 2}, {1, 2}, {0, 1}, {2, 3}, {3, 0}, {4, 1}, {5, 6}};
    // From point 0 edges 2 and 4 are both 2 long, and 2 comes first. Edges 1 and 3 then beat 4 in
    // the same way, and edge 5, 7 long, adds point 4. Edges 0 and 4 would close a ring, and edge 6
    // can't be reached from here.
    EXPECT_EQ(Prim::MinimumSpanningTree(points, edges, 0), (std::vector<std::int32_t>{2, 1, 3, 5}));
    EXPECT_EQ(Prim::MinimumSpanningTree(points, edges, 5), (std::vector<std::int32_t>{6}));
}

}  // namespace
