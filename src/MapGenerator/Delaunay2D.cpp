#include "MapGenerator/Delaunay2D.h"

namespace {

using Point = glm::dvec2;

/// Whether a point lies inside or on the circle around a triangle, whose corners go round clockwise. Exact
/// for the points of a grid: there many lie on one circle, and if some of them counted as outside, the
/// triangles around a new point would overlap.
bool CircumCircleContains(Point a, Point b, Point c, Point p) {
    a -= p;
    b -= p;
    c -= p;
    return glm::dot(a, a) * (b.x * c.y - c.x * b.y) - glm::dot(b, b) * (a.x * c.y - c.x * a.y) +
               glm::dot(c, c) * (a.x * b.y - b.x * a.y) <=
           0;
}

/// Leaves out the edges that stand in the list more than once.
void RemoveInnerEdges(std::vector<Delaunay2D::Edge>& edges) {
    std::vector<bool> inner(edges.size());
    for (std::size_t i = 0; i < edges.size(); ++i) {
        for (std::size_t j = i + 1; j < edges.size(); ++j) {
            const Delaunay2D::Edge back{edges[j].V, edges[j].U};
            if (edges[i] == edges[j] || edges[i] == back) inner[i] = inner[j] = true;
        }
    }
    std::size_t kept = 0;
    for (std::size_t i = 0; i < edges.size(); ++i)
        if (!inner[i]) edges[kept++] = edges[i];
    edges.resize(kept);
}

}  // namespace

Delaunay2D Delaunay2D::Triangulate(std::span<const Vec2> vertices) {
    Delaunay2D result;
    if (vertices.empty()) return result;
    std::vector<Point> points(vertices.begin(), vertices.end());
    Point low = points[0], high = points[0];
    for (const Point& p : points) {
        low = glm::min(low, p);
        high = glm::max(high, p);
    }
    // At least so much that close points lie inside, too.
    const double size = std::max({high.x - low.x, high.y - low.y, 1.5});
    const auto count = static_cast<std::int32_t>(points.size());
    // One triangle around all points; it goes in the end, with all that touches it.
    points.insert(points.end(), {low - 1.0, {low.x - 1, high.y + 2 * size}, {high.x + 2 * size, low.y - 1}});
    std::vector<Triangle> triangles{{count, count + 1, count + 2}};
    std::vector<Edge> polygon;
    for (std::int32_t v = 0; v < count; ++v) {
        polygon.clear();
        std::erase_if(triangles, [&](const Triangle& triangle) {
            const auto [a, b, c] = triangle;
            if (!CircumCircleContains(points[a], points[b], points[c], points[v])) return false;
            polygon.insert(polygon.end(), {{a, b}, {b, c}, {c, a}});
            return true;
        });
        RemoveInnerEdges(polygon);
        for (const Edge& edge : polygon) triangles.push_back({edge.U, edge.V, v});
    }

    std::vector<std::vector<std::int32_t>> neighbours(points.size());  // with larger numbers
    for (const Triangle& triangle : triangles) {
        const auto [a, b, c] = triangle;
        if (a >= count || b >= count || c >= count) continue;
        result.Triangles.push_back(triangle);
        for (const Edge edge : {Edge{a, b}, Edge{b, c}, Edge{c, a}}) {
            std::vector<std::int32_t>& known = neighbours[std::min(edge.U, edge.V)];
            const std::int32_t other = std::max(edge.U, edge.V);
            if (std::find(known.begin(), known.end(), other) != known.end()) continue;
            known.push_back(other);
            result.Edges.push_back(edge);
        }
    }
    return result;
}
