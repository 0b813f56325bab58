/*
 * Builds flat outlines as functions giving a point's signed distance, each paired with a box
 * around it. The makers capture their measurements in a closure, and the operators wrap the
 * closures they are handed, so a combined shape is a nest of calls run afresh for each point.
 * Boxes are worked out while a shape is built, without calling the distance. Blob and Stroke send
 * their points through Curve first, and Rough shifts the distance by Clouds.
 */
#include "Shape.h"

namespace {

/// Points between the given ones on a smooth curve through them.
template <typename Point>
std::vector<Point> Curve(const std::vector<Point>& points, bool closed) {
    // A Catmull-Rom spline with eight points per segment: four given points make 32 when closed
    // and 3 * 8 + 1 = 25 when open.
    constexpr int kSteps = 8;
    const int count = static_cast<int>(points.size());
    const auto at = [&](int i) {
        // A closed curve wraps round, so with four points index -1 is 3 and 5 is 1; an open one
        // repeats its end points.
        return points[static_cast<std::size_t>(closed ? (i + count) % count : std::clamp(i, 0, count - 1))];
    };
    std::vector<Point> curve;
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        const Point before = at(i - 1), from = at(i), to = at(i + 1), after = at(i + 2);
        for (int step = 0; step < kSteps; ++step) {
            const float t = static_cast<float>(step) / kSteps;
            curve.push_back(0.5f * (2.0f * from + (to - before) * t +
                                    (2.0f * before - 5.0f * from + 4.0f * to - after) * (t * t) +
                                    (3.0f * from - before - 3.0f * to + after) * (t * t * t)));
        }
    }
    // t stops at 7/8 because the next segment starts on `to`; the last open segment has no next
    // one.
    if (!closed) curve.push_back(points.back());
    return curve;
}

float BoxDistance(Vec2 p, Vec2 low, Vec2 high, float round) {
    // Measures from a box smaller by `round` on each side, then takes `round` off again. For a box
    // from 0 to 10 with round 2, (10, 5) gives 0 but the corner (10, 10) gives 2.83 - 2 = 0.83,
    // outside.
    const Vec2 outside = glm::abs(p - (low + high) / 2.0f) - (high - low) / 2.0f + round;
    return glm::length(glm::max(outside, Vec2(0))) + std::min(std::max(outside.x, outside.y), 0.0f) - round;
}

// Hashes a lattice point, so neighbouring cells in Noise get the same value at a shared corner.
float Random(int x, int y) {
    auto bits = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u;
    bits = (bits ^ (bits >> 13)) * 1274126177u;
    return static_cast<float>((bits ^ (bits >> 16)) & 0xffffff) / 0xffffff;
}

}  // namespace

Shape Circle(Vec2 center, float radius) {
    return {[=](Vec2 p) { return glm::length(p - center) - radius; }, center - radius, center + radius};
}

Shape Ellipse(Vec2 center, Vec2 radii) {
    return {[=](Vec2 p) {
                // An estimate that is 0 on the outline, where `whole` is 1. With radii (4, 2), a
                // point 6 to the right of the center gets 1.5 * 0.5 / 0.375 = 2. The slope is 0 at
                // the center, which needs its own answer.
                const float whole = glm::length((p - center) / radii);
                const float slope = glm::length((p - center) / (radii * radii));
                return slope > 0 ? whole * (whole - 1) / slope : -std::min(radii.x, radii.y);
            },
            center - radii, center + radii};
}

Shape Box(Vec2 low, Vec2 high, float round) {
    return {[=](Vec2 p) { return BoxDistance(p, low, high, round); }, low, high};
}

Shape Plaque(Vec2 low, Vec2 high, float bite) {
    return {[=](Vec2 p) {
                const Vec2 corner(p.x * 2 < low.x + high.x ? low.x : high.x,
                                  p.y * 2 < low.y + high.y ? low.y : high.y);
                // Within `bite` of the corner the second term is positive and wins: 3 away with a
                // bite of 5 gives 2, outside.
                return std::max(BoxDistance(p, low, high, 0), bite - glm::length(p - corner));
            },
            low, high};
}

Shape Polygon(std::vector<Vec2> corners, float round) {
    // Needs at least one corner, and must be done before the corners move into the closure.
    Vec2 low = corners[0], high = corners[0];
    for (const Vec2& corner : corners) low = glm::min(low, corner), high = glm::max(high, corner);
    return {[corners = std::move(corners), round](Vec2 p) {
                float nearest = 1e9f;
                bool inside = false;
                for (std::size_t i = 0, j = corners.size() - 1; i < corners.size(); j = i++) {
                    const Vec2 edge = corners[j] - corners[i], to = p - corners[i];
                    const float along = glm::dot(to, edge) / std::max(glm::dot(edge, edge), 1e-9f);
                    const Vec2 gap = to - edge * std::clamp(along, 0.0f, 1.0f);
                    nearest = std::min(nearest, glm::dot(gap, gap));
                    // Each edge crossed to the right of the point flips `inside`. The comparisons
                    // differ only if the edge spans p.y, so a horizontal edge never reaches the
                    // division.
                    if ((corners[i].y > p.y) != (corners[j].y > p.y) &&
                        p.x < edge.x * (p.y - corners[i].y) / edge.y + corners[i].x)
                        inside = !inside;
                }
                return (inside ? -1.0f : 1.0f) * std::sqrt(nearest) - round;
            },
            low - round, high + round};
}

Shape Blob(const std::vector<Vec2>& points) {
    return Polygon(Curve(points, true));
}

