/*
 * Sorts a model's triangles into a tree of boxes and finds the first one that a ray meets. The
 * constructor gathers the triangles and lets Build halve them, each node covering a run of
 * m_triangles. Nearest walks the nodes with a stack of its own, and leaves out those whose box
 * EnterBox finds missed or too far away.
 */
#include "platform/scene3d/TriangleTree.h"

constexpr std::size_t kLeaf = 6;
constexpr float kSeam = 1e-5f;  // no ray slips between two triangles

std::optional<float> EnterBox(const Box& box, Vec3 origin, Vec3 oneByDirection, float distance) {
    // For a box from 2 to 4 and a ray from 0, direction 1 gives 2 and 4; direction -1 gives -2 and
    // -4, so it leaves before 0 and misses.
    const Vec3 a = (box.low - origin) * oneByDirection, b = (box.high - origin) * oneByDirection;
    const Vec3 near = glm::min(a, b), far = glm::max(a, b);
    // A ray along a side gives no number there; what stands first outlasts that.
    const float enter = std::max({0.0f, near.x, near.y, near.z});
    const float leave = std::min({distance, far.x, far.y, far.z});
    return enter <= leave ? std::optional(enter) : std::nullopt;
}

TriangleTree::TriangleTree(const ModelData& model) {
    for (std::size_t i = 0; i + 2 < model.indices.size(); i += 3) {
        const ModelVertex &a = model.vertices[model.indices[i]], &b = model.vertices[model.indices[i + 1]],
                          &c = model.vertices[model.indices[i + 2]];
        // The top byte of the first corner's colour decides for the whole triangle: 0 leaves it
        // out.
        if (a.color >> 24)
            m_triangles.push_back({a.position, b.position - a.position, c.position - a.position});
    }
    m_nodes.emplace_back();
    Build(0, 0, m_triangles.size());
}

void TriangleTree::Build(std::size_t node, std::size_t first, std::size_t count) {
    const auto begin = m_triangles.begin() + static_cast<std::ptrdiff_t>(first);
    const auto end = begin + static_cast<std::ptrdiff_t>(count);
    Box box{Vec3(1e30f), Vec3(-1e30f)};
    for (auto triangle = begin; triangle != end; ++triangle)
        for (const Vec3& edge : {Vec3(0), triangle->edge1, triangle->edge2}) {
            box.low = glm::min(box.low, triangle->corner + edge);
            box.high = glm::max(box.high, triangle->corner + edge);
        }
    // Written by index, since the resize below may move the nodes and a reference would dangle.
    m_nodes[node] = {box, static_cast<std::uint32_t>(first), static_cast<std::uint32_t>(count)};
    if (count <= kLeaf) return;
    const Vec3 size = box.Size();
    const int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
    const std::size_t half = count / 2;
    // Three times the corner plus both edges is the sum of the three corners, which orders by
    // centre without dividing. Only this node's run is reordered, so the runs of other branches
    // stay valid.
    std::nth_element(begin, begin + static_cast<std::ptrdiff_t>(half), end,
                     [axis](const Triangle& a, const Triangle& b) {
                         return 3 * a.corner[axis] + a.edge1[axis] + a.edge2[axis] <
                                3 * b.corner[axis] + b.edge1[axis] + b.edge2[axis];
                     });
    const std::size_t children = m_nodes.size();
    m_nodes.resize(children + 2);
    // The two halves lie side by side, so one index is enough: 10 triangles at the root give nodes
    // 1 and 2 with 5 each.
    m_nodes[node].first = static_cast<std::uint32_t>(children);
    m_nodes[node].count = 0;
    Build(children, first, half);
    Build(children + 1, first + half, count - half);
}

std::optional<TriangleTree::Hit> TriangleTree::Nearest(Vec3 origin, Vec3 direction, float distance) const {
    if (m_triangles.empty()) return std::nullopt;
    const Vec3 oneByDirection = 1.0f / direction;
    std::optional<Hit> nearest;
    std::array<std::uint32_t, 64> waiting{0};  // halves of at most 2^22 triangles are no deeper
    for (std::size_t count = 1; count > 0;) {
        const Node& node = m_nodes[waiting[--count]];
        if (!EnterBox(node.box, origin, oneByDirection, distance)) continue;
        if (node.count == 0) {
            waiting[count++] = node.first;
            waiting[count++] = node.first + 1;
            continue;
        }
        for (std::uint32_t i = node.first; i < node.first + node.count; ++i) {
            const Triangle& triangle = m_triangles[i];
            const Vec3 normal = glm::cross(triangle.edge1, triangle.edge2);
            // Positive only if the ray runs against the normal; a ray along the triangle gives 0
            // and would divide by it below.
            const float against = -glm::dot(normal, direction);
            if (against <= 0) continue;  // seen from behind
            const Vec3 from = origin - triangle.corner;
            const float at = glm::dot(normal, from) / against;
            if (at < 0 || at > distance) continue;
            const Vec3 side = glm::cross(from, direction);
            // The shares of edge1 and edge2 in the point that was met; within the triangle neither
            // is negative and their sum is at most 1.
            const float u = glm::dot(triangle.edge2, side) / against,
                        v = -glm::dot(triangle.edge1, side) / against;
            if (u < -kSeam || v < -kSeam || u + v > 1 + kSeam) continue;
            // Shortens the ray, so that boxes and triangles behind this hit drop out from here on.
            distance = at;
            nearest = {at, normal};
        }
    }
    return nearest;
}
