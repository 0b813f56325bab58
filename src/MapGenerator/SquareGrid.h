#pragma once
#include <span>

#include "MapGenerator/MapGrid.h"
#include "MapGenerator/MapMesh.h"

/// The floor of a cave as a smooth shape. Between each four neighbouring cells of the ground plan lies a
/// square, and the edge of the floor runs through the middles of those sides of it that lead from floor to
/// rock. The map lies in the plane y = 0 around the origin; cell (0, 0) is at its lower left.
class SquareGrid {
public:
    /// What a square is: 0 is all rock; from 1 to 15, its bits tell which of its corners are floor.
    enum eSquareConfiguration : std::int32_t {
        eRock = 0,
        eBottomLeft = 1,
        eBottomRight = 2,
        eTopRight = 4,
        eTopLeft = 8,
        eFloor = 15,
        eWalkableExpand = 1000,  // rock, but so close to the floor that one sees the ground there
        eMapBoarderExpand,       // a cell beyond the map
        eSquareConfiguration_Max,
    };

    struct WallLine {
        Vec3 vStart, vEnd;  // the floor lies to the right when one looks from start to end
    };
    /// Closed lines around the floor and the rocks in it; the last point is the first.
    using Outline = std::vector<Vec3>;

    SquareGrid() = default;
    /// Cells are 0 where there is floor. There is ground on each square up to expandWidth squares from the
    /// floor.
    SquareGrid(const MapGrid<std::int32_t>& cells, float squareSize, std::int32_t border,
               std::int32_t expandWidth);

    std::int32_t Size() const { return m_squares.rows; }  // squares along each side
    float SquareSize() const { return m_squareSize; }
    float MapSize() const { return static_cast<float>(Size()) * m_squareSize; }
    const MapGrid<std::int32_t>& Squares() const { return m_squares; }
    /// Of a corner, a middle of a side or the middle of a square, counted in half squares from the lower
    /// left.
    Vec3 PointAt(std::int32_t halfX, std::int32_t halfY) const;

    /// True where a circle of that radius, at most a square's side, lies on the floor.
    bool IsFloor(Vec3 position, float radius = 0) const;

    const MapMesh& FloorMesh() const { return m_floor; }
    const std::vector<Outline>& Outlines() const { return m_outlines; }
    /// The same with only the points at which they turn.
    const std::vector<Outline>& SimpleOutlines() const { return m_simpleOutlines; }
    /// From turn to turn, or from point to point.
    std::vector<WallLine> WallLines(bool isSimple = true) const;
    /// Strips that hang 5 units below the edge of the floor, seen from both sides.
    MapMesh WallMesh(bool isSimple = true) const;

private:
    void ExpandGround(std::int32_t border, std::int32_t width);
    void MakeFloor();
    void MakeOutlines(const std::vector<std::pair<std::uint32_t, std::uint32_t>>& edges);

    MapGrid<std::int32_t> m_squares;
    float m_squareSize = 0;
    MapMesh m_floor;
    std::vector<Outline> m_outlines, m_simpleOutlines;
    // All pieces of the outlines, those of each square together: from m_firstEdge(x, y) to m_firstEdge(x, y +
    // 1).
    std::vector<std::pair<Vec2, Vec2>> m_edges;
    MapGrid<std::uint32_t> m_firstEdge;
};
