#pragma once
// Left-handed: x right, y up, z forward. Angles in degrees.
#include <glm/glm.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Mat3 = glm::mat3;
using Mat4 = glm::mat4;
using Quat = glm::quat;

constexpr float kDegree = 0.017453292519943295f;

/// Applies z, then x, then y; a positive pitch (x) looks down.
inline Quat FromEuler(Vec3 degrees) {
    const Vec3 half = degrees * (kDegree / 2);
    const auto turn = [](float angle, Vec3 axis) { return Quat(std::cos(angle), axis * std::sin(angle)); };
    return turn(half.y, {0, 1, 0}) * turn(half.x, {1, 0, 0}) * turn(half.z, {0, 0, 1});
}

/// The angles that FromEuler turns back into the same rotation; x lies in [-90, 90].
inline Vec3 ToEuler(Quat q) {
    const float sinPitch = 2 * (q.w * q.x - q.y * q.z);
    if (std::abs(sinPitch) > 0.99999f) {
        return Vec3(std::copysign(90.0f, sinPitch), 2 * std::atan2(q.y, q.w) / kDegree, 0);
    }
    return Vec3(std::asin(sinPitch), std::atan2(2 * (q.w * q.y + q.x * q.z), 1 - 2 * (q.x * q.x + q.y * q.y)),
                std::atan2(2 * (q.w * q.z + q.x * q.y), 1 - 2 * (q.x * q.x + q.z * q.z))) /
           kDegree;
}

/// Stored data writes "no rotation" as four zeros too.
inline Quat RotationOrNone(Quat q) {
    return q.x == 0 && q.y == 0 && q.z == 0 && q.w == 0 ? Quat(1, 0, 0, 0) : q;
}

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;  // x, y: the lower left corner
    float Right() const { return x + width; }
    float Top() const { return y + height; }
    bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    bool operator==(const Rect&) const = default;
};

inline Rect Intersect(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.0f, std::min(a.Right(), b.Right()) - x),
            std::max(0.0f, std::min(a.Top(), b.Top()) - y)};
}
