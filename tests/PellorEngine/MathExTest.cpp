/*
 * Checks the geometry, curve and number helpers of MathEx against values worked out by hand.
 * Headings are degrees about the y axis, with 0 along +z and 90 along +x. Many of the helpers work
 * on the ground plane, so several points are given a height that must not matter. Results that go
 * through roots or rotations are compared by ExpectNear.
 */
#include "PellorEngine/MathEx.h"

#include <gtest/gtest.h>

namespace {

// Prints the actual point, and allows for rounding.
void ExpectNear(Vec3 a, Vec3 b) {
    EXPECT_LT(glm::distance(a, b), 1e-4f) << a.x << " " << a.y << " " << a.z;
}

// A point on the ground in the given heading from the origin.
Vec3 At(float degrees, float distance = 5) {
    return FromEuler({0, degrees, 0}) * Vec3(0, 0, distance);
}

}  // namespace

TEST(MathEx, PeopleFaceWhereTheyLook) {
    // The target comes first. It is 9 higher, but people don't tilt.
    ExpectNear(MathEx::CalDirection({4, 9, 1}, {1, 0, 1}) * Vec3(0, 0, 1), {1, 0, 0});
    ExpectNear(MathEx::CalDirection({1, 0, -3}, {1, 0, 1}) * Vec3(0, 0, 1), {0, 0, -1});
    // Straight above there is no heading, and the result faces +z.
    ExpectNear(MathEx::CalDirection({1, 5, 1}, {1, 0, 1}) * Vec3(0, 0, 1), {0, 0, 1});
}

TEST(MathEx, GroundIsLinearBetweenItsCorners) {
    // These heights rise by 8 along x and by 4 along z, so at (2.25, 3.75) it is 0.25 * 8 + 0.75 *
    // 4 = 5. At -0.75 the share of the cell is 0.25 too, so cells have to be found by rounding
    // down, not towards zero.
    const float corners[] = {0, 4, 8, 12};
    for (const auto& [x, z, height] : {std::tuple(2.25f, 3.75f, 5.0f), std::tuple(2.75f, 3.25f, 7.0f),
                                       std::tuple(2.5f, 3.5f, 6.0f), std::tuple(-0.75f, -0.25f, 5.0f)})
        EXPECT_FLOAT_EQ(MathEx::GetGroundHeight(x, z, corners), height) << x << " " << z;
}

TEST(MathEx, BlowsHitWhoStandsInTheFan) {
    struct Case {
        float fan, target;
        bool isBack, isHit;
    };
    // A fan of 90 reaches 45 to either side: 44 is hit and -46 isn't. With isBack it isn't centred
    // on the facing any more, as 80 is hit and -10 isn't.
    for (const Case& c :
         {Case{90, 0, false, true}, Case{90, 44, false, true}, Case{90, -46, false, false},
          Case{90, 180, false, false}, Case{270, 46, false, true}, Case{270, 170, false, false},
          Case{90, 80, true, true}, Case{90, -10, true, false}, Case{360, 180, false, true}}) {
        // A turned facing and a centre off the origin show whether both are taken into account.
        const Quat facing = FromEuler({0, 30, 0});
        EXPECT_EQ(MathEx::InFanSector({1, 0, 1}, facing, c.fan, Vec3(1, 0, 1) + At(30 + c.target), c.isBack),
                  c.isHit)
            << c.fan << " " << c.target;
    }
    EXPECT_TRUE(MathEx::IsInAngleFront(Vec3(0), FromEuler({0, 0, 0}), At(20, 4), 5, 60));
    // These results fit a triangle with two sides of 5 and 60 degrees between them, which reaches
    // only 5 * cos(30), about 4.33, straight ahead.
    EXPECT_FALSE(MathEx::IsInAngleFront(Vec3(0), FromEuler({0, 0, 0}), At(0, 4.5f), 5, 60));
    EXPECT_FALSE(MathEx::IsInAngleFront(Vec3(0), FromEuler({0, 0, 0}), At(180, 1), 5, 60));
}

TEST(MathEx, AreasHaveTheirEdges) {
    // The edge itself belongs to the area, here and for the circle below.
    EXPECT_TRUE(MathEx::InSide::InRect(0, 0, 2, 1, 2, 0));
    EXPECT_FALSE(MathEx::InSide::InRect(0, 0, 2, 1, 2.1f, 0));
    const Vec3 corners[] = {{-1, 0, 1}, {1, 0, 1}, {1, 0, -1}, {-1, 0, -1}};
    EXPECT_TRUE(MathEx::InSide::InRect({1, 7, 0.5f}, corners));
    EXPECT_FALSE(MathEx::InSide::InRect({1.01f, 0, 0.5f}, corners));
    EXPECT_TRUE(MathEx::InSide::InCircle({0, 0}, 5, {3, 4}));
    // This distance is squared, while MagnitudeXZ gives the root and leaves out the height.
    EXPECT_EQ(MathEx::FastDistance(Vec2(3, 4), Vec2(0)), 25);
    EXPECT_EQ(MathEx::MagnitudeXZ({3, 100, 4}, Vec3(0)), 5);

    // The corner (2, 1) makes a notch. The point (2, 3) lies in it, so it is outside the polygon
    // though inside the hull, which drops that corner.
    const Vec2 corner[] = {{0, 0}, {4, 0}, {4, 4}, {2, 1}, {0, 4}};
    EXPECT_TRUE(MathEx::ContainsPoint(corner, {1, 1}));
    EXPECT_FALSE(MathEx::ContainsPoint(corner, {2, 3}));
    EXPECT_FALSE(MathEx::ContainsPoint({}, {2, 3}));
    EXPECT_EQ(MathEx::ConvexHull({corner, corner + 5}), (std::vector<Vec2>{{0, 0}, {4, 0}, {4, 4}, {0, 4}}));
    EXPECT_EQ(MathEx::ConvexHull({{1, 1}, {1, 1}}).size(), 1u);
}

