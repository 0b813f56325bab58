#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "platform/Math.h"
#include "platform/Numbers.h"

/// Finds ways over a plane of small square cells, some of which are blocked. Positions are x and z of the
/// world.
class AStar {
public:
    enum class eFindResult {
        eFR_Block,     // there is no way
        eFR_Slide,     // along what is in the way
        eFR_Straight,  // nothing is in the way
        eFR_Curve,     // round what is in the way
    };
    /// What ends a straight way.
    enum class eLineTestResult {
        eTryX,    // something, on a way that leads more along x
        eTryY,    // the same along y
        eSucess,  // its goal
        eFailed,  // there is none: it begins in a blocked place
    };
    struct Path {
        eFindResult result = eFindResult::eFR_Block;
        std::vector<Vec2> points;  // where the way turns, and at last where it ends; without the start
    };

    static constexpr float kCell = 0.5f;
    static constexpr float kBeside = 4;
    /// So many steps are tried for a roll or a step by hand: enough for what stands in the way, not for
    /// walls.
    static constexpr int kNearRoute = 127;
    /// So many for any other way.
    static inline int maxRoute = 0xfffff;

    /// Cells from the lower corner of the plane on. The function is asked once for the middle of each cell.
    AStar(Vec2 corner, glm::ivec2 cells, const std::function<bool(Vec2)>& isBlocked);
    /// For a map of that size around the origin, on which bodies of that radius walk. isFree tells whether a
    /// circle finds room at a position.
    AStar(float mapSize, float bodyRadius, const std::function<bool(Vec3 position, float radius)>& isFree);

    bool IsBlock(Vec2 position) const { return IsBlocked(CellOf(position)); }
    eLineTestResult LineTest(Vec2 from, Vec2 to) const;
    /// Whether one can walk straight from one place to the other.
    bool IsStraight(Vec2 from, Vec2 to) const { return LineTest(from, to) == eLineTestResult::eSucess; }

    /// A short way. From a blocked place it leads out first; instead of to a blocked place it leads to the
    /// nearest one that can be reached, at most 4 units from it. With a larger distance than that, it also
    /// leads towards free places that can't be reached.
    Path FindPath(Vec2 from, Vec2 to, float nearEnough = kBeside);
    /// For steps that a player steers: straight, or sliding along what is in the way, or out of it.
    Path TryLineTest(Vec2 from, Vec2 to) const;

    /// For rolls: there is no way when so many steps don't find one.
    Path TryLineTestNoNull(Vec2 from, Vec2 to, int maxRoute = kNearRoute) const;

    /// Blocks everything that a thing covers, and frees it again. Where things overlap, it stays blocked
    /// until the last of them is gone.
    void GenBoundGrid(Vec2 low, Vec2 high, bool bAddOrRemove);

    /// From map to map over the fewest others, with both ends; empty when there is no way. neighbours gives
    /// the maps that one can go to from another.
    static std::vector<std::int32_t> FindGraphPath(
        std::int32_t start, std::int32_t end,
        const std::function<std::vector<std::int32_t>(std::int32_t)>& neighbours);

private:
    using Cell = glm::ivec2;

    // Lines of cells as bits, so that 64 cells are looked at in one step. Around the cells, everything is
    // blocked.
    struct Lines {
        std::size_t words = 0;
        std::vector<std::uint64_t> bits;

        Lines(int lines, int cells);
        const std::uint64_t* Line(int line) const {
            return &bits[static_cast<std::size_t>(line + 1) * words];
        }
        void Set(int line, int cell, bool isBlocked);
        int Jump(int line, int from, int step, int goal) const;
    };
    struct Node {
        std::uint32_t search = 0;  // the one that last came here
        std::int32_t parent = -1;
        float cost = 0;
        bool isClosed = false;
    };

    Cell CellOf(Vec2 position) const {
        const Vec2 cell = glm::floor((position - m_corner) / kCell);
        return {CutTo<int>(cell.x), CutTo<int>(cell.y)};
    }
    Vec2 MiddleOf(Cell cell) const { return m_corner + (Vec2(cell) + 0.5f) * kCell; }
    std::int32_t IndexOf(Cell cell) const { return cell.y * m_cells.x + cell.x; }
    bool IsBlocked(Cell cell) const {
        return cell.x < 0 || cell.y < 0 || cell.x >= m_cells.x || cell.y >= m_cells.y ||
               m_blocks[static_cast<std::size_t>(IndexOf(cell))] != 0;
    }
    void Block(Cell cell, int change);
    std::optional<Vec2> NearestFree(Vec2 position) const;
    std::optional<Vec2> NearestReached(Cell from, Vec2 to, float nearEnough) const;
    std::optional<Cell> Jump(Cell from, Cell step, Cell goal) const;
    std::vector<Vec2> SearchWay(Cell from, Cell to);
    std::vector<Vec2> SearchNear(Cell from, Cell to, int maxRoute) const;
    /// Leaves out what one can pass by in a straight line.
    std::vector<Vec2> Shorten(Vec2 from, Vec2 start, const std::vector<Vec2>& way) const;

    Vec2 m_corner;
    Cell m_cells;
    std::vector<std::uint16_t> m_blocks;  // how many things lie on each cell
    Lines m_rows, m_columns;
    std::vector<Node> m_nodes;
    std::uint32_t m_search = 0;
};
