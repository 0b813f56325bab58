/*
 * Turns a ground plan into a floor mesh with outlines, and answers whether a circle fits on that
 * floor. The constructor gives each square a configuration from its four corners; MakeFloor looks
 * up its polygon, adds triangles and collects the sides behind which no floor follows.
 * MakeOutlines links these sides into closed lines, from which the walls are made. IsFloor uses
 * the same polygons and sides, so its answers match the mesh.
 */
#include "MapGenerator/SquareGrid.h"

namespace {

using Point = glm::ivec2;  // in half squares

// The shape of the floor on a square, clockwise seen from above.
struct Shape {
    // The points must form a convex polygon: MakeFloor cuts it into a fan of triangles, and
    // IsFloor tests it side by side.
    int count = 0;
    Point points[6];
};

// A square is 2 wide, so that the middles of its sides have whole coordinates too.
constexpr Point kBottomLeft{0, 0}, kBottomRight{2, 0}, kTopRight{2, 2}, kTopLeft{0, 2};
constexpr Point kCentreBottom{1, 0}, kCentreRight{2, 1}, kCentreTop{1, 2}, kCentreLeft{0, 1};

// Where two opposite corners are floor, they are joined: nobody is to be stuck behind a gap that the plan has
// open.
constexpr Shape kShapes[16] = {
    {},
    {3, {kCentreLeft, kCentreBottom, kBottomLeft}},
    {3, {kBottomRight, kCentreBottom, kCentreRight}},
    {4, {kCentreRight, kBottomRight, kBottomLeft, kCentreLeft}},
    {3, {kTopRight, kCentreRight, kCentreTop}},
    {6, {kCentreTop, kTopRight, kCentreRight, kCentreBottom, kBottomLeft, kCentreLeft}},
    {4, {kCentreTop, kTopRight, kBottomRight, kCentreBottom}},
    {5, {kCentreTop, kTopRight, kBottomRight, kBottomLeft, kCentreLeft}},
    {3, {kTopLeft, kCentreTop, kCentreLeft}},
    {4, {kTopLeft, kCentreTop, kCentreBottom, kBottomLeft}},
    {6, {kTopLeft, kCentreTop, kCentreRight, kBottomRight, kCentreBottom, kCentreLeft}},
    {5, {kTopLeft, kCentreTop, kCentreRight, kBottomRight, kBottomLeft}},
    {4, {kTopLeft, kTopRight, kCentreRight, kCentreLeft}},
    {5, {kTopLeft, kTopRight, kCentreRight, kCentreBottom, kBottomLeft}},
    {5, {kTopLeft, kTopRight, kBottomRight, kCentreBottom, kCentreLeft}},
    {4, {kTopLeft, kTopRight, kBottomRight, kBottomLeft}},
};

// Rock has no polygon, and the codes from 1000 on would read beyond the 16 entries of kShapes.
bool HasShape(std::int32_t configuration) {
    return configuration > 0 && configuration <= SquareGrid::eFloor;
}

}  // namespace

SquareGrid::SquareGrid(const MapGrid<std::int32_t>& cells, float squareSize, std::int32_t border,
                       std::int32_t expandWidth)
    : m_squareSize(squareSize) {
    // Squares lie between cells, so there is one less than cells, and the shorter side counts: 100
    // by 80 cells give 79 by 79 squares. An empty plan gives 0 instead of -1.
    const std::int32_t size = std::max(0, std::min(cells.rows, cells.columns) - 1);
    m_squares = MapGrid<std::int32_t>::Filled(size, size);
    for (std::int32_t x = 0; x < size; ++x) {
        for (std::int32_t y = 0; y < size; ++y) {
            std::int32_t& square = m_squares(x, y);
            // Floor at both lower corners and rock at the upper ones gives 1 | 2 = 3. One cell
            // above 1 marks the whole square, and the mark has to stay: a bit added to it by a
            // later corner would make an unknown code.
            const auto corner = [&](std::int32_t dx, std::int32_t dy, eSquareConfiguration bit) {
                const std::int32_t cell = cells(x + dx, y + dy);
                if (cell > 1 || square == eMapBoarderExpand)
                    square = eMapBoarderExpand;
                else if (cell == 0)
                    square |= bit;
            };
            corner(0, 0, eBottomLeft);
            corner(1, 0, eBottomRight);
            corner(1, 1, eTopRight);
            corner(0, 1, eTopLeft);
        }
    }
    MakeFloor();
    ExpandGround(border, expandWidth);
}

