/*
 * Builds small maps of 9 x 9 cells and checks the floor mesh, outlines, walls and visible ground
 * made from them. Squares lie between the centres of neighbouring cells, so a lone floor cell
 * becomes a diamond that reaches halfway to its neighbours. Cell (4, 4) is centred on the origin,
 * and cell centres lie 4 units apart. IsFloor answers for a place with or without a radius and has
 * to agree with the mesh.
 */
#include "MapGenerator/SquareGrid.h"

#include <gtest/gtest.h>

#include "platform/Random.h"

namespace {

// Rock but for the cells named, in the middle of a map of 9 x 9 cells of 4 units.
SquareGrid Around(const std::vector<glm::ivec2>& floor, std::int32_t expandWidth = 0) {
    auto cells = MapGrid<std::int32_t>::Filled(9, 9, 1);
    for (const glm::ivec2& cell : floor) cells(cell.x, cell.y) = 0;
    return SquareGrid(cells, 4, 1, expandWidth);
}

// Holds only for triangles that run clockwise seen from above, with p.y standing for z; inside
// those, p is to the right of each side. Places on an edge count as inside.
bool IsInTriangle(Vec2 p, Vec3 a, Vec3 b, Vec3 c) {
    const auto side = [&](Vec3 from, Vec3 to) {
        return (to.x - from.x) * (p.y - from.z) - (to.z - from.z) * (p.x - from.x) <= 0;
    };
    return side(a, b) && side(b, c) && side(c, a);
}

}  // namespace

TEST(SquareGrid, ASingleCellIsADiamondWithOneOutline) {
    const SquareGrid grid = Around({{4, 4}});
    EXPECT_EQ(grid.FloorMesh().vertices.size(), 5u);
    EXPECT_EQ(grid.FloorMesh().triangles.size(), 4u * 3);
    ASSERT_EQ(grid.Outlines().size(), 1u);
    EXPECT_EQ(grid.Outlines()[0].size(), 5u);
    EXPECT_EQ(grid.Outlines()[0].front(), grid.Outlines()[0].back());
    EXPECT_TRUE(grid.IsFloor(Vec3(0)));
    EXPECT_TRUE(grid.IsFloor(Vec3(0), 1.4f));  // the edge is 2 / sqrt(2) away
    EXPECT_FALSE(grid.IsFloor(Vec3(0), 1.5f));
    EXPECT_FALSE(grid.IsFloor(Vec3(1.1f, 0, 1.1f)));
}

TEST(SquareGrid, CellsThatTouchWithACornerAreJoined) {
    EXPECT_EQ(Around({{3, 3}, {4, 4}}).Outlines().size(), 1u);
    // Cell (3, 3) is centred on (-4, -4), so (-2, -2) is where the corners meet.
    EXPECT_TRUE(Around({{3, 3}, {4, 4}}).IsFloor(Vec3(-2, 0, -2), 1));
    EXPECT_TRUE(Around({{3, 4}, {4, 3}}).IsFloor(Vec3(-2, 0, -2), 1));
}

TEST(SquareGrid, StraightWallsAreOneLineWithTheFloorToTheRight) {
    const SquareGrid grid = Around({{3, 4}, {4, 4}, {5, 4}});
    // Two long sides, and two lines for each pointed end: 2 + 2 * 2 = 6.
    EXPECT_EQ(grid.WallLines().size(), 6u);
    EXPECT_EQ(grid.WallMesh().triangles.size(), 6u * 4 * 3);
    for (const SquareGrid::WallLine& line : grid.WallLines()) {
        const Vec3 along = glm::normalize(line.vEnd - line.vStart), right(along.z, 0, -along.x);
        const Vec3 middle = (line.vStart + line.vEnd) * 0.5f;
        EXPECT_TRUE(grid.IsFloor(middle + right * 0.1f));
        EXPECT_FALSE(grid.IsFloor(middle - right * 0.1f));
    }
}

TEST(SquareGrid, GroundIsSeenBehindTheWalls) {
    const auto squaresWithGround = [](const SquareGrid& grid) {
        return std::count_if(grid.Squares().cells.begin(), grid.Squares().cells.end(),
                             [](int s) { return s != 0; });
    };
    // A cell is a corner of 4 squares. Widened by 1, the floor is 3 x 3 cells, which touch 4 x 4
    // squares; by 2, it is 5 x 5 cells and 6 x 6 squares.
    EXPECT_EQ(squaresWithGround(Around({{4, 4}})), 4);
    EXPECT_EQ(squaresWithGround(Around({{4, 4}}, 1)), 16);
    EXPECT_EQ(squaresWithGround(Around({{4, 4}}, 2)), 36);
}

// What is drawn as floor is what one can stand on, and nothing else.
TEST(SquareGrid, TheFloorIsWhereItsMeshIs) {
    Random random(1);
    std::vector<glm::ivec2> floor;
    for (int i = 0; i < 30; ++i) floor.emplace_back(random.Int(1, 8), random.Int(1, 8));
    const SquareGrid grid = Around(floor);
    const MapMesh& mesh = grid.FloorMesh();
    for (int i = 0; i < 5000; ++i) {
        const Vec2 place(random.Float(-16, 16), random.Float(-16, 16));
        bool isOnMesh = false;
        for (std::size_t t = 0; t < mesh.triangles.size() && !isOnMesh; t += 3)
            isOnMesh =
                IsInTriangle(place, mesh.vertices[mesh.triangles[t]], mesh.vertices[mesh.triangles[t + 1]],
                             mesh.vertices[mesh.triangles[t + 2]]);
        ASSERT_EQ(grid.IsFloor({place.x, 0, place.y}), isOnMesh) << place.x << " " << place.y;
    }
}
