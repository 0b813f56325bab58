#pragma once
#include <span>
#include <string>

#include "platform/Math.h"

/// Geometry of the world. Functions that name XZ, and all of InSide, look from above and ignore heights; a
/// triangle or polygon is then clockwise when it goes from x towards -z.
namespace MathEx {

/// Whole units of the world. Sums of their products are exact.
using Int3 = glm::ivec3;

/// Squared: compare it with the square of a radius.
inline float FastDistance(Vec3 a, Vec3 b) {
    return glm::dot(a - b, a - b);
}
inline float FastDistance(Vec2 a, Vec2 b) {
    return glm::dot(a - b, a - b);
}
inline float SqrMagnitudeXZ(Vec3 a, Vec3 b) {
    return FastDistance(Vec2(a.x, a.z), Vec2(b.x, b.z));
}
inline float MagnitudeXZ(Vec3 a, Vec3 b) {
    return std::sqrt(SqrMagnitudeXZ(a, b));
}

/// Degrees from z towards x: how somebody is turned who looks along that way.
inline float HeadingOf(Vec2 way) {
    return std::atan2(way.x, way.y) / kDegree;
}
/// The rotation of who stands level and looks from one place to the other; none when they are the same.
Quat CalDirection(Vec3 to, Vec3 from);
/// Turns about the upright axis by whole degrees, from -361 to 360; none before InitAllQuat.
void InitAllQuat();
bool GetQuaternion(int degrees, Quat& rotation);
/// The height at (x, z) from the heights of the corners around it: (X, Z), (X, Z + 1), (X + 1, Z), (X + 1, Z
/// + 1).
float GetGroundHeight(float x, float z, std::span<const float, 4> corners);

/// Whether the target lies within the opening angle in front of somebody, at any distance. bBack: the fan
/// begins in front and opens to the right.
bool InFanSector(Vec3 position, Quat rotation, float fAngle, Vec3 target, bool bBack = false);
/// The same within the triangle whose sides are as long as the distance.
bool IsInAngleFront(Vec3 position, Quat rotation, Vec3 target, float distance, float fAngle);

// Shown on the ground for a moment, for developers: a fan in front of somebody, a rectangle whose middle lies
// so far ahead, and the edges of a fan that opens by the angle to each side.
constexpr Color kRed{1, 0, 0, 1};
void DrawAreaEx(Vec3 origin, Quat rotation, float distance, float angle, Color color = kRed);
void DrawRect(Vec3 origin, Quat rotation, float halfWidth, float halfHeight, float distance);
void DrawArea(Vec3 origin, Quat rotation, float distance, float angle);

namespace InSide {
/// With all edges.
inline bool InRect(float fLeft, float fTop, float fRight, float fBottom, float x, float y) {
    return x >= fLeft && x <= fRight && y >= fTop && y <= fBottom;
}
/// Corners in order around it.
bool InRect(Vec3 point, std::span<const Vec3, 4> corners);
inline bool InCircle(Vec2 middle, float fRadius, Vec2 point) {
    return FastDistance(middle, point) <= fRadius * fRadius;
}
}  // namespace InSide
bool isInTriangle(Vec3 point, Vec3 a, Vec3 b, Vec3 c);

// Lines and pieces of them.

/// The nearest point of the endless line through a and b; Strict: of the piece between them.
Vec3 NearestPoint(Vec3 a, Vec3 b, Vec3 point);
Vec3 NearestPointStrict(Vec3 a, Vec3 b, Vec3 point);
/// Seen from above; it is as high as the point.
Vec3 NearestPointStrictXZ(Vec3 a, Vec3 b, Vec3 point);
/// Where on the line from a (0) to b (1) the point is nearest.
float NearestPointFactor(Vec3 a, Vec3 b, Vec3 point);
/// Squared.
inline float DistancePointSegmentStrict(Vec3 a, Vec3 b, Vec3 point) {
    return FastDistance(NearestPointStrict(a, b, point), point);
}
/// The same from above.
inline float DistancePointSegment(Vec2 a, Vec2 b, Vec2 point) {
    return DistancePointSegmentStrict({a.x, 0, a.y}, {b.x, 0, b.y}, {point.x, 0, point.y});
}
/// Of the endless line, and not squared.
float DistancePointSegment2(Vec3 a, Vec3 b, Vec3 point);
/// Where two lines cross, as parts of the ways from start to end; false when they are parallel.
bool IntersectionFactor(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2, float& factor1, float& factor2);
/// Whether two pieces cross or touch.
bool Intersects(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2);
/// Whether the endless line through a and b passes between two points.
bool IntersectsUnclamped(Vec2 a, Vec2 b, Vec2 a2, Vec2 b2);
/// Where two endless lines cross; the first start when they are parallel.
Vec2 IntersectionPoint(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2);
/// Where two pieces cross or touch; the first start, and false, when they don't.
Vec2 SegmentIntersectionPoint(Vec2 start1, Vec2 end1, Vec2 start2, Vec2 end2, bool& intersects);
/// Where two pieces cross; a, and false, when they don't. Touching is no crossing.
Vec2 IntersectionByLineSegment(Vec2 a, Vec2 b, Vec2 c, Vec2 d, bool& bIntersecton);
bool LineIntersectsBounds(Vec3 low, Vec3 high, Vec3 a, Vec3 b);

// Shapes.

/// Whether the player's camera shows any of it.
bool TestVisibleAgainstCamera(Vec3 low, Vec3 high);
/// Twice the area; negative when clockwise.
inline float TriangleArea2(Vec2 a, Vec2 b, Vec2 c) {
    return (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
}
inline std::int64_t TriangleArea2(Int3 a, Int3 b, Int3 c) {
    return std::int64_t{b.x - a.x} * (c.z - a.z) - std::int64_t{c.x - a.x} * (b.z - a.z);
}
/// The point lies to the left of who goes from a to b, or on the line.
inline bool Left(Vec2 a, Vec2 b, Vec2 point) {
    return TriangleArea2(a, b, point) <= 0;
}
inline bool Left(Int3 a, Int3 b, Int3 point) {
    return TriangleArea2(a, b, point) <= 0;
}
inline bool IsClockwise(Vec2 a, Vec2 b, Vec2 c) {
    return TriangleArea2(a, b, c) < 0;
}
inline bool IsClockwise(Int3 a, Int3 b, Int3 c) {
    return TriangleArea2(a, b, c) < 0;
}
/// Also when they lie on a line.
inline bool IsClockwiseMargin(Vec2 a, Vec2 b, Vec2 c) {
    return TriangleArea2(a, b, c) <= std::numeric_limits<float>::denorm_min();
}
inline bool IsColinear(Vec2 a, Vec2 b, Vec2 c) {
    return std::abs(TriangleArea2(a, b, c)) < 1e-6f;
}
inline bool IsColinear(Int3 a, Int3 b, Int3 c) {
    return TriangleArea2(a, b, c) == 0;
}
/// Of a clockwise triangle, with its edges.
inline bool ContainsPoint(Vec2 a, Vec2 b, Vec2 c, Vec2 point) {
    return IsClockwiseMargin(a, b, point) && IsClockwiseMargin(b, c, point) && IsClockwiseMargin(c, a, point);
}
/// In space: the point lies between the triangle's sides as one sees it along the normal.
bool IsPointInsideTriangle(Vec3 point, Vec3 a, Vec3 b, Vec3 c, Vec3 normal);
bool ContainsPoint(std::span<const Vec2> polygon, Vec2 point);
Vec3 ClosestPointOnTriangle(Vec3 a, Vec3 b, Vec3 c, Vec3 point);
/// The corners of the smallest polygon without dents around all points, counterclockwise.
std::vector<Vec2> ConvexHull(std::vector<Vec2> points);

// Curves; t from 0 to 1.

/// From start to end, slowly at both.
inline float Hermite(float start, float end, float t) {
    return glm::mix(start, end, glm::smoothstep(0.0f, 1.0f, t));
}
Vec3 CubicBezier(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);
/// Between start and end, on a curve through all four.
Vec3 CatmullRom(Vec3 previous, Vec3 start, Vec3 end, Vec3 next, float t);
/// Each piece of a path in 2 ^ subdivisions parts, short ones at its ends.
std::vector<Vec3> Subdivide(std::span<const Vec3> path, int subdivisions);

namespace Random {
/// Never.
inline bool Range(int /*nMin*/, int /*nMax*/) {
    return false;
}
/// The number that far between two others; their middle also when the part is about a half.
inline float Seed(float fPs, float fEps, float fCMin, float fCMax) {
    return glm::mix(fCMin, fCMax, std::abs(0.5f - fPs) <= fEps ? 0.5f : glm::clamp(fPs, 0.0f, 1.0f));
}
}  // namespace Random

// Meshes that are cut.

struct HullPoint {
    int index = 0;
    Vec3 position{0};
};
struct HullEdge {
    int index = 0;
    HullPoint point0, point1;
    Vec3 line{0};

    HullEdge() = default;
    HullEdge(const HullPoint& from, const HullPoint& to)
        : point0(from), point1(to), line(to.position - from.position) {}
};
struct HullTriangle {
    int vertex0 = 0, vertex1 = 0, vertex2 = 0;
    HullPoint point0, point1, point2;
    HullEdge edge0, edge1, edge2;
};
/// Of 30 bits, for corners at whole places.
std::int32_t ComputeVertexHash(int x, int y, int z);

// Numbers.

/// Where a value lies between two others, from 0 to 1.
inline float MapTo(float startMin, float startMax, float value) {
    return startMax == startMin ? 0 : glm::clamp((value - startMin) / (startMax - startMin), 0.0f, 1.0f);
}
inline float MapTo(float startMin, float startMax, float targetMin, float targetMax, float value) {
    return targetMin + (targetMax - targetMin) * MapTo(startMin, startMax, value);
}
template <typename T>
void MinZeroNumber(T& number) {
    number = std::max(number, T{0});
}
template <typename T>
void MinOneNumber(T& number) {
    number = std::max(number, T{1});
}
/// 0 degrees is up, 90 to the right.
Vec2 GetPointInCircle(Vec2 middle, float radius, float degrees);
/// One of 64 colours that are easily told apart.
Color IntToColor(int number, float alpha);
/// "999 bytes", "1.5 kb", "12.0 mb": in steps of 1000.
std::string FormatBytes(std::int64_t bytes);
/// In steps of 1024.
std::string FormatBytesBinary(std::int64_t bytes);

}  // namespace MathEx
