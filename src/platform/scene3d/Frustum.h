#pragma once
#include <algorithm>
#include <array>

#include "platform/Math.h"

/// The part of the world that a picture shows.
class Frustum {
public:
    Frustum() = default;
    explicit Frustum(const Mat4& toClip) {
        const Mat4 rows = glm::transpose(toClip);
        for (int i = 0; i < 3; ++i) {
            m_sides[static_cast<std::size_t>(2 * i)] = rows[3] + rows[i];
            m_sides[static_cast<std::size_t>(2 * i + 1)] = rows[3] - rows[i];
        }
    }

    /// False for a ball that is outside for sure.
    bool Sees(Vec3 center, float radius) const {
        return std::all_of(m_sides.begin(), m_sides.end(), [&](const Vec4& side) {
            return glm::dot(side, Vec4(center, 1)) > -radius * glm::length(Vec3(side));
        });
    }

private:
    std::array<Vec4, 6> m_sides{};
};