// Half square Size() is the middle of the map. With 10 squares of side 2, (0, 0) lies at -10, -10
// and (10, 10) at the origin.
Vec3 SquareGrid::PointAt(std::int32_t halfX, std::int32_t halfY) const {
    const auto size = static_cast<float>(Size());
    return Vec3(static_cast<float>(halfX) - size, 0, static_cast<float>(halfY) - size) * (m_squareSize / 2);
}

void SquareGrid::ExpandGround(std::int32_t border, std::int32_t width) {
    const std::int32_t size = Size();
    // Floor within the border doesn't spread ground, but squares there can still receive it.
    for (std::int32_t x = border; x < size - border; ++x) {
        for (std::int32_t y = border; y < size - border; ++y) {
            if (!HasShape(m_squares(x, y))) continue;
            for (std::int32_t nearX = std::max(0, x - width); nearX <= std::min(size - 1, x + width);
                 ++nearX) {
                for (std::int32_t nearY = std::max(0, y - width); nearY <= std::min(size - 1, y + width);
                     ++nearY) {
                    // From floor at (5, 5), the square (5, 6) is passed over, but floor at (6, 5)
                    // reaches it diagonally.
                    if (nearX == x || nearY == y) continue;
                    std::int32_t& square = m_squares(nearX, nearY);
                    // Squares with a shape stay as they are. The new code has no shape, so ground
                    // doesn't spread on from ground while the loops run.
                    if (square == eRock || square == eMapBoarderExpand) square = eWalkableExpand;
                }
            }
        }
    }
    // The mark for cells beyond the map is needed only until here; afterwards such squares are
    // plain rock.
    for (std::int32_t& square : m_squares.cells)
        if (square == eMapBoarderExpand) square = eRock;
}

void SquareGrid::MakeFloor() {
    const std::int32_t size = Size();
    constexpr std::uint32_t kNone = 0xFFFFFFFF;
    // Squares share the vertices on their common sides.
    auto vertices = MapGrid<std::uint32_t>::Filled(2 * size + 1, 2 * size + 1, kNone);
    // Makes a vertex when its point is first asked for. Equal points must get equal numbers, for
    // MakeOutlines links the sides of different squares by them.
    const auto vertexAt = [&](Point point) {
        std::uint32_t& vertex = vertices(point.x, point.y);
        if (vertex == kNone) {
            vertex = static_cast<std::uint32_t>(m_floor.vertices.size());
            m_floor.vertices.push_back(PointAt(point.x, point.y));
        }
        return vertex;
    };
    // Whether the floor goes on behind the side of a square on which both ends of an edge lie.
    const auto goesOn = [&](std::int32_t x, std::int32_t y, Point a, Point b) {
        // A side at 0 or 2 leads to the neighbour at -1 or +1. A line through the inside of the
        // square, also one along its middle, has no neighbour and belongs to the outline.
        if (a.x == b.x && a.x != 1)
            x += a.x - 1;
        else if (a.y == b.y && a.y != 1)
            y += a.y - 1;
        else
            return false;
        return m_squares.Contains(x, y) && HasShape(m_squares(x, y));
    };
    std::vector<std::pair<std::uint32_t, std::uint32_t>> edges;
    m_firstEdge = MapGrid<std::uint32_t>::Filled(size, size + 1);
    for (std::int32_t x = 0; x < size; ++x) {
        for (std::int32_t y = 0; y < size; ++y) {
            // Squares without a shape are entered too, so that their range is empty and not left
            // at 0.
            m_firstEdge(x, y + 1) = m_firstEdge(x, y) = static_cast<std::uint32_t>(edges.size());
            if (!HasShape(m_squares(x, y))) continue;
            const Shape& shape = kShapes[m_squares(x, y)];
            std::uint32_t corners[6];
            for (int i = 0; i < shape.count; ++i)
                corners[i] = vertexAt(shape.points[i] + Point(2 * x, 2 * y));
            // A fan around the first point: six points give four triangles.
            for (int i = 2; i < shape.count; ++i)
                m_floor.triangles.insert(m_floor.triangles.end(), {corners[0], corners[i - 1], corners[i]});
            for (int i = 0; i < shape.count; ++i) {
                const int next = (i + 1) % shape.count;
                if (!goesOn(x, y, shape.points[i], shape.points[next]))
                    edges.emplace_back(corners[i], corners[next]);
            }
            m_firstEdge(x, y + 1) = static_cast<std::uint32_t>(edges.size());
        }
    }
    MakeOutlines(edges);
}