Shape Stroke(const std::vector<Vec3>& points) {
    std::vector<Vec3> curve = Curve(points, false);
    Vec2 low(curve[0]), high(curve[0]);
    for (const Vec3& at : curve)
        low = glm::min(low, Vec2(at) - at.z / 2), high = glm::max(high, Vec2(at) + at.z / 2);
    return {[curve = std::move(curve)](Vec2 p) {
                float nearest = 1e9f;
                for (std::size_t i = 1; i < curve.size(); ++i) {
                    const Vec2 from(curve[i - 1]), along = Vec2(curve[i]) - from;
                    const float part = std::clamp(
                        glm::dot(p - from, along) / std::max(glm::dot(along, along), 1e-9f), 0.0f, 1.0f);
                    // The half width comes off before comparing, as widths vary: halfway between
                    // widths 4 and 8 it is 3, so a point 5 from the middle line gets 2.
                    nearest = std::min(nearest, glm::length(p - from - along * part) -
                                                    glm::mix(curve[i - 1].z, curve[i].z, part) / 2);
                }
                return nearest;
            },
            low, high};
}

Shape operator|(Shape a, Shape b) {
    return {[a = a.distance, b = b.distance](Vec2 p) { return std::min(a(p), b(p)); }, glm::min(a.low, b.low),
            glm::max(a.high, b.high)};
}

Shape operator&(Shape a, Shape b) {
    return {[a = a.distance, b = b.distance](Vec2 p) { return std::max(a(p), b(p)); }, glm::max(a.low, b.low),
            glm::min(a.high, b.high)};
}

Shape operator-(Shape a, Shape b) {
    return {[a = a.distance, b = b.distance](Vec2 p) { return std::max(a(p), -b(p)); }, a.low, a.high};
}

Shape Melt(Shape a, Shape b, float round) {
    return {[a = a.distance, b = b.distance, round](Vec2 p) {
                const float one = a(p), other = b(p);
                // `round` must be above 0. Where both distances are equal, near is 1 and the
                // result drops by round / 4; once they differ by `round` or more, this is a plain
                // union.
                const float near = std::max(round - std::abs(one - other), 0.0f) / round;
                return std::min(one, other) - near * near * round / 4;
            },
            glm::min(a.low, b.low) - round, glm::max(a.high, b.high) + round};
}

Shape Grow(Shape shape, float by) {
    return {[d = shape.distance, by](Vec2 p) { return d(p) - by; }, shape.low - by, shape.high + by};
}

Shape Line(Shape shape, float width) {
    return {[d = shape.distance, width](Vec2 p) { return std::abs(d(p)) - width / 2; }, shape.low - width / 2,
            shape.high + width / 2};
}

Shape Move(Shape shape, Vec2 by) {
    return {[d = shape.distance, by](Vec2 p) { return d(p - by); }, shape.low + by, shape.high + by};
}

Shape Turn(Shape shape, float degrees, Vec2 about) {
    const float sine = std::sin(degrees * kDegree), cosine = std::cos(degrees * kDegree);
    const Vec2 middle = (shape.low + shape.high) / 2.0f - about;
    const Vec2 center =
        about + Vec2(cosine * middle.x - sine * middle.y, sine * middle.x + cosine * middle.y);
    // Half the diagonal fits the box at any angle, at the price of size: a 6 by 8 box becomes 10
    // by 10.
    const float reach = glm::length(shape.high - shape.low) / 2;
    return {[=, d = shape.distance](Vec2 p) {
                const Vec2 to = p - about;
                // The point is turned back by the opposite angle, which looks the same as turning
                // the shape.
                return d(about + Vec2(cosine * to.x + sine * to.y, cosine * to.y - sine * to.x));
            },
            center - reach, center + reach};
}

Shape Mirror(Shape shape, float axis) {
    return {[d = shape.distance, axis](Vec2 p) {
                // Mirroring swaps the sides of the box: around axis 50, x from 10 to 20 becomes 80
                // to 90.
                return d({2 * axis - p.x, p.y});
            },
            {2 * axis - shape.high.x, shape.low.y},
            {2 * axis - shape.low.x, shape.high.y}};
}

Shape Rough(Shape shape, float amount, float wave) {
    return {[=, d = shape.distance](Vec2 p) { return d(p) + (Clouds(p / wave) - 0.5f) * 2 * amount; },
            shape.low - amount, shape.high + amount};
}

std::vector<Vec2> Symmetric(std::vector<Vec2> right, float axis) {
    // Walks backwards so that the mirrored points lead from the bottom up to the start. Points
    // exactly on the axis are not doubled: (50, 0), (70, 10), (50, 20) gains only (30, 10).
    for (std::size_t i = right.size(); i-- > 0;)
        if (right[i].x != axis) right.emplace_back(2 * axis - right[i].x, right[i].y);
    return right;
}

float Noise(Vec2 at, int period) {
    const Vec2 cell = glm::floor(at), in = at - cell, smooth = in * in * (3.0f - 2.0f * in);
    const auto wrap = [period](float value) {
        // The remainder of a negative number is negative in C++, hence the second one: -1 with
        // period 4 becomes 3.
        return ((static_cast<int>(value) % period) + period) % period;
    };
    const int x0 = wrap(cell.x), y0 = wrap(cell.y), x1 = wrap(cell.x + 1), y1 = wrap(cell.y + 1);
    return glm::mix(glm::mix(Random(x0, y0), Random(x1, y0), smooth.x),
                    glm::mix(Random(x0, y1), Random(x1, y1), smooth.x), smooth.y);
}

float Clouds(Vec2 at, int period) {
    float sum = 0, weight = 0.5f;
    // The period doubles along with the coordinates, so the octaves all repeat over the same
    // distance. The weights add up to 0.9375, and dividing by that restores the range 0 to 1.
    for (int octave = 0; octave < 4; ++octave, weight /= 2, at *= 2, period *= 2)
        sum += weight * Noise(at, period);
    return sum / 0.9375f;
}
