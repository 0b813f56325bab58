/*
 * Cuts a triangle mesh with a plane into two parts. Split measures the height of the corners above
 * the plane, Clip shares out each triangle between the sides, and AddPolygon writes the pieces as
 * triangles with vertices of their own. The points where triangles are cut become 2D edges in the
 * plane, from which Triangulator fills the cut face. That face goes into both parts, looking
 * opposite ways.
 */
#include "PellorEngine/Hull.h"

#include "PellorEngine/UvMapper.h"

namespace {

struct Corner {
    Vec3 position;
    Vec2 uv;
    float height;  // above the plane
};

void AddPolygon(MapMesh& mesh, const std::vector<Corner>& corners) {
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (const Corner& corner : corners) {
        mesh.vertices.push_back(corner.position);
        mesh.uvs.push_back(corner.uv);
    }
    // A fan around the first corner, which fits convex polygons such as Clip gives. Fewer than
    // three corners make no triangle.
    for (std::uint32_t i = 2; i < corners.size(); ++i)
        for (const std::uint32_t corner : {0u, i - 1, i}) mesh.triangles.push_back(first + corner);
}

/// What of the triangle lies above the plane, or below it.
std::vector<Corner> Clip(const std::array<Corner, 3>& triangle, bool isAbove) {
    std::vector<Corner> kept;
    for (std::size_t i = 0; i < 3; ++i) {
        const Corner &from = triangle[i], &to = triangle[(i + 1) % 3];
        // A corner at height 0 counts as above.
        if ((from.height >= 0) == isAbove) kept.push_back(from);
        if ((from.height >= 0) == (to.height >= 0)) continue;
        // One height is below 0 and the other isn't, so the divisor can't be 0. From height 3 to
        // -1 the part is 3 / 4 = 0.75 of the way. The new corner gets a height of exactly 0, which
        // Split compares with.
        const float part = from.height / (from.height - to.height);
        kept.push_back({glm::mix(from.position, to.position, part), glm::mix(from.uv, to.uv, part), 0});
    }
    return kept;
}

}  // namespace

// Between two neighbouring corners, seen along x, the shape is a row of pieces with straight sides.
std::vector<std::array<Vec2, 3>> Triangulator::Fill() const {
    std::vector<float> columns;
    for (const Edge& edge : m_edges) columns.insert(columns.end(), {edge.from.x, edge.to.x});
    std::sort(columns.begin(), columns.end());
    std::vector<std::array<Vec2, 3>> triangles;
    for (std::size_t i = 1; i < columns.size(); ++i) {
        const float left = columns[i - 1], right = columns[i];
        if (right - left < 1e-6f) continue;
        std::vector<std::pair<Vec2, Vec2>> sides;
        for (const Edge& edge : m_edges) {
            // No edge ends within a strip, so one that reaches its middle runs through the whole
            // strip. Upright edges miss the middle and drop out here, before the division below
            // would be by 0.
            const auto [low, high] = std::minmax(edge.from.x, edge.to.x);
            const float middle = (left + right) / 2;
            if (low > middle || high < middle) continue;
            const auto at = [&edge](float x) {
                const float part = (x - edge.from.x) / (edge.to.x - edge.from.x);
                return Vec2(x, glm::mix(edge.from.y, edge.to.y, part));
            };
            sides.emplace_back(at(left), at(right));
        }
        // The sum of both ends orders the sides by their height in the middle, which also works
        // where two of them meet at one end.
        std::sort(sides.begin(), sides.end(), [](const auto& a, const auto& b) {
            return a.first.y + a.second.y < b.first.y + b.second.y;
        });
        // Going up, one enters the shape at the first side and leaves it at the second. Sides at
        // 0, 1, 2 and 3 fill 0 to 1 and 2 to 3; the gap between is a hole.
        for (std::size_t side = 1; side < sides.size(); side += 2) {
            const auto &lower = sides[side - 1], &upper = sides[side];
            triangles.push_back({lower.first, lower.second, upper.second});
            triangles.push_back({lower.first, upper.second, upper.first});
        }
    }
    return triangles;
}

std::pair<Hull, Hull> Hull::Split(Vec3 pointOnPlane, Vec3 normal, const UvMapper* mapper) const {
    // The normal may have any length but 0.
    normal = glm::normalize(normal);
    // The helper axis must not be parallel to the normal, or the cross product would vanish.
    // Along, up and the normal are right-handed, so a counterclockwise triangle from Fill faces
    // along the normal.
    const Vec3 other = std::abs(normal.y) < 0.9f ? Vec3(0, 1, 0) : Vec3(0, 0, 1);
    const Vec3 along = glm::normalize(glm::cross(other, normal)), up = glm::cross(normal, along);
    MapMesh above, below;
    Triangulator cut;
    for (std::size_t i = 0; i + 2 < m_mesh.triangles.size(); i += 3) {
        std::array<Corner, 3> triangle;
        for (std::size_t corner = 0; corner < 3; ++corner) {
            const std::size_t vertex = m_mesh.triangles[i + corner];
            const Vec3 position = m_mesh.vertices[vertex];
            triangle[corner] = {position, vertex < m_mesh.uvs.size() ? m_mesh.uvs[vertex] : Vec2(0),
                                glm::dot(position - pointOnPlane, normal)};
        }
        const std::vector<Corner> kept = Clip(triangle, true);
        AddPolygon(above, kept);
        AddPolygon(below, Clip(triangle, false));
        std::vector<Vec2> edge;
        const bool isCut = kept.size() == 4 || std::any_of(triangle.begin(), triangle.end(),
                                                           [](const Corner& c) { return c.height < 0; });
        for (const Corner& corner : kept)
            if (isCut && corner.height == 0)
                edge.emplace_back(glm::dot(corner.position - pointOnPlane, along),
                                  glm::dot(corner.position - pointOnPlane, up));
        // A plane that crosses two sides of a triangle leaves two points at height 0: one edge of
        // the cut face.
        if (edge.size() == 2) cut.Add(edge[0], edge[1]);
    }
    std::vector<Vec3> points;
    for (const auto& triangle : cut.Fill())
        for (const Vec2& corner : triangle) points.push_back(pointOnPlane + along * corner.x + up * corner.y);
    // Without a mapper the cut face gets (0, 0) throughout; a mapper has to give one uv per point,
    // in the same order.
    const std::vector<Vec2> uvs =
        mapper && !points.empty() ? mapper->Map(points, normal).uvs : std::vector<Vec2>(points.size());
    for (std::size_t i = 0; i + 2 < points.size(); i += 3) {
        const Corner a{points[i], uvs[i], 0}, b{points[i + 1], uvs[i + 1], 0},
            c{points[i + 2], uvs[i + 2], 0};
        // The upper part lies on the side the normal points to, so its cut face must look against
        // the normal; hence two corners change places.
        AddPolygon(above, {a, c, b});
        AddPolygon(below, {a, b, c});
    }
    return {Hull(std::move(above)), Hull(std::move(below))};
}
