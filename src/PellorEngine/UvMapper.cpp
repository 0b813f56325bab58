/*
 * Flattens the points of a plane into two coordinates along axes made from its normal, then leaves
 * the fitting to the picture to the virtual Place. TargetUvMapper measures the bounds of all
 * points and scales them into its target rectangle.
 */
#include "PellorEngine/UvMapper.h"

UvMapper::Surface UvMapper::Map(const std::vector<Vec3>& points, Vec3 planeNormal) const {
    // A cross product of parallel vectors is zero and can't be normalized, so a normal close to
    // the y axis, such as (0, 1, 0), is crossed with z instead.
    const Vec3 other = std::abs(planeNormal.y) < 0.9f ? Vec3(0, 1, 0) : Vec3(0, 0, 1);
    const Vec3 along = glm::normalize(glm::cross(other, planeNormal)),
               up = glm::normalize(glm::cross(planeNormal, along));
    Surface surface{{}, Vec4(along, 1), Vec4(along, -1)};
    for (const Vec3& point : points) surface.uvs.emplace_back(glm::dot(point, along), glm::dot(point, up));
    Place(surface.uvs);
    return surface;
}

void TargetUvMapper::Fields(FieldVisitor& v) {
    v("targetStart", targetStart);
    v("targetSize", targetSize);
    v("square", square);
    v("centerMeshOrigo", centerMeshOrigo);
}

void TargetUvMapper::Place(std::vector<Vec2>& points) const {
    if (points.empty()) return;
    Vec2 low = points.front(), high = low;
    for (const Vec2& point : points) {
        low = glm::min(low, point);
        high = glm::max(high, point);
    }
    if (centerMeshOrigo) {
        // Bounds of equal reach on both sides of 0: from -1 to 3 becomes from -3 to 3.
        high = glm::max(glm::abs(low), glm::abs(high));
        low = -high;
    }
    // The lower limit keeps points that all share one coordinate from dividing by zero.
    Vec2 size = glm::max(high - low, Vec2(1e-6f));
    if (square) size = Vec2(std::max(size.x, size.y));
    for (Vec2& point : points) point = targetStart + (point - low) / size * targetSize;
}
