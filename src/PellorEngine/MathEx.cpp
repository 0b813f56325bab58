/*
 * Works out distances, crossings, containment, curves and a few conversions for the world. The
 * state kept here is one table of upright rotations, which InitAllQuat has to fill before
 * GetQuaternion can find something in it. Several tests seen from above rest on the sign of
 * TriangleArea2, which tells on which side of a line a point lies. Several functions for pieces of
 * lines build on those for endless lines: they first find a factor along the line, then clamp it
 * or check it against 0 and 1.
 */
#include "PellorEngine/MathEx.h"

#include <map>

#include "platform/scene3d/Camera.h"

namespace MathEx {

namespace {

Vec2 FromAbove(Vec3 point) {
    return {point.x, point.z};
}

// Divides by the step until the number is below it or gb is reached. 1536 with step 1024 becomes
// 1.5 after one division, so 15 tenths and "1.5 kb". The sign is put in front separately, because
// the remainder of negative tenths would bring a second minus.
std::string BytesText(std::int64_t bytes, double step) {
    constexpr const char* kUnits[] = {" bytes", " kb", " mb", " gb"};
    auto number = static_cast<double>(bytes);
    std::size_t unit = 0;
    for (; unit < 3 && std::abs(number) >= step; ++unit) number /= step;
    if (unit == 0) return std::to_string(bytes) + kUnits[0];
    const auto tenths = std::llround(std::abs(number) * 10);
    return (bytes < 0 ? "-" : "") + std::to_string(tenths / 10) + "." + std::to_string(tenths % 10) +
           kUnits[unit];
}

std::map<int, Quat> ms_AllAngleQuaternion;

}  // namespace

void InitAllQuat() {
    // From -361 to 360 there are 722 degrees, so a full table ends the loop at once and a second
    // call costs nothing.
    for (int degrees = -361; degrees <= 360 && ms_AllAngleQuaternion.size() < 722; ++degrees)
        ms_AllAngleQuaternion[degrees] = FromEuler({0, static_cast<float>(degrees), 0});
}

// Leaves the rotation as it was when the table has no such angle, so the caller must look at the
// result or set a value beforehand.
bool GetQuaternion(int degrees, Quat& rotation) {
    const auto found = ms_AllAngleQuaternion.find(degrees);
    if (found != ms_AllAngleQuaternion.end()) rotation = found->second;
    return found != ms_AllAngleQuaternion.end();
}

Quat CalDirection(Vec3 to, Vec3 from) {
    const Vec3 way = to - from;
    // Straight up or down there is no heading, so the answer is the rotation that turns nothing.
    return way.x == 0 && way.z == 0 ? Quat(1, 0, 0, 0) : FromEuler({0, HeadingOf(FromAbove(way)), 0});
}

float GetGroundHeight(float x, float z, std::span<const float, 4> corners) {
    // Each half is a plane through three corners. With corners 0, 1, 2, 5 and parts 0.5 and 0.25
    // the first formula holds: 0 + 0.5 * 2 + 0.25 * 3 = 1.75. On the fold both formulas agree, so
    // the ground has no step there.
    const float partX = x - std::floor(x), partZ = z - std::floor(z);
    // The square is folded from its lower left to its upper right.
    return partX > partZ ? corners[0] + partX * (corners[2] - corners[0]) + partZ * (corners[3] - corners[2])
                         : corners[0] + partX * (corners[3] - corners[1]) + partZ * (corners[1] - corners[0]);
}

bool InFanSector(Vec3 position, Quat rotation, float fAngle, Vec3 target, bool bBack) {
    // Turning the middle of the fan by half its angle puts one edge straight ahead and the whole
    // opening to one side.
    if (bBack) rotation = rotation * FromEuler({0, fAngle / 2, 0});
    const Vec3 way = target - position;
    const float distance = glm::length(way);
    if (distance == 0) return true;
    // Rounding can push the quotient slightly past 1, where acos would give NaN and the comparison
    // would fail for a target straight ahead.
    const float cosine = glm::clamp(glm::dot(rotation * Vec3(0, 0, 1), way) / distance, -1.0f, 1.0f);
    return std::acos(cosine) <= fAngle / 2 * kDegree + 1e-5f;
}

// The far side is a straight line between the tips, so the reach straight ahead is shorter than
// the distance: with 10 and 60 degrees it is 10 * cos(30), about 8.66.
bool IsInAngleFront(Vec3 position, Quat rotation, Vec3 target, float distance, float fAngle) {
    const auto tip = [&](float angle) {
        return position + rotation * FromEuler({0, angle, 0}) * Vec3(0, 0, distance);
    };
    return isInTriangle(target, position, tip(-fAngle / 2), tip(fAngle / 2));
}

bool isInTriangle(Vec3 point, Vec3 a, Vec3 b, Vec3 c) {
    const Vec2 p = FromAbove(point), corners[] = {FromAbove(a), FromAbove(b), FromAbove(c)};
    const float sides[] = {TriangleArea2(corners[0], corners[1], p), TriangleArea2(corners[1], corners[2], p),
                           TriangleArea2(corners[2], corners[0], p)};
    // Inside, the point is on the same side of all three edges. Taking either sign lets the
    // corners go round in both directions. The tolerance is a doubled area, not a distance, and
    // keeps points on an edge inside.
    const auto [least, most] = std::minmax({sides[0], sides[1], sides[2]});
    return least >= -1e-4f || most <= 1e-4f;
}

bool InSide::InRect(Vec3 point, std::span<const Vec3, 4> corners) {
    // The two triangles share the diagonal from corner 0 to corner 2, which is why the corners
    // must follow each other around the rectangle.
    return isInTriangle(point, corners[0], corners[1], corners[2]) ||
           isInTriangle(point, corners[2], corners[3], corners[0]);
}

float NearestPointFactor(Vec3 a, Vec3 b, Vec3 point) {
    // This length is squared, so the quotient is already a fraction of the way and needs no root:
    // from 0 to 10 with a point at 4 it is 40 / 100 = 0.4.
    const float length = FastDistance(a, b);
    return length == 0 ? 0 : glm::dot(point - a, b - a) / length;
}

Vec3 NearestPoint(Vec3 a, Vec3 b, Vec3 point) {
    return a + (b - a) * NearestPointFactor(a, b, point);
}

Vec3 NearestPointStrict(Vec3 a, Vec3 b, Vec3 point) {
    return a + (b - a) * glm::clamp(NearestPointFactor(a, b, point), 0.0f, 1.0f);
}

Vec3 NearestPointStrictXZ(Vec3 a, Vec3 b, Vec3 point) {
    // With both ends at the point's height, height adds nothing to the distance, and the result
    // gets that height too.
    a.y = b.y = point.y;
    return NearestPointStrict(a, b, point);
}

// Solves both lines at once through cross products. From (0, 0) to (4, 0) and from (1, -1) to (1,
// 1) the cross is 8, factor1 2 / 8 = 0.25 and factor2 4 / 8 = 0.5, so they meet at (1, 0).
// Parallel lines leave both factors untouched.
bool IntersectionFactor(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2, float& factor1, float& factor2) {
    const Vec2 way1 = end1 - start1, way2 = end2 - start2, between = start2 - start1;
    const float cross = way1.x * way2.y - way1.y * way2.x;
    if (cross == 0) return false;
    factor1 = (between.x * way2.y - between.y * way2.x) / cross;
    factor2 = (between.x * way1.y - between.y * way1.x) / cross;
    return true;
}

bool Intersects(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2) {
    float factor1 = 0, factor2 = 0;
    return IntersectionFactor(start1, end1, start2, end2, factor1, factor2) && factor1 >= 0 && factor1 <= 1 &&
           factor2 >= 0 && factor2 <= 1;
}

Vec2 IntersectionPoint(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2) {
    // The zeros matter: when the lines are parallel factor1 stays 0, and the result is start1.
    float factor1 = 0, factor2 = 0;
    IntersectionFactor(start1, end1, start2, end2, factor1, factor2);
    return start1 + (end1 - start1) * factor1;
}

Vec2 SegmentIntersectionPoint(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2, bool& intersects) {
    intersects = Intersects(start1, end1, start2, end2);
    return intersects ? IntersectionPoint(start1, end1, start2, end2) : start1;
}

bool IntersectsUnclamped(Vec2 a, Vec2 b, Vec2 a2, Vec2 b2) {
    return Left(a, b, a2) != Left(a, b, b2);
}

Vec2 IntersectionByLineSegment(Vec2 a, Vec2 b, Vec2 c, Vec2 d, bool& bIntersecton) {
    // A zero area means that an end lies on the other line. Both comparisons are strict, so this
    // doesn't count as opposed.
    const auto areOpposed = [](float one, float other) {
        return (one < 0 && other > 0) || (one > 0 && other < 0);
    };
    bIntersecton = areOpposed(TriangleArea2(a, b, c), TriangleArea2(a, b, d)) &&
                   areOpposed(TriangleArea2(c, d, a), TriangleArea2(c, d, b));
    return bIntersecton ? IntersectionPoint(a, b, c, d) : a;
}

float DistancePointSegment2(Vec3 a, Vec3 b, Vec3 point) {
    const float length = MagnitudeXZ(a, b);
    if (length == 0) return glm::distance(a, point);
    // Twice the area of a triangle divided by its base is its height, here the distance to the
    // line as seen from above.
    return std::abs(TriangleArea2({a.x, a.z}, {b.x, b.z}, {point.x, point.z})) / length;
}

// Narrows the part of the way from a to b that lies within the box, one axis after the other. From
// x = 0 to x = 10 with a box from 2 to 4 the part 0.2 to 0.4 remains. If the parts of the axes
// don't overlap, first ends up beyond last.
bool LineIntersectsBounds(Vec3 low, Vec3 high, Vec3 a, Vec3 b) {
    float first = 0, last = 1;
    for (int axis = 0; axis < 3; ++axis) {
        const float way = b[axis] - a[axis];
        // Without movement along this axis there is nothing to divide by: either the whole piece
        // lies between the two sides or none of it.
        if (way == 0) {
            if (a[axis] < low[axis] || a[axis] > high[axis]) return false;
            continue;
        }
        const auto [enter, leave] = std::minmax({(low[axis] - a[axis]) / way, (high[axis] - a[axis]) / way});
        first = std::max(first, enter);
        last = std::min(last, leave);
    }
    return first <= last;
}

bool TestVisibleAgainstCamera(Vec3 low, Vec3 high) {
    const Camera* camera = Camera::Main();
    // Asks for the sphere around the box, whose radius is half the diagonal, so a box slightly out
    // of view can still count as visible. Without a main camera nothing is visible.
    return camera && camera->GetFrustum().Sees((low + high) * 0.5f, glm::distance(low, high) / 2);
}

bool ContainsPoint(std::span<const Vec2> polygon, Vec2 point) {
    bool isInside = false;
    for (std::size_t i = 0, previous = polygon.size() - 1; i < polygon.size(); previous = i++) {
        const Vec2 a = polygon[i], b = polygon[previous];
        // Counts the edges crossed by a ray from the point towards greater x; an odd count means
        // inside. An edge owns only one of its ends, so a corner shared by two edges isn't counted
        // wrongly, and level edges drop out before the division by b.y - a.y.
        if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
            isInside = !isInside;
    }
    return isInside;
}

bool IsPointInsideTriangle(Vec3 point, Vec3 a, Vec3 b, Vec3 c, Vec3 normal) {
    // The length is twice the area. A triangle without area has no inside.
    if (glm::length(glm::cross(b - a, c - a)) < 1e-6f) return false;
    const auto isLeft = [&](Vec3 from, Vec3 to) {
        // Only the sign counts, so the normal may have any length, but the corners must go
        // counterclockwise when seen from its tip.
        return glm::dot(glm::cross(from - point, to - point), normal) >= 0;
    };
    return isLeft(a, b) && isLeft(b, c) && isLeft(c, a);
}

Vec3 ClosestPointOnTriangle(Vec3 a, Vec3 b, Vec3 c, Vec3 point) {
    const Vec3 normal = glm::cross(b - a, c - a);
    const auto isInside = [&](Vec3 from, Vec3 to) {
        return glm::dot(glm::cross(to - from, point - from), normal) >= 0;
    };
    const float size = glm::dot(normal, normal);
    if (size > 0 && isInside(a, b) && isInside(b, c) && isInside(c, a))
        return point - normal * (glm::dot(point - a, normal) / size);
    const Vec3 onSides[] = {NearestPointStrict(a, b, point), NearestPointStrict(b, c, point),
                            NearestPointStrict(c, a, point)};
    return *std::min_element(std::begin(onSides), std::end(onSides), [&](const Vec3& one, const Vec3& other) {
        return FastDistance(one, point) < FastDistance(other, point);
    });
}

std::vector<Vec2> ConvexHull(std::vector<Vec2> points) {
    const auto isBefore = [](const Vec2& a, const Vec2& b) { return a.x != b.x ? a.x < b.x : a.y < b.y; };
    std::sort(points.begin(), points.end(), isBefore);
    // Sorting has put equal points side by side, which unique relies on.
    points.erase(std::unique(points.begin(), points.end()), points.end());
    if (points.size() < 3) return points;
    // First the lower side from left to right, then the upper one back.
    std::vector<Vec2> hull;
    for (int side = 0; side < 2; ++side) {
        const std::size_t start = hull.size();
        for (const Vec2& point : points) {
            // Drops the last corner while it makes a dent or lies on a straight side. Counting
            // from start keeps the second pass from eating into the finished lower side.
            while (hull.size() >= start + 2 && TriangleArea2(hull[hull.size() - 2], hull.back(), point) <= 0)
                hull.pop_back();
            hull.push_back(point);
        }
        // The last point of this side is the first of the other and would otherwise be in the hull
        // twice.
        hull.pop_back();
        std::reverse(points.begin(), points.end());
    }
    return hull;
}

// The curve starts at p0 and ends at p3, while p1 and p2 only pull it towards them.
Vec3 CubicBezier(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
    t = glm::clamp(t, 0.0f, 1.0f);
    const float rest = 1 - t;
    return rest * rest * rest * p0 + 3 * rest * rest * t * p1 + 3 * rest * t * t * p2 + t * t * t * p3;
}

Vec3 CatmullRom(Vec3 previous, Vec3 start, Vec3 end, Vec3 next, float t) {
    const float square = t * t, cube = square * t;
    return previous * (square - cube / 2 - t / 2) + start * (1.5f * cube - 2.5f * square + 1) +
           end * (t / 2 + 2 * square - 1.5f * cube) + next * (cube / 2 - square / 2);
}

std::vector<Vec3> Subdivide(std::span<const Vec3> path, int subdivisions) {
    if (subdivisions <= 0 || path.empty()) return {path.begin(), path.end()};
    // At most 65536 parts for each piece. Each piece leaves out its end, which the next one begins
    // with, so three points with 2 subdivisions give 2 * 4 + 1 = 9.
    const int parts = 1 << std::min(subdivisions, 16);
    std::vector<Vec3> result;
    for (std::size_t i = 0; i + 1 < path.size(); ++i)
        for (int part = 0; part < parts; ++part)
            result.push_back(glm::mix(path[i], path[i + 1],
                                      Hermite(0, 1, static_cast<float>(part) / static_cast<float>(parts))));
    result.push_back(path.back());
    return result;
}

std::int32_t ComputeVertexHash(int x, int y, int z) {
    // Unsigned numbers wrap around on overflow, which is undefined for signed ones. The mask then
    // keeps the result from being negative. Different places can share a hash.
    const std::uint32_t hash = static_cast<std::uint32_t>(x) * 0x8DA6B343u +
                               static_cast<std::uint32_t>(y) * 0xD8163841u +
                               static_cast<std::uint32_t>(z) * 0xCB1AB31Fu;
    return static_cast<std::int32_t>(hash & 0x3FFFFFFF);
}

Vec2 GetPointInCircle(Vec2 middle, float radius, float degrees) {
    return middle + Vec2(std::sin(degrees * kDegree), std::cos(degrees * kDegree)) * radius;
}

Color IntToColor(int number, float alpha) {
    const auto part = [&](int lowBit, int highBit) {
        // Two bits choose one of the steps 0.25, 0.5, 0.75 and 1, so no part is ever 0. Number 10
        // has bits 1 and 3 set: red is 1, green and blue are 0.25. Bits above the sixth are
        // ignored, so colours repeat after 64 numbers.
        return static_cast<float>((number >> lowBit & 1) + 2 * (number >> highBit & 1) + 1) * 0.25f;
    };
    return {part(1, 3), part(2, 4), part(0, 5), alpha};
}

std::string FormatBytes(std::int64_t bytes) {
    return BytesText(bytes, 1000);
}

std::string FormatBytesBinary(std::int64_t bytes) {
    return BytesText(bytes, 1024);
}

}  // namespace MathEx