TEST(MathEx, LinesMeetAndHaveNearestPoints) {
    const Vec3 a(0, 0, 0), b(4, 0, 0);
    // NearestPoint takes the line as endless; the strict forms stop at its ends.
    ExpectNear(MathEx::NearestPoint(a, b, {6, 2, 0}), {6, 0, 0});
    ExpectNear(MathEx::NearestPointStrict(a, b, {6, 2, 0}), b);
    // The height of 3 is that of the point; the line itself is 2.25 high there.
    ExpectNear(MathEx::NearestPointStrictXZ(a, {4, 9, 0}, {1, 3, 2}), {1, 3, 0});
    // A line without length has just its one end, and there is nothing to divide by.
    ExpectNear(MathEx::NearestPointStrict(a, a, b), a);
    // Squared as well: 3 beyond the end and 4 aside give 25.
    EXPECT_EQ(MathEx::DistancePointSegmentStrict(a, b, {7, 4, 0}), 25);

    EXPECT_TRUE(MathEx::Intersects({0, 0}, {4, 4}, {0, 4}, {4, 0}));
    // Touching ends count as meeting.
    EXPECT_TRUE(MathEx::Intersects({0, 0}, {4, 0}, {4, 0}, {4, 4}));
    EXPECT_FALSE(MathEx::Intersects({0, 0}, {1, 1}, {0, 4}, {4, 0}));
    EXPECT_FALSE(MathEx::Intersects({0, 0}, {4, 0}, {0, 1}, {4, 1}));
    // The first line ends at (1, 1), so the two don't meet above; here both are taken as endless.
    EXPECT_EQ(MathEx::IntersectionPoint({0, 0}, {1, 1}, {0, 4}, {4, 0}), Vec2(2, 2));

    EXPECT_TRUE(MathEx::LineIntersectsBounds(Vec3(-1), Vec3(1), {-5, 0, 0}, {5, 0.5f, 0}));
    EXPECT_FALSE(MathEx::LineIntersectsBounds(Vec3(-1), Vec3(1), {-5, 0, 0}, {-2, 0, 0}));
    EXPECT_FALSE(MathEx::LineIntersectsBounds(Vec3(-1), Vec3(1), {-5, 2, 0}, {5, 2, 0}));

    const Vec3 c(0, 0, 4);
    ExpectNear(MathEx::ClosestPointOnTriangle(a, b, c, {1, 5, 1}), {1, 0, 1});
    ExpectNear(MathEx::ClosestPointOnTriangle(a, b, c, {2, 1, -3}), {2, 0, 0});
    ExpectNear(MathEx::ClosestPointOnTriangle(a, b, c, {9, 1, -3}), b);
}

TEST(MathEx, CurvesGoThroughTheirEnds) {
    const Vec3 a(0, 0, 0), b(1, 2, 0), c(3, 2, 1), d(4, 0, 1);
    ExpectNear(MathEx::CubicBezier(a, b, c, d, 0), a);
    // Values beyond 1 stop at the end.
    ExpectNear(MathEx::CubicBezier(a, b, c, d, 2), d);
    // The curve runs from b to c; the outer points only bend it.
    ExpectNear(MathEx::CatmullRom(a, b, c, d, 0), b);
    ExpectNear(MathEx::CatmullRom(a, b, c, d, 1), c);
    // Five points fit two rounds of halving: 2, then 3, then 5.
    const std::vector<Vec3> path = MathEx::Subdivide(std::vector{a, d}, 2);
    ASSERT_EQ(path.size(), 5u);
    ExpectNear(path[2], (a + d) * 0.5f);
    ExpectNear(path[4], d);
    EXPECT_TRUE(MathEx::Subdivide({}, 3).empty());
}

TEST(MathEx, SizesAreWrittenForPeople) {
    // 3 << 20 is 3145728 bytes, so 3.1 in steps of 1000 and 3.0 in steps of 1024. The sign doesn't
    // affect the choice of unit.
    for (const auto& [bytes, decimal, binary] :
         {std::tuple(999, "999 bytes", "999 bytes"), std::tuple(1500, "1.5 kb", "1.5 kb"),
          std::tuple(-2048, "-2.0 kb", "-2.0 kb"), std::tuple(3 << 20, "3.1 mb", "3.0 mb")}) {
        EXPECT_EQ(MathEx::FormatBytes(bytes), decimal);
        EXPECT_EQ(MathEx::FormatBytesBinary(bytes), binary);
    }
    int debt = -5;
    MathEx::MinZeroNumber(debt);
    EXPECT_EQ(debt, 0);
    EXPECT_EQ(MathEx::MapTo(10, 20, 100, 200, 15), 150);
}