// Needs the sides in the order in which MakeFloor collected them, since m_firstEdge counts places
// in m_edges. The links hold one successor per vertex, so a vertex may start only one side.
void SquareGrid::MakeOutlines(const std::vector<std::pair<std::uint32_t, std::uint32_t>>& edges) {
    constexpr std::uint32_t kNone = 0xFFFFFFFF;
    std::vector<std::uint32_t> next(m_floor.vertices.size(), kNone);
    for (const auto& [from, to] : edges) {
        const Vec3 a = m_floor.vertices[from], b = m_floor.vertices[to];
        m_edges.emplace_back(Vec2(a.x, a.z), Vec2(b.x, b.z));
        next[from] = to;
    }
    for (std::uint32_t first = 0; first < next.size(); ++first) {
        if (next[first] == kNone) continue;
        Outline outline;
        // Each link is cleared as it is followed. Back at the first vertex, the point is added
        // once more and the walk ends, which closes the line and keeps it from being found again.
        for (std::uint32_t vertex = first; vertex != kNone; vertex = std::exchange(next[vertex], kNone))
            outline.push_back(m_floor.vertices[vertex]);
        Outline simple{outline.front()};
        for (std::size_t i = 1; i + 1 < outline.size(); ++i) {
            // The difference of two steps is about 0 where they have the same direction and
            // length; such a point is dropped. The first and last point stay, even in the middle
            // of a straight stretch.
            const Vec3 turn = (outline[i] - outline[i - 1]) - (outline[i + 1] - outline[i]);
            if (glm::dot(turn, turn) > 1e-6f) simple.push_back(outline[i]);
        }
        simple.push_back(outline.back());
        m_outlines.push_back(std::move(outline));
        m_simpleOutlines.push_back(std::move(simple));
    }
}

bool SquareGrid::IsFloor(Vec3 position, float radius) const {
    const Vec2 point(position.x, position.z);
    // The reverse of PointAt; the height is ignored.
    const Vec2 inHalves = point / (m_squareSize / 2) + Vec2(static_cast<float>(Size()));
    // Rounded down, so that a point just left of the map gives -1 and is rejected, not 0.
    const auto x = static_cast<std::int32_t>(std::floor(inHalves.x / 2));
    const auto y = static_cast<std::int32_t>(std::floor(inHalves.y / 2));
    if (!m_squares.Contains(x, y) || !HasShape(m_squares(x, y))) return false;
    const Shape& shape = kShapes[m_squares(x, y)];
    const Vec2 inSquare = inHalves - Vec2(2 * x, 2 * y);
    for (int i = 0; i < shape.count; ++i) {
        const Vec2 from(shape.points[i]), side = Vec2(shape.points[(i + 1) % shape.count]) - from;
        // The points run clockwise, so the inside is on the right of each side. A point exactly on
        // a side counts as floor.
        if (side.x * (inSquare.y - from.y) > side.y * (inSquare.x - from.x)) return false;  // left of it
    }
    if (radius <= 0) return true;
    // Looks at the sides in the 3 by 3 squares around the point, which is why the radius may not
    // exceed one square. Sides were collected with y running fastest, so three squares of a column
    // form one range.
    for (std::int32_t nearX = std::max(0, x - 1); nearX <= std::min(Size() - 1, x + 1); ++nearX) {
        const std::uint32_t end = m_firstEdge(nearX, std::min(Size(), y + 2));
        for (std::uint32_t i = m_firstEdge(nearX, std::max(0, y - 1)); i < end; ++i) {
            const Vec2 edge = m_edges[i].second - m_edges[i].first, offset = point - m_edges[i].first;
            // The nearest point of the side, held between its ends: for a side from (0, 0) to (2,
            // 0) and the point (3, 1), 1.5 becomes 1.
            const float along = glm::clamp(glm::dot(offset, edge) / glm::dot(edge, edge), 0.0f, 1.0f);
            const Vec2 away = offset - edge * along;
            if (glm::dot(away, away) < radius * radius) return false;
        }
    }
    return true;
}

std::vector<SquareGrid::WallLine> SquareGrid::WallLines(bool isSimple) const {
    std::vector<WallLine> lines;
    // An outline ends with its first point, so neighbouring pairs already close it.
    for (const Outline& outline : isSimple ? m_simpleOutlines : m_outlines)
        for (std::size_t i = 1; i < outline.size(); ++i) lines.push_back({outline[i - 1], outline[i]});
    return lines;
}

MapMesh SquareGrid::WallMesh(bool isSimple) const {
    MapMesh mesh;
    const Vec3 down(0, -5, 0);
    for (const WallLine& line : WallLines(isSimple)) {
        mesh.AddQuad({line.vStart, line.vEnd, line.vStart + down, line.vEnd + down});
        // The same strip with its ends swapped, so that it faces the other way.
        mesh.AddQuad({line.vEnd, line.vStart, line.vEnd + down, line.vStart + down});
    }
    return mesh;
}
