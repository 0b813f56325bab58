/*
 * Places rooms at random on a grid, finds out which lie side by side and joins them with hallways.
 * Generate repeats Clear, PlaceRooms and Triangulate until all rooms can be joined, draws a number
 * for each edge that isn't needed, and has PathfindHallways write the hallways into m_grid.
 * Recover takes rooms and numbers from a record and goes through the same later steps. m_data
 * holds what was drawn; the edges are worked out from it again.
 */
#include "MapGenerator/Generator2D.h"

#include "MapGenerator/DungeonPathfinder2D.h"
#include "platform/Log.h"
#include "platform/Random.h"

namespace {

constexpr int kMaxAttempts = 200;

glm::ivec2 CentreCell(const Generator2D::Room& room) {
    return {room.x + room.width / 2, room.y + room.height / 2};
}

}  // namespace

void Generator2D::Generate(const Settings& settings, Random& random) {
    int attempts = 0;
    do {
        Clear(settings);
        PlaceRooms(settings, random);
    } while (!Triangulate() && ++attempts < kMaxAttempts);
    // The rooms of the last try stay and are joined in order. If there are none, one corner cell
    // becomes a room, which fits because Clear makes the grid at least 2 x 2.
    if (attempts == kMaxAttempts) {
        LogError("No good dungeon of " + std::to_string(settings.roomCount) + " rooms on " +
                 std::to_string(settings.size.x) + " x " + std::to_string(settings.size.y) + " cells");
        if (m_data.SavedRooms.empty()) PlaceRoom({0, 0, 1, 1});
        JoinInOrder();
    }
    for (std::size_t i = 0; i < m_furtherEdges.size(); ++i)
        m_data.RandomHallRate.push_back(random.Float(0, 1));
    PathfindHallways(settings.HallwaysRate);
}

// Keeps the saved order of rooms, since edges name rooms by place and each number belongs to the
// further edge at its own place. data mustn't be this generator's own SavedRecoverData, which
// Clear empties.
bool Generator2D::Recover(const Settings& settings, const RecoverData& data) {
    Clear(settings);
    for (const Room& room : data.SavedRooms)
        if (!PlaceRoom(room)) return false;
    if (m_data.SavedRooms.empty()) return false;
    if (!Triangulate()) JoinInOrder();
    if (data.RandomHallRate.size() != m_furtherEdges.size()) return false;
    m_data.RandomHallRate = data.RandomHallRate;
    PathfindHallways(settings.HallwaysRate);
    return true;
}

void Generator2D::Clear(const Settings& settings) {
    m_grid = MapGrid<CellType>::Filled(std::max(settings.size.x, 2), std::max(settings.size.y, 2));
    m_data = {};
}

/// Rooms may touch, but not overlap, and keep off the last row and column.
bool Generator2D::PlaceRoom(const Room& room) {
    // Subtracts instead of adding, so that huge saved numbers can't overflow. On 10 cells a room
    // at 7 may be 2 long, which leaves the last cell free.
    const auto fits = [](std::int32_t at, std::int32_t length, std::int32_t size) {
        return at >= 0 && length > 0 && at < size && length < size - at;
    };
    if (!fits(room.x, room.width, m_grid.rows) || !fits(room.y, room.height, m_grid.columns)) return false;
    // Looks at all cells before writing one, so a refused room leaves no trace.
    for (int x = room.x; x < room.x + room.width; ++x)
        for (int y = room.y; y < room.y + room.height; ++y)
            if (m_grid(x, y) != CellType::None) return false;
    for (int x = room.x; x < room.x + room.width; ++x)
        for (int y = room.y; y < room.y + room.height; ++y) m_grid(x, y) = CellType::Room;
    m_data.SavedRooms.push_back(room);
    return true;
}

void Generator2D::PlaceRooms(const Settings& settings, Random& random) {
    const glm::ivec2 sides = settings.roomMaxSize;
    for (int i = 0; i < settings.roomCount; ++i) {
        Room room;
        room.x = random.Int(0, m_grid.rows);
        room.y = random.Int(0, m_grid.columns);
        room.width = random.Int(sides.x, sides.y);
        room.height = random.Int(sides.x, sides.y);
        PlaceRoom(room);
    }
}

/// Finds out which rooms lie side by side, and the shortest way to join all of them. False when some can't be
/// reached like that.
bool Generator2D::Triangulate() {
    std::vector<Vec2> centres;
    for (const Room& room : m_data.SavedRooms)
        centres.emplace_back(static_cast<float>(room.x) + static_cast<float>(room.width) / 2,
                             static_cast<float>(room.y) + static_cast<float>(room.height) / 2);
    const std::vector<Prim::Edge> edges = Delaunay2D::Triangulate(centres).Edges;
    // Fewer than three rooms make no triangle and so no edge. The old edge lists then stay until
    // JoinInOrder or another try replaces them.
    if (edges.empty()) return false;
    m_edges.clear();
    std::vector<bool> needed(edges.size());
    for (const std::int32_t edge : Prim::MinimumSpanningTree(centres, edges, edges[0].U)) {
        needed[edge] = true;
        m_edges.push_back(edges[edge]);
    }
    m_furtherEdges.clear();
    for (std::size_t i = 0; i < edges.size(); ++i)
        if (!needed[i]) m_furtherEdges.push_back(edges[i]);
    // A tree over n rooms has n - 1 edges; fewer mean that some room wasn't reached.
    return m_edges.size() == centres.size() - 1;
}

/// Joins each room with the next one.
void Generator2D::JoinInOrder() {
    m_edges.clear();
    m_furtherEdges.clear();
    for (std::int32_t room = 1; room < static_cast<std::int32_t>(m_data.SavedRooms.size()); ++room)
        m_edges.push_back({room - 1, room});
}

void Generator2D::PathfindHallways(float hallwaysRate) {
    for (std::size_t i = 0; i < m_furtherEdges.size(); ++i)
        if (m_data.RandomHallRate[i] < hallwaysRate) m_edges.push_back(m_furtherEdges[i]);
    DungeonPathfinder2D pathfinder({m_grid.rows, m_grid.columns});
    for (const Prim::Edge& edge : m_edges) {
        const glm::ivec2 end = CentreCell(m_data.SavedRooms[edge.V]);
        const auto cost = [&](glm::ivec2, glm::ivec2 to) {
            // Hallways run together and go round other rooms.
            constexpr float kCosts[] = {5, 10, 1};
            // Indexed by CellType, so both orders have to agree. Onto a cell 3 away from the end,
            // a step costs 8 if it is empty, 13 in a room and 4 in a hallway.
            const float type = kCosts[static_cast<int>(m_grid(to.x, to.y))];
            return DungeonPathfinder2D::PathCost{true, glm::distance(Vec2(to), Vec2(end)) + type};
        };
        // Each hallway is written before the next search, which can then follow it cheaply; the
        // order of m_edges therefore shapes the result.
        for (const glm::ivec2& cell : pathfinder.FindPath(CentreCell(m_data.SavedRooms[edge.U]), end, cost))
            if (m_grid(cell.x, cell.y) == CellType::None) m_grid(cell.x, cell.y) = CellType::Hallway;
    }
}
